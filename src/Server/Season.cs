using System.Text.Json.Serialization;

namespace Hourgate.Server;

/// <summary>What a player does for a ranking, week by week, and which weeks have paid him for it.</summary>
public sealed class Season<T> : Diary<T> where T : RankedWeek, new()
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

    // Earlier files have two weeks, and when one last paid: whatever was over by then is settled.
    Moment paidAt;

    [JsonInclude] internal T Latest { set => Take(value, Pages.Count); }
    [JsonInclude] internal T Former { set => Take(value, 0); }

    [JsonInclude]
    internal Moment PaidAt
    {
        set
        {
            (paidAt, Paid) = (value, []);
            for (var week = Weeks.Of(Moment.First); week < Weeks.Of(value); week++) Paid.Add(week);
        }
    }

    void Take(T week, int place)
    {
        if (week.Number > 0) Pages.Insert(place, week); // else he hadn't done anything yet
    }

    /// <summary>Moves all moments of an earlier file to where another clock has them.</summary>
    internal void TakeOver(Func<Moment, Moment> move)
    {
        foreach (var week in Pages) week.TakeOver(move);
        if (paidAt != 0) PaidAt = move(paidAt);
    }
}

public abstract class RankedWeek : DiaryPage
{
    /// <summary>Earlier files have it in place of the number.</summary>
    Moment beganAt;

    [JsonInclude] Moment BeganAt { set => (beganAt, Number) = (value, Weeks.Of(value)); }
    [JsonInclude, JsonPropertyName("Week")] long NumberInEarlierFiles { set => BeganAt = Moment.Read(Weeks.End(value - 1)); }

    internal void TakeOver(Func<Moment, Moment> move)
    {
        if (beganAt != 0) BeganAt = move(beganAt);
    }
}

public sealed class PointsWeek : RankedWeek
{
    public double Points { get; set; }
}
