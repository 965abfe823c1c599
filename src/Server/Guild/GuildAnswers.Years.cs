namespace Hourgate.Server;

// Guilds last longer than those who play in them: somebody who is here leads, and who is gone for good has no chair.
sealed partial class GuildAnswers
{
    /// <summary>Seconds after which somebody else stands in for those in charge. Raids and studies wait for them, and some come at weekends only.</summary>
    const int Awhile = 3 * 24 * 3600;

    /// <summary>After so many somebody hardly comes any more, and who has been a member for as long is no stranger.</summary>
    const int LongAway = 28 * 24 * 3600;

    /// <summary>
    /// Takes those out of all guilds, and from their doors, who can't come back. What they have brought stays, though their files
    /// may go from now on. Whose game stays open for weeks may lead his guild by now, without another login.
    /// </summary>
    internal void LookAfterAll()
    {
        foreach (var guild in Server.Storage.Guilds)
        {
            long[] gone = [.. guild.Members.Select(member => member.UserId).Concat(guild.Asking).Where(IsGone)];
            if (gone.Length == 0 && !VisitorsOf(guild).Any()) continue;
            Server.Storage.Use(guild);
            foreach (var user in gone)
            {
                if (guild.Has(user) && Find(user) is { } person) Leave(guild, person);
                guild.Forget(user);
            }
            LookAfter(guild);
        }
    }

    /// <summary>Sees to it that somebody who plays leads a guild. Invented masters keep nobody waiting at its door.</summary>
    internal void LookAfter(Guild guild)
    {
        var before = guild.Master;
        if (guild.Away != null && IsStandInOver(guild)) guild.GiveBack();
        if (FindHeir(guild) is { } heir) guild.Appoint(heir.UserId);
        else if (FindStandIn(guild) is { } other) guild.StandIn(other.UserId);
        if (guild.Master != before)
        {
            Tell(guild, "161405", guild.Master);
            TellInfo(guild);
        }
        if (!IsInvented(guild.Master)) return;
        foreach (var person in guild.Asking.Select(Find).OfType<Person>().ToArray())
            if (HasRoom(guild, person.UserId)) LetIn(guild, person);
    }

    /// <summary>Who leads from now on, since the master has given up his account or was only invented; none if all is well.</summary>
    Person? FindHeir(Guild guild)
    {
        if (guild.Has(guild.Master) && IsPlayer(guild.Master)) return null;
        var people = PeopleOf(guild);
        // Who was here last, but of those who still come, somebody in charge.
        Person[] players = [.. people.Where(one => IsPlayer(one.UserId)).OrderBy(IsLongAway).ThenByDescending(one => guild.IsInCharge(one.UserId)).ThenBy(one => one.SecondsAway)];
        var best = players.FirstOrDefault();
        if (!guild.Has(guild.Master)) return best ?? people.Where(one => IsInvented(one.UserId)).OrderByDescending(one => guild.IsInCharge(one.UserId)).FirstOrDefault();
        if (!IsInvented(guild.Master)) return best; // he may still come back to a guild that has nobody else
        return players.FirstOrDefault(one => !IsLongAway(one) && (guild.IsInCharge(one.UserId) || guild.IsOfPlayers && IsFriend(guild, one.UserId)));
    }

    /// <summary>Whether somebody came while a player still led, or before all other players. Invented masters let strangers in, too.</summary>
    bool IsFriend(Guild guild, long userId) =>
        guild.Find(userId)!.JoinedAt <= guild.KnockedAt + KnockWait || guild.Members.Find(member => IsPlayer(member.UserId))!.UserId == userId;

    /// <summary>Whether one of those in charge is back, or either the master or whoever stands in for him never will be.</summary>
    bool IsStandInOver(Guild guild) => !guild.Has(guild.Away!.Master) || !IsPlayer(guild.Master) || HaveOwnersPlayedWithin(guild, Awhile);

    /// <summary>Whether somebody else stands in for people of whom at least one has played within so many seconds.</summary>
    bool HaveOwnersPlayedWithin(Guild guild, int seconds) =>
        PeopleOf(guild).Exists(one => guild.IsStoodInFor(one.UserId) && IsPlayer(one.UserId) && one.SecondsAway <= seconds);

    /// <summary>Who leads until somebody in charge is back; none if one of them is. Nobody does who has only just become a member: a stranger would have the guild to himself.</summary>
    Person? FindStandIn(Guild guild)
    {
        Person[] here = [.. PeopleOf(guild).Where(one => IsPlayer(one.UserId) && one.SecondsAway <= Awhile)];
        if (!IsPlayer(guild.Master) || here.Any(one => guild.IsInCharge(one.UserId))) return null;
        return here.Where(one => guild.Find(one.UserId)!.JoinedAt <= Server.Now - LongAway).MinBy(one => one.SecondsAway);
    }

    static bool IsLongAway(Person person) => person.SecondsAway > LongAway;

    /// <summary>Whether somebody real has an account here, and hasn't given it up.</summary>
    bool IsPlayer(long userId) => Server.Storage.Peek(userId) is { } account && account.UnregisteredAt == 0;

    /// <summary>Whoever has given his account up stays as long as he can have it back. A damaged one may be mended.</summary>
    bool IsGone(long userId) => !IsInvented(userId) && (Server.Storage.Peek(userId) is { } account ? account.IsGone(Server.SureNow) : !Server.Storage.HasFileOf(userId));
}
