global using static Hourgate.Game.Shortcuts;

namespace Hourgate.Game;

/// <summary>
/// What is asked for everywhere in the client, by a short name that all classes see. Only where a layout gives a widget the same
/// name, as the lobby's button "Guild", it is <c>Models.mlGuild</c>.
/// </summary>
public static class Shortcuts
{
    public static K75ModelManager Models => K75ModelManager.Instant;
    public static NetworkSession Session => NetworkSession.Instant;
    public static PopupManager Popups => PopupManager.Instant;
    public static LobbyUIManager Screens => LobbyUIManager.Instant;
    public static K75AccountModel Account => Models.mlAccount;
    public static K75MoneyModel Money => Models.mlMoney;
    public static K75GameModel Journey => Models.mlGame;
    public static K75CharacterModel Characters => Models.mlCharacter;
    public static K75CityGoldModel Estates => Models.mlCityGold;
    public static K75GuildModel Guild => Models.mlGuild;
    public static K75RaidModel Raids => Models.mlRaid;
    public static K75DungeonModel Dungeons => Models.mlDungeonModel;
    public static K75SpecialMissionModel Echoes => Models.mlSpecialMission;
    public static K75PvPModel Duels => Models.mlPvP;
    public static K75DGodFloorModel Tower => Models.mlDGodModel;
    public static K75GachaModel Summons => Models.mGacha;
    public static K75ChestModel Chests => Models.mlChestModel;
    public static K75ShopModel Shop => Models.mlShop;

    /// <summary>Shows a sentence for a moment, in place of the one that shows now.</summary>
    public static void Toast(string key, params object?[] arguments) => Popups.AddToastMsg(null, K75Text.Get(key, arguments));

    /// <summary>Shows a sentence for a moment, below those that show already.</summary>
    public static void QueueToast(string key, params object?[] arguments) => Popups.AddToastMsgType2(null, K75Text.Get(key, arguments));
}
