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

    static void Work(string folder)
    {
        var log = new Log();
        using var running = new RunningLog(log, folder);
        log.Info("before");
        Terminal.Write("Listening");
        log.Info($"nobody types, {Terminal.Lines().Count()} lines");
    }
}
