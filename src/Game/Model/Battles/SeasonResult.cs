namespace Hourgate.Game;

/// <summary>How the player or his guild did in the last week of a ranking, and what that pays him.</summary>
/// <param name="RankRate">0.05 for the best 5 percent.</param>
public sealed record SeasonResult(bool IsRewarded, int Rank, float RankRate, sbyte[] Currencies, double[] Amounts)
{
    /// <summary>Whether the player still has to see it.</summary>
    public bool IsNews => !IsRewarded && Rank > 0 && RankRate > 0;
}
