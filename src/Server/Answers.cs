using System.Reflection;
using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>
/// What the server answers on one subject. A public method takes a request and returns its answer:
/// <c>public rs_city_levelup Answer(rq_city_levelup request)</c>. What else the client has to know it is told through
/// <see cref="Visitor.Send"/>, after the answer if that is sent the same way and nothing is returned.
/// </summary>
public abstract class Answers
{
    /// <summary>Who asks; nobody when the server does something by itself.</summary>
    public Visitor Visitor { get; internal set; } = null!;

    protected internal GameServer Server { get; internal set; } = null!;
    protected World World => Server.World;

    /// <summary>Whose request it is.</summary>
    protected Account Account => Visitor.Account!;

    /// <summary>Whether only those who are logged in are heard.</summary>
    internal virtual bool NeedsAccount => true;

    /// <summary>Tells the client, after each login, what it doesn't ask for.</summary>
    internal virtual void Greet() { }

    /// <summary>Another player, if he is here.</summary>
    private protected Visitor? VisitorOf(long userId) => Server.Visitors.FirstOrDefault(visitor => visitor.Account?.UserId == userId);

    private protected bool IsInvented(long userId) => World.FindInvented(userId, Server.Now) != null;

    /// <summary>The player's guild, to look into or to change.</summary>
    private protected Guild? MyGuild => Server.Storage.FindGuildOf(Account.UserId);

    /// <summary>The members of a guild who are here.</summary>
    private protected IEnumerable<Visitor> VisitorsOf(Guild guild) => Server.Visitors.Where(visitor => visitor.Account is { } account && guild.Has(account.UserId));

    /// <summary>How many entries, from the first on, a frame has room for. Players may write at length.</summary>
    /// <param name="answer">The one that lists them.</param>
    private protected static List<T> WhatFits<T>(IEnumerable<T> entries, Func<IEnumerable<T>, XProtocol> answer)
    {
        var frame = Size([]);
        var room = MDPacket.SIZE - frame;
        return [.. entries.TakeWhile(entry => (room -= Size([entry]) - frame) >= 0)];

        int Size(IEnumerable<T> some)
        {
            var packet = answer(some).ToPacket();
            var size = packet.Size;
            packet.Free();
            return size;
        }
    }

    /// <summary>Takes a price and tells what is left, for answers that don't.</summary>
    private protected bool Spend(CurrencyType type, double price)
    {
        if (!Account.Pay(type, price)) return false;
        Visitor.Subject<MoneyAnswers>().Tell(type);
        return true;
    }
}

/// <summary>Finds out who answers what.</summary>
static class AnswerBook
{
    static readonly Dictionary<Type, MethodInfo> known = typeof(AnswerBook).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(Answers)))
        .SelectMany(type => type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly))
        .Where(method => method.GetParameters() is [var only] && only.ParameterType.IsSubclassOf(typeof(XProtocol)))
        .ToDictionary(method => method.GetParameters()[0].ParameterType);

    public static void Answer(Visitor visitor, XProtocol request)
    {
        if (!known.TryGetValue(request.GetType(), out var method))
        {
            visitor.Send(Refusal.Of(request, PACKET_RESULT.eNotOpen));
            return;
        }
        var subject = visitor.Subject(method.DeclaringType!);
        if (subject.NeedsAccount && visitor.Account == null) visitor.Send(Refusal.Of(request, PACKET_RESULT.eFAIL));
        else if (method.Invoke(subject, BindingFlags.DoNotWrapExceptions, null, [request], null) is XProtocol answer) visitor.Send(answer);
    }
}
