namespace Hourgate.Game;

public sealed class rq_change_nickname() : XProtocol(0x0A32)
{
    public string nickname = ""; // the new nickname, spaces removed
}

public sealed class rs_change_nickname() : XProtocol(0x0A33)
{
    public sbyte result; // 0 success; the nickname screens give 1, 2, 6, 8 and 9 their own toasts and ignore other codes
    public string nickname = ""; // the nickname the server now holds
}

public sealed class rq_review_result() : XProtocol(0x0A48)
{
    public sbyte review; // always 0
}

public sealed class rs_review_result() : XProtocol(0x0A49)
{
    public sbyte result; // 0 lets the client open the store page
    public sbyte review; // not applied
}

/// <summary>Asks for the account's accumulated statistics.</summary>
public sealed class rq_accumulation_info() : XProtocol(0x1501);

public sealed class rs_accumulation_info() : XProtocol(0x1502)
{
    public int rebirthcount; // rebirths so far
    public int topstageno; // highest stage reached
    public int topdestroyfloorno; // highest tower floor reached
    public double medalcount;
    public double honorcoin;
    public double artifactcount; // totals of medals, honor coins and artifacts
}

public sealed class rq_tutorial_number() : XProtocol(0x1503)
{
    public int index; // index of the tutorial step record reached
    public sbyte set; // the tutorial set it belongs to
}

public sealed class rs_tutorial_number() : XProtocol(0x1504)
{
    public sbyte result;
}
