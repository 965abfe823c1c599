/*
 * Checks the formulas for items, rebirths, spoils and the hero's gold against numbers worked out
 * by hand. TestTables holds the rows that a test puts in, and bonuses are set on the shared models
 * and managers that the formulas read. A table or bonus that a test leaves alone adds nothing.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class K75FormulaTests : IDisposable
{
    readonly TestTables tables = new();

    public void Dispose() => tables.Dispose();

    /// <summary>
    /// Two levels above the first: stamina gives 10 × 1.1 × 1.1 = 12.1, defence gives 10 + 2 × 1.1
    /// = 12.2. Level 0 counts as the first.
    /// </summary>
    [Theory]
    [InlineData(SysEffectType.INCREASE_STAMINA, 3, 12.1)] // compounds
    [InlineData(SysEffectType.INCREASE_PHYSICAL_DEFENSE, 3, 12.2)] // adds up
    [InlineData(SysEffectType.INCREASE_PHYSICAL_DEFENSE, 0, 10)]
    public void AnItemGrowsWithItsLevel(SysEffectType type, int level, double value)
    {
        var item = new Equipment { EquipEffectData = new() { SysType = type }, EquipEffectBaseAmount = 10, EquipEffectLevelupAmount = 1.1f, Level = level };
        // The growth is a float, so 1.1 isn't exact and the result is compared with some
        // tolerance.
        Assert.Equal(value, K75Formula.Formula_EquipmentEquipEffectValue(item), 1e-5);
        Assert.Equal(Math.Max(1, level), item.Level);
    }

    [Fact]
    public void OwningAnItemIsWorthMoreWithEachPromotion()
    {
        var item = new Artifact { OwnEffectBaseAmount = 8, PromotionEffectPercent = 25, Rarity = 3 };
        // Each rarity above the first adds 25 % of the base: 8 + 2 × 2 = 12 at rarity 3, and 14 at
        // the next.
        Assert.Equal((12, 14), (K75Formula.Formula_ArtifactOwnEffectValue(item), K75Formula.Formula_ArtifactOwnEffectValue(item, nextRarityValue: true)));
    }

    [Fact]
    public void ARebirthPaysTheTableAndEachBonus()
    {
        tables.Put(new BS_BASE_REBIRTH_DATA { Index = 100, MedalAmount = 1000, CoreAmount = 10 });
        Assert.Equal((1000, 0, 0), (K75Formula.RebirthEarnMedalAmount(100), K75Formula.RebirthBonusEarnMedalAmount(100), K75Formula.RebirthEarnMedalIncreasePercent(100)));
        // An index without a row pays nothing and doesn't throw.
        Assert.Equal(0, K75Formula.RebirthEarnMedalAmount(101));

        // 10 for two levels of the hero, 20 by effects, 15 + 4 × 5 for three purchases and two levels of the pack, 3 by runes, 10 by a knight.
        tables.Put(new BS_BASE_HERO_LV_UP_DATA { Index = 1, LevelUpMedalPercent = 5 });
        tables.Put(new BS_BASE_SHOP { Index = 1001, ShopType = ShopKindType.PREMIUM, LevelFirstAmount = 15, LevelAmount = 5 });
        CDataManagerNavigator.ReLoad();
        Journey.HeroLevel = 3;
        // Totals count from 100, so 120 is a bonus of 20 %.
        K75SysEffectManager.Instant.AccountTotal.SetFinalValue(SysEffectType.INCREASE_REBIRTH_MEDAL_AMOUNT, 120);
        K75TableUtil.Instant.dicShopPurchaseData[1001] = new() { tableShop = CShop_Manager.Instance.GetInfo(1001), buycount = 3 };
        K75ShopUtil.mSupporterPackageCurrentValue = new(1, new() { Buffs = [new() { Buff_Sys_Index = (int)SysEffectType.INCREASE_PREMIUM_LEVEL, Buff_Sys_Value = 2 }] }, 60);
        typeof(K75KnightRuneModel).GetProperty(nameof(K75KnightRuneModel.MedalObtainRatio))!.SetValue(Models.mlKnightRuneModel, 3.0); // else it takes runes
        Characters.mythGradeKnightCount = 1;
        // The bonuses are added before they multiply: 10 + 20 + 35 + 3 + 10 = 78 %. Multiplied one
        // by one they would give more.
        Assert.Equal(1.78, K75Formula.RebirthEarnMedalMultiplier(), 1e-9);
        Assert.Equal(780, K75Formula.RebirthBonusEarnMedalAmount(100), 1e-6);
        // The bonuses for medals leave the cores and the dungeon's currency alone.
        Assert.Equal((10, 1), (K75Formula.RebirthEarnCoreAmount(100), K75Formula.DungeonCurrencyMultiplier()));
    }

    /// <summary>
    /// The part above 100 is rounded: 12.5 goes down to 12 and 37.5 up to 38, the even neighbour
    /// each time.
    /// </summary>
    [Theory]
    [InlineData(112.5, 12)]
    [InlineData(137.5, 38)]
    public void HalfPercentsRoundToTheEven(double total, double percent)
    {
        K75SysEffectManager.Instant.AccountTotal.SetFinalValue(SysEffectType.INCREASE_REBIRTH_CORE_AMOUNT, total);
        Assert.Equal(percent, K75Formula.RebirthEarnCoreIncreasePercent());
    }

    /// <summary>
    /// 1.3f is slightly less than 1.3, so 640 times it falls just short of 832, and plain cutting
    /// would pay 831. Real fractions are still cut: 60 × 2.059 = 123.54 pays 123.
    /// </summary>
    [Theory]
    [InlineData(100, 1.15f, 115)]
    [InlineData(640, 1.3f, 832)]
    [InlineData(60, 2.059f, 123)]
    public void SpoilsLoseNothingToRounding(double amount, float multiplier, double paid) => Assert.Equal(paid, K75Formula.Spoils(amount, multiplier));

    /// <summary>
    /// The first level adds nothing, and later ones compound: 1.1 × 1.1 = 1.21, so level 3 adds 21
    /// %.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 10)]
    [InlineData(3, 21)]
    public void TheHeroAddsGold(int level, double percent)
    {
        tables.Put(new BS_BASE_HERO_LV_UP_DATA { Index = 1, LevelUpGoldPercent = 10 });
        Assert.Equal(percent, K75Formula.GetGoldObtainByHeroLevelRatio(level), 1e-9);
    }
}
