/*
 * Runs particles, trails, beams, swings, flights and the animators on a Host whose time passes
 * only through Run and Step, so results can be worked out from rates, lives and elapsed seconds.
 * Most tests build a component on the shared node, let time pass and then read either a count, a
 * position or the quads that Draw collects. The vertices come four to a quad, which is why indexes
 * are multiplied by 4. Messages of the host gather in the log, for the tests that expect
 * complaints.
 */
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class EffectTests : IDisposable
{
    readonly Host host = new();
    readonly Node node;
    readonly List<string> log = [];

    public EffectTests()
    {
        node = new Node("node", host.SceneRoot);
        host.Log.Written += (_, text) => log.Add(text);
    }

    public void Dispose() => host.Dispose();

    Particles Play(string recipe)
    {
        var particles = node.Add<Particles>();
        // The prefix gives the first layer its sprite; a further layer named within the recipe has
        // to bring its own.
        particles.Recipe = "sprite white; " + recipe;
        return particles;
    }

    DrawList Draw()
    {
        var list = new DrawList();
        host.Picture.Draw(list);
        return list;
    }

    [Fact]
    public void BurstsComeAtTheirTimesAndDieWithTheirLives()
    {
        var particles = Play("burst 5; burst 3 at 0.2; life 0.3");
        var counts = new List<int>();
        for (var i = 0; i < 6; i++)
        {
            host.Run(0.1f);
            counts.Add(particles.Count);
        }
        // The readings come at about 0.1 to 0.6 s. The burst at 0.2 first shows in the third, 5 +
        // 3 = 8; the first five are gone by the fourth and the other three by the sixth.
        Assert.Equal([5, 5, 8, 3, 3, 0], counts);
        Assert.False(particles.IsActive);
        // An effect that has run out can be played again from its beginning.
        particles.Play();
        host.Step();
        Assert.Equal(5, particles.Count);
    }

    [Fact]
    public void RepeatedLayersBurstAnewWithoutAGap()
    {
        // Long enough for the sums of 0.02 s to drift.
        var particles = Play("burst 5; every 2; life 2");
        host.Step();
        // A life as long as the round means that the old five must go in the very step that bears
        // the new five. A step too early would show 0, one too late 10. The thousand steps cover
        // 20 s, thus ten rounds.
        for (var i = 0; i < 1000; i++, host.Step()) Assert.Equal(5, particles.Count);
    }

    [Fact]
    public void RepeatedFlowsHaveRoomForAllTheirRounds()
    {
        // Each round bears 100 * 0.1 = 10, and with a round every 0.2 s five rounds live at once,
        // so about 50 are expected. Room for a single round would not be enough.
        var particles = Play("rate 100; for 0.1; every 0.2; life 1");
        host.Run(3);
        Assert.InRange(particles.Count, 45, 55);
    }

    [Fact]
    public void ASteadyFlowKeepsItsRateAndEndsAsAuthored()
    {
        var particles = Play("rate 33; for 2; life 1");
        host.Run(1.5f);
        // With a life of one second the count settles at the rate, 33.
        Assert.InRange(particles.Count, 32, 34);
        host.Run(0.6f);
        // At 2.1 s the flow is over, but its last particles live until about 3 s, and until then
        // the effect counts as active.
        Assert.True(particles.IsActive);
        host.Run(1);
        Assert.False(particles.IsActive);
    }

    [Fact]
    public void AFlowGoesOnAfterDays()
    {
        var particles = Play("rate 50; life 1");
        // 0.6 s at this speed are 600,000 s for the effect, almost seven days. The two seconds at
        // normal speed then outlast the life of 1 s, so what is counted was born at that late
        // time, where a coarse clock would spoil the rate.
        particles.Speed = 1e6f;
        host.Run(0.6f);
        particles.Speed = 1;
        host.Run(2);
        Assert.InRange(particles.Count, 48, 51);
    }

    [Fact]
    public void ALayerBeginsLikeASharedOneAndChangesIt()
    {
        host.Effects.Share("shared.txt", "sparks:\nsprite white; burst 5; burst 4 at 0.1; size 10; life 1");
        // The bursts of "fewer" replace those it takes over from "sparks" instead of joining them:
        // 5 + 4 from the first layer and 1 + 1 from the second.
        host.Effects.Add("test.txt", "as-it-is:\nlike sparks\nfewer:\nlike sparks; burst 1; burst 1 at 0.1; size 20; middle 100 0");
        var particles = node.Add<Particles>();
        // The effect goes by its file name without the ending.
        particles.Effect = "test";
        host.Run(0.2f);
        Assert.Equal(9 + 2, particles.Count);
        var list = Draw();
        // Quads 0 to 8 belong to the first layer, so quad 10 is the last of the second. Its left
        // edge is the middle 100 less half the size 20, thus 90, and that of the first is 0 - 5.
        Assert.Equal([-5, 90], new[] { 0, 10 }.Select(i => MathF.Round(list.Vertices[i * 4].Position.X)));
    }

    /// <summary>
    /// The orbit starts at (100, 0) and takes the whole life of 2 s, so each half second is a
    /// quarter: from the far right over (0, 20) to (-100, 0) and back below through (0, -20).
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0, 20)] // a quarter of the life: over the far side
    [InlineData(1f, -100, 0)]
    [InlineData(1.5f, 0, -20)]
    public void OrbitsGoRoundOnceInALife(float seconds, float x, float y)
    {
        Play("burst 1; size 8; life 2; orbit 100 20");
        host.Step(); // which bears it
        host.Run(seconds);
        var list = Draw();
        // Corners 0 and 2 lie opposite each other, so their mean is the middle of the particle,
        // whatever its size.
        var (a, b) = (list.Vertices[0].Position, list.Vertices[2].Position);
        Assert.InRange((a.X + b.X) / 2, x - 1, x + 1);
        Assert.InRange((a.Y + b.Y) / 2, y - 1, y + 1);
    }

    [Fact]
    public void StoppedOnesFadeOutAndHiddenOnesStartAnew()
    {
        var particles = Play("rate 50; life 1");
        host.Run(0.5f);
        particles.Stop();
        host.Run(0.3f);
        // Half a second at rate 50 bore about 25. Stopping ends the births only: none of them is
        // yet a second old.
        Assert.InRange(particles.Count, 23, 27);
        host.Run(1);
        Assert.False(particles.IsActive);
        node.SetActive(false);
        node.SetActive(true);
        // Hiding and showing begins the flow again although it was stopped: 0.1 s at rate 50 gives
        // about 5.
        host.Run(0.1f);
        Assert.InRange(particles.Count, 4, 6);
    }

    [Fact]
    public void WarmOnesAreThereFromTheStart()
    {
        // The count is read before any step, so the warm start has to happen while the recipe is
        // set. A full life at rate 20 gives nearly 20.
        Assert.InRange(Play("warm; rate 20; life 1").Count, 17, 20);
    }

    [Fact]
    public void AtSpeedZeroTimeStandsStillAndTheWorldsAreHidden()
    {
        var particles = Play("burst 4; life 0.3\nfree:\nsprite white; burst 2; life 0.3; world");
        host.Step();
        Assert.Equal(6, Draw().Quads);
        particles.Speed = 0;
        host.Run(10);
        // While time stands still only the four that move with the node are drawn; the two of the
        // "world" layer are hidden but not lost, as the next readings show.
        Assert.Equal(4, Draw().Quads);
        particles.Speed = 2;
        // At double speed this adds 0.2 s to the first step, still within the life of 0.3 s; the
        // next 0.1 s goes past it.
        host.Run(0.1f);
        Assert.Equal(6, Draw().Quads);
        host.Run(0.1f);
        Assert.Equal(0, Draw().Quads);
    }

    [Fact]
    public void WhatFliesFreeStaysBehindWhenItsNodeMoves()
    {
        Play("burst 1; size 10; life 5\nfree:\nsprite white; burst 1; size 10; life 5; world");
        host.Step();
        node.MoveTo(300, 0);
        host.Step();
        var list = Draw();
        // The first layer moves along with the node, 300 - 5 = 295, while the free one keeps the
        // place of its birth.
        Assert.Equal([295, -5], Enumerable.Range(0, list.Quads).Select(i => list.Vertices[i * 4].Position.X));
    }

    [Fact]
    public void WhatFliesFreeStaysOnScrollingGround()
    {
        var ground = new Node("ground", host.SceneRoot);
        ground.Add<Ground>();
        node.SetParent(ground);
        Play("burst 1; size 10; life 5; world");
        var trail = node.Add<Trail>();
        trail.Seconds = 5;
        host.Step();
        // The battle follows whoever walks: the node keeps its place on the screen, its traces fall back.
        ground.MoveTo(-300, 0);
        // The two moves cancel out, so the node stays at 0 on the screen. What it left on the
        // ground shifts by -300: the particle's left edge from -5 to -305, the start of the trail
        // from 0 to -300.
        node.MoveTo(300, 0);
        host.Step();
        var list = Draw();
        Assert.Equal([-305, -300], Enumerable.Range(0, list.Quads).Select(i => list.Vertices[i * 4].Position.X));
    }

    [Fact]
    public void FaultsAreToldWithTheirLineAndTheRestWorks()
    {
        // Each fault costs only its own setting, so the burst of 3 survives from a layer full of
        // mistakes. The sign that opens a comment elsewhere may also stand before a colour without
        // a complaint. Faults of a whole layer, such as a missing sprite, are told by its name
        // instead of a line.
        host.Effects.Add("effects/bad.txt", "# Faulty.\n  sprite whote\n  burst 3; colour #ff0000\n  sped 5\n  life long # too long\n  colour red\n  life -1\n  rate 1e9\nnothing:\n");
        Assert.Equal(
        [
            "effects/bad.txt:2: no sprite \"whote\"; did you mean \"white\"?",
            "effects/bad.txt:4: no setting \"sped\"; did you mean \"speed\"?",
            "effects/bad.txt:5: expected a number, not \"long\"",
            "effects/bad.txt:6: \"red\" is no colour: expected rrggbb or rrggbbaa",
            "effects/bad.txt:7: expected no negative number, not -1",
            "effects/bad.txt:8: expected a number up to 100,000, not 1e9",
            "effects/bad.txt: nothing: expected a sprite",
            "effects/bad.txt: nothing: expected a rate or a burst",
        ], log);
        var particles = node.Add<Particles>();
        particles.Effect = "bad";
        host.Step();
        Assert.Equal(3, particles.Count);
    }

    [Fact]
    public void RunningEffectsAllocateNothing()
    {
        Play("rate 900; life 0.5; disc 30; direction out; speed 50..90; spin 90; tumble 1; colour ff0000 > 00ff00 | 0000ff; grow 0 > 1 > 0");
        new Node("child", node).Add<Trail>().Height = 10;
        var list = new DrawList();
        // A first round of the same frames goes unmeasured, so that buffers that grow and code
        // that is compiled on first use do not count.
        for (var i = 0; i < 100; i++) Frame(i);
        Assert.Equal(0, Allocated.By(() =>
        {
            for (var i = 0; i < 100; i++) Frame(i);
        }));

        void Frame(int i)
        {
            node.MoveTo(i * 5, i);
            host.Step();
            host.Picture.Draw(list);
        }
    }

    [Fact]
    public void AFlightFollowsItsTargetAndArrivesOnce()
    {
        var arrivals = 0;
        var purse = new Node("purse", host.SceneRoot) { Position = new(100, 0) };
        Flight.Start(node, purse, 0.4f, new Vec2(0, 200), () => arrivals++);
        host.Run(0.2f);
        Assert.True(node.Position.Y > 30); // it flies a bow
        purse.MoveTo(0, 300);
        // This step lets the flight see the new place before its target is destroyed; it then has
        // to end there, at (0, 300), and tell of it once.
        host.Step();
        purse.Destroy();
        host.Run(1);
        Assert.Equal(new Vec3(0, 300), node.Position);
        Assert.Equal(1, arrivals);
    }

    [Fact]
    public void AFlightMaySetOutAgainOnArrival()
    {
        var (there, arrivals) = (new Node("there", host.SceneRoot) { Position = new(100, 0) }, 0);
        Fly();
        // Each arrival starts the next flight from within its own callback. Flights of 0.1 s
        // arrive at about 0.1, 0.2 and 0.3 s; the later ones already begin at their target and
        // still take their time.
        host.Run(0.35f);
        Assert.Equal(3, arrivals);

        void Fly() => Flight.Start(node, there, 0.1f, default, () =>
        {
            arrivals++;
            Fly();
        });
    }

    /// <summary>
    /// With a repeat of 20, a length of 100 holds five and 90 holds four and a half, which also
    /// takes five. A flow of 500 moves the texture by 10 in the one step of 0.02 s, leaving half a
    /// repeat, four whole ones and another half: six.
    /// </summary>
    [Theory]
    [InlineData(100, 0, 5)]
    [InlineData(90, 0, 5)]      // the last repeat is cut
    [InlineData(100, 500, 6)]   // running texture, half a repeat on, is cut at both ends
    [InlineData(0, 0, 0)]
    public void ABeamRepeatsItsTextureByItsLength(float length, float flow, int repeats)
    {
        var beam = node.Add<Beam>();
        (beam.SpriteName, beam.Height, beam.TileLength, beam.Flow) = ("white", 8, 20, flow);
        beam.To = new Node("to", host.SceneRoot) { Position = new(0, length) };
        host.Step();
        var list = Draw();
        // A repeat begins wherever the texture does, or at the beam's own start.
        var starts = Enumerable.Range(0, list.Quads).Count(i => i == 0 || list.Vertices[i * 4].TextureCoordinate.X < 0.001f);
        Assert.Equal(repeats, starts);
    }

    [Fact]
    public void ABeamStaysOnWhereItsVictimFell()
    {
        var beam = node.Add<Beam>();
        (beam.SpriteName, beam.Height) = ("white", 8);
        var victim = beam.To = new Node("to", host.SceneRoot) { Position = new(100, 0) };
        var before = Draw().Quads;
        // The beam must keep the last place of its end when the node there is gone.
        victim.Destroy();
        Assert.Equal(before, Draw().Quads);
    }

    [Fact]
    public void AReusedTrailDoesNotReachBackToItsLastPlace()
    {
        var trail = node.Add<Trail>();
        trail.Height = 10;
        for (var x = 0; x < 5; x++)
        {
            node.MoveTo(x * 10, 0);
            host.Step();
        }
        // Five places make four stretches, one quad each.
        Assert.Equal(4, Draw().Quads);
        node.SetActive(false);
        node.SetActive(true);
        node.MoveTo(500, 0);
        host.Step();
        // After showing again there is only one place, at 500, and so nothing to connect. A quad
        // here would be a streak from the old place at 40.
        Assert.Equal(0, Draw().Quads);
    }

    /// <summary>Two frames of it are a quarter of a round apart, and the rim between them must still be round.</summary>
    [Theory]
    [InlineData(90, true)]
    [InlineData(2, false)]
    public void ASwungBladeLeavesAnArcIfItIsFast(float degrees, bool isSeen)
    {
        node.Add<Swing>().Height = 100;
        host.Step();
        node.Angle = degrees;
        host.Step();
        var list = Draw();
        // Only vertices at the outer edge are kept. On a straight line between two frames 90
        // degrees apart, the middle would fall to about 71 and be left out, so more than eight of
        // them prove that the rim is divided into an arc.
        var rim = Enumerable.Range(0, list.Quads * 4).Select(i => list.Vertices[i].Position).Where(static at => new Vec2(at.X, at.Y).Length > 99).ToList();
        Assert.Equal(isSeen, rim.Count > 8);
        Assert.All(rim, static at => Assert.Equal(100, new Vec2(at.X, at.Y).Length, 0.01));
    }

    [Fact]
    public void AnAnimatorShowsOneStateByNameOrNumber()
    {
        foreach (var name in (string[])["idle", "walk"])
        {
            var spin = new Node(name, node).Add<TweenRotation>();
            (spin.To, spin.PlayOnShow) = (100, true);
        }
        var animator = node.Add<StateAnimator>();
        // Values count the children in their order, so 1 is "walk". Setting the same value again
        // lets it run on, whereas Play with the same name begins it anew.
        animator.Value = 1;
        host.Run(0.5f);
        animator.Value = 1; // runs on
        Assert.Equal(50, node.Find("walk")!.Angle, 0.1);
        animator.Play("walk"); // starts anew
        Assert.Equal(0, node.Find("walk")!.Angle);
        animator.Play("dance");
        // An unknown name is logged and leaves the state as it was.
        Assert.Equal("walk", animator.State);
        Assert.Contains("no state \"dance\"", Assert.Single(log));
        animator.Play("idle");
        Assert.False(node.Find("walk")!.IsActive);
        animator.Speed = 0;
        host.Run(5);
        Assert.Equal(0, node.Find("idle")!.Angle);
    }

    [Theory]
    [InlineData(false, "step10")]
    [InlineData(true, "step1")]
    public void AFlipBookTurnsItsPagesByNumber(bool loops, string after)
    {
        foreach (var name in (string[])["step10", "step1", "step2", "stop"]) host.AddSprite(name);
        var (sprite, book) = (node.Add<UISprite>(), node.Add<FlipBook>());
        (book.Prefix, book.FramesPerSecond, book.Loops) = ("step", 10, loops);
        var seen = new List<string?>();
        book.Play();
        for (var i = 0; i < 4; i++, host.Run(0.1f)) seen.Add(sprite.SpriteName);
        // The pages are sorted by their number: as plain text "step10" would come before "step2".
        // "stop" lacks the prefix and is left out. The fourth reading shows the end: without
        // looping the last page stays and the book stops.
        Assert.Equal(["step1", "step2", "step10", after], seen);
        Assert.Equal(loops, book.IsPlaying);
    }
}
