/*
 * Plays rebirths through a logged-in client against a running server and checks that both sides
 * agree on the result. The constructor prepares one client at the rebirth stage and reads the
 * expected pay from the client's own tables. Each test then arranges the account or the models,
 * calls BeReborn, and compares Account, the server's side, with Hero, Money and Estates, the
 * client's side. Tests about lost or late answers set Mischief.Delay before BeReborn, so that the
 * server has acted while the client still lives its old life.
 */
using Hourgate.Game;
using Hourgate.Server;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Server;

public sealed class RebirthTests : OnlineTest
{
    /// <summary>
    /// The pay row and the first stage of the next life are both read for this stage, so a test
    /// that expects them must be reborn from here.
    /// </summary>
    const int Stage = 120;

    /// <summary>
    /// Not readonly, because a test may go on with the client that game.Return hands back; Hero,
    /// Money and Estates read through this field and follow it.
    /// </summary>
    OnlineClient client;
    readonly BS_BASE_REBIRTH_DATA pay;
    readonly int start; // of the next life, as the player is told

    public RebirthTests()
    {
        client = game.Join().Login();
        game.Run(0.1f);
        pay = client.Mine(() => CRebirthData_Manager.Instance.GetInfo(Stage)!);
        start = client.Mine(() => K75Formula.RebirthStartStage(Stage));
        // Sets the stage in the client's model alone. The server hears of it through the sync that
        // BeReborn sends ahead of its request.
        client.Mine(() => Hero.PlayStage = Stage);
    }

    K75GameModel Hero => client.Models.mlGame;
    K75MoneyModel Money => client.Models.mlMoney;
    K75CityGoldModel Estates => client.Models.mlCityGold;

    /// <summary>
    /// Medals and cores are multiples of the table's amounts. Paying 100 diamonds doubles both, the
    /// weekend purchase doubles medals only, and together they give 2 x 2 = 4 medals but also 4
    /// cores. With 99 diamonds the doubled rebirth is refused outright: nothing is paid, and
    /// nothing is taken.
    /// </summary>
    [Theory]
    [InlineData(false, false, 100, 1, 1, 100)]
    [InlineData(true, false, 100, 2, 2, 0)]
    [InlineData(true, false, 99, 0, 0, 99)]
    [InlineData(false, true, 100, 2, 1, 100)]
    [InlineData(true, true, 100, 4, 4, 0)]
    public void ARebirthPaysWhatTheTableSays(bool isDouble, bool isWeekend, int diamonds, int medals, int cores, int left)
    {
        const int wildWeekend = 3011;
        // Diamonds and purchase are written straight into the server's account; the client buys
        // nothing here.
        Account.Money[PT_DIAMOND] = diamonds;
        if (isWeekend) Account.Purchases[wildWeekend] = new() { Count = 1, At = game.Server.Now };
        BeReborn(isDouble);
        Assert.Equal((medals * pay.MedalAmount, cores * pay.CoreAmount, left), (Account.Has(PT_STONE_MEDAL), Account.Has(PT_STONE_CORE), Account.Has(PT_DIAMOND)));
        // The client's level is compared twice, with the expected one and with the server's. A
        // refused rebirth leaves it at 1.
        Assert.Equal((medals > 0 ? pay.LevelWhenRebirth : 1, Account.HeroLevel), (Hero.HeroLevel, Hero.HeroLevel));
        // After a refusal there is no payment to look for in the client's models and no new life
        // to repeat.
        if (medals == 0) return;
        Assert.Equal((medals * pay.MedalAmount, cores * pay.CoreAmount, left), (Money.GetValue(PT_STONE_MEDAL), Money.GetValue(PT_STONE_CORE), Money.GetValue(PT_DIAMOND)));

        // Whoever asks again, and be it by mistake, has won nothing in this life yet.
        BeReborn(isDouble: false);
        Assert.Equal(medals * pay.MedalAmount, Account.Has(PT_STONE_MEDAL));
    }

    /// <summary>With much of all that adds to it: the hero's level, runes, promotions and awakenings, skills, items and files.</summary>
    [Fact]
    public void ARebirthPaysWhatThePlayerWasPromised()
    {
        const int stage = 1900;
        game.Server.Host.Enter();
        // All that raises the pay is put into the account before game.Return, so that the
        // returning client computes its promise from the same possessions.
        Account.HeroLevel = 20;
        Account.Runes.Add(new() { Serial = 1, Row = CRuneInfo_Manager.Instance.GetInfoList().First(rune => rune.Rank == 11).Index, Count = 20 });
        foreach (var knight in CCharacter_Manager.Instance.GetInfoList().Where(row => row is { Type: CharacterType.UNIT, Rank: 5, Transformer: > 0 }))
            Account.Characters.Add(new() { Serial = Account.Characters.Count + 1, Row = knight.Transformer, GoldLevel = 1, Promotion = 6, Awakening = 1 });
        // The variable and the slot share one list, so each serial added below joins the party.
        var party = Account.RoadParties.Slots[0] = [];
        foreach (var knight in CCharacterPassiveSkill_Manager.Instance.GetInfoList().Where(row => row.passiveSkillInfo.Any(skill => Adds(skill.SysEffectIndex))).Take(5))
        {
            // The serial is taken before the character is added and read back as party[^1], which
            // keeps party and character in step.
            party.Add(Account.Characters.Count + 1);
            Account.Characters.Add(new() { Serial = party[^1], Row = knight.Index, GoldLevel = 500, UpgradeLevel = 100, Promotion = 1 });
        }
        // The effect belongs to the set and not to a piece, so every piece of the chosen set is
        // put on.
        foreach (var set in CSetEquipmentItem_Manager.Instance.GetInfoList().Where(set => set.SetSysEffectIndex.Any(Adds)).Take(1))
            foreach (var piece in set.SetEquipmentIndexes) Account.Equipment.Add(piece).PutOn(0);
        foreach (var set in CSetArtifactItem_Manager.Instance.GetInfoList().Where(set => set.SetSysEffectIndex.Any(Adds)).Take(1))
            foreach (var part in set.SetArtifactIndexes) Account.Artifacts.Add(part).PutOn(0);
        client = game.Return(client);
        client.Mine(() => Hero.PlayStage = stage);
        game.Run(0.1f);

        // Read before the rebirth, since the new life changes the level and stage from which the
        // promise was made.
        var (medals, cores) = client.Mine(() => (K75Formula.RebirthEarnMedalAmount(stage), K75Formula.RebirthEarnCoreAmount(stage)));
        BeReborn();
        // Dividing makes the tolerance relative: a promise of 1,000,000 may be missed by 1.
        Assert.Equal(1, Account.Has(PT_STONE_MEDAL) / medals, 1e-6);
        Assert.Equal(1, Account.Has(PT_STONE_CORE) / cores, 1e-6);

        // An effect without a row yields null, which matches neither type and counts as not
        // adding.
        static bool Adds(int effect) => CSysEffect_Manager.Instance.GetInfo(effect)?.SysType is SysEffectType.INCREASE_REBIRTH_MEDAL_AMOUNT or SysEffectType.INCREASE_REBIRTH_CORE_AMOUNT;
    }

    [Fact]
    public void ANewLifeBeginsWithAllEstatesButTheLastTwo()
    {
        client.Mine(() => Money.SetGold(new(1e12), permitSetGold: true));
        client.Mine(() => K75CityGoldUtil.Net_Rq_City_Level_Up_List(Estates.Cities[4]));
        game.Run(0.1f);
        client.Mine(() => K75CityGoldUtil.Net_Rq_City_Level_Up(Estates.Cities[0], 10));
        game.Run(0.1f);
        client.Mine(() => K75CharacterUtil.Net_Rq_CharacterGold_Level_Up(client.Models.mlCharacter.Knights.First(), 5));
        game.Run(0.1f);
        // The list request has brought the first five estates to level 1, and ten more levels make
        // the first 11. The knight's five levels likewise lead from 1 to 6, the mark that must be
        // gone afterwards.
        Assert.Equal([11, 1, 1, 1, 1, 0], Levels());
        Assert.Contains(Account.Characters, one => one.GoldLevel == 6);

        BeReborn();
        // Five estates were owned; the last two are lost and the other three begin again at level
        // 1.
        Assert.Equal([1, 1, 1, 0, 0, 0], Levels());
        Assert.Equal(Levels(), Estates.Cities.Take(6).Select(city => Account.EstateLevel(city.tableIndex)));
        Assert.Equal(4 + 10, Account.Deeds[QuestContentsType.ESTATE_LEVELUP]); // those that came back are no deed
        Assert.DoesNotContain(Account.Characters, one => one.GoldLevel == 6);
        Assert.Equal((start, start), (Hero.PlayStage, Account.Stage));
        // A range, since the new life may have earned a little already; what was left of the 1e12
        // would lie far above it.
        Assert.InRange(Money.GetGold().ToDouble(), 0, 1000);
    }

    /// <summary>The server dies when all is done and nobody has heard of it.</summary>
    [Fact]
    public void ALostAnswerNeitherTakesNorDoublesTheNewLife()
    {
        // BeReborn runs for 0.1 only, so the restart comes after the server has acted and before
        // the answer is due.
        game.Server.Mischief.Delay = 5;
        BeReborn();
        game.Restart(client);
        game.Run(4);
        Assert.Equal((pay.LevelWhenRebirth, start, start), (Hero.HeroLevel, Hero.PlayStage, Account.Stage));
        Assert.Equal([1, 0], Levels().Take(2));
        Assert.Equal((pay.MedalAmount, pay.MedalAmount), (Account.Has(PT_STONE_MEDAL), Money.GetValue(PT_STONE_MEDAL)));
    }

    /// <summary>Also if the line breaks twice, before the client has reported anything of the new one.</summary>
    [Fact]
    public void GoldOfTheOldLifeIsNeverCarriedIntoTheNewOne()
    {
        game.Server.Mischief.Delay = 5;
        BeReborn();
        // The client hasn't heard of its rebirth yet and still earns for the old life.
        client.Mine(() => Money.EarnGold(new(1e12), characterUpdateCheck: true));
        game.Restart(client);
        game.Until(() => Hero.RecieveOfflineReward);
        game.Restart(client);
        game.Run(4);
        Assert.InRange(Money.GetGold().ToDouble(), 0, 1000);
    }

    /// <summary>While the answer is late the old life goes on, and its gold and stages must not become the new one's.</summary>
    [Fact]
    public void ALateAnswerBringsNothingOfTheOldLifeIntoTheNewOne()
    {
        client.Mine(() => Money.EarnGold(new(1e12), characterUpdateCheck: true));
        // The restart below comes after about 5.1, so the late answer is still under way when the
        // line breaks.
        game.Server.Mischief.Delay = 8;
        BeReborn();
        client.Mine(() => Hero.IncPlayStage(1));
        client.Mine(() => K75CityGoldUtil.Net_Rq_City_Level_Up_List(Estates.Cities[4]));
        client.Mine(() => K75CityGoldUtil.Net_Rq_City_Level_Up(Estates.Cities[0], 1));
        game.Run(5);
        // The server was reborn before these purchases reached it, and must not book them for the
        // new life.
        Assert.Empty(Account.Estates);
        Assert.Equal((1, start, start), (Account.Rebirths, Account.Stage, Account.BestStage));
        game.Restart(client);
        game.Run(12);
        Assert.Equal((start, start), (Hero.PlayStage, Account.Stage));
        Assert.InRange(Money.GetGold().ToDouble(), 0, 1000);
    }

    /// <summary>Neither do quests count them.</summary>
    [Theory]
    [InlineData(1, 10, 0.5, 1)]
    [InlineData(100, 10, 0.5, 0)]
    [InlineData(1, 4, 0.2, 0)]
    [InlineData(2, 600, 2, 2)]
    public void QuickLivesBringAGuildNoMoreThanUsualOnes(int lives, int minutes, double share, int counted)
    {
        const int level = 20;
        Account.HeroLevel = level;
        client.Session.On_rq_create_guild("Owls", "We hoot.", 1, 0, K75GuildModel.GuildJoinType.Free);
        game.Run(0.1f);
        for (var life = 0; life < lives; life++)
        {
            // Spreads the minutes evenly over the lives: 100 lives in 10 minutes last 6 seconds
            // each. The rows fit a share of minutes / 20, at most 1 for each life, so 10 minutes
            // give 0.5 and two lives of 300 minutes give 2.
            game.Server.Host.Clock.Skip(60.0 * minutes / lives);
            client.Mine(Hero.RebirthPlayStage);
            client.Mine(() => Hero.IncPlayStage(1));
            BeReborn();
        }
        Assert.Equal((lives, counted), (Account.Rebirths, Account.Deeds.GetValueOrDefault(QuestContentsType.REBIRTH)));
        // Points grow with the hero's level, so dividing by it leaves the share.
        var points = game.Server.Storage.PeekGuildOf(Account.UserId)!.BroughtBy(Person.Find(game.Server, Account.UserId)!);
        Assert.Equal(share, points / level, 0.02);
        Assert.Equal(points, Account.RebirthSeason.In(game.Server.Week).Points);
    }

    IEnumerable<int> Levels() => Estates.Cities.Take(6).Select(city => city.upgradeLv);

    /// <summary>As the player does it, who sees what it pays.</summary>
    void BeReborn(bool isDouble = false)
    {
        client.Mine(() =>
        {
            // Must precede the request, because tests change gold and stage in the client's models
            // only.
            Estates.SendGoldAndStageSync();
            client.Session.On_rq_warrior_rebirth(Hero.HeroLevel, Hero.PlayStage, isDouble, isDouble ? 100 : 0, 0,
                K75Formula.RebirthEarnMedalMultiplier(), K75Formula.RebirthEarnCoreMultiplier());
        });
        // Enough for the answer to arrive, unless a test has set a delay; then this returns with
        // the answer outstanding.
        game.Run(0.1f);
    }
}
