using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Hears of the connection.</summary>
public interface NetworkSocketManager
{
    void Connected(bool connected);
    void Disconnected();
}

/// <summary>
/// The connection as the game sees it: hands what comes to its takers once a frame, keeps what can't be sent yet, and
/// connects anew when the line is lost.
/// </summary>
public sealed partial class ClientSocket : Component
{
    /// <summary>A loss within this time after the game was minimised, or the computer asleep, is mended without a word.</summary>
    const float ResumeSeconds = 3;

    readonly Queue<MDPacket> notSendPakets = [];
    MDSocket socket = null!;
    NetworkSocketManager? manager;
    double? resumed;
    bool isSessionOpen;

    public MDPacketHandler PacketHandler { get; } = new();

    public bool IsConnected => socket.IsConnected;
    public bool IsConnecting => socket.IsConnecting;

    public MDSocket Line => socket;

    public void Connect(NetworkSocketManager manager, string ip, int port)
    {
        this.manager = manager;
        socket.Connect(ip, port);
        HideLatency();
        ArmLatency();
        AppInstance.Instant.ShowGlobalLoading(true);
    }

    public void Disconnect() => socket.Disconnect();

    /// <summary>Sends a request, which is lost if it can't go out now.</summary>
    public void Send(MDPacket packet)
    {
        if (!IsConnected)
        {
            packet.Free();
            return;
        }
        LogFile.Write($"Send Packet : {MessageKind.Find(packet.Cmd)?.Name}");
        socket.Send(packet);
        ArmLatency();
    }

    /// <summary>
    /// Sends a request that the server takes only in an open session. Without one it waits for the next: before the login is
    /// through the server would refuse it.
    /// </summary>
    public void SendInSession(MDPacket packet)
    {
        if (isSessionOpen && IsConnected) Send(packet); else notSendPakets.Enqueue(packet);
    }

    /// <summary>The session is open: sends what had to wait for it, oldest first.</summary>
    public void SendNoSendedPacket()
    {
        isSessionOpen = true;
        while (IsConnected && notSendPakets.TryDequeue(out var packet)) Send(packet);
    }

    /// <summary>Connects once more, if there was a first time: the title decides when that is.</summary>
    public void ReConnect()
    {
        // The end of the last line is told first: others wait for answers on it. It may have come during a pause.
        if (manager == null || socket.Connection != null || IsConnecting) return;
        Session.Connect();
        AppInstance.Instant.CloseNetworkAlarmPopup();
    }

    protected override void OnCreated()
    {
        socket = new(Host);
        socket.ConnectedEvent.Add(OnConnected);
        socket.ConnectFailedEvent.Add(OnConnectFailed);
        socket.DisconnectedEvent.Add(OnDisconnected);
        Host.PauseChanged.Add(OnPauseChanged);
        Host.Woken.Add(OnReturn);
        PacketHandler.AddFunction(new rx_base_breath().ProtocolID, _ => { }); // it is enough that it comes
    }

    protected override void OnDestroyed()
    {
        Host.PauseChanged.Remove(OnPauseChanged);
        Host.Woken.Remove(OnReturn);
        socket.Dispose();
    }

    protected override void OnFrame()
    {
        socket.Pump();
        while (socket.TryTake(out var packet)) Dispatch(packet);
        var elapsed = Host.Clock.Delta;
        UpdateBreath(elapsed);
        UpdateLatency(elapsed);
        UpdateReconnect();
    }

    void Dispatch(MDPacket packet)
    {
        var opcode = packet.Cmd;
        ReSendBreath();
        if (PacketHandler.GetFunction(opcode) is { } function)
        {
            // One message that can't be read or handled must not cost the others.
            try
            {
                function(packet);
            }
            catch (Exception e)
            {
                Host.Log.Error($"Message 0x{opcode:X4} from the server failed", e);
            }
            HideLatency();
        }
        packet.Free();
    }

    void OnConnected()
    {
        resumed = null;
        StopReconnecting();
        manager?.Connected(true);
        ReSendBreath();
        HideLatency();
        ArmLatency(); // the greeting is an answer, too
        IsDisconnectedForLatency = false;
        Popups.BlockCreatePopup = false;
    }

    void OnConnectFailed()
    {
        manager?.Connected(false);
        lost = Host.Clock.RealSeconds;
        HideLatency();
        AppInstance.Instant.ConnectedFailMessage();
    }

    void OnDisconnected()
    {
        isSessionOpen = K75NetData.Instant.loginReady = false;
        breathTimer.Active(false);
        manager?.Disconnected();
        lost = Host.Clock.RealSeconds;
        Popups.SetLoading(false);
        if (AutoReconnect && Host.Clock.Time - resumed < ResumeSeconds && !IsClosed)
        {
            Session.ReConnect();
            return;
        }
        HideLatency();
        AppInstance.Instant.ServerDisconnectedMessage();
    }

    void OnPauseChanged(bool paused)
    {
        if (!paused) OnReturn();
    }

    void OnReturn() => resumed = Host.Clock.Time;
}
