using Hourgate.Engine;

namespace Hourgate.Game;

// What the player has chosen on this device. The preferences alone keep it. Whoever changes an option tells those whom it concerns.
public sealed partial class K75AccountModel
{
    public K75AccountModel()
    {
        var sounds = Host.Current.Sounds;
        (sounds.MusicOn, sounds.EffectsOn) = (kBGM, kSoundEffect);
        // Players read one language; others are for tests.
        if (PlayerSetting.StaticServerType != PlayerSetting.ServerTypes.Live) Update_Localize(Preferences.Get("Localize", kLocal.KLocalizeCountry));
    }

    static Preferences Preferences => Host.Current.Preferences;

    public bool kPushAlarm => Preferences.Get("PushAlarm_All", true);
    public bool kPushAlarm_Night => kPushAlarm && Preferences.Get("PushAlarm_Night", true);
    public bool kBGM => Preferences.Get("BGM", true);
    public bool kSoundEffect => Preferences.Get("SoundEffect", true);

    /// <summary>Whether summons are shown at length.</summary>
    public bool kSummonEffect => Preferences.Get("CharacterSummon_AnimationToggle", true);
    public eSaveMode kSavingMode => (eSaveMode)Preferences.Get("SavingMode", 0);
    public bool IsSaveMode => kSavingMode != eSaveMode.None;

    /// <summary>Says how long names may be.</summary>
    public K75LocalizeSettingData kLocal { get; private set; } = K75LocalizeSettingData.English;

    public void Set_Mute_Push(bool on) => Preferences.Set("PushAlarm_All", on);
    public void Set_Mute_Push_Night(bool on) => Preferences.Set("PushAlarm_Night", on);
    public void Set_Mute_BGM(bool on) => Preferences.Set("BGM", on);
    public void Set_Mute_SoundEffect(bool on) => Preferences.Set("SoundEffect", on);
    public void SetSummonEffect(bool on) => Preferences.Set("CharacterSummon_AnimationToggle", on);
    public void Saving_Mode(eSaveMode mode) => Preferences.Set("SavingMode", (int)mode);

    /// <summary>Goes on to the next mode, and from the last to none.</summary>
    public void ChangeSaving_Mode() => Saving_Mode(kSavingMode == eSaveMode.Deep ? eSaveMode.None : kSavingMode + 1);

    public void Set_Localize(string country)
    {
        Update_Localize(country);
        Preferences.Set("Localize", country);
    }

    void Update_Localize(string country) => kLocal = Array.Find(K75LocalizeSettingData.All, entry => entry.KLocalizeCountry == country) ?? kLocal;
}

/// <summary>A language, and how many letters a name has in it.</summary>
public sealed record K75LocalizeSettingData(string KLocalizeCountry, byte KLocalizeMinLength, byte KLocalizeMaxLength)
{
    public static readonly K75LocalizeSettingData English = new("English", 2, 16);
    public static readonly K75LocalizeSettingData[] All = [new("Korean", 2, 8), English];
}
