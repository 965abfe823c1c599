using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>Whether the tables make a good game, played by a sensible player without a break.</summary>
static class PaceBench
{
    const int FirstBoss = 10;

    [Bench("pace")]
    static IEnumerable<Reading> Measure()
    {
        using var host = new Host();
        host.Assets.Root = Scenes.BuiltContent;
        // Real battles have games of their own, after which this one has no turn any more.
        var (way, evenings) = (OnTheWay(new PacePlayer()).ToList(), LaterDays.Play(new PacePlayer()).ToList());
        return [.. FirstLives(new PacePlayer()), .. Months(new PacePlayer()), .. RealBattles(way), .. evenings.SelectMany(LaterDays.Fight)];
    }

    static IEnumerable<Reading> FirstLives(PacePlayer player)
    {
        player.Live(until: 15 * 60);
        foreach (var reading in Between("a stage, in the first 15 minutes", player.Seconds / player.Stage, "s", 20, 40)) yield return reading;
        yield return new("purchases, in the first 15 minutes", player.Purchases / 15.0, "a minute", 5, AtLeast: true);
        yield return new("the longest time without one", player.LongestWait, "s", 60);
        player.Live();
        var (life, reached) = (player.Seconds, player.Best);
        foreach (var reading in Between("first rebirth", life / 60, "min", 15, 20)) yield return reading;
        player.Live(toStage: reached);
        yield return new("as far again in the second life", (player.Seconds - life) / 60, "min", life / 60 / 2);
        player.Live();
        yield return new("second rebirth", player.Seconds / 60, "min", 60);
        yield return new("on stage", player.Best, "", 2 * reached, AtLeast: true);
        yield return new("medals of who is reborn after each win, against lives of a quarter of an hour", 100 * player.Pay(0) / player.Pay(15), "%", 100);
    }

    static IEnumerable<Reading> Months(PacePlayer player)
    {
        while (player.Rebirths < 10) player.Live();
        yield return new("tenth rebirth", player.Seconds / 3600, "h", 6);
        // An hour or two a day make months of these. Items, which the player here goes without, speed them up.
        foreach (var (stage, low, high) in new[] { (1000, 15, 40), (2000, 100, 250) })
        {
            while (player.Best < stage) player.Live();
            foreach (var reading in Between($"stage {stage}", player.Seconds / 3600, "h", low, high)) yield return reading;
        }
    }

    /// <summary>What the player has trained his knights to where he first comes to a stage, and how long he reckons to stay there.</summary>
    static IEnumerable<(int Stage, int Level, double Seconds)> OnTheWay(PacePlayer player)
    {
        foreach (var stage in (int[])[1, 5, FirstBoss, 20, 50])
        {
            player.Live(toStage: stage);
            yield return (stage, player.Level, player.Foresee(CStageInfo_Manager.Instance.GetInfo(stage)!).Time / K75PAM.Instant.MBDefaultSpeedWeight);
        }
    }

    static IEnumerable<Reading> RealBattles(List<(int Stage, int Level, double Seconds)> way)
    {
        foreach (var (stage, level, reckoned) in way)
        {
            var (seconds, won) = StageFight.Measure(stage, level);
            if (stage == FirstBoss)
            {
                yield return new("the first boss, beaten at once", 100 * won, "%", 60);
                yield return new("with five levels more", 100 * StageFight.Measure(stage, level + 5).Won, "%", 70, AtLeast: true);
                continue;
            }
            foreach (var reading in Between($"stage {stage} in real battles at level {level}", seconds, "s", 20, 40)) yield return reading;
            yield return new("of which are won", 100 * won, "%", 90, AtLeast: true);
            yield return new("against what the player here reckons with", 100 * Math.Abs(seconds / reckoned - 1), "% off", 20);
        }
    }

    static Reading[] Between(string name, double value, string unit, double low, double high) => [new(name, value, unit, low, AtLeast: true), new(name, value, unit, high)];
}
