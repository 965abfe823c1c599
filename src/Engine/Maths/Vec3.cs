namespace Hourgate.Engine;

/// <summary>A position, direction or scale. The game is flat: z is carried along, never drawn.</summary>
public readonly struct Vec3(float x, float y, float z = 0) : IEquatable<Vec3>
{
    public readonly float X = x;
    public readonly float Y = y;
    public readonly float Z = z;

    public static Vec3 Zero => default;
    public static Vec3 One => new(1, 1, 1);
    public static Vec3 Right => new(1, 0);
    public static Vec3 Up => new(0, 1);

    public float Length => MathF.Sqrt(SquaredLength);
    public float SquaredLength => X * X + Y * Y + Z * Z;

    /// <summary>The direction, at length 1; zero for a vector too short to have one.</summary>
    public Vec3 Normalized => Length > 0.00001f ? this / Length : Zero;

    public static Vec3 operator +(Vec3 a, Vec3 b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);
    public static Vec3 operator -(Vec3 a, Vec3 b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);
    public static Vec3 operator -(Vec3 a) => new(-a.X, -a.Y, -a.Z);
    public static Vec3 operator *(Vec3 a, float k) => new(a.X * k, a.Y * k, a.Z * k);
    public static Vec3 operator /(Vec3 a, float k) => new(a.X / k, a.Y / k, a.Z / k);
    public static explicit operator Vec2(Vec3 a) => new(a.X, a.Y);

    public static float Dot(Vec3 a, Vec3 b) => a.X * b.X + a.Y * b.Y + a.Z * b.Z;
    public static float Distance(Vec3 a, Vec3 b) => (a - b).Length;
    public static Vec3 Lerp(Vec3 a, Vec3 b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);

    /// <summary>Positions count as equal when they are closer than a hundred-thousandth of a unit.</summary>
    public bool Equals(Vec3 other) => (this - other).SquaredLength < 1e-10f;
    public override bool Equals(object? obj) => obj is Vec3 other && Equals(other);
    public override int GetHashCode() => 0; // near-equal values must share a hash; vectors are no dictionary keys
    public static bool operator ==(Vec3 a, Vec3 b) => a.Equals(b);
    public static bool operator !=(Vec3 a, Vec3 b) => !a.Equals(b);
    public override string ToString() => $"({X}, {Y}, {Z})";
}
