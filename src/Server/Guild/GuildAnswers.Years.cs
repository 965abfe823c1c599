namespace Hourgate.Server;

// Guilds last longer than those who play in them: somebody who is here leads, and who is gone for good has no chair.
sealed partial class GuildAnswers
{
    /// <summary>Seconds after which others may lead in place of those in charge.</summary>
    const int LongAway = 28 * 24 * 3600;

    /// <summary>Takes those out of all guilds, and from their doors, who can't come back. What they have brought stays, though their files may go from now on.</summary>
    internal void TakeOutThoseGone()
    {
        foreach (var guild in Server.Storage.Guilds)
        {
            long[] gone = [.. guild.Members.Select(member => member.UserId).Concat(guild.Asking).Where(IsGone)];
            if (gone.Length == 0) continue;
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
        if (FindHeir(guild) is { } heir)
        {
            guild.Master = heir.UserId;
            guild.Deputies.Remove(heir.UserId);
            Tell(guild, "161405", heir.UserId);
            TellInfo(guild);
        }
        if (!IsInvented(guild.Master)) return;
        foreach (var person in guild.Asking.Select(Find).OfType<Person>().ToArray())
            if (HasRoom(guild, person.UserId)) LetIn(guild, person);
    }

    /// <summary>Who leads from now on; none if all is well.</summary>
    Person? FindHeir(Guild guild)
    {
        var people = PeopleOf(guild);
        // Who was here last, but of those who still come, somebody in charge.
        var best = people.Where(one => IsPlayer(one.UserId)).OrderBy(IsLongAway).ThenByDescending(one => guild.IsInCharge(one.UserId)).ThenBy(one => one.SecondsAway).FirstOrDefault();
        if (!guild.Has(guild.Master)) return best ?? people.Where(one => IsInvented(one.UserId)).OrderByDescending(one => guild.IsInCharge(one.UserId)).FirstOrDefault();
        if (best == null || !IsInvented(guild.Master) && !IsPlayer(guild.Master)) return best; // he may still come back to a guild that has nobody else
        return !IsLongAway(best) && guild.IsInCharge(best.UserId) == IsInvented(guild.Master) ? best : null;
    }

    static bool IsLongAway(Person person) => person.SecondsAway > LongAway;

    bool IsInvented(long userId) => World.FindInvented(userId, Server.Now) != null;

    /// <summary>Whether somebody real has an account here, and hasn't given it up.</summary>
    bool IsPlayer(long userId) => Server.Storage.Peek(userId) is { } account && account.UnregisteredAt == 0;

    /// <summary>Whoever has given his account up stays as long as he can have it back. A damaged one may be mended.</summary>
    bool IsGone(long userId) => !IsInvented(userId) && (Server.Storage.Peek(userId) is { } account ? account.IsGone(Server.Now) : !Server.Storage.HasFileOf(userId));
}
