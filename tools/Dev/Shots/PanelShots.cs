/*
 * Builds the Panels layout and opens its four panels at once through their controllers, to catch
 * them in motion.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class PanelShots
{
    /// <summary>The four kinds of panels while they open.</summary>
    [Shot("panels", After = 0.02f, Frames = 5, Every = 0.06f, Width = 720, Height = 720)]
    static void Panels(Host host)
    {
        var panels = LayoutShots.Build(host, "Panels", host.SceneRoot);
        // Both sliding panels have the same type, so their order in the layout decides which gets
        // the PopupController and which the MenuController.
        var sliding = panels.GetAllBelow<PopupVP>(hidden: true);
        new PopupController(sliding[0]).ShowView();
        new MenuController(sliding[1]).ShowView();
        new ScalePopupController(panels.GetBelow<ScalePopupVP>(hidden: true)!).ShowView();
        new FSPopupController(panels.GetBelow<FSPopupVP>(hidden: true)!).ShowView();
    }
}
