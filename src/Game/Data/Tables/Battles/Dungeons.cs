namespace Hourgate.Game;

/// <summary>A dungeon.</summary>
public sealed class BS_BASE_DUNGEON_INFO : BS_BASE_DATA
{
    public DungeonType type;
    public int Order; // its place on the dungeon tab, from 1
    [Text] public int TitleLocalIndex;
    public CharacterArea[] BanContinent = new CharacterArea[10]; // whose knights may not fight here, up to the first NONE
    [Row<CCharacter_Manager>] public int doorIndex; // who stands at the door
    public DungeonEventDayType[] Event = new DungeonEventDayType[10]; // not used
    public DropPropertyType[] DropProperty2 = new DropPropertyType[10]; // shown up to the first NONE

    public IEnumerable<CharacterArea> Banned => BanContinent.TakeWhile(people => people != CharacterArea.NONE);

    public bool IsBanKnight(BS_BASE_CHARACTER knight) => Banned.Contains(knight.Area);
}

/// <summary>A floor of a dungeon.</summary>
public sealed class BS_BASE_DUNGEON_FLOOR_DATA : BS_BASE_DATA
{
    [Row<CDungeonInfo_Manager>] public int DungeonInfoIndex;
    public int FloorCount; // open once the floor below is cleared
    public int Recommend_Level;
    public DungeonBossInfo[] BossInfo = Groups<DungeonBossInfo>(2);
    public DungeonMonsterInfo[] MonsterInfo = Groups<DungeonMonsterInfo>(3);
    public int ClearExp; // towards the player's dungeon level, which the server counts
    public int GoldDrop; // what the gold of a kill and of a sweep is reckoned from
    public int GoldAmountDropMin; // pieces that a kill scatters
    public int GoldAmountDropMax;
    public double[] DropPropertyValue2 = new double[10]; // of what the dungeon drops, place by place
}

/// <summary>A boss of a dungeon's floor.</summary>
public sealed class DungeonBossInfo
{
    [Row<CCharacter_Manager>] public int BossIndex;
    public float BossScale;
    [Row<CSysEffect_Manager>] public int BossImmune; // holds for all enemies on the floor. Only that of the first boss counts
    public float BossImmuneThousandths;
    public int BossDamageBuff; // percent of the character's own; 0 and 100 change nothing
    public int BossHPBuff;
    public int BossUpgrade;
    public int BossLvl;

    public float BossImmunePercent => BossImmuneThousandths / 1000;

    /// <summary>Puts another boss in its place. A scale of a half or less keeps the one it has.</summary>
    public void ChangeBoss(int index, float scale)
    {
        BossIndex = index;
        if (scale > 0.5f) BossScale = scale;
    }
}

/// <summary>Some monsters of one kind on a dungeon's floor.</summary>
public sealed class DungeonMonsterInfo
{
    [Row<CCharacter_Manager>] public int MonsterIndex;
    public int MonsterCount; // up to 10
    public int MonsterDamageBuff; // percent of the character's own; 0 and 100 change nothing
    public int MonsterHPBuff;
    public int MonsterUpgrade;
    public int MonsterLvl;
}

/// <summary>What a dungeon level takes.</summary>
public sealed class BS_BASE_DUNGEON_LV_EXP_DATA : BS_BASE_DATA
{
    public int Level;
    public int NeedExp;
    public int TotalExp; // of all levels up to this one
}

/// <summary>Whom a floor of a special mission keeps out.</summary>
public sealed class DungeonFloorBan_Info : BS_BASE_DATA
{
    [Row<CCharacter_Manager>] public int Cha_Index; // the floor's boss
    [Row<CDungeonFloorData_Manager>] public int Floor_Index;
    public int BanFaction; // bit 0 bans the first people, and so on
    public CharacterAttackRangeType BanAtkRange;
    public CharacterAttackType BanAtkType;
    public int BanRank; // bit 0 bans grade 1, and so on
    [Row<CCharacter_Manager>] public int BanCharacter_01;
    [Row<CCharacter_Manager>] public int BanCharacter_02;
    [Row<CCharacter_Manager>] public int BanCharacter_03;
    [Row<CCharacter_Manager>] public int BanCharacter_04;
    [Row<CCharacter_Manager>] public int BanCharacter_05;

    public int[] BanCharacters => [BanCharacter_01, BanCharacter_02, BanCharacter_03, BanCharacter_04, BanCharacter_05];

    public bool IsBanKnight(BS_BASE_CHARACTER knight) =>
        BanCharacters.Contains(knight.Index) || knight.AttackType == BanAtkType || knight.AttackRangeType == BanAtkRange
        || (BanRank & 1 << (knight.Rank - 1)) != 0 || (BanFaction & 1 << ((int)knight.Area - 1)) != 0;
}

public enum DungeonType : sbyte { NONE, NORMAL, AWAKENING, SPECIAL, END }

public enum DungeonEventDayType : sbyte { NONE, MON, TUE, WED, THU, FRI, SAT, SUN }

public enum DropPropertyType : sbyte { NONE, SPEAR, SEMICONDUCTOR, FLAG, BADGE, STONESTATUE, AWAKENING_STONE, RUNE_PIECE, EQUIPMENT_TICKET, PROMOTION_TICKET }
