/*
 * Two benches on what the server stores, both by renaming a player over and over. One times each
 * rename until its answer. The other kills server processes amid renames, starts each anew on the
 * same folder, and checks that the last answered name still leads to the same player. Every lane
 * there has its own host, folder and player, and the lanes share only the two counters, which they
 * raise with Interlocked.
 */
using System.Diagnostics;
using Hourgate.Engine;

namespace Hourgate.Dev;

/// <summary>What the server keeps: how fast, and whether all of it outlives a kill.</summary>
static class KillBench
{
    const int Kills = 1000;

    [Bench("saving")]
    static IEnumerable<Reading> Measure()
    {
        const int requests = 500;
        using var host = NewHost();
        using var home = new BriefServer();
        host.Enter();
        using var line = new ServerLine(home.Server.Port, "bench");
        line.Open("");
        var times = new List<double>();
        for (var i = 0; i < requests; i++)
        {
            var watch = Stopwatch.StartNew();
            line.Rename($"bench-{i}");
            times.Add(watch.Elapsed.TotalMilliseconds);
        }
        times.Sort();
        yield return new("a request that the server has to keep", times[requests / 2], "ms", 5);
        // Index 475 of 500, so 24 requests took at least as long.
        yield return new("the slowest of twenty", times[requests * 19 / 20], "ms", 20);
    }

    [Bench("kills")]
    static IEnumerable<Reading> Kill()
    {
        var lanes = Environment.ProcessorCount;
        var lost = 0;
        var told = 0L;
        Parallel.For(0, lanes, new() { MaxDegreeOfParallelism = lanes }, lane =>
        {
            using var host = NewHost();
            var folder = Directory.CreateTempSubdirectory("hourgate-").FullName;
            var (session, random) = (0, new Random(lane));
            string? player = null;
            // Deals the kills out among the lanes: with 8 of them, lane 0 takes 0, 8, 16 and so
            // on, 125 of the 1,000.
            for (var kill = lane; kill < Kills; kill += lanes)
            {
                using var server = new ServerProcess(folder);
                using (var line = new ServerLine(server.Port, $"lane-{lane}"))
                {
                    // On the first round no kill is pending yet, so the player and his first name
                    // are answered before any can strike.
                    if (player == null)
                    {
                        player = line.Open("");
                        line.Rename($"lane-{session}");
                    }
                    // The last request may have been kept without an answer.
                    else if (line.Open($"lane-{session}") != player && line.Open($"lane-{++session}") != player) Interlocked.Increment(ref lost);
                    var end = Task.Delay(random.Next(100)).ContinueWith(_ => server.Process.Kill(), TaskScheduler.Default);
                    try
                    {
                        // The session rises only after the rename has returned, so it stays the
                        // last answered one when the kill breaks the loop. The name in flight is
                        // then one higher, which the next round tries second.
                        for (; ; session++, Interlocked.Increment(ref told)) line.Rename($"lane-{session + 1}");
                    }
                    catch (IOException)
                    {
                        // Killed.
                    }
                    end.Wait();
                }
                // The next round opens the same folder, so the killed process has to be gone
                // first.
                server.Process.WaitForExit();
            }
            Directory.Delete(folder, recursive: true);
        });
        yield return new($"progress lost by {Kills:N0} kills of the server amid {told:N0} requests", lost, "", 0);
    }

    /// <summary>Each thread needs the settings that client and server share.</summary>
    internal static Host NewHost()
    {
        var host = new Host();
        host.Assets.Root = Scenes.BuiltContent;
        return host;
    }
}
