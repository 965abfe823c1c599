/*
 * Reads and writes single values in the host's preferences, each under a name that Key extends by
 * the kind of server. K75GameModel reads them in LoadLocalData, and its SaveData writes nothing
 * before that has run. Numbers load as null where nothing usable is kept, so the caller's own
 * value can stand.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What this device keeps of the game's state from run to run. Each kind of server has values of its own.</summary>
sealed class K75GameModelLoadSaver
{
    static Preferences Kept => Host.Current.Preferences;

    public void SaveHeroLevel(int level) => Kept.Set(Key("ls_hero_level"), level);

    /// <summary>
    /// 0 is the default for a missing key, so zero and negative values come back as null.
    /// </summary>
    public GameSpeedType? LoadGameSpeed() => Kept.Get(Key("ls_game_speed"), 0) is var speed and > 0 ? (GameSpeedType)speed : null;
    /// <summary>
    /// Lifts 0 to 1, as LoadGameSpeed would take a kept 0 for nothing; 2 stays 2.
    /// </summary>
    public void SaveGameSpeed(GameSpeedType speed) => Kept.Set(Key("ls_game_speed"), Math.Max(1, (int)speed));

    public bool LoadGameSpeedOnOff() => Kept.Get(Key("ls_game_speed_onoff"), true);
    public void SaveGameSpeedOnOff(bool isOn) => Kept.Set(Key("ls_game_speed_onoff"), isOn);

    public float? LoadRemainGameSpeedTime() => Load("ls_game_speed_r_time");
    public void SaveRemainGameSpeedTime(float seconds) => Kept.Set(Key("ls_game_speed_r_time"), seconds);

    // Seconds of a speed that a faster one has interrupted.
    public void Save2XStack(float seconds) => Kept.Set(Key("ls_game_speed2x_stack"), seconds);
    public float? Load3XStack() => Load("ls_game_speed3x_stack");
    public void Save3XStack(float seconds) => Kept.Set(Key("ls_game_speed3x_stack"), seconds);
    public void Delete3XStack() => Kept.Delete(Key("ls_game_speed3x_stack"));

    public bool LoadAutoGodTrans() => Kept.Get(Key("ls_auto_god_trans"), false);
    public void SaveAutoGodTrans(bool isAuto) => Kept.Set(Key("ls_auto_god_trans"), isAuto);

    public float? LoadGodStoneCore() => Load("ls_god_stone_core");
    public void SaveGodStoneCore(float amount) => Kept.Set(Key("ls_god_stone_core"), amount);

    public float? LoadGodTransTime() => Load("ls_god_trans_time");
    public void SaveGodTransTime(float seconds) => Kept.Set(Key("ls_god_trans_time"), seconds);

    public void SaveGameOutTime(long ticks) => Kept.Set(Key("ls_game_out_time"), ticks);

    /// <summary>
    /// NaN marks a missing key, so a kept 0 comes back as 0, not null. Key is applied here: callers
    /// pass the bare name.
    /// </summary>
    static float? Load(string key) => Kept.Get(Key(key), float.NaN) is var kept && !float.IsNaN(kept) ? kept : null;

    /// <summary>
    /// On Live, ls_hero_level becomes ls_hero_level_LIVE. A changed suffix would leave values
    /// already kept unread.
    /// </summary>
    static string Key(string name) => PlayerSetting.StaticServerType switch
    {
        PlayerSetting.ServerTypes.Live => name + "_LIVE",
        PlayerSetting.ServerTypes.Debug => name + "_DEBUG",
        _ => name,
    };
}
