/*
 * Fills the popup that ends a battle in the tower. UI_GodMain hands SetData the server's answer
 * and the monsters as the battle left them; the rest comes from Tower, which still holds the floor
 * just played, the kill points, the tickets and the feats. Both ways out pass through UI_Close:
 * Retry sets isRetry beforehand and restarts the battle on UI_GodMain, while a close without it
 * leads to the lobby. A ticket bought from here retries as soon as the server confirms it.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>How a battle in the tower has ended: what it has paid, who has done what, and the way back in or out.</summary>
public sealed class UI_PouUpDGodResult : UI_PopupBase
{
    /// <summary>
    /// For a full bar; one that ends at 0.4 takes 0.8 seconds.
    /// </summary>
    const float FillSeconds = 2;
    const float MissedAlpha = 0.5f; // of a reward that somebody hasn't got

    // Bound by name from the layout.
    public Node? winObj, loseObj, winRewardObj, failRewardObj;
    public UILabel? floorTitleLabel, damageExplainLabel, damageProgressLabel, relicBuffLabel, killPointLabel;
    public UIProgressBar? damageProgress;
    public RewardView? Reward, Relics;
    public FeatBoard? Board;
    public UIButtonLayoutController? retryButton;

    /// <summary>
    /// Set by Retry, then read and cleared in UI_Close, so that one retry doesn't keep a later
    /// close from leading to the lobby.
    /// </summary>
    bool isRetry;

    protected override bool ComesByItself => true;

    public void SetData(rs_dgod_challenge_end answer, ArenaSide monsters)
    {
        var isWin = answer.iswin == 1;
        winObj.Show(isWin);
        loseObj.Show(!isWin);
        winRewardObj.Show(isWin);
        failRewardObj.Show(!isWin);
        Reward?.Node.Get<UIWidget>().SetAlpha(isWin ? 1 : MissedAlpha);
        floorTitleLabel.SetText(K75Text.Get("210012", Tower.PlayFloor?.FloorNum));
        ShowDamage(isWin, monsters.SumCurrHP, monsters.SumTotalHP);
        ShowRewards(answer.rewardartifact);
        killPointLabel.SetText($"+{Short(Tower.KillPoint)}");
        retryButton?.Label.SetText(K75Text.Get(isWin ? "210034" : "210045"));
        ShowTickets();
        if (Board == null) return;
        Board.SetData(Tower.Feats.All);
        // All bars grow at the same pace, so the best is the last to stop.
        foreach (var feat in Board.Node.GetAllBelow<DungeonDamageInfoView>())
            if (feat.damageProgress is { Value: > 0 } bar) TweenProgress.Start(bar.Node, FillSeconds * bar.Value, 0, bar.Value);
    }

    /// <summary>Whoever doesn't try again goes back to the lobby.</summary>
    public override void UI_Close()
    {
        base.UI_Close();
        if (!isRetry) UI_GodMain.Leave();
        isRetry = false;
    }

    protected override void OnEnableUI()
    {
        Events.Add(Tower.Updated, ShowTickets);
        Events.Add(NetworkEvent.Instance.On<rs_dgod_challenge_buy>(), answer =>
        {
            if (answer.result == 0) Retry();
        });
    }

    static string Short(double amount) => K75CommonUtil.GetUIDisplay1000Mark(amount, DamagePointType.Point2, needOnlyNaturalNum: true);

    void ShowTickets() => retryButton?.SetPrice($"{Tower.Tickets.RemainEntryCount}/{Tower.Tickets.MaxCount}", Tower.Tickets.RemainEntryCount > 0);

    void ShowDamage(bool isWin, BigDecimal left, BigDecimal total)
    {
        // The share of health taken, or 0 if there was none to take. With 50 left of 200 the label
        // says 75 %, while the bar shows the 0.25 that remain.
        var percent = total > 0 ? 100 * ((total - left) / total).ToDouble() : 0;
        damageExplainLabel.SetText(K75Text.Get(isWin ? "210046" : "210047"));
        damageProgressLabel.SetText($"{K75CommonUtil.GetUIDisplay1000Mark(total - left, DamagePointType.Point2, needOnlyNaturalNum: false)} ({K75CommonUtil.GetPercent(percent)}%)");
        damageProgress.SetValue(1 - percent / 100);
    }

    void ShowRewards(double relics)
    {
        if (Tower.PlayFloor is not { } floor) return;
        Reward?.SetData(DGodTopFloorView.RewardOf(floor), floor.RewardAmount);
        // What the door has promised, and what the god, items and the weekend have added.
        var promised = Math.Min(relics, Tower.PlayFloorVases);
        // With 130 relics and 100 promised, 30 are extra, which makes 30 %. With 80 relics all
        // count as promised and the label is hidden. The Max below keeps a promise of 0 from
        // dividing by zero.
        var more = relics - promised;
        Relics?.SetData(MailType.MSGTYPE_PROPERTY, (int)CurrencyType.PT_ARTIFACT_DOJAGI, promised);
        relicBuffLabel.SetText($"+{Short(more)} ({Math.Round(100 * more / Math.Max(1, promised)):n0}%)");
        relicBuffLabel.Show(more > 0);
    }

    void HandleOnClickRetryBtn()
    {
        // Without a ticket the callback closes the popup with isRetry unset, and so ends in the
        // lobby.
        if (Tower.Tickets.RemainEntryCount > 0) Retry();
        else UITabMenu_DestructionGod.OfferTickets(() => Popups.RequestClosePopUpUI(uiType, closeImmediately: true));
    }

    void Retry()
    {
        if (!Session.MayFight(K75BattleType.DGodBattle)) return;
        // Must come before the close, or UI_Close would call Leave and shut the very screen that
        // is to restart.
        isRetry = true;
        Popups.RequestClosePopUpUI(uiType, closeImmediately: true, isMuteCloseSound: true);
        Screens.GetItem<UI_GodMain>(UI_TYPE.UI_GOD_MAIN)?.ReStartBattle();
    }
}
