using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>Promotions take soul stones of the knight itself and of two others. Grade 4 has one promotion less.</summary>
sealed class PromotionInfoTable : Table<BS_BASE_PROMOTION_INFO>
{
    static readonly int[][] MaxLevels = [[1100, 1200, 1300, 1400], [1300, 1400, 1500, 1600, 1700]];

    // Of the two others, and how many knights' worth of soul stones each gives.
    static readonly int[][] Grades = [[1, 2, 2, 3], [2, 3, 3, 4, 4]];
    static readonly float[] Amounts = [1, 1, 1.5f, 1.5f, 2];

    protected override void Fill()
    {
        foreach (var knight in Knights.All.Where(knight => knight.CanPromote))
        {
            var steps = new PromotionInfo[MaxLevels[knight.Grade - 4].Length];
            for (var i = 0; i < steps.Length; i++)
            {
                var (others, amount) = Materials.Of(knight, Grades[knight.Grade - 4][i], Amounts[i]);
                steps[i] = new() { PromotionRank = i + 2, RequireCharacter = others, RequireCharacterAmount = amount, MaxLv = MaxLevels[knight.Grade - 4][i] };
                knight.Gift!.Write(steps[i], i);
            }
            // Screens ask with either form.
            foreach (var form in knight.Forms.Take(2))
                Add(new() { Index = form, CharacterIndex = knight.Key, promotionInfo = steps }, knight.File, knight.Line);
        }
    }
}

sealed class PromotionTicketTable : Table<BS_BASE_PROMOTION_TICKET>
{
    protected override void Fill()
    {
        Add(new() { Index = 4, Rank = 4, PromoTicketCount = [1, 1, 2, 3] });
        Add(new() { Index = 5, Rank = 5, PromoTicketCount = [1, 2, 3, 5, 8] });
    }
}

static class Materials
{
    /// <summary>The knight itself and two others of a grade; any of that grade will do.</summary>
    public static (int[] Knights, float[] Amounts) Of(Knight knight, int grade, float amount)
    {
        var others = Knights.All.Where(other => other.Grade == grade && other != knight).Take(2).Select(other => other.Key);
        return ([knight.Key, .. others], [amount, amount, amount]);
    }
}
