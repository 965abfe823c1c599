using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>
/// Somebody whom nobody plays, so that guilds and rankings aren't empty. All of him follows from his habits and the
/// time, so nothing of him is kept.
/// </summary>
/// <param name="Began">When he first played, in seconds since 1970.</param>
public sealed record InventedPlayer(long UserId, string Nickname, double HoursADay, long Began)
{
    const int Day = 24 * 3600;

    /// <summary>Everybody has his own hour of the day.</summary>
    long SinceHisHour(long now) => (now + UserId * 7919) % Day;

    /// <summary>
    /// Now he plays more than usual, now less, or all would stand in the same order for good. Each of his ups and downs is longer than the
    /// last: he overtakes others after a year, too, and never loses hours.
    /// </summary>
    public double HoursPlayed(long now)
    {
        var days = (double)Math.Max(0, now - Began) / Day;
        return HoursADay * days * (1.1 + 0.1 * Math.Sin(UserId + 6 * Math.Log(1 + days)));
    }

    /// <summary>
    /// The best stage: the bench's usual player comes as far in two fifths of the time. So whoever plays for half an hour a day, and cares for
    /// little, stands in the middle.
    /// </summary>
    public int Stage(long now)
    {
        var (stage, end) = (480 * Math.Log(1 + HoursPlayed(now) / 5), K75PAM.Instant.MBMaxStageCount);
        // The last tenth of the road becomes ever longer. At its end all would stand side by side for good, and before each player who comes there.
        var rest = end / 10.0;
        if (stage > end - rest) stage = end - rest * Math.Exp((end - rest - stage) / rest);
        return (int)Math.Max(1, stage);
    }

    public int HeroLevel(long now) => CRebirthData_Manager.Instance.GetInfo(Stage(now))?.LevelWhenRebirth ?? 1;

    /// <summary>Rebirth points: a little more than one life an hour, each worth the hero's level, which was lower at first.</summary>
    public double TotalPoints(long now) => Math.Floor(0.8 * HoursPlayed(now) * (2 + Stage(now) / 100.0));

    public double WeeklyPoints(long now) => TotalPoints(now) - TotalPoints(Weeks.Start(now));

    /// <summary>Seconds since he last played; 0 while he does.</summary>
    public long SecondsAway(long now) => (long)Math.Max(0, SinceHisHour(now) - HoursADay * 3600);
}

public sealed partial class World
{
    /// <summary>When the first player came.</summary>
    public Moment FoundedAt { get; set; }

    InventedPlayer[]? inventedPlayers;

    /// <summary>Players whom every world has. They are a week ahead of the first one who is real.</summary>
    public IReadOnlyList<InventedPlayer> InventedPlayers(long now)
    {
        if (FoundedAt == 0) FoundedAt = now;
        var began = FoundedAt - Weeks.Length;
        if (inventedPlayers?[0].Began != began) inventedPlayers = Invention.Players(began);
        return inventedPlayers;
    }

    /// <summary>None for the players of this server.</summary>
    public InventedPlayer? FindInvented(long userId, long now) =>
        InventedPlayers(now) is var all && userId >= 1 && userId <= all.Count ? all[(int)userId - 1] : null;
}
