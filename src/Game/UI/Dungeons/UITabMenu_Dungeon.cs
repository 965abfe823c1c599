using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The dungeons: their doors, and the floors behind the one that is chosen. What the party does there it does on the stage
/// above, while the list of its feats lies here.
/// </summary>
public sealed class UITabMenu_Dungeon : UITabMenuMonoBase
{
    // Bound by name from the layout.
    public Node? entranceObj, dungeonContainer, battleObj;
    public UILabel? titleLabel, levelLabel, expLabel, battleTitle, battleRemainTimeLabel;
    public UIProgressBar? expSlider;
    public DungeonTicketView[] tickets = []; // for usual dungeons, and for the awakening dungeon
    public DungeonView[] dungeonViews = [];
    public UIWrapContentController? ScrollObj;
    public UIToggleController? partySelectController;
    public DungeonDamageInfoView[] wideFeats = [], narrowFeats = []; // for a small party, and for a large one

    BS_BASE_DUNGEON_INFO? chosen; // whose floors show
    List<BS_BASE_DUNGEON_FLOOR_DATA> floors = [];
    bool isOld, areFeatsOld;
    int shownTime;

    static K75ModelManager Models => K75ModelManager.Instant;
    static K75DungeonModel Dungeons => Models.mlDungeonModel;

    /// <summary>Missions have a page of their own.</summary>
    static bool IsMine => Dungeons.PlayDungeon is { type: not DungeonType.SPECIAL };

    public override bool GoBack()
    {
        if (IsFighting) OpenStopBattleUI(); else HandleOnClickExitButton();
        return true;
    }

    protected override void OnStartUI()
    {
        ScrollObj?.SetOnItemUpdate<DungeonFloorView>((row, index) => row.SetData(chosen!, floors[index]));
        if (partySelectController != null) Events.Add(partySelectController.Tapped, OnSlot);
        if (tickets is [var usual, var awakening])
        {
            usual.SetData(Dungeons.GetTimer(DungeonType.NORMAL));
            awakening.SetData(Dungeons.GetTimer(DungeonType.AWAKENING));
        }
        // The battle goes on whatever the player looks at.
        Events.Add(Dungeons.BattleStarted, OnBattleStarted);
        Events.Add(Dungeons.BattleEnded, OnBattleEnded);
    }

    protected override void OnEnableUI()
    {
        Events.Add(Dungeons.update_dungeon_data, Renew);
        Events.Add(Dungeons.dungeon_Damage_Update, () => areFeatsOld = true);
        Events.Add(Models.mlMoney.currency_data_update_event, _ => Renew());
        Events.Add(Models.mlCharacter.partiesChanged, Renew);
        Events.Add(ReferenceManager.Instant.EventDataUpdate, Renew);
        Events.Add(ReferenceManager.Instant.HeroRebirth, _ => Renew());
        NoticeManager.Instant.SetActive(NoticeManager.NoticeType.TicketMission, false);
        NetworkSession.Instant.On_rq_dungeon_status();
        if (!IsFighting) CloseScrollView();
    }

    // One answer brings news of several kinds, and every blow of the battle some.
    protected override void OnLateFrame()
    {
        if (isOld) Show();
        if (areFeatsOld) ShowFeats();
        if (!IsFighting || (int)MathF.Ceiling(Dungeons.BattleRemainTime) is var time && time == shownTime) return;
        shownTime = time;
        battleRemainTimeLabel.SetText(GeneralUtils.ParseTimeEvent(time));
    }

    void Renew() => isOld = true;

    void Show()
    {
        isOld = false;
        titleLabel.SetText(K75Text.Get(chosen == null ? "215003" : $"{chosen.TitleLocalIndex}"));
        ShowLevel();
        tickets[^1].Show(K75CharacterUtil.IsAbleEnterAwakeDungeon(isUseToast: false));
        partySelectController?.Set(Models.mlCharacter.activeSlot, report: false);
        if (chosen != null) ScrollObj?.Renew();
        var doors = CDungeonInfo_Manager.Instance.GetInfoList().Where(row => row.type != DungeonType.SPECIAL).OrderBy(row => row.type).ThenBy(row => row.Order).ToList();
        for (var i = 0; i < dungeonViews.Length; i++)
        {
            dungeonViews[i].Show(i < doors.Count);
            if (i < doors.Count) dungeonViews[i].SetData(doors[i]);
        }
    }

    void ShowLevel()
    {
        var level = Models.mlGame.DungeonLevel;
        levelLabel.SetText($"Lv.{level}");
        var next = CDungeonLvExpData_Manager.Instance.GetInfo(level + 1);
        expLabel.SetText(next == null ? "" : $"{Dungeons.DungeonExp:n0}/{next.NeedExp:n0}");
        expSlider.SetValue(next == null ? 1 : Dungeons.DungeonExp, next?.NeedExp ?? 1);
    }

    void ShowFeats()
    {
        areFeatsOld = false;
        var isSmall = Dungeons.DamageAmounts.Count <= wideFeats.Length;
        ShowFeats(wideFeats, isSmall);
        ShowFeats(narrowFeats, !isSmall);
    }

    static void ShowFeats(DungeonDamageInfoView[] views, bool isUsed)
    {
        var feats = Dungeons.DamageAmounts;
        for (var i = 0; i < views.Length; i++)
        {
            views[i].Show(isUsed && i < feats.Count);
            if (isUsed && i < feats.Count) views[i].SetData(feats, i);
        }
    }

    void OnSlot(int slot)
    {
        if (slot != Models.mlCharacter.activeSlot) K75CharacterUtil.Net_rq_Knight_party_changeSlot(KnightPartyType.General, slot);
    }

    /// <summary>Opens the floors of the dungeon whose door was tapped, if anybody in the party may go there.</summary>
    void HandleOnClickDungeonBtn()
    {
        if (UIButton.Current is not { } door || CDungeonInfo_Manager.Instance.GetInfo((int)door.Id) is not { } dungeon) return;
        if (DungeonView.WhyLocked(dungeon) is { } reason)
        {
            PopupManager.Instant.AddToastMsg(null, reason);
            return;
        }
        if (!Models.mlCharacter.Known(Models.mlCharacter.PartyOfTheRoad).Any(knight => knight.table is { } row && !dungeon.IsBanKnight(row)))
        {
            PopupManager.Instant.AddToastMsg(null, K75Text.Get(dungeon.Order switch { 1 => "99000", 2 => "99001", 3 => "99002", 4 => "99003", _ => "99100" }));
            return;
        }
        chosen = dungeon;
        floors = K75DungeonModel.GetDungeonFloorListByType(dungeon.Index);
        dungeonContainer.Show(false);
        ScrollObj.Show();
        ScrollObj?.Reset(floors.Count);
        // The next one to win stands below the last ones won.
        ScrollObj?.ResetPositionImmediaely(Dungeons.GetDungeonData(dungeon.Index).TopFloor - 2);
        Show();
    }

    void CloseScrollView()
    {
        chosen = null;
        dungeonContainer.Show();
        ScrollObj.Show(false);
        Show();
    }

    void HandleOnClickExitButton()
    {
        if (chosen != null) CloseScrollView(); else onDisableEvent?.Invoke();
    }

    void OpenStopBattleUI() => PopupManager.Instant.AddMsgBoxOkCancel(() => Dungeons.End(isWon: false), null, K75Text.Get("99300"));

    void OnBattleStarted()
    {
        if (!IsMine) return;
        // Whoever has gone elsewhere since he asked could neither watch there nor leave.
        if (!Node.IsActive)
            LobbyUIManager.Instant.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)?.GoToNeedTab(UI_LobbyMain.MainLobbyMenuType.MAIN, UITabMenu_WorldMap.SubMenu.Dungeon);
        MBattleScene.Instant?.ChangeBattleType(K75BattleType.DungeonBattle);
        Dungeons.ClearDamageAmount();
        battleTitle.SetText(K75Text.Get("dungeon.floor", K75Text.Get(Dungeons.PlayDungeon!.TitleLocalIndex), Dungeons.PlayFloorCount));
        ShowBattle(true);
    }

    void OnBattleEnded(rs_dungeon_end answer)
    {
        if (!IsMine) return;
        if (answer.result == 0) GeneralUtils.PlayContentSuccessSound(0); else GeneralUtils.PlayContentFailSound(0);
        if (!Dungeons.IsSweep)
        {
            PopupManager.Instant.RequestOpenPopUpUI<UI_PopupDungeonResult>(UI_TYPE.UI_POPUP_DUNGEON_RESULT, isMuteOpenSound: true)?.SetData(answer);
            ShowBattle(false);
            MBattleScene.Instant?.ReturnToStoryMode();
        }
        else if (answer.result == 0)
            PopupManager.Instant.RequestOpenPopUpUI<UI_PopupDungeonSweepResult>(UI_TYPE.UI_POPUP_DUNGEON_SWEEP_RESULT, isMuteOpenSound: true)?.SetData(answer);
    }

    void ShowBattle(bool isFighting)
    {
        IsFighting = isFighting;
        entranceObj.Show(!isFighting);
        battleObj.Show(isFighting);
        ReferenceManager.Instant.ActiveMainMenuGrid.Call(this, !isFighting);
        Renew();
    }
}
