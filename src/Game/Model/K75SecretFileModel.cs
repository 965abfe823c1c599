namespace Hourgate.Game;

/// <summary>The collections of secret files.</summary>
public sealed class K75SecretFileModel : K75Model
{
}
