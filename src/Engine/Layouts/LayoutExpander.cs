namespace Hourgate.Engine;

/// <summary>
/// Takes a layout's pieces apart. A piece is a layout of its own with settings: <c>{name}</c> in it stands for
/// what the caller gave, <c>{text}</c> for the caller's text, <c>slot</c> for what the caller puts inside. What a
/// piece says with <c>let</c> holds for everything inside it, so that text knows which ground it lies on.
/// </summary>
sealed class LayoutExpander(Layouts layouts, Action<string> fault)
{
    /// <summary>What names in braces stand for: the settings of the piece around the line, then what was let further out.</summary>
    sealed record Scope(Dictionary<string, string> Settings, Dictionary<string, string> Lets, LayoutLine? Call = null, Scope? CallScope = null)
    {
        public string? Find(string name) => Settings.GetValueOrDefault(name) ?? Lets.GetValueOrDefault(name);
    }

    const int DeepestPiece = 40;
    int depth;

    public Plan? Expand(LayoutLine line) => Expand(line, new([], layouts.Lets)).FirstOrDefault();

    IEnumerable<Plan> Expand(LayoutLine line, Scope scope)
    {
        // "if={icon}" leaves a line out when the caller gave no icon.
        if (line.Settings.Exists(s => s.Name == "if" && Fill(s.Value, scope, line) == "")) return [];
        var repeat = line.Settings.FindLast(s => s.Name == "repeat").Value;
        if (repeat == null) return One(line, scope, line.Name) is { } plan ? [plan] : [];
        if (!int.TryParse(Fill(repeat, scope, line), out var times)) fault($"{line.Place}: repeat takes a whole number, not \"{repeat}\"");
        // Rows are put in order by their names, hence the fixed width.
        return Enumerable.Range(0, times)
            .Select(n => One(line, scope with { Settings = new(scope.Settings) { ["n"] = n.ToString() } }, $"{line.Name}{n:00}"))
            .OfType<Plan>().ToArray();
    }

    Plan? One(LayoutLine line, Scope scope, string name)
    {
        if (depth > DeepestPiece)
        {
            fault($"{line.Place}: \"{line.Kind}\" holds itself without end");
            return null;
        }
        depth++;
        name = Fill(name, scope, line);
        var plan = layouts.FindPiece(line.Kind) is { } piece ? FromPiece(piece, line, scope, name) : FromKind(line, scope, name);
        depth--;
        return plan;
    }

    Plan? FromPiece(LayoutLine piece, LayoutLine call, Scope scope, string name)
    {
        var settings = new Dictionary<string, string>();
        foreach (var (setting, value) in piece.Settings) settings[setting] = Fill(value, scope, piece);
        var first = piece.Settings.Find(s => s.Name is not ("size" or "at")).Name;
        var forRoot = new List<(string, string)>();
        foreach (var (setting, value) in call.Settings)
        {
            var target = setting == "word" && value != "hidden" && value[0] != '+' ? first ?? setting : setting;
            if (settings.ContainsKey(target)) settings[target] = Fill(value, scope, call);
            else if (target is not ("text" or "key" or "caption")) forRoot.Add((target, value)); // {text} asks for those
        }

        var inner = new Scope(settings, scope.Lets, call, scope);
        if (One(piece.Lines[0], inner, name is "" or "-" ? call.Kind : name) is not { } plan) return null;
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
        var plan = new Plan(layouts, line.Place, name is "" or "-" ? line.Kind : name);
        plan.Components.AddRange(kind.Components);
        foreach (var (setting, value) in line.Settings)
            Apply(plan, setting == "word" && value != "hidden" && value[0] != '+' ? kind.Word ?? setting : setting, value, scope, line);
        AddComponents(plan, line, scope);
        AddChildren(plan, line, scope with { Lets = WithLets(line, scope) });
        return plan;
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
            if (line.Kind[0] != '+' || !AddComponent(plan, line.Kind[1..], line)) continue;
            foreach (var (setting, value) in line.Settings) Apply(plan, setting, value, scope, line, plan.Components.Count - 1);
        }
    }

    bool AddComponent(Plan plan, string name, LayoutLine line)
    {
        if (layouts.FindComponent(name) is not { } type)
        {
            fault($"{line.Place}: no component \"{name}\"{Guess.Near(name, layouts.ComponentNames)}");
            return false;
        }
        plan.Components.Add(type);
        return true;
    }

    void Apply(Plan plan, string setting, string text, Scope scope, LayoutLine line, int component = -1)
    {
        var value = Fill(text, scope, line);
        switch (setting)
        {
            case "repeat" or "if":
                break;
            case "caption":
                Caption(plan, scope);
                break;
            case "bind":
                plan.Binds.Add(value);
                break;
            case "size":
                if (Length.TryParse(value, out var size)) (plan.Width, plan.Height, plan.HasSize) = (size.Width, size.Height, true);
                else fault($"{line.Place}: a size reads 304x88, *x88 or *-48x-, not \"{value}\"");
                break;
            case "at":
                if (Edge.TryParse(value, out var at)) (plan.X, plan.Y) = at;
                else fault($"{line.Place}: a place reads 24,64 or c,b24, not \"{value}\"");
                break;
            case "word" when value == "hidden":
                plan.Hidden = true;
                break;
            case "word" when value.StartsWith('+'):
                AddComponent(plan, value[1..], line);
                break;
            case "word":
                if (value != "") fault($"{line.Place}: \"{value}\" says nothing about \"{line.Kind}\"");
                break;
            default:
                plan.Settings.Add((setting, value, line.Place, component));
                break;
        }
    }

    /// <summary>{text}: whatever text or text key the piece was called with, from however far outside.</summary>
    void Caption(Plan plan, Scope scope)
    {
        if (scope.Call == null) return;
        foreach (var (setting, value) in scope.Call.Settings)
            if (setting is "text" or "key" or "caption") Apply(plan, setting, value, scope.CallScope!, scope.Call);
    }

    string Fill(string text, Scope scope, LayoutLine line)
    {
        var from = 0;
        // From the inside out: "{on-{style}}" first finds the style.
        while (text.IndexOf('}', from) is > 0 and var close && text.LastIndexOf('{', close) is >= 0 and var open)
        {
            from = close + 1;
            var name = text[(open + 1)..close];
            if (name.Length == 0 || !char.IsLetter(name[0])) continue; // "{0}" in a text awaits a number, not us
            if (scope.Find(name) is not { } value)
            {
                fault($"{line.Place}: nothing gives {{{name}}} a value");
                continue;
            }
            text = text[..open] + value + text[(close + 1)..];
            from = 0;
        }
        return text;
    }

    Dictionary<string, string> WithLets(LayoutLine line, Scope scope)
    {
        if (!line.Lines.Exists(l => l.Kind == "let")) return scope.Lets;
        var lets = new Dictionary<string, string>(scope.Lets);
        foreach (var let in line.Lines)
            if (let.Kind == "let")
                foreach (var (name, value) in let.Settings) lets[name] = Fill(value, scope, let);
        return lets;
    }

    static bool HasSlot(LayoutLine line) => line.Kind == "slot" || line.Lines.Exists(HasSlot);
}
