using Hourgate.Engine;
using static Hourgate.Game.NoticeManager;

namespace Hourgate.Game;

/// <summary>The god behind the hero: how strong he is, and the stone that gathers power for extra skills.</summary>
public sealed class GodControls : Listener
{
    /// <summary>Whether the player still has to learn what a full stone is for.</summary>
    const string HelpKey = "ShowGodTransformHelpNotification";

    // Bound by name from the layout.
    public UILabel? godLevelLabel;
    public UISprite? godIcon, godStoneIcon, exSkillGaugeSprite, exSkillPointSprite;
    public Node? godNotice, exSkillPointObj, exSkillEffectObj, godStoneEffectObj, godStoneHelpTextBoxObj;
    public UIToggle? autoBtnToggle;

    protected override void OnCreated()
    {
        var notices = NoticeManager.Instant;
        notices.AddNoticeObject(godNotice, NoticeType.GodRebirth);
        notices.SetActive(NoticeType.GodRebirth, false);
        Events.Add(ReferenceManager.Instant.HeroRebirth, _ => notices.SetActive(NoticeType.GodRebirth, true));
        Events.Add(Journey.EventExSkillPointMax, ShowFull);
    }

    // Not before: while the game loads, nobody sees the stone.
    protected override void OnStarted()
    {
        Events.Add(Journey.ml_god_core_full, () => ShowStone(true));
        Events.Add(Journey.ml_god_transformation_status, OnTransformation);
    }

    protected override void OnFrame()
    {
        var god = Characters.GodCharData;
        godLevelLabel.SetNumber(god?.godLv ?? 1, "'Lv.'0");
        godIcon.SetSprite(K75CharacterUtil.GetGodCrestImageName(god));
        godStoneIcon.SetSprite(K75CommonUtil.GetGodStoneUIImageName(Characters.activeGod));
        exSkillGaugeSprite.SetSprite(K75CharacterUtil.GetExSpecialSkillGaugeImageName(god));
        exSkillPointSprite.SetSprite(K75CharacterUtil.GetExSpecialSkillPointImageName(god));
        ShowGauge();
        autoBtnToggle?.SetSilently(Journey.IsAutoGodTrans);
    }

    void ShowGauge()
    {
        // What is left over begins the next round. Until the flash is over it stays full, or nobody would ever see it so.
        var part = exSkillEffectObj?.IsActive == true ? 1 : Math.Clamp((float)Journey.GetExSkillPoint() / K75PAM.Instant.ExSkillPointMax, 0, 1);
        if (exSkillGaugeSprite != null) exSkillGaugeSprite.FillAmount = part;
        if (exSkillPointObj != null) exSkillPointObj.Angle = -360 * part;
    }

    void ShowFull()
    {
        exSkillEffectObj.Show(false);
        exSkillEffectObj.Show();
    }

    void ShowStone(bool isFull)
    {
        godStoneEffectObj.Show(isFull);
        godStoneHelpTextBoxObj.Show(isFull && Host.Preferences.Get(HelpKey, true));
    }

    void OnTransformation(bool hasCome)
    {
        if (!hasCome) return;
        if (godStoneHelpTextBoxObj is { ActiveSelf: true }) Host.Preferences.Set(HelpKey, false);
        ShowStone(false);
    }

    void OnFlashed() => exSkillEffectObj.Show(false);

    void OnClickGod()
    {
        if (Characters.GodCharData is { } god) Popups.RequestOpenPopUpUI<UI_PopUpGodDetail>(UI_TYPE.UI_GOD_DETAIL_POPUP)?.SetData(god, isReset: false);
        NoticeManager.Instant.SetActive(NoticeType.GodRebirth, false);
    }

    /// <summary>If no god comes, the stone does nothing but fill, so it says that.</summary>
    void OnClickStone()
    {
        if (K75BattleLogic.OnUIGodStoneClick()) return;
        Popups.AddToastMsg(null, K75Text.Get("god.stone", Journey.GetExSkillPoint(), K75PAM.Instant.ExSkillPointMax), PopupManager.ToastMsgLocationType.IN_GAME, toastTime: 4);
    }

    void OnAuto() => Journey.IsAutoGodTrans = autoBtnToggle!.Value;
}
