namespace Hourgate.Game;

/// <summary>How a currency is called and looks. Its key is the currency.</summary>
public sealed class CurrencyIconData_Info : BS_BASE_DATA
{
    [Text] public int LocalIndex;
    public string? SmallName; // not used
    [Sprite] public string? NormalName;
    [Sprite] public string? LargeName;
}
