namespace Hourgate.Dev;

/// <summary>How somebody plays, day after day.</summary>
/// <param name="Minutes">Of each life, of which he has as many a day as follow.</param>
sealed record Habits(string Name, int Minutes, int Lives = 1)
{
    /// <summary>Whether he takes all that the day offers, and raises whatever he can pay for.</summary>
    public bool Cares { get; private init; }

    /// <summary>Whether he buys speed and double rebirths, and each pack that the month allows. His medals all go to one knight.</summary>
    public bool IsEager { get; private init; }

    public static readonly Habits
        Careless = new("careless", Minutes: 30),
        Usual = new("usual", Minutes: 60) { Cares = true },
        Eager = new("eager", Minutes: 60, Lives: 2) { Cares = true, IsEager = true };

    public static readonly Habits[] All = [Careless, Usual, Eager];
}
