namespace Hourgate.Engine;

/// <summary>One figure of the lists: a rig, its proportions, and the pictures that hang on the bones.</summary>
public sealed class FigureData
{
    public required string Name { get; init; }
    public required FigureRig Rig { get; init; }

    /// <summary>Proportions against the rig, as fae are slender and wolves broad.</summary>
    public required Vec2 Build { get; init; }

    /// <summary>Back to front.</summary>
    public required FigurePart[] Parts { get; init; }

    public Box Body => new(Rig.Body.Left * Build.X, Rig.Body.Bottom * Build.Y, Rig.Body.Right * Build.X, Rig.Body.Top * Build.Y);
}

/// <summary>A picture on a bone.</summary>
public sealed class FigurePart
{
    public required string Sprite { get; init; }
    public required int Bone { get; init; }

    /// <summary>The picture's centre, from the joint.</summary>
    public required Vec2 Centre { get; init; }

    public bool Mirrored { get; init; }
    public Colour Tint { get; init; } = Colour.White;

    /// <summary>Drawn only while all of these marks are set, and none of the others.</summary>
    public byte Needs { get; init; }
    public byte Avoids { get; init; }

    /// <summary>Lies on the ground: it neither turns nor tilts with the figure.</summary>
    public bool IsShadow { get; init; }
}
