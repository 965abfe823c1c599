using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The client's one conversation with the game server. Models and screens ask through its senders, a file each
/// subject, and hear the answers from <see cref="Event"/>.
/// </summary>
public sealed partial class NetworkSession : MonoSingleton<NetworkSession>, NetworkSocketManager
{
    readonly Queue<(XProtocol Request, Action Decide)> decisions = [];
    ClientSocket? socket;
    bool wantsPush;

    /// <summary>Told when the session stands again after a loss, to ask once more for what may have changed.</summary>
    public readonly Handlers ReConnectDel = new();

    /// <summary>Told whether an attempt to connect has succeeded.</summary>
    public readonly Handlers<bool> EventConnected = new();
    public readonly Handlers EventDisconnected = new();

    public NetworkEvent Event { get; } = new();
    public ClientSocket Socket => socket ?? throw new InvalidOperationException("NetworkSession is not initialized");

    /// <summary>Whether no session was open yet since the start.</summary>
    public bool IsFirstConnect { get; private set; } = true;

    /// <summary>How many connections came up since the start.</summary>
    public int ConnectCount { get; private set; }

    public bool isActivated => socket != null;
    public bool isConnected => socket is { IsConnected: true };

    /// <summary>Whether the login is through. The line may have broken since the last frame.</summary>
    public bool GetLoginComplete => K75NetData.Instant.loginReady;

    /// <summary>Whether the line stands as well, so that a request goes out at once.</summary>
    public bool IsOnline => GetLoginComplete && isConnected;

    public override void Initialize()
    {
        if (socket != null) return;
        socket = Node.Add<ClientSocket>();
        RegisterFunction();
        Ready();
    }

    public void Connect()
    {
        var server = PlayerSetting.Instant.Server;
        LogFile.Write($"NetworkSession.Connect: ip = {server.Address}, port = {server.Port}");
        socket?.Connect(this, server.Address, server.IsOwn && !PlayerSetting.Instant.OwnServer.IsThere() ? 0 : server.Port); // where nobody ever is
    }

    public void Disconnect()
    {
        LogFile.Write("NetworkSession.Disconnect");
        socket?.Disconnect();
    }

    public void ReConnect() => socket?.ReConnect();

    public void Connected(bool connected)
    {
        EventConnected.Call(this, connected);
        if (connected)
        {
            ConnectCount++;
            Socket.AutoReconnect = true;
        }
        LogFile.Write($"Connected {connected}");
    }

    public void Disconnected()
    {
        GetIsIAPurchasing = false;
        EventDisconnected.Call(this); // whoever hears it still sees what was due
        ForgetDue();
        LogFile.Write("Disconnected");
    }

    public void LogOut()
    {
        Disconnect();
        Host.Quit();
    }

    /// <summary>Lets the server send news while the game isn't running, or no longer.</summary>
    public void ChangePushAlarmSetting(bool enabled)
    {
        LogFile.Write($"ChangePushAlarmSetting : {enabled}");
        wantsPush = enabled;
        if (!enabled) On_rq_unregister_push();
        else Host.Services.Push.Register(token =>
        {
            if (!wantsPush) return; // the player has changed his mind meanwhile
            if (token == "") On_rq_unregister_push(); else On_rq_register_push(token);
        });
    }

    protected override void OnCreated() => LogFile.Register(this);
    protected override void OnDestroyed() => LogFile.Unregister(this);

    /// <summary>Asks the server. While no session is open the request waits for the next.</summary>
    /// <param name="isShown"><see cref="IsDue"/> knows of it until the answer has come, as busy buttons do.</param>
    void Ask(XProtocol request, bool isShown = false)
    {
        if (isShown) Note(request);
        socket?.SendInSession(request.ToPacket());
    }

    /// <summary>Asks the server if the request can go out at once; later it would be of no use.</summary>
    void AskNow(XProtocol request) => socket?.Send(request.ToPacket());

    /// <summary>
    /// Tells the server what the player has decided and a model already shows. At a login the server still tells what was
    /// before, so a decision without a line is made once more after it.
    /// </summary>
    void Tell(XProtocol request, Action decide)
    {
        if (IsOnline) AskNow(request); else decisions.Enqueue((request, decide));
    }

    /// <summary>The login is through.</summary>
    internal void TellDecisions()
    {
        while (decisions.TryDequeue(out var decision))
        {
            decision.Decide();
            Ask(decision.Request);
        }
    }

    /// <summary>A yes or no as it travels.</summary>
    static sbyte Flag(bool isSet) => (sbyte)(isSet ? 1 : 0);
}
