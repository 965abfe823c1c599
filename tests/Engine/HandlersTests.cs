/*
 * Checks how Handlers treats duplicates and removals, with handlers that write their letter into
 * one string.
 */
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class HandlersTests
{
    readonly Handlers handlers = new();
    string told = "";

    void A() => told += "A";
    void B() => told += "B";

    [Fact]
    public void WhoIsAddedTwiceIsCalledTwiceAndLeavesOnceAtATime()
    {
        foreach (var handler in new[] { A, B, A }) handlers.Add(handler);
        handlers.Call(this);
        handlers.Remove(A);
        handlers.Call(this);
        // Removing takes the A added last, since "AB" is left and not "BA".
        Assert.Equal("ABA" + "AB", told);
    }

    [Fact]
    public void WhoIsRemovedDuringACallStillHearsOfIt()
    {
        handlers.Add(() => handlers.Remove(B));
        handlers.Add(B);
        handlers.Call(this);
        handlers.Call(this);
        // The first call still reaches B, the second does not.
        Assert.Equal("B", told);
    }
}
