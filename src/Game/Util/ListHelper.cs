using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>List operations that take a missing list for an empty one.</summary>
public static class ListHelper
{
    /// <summary>Puts a list into a random order, by the game's own chance unless another source is given.</summary>
    public static void Shuffle<T>(IList<T> list, Random? random = null)
    {
        random ??= Host.Current.Random;
        for (var n = list.Count; n > 1; n--)
        {
            var k = random.Next(n);
            (list[k], list[n - 1]) = (list[n - 1], list[k]);
        }
    }

    public static T? GetFirst<T>(IReadOnlyList<T>? list) => list is { Count: > 0 } ? list[0] : default;
    public static T? GetLast<T>(IReadOnlyList<T>? list) => list is { Count: > 0 } ? list[^1] : default;
    public static List<T> CloneList<T>(IEnumerable<T>? list) => [.. list ?? []];
}
