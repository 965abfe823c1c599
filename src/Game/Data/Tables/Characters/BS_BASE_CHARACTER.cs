namespace Hourgate.Game;

/// <summary>One form of someone who can stand on a battlefield: a knight, the hero, a god, a monster, a boss or what it summons.</summary>
public sealed class BS_BASE_CHARACTER : BS_BASE_DATA
{
    public const int SpecialSkillCount = 3;

    public TableBuildType BuildType;
    [Text] public int LocalNameIndex;
    public int EvolutionGrade; // 0 for the base form, more for promoted and awakened ones
    public CharacterType Type;
    [Row<CCharacter_Manager>] public int _BaseCharIndex; // the unpromoted form, also on its own row
    [Row<CCharacter_Manager>] public int _Transformer; // the promoted form
    public CharacterArea Area; // the people it belongs to
    public int Rank; // 1 to 5 stars; promoted and awakened forms have more
    public CharacterEra Era; // not used
    public float Size; // not used
    public int SoulStone; // soul stones that make one
    public CharacterPositionType PositionType; // whether it walks or flies
    public float[] DMonsterAttr = new float[10]; // 0: how far it sees in the tower
    public CharacterAttackType AttackType;
    public CharacterAttackRangeType AttackRangeType;
    public int AttackDistance; // pixels
    public double Damage;
    public float AttackSpeed; // a factor: 2 attacks twice as fast
    public float AttackWait; // not used: AttackSpeed decides
    public float MovingSpeed; // times the pixels a second that the parameters give
    public float CriticalPercentage; // its chance
    public double CriticalPower; // percent of the usual damage
    public double HP;
    public float PhysicalDefense; // defences and evasion are percent: how much of that damage, or how many attacks, it is spared
    public float MagicalDefense;
    public double DamageReduction;
    public float AvoidPercentage;
    [Row<CSpecialSkill_Manager>] public int[] SpecialSkills = new int[SpecialSkillCount]; // of gods and raid bosses
    [Row<CImagePath_Manager>] public int CharImagePath;
    [Row<CImagePath_Manager>] public int EffectImagePath; // of effects and projectiles
    [Figure] public string? ImageName; // one model, or several with commas between them
    [Sprite] public string? UIListIconName;
    public float[] UIShadowScale = new float[10]; // 0: width, 1: height
    public float[] UIPositionOffset = new float[10]; // of portraits. 1: upwards, 2: scale, where 0 counts as 1
    public float MidBossScale; // not used
    public float BossScale; // not used
    public int Salary; // 1 to 10; shown on cards, and sorts lists
    public int SpecialParam1; // not used
    public int SpecialParamLocalIndex1; // not used
    public int SpecialSale; // anything but 0: no longer offered
    [Row<CCharacter_Manager>] public int AwTransformer; // the awakened form. Only the row of the promoted one names it
    public CharacterRegionType Region;
    public int rune_rank; // the best rune it can wear, for the help on grades; 0 for none
    [Row<CNoticeDirection_Manager>] public int NoticeDirectionSkillIndex; // the cut-in of its skill
    [Row<CNoticeDirection_Manager>] public int NoticeDirectionSpawnIndex; // the cut-in of its entrance
    public int ExSkillPoint; // what its skill adds to the gauge of extra skills, on a stage
    public int ExSkillNoticeAddPoint; // what the cut-in of its skill adds
    [Row<CSpecialSkill_Manager>] public int ExSpecialSkillIndex;
    public ExSkillCharacterGroupType ExSpecialSkillActiveType; // SAME_GROUP: only beside the god of its own people
    [Text] public int PromoPassiveSkillLocalIndex;

    /// <summary>The row of the hero as he stands beside the god of a people.</summary>
    public static int Hero(CharacterArea people) => 9999 + (int)people;

    /// <summary>Still offered to players.</summary>
    public bool IsSaleKnight => SpecialSale == 0;

    /// <summary>The promoted form; on rows that name none, such as its own, the unpromoted one.</summary>
    public int Transformer => _Transformer >= 1 ? _Transformer : _BaseCharIndex;

    internal override TableBuildType UsedIn => BuildType;

    /// <summary>The soul stones that so many of it are worth, as promotions and awakenings take them.</summary>
    public int SoulStonesFor(float amount) => (int)(SoulStone * amount);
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
