using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Buttons that ask the server for something once at a time.</summary>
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
}
