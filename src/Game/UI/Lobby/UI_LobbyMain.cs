using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The frame of the lobby: the purse above, and below six tabs of which one is open.</summary>
public sealed class UI_LobbyMain : UI_MonoBase
{
    public enum MainLobbyMenuType { NONE = -1, MAIN, CITY, MERCERNARY, GACHA, GUILD, SHOP }

    // Bound by name from the layout.
    public UITabs? Menu;
    public UIToggle? WorldMap, City, Knights, Summon, Guild, Shop;

    public MainLobbyMenuType GetCurrentOpenTapType() => (MainLobbyMenuType)(Menu?.Selected ?? -1);

    protected override void OnCreated()
    {
        if (Menu == null) return;
        // They stand in another order than they count.
        Menu.Toggles = [WorldMap, City, Knights, Summon, Guild, Shop];
        Menu.Reset((int)MainLobbyMenuType.MAIN);
    }
}
