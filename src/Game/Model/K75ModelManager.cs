using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>All that the client knows of the player and the world, one model a subject.</summary>
public sealed class K75ModelManager : ScriptSingleton<K75ModelManager>
{
    public readonly K75AccountModel mlAccount = new();
    public readonly K75MoneyModel mlMoney = new();
    public readonly K75GameModel mlGame = new();
    public readonly K75CityGoldModel mlCityGold = new();
    public readonly K75CharacterModel mlCharacter = new();
    public readonly K75MonsterModel mlMonster = new();
    public readonly K75EquipmentModel mlEquipmentInventory = new();
    public readonly K75ArtifactModel mlArtifactInventory = new();
    public readonly K75AttendanceModel mlAttendance = new();
    public readonly K75ShopModel mlShop = new();
    public readonly K75MarketModel mlMarket = new();
    public readonly K75MailModel mlMail = new();
    public readonly K75QuestModel mlQuest = new();
    public readonly K75TutorialMissionModel mlTutorialMission = new();
    public readonly K75DGodFloorModel mlDGodModel = new();
    public readonly K75ServerTimeSyncModel mlServerTimeSync = new();
    public readonly K75DGodRankingModel mlDGodRanking = new();
    public readonly K75RankingModel mlRanking = new();
    public readonly K75PvpRankingModel mlPvpRanking = new();
    public readonly K75PvPModel mlPvP = new();
    public readonly K75DungeonModel mlDungeonModel = new();
    public readonly K75EventModel mlEvent = new();
    public readonly K75GachaModel mGacha = new();
    public readonly K75TutorialModel mlTutorial = new();
    public readonly K75EventCollectCharacterModel mlCollectEvent = new();
    public readonly K75GuildModel mlGuild = new();
    public readonly K75HeroDanceModel mlHeroDance = new();
    public readonly K75SpecialMissionModel mlSpecialMission = new();
    public readonly K75RaidModel mlRaid = new();
    public readonly K75StoryModel mlStory = new();
    public readonly K75KnightRuneModel mlKnightRuneModel = new();
    public readonly K75SecretFileModel mSecretFile = new();
    public readonly K75ChestModel mlChestModel = new();

    bool isListening;

    /// <summary>All of them: they hear of things in the order in which they stand above.</summary>
    readonly K75Model[] models;

    public K75ModelManager() => models = [.. Declared.Fields(GetType()).Select(field => field.GetValue(this)).OfType<K75Model>()];

    /// <summary>Whether the server has told, at the first login, what it tells each client.</summary>
    public bool loadComplete { get; private set; }

    /// <summary>Lets the models live with the host: its frames, its pauses and its end.</summary>
    public override void Initialize()
    {
        if (isListening) return; // twice, each blow would count twice
        isListening = true;
        var host = Host.Current;
        host.Tick.Add(Frame);
        host.PauseChanged.Add(OnApplicationPause);
        // Without the pause itself, which would report the gold: the server would take it that the player was there all night.
        host.Woken.Add(() => OnApplicationPause(false));
        host.Quitting.Add(OnApplicationQuit);
        Each(0, static (model, _) => model.Initialize());
    }

    public void ResourceLoadCompleteNotify()
    {
        Each(0, static (model, _) => model.ResourceLoadComplete());
        loadComplete = true;
    }

    public void UpdateFrame(float elapsed) => Each(elapsed, static (model, elapsed) => model.UpdateFrame(elapsed));

    public void LateUpdateData()
    {
        if (!loadComplete) return;
        // First, or those who tell of a new bonus would do so a frame late.
        K75SysEffectManager.Instant.LateUpdateData();
        Each(0, static (model, _) => model.LateUpdateData());
    }

    public void OnApplicationPause(bool paused) => Each(paused, static (model, paused) => model.OnApplicationPause(paused));
    public void OnApplicationQuit() => Each(0, static (model, _) => model.OnApplicationQuit());
    public void ChangeScene(SceneType scene) => Each(scene, static (model, scene) => model.ChangeScene(scene));

    /// <summary>Finds out which knights can be promoted now.</summary>
    /// <param name="tabIdx">0 for those of the party, else those of the reserve.</param>
    public void CheckPromoGuide(int tabIdx)
    {
        foreach (var serial in tabIdx == 0 ? mlCharacter.ActiveParty : mlCharacter.InactivePartyList)
            if (mlCharacter.FindCharacterFromSerialId(serial) is { } knight) knight.needPromoGuide = K75CharacterUtil.IsPossiblePromoKnight(knight);
    }

    void Frame()
    {
        UpdateFrame(Host.Current.Clock.Delta);
        LateUpdateData();
    }

    /// <summary>One that fails keeps none of the others from hearing it.</summary>
    void Each<T>(T value, Action<K75Model, T> tell)
    {
        foreach (var model in models)
        {
            try
            {
                tell(model, value);
            }
            catch (Exception e)
            {
                Host.Current.Log.Error($"{model.GetType().Name} failed", e);
            }
        }
    }
}
