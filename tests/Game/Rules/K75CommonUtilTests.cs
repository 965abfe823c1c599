/*
 * Checks how amounts are shortened to a number with a letter mark, and how bonuses and factors
 * become percentages. Amounts come as double or as BigDecimal through two overloads, which agree
 * except where small amounts of gold are rounded.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.DamagePointType;

namespace Hourgate.Tests.Game;

public class K75CommonUtilTests
{
    /// <summary>
    /// Each letter stands for another factor of a thousand: a for 1e3, z for 1e78, then aa for
    /// 1e81; 1e159 is the 53rd power, hence ba. Further digits are cut towards zero, so 999.999
    /// gives 999.99 and -2.75 gives -2.7, and what is cut to nothing loses its sign.
    /// </summary>
    [Theory]
    [InlineData(0, Point2, "0")]
    [InlineData(12.34, Point2, "12.34")]
    [InlineData(999, Point2, "999")]
    [InlineData(999.999, Point2, "999.99")]
    [InlineData(1000, Point2, "1a")]
    [InlineData(1234, PointNone, "1a")]
    [InlineData(1234, Point1, "1.2a")]
    [InlineData(1234, Point2, "1.23a")]
    [InlineData(1500, Point2, "1.5a")]
    [InlineData(1050, Point1, "1.0a")]
    [InlineData(1050, Point2, "1.05a")]
    [InlineData(-2.75, Point1, "-2.7")]
    [InlineData(-13, PointNone, "-13")]
    [InlineData(-0.001, Point2, "0")]
    // Fractions that a double holds a little too small.
    [InlineData(1150, Point2, "1.15a")]
    [InlineData(1200, Point2, "1.2a")]
    [InlineData(2010, Point2, "2.01a")]
    [InlineData(2.5e6, Point1, "2.5b")]
    [InlineData(1e78, Point2, "1z")]
    [InlineData(1e81, Point2, "1aa")]
    [InlineData(1.5e159, Point2, "1.5ba")]
    public void AmountsAreWrittenShort(double amount, DamagePointType type, string text)
    {
        Assert.Equal(text, K75CommonUtil.GetUIDisplay1000Mark(amount, type, false));
        Assert.Equal(text, K75CommonUtil.GetUIDisplay1000Mark(new BigDecimal(amount), type, false));
    }

    /// <summary>
    /// The last argument drops fractions below a thousand. A double is cut there, while a
    /// BigDecimal rounds, so 13.5 gives 13 and 14. From a thousand on both are cut and keep their
    /// fraction.
    /// </summary>
    [Theory]
    [InlineData(12.5, "12", "12")]
    [InlineData(13.5, "13", "14")] // gold rounds, halves to the even
    [InlineData(15, "15", "15")]
    [InlineData(1250, "1.2a", "1.2a")]
    public void SmallAmountsMayDoWithoutFractions(double amount, string text, string gold)
    {
        Assert.Equal(text, K75CommonUtil.GetUIDisplay1000Mark(amount, Point1, true));
        Assert.Equal(gold, K75CommonUtil.GetUIDisplay1000Mark(new BigDecimal(amount), Point1, true));
    }

    [Fact]
    public void EveryPowerOfAThousandHasItsMark()
    {
        var marks = Enumerable.Range(1, 190).Select(power => K75CommonUtil.GetUIDisplay1000Mark(Power(power), Point2, false)).ToArray();
        // Exactly 1 must stand before the mark, so a power that came out a little too small would
        // show as 999 of the mark before.
        Assert.All(marks, mark => Assert.Matches("^1[a-z]{1,2}$", mark));
        Assert.Equal(marks.Length, marks.Distinct().Count());

        // Multiplies step by step because a double ends near 1.8e308, while the 190th power is
        // 1e570.
        static BigDecimal Power(int thousands)
        {
            var amount = BigDecimal.ONE;
            for (var i = 0; i < thousands; i++) amount *= 1000;
            return amount;
        }
    }

    [Fact]
    public void AnInfiniteAmountIsNoText()
    {
        using var host = new Host();
        var errors = 0;
        // Counts whatever is written to the log, so the one entry expected below is the complaint
        // about infinity.
        host.Log.Written += (_, _) => errors++;
        Assert.Equal("", K75CommonUtil.GetUIDisplay1000Mark(double.PositiveInfinity, Point2, false));
        Assert.Equal(1, errors);
    }

    /// <summary>
    /// The discount is the bonus as a share of the whole: 25 of 125 is 20 %, and 100 of 200 is 50
    /// %.
    /// </summary>
    [Theory]
    [InlineData(25, 20)]
    [InlineData(100, 50)]
    [InlineData(0, 0)]
    public void ABonusTakesLessOffAPriceThanItSays(double bonus, double discount) => Assert.Equal(discount, K75CommonUtil.ConvertBonusToDiscount(bonus));

    /// <summary>
    /// The percentage is what the factor adds to 1, but a factor of 0 counts as none and gives 0,
    /// not -100.
    /// </summary>
    [Theory]
    [InlineData(1.25, 25)]
    [InlineData(0.5, -50)]
    [InlineData(0, 0)]
    public void AFactorAddsPercent(double ratio, double percent) => Assert.Equal(percent, K75CommonUtil.ConvertRatioToPercent(ratio));
}
