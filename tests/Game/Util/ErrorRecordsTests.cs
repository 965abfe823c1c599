/*
 * Checks the text files in which ErrorRecords keeps errors logged through a host. The constructor
 * opens a temporary user folder before it calls Keep, and each test then logs errors, moves the
 * host's clock and reads the folder through Files. File names carry the clock's second, so the
 * clock decides which errors share a file.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class ErrorRecordsTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly Host host = new(); // its clock starts at 9:00 on 5 January 2026

    public ErrorRecordsTests()
    {
        host.OpenUserFolder(folder.Path);
        ErrorRecords.Keep(host);
    }

    /// <summary>
    /// Empty while the folder does not exist yet. The time in the names has a fixed width, so
    /// ordinal order is also order of time.
    /// </summary>
    string[] Files => Directory.Exists(folder.File("Log")) ? [.. Directory.GetFiles(folder.File("Log")).Order(StringComparer.Ordinal)] : [];

    public void Dispose()
    {
        host.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void ErrorsOfOneSecondShareAFile()
    {
        // Four and a half hours after 9:00. The file name uses the 24-hour clock (133007), the
        // entries inside a 12-hour one with milliseconds cut, not rounded: 7.1235 becomes 07.123.
        host.Clock.Skip(4.5 * 3600 + 7.1235); // 13:30:07
        host.Log.Info("all is well");
        host.Log.Warning("nearly");
        Assert.Empty(Files);

        host.Log.Error("no such knight");
        host.Log.Error("a hook failed", new InvalidOperationException("because"));
        Assert.Equal(["OrrinStackTrace_20260105133007.txt"], Files.Select(Path.GetFileName));

        var text = File.ReadAllText(Files[0]);
        Assert.StartsWith("(01:30/07.123)\n[Orrin Log Event - Error]\nConditon : no such knight\nStackTrace :\n", text);
        Assert.Contains($"StackTrace :\n\nDeclaringType : {nameof(ErrorRecordsTests)}\n", text); // the caller comes first
        Assert.Contains("-------- --------\n(01:30/07.123)\n[Orrin Log Event - Exception]\nConditon : a hook failed\n", text);
        Assert.EndsWith("System.InvalidOperationException: because\n", text);
    }

    [Fact]
    public void NoRecordOfAnotherThreadIsLost()
    {
        // The clock stands still meanwhile, so all 40 errors must end up in one file, in any
        // order.
        Parallel.For(0, 40, i => host.Log.Error($"error {i};"));
        var text = File.ReadAllText(Assert.Single(Files));
        Assert.All(Enumerable.Range(0, 40), i => Assert.Contains($"error {i};", text));
    }

    [Fact]
    public void AnErrorOnEveryFrameLeavesRoomOnTheDisk()
    {
        // One error a second from 9:00:00 to 12:59:59 could make 14,400 files. Just 100 remain,
        // and the newest is from 12:00:59, so later errors of that hour made no new file.
        for (var second = 0; second < 4 * 3600; second++)
        {
            host.Log.Error("again");
            host.Clock.Skip(1);
        }
        Assert.Equal(100, Files.Length);
        Assert.EndsWith("_20260105120059.txt", Files[^1]); // the last hour's first minute
    }
}
