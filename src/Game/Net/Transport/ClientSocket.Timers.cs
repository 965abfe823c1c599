using Hourgate.Engine;

namespace Hourgate.Game;

// What the socket does as time goes by.
public sealed partial class ClientSocket
{
    const float breathTime = 30;
    const float baseServerReconnectPeriod = 5, maxServerReconnectPeriod = 600;

    enum NetLatencyState { None, Check, Latency, Reconnect }

    readonly ElapsedTimer breathTimer = new();
    NetLatencyState latencyCheckState;
    float timeLatencyTimer;
    double? lost; // real seconds at which the line broke or the last attempt began
    float serverReconnectPeriod = baseServerReconnectPeriod;

    /// <summary>Told true when the server keeps the player waiting, and false when it has answered.</summary>
    public readonly Handlers<bool> NetLatencyNotify = new();

    /// <summary>Whether the client itself gave the last connection up, since no answer came.</summary>
    public bool IsDisconnectedForLatency { get; private set; }

    /// <summary>The servers' stamp until which they are closed.</summary>
    public long AutoReconnectStartTime { get; set; }

    bool IsClosed => GeneralUtils.GetLocalDate(AutoReconnectStartTime) >= Host.Clock.Now;

    /// <summary>Whether to connect anew by itself after a loss.</summary>
    public bool AutoReconnect { get; set; }

    /// <summary>Puts off the next sign of life.</summary>
    public void ReSendBreath() => breathTimer.StartTimer(breathTime);

    void UpdateBreath(float elapsed)
    {
        breathTimer.UpdateFrame(elapsed);
        if (!breathTimer.isFinish) return;
        Send(new rx_base_breath().ToPacket());
        ReSendBreath();
    }

    /// <summary>Counts from the first request that has no answer yet.</summary>
    void ArmLatency()
    {
        if (latencyCheckState == NetLatencyState.None) (timeLatencyTimer, latencyCheckState) = (0, NetLatencyState.Check);
    }

    void HideLatency()
    {
        timeLatencyTimer = 0;
        if (latencyCheckState == NetLatencyState.None) return;
        latencyCheckState = NetLatencyState.None;
        NetLatencyNotify.Call(this, false);
        AppInstance.Instant.ShowGlobalLoading(false);
    }

    void UpdateLatency(float elapsed)
    {
        if (latencyCheckState is not (NetLatencyState.Check or NetLatencyState.Latency)) return;
        timeLatencyTimer += elapsed;
        if (latencyCheckState == NetLatencyState.Check)
        {
            if (timeLatencyTimer < K75PAM.Instant.NetLatencyCheckTime) return;
            latencyCheckState = NetLatencyState.Latency;
            NetLatencyNotify.Call(this, true);
            AppInstance.Instant.ShowGlobalLoading(true);
        }
        else if (timeLatencyTimer >= K75PAM.Instant.NetLatencyReconnectTime / (IsConnecting ? 2 : 1))
        {
            (timeLatencyTimer, latencyCheckState) = (0, NetLatencyState.Reconnect);
            AppInstance.Instant.ShowGlobalLoading(false);
            if (IsConnected)
            {
                IsDisconnectedForLatency = true;
                Disconnect();
            }
            else if (IsConnecting)
            {
                socket.Dispose();
                OnConnectFailed();
            }
        }
    }

    void StopReconnecting() => (lost, serverReconnectPeriod) = (null, baseServerReconnectPeriod);

    void UpdateReconnect()
    {
        // Real time, which nobody can set back.
        if (!AutoReconnect || IsConnected || IsConnecting || lost == null || Host.Clock.RealSeconds - lost <= serverReconnectPeriod) return;
        if (IsClosed) return;
        Session.ReConnect();
        lost = Host.Clock.RealSeconds;
        serverReconnectPeriod = Math.Min(serverReconnectPeriod * 2, maxServerReconnectPeriod);
    }
}
