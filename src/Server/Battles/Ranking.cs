using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>Somebody's place in a ranking, from 1.</summary>
sealed record Standing(long UserId, string Nickname, double Score, int Place);

/// <summary>Everybody who plays here, invented or not, the best first.</summary>
sealed class Ranking
{
    readonly World world;
    readonly Standing[] all;

    public Ranking(GameServer server, Func<Account, double> score, Func<InventedPlayer, double> inventedScore)
    {
        world = server.World;
        all = [.. server.Storage.Accounts.Select(account => (account.UserId, Name: account.ShownName, Score: score(account)))
            .Concat(world.InventedPlayers(server.Now).Select(player => (player.UserId, Name: player.Nickname, Score: inventedScore(player))))
            .OrderByDescending(player => player.Score).ThenBy(player => player.UserId)
            .Select((player, i) => new Standing(player.UserId, player.Name, player.Score, i + 1))];
    }

    public int Count => all.Length;

    public Standing Of(Account account) => Of(account.UserId);
    public Standing Of(long user) => WithGuild(Array.Find(all, one => one.UserId == user)!);

    /// <summary>All others, those who stand closest to somebody first.</summary>
    public IEnumerable<Standing> Near(Account account)
    {
        var place = Of(account).Place;
        return all.Where(one => one.UserId != account.UserId).OrderBy(one => Math.Abs(one.Place - place));
    }

    /// <summary>0.05 for the last of the best 5 percent.</summary>
    public float Rate(Standing one) => one.Place / (float)Count;

    /// <summary>What a client asks for: players from the top on, or, with a start below 0, only the one who asks.</summary>
    public Standing[] Page(int start, int count, Account asker) => start < 0 ? [Of(asker)] : [.. all.Skip(start).Take(count).Select(WithGuild)];

    /// <summary>A week in the tower, as far as it has come.</summary>
    public static Ranking Tower(GameServer server, long week)
    {
        var time = Math.Min(server.Now, Weeks.End(week) - 1);
        return new(server, account => account.TowerSeason.In(week).Points, player => player.TowerPoints(time));
    }

    /// <summary>A week of duels, as far as it has come.</summary>
    public static Ranking Duels(GameServer server, long week)
    {
        var time = Math.Min(server.Now, Weeks.End(week) - 1);
        return new(server, account => account.DuelSeason.In(week).Score, player => new DuelRecord((uint)player.DuelsWon(time), (uint)player.Duels(time)).Score);
    }

    /// <summary>Clients expect "name/emblem/guild". No name has a stroke of its own: see <see cref="AccountAnswers.IsAllowed"/>.</summary>
    Standing WithGuild(Standing one) => world.GuildOf(one.UserId) is { } guild ? one with { Nickname = $"{one.Nickname}/{guild.Emblem}/{guild.Name}" } : one;
}
