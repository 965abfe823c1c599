namespace Hourgate.Game;

/// <summary>Summons, and what they brought.</summary>
public sealed class K75GachaModel : K75Model
{
}
