using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>
/// The server inside the game, on a thread of its own, for this machine only. Of several games of one player the one that has
/// the accounts runs it for all; when that ends, the next takes over. All make room for a server that runs alone: others may need that.
/// </summary>
public sealed class HomeServer : IDisposable
{
    /// <summary>The game's first pictures come first: they keep all of the processor busy. By now the title shows.</summary>
    const int FirstFrames = 20;

    /// <summary>How often it looks what other servers do.</summary>
    static readonly TimeSpan Pause = TimeSpan.FromSeconds(1);

    readonly Host client;
    readonly string accounts;
    readonly Func<GameServer> open;
    readonly Thread thread;
    readonly ManualResetEventSlim ending = new();
    volatile GameServer? server;
    Whereabouts? known;

    /// <param name="accounts">The folder that has them.</param>
    /// <param name="open">Makes a server of them, and of the web.</param>
    public HomeServer(Host client, string accounts, Func<GameServer> open)
    {
        (this.client, this.accounts, this.open) = (client, accounts, open);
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
        for (; !ending.IsSet; ending.Wait(Pause))
        {
            try
            {
                using (server = open())
                {
                    LeadTheClient();
                    using var look = new Timer(_ => MakeRoom(), null, Pause, Pause);
                    if (!ending.IsSet) server.Run();
                }
            }
            catch (AccountsInUseException)
            {
                LeadTheClient();
            }
            catch (Exception e)
            {
                client.Log.ErrorOnce($"the game's own server doesn't start ({e.Message})", e);
                var text = e is NewerAccountsException ? OwnServer.KeptByNewer : SafeFile.IsFull(e) ? "disk.full" : SafeFile.IsRefused(e) ? "server.refused" : "server.fails";
                client.Post(() => PlayerSetting.Instant.OwnServer.Failure = text);
            }
        }
    }

    void MakeRoom()
    {
        if (Storage.IsWanted(accounts)) server?.Stop();
    }

    /// <summary>Tells the client where the server is, whoever runs it, if it doesn't know yet.</summary>
    void LeadTheClient()
    {
        if (Whereabouts.Read(accounts) is not { } place || place == known) return;
        known = place;
        client.Post(() =>
        {
            var (setting, own) = (PlayerSetting.Instant.Server, PlayerSetting.Instant.OwnServer);
            (setting.Address, setting.Port, setting.WebPort, setting.IsOwn) = (place.Address, place.Port, place.WebPort, true);
            own.Failure = null;
            if (own.IsOpen) NetworkSession.Instant.ReConnect();
            own.IsOpen = true; // the title waits for it
        });
    }
}
