namespace Hourgate.Game;

/// <summary>How high the player stands in the tower.</summary>
public sealed class K75DGodFloorModel : K75Model
{
}
