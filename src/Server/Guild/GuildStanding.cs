using Hourgate.Game;
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Server;

/// <summary>What a guild has reached.</summary>
readonly record struct GuildStanding(Guild Guild, double Points, double WeeklyPoints)
{
    /// <summary>The rebirth points that are left for buffs.</summary>
    public double PointsLeft => Points - Guild.SpentPoints;

    /// <summary>A row says what it takes to pass its level.</summary>
    public int Level
    {
        get
        {
            var points = Points;
            var rows = CGuildLvData_Manager.Instance.GetInfoList();
            return Math.Min(1 + rows.Count(row => row.TotalRebirthPoint <= points), rows.Count);
        }
    }

    public static GuildStanding Of(GameServer server, Guild guild)
    {
        var (points, weeklyPoints) = (guild.PointsOfThoseGone, 0.0);
        foreach (var member in guild.Members)
        {
            if (Person.Find(server, member.UserId) is not { } person) continue;
            points += guild.BroughtBy(person);
            weeklyPoints += person.WeeklyPoints;
        }
        return new(guild, points, weeklyPoints);
    }
}

/// <summary>All guilds side by side.</summary>
sealed class GuildRanking(GameServer server)
{
    /// <summary>Seconds for which points and places stay as they are, since that takes a look at everybody who is in a guild.</summary>
    const double Lasting = 5;

    readonly Dictionary<GuildListType, GuildStanding[]> orders = [];
    GuildStanding[] all = [];
    (int Last, int Count) known;
    double madeAt;

    /// <summary>The guilds as a list has them, whoever is in the first place first.</summary>
    public GuildStanding[] By(GuildListType type)
    {
        var (guilds, now) = ((server.World.LastGuild, server.Storage.GuildCount), server.Host.Clock.RealSeconds);
        if (guilds != known || now >= madeAt + Lasting)
        {
            all = [.. server.Storage.Guilds.Select(guild => GuildStanding.Of(server, guild))];
            orders.Clear();
            (known, madeAt) = (guilds, now);
        }
        if (!orders.TryGetValue(type, out var order))
            orders.Add(type, order = [.. all.OrderByDescending(type == GuildListType.New ? one => one.Guild.Serial : GuildAnswers.Score(type)).ThenBy(one => one.Guild.Serial)]);
        return order;
    }
}
