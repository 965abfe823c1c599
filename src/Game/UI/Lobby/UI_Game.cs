using Hourgate.Engine;
using static Hourgate.Game.NoticeManager;

namespace Hourgate.Game;

/// <summary>What lies over the battle: the stage, the hero, and the buttons that lead to everything else.</summary>
public sealed class UI_Game : UI_MonoBase
{
    // Bound by name from the layout.
    public UILabel? stageLabel, heroLevelLabel;
    public UIProgressBar? worldProgress;
    public UIButton? heroBtn, tutorialMissionBtn;
    public Node? onRoad; // what belongs to the endless battle only
    public Node? heroRebirthPossibleEffect, rebirthGuide, artifactEquipmentNotice, mailNotice, questNotice, soundTestObj;
    public UISprite? tutorialRewardNotice;

    int lastStage;

    protected override void OnStartUI()
    {
        var (tell, news, notices) = (ReferenceManager.Instant, NetworkEvent.Instance, NoticeManager.Instant);
        // The account notes how far the player has come before anybody else asks it.
        Events.Add(Journey.ml_change_play_stage_event, Account.OnEventChangeStage);
        Events.Add(Journey.ml_change_play_stage_event, OnEventChangeStage);
        Events.Add(Journey.ml_change_play_stage_event, TellOfStage);
        Events.Add(Journey.ml_change_play_stage_event, Models.mlStory.Check_StoryEvent);
        Events.Add(tell.HeroRebirth, _ => RefreshInfoAll());
        Events.Add(news.On<rs_lobby_info>(), _ => RefreshInfoAll()); // the answer to a rebirth may have been lost with the line
        Events.Add(news.On<rs_offline_reward>(), _ => Run(OpenOfflineRewatdUI()));
        Events.Add(news.On<rs_equipment_add>(), _ => ShowNewItems());
        Events.Add(news.On<rs_artifact_add>(), _ => ShowNewItems());
        Events.Add(Models.mlMail.onChangeMailCount, ShowMail);
        Events.Add(Models.mlQuest.onQuestAchievement, (isQuest, _) => questNotice.Show(isQuest));
        Events.Add(Models.mlTutorialMission.onTutorialMissionAchievement, SetTutorialInfo);
        notices.AddNoticeObject(artifactEquipmentNotice, NoticeType.NewArtifact, NoticeType.NewEquipment);
        heroBtn.OnClick(HandleOnCilckHeroBtn);

        lastStage = Journey.PlayStage;
        soundTestObj.Show(PlayerSetting.StaticServerType != PlayerSetting.ServerTypes.Live);
        Models.mlMail.RequestMailList();
        Models.mlQuest.Start();
        Models.mlCollectEvent.RequestEventList();
        ShowNewItems();
        ShowMail();
        SetTutorialInfo(isReward: false);
        RefreshInfoAll();
    }

    // A moment later, when a lesson that is due has begun: it would close what is open.
    protected override void OnEnableUI() => After(0.1f, () => Run(OpenOfflineRewatdUI()));

    void RefreshInfoAll()
    {
        heroLevelLabel.SetText($"Lv.{Journey.HeroLevel:n0}");
        OnEventChangeStage(Journey.PlayStage);
        ScreenSaver.Instant.SetSaveMode(Account.kSavingMode);
    }

    void OnEventChangeStage(int stage)
    {
        SetStageLabel(stage);
        CheckRebirthPossible(stage);
        onRoad.Show(Journey.MainBattleType == K75BattleType.MainBattle);
    }

    /// <summary>The stage is told anew when the party comes back from elsewhere. That is no news.</summary>
    void TellOfStage(int stage)
    {
        if (stage == 5 && lastStage != stage) FirebaseWrap.ReachStage5();
        lastStage = stage;
    }

    void SetStageLabel(int stage)
    {
        worldProgress.Show(Journey.MainBattleType == K75BattleType.MainBattle);
        worldProgress.SetValue((stage - 1) % K75GameModel.StretchLength + 1, K75GameModel.StretchLength);
        if (Journey.MainBattleType == K75BattleType.MainBattle) stageLabel.SetText(K75Text.Get("100001", stage));
        else if (Journey.MainBattleType == K75BattleType.PvPBattle) stageLabel.SetText(K75Text.Get("121000"));
        else if (CDungeonFloorData_Manager.Instance.GetInfo(Journey.PlayDungeonStage) is { } floor && CDungeonInfo_Manager.Instance.GetInfo(floor.DungeonInfoIndex) is { } dungeon)
            stageLabel.SetText(K75Text.Get("lobby.floor", K75Text.Get(dungeon.TitleLocalIndex), floor.FloorCount));
    }

    /// <summary>Shows that the hero would gain a level by a rebirth, and points newcomers at it for some stages.</summary>
    void CheckRebirthPossible(int stage)
    {
        if (Journey.NextLevelStage is not { } next) return;
        heroRebirthPossibleEffect.Show(stage >= next);
        rebirthGuide.Show(GeneralUtils.IsNeedHeroRebrithGuide() && stage <= next + K75PAM.Instant.GuideRebirthMaxStage);
    }

    void ShowMail() => mailNotice.Show(Models.mlMail.IsNew());

    void SetTutorialInfo(bool isReward)
    {
        tutorialMissionBtn.Show(!Models.mlTutorialMission.IsCompleteTutorial);
        tutorialRewardNotice.SetSprite(isReward ? "ui_notice_icon" : "ui_notice_icon02");
    }

    static void ShowNewItems()
    {
        NoticeManager.Instant.SetActive(NoticeType.NewArtifact, Models.mlArtifactInventory.IsNew());
        NoticeManager.Instant.SetActive(NoticeType.NewEquipment, Models.mlEquipmentInventory.IsNew());
    }

    /// <summary>Tells the player once what each absence has brought, but in no lesson, over no film, and not while he writes.</summary>
    static IEnumerator<Wait> OpenOfflineRewatdUI()
    {
        if (IsBusy()) yield return Wait.Until(static () => !IsBusy());
        var info = Journey.OfflineRewardInfoData;
        if (!info.isNew || info.packetResult != 0) yield break;
        info.isNew = false;
        Popups.RequestOpenPopUpUI<UI_PopupOfflineWork>(UI_TYPE.UI_POPUP_OFFLINE_REWARD)?.SetData(info);

        static bool IsBusy() => TutorialManagerEx.IsTutorialActive || UI_PopupVideo.IsOnTop || Host.Current.Input.IsWriting;
    }

    void HandleOnCilckHeroBtn()
    {
        if (Journey.MainBattleType == K75BattleType.MainBattle) Popups.RequestOpenPopUpUI(UI_TYPE.UI_INVENTORY_POPUP);
        else Toast("17901");
    }
}
