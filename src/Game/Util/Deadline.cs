using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// A moment to come, by real time: it comes nearer also while the game is minimised, and a long wait loses nothing to the
/// rounding of many small steps.
/// </summary>
public struct Deadline
{
    double at; // in real seconds of this run

    /// <summary>Seconds until then; 0 if it is over, or was never set.</summary>
    public double Left
    {
        readonly get => Math.Max(0, at - Host.Current.Clock.RealSeconds);
        set => at = Host.Current.Clock.RealSeconds + value;
    }
}
