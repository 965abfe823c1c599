/*
 * Checks the log: which sources reach the console, what goes to a file, and how lines are buffered
 * or skipped. Every line that passes the filters is handed to LogFile.Print, which the constructor
 * points at a list, so the tests compare that list with the lines they expect. The order of calls
 * matters, as registering, switching and focusing change what later writes do.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class LogFileTests : IDisposable
{
    readonly Host host = new();
    readonly List<string> read = [];

    public LogFileTests() => LogFile.Print = read.Add;

    public void Dispose() => host.Dispose();

    [Fact]
    public void SourcesAreSwitchedSinglyAndFocused()
    {
        // Any object can be a source; its type's name stands before the line. Two different types
        // keep the lines apart.
        var (session, keys) = (new List<int>(), new Version());
        LogFile.Write(session, "not registered");
        LogFile.Register(session);
        LogFile.Register(keys);
        LogFile.SetConsoleView(keys, false);
        LogFile.Write(keys, "hidden");
        LogFile.SetConsoleView(keys, true);
        LogFile.Write(keys, "seen");

        // Focus lets only this source through, so even a line without a source is held back.
        LogFile.SetConsoleFocus(session);
        LogFile.Write(keys, "out of focus");
        LogFile.Write("without a source");
        LogFile.Write(session, "in focus");
        LogFile.Unregister(session);
        LogFile.Write(session, "gone");

        Assert.Equal(["System.Version : seen", $"{typeof(List<int>)} : in focus"], read);
    }

    [Fact]
    public void ThoseWithLinesOfTheirOwnCanBeSwitchedFromTheStart()
    {
        // None of these is registered here, yet each can be switched. At first only NetworkSession
        // and AndroidKey print; the switches then turn that round.
        object[] sources = [PlayerSetting.Instant, NetworkSession.Instant, AndroidKey.Instant, host.SceneRoot.Add<UICollection>()];
        foreach (var source in sources) LogFile.Write(source, "here");
        foreach (var source in sources) LogFile.SetConsoleView(source, source is PlayerSetting or UICollection);
        foreach (var source in sources) LogFile.Write(source, "there");
        // Cuts the namespace off, leaving the class name and the text.
        Assert.Equal(["NetworkSession : here", "AndroidKey : here", "PlayerSetting : there", "UICollection : there"], read.Select(line => line.Split('.')[^1]));
    }

    [Fact]
    public void WhoeverHasAFileOfHisOwnFindsHisExceptionsThere()
    {
        using var folder = new TemporaryFolder();
        // Without a FilePath there is no file to write to, and the call must pass quietly.
        LogFile.WriteFileExceptionErrorLog("before");
        Assert.Equal("", LogFile.GetLogFileName);
        // The folder "own" does not exist yet and has to be made by the write.
        LogFile.FilePath = Path.Combine(folder.Path, "own", "mine.txt");
        LogFile.WriteFileExceptionErrorLog("after");
        Assert.Equal("mine.txt", LogFile.GetLogFileName);
        // The single line shows that "before" was not kept for later; something ending in a
        // bracket precedes the message.
        Assert.EndsWith(")after", Assert.Single(File.ReadAllLines(LogFile.FilePath)));
    }

    [Fact]
    public void PiecesComeAsOneLine()
    {
        // An empty buffer prints no line, neither before the first piece nor after the buffer has
        // been written out.
        LogFile.WriteBuffer();
        LogFile.PushBuffer("a");
        LogFile.PushBuffer("b");
        LogFile.WriteBuffer();
        LogFile.WriteBuffer();
        Assert.Equal(["ab"], read);
    }

    [Fact]
    public void LinesThatNobodyReadsAreNotPutTogether()
    {
        var made = 0;
        // Counts its calls, so made tells whether the interpolated text was really put together.
        string Packet() => $"packet {++made}";
        LogFile.Write($"Send {Packet()}, {1.5:f2}");
        // With no reader the holes in the string are not evaluated, so made stays 1. Arguments of
        // a log line must therefore have no effects the game relies on.
        LogFile.Print = null;
        LogFile.Write($"Send {Packet()}");
        Assert.Equal(["Send packet 1, 1.50"], read);
        Assert.Equal(1, made);
    }
}
