namespace Hourgate.Engine;

/// <summary>A named piece of an atlas page.</summary>
public sealed class Sprite
{
    public required string Name { get; init; }
    public required Texture Texture { get; init; }

    /// <summary>The piece of the texture, as parts of its size; V0 is the upper edge.</summary>
    public required float U0 { get; init; }
    public required float V0 { get; init; }
    public required float U1 { get; init; }
    public required float V1 { get; init; }

    /// <summary>The size of the drawing as its author sees it, in units.</summary>
    public required float Width { get; init; }
    public required float Height { get; init; }

    /// <summary>
    /// The part of the drawing that the piece covers, in units from the drawing's centre: empty margins are cut
    /// off before packing.
    /// </summary>
    public required Box Area { get; init; }

    /// <summary>What keeps its size when the sprite is stretched, in units from each edge; all 0: it just scales.</summary>
    public Borders Borders { get; init; }
}

/// <summary>Widths of the four edges of a stretchable sprite, in units.</summary>
public readonly record struct Borders(float Left, float Top, float Right, float Bottom)
{
    public bool Any => Left + Top + Right + Bottom > 0;
}
