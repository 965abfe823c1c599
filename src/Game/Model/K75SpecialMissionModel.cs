namespace Hourgate.Game;

/// <summary>Missions against the echoes of knights.</summary>
public sealed class K75SpecialMissionModel : K75Model
{
}
