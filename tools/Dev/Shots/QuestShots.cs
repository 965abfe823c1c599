/*
 * Shows quests, missions and event rewards in chosen stages of progress. Each shot opens the lobby
 * first; then it hands a made-up server answer to the model and only after that opens the popup.
 * Quest and mission rows come from the game's own tables, and the answers hold parallel lists in
 * which one place stands for one row. StageReward differs: it lets the game run and advances the
 * stage to set off a reward.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class QuestShots
{
    /// <summary>An ordinary evening: some are done, some paid, some hardly begun.</summary>
    [Shot("quests", After = 1)]
    static void Daily(Host host)
    {
        LobbyShots.Lobby(host);
        Fill(step: 1);
        Open(UI_TYPE.UI_QUEST_POPUP);
    }

    /// <summary>After years, with numbers as long as they get.</summary>
    [Shot("quests-lifetime", After = 1)]
    static void Epic(Host host)
    {
        LobbyShots.Lobby(host);
        Fill(step: int.MaxValue);
        Open(UI_TYPE.UI_QUEST_POPUP).GetBelow<UIToggleController>()!.Reset(1);
    }

    [Shot("missions", After = 1)]
    static void Missions(Host host)
    {
        LobbyShots.Lobby(host);
        var rows = CMission_Manager.Instance.GetInfoList().Where(row => row.Mission_Group != TutorialMissionType.COLLECT).ToList();
        // Builds a list of one value as long as rows, since the lists of the answer go by the same
        // places.
        List<int> Same(int value) => rows.ConvertAll(_ => value);
        // Progress climbs by quarters in cycles of five: for a goal of 200 it is 0, 50, 100, 150,
        // 200 and then 0 again. Only the fifth row is marked as completed; a tenth would be full
        // but unmarked.
        Models.mlTutorialMission.OnResponseTutorialMissionList(new()
        {
            missions = rows.ConvertAll(row => row.Index), process1 = [.. rows.Select((row, i) => row.Mission_Param2_1 * (i % 5) / 4)], process2 = Same(0), process3 = Same(0),
            completed = [.. rows.Select((_, i) => (sbyte)(i == 4 ? 1 : 0))],
        });
        Open(UI_TYPE.UI_TUTORIAL_MISSION_POPUP);
    }

    /// <summary>One step is done, the next pays now.</summary>
    [Shot("missions-guests", After = 1)]
    static void Guests(Host host)
    {
        LobbyShots.Lobby(host);
        var rows = CMission_Manager.Instance.GetInfoList().Where(row => row.Mission_Group == TutorialMissionType.COLLECT).ToList();
        // The progress is written out for four rows, so these lists must grow or shrink with the
        // COLLECT rows of the table.
        Models.mlTutorialMission.OnResponseTutorialMissionList(new()
        {
            missions = rows.ConvertAll(row => row.Index), process1 = [1, 2, 1, 0], process2 = [1, 4, 0, 0], process3 = [1, 2, 3, 0], completed = [1, 0, 0, 0],
        });
        Open(UI_TYPE.UI_TUTORIAL_MISSION_POPUP).GetBelow<UIToggleController>()!.Reset(2);
    }

    /// <summary>One reward taken, one that waits, and the next in reach.</summary>
    [Shot("event-levels", After = 1)]
    static void Levels(Host host)
    {
        LobbyShots.Lobby(host);
        Journey.HeroLevel = 4;
        var rows = CQuestData_Manager.Instance.GetInfoList().Where(row => row.QuestType == QuestKindType.LEVELUP).ToList();
        // Status 3 is a reward taken, 2 one that waits and 1 a level still to be reached. The six
        // values count on six LEVELUP rows in the table.
        Models.mlQuest.OnResponseQuestList(new() { questtype = -1, tableindexs = rows.ConvertAll(row => row.Index), completedcounts = rows.ConvertAll(_ => 4), queststatuss = [3, 2, 1, 1, 1, 1] });
        Open(UI_TYPE.UI_EVENT_LEVEL_ACHIEVEMENT_POPUP);
    }

    [Shot("event-rebirths", After = 1)]
    static void Rebirths(Host host)
    {
        LobbyShots.Lobby(host);
        var days = SampleParty.Events(EventType.REBIRTH);
        (days.beginDate[0], days.endDate[0]) = (1_799_420_400, 1_799_593_200);
        // The two dates lie 172,800 seconds, or two days, apart. The remaining time is reckoned
        // from the current time, so that it agrees with the end date.
        days.remainTime[0] = days.endDate[0] - GeneralUtils.CurrentTime();
        Models.mlEvent.OnResponseEventData(days);
        Open(UI_TYPE.UI_EVENT_REBIRTH_GUIDE_POPUP);
    }

    /// <summary>He reaches a stage on which somebody waits, and has met others before.</summary>
    [Shot("stage-reward", After = 0.8f, Frames = 3, Every = 1.3f)]
    static void StageReward(Host host)
    {
        LobbyShots.Lobby(host);
        host.Run(4);
        while (Journey.PlayStage < 30) Journey.IncPlayStage(1);
        // The click comes at 2 seconds, between the pictures at 0.8 and 2.1. The button is looked
        // up only then, inside the callback.
        host.SceneRoot.GetBelow<StageRewardView>()!.After(2, () => host.SceneRoot.FindDeep("stoneButton")!.Get<UIButton>()!.Click());
    }

    static Node Open(UI_TYPE type) => Popups.RequestOpenPopUpUI(type)!.Node;

    /// <param name="step">Of the epic quests about the same thing that one is shown, or else the last.</param>
    static void Fill(int step)
    {
        // Epic quests with the same contents form one group, and each other row stands alone under
        // its own index; the minus sign keeps the two sorts of key apart. Of a group the last row
        // with a rank up to step is taken, or the first if there is none. Step 1 thus gives an
        // early quest and int.MaxValue the last, which counts on the table listing ranks in rising
        // order.
        var rows = CQuestData_Manager.Instance.GetInfoList().GroupBy(row => row.QuestType == QuestKindType.EPIC ? -(int)row.QuestContents : row.Index)
            .Select(steps => steps.LastOrDefault(row => row.AchievementRank <= step) ?? steps.First()).ToList();
        // Statuses repeat as 2, 3, 0, 1. With a goal of 10 the counts are 10, 10, 0 and 9: full
        // from status 2 on, nine tenths at 1 and nothing at 0.
        var status = rows.Select((_, i) => (sbyte)((i + 2) % 4)).ToList();
        Models.mlQuest.OnResponseQuestList(new()
        {
            questtype = -1, tableindexs = rows.ConvertAll(row => row.Index), queststatuss = status,
            completedcounts = [.. rows.Select((row, i) => status[i] >= 2 ? row.GoalAmount : row.GoalAmount * 9 / 10 * status[i])],
        });
    }
}
