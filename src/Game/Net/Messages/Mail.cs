namespace Hourgate.Game;

public sealed class rs_mail_reward() : XProtocol(0x0A18)
{
    public short rewardtype;
    public short propertytype;
    public int amount;
    public string message = "";
}

/// <summary>New mail has arrived.</summary>
public sealed class rs_refresh_mailbox() : XProtocol(0x0A19);

public sealed class rq_mail_list_v2() : XProtocol(0x0A5A)
{
    public long lastmsgid; // 0 for the whole mailbox
}

/// <summary>A page of the mailbox.</summary>
public sealed class rs_mail_list_v2() : XProtocol(0x0A5B)
{
    public byte order; // 0x80 marks the last page
    public List<long> msgeids = [];
    public List<short> rewardtypes = []; // MailType
    public List<int> propertytypes = []; // which currency, or which row of the table
    public List<double> amounts = [];
    public List<string> titles = [];
    public List<string> messages = [];
    public List<int> recvtimes = []; // seconds since it came
    public List<int> expiretimes = []; // seconds until it goes; 0 for never
}

/// <summary>Takes what is in a mail.</summary>
public sealed class rq_mail_confirm_v2() : XProtocol(0x0A5C)
{
    public long msgid;
    public int param; // of a choice the row that was chosen, of other things the mail's own
}

/// <summary>One mail, whatever the lists could hold.</summary>
public sealed class rs_mail_confirm_v2() : XProtocol(0x0A5D)
{
    public sbyte result;
    public List<long> msgids = [];
    public List<short> msgtypes = []; // MailType
    // What was in it.
    public List<int> rewardtypes = [];
    public List<int> rewardtypeparams = [];
    public List<double> rewardvalues = [];
}
