using System.Diagnostics;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>Battles that nobody watches.</summary>
static class BattleBench
{
    const float Seconds = 30;

    /// <summary>From 0: two of those that follow carry something that burns or sparkles.</summary>
    const int FirstKnight = 50;

    [Bench("battle")]
    static IEnumerable<Reading> Measure()
    {
        var (usual, few, many) = (Fight(5, 10, 30), Fight(5, 5, -1), Fight(100, 100, -1));
        yield return new("5 against 10 fighters, against the clock", Seconds / usual.Time, "times", 500, AtLeast: true);
        yield return new("a fighter among 200, against one among 10", many.Time / 20 / few.Time, "times", 1.5);
        yield return new("allocated by a steady step", usual.Allocated, "bytes", 0);
    }

    /// <summary>A duel in which nobody falls, once all have come; the best of some rounds.</summary>
    /// <param name="skillPercent">How often they use skills at most. Those strike more the more there are, and so cost more.</param>
    static (double Time, double Allocated) Fight(int mine, int theirs, int skillPercent)
    {
        using var host = Scenes.Load();
        SampleParty.Fill(stage: 3, level: 10, [.. Enumerable.Range(FirstKnight, mine).Select(i => i % 60 + 1)]);
        for (var i = 0; i < theirs; i++)
            Duels.DicOpponentCharacterData.Add(i, K75TableUtil.CreateCharacterDataBase(SampleParty.Knight((FirstKnight + i) % 60 + 1).table)!);
        SampleParty.NobodyFalls();
        K75PAM.Instant.MBCharacterMaxSkillPercent = skillPercent;
        host.Layouts.Find("GUI/Scene/MainBattleScene.prefab")!.Build(host.SceneRoot);
        host.Step();
        MBattleScene.Instant!.ChangeBattleType(K75BattleType.PvPBattle);
        host.Run(1000); // until all have come, and the machine knows the way

        var (best, allocated) = (double.MaxValue, long.MaxValue);
        for (var round = 0; round < 5; round++)
        {
            var (watch, before) = (Stopwatch.StartNew(), GC.GetAllocatedBytesForCurrentThread());
            host.Run(Seconds);
            best = Math.Min(best, watch.Elapsed.TotalSeconds);
            allocated = Math.Min(allocated, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return (best, allocated / (Seconds / Clock.Step));
    }
}
