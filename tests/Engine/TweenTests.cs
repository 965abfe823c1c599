/*
 * Runs tweens on a node by stepping the host's clock and checks their values, their end and who is
 * told of it. Start gives a node's tween of that kind new values and plays it, Run and Step move
 * it, and Ended calls its handlers when it finishes. Handlers given with Add stay for later runs,
 * those given with Once belong to one run. Further tests build tweens from a layout, read key
 * curves and measure allocation.
 */
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class TweenTests : IDisposable
{
    readonly Host host = new();
    readonly Node node;
    readonly List<string> told = [];

    public TweenTests() => node = new Node("node", host.SceneRoot);

    public void Dispose() => host.Dispose();

    void Tell() => told.Add("finished");

    /// <summary>
    /// A frame lasts 0.02 s and a started frame counts: 0.25 s is 12.5 frames and so takes 13. Zero
    /// and NaN still need one frame, so that a caller can add its handlers after Start.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]        // ends at the next frame, not within the call
    [InlineData(0.01f, 1)]
    [InlineData(0.1f, 5)]     // as long as a routine that waits 0.1 s
    [InlineData(0.25f, 13)]
    [InlineData(60, 3000)]
    [InlineData(float.NaN, 1)] // no way at no speed
    public void LastsAsLongAsAsked(float seconds, int frames)
    {
        var tween = TweenPosition.Start(node, seconds, new Vec3(100, 0), new Vec3(200, 0));
        // The starting value is set within Start, so the node isn't drawn at its old place for a
        // frame.
        Assert.Equal(new Vec3(100, 0), node.Position);
        var passed = 0;
        for (; tween.IsPlaying; passed++) host.Step();
        Assert.Equal(frames, passed);
        Assert.Equal(new Vec3(200, 0), node.Position);
    }

    /// <summary>
    /// After 1 s of delay and 0.6 s of playing, alpha is about 0.6. The second Start reuses the
    /// same tween and goes from there to 0.5 in 0.2 s, so it is near 0.55 halfway; a remaining
    /// delay would have held it at 0.6. The Once handler goes with the run that never ended, the
    /// added one stays.
    /// </summary>
    [Fact]
    public void StartingAnewForgetsDelayLoopAndProgress()
    {
        var tween = TweenAlpha.Start(node, 1, 0, 1);
        tween.Ended.Add(Tell);
        tween.Ended.Once(() => told.Add("the end of the first run"));
        (tween.Delay, tween.Loop) = (1, TweenLoop.PingPong);
        host.Run(1.6f);
        Assert.InRange(node.Get<UIWidget>()!.Alpha, 0.55f, 0.65f);
        Assert.Same(tween, TweenAlpha.Start(node, 0.2f, 0.5f));
        host.Run(0.1f);
        Assert.InRange(node.Get<UIWidget>()!.Alpha, 0.51f, 0.59f);
        host.Run(0.1f);
        Assert.Equal(0.5f, node.Get<UIWidget>()!.Alpha);
        Assert.False(tween.IsPlaying);
        Assert.Equal(["finished"], told);
    }

    /// <summary>
    /// With both on the node, only the panel's alpha changes; the widget keeps its 1.
    /// </summary>
    [Fact]
    public void AScreenWithAPanelIsFadedByThePanel()
    {
        node.GetOrAdd<UIWidget>();
        var panel = node.Add<UIPanel>();
        TweenAlpha.Start(node, 0, 1, 0); // from 1 to 0, not to 1 along a curve
        host.Step();
        Assert.Equal((0, 1), (panel.Alpha, node.Get<UIWidget>()!.Alpha));
    }

    /// <summary>
    /// Adding Tell twice calls it once. Again restarts the tween from within its own end, and the
    /// new run must survive the finishing of the old one. Removing Again also withdraws a pending
    /// Once, so the third run ends with "finished" alone.
    /// </summary>
    [Fact]
    public void FinishHandlersMayStartTheirOwnTweenAgain()
    {
        var tween = TweenScale.Start(node, 0.1f, new Vec3(2, 2));
        tween.Ended.Add(Tell);
        tween.Ended.Add(Tell);
        tween.Ended.Once(Again);
        host.Run(0.1f);
        Assert.Equal(["finished", "again"], told);
        Assert.Equal(new Vec3(2, 2), node.Scale);
        host.Run(0.1f);
        Assert.Equal(["finished", "again", "finished", "again"], told);
        tween.Ended.Remove(Again);
        host.Run(0.1f);
        Assert.Equal(["finished", "again", "finished", "again", "finished"], told);
        Assert.False(tween.IsPlaying);

        void Again()
        {
            told.Add("again");
            TweenScale.Start(node, 0.1f, Vec3.One);
            // This has to follow Start, which forgets the Once handlers of the run before.
            tween.Ended.Once(Again);
        }
    }

    /// <summary>
    /// The first handler removes the second while the handlers are being called, and the removal
    /// takes effect within that same round.
    /// </summary>
    [Fact]
    public void AHandlerThatAnotherRemovedIsNotCalled()
    {
        var tween = TweenScale.Start(node, 0, Vec3.One);
        tween.Ended.Once(() => tween.Ended.Remove(Tell));
        tween.Ended.Add(Tell);
        host.Step();
        Assert.Empty(told);
    }

    class BrokenTween : Tween
    {
        protected override void Apply(float part)
        {
            // Part 0 passes, so the failure comes only once the tween has moved.
            if (part > 0) throw new InvalidOperationException("no luck");
        }
    }

    /// <summary>
    /// Half a second is 25 frames, but only one error is logged, so the failing tween stopped at
    /// its first. The other tween on the same node reaches its halfway point undisturbed.
    /// </summary>
    [Fact]
    public void AFailingTweenStopsAloneAndIsLogged()
    {
        var errors = new List<string>();
        host.Log.Written += (_, text) => errors.Add(text);
        node.Add<BrokenTween>().Play();
        TweenPosition.Start(node, 1, new Vec3(100, 0));
        host.Run(0.5f);
        Assert.Equal(50, node.Position.X, 0.01);
        Assert.Contains("no luck", Assert.Single(errors));
    }

    /// <summary>
    /// The node itself stays active and only its parent is hidden. The 5 s don't count, and the
    /// second half follows when the parent is shown again.
    /// </summary>
    [Fact]
    public void HiddenNodesTweensStandStill()
    {
        var above = new Node("above", host.SceneRoot);
        node.SetParent(above);
        TweenPosition.Start(node, 1, new Vec3(100, 0));
        host.Run(0.5f);
        above.SetActive(false);
        host.Run(5);
        Assert.Equal(50, node.Position.X, 0.01);
        above.SetActive(true);
        host.Run(0.5f);
        Assert.Equal(100, node.Position.X);
    }

    /// <summary>
    /// 0.4 s forward leads to 40 and 0.2 s back to 20. The end of a tween that plays back is its
    /// start, so the jump leads to 0.
    /// </summary>
    [Fact]
    public void PlaysBackFromWhereItIs()
    {
        var tween = TweenRotation.Start(node, 1, 0, 100);
        tween.Ended.Add(Tell);
        host.Run(0.4f);
        tween.PlayBack();
        host.Run(0.2f);
        Assert.Equal(20, node.Angle, 0.01);
        tween.JumpToEnd();
        Assert.Equal(0, node.Angle);
        tween.JumpToEnd(); // it isn't playing any more
        Assert.Single(told);
    }

    /// <summary>
    /// At 2.25 s a loop is a quarter into its third run, at 25. At 1.25 s a ping-pong is a quarter
    /// into its way back, at 75.
    /// </summary>
    [Theory]
    [InlineData(TweenLoop.Loop, 0.5f, 50)]
    [InlineData(TweenLoop.Loop, 2.25f, 25)]
    [InlineData(TweenLoop.PingPong, 1.25f, 75)]
    [InlineData(TweenLoop.PingPong, 2.25f, 25)]
    public void Loops(TweenLoop loop, float after, float angle)
    {
        var tween = TweenRotation.Start(node, 1, 0, 100);
        (tween.Loop, tween.RealTime) = (loop, true);
        // The step below adds one frame of its own, so the skip is shorter by that much.
        host.Clock.Skip(after - Clock.Step); // all at once, as after a pause
        host.Step();
        Assert.Equal(angle, node.Angle, 0.1);
        // Ten seconds are ten whole loops or five whole ping-pongs, so the angle has to be the
        // same again.
        host.Run(10);
        Assert.Equal(angle, node.Angle, 0.1);
    }

    /// <summary>
    /// The starting scale is set as soon as the node is shown and holds through the delay. The
    /// second round proves that the tween starts over instead of staying at its end.
    /// </summary>
    [Fact]
    public void AuthoredTweensPlayEachTimeTheyAreShown()
    {
        node.SetActive(false);
        var tween = node.Add<TweenScale>();
        (tween.From, tween.To, tween.Seconds, tween.Delay, tween.PlayOnShow) = (new(0.5f, 0.5f), Vec3.One, 0.2f, 0.1f, true);
        for (var times = 0; times < 2; times++)
        {
            node.SetActive(true);
            Assert.Equal(0.5f, node.Scale.X);
            host.Run(0.1f);
            Assert.Equal(0.5f, node.Scale.X);
            host.Run(0.2f);
            Assert.Equal(1, node.Scale.X);
            node.SetActive(false);
        }
    }

    /// <summary>What a layout calls when its tween ends.</summary>
    public class TweenTestScreen : Component
    {
        /// <summary>
        /// No code here sets this: building the layout fills it from the node of the same name.
        /// </summary>
        public TweenScale? Arrow;
        public int Ended;
        /// <summary>
        /// The layout finds this private method by the name in "ended=".
        /// </summary>
        void OnArrowEnded() => Ended++;
    }

    [Fact]
    public void LayoutsAuthorTweensAndEffects()
    {
        // The components and the effect are added before the layout is built, because the layout
        // refers to them by name.
        host.Layouts.AddComponents(typeof(TweenTests).Assembly);
        host.Effects.Add("effects/spark.txt", "sprite white; burst 3; life 1");
        host.Layouts.Register("GUI/Tween.prefab", """
            node - 100x100 +TweenTestScreen
              node Arrow 20x20
                +TweenScale from=0.5 to=2,3 seconds=0.2 keys="0 0, 1 1" playOnShow=yes ended=OnArrowEnded
              particles Burst spark
            """);
        var root = host.Layouts.Find("GUI/Tween.prefab")!.Build(host.SceneRoot);
        Assert.Empty(host.Layouts.Faults);
        Assert.Equal(0.5f, root.Find("Arrow")!.Scale.X);
        host.Run(0.3f);
        Assert.Equal(new Vec3(2, 3), (Vec2)root.Find("Arrow")!.Scale);
        Assert.Equal(1, root.Get<TweenTestScreen>()!.Ended);
        Assert.True(root.Get<TweenTestScreen>()!.Arrow.Exists());
        Assert.Equal(3, root.Find<Particles>("Burst")!.Count);
    }

    /// <summary>
    /// After one frame of fifty, each curve must lie between 0 and a fifth of the way, so none
    /// starts backwards or with a leap. The end must be met whatever the curve does between.
    /// </summary>
    [Fact]
    public void CurvesStartAndEndWhereTheyShould()
    {
        foreach (var curve in Enum.GetValues<Curve>())
        {
            var tween = TweenRotation.Start(node, 1, 0, 100, curve);
            tween.Rewind();
            Assert.Equal(0, node.Angle, 0.001);
            tween.Play();
            host.Run(0.02f);
            Assert.InRange(node.Angle, 0, 20); // no curve jumps at its start
            tween.JumpToEnd();
            Assert.Equal(100, node.Angle, 0.001);
        }
    }

    /// <summary>
    /// Before the first key and after the last, the nearest key's value holds. The walk in small
    /// steps shows that the curve doesn't swing above 10 between the two equal keys or below -2 at
    /// the end.
    /// </summary>
    [Fact]
    public void AuthoredKeysAreMetAndNeverOvershot()
    {
        var curve = KeyCurve.TryParse("0 0, 1 10, 2 10, 4 -2")!;
        Assert.Equal([0, 10, 10, -2, -2], new[] { -1f, 1, 2, 4, 9 }.Select(curve.At));
        for (var t = 0f; t < 4; t += 0.01f) Assert.InRange(curve.At(t), -2.001, 10.001);
        Assert.Equal(5, KeyCurve.TryParse("0 0, 1 10")!.At(0.5f), 0.001);
    }

    /// <summary>
    /// A curve needs keys at different times, each made of exactly two numbers; anything else gives
    /// null instead of an exception.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("0 1, 0 2")]
    [InlineData("0 one")]
    [InlineData("0 1 2")]
    public void BrokenKeysAreRefused(string keys) => Assert.Null(KeyCurve.TryParse(keys));

    /// <summary>
    /// Each tween's end calls Play again, so finishing and restarting are measured too. The first
    /// second lets one-time allocations happen before the count begins.
    /// </summary>
    [Fact]
    public void RunningTweensAllocateNothing()
    {
        for (var i = 0; i < 100; i++)
        {
            var tween = TweenPosition.Start(new Node("n" + i, host.SceneRoot), 0.1f, new Vec3(i, i), Curve.BounceIn);
            tween.Ended.Add(tween.Play);
        }
        host.Run(1);
        Assert.Equal(0, Allocated.By(() => host.Run(2)));
    }
}
