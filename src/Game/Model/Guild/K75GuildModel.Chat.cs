using System.Text.RegularExpressions;
using Hourgate.Engine;

namespace Hourgate.Game;

// The guild's chat. Players' lines are kept as they wrote them; the server's name a sentence and what goes into it.
public sealed partial class K75GuildModel
{
    /// <summary>Names that no player can take: of the guild itself, and of somebody who has given his account up.</summary>
    public const string Announcer = "[SYSTEM]", Deleted = "[DELETED]";

    // Only servers name these sentences: who is here today, what has become of a member, and of a raid.
    public const string Attendance = "160324";
    static readonly HashSet<string> memberChangeLocalization = ["161400", "161401", "161402", "161403", "161404", "161405", "161406", "161407"];
    static readonly HashSet<string> raidNews = ["260000", "260001", "260002", "160327"];
    static readonly HashSet<string> raidFilterList = ["260204", "260205", "260206", "160321", "160322", "160323"];

    public readonly HashSet<long> GuildChatSerials = [];
    public readonly List<GuildChatData> GuildChatAllDataList = [], GuildChatNormalDataList = [], GuildChatSystemDataList = [];

    /// <summary>The one of the three that the chat shows.</summary>
    public List<GuildChatData>? GuildChatDataList;

    /// <summary>From here on the server tells what the player has missed.</summary>
    public long LastReceivedGuildChatSerial => GuildChatAllDataList.LastOrDefault()?.Serial ?? 0;

    bool hasNewChat;

    /// <summary>Asks for what the player has missed. New lines come only to those who have asked.</summary>
    public void CatchUp()
    {
        if (IsMyUserInGuild) Session.On_rq_guild_chat_list(LastReceivedGuildChatSerial);
    }

    // The player's own line comes back like everybody's, as rs_send_chat.
    public void SendGuildChat(rs_guild_chat answer)
    {
        if (!Failed(answer, answer.result)) Tell.SendGuildChat.Call(this);
    }

    public void NewGuildChat(rs_send_chat answer)
    {
        LoadGuildChatData();
        if (answer.strArgs.Count < 2 || answer.intArgs.Count < 2) return;
        if (!Add(answer.userSerial, answer.chatSerial, GeneralUtils.CurrentTime() - answer.intArgs[1], answer.strArgs[0], answer.strArgs[1])) return;
        SaveGuildChatData();
        if (IsNews(answer.strArgs[1])) Tell.NewGuildChat.Call(this); else Tell.GuildChatList.Call(this);
    }

    public void GuildChatList(rs_guild_chat_list answer)
    {
        LoadGuildChatData();
        if (!Fits(answer, answer.chatSerial, answer.userSerial, answer.nickname, answer.message, answer.elapseTime)) return;
        hasNewChat |= answer.message.Any(IsNews);
        for (var i = 0; i < answer.chatSerial.Count; i++)
            Add(answer.userSerial[i], answer.chatSerial[i], GeneralUtils.CurrentTime() - answer.elapseTime[i], answer.nickname[i], answer.message[i]);
        SaveGuildChatData();
    }

    public void GuildChatListEnd(rs_guild_chat_list_end _)
    {
        if (hasNewChat) Tell.NewGuildChatNotification.Call(this);
        hasNewChat = false;
        Tell.GuildChatList.Call(this);
    }

    /// <summary>Who has been here, most of all the player himself, is no reason to look.</summary>
    static bool IsNews(string received) => !received.StartsWith($"{Attendance}//");

    /// <summary>Adds a line, unless it is there already.</summary>
    bool Add(long userSerial, long serial, long time, string nickname, string received)
    {
        if (!GuildChatSerials.Add(serial)) return false;
        // Some servers name a sender also for lines that no player wrote.
        var isPlayer = userSerial != 0 && nickname is not (Announcer or Deleted);
        var line = new GuildChatData
        {
            UserSerial = userSerial, Serial = serial, ElapsedTime = time, Nickname = nickname, Received = received, isChatMessage = isPlayer,
        };
        if (line.isChatMessage) line.Message = received;
        else if (nickname != Deleted)
        {
            var words = received.Split("//", StringSplitOptions.RemoveEmptyEntries);
            line.systemMessage = words.FirstOrDefault("");
            line.Message = Filter_SystemMessage(words);
            isOutdated |= memberChangeLocalization.Contains(line.systemMessage);
        }
        GuildChatAllDataList.Add(line);
        (line.isChatMessage ? GuildChatNormalDataList : GuildChatSystemDataList).Add(line);
        return true;
    }

    /// <summary>The sentence for a line of the server: its key, and one or two words that go into it.</summary>
    string Filter_SystemMessage(string[] words)
    {
        if (words.Length is not (2 or 3)) return "";
        var key = words[0];
        // A member may be called like the number of a raid.
        if (memberChangeLocalization.Contains(key) || !words.Any(raidFilterList.Contains)) return K75Text.Get(key, [.. words[1..].Select(Markup.Literal)]);

        // Damage, the last of three, is cut down to whole numbers: 12.34AB is 12AB.
        if (words.Length == 3) words[2] = Fraction().Replace(words[2], "$1$2");
        var colour = words[1] switch { "260204" => "[2db0f4]", "260205" => "[ff8a00]", "260206" => "[f43c70]", _ => "" };
        var sentence = K75Text.Get(key, [.. words[1..].Select(InRaid)]);
        if (words.Length == 3) return key == "160327" ? K75Text.Get(key, colour + InRaid(words[1]), InRaid(words[2])) : sentence;
        if (key == "260000") Tell.RaidOpenBroadcast.Call(this);
        return raidNews.Contains(key) ? colour + sentence : sentence;

        // Raids are named by their rarity.
        static string InRaid(string word) => raidFilterList.Contains(word) ? K75Text.Get(word) : Markup.Literal(word);
    }

    [GeneratedRegex(@"^([0-9]+)\.[0-9]+([A-Za-z]*)$")]
    private static partial Regex Fraction();
}
