namespace Hourgate.Game;

/// <summary>The raids of the player's guild.</summary>
public sealed class K75RaidModel : K75Model
{
    public enum RankingCurrentResultType { InProgress = -1, Lose, Win }
}
