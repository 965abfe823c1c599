namespace Hourgate.Engine;

/// <summary>A box on the screen with a size, a colour and an opacity that all below it share.</summary>
public class UIWidget : Drawable, IFadable
{
    public virtual float Width { get; set; }
    public virtual float Height { get; set; }
    public Colour Colour { get; set; } = Colour.White;
    public float Alpha { get; set; } = 1;

    /// <summary>The point of the box at the node's origin: (0, 0) is its lower left corner, (1, 1) its upper right.</summary>
    public Vec2 Pivot { get; set; } = new(0.5f, 0.5f);

    /// <summary>The box in the node's coordinates.</summary>
    public Box Area => new(-Pivot.X * Width, -Pivot.Y * Height, (1 - Pivot.X) * Width, (1 - Pivot.Y) * Height);

    /// <summary>The size that suits what it shows, such as that of the drawing or the text; none: any.</summary>
    public virtual Vec2? NaturalSize => null;

    protected internal override Box Extent => Area;

    protected internal override void Draw(DrawList list, in Look look) { }
}
