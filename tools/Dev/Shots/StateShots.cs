/*
 * Draws a grid of knights, each wearing one battle effect, so that the effects can be looked over
 * side by side. The shots differ in the list of prefab names they pass to Show, which cleans the
 * list, lays out the grid and takes the effects from the resource pool. A backdrop is put in
 * before Show runs.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>What battles show on characters, by the names that the game's rules give.</summary>
static class StateShots
{
    const int Columns = 7;

    [Shot("states", After = 0.25f, Frames = 3, Every = 0.3f)]
    static void States(Host host)
    {
        Sand(host);
        Show(host, Enum.GetValues<SysEffectType>().Select(K75CharacterUtil.GetCommonEffPrefabName), 0);
    }

    [Shot("states-once", After = 0.12f, Frames = 6, Every = 0.12f, Height = 480)]
    static void Once(Host host)
    {
        host.SceneRoot.PutScenery("meadow", y: 60);
        Show(host, [K75CharacterUtil.BowingEffect, K75CharacterUtil.AbsorbEffect, K75CharacterUtil.GodSpawnEffect, K75CharacterUtil.GodDespawnEffect], 0);
    }

    [Shot("states-hits", Height = 720)]
    static void Hits(Host host)
    {
        Sand(host);
        Show(host, Enum.GetValues<K75HitNotifyType>().Select(K75CharacterUtil.GetBehaviorPrefabName), 120);
    }

    static void Sand(Host host) => host.SceneRoot.Put("white", 0, 0, 720, 1440).Colour = Colour.FromRgb(0xeedcae);

    static void Show(Host host, IEnumerable<string> names, float above)
    {
        // Several enum values may give the same name or an empty one; those would leave doubled or
        // bare knights.
        var shown = names.Where(name => name != "").Distinct().ToList();
        var (columns, rows) = (Math.Min(shown.Count, Columns), (shown.Count + Columns - 1) / Columns);
        for (var i = 0; i < shown.Count; i++)
        {
            // Centres the grid on the scene. Nine names make 7 columns and (9 + 6) / 7 = 2 rows: x
            // runs from -3 * 102 to 3 * 102, y is 85, then -85. An empty list never gets here, so
            // 714 / columns can't divide by zero.
            var field = new Node(shown[i], host.SceneRoot) { Position = new((i % Columns - (columns - 1) / 2f) * (714 / columns), ((rows - 1) / 2f - i / Columns) * 170), Scale = new(0.6f, 0.6f) };
            field.PutFigure("knight-01", 0, -80, 0.96f, facesRight: true);
            var folder = shown[i].StartsWith("god-", StringComparison.Ordinal) ? K75ResourcePool.EffectFolder : K75CharacterUtil.CommonEffectFolder;
            var state = K75ResourcePool.Instant.AcquireSysBuff(folder, shown[i])!.obj!; // as battles take it, with its place in the drawing order
            state.SetParent(field, keepWorld: false);
            state.Position = new(0, above);
        }
    }
}
