using System.Collections.Concurrent;
using System.Reflection;

namespace Hourgate.Engine;

/// <summary>
/// Fills the fields of screen classes with the nodes and widgets of their layout: those that a line names with
/// ":field", then every public field that bears a node's name.
/// </summary>
static class LayoutBinder
{
    static readonly ConcurrentDictionary<Type, FieldInfo[]> WidgetFields = new();

    public static void Bind(List<(Node Node, Plan Plan)> made, Layouts layouts)
    {
        foreach (var (node, plan) in made)
            foreach (var field in plan.Binds)
                if (!Assign(node, field, made[0].Node) && made[0].Plan.IsTop) layouts.Fault($"{plan.Place}: no class above has a field \"{field}\" that takes {Kinds(node)}");
        foreach (var (node, _) in made)
            foreach (var component in node.Components) ByName(component);
    }

    /// <summary>The public fields of a screen class that its layout left empty.</summary>
    public static IEnumerable<string> Unbound(Component component) =>
        from field in WidgetFields.GetOrAdd(component.GetType(), Wanted)
        where field.GetValue(component) is null or Array { Length: 0 }
        select field.Name;

    /// <summary>What a field of that type gets from a node: a component on it, or the first below it.</summary>
    public static object? On(Node node, Type type) =>
        type == typeof(Node) ? node
        : node.Components.FirstOrDefault(type.IsInstanceOfType) ?? node.GetAllBelow<Component>(hidden: true).Find(type.IsInstanceOfType);

    static void ByName(Component component)
    {
        var fields = WidgetFields.GetOrAdd(component.GetType(), Wanted);
        if (fields.Length == 0) return;
        // Level by level: a screen's own title comes before that of a row in some list.
        var below = new List<Node>(component.Node.Children);
        for (var i = 0; i < below.Count; i++) below.AddRange(below[i].Children);
        foreach (var field in fields)
            if (!field.FieldType.IsArray && field.GetValue(component) == null && below.Find(n => n.Name == field.Name) is { } node && On(node, field.FieldType) is { } value)
                field.SetValue(component, value);
    }

    static FieldInfo[] Wanted(Type type) => type.Assembly == typeof(LayoutBinder).Assembly ? [] :
        type.GetFields(BindingFlags.Instance | BindingFlags.Public).Where(f => IsWidget(f.FieldType.IsArray ? f.FieldType.GetElementType()! : f.FieldType)).ToArray();

    static bool IsWidget(Type type) => type == typeof(Node) || typeof(Component).IsAssignableFrom(type);

    /// <summary>Looks no further than what was made just now: a screen that copies one of its rows keeps the one it has.</summary>
    static bool Assign(Node node, string path, Node top)
    {
        for (var above = node == top ? node : node.Parent; above != null; above = above == top ? null : above.Parent)
            foreach (var component in above.Components)
                if (component.GetType().Assembly != typeof(LayoutBinder).Assembly && Put(component, path.Split('.'), node)) return true;
        return false;
    }

    /// <summary>Follows "tabs[0].toggle" through arrays and plain objects, which are made as needed.</summary>
    static bool Put(object owner, ReadOnlySpan<string> path, Node node)
    {
        var (name, number) = path[0].Split('[', ']') is [var list, var place, ""] ? (list, place) : (path[0], "");
        if (Field(owner.GetType(), name) is not { } field) return false;
        if (!field.FieldType.IsArray)
        {
            if (Fill(field.FieldType, field.GetValue(owner), path[1..], node) is not { } value) return false;
            field.SetValue(owner, value);
            return true;
        }
        var type = field.FieldType.GetElementType()!;
        var items = (Array?)field.GetValue(owner) ?? Array.CreateInstance(type, 0);
        // Without a number it goes to the end.
        if (!int.TryParse(number, out var index) || index < 0) index = items.Length;
        if (Fill(type, index < items.Length ? items.GetValue(index) : null, path[1..], node) is not { } item) return false;
        if (index >= items.Length)
        {
            var longer = Array.CreateInstance(type, index + 1);
            items.CopyTo(longer, 0);
            items = longer;
        }
        items.SetValue(item, index);
        field.SetValue(owner, items);
        return true;
    }

    /// <summary>What belongs into a field: something of the node or, while the path goes on, the object on the way.</summary>
    static object? Fill(Type type, object? known, ReadOnlySpan<string> rest, Node node)
    {
        if (rest.IsEmpty) return On(node, type);
        var holder = known ?? (type.GetConstructor([]) == null ? null : Activator.CreateInstance(type));
        return holder != null && Put(holder, rest, node) ? holder : null;
    }

    static FieldInfo? Field(Type? type, string name)
    {
        for (; type != null && type != typeof(object); type = type.BaseType)
            if (type.GetField(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly) is { } field) return field;
        return null;
    }

    static string Kinds(Node node) => string.Join(" or ", node.Components.Select(c => c.GetType().Name).Append("Node"));
}
