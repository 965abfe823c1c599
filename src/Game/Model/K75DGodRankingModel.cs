namespace Hourgate.Game;

/// <summary>The ranking of the tower.</summary>
public sealed class K75DGodRankingModel : K75Model
{
}
