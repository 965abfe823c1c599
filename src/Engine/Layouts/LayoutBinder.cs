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
                if (component.GetType().Assembly != typeof(LayoutBinder).Assembly && Put(component, path.Split('.'), 0, node)) return true;
        return false;
    }

    /// <summary>Follows "tabs[0].toggle" through arrays and plain objects, which are made as needed.</summary>
    static bool Put(object owner, string[] path, int step, Node node)
    {
        var name = path[step];
        var index = -1;
        if (name.IndexOf('[') is > 0 and var bracket && name.EndsWith(']'))
        {
            index = name[(bracket + 1)..^1] == "" ? int.MaxValue : int.TryParse(name[(bracket + 1)..^1], out var i) ? i : -1;
            name = name[..bracket];
        }
        var field = Field(owner.GetType(), name);
        if (field == null) return false;
        var last = step == path.Length - 1;
        var element = field.FieldType.IsArray ? field.FieldType.GetElementType()! : field.FieldType;
        if (!field.FieldType.IsArray) index = -1; else if (index < 0) index = int.MaxValue;

        var array = field.FieldType.IsArray ? (Array?)field.GetValue(owner) ?? Array.CreateInstance(element, 0) : null;
        var old = array == null ? field.GetValue(owner) : index < array.Length ? array.GetValue(index) : null;
        var value = last ? On(node, element) : old ?? (element.GetConstructor([]) == null ? null : Activator.CreateInstance(element));
        if (value == null || !last && !Put(value, path, step + 1, node)) return false;
        if (array == null) field.SetValue(owner, value);
        else
        {
            if (index == int.MaxValue) index = array.Length;
            if (index >= array.Length)
            {
                var longer = Array.CreateInstance(element, index + 1);
                array.CopyTo(longer, 0);
                array = longer;
            }
            array.SetValue(value, index);
            field.SetValue(owner, array);
        }
        return true;
    }

    static FieldInfo? Field(Type? type, string name)
    {
        for (; type != null && type != typeof(object); type = type.BaseType)
            if (type.GetField(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly) is { } field) return field;
        return null;
    }

    static string Kinds(Node node) => string.Join(" or ", node.Components.Select(c => c.GetType().Name).Append("Node"));
}
