/*
 * Renders SVG markup to the pixels that go onto an atlas page. Draw paints the whole drawing at
 * its scale, Covered finds the box of visible pixels, and Cut copies that box with its margin out
 * of the bitmap. Part and the uncropped size in units let AtlasPacker place the sprite where it
 * stood in the drawing.
 */
using System.Runtime.InteropServices;
using SkiaSharp;
using Svg.Skia;

namespace Hourgate.Content;

/// <summary>A drawing as premultiplied RGBA pixels, and the part of it that they cover, in pixels from its upper left corner.</summary>
sealed record Raster(byte[] Pixels, SKRectI Part, float UnitWidth, float UnitHeight)
{
    // Two clear pixels around the outline let the graphics card smooth its edge, also at half size.
    const int Margin = 2;

    public int Width => Part.Width;
    public int Height => Part.Height;

    public static Raster Draw(Drawing drawing)
    {
        using var svg = SKSvg.CreateFromSvg(drawing.Svg);
        var picture = svg.Picture ?? throw new InvalidDataException("expected an SVG drawing");
        var size = picture.CullRect;
        // The 0.01 absorbs float error: a product of 15.00001 gives 15 pixels, not 16.
        int width = (int)MathF.Ceiling(size.Width * drawing.PixelsPerUnit - 0.01f), height = (int)MathF.Ceiling(size.Height * drawing.PixelsPerUnit - 0.01f);
        if (width <= 0 || height <= 0) throw new InvalidDataException("expected a drawing with a size (viewBox)");

        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.Scale(drawing.PixelsPerUnit);
        canvas.DrawPicture(picture);
        canvas.Flush();

        var whole = new SKRectI(0, 0, width, height);
        var part = drawing.Crop && !drawing.Borders.Any ? Covered(bitmap.GetPixelSpan(), width, height) : whole;
        // Grows the box before clipping it, so the margin ends at the drawing's edge. Tiles take
        // the full width, or their repeat would show a seam.
        part.Inflate(Margin, Margin);
        if (drawing.Tiles) (part.Left, part.Right) = (0, width);
        part.Intersect(whole);
        return new(Cut(bitmap.GetPixelSpan(), width, part), part, size.Width, size.Height);
    }

    /// <summary>The smallest box around everything visible; one pixel where there is nothing.</summary>
    static SKRectI Covered(ReadOnlySpan<byte> pixels, int width, int height)
    {
        int left = width, top = -1, right = 0, bottom = 0;
        for (var y = 0; y < height; y++)
        {
            // Premultiplied pixels that are fully clear are zero in all four bytes, so one uint
            // compare tests a pixel.
            var row = MemoryMarshal.Cast<byte, uint>(pixels.Slice(y * width * 4, width * 4));
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            if (top < 0) top = y;
            bottom = y + 1;
            left = Math.Min(left, first);
            // Right and bottom are exclusive: visible columns 3 to 7 give left 3, right 8.
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
        }
        return top < 0 ? new(0, 0, 1, 1) : new(left, top, right, bottom);
    }

    static byte[] Cut(ReadOnlySpan<byte> pixels, int width, SKRectI part)
    {
        // Rows are packed without gaps, as AtlasPacker hashes and Pages copies them.
        var cut = new byte[part.Width * part.Height * 4];
        for (var y = 0; y < part.Height; y++)
            pixels.Slice(((part.Top + y) * width + part.Left) * 4, part.Width * 4).CopyTo(cut.AsSpan(y * part.Width * 4));
        return cut;
    }
}
