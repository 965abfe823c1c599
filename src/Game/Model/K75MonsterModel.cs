namespace Hourgate.Game;

/// <summary>Which monsters a battle brings.</summary>
public sealed class K75MonsterModel : K75Model
{
}
