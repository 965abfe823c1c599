/*
 * Shows the outcome that the duel tab hands to SetData, and lets the player ask for another duel.
 * The ticket count is kept apart from that: it is drawn on opening and again whenever the ticket
 * currency changes.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>How a duel has ended, what that pays, and who has done what.</summary>
public sealed class UI_PopupPvPResult : UI_PopupBase
{
    const int Listed = 5;

    // Bound by name from the layout.
    public Node? WinTitleGO, LoseTitleGO;
    public RewardView? RewardAmount;
    public FeatBoard? Board;
    public DuelProgressView? AchievementRewardGO;
    public UIButtonLayoutController? EnterBattleBtn;

    protected override bool ComesByItself => true;

    public void SetData(bool isWin)
    {
        var its = K75PAM.Instant;
        WinTitleGO.Show(isWin);
        LoseTitleGO.Show(!isWin);
        var coins = isWin ? its.PvPWinHonorCoinReceiveAmount : its.PvPLoseHonorCoinReceiveAmount;
        // The amount shown is already multiplied: 10 coins at a CoinTimes of 2 appear as 20, with
        // the 2 passed along beside it.
        RewardAmount?.SetData(MailType.MSGTYPE_PROPERTY, (int)CurrencyType.PT_HONOR_COIN, coins * Duels.CoinTimes, Duels.CoinTimes);
        if (isWin) GeneralUtils.PlayContentSuccessSound(2); else GeneralUtils.PlayContentFailSound(2);
        // Takes the first five in the order of the list; nothing is sorted here.
        Board?.SetData([.. Duels.DamageAmounts.Take(Listed)], DamagePointType.Point1);
        // DuelProgressView hides itself when no reward is found.
        AchievementRewardGO?.SetData(Models.mlPvpRanking.FindAchieveRewardForEnterence());
    }

    protected override void OnEnableUI()
    {
        Events.Add(Money.money_update_event, (type, _) => { if (type == Duels.Tickets.Ticket) ShowTickets(); });
        ShowTickets();
    }

    void ShowTickets() => EnterBattleBtn?.SetPrice($"{Duels.Tickets.RemainEntryCount}/{Duels.Tickets.MaxCount}", Duels.Tickets.RemainEntryCount > 0);

    /// <summary>
    /// Starts nothing itself: the duel tab hears the event, checks tickets and state, and closes
    /// this popup when the duel begins.
    /// </summary>
    void OnClickEnterBattleBtn() => ReferenceManager.Instant.ClickPvPBattleEnter.Call(this);
}
