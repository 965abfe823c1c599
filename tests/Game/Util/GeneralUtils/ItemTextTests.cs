/*
 * Checks the texts and prices shown for equipment. The effect texts are put together from several
 * localized pieces, which the tests set to short words so that the result shows which piece went
 * where. Prices come from a level-up table with one row per level and one amount per grade.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class ItemTextTests : IDisposable
{
    readonly TestTables tables = new();

    public void Dispose() => tables.Dispose();

    [Fact]
    public void AnItemSaysWhatItDoes()
    {
        tables.Host.Texts.Set("173415", "Worn:");
        tables.Host.Texts.Set("173416", "Owned:");
        tables.Host.Texts.Set("20009", "for {0}");
        tables.Host.Texts.Set("50", "wolves");
        tables.Host.Texts.Set("60", "+{0}% {1}");
        // The amount fills {0} with two decimals. {1} stays empty, leaving the space before it,
        // until ShowTargetDescription puts "wolves" into "for {0}".
        var item = new Equipment { OwnEffectData = new() { ItemLocalIndex = 60, GroupLocalIndex = 50 }, OwnEffectBaseAmount = 2.5f };
        // Without an effect for wearing it, not even the label "Worn:" appears.
        Assert.Equal("", GeneralUtils.EquipEffectString(item));
        Assert.Equal("Owned: +2.50% ", GeneralUtils.OwnEffectString(item));

        item.OwnEffectData.ShowTargetDescription = true;
        Assert.Equal("Owned: +2.50% for wolves", GeneralUtils.OwnEffectString(item));
    }

    [Fact]
    public void ABonusOnPricesSaysWhatItTakesOff()
    {
        tables.Host.Texts.Set("173416", "Owned:");
        tables.Host.Texts.Set("60", "-{0}% cost");
        // A bonus of 25 on a price divides it by 1.25, so the text names the saving: 25 / 125 = 20
        // percent.
        var item = new Equipment { OwnEffectData = new() { ItemLocalIndex = 60, SysType = SysEffectType.DECREASE_KNIGHT_LEVELUP_COST }, OwnEffectBaseAmount = 25 };
        Assert.Equal("Owned: -20.00% cost", GeneralUtils.OwnEffectString(item));
    }

    /// <summary>A level without a price must not be free.</summary>
    [Theory]
    [InlineData(1, 5, 1500, "1.5a")]
    [InlineData(8, 5, 80, "80")]
    [InlineData(0, 5, double.PositiveInfinity, "")]
    [InlineData(9, 5, double.PositiveInfinity, "")]
    [InlineData(1, 6, double.PositiveInfinity, "")]
    public void ALevelHasItsPrice(int grade, int level, double cost, string text)
    {
        // Grades count from 1: grade 1 reads the first amount, grade 8 the last. Grades 0 and 9
        // and the absent level 6 give infinity, which no purse can pay, and an empty text.
        tables.Put(new BS_BASE_EQUIPMENT_LV_UP_DATA { Index = 5, RequireCurrencyAmount = [1500, 2, 3, 4, 5, 6, 7, 80] });
        Assert.Equal((cost, text), (GeneralUtils.GetLevelUpCurrencyAmount(grade, level, true), GeneralUtils.LevelUpCurrencyAmountString(grade, level, true)));
        // Only the equipment table was filled, so the other kind finds no price for any of these.
        Assert.Equal(double.PositiveInfinity, GeneralUtils.GetLevelUpCurrencyAmount(grade, level, isEquipment: false));
        Assert.Empty(tables.Errors);
    }
}
