namespace Hourgate.Game;

/// <summary>The markets whose goods change.</summary>
public sealed class K75MarketModel : K75Model
{
}
