/*
 * Checks the three singleton bases through a nested class for each. Verify only tells whether
 * there is an instance, while Instant or Instance makes one when there is none. Instances belong
 * to the host that is current, so each test starts without any: xUnit builds a new object of the
 * class, and with it a new host, for every test.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public class SingletonTests : IDisposable
{
    sealed class Watchman : MonoSingleton<Watchman>;
    sealed class Ledger : ScriptSingleton<Ledger>;
    sealed class Vault : SingletonCSharp<Vault>;

    readonly Host host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void AManagerIsMadeOnFirstUseAndLastsThroughScenes()
    {
        Assert.False(Watchman.Verify() || Ledger.Verify() || Vault.Verify());
        var (watchman, ledger, vault) = (Watchman.Instant, Ledger.Instant, Vault.Instance);
        host.ChangeScene(() => { });
        host.Step();
        Assert.True(Watchman.Verify() && Ledger.Verify() && Vault.Verify());
        Assert.Same(watchman, Watchman.Instant);
        Assert.Same(ledger, Ledger.Instant);
        Assert.Same(vault, Vault.Instance);
    }

    [Fact]
    public void ADestroyedManagerIsMadeAnew()
    {
        var watchman = Watchman.Instant;
        watchman.Node.Destroy();
        Assert.False(Watchman.Verify());
        Assert.True(Watchman.Instant.Exists());
        // The second Watchman exists by now. The old one, destroyed once more, must not take the
        // new one's registration with it.
        watchman.Destroy(); // as late as from its own last hook
        Assert.True(Watchman.Verify());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]  // a screen made ahead of its first showing
    public void AManagerThatCameWithALayoutIsFound(bool shown)
    {
        var screen = new Node("Screen", host.SceneRoot);
        screen.SetActive(shown);
        var placed = new Node("Tower", screen).Add<Watchman>();
        Assert.Same(placed, Watchman.Instant);
        // This only ends the registration. The component stays on its node, so the next Instant
        // finds the same object again instead of making another.
        placed.Destroy();
        Assert.False(Watchman.Verify());
        Assert.Same(placed, Watchman.Instant);
    }

    [Fact]
    public void ASecondOneIsNotMadeBesideTheFirst()
    {
        var made = MonoObject.Create<Watchman>()!;
        Assert.Null(MonoObject.Create<Watchman>());
        Assert.Equal([made], MonoObject.FindArray<Watchman>());
        Assert.True(MonoObject.Delete<Watchman>());
        Assert.False(MonoObject.Delete<Watchman>());
        Assert.True(made.IsDestroyed);
    }

    [Fact]
    public void ANewHostIsANewGame()
    {
        var (watchman, vault) = (Watchman.Instant, Vault.Instance);
        // A new host becomes the current one at once, which is why the first has to be entered
        // again below.
        using (new Host())
        {
            Assert.False(Watchman.Verify() || Vault.Verify());
            Assert.NotSame(watchman, Watchman.Instant);
        }
        host.Enter();
        Assert.Same(watchman, Watchman.Instant);
        Assert.Same(vault, Vault.Instance);
    }

    [Fact]
    public void SeveralThreadsGetTheSameOne()
    {
        for (var round = 0; round < 100; round++)
        {
            // Without this only the first round would race to make the instance, and the others
            // would just read it.
            if (Vault.Verify()) Vault.Instance.Destroy();
            var found = new Vault[4];
            var threads = Enumerable.Range(0, found.Length).Select(i => new Thread(() =>
            {
                // A new thread has to enter the host first, or it wouldn't look among this host's
                // instances.
                host.Enter();
                found[i] = Vault.Instance;
            })).ToArray();
            foreach (var thread in threads) thread.Start();
            foreach (var thread in threads) thread.Join();
            Assert.Single(found.Distinct());
        }
    }
}
