using System.Collections.Concurrent;
using System.Reflection;

namespace Hourgate.Engine;

/// <summary>
/// All templates by path, as in "GUI/Shop/ShopTab.prefab": layout files, or code registered in their place. What
/// is wrong in a file is told with file and line, and the rest of it is still built.
/// </summary>
public sealed class Layouts
{
    /// <summary>What a word at the start of a line makes: components on a node, and what a bare word sets.</summary>
    internal sealed record Kind(Type[] Components, string? Word);

    static readonly ConcurrentDictionary<Assembly, Type[]> ComponentsOf = new();

    readonly Host host;
    readonly Dictionary<string, Type> components = [], kinds = [];
    readonly Dictionary<string, LayoutLine> pieces = [];
    readonly Dictionary<string, ITemplate?> templates = [];
    readonly HashSet<string> faults = [];

    public Layouts(Host host)
    {
        this.host = host;
        AddComponents(typeof(Layouts).Assembly);
        Names["text"] = new(host.Texts.Has, () => host.Texts.Keys, ShowsItself: true);
        Names["sprite"] = new(host.Sprites.Has, () => host.Sprites.Names);
        Names["effect"] = new(host.Effects.Has, () => host.Effects.Names);
        Names["figure"] = new(host.Figures.Has, () => host.Figures.Names);
    }

    /// <summary>Everything found wrong so far, as "file:line: what was expected".</summary>
    public IReadOnlyCollection<string> Faults => faults;

    /// <summary>What settings marked with <see cref="NamesAttribute"/> may name.</summary>
    public Dictionary<string, Known> Names { get; } = [];

    /// <summary>Values that all layouts may use in braces.</summary>
    internal Dictionary<string, Given> Lets { get; } = [];

    internal IEnumerable<string> ComponentNames => components.Keys;
    internal IEnumerable<string> KindNames => pieces.Keys.Concat(kinds.Keys).Append("node");

    /// <summary>Makes the component classes of an assembly known to layouts by their names.</summary>
    public void AddComponents(Assembly assembly)
    {
        var found = ComponentsOf.GetOrAdd(assembly, static a => a.GetTypes()
            .Where(t => t.IsSubclassOf(typeof(Component)) && !t.IsAbstract && !t.IsGenericTypeDefinition && t.GetConstructor([]) != null).ToArray());
        foreach (var type in found)
            if (components.TryAdd(type.Name, type)) kinds.TryAdd(KindOf(type.Name), type);
            else if (components[type.Name] != type)
                Fault($"{type} and {components[type.Name]} share a name; layouts find only the second");
    }

    /// <summary>Reads the shared pieces; templates are read when first asked for.</summary>
    internal void Load()
    {
        pieces.Clear();
        foreach (var path in templates.Keys.Where(path => templates[path] is not CodeTemplate).ToArray()) templates.Remove(path);
        foreach (var file in host.Assets.List("pieces", ".piece"))
            if (host.Assets.LoadText(file) is { } text) AddPieces(file, text);
    }

    public void AddPieces(string file, string text)
    {
        foreach (var line in LayoutReader.Read(file, text, Fault))
            if (line.Kind == "let")
                foreach (var (name, value) in line.Settings) Lets[name] = new(value, line.Place);
            else if (line.Kind != "piece" || line.Name == "") Fault($"{line.Place}: expected \"piece name\" or \"let\", not \"{line.Kind}\"");
            else if (line.Lines.Count != 1) Fault($"{line.Place}: a piece holds exactly one line at its top, not {line.Lines.Count}");
            else if (!pieces.TryAdd(line.Name, line)) Fault($"{line.Place}: \"{line.Name}\" stands already in {pieces[line.Name].Place}");
    }

    /// <summary>Takes a few lines of code as a template.</summary>
    public void Register(string path, Func<Node?, Node> build) => templates[path] = new CodeTemplate(build);

    /// <summary>Takes the text of a layout file as a template.</summary>
    public void Register(string path, string text) => templates[path] = Read(path, text);

    /// <summary>None when there is no such template.</summary>
    public ITemplate? Find(string path)
    {
        if (templates.TryGetValue(path, out var known)) return known;
        return templates[path] = host.Assets.LoadText(path) is { } text ? Read(path, text) : null;
    }

    /// <summary>Whether there is such a template, without reading it.</summary>
    public bool Has(string path) => templates.GetValueOrDefault(path) != null || host.Assets.Find(path) != null;

    /// <summary>Every template there is, in files or registered.</summary>
    public IEnumerable<string> Paths => host.Assets.List("", ".prefab").Union(templates.Where(t => t.Value != null).Select(t => t.Key));

    internal LayoutLine? FindPiece(string name)
    {
        if (pieces.TryGetValue(name, out var piece) || !name.Contains('/')) return piece;
        // A whole template inside another: its only line is the piece.
        var file = name.EndsWith(".prefab", StringComparison.Ordinal) ? name : name + ".prefab";
        if (host.Assets.LoadText(file) is not { } text) return null;
        var lines = LayoutReader.Read(file, text, Fault);
        if (lines.Count != 1) return null;
        piece = new LayoutLine { File = file, Number = 1, Indent = 0, Kind = "piece", Name = name };
        piece.Lines.Add(lines[0]);
        return pieces[name] = piece;
    }

    internal Kind? FindKind(string name)
    {
        if (name == "node") return new([], null);
        var type = components.GetValueOrDefault(name) ?? kinds.GetValueOrDefault(name);
        return type == null ? null : new([type], type.GetCustomAttribute<MainSettingAttribute>()?.Name);
    }

    internal Type? FindComponent(string name) => components.GetValueOrDefault(name);

    internal void Fault(string text)
    {
        if (faults.Add(text)) host.Log.Warning(text);
    }

    Plan? Read(string path, string text)
    {
        var lines = LayoutReader.Read(path, text, Fault);
        if (lines.Count != 1)
        {
            Fault($"{path}:{(lines.Count > 1 ? lines[1].Number : 1)}: a layout has exactly one line at its top, not {lines.Count}");
            if (lines.Count == 0) return null;
        }
        // A copy bears its template's name, which is the file's.
        if (lines[0].Name is "" or "-") lines[0].Name = Path.GetFileNameWithoutExtension(path);
        var plan = new LayoutExpander(this, Fault).Expand(lines[0]);
        if (plan != null) plan.IsTop = true;
        return plan;
    }

    /// <summary>"UITextField" is written "text-field".</summary>
    static string KindOf(string type)
    {
        if (type.StartsWith("UI", StringComparison.Ordinal)) type = type[2..];
        return string.Concat(type.Select((c, i) => char.IsUpper(c) ? (i > 0 ? "-" : "") + char.ToLowerInvariant(c) : c.ToString()));
    }

    sealed class CodeTemplate(Func<Node?, Node> build) : ITemplate
    {
        public Node Build(Node? parent, bool shown)
        {
            // A hidden one is made below a hidden node: it must never be shown, not even for the length of this call.
            var place = parent;
            if (!shown) (place = new Node("Hidden", parent)).SetActive(false);
            var node = build(place);
            node.Template = this;
            if (shown) return node;
            node.SetActive(false);
            node.SetParent(parent, keepWorld: false);
            place!.Destroy();
            return node;
        }
    }
}

/// <summary>A set of names that settings may refer to.</summary>
/// <param name="ShowsItself">An unknown name is still of use: a text that has no entry is shown as it is written.</param>
public sealed record Known(Func<string, bool> Has, Func<IEnumerable<string>> All, bool ShowsItself = false);

/// <summary>The setting that a bare word stands for in a layout: "sprite Icon coin" sets the sprite's name.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class MainSettingAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

/// <summary>Marks a text setting as the name of something, such as a "sprite", so that layouts can be checked.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class NamesAttribute(string what) : Attribute
{
    public string What { get; } = what;
}
