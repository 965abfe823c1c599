namespace Hourgate.Game;

public sealed class rq_announce() : XProtocol(0x0F01);

public sealed class rs_announce() : XProtocol(0x0F02)
{
    public List<sbyte> types = [];
    public List<string> msgs = [];
    public List<string> cmds = [];
}

public sealed class rs_messagebox() : XProtocol(0x0F03)
{
    public sbyte type; // 1 and 2 tell that the servers will close; nobody shows others
    public string cmd = "";
    public string message = ""; // the key of a text with room for both times; empty for the usual one
    public int starttime;
    public int endtime;
}

public sealed class rs_messagetoast() : XProtocol(0x0F04)
{
    public string message = "";
    public int period;
}
