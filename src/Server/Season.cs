namespace Hourgate.Server;

/// <summary>What a player does for a ranking, week by week, and which weeks have paid him for it.</summary>
public sealed partial class Season<T> : Diary<T> where T : RankedWeek, new()
{
    public HashSet<long> Paid { get; set; } = [];

    public T In(long week) => Peek(week);

    /// <summary>The week that goes on, to count something in.</summary>
    public T Current(long now) => Open(Weeks.Of(now));

    /// <summary>The last one that is over, however long ago; none before the first.</summary>
    public T? Last(long now) => Over(now).MaxBy(one => one.Number);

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
