/*
 * Shows the hero's name, account, level and the medals and cores a rebirth would pay, above a set
 * of tabs. Enabling returns to the first tab and fills everything once. After that, stage changes
 * and hero effect updates redraw the rebirth part, a nickname change redraws the hero part, and a
 * tapped tab changes the title.
 */
using Hourgate.Engine;
using static Hourgate.Game.NoticeManager;

namespace Hourgate.Game;

/// <summary>The hero: who he is and what a rebirth would pay now. Behind tabs stands what he wears, owns and can do.</summary>
public sealed class UI_PopupInventory : UI_PopupBase
{
    const int Artifacts = 1; // the place of their tab

    // Bound by name from the layout.
    public UITabMenuController? Pages;
    public Figure? heroFigure;
    public UILabel? titleLabel, nicknameLabel, accountLabel, heroLevelLabel, nextLevelLabel, medalLabel, coreLabel, eventLabel;
    public Node? EquipmentTab, ArtifactTab, rebirthGuide;

    protected override void OnStartUI()
    {
        // Each tab's "Notice" node is handed to NoticeManager under its own notice type.
        NoticeManager.Instant.AddNoticeObject(EquipmentTab?.FindDeep("Notice"), NoticeType.NewEquipment);
        NoticeManager.Instant.AddNoticeObject(ArtifactTab?.FindDeep("Notice"), NoticeType.NewArtifact);
        if (Pages?.Menu != null) Events.Add(Pages.Menu.Tapped, ShowTitle);
        Events.Add(Account.Receive_ChangeNickName_Success_Event, ShowHero);
    }

    protected override void OnEnableUI()
    {
        Events.Add(Journey.ml_change_play_stage_event, _ => ShowRebirth());
        Events.Add(K75SysEffectManager.Instant.sys_effect_hero_update_data, ShowRebirth);
        Pages?.SelectTabMenu(0);
        // Set directly, since the title otherwise follows only the Tapped event.
        ShowTitle(0);
        ShowHero();
        ShowRebirth();
    }

    /// <summary>
    /// Only the artifact tab has its own title; the others share one.
    /// </summary>
    void ShowTitle(int tab) => titleLabel.SetText(K75Text.Get(tab == Artifacts ? "173450" : "173401"));

    void ShowHero()
    {
        nicknameLabel.SetText(Account.nickName);
        accountLabel.SetText(K75Text.Get("hero.id", Account.accountNum));
        heroLevelLabel.SetText($"Lv.{Journey.HeroLevel:n0}");
        // With no further level to reach, the line is left empty.
        nextLevelLabel.SetText(Journey.NextLevelStage is { } stage ? K75Text.Get("hero.next", stage) : "");
    }

    void ShowRebirth()
    {
        var (stage, times) = (Journey.PlayStage, RebirthRequest.MedalTimes);
        // Medals carry the event multiplier, cores don't, matching the free offer in
        // UI_PopupHeroRebirth.
        medalLabel.SetText("+" + GeneralUtils.GetRebirthEarnMedal(stage, times));
        coreLabel.SetText("+" + GeneralUtils.GetRebirthEarnCore(stage));
        eventLabel.SetText($"×{times}");
        // Hides the label's parent at ×1. The null check is needed because Node is read from the
        // label itself.
        if (eventLabel != null) eventLabel.Node.Parent.Show(times > 1);
        rebirthGuide.Show(GeneralUtils.IsNeedHeroRebrithGuide());
    }
}
