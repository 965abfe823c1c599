using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Hourgate.Engine;

/// <summary>Sets properties of components by name, from text.</summary>
static class LayoutSettings
{
    static readonly ConcurrentDictionary<Type, Dictionary<string, PropertyInfo>> PropertiesOf = new();
    static readonly ConcurrentDictionary<(Type, string), object?> Values = new();

    public static void Set(Node node, IReadOnlyList<Component> components, string name, string value, string place, Layouts layouts, List<Action> afterwards)
    {
        foreach (var component in components)
        {
            if (PropertiesOf.GetOrAdd(component.GetType(), Settable).GetValueOrDefault(name) is { } property)
            {
                Set(component, property, value, place, layouts, afterwards);
                return;
            }
            if (component.GetType().GetEvent(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase) is { } happening)
            {
                afterwards.Add(() => Connect(component, happening, value, place, layouts));
                return;
            }
        }
        if (Placement(node, name, value)) return;
        var known = components.SelectMany(c => PropertiesOf.GetOrAdd(c.GetType(), Settable).Values.Select(p => p.Name.ToLowerInvariant()));
        layouts.Fault($"{place}: {string.Join(", ", components.Select(c => c.GetType().Name))} can't set \"{name}\"{Guess.Near(name, known)}");
    }

    /// <summary>The few settings that every node has.</summary>
    static bool Placement(Node node, string name, string value)
    {
        if (!Number.TryParse(value, out var number)) return false;
        switch (name)
        {
            case "angle": node.Angle = number; return true;
            case "turn": node.Turn = number; return true;
            case "scale": node.Scale = new(number, number, 1); return true;
            case "layer": node.Layer = (int)number; return true;
            default: return false;
        }
    }

    static void Set(Component component, PropertyInfo property, string text, string place, Layouts layouts, List<Action> afterwards)
    {
        if (typeof(Component).IsAssignableFrom(property.PropertyType) || property.PropertyType == typeof(Node))
        {
            afterwards.Add(() => Refer(component, property, text, place, layouts));
            return;
        }
        if (property.GetCustomAttribute<NamesAttribute>() is { } names && layouts.Names.TryGetValue(names.What, out var known) && text != "" && !known.Has(text))
        {
            layouts.Fault($"{place}: no {names.What} \"{text}\"{Guess.Near(text, known.All())}");
            return;
        }
        var value = Values.GetOrAdd((property.PropertyType, text), static key => Convert(key.Item1, key.Item2));
        if (value != null) property.SetValue(component, value);
        else layouts.Fault($"{place}: {property.Name.ToLowerInvariant()} takes {Describe(property.PropertyType)}, not \"{text}\"");
    }

    /// <summary>A setting that names another node of the same template.</summary>
    static void Refer(Component component, PropertyInfo property, string name, string place, Layouts layouts)
    {
        for (var above = component.Node; above != null; above = above.Parent)
        {
            if ((above.Name == name ? above : above.Find(name) ?? above.FindDeep(name)) is not { } node) continue;
            if ((property.PropertyType == typeof(Node) ? node : LayoutBinder.On(node, property.PropertyType)) is not { } target) continue;
            property.SetValue(component, target);
            return;
        }
        layouts.Fault($"{place}: no {Describe(property.PropertyType)} called \"{name}\" for {property.Name.ToLowerInvariant()}");
    }

    /// <summary>A setting that names a method of the class above to be called.</summary>
    static void Connect(Component component, EventInfo happening, string method, string place, Layouts layouts)
    {
        for (var above = component.Node; above != null; above = above.Parent)
            foreach (var owner in above.Components)
                if (Delegate.CreateDelegate(happening.EventHandlerType!, owner, method, false, false) is { } handler)
                {
                    happening.AddEventHandler(component, handler);
                    return;
                }
        layouts.Fault($"{place}: no class above has a method {method} that fits {happening.Name}");
    }

    static object? Convert(Type type, string text)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return text;
        if (type == typeof(bool)) return text is "yes" or "true" ? true : text is "no" or "false" ? false : null;
        if (type == typeof(int)) return int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var whole) ? whole : null;
        if (type == typeof(long)) return long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var big) ? big : null;
        if (type == typeof(float)) return Number.TryParse(text, out var number) ? number : null;
        if (type == typeof(double)) return Number.TryParse(text, out var wide) ? (double)wide : null;
        if (type == typeof(Colour)) return Colour.TryParse(text, out var colour) ? colour : null;
        if (type.IsEnum) return Enum.TryParse(type, text.Replace("-", ""), true, out var member) && !char.IsDigit(text[0]) ? member : null;
        if (type == typeof(string[])) return text.Split(',');
        if (type == typeof(KeyCurve)) return KeyCurve.TryParse(text);
        var numbers = text.Split(',').Select(part => Number.TryParse(part, out var n) ? n : float.NaN).ToArray();
        if (numbers.Any(float.IsNaN)) return null;
        if (type == typeof(float[])) return numbers;
        if (type == typeof(int[])) return numbers.Select(n => (int)n).ToArray();
        return numbers.Length switch
        {
            2 when type == typeof(Vec2) => new Vec2(numbers[0], numbers[1]),
            2 or 3 when type == typeof(Vec3) => new Vec3(numbers[0], numbers[1], numbers.Length > 2 ? numbers[2] : 0),
            1 when type == typeof(Vec3) => new Vec3(numbers[0], numbers[0], 1),
            4 when type == typeof(Box) => new Box(numbers[0], numbers[1], numbers[2], numbers[3]),
            4 when type == typeof(Borders) => new Borders(numbers[0], numbers[1], numbers[2], numbers[3]),
            _ => null,
        };
    }

    static string Describe(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsEnum) return "one of " + string.Join(", ", Enum.GetNames(type).Select(n => n.ToLowerInvariant()));
        if (type == typeof(bool)) return "yes or no";
        if (type == typeof(Colour)) return "a colour such as #f2b84b";
        if (type == typeof(KeyCurve)) return "keys such as \"0 0, 0.6 1.2, 1 1\"";
        if (type == typeof(Vec2) || type == typeof(Vec3)) return "numbers such as 12,-4";
        return type == typeof(int) || type == typeof(long) ? "a whole number" : type == typeof(float) || type == typeof(double) ? "a number" : type.Name;
    }

    static Dictionary<string, PropertyInfo> Settable(Type type)
    {
        var found = new Dictionary<string, PropertyInfo>(StringComparer.OrdinalIgnoreCase);
        foreach (var property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public))
            if (property.SetMethod is { IsPublic: true }) found[property.Name] = property;
        return found;
    }
}
