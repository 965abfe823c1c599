namespace Hourgate.Game;

/// <summary>What a season of duels pays to a band of the ranking.</summary>
public sealed class BS_BASE_PVP_RANKING_DATA : BS_BASE_DATA
{
    public int RankStart; // a place from 1, or below that percent: -5 is 5 %
    public int RankEnd;
    public int DescLocalIndex; // not used
    public CurrencyType[] MoneyPropertyType = new CurrencyType[10];
    public double[] MoneyPropertyAmount = new double[10];
    public string? Icon1; // not used
    public string? Icon2; // not used
}

/// <summary>What a number of duels pays.</summary>
public sealed class BS_BASE_PVP_ACHIEVE_DATA : BS_BASE_DATA
{
    public int AchieveCount;
    public CurrencyType MoneyPropertyType;
    public int MoneyPropertyAmount;
}
