using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Content;

/// <summary>Stages, levels and rebirths must agree with each other and with rules that the game knows by heart.</summary>
public sealed class GrowthTests : BuiltTables
{
    [Fact]
    public void EveryStageHasAWaveAndEveryFiftiethItsBossInTheLastGroup()
    {
        for (var stage = 1; stage <= K75PAM.Instant.MBMaxStageCount; stage++)
        {
            var groups = CStageInfo_Manager.Instance.GetInfo(stage)!.stageMonsterInfo;
            Assert.True(groups.Sum(group => group.MonsterCount) >= 5);
            // An eleventh monster would take the place of the next group's first.
            Assert.All(groups, group => Assert.InRange(group.MonsterCount, 0, 10));
            Assert.Equal(stage % 50 == 0 ? [5] : [], Enumerable.Range(0, 6).Where(i => groups[i].MonsterGrade == StageMonsterGrade.BOSS));
        }
    }

    /// <summary>The bonus for repeated rebirths and the stages won while away count on these stages.</summary>
    [Fact]
    public void TheHeroGainsALevelOnStageFiftyAndOnEveryHundredth()
    {
        var stages = K75TableUtil.Instant.dicNextLevelStage;
        Assert.Equal((1, 50), (stages[1], stages[2]));
        for (var stage = 100; stage <= K75PAM.Instant.MBMaxStageCount; stage += 100) Assert.Equal(stage, stages[stage / 100 + 2]);
        Assert.NotNull(CRebirthData_Manager.Instance.GetInfo(K75PAM.Instant.MBMaxStageCount));
    }

    /// <summary>Somebody who has bought all that lets lives begin later is reborn after each first win. It mustn't pay for long.</summary>
    [Theory]
    [InlineData(120, 0.7)]
    [InlineData(900, 0.85)]
    [InlineData(3000, 0.85)]
    public void LivesCutShortBeginFartherAndFartherBack(int reached, double least)
    {
        var level = CRebirthData_Manager.Instance.GetInfo(reached)!.LevelWhenRebirth;
        var starts = new List<int> { reached };
        for (var life = 0; life < 20; life++) starts.Add(K75Formula.RebirthStartStage(level, starts[^1] + 1, CShop_Manager.Instance.GetInfo(Products.RebirthStage)!.MaxLevel));
        Assert.InRange(starts[1], reached * least, reached * 0.95);
        Assert.InRange(starts[^1], 1, reached / 2);
    }

    /// <summary>Whatever the player has bought, and however high his hero is.</summary>
    [Fact]
    public void NoLifeBeginsBeyondTheEndOfTheLastOne()
    {
        var product = CShop_Manager.Instance.GetInfo(Products.RebirthStage)!;
        var most = product.AmountAtLevel(product.MaxLevel + (int)CSupporterPackage_Manager.Instance.GetInfoList().Max(pack => pack.ValueOf(SysEffectType.INCREASE_PREMIUM_LEVEL) ?? 0));
        var highest = CRebirthData_Manager.Instance.GetInfoList()[^1].LevelWhenRebirth;
        foreach (var end in CRebirthData_Manager.Instance.GetInfoList())
            foreach (var level in new[] { end.LevelWhenRebirth, highest })
            {
                var start = K75Formula.RebirthStartStage(level, end.StageNum, 0);
                Assert.InRange(start, 1, end.StageNum);
                Assert.InRange(K75Formula.RebirthStartStage(level, end.StageNum, most), start, end.StageNum);
            }
    }

    /// <summary>The game takes nothing for a level that has no price.</summary>
    [Fact]
    public void EveryLevelThatCanBeReachedHasItsPriceAndNoneIsCheaperThanTheOneBefore()
    {
        var hero = CHeroLvUpData_Manager.Instance.GetInfo(1)!;
        var cap = (int)K75PAM.Instant.MBChracterMaxGoldLevel + hero.KnightPromoLvmax + K75PAM.Instant.HeroDanceBonusGoldMax + K75PAM.Instant.MaxArtifactKnightBonusGoldLevel;
        AssertPrices(cap, level => CKnightLvGoldStatus_Manager.Instance.GetInfo(level)?.LvUpCost.ToDouble());
        AssertPrices(K75PAM.Instant.GodMaxLevel, level => CGodCoreLvStatus_Manager.Instance.GetInfo(level)?.RequireCoreAmount);

        // Levels for medals have no end, so the last must cost more than a lifetime brings.
        var last = CCoreStatus_Manager.Instance.GetInfoSize();
        AssertPrices(last, level => CCoreStatus_Manager.Instance.GetInfo(level)?.RequireCoreAmount);
        Assert.True(CCoreStatus_Manager.Instance.GetInfo(last)!.RequireCoreAmount > 1e6 * CRebirthData_Manager.Instance.GetInfo(K75PAM.Instant.MBMaxStageCount)!.MedalAmount);
    }

    static void AssertPrices(int last, Func<int, double?> price)
    {
        for (var level = 2; level <= last; level++)
            Assert.True(price(level) >= Math.Max(1, price(level - 1) ?? 0), $"level {level} costs {price(level)}, the one before {price(level - 1)}");
    }
}
