/*
 * Plays small films from a temporary folder and checks what Film tells, what it shows and which
 * part of its sound is heard. The constructor writes a film of two scenes, 1 s and 2 s long, and
 * collects log messages and the three events in one list, so their order can be checked too. Play
 * only starts things: frames, endings and failures are told as host time passes.
 */
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class FilmTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly Host host = new();
    readonly List<string> told = [];
    readonly Film film;

    public FilmTests()
    {
        host.Assets.Root = folder.Path;
        host.Log.Written += (_, text) => told.Add(text);
        // Four seconds of silence, longer than the film's three, so the sound has to be cut off at
        // the end.
        File.WriteAllBytes(folder.File("a.wav"), WaveFile.Write(8000, 1, new short[4 * 8000]));
        File.WriteAllText(folder.File("film.txt"), "sound a.wav\nscene 1\n  sprite white at 0 0 to 100 0\nscene 2\n  sprite white after 1\n");
        film = new Node("film", host.SceneRoot).Add<Film>();
        film.FirstFrame.Add(() => told.Add("first frame"));
        film.Ended.Add(() => told.Add("ended"));
        film.Failed.Add(_ => told.Add("failed"));
    }

    public void Dispose()
    {
        host.Dispose();
        folder.Dispose();
    }

    /// <summary>
    /// The sprites of the current picture, found by the name of their node.
    /// </summary>
    IEnumerable<UISprite> Seen => film.Node.GetAllBelow<UISprite>().Where(sprite => sprite.Node.Name == "white");

    [Fact]
    public void PlaysOnceToItsEnd()
    {
        film.Open("film.txt");
        film.Play();
        Assert.Empty(told);
        host.Run(0.5f);
        Assert.Equal(["first frame"], told);
        // Halfway through the first scene the sprite is halfway from 0 to 100.
        Assert.Equal(50, Seen.Single().Node.Position.X, 2f);
        host.Run(5);
        Assert.Equal(["first frame", "ended"], told);
        Assert.False(film.IsPlaying);
        Assert.Empty(host.Sounds.Playing);
    }

    [Fact]
    public void SoundGoesWithThePicture()
    {
        film.Open("film.txt");
        film.Play();
        host.Run(0.5f);
        film.Pause();
        host.Run(1);
        Assert.Equal(0.5f, film.Time, 0.03f);
        Assert.Empty(host.Sounds.Playing);

        film.Seek(2.5f);
        Assert.Single(Seen);
        film.Play();
        // The sound resumes where the picture is: 4 s less 2.5 s leaves 1.5 s. The film itself has
        // just 0.5 s left, so 0.6 s later it has ended.
        Assert.Equal(1.5f, Assert.Single(host.Sounds.Playing).Clip!.Length, 0.01f);
        host.Run(0.6f);
        Assert.Equal("ended", told[^1]);
    }

    [Fact]
    public void IsToldWhileHiddenAndShownThen()
    {
        // As popups do: nobody wants to see an empty frame.
        film.Node.SetActive(false);
        // The film must go on while its node is hidden, or this handler would never be called to
        // show it.
        film.FirstFrame.Add(() => film.Node.SetActive(true));
        film.OpenFile(folder.File("film.txt"));
        film.Play();
        host.Run(4);
        Assert.Equal(["first frame", "ended"], told);
    }

    [Theory]
    [InlineData("", "film.txt: expected a scene")]
    [InlineData(null, "no film")]
    public void AFilmThatCannotPlayFailsOnce(string? text, string reason)
    {
        if (text != null) File.WriteAllText(folder.File("film.txt"), text);
        var reasons = new List<string>();
        film.Failed.Add(reasons.Add);
        film.Open(text == null ? "none.txt" : "film.txt");
        film.Play();
        Assert.Empty(reasons);
        host.Run(1);
        Assert.StartsWith(reason, Assert.Single(reasons));
        // The reason is logged before the event is raised, with the same text.
        Assert.Equal([reasons[0], "failed"], told);
    }

    [Fact]
    public void AMistakeNamesItsLineAndSparesTheRest()
    {
        File.WriteAllText(folder.File("film.txt"), "scene 1\n  sprite white at 0\n  sprite white size -1\n  sprite white");
        film.Open("film.txt");
        host.Step();
        Assert.Equal(["film.txt:2: expected two numbers at the end of the line", "film.txt:3: expected a number above 0", "first frame"], told);
        // Both faulty sprites are left out; the one seen is the third.
        Assert.Single(Seen);
    }
}
