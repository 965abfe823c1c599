using System.Diagnostics;

namespace Hourgate.Dev;

/// <summary>Marks a method that measures something and yields its <see cref="Reading"/>s.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class BenchAttribute(string name) : NamedAttribute(name)
{
    /// <summary>Whether it takes too long for those who want to see all figures.</summary>
    public bool OnlyByName { get; set; }
}

/// <summary>A figure and its goal: at most that much, or at least.</summary>
sealed record Reading(string Name, double Value, string Unit, double Goal, bool AtLeast = false)
{
    public bool IsOk => AtLeast ? Value >= Goal : Value <= Goal;

    public override string ToString() => FormattableString.Invariant(
        $"{Name}, {Value:0.###}, {Unit}, {(AtLeast ? "at least" : "at most")} {Goal:0.###}, {(IsOk ? "ok" : "short")}");
}

/// <summary>Prints a line a figure.</summary>
static class Benches
{
    public static int Run(string[] names)
    {
        var found = Registry.Find<BenchAttribute>(names);
        if (names.Length == 0) found.RemoveAll(static one => one.Mark.OnlyByName);
        if (found.Count == 1)
        {
            foreach (var reading in found[0].Method.CreateDelegate<Func<IEnumerable<Reading>>>()()) Console.WriteLine(reading);
            return 0;
        }
        // Each in a process of its own: what one leaves compiled or allocated would flatter or burden the next.
        foreach (var (bench, _) in found)
        {
            using var process = Process.Start(Environment.ProcessPath!, [Environment.GetCommandLineArgs()[0], "bench", bench.Name]);
            process.WaitForExit();
            if (process.ExitCode != 0) return process.ExitCode;
        }
        return 0;
    }

    /// <summary>How long something takes while nothing else disturbs it.</summary>
    public static double Microseconds(Action work) => Microseconds([work])[0];

    /// <summary>How long each of several takes, to compare: in turns, so that whatever else the machine does burdens them all.</summary>
    public static double[] Microseconds(params Action[] works)
    {
        var best = Array.ConvertAll(works, _ => double.MaxValue);
        for (var round = 0; round < 20; round++)
            for (var i = 0; i < works.Length; i++) best[i] = Math.Min(best[i], Mean(works[i]));
        return best;
    }

    static double Mean(Action work)
    {
        var (count, watch) = (0, Stopwatch.StartNew());
        for (; watch.ElapsedMilliseconds < 50; count += 100)
            for (var i = 0; i < 100; i++) work();
        return watch.Elapsed.TotalMicroseconds / count;
    }

    /// <summary>The bytes that each of a thousand frames allocates, the least first.</summary>
    public static long[] Allocated(Action frame)
    {
        var bytes = new long[1000];
        for (var i = 0; i < bytes.Length; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            frame();
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(bytes);
        return bytes;
    }
}
