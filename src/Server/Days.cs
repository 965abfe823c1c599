using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>
/// Days by the clock of this machine, which for most players is their own, from 0 for the first of 1970. As summer begins or
/// ends, one is an hour shorter or longer.
/// </summary>
public static class Days
{
    public static long Of(long time) => (DateOf(time) - DateTime.UnixEpoch).Days;

    /// <summary>When a day begins.</summary>
    public static long Start(long day) => When(DateTime.UnixEpoch.AddDays(day));

    public static DateTime DateOf(long time) => GeneralUtils.GetLocalDate(time).Date;

    /// <summary>When the clock shows a date.</summary>
    public static long When(DateTime date) => new DateTimeOffset(Host.Current.Clock.ToUtc(date)).ToUnixTimeSeconds();
}
