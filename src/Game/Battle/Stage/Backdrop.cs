using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The world behind a battle: four layers, of which the far ones go along with the viewer.</summary>
public sealed class Backdrop : Component
{
    /// <summary>From back to front, with the part of the way that each passes by.</summary>
    static readonly (string Name, float Passes)[] kinds = [("sky", 0), ("hills", 0.2f), ("trees", 0.6f), ("ground", 1)];

    /// <summary>Larger than the view by what a blow may shake it.</summary>
    const float Size = 1.07f;

    readonly UISprite[] layers = new UISprite[kinds.Length];

    /// <summary>One of the drawings "bg-…".</summary>
    public string World
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            for (var i = 0; i < layers.Length; i++) layers[i].SpriteName = $"bg-{value}-{kinds[i].Name}";
        }
    } = "";

    protected override void OnCreated()
    {
        for (var i = 0; i < layers.Length; i++)
        {
            layers[i] = new Node(kinds[i].Name, Node).Add<UISprite>();
            (layers[i].Width, layers[i].Height, layers[i].Depth) = (1350 * Size, 630 * Size, i);
        }
    }

    /// <summary>
    /// The field is as wide as the drawings, and its middle shows their middles. Slower layers stray less from there,
    /// so none ever uncovers an edge.
    /// </summary>
    protected override void OnLateFrame()
    {
        var fromMiddle = Node.Position.X + Node.Parent!.Position.X;
        for (var i = 0; i < layers.Length; i++) layers[i].Node.MoveTo(fromMiddle * (kinds[i].Passes - 1), 0);
    }
}
