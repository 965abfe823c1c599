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
        Assert.Equal("a created, a enabled", Take());
        host.Step();
        Assert.Equal("a started, a frame, a late", Take());
        a.Node.SetActive(false);
        host.Step();
        a.Node.SetActive(true);
        host.Step();
        a.Node.Destroy();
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
        Assert.Equal("a enabled, a disabled, a destroyed, b enabled, d created, d enabled, c enabled", Take());
        host.Step();
        Take();
        host.Step();
        Assert.Equal("d frame, c frame, d late, c late", Take());
    }

    [Fact]
    public void AFailingHookIsLoggedAndTheOthersRun()
    {
        var errors = new List<string>();
        host.Log.Written += (level, text) => errors.Add(text);
        Write("bad", null, what => { if (what == "frame") throw new InvalidOperationException("no luck"); });
        Write("good");
        host.Step();
        Assert.Contains("good frame", told);
        Assert.Contains("no luck", Assert.Single(errors));
        Assert.Contains("Scene/bad", errors[0]);
    }

    [Fact]
    public void ASceneChangeWaitsForTheFramesEndAndLeavesTheOtherLayers()
    {
        var old = Write("old");
        var lasting = new Node("lasting", host.GlobalRoot);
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
        Assert.Equal(new Vec3(0, -5), child.Position);
        Assert.Equal(0, child.WorldAngle);
    }
}
