/*
 * Checks how the purse takes amounts from the server, earnings and losses, and what it tells its
 * listeners. Each case has a host and a purse of its own. Gold can be set freely just once; after
 * that an answer needs permitSetGold to overwrite it.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class K75MoneyModelTests : IDisposable
{
    readonly Host host = new();
    readonly K75MoneyModel money = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void AnswersThatAlsoListGoldDontTakeBackWhatWasEarned()
    {
        var news = new List<CurrencyType>();
        money.money_update_event.Add((type, _) => news.Add(type));
        // Below zero means not known yet, which is why the next line may set gold without
        // permission.
        Assert.True(money.GetGold() < 0);
        money.SetGold(new(50), permitSetGold: false);
        money.AddGold(new(25));
        money.SetGold(new(50), permitSetGold: false);
        Assert.Equal(75, money.GetGold().ToDouble(), 1e-9);
        // One for the first amount and one for the 25 earned; the refused answer tells nothing.
        Assert.Equal(2, news.Count);
        money.SetGold(new(50), permitSetGold: true);
        Assert.Equal(50, money.GetGold().ToDouble(), 1e-9);
    }

    /// <summary>
    /// With null the currency was never set, and a loss still ends at 0, as NaN does.
    /// </summary>
    [Theory]
    [InlineData(null, -5, 0)]
    [InlineData(4, -3, 1)]
    [InlineData(4, -10, 0)]
    [InlineData(4, double.NaN, 0)]
    public void NobodyHasLessThanNothing(int? held, double change, double left)
    {
        if (held is { } amount) money.SetValue(CurrencyType.PT_DIAMOND, amount, permitSetGold: false);
        money.AddValue(CurrencyType.PT_DIAMOND, change, characterUpdateCheck: false);
        Assert.Equal(left, money.GetValue(CurrencyType.PT_DIAMOND));
    }

    [Fact]
    public void ThePurseTellsHowManyKeysOfTheRoadAreNew()
    {
        var won = new List<double>();
        money.update_ChestKey.Add(won.Add);
        money.SetValue(CurrencyType.PT_CHEST_KEY_STAGE, 3, permitSetGold: false);
        money.Net_rs_money_property(new() { type = [(short)CurrencyType.PT_CHEST_KEY_STAGE], property = [7] });
        // 7 - 3 = 4. The first amount of 3 is not announced as won.
        Assert.Equal([4], won);
    }
}
