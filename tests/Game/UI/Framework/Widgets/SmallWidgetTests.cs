/*
 * Covers three small widgets that share nothing but the test host: a button that rests under a
 * cover, a bar that creeps towards its target, and a collection that finds nodes by name. The
 * first two are stepped through time and read between the steps. The collection is changed by
 * name, and its labels and sprites are then read from the nodes themselves.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>Small widgets for any screen.</summary>
public sealed class SmallWidgetTests : GameTest
{
    [Theory]
    [InlineData(false, 0.5f, 0, false)] // in the end nothing covers it
    [InlineData(true, 0.5f, 1, true)]
    public void AButtonRestsBelowItsCover(bool rises, float half, float end, bool isCoveredInTheEnd)
    {
        var rest = Build("""
            sprite - button-gold 88x88 +UIButton +UICooltimeButtonController
              sprite coolTimeSprite cooldown 56x56 fill=anticlockwise
            """).Get<UICooltimeButtonController>()!;
        // The cover either fills up or empties. After 1 of 2 seconds both read 0.5, so only the
        // end tells them apart: full and still shown, or empty and hidden.
        rest.IsFilled = rises;
        var (button, cover) = (rest.Node.Get<UIButton>()!, rest.coolTimeSprite!);
        Assert.False(cover.Node.IsActive); // before the first rest
        rest.StartCoolTime(2);
        host.Run(1);
        Assert.Equal((false, true, true), (button.IsEnabled, rest.isCooltime, cover.Node.IsActive));
        Assert.Equal(half, cover.FillAmount, 0.02f);
        host.Run(1.1f);
        Assert.Equal((true, false, isCoveredInTheEnd, end), (button.IsEnabled, rest.isCooltime, cover.Node.IsActive, cover.FillAmount));
    }

    [Theory]
    [InlineData(50, 100, 53, 100)]
    [InlineData(0, 20, 1, 20)]
    [InlineData(100, 0, 89, 1)]
    [InlineData(40, 40, 40, 40)]
    public void ABarComesNearerInSmallerSteps(int from, int to, int next, int end)
    {
        var bar = Build($"bar - 200x24 +AnimSlideBar currValue={from}").Get<AnimSlideBar>()!;
        // SetTarget returns true only where the bar is there already, as with 40 to 40.
        Assert.Equal(from == to, bar.SetTarget(to));
        host.Step();
        // The first step from 50 to 100 is 3, from 100 to 0 it is 11. The progress bar shows a
        // hundredth of currValue.
        Assert.Equal((next, next / 100f), (bar.currValue, bar.Node.Get<UIProgressBar>()!.Value));
        host.Run(3);
        // A target of 0 ends at 1, the lowest value the bar comes down to.
        Assert.Equal(end, bar.currValue);
    }

    [Fact]
    public void WidgetsAreFoundByTheirNames()
    {
        var lines = new List<string>();
        // Catches the log, so that a name that isn't found can be told from one that is.
        LogFile.Print = lines.Add;
        var widgets = Build("""
            node - +UICollection
              label Title "" :componentList.gameObject
              node Row :componentList.gameObject
                label Text ""
                label Text ""
                sprite Star star
                sprite Star star
            """).Get<UICollection>()!;
        widgets.SetLabel("Title", "Deeds");
        // SetLabel with a row changes the first Text only, while ChangeSprite below changes both
        // stars.
        widgets.SetLabel("Row", "Text", "First");
        widgets.ChangeSprite("Row", "Star", "coin");
        widgets.SetActive("Row", false);
        // Row is switched off by now, so its labels are found only with hidden: true.
        Assert.Equal(["Deeds", "First", ""], widgets.Node.GetAllBelow<UILabel>(hidden: true).Select(label => label.Text));
        Assert.Equal(["coin", "coin"], widgets.Node.GetAllBelow<UISprite>(hidden: true).Select(sprite => sprite.SpriteName));
        // No line has been logged up to here; the single one comes from asking for Rows.
        Assert.Equal((false, 0), (widgets.GetUIGameObject("Row")!.IsActive, lines.Count));
        Assert.Null(widgets.GetUIGameObject("Rows"));
        Assert.Contains("Not Have Key!!", Assert.Single(lines));
    }

    /// <summary>Made by code, which may give other names, and leave a place empty.</summary>
    [Fact]
    public void AWidgetCanHaveANameThatItsNodeHasnt()
    {
        var node = new Node("Screen", host.SceneRoot);
        // The entry's own name is what counts, not its node's: Head finds the node Title. An entry
        // without a node gives null.
        var widgets = (UICollection)node.Add(new UICollection { componentList = [new() { name = "Head", gameObject = new("Title", node) }, new() { name = "Lost" }] });
        Assert.Equal("Title", widgets.GetUIGameObject("Head")!.Name);
        Assert.Null(widgets.GetUIGameObject("Lost"));
    }
}
