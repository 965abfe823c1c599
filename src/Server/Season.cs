using System.Text.Json.Serialization;

namespace Hourgate.Server;

/// <summary>What a player does for a ranking: in the last week in which he did anything, and in the one before that.</summary>
public sealed class Season<T> where T : RankedWeek, new()
{
    public T Latest { get; set; } = new();
    public T Former { get; set; } = new();

    /// <summary>When a week last paid him. None does before it is over, so whatever was over by then is settled.</summary>
    public Moment PaidAt { get; set; }

    public T In(long week) => Latest.Week == week ? Latest : Former.Week == week ? Former : new();

    /// <summary>The week that goes on, to count something in.</summary>
    public T Current(long now)
    {
        if (Latest.Week < Weeks.Of(now)) (Former, Latest) = (Latest, new() { BeganAt = now });
        return Latest;
    }

    /// <summary>The last one that is over, however long ago; none before the first.</summary>
    public T? Last(long now) => new[] { Latest, Former }.FirstOrDefault(one => one.BeganAt != 0 && one.Week < Weeks.Of(now));

    /// <summary>Those that are over and haven't paid him yet, the earlier first.</summary>
    internal IEnumerable<long> Unpaid(long now) => new[] { Former, Latest }.Where(one => one.BeganAt != 0 && one.Week < Weeks.Of(now) && !HasPaid(one.Week)).Select(one => one.Week);

    public bool HasPaid(long week) => Weeks.Of(PaidAt) > week;

    /// <summary>Moves all moments to where another clock has them.</summary>
    internal void TakeOver(Func<Moment, Moment> move) => (Latest.BeganAt, Former.BeganAt, PaidAt) = (move(Latest.BeganAt), move(Former.BeganAt), move(PaidAt));
}

public abstract class RankedWeek
{
    /// <summary>When he first did something in it.</summary>
    public Moment BeganAt { get; set; }

    internal long Week => Weeks.Of(BeganAt);

    [JsonInclude, JsonPropertyName("Week")]
    long NumberInEarlierFiles { set => BeganAt = Moment.Read(Weeks.End(value - 1)); }
}

public sealed class PointsWeek : RankedWeek
{
    public double Points { get; set; }
}
