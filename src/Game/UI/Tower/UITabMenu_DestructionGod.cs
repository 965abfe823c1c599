/*
 * Runs the tower's tab: the list of floors, the rewards of the next floor, the god's level, the
 * ranking and the season clock. OnStartUI loads the floors once and binds the list rows to them;
 * OnEnableUI subscribes to the answers, sends the requests and draws what is known already.
 * Answers only set isOld through Renew, and OnLateFrame then calls Show, so several answers in one
 * frame cost one redraw. The play button leads to a notice, to the ticket shop or to the choice of
 * a god.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The tower of the destruction god, on the world map: its floors, what the next one pays, and how the week goes.</summary>
public sealed class UITabMenu_DestructionGod : UITabMenuMonoBase
{
    // Bound by name from the layout.
    public UIWrapContentController? Floors;
    public UILabel? topFloorInfoTitleLabel, bestFloorLabel, dgodLevelLabel, dgodExpLabel, relicAmountAddLabel, killPointLabel;
    public UILabel? killPointValueLabel, killPointRemainTimeLabel, rankingValueLabel;
    public UIProgressBar? dgodExpSlider;
    public RewardView? Reward, Relics;
    public RewardView[] rankRewards = [];
    public DungeonTicketView? Tickets;
    public UIButton? playBtn;
    public Node? Floor;

    List<BS_BASE_DESTROY_FLOOR_DATA> floors = []; // the highest first
    bool isOld;
    /// <summary>
    /// Starts at -1 so that the first frame writes the clock even when no time remains.
    /// </summary>
    int shownTime = -1;

    public override bool GoBack()
    {
        HandleOnClickExitButton();
        return true;
    }

    protected override void OnStartUI()
    {
        floors = [.. CDestroyFloorData_Manager.Instance.GetInfoList().OrderByDescending(floor => floor.FloorNum)];
        // The lambda reads the current floor anew for each row it fills, so Floors.Renew is enough
        // after a win. Until a floor is known, 1 counts as the current one.
        Floors?.SetOnItemUpdate<DGodTopFloorView>((row, index) => row.SetData(floors[index], Tower.CurrFloor?.floorNum ?? 1));
        Tickets?.SetData(Tower.Tickets);
        // Also while a battle hides the tower: it changes how high the player stands.
        Events.Add(NetworkEvent.Instance.On<rs_dgod_challenge_end>(), static answer =>
        {
            if (answer.result == 0) Session.On_rq_accumulation_info();
        });
    }

    protected override void OnEnableUI()
    {
        // Subscriptions come before the requests below, so that no answer can arrive unheard.
        Events.Add(Tower.Updated, Renew);
        Events.Add(Models.mlDGodRanking.Updated, Renew);
        Events.Add(NetworkEvent.Instance.On<rs_accumulation_info>(), _ => Renew());
        Events.Add(NetworkEvent.Instance.On<rs_dst_weekresult>(), OnWeekResult);
        Events.Add(NetworkEvent.Instance.On<rs_dgod_challenge_buy>(), answer =>
        {
            // A bought entry goes straight on to the choice of a god, as the play button does with
            // a ticket in hand.
            if (answer.result == 0) SelectGod();
        });
        Events.Busy<rq_dgod_challenge_start>(playBtn); // he may have left before he was let in
        NoticeManager.Instant.SetActive(NoticeManager.NoticeType.TicketTower, false);
        Tower.SetSelectGod(Characters.activeGod);
        Session.On_rq_dgod_info();
        Session.On_rq_dst_weekresult();
        Session.On_rq_dst_ranklist(-1, 1);
        Session.On_rq_currency_data(CurrencyType.PT_DST_CHALLENGE);
        Show();
        Floors?.Reset(floors.Count);
        // Needed besides the call in Show, which scrolls only when the floor's title has changed.
        // The list runs from the highest floor down, so with floors 10 to 0 and floor 7 current,
        // index 3 minus 2 puts index 1 first.
        GoToFloor();
    }

    protected override void OnLateFrame()
    {
        // Stands before the early return below, which would otherwise hold back a redraw until the
        // clock's next second.
        if (isOld) Show();
        relicAmountAddLabel?.Node.Parent.Show(Shop.Get_IsEnable_ContinuingShopItemPackage(ShopPurchaseType.WEEKEND3X));
        if ((int)Tower.RemainSeason is var time && time == shownTime) return;
        shownTime = time;
        // 90061 seconds give 1 day, and the remaining 3661 seconds go to ParseTimeHMS.
        killPointRemainTimeLabel.SetText(K75Text.Get("210008", time / 86400, GeneralUtils.ParseTimeHMS(time % 86400)));
    }

    // One answer brings news of several kinds.
    void Renew() => isOld = true;

    void Show()
    {
        isOld = false;
        Floor.Show(Tower.CurrFloor?.tableFloor != null); // a server may have more floors than this client knows
        // Without a current floor or its table row the labels keep their old texts, hidden along
        // with Floor.
        if (Tower.CurrFloor is not { tableFloor: { } floor } current) return;
        // The title on screen serves as memory of the floor last shown. Rows are renewed and the
        // list scrolled only when it differs, so an ordinary redraw leaves the player's scrolling
        // alone.
        if (topFloorInfoTitleLabel?.Text is var before && K75Text.Get("210012", current.floorNum) is var title && title != before)
        {
            topFloorInfoTitleLabel.SetText(title);
            Floors?.Renew();
            GoToFloor();
        }
        bestFloorLabel.SetText(K75Text.Get("tower.best", K75DGodFloorModel.HighestFloor));
        ShowLevel(current);
        ShowRewards(floor);
        killPointValueLabel.SetText(Short(current.totalKillPoint));
        ShowRanking();
    }

    static string Short(double amount) => K75CommonUtil.GetUIDisplay1000Mark(amount, DamagePointType.Point2, needOnlyNaturalNum: true);

    /// <summary>The next floor stands in the middle, below those that wait.</summary>
    void GoToFloor() => Floors?.ResetPositionImmediaely(floors.FindIndex(floor => floor.FloorNum == Tower.CurrFloor?.floorNum) - 2);

    void ShowLevel(K75DGodFloor current)
    {
        dgodLevelLabel.SetText($"Lv.{current.DgodLevel}");
        var next = CDestroyLvExpData_Manager.Instance.GetInfo(current.DgodLevel + 1);
        dgodExpLabel.SetText(next == null ? "" : $"{current.exp:n0}/{next.NeedExp:n0}");
        // The row of the next level holds the experience needed. At the last level there is none,
        // and 1 of 1 draws a full bar.
        dgodExpSlider.SetValue(next == null ? 1 : current.exp, next?.NeedExp ?? 1);
    }

    void ShowRewards(BS_BASE_DESTROY_FLOOR_DATA floor)
    {
        Reward?.SetData(DGodTopFloorView.RewardOf(floor), floor.RewardAmount);
        Relics?.SetData(MailType.MSGTYPE_PROPERTY, (int)CurrencyType.PT_ARTIFACT_DOJAGI, K75DGodFloorModel.VasesOf(floor));
        // Copies the text that Relics has just been given, so it must come after Relics.SetData.
        relicAmountAddLabel.SetText($"+{Relics?.Count?.Text}");
        killPointLabel.SetText(K75Text.Get("210027", $"+{Short(floor.FloorKillPoint)}"));
    }

    void ShowRanking()
    {
        var ranking = Models.mlDGodRanking;
        var rank = ranking.MyRankData?.rank ?? 0;
        // Rank 3 of 200 gives 0.015, shown as 2 percent after rounding up. Rank 5 with only 4
        // counted is divided by 5 and gives 1, so the rate can't exceed 1; without a rank it is 0
        // of at least 1.
        var rate = rank / (float)Math.Max(Math.Max(1, rank), ranking.TotalRanker); // whoever is new there isn't counted yet
        var band = CDestroyRankingData_Manager.Instance.GetInfo(K75TableUtil.GetDesroyRankinIndex(rank, rate));
        rankingValueLabel.SetText(band == null ? K75Text.Get("tower.rank.none") : K75Text.Get("tower.rank", rank, (int)MathF.Ceiling(rate * 100)));
        for (var i = 0; i < rankRewards.Length; i++)
        {
            // Without a band the comparison with null is false, which hides the reward. Types and
            // amounts are parallel lists, read at the same index.
            rankRewards[i].Show(i < band?.RewardMoneyTypeList.Count);
            if (i < band?.RewardMoneyTypeList.Count) rankRewards[i].SetData(MailType.MSGTYPE_PROPERTY, (int)band.RewardMoneyTypeList[i], band.RewardMoneyAmountList[i]);
        }
    }

    /// <summary>Shows what the last week has brought, until the player has seen it.</summary>
    void OnWeekResult(rs_dst_weekresult answer)
    {
        // userId, rank and rankRate are parallel lists, so the player's place in the first has to
        // lie within the other two. A reward already taken, a player not listed or a rank of 0
        // opens nothing.
        var place = answer.userId.IndexOf(Account.userid);
        if (answer.prev_rewarded == 1 || place < 0 || place >= answer.rank.Count || place >= answer.rankRate.Count || answer.rank[place] == 0) return;
        Popups.RequestOpenPopUpUI<UI_PopupDgodSeasonReward>(UI_TYPE.UI_POPUP_DGOD_SEASON_REWARD)
            ?.SetData(answer, K75TableUtil.GetDesroyRankinIndex(answer.rank[place], answer.rankRate[place]));
    }

    void HandleOnClickExitButton() => onDisableEvent?.Invoke();

    void HandleOnClickRankingInfoBtn() => OpenRanking(0);
    void HandleOnClickRankingRewardInfoBtn() => OpenRanking(1);

    static void OpenRanking(int page) => Popups.RequestOpenPopUpUI<UI_PopUpDGodRanking>(UI_TYPE.UI_POPUP_DGOD_RANKING)?.SetData(page);

    void HandleOnClickPlayBtn()
    {
        // The end of the season is checked first, so nobody is sent to buy tickets while the tower
        // is closed.
        if (Tower.IsEndDgodSeason) Toast("210031");
        else if (Tower.Tickets.RemainEntryCount < 1) OfferTickets(null);
        else SelectGod();
    }

    /// <summary>Asks whether to go to the shop for tickets.</summary>
    internal static void OfferTickets(Action? leave) => Summons.GoToTabShop(K75Text.Get("tower.noTicket"), subTab: 2, subFilter: 2, "", leave);

    static void SelectGod() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_DGOD_SELECT_GOD);
}
