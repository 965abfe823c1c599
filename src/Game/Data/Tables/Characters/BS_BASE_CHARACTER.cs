namespace Hourgate.Game;

/// <summary>One form of someone who can stand on a battlefield: a knight, the hero, a god, a monster, a boss or what it summons.</summary>
public sealed class BS_BASE_CHARACTER : BS_BASE_DATA
{
    public const int SpecialSkillCount = 3;

    public TableBuildType BuildType;
    [Text] public int LocalNameIndex;
    public int EvolutionGrade; // 0 for a base character, more for promoted and awakened forms
    public CharacterType Type;
    [Row<CCharacter_Manager>] public int _BaseCharIndex; // the unpromoted form
    [Row<CCharacter_Manager>] public int _Transformer; // the promoted form
    public CharacterArea Area; // character's faction
    public int Rank; // grade (star count) of the character
    public CharacterEra Era; // not used
    public float Size; // not used
    public int SoulStone; // soul stones needed to obtain the character
    public CharacterPositionType PositionType; // ground or air unit: chooses the battle line and the position icon
    public float[] DMonsterAttr = new float[10]; // 0: how far it sees in the tower
    public CharacterAttackType AttackType; // physical or magical damage
    public CharacterAttackRangeType AttackRangeType; // melee or ranged
    public int AttackDistance;
    public double Damage;
    public float AttackSpeed;
    public float AttackWait; // wait between attacks
    public float MovingSpeed;
    public float CriticalPercentage;
    public double CriticalPower;
    public double HP;
    public float PhysicalDefense;
    public float MagicalDefense;
    public double DamageReduction;
    public float AvoidPercentage;
    [Row<CSpecialSkill_Manager>] public int[] SpecialSkills = new int[SpecialSkillCount]; // of gods and raid bosses
    [Row<CImagePath_Manager>] public int CharImagePath;
    [Row<CImagePath_Manager>] public int EffectImagePath; // of effects and projectiles
    [Figure] public string? ImageName; // one model, or several with commas between them
    [Sprite] public string? UIListIconName;
    public float[] UIShadowScale = new float[10]; // 0 and 1: width and height
    public float[] UIPositionOffset = new float[10]; // of portraits; 1: upwards, 2: scale, where 0 means 1
    public float MidBossScale; // not used
    public float BossScale; // not used
    public int Salary; // shown on cards, and sorts lists
    public int SpecialParam1; // not used
    public int SpecialParamLocalIndex1; // not used
    public int SpecialSale; // anything but 0: no longer offered
    [Row<CCharacter_Manager>] public int AwTransformer; // the awakened form, on the row of the promoted one
    public CharacterRegionType Region;
    public int rune_rank; // rune grade shown in the grade help of the character detail
    [Row<CNoticeDirection_Manager>] public int NoticeDirectionSkillIndex; // the cut-in of its skill
    [Row<CNoticeDirection_Manager>] public int NoticeDirectionSpawnIndex; // the cut-in of its entrance
    public int ExSkillPoint; // points added to the extra-skill gauge when the character uses its skill in a stage battle
    public int ExSkillNoticeAddPoint; // points added to the extra-skill gauge when the character's skill direction plays
    [Row<CSpecialSkill_Manager>] public int ExSpecialSkillIndex;
    public ExSkillCharacterGroupType ExSpecialSkillActiveType; // beside which god the extra skill joins the battle
    [Text] public int PromoPassiveSkillLocalIndex;

    /// <summary>Still offered to players.</summary>
    public bool IsSaleKnight => SpecialSale == 0;

    /// <summary>The promoted form, or the base form of those who have none.</summary>
    public int Transformer => _Transformer >= 1 ? _Transformer : _BaseCharIndex;

    internal override TableBuildType UsedIn => BuildType;
}

public enum CharacterType : sbyte { NONE, UNIT, HERO, GOD, DMONSTER, DGOD_ILLUST, RAID_BOSS, RAID_SUMMON_PET, RAID_SUMMON_OBSTACLE }

public enum CharacterArea : sbyte { NONE, HUMAN, VELISHRY, WOLF, NOT_USE_AFRICA, NOT_USE_EARTH }

public enum CharacterEra : sbyte { NONE, FUTURE, PRESENT, PAST }

public enum CharacterPositionType : sbyte { NONE, EARTH, AIR }

public enum CharacterAttackType : sbyte { NONE, PHYSICAL, MAGICAL }

public enum CharacterAttackRangeType : sbyte { NONE, NEAR, FAR }

public enum CharacterRegionType : sbyte { NONE = -1, STANDARD, RAID }

public enum ExSkillCharacterGroupType : sbyte { NONE, SAME_GROUP, NO_GROUP }

public enum knightgradeType : sbyte { Normal = 1, Advanced, Rare, Epic, Legend, MythLvUp, Awake1, Awake2, Max }
