namespace Hourgate.Engine;

/// <summary>
/// Takes a layout's pieces apart. A piece is a layout of its own with settings: <c>{name}</c> in it stands for
/// what the caller gave, <c>{text}</c> for the caller's text, <c>slot</c> for what the caller puts inside. What a
/// piece says with <c>let</c> holds for everything inside it, so that text knows which ground it lies on.
/// </summary>
sealed class LayoutExpander(Layouts layouts, Action<string> fault)
{
    const int MostRepeats = 1000;

    /// <summary>What names in braces stand for: the settings of the piece around the line, then what was let further out.</summary>
    sealed record Scope(Dictionary<string, Given> Settings, Dictionary<string, Given> Lets, LayoutLine? Call = null, Scope? CallScope = null);

    public Plan? Expand(LayoutLine line) => Expand(line, new([], layouts.Lets)).FirstOrDefault();

    IEnumerable<Plan> Expand(LayoutLine line, Scope scope)
    {
        // "if={icon}" leaves a line out when the caller gave no icon.
        if (line.Settings.Exists(s => s.Name == "if" && Fill(s.Value, scope, line).Value == "")) return [];
        var repeat = line.Settings.FindLast(s => s.Name == "repeat").Value;
        if (repeat == null) return One(line, scope, line.Name) is { } plan ? [plan] : [];
        var (count, place) = Fill(repeat, scope, line);
        if (!int.TryParse(count, out var times) || times is < 0 or > MostRepeats)
        {
            fault($"{place}: repeat takes a whole number up to {MostRepeats}, not \"{count}\"");
            return [];
        }
        // Rows are put in order by their names, hence the fixed width.
        return Enumerable.Range(0, times)
            .Select(n => One(line, scope with { Settings = new(scope.Settings) { ["n"] = new(n.ToString(), line.Place) } }, $"{line.Name}{n:00}"))
            .OfType<Plan>().ToArray();
    }

    Plan? One(LayoutLine line, Scope scope, string name)
    {
        name = Fill(name, scope, line).Value;
        if (layouts.FindPiece(line.Kind) is not { } piece) return FromKind(line, scope, name);
        for (var around = scope; around != null; around = around.CallScope)
            if (around.Call?.Kind == line.Kind)
            {
                fault($"{line.Place}: \"{line.Kind}\" holds itself without end");
                return null;
            }
        return FromPiece(piece, line, scope, name);
    }

    Plan? FromPiece(LayoutLine piece, LayoutLine call, Scope scope, string name)
    {
        var settings = new Dictionary<string, Given>();
        foreach (var (setting, value) in piece.Settings) settings[setting] = Fill(value, scope, piece);
        // Bare words are for the piece's settings, in their order.
        var words = new Queue<string>(piece.Settings.Select(s => s.Name).Where(s => s is not ("size" or "at")));
        var forRoot = new List<(string, string)>();
        foreach (var (setting, value) in call.Settings)
        {
            var target = IsBare(setting, value) && words.TryDequeue(out var next) ? next : setting;
            if (settings.ContainsKey(target)) settings[target] = Fill(value, scope, call);
            else if (target is not ("text" or "key" or LayoutLine.Caption)) forRoot.Add((target, value)); // {text} asks for those
        }

        var inner = new Scope(settings, scope.Lets, call, scope);
        if (One(piece.Lines[0], inner, name is "" or "-" ? Path.GetFileNameWithoutExtension(call.Kind) : name) is not { } plan) return null;
        plan.Offers.AddRange(settings.Keys);
        foreach (var (setting, value) in forRoot) Apply(plan, setting, value, scope, call);
        AddComponents(plan, call, scope);
        // A piece without a slot takes what it is given at its end.
        if (!HasSlot(piece)) AddChildren(plan, call, scope with { Lets = WithLets(piece.Lines[0], inner) });
        return plan;
    }

    Plan? FromKind(LayoutLine line, Scope scope, string name)
    {
        if (layouts.FindKind(line.Kind) is not { } kind)
        {
            fault($"{line.Place}: nothing is called \"{line.Kind}\"{Guess.Near(line.Kind, layouts.KindNames)}");
            return null;
        }
        var plan = new Plan(layouts, Outermost(line, scope).Place, name is "" or "-" ? line.Kind : name);
        plan.Components.AddRange(kind.Components);
        var main = kind.Word;
        foreach (var (setting, value) in line.Settings)
        {
            var isMain = main != null && IsBare(setting, value);
            Apply(plan, isMain ? main! : setting, value, scope, line);
            if (isMain) main = null;
        }
        AddComponents(plan, line, scope);
        AddChildren(plan, line, scope with { Lets = WithLets(line, scope) });
        return plan;
    }

    static bool IsBare(string setting, string value) => setting == LayoutLine.Word && value != "hidden" && value[0] != '+';

    /// <summary>The line of the layout itself through which a line of a piece came in.</summary>
    static LayoutLine Outermost(LayoutLine line, Scope scope)
    {
        for (var around = scope; around.Call != null; around = around.CallScope!) line = around.Call;
        return line;
    }

    void AddChildren(Plan plan, LayoutLine holder, Scope scope)
    {
        foreach (var line in holder.Lines)
            if (line.Kind == "slot")
            {
                if (scope.Call != null) AddChildren(plan, scope.Call, scope.CallScope! with { Lets = scope.Lets });
            }
            else if (line.Kind != "let" && line.Kind[0] != '+') plan.Children.AddRange(Expand(line, scope));
    }

    /// <summary>The lines "+Component setting=value" below a node's own.</summary>
    void AddComponents(Plan plan, LayoutLine holder, Scope scope)
    {
        foreach (var line in holder.Lines)
        {
            if (line.Kind[0] != '+' || !AddComponent(plan, line.Kind[1..], line.Place)) continue;
            foreach (var (setting, value) in line.Settings) Apply(plan, setting, value, scope, line, plan.Components.Count - 1);
        }
    }

    bool AddComponent(Plan plan, string name, string place)
    {
        if (layouts.FindComponent(name) is not { } type)
        {
            fault($"{place}: no component \"{name}\"{Guess.Near(name, layouts.ComponentNames)}");
            return false;
        }
        plan.Components.Add(type);
        return true;
    }

    void Apply(Plan plan, string setting, string text, Scope scope, LayoutLine line, int component = -1)
    {
        var (value, place) = Fill(text, scope, line);
        switch (setting)
        {
            case "repeat" or "if":
                break;
            case LayoutLine.Caption:
                if (Caption(scope) is var (kind, given)) plan.Settings.Add((kind, given.Value, given.Place, component));
                break;
            case LayoutLine.Bind:
                plan.Binds.Add(value);
                break;
            case "size":
                if (Length.TryParse(value, out var size)) (plan.Width, plan.Height, plan.HasSize) = (size.Width, size.Height, true);
                else fault($"{place}: a size reads 304x88, *x88 or *-48x-, not \"{value}\"");
                break;
            case "at":
                if (Edge.TryParse(value, out var at)) (plan.X, plan.Y) = at;
                else fault($"{place}: a place reads 24,64 or c,b24, not \"{value}\"");
                break;
            case LayoutLine.Word when value == "hidden":
                plan.Hidden = true;
                break;
            case LayoutLine.Word when value.StartsWith('+'):
                AddComponent(plan, value[1..], place);
                break;
            case LayoutLine.Word:
                if (value != "") fault($"{place}: \"{value}\" says nothing about \"{line.Kind}\"");
                break;
            default:
                plan.Settings.Add((setting, value, place, component));
                break;
        }
    }

    /// <summary>What {text} stands for: the text, or the text's key, that the piece was called with, from however far outside.</summary>
    (string Kind, Given Given)? Caption(Scope scope)
    {
        if (scope.Call == null) return null;
        foreach (var (setting, value) in scope.Call.Settings)
            if (setting is "text" or "key") return (setting, Fill(value, scope.CallScope!, scope.Call));
            else if (setting == LayoutLine.Caption) return Caption(scope.CallScope!);
        return null;
    }

    /// <summary>Puts values in the place of names in braces; a mistake in the result is then one of whoever gave the last of them.</summary>
    Given Fill(string text, Scope scope, LayoutLine line)
    {
        var result = new Given(text, line.Place);
        var from = 0;
        // From the inside out: "{on-{style}}" first finds the style.
        while (result.Value.IndexOf('}', from) is > 0 and var close && result.Value.LastIndexOf('{', close) is >= 0 and var open)
        {
            from = close + 1;
            var name = result.Value[(open + 1)..close];
            if (name.Length == 0 || !char.IsLetter(name[0])) continue; // "{0}" in a text awaits a number, not us
            if (Find(name, scope) is not { } found)
            {
                fault($"{result.Place}: nothing gives {{{name}}} a value");
                continue;
            }
            result = new(result.Value[..open] + found.Value + result.Value[(close + 1)..], found.Value == "" ? result.Place : found.Place);
            from = open + found.Value.Length;
        }
        return result;
    }

    Given? Find(string name, Scope scope)
    {
        if (scope.Settings.TryGetValue(name, out var given) || scope.Lets.TryGetValue(name, out given)) return given;
        return name == "text" && scope.Call != null ? Caption(scope)?.Given ?? new("", scope.Call.Place) : null;
    }

    Dictionary<string, Given> WithLets(LayoutLine line, Scope scope)
    {
        if (!line.Lines.Exists(l => l.Kind == "let")) return scope.Lets;
        var lets = new Dictionary<string, Given>(scope.Lets);
        foreach (var let in line.Lines)
            if (let.Kind == "let")
                foreach (var (name, value) in let.Settings) lets[name] = Fill(value, scope, let);
        return lets;
    }

    static bool HasSlot(LayoutLine line) => line.Kind == "slot" || line.Lines.Exists(HasSlot);
}

/// <summary>A value and the line that gave it.</summary>
readonly record struct Given(string Value, string Place);
