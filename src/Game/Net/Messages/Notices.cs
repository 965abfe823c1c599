namespace Hourgate.Game;

/// <summary>Never sent by this client.</summary>
public sealed class rq_announce() : XProtocol(0x0F01);

/// <summary>No relay is registered for it.</summary>
public sealed class rs_announce() : XProtocol(0x0F02)
{
    public List<sbyte> types = [];
    public List<string> msgs = [];
    public List<string> cmds = [];
}

/// <summary>Sent by the server on its own.</summary>
public sealed class rs_messagebox() : XProtocol(0x0F03)
{
    public sbyte type; // 1 and 2 are maintenance notices; other types are not shown
    public string cmd = ""; // not applied
    public string message = ""; // localization key of the notice text; empty for the standard maintenance text
    public int starttime;
    public int endtime; // start and end of the announced period, in seconds as the shared date utility of Part 0.1 converts them to local clock times
}

/// <summary>No relay is registered for it.</summary>
public sealed class rs_messagetoast() : XProtocol(0x0F04)
{
    public string message = "";
    public int period;
}
