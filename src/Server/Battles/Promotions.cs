using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>How many knights of each grade somebody has, as it travels: a byte each, awakened ones apart.</summary>
readonly record struct Promotions(long Promoted, long Awakened)
{
    const int Grades = (int)knightgradeType.Max, FirstAwakened = (int)knightgradeType.Awake1;

    /// <summary>What orders the ranking.</summary>
    public double Points
    {
        get
        {
            var points = 0;
            for (var grade = 1; grade < Grades; grade++) points += Count(grade) * K75PAM.Instant.PromoPoint((knightgradeType)grade);
            return points;
        }
    }

    public static Promotions Of(Account account)
    {
        var counts = new int[Grades];
        foreach (var knight in account.Characters)
            if (knight.Promotion > 0 && CCharacter_Manager.Instance.GetInfo(knight.Row)?.Type == CharacterType.UNIT)
                counts[knight.Awakening > 0 ? FirstAwakened - 1 + knight.Awakening : knight.Promotion]++;
        return Of(counts);
    }

    /// <summary>From as many counts as there are grades; the first is unused.</summary>
    public static Promotions Of(int[] counts)
    {
        var (promoted, awakened) = (0L, 0L);
        for (var grade = 1; grade < counts.Length; grade++)
        {
            var count = Math.Min(counts[grade], (long)byte.MaxValue);
            if (grade < FirstAwakened) promoted |= count << 8 * (grade - 1); else awakened |= count << 8 * (grade - FirstAwakened);
        }
        return new(promoted, awakened);
    }

    int Count(int grade) => (byte)(grade < FirstAwakened ? Promoted >> 8 * (grade - 1) : Awakened >> 8 * (grade - FirstAwakened));
}
