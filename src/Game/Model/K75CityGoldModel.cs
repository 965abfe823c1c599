namespace Hourgate.Game;

/// <summary>The estates that earn gold, and the safe boxes that fill meanwhile.</summary>
public sealed class K75CityGoldModel : K75Model
{
}
