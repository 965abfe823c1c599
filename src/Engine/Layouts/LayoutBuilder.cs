namespace Hourgate.Engine;

/// <summary>
/// Makes nodes from a plan: sizes from the outside in, places from the inside out, then bound fields, and only
/// then the first hook.
/// </summary>
sealed class LayoutBuilder(Layouts layouts)
{
    readonly List<(Node Node, Plan Plan)> made = [];

    public Node Build(Plan plan, Node? parent, bool shown)
    {
        var host = parent?.Host ?? Host.Current;
        var around = parent?.GetAbove<UIWidget>() is { } widget ? new Vec2(widget.Width, widget.Height) : new Vec2(host.Screen.Width, host.Screen.Height);
        var node = Make(plan, parent, around, host);
        if (!shown) node.SetActive(false);
        LayoutBinder.Bind(made, layouts);
        foreach (var (child, part) in made)
            foreach (var step in part.Steps.Later) step.Run(child, layouts);
        node.Awaken();
        return node;
    }

    Node Make(Plan plan, Node? parent, Vec2 around, Host host)
    {
        var node = Node.Asleep(plan.Name, parent, host);
        node.Template = plan;
        made.Add((node, plan));
        if (plan.Hidden) node.SetActive(false);
        var settings = plan.Steps.Now; // finding them out settles which components there are
        foreach (var type in plan.Components) node.Add((Component)Activator.CreateInstance(type)!);
        // A figure stands on the lower edge of its box; its feet are the node's origin.
        if (plan.HasSize && plan.Components.Contains(typeof(Figure))) node.Get<UIWidget>()!.Pivot = new(0.5f, 0);
        foreach (var step in settings) step.Run(node, layouts);

        var widget = node.Get<UIWidget>();
        var size = widget == null ? Vec2.Zero : Size(widget, plan, around);
        var arranger = node.Get<UIArranger>();
        var room = arranger == null ? size : size - arranger.Pad * 2;
        var part = arranger is UIRow ? Part(plan, room, arranger.Gap) : room;
        foreach (var child in plan.Children) Make(child, node, IsWide(child) ? part : room, host);

        if (arranger != null && widget != null)
        {
            bool ownWidth = !plan.HasSize || plan.Width.Own, ownHeight = !plan.HasSize || plan.Height.Own;
            if (arranger.Fits) arranger.Least = new(ownWidth ? 0 : size.X, ownHeight ? 0 : size.Y);
            else if (ownWidth) arranger.Most = new(plan.X.Room(around.X) - 2 * arranger.Pad.X, 0);
            arranger.Arrange();
            if (!arranger.Fits && (ownWidth || ownHeight))
            {
                var content = arranger.ContentSize + arranger.Pad * 2;
                (widget.Width, widget.Height) = (ownWidth ? content.X : size.X, ownHeight ? content.Y : size.Y);
                arranger.Arrange();
            }
            size = new(widget.Width, widget.Height);
        }
        Place(node, plan, widget, size, around);
        return node;
    }

    /// <summary>Those that want all of a row's width share it.</summary>
    static Vec2 Part(Plan row, Vec2 room, float gap)
    {
        var wide = row.Children.Count(child => IsWide(child) && !child.Hidden);
        return wide > 1 ? new((room.X + gap) / wide - gap, room.Y) : room;
    }

    static bool IsWide(Plan plan) => plan is { HasSize: true, Width.OfParent: true };

    static Vec2 Size(UIWidget widget, Plan plan, Vec2 around)
    {
        if (widget is UILabel label) Stand(label, plan, around);
        var own = widget.NaturalSize;
        // A sample that had to shrink says nothing about the height of other texts.
        if (widget is UILabel text && own is { } lines) own = new(lines.X, Math.Max(lines.Y, text.FontSize));
        var width = plan.HasSize ? plan.Width : own == null ? Length.Whole : Length.Natural;
        var height = plan.HasSize ? plan.Height : own == null ? Length.Whole : Length.Natural;
        var size = new Vec2(width.Of(around.X, own?.X ?? around.X), height.Of(around.Y, own?.Y ?? around.Y));
        (widget.Width, widget.Height) = (size.X, size.Y);
        return size;
    }

    /// <summary>Text stands at the side from which its place is measured, and a longer one grows away from there.</summary>
    static void Stand(UILabel label, Plan plan, Vec2 around)
    {
        var ownWidth = !plan.HasSize || plan.Width.Own;
        if (ownWidth || label.Wrap && plan.Height.Own)
        {
            label.Overflow = TextOverflow.Grow;
            label.Pivot = new(ownWidth ? Side(plan.X) : 0.5f, 1 - Side(plan.Y));
        }
        // What code writes later may be longer than the sample: it gets smaller before it leaves what holds it.
        if (ownWidth && label.MaxWidth == 0 && label.Node.Parent?.Get<UIRow>() == null) label.MaxWidth = Math.Max(0, plan.X.Room(around.X));
        // How high the lines stand depends on how wide they may be.
        if (!ownWidth) label.Width = plan.Width.Of(around.X, 0);
        if (!ownWidth && label.Align == TextAlign.Auto)
            label.Align = plan.X.From switch { 'l' => TextAlign.Left, 'r' => TextAlign.Right, _ => TextAlign.Centre };

        static float Side(Edge edge) => edge.From switch { 'l' => 0, 'r' => 1, _ => 0.5f };
    }

    static void Place(Node node, Plan plan, UIWidget? widget, Vec2 size, Vec2 around)
    {
        // By the room that it was given: a text that code writes later has none yet.
        var middle = widget == null ? Vec2.Zero : new Vec2((0.5f - widget.Pivot.X) * size.X, (0.5f - widget.Pivot.Y) * size.Y);
        var parent = node.Parent?.Get<UIWidget>()?.Area.Centre ?? Vec2.Zero;
        node.MoveTo(parent.X + plan.X.Middle(around.X, size.X) - middle.X, parent.Y - plan.Y.Middle(around.Y, size.Y) - middle.Y);
    }
}
