/*
 * Times two loads in turn on one bare host: a step and a draw with one particle emitter, then a
 * step alone with 1,000 tweens. The emitter is destroyed in between, so that the second reading
 * doesn't pay for it.
 */
using Hourgate.Engine;

namespace Hourgate.Dev;

static class EffectBench
{
    /// <summary>A battle has a few hundred particles in the air, and rarely twenty tweens.</summary>
    [Bench("effects")]
    static IEnumerable<Reading> Measure()
    {
        using var host = new Host();
        var list = new DrawList();
        var particles = new Node("Particles", host.SceneRoot).Add<Particles>();
        // At 1,000 a second, each living 1 second, about 1,000 are in the air.
        particles.Recipe = "sprite white; warm; rate 1000; life 1; disc 30; direction out; speed 50..90; spin 90; grow 0 > 1 > 0; colour ff0000 > 00ff00 | 0000ff";
        yield return new("1,000 particles moved and drawn", Benches.Microseconds(() =>
        {
            host.Step();
            host.Picture.Draw(list);
        }), "µs", 100);

        particles.Node.Destroy();
        for (var i = 0; i < 1000; i++)
            TweenPosition.Start(new Node("Tween", host.SceneRoot), 1, new Vec3(100, 0), Curve.EaseInOut).Loop = TweenLoop.PingPong;
        yield return new("1,000 tweens", Benches.Microseconds(() => host.Step()), "µs", 100);
    }
}
