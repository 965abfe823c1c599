using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Keeps what is made from templates, so that it is made once: screens, built a few a frame while the title shows its
/// progress bar; single objects, built when first asked for; and pools of copies that battles take and give back.
/// </summary>
public sealed partial class ResourceManager : MonoSingleton<ResourceManager>
{
    /// <summary>More would make the title stutter, fewer keep the player waiting for a second.</summary>
    const int ScreensPerFrame = 5;

    readonly record struct PreloadData(K75PrefabType Type, string Path, string Prefab);

    readonly Queue<PreloadData> loadQueue = [];
    readonly Dictionary<K75PrefabType, Dictionary<string, PrefabResUnit>> dicPreloadPrefabs = NewStore(), dicDynamicPrefabs = NewStore();
    Node objPreloadParent = null!, objDynamicParent = null!, objRecallParent = null!;
    bool onceInit, pause;
    int read;

    /// <summary>How many screens are still to be built.</summary>
    public int QueueCount => loadQueue.Count;

    public bool isPreloadFinish => loadQueue.Count == 0;

    /// <summary>The screens built ahead, by template name such as "UI_LobbyMain.prefab"; all are hidden.</summary>
    public IReadOnlyDictionary<string, PrefabResUnit> DicGUIPreloadPrefabs => dicPreloadPrefabs[K75PrefabType.GUI];

    /// <summary>Queues the screens that every start builds, unless they aren't wanted. Works once.</summary>
    public void Initialize(bool addPreload)
    {
        if (onceInit) return;
        onceInit = true;
        if (!addPreload) return;
        foreach (var template in TemplateAttribute.Paths.Values.Where(Host.Layouts.Has))
            if (template.LastIndexOf('/') + 1 is var name) AddPreloadData(K75PrefabType.GUI, template[..name], template[name..]);
    }

    public void AddPreloadData(K75PrefabType type, string path, string prefab) => loadQueue.Enqueue(new(type, path, prefab));

    /// <summary>Holds the queue, or lets it go on.</summary>
    public void OnPause(bool on) => pause = on;

    /// <summary>
    /// The one object of a template, hidden: built ahead, or now. It is shared, so whoever needs one of its own copies
    /// it. None if there is no such template.
    /// </summary>
    public Node? FindObject(K75PrefabType type, string path, string prefabName)
    {
        if (!prefabName.Contains(".prefab")) prefabName += ".prefab";
        return dicPreloadPrefabs[type].GetValueOrDefault(prefabName)?.obj.OrNone() ?? Build(dicDynamicPrefabs, objDynamicParent, new(type, path, prefabName));
    }

    public void ChangeScene(SceneType scene) => Models.ChangeScene(scene);

    protected override void OnCreated()
    {
        objPreloadParent = new("PreloadParent", Node);
        objDynamicParent = new("DynamicParent", Node);
        objRecallParent = new("RecallParent", Node);
    }

    protected override void OnFrame()
    {
        if (pause) ReadAhead();
        else for (var i = 0; i < ScreensPerFrame; i++) BuildNext();
    }

    /// <summary>Takes half of the work away from the moment when the queue goes on. One a frame: more would keep the title from showing.</summary>
    void ReadAhead()
    {
        if (read < loadQueue.Count && loadQueue.ElementAt(read++) is var next) Host.Layouts.Find(next.Path + next.Prefab);
    }

    void BuildNext()
    {
        // Out of the queue first: the title waits for its end, whatever becomes of this one.
        if (loadQueue.TryDequeue(out var next)) Build(dicPreloadPrefabs, objPreloadParent, next);
    }

    /// <summary>What the store has of a template, or what is made of it now.</summary>
    Node? Build(Dictionary<K75PrefabType, Dictionary<string, PrefabResUnit>> store, Node parent, PreloadData data)
    {
        if (store[data.Type].GetValueOrDefault(data.Prefab)?.obj.OrNone() is { } known) return known;
        if (FindTemplate(data.Path + data.Prefab) is not { } template) return null;
        var made = template.Build(parent, shown: false);
        store[data.Type][data.Prefab] = new(data.Type, data.Path, data.Prefab, made);
        return made;
    }

    ITemplate? FindTemplate(string path)
    {
        var template = Host.Layouts.Find(path);
        if (template == null) Host.Log.WarnOnce($"{path}: expected a template of this name");
        return template;
    }

    static Dictionary<K75PrefabType, Dictionary<string, PrefabResUnit>> NewStore() =>
        Enum.GetValues<K75PrefabType>().ToDictionary(type => type, _ => new Dictionary<string, PrefabResUnit>());
}

public enum K75PrefabType { GUI, K75Char, K75Effect, K75Common, DGodIllustration }

/// <summary>The object made from a template; its path is a folder, its prefab the file in there.</summary>
public sealed record PrefabResUnit(K75PrefabType type, string path, string prefab, Node obj);
