using Hourgate.Game;

namespace Hourgate.Content;

sealed class AwakeningInfoTable : Table<BS_BASE_AWAKENING_INFO>
{
    /// <summary>
    /// What each awakening takes besides knights, how many knights' worth of soul stones the awakened one and each of two others give,
    /// the tickets that it takes in place of them, and the cap that it gives. A usual player needs a year for the second one of all his knights.
    /// </summary>
    public static readonly (int Stones, int Knights, int Tickets, int MaxLevel)[] Steps = [(100, 2, 10, 1850), (800, 12, 200, 2000)];

    protected override void Fill()
    {
        foreach (var knight in Knights.All.Where(knight => knight.CanAwaken))
        {
            var steps = Steps.Select((step, i) =>
            {
                var (others, amounts) = Materials.Of(knight, 5, step.Knights);
                return new AwakeningInfo
                {
                    AwakeningRank = i + 1,
                    RequireCharacter = others,
                    RequireCharacterAmount = Array.ConvertAll(amounts, amount => (int)amount),
                    AwakeningStone = step.Stones,
                    MaxLv = step.MaxLevel,
                };
            }).ToArray();
            foreach (var form in knight.Forms.Skip(1))
                Add(new() { Index = form, CharacterIndex = knight.Key, awakeningInfo = steps }, knight.File, knight.Line);
        }
    }
}

/// <summary>Knights have the rank of their promoted form before the first awakening, and one more before the second.</summary>
sealed class AwakeningTicketTable : Table<BS_BASE_AWAKENING_TICKET>
{
    protected override void Fill()
    {
        for (var rank = 6; rank <= 7; rank++)
            Add(new()
            {
                Index = rank,
                Rank = rank,
                Steps = Array.ConvertAll(AwakeningInfoTable.Steps, step => new AwakeningTicket { AwakeningTicketCount = step.Tickets, AwakeningStoneCount = step.Stones }),
            });
    }
}

/// <summary>The highest rank of runes that a knight can wear, by grade.</summary>
sealed class AwakeningRuneMaxTable : Table<BS_BASE_AWAKENING_RUNE_MAX>
{
    static readonly int[][] Promoted = [[1], [2], [3], [3, 4, 5, 6, 7], [4, 5, 6, 7, 8, 9]];
    static readonly int[] Awakened = [10, 11];

    /// <summary>The best that a knight of a grade comes to by promotions, or once it is awakened.</summary>
    public static int Best(int grade, int evolution) => evolution < 2 ? Promoted[grade - 1][^1] : Awakened[^1];

    protected override void Fill()
    {
        // Who asks about an awakening does so with the rank of a later form.
        for (var rank = 1; rank <= 7; rank++)
            Add(new() { Index = rank, Rank = rank, promoRuneMaxInfo = Promoted[Math.Min(rank, 5) - 1], awakenRuenMaxInfo = rank >= 5 ? Awakened : [] });
    }
}
