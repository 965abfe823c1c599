using Hourgate.Engine;

namespace Hourgate.Game;

// The last lines of the chat, kept on this device, so that it is full as soon as the game has started.
public sealed partial class K75GuildModel
{
    const int ChatSaveLimit = 50;
    const string Count = "GuildChatCount", Guild = "GuildChatGuild";

    bool isChatLoaded;

    static Preferences Kept => Host.Current.Preferences;

    /// <summary>Other servers have guilds, and lines, of the same numbers.</summary>
    string ThisGuild => K75NetData.At($"{MyGuildSerial}");

    /// <summary>Takes what is kept, once. It must come before anything new, or the order would be lost.</summary>
    public void LoadGuildChatData()
    {
        if (isChatLoaded || !IsMyUserInGuild) return;
        isChatLoaded = true;
        // Whoever was removed while he was away, or plays another account here, has no business with the old lines.
        if (Kept.Get(Guild, "") != ThisGuild) return;
        var nicknames = Kept.Get("GuildChatNicknameArray", Array.Empty<string>());
        var messages = Kept.Get("GuildChatMessageArray", Array.Empty<string>());
        var (users, serials, times) = (ReadLongs("ChatUserSerial"), ReadLongs("ChatSerial"), ReadLongs("ChatTime"));
        var count = new[] { Kept.Get(Count, 0), nicknames.Length, messages.Length, users.Length, serials.Length, times.Length }.Min();
        for (var i = 0; i < count; i++) Add(users[i], serials[i], times[i], nicknames[i], messages[i]);
    }

    void SaveGuildChatData()
    {
        // The guild has news every day, which would soon have driven out what its members have said.
        var news = GuildChatSystemDataList.TakeLast(ChatSaveLimit / 2).ToHashSet();
        var lines = GuildChatAllDataList.Where(line => line.isChatMessage || news.Contains(line)).TakeLast(ChatSaveLimit).ToArray();
        Kept.Set("GuildChatNicknameArray", Array.ConvertAll(lines, line => line.Nickname));
        Kept.Set("GuildChatMessageArray", Array.ConvertAll(lines, line => line.Received));
        WriteLongs("ChatUserSerial", Array.ConvertAll(lines, line => line.UserSerial));
        WriteLongs("ChatSerial", Array.ConvertAll(lines, line => line.Serial));
        WriteLongs("ChatTime", Array.ConvertAll(lines, line => line.ElapsedTime));
        Kept.Set(Guild, ThisGuild);
        Kept.Set(Count, lines.Length);
    }

    void ForgetChat()
    {
        GuildChatAllDataList.Clear();
        GuildChatNormalDataList.Clear();
        GuildChatSystemDataList.Clear();
        GuildChatSerials.Clear();
        isChatLoaded = false;
        Kept.Delete(Count);
    }

    // Preferences hold lists of small numbers only.
    static long[] ReadLongs(string name) =>
        [.. Kept.Get(name + "LowBitsArray", Array.Empty<int>()).Zip(Kept.Get(name + "HighBitsArray", Array.Empty<int>()), (low, high) => (long)high << 32 | (uint)low)];

    static void WriteLongs(string name, long[] values)
    {
        Kept.Set(name + "LowBitsArray", Array.ConvertAll(values, value => unchecked((int)value)));
        Kept.Set(name + "HighBitsArray", Array.ConvertAll(values, value => (int)(value >> 32)));
    }
}
