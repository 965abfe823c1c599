namespace Hourgate.Engine;

/// <summary>
/// Opens every template and tells what a player would stumble over: unknown names, fields that no line fills,
/// texts too long for their place, things too small to touch.
/// </summary>
public sealed class LayoutCheck
{
    /// <summary>Smaller text is hard to read on a small window.</summary>
    const float SmallestText = 20;

    /// <summary>The least height of what is pressed, and how much of it drawn edges may take.</summary>
    const float SmallestTouch = 72, Slack = 2;

    readonly List<string> found = [];

    /// <summary>
    /// Fields that no line has filled yet, by class, and where the class was seen. Several layouts may share a class,
    /// each with its own part of the fields.
    /// </summary>
    readonly Dictionary<Type, (string Place, IEnumerable<string> Fields)> empty = [];

    /// <summary>All faults as "file:line: what was expected", in the order of the files.</summary>
    public static IReadOnlyList<string> Run(Host host)
    {
        var check = new LayoutCheck();
        foreach (var path in host.Layouts.Paths)
        {
            if (host.Layouts.Find(path) is not { } template) continue;
            var root = template.Build(host.SceneRoot);
            host.Step();
            check.Look(root, root);
            root.Destroy();
        }
        foreach (var (type, (place, fields)) in check.empty) check.found.AddRange(fields.Select(field => $"{place}: nothing fills {type.Name}.{field}"));
        return [.. host.Layouts.Faults.Concat(check.found).Distinct().Order(StringComparer.Ordinal)];
    }

    /// <summary>What can be read on the screen, but ends too small, as "file:line: the text and its size".</summary>
    public static IEnumerable<string> SmallTexts(Host host) =>
        from layer in (Node[])[host.SceneRoot, host.GlobalRoot, host.TutorialRoot]
        from label in layer.GetAllBelow<UILabel>()
        where label is { Text.Length: > 0, ShownFontSize: < SmallestText } && host.Picture.Seen(label).Overlaps(host.Screen.Area)
        select $"{PlaceOf(label.Node)}: \"{label.Text}\" ends at size {label.ShownFontSize:0.#}";

    void Look(Node node, Node root)
    {
        foreach (var component in node.Components)
        {
            var unbound = LayoutBinder.Unbound(component).ToArray();
            empty[component.GetType()] = empty.TryGetValue(component.GetType(), out var known)
                ? known with { Fields = known.Fields.Intersect(unbound).ToArray() } : (PlaceOf(node), unbound);
            if (component is UILabel label) Look(label);
            else if (component is UIWrap wrap && node.Children.Count < wrap.RowsNeeded)
                found.Add($"{PlaceOf(node.Children.FirstOrDefault(node))}: the list repeats {node.Children.Count} rows, but needs {wrap.RowsNeeded} to fill its window");
            else if (component is UIArranger arranger && node.Get<UIWidget>() is { } room) Look(arranger.ContentSize, room);
            else if (component is UIButton or UIToggle) LookAtTouch(node, root);
        }
        foreach (var child in node.Children) Look(child, root);
    }

    void LookAtTouch(Node node, Node root)
    {
        if (TouchHeight(node) is < SmallestTouch - Slack and var height)
            found.Add($"{PlaceOf(node)}: \"{node.Name}\" is {height:0} high; what is pressed needs {SmallestTouch}");
        if (node.Get<UIWidget>() is not { } widget || node.Host.Picture.Seen(widget) is not { IsEmpty: false } seen) return;
        if (node.Host.Input.Find(seen.Centre, root) is { } other && !node.Holds(other))
            found.Add($"{PlaceOf(node)}: \"{other.Name}\" takes the touches in the middle of \"{node.Name}\"");
    }

    void Look(Vec2 content, UIWidget room)
    {
        Compare(content.X, room.Width, "wide");
        Compare(content.Y, room.Height, "high");

        void Compare(float takes, float has, string what)
        {
            if (takes > has + 1) found.Add($"{PlaceOf(room.Node)}: what \"{room.Node.Name}\" holds is {takes:0} {what}, but there is room for {has:0}");
        }
    }

    void Look(UILabel label)
    {
        if (label.Text.Length == 0 || !label.Node.IsActive) return;
        var place = PlaceOf(label.Node);
        if (label.IsCut) found.Add($"{place}: \"{label.Text}\" doesn't fit and is cut");
        else if (label.ShownFontSize < Math.Min(SmallestText, label.FontSize)) found.Add($"{place}: \"{label.Text}\" only fits at size {label.ShownFontSize:0.#}");
        if (label.Node.Parent?.Get<UIWidget>() is not { Width: > 0 } holder || holder.Node.Get<UIScrollView>() != null) return;
        var box = label.Node.Placement.Bounds(label.Area);
        var over = Math.Max(holder.Area.Left - box.Left, box.Right - holder.Area.Right);
        if (over > 1) found.Add($"{place}: \"{label.Text}\" sticks out of \"{holder.Node.Name}\" by {over:0}");
    }

    static float TouchHeight(Node node) => node.Get<UIWidget>()?.Height ?? node.Bounds(true).Height;

    static string PlaceOf(Node node) => node.Template is Plan plan ? plan.Place : node.Path;
}
