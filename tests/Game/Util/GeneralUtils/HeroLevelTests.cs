/*
 * Checks what hero levels and rebirths pay: stat and medal bonuses, repeat bonuses, event and
 * package multipliers, the newcomer's guide and offline progress. The constructor puts one
 * level-up row and an event bonus in place, and single tests add or replace tables before they
 * call GeneralUtils. Journey, Models and K75TableUtil hold the player's state that the methods
 * read.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class HeroLevelTests : IDisposable
{
    readonly TestTables tables = new();

    public HeroLevelTests()
    {
        tables.Put(new BS_BASE_HERO_LV_UP_DATA { Index = 1, FirstLvUpKnightStatPercent = 5, LevelUpKnightStatPercent = 2, LevelUpMedalPercent = 3, RepeatBonus = 7 });
        Models.mlEvent.RepeatBonus = 40;
    }

    public void Dispose() => tables.Dispose();

    /// <summary>
    /// Level 1 adds nothing. The first level-up gives 5 and each later one 2, so level 4 has 5 + 2
    /// × 2 = 9; medals grow by 3 a level, 3 × 3 = 9.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(2, 5, 3)]
    [InlineData(4, 9, 9)]
    public void LevelsStrengthenKnightsAndRaiseMedals(int level, double stat, double medals) =>
        Assert.Equal((stat, medals), (GeneralUtils.BonusKnightStatByHeroLevel(level), GeneralUtils.BonusMedalAmountByHeroLevel(level)));

    [Fact]
    public void WithoutTheirRowLevelsAddNothing()
    {
        // Put without rows leaves the table empty, so the row from the constructor is gone. The
        // event's 40 does not depend on it and remains.
        tables.Put<BS_BASE_HERO_LV_UP_DATA>();
        Assert.Equal((0, 0), (GeneralUtils.BonusKnightStatByHeroLevel(4), GeneralUtils.BonusMedalAmountByHeroLevel(4)));
        Assert.Equal("40", GeneralUtils.BonusIncreaseRepeatMedalNextTxt(2, 2));
    }

    /// <summary>
    /// The event gives 40, and the row's RepeatBonus adds 7 once the stage lies beyond a limit that
    /// depends on the level: 50 at level 2, 1700 at 19, 1500 at 20. The limit itself does not count
    /// yet.
    /// </summary>
    [Theory]
    [InlineData(2, 3, 5000, "0")] // a new level starts anew
    [InlineData(2, 2, 50, "40")]
    [InlineData(2, 2, 51, "47")]
    [InlineData(19, 19, 1700, "40")]
    [InlineData(19, 19, 1701, "47")]
    [InlineData(20, 20, 1500, "40")]
    [InlineData(20, 20, 1501, "47")]
    public void RebirthsInARowPayMore(int level, int next, int stage, string bonus)
    {
        Journey.PlayStage = stage;
        Assert.Equal(bonus, GeneralUtils.BonusIncreaseRepeatMedalNextTxt(level, next));
    }

    [Fact]
    public void PayIsWrittenShortFromAThousandOn()
    {
        // Both amounts are cut, not rounded: 5432 becomes 5.4a and 999.9 becomes 999.
        tables.Put(new BS_BASE_REBIRTH_DATA { Index = 100, MedalAmount = 5432, CoreAmount = 999.9 });
        Assert.Equal(("5.4a", "999"), (GeneralUtils.GetBeforeBonusRebirthEarnMedal(100), GeneralUtils.GetBeforeBonusRebirthEarnCore(100)));
    }

    /// <summary>The event counts a number of rebirths, the package lasts for a time; each multiplies for itself.</summary>
    [Fact]
    public void EventAndPackageMultiplyMedals()
    {
        // Two products share the purchase type. The purchase below is recorded for the second, so
        // the search must not stop at the first.
        tables.Put(
            new BS_BASE_SHOP { Index = 1, OSType = ShopOSType.IOS, PurchaseType = ShopPurchaseType.WEEKEND3X },
            new BS_BASE_SHOP { Index = 2, OSType = ShopOSType.BOTH, PurchaseType = ShopPurchaseType.WEEKEND3X });
        Assert.Equal(0, GeneralUtils.Get_RebirthMedal_Multiply_Value());

        // The event is open for param2 = 3 rebirths and adds param3 = 1. With two completed it
        // still counts.
        Models.mlEvent.events[EventType.REBIRTH] = [new() { isStart = true, param2 = 3, param3 = 1 }];
        Models.mlEvent.RebirthEventCompletedCount = 2;
        Assert.Equal((1, 2), (GeneralUtils.Get_RebirthMedal_Multiply_Value(), GeneralUtils.Get_RebirthMedal_Multiply_Value_Payment()));

        // The clock moves on before the purchase is recorded, which shows that its 60 seconds run
        // from then and not from the start of the game. Event and package add up: 1 + 2 = 3.
        tables.Host.Clock.Skip(100);
        K75TableUtil.Instant.dicShopPurchaseData[2] = new() { buycount = 1, remainexpiretime = 60 };
        Assert.Equal(3, GeneralUtils.Get_RebirthMedal_Multiply_Value());

        // The third rebirth uses the event up, and the package's 2 remains until its time is over.
        Models.mlEvent.RebirthEventCompletedCount = 3;
        Assert.Equal((false, 2), (GeneralUtils.IsRebirthEventActive(), GeneralUtils.Get_RebirthMedal_Multiply_Value()));

        tables.Host.Clock.Skip(60);
        Assert.Equal(0, GeneralUtils.Get_RebirthMedal_Multiply_Value());
    }

    [Theory]
    [InlineData(3, 199, false)]
    [InlineData(3, 200, true)]
    [InlineData(4, 5000, false)] // no stage gives level 5
    [InlineData(10, 5000, false)] // no newcomer any more
    public void NewcomersAreToldWhenARebirthRaisesTheHero(int level, int stage, bool isNeeded)
    {
        // The row must give exactly the next level: a hero of level 4 at stage 5000 has passed
        // stage 900, but that leads to level 11. At level 10 it would fit, yet the guide has ended
        // by then.
        tables.Put(new BS_BASE_REBIRTH_DATA { Index = 200, StageNum = 200, LevelWhenRebirth = 4 }, new BS_BASE_REBIRTH_DATA { Index = 900, StageNum = 900, LevelWhenRebirth = 11 });
        (Journey.HeroLevel, Journey.PlayStage) = (level, stage);
        Assert.Equal(isNeeded, GeneralUtils.IsNeedHeroRebrithGuide());
    }

    /// <summary>
    /// The percentage scales the stage, but not below a least one: at level 10, 0.8 gives 640, and
    /// 0.1 gives 300 where the share alone would be 80.
    /// </summary>
    [Theory]
    [InlineData(1, 0.8f, "1")]
    [InlineData(2, 0.8f, "1")]
    [InlineData(10, 0.8f, "640")]
    [InlineData(10, 0.1f, "300")]
    public void ProgressGoesOnUpToAStage(int level, float percent, string stage)
    {
        K75PAM.Instant.OfflineStagePercent = percent;
        Journey.HeroLevel = level;
        Assert.Equal(stage, GeneralUtils.GetMaxProgressStage());
    }

    [Fact]
    public void PurchasesSpeedProgressUp()
    {
        // Three purchases of 10 percent each make 1 + 0.3. The product's row arrives only after
        // the first question, hence the ReLoad before the second.
        K75TableUtil.Instant.dicShopPurchaseData[1012] = new() { buycount = 3 };
        Assert.Equal(1, GeneralUtils.GetProgressSpeed()); // no such product
        tables.Put(new BS_BASE_SHOP { Index = 1012, LevelAmount = 10 });
        CDataManagerNavigator.ReLoad();
        Assert.Equal(1.3f, GeneralUtils.GetProgressSpeed());
    }
}
