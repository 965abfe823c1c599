/*
 * Builds the buttons for many levels below a row that records each purchase, then plays with
 * offers, time and taps. SetOpen names the knight by serial and starts the clock, and Offer says
 * which counts can be bought; Shown reads the buttons that are out. What a click hands to the row
 * is that serial with the count on the button, which the tests compare with the recorded list.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>The buttons for many levels, beside a row's own.</summary>
public sealed class QuickLevelsTests : GameTest
{
    readonly UILevelUpButtonContoller levels;
    readonly List<(long, int)> clicks;

    /// <summary>Whose layout says what a click calls.</summary>
    public sealed class TestRow : Component
    {
        public readonly List<(long, int)> Clicks = [];
        /// <summary>
        /// The layout finds this method by its name, through clicked=OnBuyMany, so both must be
        /// renamed together.
        /// </summary>
        void OnBuyMany(long serial, int count) => Clicks.Add((serial, count));
    }

    public QuickLevelsTests()
    {
        var row = Build("node - +TestRow\n  quick-levels Many count=2 clicked=OnBuyMany");
        (levels, clicks) = (row.GetBelow<UILevelUpButtonContoller>()!, row.Get<TestRow>()!.Clicks);
    }

    /// <summary>
    /// All offers share the value 1500, so they differ only in their count.
    /// </summary>
    void Offer(params int[] counts) => levels.SetButtonConData(false, [.. counts.Select(count => new LevelUpOffer(count, new(1500)))]);

    /// <summary>What stands on the buttons that are out.</summary>
    string Shown => string.Join(" ", levels.btnCons.Where(button => button.Node.IsActive).Select(button => button.Label!.Text));

    [Fact]
    public void TheyComeForAWhileAndHandBackWhatIsBought()
    {
        // An offer to closed buttons brings none of them out.
        Offer(10); // nobody has levelled up yet
        Assert.Equal("", Shown);
        levels.SetOpen(true, serialID: 7);
        Offer(10, 1200);
        host.Run(2);
        Assert.Equal("+10 +1,200", Shown);
        player.Tap(levels.btnCons[1].Node);
        // A count of 9 is not shown, though 10 was. Neither the tap nor the new offer prolongs the
        // stay: the buttons are out 2.5 s after opening and closed at 3.5 s.
        Offer(20, 9); // less gold is left, and the time goes on
        host.Run(0.5f);
        Assert.Equal("+20", Shown);
        player.Tap(levels.btnCons[0].Node);
        Assert.Equal([(7, 1200), (7, 20)], clicks);
        host.Run(1);
        Assert.Equal((false, ""), (levels.IsOpen, Shown));
    }

    [Fact]
    public void TheyCloseWhenNothingIsWorthIt()
    {
        levels.SetOpen(true, 7);
        Offer(10);
        host.Run(0.1f);
        Offer(9, 9);
        // IsOpen falls at once, while the buttons may take the next 0.3 s to go.
        Assert.False(levels.IsOpen);
        host.Run(0.3f);
        Assert.Equal("", Shown);
    }

    [Fact]
    public void ARowThatShowsAnotherHasNoneOfTheOldOnes()
    {
        levels.SetOpen(true, 7);
        Offer(10, 20);
        host.Run(1);
        // Another serial clears the buttons without a slide, or a tap could buy for the wrong
        // knight.
        levels.SetOpen(true, 8);
        Assert.Equal("", Shown);
        Offer(30);
        levels.Node.SetActive(false);
        levels.Node.SetActive(true);
        Assert.Equal((false, ""), (levels.IsOpen, Shown));
    }

    [Fact]
    public void OpenedWhileTheySlideBackTheyStay()
    {
        levels.SetOpen(true, 7);
        Offer(10);
        host.Run(1);
        levels.SetOpen(false, 7);
        host.Run(0.1f);
        levels.SetOpen(true, 7);
        Offer(10);
        host.Run(1);
        Assert.Equal("+10", Shown);
        // The tap goes to a fixed distance from the widget instead of to the button's own place,
        // so a button that had stopped on its way back would be missed.
        player.Tap(levels.Node.Position.X - 180, 0);
        Assert.Equal([(7, 10)], clicks);
    }

    [Fact]
    public void ThePlayerGetsWhatHePressed()
    {
        levels.SetOpen(true, 7);
        Offer(10);
        host.Run(1);
        var place = levels.btnCons[0].Node.WorldPosition;
        player.Press(place.X, place.Y);
        // While the button is held it keeps its 10, and only an offer after the release changes it
        // to 100.
        Offer(100); // gold has come in
        player.Release();
        Assert.Equal([(7, 10)], clicks);
        Offer(100);
        Assert.Equal("+100", Shown);
    }

    /// <summary>Whoever buys until nothing is left presses on for a while. The row behind would open a window.</summary>
    [Fact]
    public void AButtonThatHasGoneKeepsItsPlaceForAMoment()
    {
        var row = Build("node - 720x88 +UIWidget +TapListener\n  quick-levels Many");
        var (many, opened) = (row.GetBelow<UILevelUpButtonContoller>()!, 0);
        TapListener.On(row).Click = _ => opened++;
        many.SetOpen(true, 7);
        many.SetButtonConData(false, new LevelUpOffer(10, new(1500)));
        host.Run(1);
        var place = many.btnCons[0].Node.WorldPosition;
        many.SetButtonConData(false, new LevelUpOffer(0, new(1500))); // all gold is spent
        // The taps fall at 0.1, 0.4, 1.0, 1.6 and 2.2 s, and the place swallows each of them. A
        // pause of 1.1 s then lets the next one through to the row.
        foreach (var seconds in (float[])[0.1f, 0.3f, 0.6f, 0.6f, 0.6f])
        {
            host.Run(seconds);
            player.Tap(place.X, place.Y);
        }
        Assert.Equal(0, opened);
        host.Run(1.1f);
        player.Tap(place.X, place.Y);
        Assert.Equal(1, opened);
    }

    /// <summary>Gold comes in all the time, and each time the screen looks what it pays for.</summary>
    [Fact]
    public void AnOfferThatStaysTheSameAllocatesNothing()
    {
        levels.SetOpen(true, 7);
        Offer(10);
        host.Run(1);
        // SetButtonConData is called directly, since Offer allocates an array and a query of its
        // own. The same offer has been made before, so only the unchanged case is measured.
        Assert.Equal(0, Allocated.By(() => levels.SetButtonConData(false, new LevelUpOffer(10, new(1500)))));
    }
}
