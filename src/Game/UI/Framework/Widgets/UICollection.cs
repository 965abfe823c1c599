using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>One of the widgets that a <see cref="UICollection"/> knows. A layout gives it its node: <c>:componentList.gameObject</c>.</summary>
public sealed class UICollectionData
{
    public string name = ""; // that of the node unless somebody gives another
    public Node? gameObject;
}

/// <summary>Widgets of a screen by name, for whoever has no fields for them.</summary>
public sealed class UICollection : Component
{
    readonly Dictionary<string, Node> named = [];

    public UICollectionData[] componentList = [];

    public Node? GetUIGameObject(string key)
    {
        if (named.TryGetValue(key, out var node)) return node.OrNone();
        LogFile.Write($"Not Have Key!! {key}");
        return null;
    }

    public T? GetUIComponent<T>(string key) where T : Component => GetUIGameObject(key)?.Get<T>();

    public void SetActive(string key, bool shown) => GetUIGameObject(key).Show(shown);
    public void SetDisableButton(string key, bool disabled) => GetUIComponent<UIButton>(key).SetEnabled(!disabled);

    public void SetLabel(string key, string text) => GetUIComponent<UILabel>(key).SetText(text);

    /// <summary>Sets the first label of that name below the widget; without a name, the first of all.</summary>
    public void SetLabel(string key, string name, string text) => Below<UILabel>(key, name).FirstOrDefault().SetText(text);

    /// <summary>Shows another sprite at its own size.</summary>
    public void ChangeSprite(string key, string spriteName)
    {
        if (GetUIComponent<UISprite>(key) is not { } sprite) return;
        sprite.SpriteName = spriteName;
        sprite.MakePixelPerfect();
    }

    /// <summary>Changes all sprites of that name below the widget; without a name, the first of all.</summary>
    public void ChangeSprite(string key, string name, string spriteName)
    {
        foreach (var sprite in Below<UISprite>(key, name).Take(name == "" ? 1 : int.MaxValue)) sprite.SpriteName = spriteName;
    }

    public void ChangeTexture(string key, Texture texture)
    {
        if (GetUIComponent<UITexture>(key) is { } widget) widget.Texture = texture;
    }

    protected override void OnCreated()
    {
        LogFile.Register(this);
        LogFile.SetConsoleView(this, false);
        foreach (var entry in componentList)
            if (entry.gameObject.Exists()) named[entry.name == "" ? entry.gameObject.Name : entry.name] = entry.gameObject;
    }

    protected override void OnDestroyed() => LogFile.Unregister(this);

    IEnumerable<T> Below<T>(string key, string name) where T : Component =>
        GetUIGameObject(key)?.GetAllBelow<T>(hidden: true).Where(widget => name == "" || widget.Node.Name == name) ?? [];
}
