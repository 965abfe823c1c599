using System.Diagnostics;
using Hourgate.Desktop;
using Xunit;

namespace Hourgate.Tests.Desktop;

public class PlayerFolderTests
{
    /// <summary>The first player's game has his folder, and his other one begins beside it.</summary>
    /// <param name="passed">Seconds, before the other starts. Where they are fewer than none, the date was put back.</param>
    [Theory]
    [InlineData(false, 0, false, "nobody")] // who has clicked again, since he saw nothing yet
    [InlineData(true, 2, false, "2")]
    [InlineData(false, -3600, false, "2")]
    [InlineData(false, 0, true, "the first")]
    public void WhoeverStartsAnotherGameIsASecondPlayerOnceTheFirstOneShowsItself(bool shows, int passed, bool breaksOff, string player)
    {
        using var folder = new TemporaryFolder();
        var home = ("HOURGATE_HOME", folder.File("home"));
        using var first = Child.Start(Play, $"{shows}", home);
        try
        {
            Assert.Equal("the first", first.StandardOutput.ReadLine());
            var note = Path.Combine(folder.File("home"), "lock");
            File.SetLastWriteTimeUtc(note, File.GetLastWriteTimeUtc(note).AddSeconds(-passed));
            if (breaksOff) End(first);
            using var other = Child.Start(Play, "", home);
            Assert.Equal(player, other.StandardOutput.ReadLine());
            End(other);
        }
        finally
        {
            End(first);
        }
    }

    static void End(Process game)
    {
        game.Kill();
        game.WaitForExit();
    }

    static void Play(string shows)
    {
        using var folder = PlayerFolder.Take(null, out var isOpening);
        if (shows == "True") folder!.HasOpened();
        Console.WriteLine(isOpening ? "nobody" : folder!.Player ?? "the first");
        Thread.Sleep(Timeout.Infinite);
    }
}
