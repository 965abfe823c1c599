using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>What floats over ten fighters in a heap, at the usual pace and at the highest.</summary>
static class OverlayShots
{
    [Shot("battle-overlays", After = 7, Frames = 6, Every = 0.3f, Width = 720, Height = 630)]
    static void Usual(Host host)
    {
        SampleParty.Fill(stage: 20, level: 20, 17, 2, 22, 4, 25, 7, 9, 30, 41, 50);
        BattleShots.Open(host);
        host.SceneRoot.FindDeep("CutIns")?.SetActive(false);
    }

    [Shot("battle-overlays-fast", After = 1.3f, Frames = 6, Every = 0.1f, Width = 720, Height = 630)]
    static void Fast(Host host)
    {
        Usual(host);
        Journey.ProcGameSpeed6X();
    }
}
