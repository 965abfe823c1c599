using System.Collections.Concurrent;

namespace Hourgate.Engine;

/// <summary>
/// One node as a layout describes it, with all pieces taken apart. Made once from the text; nodes are then built
/// from it as often as needed.
/// </summary>
sealed class Plan(Layouts layouts, string place, string name) : ITemplate
{
    // What plans share once their settings have been read: tens of thousands stay as long as the game runs.
    static readonly List<(string, string, string, int)> NoSettings = [];
    static readonly List<string> NoNames = [];
    static readonly List<Plan> NoChildren = [];
    static readonly ConcurrentDictionary<Type, List<Type>> Alone = new();

    LayoutSettings.Step[]? now, later;

    /// <summary>The line of the layout that this comes from, even when a piece says what it looks like.</summary>
    public string Place { get; } = place;
    public string Name { get; } = name;

    /// <summary>The whole of a template, not a part of one.</summary>
    public bool IsTop { get; set; }
    public Length Width { get; set; } = Length.Whole;
    public Length Height { get; set; } = Length.Whole;
    public bool HasSize { get; set; }
    public Edge X { get; set; } = Edge.Centre;
    public Edge Y { get; set; } = Edge.Centre;
    public bool Hidden { get; set; }
    public List<Type> Components { get; private set; } = [];

    /// <summary>
    /// Properties by name, with the value as text, the place to name when it's wrong, and the component that is meant:
    /// its number, or -1 for the first that has such a property.
    /// </summary>
    public List<(string Name, string Value, string Place, int Component)> Settings { get; private set; } = [];

    /// <summary>What the pieces of this line can be given, to suggest when a setting is unknown.</summary>
    public List<string> Offers { get; private set; } = [];

    /// <summary>Fields of the class above that get this node, as in "mConfirmBtn" or "tabs[0].toggle".</summary>
    public List<string> Binds { get; private set; } = [];
    public List<Plan> Children { get; private set; } = [];

    /// <summary>What the settings do to a new node, and what once all of the template stands.</summary>
    public (LayoutSettings.Step[] Now, LayoutSettings.Step[] Later) Steps
    {
        get
        {
            if (now != null && later != null) return (now, later);
            // Everything has a box but what draws without one, such as figures.
            if (!Components.Exists(typeof(UIWidget).IsAssignableFrom) && (HasSize || !Components.Exists(typeof(Drawable).IsAssignableFrom))) Components.Add(typeof(UIWidget));
            (now, later) = LayoutSettings.Read(this, layouts);
            (Settings, Offers) = (NoSettings, NoNames);
            if (Binds.Count == 0) Binds = NoNames;
            if (Children.Count == 0) Children = NoChildren;
            if (Components.Count == 1) Components = Alone.GetOrAdd(Components[0], static type => [type]);
            return (now, later);
        }
    }

    public Node Build(Node? parent, bool shown = true) => new LayoutBuilder(layouts).Build(this, parent, shown);
}
