namespace Hourgate.Game;

/// <summary>What holds for whole tables.</summary>
public static class BS_DATA
{
    // How many parts of a set must be worn for its first effect, its second and its third.
    public static ReadOnlySpan<int> EquipmentSetEffectCount => [2, 4, 6];
    public static ReadOnlySpan<int> ArtifactSetEffectCount => [2, 4, 5];
}

/// <summary>Six pieces of equipment that do more when worn together.</summary>
public sealed class BS_BASE_SET_EQUIPMENT_ITEM : BS_BASE_DATA
{
    [Text] public int SetLocalIndex;
    [Row<CEquipmentItem_Manager>] public int HelmetIndex;
    [Row<CEquipmentItem_Manager>] public int ArmorIndex;
    [Row<CEquipmentItem_Manager>] public int BootsIndex;
    [Row<CEquipmentItem_Manager>] public int WeaponIndex;
    [Row<CEquipmentItem_Manager>] public int BraceletIndex;
    [Row<CEquipmentItem_Manager>] public int EarringIndex;
    [Row<CSysEffect_Manager>] public int[] SetSysEffectIndex = new int[10];
    public float[] SetSysEffectPercent = new float[10];
    public SysEffectTargetType Target; // not used

    /// <summary>The pieces by kind.</summary>
    public int[] SetEquipmentIndexes => [HelmetIndex, ArmorIndex, BootsIndex, WeaponIndex, BraceletIndex, EarringIndex];

    /// <summary>How many effects the set has.</summary>
    public int SetSysEffectCount => SetSysEffectIndex.Count(index => index != 0);
}

/// <summary>Five artifacts that do more when worn together.</summary>
public sealed class BS_BASE_SET_ARTIFACT_ITEM : BS_BASE_DATA
{
    [Text] public int SetLocalIndex;
    [Row<CArtifactItem_Manager>] public int[] SetArtifactIndexes = new int[5]; // by kind
    [Row<CSysEffect_Manager>] public int[] SetSysEffectIndex = new int[10];
    public float[] SetSysEffectPercent = new float[10];
    public SysEffectTargetType TragetArea; // not used

    /// <summary>How many effects the set has.</summary>
    public int SetSysEffectCount => SetSysEffectIndex.Count(index => index != 0);
}
