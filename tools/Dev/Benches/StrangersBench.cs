/*
 * Measures how slowly a server in its own process answers one player while five kinds of strangers
 * crowd it, each from its own thread. Measure starts them through Begin, lets Play time the
 * player, then cancels their shared token and waits for them before it reads the server's memory
 * and files. Each stranger looks at that token between its rounds. The server must still run when
 * its memory is read, and be gone before its folder is deleted.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>What a player notices of all that strangers do to his server at once.</summary>
static class StrangersBench
{
    const int Seconds = 30, SilentLines = 300, HalfQuestions = 300, Devices = 1000, Guests = 200;

    [Bench("strangers")]
    static IEnumerable<Reading> Measure()
    {
        var folder = Directory.CreateTempSubdirectory("hourgate-").FullName;
        GuildBench.Found(folder, GuildBench.Many);
        using var host = KillBench.NewHost();
        double slowest, memory, world;
        using (var server = new ServerProcess(folder))
        {
            // The result is dropped: this round only warms the server up, so that first-time costs
            // don't count as the slowest answer.
            Play(server, "before", 1); // the server has been running for long
            using var end = new CancellationTokenSource();
            Task[] strangers =
            [
                Begin(() => Crowd(server.Port, SilentLines, "", end.Token)),
                Begin(() => Crowd(server.Web, HalfQuestions, "GET /cor", end.Token)),
                Begin(() => AskTooMuch(server.Port, end.Token)),
                Begin(() => RegisterDevices(server.Port, end.Token)),
                Begin(() => AskAndNeverRead(server.Port, end.Token)),
            ];
            // Gives the strangers a second to gather before the player is timed.
            Thread.Sleep(1000);
            slowest = Play(server, "player", Seconds);
            end.Cancel();
            // Throws if a stranger broke off with an exception, so no figures are reported for a
            // server that had less to bear than intended.
            Task.WaitAll(strangers);
            // Process keeps the figures it has read; without this the peak could be an older one.
            server.Process.Refresh();
            memory = server.Process.PeakWorkingSet64 / 1e6;
            // Sorts by what stands before the first hyphen: "player-7" counts as "player" and is
            // left out. Folders below this one aren't looked into.
            world = Directory.GetFiles(folder).Where(file => Path.GetFileName(file).Split('-')[0] is not ("player" or "guild")).Sum(file => new FileInfo(file).Length) / 1e6;
        }
        Directory.Delete(folder, recursive: true);
        yield return new("a server among strangers, its slowest answer to a player", slowest, "ms", 200);
        yield return new("its memory at most", memory, "MB", 300);
        yield return new("all that it keeps but accounts and guilds", world, "MB", 1);
    }

    /// <summary>Logs in, and asks for this and that. Answers how many milliseconds the slowest answer took.</summary>
    static double Play(ServerProcess server, string name, int seconds)
    {
        // The time limit covers the web request and the login too, but is only checked between
        // rounds, so a round that has begun is finished. The pause between rounds isn't part of
        // any answer's time.
        using var web = new HttpClient();
        var (slowest, played) = (0.0, Stopwatch.StartNew());
        Time(() => web.GetStringAsync($"http://127.0.0.1:{server.Web}/{PatchAddress.Root}/{PatchAddress.ConnectFolder}/any.php").Wait());
        ServerLine line = null!;
        Time(() => line = new(server.Port, name));
        using (line)
        {
            Time(() => line.Open(""));
            for (var i = 0; played.Elapsed.TotalSeconds < seconds; i++, Thread.Sleep(10))
            {
                // A new number each round makes every rename a real change: player-0, player-1 and
                // so on.
                Time(() => line.Rename($"{name}-{i}"));
                Time(() => line.Ask<rs_stageranklist>(new rq_stageranklist { count = 100 }));
                Time(() => line.Ask<rs_guildlist>(new rq_guildlist { count = 100 }));
            }
        }
        return slowest;

        void Time(Action ask)
        {
            var watch = Stopwatch.StartNew();
            ask();
            slowest = Math.Max(slowest, watch.Elapsed.TotalMilliseconds);
        }
    }

    /// <summary>Keeps so many lines open that say only this. Those that were closed come again after a second.</summary>
    static void Crowd(int port, int count, string words, CancellationToken end)
    {
        var lines = new List<Socket>();
        for (; !end.IsCancellationRequested; end.WaitHandle.WaitOne(1000))
        {
            // FindAll returns a list of its own, so lines can be removed from the other during the
            // loop.
            foreach (var line in lines.FindAll(HasEnded))
            {
                lines.Remove(line);
                line.Dispose();
            }
            while (lines.Count < count) lines.Add(Say(port, Encoding.ASCII.GetBytes(words)));
        }
        foreach (var line in lines) line.Dispose();
    }

    /// <summary>
    /// A closed line polls as readable and then receives 0 bytes. Whatever else has arrived is read
    /// and thrown away first, so an answer before the end doesn't hide it; a reset shows as an
    /// exception.
    /// </summary>
    static bool HasEnded(Socket line)
    {
        var buffer = new byte[1024];
        try
        {
            while (line.Poll(0, SelectMode.SelectRead))
                if (line.Receive(buffer) == 0) return true;
            return false;
        }
        catch (SocketException)
        {
            return true;
        }
    }

    /// <summary>Asks each second for what is longer than a frame: even its refusal repeats the name.</summary>
    static void AskTooMuch(int port, CancellationToken end)
    {
        // The frame is built once, and goes out on a new line each second.
        var request = new rq_change_nickname { nickname = new('x', MDPacket.SIZE - 8) }.ToPacket().Frame.ToArray();
        while (!end.IsCancellationRequested)
            using (Say(port, request)) end.WaitHandle.WaitOne(1000);
    }

    /// <summary>
    /// Each serial is tried once and its line closed at once. One that is refused is skipped, not
    /// repeated.
    /// </summary>
    static void RegisterDevices(int port, CancellationToken end)
    {
        for (var i = 0; i < Devices && !end.IsCancellationRequested; i++) Meet(port, $"device-{i}")?.Dispose();
    }

    /// <summary>Guests who want to know all rankings, and look at none.</summary>
    static void AskAndNeverRead(int port, CancellationToken end)
    {
        var guests = new List<ServerLine>();
        for (; !end.IsCancellationRequested; end.WaitHandle.WaitOne(1))
        {
            // At most one guest joins per round. A refused one leaves the count as it was, so with
            // 3 guests "guest-3" is tried until it gets in.
            if (guests.Count < Guests && Meet(port, $"guest-{guests.Count}", logsIn: true) is { } guest) guests.Add(guest);
            foreach (var one in guests) one.Pester(new rq_stageranklist { count = 100 });
        }
        foreach (var guest in guests) guest.Dispose();
    }

    /// <summary>
    /// The caller owns the socket and must dispose it. A refused connection throws, and so ends the
    /// stranger that asked.
    /// </summary>
    static Socket Say(int port, byte[] words)
    {
        var line = new Socket(SocketType.Stream, ProtocolType.Tcp);
        line.Connect(IPAddress.Loopback, port);
        line.Send(words);
        return line;
    }

    /// <summary>None if the server has no place for one more stranger, or gives it to another before he has logged in.</summary>
    static ServerLine? Meet(int port, string serial, bool logsIn = false)
    {
        // Declared outside the try, so that a line that opened but failed to log in is closed. It
        // is still null if opening itself failed.
        ServerLine? line = null;
        try
        {
            line = new(port, serial);
            if (logsIn) line.Open("");
            return line;
        }
        catch (IOException)
        {
            line?.Dispose();
            return null;
        }
    }

    /// <summary>
    /// These works block for the whole measurement, so LongRunning asks for a thread outside the
    /// pool. Each has a host of its own, made and disposed on that thread.
    /// </summary>
    static Task Begin(Action work) => Task.Factory.StartNew(() =>
    {
        using var host = KillBench.NewHost();
        work();
    }, TaskCreationOptions.LongRunning);
}
