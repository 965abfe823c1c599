namespace Hourgate.Engine;

/// <summary>
/// A named place in the tree, with ordered children and components. What a screen consists of is found by
/// name, so names are an interface. Coordinates are local to the parent, y up, one unit a pixel of the
/// virtual screen.
/// </summary>
public sealed partial class Node
{
    static readonly List<Node> NoChildren = [];

    readonly List<Component> components = [];
    List<Node> children = NoChildren;
    bool activeSelf = true;
    bool awake;
    int moves; // in the two lists, so that walks notice what hooks did to them

    public Node(string name, Node? parent = null) : this(name, parent, (parent?.Host ?? Host.Current)) => Awaken();

    Node(string name, Node? parent, Host host)
    {
        Name = name;
        Host = host;
        if (parent == null) return;
        Parent = parent;
        parent.Adopt(this, -1);
    }

    /// <summary>
    /// A node whose hooks are held back until <see cref="Awaken"/>, so that a whole subtree can be built and
    /// bound before any of its code runs.
    /// </summary>
    internal static Node Asleep(string name, Node? parent, Host host) => new(name, parent, host);

    /// <summary>The top of one layer of the picture.</summary>
    internal static Node Root(string name, Host host)
    {
        var root = new Node(name, null, host);
        root.Awaken();
        return root;
    }

    public Host Host { get; }
    public string Name { get; set; }
    public Node? Parent { get; private set; }
    public IReadOnlyList<Node> Children => children;
    public IReadOnlyList<Component> Components => components;

    /// <summary>Not used; layouts and pools set it.</summary>
    public int Layer { get; set; }

    /// <summary>Whether the pointer finds this node, or anything below it.</summary>
    public Touch Touch { get; set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>The template this was made from, if any: <see cref="Copy"/> makes another.</summary>
    public ITemplate? Template { get; internal set; }

    /// <summary>The names from the root to here, as in "Scene/UI_LobbyMain/Tabs".</summary>
    public string Path => Parent == null ? Name : Parent.Path + "/" + Name;

    /// <summary>This node's own switch; it shows only while all above it are on too.</summary>
    public bool ActiveSelf => activeSelf;

    /// <summary>Whether this node and all above it are switched on.</summary>
    public bool IsActive
    {
        get
        {
            for (var node = this; node != null; node = node.Parent)
                if (!node.activeSelf || node.IsDestroyed) return false;
            return true;
        }
    }

    public void SetActive(bool active)
    {
        if (activeSelf == active || IsDestroyed) return;
        activeSelf = active;
        FollowBelow();
    }

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Component component)
    {
        component.Node = this;
        components.Add(component);
        if (!awake) return component;
        component.Create();
        component.Follow();
        return component;
    }

    public void Remove(Component component)
    {
        if (!components.Remove(component)) return;
        moves++;
        component.End();
    }

    /// <summary>Another node as the template describes it, not as this one looks by now.</summary>
    public Node Copy(Node? parent = null)
    {
        if (Template == null) throw new InvalidOperationException($"{Path} was not made from a template, so it can't be copied");
        return Template.Build(parent ?? Parent ?? Host.SceneRoot);
    }

    /// <summary>Moves this below another node, keeping either where it stands on the screen or its local values.</summary>
    public void SetParent(Node? parent, bool keepWorld = true)
    {
        if (parent == Parent || IsDestroyed) return;
        if (Holds(parent)) throw new InvalidOperationException($"{Path} can't move below itself");
        var (position, angle, scale) = (WorldPosition, WorldAngle, WorldScale);
        Parent?.Release(this);
        Parent = parent;
        parent?.Adopt(this, -1);
        if (keepWorld) (WorldPosition, WorldAngle, WorldScale) = (position, angle, scale);
        FollowBelow();
    }

    /// <summary>The place among the siblings; later ones draw above earlier ones of equal depth.</summary>
    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent == null) return;
            Parent.Release(this);
            Parent.Adopt(this, Math.Clamp(value, 0, Parent.children.Count));
        }
    }

    /// <summary>Takes this out of the tree at once, with all below it; from then on it counts as none.</summary>
    public void Destroy()
    {
        // Whoever is told of being hidden still finds everything in place, to save it or to hand back what it borrowed.
        SetActive(false);
        if (IsDestroyed) return;
        Parent?.Release(this);
        EndBelow();
        Parent = null;
    }

    public void DestroyChildren()
    {
        foreach (var child in children.ToArray()) child.Destroy();
    }

    /// <summary>Runs the created hooks of everything below, then shows what is switched on.</summary>
    internal void Awaken()
    {
        CreateBelow();
        FollowBelow();
    }

    void CreateBelow()
    {
        awake = true;
        ForEach(static component => component.Create(), static child =>
        {
            if (!child.awake) child.CreateBelow();
        });
    }

    void FollowBelow()
    {
        if (!awake) return;
        ForEach(static component => component.Follow(), static child =>
        {
            if (child.activeSelf) child.FollowBelow();
        });
    }

    /// <summary>
    /// Goes through the components, then the children. Hooks change both lists as they run; the walk then begins
    /// anew, so it leaves nobody out, and nobody is told twice.
    /// </summary>
    void ForEach(Action<Component> own, Action<Node> below)
    {
        int seen;
        do
        {
            seen = moves;
            for (var i = 0; i < components.Count && seen == moves; i++) own(components[i]);
            for (var i = 0; i < children.Count && seen == moves; i++) below(children[i]);
        }
        while (seen != moves);
    }

    void EndBelow()
    {
        IsDestroyed = true;
        foreach (var child in children.ToArray())
            if (child.Parent == this) child.EndBelow(); // unless a hook saved it
        foreach (var component in components.ToArray()) component.End();
        children = NoChildren;
    }

    void Adopt(Node child, int index)
    {
        if (ReferenceEquals(children, NoChildren)) children = [];
        if (index < 0) children.Add(child); else children.Insert(index, child);
        if (index >= 0) moves++;
    }

    void Release(Node child)
    {
        children.Remove(child);
        moves++;
    }

    public override string ToString() => Path;
}

/// <summary>Makes nodes: a layout file, or a few lines of code registered in its place.</summary>
public interface ITemplate
{
    /// <summary>A new node below the parent; hidden ones are created but not enabled.</summary>
    Node Build(Node? parent, bool shown = true);
}
