using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>Somebody's place in a ranking, from 1; 0 if he has done nothing for it.</summary>
sealed record Standing(long UserId, string Nickname, double Score, int Place);

/// <summary>Everybody who plays here, invented or not, the best first and those without a place last.</summary>
sealed class Ranking
{
    /// <summary>Seconds for which it stays as it is, since it takes a look at everybody who has ever played here.</summary>
    const double Lasting = 5;

    readonly Storage storage;
    readonly Standing[] all;
    readonly Func<Account, double?> score; // none for those without a place
    readonly double madeAt;

    Ranking(GameServer server, Func<Account, double?> score, Func<InventedPlayer, double?> inventedScore)
    {
        (storage, this.score, madeAt) = (server.Storage, score, server.Host.Clock.RealSeconds);
        all = [.. server.Storage.Living(server.SureNow).Select(account => (account.UserId, Name: account.ShownName, Score: score(account)))
            .Concat(server.World.InventedPlayers(server.Now).Select(player => (player.UserId, Name: player.Nickname, Score: inventedScore(player))))
            .OrderByDescending(player => player.Score).ThenBy(player => player.UserId)
            .Select((player, i) => new Standing(player.UserId, player.Name, player.Score ?? 0, player.Score == null ? 0 : i + 1))];
        Count = all.Count(static one => one.Place > 0);
    }

    /// <summary>How many have a place.</summary>
    public int Count { get; }

    /// <summary>Where a player stands now.</summary>
    public Standing Of(Account account) => WithGuild(Place(account));

    /// <summary>None for somebody whose file is gone.</summary>
    public Standing? Of(long user) => Array.Find(all, one => one.UserId == user) is { } found ? WithGuild(found) : null;

    /// <summary>All others, those who stand closest to somebody first.</summary>
    public IEnumerable<Standing> Near(Account account)
    {
        var own = Array.FindIndex(all, one => one.UserId == account.UserId);
        if (own < 0) own = all.Length; // somebody new
        return all.Index().Where(one => one.Index != own).OrderBy(one => Math.Abs(one.Index - own)).Select(one => one.Item);
    }

    /// <summary>0.05 for the last of the best 5 percent.</summary>
    public float Rate(Standing one) => Math.Min(1, one.Place / (float)Math.Max(1, Count)); // somebody new is behind all

    /// <summary>How the players have done who have a place, by their numbers.</summary>
    public Dictionary<long, Result> Results() => all.Where(one => one.Place > 0 && storage.Peek(one.UserId) != null)
        .ToDictionary(one => one.UserId, one => new Result(one.Score, one.Place, Rate(one)));

    /// <summary>What a client asks for: players from the top on, or, with a start below 0, only the one who asks. He stands in his place of now there, too.</summary>
    public Standing[] Page(int start, int count, Account asker)
    {
        if (start < 0) return [Of(asker)];
        var mine = Place(asker);
        var order = all.Where(one => one.Place > 0 && one.UserId != asker.UserId).ToList();
        if (mine.Place > 0) order.Insert(mine.Place - 1, mine);
        return [.. order.Skip(start).Take(count).Select((one, i) => WithGuild(one with { Place = start + i + 1 }))];
    }

    public static Ranking Promotions(GameServer server) =>
        Find(server, nameof(Promotions), server.Week, account => account.Promotions.Points, player => player.Promotions(server.Now).Points);

    public static Ranking Stages(GameServer server) => Find(server, nameof(Stages), server.Week, account => account.TopStage, player => player.Stage(server.Now));

    /// <summary>A week in the tower, as far as it has come.</summary>
    public static Ranking Tower(GameServer server, long week)
    {
        var time = Math.Min(server.Now, Weeks.End(week) - 1);
        return Find(server, nameof(Tower), week, account => OrNone(account.TowerSeason.In(week).Points), player => OrNone(player.TowerPoints(time)));

        static double? OrNone(double points) => points > 0 ? points : null;
    }

    /// <summary>A week of duels, as far as it has come.</summary>
    public static Ranking Duels(GameServer server, long week)
    {
        var time = Math.Min(server.Now, Weeks.End(week) - 1);
        return Find(server, nameof(Duels), week, account => ScoreOf(account.DuelSeason.In(week)), player => ScoreOf(new() { Won = player.DuelsWon(time), Fought = player.Duels(time) }));

        // Without this the idle would stand above all who have lost.
        static double? ScoreOf(DuelWeek duels) => duels.Fought > 0 ? duels.Score : null;
    }

    /// <summary>The one that was made a moment ago, or a new one.</summary>
    static Ranking Find(GameServer server, string name, long week, Func<Account, double?> score, Func<InventedPlayer, double?> inventedScore)
    {
        var (known, now) = (server.Rankings, server.Host.Clock.RealSeconds);
        foreach (var (old, ranking) in known)
            if (now >= ranking.madeAt + Lasting) known.Remove(old);
        var key = (name, week, server.Week); // when a week ends, its last seconds count, too
        if (!known.TryGetValue(key, out var found)) known.Add(key, found = new(server, score, inventedScore));
        return found;
    }

    Standing Place(Account account)
    {
        var user = account.UserId;
        if (score(account) is not { } mine) return new(user, account.ShownName, 0, 0);
        var better = all.Count(one => one.Place > 0 && (one.Score > mine ? one.UserId != user : one.Score == mine && one.UserId < user));
        return new(user, account.ShownName, mine, better + 1);
    }

    /// <summary>Clients expect "name/emblem/guild". No name has a stroke of its own: see <see cref="AccountAnswers.IsAllowed"/>.</summary>
    Standing WithGuild(Standing one) => storage.PeekGuildOf(one.UserId) is { } guild ? one with { Nickname = $"{one.Nickname}/{guild.Emblem}/{guild.Name}" } : one;
}
