namespace Hourgate.Game;

public sealed class rq_guild_chat() : XProtocol(0xDE09)
{
    public string message = ""; // the chat text as typed
}

public sealed class rs_guild_chat() : XProtocol(0xDE0A)
{
    public int result; // outcome of the player's own chat send; the text is not repeated
}

/// <summary>One new chat entry of the player's guild; no request asks for it.</summary>
public sealed class rs_send_chat() : XProtocol(0xDE0F)
{
    public int chatType; // not applied
    public int chatIndex; // not applied
    public List<int> intArgs = []; // entry 1: age of the entry in seconds; the others not applied
    public List<string> strArgs = []; // entry 0: the sender's nickname, or "[SYSTEM]" for a system entry, or "[DELETED]"; entry 1: the message, or for a system entry a text key and its arguments joined by "//"
    public long chatSerial; // id of the entry
    public long userSerial; // the sender
}

public sealed class rq_guild_chat_list() : XProtocol(0xDE6B)
{
    public long chatSerial; // id of the last chat entry the client holds; 0 when it holds none
}

/// <summary>One page of chat entries.</summary>
public sealed class rs_guild_chat_list() : XProtocol(0xDE6C)
{
    public int pageIndex; // not applied
    public List<long> userSerial = [];
    public List<long> chatSerial = [];
    public List<int> knightIdx = []; // not applied
    public List<string> nickname = []; // or "[SYSTEM]" or "[DELETED]", as in rs_send_chat
    public List<string> message = [];
    public List<long> elapseTime = []; // age of the entry in seconds
}

public sealed class rs_guild_chat_list_end() : XProtocol(0xDE6D)
{
    public int result; // ignored; ends the chat listing
}
