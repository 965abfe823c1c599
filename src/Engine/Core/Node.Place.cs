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

    internal Affine Placement
    {
        get
        {
            var width = Turn == 0 ? Scale.X : Scale.X * MathF.Cos(Turn * MathF.PI / 180);
            return Affine.Place(Position.X, Position.Y + Lift, Angle, width, Scale.Y);
        }
    }

    internal Affine WorldPlacement => Parent == null ? Placement : Parent.WorldPlacement * Placement;

    public Vec3 WorldPosition
    {
        get => Parent?.ToWorld(Position) ?? Position;
        set => Position = Parent?.ToLocal(value) ?? value;
    }

    public float WorldAngle => (Parent?.WorldAngle ?? 0) + Angle;

    public Vec3 WorldScale
    {
        get
        {
            if (Parent == null) return Scale;
            var above = Parent.WorldScale;
            return new(above.X * Scale.X, above.Y * Scale.Y, above.Z * Scale.Z);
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
}
