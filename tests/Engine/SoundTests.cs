/*
 * Plays music, effects and long sounds from wave files in a temporary folder. A host keeps its
 * voices and their time even without a sound device, so many tests just step frames and read in
 * Heard what sounds and how loudly. Where the samples themselves matter, Record lets a child
 * process play into a file and reads that. The tests of Tape skip the host's voices and read a
 * file piece by piece, and the last test hands over broken files and looks at the log.
 */
using System.Runtime.InteropServices;
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class SoundTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly Host host = new();
    readonly List<string> log = [];

    Sounds Sounds => host.Sounds;

    public SoundTests()
    {
        host.Assets.Root = folder.Path;
        host.Log.Written += (_, text) => log.Add(text);
        // 8000 samples at 8000 a second: each of these clips lasts one second, which the times in
        // the tests rely on.
        foreach (var name in new[] { "a", "b", "c" }) Write(name, WaveFile.Write(8000, 1, new short[8000]));
    }

    public void Dispose()
    {
        host.Dispose();
        folder.Dispose();
    }

    void Write(string name, byte[] bytes) => File.WriteAllBytes(folder.File(name), bytes);

    /// <summary>What sounds, as "clip volume".</summary>
    string Heard => string.Join(", ", Sounds.Playing.Where(v => v.IsPlaying).Select(v => FormattableString.Invariant($"{v.Clip?.Name} {v.Volume:0.00}")));

    [Fact]
    public void MusicFadesOverAndIsNotRestarted()
    {
        Sounds.PlayMusic("calm", "a");
        host.Run(1);
        Assert.Equal("a 0.80", Heard);

        Sounds.PlayMusic("wild", "b");
        host.Run(0.14f);
        // Asking again for the music that is fading in must not start the fade anew.
        Sounds.PlayMusic("wild", "b");
        host.Step();
        // Eight frames of 0.02 seconds have passed in a fade of 0.3: b has 0.16 / 0.3 of its 0.80,
        // which is 0.43, and a has the remaining 0.37.
        Assert.Equal("a 0.37, b 0.43", Heard);
        host.Run(0.14f);
        Assert.Equal("b 0.80", Heard);
    }

    /// <summary>
    /// What sounded when music was switched off wins over anything asked for or stopped in the
    /// meantime. If nothing sounded then, the last wish counts, and a stop cancels it.
    /// </summary>
    [Theory]
    [InlineData("a off b on", "a 0.80")] // what played before
    [InlineData("a off stop on", "a 0.80")]
    [InlineData("a off on off on", "a 0.80")]
    [InlineData("off a b on", "b 0.80")] // else what was asked for meanwhile
    [InlineData("off a stop on", "")]
    [InlineData("a stop off on", "")]
    [InlineData("a off b", "")]
    public void SwitchingMusicOnTakesItUpAgain(string steps, string heard)
    {
        foreach (var step in steps.Split(' '))
        {
            if (step is "on" or "off") Sounds.MusicOn = step == "on";
            else if (step == "stop") Sounds.StopMusic();
            else Sounds.PlayMusic(step, step);
            host.Run(0.1f); // less than a fade
        }
        // Longer than a whole fade, so what is heard is the final state.
        host.Run(0.4f);
        Assert.Equal(heard, Heard);
    }

    [Fact]
    public void EffectsLoadOneAFrameTheLastAskedForFirst()
    {
        foreach (var name in new[] { "a", "none", "b" }) Sounds.Preload("id " + name, name);
        // Not loaded yet, so it stays silent and isn't made up for later: below, b is heard once,
        // at the half volume of the second call.
        Sounds.Play("id b");
        Assert.Equal("", Heard);
        host.Step();
        Assert.Equal(["id b"], Sounds.Effects);
        Sounds.Play("id b", volume: 0.5f);
        Assert.Equal("b 0.50", Heard);
        // Outlasts the clip, and leaves frames enough to try "none" and load "a", the last asked
        // for first.
        host.Run(1.1f);
        Assert.Equal("", Heard);
        Assert.Equal(["id b", "id a"], Sounds.Effects);
        Assert.Equal(["none: no such sound; it stays silent"], log);
    }

    [Fact]
    public void ABurstOfOneClipIsHeardOnce()
    {
        Assert.NotNull(Sounds.PlayClip("a"));
        host.Run(0.04f);
        // Only 0.04 seconds after the first, so it is refused with null. Another clip may start at
        // once, and one frame later, at 0.06, so may this one.
        Assert.Null(Sounds.PlayClip("a"));
        Assert.NotNull(Sounds.PlayClip("b"));
        host.Step();
        Assert.NotNull(Sounds.PlayClip("a"));
    }

    [Fact]
    public void ShortClipsAreNeverQuiteTheSameAndLongOnesAlways()
    {
        // A tenth of a second long, against the full second of "a".
        Write("blow", WaveFile.Write(8000, 1, new short[800]));
        var pitches = new List<float>();
        for (var i = 0; i < 20; i++)
        {
            pitches.Add(Sounds.PlayClip("blow")!.Pitch);
            host.Run(0.2f);
            // The voice has just played a clip with a changed pitch, and must not pass it on.
            Assert.Equal(0, Sounds.PlayClip("a")!.Pitch); // by the same voice
            host.Run(1.1f);
        }
        Assert.Distinct(pitches);
        Assert.All(pitches, static pitch => Assert.InRange(pitch, 0, 1 / 12f)); // a semitone
    }

    [Fact]
    public void SwitchedOffEffectsFallSilentAtOnceAndLoopsGoOn()
    {
        Sounds.PlayClip("a");
        Sounds.PlayClip("b", loop: true);
        Sounds.EffectsOn = false;
        // A refused clip answers null, while the loop started before sounds on.
        Assert.Null(Sounds.PlayClip("a"));
        host.Step();
        Assert.Equal("b 1.00", Heard);
    }

    [Fact]
    public void AmongManyClipsEachNewOneIsSofterAndNothingElseIs()
    {
        Sounds.Preload("reward", "a");
        Sounds.PlayMusic("calm", "a");
        // Time for the music to reach its 0.80 and for the effect to load.
        host.Run(0.5f);
        foreach (var name in "bcdef")
        {
            Write($"{name}", WaveFile.Write(8000, 1, new short[8000]));
            Sounds.PlayClip($"{name}");
        }
        Sounds.Play("reward");
        // The first three clips keep full volume. The fourth and fifth fit the root of 3 / n: 0.87
        // for 3 / 4 and 0.77 for 3 / 5. Neither the music nor the loaded effect is softened.
        Assert.Equal("a 0.80, b 1.00, c 1.00, d 1.00, e 0.87, f 0.77, a 1.00", Heard);
    }

    [Fact]
    public void TheThirtyThirdVoiceCutsTheFirst()
    {
        var voices = new List<Voice?>();
        for (var i = 0; i < 34; i++)
        {
            voices.Add(Sounds.PlayClip("a", loop: true));
            // Loops don't end by themselves, so all voices stay taken. The pause keeps the same
            // clip from being refused as a burst, which would put null in the list.
            host.Run(0.06f);
        }
        Assert.Equal(32, voices.Distinct().Count());
        Assert.Same(voices[0], voices[32]);
        Assert.Same(voices[1], voices[33]);
    }

    [Fact]
    public void AFilmMutesMusicAndLoadedEffectsOnly()
    {
        Sounds.PlayMusic("calm", "a");
        Sounds.Preload("bell", "b");
        host.Step();
        Sounds.Play("bell");
        Sounds.PlayClip("c");
        Sounds.Mute(true);
        // c was started by PlayClip and not as a loaded effect, so it alone stays audible.
        Assert.Equal(["c"], Sounds.Playing.Where(v => !v.Muted).Select(v => v.Clip!.Name));
        Sounds.Play("bell");
        // Played again during the film, the effect is heard: the mute applies to what sounded when
        // it began.
        Assert.False(Sounds.Effect("bell")!.Muted);
        Sounds.Mute(false);
        host.Run(0.14f);
        // 0.14 of the 0.3 seconds of a fade give 0.37 of the music's 0.80; the effects are back at
        // full volume at once.
        Assert.Equal("a 0.37, b 1.00, c 1.00", Heard); // the music comes back softly
    }

    /// <summary>Whoever wants no music hears what is said and done in a film all the same.</summary>
    [Theory]
    [InlineData(false, true, true)]
    [InlineData(true, false, true)]
    [InlineData(false, false, false)]
    public void AFilmIsHeardUnlessAllIsOff(bool music, bool effects, bool isHeard)
    {
        (Sounds.MusicOn, Sounds.EffectsOn) = (music, effects);
        // Either switch is enough; null comes when both are off.
        Assert.Equal(isHeard, Sounds.PlayFrom("a", 0.5f) != null);
    }

    [Fact]
    public void ABreakFromTheGameIsNoTimeForSounds()
    {
        Sounds.PlayClip("a");
        host.SetPaused(true);
        // An hour on the clock must not use up the clip's one second: it still sounds after 0.5
        // seconds of play and is over after 1.1.
        host.Clock.Skip(3600);
        host.SetPaused(false);
        host.Run(0.5f);
        Assert.Equal("a 1.00", Heard);
        host.Run(0.6f);
        Assert.Equal("", Heard);
    }

    [Theory]
    [InlineData("speakers")]
    [InlineData("headphones")] // the library would make a room of it
    public void TheDeviceGetsTheSoundAndNothingElse(string device)
    {
        Write("hum", Hum(seconds: 1));
        var heard = Record(PlayHum, $"stereo-mode = {device}");
        // The hum is a constant 1000, so a room added by the library would show as other values.
        // The few steps of tolerance below leave space for rounding.
        Assert.Contains<short>(1000, heard);
        Assert.InRange(heard.Max(), 1000, 1010);
        Assert.InRange(heard.Min(), -10, 0);
    }

    [Theory]
    [InlineData("hrtf = true")]
    [InlineData("stereo-encoding = hrtf")]
    public void WhoAskedTheLibraryForARoomHasIt(string setting)
    {
        Write("hum", Hum(seconds: 1));
        // Begins just above the 1010 allowed for plain sound, so the two tests can't both accept
        // the same peak.
        Assert.InRange(Record(PlayHum, setting).Max(), 1011, short.MaxValue); // silence would be no room either
    }

    static void PlayHum(string folder)
    {
        using var host = WithDevice(folder);
        host.Sounds.PlayClip("hum");
        // The device runs in real time, so the process has to live on for a while to have
        // something recorded.
        Thread.Sleep(400);
    }

    [Fact]
    public void ALongSoundOutlastsASlowFrameAtItsStart()
    {
        Write("hum", Hum(seconds: 8));
        var heard = Record(PlayHumWhileASceneLoads);
        Assert.InRange(heard.Count(sample => sample > 900), 2 * 44100, int.MaxValue); // a second of both channels
    }

    static void PlayHumWhileASceneLoads(string folder)
    {
        using var host = WithDevice(folder);
        host.Sounds.PlayClip("hum");
        host.Step();
        Thread.Sleep(500); // the first piece is read
        host.Step();
        // Even if the slow frame's half second were lost, these 1.4 seconds leave room for the
        // full second that the test asks for.
        Thread.Sleep(1400);
    }

    [Fact]
    public void WhatBeganBeforeTheDeviceCameIsHeardFromThenOn()
    {
        Write("hum", Hum(seconds: 1));
        Assert.Contains<short>(1000, Record(PlayHumTooEarly));
    }

    static void PlayHumTooEarly(string folder)
    {
        using var host = new Host();
        host.Assets.Root = folder;
        // Begins while there is no device, and a frame passes before one is opened. As a loop it
        // can't have ended by then.
        host.Sounds.PlayClip("hum", loop: true);
        host.Step();
        host.Sounds.OpenDevice();
        host.Step();
        Thread.Sleep(400);
    }

    /// <summary>
    /// Two samples for each moment, one for either channel, all of them 1000.
    /// </summary>
    static byte[] Hum(int seconds) => WaveFile.Write(44100, 2, [.. Enumerable.Repeat<short>(1000, seconds * 2 * 44100)]);

    static Host WithDevice(string folder)
    {
        var host = new Host();
        host.Assets.Root = folder;
        host.Sounds.OpenDevice();
        return host;
    }

    /// <summary>What the device gets from a program that plays, by way of a file, for lack of ears.</summary>
    short[] Record(Action<string> play, string setting = "")
    {
        // The library writes to a file instead of a device, with the same rate, channels and
        // sample type as the hum, so samples can be compared by value. The setting lands under
        // [general].
        File.WriteAllText(folder.File("alsoft.conf"), $"[general]\ndrivers = wave\nfrequency = 44100\nchannels = stereo\nsample-type = int16\n{setting}\n[wave]\nfile = {folder.File("heard.wav")}\n");
        using var child = Child.Start(play, folder.Path, ("ALSOFT_CONF", folder.File("alsoft.conf")), ("ALSOFT_DRIVERS", "wave"));
        // The file is read once the child has ended, when nothing more is added to it.
        Assert.True(child.WaitForExit(RealTime.Patience));
        var heard = File.ReadAllBytes(folder.File("heard.wav"));
        // The samples begin eight bytes after the start of the word "data": four for the word
        // itself and four for the length.
        return MemoryMarshal.Cast<byte, short>(heard.AsSpan(heard.AsSpan().IndexOf("data"u8) + 8)).ToArray();
    }

    [Theory]
    [InlineData(true, 100, 100)]
    [InlineData(false, 50, 0)]
    public void ALongSoundIsReadInPiecesWithoutAGap(bool loops, int second, int third)
    {
        // Each sample is its own index, so a gap or a repetition shows up as a wrong number.
        Write("long", WaveFile.Write(8000, 1, [.. Enumerable.Range(0, 150).Select(n => (short)n)]));
        var tape = Open("long", loops);
        var heard = new List<short>();
        foreach (var length in (int[])[100, second, third])
        {
            var piece = new short[100];
            // Read answers in bytes, two for each sample. Without a loop, the 150 samples give
            // 100, then 50, then 0.
            Assert.Equal(length * 2, tape.Read(MemoryMarshal.AsBytes(piece.AsSpan())));
            heard.AddRange(piece[..length]);
        }
        // With a loop the second piece holds 100 to 149 and then 0 to 49, with no break between
        // the end and the start.
        Assert.Equal(Enumerable.Range(0, heard.Count).Select(n => (short)(n % 150)), heard);
    }

    [Fact]
    public void ALongSoundGoesOnWhenItsFileIsReplacedByAShorterOne()
    {
        Write("long", WaveFile.Write(8000, 1, new short[150]));
        var tape = Open("long", loops: true);
        var piece = new short[100];
        Read();
        // Sevens tell the new samples from the old zeros, and 110 are fewer than the 150 the tape
        // was opened with. The next piece must show none of them, and the one after it nothing
        // else.
        Write("long", WaveFile.Write(8000, 1, [.. Enumerable.Repeat((short)7, 110)]));
        Read();
        Assert.All(piece, sample => Assert.Equal(0, sample));
        Read();
        Assert.All(piece, sample => Assert.Equal(7, sample));

        void Read() => tape.Read(MemoryMarshal.AsBytes(piece.AsSpan()));
    }

    Tape Open(string name, bool loops)
    {
        using var file = File.OpenRead(folder.File(name));
        // The header is read once, here. The tape gets a function that opens the file by its name,
        // so a later opening finds whatever lies there by then.
        return new(() => File.OpenRead(folder.File(name)), WaveFile.Read(file), loops);
    }

    public static TheoryData<string, byte[]> Broken()
    {
        var good = WaveFile.Write(8000, 1, new short[100]);
        // Copies the good file with one byte exchanged. In a wave header, 20 is the format, 22 the
        // number of channels, 36 the first letter of "data", and 19 the highest byte of the length
        // of the format block.
        byte[] With(int at, byte value) => [.. good[..at], value, .. good[(at + 1)..]];
        return new()
        {
            { "no .wav", "Once upon a time, there was a text file of some length."u8.ToArray() },
            { "no .wav", [] },
            { "cut off", good[..150] },
            { "16-bit PCM", With(20, 85) },
            { "found 9", With(22, 9) },
            { "no samples", With(36, (byte)'x') },
            { "cut off", With(19, 255) },
        };
    }

    [Theory, MemberData(nameof(Broken))]
    public void ABrokenFileIsToldOnceAndSilent(string reason, byte[] file)
    {
        Write("broken", file);
        Assert.Null(Sounds.PlayClip("broken"));
        // The second try is silent as well but adds nothing to the log, and neither does the music
        // made from the same file.
        Assert.Null(Sounds.PlayClip("broken"));
        Sounds.PlayMusic("b", "broken");
        host.Run(1);
        Assert.Contains(reason, log[0]);
        Assert.StartsWith("broken: ", log[0]);
        // The music counts as chosen under its name even though its file can't be played.
        Assert.Equal("b", Sounds.Music);
        Assert.Single(log);
    }
}
