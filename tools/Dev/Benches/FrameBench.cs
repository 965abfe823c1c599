using System.Diagnostics;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>What a frame of a full scene costs, against a loop that only draws the same quads.</summary>
static class FrameBench
{
    const int Frames = 100, Rounds = 20;

    [Bench("frame")]
    static IEnumerable<Reading> Measure()
    {
        using var host = Scenes.Load();
        SampleParty.Fill(stage: 27, level: 27, 17, 3, 4, 2, 22, 25, 9, 33, 16, 30);
        SampleParty.NobodyFalls();
        SampleParty.OpenLobby(host);
        host.Run(12);
        using var camera = new Camera();
        for (var i = 0; i < 100; i++) Frame();
        host.Sprites.WaitForPages();

        // The best of several rounds each, in turns: the machine has other things to do now and then.
        double frame = double.MaxValue, sprites = double.MaxValue, steps = double.MaxValue;
        for (var i = 0; i < Rounds; i++)
        {
            frame = Math.Min(frame, Time(Frame));
            var bare = new BareSprites(host);
            sprites = Math.Min(sprites, Time(() => bare.Draw(camera)));
            steps = Math.Min(steps, Time(() => host.Step()));
        }
        yield return new("frame against bare sprites", frame / sprites, "times", 1.3);
        yield return new("processor use without drawing", steps / Clock.Step * 100, "% of a core", 5);

        // Most frames allocate nothing; a hit or a newcomer does, and the mean tells how much that adds up to.
        var calls = camera.Calls;
        var allocated = Benches.Allocated(Frame);
        yield return new("drawing calls a frame, lobby and battle", (double)(camera.Calls - calls) / allocated.Length, "calls", 80);
        yield return new("allocated in a steady frame", allocated[allocated.Length / 2], "bytes", 0);
        yield return new("allocated a frame, hits and newcomers included", allocated.Average(), "bytes", 500);

        void Frame()
        {
            // The fallen would bring it, and all that has a price looks at it.
            Money.EarnGold(new(1e6), characterUpdateCheck: false);
            host.Step();
            camera.Draw(host);
        }

        double Time(Action run)
        {
            var watch = Stopwatch.StartNew();
            for (var i = 0; i < Frames; i++) run();
            camera.Finish();
            return watch.Elapsed.TotalSeconds / Frames;
        }
    }
}

/// <summary>The quads of one frame as plain sprites, each placed and coloured anew every time it is drawn.</summary>
sealed class BareSprites
{
    readonly record struct Bare(Texture Texture, Box? Clip, Affine At, float U0, float V0, float U1, float V1, Ink Ink);

    static readonly Box Unit = new(0, 0, 1, 1);

    readonly List<Bare> sprites = [];
    readonly DrawList list = new();
    readonly Screen screen;

    public BareSprites(Host host)
    {
        screen = host.Screen;
        host.Picture.Draw(list);
        foreach (var batch in list.Batches)
            for (var i = batch.FirstQuad; i < batch.FirstQuad + batch.Quads; i++)
            {
                var quad = list.Vertices.AsSpan(i * 4, 4);
                var (corner, up, right) = (quad[0].Position, quad[1].Position - quad[0].Position, quad[3].Position - quad[0].Position);
                sprites.Add(new(batch.Texture, batch.Clip, new(right.X, right.Y, up.X, up.Y, corner.X, corner.Y),
                    quad[1].TextureCoordinate.X, quad[1].TextureCoordinate.Y, quad[3].TextureCoordinate.X, quad[3].TextureCoordinate.Y,
                    new(Colour.White, quad[0].Color.A / 255f)));
            }
    }

    public void Draw(Camera camera)
    {
        list.Clear();
        foreach (var sprite in sprites)
        {
            list.Clip = sprite.Clip;
            list.Add(sprite.Texture, sprite.At, Unit, sprite.U0, sprite.V0, sprite.U1, sprite.V1, sprite.Ink);
        }
        list.Close();
        camera.Draw(list, screen);
    }
}
