/*
 * Plays a logged-in client against a server and checks that deeds are counted for quests and
 * missions, that rewards are paid once, and that the client hears of both. The constructor logs
 * in, attaches handlers that write into refused and waits, and then requests the lists, so each
 * test starts with filled models. Requests go through Do, which also lets the answer arrive, while
 * Count adds deeds on the server directly. Assertions then compare the client's models with
 * Account, the server's record of the player.
 */
using Hourgate.Game;
using Hourgate.Server;
using Xunit;
using static Hourgate.Game.CurrencyType;
using static Hourgate.Game.PACKET_RESULT;
using static Hourgate.Game.QuestContentsType;

namespace Hourgate.Tests.Server;

public sealed class QuestTests : OnlineTest
{
    readonly OnlineClient client;
    /// <summary>
    /// Reasons from both models, in the order in which they came. Tests compare the whole list, so
    /// an unexpected refusal fails them as well as a missing one.
    /// </summary>
    readonly List<int> refused = [];
    (bool Quest, bool Level, bool Mission) waits;

    public QuestTests()
    {
        client = game.Join().Login();
        // The handlers come before the first requests below, because a new account already has
        // something to claim and its announcement would be missed.
        Quests.onQuestAchievement.Add((quest, level) => (waits.Quest, waits.Level) = (quest, level));
        Quests.onError.Add((_, reason) => refused.Add(reason));
        Missions.onTutorialMissionAchievement.Add(mission => waits.Mission = mission);
        Missions.onError.Add((_, reason) => refused.Add(reason));
        Do(Quests.Start);
        Do(Missions.RequestTutorialMissionList);
    }

    K75QuestModel Quests => client.Models.mlQuest;
    K75TutorialMissionModel Missions => client.Models.mlTutorialMission;

    [Fact]
    public void WhatPlayersDoIsCounted()
    {
        const int guard = 1001, god = 11_000, cellar = 3;
        Account.SafeBoxes = 2;
        foreach (var type in new[] { PT_SUMMON_N_TICKET_KNIGHT, PT_STONE_MEDAL, PT_STONE_CORE }) Account.Gain(type, 1e6);
        var session = client.Session;
        // Deeds that must not count stand among those that do. The stages go 2, 3, 4, 3, 4: the
        // step back to 3 is the loss, so five requests are four wins.
        Action[] deeds =
        [
            () => session.On_Rq_Knight_Level_Up_Gold(Serial(guard), 5, 1, 1, 0),
            () => session.On_Rq_Knight_Level_Up_Gold(Serial(guard), 5, 1, 1, 0), // out of date
            () => session.On_Rq_Char_LevelUp_DragonStone(Serial(guard), 2, 0, 0),
            () => session.On_Rq_Char_LevelUp_DragonStone(Serial(god), 2, 0, 0), // no knight
            () => session.On_rq_god_levelup_core(Serial(god), 3, 1),
            () => session.On_rq_city_levelup(1, 1, 1, 4, 1, 0),
            () => session.On_rq_city_levelup_list(new() { serialnos = [2, 3], tableindexs = [2, 3], currentlevels = [0, 0], levelupcounts = [1, 1], havegolds = [1, 1], decgolds = [0, 0] }),
            () => session.On_rq_city_safebox_use(2, 1),
            () => session.On_rq_summon_buy(CSummonData_Manager.Instance.GetInfoList().First(row => row is { PropertyType: PT_SUMMON_N_TICKET_KNIGHT, GachaCount: 10 }).Index),
            () => Fight(isWin: true),
            () => Fight(isWin: false),
            () => session.On_rq_dgod_challenge_start(1),
            () => session.On_rq_dgod_challenge_end(1, isWin: false, killPoint: 0),
            .. new[] { 2, 3, 4, 3, 4 }.Select(stage => (Action)(() => session.On_rq_stage_no(stage))), // lost once
        ];
        Array.ForEach(deeds, Do);
        // Amounts count, not requests: five levels at once are 5, and estates add 4 from the
        // single request to 1 + 1 from the list. The lost dungeon gives nothing, but a lost tower
        // battle counts, as it only has to be fought.
        var done = new Dictionary<QuestContentsType, int>
        {
            [KNIGHT_LEVELUP] = 5, [KNIGHT_UPGRADE] = 2, [GOD_LEVELUP] = 3, [ESTATE_LEVELUP] = 4 + 2, [SAFEBOX] = 2, [SUMMON] = 10, [DUNGEON_WIN] = 1, [TOWER_BATTLE] = 1, [STAGE_WIN] = 4,
        };
        // Reaching a daily quest is a deed of its own, DAILY_QUEST. It is left out because it
        // depends on the goals and not on the list above. Both sides are sorted since a dictionary
        // promises no order.
        Assert.Equal(done.OrderBy(deed => deed.Key), Account.Deeds.Where(deed => deed.Key != DAILY_QUEST).OrderBy(deed => deed.Key));
        // The client has heard of it, and hears the same if it asks.
        var heard = Values();
        Assert.Equal((5, 4, 4), (heard["DAILY KNIGHT_LEVELUP"], heard["DAILY STAGE_WIN"], heard["EPIC TOP_STAGE"]));
        Assert.Equal(5 + Account.Characters.Count(one => one.Promotion > 0) - 10, heard["EPIC KNIGHTS"]);
        Do(() => Quests.RequestQuestList(QuestKindType.NONE));
        Assert.Equal(heard, Values());

        void Fight(bool isWin)
        {
            session.On_rq_dungeon_start(cellar, 1);
            session.On_rq_dungeon_end_Ref(DungeonType.NORMAL, cellar, 1, isWin);
        }

        long Serial(int row) => Account.Characters.Single(one => one.Row == row).Serial;
        // The kind belongs to the key because quests of different kinds may ask for the same deed.
        // Two with the same kind and deed would throw here.
        Dictionary<string, int> Values() => Quests.DailyQuests.Concat(Quests.EpicQuests).ToDictionary(quest => $"{quest.quest.QuestType} {quest.quest.QuestContents}", quest => quest.value);
    }

    /// <summary>Also if the player was in the middle of it when the line broke.</summary>
    [Fact]
    public void StagesOfAnAbsenceCountForNoQuest()
    {
        var hero = client.Models.mlGame;
        (Account.HeroLevel, Account.TopStage) = (5, 100); // before that knights don't march alone, and never where nobody has been
        for (var i = 0; i < 7; i++) Do(() => hero.IncPlayStage(1));
        game.Run(4);
        game.Stop();
        game.Until(() => !client.Session.GetLoginComplete);
        game.Restart();
        // The clock moves after the restart but before the login, so these 9000 seconds belong to
        // the absence.
        game.Server.Host.Clock.Skip(9000);
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(4);
        Assert.Equal((18, 18), (hero.PlayStage, Account.Stage));
        Do(() => hero.IncPlayStage(1));
        game.Run(4);
        // Seven wins before the break and one after it make 8, though the stage is 19 by now. What
        // the absence added moves the hero but is no deed.
        Assert.Equal((19, 8), (Account.Stage, Account.Deeds[STAGE_WIN]));
    }

    [Fact]
    public void ADaysQuestPaysOnceADay()
    {
        var summons = Daily(SUMMON);
        // Claims what a new account can claim at once, or waits.Quest would be true as the loop
        // begins. It is paid, for refused holds only one reason below.
        Do(() => Quests.RequestQuestReward(Epic(KNIGHTS).quest.Index)); // a beginner has five
        for (var day = 1; day <= 2; day++)
        {
            Assert.Equal((QuestStatus.Progress, 0, false), (summons.questStatus, summons.value, waits.Quest));
            Count(SUMMON, 2);
            Do(() => Quests.RequestQuestReward(summons.quest.Index));
            Assert.Equal([(int)eNotEnough1], refused);
            for (var i = 0; i < 2; i++) Count(SUMMON, 1);
            // Two summons were too few, the third reached the goal and the fourth passed it.
            // DAILY_QUEST still counts the quest once.
            Assert.Equal((QuestStatus.Reward, true, 1), (summons.questStatus, waits.Quest, Daily(DAILY_QUEST).value));
            for (var i = 0; i < 2; i++) Do(() => Quests.RequestQuestReward(summons.quest.Index));
            Assert.Equal([(int)eNotEnough1, (int)eAlreadyRequested], refused);
            Assert.Equal((day, day), (Account.Has(PT_SUMMON_N_TICKET_ARTIFACT), client.Models.mlMoney.GetValue(PT_SUMMON_N_TICKET_ARTIFACT)));
            Assert.Equal((QuestStatus.Completed, false), (summons.questStatus, waits.Quest));
            refused.Clear();
            game.Server.Host.Clock.Skip(24 * 3600);
            game.Run(0.2f);
            summons = Daily(SUMMON);
        }
    }

    /// <summary>Wherever the server runs, his day ends at night.</summary>
    [Fact]
    public void WhatWasDoneInTheAfternoonIsPaidUntilMidnight()
    {
        // From nine o'clock this leads to 14:59, and the next skip to 15:01. The summons must
        // survive the hour between, which is midnight somewhere else.
        game.Server.Host.Clock.Skip(6 * 3600 - 60);
        Count(SUMMON, 3);
        game.Server.Host.Clock.Skip(120);
        Do(() => Quests.RequestQuestReward(Daily(SUMMON).quest.Index));
        Assert.Equal((QuestStatus.Completed, 1), (Daily(SUMMON).questStatus, Account.Has(PT_SUMMON_N_TICKET_ARTIFACT)));
        // From 15:01 another 8 hours and 59 minutes make it exactly midnight. The short run lets
        // the client hear of the new day.
        game.Server.Host.Clock.Skip(9 * 3600 - 60);
        game.Run(0.2f);
        Assert.Equal((QuestStatus.Progress, 0), (Daily(SUMMON).questStatus, Daily(SUMMON).value));
    }

    /// <summary>The clock stands at nine in the morning.</summary>
    [Fact]
    public void SomeQuestsCountOnlyAtTheirHours()
    {
        // Nine o'clock is too early, and the deed isn't made up for later: after the second one,
        // at 12:30, the value is 1 and not 2.
        Count(SAFEBOX, 1);
        Assert.Equal(0, Lunch.value);
        game.Server.Host.Clock.Skip(3.5 * 3600);
        Count(SAFEBOX, 1);
        Assert.Equal((1, QuestStatus.Reward), (Lunch.value, Lunch.questStatus));
        game.Server.Host.Clock.Skip(2 * 3600); // he may take his time
        Do(() => Quests.RequestQuestReward(Lunch.quest.Index));
        Assert.Equal(QuestStatus.Completed, Lunch.questStatus);
    }

    Quest Lunch => Quests.DailyQuests.Single(quest => quest.quest is { QuestType: QuestKindType.TIME, QuestContents: SAFEBOX });

    /// <summary>
    /// Ten duels reach the goals of the first two steps, 3 and 10, but not the third, 25. Steps are
    /// claimed in order, each by its own index, and the client's quest object moves on to the next
    /// step when one is paid.
    /// </summary>
    [Fact]
    public void EpicQuestsGoOnToTheLastStep()
    {
        Count(DUEL, 10);
        var duels = Epic(DUEL);
        var first = duels.quest.Index;
        List<int> paid = [];
        // Keeps the number and not the quest, because the object shows the goal of the next step
        // later.
        Quests.onRewardQuest.Add(quest => paid.Add(quest.quest.GoalAmount));
        Do(() => Quests.RequestQuestReward(first + 1)); // not yet
        Do(() => Quests.RequestQuestReward(first));
        Assert.Equal((first + 1, QuestStatus.Reward), (duels.quest.Index, duels.questStatus));
        Do(() => Quests.RequestQuestReward(first));
        Do(() => Quests.RequestQuestReward(first + 1));
        Assert.Equal((25, QuestStatus.Progress), (duels.quest.GoalAmount, duels.questStatus));
        Assert.Equal([3, 10], paid);
        Assert.Equal(50 + 100, Account.Has(PT_HONOR_COIN));
        Assert.Equal([(int)eNotFound1, (int)eAlreadyRequested], refused);

        // 10 + 990 = 1000, the goal of the last step. Eight claims are left, and each looks up the
        // index anew because it has moved on. After the last there is no next step, so the quest
        // stays, completed.
        Count(DUEL, 990);
        for (var step = 3; step <= 10; step++) Do(() => Quests.RequestQuestReward(Epic(DUEL).quest.Index));
        Do(() => Quests.RequestQuestList(QuestKindType.EPIC));
        Assert.Equal((1000, QuestStatus.Completed), (Epic(DUEL).quest.GoalAmount, Epic(DUEL).questStatus));
    }

    /// <summary>Money goes into the purse, boxes come by mail.</summary>
    [Fact]
    public void EveryLevelOfTheHeroHasItsReward()
    {
        Serve<Deeds>(deeds =>
        {
            Account.HeroLevel = 10;
            // Setting the level alone tells nobody. This makes the server look at the quests that
            // depend on it.
            deeds.Tell(HERO_LEVEL);
        });
        Assert.True(waits.Level);
        foreach (var quest in Quests.LevelupQuests.ToList()) Do(() => Quests.RequestQuestReward(quest.quest.Index));
        Assert.True(Quests.IsCompleteLevelupQuest());
        Assert.Equal((100 + 300 + 1000, 3), (Account.Has(PT_DIAMOND), Account.Has(PT_SUMMON_P_TICKET_KNIGHT)));
        Assert.Equal([MailType.MSGTYPE_SUMMON_KNIGHT, MailType.MSGTYPE_SUMMON_ARTIFACT], Account.Mailbox.Select(mail => mail.Kind));
        var knights = Account.Characters.Count;
        client.TakeMails(Account);
        Assert.Equal((knights + 1, 1), (Account.Characters.Count, Account.Artifacts.Items.Count));
    }

    [Fact]
    public void AMissionPaysOnceAndTheButtonGoesAfterTheLast()
    {
        var mission = Missions.BasicMissions.Single(mission => mission.data.Mission_Type_1 == KNIGHT_LEVELUP);
        Assert.False(waits.Mission);
        Count(KNIGHT_LEVELUP, 10);
        Assert.Equal((true, true, mission), (waits.Mission, Missions.IsNewBasicTutorialMission(), Missions.BasicMissions[0]));
        // The first claim pays 150, the second comes too late, and the deep mission isn't
        // fulfilled: one reward and two refusals.
        foreach (var asked in new[] { mission, mission, Missions.DeepMissions[0] }) Do(() => Missions.RequestTutorialMissionReward(asked.data.Index));
        Assert.Equal([(int)eAlreadyRequested, (int)eNotEnough1], refused);
        Assert.Equal((false, 150, 150), (waits.Mission, Account.Has(PT_DIAMOND), client.Models.mlMoney.GetValue(PT_DIAMOND)));
        Assert.Equal((mission, true), (Missions.BasicMissions[^1], mission.isComplete));

        Do(() => client.Session.On_rq_create_guild("Owls", "We hoot.", 1, 0, K75GuildModel.GuildJoinType.Free));
        Assert.Equal(GUILD, Missions.DeepMissions[0].data.Mission_Type_1);
        // Marks all missions as paid on the server only. The client can't know before it asks,
        // hence false before the request and true after it.
        Account.PaidMissions.UnionWith(Missions.BasicMissions.Concat(Missions.DeepMissions).Concat(Missions.CollectMissions).Select(one => one.data.Index));
        Assert.False(Missions.IsCompleteTutorial);
        Do(Missions.RequestTutorialMissionList);
        Assert.True(Missions.IsCompleteTutorial);
    }

    [Fact]
    public void WhoCollectsKnightsIsPaidStepByStep()
    {
        var steps = Missions.CollectMissions.ConvertAll(step => step.data);
        Serve<KnightAnswers>(knights => knights.Give(steps[2].Mission_Param1_1));
        Assert.Equal([2, 1, 0], Missions.CollectMissions[2].progress); // two of them were there from the start
        foreach (var step in steps.Take(2))
            foreach (var knight in new[] { step.Mission_Param1_1, step.Mission_Param1_2, step.Mission_Param1_3 }) Account.KnightCalls[knight] = 2;
        // The second step is refused while the first is unpaid, though both are fulfilled. Then
        // the first is paid, and after it the second.
        foreach (var step in new[] { 1, 0, 1 }) Do(() => Missions.RequestTutorialMissionReward(steps[step].Index));
        Assert.Equal([(int)eNotEnough1], refused);
        Assert.Equal([steps[0].Index, steps[1].Index], Account.PaidMissions.Order());
    }

    /// <summary>Popups ask for one kind only, and get answers that nobody can trust.</summary>
    [Fact]
    public void AListReplacesOnlyWhatItIsAbout()
    {
        var (daily, levels) = (Quests.DailyQuests.Count, Quests.LevelupQuests.Count);
        Do(() => Quests.RequestQuestList(QuestKindType.EPIC));
        Do(() => Quests.RequestQuestList(QuestKindType.TIME));
        Assert.Equal((daily, 6, 12), (Quests.DailyQuests.Count, levels, Quests.EpicQuests.Count));
        // One index but two counts, so the lists don't match. The two packets after it name a
        // quest 77 that isn't in the client's lists. None of the three may change a list, and
        // together they cause a single complaint.
        client.Hear(new rs_quest_list { questtype = -1, tableindexs = [Epic(DUEL).quest.Index], completedcounts = [1, 2], queststatuss = [1] });
        client.Hear(new rs_quest_update { tableindexs = [77], completedcounts = [1] });
        client.Hear(new rs_quest_reward { tableindex = 77, newindex = 78 });
        Assert.Equal((daily, 6, 12), (Quests.DailyQuests.Count, Quests.LevelupQuests.Count, Quests.EpicQuests.Count));
        Assert.Single(game.complaints);

        // An empty list is well formed, so it does replace what was there.
        client.Hear(new rs_quest_list { questtype = -1 });
        Assert.Empty(Quests.LevelupQuests);
        game.Run(3.1f); // and asks again by itself
        Assert.Equal((daily, 6, 12), (Quests.DailyQuests.Count, Quests.LevelupQuests.Count, Quests.EpicQuests.Count));
    }

    Quest Daily(QuestContentsType contents) => Quests.DailyQuests.Single(quest => quest.quest.QuestType == QuestKindType.DAILY && quest.quest.QuestContents == contents);
    Quest Epic(QuestContentsType contents) => Quests.EpicQuests.Single(quest => quest.quest.QuestContents == contents);

    /// <summary>
    /// Acts as this client, then gives both sides a tenth of a second. An assertion straight after
    /// a bare request would still see the old state.
    /// </summary>
    void Do(Action action)
    {
        client.Mine(action);
        game.Run(0.1f);
    }

    /// <summary>The player does something, wherever that is.</summary>
    void Count(QuestContentsType deed, int times) => Serve<Deeds>(deeds => deeds.Count(deed, times));
}
