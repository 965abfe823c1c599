using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What this device keeps of the game's state from run to run. Each server has values of its own.</summary>
sealed class K75GameModelLoadSaver
{
    (GameSpeedType, SpeedTimes, float) savedSpeed;
    bool mayHaveStage = true; // of an earlier run

    static Preferences Kept => Host.Current.Preferences;

    public void SaveHeroLevel(int level) => Kept.Set(Key("ls_hero_level"), level);

    public bool LoadGameSpeedOnOff() => Kept.Get(Key("ls_game_speed_onoff"), true);
    public void SaveGameSpeedOnOff(bool isOn) => Kept.Set(Key("ls_game_speed_onoff"), isOn);

    /// <summary>The present speed with its time, and beside it only what waits for its end: nothing is kept twice.</summary>
    /// <param name="tripleOnServer">What the server knew of triple speed at that time.</param>
    public void SaveSpeed(GameSpeedType speed, SpeedTimes times, float tripleOnServer)
    {
        // PERF: the game saves it every few seconds, and preferences allocate.
        if (savedSpeed == (speed, times, tripleOnServer)) return;
        savedSpeed = (speed, times, tripleOnServer);
        Kept.Set(Key("ls_game_speed"), (int)speed);
        Kept.Set(Key("ls_game_speed_r_time"), times.Of(speed));
        SaveWaiting("ls_game_speed2x_stack", speed > GameSpeedType.X2 ? times.Double : 0);
        SaveWaiting("ls_game_speed3x_stack", speed > GameSpeedType.X3 ? times.Triple : 0);
        Kept.Set(Key("ls_game_speed3x_server"), tripleOnServer);
    }

    public (GameSpeedType Speed, SpeedTimes Times, float TripleOnServer)? LoadSpeed()
    {
        var speed = (GameSpeedType)Kept.Get(Key("ls_game_speed"), 0);
        if (speed < GameSpeedType.X1) return null;
        var left = Load("ls_game_speed_r_time") ?? 0;
        var (twice, thrice) = (Load("ls_game_speed2x_stack") ?? 0, Load("ls_game_speed3x_stack") ?? 0);
        var times = speed switch
        {
            GameSpeedType.X5 or GameSpeedType.X6 => new(twice, thrice, left),
            GameSpeedType.X3 => new(twice, left, 0),
            _ => new SpeedTimes(left, 0, 0),
        };
        return (speed, times, Load("ls_game_speed3x_server") ?? times.Triple);
    }

    public bool LoadAutoGodTrans() => Kept.Get(Key("ls_auto_god_trans"), false);
    public void SaveAutoGodTrans(bool isAuto) => Kept.Set(Key("ls_auto_god_trans"), isAuto);

    public float? LoadGodStoneCore() => Load("ls_god_stone_core");
    public void SaveGodStoneCore(float amount) => Kept.Set(Key("ls_god_stone_core"), amount);

    public float? LoadGodTransTime() => Load("ls_god_trans_time");
    public void SaveGodTransTime(float seconds) => Kept.Set(Key("ls_god_trans_time"), seconds);

    /// <summary>Where the player stands in one of his lives, while the server doesn't hear of it.</summary>
    public void SaveStage(string life, int stage)
    {
        Kept.Set(Key("ls_stage"), [life, $"{stage}", $"{K75Formula.LevelOn(stage)}"]);
        mayHaveStage = true;
    }

    /// <summary>1 if nothing is kept of that life. An update may have changed the road since.</summary>
    public int LoadStage(string life) =>
        Kept.Get(Key("ls_stage"), Array.Empty<string>()) is [var kept, var stage, var level] && kept == life ? K75Formula.StageAmongEquals(int.Parse(stage), int.Parse(level)) : 1;

    public void DeleteStage()
    {
        if (!mayHaveStage) return; // PERF: each report of gold leads here
        Kept.Delete(Key("ls_stage"));
        mayHaveStage = false;
    }

    public void SaveGameOutTime(long ticks) => Kept.Set(Key("ls_game_out_time"), ticks);

    static void SaveWaiting(string key, float seconds)
    {
        if (seconds > 0) Kept.Set(Key(key), seconds);
        else Kept.Delete(Key(key));
    }

    static float? Load(string key) => Kept.Get(Key(key), float.NaN) is var kept && !float.IsNaN(kept) ? kept : null;

    static string Key(string name) => K75NetData.At(PlayerSetting.StaticServerType switch
    {
        PlayerSetting.ServerTypes.Live => name + "_LIVE",
        PlayerSetting.ServerTypes.Debug => name + "_DEBUG",
        _ => name,
    });
}
