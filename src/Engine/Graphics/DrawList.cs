using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Hourgate.Engine;

/// <summary>
/// One frame's picture as quads, back to front, cut into batches wherever texture or clip change. Filled
/// without a graphics card, so tests can look at it.
/// </summary>
public sealed partial class DrawList
{
    /// <summary>With an opacity below 1 it is a piece of something whole: see <see cref="BeginWhole"/>.</summary>
    public readonly record struct Batch(Texture Texture, Box? Clip, int FirstQuad, int Quads, float Opacity);

    // Not quite 1, where rounding might cut it off.
    const float Farthest = 0.99f;

    List<Batch> batches = [];
    VertexPositionColorTexture[] vertices = new VertexPositionColorTexture[4096 * 4];
    Texture? texture;
    Box? clip;
    int first;
    float opacity = 1, depth = Farthest;

    /// <summary>Whether all pixels are there.</summary>
    internal bool IsReady => batches.TrueForAll(static batch => batch.Texture.IsReady);

    public int Quads { get; private set; }
    public IReadOnlyList<Batch> Batches => batches;
    internal VertexPositionColorTexture[] Vertices => vertices;

    /// <summary>The box of the screen that what follows is cut to; none: all of it.</summary>
    public Box? Clip
    {
        get => clip;
        set
        {
            if (clip == value) return;
            Close();
            clip = value;
        }
    }

    public void Clear()
    {
        batches.Clear();
        (Quads, first, texture, clip, opacity, depth) = (0, 0, null, null, 1, Farthest);
    }

    /// <summary>
    /// What follows is one thing of many parts, and half transparent as a whole: each pixel takes only the first part
    /// that covers it. So they come from front to back; painted one over the other, the hidden ones would show.
    /// </summary>
    public void BeginWhole(float opacity)
    {
        Close();
        this.opacity = opacity;
        depth -= 1f / 65536; // nearer than all before, and the same for all its parts
    }

    public void EndWhole()
    {
        Close();
        opacity = 1;
    }

    /// <summary>Room for one quad of the texture, to be filled in the order lower left, upper left, upper right, lower right.</summary>
    internal Span<VertexPositionColorTexture> Take(Texture from)
    {
        if (texture != from)
        {
            Close();
            texture = from;
        }
        if ((Quads + 1) * 4 > vertices.Length) Array.Resize(ref vertices, vertices.Length * 2);
        return vertices.AsSpan(Quads++ * 4, 4);
    }

    /// <summary>An upright piece of a texture, placed by <paramref name="at"/>. Opacity comes premultiplied.</summary>
    public void Add(Texture from, in Affine at, in Box box, float u0, float v0, float u1, float v1, Ink ink)
    {
        var quad = Take(from);
        float ax = at.A * box.Left, bx = at.B * box.Left, ar = at.A * box.Right, br = at.B * box.Right;
        float cb = at.C * box.Bottom + at.X, db = at.D * box.Bottom + at.Y, ct = at.C * box.Top + at.X, dt = at.D * box.Top + at.Y;
        Set(ref quad[0], ax + cb, bx + db, u0, v1, ink);
        Set(ref quad[1], ax + ct, bx + dt, u0, v0, ink);
        Set(ref quad[2], ar + ct, br + dt, u1, v0, ink);
        Set(ref quad[3], ar + cb, br + db, u1, v1, ink);
    }

    /// <summary>A sprite as drawn, its centre at the placement's origin.</summary>
    public void Add(Sprite sprite, in Affine at, Ink ink) =>
        Add(sprite.Texture, at, sprite.Area, sprite.U0, sprite.V0, sprite.U1, sprite.V1, ink);

    /// <summary>Any four corners, as beams, trails and round fills need them.</summary>
    public void Add(Texture from, in Corner lowerLeft, in Corner upperLeft, in Corner upperRight, in Corner lowerRight)
    {
        var quad = Take(from);
        Set(ref quad[0], lowerLeft.At.X, lowerLeft.At.Y, lowerLeft.U, lowerLeft.V, lowerLeft.Ink);
        Set(ref quad[1], upperLeft.At.X, upperLeft.At.Y, upperLeft.U, upperLeft.V, upperLeft.Ink);
        Set(ref quad[2], upperRight.At.X, upperRight.At.Y, upperRight.U, upperRight.V, upperRight.Ink);
        Set(ref quad[3], lowerRight.At.X, lowerRight.At.Y, lowerRight.U, lowerRight.V, lowerRight.Ink);
    }

    /// <summary>Ends the batch that is being filled; the last one, too, before anyone draws the list.</summary>
    internal void Close()
    {
        if (texture != null && Quads > first) batches.Add(new(texture, clip, first, Quads - first, opacity));
        first = Quads;
    }

    void Set(ref VertexPositionColorTexture vertex, float x, float y, float u, float v, Ink ink)
    {
        vertex.Position = new Vector3(x, y, depth);
        vertex.TextureCoordinate = new Vector2(u, v);
        vertex.Color = ink.Packed;
    }
}

/// <summary>One corner of a free quad, in screen coordinates.</summary>
public readonly record struct Corner(Vec2 At, float U, float V, Ink Ink);

/// <summary>
/// A colour ready for the graphics card: premultiplied. One that glows adds its light to what lies beneath instead of
/// covering it.
/// </summary>
public readonly record struct Ink
{
    internal readonly Color Packed;

    public Ink(in Colour colour, float alpha = 1, bool glows = false)
    {
        var a = Math.Clamp(colour.A * alpha, 0, 1);
        Packed = new Color(colour.R * a, colour.G * a, colour.B * a, glows ? 0 : a);
    }

    public bool IsClear => Packed.PackedValue == 0;
}
