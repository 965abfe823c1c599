namespace Hourgate.Engine;

/// <summary>An upright rectangle; y points up, so <see cref="Top"/> is the larger value.</summary>
public readonly record struct Box(float Left, float Bottom, float Right, float Top)
{
    /// <summary>The box that contains nothing and that any point enlarges.</summary>
    public static Box Empty => new(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);

    public static Box Around(float width, float height) => new(-width / 2, -height / 2, width / 2, height / 2);
    public static Box Around(Vec2 middle, Vec2 size) => Around(size.X, size.Y).Offset(middle);

    public float Width => Right - Left;
    public float Height => Top - Bottom;
    public Vec2 Centre => new((Left + Right) / 2, (Bottom + Top) / 2);
    public bool IsEmpty => Right <= Left || Top <= Bottom;

    public bool Contains(Vec2 p) => p.X >= Left && p.X <= Right && p.Y >= Bottom && p.Y <= Top;
    public bool Overlaps(in Box other) => Left < other.Right && other.Left < Right && Bottom < other.Top && other.Bottom < Top;

    /// <summary>Whether two boxes meet; true also for two that only share an edge or a corner.</summary>
    public bool Touches(in Box other) => Left <= other.Right && other.Left <= Right && Bottom <= other.Top && other.Bottom <= Top;

    public Box Intersect(in Box o) => new(Math.Max(Left, o.Left), Math.Max(Bottom, o.Bottom), Math.Min(Right, o.Right), Math.Min(Top, o.Top));
    public Box Union(in Box o) => new(Math.Min(Left, o.Left), Math.Min(Bottom, o.Bottom), Math.Max(Right, o.Right), Math.Max(Top, o.Top));
    public Box Offset(Vec2 by) => new(Left + by.X, Bottom + by.Y, Right + by.X, Top + by.Y);
}
