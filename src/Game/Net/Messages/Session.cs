namespace Hourgate.Game;

/// <summary>The keep-alive, sent by the client socket when the connection has been quiet and sent by the server as well (Part 4.104); the client leaves test 0.</summary>
public sealed class rx_base_breath() : XProtocol(0x0101)
{
    public byte test;
}

/// <summary>Defined for the protocol; the client never sends it.</summary>
public sealed class rq_welcome() : XProtocol(0x0A01)
{
    public List<sbyte> accesstoken = [];
    public List<sbyte> deviceid = [];
}

public sealed class rs_welcome() : XProtocol(0x0A02)
{
    public ushort[] key = new ushort[2]; // the server's two handshake words, the first two words of the session key, Part 5.103
    public sbyte stringindex; // not used by the client
}

public sealed class rq_register_device() : XProtocol(0x0A03)
{
    public byte os; // operating-system code
    public string osversion = ""; // the same code written as decimal text
    public string email = ""; // the device account's e-mail address from the player settings
    public string phoneno = ""; // the phone number from the player settings
    public string devicemodel = ""; // device model name
    public string country = ""; // ISO country code
    public short revno; // always 0
    public List<sbyte> machineid = []; // the device serial, enciphered
    public List<sbyte> snskey = []; // the stored session id, enciphered; empty when none is stored
    public string adid = ""; // the advertising identifier, possibly empty
}

public sealed class rs_register_device() : XProtocol(0x0A04)
{
    public List<sbyte> deviceid = []; // the new device id, enciphered; the client stores it
    public List<sbyte> machineid = []; // not used by the client
}

public sealed class rq_set_device_info() : XProtocol(0x0A05)
{
    public string phoneno = "";
    public string email = "";
    public string adid = "";
    public string countrycode = ""; // ISO country code
    public string signatureKey = ""; // a text that the platform bridge supplies, Part 0.22
}

public sealed class rs_set_device_info() : XProtocol(0x0A06);

public sealed class rq_check_device_registered() : XProtocol(0x0A07)
{
    public string email = "";
    public string phoneno = "";
    public List<sbyte> machineid = []; // the device serial, enciphered
    public string countrycode = "";
    public List<sbyte> snskey = []; // the stored session id, enciphered; empty when none is stored
    public string adid = "";
    public short revno; // always 0
}

public sealed class rq_open_session() : XProtocol(0x0A0B)
{
    public List<sbyte> deviceid = []; // the stored device id, enciphered
    public List<sbyte> machineid = []; // the device serial, enciphered
    public List<sbyte> snskey = []; // the stored session id, enciphered
    public byte snsType; // login type
    public byte osType; // operating-system code
    public int clientMajorVer;
    public int clientMinorVer; // the client's version
    public string name = ""; // always empty
    public List<sbyte> passcode = []; // the client passcode, enciphered
    public int flags; // always 0
    public sbyte logintype; // 0 on the first session since start, 1 on a session re-opened after a reconnection
}

public sealed class rs_open_session() : XProtocol(0x0A0C)
{
    public byte result; // 0 success; 255 the session was refused and the stored session id is discarded
    public List<sbyte> userid = []; // the user id as decimal text, enciphered
    public List<sbyte> snskey = []; // the session id to store, enciphered; empty when the stored one stays
    public List<sbyte> memberno = []; // the account number as text, enciphered
    public uint flags; // bit 1: the player counts as having reviewed the game, kept by the account model; bit 18: the welcome pack was received, kept by the attendance model; bit 19: the session's device changed, kept by the game model; bit 20: show the welcome story guide, kept by the story model; Parts 0.7, 0.14
    public string nickname = ""; // empty while the player has none
    public int blockremainsec; // not used by the client
    public sbyte level; // not used by the client
    public int guildserial; // the player's guild
}

public class rs_version : XProtocol
{
    public byte forceupdate; // non-zero: the client must be updated
    public List<int> clientMajorVer = [];
    public List<int> clientMinorVer = []; // element 0: the oldest version the server accepts; element 1: the recommended version; a missing element counts as 0

    public rs_version() : this(0x0A0D) { }
    protected rs_version(int opcode) : base(opcode) { }
}

/// <summary>Ends the login; the client then loads its state (Part 5.103).</summary>
public sealed class rs_login_complete() : XProtocol(0x0A0F);

public sealed class rs_force_disconnect() : XProtocol(0x0A10)
{
    public int reason; // why the server ends the session; reasons 1, 8 and 11 have messages of their own, Part 5.103
}

public sealed class rs_under_maintenance() : XProtocol(0x0A11)
{
    public sbyte type; // not used by the client
    public string message = ""; // localization key of the notice text
    public int starttime;
    public int endtime; // start and end of the maintenance, in seconds, see Part 5.103
}

public sealed class rq_set_sns_account() : XProtocol(0x0A12)
{
    public byte snsType; // 1 or 2: the external account to link
    public List<sbyte> snskey = []; // the account provider's user id, enciphered
}

public sealed class rs_set_sns_account() : XProtocol(0x0A13)
{
    public byte result; // 0 success
    public byte snsType;
    public List<sbyte> snskey = []; // the linked account's session id, enciphered
}

public sealed class rq_check_unregister_account() : XProtocol(0x0A1A)
{
    public List<sbyte> snskey = []; // the session id to check, enciphered
}

public sealed class rs_check_unregister_account() : XProtocol(0x0A1B)
{
    public sbyte result; // 0 success
    public int remaintime; // seconds in which an unregistered account can still be restored; 0 or less: the account is not unregistered
    public List<sbyte> snskey = []; // not used by the client
}

/// <summary>The client uses only deviceids, machineids, snskey, regcount and maxcount.</summary>
public sealed class rs_check_device_registered_v2() : XProtocol(0x0A1C)
{
    public List<string> searchtypes = [];
    public List<long> deviceids = []; // the device ids registered for this device; empty: the device is not registered
    public List<string> machineids = []; // their device serials
    public List<string> nicknames = [];
    public List<int> regdates = [];
    public List<int> logindates = [];
    public List<short> revnos = [];
    public List<sbyte> snskey = []; // the session id of the account found, enciphered
    public short regcount; // devices registered to the account
    public short maxcount; // devices the account may register
}

public sealed class rq_use_device_registered_v2() : XProtocol(0x0A1D)
{
    public long deviceid; // the first device id of rs_check_device_registered_v2
    public string machineid = ""; // its first device serial
    public string snskey = ""; // its snskey deciphered to text, with the zero padding of the 32-byte pieces
    public short regcount;
    public short maxcount; // copied from it
}

public sealed class rs_use_device_registered_v2() : XProtocol(0x0A1E)
{
    public sbyte result; // not used by the client
    public List<sbyte> deviceid = []; // the device id to store, enciphered
    public List<sbyte> machineid = []; // not used
    public List<sbyte> snskey = []; // the account's session id, enciphered, kept for a later restore
    public short regcount;
    public short maxcount;
}

public sealed class rq_check_version() : XProtocol(0x0A1F)
{
    public byte osType; // operating-system code
    public int clientMajorVer;
    public int clientMinorVer; // the client's version
}

public sealed class rs_check_version() : rs_version(0x0A20)
{
    public sbyte result; // not used by the client
}

/// <summary>Asks the server to unregister the account.</summary>
public sealed class rq_unregister_game() : XProtocol(0x0A34);

public sealed class rs_unregister_game() : XProtocol(0x0A35)
{
    public byte result; // 0 success
}

public sealed class rq_enter_foreground() : XProtocol(0x0A37)
{
    public int param; // left 0
}

public sealed class rs_enter_foreground() : XProtocol(0x0A38)
{
    public int elapesedtime; // the time that passed on the server while the client was away, handed to the server-time model, Part 5.103
}

public sealed class rq_enter_background() : XProtocol(0x0A39)
{
    public int param; // left 0
}
