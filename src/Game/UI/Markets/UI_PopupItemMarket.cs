namespace Hourgate.Game;

/// <summary>The market on the world map: a page for each kind of coin, and one for the chests.</summary>
public sealed class UI_PopupItemMarket : UI_PopupBase
{
    // Bound by name from the layout.
    public UITabMenuController? Pages;

    protected override void OnEnableUI() => Pages?.SelectTabMenu(0);
}
