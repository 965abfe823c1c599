/*
 * Times K75TableUtil.ApplyTable alone, on made-up tables of 10,000 rows together. Put writes each
 * table with RowFormat into a temporary folder that serves as the host's asset root, then the
 * parameters and tables are loaded, and the watch starts last. That order matters: the files must
 * be whole before LoadAll, and loading must be over before the folder goes and the clock runs.
 */
using System.Diagnostics;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class LookupBench
{
    /// <summary>Tables far larger than the game's: 10,000 rows, of those kinds that take the most work.</summary>
    [Bench("lookups")]
    static IEnumerable<Reading> Measure()
    {
        var folder = Directory.CreateTempSubdirectory("hourgate-");
        using var host = new Host();
        host.Assets.Root = folder.FullName;
        Directory.CreateDirectory(Path.Combine(folder.FullName, "Table"));
        Put(1000, i => new BS_BASE_SYS_EFFECT { Index = i, SysType = (SysEffectType)i });
        Put(2000, i => new BS_BASE_CHARACTER { Index = i, Type = CharacterType.UNIT, _Transformer = i, Rank = i % 6, AwTransformer = i });
        // SysEffectIndex stays within the 1000 effects written above: i = 999 gives 1000, and i =
        // 1000 starts again at 1.
        Put(2000, i => new BS_BASE_EQUIPMENT_ITEM { Index = i, EquipmentType = (EquipmentType)(i % 6), Rank = (sbyte)(i % 8 + 1), SysEffectIndex = i % 1000 + 1 });
        Put(2000, i => new BS_BASE_ARTIFACT_ITEM { Index = i, ArtifactType = (ArtifactType)(i % 5), Rank = (sbyte)(i % 7 + 1), SysEffectIndex = i % 1000 + 1 });
        Put(500, i => new BS_BASE_SET_EQUIPMENT_ITEM { Index = i, HelmetIndex = i, SetSysEffectIndex = [1, 2, 3] });
        Put(500, i => new BS_BASE_SET_ARTIFACT_ITEM { Index = i, SetArtifactIndexes = [i], SetSysEffectIndex = [1, 2, 3] });
        Put(2000, i => new BS_BASE_REBIRTH_DATA { Index = i, StageNum = i, LevelWhenRebirth = i });
        // As in the game, parameters and tables are there by then.
        K75PAM.LoadConfig();
        foreach (var table in CDataManagerNavigator.LoadAll()) _ = table.Rows.Count;
        folder.Delete(recursive: true);

        var watch = Stopwatch.StartNew();
        K75TableUtil.ApplyTable();
        yield return new("lookups of 10,000 rows", watch.Elapsed.TotalMilliseconds, "ms", 30);

        void Put<TRow>(int count, Func<int, TRow> make) where TRow : BS_BASE_DATA
        {
            // Closed at the end of Put, so each file is flushed before the tables are loaded.
            using var file = new BinaryWriter(File.Create(Path.Combine(folder.FullName, CDataManagerNavigator.FileOf(typeof(TRow)))));
            for (var i = 1; i <= count; i++) RowFormat.Of(typeof(TRow)).Write(make(i), file);
        }
    }
}
