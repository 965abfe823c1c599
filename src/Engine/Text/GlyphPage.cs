/*
 * Packs glyph masks into a square texture, in rows from left to right, and keeps their opacities
 * in memory. TryAdd copies a mask there and widens the range of changed lines, which the next
 * Upload sends. When it returns false, GlyphCache starts another page.
 */
using System.Buffers;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Hourgate.Engine;

/// <summary>A texture that glyphs are added to row by row; only changed lines go to the graphics card.</summary>
sealed class GlyphPage() : Texture("glyphs", Side, Side)
{
    public const int Side = 1024;

    /// <summary>Rows that go to the graphics card at a time.</summary>
    const int Strip = 64;

    readonly byte[] opacities = new byte[Side * Side];
    int left = 1, top = 1, rowHeight;
    /// <summary>
    /// Runs up to but not including changedTo; Side and 0 are an empty range that Min and Max can
    /// widen.
    /// </summary>
    int changedFrom = Side, changedTo;

    public override bool IsReady => true;

    public bool TryAdd(GlyphMask mask, out Glyph glyph)
    {
        glyph = default;
        // One pixel stays free around each glyph, so a mask of at most Side - 2 fits an empty
        // page.
        if (left + mask.Width + 1 > Side) (left, top, rowHeight) = (1, top + rowHeight + 1, 0);
        if (top + mask.Height + 1 > Side) return false;
        for (var y = 0; y < mask.Height; y++) mask.Pixels.AsSpan(y * mask.Width, mask.Width).CopyTo(opacities.AsSpan((top + y) * Side + left));
        // Top counts downwards, the box upwards: Top -10 and Height 12 give -2 to 10.
        var box = new Box(mask.Left, -mask.Top - mask.Height, mask.Left + mask.Width, -mask.Top);
        glyph = new(this, box, left / (float)Side, top / (float)Side, (left + mask.Width) / (float)Side, (top + mask.Height) / (float)Side);
        (changedFrom, changedTo) = (Math.Min(changedFrom, top), Math.Max(changedTo, top + mask.Height));
        left += mask.Width + 1;
        rowHeight = Math.Max(rowHeight, mask.Height);
        return true;
    }

    public void Renew() => (changedFrom, changedTo) = (0, Side);

    internal override Texture2D Upload(GraphicsDevice device)
    {
        if (Uploaded == null)
        {
            Uploaded = new Texture2D(device, Side, Side, false, SurfaceFormat.Color);
            (changedFrom, changedTo) = (0, Side);
        }
        for (; changedFrom < changedTo; changedFrom += Strip) Send(Uploaded, changedFrom, Math.Min(Strip, changedTo - changedFrom));
        (changedFrom, changedTo) = (Side, 0);
        return Uploaded;
    }

    /// <summary>In white: a letter gets its colour where it is drawn.</summary>
    void Send(Texture2D to, int top, int rows)
    {
        var strip = ArrayPool<uint>.Shared.Rent(Side * Strip);
        // Opacity 0x80 becomes 0x80808080, equal in all four channels.
        for (var i = 0; i < rows * Side; i++) strip[i] = opacities[top * Side + i] * 0x01010101u;
        // The rented array may be longer than asked, so the count is given.
        to.SetData(0, new Rectangle(0, top, Side, rows), strip, 0, rows * Side);
        ArrayPool<uint>.Shared.Return(strip);
    }
}
