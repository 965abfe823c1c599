using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Tests.Server;

/// <summary>A client without a window, played by a test.</summary>
sealed class OnlineClient : IDisposable
{
    readonly OnlineGame game;

    /// <summary>What client and server have said, as the client's log has it.</summary>
    public readonly List<string> Talk = [];

    public OnlineClient(OnlineGame game)
    {
        this.game = game;
        Host = new();
        LogFile.Print = Talk.Add;
        Host.LoadGame(BuiltGame.Content);
        PlayerSetting.Instant.ServerPort = game.Port;
        NetworkSession.Instant.Initialize();
        K75NetData.Instant.Initialize();
        AppInstance.Instant.AttachNetworkEvent(Session);
    }

    public Host Host { get; }
    public MDSocket Line => Session.Socket.Line;

    public NetworkSession Session => Mine(() => NetworkSession.Instant);
    public K75ModelManager Models => Mine(() => K75ModelManager.Instant);

    /// <summary>The conversation so far: "-> OPEN_SESSION" is the client's, "&lt;- OPEN_SESSION" the server's.</summary>
    public IEnumerable<string> Said() => Talk.Where(line => line.Contains(" Packet : "))
        .Select(line => line.Replace("Send Packet : RQ_", "-> ").Replace("Received Packet : RS_", "<- "));

    /// <summary>Goes from the title to the lobby.</summary>
    public OnlineClient Login()
    {
        Mine(() =>
        {
            AGSceneManager.Instant.CurrScene = SceneType.TitleScene;
            Host.SceneRoot.Add<TitleScene>();
            Session.Connect();
        });
        game.Until(() => Mine(() => K75NetData.Instant.loginReady));
        Mine(() => AGSceneManager.Instant.CurrScene = SceneType.LobbyScene);
        return this;
    }

    /// <summary>Asks this client's managers, not those of whichever stepped last.</summary>
    public T Mine<T>(Func<T> ask)
    {
        Host.Enter();
        return ask();
    }

    /// <inheritdoc cref="Mine{T}"/>
    public void Mine(Action act)
    {
        Host.Enter();
        act();
    }

    public void Dispose() => Host.Dispose();
}
