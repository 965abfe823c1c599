/*
 * Answers what a player asks about guilds: founding one, changing its description or notice, and
 * looking at his own or another's. A request that changes something goes through its checks one by
 * one; the first that fails gives the number in the result, and the guild stays untouched until
 * all have passed. Describe builds the full answer, both for the player who asks and for TellInfo,
 * which sends it to the members after a change. Level and points aren't set by these handlers but
 * come from Look.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>
/// Guilds. What the client tells its player of a refusal stands, by the number of the result, in <see cref="FailureTexts"/>.
/// </summary>
sealed partial class GuildAnswers : Answers
{
    /// <summary>
    /// Three breaks make four lines at most. HighestLimit caps the level that a guild may ask of
    /// those who join.
    /// </summary>
    const int LongestName = 16, LongestText = 200, MostLineBreaks = 3, HighestLimit = 65;

    /// <summary>
    /// Each access builds a new Person, so level and points are those of this moment.
    /// </summary>
    Person Me => Find(Account.UserId)!;

    /// <summary>The level of the player's guild; -1 without one.</summary>
    internal int Level => Server.Storage.PeekGuildOf(Account.UserId) is { } guild ? Look(guild).Level : -1;

    Person? Find(long userId) => Person.Find(Server, userId);

    /// <summary>The guild of the player who logs in; 0 for none. The first who comes finds some there.</summary>
    internal int Welcome()
    {
        // Founding raises LastGuild, which stays up when a guild ends. So a world gets these
        // guilds once, and not again when all are gone.
        if (World.LastGuild == 0) InventedGuilds.Found(Server.Storage, Server.Now);
        return MyGuild?.Serial ?? 0;
    }

    internal override void Greet()
    {
        SendPay();
        if (MyGuild is { } guild && Account.GreetedOn != Server.Today) Tell(guild, K75GuildModel.Attendance, Account.UserId);
        // Marked for a player without a guild too: if he joins one later today, this method
        // doesn't announce him before tomorrow.
        Account.GreetedOn = Server.Today;
    }

    public rs_create_guild Answer(rq_create_guild request)
    {
        const byte BadName = 2, BadDescription = 3, NameTaken = 4, HasGuild = 5, BadEmblem = 6, TooPoor = 20, TooMany = (byte)PACKET_RESULT.eCoolTimeRemained;
        var name = request.name.Trim();
        // The order decides which number the player gets: with a taken name and too few diamonds
        // it is 4, not 20. Admit is asked last, so a request that fails for another reason doesn't
        // get to it.
        var result = MyGuild != null ? HasGuild
            : !IsName(name) ? BadName
            : !IsDecent(request.desc) ? BadDescription
            : Server.Storage.Guilds.Any(guild => Names.AreAlike(guild.Name, name)) ? NameTaken
            : CEmblemInfo_Manager.Instance.GetInfo(request.emblem) == null ? BadEmblem
            : Account.Has(CurrencyType.PT_DIAMOND) < K75PAM.Instant.GuildCreateDiamonds ? TooPoor
            : !Server.NewGuilds.Admit(Visitor.Home, Server.Now) ? TooMany
            : (byte)0;
        if (result != 0) return new() { result = result };
        // Nothing below returns a refusal, so the price is taken only when a guild comes of it.
        Spend(CurrencyType.PT_DIAMOND, K75PAM.Instant.GuildCreateDiamonds);
        var guild = Server.Storage.Found(Me, Server.Now);
        StopAsking(Account.UserId);
        Visitor.Subject<Deeds>().Tell(QuestContentsType.GUILD);
        // Change leaves the name alone, so it is set here, and rq_guild_change_info can't rename a
        // guild.
        guild.Name = name;
        Change(guild, request.desc, request.emblem, request.joinLv, request.isAutoJoin);
        Tell(guild, "161400", Account.UserId);
        return new() { guildSerial = guild.Serial };
    }

    public rs_guild_change_info Answer(rq_guild_change_info request)
    {
        // The numbers hold for one request only: 5 means no guild here, but when founding it means
        // that he has one already.
        const int NotMaster = 2, BadDescription = 3, BadEmblem = 4, NoGuild = 5;
        if (MyGuild is not { } guild) return new() { result = NoGuild };
        // Only the master gets past this, while the notice asks IsInCharge.
        if (guild.Master != Account.UserId) return new() { result = NotMaster };
        if (!IsDecent(request.guildDesc)) return new() { result = BadDescription };
        if (CEmblemInfo_Manager.Instance.GetInfo(request.guildEmblem) == null) return new() { result = BadEmblem };
        Change(guild, request.guildDesc, request.guildEmblem, request.joinLv, request.isAutoJoin);
        TellInfo(guild);
        return new();
    }

    public rs_set_guild_notice Answer(rq_set_guild_notice request)
    {
        const int NotInCharge = 2, BadNotice = 3, NoGuild = 4;
        if (MyGuild is not { } guild) return new() { result = NoGuild };
        if (!guild.IsInCharge(Account.UserId)) return new() { result = NotInCharge };
        if (!IsDecent(request.guildNotice)) return new() { result = BadNotice };
        guild.Notice = request.guildNotice;
        TellInfo(guild);
        return new();
    }

    public rs_guild_info Answer(rq_guild_info request)
    {
        // An unknown number and a guild without members both give null. The answer then has the
        // number that was asked for and nothing else.
        if (Server.Storage.PeekGuild(request.guildSerial) is not { } guild) return new() { guildSerial = request.guildSerial };
        var isMine = guild == MyGuild;
        // Goes before Describe, so that whatever it changes is already in the answer.
        if (isMine) LearnByItself(guild);
        return Describe(guild, isForMembers: isMine);
    }

    /// <summary>Lets all members who are here see at once what has changed about their guild.</summary>
    void TellInfo(Guild guild)
    {
        var info = Describe(guild, isForMembers: true);
        foreach (var visitor in VisitorsOf(guild)) visitor.Send(info);
    }

    rs_guild_info Describe(Guild guild, bool isForMembers)
    {
        // One look serves all three figures, so they agree: with 900 points, 250 of them spent,
        // totalScore is 900 and guildBuffPoint 650.
        var standing = Look(guild);
        return new()
        {
            guildSerial = guild.Serial,
            guildName = guild.Name,
            guildDesc = guild.Description,
            // What a guild tells its members isn't for others.
            guildNotice = isForMembers ? guild.Notice : "",
            guildLevel = standing.Level,
            memberCount = guild.Members.Count,
            maxMemberCount = Guild.MostMembers,
            leaderSerial = guild.Master,
            leaderNickname = MasterOf(guild),
            guildEmblem = guild.Emblem,
            totalScore = standing.Points,
            guildBuffPoint = standing.PointsLeft,
            joinLv = guild.LeastLevel,
            isAutoJoin = guild.IsOpen ? (byte)1 : (byte)0,
            subLeaderSerial = [.. guild.Deputies],
        };
    }

    public rs_guild_summary_info Answer(rq_guild_summary_info request)
    {
        if (Server.Storage.PeekGuildOf(request.userid) is not { } guild) return new() { result = (sbyte)PACKET_RESULT.eNotInGuild };
        return new()
        {
            guildSerial = guild.Serial,
            name = guild.Name,
            level = Look(guild).Level,
            membercount = guild.Members.Count,
            maxMembercount = Guild.MostMembers,
            emblem = guild.Emblem,
        };
    }

    /// <summary>
    /// Checks neither text nor emblem, so callers must do that first. The level is bent into range,
    /// not refused: 80 becomes 65, and -3 becomes 0. Only 1 opens the guild; any other byte closes
    /// it.
    /// </summary>
    static void Change(Guild guild, string description, int emblem, int leastLevel, byte isOpen) =>
        (guild.Description, guild.Emblem, guild.LeastLevel, guild.IsOpen) = (description, emblem, Math.Clamp(leastLevel, 0, HighestLimit), isOpen == 1);

    /// <summary>As players' names, with blanks. Brackets are for what the game itself says.</summary>
    static bool IsName(string name) =>
        name.Length is >= 2 and <= LongestName && name.All(letter => letter == ' ' || AccountAnswers.IsAllowed(letter) && letter is not ('[' or ']')) && Fonts.Have(name) && IsDecent(name);

    /// <summary>
    /// Control characters other than '\n' are refused, so a tab or a break written as "\r\n" fails.
    /// </summary>
    static bool IsDecent(string text) =>
        text.Length <= LongestText && text.Count('\n') <= MostLineBreaks && !text.Any(letter => char.IsControl(letter) && letter != '\n') && !GeneralUtils.HasBlockWord(text);
}
