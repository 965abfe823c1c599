using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class PacerTests
{
    readonly Pacer pacer = new();
    double now;

    /// <summary>Runs frames as the window does. Answers the seconds of the game that pass in each real one, and the most steps between two pictures.</summary>
    /// <param name="work">Seconds that a step takes.</param>
    /// <param name="show">When a picture is seen that begins now.</param>
    (double Speed, int Most) Play(double work, Func<double, double> show, double step = Clock.Step)
    {
        var (steps, most, start) = (0, 0, now);
        while (now < start + 600)
        {
            var due = pacer.Due(now, step);
            if (due == 0)
            {
                now += pacer.Wait(now) + 1e-6;
                continue;
            }
            (steps, most) = (steps + due, Math.Max(most, due));
            now += due * work;
            var begun = now;
            now = show(now);
            pacer.Show(now - begun);
        }
        return (steps * step / (now - start), most);
    }

    static Func<double, double> Screen(double pictures) => now => (Math.Floor(now * pictures) + 1) / pictures;

    [Theory]
    [InlineData(144, 0.001, 0.02)]
    [InlineData(60, 0.001, 0.02)]
    [InlineData(60, 0.001, 0.05)]
    [InlineData(30, 0.001, 0.02)]
    [InlineData(1, 0.001, 0.02)]    // nobody sees the window
    [InlineData(1, 0.001, 0.05)]
    [InlineData(1, 0.008, 0.02)]    // and the machine is busy
    [InlineData(0.6, 0.001, 0.02)]
    public void ASecondIsASecondOnEveryScreen(double pictures, double work, double step) =>
        Assert.Equal(1, Play(work, Screen(pictures), step).Speed, 0.04);

    [Fact]
    public void ASecondIsASecondWhereDrawingTakesTheTime()
    {
        var pictures = 0; // no two in a row take as long
        Assert.Equal(1, Play(0.002, now => now + (++pictures % 2 == 0 ? 0.04 : 0.4)).Speed, 0.02);
    }

    /// <summary>Its steps take longer than they last, so it would never be done making up for them.</summary>
    [Theory]
    [InlineData(60, 10)]
    [InlineData(1, 110)]
    public void AMachineThatIsTooSlowStillShowsPictures(double pictures, int most) => Assert.InRange(Play(0.03, Screen(pictures)).Most, 2, most);

    /// <summary>The driver has stalled, or the laptop was shut: that counts as an absence.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ALongGapIsNotMadeUpFor(bool isInPicture)
    {
        Play(0.001, Screen(60));
        now += 30000;
        if (isInPicture) pacer.Show(30000);
        Assert.InRange(pacer.Due(now, Clock.Step), 2, isInPicture ? 110 : 10);
        Assert.Equal(0, pacer.Due(now + 0.001, Clock.Step));
    }
}
