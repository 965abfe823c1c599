namespace Hourgate.Engine;

/// <summary>All sprites of all loaded atlases, by name.</summary>
public sealed class Sprites : Catalogue<Sprite>, IDisposable
{
    static readonly byte[] whitePixel = [255, 255, 255, 255];

    readonly Dictionary<string, string> hashes = [];
    readonly AtlasPages pages;

    public Sprites(Host host) : base(host, "sprite")
    {
        pages = new(host);
        Add(White);
    }

    /// <summary>One white pixel, for plain shapes; its name is "white".</summary>
    public Sprite White { get; } = MakeWhite();

    public void Add(Sprite sprite) => Keep(sprite.Name, sprite);

    /// <summary>Reads the lists of all atlases. Their pages come when something is first drawn.</summary>
    internal void Load()
    {
        foreach (var path in Host.Assets.List("Atlas", ".atlas"))
        {
            try
            {
                if (Host.Assets.Find(path) is not { } file) continue;
                var atlas = AtlasFile.Read(file);
                // What is on the screen keeps its pages unless a patch brought others.
                if (hashes.GetValueOrDefault(path) == atlas.Hash) continue;
                Add(path, atlas);
                hashes[path] = atlas.Hash;
            }
            catch (Exception e) when (e is InvalidDataException or IOException or UnauthorizedAccessException)
            {
                Host.Log.Error($"{path}: {e.Message}");
            }
        }
    }

    /// <summary>Whether something that was to be drawn still waits for its pixels.</summary>
    public bool AreComing => pages.AreComing;

    /// <summary>
    /// Waits for the pages that were to be drawn and have no pixels yet; false if there were none. For a single
    /// picture: draw, wait, draw again.
    /// </summary>
    public bool WaitForPages() => pages.Wait();

    /// <summary>From now on what only the last scene showed isn't needed.</summary>
    internal void StartScene() => pages.StartScene();

    /// <summary>Gives back the pixels of what hasn't been seen for long. Only whoever draws may do so.</summary>
    internal void Tidy() => pages.Tidy();

    /// <summary>Sends everything to the graphics card once more.</summary>
    internal void Renew()
    {
        pages.Renew();
        White.Texture.SetPixels(whitePixel);
    }

    public void Dispose()
    {
        pages.Dispose();
        White.Texture.Dispose();
    }

    void Add(string path, AtlasFile atlas)
    {
        var sprites = atlas.Sprites.ToLookup(sprite => sprite.Page);
        var textures = atlas.Pages.Select((page, i) => pages.Add($"{path} page {i + 1}", atlas.Hash, page, [.. sprites[i]])).ToArray();
        foreach (var s in atlas.Sprites)
        {
            var texture = textures[s.Page];
            float width = texture.Width, height = texture.Height;
            Add(new Sprite
            {
                Name = s.Name,
                Texture = texture,
                U0 = s.X / width,
                V0 = s.Y / height,
                U1 = (s.X + s.PixelWidth) / width,
                V1 = (s.Y + s.PixelHeight) / height,
                Width = s.Width,
                Height = s.Height,
                Area = s.Area,
                Borders = s.Borders,
            });
        }
    }

    static Sprite MakeWhite()
    {
        var texture = new Texture("white", 1, 1);
        texture.SetPixels(whitePixel);
        return new() { Name = "white", Texture = texture, U0 = 0, V0 = 0, U1 = 1, V1 = 1, Width = 1, Height = 1, Area = Box.Around(1, 1) };
    }
}
