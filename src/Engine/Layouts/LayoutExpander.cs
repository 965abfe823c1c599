/*
 * Turns one line of a layout, with what lies below it, into a tree of plans. Expand settles if and
 * repeat, One tells a call of a piece from a plain kind, and FromPiece and FromKind build the
 * plan, coming back through One or AddChildren for what is inside. The scope goes down with the
 * calls and is copied where it changes, so lines beside each other don't see each other's values.
 * A mistake goes to fault, and the work goes on without the line or setting concerned.
 */
namespace Hourgate.Engine;

/// <summary>
/// Takes a layout's pieces apart. A piece is a layout of its own with settings: <c>{name}</c> in it stands for
/// what the caller gave, <c>{text}</c> for the caller's text, <c>slot</c> for what the caller puts inside. What a
/// piece says with <c>let</c> holds for everything inside it, so that text knows which ground it lies on.
/// </summary>
sealed class LayoutExpander(Layouts layouts, Action<string> fault)
{
    const int MostRepeats = 1000;

    /// <summary>
    /// Null when the line is left out by its "if", repeated zero times or can't be built; of a
    /// repeated line only the first plan comes back.
    /// </summary>
    public Plan? Expand(LayoutLine line) => Expand(line, new([], layouts.Lets, fault)).FirstOrDefault();

    IEnumerable<Plan> Expand(LayoutLine line, LayoutScope scope)
    {
        // "if={icon}" leaves a line out when the caller gave no icon.
        if (line.Settings.Exists(s => s.Name == "if" && scope.Fill(s.Value, line).Value == "")) return [];
        // Without a match FindLast gives a default tuple, so a null value means no repeat. Of
        // several, the last counts.
        var repeat = line.Settings.FindLast(s => s.Name == "repeat").Value;
        if (repeat == null) return One(line, scope, line.Name) is { } plan ? [plan] : [];
        var (count, place) = scope.Fill(repeat, line);
        // Zero passes and gives no plans. With repeat=3 the line Slot becomes Slot00, Slot01 and
        // Slot02, and {n} reads 0, 1 and 2, each round in its own copy of the settings.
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

    Plan? One(LayoutLine line, LayoutScope scope, string name)
    {
        name = scope.Fill(name, line).Value;
        if (layouts.FindPiece(line.Kind) is not { } piece) return FromKind(line, scope, name);
        // Walks out through the calls that led here. What fills a slot is expanded in its caller's
        // scope, so a piece may stand in the slot of another of its kind without counting as a
        // loop.
        for (var around = scope; around != null; around = around.CallScope)
            if (around.Call?.Kind == line.Kind)
            {
                fault($"{line.Place}: \"{line.Kind}\" holds itself without end");
                return null;
            }
        return FromPiece(piece, line, scope, name);
    }

    Plan? FromPiece(LayoutLine piece, LayoutLine call, LayoutScope scope, string name)
    {
        var settings = new Dictionary<string, Given>();
        // These are the defaults, filled with what holds at the call; the call's own settings
        // replace them below.
        foreach (var (setting, value) in piece.Settings) settings[setting] = scope.Fill(value, piece);
        // Bare words are for the piece's settings, in their order.
        var words = new Queue<string>(piece.Settings.Select(s => s.Name).Where(s => s is not ("size" or "at")));
        var forRoot = new List<(string, string)>();
        foreach (var (setting, value) in call.Settings)
        {
            // For a piece with ground=dark ink=white, the call's words "light black" set
            // ground=light and ink=black. Words left over keep their empty name and go to the root
            // node, as does whatever the piece has no setting for.
            var target = IsBare(setting, value) && words.TryDequeue(out var next) ? next : setting;
            if (settings.ContainsKey(target)) settings[target] = scope.Fill(value, call);
            else if (target is not ("text" or "key" or LayoutLine.Caption)) forRoot.Add((target, value)); // {text} asks for those
        }

        var inner = scope.Inside(call, settings);
        // The piece's first inner line becomes the root. An unnamed call is named after the last
        // part of its kind: "parts/button" gives "button".
        if (One(piece.Lines[0], inner, name is "" or "-" ? Path.GetFileNameWithoutExtension(call.Kind) : name) is not { } plan) return null;
        plan.Offers.AddRange(settings.Keys);
        // Applied after the piece's own settings, so that a size or place from the caller replaces
        // the one set inside.
        foreach (var (setting, value) in forRoot) Apply(plan, setting, value, scope, call);
        AddComponents(plan, call, scope);
        // A piece without a slot takes what it is given at its end.
        if (!HasSlot(piece)) AddChildren(plan, call, scope with { Lets = inner.WithLets(piece.Lines[0]) });
        return plan;
    }

    Plan? FromKind(LayoutLine line, LayoutScope scope, string name)
    {
        if (layouts.FindKind(line.Kind) is not { } kind)
        {
            fault($"{line.Place}: nothing is called \"{line.Kind}\"{Guess.Near(line.Kind, layouts.KindNames)}");
            return null;
        }
        // The place is the line in the layout itself, even when this line comes from a piece
        // several calls deep.
        var plan = new Plan(layouts, scope.Outermost(line).Place, name is "" or "-" ? line.Kind : name);
        plan.Components.AddRange(kind.Components);
        var main = kind.Word;
        foreach (var (setting, value) in line.Settings)
        {
            // Only the first bare word goes to the kind's main setting; a second one reaches Apply
            // without a name and is reported there.
            var isMain = main != null && IsBare(setting, value);
            Apply(plan, isMain ? main! : setting, value, scope, line);
            if (isMain) main = null;
        }
        AddComponents(plan, line, scope);
        // A "let" below this line holds for its children only: the line's own settings and
        // components were filled with the scope from outside.
        AddChildren(plan, line, scope with { Lets = scope.WithLets(line) });
        return plan;
    }

    static bool IsBare(string setting, string value) => setting == LayoutLine.Word && value != "hidden" && value[0] != '+';

    void AddChildren(Plan plan, LayoutLine holder, LayoutScope scope)
    {
        foreach (var line in holder.Lines)
            if (line.Kind == "slot")
            {
                // The caller's lines see the caller's settings, but the lets that hold where the
                // slot stands. A slot among those lines leads one call further out.
                if (scope.Call != null) AddChildren(plan, scope.Call, scope.CallScope! with { Lets = scope.Lets });
                else fault($"{line.Place}: only a piece can have a slot");
            }
            else if (line.Kind != "let" && line.Kind[0] != '+') plan.Children.AddRange(Expand(line, scope));
    }

    /// <summary>The lines "+Component setting=value" below a node's own.</summary>
    void AddComponents(Plan plan, LayoutLine holder, LayoutScope scope)
    {
        foreach (var line in holder.Lines)
        {
            if (line.Kind[0] != '+' || !AddComponent(plan, line.Kind[1..], line.Place)) continue;
            // The number ties the setting to the component at the end of the list, instead of the
            // first one that knows the name.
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

    void Apply(Plan plan, string setting, string text, LayoutScope scope, LayoutLine line, int component = -1)
    {
        var (value, place) = scope.Fill(text, line);
        switch (setting)
        {
            case "repeat" or "if":
                break;
            case LayoutLine.Caption:
                // The kind goes along, so a caller's key arrives as "key" and its text as "text".
                // Without either, nothing is set.
                if (scope.Caption is var (kind, given)) plan.Settings.Add((kind, given.Value, given.Place, component));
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
                // A name in braces may have been filled with nothing, which is no mistake.
                if (value != "") fault($"{place}: \"{value}\" says nothing about \"{line.Kind}\"");
                break;
            default:
                plan.Settings.Add((setting, value, place, component));
                break;
        }
    }

    static bool HasSlot(LayoutLine line) => line.Kind == "slot" || line.Lines.Exists(HasSlot);
}
