namespace Hourgate.Engine;

/// <summary>All effects that the content holds, by name.</summary>
public sealed class Effects(Host host)
{
    const string SharedFile = "effects/shared.txt";

    readonly Dictionary<string, Effect> byName = [];

    public IReadOnlyCollection<Effect> All => byName.Values;

    /// <summary>
    /// The chance of what is only seen. Its own, so that a prettier spark doesn't change how a battle ends.
    /// </summary>
    internal Random Chance { get; } = new(1);

    /// <summary>Layers that effects begin "like".</summary>
    internal IReadOnlyList<EffectLayer> Shared { get; private set; } = [];

    internal void Load()
    {
        if (host.Assets.LoadText(SharedFile) is { } shared) Share(SharedFile, shared);
        foreach (var path in host.Assets.List("effects", ".txt"))
            if (path != SharedFile && host.Assets.LoadText(path) is { } text) Add(path, text);
    }

    internal void Share(string file, string text) => Shared = new EffectReader(file, host).Read(text).Layers;

    /// <summary>Reads one effect; its name is that of the file. Faults are logged with their line.</summary>
    public Effect Add(string file, string text)
    {
        var effect = new EffectReader(file, host).Read(text);
        return byName[effect.Name] = effect;
    }

    public bool Has(string name) => byName.ContainsKey(name);

    /// <summary>None for an unknown name, which shows nothing and is logged once.</summary>
    public Effect? Find(string name)
    {
        if (byName.TryGetValue(name, out var effect)) return effect;
        host.Log.WarnOnce($"no effect \"{name}\"");
        return null;
    }
}
