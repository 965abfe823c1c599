namespace Hourgate.Game;

/// <summary>A rune that the player owns, with all copies of it that no knight wears.</summary>
public sealed class K75KnightRuneData
{
    public long serialID; // the server's number of it
    public int tableIndex;
    public int haveCount;
    public int grade; // its rank, as the server tells it
    public RuneEquipmentType runeType;
    public BS_BASE_RUNE_INFO? rundInfoTable;
    public BS_BASE_SET_RUNE_ITEM? setRuneTabel;
}
