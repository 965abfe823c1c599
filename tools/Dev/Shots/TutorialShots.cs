using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class TutorialShots
{
    const float Pace = 2.5f;

    /// <summary>All steps of a lesson, as whoever follows the hand sees them.</summary>
    [Shot("tutorial-first", After = Pace - 0.2f, Frames = 13, Every = Pace)]
    static void First(Host host) => Begin(host, TutorialManagerEx.FirstLesson);

    [Shot("tutorial-words", After = 6)]
    static void Words(Host host) => Begin(host, TutorialManagerEx.FirstLesson, follows: false);

    static void Begin(Host host, int lesson, bool follows = true)
    {
        Host.Current.Preferences.Set("StoryOpenType_TUTORIAL", false); // its film is known
        TutorialManagerEx.Init();
        LobbyShots.Lobby(host);
        host.Step();
        TutorialManagerEx.Instance!.Start(lesson);
        if (follows) host.TutorialRoot.Add<Pupil>();
    }

    /// <summary>Does what the hand says, now and then.</summary>
    sealed class Pupil : Component
    {
        protected override void OnEnabled() => Run(Learn());

        IEnumerator<Wait> Learn()
        {
            while (true)
            {
                yield return Wait.Seconds(Pace);
                var place = TutorialManagerEx.Instance!.finger!.Node is { IsActive: true } finger ? finger.WorldPosition : new(0, 300, 0);
                Host.Input.Move(new(place.X, place.Y));
                Host.Input.Press();
                Host.Input.Release();
            }
        }
    }
}
