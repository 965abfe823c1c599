namespace Hourgate.Game;

public sealed class rq_guild_chat() : XProtocol(0xDE09)
{
    public string message = "";
}

public sealed class rs_guild_chat() : XProtocol(0xDE0A)
{
    public int result;
}

/// <summary>A new line, the player's own too.</summary>
public sealed class rs_send_chat() : XProtocol(0xDE0F)
{
    public int chatType;
    public int chatIndex;
    public List<int> intArgs = []; // the second is the age in seconds
    public List<string> strArgs = []; // the sender's name, or [SYSTEM] or [DELETED], and what is said
    public long chatSerial;
    public long userSerial; // 0 for lines that no player wrote
}

public sealed class rq_guild_chat_list() : XProtocol(0xDE6B)
{
    public long chatSerial; // the last line that the client has; 0 for none
}

/// <summary>A page of lines, the oldest first.</summary>
public sealed class rs_guild_chat_list() : XProtocol(0xDE6C)
{
    public int pageIndex;
    public List<long> userSerial = []; // 0 for lines that no player wrote
    public List<long> chatSerial = [];
    public List<int> knightIdx = [];
    public List<string> nickname = [];
    public List<string> message = []; // the words of a [SYSTEM] are the key of a text and what goes into it, with // between them
    public List<long> elapseTime = []; // seconds
}

public sealed class rs_guild_chat_list_end() : XProtocol(0xDE6D)
{
    public int result;
}
