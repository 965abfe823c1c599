using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Hourgate.Engine;

/// <summary>A texture that glyphs are added to row by row; only changed lines go to the graphics card.</summary>
sealed class GlyphPage() : Texture("glyphs", Side, Side)
{
    public const int Side = 1024;

    readonly byte[] pixels = new byte[Side * Side * 4];
    int left = 1, top = 1, rowHeight;
    int changedFrom = Side, changedTo;

    public override bool IsReady => true;

    public bool TryAdd(GlyphMask mask, out Glyph glyph)
    {
        glyph = default;
        if (left + mask.Width + 1 > Side) (left, top, rowHeight) = (1, top + rowHeight + 1, 0);
        if (top + mask.Height + 1 > Side) return false;
        for (var y = 0; y < mask.Height; y++)
            for (var x = 0; x < mask.Width; x++)
                pixels.AsSpan(((top + y) * Side + left + x) * 4, 4).Fill(mask.Pixels[y * mask.Width + x]);
        var box = new Box(mask.Left, -mask.Top - mask.Height, mask.Left + mask.Width, -mask.Top);
        glyph = new(this, box, left / (float)Side, top / (float)Side, (left + mask.Width) / (float)Side, (top + mask.Height) / (float)Side);
        (changedFrom, changedTo) = (Math.Min(changedFrom, top), Math.Max(changedTo, top + mask.Height));
        left += mask.Width + 1;
        rowHeight = Math.Max(rowHeight, mask.Height);
        return true;
    }

    internal override Texture2D Upload(GraphicsDevice device)
    {
        if (Uploaded == null)
        {
            Uploaded = new Texture2D(device, Side, Side, false, SurfaceFormat.Color);
            (changedFrom, changedTo) = (0, Side);
        }
        if (changedTo > changedFrom)
            Uploaded.SetData(0, new Rectangle(0, changedFrom, Side, changedTo - changedFrom), pixels, changedFrom * Side * 4, (changedTo - changedFrom) * Side * 4);
        (changedFrom, changedTo) = (Side, 0);
        return Uploaded;
    }
}
