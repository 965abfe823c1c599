/*
 * Opens and closes five kinds of panel, built from short layouts, and watches their nodes through
 * each animation. Panel wraps a view in its controller and hands back the view with two delegates,
 * so one theory can drive all the kinds. Two more tests cover the order of events on hiding and a
 * menu called back half way.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>Panels that move in and out, closed by their button.</summary>
public sealed class PanelTests : GameTest
{
    /// <summary>
    /// Each piece begins with a line break and two spaces, which makes it a child of the node that
    /// View builds.
    /// </summary>
    const string Ground = "\n  sprite BlackBGFadeAnimation square +TweenAlpha", Slides = "\n  node PositionAnimation +TweenPosition from=0,-400", Grows = "\n  node ScaleAnimation +TweenScale";

    /// <summary>
    /// The component is looked up by the class name of T, so the layout and the type can't
    /// disagree.
    /// </summary>
    T View<T>(string inside = "") where T : ViewPresentation => Build($"node - hidden +{typeof(T).Name}{inside}\n  node ExitButton +UIButton").Get<T>()!;

    (ViewPresentation View, Action Show, Func<bool> IsActive) Panel(string kind)
    {
        switch (kind)
        {
            case "popup":
                var popup = new PopupController(View<PopupVP>(Ground + Slides));
                return (popup.View, popup.ShowView, () => popup.IsActive);
            case "bare popup":
                var bare = new PopupController(View<PopupVP>());
                return (bare.View, bare.ShowView, () => bare.IsActive);
            case "scaling popup":
                var scaling = new ScalePopupController(View<ScalePopupVP>(Ground + Grows));
                return (scaling.View, scaling.ShowView, () => scaling.IsActive);
            case "menu":
                var menu = new MenuController(View<PopupVP>(Ground + Slides));
                return (menu.View, menu.ShowView, () => menu.IsActive);
            default:
                var full = new FSPopupController(View<FSPopupVP>());
                return (full.View, full.ShowView, () => full.IsActive);
        }
    }

    [Theory]
    [InlineData("popup", 0.25f, 0.4f)]
    [InlineData("scaling popup", 0.25f, 0.25f)]
    [InlineData("menu", 0.3f, 0.3f)]
    [InlineData("bare popup", 0, 0)]
    [InlineData("full-screen popup", 0, 0)]
    public void ItOpensOnceAndClosesOnlyWhenItIsThere(string kind, float opening, float closing)
    {
        var (view, show, isActive) = Panel(kind);
        // The second round proves that closing has left the panel fit to open again.
        for (var time = 0; time < 2; time++)
        {
            show();
            // A popup of 0.25 s is stopped at 0.21 s, where its button must do nothing yet, and
            // looked at again at 0.29 s.
            host.Run(Math.Max(0, opening - 0.04f));
            if (opening > 0) view.ExitButton!.Click();
            show(); // or the opening would begin anew
            host.Run(0.08f);
            Assert.Equal((true, true, true), (view.IsActive, view.Node.IsActive, isActive()));
            foreach (var tween in view.Node.GetAllBelow<TweenPosition>()) Assert.Equal(default, tween.Node.Position);

            view.ExitButton!.Click();
            // The controller is inactive at once, while the node stays until its animation ends: a
            // popup's is there at 0.36 s and gone at 0.44 s.
            Assert.False(isActive());
            if (closing > 0)
            {
                host.Run(closing - 0.04f);
                Assert.True(view.Node.IsActive);
                host.Run(0.08f);
            }
            Assert.Equal((false, false), (view.IsActive, view.Node.IsActive));
        }
    }

    [Fact]
    public void AFullScreenTellsThatItHidesWhileItIsStillSeen()
    {
        var panel = new FSPopupController(View<FSPopupVP>());
        var seen = new List<bool>();
        panel.HidingView.Add(() => seen.Add(panel.View.Node.IsActive));
        // Were this call to tell anybody, the list at the end would hold a second entry.
        panel.HideView(); // it isn't there
        panel.ShowView();
        var order = panel.View.Node.Get<UIPanel>()!.Depth;
        panel.ShowView(); // again, since another lies above it
        Assert.True(panel.View.Node.Get<UIPanel>()!.Depth > order);
        panel.HideView();
        Assert.Equal([true], seen);
    }

    [Fact]
    public void AMenuCanBeCalledBackWhileItLeaves()
    {
        var menu = new MenuController(View<PopupVP>(Ground + Slides));
        menu.ShowView();
        host.Run(0.5f);
        menu.HideView();
        host.Run(0.1f);
        // Called 0.1 s into a closing that takes 0.3 s. If the old closing still ran to its end,
        // it would hide the node within the next second.
        menu.ShowView();
        host.Run(1);
        Assert.True(menu.View.Node.IsActive);
    }
}
