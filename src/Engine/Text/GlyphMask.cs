namespace Hourgate.Engine;

/// <summary>Opacities of a glyph. Left and top are pixels from the pen, top counted downwards from the baseline.</summary>
sealed record GlyphMask(byte[] Pixels, int Width, int Height, int Left, int Top)
{
    const float Far = 1e10f;

    /// <summary>The shape with a stroke of some pixels on all sides and round corners, for outlines.</summary>
    public GlyphMask Grow(float stroke)
    {
        var margin = (int)MathF.Ceiling(stroke) + 1;
        int width = Width + 2 * margin, height = Height + 2 * margin;
        var distances = new float[width * height];
        Array.Fill(distances, Far);
        for (var y = 0; y < Height; y++)
            for (var x = 0; x < Width; x++)
                if (Pixels[y * Width + x] is > 0 and var opacity)
                {
                    // A pixel less than half covered lies that much outside the edge.
                    var outside = Math.Max(0, 0.5f - opacity / 255f);
                    distances[(y + margin) * width + x + margin] = outside * outside;
                }
        for (var x = 0; x < width; x++) Spread(distances, x, width, height);
        for (var y = 0; y < height; y++) Spread(distances, y * width, 1, width);
        var pixels = new byte[width * height];
        for (var i = 0; i < pixels.Length; i++) pixels[i] = (byte)Math.Clamp((stroke + 0.5f - MathF.Sqrt(distances[i])) * 255, 0, 255);
        return new(pixels, width, height, Left - margin, Top - margin);
    }

    /// <summary>
    /// Lowers each squared distance in a row to the least that any other pixel of the row allows. Each pixel stands
    /// for a parabola; the row ends up as their lower edge, found in one pass (Felzenszwalb and Huttenlocher).
    /// </summary>
    static void Spread(float[] distances, int start, int step, int count)
    {
        Span<float> old = stackalloc float[count];
        Span<float> from = stackalloc float[count + 1];
        Span<int> lowest = stackalloc int[count];
        for (var i = 0; i < count; i++) old[i] = distances[start + i * step];
        var last = 0;
        (lowest[0], from[0], from[1]) = (0, float.MinValue, float.MaxValue);
        for (var i = 1; i < count; i++)
        {
            float meet;
            while ((meet = Meet(old, lowest[last], i)) <= from[last]) last--;
            last++;
            (lowest[last], from[last], from[last + 1]) = (i, meet, float.MaxValue);
        }
        for (int i = 0, at = 0; i < count; i++)
        {
            while (from[at + 1] < i) at++;
            var away = i - lowest[at];
            distances[start + i * step] = old[lowest[at]] + away * away;
        }
    }

    static float Meet(Span<float> old, int a, int b) => (old[b] - old[a] + (float)(b * b - a * a)) / (2 * (b - a));
}
