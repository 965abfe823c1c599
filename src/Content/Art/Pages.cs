using Hourgate.Engine;

namespace Hourgate.Content;

readonly record struct Place(int Page, int X, int Y);

/// <summary>Puts rasters onto pages, in shelves.</summary>
sealed class Pages(int width)
{
    // High enough to hold the whole interface: each change of page while drawing costs a call.
    const int Height = 4096;

    static readonly int[] Widths = [.. Enumerable.Range(4, 29).Select(n => n * 64)];

    // Larger ones get a page of their own, which the game loads only when it shows them.
    const int Large = 1024;

    // Each sprite's edge goes on around it, so that neither smoothing nor the two next smaller sizes of the page
    // mix neighbours in. Places are multiples of it for the same reason.
    const int Padding = 4;

    sealed record Page(int Width, bool Tiles, List<(Raster Raster, int X, int Y)> Content)
    {
        public int Height { get; set; }
    }

    readonly List<Page> pages = [];
    int shared = -1, shelfX, shelfY;

    /// <summary>
    /// Finds the width that takes the fewest pages, and of those the one that takes the least memory. The rasters
    /// should come tallest first.
    /// </summary>
    public static (Pages Pages, Place[] Places) Arrange((Raster Raster, bool Tiles)[] rasters) =>
        Widths.Select(width => new Pages(width))
            .Select(tried => (tried, rasters.Select(r => tried.Put(r.Raster, r.Tiles)).ToArray()))
            .MinBy(found => (found.tried.pages.Count, found.tried.pages.Sum(page => (long)page.Width * page.Height)));

    Place Put(Raster raster, bool tiles)
    {
        if (tiles) return Alone(raster, raster.Width, raster.Height, 0, tiles);
        int cellWidth = Cell(raster.Width), height = Cell(raster.Height);
        if (raster.Width > Large || raster.Height > Large || cellWidth > width) return Alone(raster, cellWidth, height, Padding, tiles);

        if (shared >= 0 && shelfX + cellWidth > width) (shelfX, shelfY) = (0, pages[shared].Height);
        if (shared < 0 || shelfY + height > Height)
        {
            pages.Add(new(width, false, []));
            (shared, shelfX, shelfY) = (pages.Count - 1, 0, 0);
        }
        var page = pages[shared];
        var place = new Place(shared, shelfX + Padding, shelfY + Padding);
        page.Content.Add((raster, place.X, place.Y));
        page.Height = Math.Max(page.Height, shelfY + height);
        shelfX += cellWidth;
        return place;
    }

    public AtlasPage[] Pack()
    {
        var packed = new AtlasPage[pages.Count];
        Parallel.For(0, packed.Length, i => packed[i] = Pack(pages[i]));
        return packed;
    }

    Place Alone(Raster raster, int ownWidth, int height, int at, bool tiles)
    {
        pages.Add(new(ownWidth, tiles, [(raster, at, at)]) { Height = height });
        return new(pages.Count - 1, at, at);
    }

    static int Cell(int length) => (length + 2 * Padding + Padding - 1) / Padding * Padding;

    static AtlasPage Pack(Page page)
    {
        var pixels = new byte[page.Width * page.Height * 4];
        foreach (var (raster, x, y) in page.Content) Draw(page, pixels, raster, x, y, page.Tiles ? 0 : Padding);
        return AtlasPage.Pack(page.Width, page.Height, page.Tiles, pixels);
    }

    static void Draw(Page page, byte[] pixels, Raster raster, int x, int y, int padding)
    {
        for (var row = -padding; row < raster.Height + padding; row++)
        {
            var from = raster.Pixels.AsSpan(Math.Clamp(row, 0, raster.Height - 1) * raster.Width * 4, raster.Width * 4);
            var to = pixels.AsSpan(((y + row) * page.Width + x - padding) * 4, (raster.Width + 2 * padding) * 4);
            from.CopyTo(to[(padding * 4)..]);
            for (var i = 0; i < padding; i++)
            {
                from[..4].CopyTo(to[(i * 4)..]);
                from[^4..].CopyTo(to[^((i + 1) * 4)..]);
            }
        }
    }
}
