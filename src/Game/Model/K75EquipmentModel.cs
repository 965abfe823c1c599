namespace Hourgate.Game;

/// <summary>The equipment that the player owns and wears.</summary>
public sealed class K75EquipmentModel : K75Model
{
}
