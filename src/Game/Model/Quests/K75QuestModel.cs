using Hourgate.Engine;
using static Hourgate.Game.QuestKindType;

namespace Hourgate.Game;

public enum QuestStatus : sbyte { Ready, Progress, Reward, Completed }

/// <summary>A quest, and how far the player is with it.</summary>
public sealed class Quest
{
    public required QuestData_Info quest;
    public int value;
    public QuestStatus questStatus;

    /// <summary>Whether its reward waits.</summary>
    public bool isAchievement => questStatus == QuestStatus.Reward;
}

/// <summary>Quests of the day and of a lifetime, and those for levels of the hero.</summary>
public sealed class K75QuestModel : K75Model
{
    /// <summary>Lists that are empty are asked for again after so many seconds.</summary>
    const float CheckSeconds = 3;

    bool isStarted;
    float checkTimer;

    /// <summary>The quests have changed: whether a reward of the day's or a lifetime's waits, and one for a level of the hero.</summary>
    public readonly Handlers<bool, bool> onQuestAchievement = new();

    /// <summary>One of the lists has changed: how long it is, and whether a reward waits in it.</summary>
    public readonly Handlers<int, bool> onUpdateDailyQuestList = new(), onUpdateEpicQuestList = new(), onUpdateLevelupQuestList = new();

    /// <summary>The player has been given the reward of a quest, which is still the one that it was.</summary>
    public readonly Handlers<Quest> onRewardQuest = new();

    /// <summary>The server refuses something: its answer, and the reason.</summary>
    public readonly Handlers<XProtocol, int> onError = new();

    // As players see them: rewards that wait come first, and those that were taken last.
    public List<Quest> DailyQuests { get; private set; } = [];
    public List<Quest> EpicQuests { get; private set; } = [];

    /// <summary>From the lowest level to the highest.</summary>
    public List<Quest> LevelupQuests { get; } = [];

    public bool IsNewDailyQuest() => HasReward(DailyQuests);
    public bool IsNewEpicQuest() => HasReward(EpicQuests);
    public bool IsNewLevelupQuest() => HasReward(LevelupQuests);
    public bool IsCompleteLevelupQuest() => LevelupQuests.TrueForAll(static quest => quest.questStatus == QuestStatus.Completed);

    /// <summary>The player can see from now on whether a reward waits.</summary>
    public void Start()
    {
        isStarted = true;
        RequestQuestList(NONE);
    }

    /// <param name="kind">NONE for all.</param>
    public void RequestQuestList(QuestKindType kind) => Session.On_rq_quest_list((int)kind);
    public void RequestQuestReward(int tableIndex) => Session.On_rq_quest_reward(tableIndex);

    public override void Initialize()
    {
        // An answer may have been lost with the line; and each day has new quests.
        Session.ReConnectDel.Add(AskAgain);
        Session.Event.On<rs_change_day>().Add(_ => AskAgain());
    }

    public override void UpdateFrame(float elapsed)
    {
        if (!isStarted || (checkTimer += elapsed) <= CheckSeconds) return;
        checkTimer = 0;
        if ((DailyQuests.Count == 0 || EpicQuests.Count == 0) && IsOnline) RequestQuestList(NONE);
    }

    public void OnResponseQuestList(rs_quest_list answer)
    {
        if (!Fits(answer, answer.tableindexs, answer.completedcounts, answer.queststatuss)) return;
        var quests = new List<Quest>();
        for (var i = 0; i < answer.tableindexs.Count; i++)
            if (CQuestData_Manager.Instance.GetInfo(answer.tableindexs[i]) is { } row)
                quests.Add(new() { quest = row, value = answer.completedcounts[i], questStatus = (QuestStatus)answer.queststatuss[i] });
        // Who asks for one kind keeps the others.
        foreach (var list in (List<Quest>[])[DailyQuests, EpicQuests, LevelupQuests])
            list.RemoveAll(old => answer.questtype == (int)NONE || quests.Exists(quest => quest.quest.QuestType == old.quest.QuestType));
        foreach (var quest in quests) ListOf(quest.quest)?.Add(quest);
        OnQuestUpdate();
    }

    public void OnResponseQuestUpdate(rs_quest_update answer)
    {
        if (answer.result != 0)
        {
            onError.Call(this, answer, answer.result);
            return;
        }
        if (!Fits(answer, answer.tableindexs, answer.completedcounts)) return;
        for (var i = 0; i < answer.tableindexs.Count; i++)
        {
            if (FindQuest(answer.tableindexs[i]) is not { } quest) continue;
            quest.value = answer.completedcounts[i];
            if (quest.questStatus != QuestStatus.Completed && quest.value >= quest.quest.GoalAmount) quest.questStatus = QuestStatus.Reward;
        }
        OnQuestUpdate();
    }

    public void OnResponseQuestReward(rs_quest_reward answer)
    {
        if (answer.result != 0)
        {
            onError.Call(this, answer, answer.result);
            return;
        }
        if (FindQuest(answer.tableindex) is not { } quest) return;
        quest.questStatus = QuestStatus.Completed;
        onRewardQuest.Call(this, quest);
        if (CQuestData_Manager.Instance.GetInfo(answer.newindex) is { } next)
        {
            quest.quest = next;
            quest.questStatus = quest.value < next.GoalAmount ? QuestStatus.Progress : QuestStatus.Reward;
        }
        OnQuestUpdate();
    }

    void AskAgain()
    {
        if (isStarted) RequestQuestList(NONE);
    }

    void OnQuestUpdate()
    {
        (DailyQuests, EpicQuests) = (Sorted(DailyQuests), Sorted(EpicQuests));
        foreach (var quest in EpicQuests) Models.mlHeroDance.UpdateUnlockInfoForQuest(quest.quest.QuestContents, quest.value);
        var (daily, epic, levelup) = (IsNewDailyQuest(), IsNewEpicQuest(), IsNewLevelupQuest());
        onUpdateDailyQuestList.Call(this, DailyQuests.Count, daily);
        onUpdateEpicQuestList.Call(this, EpicQuests.Count, epic);
        onUpdateLevelupQuestList.Call(this, LevelupQuests.Count, levelup);
        onQuestAchievement.Call(this, daily || epic, levelup);
    }

    static List<Quest> Sorted(List<Quest> quests) =>
        [.. quests.OrderBy(static quest => quest.questStatus switch { QuestStatus.Reward => 0, QuestStatus.Completed => 2, _ => 1 }).ThenBy(static quest => quest.quest.Index)];

    static bool HasReward(List<Quest> quests) => quests.Exists(static quest => quest.isAchievement);

    Quest? FindQuest(int tableIndex) => CQuestData_Manager.Instance.GetInfo(tableIndex) is { } row ? ListOf(row)?.Find(quest => quest.quest == row) : null;

    List<Quest>? ListOf(QuestData_Info row) => row.QuestType switch
    {
        DAILY or TIME => DailyQuests,
        EPIC => EpicQuests,
        LEVELUP => LevelupQuests,
        _ => null,
    };
}
