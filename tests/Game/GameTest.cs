using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Tests.Engine;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>The whole game without a window, and a player. It must have found nothing to complain about at the end.</summary>
public abstract class GameTest : IDisposable
{
    protected readonly Host host = new();
    protected readonly Player player;

    /// <summary>What the game has logged. Those that a test expects it takes out.</summary>
    protected readonly List<string> complaints = [];

    protected GameTest()
    {
        host.Log.Written += (_, text) => complaints.Add(text);
        host.LoadGame(BuiltGame.Content);
        PlayerSetting.Instant.Server.Web = ""; // nobody serves pictures, unless a test does
        host.Layouts.AddComponents(typeof(GameTest).Assembly);
        player = new(host);
    }

    public void Dispose()
    {
        Assert.Empty(complaints);
        host.Dispose();
    }

    /// <summary>Puts up a layout that a test has written.</summary>
    protected Node Build(string layout)
    {
        host.Layouts.Register("Test", layout);
        var node = host.Layouts.Find("Test")!.Build(host.SceneRoot);
        host.Step();
        return node;
    }
}
