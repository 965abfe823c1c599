using Hourgate.Engine;

namespace Hourgate.Dev;

static class FilmShots
{
    // One picture every two and a half seconds: two a scene.
    [Shot("film-opening", After = 2, Frames = 8, Every = 2.5f, Width = 720, Height = 920)]
    static void Opening(Host host) => Play(host, "opening");

    [Shot("film-night", After = 2, Frames = 8, Every = 2.5f, Width = 720, Height = 920)]
    static void Night(Host host) => Play(host, "night");

    [Shot("film-oath", After = 2, Frames = 8, Every = 2.5f, Width = 720, Height = 920)]
    static void Oath(Host host) => Play(host, "oath");

    [Shot("film-road", After = 2, Frames = 8, Every = 2.5f, Width = 720, Height = 920)]
    static void Road(Host host) => Play(host, "road");

    [Shot("film-sands", After = 2, Frames = 8, Every = 2.5f, Width = 720, Height = 920)]
    static void Sands(Host host) => Play(host, "sands");

    [Shot("film-peaks", After = 2, Frames = 8, Every = 2.5f, Width = 720, Height = 920)]
    static void Peaks(Host host) => Play(host, "peaks");

    [Shot("film-embers", After = 2, Frames = 8, Every = 2.5f, Width = 720, Height = 920)]
    static void Embers(Host host) => Play(host, "embers");

    [Shot("film-dawn", After = 2, Frames = 10, Every = 2.5f, Width = 720, Height = 920)]
    static void Dawn(Host host) => Play(host, "dawn");

    static void Play(Host host, string name)
    {
        var film = new Node("Film", host.SceneRoot).Add<Film>();
        (film.Width, film.Height) = (720, 920);
        film.Open($"films/{name}.txt");
        film.Play();
    }
}
