using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

// What this device keeps from run to run.
public sealed partial class K75GameModel
{
    readonly K75GameModelLoadSaver local = new();

    // Answers come before that. What they set must not overwrite what is kept.
    bool isLocalDataLoaded;

    /// <summary>Neither another player nor a later life of this one has the same.</summary>
    string LifeName => string.Create(CultureInfo.InvariantCulture, $"{Models.mlAccount.userid} {rebirthPoints}");

    /// <summary>The server knows better where the player stands, or no longer knows him.</summary>
    public void ForgetStage() => local.DeleteStage();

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
        // Who stands at the very beginning may be new on this device: what it has kept is another player's.
        var stage = Math.Max(serverLoginPlayStage, local.LoadStage(LifeName));
        var isKnownHere = HeroLevel > 1 || stage > 1;
        LoadSpeed(isKnownHere ? local.LoadSpeed() : null);
        if (isKnownHere)
        {
            PlayStage = Math.Max(stage, offlinePlayStage);
            GameSpeedOn = local.LoadGameSpeedOnOff();
            IsAutoGodTrans = local.LoadAutoGodTrans();
            if (!sessionDeviceChange) GodStoneCore = local.LoadGodStoneCore() ?? GodStoneCore;
            GodTransTime = local.LoadGodTransTime() ?? GodTransTime;
        }
        isLocalDataLoaded = true;
        if (PlayStage > serverLoginPlayStage) KeepStageForReport();
        local.SaveHeroLevel(HeroLevel);
        ml_god_core_full.Call(this);
    }
}
