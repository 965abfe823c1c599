/*
 * Turns small rigs, drawings and lists of figures into built files with FigureStep, and loads them
 * into a Host to check bones, movements, portraits and outfits. Build writes the three inputs
 * under fixed names and returns the step's mistakes, whose paths and lines the tests compare. Most
 * expected numbers follow from the coordinates in Rig and Doll, so changing either means working
 * them out again. The last test reads the game's own built content instead.
 */
using Hourgate.Content;
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Content;

public class FigureStepTests : IDisposable
{
    const string Rig = """
        faces right
        feet 10 20
        art figures/doll
        bone root 10 20
        bone flag 10 10 in root swings 2 1 10 2
        draw root body unless shut
        draw flag flag
        pose lean root 90
        play attack
          0.2 lean linear tells Attack with shut
          0.2 lean
        """;

    /// <summary>
    /// The body spans 4 to 8 across and the flag 10 to 12. Both lie off the middle of the body's
    /// feet at 10 or reach it from one side, so a mirror image can be told from the drawing.
    /// </summary>
    const string Doll = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 20"><style>.main{fill:#000}</style>
        <g id="body"><rect class="main" x="4" y="4" width="4" height="16"/></g><g id="flag"><rect x="10" y="10" width="2" height="8"/></g></svg>
        """;

    readonly TemporaryFolder folder = new();

    public void Dispose() => folder.Dispose();

    IReadOnlyList<string> Build(string rig, string list, string doll = Doll)
    {
        folder.Write("content/figures/doll.rig", rig);
        folder.Write("content/figures/all.txt", list);
        folder.Write("content/art/figures/doll.svg", doll);
        return folder.Build(new FigureStep());
    }

    [Fact]
    public void MirrorsWhatFacesRightAndSamplesItsMovement()
    {
        Assert.Empty(Build(Rig, "rig doll\nred ff0000 00ff00 0000ff"));
        using var host = new Host();
        host.LoadContent(folder.File("built"));
        var figure = host.Figures.Find("red")!;
        // The flag's joint at 10 10 lies 10 above the root's at 10 20. Drawings count downwards
        // and bones upwards, hence the plus.
        Assert.Equal(new(0, 10), figure.Rig.Bones[1].Rest);
        var body = figure.Parts[0];
        Assert.True(body.Mirrored);
        Assert.Equal(1, body.Avoids);

        var attack = figure.Rig.Find("attack")!;
        Assert.Equal([new FigureEvent(0.2f, "attack")], attack.Events);
        // Samples 5 and 15 fall into the first and the second step, and only the first is "with
        // shut". Its mark is the same 1 that the body avoids.
        Assert.Equal((1, 0), (attack.Marks[5], attack.Marks[15]));
        // A quarter turn clockwise in a drawing that faces right is one anticlockwise in its mirror image.
        var turn = Array.IndexOf(attack.Channels, (ushort)2);
        // Samples lie in one row, with a value for each entry of Channels, so a value stands at
        // sample times Channels.Length plus the channel's place. Sample 5 is halfway through the
        // first 0.2 seconds, and so halfway to 90 degrees.
        Assert.Equal(45, attack.Samples[5 * attack.Channels.Length + turn], 0.01f);
        Assert.Equal(90, attack.Samples[20 * attack.Channels.Length + turn], 0.01f);
        // The flag lags behind as the doll starts to turn, and swings on when it stops.
        var flag = Array.IndexOf(attack.Channels, (ushort)7);
        Assert.True(attack.Samples[3 * attack.Channels.Length + flag] < -3);
        Assert.True(attack.Samples[13 * attack.Channels.Length + flag] > 3);
    }

    /// <summary>The flag is a leg of 10 units: while the doll goes on by 4, its foot stays where it stands.</summary>
    [Fact]
    public void AFootStandsWhileTheBodyPassesOverIt()
    {
        // Without its swing the flag moves only as the walk demands. The loop lasts 0.4 seconds
        // and covers 8 units.
        Assert.Empty(Build(Rig.Replace(" swings 2 1 10 2", "") + "\nloop move\n  0.2 root 0,-1\n  0.2\nwalks 8 flag", "rig doll\nred ff0000 00ff00 0000ff"));
        using var host = new Host();
        host.LoadContent(folder.File("built"));
        var move = host.Figures.Find("red")!.Rig.Find("move")!;
        // Half a foot above the sole, which rolls.
        var feet = Enumerable.Range(0, 10).Select(i => MathF.Sin(Value(i, 7) * MathF.PI / 180) * Value(i, 9) * 8.5f).ToArray();
        // At 50 samples a second the foot has to shift by 8 / 0.4 / 50 = 0.4 units against the
        // body from each sample to the next, or it would slide on the ground.
        for (var i = 1; i < feet.Length; i++) Assert.Equal(8 / 0.4f / FigureAnimation.SamplesPerSecond, feet[i] - feet[i - 1], 0.02f);

        // A channel that isn't stored reads as 1, which leaves the leg's length as it is when
        // multiplied.
        float Value(int sample, int channel) => Array.IndexOf(move.Channels, (ushort)channel) is >= 0 and var at ? move.Samples[sample * move.Channels.Length + at] : 1;
    }

    [Theory]
    // Body and flag at 4.8 times their size, in a mirror: the doll faces right.
    [InlineData("face 10 10 20", -9.6, 28.8)]
    [InlineData("face 10 10 20 without flag", 9.6, 28.8)]
    [InlineData("", -20, 20)] // all of it, as large as fits
    public void APortraitShowsTheFaceThatTheRigNames(string face, float left, float right)
    {
        Assert.Empty(Build($"{Rig}\n{face}", "rig doll\nred ff0000 00ff00 0000ff"));
        using var host = new Host();
        host.LoadContent(folder.File("built"));
        var portrait = host.Sprites.Find("face-red")!;
        Assert.Equal((96, 96), (portrait.Width, portrait.Height));
        // A face 20 wide on 96 pixels makes 4.8. The body, 2 to 6 left of the middle, lands at 9.6
        // to 28.8 once mirrored, and the flag at -9.6 to 0. With no face named, all 8 units of
        // width become 40, five times their size.
        Assert.Equal(left, portrait.Area.Left, 2f);
        Assert.Equal(right, portrait.Area.Right, 2f);
    }

    /// <summary>Everyone wears a cap of 4 units; crowns are 8 wide, halos 12, wings 16.</summary>
    [Theory]
    [InlineData("form grand all head=crown", 8, 8)]
    [InlineData("form grand all head:none=crown", 4, 4)]
    [InlineData("form grand all sign=halo,wings", 12, 16)]
    [InlineData("form grand all rank=grand", 20, 20)] // the cap's drawing has another for the grand
    public void AFormChangesWhatItNames(string form, int first, int second)
    {
        folder.Write("content/figures/hats.rig", "feet 10 20\nslots head\nextras sign rank\nbone root 10 20\ndraw root head.top sign.top\nplay idle\n  1 root 0\n");
        // Only the cap, 4 wide, has a group "top-grand"; the others call theirs "top-other". So a
        // width of 20 can come from nothing but the cap's drawing for that rank.
        foreach (var (name, width) in new[] { ("head-cap", 4), ("head-crown", 8), ("sign-halo", 12), ("sign-wings", 16) })
            folder.Write($"content/art/figures/{name}.svg", $"""
                <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 20"><g id="top"><rect x="{10 - width / 2}" width="{width}" height="9"/></g>
                <g id="top-{(width == 4 ? "grand" : "other")}"><rect width="20" height="9"/></g></svg>
                """);
        folder.Write("content/art/figures/rank-grand.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 20 20\"/>");
        Assert.Empty(Build(Rig, $"rig hats\n{form}\none cap ff0000 00ff00 0000ff\ntwo cap ff0000 00ff00 0000ff"));
        using var host = new Host();
        host.LoadContent(folder.File("built"));
        // Plain figures keep their cap of 4 under every form. "head:none" passes over both, since
        // neither head is none, and "halo,wings" gives the first to one and the second to two. The
        // widest piece decides, so a halo over a cap measures 12.
        Assert.Equal([4, first, 4, second], new[] { "one", "one-grand", "two", "two-grand" }.Select(Width));

        // The sprite's area is wider than the drawing by a margin of 4 / 1.5, which is taken off
        // before rounding.
        int Width(string name) => (int)MathF.Round(host.Sprites.Find(name + "/root")!.Area.Width - 4 / 1.5f);
    }

    [Fact]
    public void ADamagedFileCostsItsOwnFiguresOnly()
    {
        Build(Rig, "rig doll\nred ff0000 00ff00 0000ff");
        var path = folder.File("built/Figures/doll.figures");
        var bytes = File.ReadAllBytes(path);
        // The sound copy has to be written before the bit is flipped, as both files come from the
        // same array. Each holds "red", so finding it afterwards shows that the sound file was
        // still loaded.
        File.WriteAllBytes(folder.File("built/Figures/sound.figures"), bytes);
        bytes[^20] ^= 64;
        File.WriteAllBytes(path, bytes);
        using var host = new Host();
        var errors = new List<string>();
        host.Log.Written += (level, text) => { if (level == LogLevel.Error) errors.Add(text); };
        host.LoadContent(folder.File("built"));
        Assert.Equal("Figures/doll.figures: expected a whole figure file, it is cut off or damaged", Assert.Single(errors));
        Assert.True(host.Figures.Has("red"));
    }

    [Theory]
    [InlineData("pose sad tail 4", "expected a pose or a bone, not \"tail\"")]
    [InlineData("  0.1 lean sadly", "expected a pose or a bone, not \"sadly\"")]
    [InlineData("  soon lean", "expected seconds, not \"soon\"")]
    [InlineData("bone arm 3 4 on root", "expected in, aims or swings, not \"on\"")]
    [InlineData("draw root leg", "expected a group of figures/doll.svg, not \"leg\"")]
    [InlineData("play sit", "expected steps with seconds below \"sit\"")]
    [InlineData("dance", "not \"dance\"")]
    public void NamesTheLineOfAMistake(string line, string expected)
    {
        // Two figures use the rig, yet its mistake is to be told once, not once for each.
        var errors = Build(Rig + "\n" + line, "rig doll\nred ff0000 00ff00 0000ff\nblue 0000ff 00ff00 ff0000");
        Assert.Contains(expected, Assert.Single(errors));
        Assert.StartsWith("content/figures/doll.rig:12: ", errors[0]);
    }

    [Theory]
    [InlineData("", "expected an SVG drawing")]
    [InlineData("<svg><g id=\"body\"/></svg>", "expected a viewBox")]
    public void ADamagedDrawingIsNamedAndCostsItsOwnFiguresOnly(string doll, string expected)
    {
        // This rig names no art and draws just a shadow, so the damaged drawing is no concern of
        // its figure.
        folder.Write("content/figures/pole.rig", "bone root 10 20\ndraw root shadow 8\nplay idle\n  1 root 0\n");
        var errors = Build(Rig, "rig pole\nmast ff0000 00ff00 0000ff\nrig doll\nred ff0000 00ff00 0000ff", doll);
        Assert.StartsWith($"content/art/figures/doll.svg:1: {expected}", Assert.Single(errors));
        using var host = new Host();
        host.LoadContent(folder.File("built"));
        Assert.True(host.Figures.Has("mast"));
    }

    /// <summary>
    /// In the third row "hat" is unknown because the doll's rig has no line of slots.
    /// </summary>
    [Theory]
    [InlineData("rig doll\nred ff0000 00ff00", "all.txt:2: expected a palette or a colour at the end of the line")]
    [InlineData("rig doll\nred ff0000 00ff00 blue", "all.txt:2: expected a colour such as 4a8fe7, not \"blue\"")]
    [InlineData("rig doll\nform grand all hat=crown", "all.txt:2: expected one of main, trim, accent, skin, hair, glow, not \"hat\"")]
    [InlineData("rig dull\n", "all.txt:1: expected one of the rigs doll, not \"dull\"")]
    [InlineData("rig doll\nred ff0000 00ff00 0000ff\nred ff0000 00ff00 0000ff", "all.txt:3: expected a new name; \"red\" is taken")]
    public void NamesTheLineOfAWrongFigure(string list, string expected) =>
        Assert.Contains(expected, Assert.Single(Build(Rig, list)));

    /// <summary>Players collect the dances; the game plays whichever one they chose, in any outfit.</summary>
    [Theory]
    [InlineData("hero")]
    [InlineData("hero-2")]
    [InlineData("hero-3")]
    public void TheHeroKnowsEveryDance(string hero)
    {
        using var host = new Host();
        host.LoadContent(BuiltGame.Content);
        var rig = host.Figures.Find(hero)!.Rig;
        // A dance that is missing counts as 0 seconds and falls out of the range. The lower bound
        // of 1.99 leaves room for a length of 2 that rounding has made a little shorter.
        Assert.All(Enumerable.Range(1, 12), number => Assert.InRange(rig.Find($"dance-{number:00}")?.Length ?? 0, 1.99f, 3));
    }
}
