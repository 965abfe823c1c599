namespace Hourgate.Game;

/// <summary>The duels against other players.</summary>
public sealed class K75PvPModel : K75Model
{
}
