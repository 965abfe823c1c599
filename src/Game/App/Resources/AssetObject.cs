using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Makes and finds nodes. A position and an angle are those on the screen, a size is the node's own scale; what is
/// left out stays as the parent or the template has it. Without a parent a node belongs to the scene.
/// </summary>
public static class AssetObject
{
    public static Node NewGameObject(string name = "Node", Node? parent = null, Vec3? position = null, float? angle = null, Vec3? size = null) =>
        Place(new Node(name, parent ?? Host.Current.SceneRoot), position, angle, size);

    /// <summary>A copy of a template; none if there is no such template.</summary>
    public static Node? CreateGameObject(string path, Node? parent = null, Vec3? position = null, float? angle = null, Vec3? size = null) =>
        Host.Current.Layouts.Find(path) is { } template ? Place(template.Build(parent ?? Host.Current.SceneRoot), position, angle, size) : null;

    /// <summary>The first shown node of that name.</summary>
    public static Node? FindGameObject(string name) => Host.Current.Find(name);

    /// <summary>The root itself or the first node of that name below it, depth first; hidden ones too.</summary>
    public static Node? FindGameObject(Node root, string name) => root.Name == name ? root : root.FindDeep(name);

    /// <summary>A component on a new node, which bears the name of its class unless it gets another.</summary>
    public static T CreateComponent<T>(string? name = null, Node? parent = null) where T : Component, new() =>
        NewGameObject(name ?? typeof(T).Name, parent).Add<T>();

    public static T InsertComponent<T>(Node target) where T : Component, new() => target.Add<T>();

    /// <summary>Answers whether the node had one.</summary>
    public static bool RemoveComponent<T>(Node target) where T : Component
    {
        if (target.Get<T>() is not { } component) return false;
        target.Remove(component);
        return true;
    }

    /// <summary>The first such component on a node or below it, or the first whose own node bears a name.</summary>
    public static T? FindComponent<T>(Node? target, string name = "", bool inactive = true) where T : Component =>
        target == null ? null
        : name == "" ? target.Get<T>() ?? target.GetBelow<T>(inactive)
        : target.GetAllBelow<T>(inactive).Find(component => component.Node.Name == name);

    /// <inheritdoc cref="FindComponent"/>
    public static List<T> FindComponents<T>(Node? target, string name = "") where T : Component =>
        target?.GetAllBelow<T>(hidden: true).FindAll(component => name == "" || component.Node.Name == name) ?? [];

    static Node Place(Node node, Vec3? position, float? angle, Vec3? size)
    {
        if (position is { } place) node.WorldPosition = place;
        if (angle is { } degrees) node.WorldAngle = degrees;
        if (size is { } scale) node.Scale = scale;
        return node;
    }
}
