using Hourgate.Game;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Server;

/// <summary>What the shop sells level by level, to somebody who has played for a month.</summary>
public sealed class PremiumTests : OnlineTest
{
    const int Stage = 1400, Floor = 30, Dungeon = 3;

    readonly OnlineClient client;

    public PremiumTests()
    {
        client = game.Join().Login();
        game.Run(0.1f);
        (Account.HeroLevel, Account.TopStage, Account.TowerFloor, Account.DungeonFloors[Dungeon]) = (20, Stage, Floor, Floor);
        Account.Money[PT_DIAMOND] = 10_000;
        // Others add to the same, as they do by then.
        foreach (var set in CSetEquipmentItem_Manager.Instance.GetInfoList().Take(1))
            foreach (var piece in set.SetEquipmentIndexes) Account.Equipment.Add(piece).PutOn(0);
        client = game.Return(client);
        game.Run(0.1f);
    }

    K75GameModel Hero => client.Models.mlGame;

    /// <summary>In what the card names: percent of the plain amount, or seconds.</summary>
    /// <param name="levels">As many as it takes for whole stages, pieces and keys to tell a tenth.</param>
    [Theory]
    [InlineData(Products.Medals, 1)]
    [InlineData(Products.Cores, 1)]
    [InlineData(Products.RebirthStage, 20)]
    [InlineData(Products.DungeonSpoils, 1)]
    [InlineData(Products.Revival, 10)]
    [InlineData(Products.AwayProgress, 5)]
    [InlineData(Products.SkillRest, 1)]
    [InlineData(Products.SafeBoxTime, 1)]
    [InlineData(Products.StageKeys, 20)]
    [InlineData(Products.Relics, 1)]
    public void TheNextLevelBringsWhatItsCardPromises(int product, int levels)
    {
        var before = Measure(product);
        for (var level = 0; level < levels; level++)
        {
            client.Mine(() => client.Session.On_rq_purchase_item(product));
            game.Run(0.1f);
        }
        var promised = client.Mine(() => CShop_Manager.Instance.GetInfo(product)!).AmountAtLevel(levels);
        Assert.InRange(Math.Abs(Measure(product) - before), 0.9 * promised, 1.1 * promised);
    }

    double Measure(int product)
    {
        var pay = client.Mine(() => CRebirthData_Manager.Instance.GetInfo(Stage)!);
        switch (product)
        {
            case Products.Medals: return 100 * Gain(PT_STONE_MEDAL, BeReborn) / pay.MedalAmount;
            case Products.Cores: return 100 * Gain(PT_STONE_CORE, BeReborn) / pay.CoreAmount;
            case Products.RebirthStage:
                BeReborn();
                return 100 * (Stage - Account.FirstStage) / (K75PAM.Instant.RebirthWay * Math.Sqrt(Stage));
            case Products.DungeonSpoils:
                return 100 * Gain(PT_DUNGEON_FLAG, () =>
                {
                    client.Session.On_rq_dungeon_start(Dungeon, Floor);
                    client.Session.On_rq_dungeon_end_Ref(DungeonType.NORMAL, Dungeon, Floor, isWin: true);
                }) / client.Mine(() => K75DungeonModel.FindFloor(Dungeon, Floor)!.DropPropertyValue2[0]);
            case Products.Relics:
                Account.TowerFloor = Floor;
                return 100 * Gain(PT_ARTIFACT_DOJAGI, () =>
                {
                    client.Session.On_rq_dgod_challenge_start(Floor);
                    client.Session.On_rq_dgod_challenge_end(Floor, isWin: true, killPoint: 0);
                }) / client.Mine(() => CDestroyFloorData_Manager.Instance.GetInfo(Floor)!.ArtifactPieceAmount);
            case Products.Revival:
                return client.Mine(() =>
                {
                    K75EntityManager.Instant.Chance = new(1);
                    return Enumerable.Range(0, 10_000).Count(_ => K75BattleLogic.GetRespawnWaitTime(K75EntityManager.Instant, isMyCharacter: true) < 1) / 100.0;
                });
            case Products.SkillRest:
                return client.Mine(() =>
                {
                    var god = client.Models.mlCharacter.dicAreaGod.Values.First();
                    var skill = CSpecialSkill_Manager.Instance.GetInfo(god.table!.SpecialSkills[0])!;
                    return 100 * K75Formula.GetMaxGodSkillCoolTime_Calc(god, skill) / skill.ASysCoolTime;
                });
            case Products.SafeBoxTime:
                (Account.SafeBoxes, Account.SafeBoxesAt) = (0, game.Server.Now);
                return Account.FillSafeBoxes(game.Server.Now);
            case Products.StageKeys:
                (Account.Stage, Account.BestStage) = (1, 1);
                var plain = Enumerable.Range(1, Stage).Where(stage => stage > 1 && stage % 10 == 1).Sum(stage => 1 + stage / 300);
                return 100 * Gain(PT_CHEST_KEY_STAGE, () => client.Session.On_rq_stage_no(Stage)) / plain;
            case Products.AwayProgress:
                return 100 * StagesAway(Stage) / (8 * 4);
            default: throw new ArgumentOutOfRangeException(nameof(product));
        }
    }

    /// <summary>If he was reborn before he left. Whoever stands at the end of his way has none left.</summary>
    [Theory]
    [InlineData(900)] // the tenth day
    [InlineData(1650)] // the sixtieth
    public void EachLevelOfLanternsCountsAfterANight(int top)
    {
        var nights = Array.ConvertAll([0, 1, 10, 19, 20], level =>
        {
            Account.Purchases[Products.AwayProgress] = new() { Count = level, At = game.Server.Now };
            return StagesAway(top);
        });
        Assert.Equal(nights.Distinct().Order(), nights);
    }

    /// <summary>Those that eight hours bring in a new life.</summary>
    int StagesAway(int top)
    {
        game.Server.Host.Enter();
        Account.HeroLevel = CRebirthData_Manager.Instance.GetInfo(top)!.LevelWhenRebirth;
        var start = K75Formula.RebirthStartStage(Account.HeroLevel, top, bonus: 0);
        client.Mine(() => Hero.PlayStage = start); // or its next report of gold may tell where the night before has ended
        client.Host.SetPaused(true);
        game.Step();
        (Account.TopStage, Account.Stage, Account.FirstStage, Account.BestStage, Account.PlayedAt) = (top, start, start, start, game.Server.Now);
        game.Server.Host.Clock.Skip(8 * 3600);
        client.Mine(() => client.Host.SetPaused(false));
        game.Run(0.1f);
        return Account.Stage - start;
    }

    /// <summary>Ends a life on the farthest stage.</summary>
    void BeReborn()
    {
        client.Mine(() => Hero.PlayStage = Stage);
        game.Run(0.1f);
        client.Mine(() => client.Session.On_rq_warrior_rebirth(Hero.HeroLevel, Stage, doubleRebirth: false, 0, 0, K75Formula.RebirthEarnMedalMultiplier(), K75Formula.RebirthEarnCoreMultiplier()));
        game.Run(0.1f);
    }

    double Gain(CurrencyType currency, Action earn)
    {
        var before = Account.Has(currency);
        earn();
        game.Run(0.1f);
        return Account.Has(currency) - before;
    }
}
