namespace Hourgate.Server;

/// <summary>The weeks of rankings and events: from Monday to Sunday.</summary>
public static class Weeks
{
    public const int Length = 7 * 24 * 3600;

    /// <summary>Which week it is, from 0 for the one in which 1970 began.</summary>
    public static long Of(long now) => (Days.Of(now) - FirstDay(0)) / 7;

    /// <summary>Its Monday, as <see cref="Days"/> count. 1970 began on a Thursday.</summary>
    public static long FirstDay(long week) => week * 7 - 3;

    public static long Start(long now) => End(Of(now) - 1);

    /// <summary>When a week is over, and the next begins.</summary>
    public static long End(long week) => Days.Start(FirstDay(week + 1));

    /// <summary>Seconds until the next one.</summary>
    public static int Left(long now) => (int)(End(Of(now)) - now);
}
