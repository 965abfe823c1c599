using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>A drawing on its way into an atlas: whole SVG markup, and the pixels to spend on each unit.</summary>
public sealed record Drawing(string Name, string Svg, float PixelsPerUnit)
{
    /// <summary>What keeps its size when the sprite is stretched.</summary>
    public Borders Borders { get; init; }

    /// <summary>Repeats along x without a seam; gets a page of its own.</summary>
    public bool Tiles { get; init; }

    /// <summary>
    /// Cuts off the empty margins; the sprite remembers where it belongs. Stretchable sprites keep theirs, since
    /// borders are measured from the drawing's edge.
    /// </summary>
    public bool Crop { get; init; } = true;
}
