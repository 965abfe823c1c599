/*
 * Counts an account's promoted knights by grade, leaving out whoever has no promotion or isn't a
 * unit.
 */
using Hourgate.Game;

namespace Hourgate.Server;

static class Promotions
{
    /// <summary>How many knights of each grade a player has.</summary>
    public static KnightCounts Of(Account account)
    {
        var counts = new int[(int)knightgradeType.Max];
        // An awakened knight counts by awakening alone: awakening 2 goes one place after Awake1.
        foreach (var knight in account.Characters)
            if (knight.Promotion > 0 && CCharacter_Manager.Instance.GetInfo(knight.Row)?.Type == CharacterType.UNIT)
                counts[knight.Awakening > 0 ? (int)knightgradeType.Awake1 - 1 + knight.Awakening : knight.Promotion]++;
        return KnightCounts.Of(counts);
    }
}
