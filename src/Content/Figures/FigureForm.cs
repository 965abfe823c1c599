using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>A grander self that figures grow into: "knight-07-promoted" is "knight-07" with some changes.</summary>
sealed class FigureForm(string name, string only, FigureChange[] changes)
{
    int made;

    public static FigureForm Read(Words words, RigSource rig) =>
        new(words.Take("a name"), words.Take("whom it is for, such as human, or all"), FigureChange.ReadAll(words, rig));

    public bool Fits(FigureSource figure) => only == "all" || figure.Parts.Values.Contains(only);

    public FigureSource Of(FigureSource figure) => FigureChange.Apply(changes, figure, made++) with { Name = $"{figure.Name}-{name}" };
}

/// <summary>
/// Another drawing or colour, such as "back=cape", "back:none=cape" for those without one, or "sign=moon,flames",
/// which figures get in turn.
/// </summary>
sealed record FigureChange(string What, string? Instead, string[] Values)
{
    public static FigureChange[] ReadAll(Words words, RigSource rig) => [.. words.Rest().Select(word => Read(word, rig))];

    public static FigureSource Apply(FigureChange[] changes, FigureSource figure, int turn) => changes.Aggregate(figure, (changed, change) => change.Of(changed, turn));

    static FigureChange Read(string word, RigSource rig)
    {
        if (word.Split('=') is not [var what, var values]) throw new MistakeException($"expected a change such as back=cape, not \"{word}\"");
        var (name, instead) = what.Split(':') is [var first, var second] ? (first, second) : (what, null);
        if (Colours.Names.Contains(name)) return new(name, instead == null ? null : Colours.Fill(instead), [.. values.Split(',').Select(Colours.Fill)]);
        return rig.Slots.Concat(rig.Extras).Contains(name) ? new(name, instead, values.Split(','))
            : throw new MistakeException($"expected one of {string.Join(", ", Colours.Names.Concat(rig.Slots).Concat(rig.Extras))}, not \"{name}\"");
    }

    FigureSource Of(FigureSource figure, int turn)
    {
        var (isColour, value) = (Colours.Names.Contains(What), Values[turn % Values.Length]);
        var old = isColour ? figure.Colours : figure.Parts;
        if (Instead != null && old.GetValueOrDefault(What) != Instead) return figure;
        // Gold edges on gold cloth, or beside a gold cape, would only take away a colour.
        if (isColour && old.Values.Contains(value)) return figure;
        var changed = new Dictionary<string, string>(old) { [What] = value };
        return isColour ? figure with { Colours = changed } : figure with { Parts = changed };
    }
}
