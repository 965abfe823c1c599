namespace Hourgate.Engine;

/// <summary>All figures that the content knows, by name.</summary>
public sealed class Figures(Host host) : Catalogue<FigureData>(host, "figure")
{
    float phase; // the last one: a count would outgrow a float within days, and all would move in step

    public void Add(FigureData figure) => Keep(figure.Name, figure);

    /// <summary>Reads the built files: one a rig, with the figures that use it.</summary>
    internal void Load()
    {
        foreach (var path in Host.Assets.List("Figures", ".figures"))
            try
            {
                foreach (var figure in Host.Assets.Load(path) is { } file ? FigureFile.Read(file) : []) Add(figure);
            }
            catch (InvalidDataException e)
            {
                Host.Log.Error($"{path}: {e.Message}");
            }
    }

    /// <summary>A share of a loop for the next figure; the golden ratio keeps any few of them well apart.</summary>
    internal float NextPhase() => phase = (phase + 0.618034f) % 1;
}
