using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Copies of a vector with one part replaced.</summary>
public static class Vector
{
    public static Vec3 X(Vec3 target, float x) => new(x, target.Y, target.Z);
    public static Vec3 Y(Vec3 target, float y) => new(target.X, y, target.Z);
    public static Vec3 Z(Vec3 target, float z) => new(target.X, target.Y, z);
}
