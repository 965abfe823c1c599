using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Shows that the server is asked. That nobody asks twice the session sees to; a screen only says which of its buttons are off
/// meanwhile.
/// </summary>
static class BusyButtons
{
    /// <summary>The buttons are off while the answer to such a request is due, whatever else switches them on.</summary>
    public static void Busy<TRequest>(this Subscriptions events, params UIButton?[] buttons) where TRequest : XProtocol
    {
        Show();
        events.Add(Session.DueChanged, Show);

        void Show()
        {
            var isDue = Session.IsDue<TRequest>();
            foreach (var button in buttons) button?.IsBusy = isDue;
        }
    }
}
