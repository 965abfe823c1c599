using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class ShowroomShots
{
    [Shot("showroom", After = 2.4f)]
    static void Battle(Host host) => ShowroomScreen.Open(host);

    [Shot("showroom-fight", After = 2, Frames = 10, Every = 0.6f)]
    static void Fight(Host host) => ShowroomScreen.Open(host);

    /// <summary>Somebody is hired, and the next at once.</summary>
    [Shot("showroom-hire", After = 0.1f, Frames = 6, Every = 0.12f)]
    static void Hire(Host host)
    {
        Window(host);
        host.Run(1);
        foreach (var row in PopupManager.Instant.OpenPopupList[0].Node.GetAllBelow<TradeRow>()[1..3]) row.Buy!.Button.Click();
    }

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
