namespace Hourgate.Server;

public sealed partial class World
{
    public List<Guild> Guilds { get; set; } = [];
    public int LastGuild { get; set; }

    public Guild? FindGuild(int serial) => Guilds.Find(guild => guild.Serial == serial);

    /// <summary>The guild that a player is in.</summary>
    public Guild? GuildOf(long userId) => Guilds.Find(guild => guild.Has(userId));

    public Guild Found(Person master, long now)
    {
        var guild = new Guild { Serial = ++LastGuild, Master = master.UserId, KnockedAt = now };
        guild.Add(master, now);
        Guilds.Add(guild);
        return guild;
    }
}
