/*
 * Checks that a progress bar turns a ratio into the width of its Fill child, and that a slider
 * turns the pointer's place into a value and reports it. Both go onto the same 208 × 24 node, made
 * afresh for each case.
 */
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class BarTests : IDisposable
{
    readonly Host host = new();
    readonly Player player;
    readonly Node node;
    readonly UIWidget fill;

    public BarTests()
    {
        player = new(host);
        node = player.Box("bar", 0, 0, 208, 24);
        fill = player.Box("Fill", 0, 0, 100, 16, node).Get<UIWidget>()!;
    }

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(50, 100, 100)]
    [InlineData(300, 100, 200)]
    [InlineData(1, 100, 16)] // the shortest that still looks right
    [InlineData(-5, 100, 0)]
    [InlineData(5, 0, 0)]
    [InlineData(double.NaN, 100, 0)]
    public void FillsAsFarAsTheRatio(double amount, double whole, float width)
    {
        node.Add<UIProgressBar>().Set(amount, whole);
        host.Step();
        // An empty bar may hide its fill or make it 0 wide; either passes. A full one is 200 wide,
        // 4 short of the bar at both ends.
        Assert.Equal(width, fill.Node.IsActive ? fill.Width : 0);
        if (width > 0) Assert.Equal(-100, fill.Node.Position.X + fill.Area.Left);
    }

    [Fact]
    public void ASliderFollowsThePointerAndTellsIt()
    {
        var slider = node.Add<UISlider>();
        slider.Steps = 10;
        var told = new List<string>();
        slider.Pressed.Add(() => told.Add("pressed"));
        slider.Dragged.Add(() => told.Add($"{slider.Value:0.0}"));
        slider.Released.Add(() => told.Add("released"));
        player.Drag(0, 0, 400, 0, 2); // well beyond its end
        player.Release();
        // The pointer goes to 200, then 400. Both mean 1.0, and an unchanged value is not told
        // twice.
        Assert.Equal(["pressed", "0.5", "1.0", "released"], told);
    }
}
