namespace Hourgate.Game;

/// <summary>The ranking of duels, and what it pays.</summary>
public sealed class K75PvpRankingModel : K75Model
{
}
