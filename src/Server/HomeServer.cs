using System.Net.Sockets;
using Hourgate.Engine;

namespace Hourgate.Server;

/// <summary>
/// The server inside the game, on a thread of its own, for this machine only. Of several games on one machine one runs
/// it for all; when that ends, the next takes over with the same accounts.
/// </summary>
public sealed class HomeServer : IDisposable
{
    /// <summary>The game's first pictures come first: they keep all of the processor busy.</summary>
    const int FirstFrames = 50;

    readonly Host client;
    readonly Func<GameServer> open;
    readonly Action ready;
    readonly Thread thread;
    readonly ManualResetEventSlim ending = new();
    volatile GameServer? server;

    /// <param name="open">Makes the server; it fails while another has its address or its accounts.</param>
    /// <param name="ready">Runs on the client's thread once there is a server, and again when this one has taken over.</param>
    public HomeServer(Host client, Func<GameServer> open, Action ready)
    {
        (this.client, this.open, this.ready) = (client, open, ready);
        thread = new(Work) { IsBackground = true, Name = "Server" };
        thread.Start();
    }

    public void Dispose()
    {
        ending.Set();
        server?.Stop();
        thread.Join();
    }

    void Work()
    {
        while (client.Clock.Frame < FirstFrames && !ending.Wait(20)) { }
        for (var isFirst = true; !ending.IsSet; isFirst = false)
        {
            try
            {
                using (server = open())
                {
                    client.Post(ready);
                    if (!ending.IsSet) server.Run();
                }
                return;
            }
            catch (Exception e) when (e is SocketException or IOException or UnauthorizedAccessException)
            {
                if (isFirst)
                {
                    client.Log.Info($"No server of our own, so we join the one that is there: {e.Message}");
                    client.Post(ready);
                }
            }
            ending.Wait(TimeSpan.FromSeconds(1));
        }
    }
}
