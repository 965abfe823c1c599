using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What guild coins buy, and how the guild does in the week's ranking, which pays them.</summary>
public sealed class GuildMarket : CoinMarket
{
    protected override void OnEnableUI()
    {
        base.OnEnableUI();
        Events.Add(Guild.onMyRankingInfo, (rank, band) =>
            ShowStanding(rank, band?.MoneyPropertyType[1] ?? CurrencyType.NONE, band?.MoneyPropertyAmount[1] ?? 0));
    }

    protected override void Open()
    {
        base.Open();
        Standing.SetText(Guild.IsMyUserInGuild ? "" : K75Text.Get("market.noGuild"));
        Prize.Show(false);
        if (Guild.IsMyUserInGuild) Guild.RequestMyRankingInfo();
    }
}
