namespace Hourgate.Game;

/// <summary>One character, the player's or another: its rows of the tables and how far it has come.</summary>
public sealed class K75CharacterData
{
    public long serialId; // the server's number of an owned knight
    public int tableIndex;

    public int upgradeLv; // paid in dragon stones
    public int goldLv;
    public int promotionLv;
    public int godLv;
    public int soulStone;
    public bool onlySoulStone; // the player has stones of the knight, not the knight

    // What the tables say of it.
    public int grade; // stars
    public CharacterArea godArea;
    public CharacterType characterType;
    public BS_BASE_CHARACTER? table;
    public BS_BASE_CHARACTER_SKILL? tableSkill;
    public BS_BASE_CHARACTER_PASSIVE_SKILL? tablePassive;
    public BS_BASE_PROMOTION_INFO? tablePromotion;
    public BS_BASE_SPECIAL_SKILL?[] tableSpecialSkill = new BS_BASE_SPECIAL_SKILL?[BS_BASE_CHARACTER.SpecialSkillCount];
    public BS_BASE_CHARACTER? promoCharTable; // the promoted form
    public BS_BASE_CHARACTER? awakeCharTable; // the awakened form

    public readonly K75CharacterStat mainStat = new();
}
