/*
 * Times how models recompute their figures for a player who owns a great deal, and counts what a
 * frame of them allocates. Measure first hands the models 60 knights, a party of ten and one of
 * each equipment and artifact, since the stats and the frame are measured on that state. The host
 * stays open between readings, until the iterator is finished or disposed.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class StatBench
{
    /// <summary>All that a player can own, and a change that concerns everybody.</summary>
    [Bench("stats")]
    static IEnumerable<Reading> Measure()
    {
        using var host = Scenes.Load();
        Models.Initialize();
        var knights = K75TableUtil.Instant.dicAllLibraryCharacters.Keys.Take(60).ToList();
        // The lists of the message run in parallel, so each repeats its value once per knight:
        // Same(100) is 100 sixty times.
        List<int> Same(int value) => [.. knights.Select(_ => value)];
        List<sbyte> Small(int value) => [.. knights.Select(_ => (sbyte)value)];
        Characters.Net_rs_char_list(new()
        {
            serialnos = [.. knights.Select(index => (long)index)], tableindexs = knights, dragonstonelevels = Same(100), goldlevels = Same(500), promolevels = Small(4),
            soulstonecounts = Same(0), transcendencelevel = Same(0), awakeninglevels = Small(0), mountedrunes = [Same(0)],
        });
        Characters.Net_rs_knight_party(new() { partytype = 1, partymembercount = 10, serialno = [.. knights.Take(10).Select(index => (long)index)] });
        // One counter runs through both loops, so no artifact shares a serial with a piece of
        // equipment.
        long serial = 0;
        foreach (var index in CEquipmentItem_Manager.Instance.GetInfoList()) Models.mlEquipmentInventory.SetNewEquipment(new() { serialno = ++serial, tableindex = index.Index, raretype = 1, level = 10, count = 1 });
        foreach (var index in CArtifactItem_Manager.Instance.GetInfoList()) Models.mlArtifactInventory.SetNewArtifact(new() { serialno = ++serial, tableindex = index.Index, raretype = 1, level = 10, count = 1 });

        yield return new("stats of 60 knights", Benches.Microseconds(() =>
        {
            // Marked inside the timed action, so that each run starts with all groups dirty, not
            // with what the last one left.
            foreach (var group in Enum.GetValues<K75SysEffectGroup>()) K75SysEffectManager.Instant.SetDirtyFlags(group);
            K75SysEffectManager.Instant.SetInactivePartyDirtyFlag();
            K75SysEffectManager.Instant.LateUpdateData();
            Characters.LateUpdateData();
        }), "µs", 1000);

        // One percent above the price, so that rounding can't leave the budget just short of the
        // last level.
        var gold = K75Formula.GetCharacterGoldByLevelUpCount(2000, 1) * 1.01;
        yield return new("2,000 levels that gold buys at once", Benches.Microseconds(() => K75Formula.GetMaxGoldLevelUpStep(10, 1, gold, out _)), "µs", 50);

        Models.ResourceLoadCompleteNotify();
        var allocated = Benches.Allocated(() =>
        {
            Models.UpdateFrame(Clock.Step);
            Models.LateUpdateData();
        });
        yield return new("allocated by a frame of all models", allocated[allocated.Length / 2], "bytes", 0);
    }
}
