/*
 * Shows the estates' working scenes on their own. Levels builds a layout of the town, while the
 * other shots go through Rise, which fills a party, opens some estates, builds the scene and then
 * opens one more. The scene has to be built between the two calls of Open, or it would not see the
 * estate change.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>The estates at work, without the screen around them.</summary>
static class EstateTownShots
{
    [Shot("city-work", After = 5, Height = 944)]
    static void Levels(Host host) => LayoutShots.Build(host, "Town", host.SceneRoot);

    /// <summary>A building site becomes a mushroom cellar.</summary>
    [Shot("city-work-pop", Height = 152, Frames = 24, Every = 0.08f)]
    static void Pop(Host host) => Rise(host, 3);

    [Shot("city-work-life", Height = 152, Frames = 24, Every = 0.5f)]
    static void Life(Host host)
    {
        Rise(host, 14);
        host.Run(3);
    }

    /// <summary>The airship line opens with a spectacle.</summary>
    [Shot("city-work-opening", Height = 152, Frames = 24, Every = 0.2f)]
    static void Opening(Host host) => Rise(host, 28);

    /// <summary>One more estate opens.</summary>
    static void Rise(Host host, int level)
    {
        SampleParty.Fill(stage: 1, level: 1);
        Open(level);
        Build(host, 0);
        host.Run(4);
        Open(level + 1);
    }

    static Node Build(Host host, float y)
    {
        var scene = host.Layouts.Find("GUI/LobbyUI/City/Work.prefab")!.Build(host.SceneRoot);
        scene.Position = new(0, y);
        return scene;
    }

    /// <summary>
    /// Sends all 30 estates each time. For 3, estates 1 to 3 get level 10 and the rest 0, so
    /// Open(4) afterwards changes only the fourth.
    /// </summary>
    static void Open(int estates)
    {
        var all = Enumerable.Range(1, 30).ToList();
        Estates.Net_rs_city_property(new() { serialno = [.. all.Select(estate => (long)estate)], tableindex = all, level = [.. all.Select(estate => estate <= estates ? 10 : 0)] });
    }
}
