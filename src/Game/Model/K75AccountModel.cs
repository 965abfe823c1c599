namespace Hourgate.Game;

/// <summary>Who the player is to the server.</summary>
public sealed class K75AccountModel : K75Model
{
    public long userid;
}
