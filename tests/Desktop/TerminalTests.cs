/*
 * Starts child processes that write through Terminal while their terminal is gone or nobody reads
 * from it. Work and Count are what the children run; the tests judge them by exit code, log and
 * output.
 */
using Hourgate.Desktop;
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Desktop;

public class TerminalTests
{
    [Fact]
    public void AProgramOutlivesItsTerminalAndGoesOnWithItsLog()
    {
        if (OperatingSystem.IsWindows()) return; // has neither nohup nor its files
        using var folder = new TemporaryFolder();
        using var child = Child.StartWithoutTerminal(Work, folder.Path);
        child.WaitForExit();

        Assert.Equal(0, child.ExitCode);
        Assert.EndsWith("Info: nobody types, 0 lines\n", File.ReadAllText(Path.Combine(folder.Path, "log.txt")));
    }

    /// <summary>Until somebody presses a key it takes no more than the system keeps for it.</summary>
    [Fact]
    public void WhoeverWritesToATerminalThatStandsStillGoesOn()
    {
        using var child = Child.Start(Count, "100000");
        // Waits before reading anything, so that the pipe fills up and the child has to cope with
        // it.
        var hasEnded = child.WaitForExit(RealTime.Patience);
        child.Kill();
        Assert.True(hasEnded);
        // Drops what follows the last line break: nothing, or a line cut short. Lines may be
        // missing at the end, but not in between.
        var lines = child.StandardOutput.ReadToEnd().Split(Environment.NewLine)[..^1];
        Assert.NotEmpty(lines);
        Assert.Equal(Enumerable.Range(0, lines.Length).Select(number => $"{number}"), lines);
    }

    static void Count(string lines)
    {
        for (var number = 0; number < int.Parse(lines); number++) Terminal.Write($"{number}");
    }

    static void Work(string folder)
    {
        var log = new Log();
        using var running = new RunningLog(log, folder);
        log.Info("before");
        Terminal.Write("Listening");
        log.Info($"nobody types, {Terminal.Lines().Count()} lines");
    }
}
