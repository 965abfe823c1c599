namespace Hourgate.Engine;

/// <summary>A value and the line that gave it.</summary>
readonly record struct Given(string Value, string Place);

/// <summary>What names in braces stand for in a line: the settings of the piece around it, then what was let further out.</summary>
sealed record LayoutScope(Dictionary<string, Given> Settings, Dictionary<string, Given> Lets, Action<string> Fault)
{
    /// <summary>The line that called the piece, and what held there; none in the layout itself.</summary>
    public LayoutLine? Call { get; private init; }
    public LayoutScope? CallScope { get; private init; }

    /// <summary>What holds in a piece called from here.</summary>
    public LayoutScope Inside(LayoutLine call, Dictionary<string, Given> settings) => new(settings, Lets, Fault) { Call = call, CallScope = this };

    /// <summary>The line of the layout itself through which a line of a piece came in.</summary>
    public LayoutLine Outermost(LayoutLine line)
    {
        for (var around = this; around.Call != null; around = around.CallScope!) line = around.Call;
        return line;
    }

    /// <summary>What {text} stands for: the text, or the text's key, that the piece was called with, from however far outside.</summary>
    public (string Kind, Given Given)? Caption
    {
        get
        {
            if (Call == null) return null;
            foreach (var (setting, value) in Call.Settings)
                if (setting is "text" or "key") return (setting, CallScope!.Fill(value, Call));
                else if (setting == LayoutLine.Caption) return CallScope!.Caption;
            return null;
        }
    }

    /// <summary>Puts values in the place of names in braces; a mistake in the result is then one of whoever gave the last of them.</summary>
    public Given Fill(string text, LayoutLine line)
    {
        var result = new Given(text, line.Place);
        var from = 0;
        // From the inside out: "{on-{style}}" first finds the style.
        while (result.Value.IndexOf('}', from) is > 0 and var close && result.Value.LastIndexOf('{', close) is >= 0 and var open)
        {
            from = close + 1;
            var name = result.Value[(open + 1)..close];
            if (name.Length == 0 || !char.IsLetter(name[0])) continue; // "{0}" in a text awaits a number, not us
            if (Find(name) is not { } found)
            {
                Fault($"{result.Place}: nothing gives {{{name}}} a value");
                continue;
            }
            result = new(result.Value[..open] + found.Value + result.Value[(close + 1)..], found.Value == "" ? result.Place : found.Place);
            from = open + found.Value.Length;
        }
        return result;
    }

    public Dictionary<string, Given> WithLets(LayoutLine line)
    {
        if (!line.Lines.Exists(l => l.Kind == "let")) return Lets;
        var lets = new Dictionary<string, Given>(Lets);
        foreach (var let in line.Lines)
            if (let.Kind == "let")
                foreach (var (name, value) in let.Settings) lets[name] = Fill(value, let);
        return lets;
    }

    Given? Find(string name)
    {
        if (Settings.TryGetValue(name, out var given) || Lets.TryGetValue(name, out given)) return given;
        return name == "text" && Call != null ? Caption?.Given ?? new("", Call.Place) : null;
    }
}
