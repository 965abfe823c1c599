namespace Hourgate.Engine;

/// <summary>A picture from the atlases, stretched to its widget; edges with borders keep their size.</summary>
[MainSetting(nameof(SpriteName))]
public class UISprite : UIWidget
{
    string? name;
    Sprite? sprite;

    [Names("sprite")]
    public string? SpriteName
    {
        get => name;
        set
        {
            if (name == value) return;
            name = value;
            sprite = Host.Sprites.Find(value);
        }
    }

    public Sprite? Sprite => sprite;
    public override Vec2? NaturalSize => sprite == null ? null : new(sprite.Width, sprite.Height);
    public bool FlipX { get; set; }
    public bool FlipY { get; set; }

    /// <summary>Adds its light to what lies beneath instead of covering it.</summary>
    public bool Glows { get; set; }

    public FillKind Fill { get; set; }

    /// <summary>How much of the picture shows, from 0 to 1, along <see cref="Fill"/>.</summary>
    public float FillAmount { get; set; } = 1;

    /// <summary>Takes the size of the drawing.</summary>
    public void MakePixelPerfect()
    {
        if (sprite != null) (Width, Height) = (sprite.Width, sprite.Height);
    }

    protected internal override void Draw(DrawList list, in Look look)
    {
        if (sprite == null || look.Alpha <= 0) return;
        var ink = new Ink(Colour, look.Alpha);
        if (Glows) ink = ink.Glowing;
        SpriteDrawing.Draw(list, sprite, this, look.At, ink);
    }
}

/// <summary>The direction in which a partly shown sprite grows.</summary>
public enum FillKind { None, Right, Left, Up, Down, Clockwise, Anticlockwise }
