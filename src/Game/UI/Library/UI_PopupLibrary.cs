namespace Hourgate.Game;

/// <summary>All that can be collected, a page for each kind.</summary>
public sealed class UI_PopupLibrary : UI_PopupBase
{
    public UITabMenuController? Pages; // bound by name from the layout

    protected override void OnEnableUI() => Pages?.SelectTabMenu(0);
}
