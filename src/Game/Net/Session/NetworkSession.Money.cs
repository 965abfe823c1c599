namespace Hourgate.Game;

// What the player has.
public sealed partial class NetworkSession
{
    /// <summary>Asks for the purse without its gold, which the client knows better.</summary>
    public void On_rq_money_property() => Ask(new rq_money_property());

    /// <summary>Asks when the server adds to currencies, and how often more can be bought.</summary>
    public void On_rq_currency_data(params IEnumerable<CurrencyType> types) => AskNow(new rq_currency_data { type = [.. types.Select(type => (sbyte)type)] });
}
