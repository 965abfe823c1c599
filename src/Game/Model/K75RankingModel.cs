namespace Hourgate.Game;

/// <summary>The rankings of knights and of stages.</summary>
public sealed class K75RankingModel : K75Model
{
}
