/*
 * Feeds frames from one FrameNoise first to FrameCutter and the message readers in this process,
 * then over loopback to a BriefServer. Take sorts the outcome: InvalidDataException is the proper
 * refusal, anything else thrown counts as a failure, and the limit for those is 0. AtTheServer
 * goes on with the same noise, and judges the server by its log: errors, and lines per connection.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>What nonsense does to client and server: nothing but cost the sender his connection.</summary>
static class NoiseBench
{
    [Bench("noise")]
    static IEnumerable<Reading> Measure()
    {
        const int frames = 1_000_000;
        var noise = new FrameNoise(1);
        var (refused, failures) = (0, 0);
        Take(10_000); // everything that is made once
        var before = GC.GetTotalMemory(forceFullCollection: true);
        var watch = Stopwatch.StartNew();
        Take(frames);
        yield return new($"a million frames, {refused:N0} of them refused, {watch.Elapsed.TotalSeconds:0} s: failures", failures, "", 0);
        yield return new("memory that they leave behind", (GC.GetTotalMemory(forceFullCollection: true) - before) / 1048576.0, "MB", 1);
        foreach (var reading in AtTheServer(noise)) yield return reading;

        void Take(int count)
        {
            for (; count > 0; count--)
            {
                try
                {
                    // A command without a kind isn't read, but its packet is freed all the same.
                    FrameCutter.Cut(noise.Next(), static packet =>
                    {
                        MessageKind.Find(packet.Cmd)?.Make().Read(packet);
                        packet.Free();
                    });
                }
                catch (InvalidDataException)
                {
                    refused++;
                }
                catch (Exception e)
                {
                    // The first failure is printed in full; the rest are just counted.
                    if (failures++ == 0) Console.WriteLine(e);
                }
            }
        }
    }

    static IEnumerable<Reading> AtTheServer(FrameNoise noise)
    {
        const int connections = 2000;
        var (lines, errors) = (0, 0);
        using var home = new BriefServer();
        home.Server.Host.Log.Written += (level, text) =>
        {
            // Interlocked, so that lines logged by several threads at once are all counted.
            Interlocked.Increment(ref lines);
            if (level == LogLevel.Error && Interlocked.Increment(ref errors) == 1) Console.WriteLine(text);
        };
        var watch = Stopwatch.StartNew();
        var buffer = new byte[4096];
        for (var i = 0; i < connections; i++)
        {
            // A server that keeps the line open for 5 s without a word ends the bench, as the
            // filter below lets a timeout through.
            using var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = 5000 };
            socket.Connect(IPAddress.Loopback, home.Server.Port);
            // Until the server has had enough.
            try
            {
                for (var sent = 0; sent < 50; sent++) socket.Send(noise.Next());
                socket.Shutdown(SocketShutdown.Send);
                // Receive gives 0 once the server has closed its side, so replies are read off
                // until then.
                while (socket.Receive(buffer) > 0) { }
            }
            catch (SocketException e) when (e.SocketErrorCode != SocketError.TimedOut)
            {
                // It has closed the line.
            }
        }
        yield return new($"{connections:N0} connections full of nonsense, {watch.Elapsed.TotalSeconds:0} s: errors of the server", errors, "", 0);
        yield return new("lines in its log, for each", (double)lines / connections, "", 1);
    }
}
