namespace Hourgate.Game;

/// <summary>What coins of honour buy, and how the player does in the week's duels, which pay them.</summary>
public sealed class DuelMarket : CoinMarket
{
    protected override void OnEnableUI()
    {
        base.OnEnableUI();
        Events.Add(Models.mlPvpRanking.onMyRankingInfo, (rank, band) =>
            ShowStanding(rank, band?.MoneyPropertyType[1] ?? CurrencyType.NONE, band?.MoneyPropertyAmount[1] ?? 0));
    }

    protected override void Open()
    {
        base.Open();
        Models.mlPvpRanking.RequestMyRankingInfo();
    }
}
