namespace Hourgate.Engine;

/// <summary>All effects that the content holds, by name.</summary>
public sealed class Effects(Host host) : Catalogue<Effect>(host, "effect")
{
    const string SharedFile = "effects/shared.txt";

    /// <summary>
    /// The chance of what is only seen. Its own, so that a prettier spark doesn't change how a battle ends.
    /// </summary>
    internal Random Chance { get; } = new(1);

    /// <summary>Layers that effects begin "like".</summary>
    internal IReadOnlyList<EffectLayer> Shared { get; private set; } = [];

    internal void Load()
    {
        if (Host.Assets.LoadText(SharedFile) is { } shared) Share(SharedFile, shared);
        foreach (var path in Host.Assets.List("effects", ".txt"))
            if (path != SharedFile && Host.Assets.LoadText(path) is { } text) Add(path, text);
    }

    internal void Share(string file, string text) => Shared = new EffectReader(file, Host).Read(text).Layers;

    /// <summary>Reads one effect; its name is that of the file. Faults are logged with their line.</summary>
    public Effect Add(string file, string text)
    {
        var effect = new EffectReader(file, Host).Read(text);
        Keep(effect.Name, effect);
        return effect;
    }
}
