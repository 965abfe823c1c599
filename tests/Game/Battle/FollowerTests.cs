/*
 * Builds small figures from layout text and checks what hangs on them: effects that show during
 * certain animations, nodes that follow a bone, and animation events handed to listeners. Carry
 * makes the usual knight with a particle effect. The tests then play animations or change scales,
 * and let the host run so that the followers catch up before particles and positions are read.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>What figures carry.</summary>
public sealed class FollowerTests : GameTest
{
    [Theory]
    [InlineData("onlySkill=yes", "skill")]
    [InlineData("onlyDeath=yes", "death")]
    [InlineData("", "idle attack skill skill1")]
    public void AnEffectShowsWhileItsAnimationsPlay(string settings, string shows)
    {
        var (knight, effect) = Carry($"attachBoneName=hand-back {settings}");
        // The null leaves the knight in the animation he starts with, so the expectation reads
        // knight.Animation and not the loop variable.
        foreach (var animation in (string?[])[null, "attack", "skill1", "skill", "idle", "death", "idle"])
        {
            if (animation != null) knight.Play(animation, loop: true);
            host.Run(2); // what was in the air has gone
            // Splitting compares whole words, so "skill" does not also allow "skill1". The
            // animation stands on both sides only to be named when the assertion fails.
            Assert.Equal((animation, shows.Split(' ').Contains(knight.Animation)), (animation, effect.GetBelow<Particles>()!.Count > 0));
        }
    }

    [Fact]
    public void AFighterBringsWhatTheLayoutOfHisNameHas()
    {
        var king = K75ResourcePool.Instant.AcquireCharacter(K75ResourcePool.FigureFolder, "knight-52")!;
        host.Step();
        Assert.True(king.obj!.GetBelow<Particles>()!.Count > 0);
    }

    [Fact]
    public void AnEffectStaysOnItsBoneAndAsLargeAsItIs()
    {
        var (knight, effect) = Carry("attachBoneName=hand-back");
        knight.Node.Scale = new(2, 2, 1);
        host.Step();
        Assert.Equal(knight.BonePosition("hand-back"), (Vec2)effect.Position);
        // The effect undoes the scale above it: 1 / 2 is 0.5, and with the parent doubled as well
        // 1 / (2 * 2) is 0.25.
        Assert.Equal(0.5f, effect.Scale.X);
        knight.Node.Parent!.Scale = new(2, 2, 1); // as battles do
        host.Step();
        Assert.Equal(0.25f, effect.Scale.X);
        knight.Node.Parent.Scale = Vec3.One;
        (_, effect) = Carry("attachBoneName=tentacle");
        // With no such bone to follow, the effect keeps the place from the layout, where c+30,c-40
        // comes out as (30, 40).
        Assert.Equal(new Vec2(30, 40), (Vec2)effect.Position);
    }

    [Fact]
    public void ATrailShowsInTheAnimationsThatHaveOne()
    {
        var knight = Build("""
            figure Knight knight-17
              node Edge 0x0 +K75BoneFollower bone=hand-back attack=yes
                node Trail 0x0
            """).Get<Figure>()!;
        var trail = knight.Node.FindDeep("Trail")!;
        Assert.False(trail.IsActive);
        knight.Play("attack", loop: true);
        host.Step();
        Assert.True(trail.IsActive);
        Assert.Equal(knight.BonePosition("hand-back"), (Vec2)trail.Parent!.Position);
    }

    [Fact]
    public void WhatAnimationsTellIsPassedOn()
    {
        var (told, written) = (new List<string>(), new List<string>());
        var listener = Build("figure Knight knight-17 +ReceiveAnimationEvent").Get<ReceiveAnimationEvent>()!;
        listener.OnEventMessage.Add(told.Add);
        LogFile.Print = written.Add;
        listener.Node.Get<Figure>()!.Play("attack", loop: false);
        host.Run(1);
        Assert.Equal(["attack"], told);
        Assert.Contains("Message -> attack", written);
    }

    (Figure Knight, Node Effect) Carry(string settings)
    {
        // Each particle lives 0.2 seconds, so a stopped effect is empty long before the two
        // seconds waited above are over.
        var knight = Build($"""
            figure Knight knight-17 +K75BoneCharacterFollowerEffect {settings}
              node Effect 0x0 c+30,c-40
                particles - recipe="sprite white; rate 20; life 0.2"
            """);
        return (knight.Get<Figure>()!, knight.Find("Effect")!);
    }
}
