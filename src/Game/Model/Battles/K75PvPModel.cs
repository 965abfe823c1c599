namespace Hourgate.Game;

/// <summary>
/// The duels against other players: how the player does this week, and the battle at hand. The server picks the opponent;
/// whoever hasn't won in a minute has lost.
/// </summary>
public sealed partial class K75PvPModel : K75Model
{
    /// <summary>In diamonds, for those who have none left.</summary>
    public const int TicketPrice = 50;

    const float BattleSeconds = 60;

    readonly BattleVisit visit;
    readonly KnightFeats feats = new();
    Deadline seasonEnd;
    bool isEndDue; // of this week

    public K75PvPModel() => visit = new(isWon => Session.On_rq_pvp_battle_end(isWon, OpponentID), outlivesLine: true);

    /// <summary>What a duel takes.</summary>
    public DungeonTimer Tickets { get; } = new(CurrencyType.PT_PVP_CHALLENGE);

    /// <summary>How many more tickets the player may buy today.</summary>
    public int TicketsToBuy { get; private set; }

    // This week.
    public int GameCount { get; private set; }
    public int WinCount { get; private set; }
    public int ContinuousWinCount { get; private set; }
    public int CurrentRank { get; private set; }
    public float CurrentRankRate { get; private set; } // 0.05 for the best 5 percent
    public IReadOnlyList<int> AchievementRewardedIndex { get; private set; } = []; // the rows whose rewards he has had

    /// <summary>Seconds until the next week begins.</summary>
    public double RemainSeasonTime => seasonEnd.Left;

    /// <summary>Seconds that the duel may still last.</summary>
    public float CurrentPVPGameTime { get; private set; }

    /// <summary>What an event has multiplied the coins with that the last duel paid; 1 without one.</summary>
    public int CoinTimes { get; private set; } = 1;

    /// <summary>The knights of the party, whoever has dealt most first.</summary>
    public IReadOnlyList<KnightDamage> DamageAmounts => feats.All;

    static ReferenceManager Tell => ReferenceManager.Instant;

    /// <summary>Tells the server how the duel has gone. The first word counts.</summary>
    public void End(bool isWon)
    {
        // The server pays by the hour at which it hears of it. The answer doesn't name the coins.
        if (visit.IsUndecided) CoinTimes = Math.Max(1, Models.mlEvent.GetEventData(EventType.PVP, 0)?.param2 ?? 1);
        visit.End(isWon);
    }

    /// <summary>What the present place pays at the end of the week.</summary>
    public BS_BASE_PVP_RANKING_DATA? FindMyRankReward() => K75PvpRankingModel.FindRankData(CurrentRank, CurrentRankRate);

    public override void Initialize()
    {
        visit.Listen(Session);
        feats.Listen(() => visit.IsPlaying);
        Money.currency_data_update_event.Add(known =>
        {
            if (known.Type != Tickets.Ticket) return;
            Tickets.SetTimeValue(known);
            TicketsToBuy = known.RemainBuyCount;
        });
    }

    /// <summary>A battle doesn't outlive the lobby.</summary>
    public override void ChangeScene(SceneType scene) => visit.Close();

    public override void UpdateFrame(float elapsed)
    {
        if (isEndDue && RemainSeasonTime <= 0)
        {
            isEndDue = false;
            Session.On_rq_pvp_weekresult();
            Session.On_rq_pvp_info();
        }
        if (!visit.IsUndecided || Journey.MainBattlePause || MBattleScene.Instant is not { SceneState: MBSceneState.Battle }) return;
        CurrentPVPGameTime = Math.Max(0, CurrentPVPGameTime - elapsed);
        if (CurrentPVPGameTime > 0) return;
        Tell.PvPTimeOver.Call(this);
        End(isWon: false);
    }

    public void PvPInfo(rs_pvp_info answer)
    {
        (GameCount, WinCount, ContinuousWinCount) = (answer.gamecount, answer.wincount, answer.straightwin);
        (CurrentRank, CurrentRankRate, AchievementRewardedIndex) = (answer.rank, answer.rankrate, [.. answer.achievementrewardedindex]);
        Tickets.SetTimeValue(answer.challengecounttime);
        SetTickets(answer.remainchallengecount);
        BeginSeason(answer.remainseasontime);
        Tell.PvPInfo.Call(this);
    }

    /// <summary>The ranking has told where the player stands by now.</summary>
    internal void TakePlace(int rank, float rate)
    {
        (CurrentRank, CurrentRankRate) = (rank, rate);
        Tell.PvPInfo.Call(this);
    }

    /// <summary>The player has had the reward of a row.</summary>
    internal void AddRewarded(int achievement) => AchievementRewardedIndex = [.. AchievementRewardedIndex, achievement];

    public void PvPBattleStart(rs_pvp_battle_start answer)
    {
        if (answer.result != 0 || !Fits(answer, answer.tableindexs, answer.dragonstonelevels, answer.promolevels)) return;
        SetTickets(answer.remainchallengecount);
        MeetOpponent(answer);
        visit.Start();
        CurrentPVPGameTime = BattleSeconds;
        feats.Begin(listsParty: true);
        Tell.PvPBattleStart.Call(this, answer);
        // Only now is it a duel, where other things count than on the road.
        UpdateTotalData();
    }

    public void PvPBattleEnd(rs_pvp_battle_end answer)
    {
        if (answer.result == 0) GameCount = answer.gamecount;
        if (!visit.IsPlaying) return;
        visit.Close();
        Tell.PvPBattleEnd.Call(this, answer);
    }

    // Whoever has read the answer from the line tells of refusals.
    public void PvPChallengePurchase(rs_pvp_battle_buy answer)
    {
        if (answer.result != 0) return;
        SetTickets(answer.remainchallengecount);
        Tell.PvPChallengePurchase.Call(this);
    }

    public void PvPSeasonReset(rs_pvp_season_reset answer)
    {
        BeginSeason(answer.remaintime);
        Session.On_rq_pvp_info(); // or red dots go on promising what has come by mail
        Tell.PvPSeasonReset.Call(this);
    }

    void BeginSeason(int seconds) => (seasonEnd.Left, isEndDue) = (seconds, seconds > 0);
    void SetTickets(int count) => Money.SetValue(Tickets.Ticket, count, permitSetGold: false);
}
