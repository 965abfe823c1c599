using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Knows every screen by its <see cref="UI_TYPE"/>, puts it in its place in the tree, and opens and closes it.
/// Popups are opened through <see cref="PopupManager"/>, which stacks them.
/// </summary>
public sealed class LobbyUIManager : MonoSingleton<LobbyUIManager>
{
    const int DEPTH_UNIT = 5, SortingOrder = 1000;

    // References to screens that end with the scene stay in both; whoever reads them skips what is gone.
    readonly Dictionary<UI_TYPE, UI_MonoBase> loaded = [];
    readonly List<UI_MonoBase> open = [];
    Node? defaultUIParents, godUIParents;

    /// <summary>Whether the lying screens of tower and raid show in place of the lobby.</summary>
    public bool CurStateIsDgod { get; private set; }

    /// <summary>The path of a screen's template; none for marks between the screens.</summary>
    public static string? TemplateOf(UI_TYPE type) => TemplateAttribute.Paths.GetValueOrDefault(type);

    /// <summary>Builds some screens ahead. The title does so with all, a few a frame; any other is built when it first opens.</summary>
    public void Load(params ReadOnlySpan<UI_TYPE> types)
    {
        foreach (var type in types)
            if (TemplateOf(type) is { } path && path.LastIndexOf('/') + 1 is var name &&
                ResourceManager.Instant.FindObject(K75PrefabType.GUI, path[..name], path[name..]) is { } made) Register(type, made);
    }

    /// <summary>Registers the screens that were built ahead.</summary>
    public void BindUIPrefabFromResource(IReadOnlyDictionary<string, PrefabResUnit> built)
    {
        foreach (var (type, path) in TemplateAttribute.Paths)
            if (built.GetValueOrDefault(Path.GetFileName(path))?.obj.OrNone() is { } made) Register(type, made);
    }

    /// <summary>Where a scene wants the screens of the lobby, and those of tower and raid. Popups outlive the scene.</summary>
    public void ChangeGUI_ParentTrans(Node defaultScreens, Node godScreens)
    {
        (defaultUIParents, godUIParents) = (defaultScreens, godScreens);
        foreach (var (type, screen) in loaded)
            if (screen.Exists() && ParentOf(type) is { } parent) Place(screen, parent);
    }

    /// <summary>Moves one screen elsewhere, as the lobby does with its tabs.</summary>
    public void ChangeGUI_ParentTrans(Node parent, UI_TYPE type)
    {
        if (GetItem(type) is { } screen) Place(screen, parent);
    }

    /// <summary>Shows the lobby upright, or the lying screens of tower and raid.</summary>
    public void SetActiveUI(bool goToMainBattle)
    {
        CurStateIsDgod = !goToMainBattle;
        defaultUIParents.Show(goToMainBattle);
        godUIParents.Show(!goToMainBattle);
        GlobalUIRoot.Instant?.defualtUITrans.Show(goToMainBattle);
        GlobalUIRoot.Instant?.godUITrans.Show(!goToMainBattle);
        Host.Screen.IsLandscape = !goToMainBattle;
    }

    /// <summary>The screen of a type; none if there is none, or no longer.</summary>
    public UI_MonoBase? GetItem(UI_TYPE type) => loaded.GetValueOrDefault(type).OrNone();

    public T? GetItem<T>(UI_TYPE type) where T : UI_MonoBase => GetItem(type) as T;

    /// <summary>Opens a screen above all others that are open; a popup as <see cref="PopupManager"/> does.</summary>
    public UI_MonoBase? RequestOpenUI(UI_TYPE type)
    {
        if (IsStacked(type)) return Popups.RequestOpenPopUpUI(type);
        var screen = Enlist(type);
        screen?.UI_Open();
        return screen;
    }

    /// <summary>Puts a screen above all others that are open, but doesn't show it yet.</summary>
    internal UI_MonoBase? Enlist(UI_TYPE type)
    {
        if (!loaded.ContainsKey(type)) Load(type); // one that ended with its scene doesn't come back
        if (GetItem(type) is not { } screen) return null;
        open.Remove(screen);
        // Not just above the last one: that may be the battle, which lies below everything.
        var depth = GetLastOpenUI() == null ? 0 : open.Max(other => other.Panel.Depth) + DEPTH_UNIT;
        var isBattle = type is UI_TYPE.MAIN_BATTLE_SCENE or UI_TYPE.DGOD_SCENE or UI_TYPE.RAID_SCENE; // a raid opens after its buttons
        (screen.Panel.SortingOrder, screen.Panel.Depth) = isBattle ? (0, 0) : (SortingOrder, depth);
        open.Add(screen);
        return screen;
    }

    /// <summary>Answers whether there is such a screen, even if it has gone meanwhile.</summary>
    public bool Request_UIClose(UI_TYPE type)
    {
        if (!loaded.TryGetValue(type, out var screen))
        {
            Host.Log.Error($"[Error]Request_UIClose UI = null: {type} was never loaded");
            return false;
        }
        open.Remove(screen);
        screen.OrNone()?.UI_Close();
        return true;
    }

    public UI_MonoBase? GetLastOpenUI()
    {
        open.RemoveAll(screen => !screen.Exists());
        return open.LastOrDefault();
    }

    /// <summary>Whether the popup manager shows it.</summary>
    static bool IsStacked(UI_TYPE type) => type is >= UI_TYPE.UI_PopUp and < UI_TYPE.UI_TYPE_GOD or >= UI_TYPE.UI_TYPE_GOD_POPUP;

    void Register(UI_TYPE type, Node made)
    {
        if (GetItem(type) != null) return; // and may be open
        made.SetActive(false);
        if (made.Get<UI_MonoBase>() is not { } screen)
        {
            Host.Log.Warning($"{TemplateOf(type)}: its first line names no class of a screen, so {type} can't be opened");
            return;
        }
        loaded[type] = screen;
        screen.uiType = type;
        if (ParentOf(type) is { } parent) Place(screen, parent);
    }

    Node? ParentOf(UI_TYPE type) => type switch
    {
        UI_TYPE.UI_POPUP_LOADING => GlobalUIRoot.Instant?.Node, // the lobby waits for servers, tower and raid do too
        >= UI_TYPE.UI_TYPE_GOD_POPUP => GlobalUIRoot.Instant?.godUITrans,
        >= UI_TYPE.UI_TYPE_GOD => godUIParents.OrNone(),
        >= UI_TYPE.UI_PopUp => GlobalUIRoot.Instant?.defualtUITrans,
        _ => defaultUIParents.OrNone(),
    };

    static void Place(UI_MonoBase screen, Node parent)
    {
        screen.Node.SetParent(parent, keepWorld: false);
        (screen.Node.Position, screen.Node.Scale) = (Vec3.Zero, Vec3.One);
    }
}
