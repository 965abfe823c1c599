/*
 * Runs iterators that yield waits on a component of a host and counts the frames until they go on.
 * Steps tells "first" before its wait and "second" after it, so the list told shows how far a
 * routine came. FramesUntilDone starts one and steps the host until it is done. The other tests
 * start routines from a component's hooks, hide their owner, or let time pass without frames.
 */
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class RoutineTests : IDisposable
{
    readonly Host host = new();
    readonly List<string> told = [];
    readonly Owner owner;

    class Owner : Component;

    public RoutineTests() => owner = new Node("owner", host.SceneRoot).Add<Owner>();

    public void Dispose() => host.Dispose();

    IEnumerator<Wait> Steps(Wait wait)
    {
        told.Add("first");
        yield return wait;
        told.Add("second");
    }

    /// <summary>Frames until the second step, the first having run within the starting call.</summary>
    int FramesUntilDone(Wait wait)
    {
        var routine = owner.Run(Steps(wait));
        Assert.Equal("first", told[^1]);
        var frames = 0;
        // The limit turns a wait that never ends into a failed comparison instead of a hanging
        // test.
        for (; !routine.IsDone && frames < 1000; frames++) host.Step();
        return frames;
    }

    [Fact]
    public void WaitsAsLongAsAsked()
    {
        Assert.Equal(1, FramesUntilDone(Wait.Frame));
        Assert.Equal(1, FramesUntilDone(Wait.FrameEnd));
        Assert.Equal(1, FramesUntilDone(Wait.Seconds(0)));
        // A frame lasts 0.02 seconds: half a second takes 25 of them, and the ten real seconds
        // below take 500.
        Assert.Equal(25, FramesUntilDone(Wait.Seconds(0.5f)));
        Assert.Equal(500, FramesUntilDone(Wait.RealSeconds(10)));
        var third = host.Clock.Frame + 3;
        Assert.Equal(3, FramesUntilDone(Wait.Until(() => host.Clock.Frame == third)));
    }

    class Starter : Component
    {
        public required Func<IEnumerator<Wait>> Steps;
        public bool AtOnce;
        protected override void OnCreated()
        {
            if (AtOnce) Run(Steps());
        }
        protected override void OnStarted()
        {
            if (!AtOnce) Run(Steps());
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void HooksMayStartThemAndNoWaitEndsInItsOwnFrame(bool created)
    {
        new Node("starter", host.SceneRoot).Add(new Starter { Steps = () => Steps(Wait.Seconds(0)), AtOnce = created });
        // OnCreated has run when Add returns, but OnStarted comes with the next frame. In both
        // cases the wait of zero seconds must last until the frame after the first step.
        if (!created) host.Step();
        Assert.Equal(["first"], told);
        host.Step();
        Assert.Equal(["first", "second"], told);
    }

    [Fact]
    public void WhatTheyDoFinallyIsDoneHoweverTheyEnd()
    {
        owner.Run(Locked(() => { }));
        owner.Node.SetActive(false);
        Assert.Equal(["locked", "unlocked"], told);
        owner.Node.SetActive(true);
        // Here the routine hides its own owner. It isn't torn off in the middle: it runs on to its
        // next yield, hence "hidden", and its finally block comes after that.
        owner.Run(Locked(() => owner.Node.SetActive(false)));
        host.Step();
        Assert.Equal(["locked", "unlocked", "locked", "hidden", "unlocked"], told);

        IEnumerator<Wait> Locked(Action then)
        {
            told.Add("locked");
            try
            {
                yield return Wait.Frame;
                then();
                told.Add("hidden");
                yield return Wait.Frame;
            }
            finally
            {
                told.Add("unlocked");
            }
        }
    }

    [Fact]
    public void HidingTheOwnerEndsItsRoutinesForGood()
    {
        var above = new Node("above", host.SceneRoot);
        owner.Node.SetParent(above);
        var routine = owner.Run(Steps(Wait.Seconds(0.1f)));
        above.SetActive(false);
        above.SetActive(true);
        // A second is ten times the wait, so a routine that had come back with its owner would
        // have told "second" by now.
        host.Run(1);
        Assert.True(routine.IsDone);
        Assert.Equal(["first"], told);
    }

    [Fact]
    public void RealTimePassesWhileFramesStandStill()
    {
        var routine = owner.Run(Steps(Wait.RealSeconds(60)));
        // Moves the clock without frames. One step is then enough, where 60 seconds would
        // otherwise take 3000.
        host.Clock.Skip(60);
        host.Step();
        Assert.True(routine.IsDone);
    }
}
