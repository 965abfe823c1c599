using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The scenery behind a battle: four layers, of which the far ones go along with the viewer.</summary>
public sealed class Backdrop : Component
{
    /// <summary>From back to front, with the part of the way that each passes by.</summary>
    static readonly (string Name, float Passes)[] kinds = [("sky", 0), ("hills", 0.2f), ("trees", 0.6f), ("ground", 1)];

    static readonly Vec2 drawing = new(1350, 630);

    readonly List<UISprite> layers = []; // those of the second row after those of the first

    /// <summary>Larger than the view by what a blow may shake it.</summary>
    public float Stretch = 1.07f;

    /// <summary>The way goes on beyond the drawing, which begins anew there.</summary>
    public bool Repeats;

    /// <summary>One of the drawings "bg-…".</summary>
    public string Scenery
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            for (var i = 0; i < layers.Count; i++) layers[i].SpriteName = $"bg-{value}-{kinds[i % kinds.Length].Name}";
        }
    } = "";

    protected override void OnCreated()
    {
        for (var i = 0; i < kinds.Length * (Repeats ? 2 : 1); i++)
        {
            var layer = new Node(kinds[i % kinds.Length].Name, Node).Add<UISprite>();
            (layer.Width, layer.Height, layer.Depth) = (drawing.X * Stretch, drawing.Y * Stretch, i % kinds.Length);
            layers.Add(layer);
        }
    }

    /// <summary>
    /// The field is as wide as the drawings, and its middle shows their middles. Slower layers stray less from there,
    /// so none ever uncovers an edge, unless they begin anew.
    /// </summary>
    protected override void OnLateFrame()
    {
        var (fromMiddle, width) = (Node.Position.X + Node.Parent!.Position.X, drawing.X * Stretch);
        for (var i = 0; i < layers.Count; i++)
        {
            var seen = fromMiddle * kinds[i % kinds.Length].Passes;
            if (Repeats) seen = MathF.IEEERemainder(seen, width);
            // The second row joins the first where that ends.
            if (i >= kinds.Length) seen += seen > 0 ? -width : width;
            layers[i].Node.MoveTo(seen - fromMiddle, 0);
        }
    }
}
