/*
 * Shows the stored choices whenever the popup is enabled, and lets each switch's handler apply its
 * new value and store it through Account. The switches are filled without reporting, so that
 * showing a choice doesn't count as making it. The two push switches depend on each other: the
 * general one sets the nightly one, which can't be changed while the general one is off.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What the player has chosen on this device. Each choice counts at once.</summary>
public sealed class UI_PopupOption : UI_PopupBase
{
    // Bound by name from the layout.
    public UIToggle? BGM, SoundEffect, SummonEffect, Push_All, Push_Night;
    public UIToggleController? SavingMode;
    public UILabel? mLang_Label;

    protected override void OnEnableUI()
    {
        mLang_Label.SetText(Account.kLocal.KLocalizeCountry);
        BGM?.SetSilently(Account.kBGM);
        SoundEffect?.SetSilently(Account.kSoundEffect);
        SummonEffect?.SetSilently(Account.kSummonEffect);
        Push_All?.SetSilently(Account.kPushAlarm);
        Push_Night?.SetSilently(Account.kPushAlarm_Night);
        // The toggle's position is the enum's number, and OnChange_ScreenSaver casts it back, so
        // the layout must keep the order of eSaveMode.
        SavingMode?.Set((int)Account.kSavingMode, report: false);
    }

    void OnChange_BGM()
    {
        JukeBox.Instant.OptionBgm(BGM!.Value);
        Account.Set_Mute_BGM(BGM.Value);
    }

    void OnChange_SoundEffect()
    {
        Host.Sounds.EffectsOn = SoundEffect!.Value;
        Account.Set_Mute_SoundEffect(SoundEffect.Value);
    }

    void OnChange_SummonEffect() => Account.SetSummonEffect(SummonEffect!.Value);

    void OnChange_ScreenSaver(int mode)
    {
        Account.Saving_Mode((eSaveMode)mode);
        ScreenSaver.Instant.SetSaveMode((eSaveMode)mode);
    }

    /// <summary>Those at night follow.</summary>
    void OnChange_Push()
    {
        var on = Push_All!.Value;
        Session.ChangePushAlarmSetting(on);
        Session.On_rq_push_nightblock(on);
        Account.Set_Mute_Push(on);
        Account.Set_Mute_Push_Night(on);
        // Set silently, since the night setting has already been sent and stored above.
        Push_Night?.SetSilently(on);
    }

    void OnChange_Push_Night()
    {
        var on = Push_Night!.Value;
        // Tested against the stored setting; when that is off, the switch goes back and nothing is
        // sent or stored.
        if (!Account.kPushAlarm)
        {
            Push_Night.SetSilently(false);
            Popups.AddToastMsg(null, K75Text.Get("전체 푸시 오프상태에서는 심야 푸시를 킬 수 없습니다."), toastTime: 1);
            return;
        }
        Session.On_rq_push_nightblock(on);
        Account.Set_Mute_Push_Night(on);
    }
}
