using Hourgate.Engine;

namespace Hourgate.Server;

// Guilds, and who is in which.
public sealed partial class Storage
{
    readonly Dictionary<int, Guild> guilds = [];

    /// <summary>The guild that each player was in when it was last kept. He may have left it.</summary>
    readonly Dictionary<long, int> guildOf = [];

    /// <summary>The guilds that had a raid open when they were last kept.</summary>
    readonly HashSet<int> raiding = [];

    /// <summary>All guilds, to look into only.</summary>
    public IEnumerable<Guild> Guilds => guilds.Values.Where(guild => guild.Members.Count > 0);

    internal int GuildCount => guilds.Count;

    /// <summary>The guild to look into only.</summary>
    public Guild? PeekGuild(int serial) => guilds.GetValueOrDefault(serial) is { Members.Count: > 0 } guild ? guild : null;

    /// <summary>The guild to look into or to change.</summary>
    public Guild? FindGuild(int serial) => PeekGuild(serial) is { } guild ? Use(guild) : null;

    /// <summary>The guild that a player is in, to look into only.</summary>
    public Guild? PeekGuildOf(long userId) =>
        // The present request may just have let him in.
        used.OfType<Guild>().FirstOrDefault(guild => guild.Has(userId)) ?? (PeekGuild(guildOf.GetValueOrDefault(userId)) is { } known && known.Has(userId) ? known : null);

    /// <summary>The guild that a player is in, to look into or to change.</summary>
    public Guild? FindGuildOf(long userId) => PeekGuildOf(userId) is { } guild ? Use(guild) : null;

    /// <summary>Guilds that have a raid open, to look into only.</summary>
    internal IEnumerable<Guild> Raiding => raiding.Select(PeekGuild).OfType<Guild>().Where(guild => guild.OpenRaid != null);

    /// <summary>A new guild, which has nothing but a number that no other ever had: clients keep what was said by it.</summary>
    internal Guild Found()
    {
        var guild = new Guild { Serial = ++World.LastGuild };
        guilds.Add(guild.Serial, guild);
        return Use(guild);
    }

    /// <summary>The guild of a player, with nobody else in it yet.</summary>
    internal Guild Found(Person master, long now)
    {
        var guild = Found();
        (guild.Master, guild.KnockedAt) = (master.UserId, now);
        guild.Add(master, now);
        return guild;
    }

    /// <summary>Remembers what a guild is like as it is kept now. One that has ended is written without members, and then goes.</summary>
    void Note(Guild guild)
    {
        foreach (var member in guild.Members) guildOf[member.UserId] = guild.Serial;
        if (guild is { Members.Count: > 0, OpenRaid: not null }) raiding.Add(guild.Serial); else raiding.Remove(guild.Serial);
        if (guild.Members.Count > 0) return;
        guilds.Remove(guild.Serial);
        saved.Remove(NameOf(guild));
        SafeFile.Delete(PathOf(NameOf(guild)));
    }

    void ReadGuilds()
    {
        long last = world.LastGuild;
        foreach (var guild in ReadAll<Guild>(GuildName, ref last)) guilds.Add(guild.Serial, guild);
        if (world.EarlierGuilds.Count > 0) TakeGuildsFromWorld();
        // Where a disk has broken the world's file, the copy before it has counted less.
        var lastRaid = guilds.Values.SelectMany(guild => guild.Raids).Select(raid => raid.Serial).Append(world.LastRaid).Max();
        if ((last, lastRaid) != (world.LastGuild, world.LastRaid))
        {
            (world.LastGuild, world.LastRaid) = ((int)last, lastRaid);
            Use(world);
            Save(); // or the first undone request takes it back
        }
        foreach (var guild in guilds.Values.ToArray()) Note(guild);
    }

    void TakeGuildsFromWorld()
    {
        foreach (var guild in world.EarlierGuilds)
            if (guilds.TryAdd(guild.Serial, guild)) Use(guild);
        world.EarlierGuilds = [];
        saved.Remove(WorldName); // its file still has them
        Use(world);
        Save();
        SafeFile.Write(PathOf(WorldName), saved[WorldName]); // or the copy before it would bring back guilds that have ended since
    }
}
