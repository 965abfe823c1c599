namespace Hourgate.Game;

/// <summary>What an equipment's level costs, for each grade.</summary>
public sealed class BS_BASE_EQUIPMENT_LV_UP_DATA : BS_BASE_DATA
{
    public int EquipmentLv; // not used: the row's index is the level
    public double[] RequireCurrencyAmount = new double[8];
}

/// <summary>What an artifact's level costs, for each grade.</summary>
public sealed class BS_BASE_ARTIFACT_LV_UP_DATA : BS_BASE_DATA
{
    public int ArtifactLv; // not used, as above
    public double[] RequireCurrencyAmount = new double[7];
}

/// <summary>How often items of each rank come, by level. The game never asks for it.</summary>
public sealed class BS_BASE_ITEM_RANK_PERCENT : BS_BASE_DATA
{
    public ItemRankPercentContentType ContentType;
    public int Level;
    public int Rank1;
    public int Rank2;
    public int Rank3;
    public int Rank4;
    public int Rank5;
    public int Rank6;
}

public enum ItemRankPercentContentType : sbyte { NONE, EQUIPMENT, ARTIFACT }
