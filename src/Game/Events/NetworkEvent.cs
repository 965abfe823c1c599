using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Tells the whole game of what the server says: <c>Events.Add(NetworkEvent.Instance.On&lt;rs_char_add&gt;(), OnAdded)</c>.
/// The models hear of it first, so screens find them up to date.
/// </summary>
public sealed class NetworkEvent
{
    readonly Dictionary<Type, object> lists = [];

    public static NetworkEvent Instance => Session.Event;

    public Handlers<T> On<T>() where T : XProtocol
    {
        if (lists.GetValueOrDefault(typeof(T)) is Handlers<T> known) return known;
        var made = new Handlers<T>();
        lists.Add(typeof(T), made);
        return made;
    }

    public void Call<T>(T message) where T : XProtocol
    {
        if (lists.GetValueOrDefault(typeof(T)) is Handlers<T> handlers) handlers.Call(message.Name, message);
    }
}
