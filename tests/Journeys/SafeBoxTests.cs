using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>The safe in the hands of a player, after a few hours of the server's clock.</summary>
public sealed class SafeBoxTests : JourneyTest
{
    public SafeBoxTests()
    {
        game.Server.Host.Clock.Skip(1500);
        client.Session.On_rq_city_safebox_count(-1);
        game.Run(0.1f);
        client.Mine(() => PopupManager.Instant.RequestOpenPopUpUI<UI_PopUpReceiveSafeBox>(UI_TYPE.UI_POPUP_RECEIVE_SAFE_BOX)!.SetData(needGuide: true));
        game.Run(0.3f);
    }

    /// <summary>Two fillings of 80 rounds at 4 gold. The second tap finds it empty or underway.</summary>
    [Fact]
    public void ItPaysWhatItShows()
    {
        Assert.True(Sees("+640"));
        var before = client.Models.mlMoney.GetGold();
        Tap("Open it");
        Tap("Open it");
        game.Run(0.1f);
        Assert.Equal(640, (client.Models.mlMoney.GetGold() - before).ToDouble(), 1e-9);
        Assert.Equal(0, Account.SafeBoxes);
        game.Run(2.5f);
        Assert.True(Sees($"Come back in 04:{(int)client.Models.mlCityGold.SafeBoxData.remainTime - 240}"));
    }

    [Fact]
    public void TheHeroOpensItToo()
    {
        var hero = client.Mine(() => client.Host.GlobalRoot.GetBelow<TrainingCharacterController>()!.Hero!);
        game.Run(0.2f);
        client.Mine(() => hand.Tap(hero.Node.WorldPosition.X, hero.Node.WorldPosition.Y + 30));
        Assert.Equal("lift", hero.Animation);
        game.Run(0.1f);
        Assert.Equal((0, "lift"), (Account.SafeBoxes, hero.Animation));
        game.Run(3);
        Assert.Equal("rest", hero.Animation);
        Assert.True(Sees(client.Text("133001")));
    }

    [Fact]
    public void ItOpensAgainAfterALostAnswer()
    {
        game.Server.Mischief.Delay = 5;
        Tap("Open it");
        game.Run(0.1f);
        game.Restart(client);
        game.Server.Host.Clock.Skip(600);
        client.Session.On_rq_city_safebox_count(-1);
        game.Run(0.1f);
        Tap("Open it");
        game.Run(0.1f);
        Assert.Equal(0, Account.SafeBoxes);
    }

    [Theory]
    [InlineData(AdvertResult.Finished, 5, "240:00")]
    [InlineData(AdvertResult.Skipped, 0, "Gift: 5")]
    [InlineData(AdvertResult.Failed, 0, "Gift: 5")]
    public void TheGiftIsForThoseWhoWatch(AdvertResult result, int diamonds, string then)
    {
        var heard = new ListeningAnalytics();
        (client.Host.Services.Adverts, client.Host.Services.Analytics) = (new Film(client.Host, result), heard);
        var before = Account.Has(CurrencyType.PT_DIAMOND);
        Tap("Gift: 5");
        Tap("Gift: 5");
        game.Run(0.1f);
        Assert.Equal(before + diamonds, client.Models.mlMoney.GetValue(CurrencyType.PT_DIAMOND));
        Assert.True(Sees(then));
        Assert.Equal(result == AdvertResult.Finished, heard.Tokens.Contains("advert"));
        Assert.Empty(game.complaints);
    }

    void Tap(string text) => client.Mine(() => hand.TryTap(text));

    sealed class Film(Host host, AdvertResult result) : IAdverts
    {
        public bool IsReady(string place) => true;
        public void Show(string place, Action<AdvertResult> done) => host.Post(() => done(result));
    }
}
