namespace Hourgate.Engine;

/// <summary>
/// Opens every template and tells what a player would stumble over: unknown names, fields that no line fills,
/// texts too long for their place, things too small to touch.
/// </summary>
public static class LayoutCheck
{
    /// <summary>Smaller text is hard to read on a small window.</summary>
    const float SmallestText = 18;

    /// <summary>The least height of what is pressed, with a little slack for drawn edges.</summary>
    const float SmallestTouch = 70;

    /// <summary>All faults as "file:line: what was expected", in the order of the files.</summary>
    public static IReadOnlyList<string> Run(Host host)
    {
        var found = new List<string>();
        foreach (var path in host.Layouts.Paths)
        {
            if (host.Layouts.Find(path) is not { } template) continue;
            var root = template.Build(host.SceneRoot);
            host.Step();
            Look(root, found);
            root.Destroy();
        }
        return [.. host.Layouts.Faults.Concat(found).Distinct().Order(StringComparer.Ordinal)];
    }

    static void Look(Node node, List<string> found)
    {
        foreach (var component in node.Components)
        {
            foreach (var field in LayoutBinder.Unbound(component)) Tell(node, $"nothing fills {component.GetType().Name}.{field}");
            if (component is UILabel label) Look(label, found);
            else if (component is UIArranger arranger && node.Get<UIWidget>() is { } room) Look(arranger.ContentSize, room, found);
            else if (component is UIButton or UIToggle && TouchHeight(node) is < SmallestTouch and var height)
                Tell(node, $"\"{node.Name}\" is {height:0} high; what is pressed needs 72");
        }
        foreach (var child in node.Children) Look(child, found);

        void Tell(Node at, string what) => found.Add($"{PlaceOf(at)}: {what}");
    }

    static void Look(Vec2 content, UIWidget room, List<string> found)
    {
        if (content.X > room.Width + 1) found.Add($"{PlaceOf(room.Node)}: what \"{room.Node.Name}\" holds is {content.X:0} wide, but there is room for {room.Width:0}");
        if (content.Y > room.Height + 1) found.Add($"{PlaceOf(room.Node)}: what \"{room.Node.Name}\" holds is {content.Y:0} high, but there is room for {room.Height:0}");
    }

    static void Look(UILabel label, List<string> found)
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
