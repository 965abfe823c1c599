/*
 * Checks a tab menu that shows the screen of the chosen tab and tells screens when they are opened
 * or left. The constructor builds four tabs over three TestTab screens and a plain note. TestTab
 * writes down its calls, and Told returns them and clears them, so a look covers what happened
 * since the last one.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

sealed class TestTab : UITabMenuMonoBase
{
    public readonly List<string> Told = [];

    public override void Init() => Told.Add("init");
    public override void DeActivate() => Told.Add("leave");
    public override void OnReOpenTab() => Told.Add("again");
    protected override void OnStartUI() => Told.Add("start");
    /// <summary>
    /// Tells being enabled as the open tab, "show", from being enabled while isActive is still
    /// false, "try".
    /// </summary>
    protected override void OnEnableUI() => Told.Add(isActive ? "show" : "try");
    protected override void OnDisableUI() => Told.Add("hide");
}

public sealed class TabMenuTests : GameTest
{
    readonly UITabMenuController menu;

    public TabMenuTests() => menu = Build("""
        node - 720x1440 +UITabMenuController
          tabs Menu 624x72 0,b0
            tab - "One"
            tab - "Two"
            tab - "Three"
            tab - "Four"
          node Tabs
            node One +TestTab
            node Two +TestTab
            node Three +TestTab
            note Four "Only to read"
        """).Get<UITabMenuController>()!;

    /// <summary>What a tab was told since the last look.</summary>
    string Told(int index)
    {
        var tab = (TestTab)menu.GetTabMenu(index)!;
        // Two checks in one: the node is active just when its tab is the open one, and isActive
        // agrees with the node.
        Assert.Equal((index == menu.CurrentOpenIndex, tab.isActive), (tab.Node.IsActive, tab.Node.IsActive));
        var told = string.Join(" ", tab.Told);
        tab.Told.Clear();
        return told;
    }

    void Tap(int index) => player.Tap(menu.Menu!.Toggles[index]!.Node);

    [Fact]
    public void ShowsTheScreenOfTheTabThatWasTapped()
    {
        var taps = new List<int>();
        menu.Menu!.Tapped.Add(taps.Add);
        Assert.Equal("init start try hide leave show init", Told(0)); // all start at once, the first one stays
        Assert.Equal("init start try hide leave", Told(2));
        Tap(2);
        Assert.Equal(("hide leave", "show init"), (Told(0), Told(2)));
        Tap(2);
        Assert.Equal("again", Told(2));
        menu.Menu.Allows = index => index != 1;
        Tap(1);
        Assert.Equal((2, 2, ""), (menu.CurrentOpenIndex, menu.Menu.Selected, Told(2)));
        Assert.Equal([2, 2], taps);
        // Allows still refuses 1, yet this call goes through: it holds back taps, not code. Nor
        // does the call count as a tap.
        menu.SelectTabMenu(1);
        Assert.Equal((1, 2), (menu.Menu.Selected, taps.Count));
    }

    [Fact]
    public void AScreenThatOnlyShowsNeedsNoClass()
    {
        var note = menu.Tabs!.Find("Four")!;
        Assert.False(note.IsActive);
        Tap(3);
        Assert.True(note.IsActive);
        Tap(0);
        Assert.False(note.IsActive);
    }

    [Fact]
    public void ScreensThatComeLaterStartToo()
    {
        // ToArray makes the three nodes once; a lazy query would add new ones each time it is
        // read.
        var later = Enumerable.Range(0, 3).Select(_ => new Node("later", menu.Tabs!).Add<TestTab>()).ToArray();
        menu.Screens = later;
        menu.SelectTabMenu(2);
        Assert.Equal([false, false, true], later.Select(tab => tab.Node.IsActive));
        Assert.StartsWith("init start", Told(1));
    }
}
