namespace Hourgate.Engine;

/// <summary>Finding nodes and components; names are exact, case counts, and children are seen in order.</summary>
public sealed partial class Node
{
    /// <summary>The node at a path below this one, as in "Main/Buttons/Confirm_Button"; hidden ones too.</summary>
    public Node? Find(string path)
    {
        var node = this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            node = node.Child(path.AsSpan(part));
            if (node == null) return null;
        }
        return node;
    }

    /// <summary>The component at a path below this one.</summary>
    public T? Find<T>(string path) where T : class => Find(path)?.Get<T>();

    /// <summary>The first node of that name below this one, depth first; hidden ones too.</summary>
    public Node? FindDeep(string name)
    {
        foreach (var child in children)
            if (child.Name == name) return child;
            else if (child.FindDeep(name) is { } found) return found;
        return null;
    }

    /// <summary>The first shown node, this one or one below it, whose own path ends like this one.</summary>
    internal Node? FindShown(string path)
    {
        if (!activeSelf) return null;
        if (EndsPath(path)) return this;
        foreach (var child in children)
            if (child.FindShown(path) is { } found) return found;
        return null;
    }

    bool EndsPath(ReadOnlySpan<char> path)
    {
        if (!path.EndsWith(Name)) return false;
        path = path[..^Name.Length];
        return path.IsEmpty || path[^1] == '/' && Parent != null && Parent.EndsPath(path[..^1]);
    }

    /// <summary>Whether a node is this one or lies below it.</summary>
    public bool Holds(Node? node)
    {
        while (node != null && node != this) node = node.Parent;
        return node != null;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T wanted) return wanted;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The nearest such component on this node or above it.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var node = this; node != null; node = node.Parent)
            if (node.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>The first such component on this node or below it, depth first.</summary>
    public T? GetBelow<T>(bool hidden = false) where T : class
    {
        if (!hidden && !activeSelf) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if (child.GetBelow<T>(hidden) is { } found) return found;
        return null;
    }

    /// <summary>All such components on this node and below it, depth first, parents before children.</summary>
    public List<T> GetAllBelow<T>(bool hidden = false) where T : class
    {
        var found = new List<T>();
        Collect(this);
        return found;

        void Collect(Node node)
        {
            if (!hidden && !node.activeSelf) return;
            foreach (var component in node.components)
                if (component is T wanted) found.Add(wanted);
            foreach (var child in node.children) Collect(child);
        }
    }

    Node? Child(ReadOnlySpan<char> name)
    {
        foreach (var child in children)
            if (name.SequenceEqual(child.Name)) return child;
        return null;
    }
}
