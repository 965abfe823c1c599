namespace Hourgate.Engine;

/// <summary>All effects that the content holds, by name.</summary>
public sealed class Effects(Host host)
{
    readonly Dictionary<string, Effect> byName = [];

    public IReadOnlyCollection<Effect> All => byName.Values;

    /// <summary>
    /// The chance of what is only seen. Its own, so that a prettier spark doesn't change how a battle ends.
    /// </summary>
    internal Random Chance { get; } = new(1);

    internal void Load()
    {
        foreach (var path in host.Assets.List("effects", ".txt"))
            if (host.Assets.LoadText(path) is { } text) Add(path, text);
    }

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
