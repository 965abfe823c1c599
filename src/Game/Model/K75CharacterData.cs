namespace Hourgate.Game;

/// <summary>One character, the player's or another: its rows of the tables and how far it has come.</summary>
public sealed class K75CharacterData
{
    public int godLv;
}
