/*
 * Works the terms page of the title scene by taps and compares what it shows, what the session
 * answers and what the preferences keep. The constructor builds the page from its prefab and steps
 * the game once, so each test starts with nothing ticked. One test leaves the page and reads the
 * same texts in a popup instead.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Tests.Engine;
using Xunit;

namespace Hourgate.Tests.Journeys;

public sealed class TermsTests : JourneyTest
{
    readonly Node page;

    public TermsTests()
    {
        page = client.Mine(() => AssetObject.CreateGameObject("Scenes/Title/Terms.prefab")!);
        game.Step();
    }

    bool IsAccepted => client.Host.Preferences.Get(UI_Terms_of_Service.AcceptedKey, false);

    /// <summary>
    /// One character for each icon, in the order of the array: "-x-" means that only the second
    /// shows "check-on".
    /// </summary>
    string Ticks => string.Concat(page.Get<UI_Terms_of_Service>()!.icons.Select(icon => icon.SpriteName == "check-on" ? 'x' : '-'));

    /// <summary>
    /// In the fifth row the first tap ticks the third box and brings "night"; "Agree" then ticks
    /// the other two and sends the night choice again, hence "night, night".
    /// </summary>
    [Theory]
    [InlineData("House rules, House rules", "x--", "push")] // for good
    [InlineData("What we keep, What we keep", "-x-", "")]
    [InlineData("News at night, News at night", "---", "night, no night")]
    [InlineData("Agree", "xx-", "no night")]
    [InlineData("News at night, Agree", "xxx", "night, night")]
    [InlineData("Agree to all", "xxx", "night, push")]
    public void TheServerHearsOfEachChoiceAtOnce(string taps, string ticks, string told)
    {
        // All three handlers write into one list, so the order of the answers is checked, too.
        var heard = new List<string>();
        client.Session.Event.On<rs_register_push>().Add(_ => heard.Add("push"));
        client.Session.Event.On<rs_unregister_push>().Add(_ => heard.Add("no push"));
        client.Session.Event.On<rs_push_nightblock>().Add(answer => heard.Add(answer.block == 0 ? "night" : "no night"));
        foreach (var tap in taps.Split(", "))
        {
            hand.Tap(tap);
            game.Run(0.1f);
        }
        Assert.Equal(told, string.Join(", ", heard));
        Assert.Equal(ticks, Ticks);
        Assert.False(IsAccepted);
        game.Run(0.5f); // the player sees his ticks first
        Assert.Equal(taps.Contains("Agree"), IsAccepted);
    }

    [Fact]
    public void WhoReadsComesBackToWhatHeHasTicked()
    {
        var detail = page.Get<UI_Terms_of_Service>()!.Terms_Detail!;
        hand.Tap("What we keep");
        foreach (var back in new[] { "exitButton", "ConfirmBtn", "" })
        {
            hand.Tap(page.Get<UI_Terms_of_Service>()!.details[1].Node);
            Assert.StartsWith("[ffe09a]At home", detail.Text!.Text);
            Assert.Equal(Vec2.Zero, detail.scrollView!.Offset);
            // Moved in each round, so that the next one proves that opening a text scrolls it back
            // to its start.
            detail.scrollView.Offset = new(0, 100); // he has read on
            if (back != "") hand.Tap(detail.Node.FindDeep(back)!);
            else hand.Key(Key.Escape);
            Assert.Equal(("-x-", false), (Ticks, detail.Node.IsActive));
            Assert.Empty(client.Boxes); // which ask whether to quit
        }
        Assert.False(IsAccepted);

        client.Mine(() => page.SetActive(false));
        client.Mine(() => page.SetActive(true));
        Assert.Equal("---", Ticks);
    }

    [Fact]
    public void TheLobbyShowsThemOnceMore()
    {
        // The page has a "News at night" of its own, which the tap below might hit.
        page.Destroy();
        var popup = client.Mine(() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_SERVICE_AGREEMENT))!.Node;
        game.Run(0.5f);
        Assert.StartsWith("[ffe09a]In short", popup.Get<TermsDetail>()!.Text!.Text);
        hand.Tap("News at night");
        Assert.StartsWith("[ffe09a]What it is about", popup.Get<TermsDetail>()!.Text!.Text);
        hand.Tap("Back");
        game.Run(0.5f);
        Assert.False(popup.IsActive);
    }
}
