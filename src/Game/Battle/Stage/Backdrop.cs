using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The world behind a battle: four layers, of which the far ones go along with the viewer.</summary>
public sealed class Backdrop : Component
{
    /// <summary>From back to front, with the part of the way that each passes by.</summary>
    static readonly (string Name, float Passes)[] kinds = [("sky", 0), ("hills", 0.2f), ("trees", 0.6f), ("ground", 1)];

    readonly UISprite[] layers = new UISprite[kinds.Length];

    /// <summary>One of the drawings "bg-…"; those without are left as they are.</summary>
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

    /// <summary>How far the field has moved from its start.</summary>
    public float Way { get; set; }

    protected override void OnCreated()
    {
        for (var i = 0; i < layers.Length; i++)
        {
            layers[i] = new Node(kinds[i].Name, Node).Add<UISprite>();
            (layers[i].Width, layers[i].Height, layers[i].Depth) = (1350, 630, i);
        }
    }

    protected override void OnLateFrame()
    {
        for (var i = 0; i < layers.Length; i++) layers[i].Node.MoveTo(-Way * (1 - kinds[i].Passes), 0);
    }
}
