using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// A page of the world map with doors, and with floors behind the one that is chosen. What the party does there it does on
/// the stage above, while the list of its feats lies here, on the layout piece "feats".
/// </summary>
public abstract class DungeonPage : UITabMenuMonoBase
{
    // Bound by name from the layout.
    public Node? entranceObj, dungeonContainer, battleObj;
    public UILabel? titleLabel, battleTitle, battleRemainTimeLabel;
    public DungeonTicketView[] tickets = []; // one for each kind of dungeons
    public DungeonView[] dungeonViews = [];
    public UIWrapContentController? ScrollObj;
    public DungeonDamageInfoView[] wideFeats = [], narrowFeats = []; // for a small party, and for a large one

    protected BS_BASE_DUNGEON_INFO? chosen; // whose floors show
    List<BS_BASE_DUNGEON_FLOOR_DATA> floors = [];
    GenericPopup? question; // whether to give up
    bool isOld, areFeatsOld;
    int shownTime;

    protected abstract DungeonType[] Types { get; }
    protected abstract UITabMenu_WorldMap.SubMenu Place { get; }
    protected abstract NoticeManager.NoticeType News { get; }
    protected abstract string Title { get; }

    /// <summary>What asks whether to give up.</summary>
    protected virtual string Question => K75Text.Get("99300");

    /// <summary>Which sounds its battles end with.</summary>
    protected abstract int Sound { get; }

    /// <summary>Whether the battle that goes on, or has just ended, is one of this page.</summary>
    bool IsMine => Dungeons.PlayDungeon is { } dungeon && Types.Contains(dungeon.type);

    public override bool GoBack()
    {
        if (IsFighting) OpenStopBattleUI(); else HandleOnClickExitButton();
        return true;
    }

    protected override void OnStartUI()
    {
        ScrollObj?.SetOnItemUpdate<DungeonFloorView>((row, index) => row.SetData(chosen!, floors[index]));
        foreach (var (view, type) in tickets.Zip(Types)) view.SetData(Dungeons.GetTimer(type));
        // The battle goes on whatever the player looks at.
        Events.Add(Dungeons.BattleStarted, OnBattleStarted);
        Events.Add(Dungeons.BattleEnded, OnBattleEnded);
    }

    protected override void OnEnableUI()
    {
        Events.Add(Dungeons.update_dungeon_data, Renew);
        Events.Add(Dungeons.dungeon_Damage_Update, () => areFeatsOld = true);
        Events.Add(Money.currency_data_update_event, _ => Renew());
        Events.Add(ReferenceManager.Instant.EventDataUpdate, Renew);
        NoticeManager.Instant.SetActive(News, false);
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

    protected void Renew() => isOld = true;

    protected virtual void Show()
    {
        isOld = false;
        titleLabel.SetText(chosen == null ? Title : K75Text.Get(chosen.TitleLocalIndex));
        dungeonContainer.Show(chosen == null);
        ScrollObj.Show(chosen != null);
        if (chosen != null) ScrollObj?.Renew();
        var doors = CDungeonInfo_Manager.Instance.GetInfoList().Where(row => Types.Contains(row.type)).OrderBy(row => row.type).ThenBy(row => row.Order).ToList();
        for (var i = 0; i < dungeonViews.Length; i++)
        {
            dungeonViews[i].Show(i < doors.Count);
            if (i < doors.Count) dungeonViews[i].SetData(doors[i]);
        }
    }

    /// <summary>Whether the floors behind a door may be seen; tells the player why not.</summary>
    protected virtual bool MayOpen(BS_BASE_DUNGEON_INFO dungeon) => true;

    void ShowFeats()
    {
        areFeatsOld = false;
        var feats = Dungeons.DamageAmounts;
        var isSmall = feats.Count <= wideFeats.Length;
        DungeonDamageInfoView.ShowAll(wideFeats, isSmall ? feats : []);
        DungeonDamageInfoView.ShowAll(narrowFeats, isSmall ? [] : feats);
    }

    /// <summary>Opens the floors of the dungeon whose door was tapped.</summary>
    void HandleOnClickDungeonBtn()
    {
        if (UIButton.Current is not { } door || CDungeonInfo_Manager.Instance.GetInfo((int)door.Id) is not { } dungeon || !MayOpen(dungeon)) return;
        chosen = dungeon;
        floors = K75DungeonModel.GetDungeonFloorListByType(dungeon.Index);
        ScrollObj.Show();
        ScrollObj?.Reset(floors.Count);
        ShowNextFloor(dungeon);
        Show();
    }

    /// <summary>Brings the next new floor into view, below the last that was won; in dungeons below two, which can be swept.</summary>
    void ShowNextFloor(BS_BASE_DUNGEON_INFO dungeon) =>
        ScrollObj?.ResetPositionImmediaely(Dungeons.GetDungeonData(dungeon.Index).TopFloor - (dungeon.type == DungeonType.SPECIAL ? 1 : 2));

    void CloseScrollView()
    {
        chosen = null;
        Show();
    }

    void HandleOnClickExitButton()
    {
        if (chosen != null) CloseScrollView(); else onDisableEvent?.Invoke();
    }

    void OpenStopBattleUI() => question = Popups.AddMsgBoxOkCancel(() => Dungeons.End(isWon: false), null, Question);

    void OnBattleStarted()
    {
        if (!IsMine) return;
        // Whoever has gone elsewhere since he asked could neither watch there nor leave.
        if (!Node.IsActive) Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)?.GoToNeedTab(UI_LobbyMain.MainLobbyMenuType.MAIN, Place);
        MBattleScene.Instant?.ChangeBattleType(K75BattleType.DungeonBattle);
        Dungeons.ClearDamageAmount();
        battleTitle.SetText(K75Text.Get("dungeon.floor", K75Text.Get(Dungeons.PlayDungeon!.TitleLocalIndex), Dungeons.PlayFloorCount));
        ShowBattle(true);
    }

    void OnBattleEnded(rs_dungeon_end answer)
    {
        if (!IsMine) return;
        if (answer.result is not (0 or 1)) LogFile.Write($"Net_rs_dungeon_end_common result : {answer.result}");
        if (Dungeons.IsWon) PacketResults.Succeeds(answer.result); // or he would wonder why he has lost
        if (answer.result == 0) GeneralUtils.PlayContentSuccessSound(Sound); else GeneralUtils.PlayContentFailSound(Sound);
        if (!Dungeons.IsSweep)
        {
            Popups.RequestOpenPopUpUI<UI_PopupDungeonResult>(UI_TYPE.UI_POPUP_DUNGEON_RESULT, isMuteOpenSound: true)?.SetData(answer);
            ShowBattle(false);
            if (answer.result == 0 && chosen != null && chosen == Dungeons.PlayDungeon) ShowNextFloor(chosen);
            MBattleScene.Instant?.ReturnToStoryMode();
        }
        else if (answer.result == 0)
            Popups.RequestOpenPopUpUI<UI_PopupDungeonSweepResult>(UI_TYPE.UI_POPUP_DUNGEON_SWEEP_RESULT, isMuteOpenSound: true)?.SetData(answer);
    }

    void ShowBattle(bool isFighting)
    {
        IsFighting = isFighting;
        question.OrNone()?.RemoveView();
        entranceObj.Show(!isFighting);
        battleObj.Show(isFighting);
        ReferenceManager.Instant.ActiveMainMenuGrid.Call(this, !isFighting);
        Renew();
    }
}
