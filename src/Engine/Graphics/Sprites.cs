namespace Hourgate.Engine;

/// <summary>All sprites of all loaded atlases, by name.</summary>
public sealed class Sprites(Host host)
{
    readonly Dictionary<string, Sprite> byName = [];

    /// <summary>Names that were asked for and are not there.</summary>
    public HashSet<string> Missing { get; } = [];

    /// <summary>One white pixel, for plain shapes.</summary>
    public Sprite White { get; } = MakeWhite();

    public void Add(Sprite sprite) => byName[sprite.Name] = sprite;

    public bool Has(string name) => byName.ContainsKey(name);

    /// <summary>None for an unknown name, which draws nothing and is logged once.</summary>
    public Sprite? Find(string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        if (byName.TryGetValue(name, out var sprite)) return sprite;
        if (Missing.Add(name)) host.Log.Warning($"no sprite \"{name}\"");
        return null;
    }

    static Sprite MakeWhite()
    {
        var texture = new Texture("white", 1, 1);
        texture.SetPixels([255, 255, 255, 255]);
        return new() { Name = "white", Texture = texture, U0 = 0, V0 = 0, U1 = 1, V1 = 1, Width = 1, Height = 1, Area = Box.Around(1, 1) };
    }
}
