using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A mission, and how far the player is with it.</summary>
public sealed class TutorialMission
{
    public required Mission_Info data;

    /// <summary>What is done of each of its conditions.</summary>
    public int[] progress = [0, 0, 0];

    /// <summary>Whether the player has had its reward.</summary>
    public bool isComplete;

    /// <summary>Whether its reward waits.</summary>
    public bool isRewardable => !isComplete && data.IsMet(progress);
}

/// <summary>The first tasks of a newcomer, and those that follow.</summary>
public sealed class K75TutorialMissionModel : K75Model
{
    bool isStarted;

    /// <summary>The tasks have changed: whether a reward waits.</summary>
    public readonly Handlers<bool> onTutorialMissionAchievement = new();

    /// <summary>One of the lists has changed: how long it is, and whether a reward waits in it.</summary>
    public readonly Handlers<int, bool> onUpdateBasicTutorialMissionList = new(), onUpdateDeepTutorialMissionList = new();

    /// <summary>The player has been given the reward of a mission.</summary>
    public readonly Handlers<TutorialMission> onRewardTutorialMission = new();

    /// <summary>The server refuses a reward: its answer, and the reason.</summary>
    public readonly Handlers<XProtocol, int> onError = new();

    // As players see them: rewards that wait come first, and those that were taken last.
    public List<TutorialMission> BasicMissions { get; private set; } = [];
    public List<TutorialMission> DeepMissions { get; private set; } = [];

    /// <summary>The steps of the collecting event, in their order; <see cref="K75EventCollectCharacterModel"/> knows how they follow each other.</summary>
    public List<TutorialMission> CollectMissions { get; } = [];

    /// <summary>Whether all rewards have been taken.</summary>
    public bool IsCompleteTutorial { get; private set; }

    public bool IsNewBasicTutorialMission() => HasReward(BasicMissions);
    public bool IsNewDeepTutorialMission() => HasReward(DeepMissions);

    public void RequestTutorialMissionList()
    {
        isStarted = true;
        Session.On_rq_mission_list();
    }

    public void RequestTutorialMissionReward(int tableIndex) => Session.On_rq_collect_mission_reward(tableIndex);

    /// <summary>An answer may have been lost with the line.</summary>
    public override void Initialize() => ReferenceManager.Instant.ReturnFromBackground.Add(() =>
    {
        if (isStarted) RequestTutorialMissionList();
    });

    public void OnResponseTutorialMissionList(rs_mission_list answer)
    {
        if (!Fits(answer, answer.missions, answer.process1, answer.process2, answer.process3, answer.completed)) return;
        BasicMissions.Clear();
        DeepMissions.Clear();
        CollectMissions.Clear();
        for (var i = 0; i < answer.missions.Count; i++)
            if (CMission_Manager.Instance.GetInfo(answer.missions[i]) is { } row)
                ListOf(row)?.Add(new() { data = row, progress = [answer.process1[i], answer.process2[i], answer.process3[i]], isComplete = answer.completed[i] == 1 });
        OnTutorialMissionUpdate();
    }

    public void OnResponseTutorialMissionUpdate(rs_mission_update answer)
    {
        if (Find(answer.missionIndex) is { } mission) mission.progress = [answer.process1, answer.process2, answer.process3];
        OnTutorialMissionUpdate();
    }

    public void OnResponseTutorialMissionReward(rs_collect_mission_reward answer)
    {
        if (answer.result != 0) onError.Call(this, answer, answer.result);
        else if (Find(answer.missionIndex) is { } mission)
        {
            mission.isComplete = true;
            onRewardTutorialMission.Call(this, mission);
            OnTutorialMissionUpdate();
        }
    }

    void OnTutorialMissionUpdate()
    {
        (BasicMissions, DeepMissions) = (Sorted(BasicMissions), Sorted(DeepMissions));
        CollectMissions.Sort(static (a, b) => a.data.Mission_Order.CompareTo(b.data.Mission_Order));
        IsCompleteTutorial = BasicMissions.Concat(DeepMissions).Concat(CollectMissions).All(static mission => mission.isComplete);
        var (basic, deep) = (IsNewBasicTutorialMission(), IsNewDeepTutorialMission());
        onUpdateBasicTutorialMissionList.Call(this, BasicMissions.Count, basic);
        onUpdateDeepTutorialMissionList.Call(this, DeepMissions.Count, deep);
        onTutorialMissionAchievement.Call(this, basic || deep || Models.mlCollectEvent.HasReward);
    }

    static List<TutorialMission> Sorted(List<TutorialMission> missions) =>
        [.. missions.OrderBy(static mission => mission.isRewardable ? 0 : mission.isComplete ? 2 : 1).ThenBy(static mission => mission.data.Mission_Order)];

    static bool HasReward(List<TutorialMission> missions) => missions.Exists(static mission => mission.isRewardable);

    TutorialMission? Find(int tableIndex) => CMission_Manager.Instance.GetInfo(tableIndex) is { } row ? ListOf(row)?.Find(mission => mission.data == row) : null;

    List<TutorialMission>? ListOf(Mission_Info row) => row.Mission_Group switch
    {
        TutorialMissionType.BASIC => BasicMissions,
        TutorialMissionType.ADVANCED => DeepMissions,
        TutorialMissionType.COLLECT => CollectMissions,
        _ => null,
    };
}
