namespace Hourgate.Server;

/// <summary>What others see of a player, real or invented.</summary>
/// <param name="Points">Rebirth points.</param>
/// <param name="SecondsAway">0 while he plays.</param>
public sealed record Person(long UserId, string Name, int Level, double Points, double WeeklyPoints, long SecondsAway)
{
    /// <summary>The raid stones that he has ever given to guilds, by rarity.</summary>
    public double[] Stones { get; init; } = new double[3];

    /// <summary>Seconds for which the raid stones that he finds are still two each.</summary>
    public int StoneFever { get; init; }

    /// <summary>None for a player who is no more.</summary>
    public static Person? Find(GameServer server, long userId)
    {
        var now = server.Now;
        if (server.World.FindInvented(userId, now) is { } invented)
        {
            return new(userId, invented.Nickname, invented.HeroLevel(now), invented.TotalPoints(now), invented.WeeklyPoints(now), invented.SecondsAway(now))
            {
                Stones = invented.RaidStones(now),
            };
        }
        if (server.Storage.Peek(userId) is not { } account) return null;
        var away = server.Visitors.Any(visitor => visitor.Account == account) ? 0 : Math.Max(1, now - account.PlayedAt);
        return new(userId, account.ShownName, account.HeroLevel, account.RebirthPoints, account.RebirthSeason.In(server.Week).Points, away)
        {
            Stones = account.GivenRaidStones,
            StoneFever = account.StoneFeverLeft(now),
        };
    }
}
