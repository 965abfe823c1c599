using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    /// <summary>
    /// Where this computer's clock ran ahead and was put right, what happened in the future happens now. Else whoever once
    /// played with a wrong date would wait for that day: for gifts, summons, and what he may buy again.
    /// </summary>
    internal void ComeBackTo(long now, long today, long week)
    {
        PlayedAt = Math.Min(PlayedAt, now);
        AwayPaidAt = Math.Min(AwayPaidAt, now);
        LeftGuildAt = Math.Min(LeftGuildAt, now);
        GuildCoinsAt = Math.Min(GuildCoinsAt, now);
        LastAttended = Math.Min(LastAttended, today);
        GuildWeekPaid = Math.Min(GuildWeekPaid, week - 1);
        TowerRewardedWeek = Math.Min(TowerRewardedWeek, week - 1);
        DuelsRewardedWeek = Math.Min(DuelsRewardedWeek, week - 1);
        // What a week to come had brought would be paid again at each login.
        (TowerPoints.Week, LastTowerPoints.Week) = (Math.Min(TowerPoints.Week, week), Math.Min(LastTowerPoints.Week, week - 1));
        (Duels.Week, LastDuels.Week) = (Math.Min(Duels.Week, week), Math.Min(LastDuels.Week, week - 1));
        foreach (var purchase in Purchases.Values.Concat(MarketPurchases.Values)) purchase.At = Math.Min(purchase.At, now);
        foreach (var row in CSummonData_Manager.Instance.GetInfoList().Where(row => FreeSummons.ContainsKey(row.Index)))
            FreeSummons[row.Index] = Math.Min(FreeSummons[row.Index], now + SummonAnswers.Pause(row));
    }
}
