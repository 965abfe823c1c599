/*
 * Runs an ArenaCountdown in steps of 0.1 s and collects the seconds it tells.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class ArenaCountdownTests
{
    [Fact]
    public void TellsEachSecondOnceAndThenTheEnd()
    {
        var (countdown, told, ends) = (new ArenaCountdown(), new List<int>(), 0);
        countdown.Step.Add(told.Add);
        for (var frame = 0; frame < 70; frame++)
        {
            // Starting again while it runs must not set it back to 5.
            if (frame >= 5) countdown.Start(); // in every frame, as long as it is hopeless
            // A step of zero must not tell a second twice.
            if (countdown.Advance(frame == 30 ? 0 : 0.1f)) ends++; // a pause
            if (ends > 0) break;
        }
        Assert.Equal([5, 4, 3, 2, 1, 0], told);
        Assert.Equal(1, ends);
    }
}
