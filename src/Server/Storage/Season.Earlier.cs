using System.Text.Json.Serialization;

namespace Hourgate.Server;

// What earlier files have in place of its pages. It is read, and never written again.
public sealed partial class Season<T>
{
    // When one last paid: whatever was over by then is settled.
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

public abstract partial class RankedWeek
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
