/*
 * Drives toggles and a tab group through taps and direct calls, then compares what they reported.
 * Toggle makes a box whose change handler writes its name and new state into told, so a test reads
 * the reports in their order. The list is cleared before a part that is judged alone.
 */
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class ToggleTests : IDisposable
{
    readonly Host host = new();
    readonly Player player;
    readonly List<string> told = [];

    public ToggleTests() => player = new(host);

    public void Dispose() => host.Dispose();

    UIToggle Toggle(string name, float x, Node? parent = null)
    {
        var toggle = player.Box(name, x, 0, 50, 50, parent).Add<UIToggle>();
        toggle.Changed.Add(() => told.Add($"{UIToggle.Current!.Node.Name} {(toggle.Value ? "on" : "off")}"));
        return toggle;
    }

    [Fact]
    public void TellsOnlyRealChanges()
    {
        var toggle = Toggle("a", 0);
        toggle.OnNode = player.Box("mark", 0, 0, 10, 10, toggle.Node);
        host.Step();
        player.Tap(0, 0);
        toggle.Value = true;
        Assert.True(toggle.OnNode.IsActive);
        // Hides the mark but adds nothing to told, so the next Value = true is a real change and
        // gives the second "a on".
        toggle.SetSilently(false);
        Assert.False(toggle.OnNode.IsActive);
        toggle.Value = true;
        Assert.Equal(["a on", "a on"], told);
    }

    [Fact]
    public void ATabGroupReportsChangesAndResets()
    {
        var bar = player.Box("bar", 0, 0, 300, 50);
        for (var i = 0; i < 3; i++) Toggle($"{i}", i * 50, bar);
        var tabs = bar.Add<UITabs>();
        tabs.Changed.Add(index => told.Add($"tab {index}"));
        told.Clear();
        player.Tap(50, 0);
        player.Tap(50, 0);
        Assert.Equal(["0 off", "1 on", "tab 1"], told);
        told.Clear();
        // Reset reports tab 1 although it is selected already. Set(1) then stays quiet, and Set(2,
        // report: false) still lets the toggles tell their own change.
        tabs.Reset(1);
        tabs.Set(1);
        tabs.Set(2, report: false);
        Assert.Equal(["tab 1", "1 off", "2 on"], told);
        // An index past the three tabs puts out every light but leaves Selected at 2.
        tabs.Set(7);
        Assert.Equal(2, tabs.Selected);
        Assert.DoesNotContain(tabs.Toggles, t => t!.Value);
        tabs.Toggles[1]!.Value = true; // a screen may light them itself
        bar.SetActive(false);
        bar.SetActive(true);
        Assert.Equal([false, true, false], tabs.Toggles.Select(t => t!.Value));
    }
}
