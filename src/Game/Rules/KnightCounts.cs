namespace Hourgate.Game;

/// <summary>How many knights of each grade somebody has, as it travels: a byte each, awakened ones apart.</summary>
public readonly record struct KnightCounts(long Promoted, long Awakened)
{
    const int Grades = (int)knightgradeType.Max, FirstAwakened = (int)knightgradeType.Awake1;

    public int this[knightgradeType grade] =>
        (byte)((int)grade < FirstAwakened ? Promoted >> 8 * ((int)grade - 1) : Awakened >> 8 * ((int)grade - FirstAwakened));

    /// <summary>What orders the ranking.</summary>
    public long Points
    {
        get
        {
            var points = 0L;
            for (var grade = knightgradeType.Normal; grade < knightgradeType.Max; grade++) points += this[grade] * K75PAM.Instant.PromoPoint(grade);
            return points;
        }
    }

    /// <summary>From as many counts as there are grades; the first is unused.</summary>
    public static KnightCounts Of(int[] counts)
    {
        var (promoted, awakened) = (0L, 0L);
        for (var grade = 1; grade < Math.Min(counts.Length, Grades); grade++)
        {
            var count = Math.Min(counts[grade], (long)byte.MaxValue);
            if (grade < FirstAwakened) promoted |= count << 8 * (grade - 1); else awakened |= count << 8 * (grade - FirstAwakened);
        }
        return new(promoted, awakened);
    }
}
