/*
 * Checks how numbers become labels: grouped digits, the short forms K, M and B, levels, counts and
 * prices. The functions need no host or tables, so the class keeps no state.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class NumberTextTests
{
    /// <summary>
    /// Shortening starts at 100 000, or at a million for the second method. Exact multiples lose
    /// their decimals, others keep two even if both are zero. The unit is chosen before rounding,
    /// so 999 999 999 becomes 1000.00M, and beyond B the number itself is grouped.
    /// </summary>
    [Theory]
    [InlineData(-5000, "-5 000", "-5 000")]
    [InlineData(99_999, "99 999", "99 999")]
    [InlineData(100_000, "100K", "100 000")]
    [InlineData(100_001, "100.00K", "100 001")]
    [InlineData(150_500, "150.50K", "150 500")]
    [InlineData(1_234_567, "1.23M", "1.23M")]
    [InlineData(2_000_000, "2M", "2M")]
    [InlineData(999_999_999, "1000.00M", "1000.00M")] // as it has always been
    [InlineData(1_500_000_000, "1.50B", "1.50B")]
    [InlineData(2_000_000_000_000, "2 000B", "2 000B")]
    public void LargeNumbersGetShort(long value, string text, string fromMillions) =>
        Assert.Equal((text, fromMillions), (GeneralUtils.ConvertNumberText(value), GeneralUtils.ConvertNumberText_fromM(value)));

    [Fact]
    public void NumbersCanStayLong() => Assert.Equal("1 234 567", GeneralUtils.ConvertNumberText(1_234_567, isConvert: false));

    /// <summary>
    /// The name ends at the first slash. A slash with nothing behind it names no guild.
    /// </summary>
    [Theory]
    [InlineData("Rowan", "Rowan", false)]
    [InlineData("Rowan/", "Rowan", false)]
    [InlineData("Rowan/12/Nightwatch", "Rowan", true)]
    public void RankingsNameTheGuildToo(string nickname, string name, bool hasGuild) =>
        Assert.Equal((name, hasGuild), (GeneralUtils.SeperateUserNameFromGuild(nickname, out var found), found));

    /// <summary>
    /// A count of 0 gives no label at all, and prices are rounded to whole numbers: 1234.6 becomes
    /// 1,235.
    /// </summary>
    [Fact]
    public void LabelsBesideNumbers() => Assert.Equal(
        ["Lv. 3", "Lv. 3/10", "[Lv. 3]", "", "x 3", "+1,234", "1,235"],
        [GeneralUtils.LevelString(3), GeneralUtils.LevelString(3, 10), GeneralUtils.GuildLevelString(3), GeneralUtils.CountString(0),
            GeneralUtils.CountString(3), GeneralUtils.GetUpgradeLvl(1234), GeneralUtils.PriceNumberFormat(1234.6f)]);
}
