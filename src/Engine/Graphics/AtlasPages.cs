namespace Hourgate.Engine;

/// <summary>Reads atlas pages on background threads and gives those back that haven't been seen for long.</summary>
sealed class AtlasPages(Host host) : IDisposable
{
    /// <summary>Milliseconds that a page is kept unseen: longer than a visit to another screen.</summary>
    const long Kept = 60_000;

    /// <summary>Milliseconds that a large picture on a page of its own is kept unseen. Battles go from one scenery to the next, each of 20 MB.</summary>
    const long LargeKept = 15_000;

    /// <summary>Milliseconds for what only the last scene showed: the title never comes back.</summary>
    const long LeftKept = 3_000;

    /// <summary>What was drawn so many milliseconds before the last picture is in that, too, or was a moment ago.</summary>
    const long InSight = 1_000;

    /// <summary>Milliseconds until a file that couldn't be read is tried again: a virus scanner may just hold it.</summary>
    const long Retry = 1_000;

    /// <summary>
    /// With so many pixels for each of the window a page does without its largest size: the next one still has more than the
    /// window can show.
    /// </summary>
    const float Plenty = 2.05f;

    readonly List<AtlasTexture> textures = [];
    long sceneStart;

    /// <summary>How many pixels of the window show a unit of what is drawn from a texture.</summary>
    public float Scale(Texture texture) => host.Screen.PixelsPerUnit * texture.Scale;

    public Texture Add(string name, string atlas, AtlasPage page, IReadOnlyList<AtlasSprite> sprites)
    {
        var texture = new AtlasTexture(this, name, page)
        {
            Atlas = atlas,
            IsShared = sprites.Count > 1,
            // A few that are soft by nature have less than the rest.
            Density = sprites.Select(sprite => sprite.PixelWidth / sprite.Area.Width).Order().ElementAtOrDefault(sprites.Count / 4),
            Tiles = page.Tiles,
        };
        textures.Add(texture);
        return texture;
    }

    public void Want(AtlasTexture texture)
    {
        // The first icon brings all others, so that none comes late to a screen opened afterwards.
        foreach (var other in textures)
            if (other == texture || other.IsShared && other.Atlas == texture.Atlas) Load(other);
    }

    public void StartScene() => sceneStart = Environment.TickCount64;

    /// <summary>Gives back what hasn't been seen for long.</summary>
    public void Tidy()
    {
        foreach (var texture in textures)
            if (texture.IsReady && Environment.TickCount64 - texture.LastDrawn > TimeKept(texture)) texture.Dispose();
    }

    /// <summary>
    /// Reads all pixels once more. What is in sight shows the old ones until then; the rest is gone until it is next seen, or it
    /// would show them then.
    /// </summary>
    public void Renew()
    {
        var inSight = textures.Select(static texture => texture.LastDrawn).DefaultIfEmpty().Max() - InSight;
        foreach (var texture in textures)
            if (texture.LastDrawn < inSight) texture.Dispose(); else texture.SharpUpTo = 0;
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

    long TimeKept(AtlasTexture texture) =>
        texture.LastDrawn < sceneStart ? LeftKept
        : texture is { IsShared: false, Width: > 1024 } ? LargeKept
        : Kept;

    void Load(AtlasTexture texture)
    {
        var scale = Scale(texture);
        if (texture.SharpUpTo >= scale || texture.Reading is { IsCompleted: false } || Environment.TickCount64 < texture.RetryAt) return;
        var half = texture.Density / Plenty;
        var isHalf = half >= scale;
        (texture.SharpUpTo, texture.LastDrawn) = (isHalf ? half : float.PositiveInfinity, Environment.TickCount64);
        texture.Reading = Task.Run(() =>
        {
            try
            {
                texture.SetLevels(AtlasLevels.Read(texture.Page, isHalf ? 1 : 0));
            }
            catch (InvalidDataException e)
            {
                // It stays wanted, so nothing tries again, and its sprites stay unseen.
                host.Post(() => host.Log.Error($"{texture.Name}: damaged pixels: {e.Message}"));
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                (texture.RetryAt, texture.SharpUpTo) = (Environment.TickCount64 + Retry, 0);
                host.Post(() => host.Log.ErrorOnce($"{texture.Name}: {e.Message}"));
            }
        });
    }
}
