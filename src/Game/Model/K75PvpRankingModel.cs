using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The ranking of duels, and what it pays.</summary>
public sealed class K75PvpRankingModel : K75Model
{
    /// <summary>Whether a reward for duels waits.</summary>
    public readonly Handlers<bool> onNewAchievementReward = new();

    public void OnResponseRankingList(rs_pvp_ranklist answer) => NotYet(answer);
    public void OnResponseWeekResult(rs_pvp_weekresult answer) => NotYet(answer);
    public void OnResponseWeekResultComfirm(rs_pvp_confirm_weekresult answer) => NotYet(answer);
    public void OnResponseRewardPvpAchieve(rs_pvp_achievement_reward answer) => NotYet(answer);
}
