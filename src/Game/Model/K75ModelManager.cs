namespace Hourgate.Game;

/// <summary>All that the client knows of the player and the world, one model a subject.</summary>
public sealed class K75ModelManager : ScriptSingleton<K75ModelManager>
{
    public K75AccountModel mlAccount = new();
    public K75MoneyModel mlMoney = new();
    public K75GameModel mlGame = new();
    public K75CityGoldModel mlCityGold = new();
    public K75CharacterModel mlCharacter = new();
    public K75MonsterModel mlMonster = new();
    public K75EquipmentModel mlEquipmentInventory = new();
    public K75ArtifactModel mlArtifactInventory = new();
    public K75AttendanceModel mlAttendance = new();
    public K75ShopModel mlShop = new();
    public K75MarketModel mlMarket = new();
    public K75MailModel mlMail = new();
    public K75QuestModel mlQuest = new();
    public K75TutorialMissionModel mlTutorialMission = new();
    public K75DGodFloorModel mlDGodModel = new();
    public K75ServerTimeSyncModel mlServerTimeSync = new();
    public K75DGodRankingModel mlDGodRanking = new();
    public K75RankingModel mlRanking = new();
    public K75PvpRankingModel mlPvpRanking = new();
    public K75PvPModel mlPvP = new();
    public K75DungeonModel mlDungeonModel = new();
    public K75EventModel mlEvent = new();
    public K75GachaModel mGacha = new();
    public K75TutorialModel mlTutorial = new();
    public K75EventCollectCharacterModel mlCollectEvent = new();
    public K75GuildModel mlGuild = new();
    public K75HeroDanceModel mlHeroDance = new();
    public K75SpecialMissionModel mlSpecialMission = new();
    public K75RaidModel mlRaid = new();
    public K75StoryModel mlStory = new();
    public K75KnightRuneModel mlKnightRuneModel = new();
    public K75SecretFileModel mSecretFile = new();
    public K75ChestModel mlChestModel = new();

    /// <summary>In the order in which they hear of things.</summary>
    IEnumerable<K75Model> Models =>
    [
        mlAccount, mlMoney, mlGame, mlCityGold, mlCharacter, mlMonster, mlEquipmentInventory, mlArtifactInventory, mlAttendance, mlShop, mlMarket, mlMail,
        mlQuest, mlTutorialMission, mlDGodModel, mlServerTimeSync, mlDGodRanking, mlRanking, mlPvpRanking, mlPvP, mlDungeonModel, mlEvent, mGacha, mlTutorial,
        mlCollectEvent, mlGuild, mlHeroDance, mlSpecialMission, mlRaid, mlStory, mlKnightRuneModel, mSecretFile, mlChestModel,
    ];

    public void ChangeScene(SceneType scene)
    {
        foreach (var model in Models) model.ChangeScene(scene);
    }
}
