using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class ShowroomShots
{
    [Shot("showroom", After = 2.4f)]
    static void Battle(Host host) => ShowroomScreen.Open(host);

    [Shot("showroom-fight", After = 2, Frames = 10, Every = 0.6f)]
    static void Fight(Host host) => ShowroomScreen.Open(host);

    [Shot("showroom-window", After = 6)]
    static void Window(Host host)
    {
        ShowroomScreen.Open(host);
        host.Run(2);
        host.SceneRoot.GetBelow<ShowroomScreen>()!.OpenHelpers();
    }

    [Shot("showroom-wide", After = 5, Landscape = true)]
    static void Wide(Host host) => ShowroomScreen.Open(host);
}
