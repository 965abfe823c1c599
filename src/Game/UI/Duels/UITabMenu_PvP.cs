/*
 * Switches between two states through ShowBattle: an entrance with rank, tickets and rewards, and
 * a board with both parties of a running duel. OnStartUI subscribes to a duel's start, end and
 * deaths, and OnEnableUI to what the entrance shows, after which it draws what is known and asks
 * the server for newer data. IsFighting ties the parts together: it picks the clock that runs,
 * what the back key does, and whether deaths and season results are heeded. Entering a duel goes
 * through OnClickEnterBattleBtn, whether the wish comes from the button here, the result popup or
 * a ticket purchase.
 */
using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Duels: how the player does this week, and what that pays. While one is fought on the stage above, both parties stand here.
/// </summary>
public sealed class UITabMenu_PvP : UITabMenuMonoBase
{
    // Bound by name from the layout.
    public Node? EntranceGO, BattleGO, NewAchievementRewardIcon, NoReward;
    public UILabel? RemainingSeasonTimeLabel, CurrentRankLabel, WinRatioLabel, RecordLabel, ContinuousWinLabel, PvPBattleTimeLabel;
    public DungeonTicketView? Tickets;
    public RewardView[] LeagueRewards = [];
    public QuestView? Achievement;
    public UIButtonLayoutController? EnterBattleBtn;
    public DuelSideView? MySide, OpponentSide;

    GenericPopup? question; // whether to give up
    /// <summary>
    /// The whole seconds last written on each clock. No count from zero up equals -1, so the first
    /// frame writes the label.
    /// </summary>
    int shownSeason = -1, shownTime = -1;

    static K75PvpRankingModel Ranking => Models.mlPvpRanking;

    public override bool GoBack()
    {
        // During a duel the back key just opens the question whether to give up; the duel ends
        // when the player agrees.
        if (IsFighting) OnClickExitBattleBtn(); else OnClickExitBtn();
        return true;
    }

    protected override void OnStartUI()
    {
        var tell = ReferenceManager.Instant;
        Tickets?.SetData(Duels.Tickets);
        // The duel goes on whatever the player looks at.
        Events.Add(tell.PvPBattleStart, _ => OnPvPBattleStart());
        Events.Add(tell.PvPBattleEnd, OnPvPBattleEnd);
        // A ticket purchase and the button of the result popup pass the same checks as the entry
        // button of this tab.
        Events.Add(tell.PvPChallengePurchase, OnClickEnterBattleBtn);
        Events.Add(tell.ClickPvPBattleEnter, OnClickEnterBattleBtn);
        Events.Add(K75UIActionManager.Instant.die_action, OnCharacterDeath);
        Events.Add(Ranking.onRewardPvpAchieve, OnReward);
        Events.Add(Ranking.onError, PacketResults.Toast);
    }

    protected override void OnEnableUI()
    {
        var tell = ReferenceManager.Instant;
        Events.Add(tell.PvPInfo, SetEntranceInfo);
        Events.Add(tell.PvPSeasonReset, Ask);
        Events.Add(tell.ReturnFromBackground, Ask);
        Events.Add(Money.money_update_event, (type, _) => { if (type == Duels.Tickets.Ticket) ShowTickets(); });
        Events.Add(Ranking.onUpdateAchieveRewardList, ShowAchievement);
        Events.Add(Ranking.onNewAchievementReward, NewAchievementRewardIcon.Show);
        Events.Add(Ranking.onSeasonResult, OnSeasonResult);
        Events.Busy<rq_pvp_achievement_reward>(Achievement?.openBtn);
        NoticeManager.Instant.SetActive(NoticeManager.NoticeType.TicketPvp, false);
        // Draws from what is already known, so the entrance isn't blank or stale while the answers
        // to Ask are on their way.
        SetEntranceInfo();
        Ask();
    }

    protected override void OnLateFrame()
    {
        if (IsFighting) ShowTime(PvPBattleTimeLabel, ref shownTime, Duels.CurrentPVPGameTime, GeneralUtils.ParseTimeMarket);
        else ShowTime(RemainingSeasonTimeLabel, ref shownSeason, Duels.RemainSeasonTime, GeneralUtils.ParseTimePvPSeason);
    }

    static void ShowTime(UILabel? label, ref int shown, double seconds, Func<float, string> write)
    {
        // Rounds up, so 12.9 and 12.3 seconds both give 13 and the text is written once for the
        // two, and zero appears when the time has run out rather than a second early. The ref
        // parameter keeps a separate memory for each clock.
        var whole = (int)Math.Ceiling(seconds);
        if (whole == shown) return;
        label.SetText(write(shown = whole));
    }

    /// <summary>
    /// Runs on opening, on return from the background, at a season reset and after a duel, as each
    /// can leave the tickets, the record or the week's result out of date.
    /// </summary>
    static void Ask()
    {
        Session.On_rq_currency_data(Duels.Tickets.Ticket);
        Session.On_rq_pvp_info();
        Session.On_rq_pvp_weekresult();
    }

    void SetEntranceInfo()
    {
        CurrentRankLabel.SetText(Duels.CurrentRank > 0 ? K75Text.Get("121009", Duels.CurrentRank) : "-");
        // Guards the week without duels, which would divide by zero. The 100f makes the whole sum
        // a float: 3 wins in 8 duels give 37.5, written as 37.50%.
        var rate = Duels.GameCount == 0 ? 0 : 100f * Duels.WinCount / Duels.GameCount;
        WinRatioLabel.SetText(string.Create(CultureInfo.InvariantCulture, $"{rate:n2}%"));
        RecordLabel.SetText(K75Text.Get("121010", Duels.GameCount, Duels.WinCount));
        ContinuousWinLabel.SetText(K75Text.Get("121011", Duels.ContinuousWinCount));
        var band = Duels.FindMyRankReward(); // none before his first duel of the week
        NoReward.Show(band == null);
        // Each view takes the reward at its own index, so a band must hold at least as many types
        // and amounts as the layout has views.
        for (var i = 0; i < LeagueRewards.Length; i++)
        {
            LeagueRewards[i].Show(band != null);
            if (band != null) LeagueRewards[i].SetData(MailType.MSGTYPE_PROPERTY, (int)band.MoneyPropertyType[i], band.MoneyPropertyAmount[i], isWrittenOut: true);
        }
        ShowTickets();
        ShowAchievement();
    }

    /// <summary>
    /// The price stays at one ticket; what changes is whether the player has one left.
    /// </summary>
    void ShowTickets() => EnterBattleBtn?.SetPrice("1", Duels.Tickets.RemainEntryCount > 0);

    void ShowAchievement()
    {
        // With no reward left to work towards, the last of the list stays on view; an empty list
        // hides the panel.
        var reward = Ranking.FindAchieveRewardForEnterence() ?? Ranking.Rewards.LastOrDefault();
        Achievement.Show(reward != null);
        if (reward != null) Achievement?.SetData(reward);
    }

    void OnPvPBattleStart()
    {
        // Whoever has gone elsewhere since he asked could neither watch there nor leave.
        if (!Node.IsActive)
            Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)?.GoToNeedTab(UI_LobbyMain.MainLobbyMenuType.MAIN, UITabMenu_WorldMap.SubMenu.PvP);
        // A duel can be started from the result popup of the one before, which would otherwise
        // stay over the new battle.
        Popups.RequestClosePopUpUI(UI_TYPE.UI_PVP_RESULT_POPUP);
        GeneralUtils.PlayButtonClickSound_Type2(0);
        MBattleScene.Instant?.ChangeBattleType(K75BattleType.PvPBattle);
        // The spread copies the party as it stands now. A player outside a guild passes an empty
        // name, which DuelSideView turns into its text for having none.
        MySide?.SetData(Place($"{Duels.CurrentRank}"), Journey.HeroLevel, Account.nickName,
            Guild.IsMyUserInGuild ? Guild.MyGuild?.Name ?? "" : "", Guild.MyGuild?.EmblemNumber ?? 0, [.. Characters.Known(Characters.ActiveParty)]);
        OpponentSide?.SetData(Place(Duels.OpponentRank), Duels.OpponentHeroLv, Duels.OpponentName,
            Duels.OpponentGuildName, Duels.OpponentGuildIcon, [.. Duels.DicOpponentCharacterData.Values]);
        ShowBattle(true);

        // The player's rank is a number and the opponent's a text, so both come here as text; a
        // rank of 0 and an empty one both become a dash.
        static string Place(string place) => place is "" or "0" ? "-" : K75Text.Get("1300310", place);
    }

    void OnCharacterDeath(K75Entity entity)
    {
        // Deaths are reported from other battles too, hence the check of IsFighting. The pattern
        // also drops anything that isn't a character with its data, and myChar picks the side to
        // mark.
        if (!IsFighting || entity is not K75Character { CharAttr: { charData: var fallen, myChar: var isMine } }) return;
        (isMine ? MySide : OpponentSide)?.OnDeath(fallen);
    }

    void OnPvPBattleEnd(rs_pvp_battle_end answer)
    {
        // The entrance comes back whatever the answer says, while the result popup needs a result
        // of 0. Otherwise a failed answer would leave the player on the battle board.
        ShowBattle(false);
        MBattleScene.Instant?.ReturnToStoryMode();
        if (answer.result == 0)
            Popups.RequestOpenPopUpUI<UI_PopupPvPResult>(UI_TYPE.UI_PVP_RESULT_POPUP, isMuteOpenSound: true)?.SetData(isWin: answer.iswin == 1);
        // A hidden tab needn't ask, since OnEnableUI does so when it is next shown.
        if (Node.IsActive) Ask();
    }

    void ShowBattle(bool isFighting)
    {
        IsFighting = isFighting;
        // Removes an open question about giving up, at the start and at the end, so that a late
        // yes can't be given for a duel that is over.
        question.OrNone()?.RemoveView();
        EntranceGO.Show(!isFighting);
        BattleGO.Show(isFighting);
        ReferenceManager.Instant.ActiveMainMenuGrid.Call(this, !isFighting);
    }

    void OnSeasonResult(SeasonResult season)
    {
        // A result that comes during a duel is passed over here; Ask requests it again once the
        // duel has ended or the tab is next opened.
        if (!IsFighting && season.IsNews)
            Popups.RequestOpenPopUpUI<UI_PopupPvPSeasonEnd>(UI_TYPE.UI_PVP_SEASON_END_POPUP)?.SetData(season);
    }

    static void OnReward(PvpAchieveReward reward)
    {
        GeneralUtils.PlayButtonClickSound_Type3(0);
        QueueToast("185005", K75CommonUtil.GetCurrencyName(reward.Row.MoneyPropertyType), reward.Row.MoneyPropertyAmount);
    }

    // The buttons.
    void OnClickRequestReward()
    {
        if (Achievement?.openBtn is { } button) K75PvpRankingModel.RequestReward((int)button.Id);
    }

    void OnClickEnterBattleBtn()
    {
        // A bought ticket is on its way. If another battle has begun when it comes, it is kept.
        if (Session.IsDue<rq_pvp_battle_buy>() || !Journey.IsOnRoad || !GeneralUtils.IsBattleTransitionPossible()) return;
        // A ticket in hand starts the duel. Without one, the player is told if no more can be
        // bought, and is otherwise offered one for diamonds; the purchase event then leads back to
        // this method, which finds the ticket and starts.
        if (Duels.Tickets.RemainEntryCount > 0) Session.On_rq_pvp_battle_start();
        else if (Duels.TicketsToBuy == 0) Popups.AddMsgBoxOk(null, K75Text.Get("결투 입장권을 모두 소모하였습니다."));
        else Popups.AddMsgBoxOkCancel(() => Session.On_rq_pvp_battle_buy(), null, K75Text.Get("duel.buy"), currencyType: CurrencyType.PT_DIAMOND, currencyAmount: K75PvPModel.TicketPrice);
    }

    void OnClickRankingInfo() => Popups.RequestOpenPopUpUI<UI_PopupRankingInfo>(UI_TYPE.UI_POPUP_RANKING_INFO)?.SwitchMode(1);
    void OnClickRewardInfo() => Popups.RequestOpenPopUpUI<UI_PopupPvpRanking>(UI_TYPE.UI_PVP_RANKING_POPUP)?.ChangeTabReward();
    void OnClickExitBtn() => onDisableEvent?.Invoke();
    /// <summary>
    /// Keeps the box so that ShowBattle can take it away. Agreeing ends the duel as a loss.
    /// </summary>
    void OnClickExitBattleBtn() => question = Popups.AddMsgBoxOkCancel(() => Duels.End(isWon: false), null, K75Text.Get("121026"));
}
