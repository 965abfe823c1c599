using System.Globalization;
using System.Security.Cryptography;
using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>The way from the greeting to an open session.</summary>
sealed partial class LoginAnswers : Answers
{
    const byte Refused = 255;

    /// <summary>Somebody else's game opens with that name already, as the client knows it.</summary>
    const byte NameTaken = 1;

    /// <summary>What a client is told after the login, in this order: the later build on the earlier.</summary>
    static readonly Type[] greetings =
    [
        typeof(AwayAnswers), typeof(LobbyAnswers), typeof(MoneyAnswers), typeof(EstateAnswers), typeof(KnightAnswers), typeof(PartyAnswers),
        typeof(EquipmentAnswers), typeof(ArtifactAnswers), typeof(SecretFileAnswers), typeof(ShopAnswers), typeof(StoreAnswers),
        typeof(DuelAnswers), typeof(GuildAnswers),
    ];

    internal override bool NeedsAccount => false;

    public rs_check_device_registered_v2 Answer(rq_check_device_registered request)
    {
        var serial = Decipher(request.machineid);
        var devices = Server.Storage.Devices.Where(device => device.Serial == serial && serial != "").ToArray();
        var account = devices.Select(PlayerOf).FirstOrDefault(account => account != null);
        return new()
        {
            deviceids = [.. devices.Select(device => device.Id)],
            machineids = [.. devices.Select(device => device.Serial)],
            nicknames = [.. devices.Select(_ => account?.Nickname ?? "")],
            snskey = Encipher(account?.SessionId ?? ""),
            regcount = DevicesOf(account),
            maxcount = DeviceBook.MostOfAccount,
        };
    }

    public rs_register_device Answer(rq_register_device request) => Meet(Decipher(request.machineid)) is { } device
        ? new() { deviceid = Encipher(device.Id), machineid = request.machineid }
        : new();

    public rs_use_device_registered_v2 Answer(rq_use_device_registered_v2 request)
    {
        var device = Server.Storage.Devices.FirstOrDefault(device => device.Id == request.deviceid && device.Serial == request.machineid);
        var account = device == null ? null : PlayerOf(device);
        return new()
        {
            result = (sbyte)(device == null ? PACKET_RESULT.eNotFound1 : PACKET_RESULT.eSUCCESS),
            deviceid = device == null ? [] : Encipher(device.Id),
            snskey = Encipher(account?.SessionId ?? ""),
            regcount = DevicesOf(account),
            maxcount = DeviceBook.MostOfAccount,
        };
    }

    /// <summary>
    /// Names the oldest client that can play here, then the server's own version. To take an older one, let it open a session, too:
    /// sent back from there to the title, it would come again for ever.
    /// </summary>
    public rs_check_version Answer(rq_check_version request)
    {
        var setting = PlayerSetting.Instant;
        return new() { clientMajorVer = [setting.MajorVersion, setting.MajorVersion], clientMinorVer = [setting.MinorVersion, setting.MinorVersion] };
    }

    public rs_check_unregister_account Answer(rq_check_unregister_account request)
    {
        var account = Find(Decipher(request.snskey));
        return new() { remaintime = account?.GraceLeft(Server.SureNow) ?? 0 };
    }

    public void Answer(rq_open_session request)
    {
        // Only the title asks whether they suit each other, and under a player this server may have taken the place of another.
        if ((request.clientMajorVer, request.clientMinorVer) != (PlayerSetting.Instant.MajorVersion, PlayerSetting.Instant.MinorVersion))
        {
            Visitor.Send(Answer(new rq_check_version()));
            return;
        }
        var session = Decipher(request.snskey);
        var account = Find(session);
        // An account that the client names and nobody has is refused, or the player would lose his own. Those that he has elsewhere bring their name along.
        var isUnknown = account == null && session != "" && request.snsType == 0 && !Server.Storage.WasDropped(session);
        if (Decipher(request.passcode) != PlayerSetting.Instant.Server.Passcode || FindDevice(request) is not { } device || isUnknown)
        {
            Visitor.Send(new rs_open_session { result = Refused });
            return;
        }
        if (account == null && (Visitor.Account != null || !Server.Newcomers.Admit(Visitor.Home, Server.Now)))
        {
            Visitor.Send(new rs_open_session { result = (byte)PACKET_RESULT.eCoolTimeRemained });
            return;
        }
        account ??= Open(session);
        // One at a time: two clients on one account would undo each other's play.
        foreach (var other in Server.Visitors)
        {
            if (other == Visitor || other.Account != account) continue;
            other.Send(new rs_force_disconnect { reason = 1 });
            other.Close();
            other.Account = null; // what it has still asked comes too late
        }
        var moved = account.DeviceId != 0 && account.DeviceId != device.Id;
        (account.DeviceId, account.UnregisteredAt) = (device.Id, 0);
        Server.Storage.Note(device with { UserId = account.UserId });
        Visitor.Account = account;
        if (session == account.SessionId) account.FormerSessionId = "";
        account.RenewVisits();
        Visitor.Send(new rs_open_session
        {
            userid = Encipher(account.UserId),
            snskey = Encipher(account.SessionId),
            memberno = Encipher(account.UserId),
            flags = (uint)(account.Flags | (moved ? SessionFlags.ComesFromOtherDevice : 0)),
            nickname = account.Nickname,
            guildserial = Visitor.Subject<GuildAnswers>().Welcome(),
        });
        foreach (var subject in greetings) Visitor.Subject(subject).Greet();
        Visitor.Send(new rs_login_complete());
        if (MyGuild is { } guild) Visitor.Subject<GuildAnswers>().LookAfter(guild);
    }

    public rs_unregister_game Answer(rq_unregister_game request)
    {
        if (Visitor.Account is not { } account) return new() { result = (byte)PACKET_RESULT.eFAIL };
        account.UnregisteredAt = Server.Now;
        if (MyGuild is { } guild) Visitor.Subject<GuildAnswers>().LookAfter(guild);
        return new();
    }

    /// <summary>From now on the account opens with the player's name elsewhere. Nobody can have two there.</summary>
    public rs_set_sns_account Answer(rq_set_sns_account request)
    {
        var name = Decipher(request.snskey);
        // Earlier clients ask once more after a lost line, in the cipher of the last one. Nobody would ever know such a name.
        var result = Visitor.Account == null || name == "" || name.Contains('\uFFFD') ? (byte)PACKET_RESULT.eInvalidParam1 : Find(name) is { } other && other != Visitor.Account ? NameTaken : (byte)0;
        if (result == 0 && Visitor.Account!.SessionId != name) (Visitor.Account.FormerSessionId, Visitor.Account.SessionId) = (Visitor.Account.SessionId, name);
        return new() { result = result, snsType = request.snsType, snskey = request.snskey };
    }

    public rs_set_device_info Answer(rq_set_device_info request) => new();

    Device? FindDevice(rq_open_session request) =>
        Meet(Decipher(request.machineid)) is { } device && device.Id.ToString(CultureInfo.InvariantCulture) == Decipher(request.deviceid) ? device : null;

    Device? Meet(string serial) => Server.Storage.Devices.FirstOrDefault(device => device.Serial == serial) ?? Device.Meet(serial);

    Account Open(string session)
    {
        var account = Server.Storage.Create();
        Server.Storage.Reopen(session);
        account.SessionId = session != "" ? session : Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
        account.LifeBeganAt = Server.Now;
        // PERF: what guilds had won before he came needn't be looked through.
        account.RebirthSeason.Paid.UnionWith(Server.Storage.PastWeeks.Where(week => week < Weeks.Of(Server.SureNow)));
        return account;
    }

    Account? Find(string session) =>
        session != "" && Server.Storage.Living(Server.SureNow).FirstOrDefault(account => account.SessionId == session || account.FormerSessionId == session) is { } found ? Server.Storage.Find(found.UserId) : null;

    Account? PlayerOf(Device device) => Server.Storage.Find(device.UserId) is { } account && !account.IsGone(Server.SureNow) ? account : null;

    short DevicesOf(Account? account) => account == null ? (short)0 : (short)Server.Storage.Devices.Count(device => device.UserId == account.UserId);

    string Decipher(List<sbyte> text) => XTEASTRING.DecodeAsString(text, Visitor.Key);
    List<sbyte> Encipher(string text) => XTEASTRING.EncodeString(text, Visitor.Key);
    List<sbyte> Encipher(long number) => Encipher(number.ToString(CultureInfo.InvariantCulture));
}
