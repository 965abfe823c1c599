/*
 * Checks how JukeBox reads its list of sounds, in which order it gets effects ready and which
 * music has wind. The constructor puts three silent sounds into a temporary folder and makes it
 * the root of the assets. Each test writes a list through Load, which has JukeBox read it, then
 * plays by id and compares Heard, the sorted names of the clips that are playing.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class JukeBoxTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly Host host = new();

    public JukeBoxTests()
    {
        host.Assets.Root = folder.Path;
        Directory.CreateDirectory(folder.File("Sound"));
        // 80000 samples at 8000 a second last 10 s, longer than any test listens, so no sound ends
        // by itself.
        foreach (var name in (string[])["a", "b", "wind"]) File.WriteAllBytes(folder.File($"Sound/{name}.wav"), WaveFile.Write(8000, 1, new short[80000]));
    }

    public void Dispose()
    {
        // The host goes first, because its sounds come from the folder that is deleted next.
        host.Dispose();
        folder.Dispose();
    }

    string Heard => string.Join(' ', host.Sounds.Playing.Select(voice => Path.GetFileNameWithoutExtension(voice.Clip!.Name)).Order());

    void Load(string list)
    {
        folder.Write("Sound/SoundListConfig.txt", list);
        JukeBox.Instant.Load();
        host.Run(0.1f);
    }

    [Theory]
    [InlineData("id=x\ttype=UI\tgroup=LOBBY\tname=a.wav", "effect a")]
    [InlineData("name a.wav type EFFECT id x", "effect a")]
    [InlineData("id=x type=UI name=b.wav name=a.wav", "effect a")] // the later value
    [InlineData("id=x type=UI name=a.wav\r\nid=x type=UI name=b.wav\r\nid=x type=BGM name=b.wav", "effect a")] // the first line
    [InlineData("bgmid=id id=x type=UI name=a.wav", "effect a")] // a value that looks like a key
    [InlineData("id==x type=UI name=a.wav", "")] // the value is empty
    [InlineData("type=UI name=a.wav id", "")]
    [InlineData("id=x name=a.wav", "music a")]
    [InlineData("id=x type=ui name=a.wav", "music a")]
    public void OddLinesOfTheListAreReadAlike(string list, string heard)
    {
        // An empty line leads each list, so skipping it is tested along with the rest.
        Load("\r\n" + list);
        JukeBox.Instant.Play("x");
        var effect = Heard;
        // The id is tried as an effect first and then as music. The effect has to stop in between,
        // or it would still be heard and pass for music.
        host.Sounds.Stop("x");
        JukeBox.Instant.PlayBgm("x");
        host.Step();
        Assert.Equal(heard, effect != "" ? "effect " + effect : Heard != "" ? "music " + Heard : "");
    }

    [Fact]
    public void TheLobbyIsReadyFirstAndBattlesWait()
    {
        Load("id=all1 type=UI name=a.wav\r\nid=lobby1 type=UI group=LOBBY name=a.wav\r\nid=battle type=EFFECT group=BATTLE name=a.wav\r\nid=all2 type=EFFECT name=a.wav\r\nid=lobby2 type=UI group=LOBBY name=a.wav");
        // Sounds of the lobby come before those without a group, within each the last line first,
        // and those of battles are left out.
        Assert.Equal(["lobby2", "lobby1", "all2", "all1"], host.Sounds.Effects);
    }

    [Fact]
    public void WindBlowsWithItsMusicOnly()
    {
        Load("id=BGM_01 type=BGM name=a.wav\r\nid=BGM_02 type=BGM name=b.wav\r\nid=ENVIROMENT_03 type=ENVIROMENT name=wind.wav");
        var box = JukeBox.Instant;
        Assert.Equal("b wind", After(() => box.PlayBgm("BGM_02")));
        Assert.Equal("", After(() => box.OptionBgm(false)));
        Assert.Equal("b wind", After(() => box.OptionBgm(true)));
        Assert.Equal("a", After(() => box.PlayBgm("BGM_01")));
        Assert.Equal("b wind", After(() => box.PlayBgm("BGM_02")));
        Assert.Equal("", After(box.StopBgm));

        // Gives each change 0.4 s, by which time the music before it must be silent.
        string After(Action action)
        {
            action();
            host.Run(0.4f);
            return Heard;
        }
    }
}
