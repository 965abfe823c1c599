namespace Hourgate.Server;

/// <summary>
/// How a week has ended. It is written down then: whoever looks later finds that players have gone on and guilds have lost members,
/// and would be paid for another place. If it ends twice, since a date was wrong, the better place counts.
/// </summary>
public sealed class PastWeek
{
    /// <summary>As <see cref="Weeks"/> count.</summary>
    public long Number { get; set; }

    /// <summary>By player, of those who have fought.</summary>
    public Dictionary<long, Result> Duels { get; set; } = [];

    /// <summary>By player, of those who have won points.</summary>
    public Dictionary<long, Result> Tower { get; set; } = [];

    /// <summary>By guild, of those that have points.</summary>
    public Dictionary<int, GuildResult> Guilds { get; set; } = [];

    /// <summary>The guild that a player was in as the week ended, or the better one of two.</summary>
    internal GuildResult? GuildOf(long userId) => Guilds.Values.Where(guild => guild.Members.Contains(userId)).MinBy(guild => guild.Place);

    /// <summary>
    /// Writes down the last week, and all before it that nobody was there to write down. Those in which nobody was here pay guilds all the
    /// same, and wait until the date is sure. What has failed is tried again at the next midnight.
    /// </summary>
    /// <param name="isSure">Takes the date as it is: somebody leaves a guild, and would have no part in weeks that are written down later.</param>
    internal static void Settle(GameServer server, bool isSure = false)
    {
        try
        {
            var (storage, now) = (server.Storage, server.Now);
            if (storage.Accounts.Count == 0) return;
            var (founded, sure) = (Weeks.Of(storage.World.FoundedAt), Weeks.Of(isSure ? now : server.SureNow));
            var owing = storage.Accounts.SelectMany(account => (long[])[.. account.DuelSeason.Unpaid(now), .. account.TowerSeason.Unpaid(now), .. account.RebirthSeason.Unpaid(now)]).ToHashSet();
            // A world whose file was lost doesn't know when it began.
            for (var week = storage.PastWeeks.DefaultIfEmpty(founded > 0 ? founded : sure - 1).Concat(owing).Min(); week < server.Week; week++)
            {
                var isDue = storage.HasWeek(week) ? Weeks.End(week) > storage.World.SettledAt : owing.Contains(week) || week >= founded && week <= sure;
                if (!isDue) continue;
                server.Rankings.Clear(); // those of a moment ago won't do for good
                var ended = Reckon(server, week);
                storage.Keep(storage.FindWeek(week) is { } before ? Join(before, ended) : ended);
            }
            storage.World.SettledAt = now;
        }
        catch (Exception e)
        {
            server.Host.Log.Error("how a week has ended can't be written down", e);
        }
    }

    static PastWeek Reckon(GameServer server, long week) => new()
    {
        Number = week,
        Duels = Ranking.Duels(server, week).Results(),
        Tower = Ranking.Tower(server, week).Results(),
        Guilds = ReckonGuilds(server, week),
    };

    static PastWeek Join(PastWeek one, PastWeek other) => new()
    {
        Number = one.Number,
        Duels = Join(one.Duels, other.Duels, Result.Best),
        Tower = Join(one.Tower, other.Tower, Result.Best),
        Guilds = Join(one.Guilds, other.Guilds, GuildResult.Best),
    };

    static Dictionary<TKey, T> Join<TKey, T>(Dictionary<TKey, T> one, Dictionary<TKey, T> other, Func<T, T, T> best) where TKey : notnull =>
        one.Concat(other).GroupBy(entry => entry.Key, entry => entry.Value).ToDictionary(results => results.Key, results => results.Aggregate(best));

    static Dictionary<int, GuildResult> ReckonGuilds(GameServer server, long week)
    {
        var end = Weeks.End(week);
        var guilds = server.Storage.Guilds.Select(guild =>
        {
            List<long> members = [.. guild.Members.Where(member => member.JoinedAt < end).Select(member => member.UserId)];
            return (guild.Serial, Members: members, Points: members.Sum(PointsOf));
        }).OrderByDescending(guild => guild.Points).ToList();
        var (results, place) = (new Dictionary<int, GuildResult>(), 0);
        foreach (var (i, (serial, members, points)) in guilds.Index())
        {
            if (points <= 0) break;
            if (i == 0 || points < guilds[i - 1].Points) place = i + 1; // equals share one
            results.Add(serial, new(points, place, place / (float)guilds.Count, members));
        }
        return results;

        double PointsOf(long user) => server.World.FindInvented(user, server.Now)?.WeeklyPoints(end - 1) ?? server.Storage.Peek(user)?.RebirthSeason.In(week).Points ?? 0;
    }
}

/// <param name="Share">0.05 for the last of the best 5 percent.</param>
public sealed record Result(double Score, int Place, float Share)
{
    internal static Result Best(Result one, Result other) => new(Math.Max(one.Score, other.Score), Math.Min(one.Place, other.Place), Math.Min(one.Share, other.Share));
}

/// <inheritdoc cref="Result"/>
/// <param name="Members">Who was in it as the week ended.</param>
public sealed record GuildResult(double Points, int Place, float Share, List<long> Members)
{
    internal static GuildResult Best(GuildResult one, GuildResult other) =>
        new(Math.Max(one.Points, other.Points), Math.Min(one.Place, other.Place), Math.Min(one.Share, other.Share), [.. one.Members.Union(other.Members)]);
}

public sealed partial class World
{
    /// <summary>When weeks were last written down, by the date of then. Those that have ended since may change; all of worlds from before hold.</summary>
    public long SettledAt { get; set; } = long.MaxValue;
}
