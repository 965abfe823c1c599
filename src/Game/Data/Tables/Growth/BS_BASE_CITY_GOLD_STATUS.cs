namespace Hourgate.Game;

/// <summary>An estate that earns gold by itself.</summary>
public sealed class BS_BASE_CITY_GOLD_STATUS : BS_BASE_DATA
{
    [Text] public int LocalCityNameIndex;
    [Text] public int LocalCityDescIndex;
    public BigDecimal GoldPer3Second; // at level 1
    public BigDecimal LvUpCost;
    public BigDecimal GoldIncreasedPerLvUp; // not used
    [Sprite] public string? UIListIconName;
}
