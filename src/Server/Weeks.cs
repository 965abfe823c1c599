using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>The weeks of rankings: from Monday to Sunday, by the servers' clock.</summary>
public static class Weeks
{
    public const int Length = 7 * 24 * 3600;

    /// <summary>The Monday before 1970, which began on a Thursday.</summary>
    const int First = -3 * 24 * 3600 - GeneralUtils.ServersAhead;

    /// <summary>Which week it is, from 0 for the one in which 1970 began.</summary>
    public static long Of(long now) => (now - First) / Length;

    public static long Start(long now) => End(Of(now) - 1);

    /// <summary>When a week is over, and the next begins.</summary>
    public static long End(long week) => First + (week + 1) * Length;

    /// <summary>Seconds until the next one.</summary>
    public static int Left(long now) => (int)(End(Of(now)) - now);
}
