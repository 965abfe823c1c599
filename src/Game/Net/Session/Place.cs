namespace Hourgate.Game;

/// <summary>
/// Where requests that spend stand until they are answered, one at a time. Each kind has a place of its own; those that
/// mustn't overtake each other share one.
/// </summary>
public readonly record struct Place(string Name, long Number = 0)
{
    /// <summary>Levels and the safe. Each request names what it counts from, so after a while the next may go out: no harm comes of a repeat.</summary>
    public static readonly Place Levels = new("levels") { Patience = 2 };

    // The same place, for levels that cost gold, and for the safe, which pays it.
    public static readonly Place GoldLevels = Levels with { Gold = GoldFlow.Paid }, Safe = Levels with { Gold = GoldFlow.Given };

    /// <summary>Several estates opened at once.</summary>
    public static readonly Place Estates = new("estates") { Gold = GoldFlow.Paid };

    /// <summary>The ways into battles, of which one is fought at a time.</summary>
    public static readonly Place Battle = new("battle");

    public static readonly Place Rebirth = new("rebirth") { Gold = GoldFlow.Ended };

    /// <summary>There may be gold in them.</summary>
    public static readonly Place Mails = new("mails") { Gold = GoldFlow.Given };

    /// <summary>What the estates have earned while the player was away.</summary>
    public static readonly Place Absence = new("absence") { Gold = GoldFlow.Given };

    /// <summary>Of orders there is one at a time. A gift, or what is found in the box above the battle, doesn't wait for it.</summary>
    public static Place Order(int product) => product == Products.AdvertGift || Products.IsBox(product)
        ? new("gift", product) { Gold = product == Products.BoxGold ? GoldFlow.Given : GoldFlow.None }
        : new("order") { Gold = FlowOf(CShop_Manager.Instance.GetInfo(product)?.PaymentTypeParam) };

    public static Place Summon(SummonData_Info? offer) => new("summon") { Gold = FlowOf(offer?.PropertyType) };

    /// <summary>Whatever changes the offers of a market, by a ticket or by a purchase.</summary>
    public static Place Market(int market) => new("market", market);

    /// <summary>Who asks a guild to take him, or has thought better of it.</summary>
    public static Place Door(int guild) => new("guild", guild);

    /// <summary>Seconds after which an unanswered request gives way to the next.</summary>
    public float Patience { get; init; } = float.PositiveInfinity;

    /// <summary>What its requests do to the gold, of which the client reports how much there is.</summary>
    public GoldFlow Gold { get; init; }

    /// <summary>
    /// Whether a request that stands here keeps the other back, wherever that stands. A purchase in gold names all that the client
    /// has: a gift that it hasn't heard of yet would be lost by it. And gold that belongs to one life mustn't move into the next.
    /// </summary>
    internal bool Bars(Place other) =>
        (Gold, other.Gold) is (GoldFlow.Given, GoldFlow.Paid) or (GoldFlow.Ended, not GoldFlow.None) or (not GoldFlow.None, GoldFlow.Ended);

    static GoldFlow FlowOf(CurrencyType? price) => price == CurrencyType.PT_GOLD ? GoldFlow.Paid : GoldFlow.None;

    public bool Equals(Place other) => (Name, Number) == (other.Name, other.Number);
    public override int GetHashCode() => HashCode.Combine(Name, Number);
}

/// <summary>What a request does to the gold before its answer has come.</summary>
public enum GoldFlow { None, Given, Paid, Ended }
