namespace Hourgate.Game;

/// <summary>The first tasks of a newcomer.</summary>
public sealed class K75TutorialMissionModel : K75Model
{
}
