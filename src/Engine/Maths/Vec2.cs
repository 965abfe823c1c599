namespace Hourgate.Engine;

/// <summary>A point or direction in the plane; y points up.</summary>
public readonly struct Vec2(float x, float y) : IEquatable<Vec2>
{
    public readonly float X = x;
    public readonly float Y = y;

    public static Vec2 Zero => default;
    public static Vec2 One => new(1, 1);

    public float Length => MathF.Sqrt(X * X + Y * Y);
    public float SquaredLength => X * X + Y * Y;

    /// <summary>Degrees, anticlockwise from the right.</summary>
    public float Angle => MathF.Atan2(Y, X) * 180 / MathF.PI;

    public static Vec2 operator +(Vec2 a, Vec2 b) => new(a.X + b.X, a.Y + b.Y);
    public static Vec2 operator -(Vec2 a, Vec2 b) => new(a.X - b.X, a.Y - b.Y);
    public static Vec2 operator -(Vec2 a) => new(-a.X, -a.Y);
    public static Vec2 operator *(Vec2 a, float k) => new(a.X * k, a.Y * k);
    public static Vec2 operator /(Vec2 a, float k) => new(a.X / k, a.Y / k);
    public static implicit operator Vec3(Vec2 a) => new(a.X, a.Y, 0);

    public static Vec2 Lerp(Vec2 a, Vec2 b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);

    /// <summary>Positions count as equal when they are closer than a hundred-thousandth of a unit.</summary>
    public bool Equals(Vec2 other) => (this - other).SquaredLength < 1e-10f;
    public override bool Equals(object? obj) => obj is Vec2 other && Equals(other);
    public override int GetHashCode() => 0; // near-equal values must share a hash; vectors are no dictionary keys
    public static bool operator ==(Vec2 a, Vec2 b) => a.Equals(b);
    public static bool operator !=(Vec2 a, Vec2 b) => !a.Equals(b);
    public override string ToString() => $"({X}, {Y})";
}
