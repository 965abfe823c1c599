namespace Hourgate.Game;

public sealed class rq_change_nickname() : XProtocol(0x0A32)
{
    public string nickname = "";
}

public sealed class rs_change_nickname() : XProtocol(0x0A33)
{
    public sbyte result; // 1 taken, 2 or 8 not allowed, 6 of the wrong length, 9 too few diamonds
    public string nickname = ""; // as the server has it now
}

/// <summary>The player has agreed to review the game at its store.</summary>
public sealed class rq_review_result() : XProtocol(0x0A48)
{
    public sbyte review; // always 0
}

public sealed class rs_review_result() : XProtocol(0x0A49)
{
    public sbyte result;
    public sbyte review;
}

/// <summary>Asks what the player has achieved in all his lives.</summary>
public sealed class rq_accumulation_info() : XProtocol(0x1501);

public sealed class rs_accumulation_info() : XProtocol(0x1502)
{
    public int rebirthcount;
    public int topstageno;
    public int topdestroyfloorno; // of the tower
    public double medalcount;
    public double honorcoin;
    public double artifactcount;
}

/// <summary>A step of the tutorial is done.</summary>
public sealed class rq_tutorial_number() : XProtocol(0x1503)
{
    public int index; // its row
    public sbyte set;
}

public sealed class rs_tutorial_number() : XProtocol(0x1504)
{
    public sbyte result;
}
