using Hourgate.Engine;

namespace Hourgate.Game;

// What the socket does as time goes by.
public sealed partial class ClientSocket
{
    const float LevelUpProtocolTimeOutTime = 2, breathTime = 30;
    const float baseServerReconnectPeriod = 5, maxServerReconnectPeriod = 600;

    enum NetLatencyState { None, Check, Latency, Reconnect }

    /// <summary>Requests that raise a level, and their answers.</summary>
    static readonly HashSet<ushort> levelUps =
    [
        .. new XProtocol[]
        {
            new rq_char_levelup_dragonstone(), new rq_knight_levelup_gold(), new rq_god_levelup_core(), new rq_city_levelup(), new rq_city_safebox_use(),
            new rs_char_levelup_dragonstone(), new rs_knight_levelup_gold(), new rs_god_levelup_core(), new rs_city_levelup(), new rs_city_safebox_use(),
        }.Select(message => message.ProtocolID),
    ];

    static readonly ushort rebirth = new rq_warrior_rebirth().ProtocolID, reborn = new rs_warrior_rebirth().ProtocolID;

    readonly SimpleTimer levelUpProtocolTimer = new(), rebirthTimer = new();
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

    /// <summary>Whether to connect anew by itself after a loss.</summary>
    public bool AutoReconnect { get; set; }

    /// <summary>Whether the answer to a purchase is still on its way, and the price not yet taken off; or that to a rebirth.</summary>
    public bool IsLevelingUp => levelUpProtocolTimer.isPlaying || IsBeingReborn;

    /// <summary>
    /// Whether the answer to a rebirth is still on its way. The server may have begun the new life already: gold and
    /// stages of the old one, if it were told of them now, would count for it.
    /// </summary>
    public bool IsBeingReborn => rebirthTimer.isPlaying;

    /// <summary>Puts off the next sign of life.</summary>
    public void ReSendBreath() => breathTimer.StartTimer(breathTime);

    static bool IsLevelUp(ushort opcode) => levelUps.Contains(opcode);

    /// <summary>One at a time: the price of the second depends on the answer to the first.</summary>
    bool MayLevelUp(ushort opcode)
    {
        if (!IsLevelUp(opcode)) return true;
        if (IsLevelingUp) return false;
        levelUpProtocolTimer.Start();
        return true;
    }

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
        if (GeneralUtils.GetLocalDate(AutoReconnectStartTime) >= Host.Clock.Now) return;
        NetworkSession.Instant.ReConnect();
        lost = Host.Clock.RealSeconds;
        serverReconnectPeriod = Math.Min(serverReconnectPeriod * 2, maxServerReconnectPeriod);
    }
}
