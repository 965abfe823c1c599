namespace Hourgate.Game;

/// <summary>The runes that the player owns.</summary>
public sealed class K75KnightRuneModel : K75Model
{
    public double MedalObtainRatio; // percent that they add to the medals of a rebirth
}
