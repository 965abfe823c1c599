/*
 * Plays the safe box popup: its gold, its gauge of fillings, and the diamonds it gives for a
 * watched film. The constructor skips the server's clock ahead, asks for the number of fillings
 * and only then opens the popup, so that each test starts with something to collect. Taps and
 * clicks drive the client, game.Run lets requests and answers travel, and the results are read
 * from both the client's models and the server's Account. Several tests delay, refuse or cut off
 * answers to see that nothing is paid twice or lost.
 */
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
        client.Mine(() => Popups.RequestOpenPopUpUI<UI_PopUpReceiveSafeBox>(UI_TYPE.UI_POPUP_RECEIVE_SAFE_BOX)!.SetData(needGuide: true));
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
        // 2 fillings * 80 rounds * 4 gold = 640. Had the second tap been paid as well, the
        // difference would be larger.
        Assert.Equal(640, (client.Models.mlMoney.GetGold() - before).ToDouble(), 1e-9);
        Assert.Equal(0, Account.SafeBoxes);
        game.Run(2.5f);
        // Four minutes are 240 seconds, so a remainTime of 297.5 is expected to read 04:57. The
        // seconds are not padded here, which means the expectation fits from 250 up to just below
        // 300.
        Assert.True(Sees($"Come back in 04:{(int)client.Models.mlCityGold.SafeBoxData.remainTime - 240}"));
    }

    [Fact]
    public void TheGaugeHasACellForEachFillingAndCountsThoseBeyondTheRoom()
    {
        // The answer is handed straight to the client, so the server's own count plays no part. Of
        // 17 fillings, 15 light a cell and the other 2 appear as a number.
        client.Hear(new rs_city_safebox_count { count = 17, remaintime = 60 });
        game.Run(0.1f);
        var popup = client.Mine(() => Popups.OpenPopupList.OfType<UI_PopUpReceiveSafeBox>().Single());
        Assert.Equal(15, popup.Cells.Count(cell => cell.Node.IsActive));
        Assert.True(Sees("15 of 15 fillings") && Sees("+2"));
    }

    [Fact]
    public void TheHeroOpensItToo()
    {
        var hero = client.Mine(() => client.Host.GlobalRoot.GetBelow<TrainingCharacterController>()!.Hero!);
        game.Run(0.2f);
        client.Mine(() => hand.Tap(hero.Node.WorldPosition.X, hero.Node.WorldPosition.Y + 30));
        // The hero lifts on the tap itself, before the game has run and the server could answer.
        // He is still lifting when the box is empty, and rests again 3 seconds later.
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
        // The answer would take 5 seconds but the restart comes after 0.1, so the client is left
        // with a request that nobody answers. If it went on waiting for that one, the second tap
        // would do nothing and the box would keep its new filling.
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
    [InlineData(AdvertResult.Finished, 5, "4:00:00")]
    [InlineData(AdvertResult.Skipped, 0, "Free: +5")]
    [InlineData(AdvertResult.Failed, 0, "Free: +5")]
    public void TheGiftIsForThoseWhoWatch(AdvertResult result, int diamonds, string then)
    {
        // Both services are replaced before the first tap, so that the film ends with the result
        // under test and the report about it is caught.
        var heard = new ListeningAnalytics();
        (client.Host.Services.Adverts, client.Host.Services.Analytics) = (new Films(client.Host) { Result = result }, heard);
        var before = Account.Has(CurrencyType.PT_DIAMOND);
        Tap("Free: +5");
        // Taps the same caption again before the game runs. The balance below may rise by 5 only,
        // not by 10.
        Tap("Free: +5");
        game.Run(0.1f);
        Assert.Equal(before + diamonds, client.Models.mlMoney.GetValue(CurrencyType.PT_DIAMOND));
        Assert.True(Sees(then));
        Assert.Equal(result == AdvertResult.Finished, heard.Tokens.Contains("advert"));
        if (diamonds == 0) return;
        // The caption has become the countdown, and tapping that only explains the wait.
        Tap(then);
        Assert.Equal($"The next gift comes in {then}.", Toast);
        Assert.Empty(game.complaints);
    }

    /// <summary>Nobody watches a film for a gift that can't come: not without a line, and not while one is on its way.</summary>
    [Fact]
    public void NoFilmIsForNothing()
    {
        var (films, before) = (new Films(client.Host), Purse(CurrencyType.PT_DIAMOND));
        client.Host.Services.Adverts = films;
        game.Stop();
        game.Run(0.1f);
        WatchForGift();
        Assert.Equal(0, films.Shown);
        game.Restart(client);
        game.Run(0.5f); // what a login asks for is answered
        // The three clicks that follow may show one film between them. The first gift is refused,
        // the second click asks again, and the third falls while that answer is on its way. Each
        // click runs 0.5 seconds, so 1 second after the second request its answer, 2 seconds late,
        // has not yet changed the purse.
        game.Type("refuse 1");
        WatchForGift();
        game.Type("late 2");
        WatchForGift();
        WatchForGift();
        Assert.Equal((1, before), (films.Shown, Purse(CurrencyType.PT_DIAMOND)));
        // The gift has to arrive even though the popup that asked for it is closed.
        client.Mine(() => Popups.CloseAll());
        game.Run(2);
        Assert.Equal(before + 5, Purse(CurrencyType.PT_DIAMOND));
    }

    [Fact]
    public void AFilmDuringWhichTheLineBreaksNeedsNoOther()
    {
        var (films, before) = (new Films(client.Host), Purse(CurrencyType.PT_DIAMOND));
        client.Host.Services.Adverts = films;
        films.Meanwhile = () =>
        {
            game.Stop();
            // Holds the film until the client knows that its line is gone, so that the film ends
            // with no way to claim the gift.
            SpinWait.SpinUntil(() => !client.Line.IsConnected); // another thread hears of it
        };
        WatchForGift();
        game.Restart(client);
        WatchForGift();
        Assert.Equal((1, before + 5), (films.Shown, Purse(CurrencyType.PT_DIAMOND)));
    }

    /// <summary>Its answer is lost, but not what it brings. Hours later there is another gift, for another film.</summary>
    [Fact]
    public void AFilmPaysForOneGift()
    {
        var films = new Films(client.Host);
        client.Host.Services.Adverts = films;
        // 5 seconds are longer than the 0.5 that WatchForGift runs, so the restart comes before
        // the answer. Once the four hours are over, a second film must be shown: the first is used
        // up, though its answer never came.
        game.Type("late 5");
        WatchForGift();
        game.Type("late 0");
        game.Restart(client);
        game.Run(0.5f);
        game.Skip(4 * 3600);
        WatchForGift();
        Assert.Equal(2, films.Shown);
    }

    void WatchForGift()
    {
        // Clicks the button itself and not its caption, which changes between offer and countdown.
        // Single throws unless exactly one of these popups is open.
        client.Mine(() => Popups.OpenPopupList.OfType<UI_PopUpReceiveSafeBox>().Single().Advert!.Button.Click());
        game.Run(0.5f);
    }

    /// <summary>
    /// Runs no game time, so two taps in a row both come before an answer. The caller has to run
    /// the game afterwards.
    /// </summary>
    void Tap(string text) => client.Mine(() => hand.TryTap(text));
}
