using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>How a battle in a raid has ended: what the boss has left, what it has paid, who has done most, and the way back in or out.</summary>
public sealed class UI_PopUpRaidResult : UI_PopupBase
{
    // Bound by name from the layout.
    public Node? winObj, loseObj, Nobody;
    public UILabel? floorTitleLabel, BossDamageLabel;
    public UISprite? BossDamageIcon;
    public UIProgressBar? BossDamageProgress;
    public RewardView? RewardFrame1, RewardFrame2;
    public DungeonDamageInfoView[] CharacterResultFrames = []; // the best first
    public UIButtonLayoutController? RetryBtn;

    RaidOutcome outcome = null!; // whoever opens it says so at once
    bool isRetry;

    protected override bool ComesByItself => true;

    public void SetData(RaidOutcome outcome)
    {
        this.outcome = outcome;
        winObj.Show(outcome.IsWin);
        loseObj.Show(!outcome.IsWin);
        RetryBtn.Show(!outcome.IsWin);
        var boss = CCharacter_Manager.Instance.GetInfo(outcome.Level?.BossIndex ?? 0);
        floorTitleLabel.SetText(K75Text.Get("260804", outcome.Level?.RaidLevel, K75Text.Get(boss?.LocalNameIndex ?? 0)));
        BossDamageIcon.SetSprite(boss?.UIListIconName);
        var health = outcome.IsWin ? BigDecimal.ZERO : outcome.HealthLeft;
        var part = outcome.Health > 0 ? (health / outcome.Health).ToDouble() : 0;
        BossDamageProgress.SetValue(part, 1);
        BossDamageLabel.SetText($"{K75CommonUtil.Shorten(health, DamagePointType.PointNone)} ({Math.Ceiling(100 * part)}%)");
        ShowRewards();
        DungeonDamageInfoView.ShowAll(CharacterResultFrames, Raids.Feats.All, DamagePointType.Point1);
        Nobody.Show(Raids.Feats.All.Count == 0);
        ShowTickets();
    }

    /// <summary>Whoever doesn't try again goes back to the lobby.</summary>
    public override void UI_Close()
    {
        base.UI_Close();
        if (!isRetry) ReferenceManager.Instant.RaidClose.Call(this);
    }

    protected override void OnEnableUI()
    {
        isRetry = false;
        Events.Busy<rq_guildraid_startbattle>(RetryBtn?.Button);
        Events.Add(NetworkEvent.Instance.On<rs_guildraid_tickettimer>(), _ => ShowTickets());
        Events.Add(ReferenceManager.Instant.RaidBuyTicket, Retry);
        Events.Add(ReferenceManager.Instant.RaidStart, OnStartRaid);
        // The server's word may come late, and others may win what the player hasn't.
        Events.Add(ReferenceManager.Instant.RaidEnd, isWin => SetData(outcome with { IsWin = isWin }));
    }

    void ShowTickets() => RetryBtn?.SetPrice($"{Raids.RaidTicketCount}/{K75RaidModel.MAX_RAID_TICKET_COUNT}", Raids.RaidTicketCount > 0);

    void ShowRewards()
    {
        RaidReward[] rewards = outcome.IsWin ? [.. outcome.Level?.Rewards ?? []] : Raids.RaidLoseReward is { } coins ? [coins] : [];
        foreach (var (i, frame) in new[] { RewardFrame1, RewardFrame2 }.Index())
        {
            frame.Show(i < rewards.Length);
            if (i < rewards.Length) frame?.SetData(rewards[i].Kind, rewards[i].What, rewards[i].RewardAmount, isWrittenOut: true);
        }
    }

    void OnClickRetryBtn()
    {
        if (!Raids.IsTicketAvailable()) return;
        if (Raids.IsRaidTimeRemain()) Retry();
        else Popups.AddMsgBoxOk(Close, K75Text.Get("260808"));
    }

    static void Retry() => Session.On_rq_guildraid_startbattle(Raids.CurrentRaid.LevelTable?.Index ?? 0);

    void OnStartRaid()
    {
        isRetry = true;
        Popups.RequestClosePopUpUI(uiType, closeImmediately: true, isMuteCloseSound: true);
        Screens.GetItem<UI_Raid>(UI_TYPE.UI_RAID)?.ReStartBattle();
    }
}
