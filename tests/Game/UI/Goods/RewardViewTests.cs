/*
 * Hands a reward view a currency, an amount and a number of times, and compares the text on its
 * label.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Game;

public sealed class RewardViewTests : GameTest
{
    /// <summary>
    /// Honor coins are shortened from the thousands on, diamonds are not. Given twice, 3000 is
    /// split into two halves of 1.5a.
    /// </summary>
    [Theory]
    [InlineData(PT_DIAMOND, 12_345, 1, "12,345")]
    [InlineData(PT_HONOR_COIN, 999, 1, "999")]
    [InlineData(PT_HONOR_COIN, 3000, 1, "3a")]
    [InlineData(PT_HONOR_COIN, 3000, 2, "1.5a +1.5a")]
    public void AmountsAreWrittenAsInThePurse(CurrencyType currency, double amount, int times, string shown)
    {
        var reward = Build("reward - coin \"1\" +RewardView").GetBelow<RewardView>()!;
        reward.SetData(MailType.MSGTYPE_PROPERTY, (int)currency, amount, times);
        Assert.Equal(shown, reward.Count!.Text);
    }
}
