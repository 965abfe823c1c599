/*
 * Answers the client's requests to see a market, to change its offers, to pay for another change
 * and to buy one thing. Find turns the market's number into table rows, and Offers pairs them by
 * position with what the account keeps: row i describes offer i, and the client names that same
 * position when it buys. Offers are drawn only when none fit the rows, so the kept list is what
 * the player saw, with its sold marks. Buying checks and takes the price first, then marks and
 * counts, and leaves goods and answer to HandOver.
 */
using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>Markets. Each thing there is once, until the player pays a ticket for other offers.</summary>
sealed partial class MarketAnswers : Answers
{
    Treasury Treasury => Visitor.Subject<Treasury>();

    public rs_market_list Answer(rq_market_list request)
    {
        var (market, rows) = Find(request.marketType);
        // Has to come before Offers, which would hand back yesterday's things. Buying doesn't do
        // this, so that the player still gets what he was shown before midnight.
        if (market is MarketType.Equipment or MarketType.Artifact) FollowDay(market, rows);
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
        // Asked before the ticket is taken, or a market without rows would cost one for nothing.
        if (rows.Count == 0) return new() { result = (sbyte)PACKET_RESULT.eNotOpen, marketType = request.marketType };
        if (!PayTicket(market)) return new() { result = (sbyte)PACKET_RESULT.eNotEnough1, marketType = request.marketType };
        // Without kept offers, the next line draws and stores new ones, none of them sold.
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

    /// <summary>
    /// Adds one change but leaves the offers alone; they change when the client then asks for a
    /// refresh.
    /// </summary>
    public rs_market_refresh_buy Answer(rq_market_refresh_buy request)
    {
        var (market, rows) = Find(request.marketType);
        if (rows.Count == 0) return new() { result = (sbyte)PACKET_RESULT.eNotOpen, marketType = request.marketType };
        // The hour may be over that the client was still waiting for.
        var isFree = !HasTickets(market) && Tickets(market) > 0;
        if (!isFree && !Account.Pay(CurrencyType.PT_DIAMOND, K75MarketModel.RefreshPrice)) return new() { result = (sbyte)PACKET_RESULT.eNotEnough1, marketType = request.marketType };
        // Without tickets, a change is won by shortening the wait by an hour, as each hour begun
        // counts as one change used: 10,000 seconds count as three, the remaining 6,400 as two.
        if (HasTickets(market)) Account.Gain(K75MarketModel.TicketOf(market), 1);
        else if (!isFree) Account.MarketWaits[market] = new(Server.Now, Rest(market) - Hour);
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
        // A position outside the list, even a negative one, finds neither row nor offer. PriceOf
        // copes with that, so it may be called before this check.
        if (row == null || offer == null) answer.result = (sbyte)PACKET_RESULT.eInvalidParam1;
        // The client may look at offers that have changed since.
        else if (!IsThere(row, offer) || offer.What != request.tableIndex) answer.result = (sbyte)PACKET_RESULT.eAlreadyRequested;
        else if (row.MarketPurchaseLimitType != MarketPurchaseLimitType.Unlimited && Account.TimesBought(row, Server.Now) >= row.PurchaseCount)
            answer.result = (sbyte)PACKET_RESULT.eCountExceeded1;
        else if (!Account.Pay(coin, K75MoneyModel.Stored(coin, price))) answer.result = (sbyte)PACKET_RESULT.eNotEnough1;
        // Pay stood last in the chain because it takes the money as it succeeds. Whatever else can
        // refuse a purchase belongs before it.
        if (answer.result != 0)
        {
            Visitor.Send(answer);
            return;
        }
        // This is the very object that the account keeps, so the place stays sold until the offers
        // are replaced.
        offer!.IsSold = true;
        // Counts on from what still counts: after three purchases last week, a weekly row stands
        // at 0 and this one is stored as 1. The answer reads the number afterwards and so includes
        // it.
        if (row!.Index > 0) Account.MarketPurchases.GetOrAdd(row.Index).Add(Account.TimesBought(row, Server.Now), Server.Now, ShopRules.PeriodOf(row, Server.Now));
        (answer.remainAmount, answer.buyCount, answer.remainRefreshCount) = (Account.Has(coin), Account.TimesBought(row, Server.Now), Tickets(market));
        HandOver(row, offer, answer);
    }

    /// <summary>
    /// Sends the answer in each branch, as its place in the order differs: currency is credited
    /// before it, other goods are given after it.
    /// </summary>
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
                // What a summon brings is drawn only now, so the answer must name the thing drawn
                // instead of the offer. Its kind is then a GachaRewardType, not the row's
                // MarketItemType.
                var things = row.ItemType == MarketItemType.Summon ? Treasury.Draw(CSummonData_Manager.Instance.GetInfo(offer.What)!) : [ThingOf(row, offer)];
                // Markets can't show the runes of a summon, the mailbox can.
                if (things[0].Kind == GachaRewardType.RUNE && row.ItemType == MarketItemType.Summon)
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

    List<MarketOffer> Offers(MarketType market, List<BS_BASE_MARKET_DATA> rows)
    {
        if (rows.Count == 0) return [];
        // If an update changes the number of rows, positions no longer match and everything is
        // drawn anew, sold places too. Other changes to the table leave kept offers as they are.
        if (Account.Markets.GetValueOrDefault(market) is { } known && known.Count == rows.Count) return known;
        return Account.Markets[market] = rows.ConvertAll(Offer);
    }

    MarketOffer Offer(BS_BASE_MARKET_DATA row)
    {
        // Chance here doesn't hang on the date as in FollowDay, or a paid change would bring the
        // same things again on the same day.
        if (row.MarketType is MarketType.Equipment or MarketType.Artifact) return new() { What = AnyThing(row.MarketType, Server.Host.Random), Amount = 1 };
        var summon = CSummonData_Manager.Instance.GetInfo(row.SummonDataIndex);
        if (row.ItemType == MarketItemType.Summon) return new() { What = row.SummonDataIndex, Amount = 1 };
        if (summon == null) return new() { What = row.CurrencyIndex, Amount = 1 };
        // Drawn when offered, so the player sees what he will get. For soul stones the draw
        // decides only which, and the summon's row how many.
        var drawn = Treasury.Open(summon.GachaIndex[0]);
        return new() { What = drawn.Index, Amount = row.ItemType == MarketItemType.SoulStone ? summon.GachaCount : (int)drawn.Amount };
    }

    /// <summary>
    /// The number comes from the client unchecked; one that no table knows gives an empty list,
    /// which callers must expect. Rows for equipment and artifacts are made up on each call and
    /// have no index, so their purchases aren't counted.
    /// </summary>
    static (MarketType, List<BS_BASE_MARKET_DATA>) Find(sbyte market) => ((MarketType)market, (MarketType)market switch
    {
        MarketType.Equipment => Any(MarketType.Equipment, MarketItemType.Equipment),
        MarketType.Artifact => Any(MarketType.Artifact, MarketItemType.Artifact),
        var other => K75TableUtil.Instant.dicMarketDataByMarketType.GetValueOrDefault(other, []),
    });
}
