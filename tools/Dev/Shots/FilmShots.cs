using Hourgate.Engine;

namespace Hourgate.Dev;

static class FilmShots
{
    /// <summary>One picture every two and a half seconds.</summary>
    [Shot("film-opening", After = 2, Frames = 8, Every = 2.5f, Width = 720, Height = 920)]
    static void Opening(Host host)
    {
        var film = new Node("Film", host.SceneRoot).Add<Film>();
        (film.Width, film.Height) = (720, 920);
        film.Open("films/opening.txt");
        film.Play();
    }
}
