/*
 * Pins down the number type for game amounts: conversion to whole numbers, range, comparison with
 * plain doubles and division by zero.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public class BigDecimalTests
{
    [Theory]
    [InlineData(15, 15)]        // 14.999999999999998 after scaling
    [InlineData(100, 100)]
    [InlineData(-2.7, -2)]
    [InlineData(14.999999, 14)]
    [InlineData(1e12, int.MaxValue)]
    [InlineData(-1e12, int.MinValue)]
    [InlineData(double.NaN, 0)]
    public void WholeNumbersSurviveScaling(double amount, int whole)
    {
        Assert.Equal(whole, new BigDecimal(amount).ToInt());
        // Skips the huge amounts, which ToInt clamps to the limits of int. NaN is skipped too,
        // since a comparison with it is false.
        if (Math.Abs(amount) < 1000) Assert.Equal(whole, new BigDecimal(amount).Truncate().ToDouble(), 1e-9);
    }

    [Fact]
    public void HoldsAmountsBeyondADouble()
    {
        // Stands for 1e600, far past the largest double of about 1.8e308. Ten more powers of ten
        // below make it infinite.
        var gold = new BigDecimal(1e300) * 1e300;
        Assert.False(BigDecimal.IsInfinity(gold));
        Assert.True(gold > 1e308);
        Assert.Equal(gold, gold.Truncate());
        Assert.True(BigDecimal.IsInfinity(gold * 1e10));
        Assert.Equal(2, (gold / (gold / 2)).ToDouble(), 1e-12);
    }

    [Fact]
    public void PlainNumbersCompareAsAmounts()
    {
        var five = new BigDecimal(5);
        // A plain double is scaled before it is compared, so 5e-300 is not five. FromDoubleNoScale
        // takes the same number as the stored value, and there it is five.
        Assert.True(five == 5 && five >= 5 && five < 5.1 && five != 5e-300);
        Assert.True(BigDecimal.FromDoubleNoScale(5e-300) == five);
    }

    [Fact]
    public void DividingByNothingFails()
    {
        // Negative zero counts as zero as well.
        Assert.Throws<DivideByZeroException>(() => BigDecimal.ONE / -0.0);
        Assert.Throws<DivideByZeroException>(() => BigDecimal.ONE / BigDecimal.ZERO);
    }
}
