using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Copies of a vector with one part replaced.</summary>
public static class Vector
{
    public static Vec3 X(Vec3 target, float x) => target.WithX(x);
    public static Vec3 Y(Vec3 target, float y) => target.WithY(y);
    public static Vec3 Z(Vec3 target, float z) => target.WithZ(z);
}
