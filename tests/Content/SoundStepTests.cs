/*
 * Builds sounds from small recipes in a temporary folder and judges the result by its samples, its
 * file times and its messages. Build writes the recipes and runs SoundStep, Built and Samples read
 * what it made. Later calls of Build in one test add to the files of the earlier ones, which is
 * how edits are tried.
 */
using System.Runtime.InteropServices;
using System.Text;
using Hourgate.Content;
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Content;

public class SoundStepTests : IDisposable
{
    readonly TemporaryFolder folder = new();

    public void Dispose() => folder.Dispose();

    IReadOnlyList<string> Build(params (string File, string Text)[] files)
    {
        foreach (var (file, text) in files) folder.Write("content/sounds/" + file, text);
        return folder.Build(new SoundStep());
    }

    byte[] Built(string path) => File.ReadAllBytes(folder.File("built/Sound/" + path));

    /// <summary>
    /// Takes the first channel only, and scales 16 bits to the range from -1 to just below 1: 16384
    /// becomes 0.5.
    /// </summary>
    float[] Samples(string path, out int rate)
    {
        using var stream = new MemoryStream(Built(path));
        var file = WaveFile.Read(stream);
        rate = file.Rate;
        var samples = MemoryMarshal.Cast<byte, short>(file.Samples(stream).AsSpan()).ToArray();
        return [.. Enumerable.Range(0, samples.Length / file.Channels).Select(i => samples[i * file.Channels] / 32768f)];
    }

    [Theory]
    [InlineData("A2", 110)]
    [InlineData("C#4", 277.183)]
    [InlineData("A5", 880)]
    [InlineData("E6", 1318.51)]
    public void StringsAreInTune(string note, double hertz)
    {
        Assert.Empty(Build(("instruments.txt", "instrument lute\n  pluck decay 3 bright 0.4"), ("a.txt", $"sound string\n  lute {note} for 1")));
        var samples = Samples("string.wav", out var rate);
        // Many waves at once, since a fiftieth of a half step is less than a sample.
        var cents = 1200 * Math.Log2(Frequency(samples.AsSpan(rate / 10), rate, hertz) / hertz);
        // A half step has 100 cents. At 440 hertz the 4 cents allowed are about 1 hertz.
        Assert.InRange(cents, -4, 4);
    }

    /// <summary>The frequency near a guess: after how many samples the sound is most like itself.</summary>
    static double Frequency(ReadOnlySpan<float> samples, int rate, double guess)
    {
        // Compares over about a twentieth of a second: 5 waves at 110 hertz, 44 at 880. An error
        // of one sample then weighs less, the more waves it is shared by.
        var waves = (int)Math.Max(1, guess / 20);
        var around = (int)(rate / guess * waves);
        // Within a third of one wave: the next is as much alike.
        var likeness = new double[(int)(rate / guess / 3) * 2 + 1];
        var first = around - likeness.Length / 2;
        for (var i = 0; i < likeness.Length; i++)
            for (var k = 0; k < rate / 4; k++) likeness[i] += samples[k] * samples[k + first + i];
        // The search leaves out both ends because the next step reads a neighbour on each side.
        var best = Array.IndexOf(likeness, likeness[1..^1].Max());
        double before = likeness[best - 1], after = likeness[best + 1];
        // Lays a parabola through the best value and its neighbours to find the top between two
        // samples. With 8, 10 and 9 it lies a sixth of a sample after the middle, towards the
        // higher neighbour.
        return rate * waves / (first + best + (before - after) / 2 / (before - 2 * likeness[best] + after));
    }

    [Fact]
    public void MusicLoopsWithoutASeam()
    {
        // The last note still sounds when the piece begins again.
        Assert.Empty(Build(("instruments.txt", "instrument organ\n  sine x1 hold 1 release 0.5 attack 0.05"),
            ("music/song.txt", "tempo 120\nplayer a organ volume 1\npart one\nchords Am | C\na . . . . | . . . A3\norder one")));
        var samples = Samples("music/song.wav", out var rate);
        // Two bars of four beats at 120 beats a minute last 4 seconds. The release of the last
        // note must not lengthen the file, or the loop would limp.
        Assert.Equal(4 * rate, samples.Length);
        // What rings beyond the end has to sound at the start, where the part itself rests. Two
        // places are read, since a wave may just cross zero at one.
        Assert.True(Math.Abs(samples[100]) + Math.Abs(samples[150]) > 0.01);
        var steepest = samples.Skip(samples.Length - 2000).Zip(samples.Skip(samples.Length - 1999), (a, b) => Math.Abs(a - b)).Max();
        // The step from the last sample back to the first may be hardly greater than the steepest
        // one inside the music; more would be heard as a click.
        Assert.InRange(Math.Abs(samples[0] - samples[^1]), 0, steepest * 1.1);
    }

    [Fact]
    public void OnlyWhatAnEditChangesIsMadeAnew()
    {
        const string song = "player a lute\npart one\nchords Am\na A3\norder one";
        Assert.Empty(Build(("instruments.txt", "instrument lute\n  pluck"), ("a.txt", "sound bell\n  sine A4"), ("list.txt", ""), ("music/b.txt", song), ("music/c.txt", song)));
        Assert.Equal(["music/b"], MadeAnew(("list.txt", "UI GLOBAL\nding = bell"), ("music/b.txt", song + " one")));
        // A change of the instruments makes everything anew, even the bell, which uses none of
        // them.
        Assert.Equal(["bell", "music/b", "music/c"], MadeAnew(("instruments.txt", "instrument lute\n  pluck bright 0.9")));

        IEnumerable<string> MadeAnew(params (string, string)[] edits)
        {
            string[] sounds = ["bell", "music/b", "music/c"];
            // An old date marks each file, so that a rewritten one shows at once, without waiting
            // for the clock to move on.
            foreach (var sound in sounds) File.SetLastWriteTimeUtc(folder.File($"built/Sound/{sound}.wav"), DateTime.UnixEpoch);
            Assert.Empty(Build(edits));
            return sounds.Where(sound => File.GetLastWriteTimeUtc(folder.File($"built/Sound/{sound}.wav")) != DateTime.UnixEpoch);
        }
    }

    [Fact]
    public void MistakesNameTheirLineAndSpareTheRest()
    {
        var errors = Build(
            ("a.txt", "sound good\n  sine A4 for 0.1\n\nsound odd\n  sinus A4\n  sine A4 loud 3\n  sine A4 for"),
            ("list.txt", "UI GLOBAL\nbell = good\nbell = good\ngong = none"),
            ("music/song.txt", "player a lute\npart one\nchords H\norder two"));
        // Collection wants exactly these nine, in this order: by file, then by line.
        Assert.Collection(errors,
            e => Assert.StartsWith("content/sounds/a.txt:5: expected a wave (sine,", e),
            e => Assert.StartsWith("content/sounds/a.txt:6: expected one of at, for,", e),
            e => Assert.StartsWith("content/sounds/a.txt:7: expected a number", e),
            e => Assert.StartsWith("content/sounds/list.txt:3: expected a new id", e),
            e => Assert.StartsWith("content/sounds/list.txt:4: expected a sound that has a recipe", e),
            e => Assert.StartsWith("content/sounds/music/song.txt:1: expected an instrument", e),
            e => Assert.StartsWith("content/sounds/music/song.txt:1: expected \"order\"", e),
            e => Assert.StartsWith("content/sounds/music/song.txt:3: expected a chord", e),
            e => Assert.StartsWith("content/sounds/music/song.txt:4: expected a part (one)", e));
        // Of the three entries only the first is good. The repeated id and the sound without a
        // recipe leave no row behind.
        Assert.Equal("id=bell\ttype=UI\tgroup=GLOBAL\tname=good.wav\r\n", Encoding.UTF8.GetString(Built("SoundListConfig.txt")));
    }
}
