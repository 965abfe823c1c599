using Hourgate.Engine;

namespace Hourgate.Dev;

/// <summary>A strip of a film: a picture every two and a half seconds, two a scene.</summary>
sealed class FilmShotAttribute : ShotAttribute
{
    public FilmShotAttribute(string film, int frames = 8) : base("film-" + film) => (After, Frames, Every, Width, Height) = (2, frames, 2.5f, 720, 920);
}

static class FilmShots
{
    [FilmShot("opening")]
    static void Opening(Host host) => Play(host, "opening");

    [FilmShot("night")]
    static void Night(Host host) => Play(host, "night");

    [FilmShot("oath")]
    static void Oath(Host host) => Play(host, "oath");

    [FilmShot("road")]
    static void Road(Host host) => Play(host, "road");

    [FilmShot("sands")]
    static void Sands(Host host) => Play(host, "sands");

    [FilmShot("peaks")]
    static void Peaks(Host host) => Play(host, "peaks");

    [FilmShot("embers")]
    static void Embers(Host host) => Play(host, "embers");

    [FilmShot("dawn", 10)]
    static void Dawn(Host host) => Play(host, "dawn");

    static void Play(Host host, string name)
    {
        var film = new Node("Film", host.SceneRoot).Add<Film>();
        (film.Width, film.Height) = (720, 920);
        film.Open($"films/{name}.txt");
        film.Play();
    }
}
