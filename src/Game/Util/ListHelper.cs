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

    /// <summary>The text of each item, "NULL" for what has none.</summary>
    public static List<string> GetStringList<T>(IEnumerable<T>? list) => [.. (list ?? []).Select(item => item?.ToString() ?? "NULL")];

    public static bool ContainsNull<T>(IEnumerable<T>? list) => list != null && list.Any(item => item is null);
    public static void RemoveNulls<T>(List<T>? list) => list?.RemoveAll(item => item is null);

    /// <summary>Adds what isn't in the list yet; answers whether it did.</summary>
    public static bool AddChecking<T>(List<T>? list, T item)
    {
        if (list == null || item is null || Try(() => list.Contains(item), "AddChecking")) return false;
        list.Add(item);
        return true;
    }

    public static void MergeList<T>(List<T>? list, IEnumerable<T>? others)
    {
        foreach (var item in others ?? []) AddChecking(list, item);
    }

    public static void UnmergeList<T>(List<T>? list, IReadOnlyCollection<T>? others)
    {
        if (others != null) list?.RemoveAll(item => item is null || Try(() => others.Contains(item), "UnmergeList"));
    }

    /// <summary>Removes all that <see cref="AOTHelper.Equals"/> the item; answers whether there was any.</summary>
    public static bool RemoveChecking<T>(List<T>? list, T item, bool removeNulls = false)
    {
        if (list == null || item is null) return false;
        if (removeNulls) RemoveNulls(list);
        return list.RemoveAll(known => Try(() => AOTHelper.Equals(known, item), "RemoveChecking")) > 0;
    }

    public static int ObjectIndex<T>(List<T> list, T item) => list.FindIndex(known => AOTHelper.Equals(known, item));

    /// <summary>What can't be compared counts as equal, and is logged.</summary>
    static bool Try(Func<bool> isEqual, string what)
    {
        try
        {
            return isEqual();
        }
        catch (Exception e)
        {
            Host.Current.Log.Error("An error occurred when trying to " + what, e);
            return true;
        }
    }
}

/// <summary>Compares values whose types may differ: 5 equals 5.0.</summary>
public static class AOTHelper
{
    public static new bool Equals(object? a, object? b)
    {
        if (a == null || b == null) return a == b;
        return a.Equals(b) || ObjectToDouble(a) is { } x && x == ObjectToDouble(b);
    }

    /// <summary>None for what is no number.</summary>
    public static double? ObjectToDouble(object? value) => value switch
    {
        long whole => whole,
        int whole => whole,
        double number => number,
        float number => number,
        _ => null,
    };
}
