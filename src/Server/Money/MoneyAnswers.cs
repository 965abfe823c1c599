using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>What the player has, and what comes by itself.</summary>
sealed class MoneyAnswers : Answers
{
    internal override void Greet()
    {
        Account.Grow(Server.Now);
        // The client counts new keys from those that it knows of, and would count the very first one twice.
        Tell(Account.Money.Keys.Union([CurrencyType.PT_CHEST_KEY_STAGE]));
    }

    /// <summary>Leaves the gold out: the client has earned more since it last reported.</summary>
    public void Answer(rq_money_property _) => Tell(Account.Money.Keys.Where(type => type != CurrencyType.PT_GOLD));

    public rs_currency_data Answer(rq_currency_data request) => new()
    {
        type = request.type,
        propertyAmount = [.. request.type.Select(type => Account.CanUse((CurrencyType)type))],
        remainTime = [.. request.type.Select(type => Account.SecondsToNext((CurrencyType)type))],
        remainBuyCount = [.. request.type.Select(type => Account.LeftToBuy((CurrencyType)type, Server.Today))],
    };

    /// <summary>
    /// Tells what the player has of some currencies. Whoever changes any tells only those: gold that is listed without
    /// need overwrites what the client has earned since.
    /// </summary>
    internal void Tell(params IEnumerable<CurrencyType> types) => Visitor.Send(new rs_money_property
    {
        type = [.. types.Select(type => (short)type)],
        property = [.. types.Select(Account.CanUse)],
    });
}
