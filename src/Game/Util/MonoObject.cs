using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>At most one component of a class, on a node of its own that lasts through scene changes.</summary>
public static class MonoObject
{
    /// <summary>The known one, else the first in the tree. What shows comes before what is hidden.</summary>
    public static T? Find<T>() where T : Component =>
        Host.Current.FindSingle<T>() ?? First<T>(hidden: false) ?? First<T>(hidden: true);

    public static List<T> FindArray<T>() where T : Component => [.. Layers.SelectMany(layer => layer.GetAllBelow<T>())];

    /// <summary>None if there is a known one already.</summary>
    public static T? Create<T>() where T : Component, new() =>
        Host.Current.FindSingle<T>() == null ? Host.Current.Single<T>() : null;

    /// <summary>Destroys it with its node; answers whether there was one.</summary>
    public static bool Delete<T>() where T : Component
    {
        if (Find<T>() is not { } found) return false;
        found.Node.Destroy();
        return true;
    }

    static Node[] Layers => [Host.Current.SceneRoot, Host.Current.GlobalRoot, Host.Current.TutorialRoot];

    static T? First<T>(bool hidden) where T : Component => Layers.Select(layer => layer.GetBelow<T>(hidden)).FirstOrDefault(found => found != null);
}
