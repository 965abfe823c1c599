namespace Hourgate.Game;

/// <summary>A rune, worn by knights.</summary>
public sealed class BS_BASE_RUNE_INFO : BS_BASE_DATA
{
    public TableBuildType BuildType; // not used
    [Text] public int RuneLocalIndex;
    [Row<CSetRuneItem_Manager>] public int RuneSetIndex;
    public int Rank;
    public RuneEquipmentType RuneType;
    [Row<CSysEffect_Manager>] public int SysEffectIndex;
    public float SysEffectPercent;
    [Row<CRuneInfo_Manager>] public int RequireRuneIndex; // not used
    [Row<CRuneInfo_Manager>] public int RequireRuneIndextype; // what several of this one combine to; 0 for nothing
    public int RequireRuneAmount; // how many it takes
    public int RequireFragAmount; // and how many rune pieces
    [Sprite] public string? UIListIconName;
    public int Grade;
    [Text] public int Information; // not used
    public ShopPaymentType PaymentType; // not used
    public int PaymentCost;
}

/// <summary>What owning runes of a rank is worth.</summary>
public sealed class BS_BASE_RUNE_BONUS : BS_BASE_DATA
{
    public TableBuildType BuildType; // not used
    public RuneBonusType BonusType;
    public int RuneRare; // the runes' rank
    [Row<CSysEffect_Manager>] public int BonusSysIndex; // not used
    public float Bouns; // percent for each copy
}

/// <summary>Runes that do more when worn together.</summary>
public sealed class BS_BASE_SET_RUNE_ITEM : BS_BASE_DATA
{
    public TableBuildType BuildType; // not used
    [Text] public int SetLocalIndex;
    [Row<CRuneInfo_Manager>] public int[] RunIndexes = new int[10]; // 0 for an empty place
    public SetRuneInfo[] setRuneInfos = Groups<SetRuneInfo>(K75PAM.Instant.KnightRuneSetMaxCount);

    /// <summary>The runes without the empty places.</summary>
    public IReadOnlyList<int> RunIndexList { get; private set; } = [];

    internal override void Complete() => RunIndexList = [.. RunIndexes.Where(index => index != 0)];
}

/// <summary>What a number of runes of one set does.</summary>
public sealed class SetRuneInfo
{
    public int SetRuneNumbers;
    [Row<CSysEffect_Manager>] public int SetSysEffectIndex;
    public int SetSysEffectPercent;
    public SysEffectTargetType TargetArea; // not used
}

public enum RuneEquipmentType : sbyte { Helmet, Armor, Boot, Weapon, Amulet, Ring }

public enum RuneBonusType : sbyte { MEDAL, CITY_GOLD }
