namespace Hourgate.Engine;

/// <summary>
/// A living figure: knight, monster, god or a thing with moving parts. It faces left; to the right it is drawn
/// mirrored. A missing figure is a plain box that keeps time like any other.
/// </summary>
[MainSetting(nameof(FigureName))]
public sealed partial class Figure : Drawable, IFadable
{
    string? name;
    FigureData? data;
    FigurePose? pose;
    bool isPosed;

    /// <summary>One of the names in content/figures.</summary>
    [Names("figure")]
    public string? FigureName
    {
        get => name;
        set
        {
            if (name == value) return;
            name = value;
            data = Host.Figures.Find(value);
            pose = data == null ? null : new(data);
            sprites = null;
            if (main.Animation == null) return;
            main.Stop(); // it belongs to the other figure's bones
            Play(main.Name, main.Loops, 0);
        }
    }

    /// <summary>Multiplies the figure's colours. Its opacity is <see cref="Alpha"/> alone.</summary>
    public Colour Colour { get; set => field = value with { A = 1 }; } = Colour.White;

    public float Alpha { get; set; } = 1;

    /// <summary>Light over the whole figure, as a blow leaves it for a moment; 1 doubles its colours.</summary>
    public float Shine { get; set; }

    /// <summary>How far the picture leans back over its feet, in parts of its height. Bones and <see cref="Body"/> don't follow.</summary>
    public float Lean { get; set; }

    /// <summary>Unseen it still keeps time and tells its notices, as one outside the picture has to.</summary>
    public bool Visible { get; set; } = true;

    /// <summary>Drawn facing right.</summary>
    public bool Mirrored { get; set; }

    /// <summary>A soft shadow under the feet. Off where something else draws the shadows, as battles do.</summary>
    public bool HasShadow { get; set; } = true;

    /// <summary>What others aim at, in the node's coordinates.</summary>
    public Box Body => Mirrored ? Facing with { Left = -Facing.Right, Right = -Facing.Left } : Facing;

    Box Facing => data?.Body ?? Placeholder;

    /// <summary>Generous: weapons, wings and a fall reach about a body's height beyond the body.</summary>
    protected internal override Box Extent
    {
        get
        {
            var (body, reach) = (Body, Body.Height);
            return new(body.Left - reach, body.Bottom - reach / 2, body.Right + reach, body.Top + reach);
        }
    }

    protected internal override Box TouchArea => Body;

    /// <summary>As it comes fresh from the pool: idle, unmirrored, untinted, at normal speed.</summary>
    public void Reset()
    {
        (Mirrored, Colour, Alpha, Visible, HasShadow, TimeScale, Aim, Shine, Lean) = (false, Colour.White, 1, true, true, 1, null, 0, 0);
        Play("idle", true, 0);
    }

    protected override void OnCreated()
    {
        if (main.Animation == null) Play("idle", true, 0);
    }

    // Speeds are set for one fight; whoever shows the figure again expects the normal one.
    protected override void OnEnabled() => TimeScale = 1;

    protected override void OnFrame() => Advance(Host.Clock.Delta * TimeScale);
}
