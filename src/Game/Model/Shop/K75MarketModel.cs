using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The markets whose goods change. Each has tickets that bring other offers.</summary>
public sealed class K75MarketModel : K75Model
{
    /// <summary>What a ticket for other offers costs, in diamonds.</summary>
    public const int RefreshPrice = 100;

    readonly Market[] markets = [new(MarketType.Equipment), new(MarketType.Honor), new(MarketType.Guild), new(MarketType.Artifact), new(MarketType.Rune)];

    /// <summary>A market has other offers, other tickets, or has sold something.</summary>
    public readonly Handlers<Market> Changed = new();

    /// <summary>The player has bought something.</summary>
    public readonly Handlers<Market, rs_market_buy> Bought = new();

    /// <summary>The tickets that other offers of a market cost. For equipment and artifacts there are none: the server counts how often they change.</summary>
    public static CurrencyType TicketOf(MarketType market) => market switch
    {
        MarketType.Honor => CurrencyType.PT_MARKET_TICKET_HONOR,
        MarketType.Guild => CurrencyType.PT_MARKET_TICKET_GUILD,
        MarketType.Rune => CurrencyType.PT_SUMMON_TICKET_RUNE,
        _ => CurrencyType.NONE,
    };

    /// <summary>What the goods of a market cost.</summary>
    public static CurrencyType CoinOf(MarketType market) => market switch
    {
        MarketType.Honor => CurrencyType.PT_HONOR_COIN,
        MarketType.Guild => CurrencyType.PT_GUILD_COIN,
        MarketType.Rune => CurrencyType.PT_RUNE_PIECE,
        _ => CurrencyType.PT_DIAMOND,
    };

    /// <summary>From which level on a market has things of each grade: that of missions for equipment, that of the tower for artifacts.</summary>
    public static int[] GradeLevels(MarketType market) =>
        market == MarketType.Equipment ? K75PAM.Instant.MarketEquipmentLevels : K75PAM.Instant.MarketArtifactLevels;

    public Market Get(MarketType type) => markets.First(market => market.Type == type);

    public override void Initialize()
    {
        Money.currency_data_update_event.Add(data =>
        {
            foreach (var market in markets)
                if (TicketOf(market.Type) == data.Type) SetTickets(market, (int)data.Amount, data.RemainTime);
        });
        Session.EventDisconnected.Add(Outdate);
        Session.Event.On<rs_change_day>().Add(_ => Outdate());

        void Outdate()
        {
            foreach (var market in markets) market.IsOutdated = true;
        }
    }

    /// <summary>Asks for the next ticket when it is due.</summary>
    public override void UpdateFrame(float elapsed)
    {
        foreach (var market in markets)
        {
            if (!market.IsWaiting || market.RemainTime > 0 || !IsOnline) continue;
            market.IsWaiting = false;
            if (TicketOf(market.Type) is var ticket and not CurrencyType.NONE) Session.On_rq_currency_data(ticket);
            else Load(market.Type);
        }
    }

    public void Load(MarketType type) => Session.On_rq_market_list((int)type);

    /// <summary>Asks for other offers, which takes a ticket.</summary>
    public void Refresh(Market market) => Session.On_rq_market_refresh((int)market.Type);

    /// <summary>Buys one more ticket, for diamonds.</summary>
    public void BuyRefresh(Market market) => Session.On_rq_market_refresh_buy((int)market.Type);

    /// <summary>Buys something, if it is still there. The offers may have been listed anew while the player thought about it.</summary>
    public void Buy(Market market, int place, int tableIndex)
    {
        if (market.Items.ElementAtOrDefault(place) is not { IsLeft: true } item || item.TableIndex != tableIndex)
            Popups.AddToastMsg(null, BuyMarketItemError((int)PACKET_RESULT.eAlreadyRequested));
        else Session.On_rq_market_buy((int)market.Type, tableIndex, place);
    }

    /// <summary>Buys all that is still there, if it is what the player was asked about: the request doesn't name it.</summary>
    public void BuyAll(Market market, List<MarketItem> asked)
    {
        if (market.IsOutdated || !market.Items.Where(item => item.IsLeft).Select(item => item.TableIndex).SequenceEqual(asked.Select(item => item.TableIndex)))
        {
            Popups.AddToastMsg(null, BuyMarketItemError((int)PACKET_RESULT.eAlreadyRequested));
            if (market.IsOutdated) Load(market.Type); // the list may have been refused, and would never come
        }
        else Session.On_rq_market_buy_list((int)market.Type);
    }

    public void MarketInit(rs_market_list answer)
    {
        if (Find(answer, answer.marketType) is not { } market || !Fits(answer, answer.tableIndices, answer.status, answer.buyCounts)
            || Offers(answer, market, answer.marketItems, answer.tableIndices, answer.itemAmounts) is not { } items) return;
        foreach (var (place, item) in items.Index())
        {
            (item.IsSold, item.PurchaseCount) = (answer.status[place] != 0, answer.buyCounts[place]);
            item.IsHidden |= answer.status[place] < 0;
        }
        (market.Items, market.IsOutdated) = (items, false);
        SetTickets(market, answer.remainRefreshCount, answer.remainTime);
    }

    public void MarketRefresh(rs_market_refresh answer)
    {
        if (Find(answer, answer.marketType) is not { } market) return;
        if (!PacketResults.Succeeds(answer.result))
        {
            if (TicketOf(market.Type) is var ticket and not CurrencyType.NONE) Session.On_rq_currency_data(ticket);
            return;
        }
        if (Offers(answer, market, answer.marketItems, answer.tableIndices, answer.itemAmounts) is not { } items) return;
        // Limits go by the place, whatever lies there now.
        foreach (var (old, item) in market.Items.Zip(items)) item.PurchaseCount = old.PurchaseCount;
        market.Items = items;
        GeneralUtils.PlayRefreshListSound();
        SetTickets(market, answer.remainRefreshCount, answer.remainTime);
    }

    /// <summary>The player has paid for a ticket. He uses it himself: he may still want what lies there.</summary>
    public void MarketRefreshPurchase(rs_market_refresh_buy answer)
    {
        if (Find(answer, answer.marketType) is not { } market) return;
        if (!PacketResults.Succeeds(answer.result)) return;
        Money.SetValue(CurrencyType.PT_DIAMOND, answer.remainDiaAmount, permitSetGold: false);
        SetTickets(market, answer.remainRefreshCount, answer.remainTime);
    }

    public void MarketPurchase(rs_market_buy answer)
    {
        if (Find(answer, answer.marketType) is not { } market) return;
        if (!IsSold(market, answer.result)) return;
        Money.SetValue((CurrencyType)answer.currencyType, answer.remainAmount, permitSetGold: false);
        if (!Sell(answer, market, answer.itemPos, answer.buyCount)) return;
        Money.PayGold((CurrencyType)answer.currencyType, market.Items[answer.itemPos].CoinValue);
        Bought.Call(this, market, answer);
        KeepTickets(market, answer.remainRefreshCount);
    }

    public void MarketPurchase(rs_market_buy_list answer)
    {
        if (Find(answer, answer.marketType) is not { } market) return;
        if (!IsSold(market, answer.result) || !Fits(answer, answer.itemPoses, answer.buyCounts)) return;
        foreach (var (place, count) in answer.itemPoses.Zip(answer.buyCounts))
            if (Sell(answer, market, place, count)) Money.PayGold(market.Items[place].Currency, market.Items[place].CoinValue);
        Toast("174110");
        KeepTickets(market, answer.remainRefreshCount);
    }

    /// <summary>Tells the player if it isn't.</summary>
    bool IsSold(Market market, int result)
    {
        if (result == 0) return true;
        Popups.AddToastMsg(null, BuyMarketItemError(result));
        // The offers have changed since the client heard of them.
        if (result == (int)PACKET_RESULT.eAlreadyRequested) Load(market.Type);
        return false;
    }

    /// <summary>Says that there isn't enough of a currency, and of some where they come from.</summary>
    public static string PoorText(CurrencyType currency) => currency switch
    {
        CurrencyType.PT_HONOR_COIN => K75Text.Get("174127"),
        CurrencyType.PT_GUILD_COIN => K75Text.Get("174142"),
        CurrencyType.PT_DIAMOND => K75Text.Get("174123"),
        _ => K75Text.Get("market.poor", K75CommonUtil.GetCurrencyName(currency)),
    };

    /// <summary>Why something wasn't sold.</summary>
    public static string BuyMarketItemError(int result) => (PACKET_RESULT)result switch
    {
        PACKET_RESULT.eNotEnough1 => K75Text.Get("시장 구매 에러 : 재화 부족"),
        PACKET_RESULT.eCountExceeded1 => K75Text.Get("구매 제한 횟수에 도달했습니다"),
        PACKET_RESULT.eAlreadyRequested => K75Text.Get("시장 구매 에러 : 이미 구매한 아이템"),
        PACKET_RESULT.eSeasonEnd => K75Text.Get("시장 구매 에러 : 판매 기간 종료 아이템"),
        _ => PacketResults.Text(result),
    };

    Market? Find(XProtocol answer, sbyte type)
    {
        var market = Array.Find(markets, market => market.Type == (MarketType)type);
        if (market == null) Host.Current.Log.Warning($"{answer.Name}: there is no market {type}");
        return market;
    }

    void SetTickets(Market market, int tickets, float wait)
    {
        (market.RemainUpdateCount, market.RemainTime) = (tickets, tickets < Market.MostTickets ? wait : 0);
        if (TicketOf(market.Type) is var ticket and not CurrencyType.NONE) Money.SetValue(ticket, tickets, permitSetGold: false);
        Changed.Call(this, market);
    }

    /// <summary>The answer to a purchase tells how many there are, but not when the next one comes. Who had all of them doesn't know that yet.</summary>
    void KeepTickets(Market market, int tickets)
    {
        var hadAll = market.RemainUpdateCount >= Market.MostTickets;
        SetTickets(market, tickets, (float)market.RemainTime);
        market.IsWaiting |= hadAll && tickets < Market.MostTickets;
    }

    static bool Sell(XProtocol answer, Market market, int place, int count)
    {
        if (market.Items.ElementAtOrDefault(place) is { } item)
        {
            (item.IsSold, item.PurchaseCount) = (true, count);
            return true;
        }
        Host.Current.Log.Warning($"{answer.Name}: the market {market.Type} has no place {place}");
        return false;
    }

    /// <summary>Price and limit are those of the table's row at the same place. Equipment and artifacts have their own price in their markets.</summary>
    static List<MarketItem>? Offers(XProtocol answer, Market market, List<sbyte> types, List<int> indices, List<int> amounts)
    {
        if (market.Type is MarketType.Equipment or MarketType.Artifact)
        {
            if (!Fits(answer, types, indices, amounts)) return null;
            var items = indices.Select((index, place) => new MarketItem { ItemType = (MarketItemType)types[place], TableIndex = index, ItemAmount = amounts[place] }).ToList();
            // The server goes by places, so also what no table here knows keeps its own.
            foreach (var item in items)
                (item.Currency, item.CoinValue, item.IsHidden) = (item.Thing?.PurchaseCurrencyType ?? CurrencyType.NONE, item.Thing?.PurchaseCurrencyAmount ?? 0, item.Thing == null);
            return items;
        }
        if (!Fits(answer, types, indices, amounts)) return null;
        // Another server may have more places than the table, or fewer. Those that both know are good.
        var rows = K75TableUtil.Instant.dicMarketDataByMarketType.GetValueOrDefault(market.Type, []);
        if (types.Count > rows.Count) Host.Current.Log.Warning($"{answer.Name}: the market {market.Type} has {types.Count} places, and its table {rows.Count}");
        return [.. rows.Take(types.Count).Select((row, place) => new MarketItem
        {
            ItemType = (MarketItemType)types[place],
            TableIndex = indices[place],
            ItemAmount = amounts[place],
            Currency = CoinOf(market.Type),
            CoinValue = row.CoinValue,
            PurchaseLimitType = row.MarketPurchaseLimitType,
            PurchaseLimitCount = row.PurchaseCount,
            TitleIndex = row.TitleLocalizationIndex,
            DescIndex = row.DescLocalizationIndex,
        })];
    }
}

/// <summary>A market as the server last told of it.</summary>
public sealed class Market(MarketType type)
{
    Deadline next;

    /// <summary>So many tickets come by themselves before the clock waits.</summary>
    public static int MostTickets => K75PAM.Instant.MaxSummonRefreshCount;

    public MarketType Type => type;
    public List<MarketItem> Items { get; internal set; } = [];

    /// <summary>What several goods cost together, by currency.</summary>
    public static List<(CurrencyType Currency, double Amount)> PriceOf(List<MarketItem> items) =>
        [.. items.GroupBy(item => item.Currency).Select(same => (same.Key, same.Sum(item => item.CoinValue)))];

    /// <summary>How often the player can still ask for other offers.</summary>
    public int RemainUpdateCount { get; internal set; }

    /// <summary>Seconds until he can once more; 0 while he has all tickets.</summary>
    public double RemainTime
    {
        get => next.Left;
        internal set => (next.Left, IsWaiting) = (value, value > 0);
    }

    /// <summary>Whether the player has asked for other offers or bought something, and the answer is still due.</summary>
    public bool IsChanging => Session.IsTaken(Place.Market((int)Type));

    /// <summary>Whether something else may lie there until the server lists it anew, since the line was lost or a new day has begun.</summary>
    internal bool IsOutdated { get; set; }

    /// <summary>Whether a ticket is on its way that nobody has asked for yet.</summary>
    internal bool IsWaiting { get; set; }
}
