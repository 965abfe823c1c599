namespace Hourgate.Engine;

/// <summary>A picture from the atlases, stretched to its widget; edges with borders keep their size.</summary>
public class UISprite : SpriteWidget
{
    public override Vec2? NaturalSize => Sprite == null ? null : new(Sprite.Width, Sprite.Height);
    public bool FlipX { get; set; }
    public bool FlipY { get; set; }

    public FillKind Fill { get; set; }

    /// <summary>How much of the picture shows, from 0 to 1, along <see cref="Fill"/>.</summary>
    public float FillAmount { get; set; } = 1;

    /// <summary>Brighter than drawn, by this part of its own light.</summary>
    public float Shine { get; set; }

    /// <summary>Takes the size of the drawing.</summary>
    public void MakePixelPerfect()
    {
        if (Sprite != null) (Width, Height) = (Sprite.Width, Sprite.Height);
    }

    protected internal override void Draw(DrawList list, in Look look)
    {
        if (Sprite == null || look.Alpha <= 0) return;
        SpriteDrawing.Draw(list, Sprite, this, look.At, new Ink(Colour, look.Alpha, Glows));
        if (Shine > 0) SpriteDrawing.Draw(list, Sprite, this, look.At, new Ink(Colour, look.Alpha * Shine, glows: true));
    }
}

/// <summary>The direction in which a partly shown sprite grows.</summary>
public enum FillKind { None, Right, Left, Up, Down, Clockwise, Anticlockwise }
