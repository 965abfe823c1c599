namespace Hourgate.Game;

/// <summary>The dungeons and their tickets.</summary>
public sealed class K75DungeonModel : K75Model
{
}
