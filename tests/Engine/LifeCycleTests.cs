/*
 * Checks when components are told that they are created, enabled, started, run and destroyed, and
 * how nodes are found, moved and kept over scene changes. Diary writes each hook down before it
 * calls Then, through which a test can interfere in the middle of a walk. Write makes a diary on a
 * node of its own, host.Step runs one frame, and Take returns what was told and empties the list,
 * so each comparison covers only what happened since the last one. The random test gives each
 * diary a list of its own instead.
 */
using System.Text.RegularExpressions;
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class LifeCycleTests : IDisposable
{
    readonly Host host = new();
    readonly List<string> told = [];

    public void Dispose() => host.Dispose();

    /// <summary>Writes down what happens to it.</summary>
    class Diary : Component
    {
        /// <summary>
        /// Must be set before Add, which runs OnCreated at once.
        /// </summary>
        public List<string> Told = null!;
        public Action<string>? Then;

        protected override void OnCreated() => Tell("created");
        protected override void OnEnabled() => Tell("enabled");
        protected override void OnStarted() => Tell("started");
        protected override void OnFrame() => Tell("frame");
        protected override void OnLateFrame() => Tell("late");
        protected override void OnDisabled() => Tell("disabled");
        protected override void OnDestroyed() => Tell("destroyed");

        void Tell(string what)
        {
            // Written down first, so the entry stays even if Then throws or destroys this very
            // node.
            Told.Add(Node.Name + " " + what);
            Then?.Invoke(what);
        }
    }

    Diary Write(string name, Node? parent = null, Action<string>? then = null)
    {
        var diary = new Diary { Told = told, Then = then };
        new Node(name, parent ?? host.SceneRoot).Add(diary);
        return diary;
    }

    string Take()
    {
        var text = string.Join(", ", told);
        told.Clear();
        return text;
    }

    [Fact]
    public void HooksRunInTheirOrder()
    {
        var a = Write("a");
        // Adding creates and enables at once; starting waits for the next frame.
        Assert.Equal("a created, a enabled", Take());
        host.Step();
        Assert.Equal("a started, a frame, a late", Take());
        a.Node.SetActive(false);
        host.Step();
        a.Node.SetActive(true);
        host.Step();
        a.Node.Destroy();
        // Showing it again enables but doesn't start it a second time, and Destroy tells both
        // hooks before it returns.
        Assert.Equal("a disabled, a enabled, a frame, a late, a disabled, a destroyed", Take());
        Assert.False(a.Exists());
        Assert.Null(a.OrNone());
    }

    [Fact]
    public void HiddenNodesAreCreatedButNotStarted()
    {
        var parent = new Node("parent", host.SceneRoot);
        parent.SetActive(false);
        var a = Write("a", parent);
        host.Step();
        Assert.Equal("a created", Take());
        parent.SetActive(true);
        a.StartNow();
        parent.SetActive(false);
        host.Step();
        Assert.Equal("a enabled, a started, a disabled", Take());
    }

    [Fact]
    public void HooksMayChangeTheTreeThatIsBeingWalked()
    {
        var parent = new Node("parent", host.SceneRoot);
        parent.SetActive(false);
        Write("a", parent, what => { if (what == "enabled") parent.Find("a")!.Destroy(); });
        Write("b", parent, what => { if (what == "enabled") Write("d", parent); });
        Write("c", parent, what => { if (what == "frame") parent.Find("b")?.Destroy(); });
        Take();
        parent.SetActive(true);
        // a destroys itself while being enabled, and the walk still goes on to b; d is enabled as
        // b adds it, and not once more by the walk.
        Assert.Equal("a enabled, a disabled, a destroyed, b enabled, d created, d enabled, c enabled", Take());
        host.Step();
        Take();
        host.Step();
        // b went in the first frame. d was added after c but runs before it, just as it was
        // enabled before it.
        Assert.Equal("d frame, c frame, d late, c late", Take());
    }

    /// <summary>Hundreds of nodes whose hooks show, hide, move, add and destroy others at random.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void WhateverHooksDoEachComponentIsToldInOrder(int seed)
    {
        var chance = new Random(seed);
        var all = new List<Diary>();
        var running = 0;
        for (var frame = 0; frame < 1000; frame++)
        {
            for (var i = chance.Next(4); i > 0; i--) Meddle();
            // Whatever the hooks did, a component runs exactly when it exists, is enabled and
            // stands on an active node.
            Assert.All(all, diary => Assert.Equal(diary.Exists() && diary.Enabled && diary.Node.IsActive, diary.IsRunning));
            host.Step();
        }
        // "created (enabled (started) frame late … disabled) … destroyed", by first letters.
        var order = new Regex("^c(e(s[fl]*)?(d|$))?(e(s?[fl]*)(d|$))*x?$");
        Assert.True(all.Count > 200);
        // "disabled" and "destroyed" share a first letter, so the latter becomes x: a whole life
        // reads "cesfldx". A component that is still shown at the end stops without d.
        Assert.All(all, diary => Assert.Matches(order, string.Concat(diary.Told.Select(line => line.EndsWith("destroyed") ? 'x' : line.Split(' ')[1][0]))));

        void Meddle()
        {
            // Hooks set off by meddling may meddle too; at most four such calls are nested, so the
            // chain ends.
            if (running > 3) return;
            running++;
            var living = all.FindAll(diary => diary.Exists());
            var parent = living.Count == 0 || chance.Next(4) == 0 ? host.SceneRoot : living[chance.Next(living.Count)].Node;
            // Keeps the tree in bounds: below 10 living ones it always adds, from 40 on never.
            if (living.Count < 10 || living.Count < 40 && chance.Next(3) == 0)
            {
                var diary = new Diary { Told = [], Then = _ => { if (chance.Next(6) == 0) Meddle(); } };
                all.Add(diary);
                (chance.Next(3) == 0 && parent != host.SceneRoot ? parent : new Node("node", parent)).Add(diary);
            }
            else
            {
                var one = living[chance.Next(living.Count)];
                switch (chance.Next(8))
                {
                    case 0: one.Node.Destroy(); break;
                    case 1: one.Node.Remove(one); break;
                    case 2: one.Enabled = !one.Enabled; break;
                    case 3: one.Node.SiblingIndex = chance.Next(5); break;
                    // A node can't be moved beneath itself. The nodes share one name, so the
                    // comparison of paths also turns down some harmless moves, which then fall to
                    // the default.
                    case 4 when !parent.Path.StartsWith(one.Node.Path): one.Node.SetParent(parent, false); break;
                    default: one.Node.SetActive(!one.Node.ActiveSelf); break;
                }
            }
            running--;
        }
    }

    [Fact]
    public void WhatADyingNodeHandsOverLivesOn()
    {
        var shelf = new Node("shelf", host.SceneRoot);
        var borrowed = new Node("borrowed");
        // Runs while the window is dying, before its children go, so the borrowed node is out of
        // reach by then.
        var window = Write("window", null, what => { if (what == "disabled") borrowed.SetParent(shelf); });
        borrowed.SetParent(window.Node);
        window.Node.Destroy();
        Assert.True(borrowed.Exists());
        shelf.DestroyChildren();
        Assert.False(borrowed.Exists());
    }

    [Fact]
    public void ShownNodesAreFoundByTheEndOfTheirPath()
    {
        var hidden = new Node("Tabs", new Node("Lobby", host.SceneRoot));
        hidden.SetActive(false);
        new Node("Shop", hidden);
        var shop = new Node("Shop", new Node("Tabs", new Node("Lobby", host.GlobalRoot)));
        Assert.Same(shop, host.Find("Lobby/Tabs/Shop"));
        Assert.Same(shop, host.Find("Shop"));
        Assert.Null(host.Find("Lobby/Shop"));
        // The end of a path counts in whole names, without gaps.
        Assert.Null(host.Find("obby/Tabs/Shop"));
    }

    /// <summary>Needs the other manager while it is being made, and is needed by it.</summary>
    class Manager : Component
    {
        public Manager? Seen;
        protected override void OnCreated() => Seen = Host.Single<Manager>();
    }

    [Fact]
    public void SingleInstancesAreMadeOnceAndAnewWhenDestroyed()
    {
        Assert.Null(host.FindSingle<Manager>());
        var manager = host.Single<Manager>();
        // The manager must be on record before OnCreated runs; else its own request would make
        // another, without end.
        Assert.Same(manager, manager.Seen);
        host.ChangeScene(() => { });
        host.Step();
        Assert.Same(manager, host.Single<Manager>());
        manager.Node.Destroy();
        Assert.Null(host.FindSingle<Manager>());
        Assert.NotSame(manager, host.Single<Manager>());
    }

    [Fact]
    public void AFailingHookIsLoggedAndTheOthersRun()
    {
        var errors = new List<string>();
        host.Log.Written += (level, text) => errors.Add(text);
        Write("bad", null, what => { if (what == "frame") throw new InvalidOperationException("no luck"); });
        Write("good");
        host.Run(0.1f); // it fails in every frame
        Assert.Contains("good frame", told);
        // good was added after bad and still gets its frames, while the repeated failure is logged
        // just once.
        Assert.Contains("no luck", Assert.Single(errors));
        Assert.Contains("Scene/bad", errors[0]);
    }

    [Fact]
    public void ASceneChangeWaitsForTheFramesEndAndLeavesTheOtherLayers()
    {
        var old = Write("old");
        var lasting = new Node("lasting", host.GlobalRoot);
        // The callback builds the new scene during the step, and its nodes must outlast the
        // clearing of the old ones.
        host.ChangeScene(() => Write("new"));
        Assert.True(old.Exists());
        host.Step();
        Assert.False(old.Exists());
        Assert.True(lasting.Exists());
        Assert.NotNull(host.SceneRoot.Find("new"));
    }

    [Fact]
    public void ANewParentKeepsThePlaceOnTheScreen()
    {
        var turned = new Node("turned", host.SceneRoot) { Position = new(100, 50), Angle = 90, Scale = new(2, 2, 1) };
        var child = new Node("child", host.SceneRoot) { Position = new(110, 50) };
        child.SetParent(turned);
        Assert.Equal(new Vec3(110, 50), child.WorldPosition);
        // 10 to the right in the world, turned back by 90 degrees and halved, is 5 down.
        Assert.Equal(new Vec3(0, -5), child.Position);
        Assert.Equal(0, child.WorldAngle);
    }

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(1, 180)]
    public void ANewParentKeepsAMirrorImage(float scale, float turn)
    {
        var mirror = new Node("mirror", host.SceneRoot) { Scale = new(scale, 1, 1), Turn = turn, Angle = 20 };
        var child = new Node("child", mirror) { Position = new(10, 0), Angle = 30 };
        // Two points on different axes tell a mirror image from a mere turn, which an angle alone
        // couldn't.
        var (x, y) = (child.ToWorld(Vec3.Right), child.ToWorld(Vec3.Up));
        foreach (var parent in new[] { host.SceneRoot, mirror })
        {
            child.SetParent(parent);
            Assert.Equal(0, Vec3.Distance(x, child.ToWorld(Vec3.Right)), 0.0001);
            Assert.Equal(0, Vec3.Distance(y, child.ToWorld(Vec3.Up)), 0.0001);
        }
    }
}
