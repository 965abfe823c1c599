using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Hourgate.Engine;

/// <summary>Seconds since some moment of the past, also those that the computer has slept.</summary>
static class Uptime
{
    // The clocks' numbers on Linux and on macOS. There the stopwatch stands still while the computer sleeps; on Windows it doesn't.
    const int Boottime = 7, Continuous = 6;

    public static double Seconds =>
        !OperatingSystem.IsWindows() && GetTime(OperatingSystem.IsMacOS() ? Continuous : Boottime, out var time) == 0
            ? time.Seconds + time.Nanoseconds * 1e-9
            : Stopwatch.GetElapsedTime(0).TotalSeconds;

    [DllImport("libc", EntryPoint = "clock_gettime")]
    static extern int GetTime(int clock, out Time time);

    struct Time
    {
        public nint Seconds, Nanoseconds;
    }
}
