namespace Hourgate.Engine;

/// <summary>All that the content holds of one kind, such as "sprite", by name.</summary>
public abstract class Catalogue<T>(Host host, string kind) where T : class
{
    readonly Dictionary<string, T> byName = [];

    public IReadOnlyCollection<T> All => byName.Values;
    public IReadOnlyCollection<string> Names => byName.Keys;

    protected Host Host => host;

    public bool Has(string name) => byName.ContainsKey(name);

    /// <summary>None for an unknown name, which shows nothing and is logged once.</summary>
    public T? Find(string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        if (byName.TryGetValue(name, out var found)) return found;
        host.Log.WarnOnce($"no {kind} \"{name}\"");
        return null;
    }

    /// <summary>What to tell whoever wrote an unknown name, with the one that was probably meant; none for a known one.</summary>
    public string? Missing(string name) => Has(name) ? null : $"no {kind} \"{name}\"{Guess.Near(name, Names)}";

    protected void Keep(string name, T one) => byName[name] = one;
}
