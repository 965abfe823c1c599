namespace Hourgate.Tests;

static class Allocated
{
    /// <summary>
    /// The bytes that an action allocates on this thread each time it runs. A collection that another test causes
    /// meanwhile adds the rest of a block to the count; so the least of a few runs is taken.
    /// </summary>
    public static long By(Action action)
    {
        var least = long.MaxValue;
        for (var run = 0; run < 5 && least != 0; run++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            action();
            least = Math.Min(least, Math.Abs(GC.GetAllocatedBytesForCurrentThread() - before));
        }
        return least;
    }
}
