using System.Net;
using System.Net.Sockets;
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;

namespace Hourgate.Desktop;

/// <summary>Runs servers as this installation wants them: its content, its accounts, its words.</summary>
static class Serving
{
    /// <summary>Seconds that open games may take to make room, on a busy machine.</summary>
    const double Patience = 10;

    /// <summary>All games of a player have their accounts in one place, whichever of them runs the server.</summary>
    public static string Accounts => Path.Combine(PlayerFolder.First, "server");

    /// <summary>A file in which a player replaces what server.txt of the content says.</summary>
    static string OwnSetting => Path.Combine(PlayerFolder.First, ServerSetting.FileName);

    public static void ApplyOwnSetting(Host host) => PlayerSetting.Instant.Server.Apply(OwnSetting, host.Log);

    /// <param name="address">
    /// None for the server inside a game: it takes two ports of this machine that nobody uses, and makes room for one with an address.
    /// That has the web on the next port.
    /// </param>
    /// <param name="listen">Gets its log as soon as the accounts are its own.</param>
    public static GameServer Open(IPEndPoint? address, Action<Log> listen)
    {
        var server = new GameServer(Shipped.Folder, Accounts, address, new Clock(followsSystem: true), patience: address == null ? 0 : Patience);
        listen(server.Host.Log);
        ApplyOwnSetting(server.Host);
        try
        {
            server.ServeWeb(address == null ? null : new(address.Address, server.Port + 1));
            return server;
        }
        catch
        {
            server.Dispose();
            throw;
        }
    }

    /// <summary>Runs a server alone, told what to do at the console. Answers why none can run here, if so.</summary>
    /// <param name="logs">Whether it also prints what is said.</param>
    public static string? Run(IPEndPoint? address, bool logs)
    {
        RunningLog? log = null;
        try
        {
            using var server = Open(address ?? new(IPAddress.Loopback, Port()), its => log = new(its, Accounts));
            if (logs) LogFile.Print = Terminal.Write;
            Terminal.Write($"Listening on {server.Address}. \"help\" lists what can be typed here.");
            new Thread(() => Listen(server)) { IsBackground = true }.Start();
            server.Run();
            return null;
        }
        catch (Exception e) when (e is SocketException or IOException or UnauthorizedAccessException)
        {
            return $"No server here: {e.Message}";
        }
        finally
        {
            log?.Dispose();
        }
    }

    static int Port()
    {
        using var host = new Host();
        host.Assets.Root = Shipped.Folder;
        ApplyOwnSetting(host);
        return PlayerSetting.Instant.Server.Port;
    }

    // Without anybody to type the server runs until it is killed.
    static void Listen(GameServer server)
    {
        var commands = new Commands(server);
        foreach (var line in Terminal.Lines()) server.Post(() => Terminal.Write(commands.Run(line)));
    }
}
