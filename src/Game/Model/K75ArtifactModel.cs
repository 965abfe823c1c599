namespace Hourgate.Game;

/// <summary>The artifacts that the player owns and wears.</summary>
public sealed class K75ArtifactModel : K75Model
{
}
