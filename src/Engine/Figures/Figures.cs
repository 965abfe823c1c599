namespace Hourgate.Engine;

/// <summary>All figures that the content knows, by name.</summary>
public sealed class Figures(Host host)
{
    readonly Dictionary<string, FigureData> byName = [];
    int shown;

    /// <summary>Figures and animations that were asked for and are not there, as "name" and "name/animation".</summary>
    public HashSet<string> Missing { get; } = [];

    public IReadOnlyCollection<string> Names => byName.Keys;

    public void Add(FigureData figure) => byName[figure.Name] = figure;

    public bool Has(string name) => byName.ContainsKey(name);

    /// <summary>None for an unknown name, which is logged once.</summary>
    public FigureData? Find(string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        if (byName.TryGetValue(name, out var figure)) return figure;
        if (Missing.Add(name)) host.Log.Warning($"no figure \"{name}\"");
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

    internal void ReportMissing(string figure, string animation)
    {
        if (Missing.Add(figure + "/" + animation)) host.Log.Warning($"figure \"{figure}\" has no animation \"{animation}\"");
    }

    /// <summary>A share of a loop for the next figure; the golden ratio keeps any few of them well apart.</summary>
    internal float NextPhase() => ++shown * 0.618034f % 1;
}
