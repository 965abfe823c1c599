using Hourgate.Game;

namespace Hourgate.Server;

// The markets of equipment and of artifacts, which no table fills: anything of the grades that the player has reached lies
// there, and other things each day. They have no tickets, but bring other offers a few times, and once more after each hour.
sealed partial class MarketAnswers
{
    const int Places = 6, Hour = 3600;

    /// <summary>
    /// Other things come as the player is shown them, not at midnight: whoever buys something just then gets what he has seen. The date decides
    /// what they are, or who puts it back and forth would find new ones each time.
    /// </summary>
    void FollowDay(MarketType market, List<BS_BASE_MARKET_DATA> rows)
    {
        if (Days.Of(Account.MarketWaits.GetValueOrDefault(market).Began) == Server.Today) return;
        var chance = new Random((int)((Account.UserId * 7919 + Server.Today * 104_729 + (int)market) % int.MaxValue));
        Account.Markets[market] = rows.ConvertAll(_ => new MarketOffer { What = AnyThing(market, chance), Amount = 1 });
        Account.MarketWaits[market] = new(Server.Now, Rest(market));
    }

    /// <summary>Sells all equipment, or all artifacts, that are left.</summary>
    public void Answer(rq_market_buy_list request)
    {
        var (market, rows) = Find(request.marketType);
        var left = market is MarketType.Equipment or MarketType.Artifact ? Offers(market, rows).Index().Where(offer => IsThere(rows[offer.Index], offer.Item)).ToList() : [];
        var prices = left.Select(offer => PriceOf(rows[offer.Index], offer.Item)).GroupBy(price => price.Coin)
            .Select(same => (Coin: same.Key, Price: K75MoneyModel.Stored(same.Key, same.Sum(price => price.Price)))).ToList();
        var answer = new rs_market_buy_list { marketType = request.marketType, remainRefreshCount = Tickets(market) };
        if (left.Count == 0) answer.result = (sbyte)PACKET_RESULT.eAlreadyRequested;
        else if (!prices.TrueForAll(price => Account.Has(price.Coin) >= price.Price)) answer.result = (sbyte)PACKET_RESULT.eNotEnough1;
        else
        {
            foreach (var (coin, price) in prices) Account.Pay(coin, price);
            foreach (var (place, offer) in left)
            {
                offer.IsSold = true;
                answer.tableIndices.Add(offer.What);
                answer.itemAmounts.Add(offer.Amount);
                answer.itemPoses.Add((sbyte)place);
                answer.marketItemTypes.Add((sbyte)rows[place].ItemType);
                answer.buyCounts.Add(1);
            }
        }
        Visitor.Send(answer);
        if (answer.result != 0) return;
        Visitor.Subject<MoneyAnswers>().Tell(prices.Select(price => price.Coin).Where(coin => coin != CurrencyType.PT_GOLD)); // the client counts gold itself
        Treasury.GiveThings(left.ConvertAll(offer => ThingOf(rows[offer.Index], offer.Item)));
    }

    /// <summary>Whether it can be bought. An update may have taken a thing out of the tables: no game shows it, and it has no price.</summary>
    static bool IsThere(BS_BASE_MARKET_DATA row, MarketOffer offer) => !offer.IsSold && row.MarketType switch
    {
        MarketType.Equipment => CEquipmentItem_Manager.Instance.GetInfo(offer.What) != null,
        MarketType.Artifact => CArtifactItem_Manager.Instance.GetInfo(offer.What) != null,
        _ => true,
    };

    /// <summary>Equipment and artifacts have a price of their own in their markets.</summary>
    static (CurrencyType Coin, double Price) PriceOf(BS_BASE_MARKET_DATA? row, MarketOffer? offer) => row?.MarketType switch
    {
        MarketType.Equipment when CEquipmentItem_Manager.Instance.GetInfo(offer!.What) is { } piece => (piece.MoneyCurrencyType, piece.MoneyBuyAmount),
        MarketType.Artifact when CArtifactItem_Manager.Instance.GetInfo(offer!.What) is { } artifact => (artifact.MoneyCurrencyType, artifact.MoneyBuyAmount),
        _ => (K75MarketModel.CoinOf(row?.MarketType ?? 0), row?.CoinValue ?? 0),
    };

    static Gift ThingOf(BS_BASE_MARKET_DATA row, MarketOffer offer) => new(row.ItemType switch
    {
        MarketItemType.Equipment => GachaRewardType.EQUIPMENT,
        MarketItemType.Artifact => GachaRewardType.ARTIFACT,
        MarketItemType.Rune => GachaRewardType.RUNE,
        _ => GachaRewardType.CHARACTER,
    }, offer.What, offer.Amount);

    /// <summary>Takes what other offers cost.</summary>
    bool PayTicket(MarketType market)
    {
        if (HasTickets(market)) return Account.Pay(K75MarketModel.TicketOf(market), 1);
        if (Tickets(market) == 0) return false;
        Account.MarketWaits[market] = new(Server.Now, Rest(market) + Hour);
        return true;
    }

    /// <summary>Seconds until all changes are free again.</summary>
    long Rest(MarketType market) => Account.MarketWaits.GetValueOrDefault(market).Left(Server.Now);

    /// <summary>Something of a grade that the player's level has brought to the market.</summary>
    int AnyThing(MarketType market, Random chance)
    {
        var level = market == MarketType.Equipment ? Account.DungeonLevel : Account.TowerLevel;
        var grade = 1 + chance.Next(K75MarketModel.GradeLevels(market).Count(least => level >= least));
        var things = market == MarketType.Equipment
            ? CEquipmentItem_Manager.Instance.GetInfoList().Where(row => row.Rank == grade && row.IsSale).Select(row => row.Index).ToList()
            : CArtifactItem_Manager.Instance.GetInfoList().Where(row => row.Rank == grade).Select(row => row.Index).ToList();
        return things[chance.Next(things.Count)];
    }

    static bool HasTickets(MarketType market) => K75MarketModel.TicketOf(market) != CurrencyType.NONE;

    int Tickets(MarketType market) =>
        HasTickets(market) ? (int)Account.Has(K75MarketModel.TicketOf(market)) : Market.MostTickets - (int)Math.Ceiling(Rest(market) / (double)Hour);

    int Wait(MarketType market) =>
        HasTickets(market) ? (int)Account.SecondsToNext(K75MarketModel.TicketOf(market)) : Rest(market) is > 0 and var rest ? (int)((rest - 1) % Hour + 1) : 0;

    static List<BS_BASE_MARKET_DATA> Any(MarketType market, MarketItemType kind) =>
        [.. Enumerable.Repeat(new BS_BASE_MARKET_DATA { MarketType = market, ItemType = kind, MarketPurchaseLimitType = MarketPurchaseLimitType.Unlimited }, Places)];
}
