using System.Globalization;

namespace Hourgate.Game;

// The requests of the login. They belong to the connection on which they are made: none ever waits for another.
public sealed partial class NetworkSession
{
    static PlayerSetting Device => PlayerSetting.Instant;

    public void On_rq_check_device_registered() => AskNow(new rq_check_device_registered
    {
        machineid = K75NetData.Instant.Encipher(Device.SerialNumber),
        snskey = K75NetData.Instant.GetEncryptedSessionID(),
        countrycode = Device.ISOCountryCode,
    });

    public void On_rq_register_device() => AskNow(new rq_register_device
    {
        os = Device.OperatingSystem,
        osversion = Device.OperatingSystem.ToString(CultureInfo.InvariantCulture),
        devicemodel = Device.DeviceModel,
        country = Device.ISOCountryCode,
        machineid = K75NetData.Instant.Encipher(Device.SerialNumber),
        snskey = K75NetData.Instant.GetEncryptedSessionID(),
    });

    public void On_rq_use_device_registered(rs_check_device_registered_v2 found) => AskNow(new rq_use_device_registered_v2
    {
        deviceid = found.deviceids[0],
        machineid = found.machineids.FirstOrDefault(""),
        snskey = K75NetData.Instant.Decipher(found.snskey).PadRight(found.snskey.Count, '\0'), // servers know it with the zeros of its last piece
        regcount = found.regcount,
        maxcount = found.maxcount,
    });

    public void On_rq_check_version() => AskNow(new rq_check_version
    {
        osType = Device.OperatingSystem,
        clientMajorVer = Device.MajorVersion,
        clientMinorVer = Device.MinorVersion,
    });

    /// <summary>Asks whether the player has given an account up: the stored one, if none is named.</summary>
    public void On_rq_check_unregister_account(List<sbyte>? snskey = null) =>
        AskNow(new rq_check_unregister_account { snskey = snskey ?? K75NetData.Instant.GetEncryptedSessionID() });

    public void On_rq_open_session() => AskNow(new rq_open_session
    {
        deviceid = K75NetData.Instant.GetEncryptedDeviceID(),
        machineid = K75NetData.Instant.Encipher(Device.SerialNumber),
        snskey = K75NetData.Instant.GetEncryptedSessionID(),
        snsType = K75NetData.Instant.GetNewLoginType(),
        osType = Device.OperatingSystem,
        clientMajorVer = Device.MajorVersion,
        clientMinorVer = Device.MinorVersion,
        passcode = K75NetData.Instant.Encipher(Device.Server.Passcode),
        logintype = Flag(!IsFirstConnect),
    });

    public void On_rq_set_device_info() => Ask(new rq_set_device_info { countrycode = Device.ISOCountryCode, signatureKey = Device.DeviceModel });
    public void On_rq_set_sns_account(byte snsType, List<sbyte> snsKey) => AskNow(new rq_set_sns_account { snsType = snsType, snskey = snsKey });
    public bool On_rq_unregister_game() => Buy(new rq_unregister_game());

    /// <summary>Tells that the player has gone, though the line stands.</summary>
    public void On_rq_enter_background() => AskNow(new rq_enter_background());

    /// <summary>Tells that the player is back. The answer says how long he was away.</summary>
    public void On_rq_enter_foreground() => AskNow(new rq_enter_foreground());

    /// <summary>Only its player gives an account up: a server that says so unasked isn't heard.</summary>
    void On_rs_unregister_game(rs_unregister_game answer)
    {
        var isAsked = IsDue<rq_unregister_game>();
        Settle(answer);
        if (isAsked) Event.Call(answer);
    }

    void On_rs_force_disconnect(rs_force_disconnect notice)
    {
        if (notice.reason switch { 1 => "173902", 8 => "1110002", 11 => "1110001", _ => null } is { } text)
        {
            Socket.AutoReconnect = false;
            Journey.PauseGame();
            Journey.ForceServerSyncEnable();
            Popups.AddMsgBoxOk(LogOut, K75Text.Get(text), K75Text.Get("173108"));
        }
        Event.Call(notice);
    }
}
