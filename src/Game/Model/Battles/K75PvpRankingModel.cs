using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The week's ranking of duels, and what a place there or a number of duels pays.</summary>
public sealed class K75PvpRankingModel : K75Model
{
    public RankingList Players { get; } = new();

    /// <summary>What a number of duels pays, by that number.</summary>
    public IReadOnlyList<PvpAchieveReward> Rewards { get; private set; } = [];

    /// <summary>The rewards have changed.</summary>
    public readonly Handlers onUpdateAchieveRewardList = new();

    /// <summary>The player has been given one of them.</summary>
    public readonly Handlers<PvpAchieveReward> onRewardPvpAchieve = new();

    /// <summary>Whether one of them waits.</summary>
    public readonly Handlers<bool> onNewAchievementReward = new();

    /// <summary>Why a request for one has failed.</summary>
    public readonly Handlers<int> onError = new();

    /// <summary>The player's place in words, and its band; none for somebody without a place.</summary>
    public readonly Handlers<string, BS_BASE_PVP_RANKING_DATA?> onMyRankingInfo = new();

    /// <summary>How the player did last week.</summary>
    public readonly Handlers<SeasonResult> onSeasonResult = new();

    /// <summary>Whether he has been paid for it: 0, or why not.</summary>
    public readonly Handlers<int> onSeasonResultConfirm = new();

    /// <summary>The first band of the ranking that covers a place, or a share of the ranking: 0.05 are the best 5 %.</summary>
    public static BS_BASE_PVP_RANKING_DATA? FindRankData(int rank, float rankRate) =>
        CPvpRankingData_Manager.Instance.GetInfoList().FirstOrDefault(row => GeneralUtils.CheckRank(rank, rankRate, row.RankStart, row.RankEnd));

    // The best come first: with the player's own place the list is whole.
    public void RequestRankingList()
    {
        Players.Clear();
        Session.On_rq_pvp_rank_list(0);
        Session.On_rq_pvp_rank_list(-1);
    }

    /// <summary>Tells the market of honour where the player stood last, if that is known, and then where he stands now.</summary>
    public void RequestMyRankingInfo()
    {
        if (Players.Own is { userID: > 0 }) MyRankingInfo();
        Session.On_rq_pvp_rank_list(-1);
    }

    public override void Initialize() => ReferenceManager.Instant.PvPInfo.Add(RequestRewardList);

    /// <summary>Finds out anew which rewards wait.</summary>
    public void RequestRewardList()
    {
        Rewards = [.. CPvpAchieveData_Manager.Instance.GetInfoList().Select(row => new PvpAchieveReward(row,
            Duels.AchievementRewardedIndex.Contains(row.Index) ? PvpAchieveProgress.Received : Duels.GameCount < row.AchieveCount ? PvpAchieveProgress.Open : PvpAchieveProgress.Reached))];
        onUpdateAchieveRewardList.Call(this);
        onNewAchievementReward.Call(this, Rewards.Any(reward => reward.Progress == PvpAchieveProgress.Reached));
    }

    /// <summary>The first reward that waits, else the next one; none when he has had them all.</summary>
    public PvpAchieveReward? FindCurrentAchieveReward() =>
        Rewards.FirstOrDefault(reward => reward.Progress == PvpAchieveProgress.Reached) ?? Rewards.FirstOrDefault(reward => reward.Progress == PvpAchieveProgress.Open);

    /// <summary>The best reward that waits, else the next one; none when he has had them all.</summary>
    public PvpAchieveReward? FindAchieveRewardForEnterence() =>
        Rewards.LastOrDefault(reward => reward.Progress == PvpAchieveProgress.Reached) ?? Rewards.FirstOrDefault(reward => reward.Progress == PvpAchieveProgress.Open);

    public static void RequestReward(int tableIndex) => Session.On_rq_pvp_achievement_reward(tableIndex);

    public void OnResponseRankingList(rs_pvp_ranklist answer)
    {
        Players.Take(answer, place => answer.rankScore[place]);
        if (answer.start >= 0 || Players.Own is not { } own) return;
        Duels.TakePlace(own.rank, RateOf(own)); // or the page behind the list shows another
        MyRankingInfo();
    }

    public void OnResponseRewardPvpAchieve(rs_pvp_achievement_reward answer)
    {
        if (answer.result != 0)
        {
            onError.Call(this, answer.result);
            return;
        }
        Duels.AddRewarded(answer.tableindex);
        RequestRewardList();
        if (Rewards.FirstOrDefault(reward => reward.Row.Index == answer.tableindex) is { } received) onRewardPvpAchieve.Call(this, received);
    }

    public void OnResponseWeekResult(rs_pvp_weekresult answer)
    {
        var place = answer.userId.IndexOf(Account.userid);
        if (place < 0 || !Fits(answer, answer.userId, answer.rank) || !Fits(answer, answer.mymoneytypes, answer.mymoneyamounts)) return;
        onSeasonResult.Call(this, new(answer.prev_rewarded != 0, answer.rank[place], place < answer.rankRate.Count ? answer.rankRate[place] : 1, [.. answer.mymoneytypes], [.. answer.mymoneyamounts]));
    }

    public void OnResponseWeekResultComfirm(rs_pvp_confirm_weekresult answer) => onSeasonResultConfirm.Call(this, answer.result);

    void MyRankingInfo()
    {
        if (Players.Own is not { rank: > 0 } own)
        {
            onMyRankingInfo.Call(this, "-", null);
            return;
        }
        var rate = RateOf(own);
        if (FindRankData(own.rank, rate) is { } band) onMyRankingInfo.Call(this, own.rank <= 100 ? K75Text.Get("214213", own.rank) : K75Text.Get("214211", (int)MathF.Round(rate * 100)), band);
    }

    static float RateOf(Ranking one) => (float)one.rank / Math.Max(1, Math.Max(one.rank, one.totalUser));
}

public enum PvpAchieveProgress { Open, Reached, Received }

/// <summary>What a number of duels pays, and whether the player has had it.</summary>
public sealed record PvpAchieveReward(BS_BASE_PVP_ACHIEVE_DATA Row, PvpAchieveProgress Progress);

/// <summary>What somebody has fought in a week, as the ranking packs it: more wins are better, and among equals fewer duels.</summary>
public readonly record struct DuelRecord(uint Wins, uint Duels)
{
    public long Score => (long)Wins << 32 | ~Duels;

    /// <summary>In percent.</summary>
    public int WinRate => Duels == 0 ? 0 : (int)(100.0 * Wins / Duels);

    public static DuelRecord Of(long score) => new((uint)(score >> 32), ~(uint)score);
}
