using System.Collections.Concurrent;
using System.Reflection;

namespace Hourgate.Engine;

/// <summary>
/// Finds out what the settings of a line do, once for each template: the properties and fields they mean, and the
/// values. The nodes made from it then only run the results.
/// </summary>
sealed class LayoutSettings(Plan plan, Layouts layouts)
{
    /// <summary>
    /// What a setting does: the member of a component, by its number, or -1 for the node's own, and what that gets. No closure:
    /// there are tens of thousands for as long as the game runs.
    /// </summary>
    public readonly record struct Step(int Component, Member Member, object Value, string Place)
    {
        public void Run(Node node, Layouts layouts)
        {
            if (Component < 0) Member.Set(node, Value);
            else if (Member.IsReference) Refer(node.Components[Component], Member, (string)Value, Place, layouts);
            else if (Member.IsNotice) Connect(node.Components[Component], Member, (string)Value, Place, layouts);
            else Set(node.Components[Component], Member, Value, Place, layouts);
        }
    }

    /// <summary>A property or field that a layout can set, or add a handler to, by the name that layouts use.</summary>
    public sealed record Member(string Name, Type Type, string? Names, Action<object, object?> Set)
    {
        public bool IsReference { get; } = Type == typeof(Node) || typeof(Component).IsAssignableFrom(Type);
        public bool IsNotice { get; } = Type.IsAssignableTo(typeof(Delegate));
    }

    static readonly ConcurrentDictionary<Type, Dictionary<string, Member>> MembersOf = new();

    /// <summary>The few settings that every node has.</summary>
    static readonly Dictionary<string, Member> OfNodes = new Member[]
    {
        new("touch", typeof(Touch), null, static (node, value) => ((Node)node).Touch = (Touch)value!),
        new("angle", typeof(float), null, static (node, value) => ((Node)node).Angle = (float)value!),
        new("turn", typeof(float), null, static (node, value) => ((Node)node).Turn = (float)value!),
        new("scale", typeof(float), null, static (node, value) => ((Node)node).Scale = new((float)value!, (float)value, 1)),
        new("layer", typeof(int), null, static (node, value) => ((Node)node).Layer = (int)value!),
    }.ToDictionary(member => member.Name);

    readonly List<Step> now = [], later = [];

    /// <summary>What is done to a new node, and what has to wait until the whole template stands.</summary>
    public static (Step[] Now, Step[] Later) Read(Plan plan, Layouts layouts)
    {
        var settings = new LayoutSettings(plan, layouts);
        foreach (var (name, value, place, component) in plan.Settings) settings.Read(name, value, place, component);
        foreach (var type in plan.Components) settings.LookForMisnomer(type);
        return ([.. settings.now], [.. settings.later]);
    }

    void Read(string name, string value, string place, int component)
    {
        var (first, end) = component < 0 ? (0, plan.Components.Count) : (component, component + 1);
        for (var i = first; i < end; i++)
        {
            if (MembersOf.GetOrAdd(plan.Components[i], Settable).GetValueOrDefault(name) is not { } member) continue;
            Read(i, member, value, place);
            return;
        }
        if (OfNodes.TryGetValue(name, out var own))
        {
            Read(-1, own, value, place);
            return;
        }
        var types = plan.Components[first..end];
        var known = types.SelectMany(t => MembersOf.GetOrAdd(t, Settable).Keys);
        layouts.Fault($"{place}: {string.Join(", ", types.Select(t => t.Name))} can't set \"{name}\"{Guess.Near(name, known.Concat(plan.Offers))}");
    }

    /// <summary>"sprite coin" names a node that shows nothing; most likely "sprite - coin" is meant.</summary>
    void LookForMisnomer(Type type)
    {
        if (type.GetCustomAttribute<MainSettingAttribute>()?.Name is not { } main || plan.Settings.Exists(s => s.Name.Equals(main, StringComparison.OrdinalIgnoreCase))) return;
        if (MembersOf.GetOrAdd(type, Settable)[main].Names is { } names && layouts.Names.TryGetValue(names, out var known) && known.Has(plan.Name))
            layouts.Fault($"{plan.Place}: \"{plan.Name}\" is the name here; to show the {names} write \"- {plan.Name}\"");
    }

    void Read(int component, Member member, string text, string place)
    {
        if (member.IsReference || member.IsNotice)
        {
            later.Add(new(component, member, text, place));
            return;
        }
        if (member.Names != null && layouts.Names.TryGetValue(member.Names, out var known) && text != "" && !known.Has(text))
        {
            layouts.Fault($"{place}: no {member.Names} \"{text}\"{Guess.Near(text, known.All())}");
            if (!known.ShowsItself) return;
        }
        if (LayoutValues.Read(member.Type, text) is { } value) now.Add(new(component, member, value, place));
        else layouts.Fault($"{place}: {member.Name} takes {LayoutValues.Describe(member.Type)}, not \"{text}\"{LayoutValues.Near(member.Type, text)}");
    }

    static void Set(Component component, Member member, object value, string place, Layouts layouts)
    {
        try
        {
            member.Set(component, value);
        }
        catch (Exception e)
        {
            layouts.Fault($"{place}: {component.GetType().Name} failed to take {member.Name}: {e.GetBaseException().Message}");
        }
    }

    /// <summary>A setting that names another node of the same template.</summary>
    static void Refer(Component component, Member member, string name, string place, Layouts layouts)
    {
        for (var above = component.Node; above != null; above = above.Template is Plan { IsTop: true } ? null : above.Parent)
        {
            if ((above.Name == name ? above : above.Find(name) ?? above.FindDeep(name)) is not { } node) continue;
            if (LayoutBinder.On(node, member.Type) is not { } target) continue;
            Set(component, member, target, place, layouts);
            return;
        }
        layouts.Fault($"{place}: no {LayoutValues.Describe(member.Type)} called \"{name}\" for {member.Name}");
    }

    /// <summary>A setting that names a method of the class above to be called.</summary>
    static void Connect(Component component, Member notice, string method, string place, Layouts layouts)
    {
        for (var above = component.Node; above != null; above = above.Parent)
            foreach (var owner in above.Components)
                if (Delegate.CreateDelegate(notice.Type, owner, method, false, false) is { } handler)
                {
                    notice.Set(component, handler);
                    return;
                }
        var gets = notice.Type.GetMethod("Invoke")!.GetParameters().Select(parameter => parameter.ParameterType.Name);
        layouts.Fault($"{place}: no class above has a method {method}({string.Join(", ", gets)}) for {notice.Name}{Guess.Near(method, OtherMethods(component.Node, method))}");
    }

    /// <summary>What screens above can do. Nothing if they have the method itself, but it takes something else.</summary>
    static string[] OtherMethods(Node? node, string method)
    {
        var names = new List<string>();
        for (; node != null; node = node.Parent)
            foreach (var type in node.Components.Select(component => component.GetType()).Where(type => type.Assembly != typeof(Layouts).Assembly))
                names.AddRange(type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Select(known => known.Name));
        return names.Contains(method) ? [] : [.. names];
    }

    static Dictionary<string, Member> Settable(Type type)
    {
        var found = new Dictionary<string, Member>(StringComparer.OrdinalIgnoreCase);
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (!field.IsInitOnly) Add(field, field.FieldType, field.SetValue);
        foreach (var property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public))
            if (property.SetMethod is { IsPublic: true }) Add(property, property.PropertyType, property.SetValue);
            else if (property.PropertyType.BaseType is { IsGenericType: true } handlers && handlers.GetGenericTypeDefinition() == typeof(HandlerList<>))
                Add(property, handlers.GenericTypeArguments[0], (owner, handler) => handlers.GetMethod("Add")!.Invoke(property.GetValue(owner), [handler]));
        return found;

        void Add(MemberInfo member, Type takes, Action<object, object?> set)
        {
            var name = char.ToLowerInvariant(member.Name[0]) + member.Name[1..];
            found[name] = new(name, takes, member.GetCustomAttribute<NamesAttribute>()?.What, set);
        }
    }
}
