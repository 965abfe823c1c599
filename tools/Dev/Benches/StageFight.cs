using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>Real battles on the stage, again and again on the same one, to see how long it holds a beginner's party up.</summary>
static class StageFight
{
    const int Battles = 20;

    /// <summary>Seconds that a battle may take in the mean. Equals push each other back and forth, some for ten minutes; what is undecided by then isn't won.</summary>
    const int Patience = 300;

    /// <summary>Those of a new account, by their figures.</summary>
    static readonly int[] beginners = [1, 23, 60, 49, 46];

    /// <returns>Seconds from one battle to the next at a beginner's speed, and the share of those that were won.</returns>
    public static (double Seconds, double Won) Measure(int stage, int level)
    {
        using var host = Scenes.Load();
        SampleParty.Fill(stage, level, beginners);
        var (time, won) = Measure(host, stage, Battles);
        return (time / K75PAM.Instant.MBDefaultSpeedWeight, won);
    }

    /// <summary>The same for whoever is the player, in the time of the battles themselves: some knights make haste now and then.</summary>
    public static (double Time, double Won) Measure(Host host, int stage, int battles)
    {
        K75EntityManager.Instant.Chance = new(stage);
        var (won, lost) = (0, 0);
        Action onWon = () => Again(ref won), onLost = () => Again(ref lost);
        Journey.PlayStage = stage;
        Journey.ml_change_Inc_play_stage.Add(onWon);
        Journey.ml_change_Dec_play_stage.Add(onLost);
        var (time, scene) = (0.0, host.Layouts.Find("GUI/Scene/MainBattleScene.prefab")!.Build(host.SceneRoot));
        while (won + lost < battles && time < battles * Patience)
        {
            time += Clock.Step * Journey.GetFinalGameSpeedDefaultWeightValue();
            host.Step();
        }
        scene.Destroy();
        Journey.ml_change_Inc_play_stage.Remove(onWon);
        Journey.ml_change_Dec_play_stage.Remove(onLost);
        return (time / battles, (double)won / battles);

        void Again(ref int count)
        {
            count++;
            Journey.PlayStage = stage;
        }
    }
}
