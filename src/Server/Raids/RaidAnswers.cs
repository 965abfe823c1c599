/*
 * Answers what a player asks about his guild's raids: how they stand, opening one, the boss's
 * health and the ranking. The answers begin with Look, which settles the guild first: a raid that
 * is won or out of time is closed and paid, and a guild under an invented master may open its
 * next. OpenRaid therefore has to be read after Look, not before. The health left isn't stored but
 * reckoned from the damage of players and of invented members, and Stored converts amounts as they
 * leave.
 */
using Hourgate.Game;
using static Hourgate.Game.PACKET_RESULT;

namespace Hourgate.Server;

/// <summary>Raids of guilds: who opens them, how the boss fares, and what the members get for it.</summary>
sealed partial class RaidAnswers : Answers
{
    /// <summary>
    /// The rarities run from 0 to 2 and index the stones and levels of a guild, while GetInfo and
    /// the client's opentype count from 1.
    /// </summary>
    const int Kinds = 3;

    /// <summary>What the bosses hardly feel, by rarity.</summary>
    static readonly SysEffectType[] immunities = [SysEffectType.PHYSICAL_DAMAGE_RESIST, SysEffectType.MAGICAL_DAMAGE_RESIST, SysEffectType.PHYSICAL_DAMAGE_RESIST];

    /// <summary>The player's guild, with its raids as they are now.</summary>
    Guild? Look()
    {
        // Null if he is in no guild, though other guilds are still settled for him then. His own
        // is left out of the loop, as it has just been settled.
        var mine = MyGuild;
        if (mine != null) Settle(mine);
        // One that he has left may have nobody else who looks, and still owes him his pay.
        foreach (var guild in Server.Storage.Raiding)
            if (guild != mine && guild.OpenRaid!.Damages.ContainsKey(Account.UserId)) Settle(Server.Storage.Use(guild));
        return mine;
    }

    /// <summary>
    /// Reading this is not free of effects: it may close a raid, pay for it and open another.
    /// </summary>
    internal bool IsRaidOpen => Look()?.OpenRaid != null;

    public rs_guildraid_stat Answer(rq_guildraid_stat _)
    {
        var guild = Look();
        if (guild != null) Visitor.Send(Stones(guild));
        // These are filled in for everybody, also without a guild or an open raid. What follows
        // the early return below describes an open raid only and else keeps its defaults.
        BS_BASE_RAID_LEVEL_INFO[] levels = [.. Enumerable.Range(0, Kinds).Select(kind => LevelOf(guild, (RaidRarityType)kind))];
        var answer = new rs_guildraid_stat
        {
            bosslevels = [.. levels.Select(level => level.RaidLevel)],
            bossmaxhps = [.. levels.Select(level => Stored(Raid.HealthOf(level)))],
            bossdamages = [.. levels.Select(level => Stored(Raid.DamageOf(level)))],
            lastbosshps = [.. levels.Select(level => Stored(Raid.HealthOf(level)))],
            raidopencoolremained = [.. levels.Select(level => guild == null ? 0 : RestLeft(guild, level.RaidType))],
        };
        if (guild?.OpenRaid is not { } raid) return answer;
        var (tickets, ranking) = (Account.RaidTickets, Rank(guild, raid));
        // This must come before TicketsFor, or a newcomer would be told a count without the
        // tickets that he is due.
        GrowTickets(raid);
        answer.openraidindex = raid.LevelIndex;
        answer.joincontinentmask = Guests(raid);
        // The field ends at 127, so the 130th fight is still told as 127 instead of turning
        // negative.
        answer.myjoincount = (sbyte)Math.Min(tickets.Fights, sbyte.MaxValue);
        answer.immunesyseffects = [(int)immunities[(int)raid.Level.RaidType] + 1];
        // Look has closed a raid whose time is up, which keeps this from going below zero.
        answer.remaintime = (int)(raid.OpenedAt + Raid.Length - Server.Now);
        (answer.remaintickets, answer.myticketbuycount) = (TicketsFor(raid), (sbyte)TicketsBought);
        // The purchase asks for its price with the same count, so what is shown here is what it
        // will charge.
        answer.nextticketbuyprice = (short)K75PAM.Instant.RaidTicketDailyPurchasePrice(TicketsBought);
        (answer.maxbosshp, answer.curbosshp) = (Stored(raid.Health), Stored(HealthLeft(guild, raid)));
        answer.mydamage = Stored(raid.Damages.GetValueOrDefault(Account.UserId));
        // Rank leaves out whoever has done no damage. FindIndex then gives -1 and the rank is 0,
        // while the third in the list has index 2 and rank 3.
        answer.mydamagerank = (short)(1 + ranking.FindIndex(one => one.Person.UserId == Account.UserId));
        return answer;
    }

    public rs_guildraid_open Answer(rq_guildraid_open request)
    {
        // An opentype of 1 means rarity 0. The cast takes any number, so rarity may be used as an
        // index only once row is known not to be null.
        var rarity = (RaidRarityType)(request.opentype - 1);
        var row = CRaidInfo_Manager.Instance.GetInfo(request.opentype);
        var guild = Look();
        // The order matters: later checks rely on a guild and a row that the first two have made
        // sure of, and the client hears only the first reason.
        var result = guild == null ? eNotInGuild
            : row == null ? eInvalidParam1
            : !guild.IsInCharge(Account.UserId) ? eNotEnoughAuthority
            : guild.OpenRaid != null ? eAlreadyExists
            : row.HeroLevelLimit > HighestHero(guild) ? eInvalidParam2
            : RestLeft(guild, rarity) > 0 ? eCoolTimeRemained
            : StonesOf(guild)[(int)rarity] < row.RequireStoneAmount ? eNotEnough1
            : eSUCCESS;
        // The level also tells which raid was refused.
        if (result != eSUCCESS) return new() { result = (sbyte)result, openraidindex = row == null ? 0 : LevelOf(guild, rarity).Index };
        var raid = Open(guild!, rarity, Server.Now);
        // Open adds the price to SpentStones, so the total has to be reckoned after it.
        Tell(guild!, Stones(guild!));
        return new() { openraidindex = raid.LevelIndex, joincontinentmask = Guests(raid), maxbosshp = Stored(raid.Health) };
    }

    /// <summary>
    /// A boss who has just fallen is closed within Look, so this tells of the raid that is open
    /// afterwards, if there is one.
    /// </summary>
    public rs_guildraid_bosshp Answer(rq_guildraid_bosshp _) => Look() is { OpenRaid: { } raid } guild
        ? new() { curbosshp = Stored(HealthLeft(guild, raid)), maxbosshp = Stored(raid.Health) }
        : new() { result = (sbyte)eNotOpen };

    public rs_guildraid_ranking Answer(rq_guildraid_ranking request)
    {
        var type = (K75RaidModel.RankingListType)request.type;
        var guild = Look();
        // Current takes the last raid even when it is over, so its ranking can be read after the
        // end. Other types are taken as a rarity.
        var raid = type == K75RaidModel.RankingListType.Current ? guild?.LastRaid : guild?.LastOf((RaidRarityType)type);
        if (raid == null) return new() { type = request.type };
        // The four lists below come from this one ranking, so a position means the same person in
        // each. Rank goes through present members, so those who have left don't appear.
        var ranking = Rank(guild!, raid);
        return new()
        {
            type = request.type,
            raidlevelindex = raid.LevelIndex,
            opencount = (short)Math.Min(raid.Number, short.MaxValue),
            lastopentime = (int)raid.OpenedAt,
            playtime = (int)((raid.IsOpen ? Server.Now : raid.EndedAt) - raid.OpenedAt),
            result = (sbyte)(raid.IsOpen ? -1 : raid.IsWon ? 1 : 0),
            userids = ranking.ConvertAll(one => one.Person.UserId),
            levels = ranking.ConvertAll(one => one.Person.Level),
            nicknames = ranking.ConvertAll(one => one.Person.Name),
            damages = ranking.ConvertAll(one => Stored(one.Damage)),
        };
    }

    /// <summary>Who is in no guild sees the bosses as they begin.</summary>
    static BS_BASE_RAID_LEVEL_INFO LevelOf(Guild? guild, RaidRarityType rarity) => (guild ?? new()).RaidLevel(rarity);

    /// <summary>
    /// Convert last, when an amount goes out: sums and comparisons are made with plain doubles.
    /// Damage that comes in takes the way back through FromDoubleNoScale.
    /// </summary>
    static double Stored(double amount) => new BigDecimal(amount).ToDoubleNoScale();

    /// <summary>Whom a raid lets in, a bit for each people.</summary>
    static int Guests(Raid raid) => Enumerable.Range((int)CharacterArea.HUMAN, 3).Where(people => people != (int)raid.Banned).Sum(people => 1 << people);
}
