using Hourgate.Engine;

namespace Hourgate.Game;

// What this device keeps from run to run.
public sealed partial class K75GameModel
{
    readonly K75GameModelLoadSaver local = new();

    // Answers come before that. What they set must not overwrite what is kept.
    bool isLocalDataLoaded;

    public void SaveData()
    {
        if (!isLocalDataLoaded) return;
        local.SaveGodStoneCore(GodStoneCore);
        local.SaveGodTransTime(GodTransTime);
        SaveSpeed();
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
            if (!sessionDeviceChange) GodStoneCore = local.LoadGodStoneCore() ?? GodStoneCore;
            GodTransTime = local.LoadGodTransTime() ?? GodTransTime;
        }
        isLocalDataLoaded = true;
        local.SaveHeroLevel(HeroLevel);
    }
}
