using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>A player with some knights, for pictures and measurements of battles.</summary>
static class SampleParty
{
    /// <summary>Near and far, of each people.</summary>
    static readonly int[] usual = [17, 2, 22, 4, 25];

    /// <param name="knights">Their numbers, as in "knight-17".</param>
    public static void Fill(int stage, int level, params int[] knights)
    {
        if (!Models.loadComplete) Models.Initialize();
        JukeBox.Instant.Load();
        if (knights.Length == 0) knights = usual;
        List<int> rows = [10001, 12000, .. knights.Select(number => Knight(number).tableIndex)];
        List<int> Same(int value) => [.. rows.Select(_ => value)];
        List<sbyte> Small(int value) => [.. rows.Select(_ => (sbyte)value)];
        Characters.Net_rs_char_list(new()
        {
            serialnos = [.. rows.Select((_, place) => (long)place + 1)], tableindexs = rows, dragonstonelevels = Same(0), goldlevels = [level, 1, .. knights.Select(_ => level)], promolevels = Small(1),
            soulstonecounts = Same(0), transcendencelevel = Same(0), awakeninglevels = Small(0), mountedrunes = [Same(0)],
        });
        Characters.Net_rs_knight_party(new() { partytype = 1, partymembercount = 10, serialno = [.. knights.Select((_, place) => (long)place + 3)] });
        Money.Net_rs_money_property(new() { type = [1, 2, 3], property = [new BigDecimal(1_240_000).ToDoubleNoScale(), 3860, 412] });
        var estates = Enumerable.Range(1, 12).ToList();
        Estates.Net_rs_city_property(new() { serialno = [.. estates.Select(estate => (long)estate)], tableindex = estates, level = [.. estates.Select(estate => Math.Max(0, 150 - 20 * estate))] });
        Models.ResourceLoadCompleteNotify();
        Journey.PlayStage = stage;
    }

    /// <summary>Gives the knights promotions and upgrades, each other ones.</summary>
    public static void Raise()
    {
        foreach (var (i, knight) in Characters.Knights.Index()) (knight.promotionLv, knight.upgradeLv) = (1 + i % 6, i % 4 * 12);
    }

    /// <summary>Opens the lobby in place of the present scene, as after a login.</summary>
    public static void OpenLobby(Host host)
    {
        JukeBox.Instant.Load();
        AGSceneManager.Instant.ChangeScene(SceneType.LobbyScene);
        // The scene comes at the end of a frame, starts in the next, and is seen whole once the curtain has gone.
        host.Step();
        do host.Step();
        while (host.SceneRoot.GetBelow<SceneCurtain>() is { Node.IsActive: true });
    }

    /// <summary>The one who looks like "knight-17".</summary>
    public static K75CharacterData Knight(int number) => K75TableUtil.Instant.dicAllCharacters.Values.First(knight => knight.prefabName == $"knight-{number:00}");

    /// <summary>As the server tells of events that have an hour left.</summary>
    public static rs_event_data Events(params List<EventType> types) => new()
    {
        types = types.ConvertAll(type => (int)type),
        titles = types.ConvertAll(_ => ""),
        param1 = types.ConvertAll(_ => 0),
        param2 = types.ConvertAll(_ => 3),
        param3 = types.ConvertAll(_ => 2),
        beginDate = types.ConvertAll(_ => 0L),
        endDate = types.ConvertAll(_ => GeneralUtils.CurrentTime() + 3600),
        remainTime = types.ConvertAll(_ => 3600L),
    };

    /// <summary>As the server tells of the first quest for a level of the hero, and no other.</summary>
    public static rs_quest_list LevelQuest(QuestStatus status) => new()
    {
        questtype = -1,
        tableindexs = [CQuestData_Manager.Instance.GetInfoList().First(row => row.QuestType == QuestKindType.LEVELUP).Index],
        completedcounts = [100],
        queststatuss = [(sbyte)status],
    };

    /// <summary>Opens a raid, sends the party there and lets it in, as the server does.</summary>
    /// <param name="healthLeft">Of the boss, as a part of all.</param>
    public static void StartRaid(RaidRarityType rarity, double healthLeft = 1, int bossLevel = 1, int secondsLeft = 36_000)
    {
        var level = K75TableUtil.Instant.dicRaidLevelData[rarity][bossLevel];
        var health = new BigDecimal(CCharacter_Manager.Instance.GetInfo(level.BossIndex)!.HP * (1 + level.BossHPBuff / 100));
        double[] all = [health.ToDoubleNoScale(), health.ToDoubleNoScale(), health.ToDoubleNoScale()];
        Raids.RaidStatus(new()
        {
            openraidindex = level.Index, joincontinentmask = ~0, immunesyseffects = [(int)SysEffectType.PHYSICAL_DAMAGE_RESIST + 1], remaintime = secondsLeft, remaintickets = 3,
            bosslevels = [bossLevel, bossLevel, bossLevel], bossmaxhps = all, lastbosshps = all, maxbosshp = all[0], curbosshp = all[0] * healthLeft,
        });
        Raids.RaidMyDeckInfo(new() { knights = [[.. Characters.Knights.Select(knight => knight.tableIndex)], [], [], []] });
        Raids.SelectGod = CharacterArea.VELISHRY;
        Raids.RaidStartBattle(new() { maxbosshp = all[0], curbosshp = all[0] * healthLeft, enchantgauge = 0.4f, enchantpoint = 3 });
    }

    /// <summary>Makes a battle that goes on for ever: nobody falls, and no gate.</summary>
    public static void NobodyFalls()
    {
        K75PAM.Instant.MBTimeStoneLoseCount = int.MaxValue;
        K75UIActionManager.Instant.spawn_action.Add(entity =>
        {
            var fighter = ((K75Character)entity).CharAttr;
            fighter.totalHp = fighter.currHp = new(1e200);
        });
    }
}
