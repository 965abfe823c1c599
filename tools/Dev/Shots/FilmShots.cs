/*
 * Stages the game's films for pictures, either bare under the scene root or in the video popup
 * over the lobby. The film shots take their size and timing from FilmShotAttribute and go through
 * Play, which builds a Film node and starts it. The video shots go through Show, and two of them
 * run the host on and then tap the viewer.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>A strip of a film: a picture every two and a half seconds, two a scene.</summary>
sealed class FilmShotAttribute : ShotAttribute
{
    /// <summary>
    /// With After 2 and Every 2.5, eight frames fall at 2, 4.5 and so on up to 19.5; the ten of
    /// "dawn" reach 24.5.
    /// </summary>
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

    [Shot("video-frame", After = 7)]
    static void Framed(Host host) => Show(host, isFull: false);

    [Shot("video-paused", After = 1)]
    static void Paused(Host host)
    {
        var popup = Show(host, isFull: false);
        // The film has to be under way before the tap, or there would be nothing to pause.
        host.Run(12);
        Tap(popup.kVideoViewer!);
    }

    [Shot("video-full", After = 7)]
    static void Full(Host host) => Show(host, isFull: true);

    [Shot("video-skip", After = 1)]
    static void Skip(Host host)
    {
        var popup = Show(host, isFull: true);
        host.Run(7);
        Tap(popup.kFullVideoViewer!);
    }

    /// <summary>
    /// Calls the listener's handler directly, without the pointer, so the film's node needs a
    /// TapListener whose Click is set.
    /// </summary>
    static void Tap(Film film) => film.Node.Get<TapListener>()!.Click!(film.Node);

    static UI_PopupVideo Show(Host host, bool isFull)
    {
        LobbyShots.Lobby(host);
        var popup = Popups.RequestOpenPopUpUI<UI_PopupVideo>(UI_TYPE.UI_POPUP_PLAY_VIDEO, isFull ? 1 : 0.85f)!;
        popup.ShowVideo("opening", null, isFull, isInternalPath: true);
        return popup;
    }

    static void Play(Host host, string name)
    {
        // The film's size repeats the picture's size in FilmShotAttribute; change the two
        // together.
        var film = new Node("Film", host.SceneRoot).Add<Film>();
        (film.Width, film.Height) = (720, 920);
        film.Open($"films/{name}.txt");
        film.Play();
    }
}
