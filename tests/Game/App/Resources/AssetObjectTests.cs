/*
 * Checks the helpers that create, find and remove nodes and components. The first test registers a
 * small layout and compares how two ways of copying it treat the given position. The second builds
 * a window with a hidden and a shown label and searches it by type, name and visibility.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public class AssetObjectTests : IDisposable
{
    readonly Host host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void ACopyKeepsItsPlaceOnTheScreenWhateverHoldsIt()
    {
        host.Layouts.Register("Effect/Spark.prefab", "node\n  sprite Light");
        var hand = new Node("Hand", host.SceneRoot) { Position = new(100, 50), Angle = 90 };
        // Position and angle are meant in the world, so the copy undoes its parent's shift and
        // quarter turn. The results are rounded below because turning leaves small errors in the
        // floats.
        var spark = AssetObject.CreateGameObject("Effect/Spark.prefab", hand, new Vec3(30, 40), angle: 0, size: new(2, 2))!;
        Assert.Equal("Spark", spark.Name);
        Assert.Same(hand, spark.Parent);
        Assert.Equal((30, 40, 0), (MathF.Round(spark.WorldPosition.X), MathF.Round(spark.WorldPosition.Y), MathF.Round(spark.WorldAngle)));
        Assert.Equal(new(2, 2), spark.Scale);
        // Instantiate, in contrast, takes the position relative to the parent.
        Assert.Equal(new Vec3(7, 8), AssetFiles.Instantiate("Effect/Spark.prefab", hand, new Vec3(7, 8))!.Position);
        Assert.Null(AssetObject.CreateGameObject("Effect/Nothing.prefab"));
    }

    [Fact]
    public void ComponentsAreFoundByTheNameOfTheirNode()
    {
        var window = AssetObject.NewGameObject("Window");
        var hidden = AssetObject.CreateComponent<UILabel>("Title", window);
        hidden.Node.SetActive(false);
        // Without a name the node is called after its component's type, which the search for
        // "UILabel" relies on.
        var shown = AssetObject.CreateComponent<UILabel>(parent: window);
        // The hidden label was made first and inactive nodes count unless excluded, so it is the
        // one found.
        Assert.Same(hidden, AssetObject.FindComponent<UILabel>(window));
        Assert.Same(shown, AssetObject.FindComponent<UILabel>(window, inactive: false));
        Assert.Same(shown, AssetObject.FindComponent<UILabel>(window, "UILabel"));
        Assert.Null(AssetObject.FindComponent<UILabel>(window, "Title", inactive: false));
        Assert.Equal([hidden], AssetObject.FindComponents<UILabel>(window, "Title"));
        Assert.Same(window, AssetObject.FindGameObject("Window"));
        Assert.Same(hidden.Node, AssetObject.FindGameObject(window, "Title"));
        Assert.True(AssetObject.RemoveComponent<UILabel>(hidden.Node));
        Assert.False(AssetObject.RemoveComponent<UILabel>(hidden.Node));
    }
}
