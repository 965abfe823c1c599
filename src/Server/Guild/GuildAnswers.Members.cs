/*
 * Handles who asks at a guild's door, joins, leaves, is removed, leads or becomes a deputy, and
 * lists the members. Most requests that change something first find a result in one chain of
 * conditions, where the first that holds decides, and go on only if it allows that. Guild.Asking
 * is the queue at the door: Knock fills it, Join empties it of the newcomer through StopAsking,
 * and TellWhoAsks shows it to those in charge. Joining goes through Join, which makes room if need
 * be, so HasRoom has to be asked before.
 */
using Hourgate.Game;
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Server;

// Who comes and goes, and who decides about it.
sealed partial class GuildAnswers
{
    /// <summary>Whoever leaves a guild thinks for an hour before he joins the next. Those who were removed needn't, but find that one closed for a day.</summary>
    const int Wait = 3600;

    /// <summary>
    /// A guild of 45 people is sent as pages 0, 1 and 2 with 20, 20 and 5 of them, then the end
    /// message.
    /// </summary>
    const int PageSize = 20;

    /// <summary>So often somebody invented comes to a guild that a player leads, until so many wait.</summary>
    const int KnockWait = 2 * 3600, MostKnocking = 5;

    /// <summary>So many members have guilds that nobody invented looks for any more: the other chairs are for players.</summary>
    const int EnoughMembers = 20;

    public void Answer(rq_join_guild request)
    {
        const byte NoSuchGuild = 2, Full = 3, LowLevel = 4, HasGuild = 5, MustWait = 6, Asked = 100, AskedBefore = 101, SentAway = 102;
        var guild = Server.Storage.FindGuild(request.guildSerial);
        if (WaitLeft > 0) Visitor.Send(Answer(new rq_gd_join_remaintime())); // goes into the words of the refusal
        // With an invented master the player is in at once, even if he was refused before or the
        // guild isn't open. A refusal counts before openness, so somebody who was removed can't
        // walk back into an open guild. Invented askers don't use up the places at the door.
        var result = guild == null ? NoSuchGuild
            : MyGuild != null ? HasGuild
            : WaitLeft > 0 ? MustWait
            : guild.LeastLevel > Account.HeroLevel ? LowLevel
            : !HasRoom(guild, Account.UserId) ? Full
            : IsInvented(guild.Master) ? (byte)0
            : guild.HasRefused(Account.UserId, Server.Now) ? SentAway
            : guild.IsOpen ? (byte)0
            : guild.Asking.Contains(Account.UserId) ? AskedBefore
            : guild.Asking.Count(user => !IsInvented(user)) >= Guild.MostAsking ? Full
            : Asked;
        if (result == Asked) Knock(guild!, Account.UserId);
        if (result == 0) Join(guild!, Me);
        Visitor.Send(new rs_join_guild { guildSerial = request.guildSerial, result = result });
        // Asked is not 0 either, so whoever has only knocked is not announced as a member.
        if (result != 0) return;
        Tell(guild!, "161401", Account.UserId);
        // Comes after the join, because the newcomer may be the one who has to lead from now on.
        LookAfter(guild!);
    }

    /// <summary>
    /// The answer is the same whether or not he had asked; those in charge hear of it only if he
    /// had.
    /// </summary>
    public rs_cancel_guild_join_request Answer(rq_cancel_guild_join_request request)
    {
        if (Server.Storage.FindGuild(request.guildSerial) is { } guild && guild.Asking.Remove(Account.UserId)) TellWhoAsks(guild);
        return new() { guildSerial = request.guildSerial };
    }

    public rs_gd_join_remaintime Answer(rq_gd_join_remaintime _) => new() { remaintime = (int)WaitLeft };

    public rs_leave_guild Answer(rq_leave_guild _)
    {
        const int MasterOfOthers = 2, NoGuild = 3;
        if (MyGuild is not { } guild) return new() { result = NoGuild };
        // A master can go only as the last member; otherwise he has to hand the guild on first.
        if (guild.Master == Account.UserId && guild.Members.Count > 1) return new() { result = MasterOfOthers };
        // Settled while he is still a member, since pay goes by the guild that a past week records
        // for a player.
        PastWeek.Settle(Server, isSure: true);
        Leave(guild, Me);
        // Starts the hour that WaitLeft counts down. Removal from a guild doesn't set it.
        Account.LeftGuildAt = Server.Now;
        Visitor.Subject<Deeds>().Tell(QuestContentsType.GUILD);
        LookAfter(guild);
        return new();
    }

    public rs_guild_join_requests Answer(rq_guild_join_requests _)
    {
        // Any member who looks brings the invented askers up to date, though the list itself goes
        // to those in charge.
        if (MyGuild is { } mine && !IsInvented(mine.Master)) LetInventedKnock(mine);
        return MyGuild is { } guild && guild.IsInCharge(Account.UserId) ? WhoAsks(guild) : new();
    }

    /// <summary>
    /// Doesn't check for a second entry: callers make sure that he isn't in the queue yet.
    /// </summary>
    void Knock(Guild guild, long userId)
    {
        guild.Asking.Add(userId);
        TellWhoAsks(guild);
    }

    /// <summary>Lets those in charge know at once who stands at the door.</summary>
    void TellWhoAsks(Guild guild)
    {
        foreach (var visitor in VisitorsOf(guild))
            if (guild.IsInCharge(visitor.Account!.UserId)) visitor.Send(WhoAsks(guild));
    }

    /// <summary>
    /// Sorting is stable, so both groups keep their order until the cut, and IndexOf then restores
    /// the order of asking. If two fitted and an invented A stood before players B and C, the list
    /// would be B, C. Those whom Find doesn't know are dropped before the cut.
    /// </summary>
    rs_guild_join_requests WhoAsks(Guild guild)
    {
        // If there are too many, players first. But whoever comes later stands behind the others, or he would take the answer that is meant for one of them.
        var asking = guild.Asking.OrderBy(IsInvented).Select(Find).OfType<Person>().Take(Guild.MostAsking).OrderBy(one => guild.Asking.IndexOf(one.UserId)).ToList();
        return new()
        {
            userSerial = [.. asking.Select(one => one.UserId)],
            userNickname = [.. asking.Select(one => one.Name)],
            userLevel = [.. asking.Select(one => one.Level)],
            loginElapseDate = [.. asking.Select(one => one.SecondsAway)],
            totalScore = [.. asking.Select(one => one.Points)],
            stonedoubleRemainTimes = [.. asking.Select(one => one.StoneFever)],
        };
    }

    /// <summary>Invented players look for a guild, too, or whoever plays alone would found his in vain.</summary>
    void LetInventedKnock(Guild guild)
    {
        // No more than 5 * 2 = 10 hours are made up for, so a guild unseen for 31 hours gets five
        // turns, not fifteen. A time in the future is pulled back to now.
        guild.KnockedAt = Math.Clamp(guild.KnockedAt, Server.Now - MostKnocking * KnockWait, Server.Now);
        // Moves on by whole waits, so what is left over counts next time: after five hours there
        // are two turns, and one hour remains.
        for (; Server.Now - guild.KnockedAt >= KnockWait; guild.KnockedAt += KnockWait)
        {
            // Goes on instead of stopping, so that the turn is used up. Otherwise time spent with
            // a full door would bring a crowd as soon as there is room.
            if (guild.Members.Count >= EnoughMembers || guild.Asking.Count >= MostKnocking) continue;
            // Gathered anew each turn, since the turn before may have added somebody. Who waits at
            // one door doesn't knock at another.
            var asking = Server.Storage.Guilds.SelectMany(one => one.Asking).ToHashSet();
            long[] suited =
            [
                .. from other in World.InventedPlayers(Server.Now)
                   where other.HeroLevel(Server.Now) >= guild.LeastLevel && !asking.Contains(other.UserId) && !guild.HasRefused(other.UserId, Server.Now)
                   select other.UserId,
            ];
            long[] free = [.. suited.Where(other => Server.Storage.PeekGuildOf(other) == null)];
            if (free.Length == 0) free = [.. suited.Where(IsOneOfACrowd)]; // earlier guilds have taken all others
            if (free.Length == 0) continue;
            var user = free[Server.Host.Random.Next(free.Length)];
            // Leaves the old guild first, so that he is never in two. He does so even if he then
            // only waits at the door.
            if (Server.Storage.FindGuildOf(user) is { } crowd) Release(crowd, crowd.Find(user)!);
            if (guild.IsOpen)
            {
                Join(guild, Find(user)!);
                Tell(guild, "161401", user);
            }
            else Knock(guild, user);
        }
    }

    /// <summary>Whether nobody misses somebody invented in his guild: no player is there, but many others.</summary>
    bool IsOneOfACrowd(long userId) =>
        Server.Storage.PeekGuildOf(userId) is { } guild && guild.Members.Count > EnoughMembers / 2 && !guild.IsInCharge(userId) && guild.Members.TrueForAll(member => IsInvented(member.UserId));

    /// <summary>
    /// An approval of somebody who is already in counts as success but changes nothing; a refusal
    /// then comes too late. Room matters for approvals alone, and an invented asker needs a free
    /// chair, since he can't displace anybody.
    /// </summary>
    public void Answer(rq_confirm_join_guild request)
    {
        const int NotInCharge = 2, HasGuild = 3, NoLongerAsks = 4, Full = 5;
        var approves = request.approve == (sbyte)JoinMemberConfirmType.Approve;
        var person = Find(request.userSerial);
        var (guild, found) = (MyGuild, Server.Storage.PeekGuildOf(request.userSerial));
        var result = guild == null || !guild.IsInCharge(Account.UserId) ? NotInCharge
            // Somebody else has just let him in.
            : found == guild ? approves ? 0 : NoLongerAsks
            : found != null ? HasGuild
            : person == null || !guild.Asking.Contains(request.userSerial) ? NoLongerAsks
            : approves && !HasRoom(guild, request.userSerial) ? Full
            : 0;
        Visitor.Send(new rs_confirm_join_guild { result = result, userSerial = request.userSerial, approve = request.approve });
        // The answer has gone out by now; what follows are the changes and the messages to others.
        if (result != 0 || guild == null || found == guild) return;
        if (!approves)
        {
            // The time is kept because HasRefused is asked when he tries again, and then gives
            // SentAway.
            guild.Refuse(request.userSerial, Server.Now);
            VisitorOf(request.userSerial)?.Send(new rs_cancel_guild_join_request { guildSerial = guild.Serial });
            TellWhoAsks(guild);
            return;
        }
        LetIn(guild, person!);
    }

    /// <summary>
    /// Also used by LookAfter, so the person may be away and nobody in charge need have asked for
    /// it. Expects that HasRoom has been checked.
    /// </summary>
    void LetIn(Guild guild, Person person)
    {
        Join(guild, person);
        VisitorOf(person.UserId)?.Send(new rs_join_guild { guildSerial = guild.Serial });
        Tell(guild, "161403", person.UserId);
    }

    public void Answer(rq_kick_guild_member request)
    {
        const int NotAllowed = 2, NoMember = 3, InRaid = 4, OnlyStandsIn = 5;
        var (guild, user) = (MyGuild, request.userSerial);
        var person = Find(user);
        // Nobody removes himself or the master, and a deputy can't remove another deputy. While
        // somebody stands in for others, removals also stop if one of those has played within
        // LongAway, 28 days.
        var result = guild == null || user == Account.UserId || user == guild.Master || !guild.IsInCharge(Account.UserId)
            || guild.Master != Account.UserId && guild.Deputies.Contains(user) ? NotAllowed
            : person == null || !guild.Has(user) ? NoMember
            : guild.Protects(user, from: Account.UserId) || HaveOwnersPlayedWithin(guild, LongAway) ? OnlyStandsIn
            : IsInRaid ? InRaid
            : 0;
        // One answer serves both the one who removes and the one who is removed.
        var answer = new rs_kick_guild_member { result = result, userSerial = user };
        Visitor.Send(answer);
        if (result != 0) return;
        PastWeek.Settle(Server, isSure: true);
        // Calls Remove and not Leave, which would announce that he left of his own accord. The
        // week is settled before, as in leaving.
        guild!.Remove(person!);
        guild.Refuse(user, Server.Now);
        VisitorOf(user)?.Send(answer);
        VisitorOf(user)?.Subject<Deeds>().Tell(QuestContentsType.GUILD);
        Tell(guild, "161404", user);
    }

    public void Answer(rq_delegate_master request)
    {
        const int NotMaster = 2, NoMember = 3, InRaid = 4;
        var (guild, user) = (MyGuild, request.userSerial);
        var result = guild == null || guild.Master != Account.UserId ? NotMaster
            : !guild.Has(user) || user == guild.Master ? NoMember
            : IsInRaid ? InRaid
            : 0;
        Visitor.Send(new rs_delegate_master { result = result, userSerial = user });
        if (result != 0) return;
        guild!.Appoint(user);
        // IsFriend compares the time of joining with KnockedAt + KnockWait, which is now exactly
        // the present, so later arrivals don't pass by that.
        if (IsInvented(user)) guild.KnockedAt = Server.Now - KnockWait; // all who are there by now may lead it again
        Tell(guild, "161405", user);
    }

    public void Answer(rq_guild_subleader_management request)
    {
        const sbyte NoGuild = -2, NoMember = -3, IsDeputy = -4, TooMany = -5, InRaid = -6, NotMaster = (sbyte)PACKET_RESULT.eNotEnoughAuthority;
        var (guild, user) = (MyGuild, request.subLeaderSerial);
        // Any other type counts as a dismissal, which needs somebody who is a deputy.
        var appoints = request.type == (sbyte)GuildSubLeaderAppointType.Appoint;
        var result = guild == null ? NoGuild
            : guild.Master != Account.UserId ? NotMaster
            : !guild.Has(user) || user == guild.Master || !appoints && !guild.Deputies.Contains(user) ? NoMember
            : appoints && guild.Deputies.Contains(user) ? IsDeputy
            : appoints && guild.Deputies.Count >= Guild.MostDeputies ? TooMany
            : IsInRaid ? InRaid
            : (sbyte)0;
        if (result == 0)
            if (appoints) guild!.Deputies.Add(user); else guild!.Deputies.Remove(user);
        // Sent after the change, unlike the answers above, because it carries the new list of
        // deputies. Without a guild that list is empty.
        Visitor.Send(new rs_guild_subleader_management { result = result, type = request.type, subLeaderSerial = user, subLeaderSerials = [.. guild?.Deputies ?? []] });
        if (result == 0) Tell(guild!, appoints ? "161406" : "161407", user);
    }

    public void Answer(rq_guild_member_list request)
    {
        // Any guild can be asked for, not just the player's own. For an unknown one only the end
        // message goes out.
        var guild = Server.Storage.PeekGuild(request.guildSerial);
        var pages = guild == null ? [] : PeopleOf(guild).Chunk(PageSize);
        foreach (var (index, page) in pages.Index())
        {
            // Asked for page by page, so that the amounts match the people on it. They go out
            // twice, once cut to int.
            var stones = guild!.GivenBy(page);
            List<int> fever = [.. page.Select(one => one.StoneFever)];
            Visitor.Send(new rs_guild_member_list
            {
                pageIndex = index,
                guildSerial = request.guildSerial,
                memberSerial = [.. page.Select(one => one.UserId)],
                memberNickname = [.. page.Select(one => one.Name)],
                memberLevel = [.. page.Select(one => one.Level)],
                memberLogin = [.. page.Select(one => one.SecondsAway == 0 ? (byte)1 : (byte)0)],
                loginElapseDate = [.. page.Select(one => one.SecondsAway)],
                totalScore = [.. page.Select(one => one.Points)],
                weeklyScore = [.. page.Select(one => one.WeeklyPoints)],
                donatedraidstones_s32 = Array.ConvertAll(stones, kind => kind.ConvertAll(amount => (int)amount)),
                donatedraidstones = stones,
                stonedoubleRemainTimes = fever,
                stonedoubleStartTimes = fever,
            });
        }
        Visitor.Send(new rs_guild_member_list_end { guildSerial = request.guildSerial });
    }

    /// <summary>
    /// Being here means SecondsAway is 0, as in the member list.
    /// </summary>
    public rs_guild_login_member_list Answer(rq_guild_login_member_list _) =>
        new() { members = MyGuild is { } guild ? [.. PeopleOf(guild).Where(one => one.SecondsAway == 0).Select(one => one.UserId)] : [] };

    public rs_guild_member_scores Answer(rq_guild_member_scores _)
    {
        List<Person> people = MyGuild is { } guild ? PeopleOf(guild) : [];
        return new()
        {
            userids = [.. people.Select(one => one.UserId)],
            totalScores = [.. people.Select(one => one.Points)],
            weeklyScores = [.. people.Select(one => one.WeeklyPoints)],
        };
    }

    /// <summary>Lets the guild know what a rebirth has brought.</summary>
    internal void TellPoints(double points)
    {
        // Carries only what was added; the full scores come with rq_guild_member_scores.
        if (MyGuild is not { } guild) return;
        foreach (var visitor in VisitorsOf(guild)) visitor.Send(new rs_guild_member_addscore { userid = Account.UserId, addscore = points });
    }

    /// <summary>Whoever is removed would fight on for nothing, so all stay what they are until the raid is over.</summary>
    bool IsInRaid => Visitor.Subject<RaidAnswers>().IsRaidOpen;

    /// <summary>
    /// Seconds until he may join again: who left 1000 seconds ago waits 2600 more.
    /// </summary>
    long WaitLeft => Math.Max(0, Account.LeftGuildAt + Wait - Server.Now);

    void Join(Guild guild, Person person)
    {
        // Clears his requests at all doors, this one included, before he is added.
        StopAsking(person.UserId);
        // Needs somebody who can be spared, or MakeRoom has nobody to release.
        if (guild.IsFull) MakeRoom(guild);
        guild.Add(person, Server.Now);
        // Whoever was in it before has forgotten its chat.
        VisitorOf(person.UserId)?.Subject<GuildAnswers>().follows = 0;
        VisitorOf(person.UserId)?.Subject<Deeds>().Tell(QuestContentsType.GUILD);
    }

    /// <summary>
    /// In a full guild there is room only for a player, and only if an invented member other than
    /// the master can go. Invented ones never push each other out.
    /// </summary>
    bool HasRoom(Guild guild, long userId) => !guild.IsFull || !IsInvented(userId) && FindSpare(guild) != null;

    /// <summary>Who makes room for a player: of those who are invented the last who came, but never the master.</summary>
    GuildMember? FindSpare(Guild guild) => guild.Members.FindLast(member => member.UserId != guild.Master && IsInvented(member.UserId));

    void MakeRoom(Guild guild) => Release(guild, FindSpare(guild)!);

    /// <summary>Lets somebody invented go.</summary>
    void Release(Guild guild, GuildMember member)
    {
        // The open raid notes him and his time of joining while he is still a member; without an
        // open raid there is nothing to note.
        guild.OpenRaid?.Note(World.FindInvented(member.UserId, Server.Now)!, member.JoinedAt, Server.Now);
        Leave(guild, Find(member.UserId)!);
    }

    void Leave(Guild guild, Person person)
    {
        guild.Remove(person);
        // Whoever was last leaves nobody to tell. The name is passed on directly, without another
        // search by number.
        if (guild.Members.Count > 0) Tell(guild, "161402", person.Name);
    }

    /// <summary>Whoever has found a guild wants no other.</summary>
    void StopAsking(long userId)
    {
        foreach (var guild in Server.Storage.Guilds)
            if (guild.Asking.Contains(userId))
            {
                // Use is called just for guilds where he really waits, and their queue is shown
                // anew to those in charge.
                Server.Storage.Use(guild).Asking.Remove(userId);
                TellWhoAsks(guild);
            }
    }
}
