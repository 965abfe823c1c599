namespace Hourgate.Engine;

/// <summary>Reads atlas pages on background threads and gives those back that haven't been seen for long.</summary>
sealed class AtlasPages(Host host) : IDisposable
{
    /// <summary>Milliseconds that a page is kept unseen: longer than a visit to another screen.</summary>
    const long Kept = 60_000;

    /// <summary>Milliseconds that a large picture on a page of its own is kept unseen. Battles go from world to world, each of 20 MB.</summary>
    const long LargeKept = 15_000;

    /// <summary>
    /// How many pixels a page must have for each of the window before its largest size is never seen. Twice as many would do if
    /// the renderer's sampler didn't look half a size sharper.
    /// </summary>
    const float Unseen = 2.83f;

    readonly List<AtlasTexture> textures = [];

    /// <summary>Pixels of the window per unit.</summary>
    public float Scale => host.Screen.PixelsPerUnit;

    public Texture Add(string atlas, int number, AtlasPage page, IReadOnlyList<AtlasSprite> sprites)
    {
        var texture = new AtlasTexture(this, $"{atlas} page {number}", page)
        {
            Atlas = atlas,
            IsShared = sprites.Count > 1,
            Density = sprites.Select(sprite => sprite.PixelWidth / sprite.Area.Width).DefaultIfEmpty().Average(),
            Tiles = page.Tiles,
        };
        textures.Add(texture);
        return texture;
    }

    public void Want(AtlasTexture texture)
    {
        // The first icon brings all others, so that none comes late to a screen opened afterwards.
        foreach (var other in textures)
        {
            if (other == texture || other.IsShared && other.Atlas == texture.Atlas) Load(other);
            else if (other.IsReady && Environment.TickCount64 - other.LastDrawn > (other is { IsShared: false, Width: > 1024 } ? LargeKept : Kept)) other.Dispose();
        }
    }

    public bool AreComing => textures.Exists(static texture => texture.Reading is { IsCompleted: false });

    /// <summary>False if there was nothing to wait for.</summary>
    public bool Wait()
    {
        var coming = textures.FindAll(texture => texture.Reading != null);
        foreach (var texture in coming)
        {
            texture.Reading!.Wait();
            texture.Reading = null;
        }
        return coming.Count > 0;
    }

    public void Dispose()
    {
        Wait();
        foreach (var texture in textures) texture.Dispose();
    }

    void Load(AtlasTexture texture)
    {
        if (texture.SharpUpTo >= Scale || texture.Reading is { IsCompleted: false }) return;
        var half = texture.Density / Unseen;
        var isHalf = half >= Scale;
        (texture.SharpUpTo, texture.LastDrawn) = (isHalf ? half : float.PositiveInfinity, Environment.TickCount64);
        texture.Reading = Task.Run(() =>
        {
            try
            {
                texture.SetLevels(AtlasLevels.Read(texture.Page, isHalf ? 1 : 0));
            }
            catch (Exception e) when (e is InvalidDataException or IOException or UnauthorizedAccessException)
            {
                // It stays wanted, so nothing tries again, and its sprites stay unseen.
                host.Post(() => host.Log.Error($"{texture.Name}: damaged pixels: {e.Message}"));
            }
        });
    }
}
