namespace Hourgate.Engine;

/// <summary>A texture of no atlas, such as a picture from the web, stretched over its widget.</summary>
public sealed class UITexture : UIWidget
{
    public Texture? Texture { get; set; }

    /// <summary>
    /// The part of the texture that shows, in parts of its size, (0, 0) being its lower left corner. Moving it
    /// scrolls textures that tile.
    /// </summary>
    public Box Part { get; set; } = new(0, 0, 1, 1);

    protected internal override void Draw(DrawList list, in Look look)
    {
        if (Texture is not { } texture || look.Alpha <= 0) return;
        list.Add(texture, look.At, Area, Part.Left, 1 - Part.Top, Part.Right, 1 - Part.Bottom, new(Colour, look.Alpha));
    }
}
