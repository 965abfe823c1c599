using Hourgate.Engine;

namespace Hourgate.Game;

// Requests that spend something, or win what can be won once. Such a request goes out now or never, and until its answer has
// come no other takes its place. That is remembered here, not in screens, which may close meanwhile.
public sealed partial class NetworkSession
{
    /// <summary>A request without its answer; none for a place that is only kept.</summary>
    sealed class Errand(Place place, XProtocol? request, Predicate<XProtocol> isAnswer, double givesWayAt)
    {
        public readonly Place Place = place;
        public readonly XProtocol? Request = request;
        public readonly Predicate<XProtocol> IsAnswer = isAnswer;
        public double GivesWayAt = givesWayAt;
    }

    readonly List<Errand> due = [];

    /// <summary>Another answer is due, or one less.</summary>
    public readonly Handlers DueChanged = new();

    /// <summary>
    /// Whether the server may have other gold than the client: what purchases cost and gifts bring is known with their answers.
    /// Gold that is reported meanwhile would undo them.
    /// </summary>
    public bool IsGoldMoving => due.Exists(static errand => errand is { Request: not null, Place.Gold: not GoldFlow.None });

    /// <summary>In stored form, the prices that will be taken off the gold with answers that are due. Whoever asks again for the same pays once.</summary>
    public double GoldUnderway => due.Select(static errand => PriceInGold(errand.Request)).DistinctBy(static price => price.Subject).Sum(static price => price.Gold);

    /// <summary>Whether something can be paid for now. If not, the player is told why.</summary>
    public bool MayPay()
    {
        if (!isConnected) AppInstance.Instant.ConnectedFailMessage();
        else if (!GetLoginComplete) Toast("172044");
        else return true;
        return false;
    }

    /// <summary>Whether the answer to such a request is due.</summary>
    public bool IsDue<TRequest>() where TRequest : XProtocol => due.Exists(static errand => errand.Request is TRequest);

    /// <summary>Whether a request to this place would be dropped.</summary>
    public bool IsTaken(Place place) => due.Exists(errand =>
        errand.Place == place && Host.Clock.Time < errand.GivesWayAt || errand.Request != null && errand.Place.Bars(place));

    /// <summary>
    /// Keeps a place for what has to be given before the request, such as a film. False if it is taken, or if there is no line:
    /// the player has been told, and gives nothing in vain.
    /// </summary>
    public bool Keep(Place place)
    {
        if (IsTaken(place) || !MayPay()) return false;
        Add(new(place, null, static _ => false, double.PositiveInfinity));
        return true;
    }

    /// <summary>Gives a place back that was kept, for the request itself or for others.</summary>
    public void Release(Place place) => Remove(due.FindIndex(errand => errand.Request == null && errand.Place == place));

    /// <summary>
    /// Sends a request that spends. False if it hasn't gone out: another one waits for its answer, or there is no line, which the
    /// player has been told.
    /// </summary>
    /// <param name="at">Unset: a place for its kind alone.</param>
    /// <param name="isAnswer">Unset: the message with the number after its own.</param>
    bool Buy(XProtocol request, Place? at = null, Predicate<XProtocol>? isAnswer = null)
    {
        var place = at ?? new(request.Name);
        if (PriceInGold(request).Gold > 0) place = place with { Gold = GoldFlow.Paid }; // a patch can put anything up for gold
        if (IsTaken(place) || !MayPay()) return false;
        if (place.Gold == GoldFlow.Paid) Estates.ReportGold(); // the server takes the price off what it has heard of
        Add(new(place, request, isAnswer ?? AnswerTo(request), Host.Clock.Time + place.Patience));
        AskNow(request);
        return true;
    }

    /// <summary>Sends a request that spends, where there are several to choose from, as members of a guild are. None of them waits for the others.</summary>
    bool Buy(XProtocol request, long about) => Buy(request, new Place(request.Name, about));

    /// <summary>Remembers that an answer is due to a request that costs nothing, and so keeps no other of its kind back.</summary>
    void Note(XProtocol request, Place? at = null) => Add(new(at ?? new(request.Name), request, AnswerTo(request), givesWayAt: 0));

    static Predicate<XProtocol> AnswerTo(XProtocol request) => answer => answer.ProtocolID == request.ProtocolID + 1;

    /// <summary>An answer has come. Its place is free before anybody hears of it, since some ask for the next at once.</summary>
    void Settle(XProtocol answer)
    {
        var index = due.FindIndex(errand => errand.IsAnswer(answer));
        if (index < 0) return;
        foreach (var errand in due)
            if (errand.Place == due[index].Place) errand.GivesWayAt = 0;
        Remove(index);
    }

    /// <summary>The line is lost, and no answer comes any more. What has become of the requests the next login tells.</summary>
    void ForgetDue()
    {
        if (due.Count == 0) return;
        due.Clear();
        DueChanged.Call(this);
    }

    static ((string Kind, long Number) Subject, double Gold) PriceInGold(XProtocol? request) => request switch
    {
        rq_city_levelup estate => ((estate.Name, estate.serialno), estate.decgold),
        rq_city_levelup_list estates => ((estates.Name, 0), estates.decgolds.Sum()),
        rq_knight_levelup_gold knight => ((knight.Name, knight.serialno), knight.decgold),
        rq_purchase_item order when CShop_Manager.Instance.GetInfo(order.index) is { PaymentTypeParam: CurrencyType.PT_GOLD } row =>
            ((order.Name, order.index), K75MoneyModel.Stored(row.PaymentTypeParam, row.PaymentCost)),
        rq_summon_buy summon when CSummonData_Manager.Instance.GetInfo(summon.tableindex) is { PropertyType: CurrencyType.PT_GOLD } row =>
            ((summon.Name, summon.tableindex), K75MoneyModel.Stored(row.PropertyType, row.Price)),
        rq_market_buy buy when Models.mlMarket.Get((MarketType)buy.marketType).Items.ElementAtOrDefault(buy.itemPos) is { } item => ((buy.Name, buy.marketType), GoldFor([item])),
        rq_market_buy_list all => ((all.Name, all.marketType), GoldFor(Models.mlMarket.Get((MarketType)all.marketType).Items.FindAll(static item => item.IsLeft))),
        rq_item_levelup level when level.propertytypes.IndexOf((sbyte)CurrencyType.PT_GOLD) is >= 0 and var place =>
            ((level.Name, level.serialno), K75MoneyModel.Stored(CurrencyType.PT_GOLD, level.propertys[place])),
        _ => default,
    };

    static double GoldFor(List<MarketItem> items) =>
        items.Where(static item => item.Currency == CurrencyType.PT_GOLD).Sum(static item => K75MoneyModel.Stored(item.Currency, item.CoinValue));

    void Add(Errand errand)
    {
        due.Add(errand);
        DueChanged.Call(this);
    }

    void Remove(int index)
    {
        if (index < 0) return;
        due.RemoveAt(index);
        DueChanged.Call(this);
    }
}
