using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Tabs that are screens: shows the one whose tab is chosen. Whether a tap may choose a tab is decided in
/// <c>Menu.Allows</c>, and <c>Menu.Tapped</c> tells of each that did.
/// </summary>
public sealed class UITabMenuController : Component
{
    // Bound by name from the layout.
    public UIToggleController? Menu;
    public Node? Tabs; // holds the screens in the order of their tabs; those that only show need no class

    UITabMenuMonoBase?[]? screens;
    bool isReady;

    /// <summary>The screens by the index of their tabs; gaps are allowed. Those set from code start when a tab is next selected.</summary>
    public UITabMenuMonoBase?[] Screens
    {
        get => screens ??= Tabs == null ? [] : [.. Tabs.Children.Select(child => child.GetOrAdd<UITabMenuMonoBase>())];
        set => (screens, isReady) = (value, false);
    }

    /// <summary>Index of the open tab; -1 before there is one.</summary>
    public int CurrentOpenIndex { get; private set; } = -1;

    public UITabMenuMonoBase? GetTabMenu(int index) => Screens.ElementAtOrDefault(index).OrNone();

    /// <summary>
    /// Starts all screens, so that they hear of what happens before the player first visits them, and opens the first.
    /// It runs by itself before the tabs first show, and can be called again to begin anew.
    /// </summary>
    public void Init()
    {
        (isReady, CurrentOpenIndex) = (true, -1);
        for (var i = 0; i < Screens.Length; i++)
        {
            if (GetTabMenu(i) is not { } screen) continue;
            screen.Init();
            screen.UI_Open();
            Leave(i);
        }
        SelectTabMenu(0);
    }

    /// <summary>Opens a tab without asking or telling anybody.</summary>
    public void SelectTabMenu(int index)
    {
        if (!isReady) Init();
        Menu?.Set(index, report: false);
        if (index == CurrentOpenIndex) return;
        Leave(CurrentOpenIndex);
        CurrentOpenIndex = index;
        if (GetTabMenu(index) is not { } screen) return;
        screen.isActive = true;
        screen.UI_Open();
        screen.Init();
    }

    protected override void OnCreated() => Menu?.Tapped.Add(OnTap);

    protected override void OnStarted()
    {
        if (!isReady) Init();
    }

    void OnTap(int index)
    {
        if (index == CurrentOpenIndex) GetTabMenu(index)?.OnReOpenTab();
        else SelectTabMenu(index);
    }

    void Leave(int index)
    {
        if (GetTabMenu(index) is not { } screen) return;
        screen.UI_Close();
        screen.DeActivate();
        screen.isActive = false;
    }
}
