namespace Hourgate.Game;

/// <summary>A floor of the destruction god's tower.</summary>
public sealed class BS_BASE_DESTROY_FLOOR_DATA : BS_BASE_DATA
{
    public TableBuildType buildType; // not used
    public int FloorNum;
    public int LocalNameIndex; // not used
    public CharacterArea[] RestrictArea = new CharacterArea[10]; // not used
    public double FloorKillPoint; // shown; the three at the end are what kills earn
    public DestroyFloorPropertyRewardType RewardType;
    public int SummonDataIndex; // a currency, or a row of SummonData
    public int RewardAmount;
    public double ArtifactPieceAmount; // before the player's share of relics
    [Row<CDestroyRoomData_Manager>] public int[] RoomData = new int[10]; // in the order of the way up
    // At so many percent of its hit points the destruction god uses that skill; gaps count for nothing.
    public int[] DGodSkillHP = new int[10];
    [Row<CSpecialSkill_Manager>] public int[] DGodSkillIndex = new int[10];
    [Row<CSysEffect_Manager>] public int FloorSysEffectIndex; // not used
    public int FloorSysEffectValuePercent; // not used
    public int ExpValue; // towards the level of the player's tower god, which the server counts
    public double MonsterKillPoint;
    public double MidBossKillPoint;
    public double BossKillPoint;

    public IReadOnlyList<int> DGodSkillHPList { get; private set; } = [];
    public IReadOnlyList<int> DGodSkillIndexList { get; private set; } = [];

    internal override void Complete() =>
        (DGodSkillHPList, DGodSkillIndexList) = Used(DGodSkillHP, DGodSkillIndex, (percent, skill) => percent != 0 && skill != 0);
}

/// <summary>A room of the tower.</summary>
public sealed class BS_BASE_DESTROY_ROOM_DATA : BS_BASE_DATA
{
    public int FloorNum; // the floor that it is on
    public int RoomNum; // not used
    public DestroyRoomType RoomType; // not used
    public int MonsterUpgradeLv;
    public int MidBossUpgradeLv;
    public int BossUpgradeLv;
    // Percent of the characters' own damage and hit points.
    public int MonsterDamageBuff;
    public int MonserHPBuff;
    public int MidBossDamageBuff;
    public int MidBossHPBuff;
    public int BossDamageBuff;
    public int BossHPBuff;
    [Row<CImagePath_Manager>] public int RoomLevelPath;
    public string? RoomLevelName; // the scenery
    public int MonsterImmuneSysEffect; // not used
    public float MonsterImmuneValue; // not used
    public int MidBossImmuneSysEffect; // not used
    public float MidBossImmuneValue; // not used
    public int BossImmuneSysEffect; // not used
    public float BossImmuneValue; // not used
    [Row<CCharacter_Manager>] public int DgodCharTableIndex; // the destruction god as it stands in this room
    public int DgodUpgradeLevel; // not used
    public int[] DgodSkillIndexes = new int[3]; // not used
}

/// <summary>What a season in the tower pays to a band of the ranking.</summary>
public sealed class BS_BASE_DESTROY_RANKING_DATA : BS_BASE_DATA
{
    public int RankStart; // a place from 1, or below that percent: -5 is 5 %
    public int RankEnd;
    [Text] public int DescLocalIndex; // not used
    [Row<CCharacter_Manager>] public int RewardCharacterIndex; // whose soul stones are given
    public int RewardCharacterSoul; // how many of them
    public CurrencyType[] MoneyPropertyType = new CurrencyType[10];
    public double[] MoneyPropertyAmount = new double[10];

    public IReadOnlyList<CurrencyType> RewardMoneyTypeList { get; private set; } = [];
    public IReadOnlyList<double> RewardMoneyAmountList { get; private set; } = [];

    internal override void Complete() =>
        (RewardMoneyTypeList, RewardMoneyAmountList) = Used(MoneyPropertyType, MoneyPropertyAmount, (currency, amount) => currency != CurrencyType.NONE && amount != 0);
}

/// <summary>What a god's level in the tower takes.</summary>
public sealed class BS_BASE_DESTROY_LV_EXP_DATA : BS_BASE_DATA
{
    public int Level;
    public int NeedExp;
    public int TotalExp; // of all levels up to this one
}

/// <summary>A buff of the tower. The game never asks for it.</summary>
public sealed class BS_BASE_DESTROY_BUFF_DATA : BS_BASE_DATA
{
    [Text] public int BuffNameLocalIndex;
    [Text] public int BuffEffectLocalIndex;
    [Row<CSysEffect_Manager>] public int SysEffectIndex;
    public int SysEffectValue;
}

public enum DestroyFloorPropertyRewardType : sbyte
{
    NONE, SUMMON_EQUIPMENT, SUMMON_ARTIFACT, SUMMON_KNIGHT, CHEST_POINT, SUMMON_CURRENCY, SAFE_BOX, CURRENCY
}

public enum DestroyRoomType : sbyte { UNIT, MID_BOSS, BOSS }
