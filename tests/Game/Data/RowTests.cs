/*
 * Checks the rules that rows apply to their own cells: which step of a list is reached, where a
 * list ends and which entries are dropped on loading. Some tests make a row directly and call its
 * method. Others put it into TestTables and fetch it from its manager, because the result needs
 * other tables or the work done when rows are loaded.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>What rows of tables say beyond their cells.</summary>
public sealed class RowTests : IDisposable
{
    readonly TestTables tables = new();

    public void Dispose() => tables.Dispose();

    [Theory]
    [InlineData(null, 1, "1 5 10 20 30 40 50 60 70 80", 0, true, 1)] // a missing god counts as one of level 1
    [InlineData(25, 1, "1 5 10 20 30 40 50 60 70 80", 3, true, 20)]
    [InlineData(25, 6, "1 5 10 20 30 40 50 60 70 80", 0, true, 1)] // no people has this number
    [InlineData(7, 1, "1 5 5 10 20 30 40 50 60 70", 1, true, 5)] // the first of equal steps
    [InlineData(4, 1, "5 10 20 30 40 50 60 70 80 90", 0, false, 5)]
    [InlineData(12, 1, "5 10 20", 3, false, 5)] // locked by the zeros at the end
    public void ASpecialSkillGrowsWithItsGod(int? godLevel, int people, string levels, int step, bool open, int activeLevel)
    {
        // Left unset for the null case, so that the skill has to do without a god.
        if (godLevel is { } level) Characters.dicAreaGod[CharacterArea.HUMAN] = new() { godLv = level };
        tables.Put(new BS_BASE_SPECIAL_SKILL
        {
            Index = 1,
            AEffectActiveLevel_type = people,
            AEffectActiveLevel_Raw = [.. levels.Split(' ').Select(int.Parse)],
            AEffectValuePercent_Raw = [100, 101, 102, 103],
            ABuffSysInfo = [new(10) { BuffSysValuePercent_Raw = [10, 11, 12, 13] }],
        });
        var skill = CSpecialSkill_Manager.Instance.GetInfo(1)!;
        Assert.Equal((step, open, activeLevel), (skill.Order_AEffectValuePercent, skill.IsOpen, skill.AEffectActiveLevel));
        // The same step picks from the skill's own values and from those of its buff, so step 3
        // gives 103 and 13.
        Assert.Equal((100 + step, 10 + step), (skill.AEffectValuePercent, skill.ABuffSysInfo[0].BuffSysValuePercent));
    }

    [Theory]
    [InlineData(4, 0, 0, 5)]
    [InlineData(60, 0, 3, 100)]
    [InlineData(100, 0, 4, 100)] // the fourth names itself
    [InlineData(200, 0, 5, 300)]
    [InlineData(1000, 0, 7, 900)]
    [InlineData(1000, 1, 9, 900)]
    [InlineData(1000, 2, 10, 900)]
    public void APassiveSkillGrowsWithLevelAndAwakening(int level, int awakening, int steps, int nextLevel)
    {
        var skill = new PassiveSkillInfo { ActiveLevels = [5, 20, 50, 100, 200, 300, 400, 500, 600, 900], SysEffectValues = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] };
        // The values run from 1 to 10, so each equals its step number, and one expected number
        // serves both methods. With no step reached both give 0 and the skill is locked.
        Assert.Equal((steps, steps, steps == 0), (skill.GetCurrentLevel(level, awakening), skill.GetValueByLevel(level, awakening), skill.IsLock(level)));
        Assert.Equal(nextLevel, skill.GetCurrnetMaxActiveLevel(level));
    }

    [Fact]
    public void TheStepsOfAllPassiveSkillsStandByLevel()
    {
        tables.Put(new BS_BASE_CHARACTER_PASSIVE_SKILL
        {
            Index = 1,
            passiveSkillInfo = [new() { SysEffectIndex = 7, ActiveLevels = [0, 10, 0, 30] }, new() { SysEffectIndex = 8, ActiveLevels = [20] }],
        });
        // Sorted by level across both skills, with the places that hold level 0 left out. The last
        // two numbers are the place of the skill from 0 and the place of the step from 1. The step
        // keeps its place from the full list, so level 30 is step 4 although only two steps
        // remain.
        Assert.Equal([new(7, 10, 0, 2), new(8, 20, 1, 1), new(7, 30, 0, 4)], CCharacterPassiveSkill_Manager.Instance.GetInfo(1)!.SkillTreeInfoList);
    }

    // Promotion 1 is the knight as it came, so these are 2 to 5.
    static BS_BASE_PROMOTION_INFO Promotions => new()
    {
        promotionInfo =
        [
            new() { SysEffect = 1, Percent = 10, Value = 5, LifeTime = 2 }, new() { SysEffect = 1, Percent = 20, Value = 7, LifeTime = 3 },
            new() { SysEffect = 1, Percent = 30, Value = 9, LifeTime = 4 }, new() { SysEffect = 2 },
        ],
    };

    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(2, 10, 5)]
    [InlineData(4, 60, 9)]
    [InlineData(5, 0, 0)] // has another effect
    [InlineData(6, 0, 0)]
    public void ThePromotionsAddUpTheChanceOfAnEffect(int promotion, float percent, float value)
    {
        Assert.Equal(value != 0, Promotions.ContainSysEffect(1, promotion, out var chance, out var strength));
        Assert.Equal((percent, value), (chance, strength));
    }

    [Theory]
    [InlineData(SysEffectPromoSkillMultiply.SUM, 30, 112, 6)]
    [InlineData(SysEffectPromoSkillMultiply.MULTIPLY, 0, 100, 1)]
    [InlineData(SysEffectPromoSkillMultiply.FINAL_VALUE, 20, 7, 3)]
    [InlineData(SysEffectPromoSkillMultiply.SUM_AND_FINAL_VALUE, 30, 7, 3)]
    public void APromotionSkillGrowsAsItsEffectSays(SysEffectPromoSkillMultiply rule, float percent, float value, float lifetime)
    {
        tables.Put(
            new BS_BASE_SYS_EFFECT { Index = 1, SysType = SysEffectType.BOSS_ADD_DAMAGE, PromoSkillMultiplyType = rule },
            new BS_BASE_SYS_EFFECT { Index = 2, SysType = SysEffectType.HEALING });
        var skill = Promotions.ExtractSysEffect(3)!;
        Assert.Equal((1, percent, value, lifetime), (skill.Effect.Index, skill.Percent, skill.Value, skill.LifeTime));
        Assert.Null(Promotions.ExtractSysEffect(1));
        Assert.Null(Promotions.ExtractSysEffect(5)); // no skill, but a lasting effect
    }

    [Theory]
    [InlineData(5, 0, 0)]
    [InlineData(5, 1, 1)]
    [InlineData(5, 5, 8)]
    [InlineData(5, 6, 0)]
    [InlineData(4, 4, 5)]
    [InlineData(4, 5, 0)] // grade 4 has one promotion less
    public void TicketsPromoteUpToTheLastPromotionOfAGrade(int grade, int promotion, int tickets) =>
        Assert.Equal(tickets, new BS_BASE_PROMOTION_TICKET { Rank = grade, PromoTicketCount = [1, 2, 3, 5, 8] }.GetPromoticketCount(promotion));

    [Theory]
    [InlineData(1, 0, 10, 100)]
    [InlineData(1, 1, 0, 0)] // the game doesn't go that far yet
    [InlineData(2, 1, 20, 250)]
    [InlineData(9, 2, 0, 0)] // nor does the row
    [InlineData(9, -1, 0, 0)]
    public void TicketsAwakenAsFarAsTheGameGoes(int furthest, int awakening, int tickets, int stones)
    {
        K75PAM.Instant.KnightMaxAwakeLevel = furthest;
        var row = new BS_BASE_AWAKENING_TICKET
            { Steps = [new() { AwakeningTicketCount = 10, AwakeningStoneCount = 100 }, new() { AwakeningTicketCount = 20, AwakeningStoneCount = 250 }] };
        Assert.Equal((tickets, stones), (row.GetAwakeningCount(awakening), row.GetAwakeningStoneCount(awakening)));
    }

    [Theory]
    [InlineData(3, 0, 6)]
    [InlineData(3, 2, 11)]
    [InlineData(0, 0, 0)]
    [InlineData(7, 0, 0)]
    [InlineData(3, 4, 0)]
    public void RunesGrowWithPromotionThenWithAwakening(int promotion, int awakening, int rank) =>
        Assert.Equal(rank, new BS_BASE_AWAKENING_RUNE_MAX { promoRuneMaxInfo = [4, 5, 6, 7, 8, 9], awakenRuenMaxInfo = [10, 11, 12] }.GetRuneMax(promotion, awakening));

    [Theory]
    [InlineData(CharacterArea.WOLF, true)]
    [InlineData(CharacterArea.HUMAN, false)] // the list ends before them
    [InlineData(CharacterArea.NONE, false)] // though empty places hold the same
    public void ADungeonKeepsPeoplesOut(CharacterArea people, bool banned) =>
        Assert.Equal(banned, new BS_BASE_DUNGEON_INFO { BanContinent = [CharacterArea.WOLF, CharacterArea.NONE, CharacterArea.HUMAN] }.IsBanKnight(new() { Area = people }));

    [Theory]
    [InlineData(-1, 2)]
    [InlineData(0.5f, 2)]
    [InlineData(0.6f, 0.6f)]
    public void AnotherBossMayKeepTheScale(float given, float scale)
    {
        var boss = new DungeonBossInfo { BossIndex = 1, BossScale = 2 };
        boss.ChangeBoss(7, given);
        Assert.Equal((7, scale), (boss.BossIndex, boss.BossScale));
    }

    /// <summary>What stands in two arrays belongs together by place: half a pair must not shift all that follow.</summary>
    [Fact]
    public void HalfAPairIsLeftOut()
    {
        tables.Put(new BS_BASE_DESTROY_FLOOR_DATA { Index = 1, DGodSkillHP = [70, 50, 0, 30], DGodSkillIndex = [501, 0, 503, 504] });
        var floor = CDestroyFloorData_Manager.Instance.GetInfo(1)!;
        // 50 has no skill and 503 has no HP, so both go. Were only the zeros removed from each
        // array, 50 would be joined to 503.
        Assert.Equal([(70, 501), (30, 504)], floor.DGodSkillHPList.Zip(floor.DGodSkillIndexList));

        tables.Put(new BS_BASE_DESTROY_RANKING_DATA
            { Index = 1, MoneyPropertyType = [CurrencyType.PT_GOLD, CurrencyType.NONE, CurrencyType.PT_DIAMOND], MoneyPropertyAmount = [0, 100, 5] });
        var band = CDestroyRankingData_Manager.Instance.GetInfo(1)!;
        // Gold goes for its amount of 0, and the 100 goes because its type is NONE.
        Assert.Equal([(CurrencyType.PT_DIAMOND, 5)], band.RewardMoneyTypeList.Zip(band.RewardMoneyAmountList));

        tables.Put(new BS_BASE_EQUIPMENT_ITEM { Index = 1, RequireRareItem = [0, 501, 502], RequireRareItemAmount = [1, 3, 4] });
        var item = CEquipmentItem_Manager.Instance.GetInfo(1)!;
        // Here the row's own arrays are shortened on loading, so they come back without the pair
        // that named no item.
        Assert.Equal([(501, 3), (502, 4)], item.RequireRareItem.Zip(item.RequireRareItemAmount));
    }
}
