namespace Hourgate.Game;

// Lists of bytes are texts, enciphered with the key of the connection.

/// <summary>A sign of life, for a line on which nothing else is said.</summary>
public sealed class rx_base_breath() : XProtocol(0x0101)
{
    public byte test;
}

public sealed class rq_welcome() : XProtocol(0x0A01)
{
    public List<sbyte> accesstoken = [];
    public List<sbyte> deviceid = [];
}

public sealed class rs_welcome() : XProtocol(0x0A02)
{
    public ushort[] key = new ushort[2]; // half of the key of this connection
    public sbyte stringindex;
}

public sealed class rq_register_device() : XProtocol(0x0A03)
{
    public byte os;
    public string osversion = ""; // "os" once more, as a text
    public string email = "";
    public string phoneno = "";
    public string devicemodel = "";
    public string country = "";
    public short revno;
    public List<sbyte> machineid = []; // the serial of this installation
    public List<sbyte> snskey = []; // the session id; empty for none, as everywhere
    public string adid = "";
}

public sealed class rs_register_device() : XProtocol(0x0A04)
{
    public List<sbyte> deviceid = [];
    public List<sbyte> machineid = [];
}

public sealed class rq_set_device_info() : XProtocol(0x0A05)
{
    public string phoneno = "";
    public string email = "";
    public string adid = "";
    public string countrycode = "";
    public string signatureKey = "";
}

public sealed class rs_set_device_info() : XProtocol(0x0A06);

public sealed class rq_check_device_registered() : XProtocol(0x0A07)
{
    public string email = "";
    public string phoneno = "";
    public List<sbyte> machineid = [];
    public string countrycode = "";
    public List<sbyte> snskey = [];
    public string adid = "";
    public short revno;
}

public sealed class rq_open_session() : XProtocol(0x0A0B)
{
    public List<sbyte> deviceid = [];
    public List<sbyte> machineid = [];
    public List<sbyte> snskey = [];
    public byte snsType; // 0 for a guest, 1 and 2 for accounts that the player has elsewhere
    public byte osType;
    public int clientMajorVer;
    public int clientMinorVer;
    public string name = "";
    public List<sbyte> passcode = [];
    public int flags;
    public sbyte logintype; // 1 when a session is opened anew after a loss
}

public sealed class rs_open_session() : XProtocol(0x0A0C)
{
    public byte result; // 255: this account never again
    public List<sbyte> userid = [];
    public List<sbyte> snskey = []; // to be kept; empty if the client has the right one
    public List<sbyte> memberno = [];
    public uint flags; // SessionFlags
    public string nickname = "";
    public int blockremainsec;
    public sbyte level;
    public int guildserial; // 0 without a guild
}

/// <summary>What else a client has to know of the player who comes.</summary>
[Flags]
public enum SessionFlags : uint
{
    HasReviewed = 1 << 1,
    HasWelcomePack = 1 << 18,
    ComesFromOtherDevice = 1 << 19,
    HasStoryGuide = 1 << 20,
}

public class rs_version : XProtocol
{
    public byte forceupdate;
    public List<int> clientMajorVer = []; // of the oldest client that is taken, then of the one to have
    public List<int> clientMinorVer = [];

    public rs_version() : this(0x0A0D) { }
    protected rs_version(int opcode) : base(opcode) { }
}

/// <summary>All that a client is told at its login has been said.</summary>
public sealed class rs_login_complete() : XProtocol(0x0A0F);

public sealed class rs_force_disconnect() : XProtocol(0x0A10)
{
    public int reason; // 1: the account is played elsewhere; 8 and 11 have texts too
}

public sealed class rs_under_maintenance() : XProtocol(0x0A11)
{
    public sbyte type;
    public string message = ""; // a key of a text
    public int starttime;
    public int endtime;
}

public sealed class rq_set_sns_account() : XProtocol(0x0A12)
{
    public byte snsType;
    public List<sbyte> snskey = [];
}

public sealed class rs_set_sns_account() : XProtocol(0x0A13)
{
    public byte result;
    public byte snsType;
    public List<sbyte> snskey = [];
}

public sealed class rq_check_unregister_account() : XProtocol(0x0A1A)
{
    public List<sbyte> snskey = [];
}

public sealed class rs_check_unregister_account() : XProtocol(0x0A1B)
{
    public sbyte result;
    public int remaintime; // seconds in which a given-up account can be had back; 0 for one in use
    public List<sbyte> snskey = [];
}

/// <summary>The registrations of a device, one an entry of each list.</summary>
public sealed class rs_check_device_registered_v2() : XProtocol(0x0A1C)
{
    public List<string> searchtypes = [];
    public List<long> deviceids = [];
    public List<string> machineids = [];
    public List<string> nicknames = [];
    public List<int> regdates = [];
    public List<int> logindates = [];
    public List<short> revnos = [];
    public List<sbyte> snskey = []; // of the account that was last played there
    public short regcount; // devices that this account has
    public short maxcount; // and may have
}

public sealed class rq_use_device_registered_v2() : XProtocol(0x0A1D)
{
    public long deviceid;
    public string machineid = "";
    public string snskey = ""; // a plain text here
    public short regcount;
    public short maxcount;
}

public sealed class rs_use_device_registered_v2() : XProtocol(0x0A1E)
{
    public sbyte result;
    public List<sbyte> deviceid = [];
    public List<sbyte> machineid = [];
    public List<sbyte> snskey = [];
    public short regcount;
    public short maxcount;
}

public sealed class rq_check_version() : XProtocol(0x0A1F)
{
    public byte osType;
    public int clientMajorVer;
    public int clientMinorVer;
}

public sealed class rs_check_version() : rs_version(0x0A20)
{
    public sbyte result;
}

public sealed class rq_unregister_game() : XProtocol(0x0A34);

public sealed class rs_unregister_game() : XProtocol(0x0A35)
{
    public byte result;
}

public sealed class rq_enter_foreground() : XProtocol(0x0A37)
{
    public int param;
}

public sealed class rs_enter_foreground() : XProtocol(0x0A38)
{
    public int elapesedtime; // seconds of absence
}

public sealed class rq_enter_background() : XProtocol(0x0A39)
{
    public int param;
}
