namespace Hourgate.Engine;

/// <summary>Reads atlas pages on background threads and gives those back that haven't been seen for long.</summary>
sealed class AtlasPages(Host host) : IDisposable
{
    /// <summary>Milliseconds that a page is kept unseen: longer than a visit to another screen.</summary>
    const long Kept = 60_000;

    /// <summary>The same for a large picture on a page of its own. Battles go from world to world, each of 20 MB.</summary>
    const long LargeKept = 15_000;

    readonly List<AtlasTexture> textures = [];
    readonly List<Task> loading = [];

    public Texture Add(string atlas, int number, AtlasPage page, bool isShared)
    {
        var texture = new AtlasTexture(this, $"{atlas} page {number}", page) { Atlas = atlas, IsShared = isShared, Tiles = page.Tiles };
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

    public bool AreComing => loading.Exists(task => !task.IsCompleted);

    /// <summary>False if there was nothing to wait for.</summary>
    public bool Wait()
    {
        if (loading.Count == 0) return false;
        Task.WaitAll([.. loading]);
        loading.Clear();
        return true;
    }

    public void Dispose()
    {
        Wait();
        foreach (var texture in textures) texture.Dispose();
    }

    void Load(AtlasTexture texture)
    {
        if (texture.IsWanted) return;
        (texture.IsWanted, texture.LastDrawn) = (true, Environment.TickCount64);
        loading.RemoveAll(task => task.IsCompleted);
        loading.Add(Task.Run(() =>
        {
            try
            {
                texture.SetPixels(AtlasLevels.Of(texture.Page.Unpack(), texture.Width, texture.Height));
            }
            catch (Exception e) when (e is InvalidDataException or IOException or UnauthorizedAccessException)
            {
                // It stays wanted, so nothing tries again, and its sprites stay unseen.
                host.Post(() => host.Log.Error($"{texture.Name}: damaged pixels: {e.Message}"));
            }
        }));
    }
}
