namespace Hourgate.Game;

// What the player has.
public sealed partial class NetworkSession
{
    /// <summary>Asks when the server adds to currencies, and how often more can be bought.</summary>
    public void On_rq_currency_data(params IEnumerable<CurrencyType> types) => AskNow(new rq_currency_data { type = [.. types.Select(type => (sbyte)type)] });
}
