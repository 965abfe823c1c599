namespace Hourgate.Game;

/// <summary>Raised as an event only; nothing applies it.</summary>
public sealed class rs_mail_reward() : XProtocol(0x0A18)
{
    public short rewardtype;
    public short propertytype;
    public int amount;
    public string message = "";
}

/// <summary>New mail has arrived. Sent by the server on its own.</summary>
public sealed class rs_refresh_mailbox() : XProtocol(0x0A19);

public sealed class rq_mail_list_v2() : XProtocol(0x0A5A)
{
    public long lastmsgid; // always 0: the whole mailbox
}

public sealed class rs_mail_list_v2() : XProtocol(0x0A5B)
{
    public byte order; // bit 7, 0x80, marks the last page of the list; the other bits are not read
    public List<long> msgeids = []; // mail ids
    public List<short> rewardtypes = []; // mail kind
    public List<int> propertytypes = []; // the currency or table index of the reward
    public List<double> amounts = []; // reward amount
    public List<string> titles = [];
    public List<string> messages = [];
    public List<int> recvtimes = []; // seconds since the mail arrived
    public List<int> expiretimes = []; // seconds until the mail expires; 0 or less for no expiry
}

public sealed class rq_mail_confirm_v2() : XProtocol(0x0A5C)
{
    public long msgid; // the mail to take
    public int param; // for an item, artifact, character or soul-stone mail its propertytype, for a selection mail the table index of the chosen item, otherwise 0
}

/// <summary>The client reads only the first entry of each list.</summary>
public sealed class rs_mail_confirm_v2() : XProtocol(0x0A5D)
{
    public sbyte result;
    public List<long> msgids = []; // the mail taken
    public List<short> msgtypes = []; // its mail kind
    public List<int> rewardtypes = [];
    public List<int> rewardtypeparams = [];
    public List<double> rewardvalues = []; // the reward granted: type, type parameter, amount
}
