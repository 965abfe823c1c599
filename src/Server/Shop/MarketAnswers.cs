using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>
/// The markets of honour, of guilds, of equipment and of artifacts. Each thing there is once, until the player pays a
/// ticket for other offers. The last two have no tickets, but can be asked again after an hour.
/// </summary>
sealed class MarketAnswers : Answers
{
    /// <summary>In diamonds.</summary>
    const int TicketPrice = 100;

    const int Hour = 3600;

    /// <summary>Of equipment, and of artifacts.</summary>
    const int Places = 6;

    Treasury Treasury => Visitor.Subject<Treasury>();

    public rs_market_list Answer(rq_market_list request)
    {
        var (market, rows) = Find(request.marketType);
        var offers = Offers(market, rows);
        return new()
        {
            marketType = request.marketType,
            tableIndices = offers.ConvertAll(offer => offer.What),
            itemAmounts = offers.ConvertAll(offer => offer.Amount),
            marketItems = rows.ConvertAll(row => (sbyte)row.ItemType),
            status = offers.ConvertAll(offer => (sbyte)(offer.IsSold ? 1 : 0)),
            buyCounts = rows.ConvertAll(row => Account.TimesBought(row, Server.Now)),
            remainTime = Wait(market),
            remainRefreshCount = Tickets(market),
        };
    }

    public rs_market_refresh Answer(rq_market_refresh request)
    {
        var (market, rows) = Find(request.marketType);
        if (rows.Count == 0) return new() { result = (sbyte)PACKET_RESULT.eNotOpen, marketType = request.marketType };
        if (!PayTicket(market)) return new() { result = (sbyte)PACKET_RESULT.eNotEnough1, marketType = request.marketType };
        Account.Markets.Remove(market);
        var offers = Offers(market, rows);
        return new()
        {
            marketType = request.marketType,
            marketItems = rows.ConvertAll(row => (sbyte)row.ItemType),
            tableIndices = offers.ConvertAll(offer => offer.What),
            itemAmounts = offers.ConvertAll(offer => offer.Amount),
            remainTime = Wait(market),
            remainRefreshCount = Tickets(market),
        };
    }

    public rs_market_refresh_buy Answer(rq_market_refresh_buy request)
    {
        var (market, rows) = Find(request.marketType);
        var isKept = K75MarketModel.TicketOf(market) != CurrencyType.NONE;
        var reason = rows.Count == 0 ? PACKET_RESULT.eNotOpen
            : !isKept && Tickets(market) > 0 ? PACKET_RESULT.eAlreadyExists // it would be gone by the next hour
            : Account.Pay(CurrencyType.PT_DIAMOND, TicketPrice) ? PACKET_RESULT.eSUCCESS : PACKET_RESULT.eNotEnough1;
        if (reason != 0) return new() { result = (sbyte)reason, marketType = request.marketType };
        if (isKept) Account.Gain(K75MarketModel.TicketOf(market), 1);
        else Account.MarketRests[market] -= Hour;
        return new()
        {
            marketType = request.marketType,
            remainDiaAmount = Account.Has(CurrencyType.PT_DIAMOND),
            remainTime = Wait(market),
            remainRefreshCount = Tickets(market),
        };
    }

    public void Answer(rq_market_buy request)
    {
        var (market, rows) = Find(request.marketType);
        var (row, offer) = (rows.ElementAtOrDefault(request.itemPos), Offers(market, rows).ElementAtOrDefault(request.itemPos));
        var (coin, price) = PriceOf(row, offer);
        var answer = new rs_market_buy { marketType = request.marketType, itemPos = request.itemPos, tableIndex = request.tableIndex, currencyType = (sbyte)coin };
        if (row == null || offer == null) answer.result = (sbyte)PACKET_RESULT.eInvalidParam1;
        // The client may look at offers that have changed since.
        else if (offer.IsSold || offer.What != request.tableIndex) answer.result = (sbyte)PACKET_RESULT.eAlreadyRequested;
        else if (row.MarketPurchaseLimitType != MarketPurchaseLimitType.Unlimited && Account.TimesBought(row, Server.Now) >= row.PurchaseCount)
            answer.result = (sbyte)PACKET_RESULT.eCountExceeded1;
        else if (!Account.Pay(coin, price)) answer.result = (sbyte)PACKET_RESULT.eNotEnough1;
        if (answer.result != 0)
        {
            Visitor.Send(answer);
            return;
        }
        offer!.IsSold = true;
        Account.MarketPurchases[row!.Index] = new() { Count = Account.TimesBought(row, Server.Now) + 1, At = Server.Now };
        (answer.remainAmount, answer.buyCount, answer.remainRefreshCount) = (Account.Has(coin), Account.TimesBought(row, Server.Now), Tickets(market));
        HandOver(row, offer, answer);
    }

    /// <summary>Sells all equipment, or all artifacts, that are left.</summary>
    public void Answer(rq_market_buy_list request)
    {
        var (market, rows) = Find(request.marketType);
        var left = market is MarketType.Equipment or MarketType.Artifact ? Offers(market, rows).Index().Where(offer => !offer.Item.IsSold).ToList() : [];
        var price = left.Sum(offer => PriceOf(rows[offer.Index], offer.Item).Price);
        var answer = new rs_market_buy_list { marketType = request.marketType, remainRefreshCount = Tickets(market) };
        if (left.Count == 0) answer.result = (sbyte)PACKET_RESULT.eAlreadyRequested;
        else if (!Account.Pay(CurrencyType.PT_DIAMOND, price)) answer.result = (sbyte)PACKET_RESULT.eNotEnough1;
        else
        {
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
        Visitor.Subject<MoneyAnswers>().Tell(CurrencyType.PT_DIAMOND);
        Treasury.GiveThings(left.ConvertAll(offer => ThingOf(rows[offer.Index], offer.Item)));
    }

    void HandOver(BS_BASE_MARKET_DATA row, MarketOffer offer, rs_market_buy answer)
    {
        (answer.itemAmount, answer.marketItem) = (offer.Amount, (sbyte)GachaRewardType.CURRENCY);
        switch (row.ItemType)
        {
            case MarketItemType.SoulStone:
                Visitor.Send(answer);
                Visitor.Subject<KnightAnswers>().GiveSoulStones(offer.What, offer.Amount);
                break;
            case MarketItemType.Currency:
                Account.Gain((CurrencyType)offer.What, offer.Amount);
                Visitor.Send(answer);
                Visitor.Subject<MoneyAnswers>().Tell((CurrencyType)offer.What);
                break;
            default:
                var things = row.ItemType == MarketItemType.Summon ? Treasury.Draw(CSummonData_Manager.Instance.GetInfo(offer.What)!) : [ThingOf(row, offer)];
                // The market can't show runes, the mailbox can.
                if (things[0].Kind == GachaRewardType.RUNE)
                {
                    Visitor.Send(answer);
                    Visitor.Subject<MailAnswers>().Post(MailType.MSGTYPE_RUNE, things[0].Index, 1, "mail.market");
                    break;
                }
                (answer.marketItem, answer.tableIndex) = ((sbyte)things[0].Kind, things[0].Index);
                Visitor.Send(answer);
                Treasury.GiveThings(things);
                break;
        }
    }

    /// <summary>Equipment and artifacts have a price of their own.</summary>
    static (CurrencyType Coin, double Price) PriceOf(BS_BASE_MARKET_DATA? row, MarketOffer? offer) => row?.ItemType switch
    {
        MarketItemType.Equipment when CEquipmentItem_Manager.Instance.GetInfo(offer!.What) is { } piece => (piece.MoneyCurrencyType, piece.MoneyBuyAmount),
        MarketItemType.Artifact when CArtifactItem_Manager.Instance.GetInfo(offer!.What) is { } artifact => (artifact.MoneyCurrencyType, artifact.MoneyBuyAmount),
        _ => (K75MarketModel.CoinOf(row?.MarketType ?? 0), row?.CoinValue ?? 0),
    };

    static Gift ThingOf(BS_BASE_MARKET_DATA row, MarketOffer offer) =>
        new(row.ItemType == MarketItemType.Equipment ? GachaRewardType.EQUIPMENT : GachaRewardType.ARTIFACT, offer.What, offer.Amount);

    /// <summary>Takes what other offers cost.</summary>
    bool PayTicket(MarketType market)
    {
        if (K75MarketModel.TicketOf(market) is var ticket and not CurrencyType.NONE) return Account.Pay(ticket, 1);
        if (Tickets(market) == 0) return false;
        Account.MarketRests[market] = Server.Now + Rest(market) + Hour;
        return true;
    }

    /// <summary>Seconds until all changes are free again, also if the clock was set back meanwhile.</summary>
    long Rest(MarketType market) => Math.Clamp(Account.MarketRests.GetValueOrDefault(market) - Server.Now, 0, Market.MostTickets * Hour);

    List<MarketOffer> Offers(MarketType market, List<BS_BASE_MARKET_DATA> rows)
    {
        if (rows.Count == 0) return [];
        if (Account.Markets.GetValueOrDefault(market) is { } known && known.Count == rows.Count) return known;
        return Account.Markets[market] = rows.ConvertAll(Offer);
    }

    MarketOffer Offer(BS_BASE_MARKET_DATA row)
    {
        if (row.MarketType is MarketType.Equipment or MarketType.Artifact) return new() { What = AnyThing(row.MarketType), Amount = 1 };
        var summon = CSummonData_Manager.Instance.GetInfo(row.SummonDataIndex);
        if (row.ItemType == MarketItemType.Summon) return new() { What = row.SummonDataIndex, Amount = 1 };
        if (summon == null) return new() { What = row.CurrencyIndex, Amount = 1 };
        var drawn = Treasury.Open(summon.GachaIndex[0]);
        return new() { What = drawn.Index, Amount = row.ItemType == MarketItemType.SoulStone ? summon.GachaCount : (int)drawn.Amount };
    }

    /// <summary>Something of a grade that the player's level has brought to the market.</summary>
    int AnyThing(MarketType market)
    {
        var level = market == MarketType.Equipment ? Account.DungeonLevel : Account.TowerLevel;
        var grade = 1 + Server.Host.Random.Next(K75MarketModel.GradeLevels(market).Count(least => level >= least));
        var things = market == MarketType.Equipment
            ? CEquipmentItem_Manager.Instance.GetInfoList().Where(row => row.Rank == grade && row.IsSale).Select(row => row.Index).ToList()
            : CArtifactItem_Manager.Instance.GetInfoList().Where(row => row.Rank == grade).Select(row => row.Index).ToList();
        return things[Server.Host.Random.Next(things.Count)];
    }

    int Wait(MarketType market) =>
        (int)(K75MarketModel.TicketOf(market) is var ticket and not CurrencyType.NONE ? Account.SecondsToNext(ticket) : Rest(market) is > 0 and var rest ? (rest - 1) % Hour + 1 : 0);

    int Tickets(MarketType market) =>
        K75MarketModel.TicketOf(market) is var ticket and not CurrencyType.NONE ? (int)Account.Has(ticket) : Market.MostTickets - (int)Math.Ceiling(Rest(market) / (double)Hour);

    static (MarketType, List<BS_BASE_MARKET_DATA>) Find(sbyte market) => ((MarketType)market, (MarketType)market switch
    {
        MarketType.Equipment => Any(MarketType.Equipment, MarketItemType.Equipment),
        MarketType.Artifact => Any(MarketType.Artifact, MarketItemType.Artifact),
        var other => K75TableUtil.Instant.dicMarketDataByMarketType.GetValueOrDefault(other, []),
    });

    static List<BS_BASE_MARKET_DATA> Any(MarketType market, MarketItemType kind) =>
        [.. Enumerable.Repeat(new BS_BASE_MARKET_DATA { MarketType = market, ItemType = kind, MarketPurchaseLimitType = MarketPurchaseLimitType.Unlimited }, Places)];
}
