namespace Hourgate.Server;

/// <summary>The weeks of rankings: from Monday to Sunday, by the servers' clock.</summary>
public static class Weeks
{
    public const int Length = 7 * 24 * 3600;

    /// <summary>The servers' clock is nine hours ahead, and 1970 began on a Thursday.</summary>
    const int FirstMonday = 4 * 24 * 3600 - 9 * 3600;

    public static long Start(long now) => now - (now - FirstMonday) % Length;

    /// <summary>Seconds until the next one.</summary>
    public static int Left(long now) => (int)(Start(now) + Length - now);
}
