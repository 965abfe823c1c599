using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class BattleShots
{
    [Shot("battle", After = 6, Frames = 6, Every = 1.5f, Width = 720, Height = 630)]
    static void Battle(Host host)
    {
        SampleParty.Fill(stage: 12, level: 12);
        Open(host);
    }

    /// <summary>In the middle of the screen, where pictures are cut out.</summary>
    internal static void Open(Host host) => host.Layouts.Find("GUI/Scene/MainBattleScene.prefab")!.Build(host.SceneRoot).Position = new(0, -405);
}
