namespace Hourgate.Engine;

/// <summary>All figures that the content knows, by name.</summary>
public sealed class Figures(Host host)
{
    readonly Dictionary<string, FigureData> byName = [];
    int shown;

    public IReadOnlyCollection<FigureData> All => byName.Values;

    public void Add(FigureData figure) => byName[figure.Name] = figure;

    public bool Has(string name) => byName.ContainsKey(name);

    /// <summary>None for an unknown name, which is logged once.</summary>
    public FigureData? Find(string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        if (byName.TryGetValue(name, out var figure)) return figure;
        host.Log.WarnOnce($"no figure \"{name}\"");
        return null;
    }

    /// <summary>Reads the built files: one a rig, with the figures that use it.</summary>
    internal void Load()
    {
        foreach (var path in host.Assets.List("Figures", ".figures"))
            try
            {
                foreach (var figure in host.Assets.Load(path) is { } file ? FigureFile.Read(file) : []) Add(figure);
            }
            catch (InvalidDataException e)
            {
                host.Log.Error($"{path}: {e.Message}");
            }
    }

    /// <summary>A share of a loop for the next figure; the golden ratio keeps any few of them well apart.</summary>
    internal float NextPhase() => ++shown * 0.618034f % 1;
}
