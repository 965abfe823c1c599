/*
 * Checks which dances the hero learns and what they give, against small tables that the
 * constructor fills and Dispose releases. Tests report progress by UpdateUnlockInfo, by a list of
 * knights or through the guild model, then read KnightGoldLevelMax, which adds up the bonuses of
 * the dances known. Dances in progress come by another way: they are read from the stored
 * preferences when loading completes.
 */
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.HeroDanceUnlockType;

namespace Hourgate.Tests.Game;

/// <summary>Each dance is worth another power of two, so that the sum tells which ones the hero knows.</summary>
public sealed class K75HeroDanceModelTests : IDisposable
{
    /// <summary>
    /// AllStars is 32 + 64 + 128 + 256 + 512 = 992, the sum of five dances. Awake and OfGuard take
    /// the next two powers, so no two sets of dances give the same sum.
    /// </summary>
    const int Guard = 1001, Witch = 1002, Stars = 32, AllStars = 31 * Stars, Awake = 1024, OfGuard = 2048;
    const SysEffectType Gold = SysEffectType.INCREASE_PRODUCTION_GOLD_AMOUNT;

    readonly TestTables tables = new();

    static K75HeroDanceModel Dances => Models.mlHeroDance;

    public K75HeroDanceModelTests()
    {
        tables.Put(new BS_BASE_SYS_EFFECT { Index = 1, SysType = Gold });
        tables.Put(new BS_BASE_CHARACTER { Index = Guard }, new BS_BASE_CHARACTER { Index = Witch });
        // Stars << i runs from 32 to 512, paired with five goals that follow SIX_STAR_HIGH. The
        // last row asks for level 0, which any hero has, so 4096 would turn up in the sums if a
        // dance without an effect counted.
        tables.Put([
            Dance(1, HERO_LEVEL, 50), Dance(2, JOIN_GUILD, 1), Dance(4, GUILD_LEVEL, 5), Dance(8, PVP_COUNT, 10), Dance(16, DUNGEON_WIN_COUNT, 5),
            .. Enumerable.Range(0, 5).Select(i => Dance(Stars << i, SIX_STAR_HIGH + (sbyte)i, 1)), Dance(Awake, SEVEN_STAR_AWAKE, 1), Dance(OfGuard, SPECIFIC_KNIHGT_HAVE, Guard),
            new() { Index = 4096, BaseBonusLevelUp = 4096, UnlockType = HERO_LEVEL }, // without an effect
        ]);
    }

    public void Dispose() => tables.Dispose();

    /// <summary>
    /// Number and bonus are the same, which makes the sums readable. Each dance gives a passive 10
    /// to Gold.
    /// </summary>
    static BS_BASE_HERO_DANCE_DATA Dance(int number, HeroDanceUnlockType goal, int value) =>
        new() { Index = number, BaseBonusLevelUp = number, SysEffectIndex = 1, sysEffActiveType = HeroDanceSysEffectType.PASSIVE, SysEffectValue = 10, UnlockType = goal, UnlockValue = value };

    /// <summary>
    /// Reaching the value is enough, as level 50 does for dance 1, and so is passing it, as guild
    /// level 6 does for dance 4, which asks for 5.
    /// </summary>
    [Theory]
    [InlineData(HERO_LEVEL, 49, 0)]
    [InlineData(HERO_LEVEL, 50, 1)]
    [InlineData(JOIN_GUILD, -1, 0)]
    [InlineData(GUILD_LEVEL, 4, 0)]
    [InlineData(GUILD_LEVEL, 6, 4)]
    [InlineData(MAX_DGOD_FLOOR, 99, 0)] // teaches none here
    public void TheHeroKnowsWhatThePlayersProgressTeachesHimNow(HeroDanceUnlockType goal, int reached, int known)
    {
        Dances.UpdateUnlockInfo(goal, reached);
        Assert.Equal(known, Dances.KnightGoldLevelMax);
        // The same if he has been farther.
        Dances.UpdateUnlockInfo(goal, 1000);
        // Progress may fall again. After 1000, a report of 49 must take dance 1 away, so the
        // latest value counts and not the highest.
        Dances.UpdateUnlockInfo(goal, reached);
        Assert.Equal(known, Dances.KnightGoldLevelMax);
    }

    /// <summary>
    /// Promotion 6 teaches nothing at grade 5. At grade 6 the first star dance comes with promotion
    /// 2 and all five with promotion 6; an awakened knight of grade 7 adds 1024. For the Guard's
    /// dance it is enough to have the knight, even at grade 1.
    /// </summary>
    [Theory]
    [InlineData(Witch, 5, 6, 0, 0)]
    [InlineData(Witch, 6, 1, 0, 0)]
    [InlineData(Witch, 6, 2, 0, Stars)]
    [InlineData(Witch, 6, 6, 0, AllStars)]
    [InlineData(Witch, 7, 6, 1, AllStars + Awake)]
    [InlineData(Guard, 1, 1, 0, OfGuard)]
    public void KnightsTeachByWhatTheyHaveBecome(int row, int grade, int promotion, int awakening, int known)
    {
        var knight = new K75CharacterData { table = CCharacter_Manager.Instance.GetInfo(row), grade = grade, promotionLv = promotion, awakeningLv = awakening };
        Dances.UpdateUnlockInfoForKnightPromoLevel([knight]);
        Assert.Equal(known, Dances.KnightGoldLevelMax);
    }

    [Fact]
    public void WhatADanceGivesForGoodItGivesOnceLearnt()
    {
        // Dances 1 and 2 are within reach of level 5 and give 10 each; 3 asks for 50. Row 4 isn't
        // marked PASSIVE, so its 7 stays out: the sum is 20 and the ratio 1 + 20 / 100.
        tables.Put(Dance(1, HERO_LEVEL, 5), Dance(2, HERO_LEVEL, 5), Dance(3, HERO_LEVEL, 50), new() { Index = 4, SysEffectIndex = 1, SysEffectValue = 7, UnlockType = HERO_LEVEL });
        Assert.Equal(0, Dances.GetSysValueDanceBuffPassive(Gold));
        Dances.UpdateUnlockInfo(HERO_LEVEL, 5);
        Assert.Equal((20, 1.2), (Dances.GetSysValueDanceBuffPassive(Gold), Dances.GetSysRatioDanceBuffPassive(Gold)));
    }

    [Fact]
    public void WhoLeavesAGuildForgetsItsDances()
    {
        var guild = Models.mlGuild;
        guild.CreateNewGuild(new() { guildSerial = 7 });
        Assert.Equal(2, Dances.KnightGoldLevelMax);
        guild.SetGuildInfo(new() { guildSerial = 7, guildName = "Owls", guildLevel = 5 });
        Assert.Equal(2 + 4, Dances.KnightGoldLevelMax);
        // A guild with another serial isn't the player's own, so its level 1 doesn't take away
        // dance 4.
        guild.SetGuildInfo(new() { guildSerial = 8, guildName = "Larks", guildLevel = 1 }); // another one
        Assert.Equal(2 + 4, Dances.KnightGoldLevelMax);
        guild.LeaveGuild(new());
        Assert.Equal(0, Dances.KnightGoldLevelMax);
    }

    [Fact]
    public void DancesInProgressAddUp()
    {
        // Stored before ResourceLoadComplete, which reads them. The third has no time left and is
        // not taken up, so the ratio is 1 + (20 + 5) / 100 and not 1.65.
        Keep(1, value: 20, timeLeft: 60);
        Keep(2, value: 5, timeLeft: 1);
        Keep(4, value: 40, timeLeft: 0);
        Dances.ResourceLoadComplete();
        Assert.Equal(1.25, Dances.GetSysRatioDanceBuff(Gold), 1e-9);
        Assert.Equal(1, Dances.GetSysRatioDanceBuff(SysEffectType.INCREASE_MONSTER_GOLD_AMOUNT));
        Assert.Equal([(1, 60f), (2, 1f)], Dances.ExecutedBuffList.Select(buff => (buff.tableIndex, buff.remainTime)));
        // Dances with the same effect merge into one entry under the first one's number: values 20
        // + 5, times 90 + 90, time left 60 + 1.
        Assert.Equal([new(1, Gold, sysEffectValue: 25, sysEffectTime: 180, remainTime: 61)], Dances.AppliedBuffs);

        void Keep(int dance, float value, float timeLeft)
        {
            var kept = tables.Host.Preferences;
            kept.Set($"executeBuffSysType:{dance}", (int)Gold);
            kept.Set($"executeBuffValue:{dance}", value);
            kept.Set($"executeBuffTime:{dance}", 90f);
            kept.Set($"executeBuffRemainTime:{dance}", timeLeft);
        }
    }
}
