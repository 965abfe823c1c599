using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>A figure as one line of a list puts it together.</summary>
sealed record FigureSource(string Name, string File, int Line, RigSource Rig, IReadOnlyDictionary<string, string> Parts, IReadOnlyDictionary<string, string> Colours)
{
    /// <summary>The figure whose grander self it is, or its own name.</summary>
    public string Person { get; init; } = Name;

    /// <summary>What decides how it moves, if its rig has several ways.</summary>
    public FigureKind Kind => Rig.VariesBy == null ? default : new(Parts[Rig.VariesBy], Knights.All.Any(knight => knight.Role.Flies && knight.Figure == Person));

    /// <summary>Width and height against the rig.</summary>
    public Vec2 Build => Parts.Values.Select(part => Rig.Builds.GetValueOrDefault(part, Vec2.One)).Aggregate(new Vec2(Rig.Size, Rig.Size), (all, one) => new(all.X * one.X, all.Y * one.Y));

    /// <summary>Where its proportions move a point of the drawings to.</summary>
    public Vec2 Built(Vec2 drawn) => new(Rig.Origin.X + (drawn.X - Rig.Origin.X) * Build.X, Rig.Origin.Y + (drawn.Y - Rig.Origin.Y) * Build.Y);
}

/// <summary>
/// Reads the lists of figures. A line "rig knight" says which body the lines below have; a line "palette azure …"
/// names three colours for all lists; a line "form promoted …" gives each figure below a grander self.
/// </summary>
static class FigureLists
{
    public static List<FigureSource> Read(Work work, IReadOnlyCollection<string> files, IReadOnlyCollection<RigSource> rigs)
    {
        var palettes = new Dictionary<string, string[]>();
        EditedFile.ReadThose(work, files, "palette", words => palettes[words.Take("a name")] = [Colour(words), Colour(words), Colour(words)]);

        var figures = new Dictionary<string, FigureSource>();
        foreach (var file in files)
        {
            RigSource? rig = null;
            var forms = new List<FigureForm>();
            EditedFile.Read(work, file, (words, line) =>
            {
                if (words.Peek == "palette") words.Rest();
                else if (words.TryTake("rig"))
                {
                    var name = words.Take("a rig");
                    rig = rigs.FirstOrDefault(r => r.Name == name) ?? throw new MistakeException($"expected one of the rigs {string.Join(", ", rigs.Select(r => r.Name))}, not \"{name}\"");
                }
                else if (rig == null) throw new MistakeException("expected a line such as \"rig knight\" first");
                else if (words.TryTake("form")) forms.Add(FigureForm.Read(words, rig));
                else
                {
                    var figure = Figure(words, file, line, rig, palettes);
                    foreach (var one in forms.Where(form => form.Fits(figure)).Select(form => form.Of(figure)).Prepend(figure))
                        if (!figures.TryAdd(one.Name, one)) throw new MistakeException($"expected a new name; \"{one.Name}\" is taken");
                }
            });
        }
        return [.. figures.Values];

        static string Colour(Words words) => Colours.Take(words, "three colours");
    }

    static FigureSource Figure(Words words, string file, int line, RigSource rig, Dictionary<string, string[]> palettes)
    {
        var name = words.Take("a name");
        var parts = rig.Slots.ToDictionary(slot => slot, slot => words.Take($"a drawing for the slot \"{slot}\", or none"));
        foreach (var slot in rig.Extras) parts[slot] = "none";
        var figure = new FigureSource(name, file, line, rig, parts, Colours.Read(words, palettes));
        return FigureChange.Apply(FigureChange.ReadAll(words, rig), figure, 0);
    }
}
