/*
 * Checks that MessageBox makes do with a bare host on which no game has been loaded. Each answer
 * is given once with a callback and once without, and must close the box both times.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Tests.Engine;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class DialogBoxTests
{
    /// <summary>There are no layouts, and nothing that lasts through scenes.</summary>
    [Theory]
    [InlineData("Aye"), InlineData("Nay"), InlineData("Well")]
    public void EachAnswerClosesThePlainBox(string answer)
    {
        using var host = new Host();
        var player = new Player(host);
        var answers = new List<string>();
        foreach (var callback in (Action<string>?[])[answers.Add, null])
        {
            // "Well" stands alone in its box; the other two answers share one.
            if (answer == "Well") MessageBox.Instant.Show(callback, "The gate is shut.", answer);
            else MessageBox.Instant.Show(callback, "Knock?", "Aye", "Nay");
            host.Run(0.5f); // or it would be a double click
            player.Tap(answer);
            Assert.False(player.Sees(answer));
        }
        // One entry after two boxes: without a callback the answer goes nowhere, but the box has
        // closed.
        Assert.Equal([answer], answers);
    }
}
