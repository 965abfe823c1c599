namespace Hourgate.Engine;

/// <summary>Moves, turns and scales points of the plane: (x, y) becomes (A·x + C·y + X, B·x + D·y + Y).</summary>
public readonly record struct Affine(float A, float B, float C, float D, float X, float Y)
{
    public static Affine Identity => new(1, 0, 0, 1, 0, 0);

    public static Affine Place(float x, float y, float degrees, float scaleX, float scaleY)
    {
        if (degrees == 0) return new(scaleX, 0, 0, scaleY, x, y);
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(cos * scaleX, sin * scaleX, -sin * scaleY, cos * scaleY, x, y);
    }

    /// <summary>First the right side, then the left: a child's placement times within its parent's.</summary>
    public static Affine operator *(in Affine p, in Affine c) => new(
        p.A * c.A + p.C * c.B, p.B * c.A + p.D * c.B,
        p.A * c.C + p.C * c.D, p.B * c.C + p.D * c.D,
        p.A * c.X + p.C * c.Y + p.X, p.B * c.X + p.D * c.Y + p.Y);

    public Vec2 Apply(float x, float y) => new(A * x + C * y + X, B * x + D * y + Y);
    public Vec2 Apply(Vec2 p) => Apply(p.X, p.Y);

    /// <summary>By how much areas grow: below 0 in a mirror image, 0 for what is squashed flat.</summary>
    public float Determinant => A * D - B * C;

    /// <summary>How long a unit becomes that lay along x, or along y.</summary>
    public float ScaleX => MathF.Sqrt(A * A + B * B);
    public float ScaleY => MathF.Sqrt(C * C + D * D);

    /// <summary>Undoes this; a placement squashed flat has no way back and yields the identity.</summary>
    public Affine Inverse()
    {
        var det = Determinant;
        if (det == 0) return Identity;
        float a = D / det, b = -B / det, c = -C / det, d = A / det;
        return new(a, b, c, d, -(a * X + c * Y), -(b * X + d * Y));
    }

    /// <summary>The upright box around a turned one.</summary>
    public Box Bounds(in Box box)
    {
        float hw = box.Width / 2, hh = box.Height / 2;
        var centre = Apply(box.Centre);
        float w = Math.Abs(A) * hw + Math.Abs(C) * hh, h = Math.Abs(B) * hw + Math.Abs(D) * hh;
        return new(centre.X - w, centre.Y - h, centre.X + w, centre.Y + h);
    }
}
