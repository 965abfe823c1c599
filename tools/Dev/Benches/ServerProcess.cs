using System.Diagnostics;
using System.Globalization;
using Hourgate.Engine;
using Hourgate.Server;

namespace Hourgate.Dev;

/// <summary>A server in a process of its own, which can be killed, and whose memory is no one else's.</summary>
sealed class ServerProcess : IDisposable
{
    public ServerProcess(string folder)
    {
        Process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Environment.GetCommandLineArgs()[0], "serve", folder]) { RedirectStandardOutput = true, RedirectStandardInput = true })!;
        (Port, Web) = (ReadPort(), ReadPort());
    }

    public Process Process { get; }
    public int Port { get; }

    /// <summary>The port of its patches.</summary>
    public int Web { get; }

    /// <summary>What runs in that process.</summary>
    public static int Serve(string folder)
    {
        using var server = new GameServer(Scenes.BuiltContent, folder, clock: new Clock(followsSystem: true));
        Console.WriteLine(server.Port);
        Console.WriteLine(server.ServeWeb());
        // Whoever started it may be gone.
        Task.Run(Console.In.ReadToEnd).ContinueWith(_ => server.Stop(), TaskScheduler.Default);
        server.Run();
        return 0;
    }

    public void Dispose()
    {
        Process.Kill();
        Process.WaitForExit();
        Process.Dispose();
    }

    int ReadPort() => int.Parse(Process.StandardOutput.ReadLine()!, CultureInfo.InvariantCulture);
}
