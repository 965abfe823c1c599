using Hourgate.Engine;

namespace Hourgate.Content;

readonly record struct Place(int Page, int X, int Y);

/// <summary>Puts rasters onto pages, in shelves. They should come tallest first.</summary>
sealed class Pages
{
    // High enough to hold the whole interface: each change of page while drawing costs a call.
    const int Width = 2048, Height = 4096;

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

    public Place Put(Raster raster, bool tiles)
    {
        if (tiles) return Alone(raster, raster.Width, raster.Height, 0, tiles);
        int width = Cell(raster.Width), height = Cell(raster.Height);
        if (raster.Width > Large || raster.Height > Large) return Alone(raster, width, height, Padding, tiles);

        if (shared >= 0 && shelfX + width > Width) (shelfX, shelfY) = (0, pages[shared].Height);
        if (shared < 0 || shelfY + height > Height)
        {
            pages.Add(new(Width, false, []));
            (shared, shelfX, shelfY) = (pages.Count - 1, 0, 0);
        }
        var page = pages[shared];
        var place = new Place(shared, shelfX + Padding, shelfY + Padding);
        page.Content.Add((raster, place.X, place.Y));
        page.Height = Math.Max(page.Height, shelfY + height);
        shelfX += width;
        return place;
    }

    public List<AtlasPage> Pack() => [.. pages.AsParallel().AsOrdered().Select(Pack)];

    Place Alone(Raster raster, int width, int height, int at, bool tiles)
    {
        pages.Add(new(width, tiles, [(raster, at, at)]) { Height = height });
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
