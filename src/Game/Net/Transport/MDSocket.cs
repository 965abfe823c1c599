using System.Net.Sockets;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The client's way to one server at a time. What other threads do is told only within <see cref="Pump"/>, once a frame.
/// </summary>
public sealed class MDSocket(Host host) : IDisposable
{
    CancellationTokenSource? attempt;
    Task<Socket>? connecting;
    Connection? connection;

    public readonly Handlers ConnectedEvent = new(), ConnectFailedEvent = new(), DisconnectedEvent = new();

    /// <summary>Connecting gives up after this time; a server behind a firewall would keep it waiting for minutes.</summary>
    public TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(10);

    public bool IsConnected => connection is { End: null };
    public bool IsConnecting => connecting != null;

    /// <summary>The attempt to connect, for those who wait for its end.</summary>
    public Task? Attempt => connecting;

    /// <summary>The one that lasts, or has just ended and isn't reported yet.</summary>
    public Connection? Connection => connection;

    /// <summary>Begins anew: whatever there was is closed, and nobody hears of it.</summary>
    public void Connect(string host, int port)
    {
        Dispose();
        attempt = new(Patience);
        connecting = Lines.Open(host, port, attempt.Token);
    }

    /// <summary>Ends the connection, which is told in the next frame.</summary>
    public void Disconnect() => connection?.Dispose();

    public void Send(MDPacket packet) => connection!.Send(packet);

    public bool TryTake(out MDPacket packet)
    {
        packet = null!;
        return connection?.TryTake(out packet) == true;
    }

    public void Pump()
    {
        if (connecting is { IsCompleted: true } done)
        {
            connecting = null;
            var made = done.IsCompletedSuccessfully ? new Connection(done.Result) : null;
            // A server that is about to end takes a connection and drops it without a word.
            if (made is { End: null } or { HasReceived: true })
            {
                connection = made;
                ConnectedEvent.Call("the connection");
            }
            else
            {
                host.Log.Info($"No connection: {made?.End ?? done.Exception?.InnerException?.Message ?? "no answer in time"}");
                ConnectFailedEvent.Call("the connection");
            }
        }
        // What came before the end is handled first.
        if (connection is { End: { } reason, HasReceived: false } lost)
        {
            connection = null;
            if (lost.IsBroken) host.Log.Warning($"The server sends {reason}: connection closed");
            else host.Log.Info($"Connection lost: {reason}");
            DisconnectedEvent.Call("the connection");
        }
    }

    /// <summary>Closes all without a word.</summary>
    public void Dispose()
    {
        attempt?.Cancel();
        // An attempt that succeeds in this very moment leaves a socket behind.
        connecting?.ContinueWith(static done => done.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
        connecting = null;
        connection?.Dispose();
        connection = null;
    }
}
