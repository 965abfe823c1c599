using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>How much the player has of each currency. Gold is kept in its stored form, as it travels.</summary>
public sealed class K75MoneyModel : K75Model
{
    readonly Dictionary<CurrencyType, double> dicMoneyData = [];
    readonly List<double> reports = []; // the new gold in each report without an answer: the server may know of it or not

    /// <summary>What has been earned since the last report of gold that has surely arrived, in its stored form.</summary>
    public double UnconfirmedGold { get; private set; }

    /// <summary>The server has sent the whole purse.</summary>
    public readonly Handlers money_initialize_event = new();

    /// <summary>An amount was set. Also tells whether knights may have become affordable.</summary>
    public readonly Handlers<CurrencyType, bool> money_update_event = new();

    /// <summary>Tells when the server will add to a currency, and how often more can be bought.</summary>
    public readonly Handlers<CurrencyData> currency_data_update_event = new();

    /// <summary>How many keys of the road have been won.</summary>
    public readonly Handlers<double> update_ChestKey = new();

    /// <summary>The gold that is left once all purchases are answered, in its stored form: so much may be spent by another.</summary>
    public double UnspentGold => Math.Max(0, GetValue(CurrencyType.PT_GOLD) - Session.GoldUnderway);

    /// <summary>-1 for what the player has never had, which is less than any price.</summary>
    public double GetValue(CurrencyType type) => dicMoneyData.GetValueOrDefault(type, -1);

    /// <summary>Whether the player has as much of a currency as a table asks for.</summary>
    public bool CanAfford(CurrencyType type, double price) => GetValue(type) >= Stored(type, price);

    /// <summary>A table's price as purses count it: gold in its stored form, all else as it is.</summary>
    public static double Stored(CurrencyType type, double price) => type == CurrencyType.PT_GOLD ? new BigDecimal(price).ToDoubleNoScale() : price;

    /// <inheritdoc cref="GetValue"/>
    public BigDecimal GetGold() => dicMoneyData.TryGetValue(CurrencyType.PT_GOLD, out var stored) ? BigDecimal.FromDoubleNoScale(stored) : BigDecimal.ONE * -1;

    /// <summary>
    /// Sets an amount. Gold that the player has already changes only by permission: answers list it among other
    /// currencies, as it was before what has been earned since.
    /// </summary>
    public void SetValue(CurrencyType type, double value, bool permitSetGold)
    {
        if (type == CurrencyType.PT_GOLD && !permitSetGold && dicMoneyData.ContainsKey(type)) return;
        Store(type, value, characterUpdateCheck: true);
    }

    public void SetGold(BigDecimal value, bool permitSetGold) => SetValue(CurrencyType.PT_GOLD, value.ToDoubleNoScale(), permitSetGold);

    public void AddValue(CurrencyType type, double value, bool characterUpdateCheck)
    {
        if (dicMoneyData.TryGetValue(type, out var held)) Store(type, held + value, characterUpdateCheck);
        else Store(type, value, characterUpdateCheck: true);
    }

    /// <summary>Adds gold of which the server knows, or takes it away. What the client alone knows of is earned.</summary>
    public void AddGold(BigDecimal value) => AddValue(CurrencyType.PT_GOLD, value.ToDoubleNoScale(), characterUpdateCheck: true);

    /// <summary>Adds gold of which the server will hear with the next report.</summary>
    public void EarnGold(BigDecimal value, bool characterUpdateCheck)
    {
        UnconfirmedGold += value.ToDoubleNoScale();
        AddValue(CurrencyType.PT_GOLD, value.ToDoubleNoScale(), characterUpdateCheck);
    }

    public void OnGoldReported() => reports.Add(UnconfirmedGold - reports.Sum());

    /// <summary>The first report without an answer has got one.</summary>
    public void OnGoldReportAnswered(bool hasArrived)
    {
        if (reports.Count == 0) return;
        if (hasArrived) UnconfirmedGold -= reports[0];
        reports.RemoveAt(0);
    }

    /// <summary>The purse has come over a new line. It tells which reports got through on the old one, whose answers are lost.</summary>
    /// <param name="before">The gold that the server surely knew of.</param>
    public void OnPurseAfterLoss(double before)
    {
        var (gold, arrived) = (GetValue(CurrencyType.PT_GOLD), 0.0);
        foreach (var told in reports)
        {
            if (Math.Abs(gold - before - arrived) <= gold * 1e-9) break; // but for rounding
            arrived += told;
        }
        UnconfirmedGold -= arrived;
        reports.Clear();
    }

    /// <summary>The server has told how much gold it knows of, in stored form.</summary>
    public void OnGoldTold(double known)
    {
        UnconfirmedGold = Math.Max(0, GetValue(CurrencyType.PT_GOLD) - known);
        reports.Clear();
    }

    public void Net_rs_money_property(rs_money_property answer)
    {
        if (answer.type.Count == 0 || !Fits(answer, answer.type, answer.property)) return;
        for (var i = 0; i < answer.type.Count; i++)
        {
            var (type, amount) = ((CurrencyType)answer.type[i], answer.property[i]);
            if (type == CurrencyType.PT_CHEST_KEY_STAGE) update_ChestKey.Call(this, amount - GetValue(type));
            SetValue(type, amount, permitSetGold: true);
        }
        money_initialize_event.Call(this);
    }

    public void Net_rs_currency_data(rs_currency_data answer)
    {
        if (!Fits(answer, answer.type, answer.propertyAmount, answer.remainTime, answer.remainBuyCount)) return;
        for (var i = 0; i < answer.type.Count; i++)
        {
            var type = (CurrencyType)answer.type[i];
            SetValue(type, answer.propertyAmount[i], permitSetGold: true);
            currency_data_update_event.Call(this, new(type, answer.propertyAmount[i], answer.remainTime[i], answer.remainBuyCount[i]));
        }
    }

    /// <summary>Pays with gold for what a table sells for it. Of other currencies the server tells what is left.</summary>
    public void PayGold(CurrencyType type, double price)
    {
        if (type == CurrencyType.PT_GOLD) AddGold(new BigDecimal(-price));
    }

    /// <summary>
    /// Pays for a product, and takes the gold of a chest found beside the battle. The server tells of diamonds apart, but not
    /// of gold, which the client knows better.
    /// </summary>
    public void Net_rs_purchase_item(rs_purchase_item answer)
    {
        if (answer.result == 0 && CShop_Manager.Instance.GetInfo(answer.shopIndex) is { } product) PayGold(product.PaymentTypeParam, product.PaymentCost);
        if (answer is not { result: 0, shopIndex: Products.BoxGold, purchaseItemAmount: [var amount, ..] }) return;
        // Screens read the answer after this. No chest is empty.
        answer.purchaseItemAmount[0] = Math.Max(amount, BigDecimal.ONE.ToDoubleNoScale());
        AddGold(BigDecimal.FromDoubleNoScale(answer.purchaseItemAmount[0]));
    }

    void Store(CurrencyType type, double value, bool characterUpdateCheck)
    {
        if (!(value >= 0))
        {
            if (PlayerSetting.StaticServerType != PlayerSetting.ServerTypes.Live) LogFile.Error($"{type} => {value}");
            value = 0;
        }
        dicMoneyData[type] = value;
        money_update_event.Call(this, type, characterUpdateCheck);
    }
}

/// <summary>What the server says of a currency that it adds to by itself.</summary>
public readonly record struct CurrencyData(CurrencyType Type, double Amount, long RemainTime, int RemainBuyCount);
