using System.Collections;

namespace Hourgate.Game;

/// <summary>
/// What goes with each value of a small kind, such as a sprite with each grade. A value that has no entry gets the
/// fallback; developers are told of it where <see cref="Unknown"/> says how.
/// </summary>
/// <param name="first">The value of the first entry; the others follow.</param>
sealed class Choice<T>(int first, params T[] entries) : IEnumerable<T>
{
    /// <summary>The first entry unless given.</summary>
    public T Fallback { get; init; } = entries[0];

    /// <summary>A sentence for developers; {0} stands for the value.</summary>
    public string? Unknown { get; init; }

    public T this[int value]
    {
        get
        {
            // Taken as unsigned, what lies below the first lies far above the last.
            if ((uint)(value - first) < (uint)entries.Length) return entries[value - first];
            if (Unknown != null) GeneralUtils.DebugPopup(Unknown, value);
            return Fallback;
        }
    }

    public IEnumerator<T> GetEnumerator() => entries.AsEnumerable().GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
