namespace Hourgate.Engine;

/// <summary>
/// Makes nodes from a plan: sizes from the outside in, places from the inside out, then bound fields, and only
/// then the first hook.
/// </summary>
sealed class LayoutBuilder(Layouts layouts)
{
    readonly List<(Node Node, Plan Plan)> made = [];
    readonly List<Action> afterwards = [];

    public Node Build(Plan plan, Node? parent, bool shown)
    {
        var host = parent?.Host ?? Host.Current;
        var around = parent?.GetAbove<UIWidget>() is { } widget ? new Vec2(widget.Width, widget.Height) : new Vec2(host.Screen.Width, host.Screen.Height);
        var node = Make(plan, parent, around, host);
        if (!shown) node.SetActive(false);
        LayoutBinder.Bind(made, layouts);
        foreach (var step in afterwards) step();
        node.Awaken();
        return node;
    }

    Node Make(Plan plan, Node? parent, Vec2 around, Host host)
    {
        var node = Node.Asleep(plan.Name, parent, host);
        node.Template = plan;
        made.Add((node, plan));
        if (plan.Hidden) node.SetActive(false);
        foreach (var type in plan.Components) node.Add((Component)Activator.CreateInstance(type)!);
        var widget = node.Get<UIWidget>();
        if (widget == null && (plan.HasSize || plan.Settings.Count > 0 || plan.Components.Count == 0)) widget = node.Add<UIWidget>();
        foreach (var (name, value, place, component) in plan.Settings)
            LayoutSettings.Set(node, component < 0 ? node.Components : [node.Components[component]], name, value, place, layouts, afterwards);

        // A label without a size of its own goes with its text.
        if (widget is UILabel label) Stand(label, plan);
        var own = widget?.NaturalSize;
        var width = plan.HasSize ? plan.Width : own == null ? Length.Whole : Length.Natural;
        var height = plan.HasSize ? plan.Height : own == null ? Length.Whole : Length.Natural;
        var size = new Vec2(width.Of(around.X, own?.X ?? around.X), height.Of(around.Y, own?.Y ?? around.Y));
        if (widget != null) (widget.Width, widget.Height) = (size.X, size.Y);

        foreach (var child in plan.Children) Make(child, node, size, host);

        if (node.Get<UIArranger>() is { } arranger && widget != null)
        {
            arranger.Arrange();
            size = new(plan.HasSize && !width.Own ? size.X : arranger.ContentSize.X, plan.HasSize && !height.Own ? size.Y : arranger.ContentSize.Y);
            (widget.Width, widget.Height) = (size.X, size.Y);
            arranger.Arrange();
        }
        Place(node, plan, widget, size, around);
        return node;
    }

    /// <summary>Text stands at the side from which its place is measured, and a longer one grows away from there.</summary>
    static void Stand(UILabel label, Plan plan)
    {
        if (!plan.HasSize || plan.Width.Own)
        {
            label.Overflow = TextOverflow.Grow;
            label.Pivot = new(plan.X.From switch { 'l' => 0, 'r' => 1, _ => 0.5f }, 0.5f);
        }
        else if (label.Align == TextAlign.Auto)
            label.Align = plan.X.From switch { 'l' => TextAlign.Left, 'r' => TextAlign.Right, _ => TextAlign.Centre };
    }

    static void Place(Node node, Plan plan, UIWidget? widget, Vec2 size, Vec2 around)
    {
        var middle = widget?.Area.Centre ?? Vec2.Zero;
        var parent = node.Parent?.Get<UIWidget>()?.Area.Centre ?? Vec2.Zero;
        node.MoveTo(parent.X + plan.X.Middle(around.X, size.X) - middle.X, parent.Y - plan.Y.Middle(around.Y, size.Y) - middle.Y);
    }
}
