/*
 * Runs the project's own ClearPublished target on a folder that looks like an earlier publication,
 * then checks which files are left and what the build printed. The list in
 * Hourgate.Desktop.files.txt tells the game's files from those of others.
 */
using System.Diagnostics;
using Xunit;

namespace Hourgate.Tests.Desktop;

public class PublishedTests
{
    [Fact]
    public void PublishingAgainTakesOnlyTheGamesOwnFilesAndTellsWhereItsServerWas()
    {
        using var folder = new TemporaryFolder();
        string[] own = ["Hourgate", "game/SDL2.dll", "game/content/Table/Old.bytes"];
        string[] others = ["another.dll", "content/another.txt", "game/another.dll", "game/home/server/player-1001.json"];
        foreach (var file in own.Concat(others)) folder.Write(file, "");
        folder.Write("game/Hourgate.Desktop.files.txt", string.Join('\n', own));
        folder.Write("game/content/server.txt", "address = tower\npasscode = sesame");

        var project = Path.Combine(BuiltGame.Root, "src", "Desktop");
        using var build = Process.Start(new ProcessStartInfo("dotnet", ["msbuild", project, "-t:ClearPublished", $"-p:PublishDir={folder.Path}/"]) { RedirectStandardOutput = true })!;
        // Reads until the build closes its output, so the files are looked at only after its work.
        var output = build.StandardOutput.ReadToEnd();

        Assert.Equal(others, others.Where(file => File.Exists(folder.File(file))));
        Assert.DoesNotContain(own, file => File.Exists(folder.File(file)));
        Assert.Contains("what was there: address = tower [", output);
    }
}
