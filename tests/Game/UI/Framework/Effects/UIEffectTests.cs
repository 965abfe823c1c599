/*
 * Checks the effects that play over a screen: bursts, moves, shaking, counted numbers, gains,
 * missiles and a laser. Each test builds a small scene from text, starts the effect by a call or
 * by showing its node, runs the host to a chosen moment and reads the nodes. The moments lie
 * between the events of an effect, so whoever changes a duration has to work out the waits again.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>What moves and sparkles over the things of a screen.</summary>
public sealed class UIEffectTests : GameTest
{
    [Fact]
    public void ASecondBurstLeavesTheFirstAlone()
    {
        var effects = Build("bursts - gain-row").Get<UIEffectPlayer>()!;
        var flying = effects.Node.GetAllBelow<Particles>(hidden: true);
        host.Run(0.1f);
        Assert.All(flying, burst => Assert.Equal(0, burst.Count));
        effects.PlayEffect();
        host.Run(0.3f);
        // The second burst starts 0.3 s after the first and must use the other particles, or the
        // first would be cut short.
        effects.PlayEffect();
        host.Run(0.3f);
        Assert.All(flying, burst => Assert.InRange(burst.Count, 1, 100));
        host.Run(0.5f); // the first is over
        // Now 1.1 s old, the first burst is over; the second is 0.8 s old and still flies.
        Assert.Equal([false, true], flying.Select(burst => burst.Count > 0));
        effects.PlayEffect();
        effects.PlayEffect(0); // one of them by its number, anew
        host.Run(0.1f);
        effects.DisableEffect();
        // No step has run since the call, so the particles are gone at once.
        Assert.All(flying, burst => Assert.Equal(0, burst.Count));
    }

    [Fact]
    public void AHiddenScreenSavesUpNoBursts()
    {
        var effects = Build("bursts - gain-row").Get<UIEffectPlayer>()!;
        effects.PlayEffect();
        effects.Node.SetActive(false);
        effects.PlayEffect();
        effects.Node.SetActive(true);
        host.Run(0.1f);
        // Neither the burst that was flying when the screen was hidden nor the one asked for
        // meanwhile comes back.
        Assert.Equal(0, effects.Node.GetAllBelow<Particles>(hidden: true).Sum(burst => burst.Count));
    }

    [Fact]
    public void ACounterComesStaysAndLeaves()
    {
        var node = Build("node - +UIPositionEffecter start=0,0 middle=100,0 end=200,0 seconds=0.4");
        var counter = node.Get<UIPositionEffecter>()!;
        counter.Play();
        host.Run(0.1f);
        var there = node.Position.X;
        counter.Play(); // it goes on from there
        Assert.Equal((true, there), (there > 0, node.Position.X));
        host.Run(1);
        Assert.Equal(100, node.Position.X);
        host.Run(2);
        Assert.Equal(200, node.Position.X);
        counter.Play();
        // Played again on its way in, the counter went on from where it was; after it has left, it
        // starts from the beginning.
        Assert.Equal(0, node.Position.X);
    }

    [Fact]
    public void WhatSwellsOrShakesComesToRestWhereItWas()
    {
        var node = Build("node - +UIShakeEffecter +UIScaleEffecter");
        node.Position = new(5, 5);
        // Starts both effects again while they are still running. If either took the shifted state
        // for its resting place, the node would end up somewhere else.
        for (var i = 0; i < 4; i++)
        {
            node.Get<UIShakeEffecter>()!.Shake();
            node.Get<UIScaleEffecter>()!.Play();
            host.Run(0.1f);
            Assert.NotEqual((new Vec3(5, 5), Vec3.One), (node.Position, node.Scale));
        }
        host.Run(0.3f);
        Assert.Equal((new Vec3(5, 5), Vec3.One), (node.Position, node.Scale));
        node.Get<UIShakeEffecter>()!.Shake();
        host.Step();
        node.SetActive(false); // in the middle of it
        // Hiding the node stops the shaking and puts it back without another step.
        Assert.Equal(new Vec3(5, 5), node.Position);
    }

    [Fact]
    public void ANumberIsCountedInWholeStepsAndToldToBeDone()
    {
        var (counter, done) = (Build("label - +LableCounter").Get<LableCounter>()!, 0);
        counter.EndLableCountEvent.Add(() => done++);
        // The first number is the change, not the goal: from 3 by -10 leads to -7.
        counter.SetCount(-10, curr: 3, time: 1, endtime: 0.5f, isdelay: true);
        host.Step();
        Assert.Equal("3", counter.targetLable!.Text);
        host.Run(0.47f);
        // Parts are dropped from the change, not from the sum: 4.6 counts as 4, and 3 - 4 is -1.
        Assert.Equal("-1", counter.targetLable.Text); // 4.6 or so less
        host.Run(0.6f);
        // The count is finished after 1 s, but the event waits for the further 0.5 s of endtime.
        Assert.Equal(("-7", 0), (counter.targetLable.Text, done));
        host.Run(0.5f);
        Assert.Equal(1, done);
        // Starts over with the values of the last SetCount, so 3 shows again.
        counter.StartCount();
        host.Step();
        Assert.Equal("3", counter.targetLable.Text);
        counter.SetCount(7, time: 0);
        host.Step();
        // With no time the goal shows at once and the event follows. The count that was broken off
        // told nothing, so this is the second call.
        Assert.Equal(("7", 2), (counter.targetLable.Text, done));
    }

    [Fact]
    public void AGainIsToldAndGoes()
    {
        var gain = Build("money-effect -").Get<UI_moneyEffect>()!;
        gain.Excute(1500);
        host.Run(0.8f);
        // Starts the time anew: 0.8 s later the first gain would be 1.6 s old, yet the node still
        // shows, now with the second amount.
        gain.Excute(20);
        host.Run(0.8f); // the second has its full time
        Assert.Equal((true, "+20"), (gain.Node.IsActive, gain.lblGold!.Text));
        host.Run(0.2f);
        Assert.False(gain.Node.IsActive);
    }

    [Theory]
    [InlineData(0, 5)]
    [InlineData(0.1f, 2)] // at 0, 0.1 and 0.2 s
    public void AVolleyLands(float delay, int landed)
    {
        var scene = Build($"""
            node -
              node Target 0x0 200,0
              node Impact hidden
              node Volley 0x0 hidden +MissileGenerator destination=Target targetEffect=Impact seconds=0.1 spread=80 fireDelay={delay} index=3
                node - repeat=5
                  node Body
                  node Effect
            """);
        var volley = scene.Find<MissileGenerator>("Volley")!;
        // Each landing hands over the index of its generator, here 3.
        var landings = new List<int>();
        volley.MissileFinished.Add(landings.Add);
        // The second round shows that the volley can be used again: showing it resets the missile
        // and the impact before any step. Missiles still in the air when it was hidden never land,
        // so two rounds with a delay give 4 landings.
        for (var i = 1; i <= 2; i++)
        {
            volley.Node.SetActive(true);
            Assert.Equal((false, true, false), (scene.Find("Impact")!.IsActive, volley.Node.Children[0].Find("Body")!.IsActive, volley.Node.Children[0].Find("Effect")!.IsActive));
            host.Run(0.24f);
            Assert.Equal(Enumerable.Repeat(3, landed * i), landings);
            Assert.Equal((true, false, true), (scene.Find("Impact")!.IsActive, volley.Node.Children[0].Find("Body")!.IsActive, volley.Node.Children[0].Find("Effect")!.IsActive));
            Assert.Equal(scene.Find("Target")!.WorldPosition, volley.Node.Children[0].WorldPosition);
            volley.Node.SetActive(false);
        }
    }

    [Theory]
    [InlineData(0.05f, 0, 0)]    // still waits
    [InlineData(0.2f, 50, 0)]    // half-way to its mark
    [InlineData(0.4f, 100, 20)]  // half-way through its sweep
    [InlineData(0.7f, 100, 40)]
    public void ALaserReachesOutAndSweeps(float seconds, float x, float y)
    {
        // Turned, mirrored and scaled with its fighter, it still meets the mark.
        var node = Build("beam - strip-beam 1x20 +LaserEffect moveType=move startDelayTime=0.1 firstMoveTime=0.2 secondMoveTime=0.2 secondMove=0,40 seconds=2");
        (node.Scale, node.Angle) = (new(-2, 2, 1), 30);
        var laser = node.Get<LaserEffect>()!;
        laser.firstMoveDestination = new(100, 0);
        laser.Reset();
        // Time at speed 0 must not count, or the laser would be done after this second.
        laser.Speed = 0; // a pause
        host.Run(1);
        laser.Speed = 2;
        // Half the time at double speed makes the seconds of the row. 0.4 s, less 0.1 of waiting
        // and 0.2 of the first move, leave 0.1 of the 0.2 s sweep: half of 40 is 20.
        host.Run(seconds / 2);
        var end = node.Get<Beam>()!.ToPoint;
        // The beam ends in the node's own space, which is turned and mirrored, so the point is
        // compared in the world.
        var met = node.ToWorld(new(end.X, end.Y));
        Assert.InRange(met.X, x - 11, x + 11); // a frame is a tenth of the way
        Assert.InRange(met.Y, y - 5, y + 5);
        // Another 2 s at this speed, past the laser's whole duration of 2, so the beam goes out
        // until Reset.
        host.Run(1);
        Assert.False(node.Get<Beam>()!.Enabled);
        laser.Reset();
        Assert.True(node.Get<Beam>()!.Enabled);
    }
}
