using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>Real battles on the stage, again and again on the same one, to see how long it holds a beginner's party up.</summary>
static class StageFight
{
    const int Battles = 20;

    /// <summary>Those of a new account, by their figures.</summary>
    static readonly int[] beginners = [1, 23, 60, 49, 46];

    /// <returns>Seconds from one battle to the next, and the share of those that were won.</returns>
    public static (double Seconds, double Won) Measure(int stage, int level)
    {
        using var host = Scenes.Load();
        SampleParty.Fill(stage, level, beginners);
        K75EntityManager.Instant.Chance = new(stage);
        var (won, lost) = (0, 0);
        Journey.ml_change_Inc_play_stage.Add(() => Again(ref won));
        Journey.ml_change_Dec_play_stage.Add(() => Again(ref lost));
        host.Layouts.Find("GUI/Scene/MainBattleScene.prefab")!.Build(host.SceneRoot);
        while (won + lost < Battles) host.Step();
        return (host.Clock.Time / Battles, (double)won / Battles);

        void Again(ref int count)
        {
            count++;
            Journey.PlayStage = stage;
        }
    }
}
