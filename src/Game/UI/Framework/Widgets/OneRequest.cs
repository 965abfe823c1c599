using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Lets a screen ask the server for one thing at a time. A single button is switched off until the answer; where many ask
/// for the same, or the button's look tells something else, a <see cref="RequestLock"/> does it unseen.
/// </summary>
static class OneRequest
{
    /// <summary>Switches the button off until its answer. Without a line it stays on, and the player is told.</summary>
    public static bool Lock(this UIButton? button)
    {
        if (!NetworkSession.Instant.MayPay()) return false;
        button.SetEnabled(false);
        return true;
    }

    /// <summary>Switches it on at any answer of that kind, and when the line is lost.</summary>
    public static void Unlock<TAnswer>(this Subscriptions events, params UIButton?[] buttons) where TAnswer : XProtocol
    {
        On();
        events.Add(NetworkEvent.Instance.On<TAnswer>(), _ => On());
        events.Add(NetworkSession.Instant.EventDisconnected, On);

        void On()
        {
            foreach (var button in buttons) button.SetEnabled(true);
        }
    }

    /// <inheritdoc cref="Unlock{TAnswer}(Subscriptions, UIButton?[])"/>
    public static void Unlock<TAnswer>(this Subscriptions events, RequestLock request) where TAnswer : XProtocol
    {
        events.Unlock(request);
        events.Add(NetworkEvent.Instance.On<TAnswer>(), _ => request.Unlock());
    }

    /// <summary>For whoever unlocks it himself when he hears the answer: a lost line brings none.</summary>
    public static void Unlock(this Subscriptions events, RequestLock request)
    {
        request.Unlock();
        events.Add(NetworkSession.Instant.EventDisconnected, request.Unlock);
    }
}
