/*
 * Checks when a Figure tells its key events and completions, and where its bones are while it
 * plays, aims and blends. The constructor registers one figure, "squire", whose rig has a single
 * moving arm, simple enough to work out positions by hand. Show makes a figure that writes what it
 * tells into a shared list, and Told lets time pass and returns what was added meanwhile. A name
 * that is not registered, "nobody", serves for figures that have nothing to show but must still
 * keep the game going.
 */
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class FigureTests : IDisposable
{
    readonly Host host = new();
    readonly List<string> told = [];

    public FigureTests()
    {
        host.Figures.Add(new()
        {
            Name = "squire", Build = Vec2.One, Parts = [],
            Rig = new()
            {
                Name = "test", Body = new(-20, 0, 20, 100),
                Bones = [new("root", -1, Vec2.Zero), new("arm", 0, new(-10, 50)) { Aims = 1 }, new("fire", 1, new(-30, 0))],
                Animations =
                [
                    // The arm rises by 90 degrees over the length.
                    Moving("idle", 1), Moving("move", 0.4f),
                    Moving("attack", 0.6f, new(0, "effectshow"), new(0.2f, "attack1"), new(0.2f, "attack2")),
                ],
            },
        });
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Makes an animation that turns the arm evenly from 0 to -90. The single channel belongs to
    /// bone 1, with five channels to a bone, and the third of them is the turn.
    /// </summary>
    static FigureAnimation Moving(string name, float length, params FigureEvent[] events)
    {
        // One more sample than there are intervals, so that both the start and the end have their
        // own.
        var count = (int)MathF.Round(length * FigureAnimation.SamplesPerSecond) + 1;
        return new()
        {
            Name = name, Length = length, Events = events, Channels = [1 * 5 + 2],
            Samples = [.. Enumerable.Range(0, count).Select(i => -90f * i / (count - 1))], Marks = new byte[count],
        };
    }

    Figure Show(string name)
    {
        var figure = new Node(name, host.SceneRoot).Add<Figure>();
        figure.FigureName = name;
        figure.KeyEvent.Add(e => told.Add(e));
        figure.Completed.Add(e => told.Add(e + " ends"));
        return figure;
    }

    string Told(float seconds)
    {
        // Clearing first drops whatever was told before the time passes, so an event at time 0 has
        // to come with the first step and not from Play itself.
        told.Clear();
        host.Run(seconds);
        return string.Join(", ", told);
    }

    /// <summary>
    /// In 1.04 s "attack" (0.6 s) ends once and "move" (0.4 s) twice. A missing animation that does
    /// not loop still tells its name in small letters and its end, so that nobody waits in vain; a
    /// looping one tells nothing of its own. At speed 0 nothing comes, not even the event at time
    /// 0, while huge speeds and NaN bring the whole animation to its end.
    /// </summary>
    [Theory]
    [InlineData("squire", "attack", false, 1, "effectshow, attack1, attack2, attack ends")]
    [InlineData("squire", "attack", false, 1000, "effectshow, attack1, attack2, attack ends")] // all within one frame
    [InlineData("squire", "move", true, 1, "move ends, move ends")]
    [InlineData("squire", "Skill", false, 1, "skill, idle ends, Skill ends")] // lacks it: idle goes on, the fight too
    [InlineData("squire", "Skill", true, 1, "idle ends")]
    [InlineData("nobody", "death", false, 1, "death, death ends")]
    [InlineData("squire", "attack", false, 0, "")]
    [InlineData("squire", "attack", false, float.MaxValue, "effectshow, attack1, attack2, attack ends")]
    [InlineData("squire", "attack", false, float.NaN, "effectshow, attack1, attack2, attack ends")]
    public void TellsWhatTheGameWaitsFor(string name, string animation, bool loop, float speed, string expected)
    {
        var figure = Show(name);
        figure.Play(animation, loop);
        figure.TimeScale = speed;
        Assert.Equal(expected, Told(1.04f));
    }

    [Fact]
    public void AnotherPlayVoidsTheRestOfTheOldOne()
    {
        var figure = Show("squire");
        figure.Play("bow", false);
        host.Run(0.4f);
        figure.Play("attack", false);
        figure.KeyEvent.Add(e => { if (e == "attack1") figure.Play("move", true); });
        // 0.02 s at this speed cover all 0.6 s of the attack in one frame. The handler changes the
        // animation at "attack1", so "attack2", due at the same moment, and the end must not
        // follow, nor anything left over from "bow".
        figure.TimeScale = 30;
        Assert.Equal("effectshow, attack1", Told(0.02f));
        Assert.Equal("move", figure.Animation);
    }

    [Fact]
    public void TheNextFigureGoesOnWithWhatItKnows()
    {
        var figure = Show("nobody");
        figure.Play("victory", true);
        // The new figure has no "victory" either, so it falls back to "idle" and loops that.
        figure.FigureName = "squire";
        Assert.Equal("idle", figure.Animation);
        Assert.Equal("idle ends", Told(1.04f));
    }

    [Fact]
    public void HalfTransparentItIsOneThing()
    {
        host.AddSprite("back");
        host.AddSprite("front");
        host.Figures.Add(new()
        {
            Name = "pair", Build = Vec2.One, Rig = host.Figures.Find("squire")!.Rig,
            Parts = [new() { Sprite = "back", Bone = 0, Centre = Vec2.Zero }, new() { Sprite = "front", Bone = 0, Centre = Vec2.Zero }],
        });
        var figure = Show("pair");
        Assert.Equal([("back", 1f), ("front", 1f)], Drawn());
        figure.Alpha = 0.5f;
        // Both parts carry the figure's opacity, and the order turns round: the front part is
        // drawn first.
        Assert.Equal([("front", 0.5f), ("back", 0.5f)], Drawn());

        IEnumerable<(string, float)> Drawn()
        {
            var list = new DrawList();
            host.Picture.Draw(list);
            return list.Batches.Select(batch => (batch.Texture.Name, batch.Opacity)).ToList();
        }
    }

    /// <summary>As many as a battle shows in two weeks.</summary>
    [Fact]
    public void FiguresAreNeverInStep()
    {
        for (var shown = 0; shown < 1 << 25; shown++) host.Figures.NextPhase();
        // The count goes beyond 16,777,216, where a float can no longer grow by one. A phase
        // derived from such a sum would stand still, and two figures shown one after the other
        // would move alike.
        Assert.NotEqual(host.Figures.NextPhase(), host.Figures.NextPhase(), 0.1f);
    }

    [Fact]
    public void ShowingAgainRestoresTheNormalSpeed()
    {
        var figure = Show("squire");
        figure.TimeScale = 2;
        figure.Node.SetActive(false);
        figure.Node.SetActive(true);
        Assert.Equal(1, figure.TimeScale);
    }

    [Fact]
    public void BonesMoveWithTheAnimationAndTheAim()
    {
        var figure = Show("squire");
        // A blend time of 0 takes on the new pose at once, without waiting for a step.
        figure.Play("attack", false, 0);
        Assert.Equal(new(-40, 50), figure.BonePosition("fire"));
        host.Run(0.6f);
        // The quarter turn swings (-30, 0) to (0, 30), so "fire" ends at (-10, 80); mirrored, x
        // changes its sign.
        Assert.Equal(0, (figure.BonePosition("fire") - new Vec2(-10, 80)).Length, 0.01f);
        figure.Mirrored = true;
        Assert.Equal(0, (figure.BonePosition("fire") - new Vec2(10, 80)).Length, 0.01f);

        figure.Play("attack", false, 0);
        figure.Aim = new(110, 80); // up to the right
        // Still mirrored, the arm begins at (10, 50) and points right. The aim lies 100 across and
        // 30 up, about 17 degrees, which lifts a bone 30 away by about 9, to 59.
        Assert.InRange(figure.BonePosition("fire").Y, 55, 65);
        // "aim" is answered with the aim itself, though the rig has no such bone; an unknown name
        // gives zero.
        Assert.Equal(new(110, 80), figure.BonePosition("aim"));
        Assert.Equal(Vec2.Zero, figure.BonePosition("tail"));
    }

    [Fact]
    public void BlendsOutOfThePoseItWasIn()
    {
        var figure = Show("squire");
        figure.Play("attack", false, 0);
        host.Run(0.6f);
        // Without a blend time of 0 the restart begins in the raised pose, y = 80, and sinks
        // towards the new start at 50 over the following frames.
        figure.Play("attack", false);
        Assert.Equal(0, (figure.BonePosition("fire") - new Vec2(-10, 80)).Length, 0.01f);
        host.Run(0.05f);
        Assert.InRange(figure.BonePosition("fire").Y, 60, 78);
    }
}
