/*
 * Checks four small helpers that don't depend on each other: a seeded number generator, a
 * dictionary that a layout fills, a queue of waiting calls and a reusable text builder. The tests
 * of the layout and the queue make a host of their own and dispose of it, and the other two run
 * without one.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>Maps that a layout fills.</summary>
public sealed class TestOffsets : BaseSerializedDictionary
{
    public string[] Names { get; set; } = [];
    public int[] Offsets { get; set; } = [];
    public Dictionary<string, int> ByName { get; private set; } = [];
    protected override void OnAfterDeserialize() => ByName = OnAfterDeserialize(Names, Offsets);
}

public class SmallUtilityTests
{
    /// <summary>
    /// The numbers for seed 1 are those of the Microsoft C runtime's rand, so the arithmetic of the
    /// generator must stay as it is.
    /// </summary>
    [Theory]
    [InlineData(1, new[] { 41, 18467, 6334, 26500, 19169 })]
    [InlineData(0, new[] { 38, 7719, 21238, 2437, 8855 })]
    [InlineData(-1, new[] { 35, 29739, 3374 })]
    public void SeededNumbersRepeat(int seed, int[] expected)
    {
        var random = new SimpleRandom();
        random.seed(seed);
        Assert.Equal(expected, expected.Select(_ => random.rand()));
    }

    /// <summary>
    /// Names and offsets are paired by position. A repeated name keeps its first offset, so the 3
    /// is dropped, and lists of unequal length give an empty map.
    /// </summary>
    [Theory]
    [InlineData("a,b,a", "1,2,3", "a1 b2")]
    [InlineData("a,b", "1", "")]
    public void LayoutsFillMaps(string names, string offsets, string expected)
    {
        using var host = new Host();
        host.Layouts.AddComponents(typeof(TestOffsets).Assembly);
        host.Layouts.Register("GUI/Test.prefab", $"node - 10x10\n  +TestOffsets names={names} offsets={offsets}");
        var made = host.Layouts.Find("GUI/Test.prefab")!.Build(host.SceneRoot).Get<TestOffsets>()!;
        Assert.Equal(expected, string.Join(' ', made.ByName.Select(pair => pair.Key + pair.Value)));
    }

    [Fact]
    public void WaitingCallsComeOneAtATimeUntilTheyAreDropped()
    {
        using var host = new Host();
        var (queue, calls) = (QueueManager.Instant, "");
        // This call asks for the next one while it runs itself, so a single request from outside
        // brings both "a" and "b".
        queue.AddAfterLoginQueueStack(() =>
        {
            calls += "a";
            queue.IterateAfterLoginQueue();
        });
        foreach (var name in "bcd") queue.AddAfterLoginQueueStack(() => calls += name);
        queue.IterateAfterLoginQueue();
        Assert.Equal("ab", calls);
        queue.IterateAfterLoginQueue();
        // Only "d" still waits here. It is dropped, and the request after that finds nothing to
        // call.
        queue.IterateAfterLoginQueueClear();
        queue.IterateAfterLoginQueue();
        Assert.Equal("abc", calls);
    }

    [Fact]
    public void RewrittenTextGrowsAndAllocatesNothingMore()
    {
        var text = new StringBuilderBinder(4);
        Assert.Equal("Lv. 1,200 / 9999", Write(1200));
        // Measured only after a text of 16 characters has made the buffer grow. Those in the loop
        // have 12 at most, such as "Lv. 999/9999".
        Assert.Equal(0, Allocated.By(() =>
        {
            for (var level = 1; level < 1000; level++) text.Clear().Append("Lv. ").Append(level, "n0").Append('/').Append(9999);
        }));
        Assert.Equal("Lv. 7 / 9999", Write(7));

        string Write(int level) => text.Clear().Append("Lv. ").Append(level, "n0").Append(" / ").Append(9999).value.ToString();
    }
}
