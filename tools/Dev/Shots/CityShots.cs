using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>The estates at work, without the screen around them.</summary>
static class CityShots
{
    [Shot("city-work", After = 5, Height = 944)]
    static void Levels(Host host)
    {
        SampleParty.Fill(stage: 1, level: 1);
        // The scene follows the model, and stays as it is once its node is told nothing more.
        foreach (var (place, level) in ((int[])[0, 1, 3, 8, 15, 30]).Index())
        {
            Open(level);
            var scene = Build(host, 392 - 158 * place);
            host.Run(4);
            scene.Get<CityArbeitFrame>()!.Enabled = false;
        }
    }

    static Node Build(Host host, float y)
    {
        var scene = host.Layouts.Find("GUI/LobbyUI/City/Work.prefab")!.Build(host.SceneRoot);
        scene.Position = new(0, y);
        return scene;
    }

    static void Open(int estates)
    {
        var all = Enumerable.Range(1, 30).ToList();
        K75ModelManager.Instant.mlCityGold.Net_rs_city_property(new() { serialno = [.. all.Select(estate => (long)estate)], tableindex = all, level = [.. all.Select(estate => estate <= estates ? 10 : 0)] });
    }
}
