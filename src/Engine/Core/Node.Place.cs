namespace Hourgate.Engine;

/// <summary>Where a node stands, in its parent's coordinates and on the screen.</summary>
public sealed partial class Node
{
    public Vec3 Position;
    public Vec3 Scale = Vec3.One;

    /// <summary>Degrees in the plane, anticlockwise.</summary>
    public float Angle;

    /// <summary>How far it is drawn above its position: buttons rise and sink without moving anybody's numbers.</summary>
    internal float Lift;

    /// <summary>Degrees about the upright axis; drawn as a narrowing, and as a mirror image past 90.</summary>
    public float Turn;

    internal Affine Placement => Place(Lift);

    /// <summary>Where the pointer finds it: a button doesn't rise away from under that.</summary>
    internal Affine RestingPlacement => Place(0);

    internal Affine WorldPlacement => Parent == null ? Placement : Parent.WorldPlacement * Placement;

    /// <summary>
    /// Where this stands in the coordinates of a node above it. Going by way of the screen won't do: an opening popup
    /// may have no size there yet.
    /// </summary>
    internal Affine PlacementIn(Node above) => this == above ? Affine.Identity : Parent!.PlacementIn(above) * Placement;

    public Vec3 WorldPosition
    {
        get => Parent?.ToWorld(Position) ?? Position;
        set => Position = Parent?.ToLocal(value) ?? value;
    }

    public float WorldAngle
    {
        get => Parent == null ? Angle : Parent.WorldAngle + Parent.Sense * Angle;
        set => Angle = Parent == null ? value : Parent.Sense * (value - Parent.WorldAngle);
    }

    public Vec3 WorldScale
    {
        get
        {
            var above = ScaleAbove;
            return new(above.X * Scale.X, above.Y * Scale.Y, above.Z * Scale.Z);
        }
        set
        {
            var above = ScaleAbove;
            Scale = new(Ratio(value.X, above.X), Ratio(value.Y, above.Y), Ratio(value.Z, above.Z));
            static float Ratio(float own, float above) => above == 0 ? own : own / above;
        }
    }

    public Vec3 ToWorld(Vec3 local)
    {
        var p = WorldPlacement.Apply(local.X, local.Y);
        return new(p.X, p.Y, local.Z);
    }

    public Vec3 ToLocal(Vec3 world)
    {
        var p = WorldPlacement.Inverse().Apply(world.X, world.Y);
        return new(p.X, p.Y, world.Z);
    }

    /// <summary>Sets the position, keeping z.</summary>
    public void MoveTo(float x, float y) => Position = new(x, y, Position.Z);

    Vec3 ScaleAbove
    {
        get
        {
            if (Parent == null) return Vec3.One;
            var scale = Parent.WorldScale;
            return new(scale.X * Parent.Narrowing, scale.Y, scale.Z);
        }
    }

    Affine Place(float lift) => Affine.Place(Position.X, Position.Y + lift, Angle, Scale.X * Narrowing, Scale.Y);

    float Narrowing => Turn == 0 ? 1 : MathF.Cos(Turn * MathF.PI / 180);

    /// <summary>Which way children turn on the screen: -1 where they are seen in a mirror.</summary>
    float Sense => WorldPlacement.Determinant < 0 ? -1 : 1;
}
