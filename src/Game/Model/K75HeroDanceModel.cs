namespace Hourgate.Game;

/// <summary>The dances that the hero has learnt.</summary>
public sealed class K75HeroDanceModel : K75Model
{
}
