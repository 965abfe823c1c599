using System.Reflection;
using System.Runtime.CompilerServices;

namespace Hourgate.Content;

/// <summary>
/// Something that the tutorial points at: the screen, and the name that it keeps there for this, unlike anything else that
/// is shown with it. <c>./dev check</c> looks for it.
/// </summary>
public sealed record Spot(string Screen, string Name, [CallerLineNumber] int Line = 0)
{
    public static readonly Spot
        CityTab = new("LobbyUI/UI_LobbyMain", "Menu/City"),
        KnightsTab = new("LobbyUI/UI_LobbyMain", "Menu/Knights"),
        SummonTab = new("LobbyUI/UI_LobbyMain", "Menu/Summon"),
        MapTab = new("LobbyUI/UI_LobbyMain", "Menu/WorldMap"),
        HeroButton = new("LobbyUI/UI_Game", "heroBtn"),
        // In the first row of each list.
        LevelUp = new("LobbyUI/TabMenu_Mercernary", "levelUpBtn"),
        ImproveEstate = new("LobbyUI/TabMenu_City", "levelUpBtn"),
        SummonButton = new("LobbyUI/TabMenu_Summon", "nomalBtn"),
        SummonOne = new("GlobalUI/UI_PopupSummonDialog", "Offers/SummonOne"),
        Welcome = new("GlobalUI/UI_PopupSummonDirection", "Buttons/row/exitButton"),
        SecretFiles = new("LobbyUI/TabMenu_WordMap", "CollectEventBtn"),
        // The inventory opens with helmets.
        WeaponTab = new("GlobalUI/UI_PopupInventory", "WeaponTab"),
        Wear = new("GlobalUI/UI_PopupInventory", "EquipBtn"),
        ToRebirth = new("GlobalUI/UI_PopupInventory", "ToRebirth"),
        Rebirth = new("GlobalUI/UI_PopupRebirth", "RebirthBtn");

    public static IEnumerable<Spot> All => typeof(Spot).GetFields(BindingFlags.Static | BindingFlags.Public).Select(spot => (Spot)spot.GetValue(null)!);
}
