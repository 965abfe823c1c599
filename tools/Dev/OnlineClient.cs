using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;

namespace Hourgate.Dev;

/// <summary>A client without a window, played by a test.</summary>
sealed class OnlineClient : IDisposable
{
    readonly OnlineGame game;

    /// <summary>What client and server have said, as the client's log has it.</summary>
    public readonly List<string> Talk = [];

    public OnlineClient(OnlineGame game, string? home)
    {
        this.game = game;
        Host = new(game.NewClock());
        game.Watch(Host);
        LogFile.Print = Talk.Add;
        if (home != null) Host.OpenUserFolder(home);
        Host.LoadGame(BuiltGame.Content);
        var setting = PlayerSetting.Instant.Server;
        (setting.Port, setting.Web) = (game.Port, "");
        AppInstance.Instant.Initialize();
        Line.Patience = Timeout.InfiniteTimeSpan; // the machine may be busy
    }

    public Host Host { get; }
    public MDSocket Line => Session.Socket.Line;

    public NetworkSession Session => Mine(() => NetworkSession.Instant);
    public K75ModelManager Models => Mine(() => K75ModelManager.Instant);

    /// <summary>The conversation so far: "-> OPEN_SESSION" is the client's, "&lt;- OPEN_SESSION" the server's.</summary>
    public IEnumerable<string> Said() => Talk.Where(line => line.Contains(" Packet : "))
        .Select(line => line.Replace("Send Packet : RQ_", "-> ").Replace("Received Packet : RS_", "<- "));

    /// <summary>The message boxes that the player sees.</summary>
    public IEnumerable<string> Boxes => Mine(() => BackButtonManager.Instant.GlobalPopups).Select(box => box.PopupText!.Text);

    public string Text(string key, params object?[] arguments) => Mine(() => K75Text.Get(key, arguments));

    /// <summary>Presses the first button of the top message box.</summary>
    public void Confirm() => Mine(() => BackButtonManager.Instant.GlobalPopups[^1]).ConfirmButton!.Click();

    /// <summary>The same for a box that offers two.</summary>
    public void Accept() => Mine(() => BackButtonManager.Instant.GlobalPopups[^1]).AcceptButton!.Click();

    /// <summary>Takes all mails, one after the other.</summary>
    public void TakeMails(Account account)
    {
        foreach (var mail in account.Mailbox.ToList())
        {
            Mine(() => Session.On_rq_mail_confirm(mail.Id, 0));
            game.Run(0.1f);
        }
    }

    /// <summary>Gets a message as if the server had sent it.</summary>
    public void Hear<T>(T message) where T : XProtocol => Session.Event.Call(message);

    /// <summary>What this client has of a kind, in its scene and above it.</summary>
    public IEnumerable<T> Seen<T>() where T : class => Host.SceneRoot.GetAllBelow<T>().Concat(Host.GlobalRoot.GetAllBelow<T>());

    /// <summary>Every message of a kind that comes from now on.</summary>
    public List<T> Collect<T>() where T : XProtocol
    {
        var heard = new List<T>();
        Session.Event.On<T>().Add(heard.Add);
        return heard;
    }

    /// <summary>Knocks at the server from the title, as the player of last time or as a guest.</summary>
    public OnlineClient Knock()
    {
        Host.Enter();
        AGSceneManager.Instant.CurrScene = SceneType.TitleScene;
        var title = Host.SceneRoot.Add<TitleScene>();
        title.ConnectStart();
        game.Until(() => title.CurrentPrepareStep == TitleScene.PrepareStep.Login);
        Mine(() =>
        {
            if (!K75NetData.Instant.IsLogined) title.OnClick_GuestLogin();
        });
        return this;
    }

    /// <summary>Goes from the title to the lobby, as one who needs no lessons.</summary>
    public OnlineClient Login()
    {
        Knock();
        game.Until(() => Mine(() => K75NetData.Instant.loginReady));
        Mine(() =>
        {
            TutorialManagerEx.Instance?.Node.Destroy();
            AGSceneManager.Instant.CurrScene = SceneType.LobbyScene;
        });
        game.Run(0.2f); // what a login asks for is answered
        return this;
    }

    /// <summary>Goes on into the lobby, where speeds run out.</summary>
    public OnlineClient EnterLobby()
    {
        Models.ChangeScene(SceneType.LobbyScene);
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
