namespace Hourgate.Server;

/// <summary>
/// How a week has ended. It is written down then and never changes: whoever looks later finds that players have gone on and
/// guilds have lost members, and would be paid for another place.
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

    /// <summary>The guild that a player was in as the week ended.</summary>
    internal GuildResult? GuildOf(long userId) => Guilds.Values.FirstOrDefault(guild => guild.Members.Contains(userId));

    /// <summary>
    /// Writes down the last week, and all before it that nobody was there to write down, or that still owe something to players.
    /// What has failed is tried again at the next midnight.
    /// </summary>
    internal static void Settle(GameServer server)
    {
        try
        {
            if (server.IsDateInDoubt) return; // weeks of long ago couldn't be reckoned again
            var (storage, now) = (server.Storage, server.Now);
            storage.World.HasDateMoved = false;
            storage.ForgetWeeks(from: server.Week); // a wrong date had ended them
            if (storage.Accounts.Count == 0) return;
            var last = server.Week - 1;
            var first = storage.World.FoundedAt == 0 ? last : Weeks.Of(storage.World.FoundedAt); // a world may be lost, or older than that
            var unknown = storage.PastWeeks.Where(week => week <= last).Select(week => week + 1).DefaultIfEmpty(first).Max();
            var owing = storage.Accounts.SelectMany(account => (long[])[.. account.DuelSeason.Unpaid(now), .. account.TowerSeason.Unpaid(now), .. account.RebirthSeason.Unpaid(now)]);
            for (var week = owing.Append(unknown).Min(); week <= last; week++)
            {
                if (storage.HasWeek(week)) continue;
                server.Rankings.Clear(); // those of a moment ago won't do for good
                storage.Keep(Reckon(server, week));
            }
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
public sealed record Result(double Score, int Place, float Share);

/// <inheritdoc cref="Result"/>
/// <param name="Members">Who was in it as the week ended.</param>
public sealed record GuildResult(double Points, int Place, float Share, List<long> Members);
