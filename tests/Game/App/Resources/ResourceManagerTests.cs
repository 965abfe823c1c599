/*
 * Exercises ResourceManager's three ways of making nodes: a queue of screens to preload, a store
 * in which each screen is found again by name, and pools of effects that are lent and given back.
 * Each test gets a new Host with five small layouts whose builders count their calls in built,
 * while complaints gathers what the log writes. Preload tests let host.Step or ScheduleLoader work
 * off the queue and read QueueCount; pool tests go round PopObject and RecallObject and compare
 * the nodes or the count.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public class ResourceManagerTests : IDisposable
{
    /// <summary>
    /// Field initialisers run from top to bottom, so the host exists before ResourceManager.Instant
    /// is read.
    /// </summary>
    readonly Host host = new();
    readonly List<string> complaints = [];
    readonly ResourceManager manager = ResourceManager.Instant;
    int built;

    public ResourceManagerTests()
    {
        host.Log.Written += (_, text) => complaints.Add(text);
        foreach (var path in (string[])["GUI/Shop.prefab", "GUI/Mail.prefab", "GUI/Knights.prefab", "BG/Effect/Hit.prefab", "BG/Effect/Fire/Ring.prefab"])
            host.Layouts.Register(path, parent =>
            {
                built++;
                // The odd start at (5, 5) shows whether a pool resets a node even when it has only
                // just been built.
                return new Node(Path.GetFileNameWithoutExtension(path), parent) { Position = new(5, 5) };
            });
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void ScreensAreBuiltAFewAFrameAndAMissingOneIsPassedOver()
    {
        // Six requests for three screens that exist: Shop and Mail are asked for twice, and
        // Missing has no layout.
        foreach (var name in (string[])["Shop", "Missing", "Mail", "Shop", "Mail", "Knights"]) manager.AddPreloadData(K75PrefabType.GUI, "GUI/", name + ".prefab");
        manager.OnPause(true);
        host.Step();
        // A paused step takes nothing, and repeated requests count in the queue.
        Assert.Equal(6, manager.QueueCount);
        manager.OnPause(false);
        // The first step after the pause takes five entries, the second takes the last.
        foreach (var left in (int[])[1, 0])
        {
            Assert.False(manager.isPreloadFinish);
            host.Step();
            Assert.Equal(left, manager.QueueCount);
        }
        Assert.True(manager.isPreloadFinish);
        Assert.Equal(["Shop.prefab", "Mail.prefab", "Knights.prefab"], manager.DicGUIPreloadPrefabs.Keys);
        Assert.All(manager.DicGUIPreloadPrefabs.Values, unit => Assert.False(unit.obj.ActiveSelf));
        // Single fails on a second complaint, so the missing screen is reported once and by its
        // full path.
        Assert.Contains("GUI/Missing.prefab", Assert.Single(complaints));
    }

    [Fact]
    public void AScreenIsMadeOnce()
    {
        manager.AddPreloadData(K75PrefabType.GUI, "GUI/", "Shop.prefab");
        host.Step();
        // The preloaded screen is kept under its name with the extension, yet is found without it.
        Assert.Same(manager.DicGUIPreloadPrefabs["Shop.prefab"].obj, manager.FindObject(K75PrefabType.GUI, "GUI/", "Shop"));
        var mail = manager.FindObject(K75PrefabType.GUI, "GUI/", "Mail");
        Assert.Same(mail, manager.FindObject(K75PrefabType.GUI, "GUI/", "Mail.prefab"));
        // One build for the preloaded Shop and one for the first search for Mail; the other
        // searches made nothing.
        Assert.Equal(2, built);
        Assert.Null(manager.FindObject(K75PrefabType.GUI, "GUI/", "Missing"));
    }

    [Theory]
    [InlineData("Hit")]
    [InlineData("Fire/Ring")]   // a name may hold a folder
    public void APoolStopsMakingOnceThereAreEnough(string name)
    {
        manager.PushObject("BG/Effect/", name, 2);
        // As the title leaves it for the rest of the game.
        manager.Node.SetActive(false);
        for (var round = 0; round < 5; round++)
        {
            // Two nodes wait from PushObject and three are taken at once, so the first round
            // builds one more. The four later rounds must do with those three.
            var taken = Enumerable.Range(0, 3).Select(_ => manager.PopObject("BG/Effect/", name)!).ToArray();
            Assert.Equal(3, taken.Distinct().Count());
            // Each node was moved and doubled in size before it went back, so these values hold
            // only if the pool resets it. It must also be active although the manager's own node
            // is off.
            Assert.All(taken, node => Assert.True(node.IsActive && node.Position == Vec3.Zero && node.Scale == Vec3.One));
            foreach (var node in taken)
            {
                (node.Position, node.Scale) = (new(9, 9), new(2, 2));
                manager.RecallObject(node);
                Assert.False(node.IsActive);
            }
        }
        Assert.Equal(3, built);
    }

    [Fact]
    public void AnObjectGivenBackTwiceIsHandedOutOnce()
    {
        var hit = manager.PopObject("BG/Effect/", "Hit");
        manager.RecallObject(hit);
        manager.RecallObject(hit);
        // Had the second return put the node in the pool again, both calls would hand out the same
        // one.
        Assert.NotSame(manager.PopObject("BG/Effect/", "Hit"), manager.PopObject("BG/Effect/", "Hit"));
    }

    [Fact]
    public void AClearedPoolTakesNothingBack()
    {
        // One node is still in use and one lies in the pool when it is cleared; both must end
        // destroyed, the first only when it is given back.
        var (taken, waiting) = (manager.PopObject("BG/Effect/", "Hit")!, manager.PopObject("BG/Effect/", "Hit")!);
        manager.RecallObject(waiting);
        manager.ObjectPoolDicClear();
        manager.RecallObject(taken);
        Assert.True(taken.IsDestroyed && waiting.IsDestroyed);
        Assert.True(manager.PopObject("BG/Effect/", "Hit").Exists());
        Assert.Null(manager.PopObject("BG/Effect/", "Missing"));
    }

    [Theory]
    [InlineData(null, false, 6)]                    // 0.02 s between two
    [InlineData(WaitTimeType.ButtonClick, false, 1)]
    [InlineData(WaitTimeType.ButtonClick, true, 3)] // one rest, then as before
    public void ScreensBuiltBesideTheGameKeepTheirDistance(WaitTimeType? busy, bool once, int expected)
    {
        // None of these names has a layout. The count below is of entries taken from the queue,
        // not of screens built.
        for (var i = 0; i < 10; i++) manager.AddPreloadData(K75PrefabType.GUI, "GUI/", $"{i}.prefab");
        if (busy is { } type) manager.RegisterScheduleWaitTime(type, once);
        // Twelve calls of 1/64 s, about 0.0156 s each. One call is shorter than the 0.02 s
        // distance and two are longer, so every second call takes an entry, which makes 6.
        for (var i = 0; i < 12; i++) manager.ScheduleLoader(1 / 64f);
        Assert.Equal(expected, 10 - manager.QueueCount);
    }
}
