using System.Runtime.CompilerServices;
using Hourgate.Game;
using static Hourgate.Game.CurrencyType;
using static Hourgate.Game.GachaRewardType;
using static Hourgate.Game.MarketItemType;
using static Hourgate.Game.MarketPurchaseLimitType;

namespace Hourgate.Content;

/// <summary>
/// What honour and guild coins buy. A usual week brings 500 of the first and 1,500 of the others, so a knight of grade 4
/// takes two weeks of duels or ten days with a guild. The third market has the chests.
/// </summary>
sealed class MarketTable : Table<BS_BASE_MARKET_DATA>
{
    int place;

    protected override void Fill()
    {
        SoulStones(MarketType.Honor, 2, 25);
        SoulStones(MarketType.Honor, 3, 50);
        SoulStones(MarketType.Honor, 4, 120);
        SoulStones(MarketType.Honor, 5, 300);
        Sell(MarketType.Honor, Currency, 120, WeeklyLimit, 3, currency: PT_SUMMON_P_TICKET_KNIGHT);
        Sell(MarketType.Honor, Currency, 150, WeeklyLimit, 2, Keys.Purse(PT_AWAKENING_STONE, 2), PT_AWAKENING_STONE);
        Sell(MarketType.Honor, Summon, 1500, MonthlyLimit, 1, Keys.Box(EQUIPMENT, 8));
        Sell(MarketType.Honor, Summon, 1200, MonthlyLimit, 1, Keys.Box(ARTIFACT, 7));
        Sell(MarketType.Honor, Summon, 50, WeeklyLimit, 5, Keys.Box(RUNE, 3, 4));

        SoulStones(MarketType.Guild, 3, 80);
        SoulStones(MarketType.Guild, 4, 200);
        SoulStones(MarketType.Guild, 5, 500);
        Sell(MarketType.Guild, Currency, 400, WeeklyLimit, 2, currency: PT_PROMO_SPECIALTICKET);
        Sell(MarketType.Guild, Summon, 500, WeeklyLimit, 2, Keys.Box(EQUIPMENT, 5, 6));
        Sell(MarketType.Guild, Summon, 500, WeeklyLimit, 2, Keys.Box(ARTIFACT, 5, 6));
        Sell(MarketType.Guild, Summon, 2000, MonthlyLimit, 1, Keys.Box(CHARACTER, 4, 5));
        Sell(MarketType.Guild, Summon, 150, WeeklyLimit, 4, Keys.Box(RUNE, 5, 6));

        // What runes cost in shards; two of one kind and some more shards make the next rank.
        Sell(MarketType.Rune, MarketItemType.Rune, 40, Unlimited, 0, Keys.Box(RUNE, 1, 2));
        Sell(MarketType.Rune, MarketItemType.Rune, 80, Unlimited, 0, Keys.Box(RUNE, 2, 3));
        Sell(MarketType.Rune, MarketItemType.Rune, 160, Unlimited, 0, Keys.Box(RUNE, 3, 4));
        Sell(MarketType.Rune, MarketItemType.Rune, 600, Unlimited, 0, Keys.Box(RUNE, 5, 6));
    }

    /// <summary>Of another knight whenever the offers change.</summary>
    void SoulStones(MarketType market, int grade, int price, [CallerLineNumber] int line = 0) =>
        Sell(market, SoulStone, price, Unlimited, 0, Keys.SoulStones(grade), line: line);

    void Sell(MarketType market, MarketItemType kind, int price, MarketPurchaseLimitType limit, int count,
        int summon = 0, CurrencyType currency = NONE, [CallerLineNumber] int line = 0)
    {
        place++;
        Add(new()
        {
            Index = place,
            MarketType = market,
            ItemType = kind,
            ItemPos = place,
            SummonDataIndex = summon,
            CurrencyIndex = (int)currency,
            CoinValue = price,
            MarketPurchaseLimitType = limit,
            PurchaseCount = count,
            TitleLocalizationIndex = kind == SoulStone ? Keys.SoulStonesTitle : summon != 0 ? Keys.SummonName(summon) : Keys.CurrencyName(currency),
            DescLocalizationIndex = Keys.MarketText(place),
        }, line: line);
    }
}
