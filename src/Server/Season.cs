namespace Hourgate.Server;

/// <summary>What a player does for a ranking, week by week, and which weeks have paid him for it.</summary>
public sealed partial class Season<T> : Diary<T> where T : RankedWeek, new()
{
    public HashSet<long> Paid { get; set; } = [];

    public T In(long week) => Peek(week);

    /// <summary>The week that goes on, to count something in.</summary>
    public T Current(long now) => Open(Weeks.Of(now));

    /// <summary>Those that are over as they are offered: the first that hasn't paid yet, or else the last, however long ago.</summary>
    internal IEnumerable<long> Offered(long now) => Unpaid(now).Order().Concat(Over(now).Select(one => one.Number).OrderDescending());

    /// <summary>All that are over.</summary>
    internal IEnumerable<T> Over(long now) => Pages.Where(one => one.Number < Weeks.Of(now));
    internal IEnumerable<long> Unpaid(long now) => Over(now).Select(one => one.Number).Where(week => !HasPaid(week));

    public bool HasPaid(long week) => Paid.Contains(week);
}

public abstract partial class RankedWeek : DiaryPage;

public sealed class PointsWeek : RankedWeek
{
    public double Points { get; set; }
}
