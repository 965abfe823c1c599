using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>How fast the battle on the stage runs.</summary>
public enum GameSpeedType : sbyte { Pause, X1, X2, X3, X5 = 5, X6 }

// Speed and gods, as far as they are kept on this device from run to run.
public sealed partial class K75GameModel
{
    /// <summary>Seconds of double speed that a hero who has it for good is always shown.</summary>
    const float FreeSpeedSeconds = 60;

    static readonly GameSpeedType[] reportedSpeeds = [GameSpeedType.X2, GameSpeedType.X3, GameSpeedType.X5];

    readonly K75GameModelLoadSaver local = new();
    readonly List<float> speedTimes = [];

    // Answers come before that. What they set must not overwrite what is kept.
    bool isLocalDataLoaded;
    GameSpeedType gameSpeed = GameSpeedType.X1;
    bool gameSpeedOn = true, isAutoGodTrans;

    public GameSpeedType GameSpeed
    {
        get => gameSpeed;
        set
        {
            gameSpeed = value;
            if (isLocalDataLoaded) local.SaveGameSpeed(value);
        }
    }

    /// <summary>Whether the player wants the speed that he has. Its time runs only then.</summary>
    public bool GameSpeedOn
    {
        get => gameSpeedOn;
        set
        {
            gameSpeedOn = value;
            if (isLocalDataLoaded) local.SaveGameSpeedOnOff(value);
        }
    }

    /// <summary>Seconds that the present speed lasts.</summary>
    public float RemainGameSpeedTime { get; set; }

    /// <summary>Whether gods come by themselves.</summary>
    public bool IsAutoGodTrans
    {
        get => isAutoGodTrans;
        set
        {
            isAutoGodTrans = value;
            if (isLocalDataLoaded) local.SaveAutoGodTrans(value);
        }
    }

    /// <summary>How full the gauge of god stones is.</summary>
    public float GodStoneCore { get; set; }

    /// <summary>Seconds that the god stays.</summary>
    public float GodTransTime { get; set; }

    static bool HasWeekendPackage => Models.mlShop.Get_IsEnable_ContinuingShopItemPackage(ShopPurchaseType.WEEKEND3X);

    /// <summary>Seconds of a speed that aren't used up, also while a faster one runs.</summary>
    public float GetServerSyncGameSpeedRemainTime(GameSpeedType speed) => speed switch
    {
        GameSpeedType.X2 => RemainGameSpeedTime,
        GameSpeedType.X3 when GameSpeed > GameSpeedType.X3 || GameSpeed == GameSpeedType.X3 && HasWeekendPackage => local.Load3XStack() ?? 0,
        GameSpeedType.X3 when GameSpeed == GameSpeedType.X3 => RemainGameSpeedTime,
        GameSpeedType.X5 or GameSpeedType.X6 when GameSpeed > GameSpeedType.X3 => RemainGameSpeedTime,
        _ => 0,
    };

    /// <summary>Lets the server know what it tells the next device, or this one after a loss of its files.</summary>
    public void SendRqSpeedRemainTime()
    {
        speedTimes.Clear();
        foreach (var speed in reportedSpeeds) speedTimes.Add(GetServerSyncGameSpeedRemainTime(speed));
        NetworkSession.Instant.On_rq_speed_remaintime(speedTimes);
    }

    public void SaveData()
    {
        // Before that there is nothing to save that wouldn't overwrite better.
        if (!isLocalDataLoaded) return;
        local.SaveGodStoneCore(GodStoneCore);
        local.SaveGodTransTime(GodTransTime);
        if (!HasWeekendPackage)
        {
            local.SaveGameSpeed(GameSpeed);
            local.SaveRemainGameSpeedTime(RemainGameSpeedTime);
        }
        local.SaveGameOutTime(Host.Current.Clock.Now.Ticks);
    }

    /// <summary>Goes on from what the server said at the login, and from what this device has kept.</summary>
    void LoadLocalData()
    {
        if (isLocalDataLoaded) return;
        GodTransTime = K75PAM.Instant.MBGodTransTime;
        if (HeroLevel > 1 || serverLoginPlayStage > 1)
        {
            PlayStage = Math.Max(serverLoginPlayStage, offlinePlayStage);
            LoadSpeed();
            IsAutoGodTrans = local.LoadAutoGodTrans();
            if (!serverKnowsBetter) GodStoneCore = local.LoadGodStoneCore() ?? GodStoneCore;
            GodTransTime = local.LoadGodTransTime() ?? GodTransTime;
        }
        isLocalDataLoaded = true;
        local.SaveHeroLevel(HeroLevel);
    }

    void LoadSpeed()
    {
        GameSpeed = local.LoadGameSpeed() ?? GameSpeed;
        if (server3XGSRemainTime > 0)
        {
            if (GameSpeed <= GameSpeedType.X3) (GameSpeed, RemainGameSpeedTime) = (GameSpeedType.X3, (float)server3XGSRemainTime);
            local.Save3XStack((float)server3XGSRemainTime);
        }
        else
        {
            if (GameSpeed <= GameSpeedType.X3) GameSpeed = GameSpeedType.X2;
            local.Delete3XStack();
        }
        if (GameSpeed != GameSpeedType.X3) RemainGameSpeedTime = local.LoadRemainGameSpeedTime() ?? RemainGameSpeedTime;
        GameSpeedOn = local.LoadGameSpeedOnOff();
        ProcHeroLv5Bonus();
    }

    /// <summary>Triple speed comes with the weekend's package, double speed with the hero's level.</summary>
    void ProcHeroLv5Bonus()
    {
        if (HasWeekendPackage)
        {
            if (GameSpeed <= GameSpeedType.X3) GameSpeed = GameSpeedType.X3;
            return;
        }
        if (HeroLevel >= K75PAM.Instant.HeroAuto2XLevel && GameSpeed <= GameSpeedType.X2) (GameSpeed, RemainGameSpeedTime) = (GameSpeedType.X2, FreeSpeedSeconds);
        // A faster one may follow and end; then these go on.
        if (GameSpeed == GameSpeedType.X3) local.Save3XStack(RemainGameSpeedTime);
        else if (GameSpeed == GameSpeedType.X2) local.Save2XStack(RemainGameSpeedTime);
    }
}
