/*
 * Plays the game's first hours with a PacePlayer and turns what he reaches into readings with
 * limits. FirstLives follows one player through ten rebirths; OnTheWay notes another's level and
 * reckoned time at five stages, and RealBattles checks these against StageFight; LaterDays adds
 * the days. The readings come lazily and in that order, and within FirstLives they depend on how
 * far the same player has come, so its steps can't be reordered.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>Whether the tables make a good game: the first hours, played without a break, and the days after them.</summary>
static class PaceBench
{
    /// <summary>
    /// Must be among the stages in OnTheWay, or the boss is left out of RealBattles.
    /// </summary>
    const int FirstBoss = 10;

    [Bench("pace")]
    static IEnumerable<Reading> Measure()
    {
        foreach (var reading in FirstLives()) yield return reading;
        // Gathered into a list first, so that OnTheWay has disposed of its player before the first
        // real battle.
        foreach (var reading in RealBattles([.. OnTheWay()])) yield return reading;
        foreach (var reading in LaterDays.Play(days: 30)) yield return reading;
    }

    /// <summary>Takes about an hour.</summary>
    [Bench("year", OnlyByName = true)]
    static IEnumerable<Reading> MeasureAll() => LaterDays.Play(days: 365);

    static IEnumerable<Reading> FirstLives()
    {
        using var player = new PacePlayer(Habits.Careless);
        player.Live(until: 15 * 60);
        foreach (var reading in Between("a stage, in the first 15 minutes", player.Seconds / player.Farthest, "s", 20, 40)) yield return reading;
        yield return new("purchases, in the first 15 minutes", player.Purchases / 15.0, "a minute", 5, AtLeast: true);
        yield return new("the longest time without one", player.LongestWait, "s", 60);
        player.Live();
        var (life, reached) = (player.Seconds, player.Farthest);
        foreach (var reading in Between("first rebirth", life / 60, "min", 15, 20)) yield return reading;
        player.Live(toStage: reached);
        // A first life of 18 minutes allows 9 for the same way.
        yield return new("as far again in the second life", (player.Seconds - life) / 60, "min", life / 60 / 2);
        player.Live();
        yield return new("second rebirth", player.Seconds / 60, "min", 60);
        yield return new("on stage", player.Farthest, "", 2 * reached, AtLeast: true);
        yield return new("medals of who is reborn after each win for a quarter of an hour, against lives as long as that", 100 * player.Pay(0, 60) / player.Pay(15, 4), "%", 100);
        while (player.Rebirths < 10) player.Live();
        yield return new("tenth rebirth", player.Seconds / 3600, "h", 6);
    }

    /// <summary>What the player has trained his knights to where he first comes to a stage, and how long he reckons to stay there.</summary>
    static IEnumerable<(int Stage, int Level, double Seconds)> OnTheWay()
    {
        using var player = new PacePlayer(Habits.Careless);
        foreach (var stage in (int[])[1, 5, FirstBoss, 20, 50])
        {
            player.Live(toStage: stage);
            yield return (stage, player.Level, player.Foresee().Time / K75PAM.Instant.MBDefaultSpeedWeight);
        }
    }

    static IEnumerable<Reading> RealBattles(List<(int Stage, int Level, double Seconds)> way)
    {
        foreach (var (stage, level, reckoned) in way)
        {
            var (seconds, won) = StageFight.Measure(stage, level);
            // The boss has limits of his own: at most 60% won at once, where other stages need at
            // least 90%, so the rest is skipped.
            if (stage == FirstBoss)
            {
                yield return new("the first boss, beaten at once", 100 * won, "%", 60);
                yield return new("with five levels more", 100 * StageFight.Measure(stage, level + 5).Won, "%", 70, AtLeast: true);
                continue;
            }
            foreach (var reading in Between($"stage {stage} in real battles at level {level}", seconds, "s", 20, 40)) yield return reading;
            yield return new("of which are won", 100 * won, "%", 90, AtLeast: true);
            // 36 s fought against 30 reckoned is 20% off, which is the limit; so is 24 s.
            yield return new("against what the player here reckons with", 100 * Math.Abs(seconds / reckoned - 1), "% off", 20);
        }
    }

    /// <summary>
    /// One value against two limits makes two readings of the same name: 30 s in 20 to 40 meets
    /// both.
    /// </summary>
    public static Reading[] Between(string name, double value, string unit, double low, double high) => [new(name, value, unit, low, AtLeast: true), new(name, value, unit, high)];
}
