using Hourgate.Game;

namespace Hourgate.Server;

// What members say to each other.
sealed partial class GuildAnswers
{
    /// <summary>Under these the chat speaks of others than players.</summary>
    internal const string SystemName = K75GuildModel.Announcer, DeletedName = K75GuildModel.Deleted;

    const int LinesAPage = 20;

    /// <summary>So many lines one member may say in as many seconds.</summary>
    const int MostAtOnce = 10;

    /// <summary>
    /// The guild whose old lines the client has asked for in this session. Before that it gets no new ones: it goes by
    /// the last that it has, and would never ask for those in between.
    /// </summary>
    int follows;

    public rs_guild_chat Answer(rq_guild_chat request)
    {
        const int Nothing = 5, TooLong = 10;
        if (MyGuild is not { } guild) return new() { result = (int)PACKET_RESULT.eNotInGuild };
        var text = string.Concat(request.message.Where(letter => !char.IsControl(letter))).Trim(); // a line is one line
        if (text == "") return new() { result = Nothing };
        if (text.Length > K75PAM.Instant.ChatCharacterLimitCount) return new() { result = TooLong };
        // What the others have said would be gone in a moment. The game itself waits between two lines, but not for those that had no connection.
        if (guild.Chat.Count(line => line.UserId == Account.UserId && line.SaidAt > Server.Now - MostAtOnce) >= MostAtOnce) return new() { result = (int)PACKET_RESULT.eCoolTimeRemained };
        Spread(guild, guild.Say(Account.UserId, text, Server.Now));
        return new();
    }

    public void Answer(rq_guild_chat_list request)
    {
        if (MyGuild is { } guild)
        {
            follows = guild.Serial;
            foreach (var (index, page) in guild.Chat.Where(line => line.Serial > request.chatSerial).Chunk(LinesAPage).Index())
                Visitor.Send(new rs_guild_chat_list
                {
                    pageIndex = index,
                    userSerial = [.. page.Select(line => Find(line.UserId)?.UserId ?? 0)],
                    chatSerial = [.. page.Select(line => line.Serial)],
                    knightIdx = [.. page.Select(_ => 0)],
                    nickname = [.. page.Select(NameOf)],
                    message = [.. page.Select(line => line.Text)],
                    elapseTime = [.. page.Select(line => Server.Now - line.SaidAt)],
                });
        }
        Visitor.Send(new rs_guild_chat_list_end());
    }

    /// <summary>Lets the guild know what has become of somebody.</summary>
    void Tell(Guild guild, string textKey, long userId) => Tell(guild, textKey, Find(userId)?.Name);

    /// <param name="word">Goes into the text. The chat knows the names of raids by their numbers.</param>
    internal void Tell(Guild guild, string textKey, string? word) => Spread(guild, guild.Say(0, $"{textKey}//{word}", Server.Now));

    void Spread(Guild guild, GuildLine line)
    {
        var message = new rs_send_chat { intArgs = [0, 0], strArgs = [NameOf(line), line.Text], chatSerial = line.Serial, userSerial = line.UserId };
        foreach (var visitor in VisitorsOf(guild))
            if (visitor.Subject<GuildAnswers>().follows == guild.Serial) visitor.Send(message);
    }

    string NameOf(GuildLine line) => line.UserId == 0 ? SystemName : Find(line.UserId)?.Name ?? DeletedName;
}
