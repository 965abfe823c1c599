/*
 * Checks how the raid model follows the server's messages and the blows of a battle. Each test
 * starts with a filled party and the epic raid open, its boss at 1500 of 2000 health and 3600
 * seconds left. Tests hand answers straight to the Raids model, in the form that Status and Stored
 * build, and then read its state. Blows take another way: Strike raises the damage event of the
 * action manager, so they count only if the model listens there.
 */
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.CharacterArea;

namespace Hourgate.Tests.Game.Model;

public sealed class RaidModelTests : GameTest
{
    const int EpicRaid = 203; // on its third level

    public RaidModelTests()
    {
        Models.Initialize(); // a second time, as the party does it too: each blow is to count once
        SampleParty.Fill(stage: 1, level: 1);
        Raids.RaidStatus(Status(EpicRaid));
    }

    [Fact]
    public void TheOpenRaidSaysWhomItLetsInAndHowStrongItsBossIs()
    {
        var raid = Raids.CurrentRaid;
        Assert.Equal((RaidRarityType.Epic, 3, SysEffectType.MAGICAL_DAMAGE_RESIST), (raid.RarityType, raid.LevelTable?.RaidLevel, raid.ImmuneType));
        // The mask in Status names HUMAN and WOLF only, so what is banned is what the mask leaves
        // out.
        Assert.Equal([VELISHRY], raid.BannedArea);
        Assert.Equal(2000, raid.BossData!.mainStat.totalHp.ToDouble(), 6);
        Assert.Equal(1500, raid.CurrentHP.ToDouble(), 6);
        // Whom he calls is as strong as he is angry.
        var pet = CCharacter_Manager.Instance.GetInfoList().First(row => row.Type == CharacterType.RAID_SUMMON_PET);
        Assert.Equal(pet.HP * (1 + raid.LevelTable!.SummonPetHPBuff / 100), Raids.AllocateLevelMonster(pet.Index)!.mainStat.totalHp.ToDouble(), 3);

        // An unknown number is complained about and leaves the open raid open, whereas 0 is a
        // regular answer that closes it without a complaint.
        Raids.RaidStatus(Status(999));
        Assert.Equal(["RS_GUILDRAID_STAT: there is no raid 999"], complaints);
        complaints.Clear();
        Assert.True(Raids.IsRaidOpen);
        Raids.RaidStatus(Status(0));
        Assert.False(Raids.IsRaidOpen || Raids.RaidInfos.Any(raid => raid.IsOpen));
    }

    [Fact]
    public void ABattleLastsNoLongerThanItsRaid()
    {
        // Of the 3600 seconds 42.5 are left, and the battle gets just these.
        host.Clock.Skip(3600 - 42.5);
        Raids.RaidStartBattle(new());
        Assert.Equal(42.5f, Raids.BattleTime, 1e-2f);
    }

    [Fact]
    public void BlowsHurtTheBossAndEarnPointsForUpgrades()
    {
        Journey.BattleType = K75BattleType.RaidBattle;
        var needed = Raids.CurrentRaid.UpgradePointRequiredAttackCount;
        Raids.RaidStartBattle(new() { curbosshp = Stored(1500), maxbosshp = Stored(2000), enchantgauge = 0.5f });
        var (knight, hero) = (Characters.Knights.First(one => one.table!.Area == HUMAN), Characters.heroCharData);
        Raids.RaidMyDeckInfo(new() { knights = [[knight.tableIndex], [], [], []] });
        Raids.AllocateKnights();
        Raids.AssignGodSkill();
        Strike(knight, 400);
        Strike(hero, 100);
        Strike(knight, 900, myChar: false);
        Strike(knight, 500, target: Raids.AllocateLevelMonster(CCharacter_Manager.Instance.GetInfoList().First(row => row.Type == CharacterType.RAID_SUMMON_PET).Index));
        // The blow at the summoned pet counts against the boss as well, while the 900 from a
        // character that isn't the player's own does not: 1500 - 400 - 100 - 500 = 500.
        Assert.Equal(500, Raids.CurrentRaid.CurrentHP.ToDouble(), 6);
        // The gauge of 0.5 starts the count at half of what a point needs, and the player's three
        // blows are added. The knight leads the list with 400 + 500 = 900.
        Assert.Equal((needed / 2 + 3, knight), (Raids.UpgradePointHitCount, Raids.Feats.All[0].Knight));
        Assert.Equal(900, Raids.Feats.All[0].Damage.ToDouble(), 6);

        // Others fight him, too; what they did came before the last 1000.
        Raids.RaidDamage(new() { curbosshp = Stored(1200), maxbosshp = Stored(2000) });
        // The server's 1200 doesn't yet contain the player's own 1000, which the model takes off
        // again: 1200 - 1000 = 200. The next blow of 900 is more than that, and health stops at 0
        // instead of going below.
        Assert.Equal(200, Raids.CurrentRaid.CurrentHP.ToDouble(), 6);
        Strike(knight, 900);
        Assert.Equal(0, Raids.CurrentRaid.CurrentHP.ToDouble());
    }

    [Fact]
    public void AnUpgradeMakesThePartyStrongerAndTheNextOneDearer()
    {
        List<(int, bool)> told = [];
        ReferenceManager.Instant.RaidBattleUpgrade.Add((type, success) => told.Add((type, success)));
        Journey.BattleType = K75BattleType.RaidBattle;
        Raids.RaidMyDeckInfo(new() { knights = [[.. Characters.Knights.Select(knight => knight.tableIndex)], [], [], []] });
        Raids.RaidStartBattle(new());
        Raids.AllocateKnights();
        // Both values are read before the answer arrives, since RaidEnchant changes the price and
        // the multiplier in place.
        var (price, before) = (Raids.UpgradeRequiredPoints[1], Health());
        Raids.RaidEnchant(new() { type = 1, success = 1, newlevel = 4, enchantpoint = 2 });
        Assert.True(Health() > before);
        Assert.True(Raids.UpgradeMultipliers[1] > 1 && Raids.UpgradeRequiredPoints[1] > price);
        Assert.Equal((2, 1f), (Raids.UpgradePoint, Raids.UpgradeMultipliers[0]));
        // Neither a type 3 nor a level 99 is accepted: each brings one complaint, and listeners
        // hear only of the first upgrade.
        Raids.RaidEnchant(new() { type = 3, newlevel = 1 });
        Raids.RaidEnchant(new() { type = 0, newlevel = 99 });
        Assert.Equal([(1, true)], told);
        Assert.Equal(2, complaints.Count);
        complaints.Clear();

        // Stats follow an upgrade only when the models have had their late update, so it runs
        // before each sum.
        static double Health()
        {
            Models.LateUpdateData();
            return Characters.Knights.Sum(knight => knight.mainStat.totalHp.ToDouble());
        }
    }

    /// <summary>
    /// One knight whom the raid admits is enough, even beside a banned one; an empty deck is
    /// invalid without containing anybody banned. The deck lies in the third of four slots, which
    /// knightslot = 2 makes the active one. The index 99999 belongs to no knight and drops out, so
    /// the deck counts only the peoples given. Slot 0 is empty, hence all knights are inactive
    /// there.
    /// </summary>
    [Theory]
    [InlineData(new[] { VELISHRY }, false, true)]
    [InlineData(new[] { VELISHRY, HUMAN }, true, true)]
    [InlineData(new[] { HUMAN }, true, false)]
    [InlineData(new CharacterArea[0], false, false)]
    public void ADeckNeedsSomebodyWhomTheRaidLetsIn(CharacterArea[] peoples, bool isValid, bool hasBanned)
    {
        var knights = Characters.Knights;
        Raids.RaidMyDeckInfo(new() { knightslot = 2, knights = [[], [], [.. peoples.Select(people => knights.First(knight => knight.table!.Area == people).tableIndex), 99999], []] });
        Assert.Equal((isValid, hasBanned), (Raids.IsValidParty(), Raids.DoesActivePartyContainBannedChar()));
        Assert.Equal((peoples.Length, knights.Count - peoples.Length, knights.Count), (Raids.Deck.Count, Raids.Reserve.Count, Raids.RaidInactivePartyList[0].Count));
    }

    [Fact]
    public void RankingsComeInAnyOrder()
    {
        // Places come from the damage and not from the order of arrival: 90, 10 and 5 make Bo, Cy
        // and Ada first to third. The next answer has lists of unequal length and the last one a
        // type of 9; neither touches this ranking, and together they leave one complaint.
        Raids.RaidRanking(new() { type = 1, userids = [7, 8, 9], levels = [1, 2, 3], nicknames = ["Ada", "Bo", "Cy"], damages = [Stored(5), Stored(90), Stored(10)] });
        Raids.RaidRanking(new() { type = 1, userids = [7, 8], levels = [1], nicknames = [], damages = [] });
        Raids.RaidRanking(new() { type = 9 });
        Assert.Equal([("Bo", 1), ("Cy", 2), ("Ada", 3)], Raids.GetRanking(K75RaidModel.RankingListType.Epic).Select(one => (one.UserName, one.Ranking)));
        Assert.Single(complaints);
        complaints.Clear();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    [InlineData(-1)]
    public void AResultThatNobodyKnowsLeavesTheLastOne(sbyte last)
    {
        // The known result goes first, so that the 5 after it has something to overwrite; 1, 0 and
        // -1 must each survive it.
        foreach (var result in new[] { last, (sbyte)5 }) Raids.RaidRanking(new() { type = (sbyte)K75RaidModel.RankingListType.Current, raidlevelindex = EpicRaid, result = result });
        Assert.Equal(last, (int)Raids.CurrentRanking!.Result);
    }

    /// <summary>
    /// An open raid that has 3600 seconds left. The mask has one bit for each people let in, and an
    /// effect is sent as its number plus one. The epic raid's level 3 stands in second place of
    /// bosslevels.
    /// </summary>
    static rs_guildraid_stat Status(int open) => new()
    {
        openraidindex = open, joincontinentmask = 1 << (int)HUMAN | 1 << (int)WOLF, immunesyseffects = [(int)SysEffectType.MAGICAL_DAMAGE_RESIST + 1], remaintime = 3600,
        bosslevels = [1, 3, 0], bossmaxhps = [Stored(100), Stored(2000), Stored(300)], maxbosshp = Stored(2000), curbosshp = Stored(1500), remaintickets = 3,
    };

    /// <summary>
    /// Brings an amount into the form in which messages carry it. The model turns it back, which is
    /// why the tests compare with the plain numbers.
    /// </summary>
    static double Stored(double amount) => new BigDecimal(amount).ToDoubleNoScale();

    /// <summary>
    /// Without a target the blow falls on the boss of the raid that is open at that moment, so
    /// there must be one.
    /// </summary>
    static void Strike(K75CharacterData fighter, double damage, bool myChar = true, K75CharacterData? target = null)
    {
        K75Character source = new(K75EntityManager.Instant), struck = new(K75EntityManager.Instant);
        (source.CharAttr.charData, source.CharAttr.myChar, struck.CharAttr.charData) = (fighter, myChar, target ?? Raids.CurrentRaid.BossData!);
        K75UIActionManager.Instant.damage_action_event.Call(source, new(source, struck, default, new(damage), false, default));
    }
}
