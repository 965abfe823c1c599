using Hourgate.Game;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Content;

/// <summary>
/// The bands of a ranking, and the part of its first prize that each gets: the first by place, all others by share. A
/// bound of 0 or less is percent. Their names are numbered from 1 in content/texts/battles.txt.
/// </summary>
static class Bands
{
    public static readonly (int Start, int End, double Part)[] All =
        [(1, 1, 1), (2, 2, 0.8), (3, 3, 0.7), (4, 10, 0.6), (11, 50, 0.5), (0, -5, 0.4), (-5, -15, 0.3), (-15, -30, 0.22), (-30, -60, 0.15), (-60, -100, 0.08)];
}

/// <summary>A week in the tower. The best also get soul stones of a knight whom no summons brings.</summary>
sealed class TowerRankingTable : Table<BS_BASE_DESTROY_RANKING_DATA>
{
    protected override void Fill()
    {
        var knight = Knights.All.Where(knight => knight.IsFromRaids).MaxBy(knight => knight.Grade)!.Key;
        for (var i = 0; i < Bands.All.Length; i++)
        {
            var (start, end, part) = Bands.All[i];
            var stones = (int)(part * 20 - 8);
            Add(new()
            {
                Index = i + 1,
                RankStart = start,
                RankEnd = end,
                DescLocalIndex = Keys.RankingBand(i + 1),
                RewardCharacterIndex = stones > 0 ? knight : 0,
                RewardCharacterSoul = Math.Max(stones, 0),
                MoneyPropertyType = [PT_DIAMOND, PT_ARTIFACT_DOJAGI],
                MoneyPropertyAmount = [Amounts.Neat(2000 * part), Amounts.Neat(20_000 * part)],
            });
        }
    }
}

/// <summary>A week of duels.</summary>
sealed class DuelRankingTable : Table<BS_BASE_PVP_RANKING_DATA>
{
    protected override void Fill()
    {
        for (var i = 0; i < Bands.All.Length; i++)
        {
            var (start, end, part) = Bands.All[i];
            Add(new()
            {
                Index = i + 1,
                RankStart = start,
                RankEnd = end,
                DescLocalIndex = Keys.RankingBand(i + 1),
                MoneyPropertyType = [PT_DIAMOND, PT_HONOR_COIN],
                MoneyPropertyAmount = [Amounts.Neat(1500 * part), Amounts.Neat(1000 * part)],
            });
        }
    }
}

/// <summary>For showing up, whether one wins or not. Who comes once a day finds three free duels, or two if he came later the day before: 17 a week at the least.</summary>
sealed class DuelAchievementTable : Table<BS_BASE_PVP_ACHIEVE_DATA>
{
    protected override void Fill()
    {
        Achievement(1, 1, PT_DIAMOND, 30);
        Achievement(2, 3, PT_HONOR_COIN, 20);
        Achievement(3, 5, PT_DIAMOND, 50);
        Achievement(4, 8, PT_SUMMON_N_TICKET_KNIGHT, 3);
        Achievement(5, 12, PT_HONOR_COIN, 50);
        Achievement(6, 16, PT_DIAMOND, 100);
        Achievement(7, 17, PT_PROMO_SPECIALTICKET, 1);
    }

    void Achievement(int key, int duels, CurrencyType currency, int amount) =>
        Add(new() { Index = key, AchieveCount = duels, MoneyPropertyType = currency, MoneyPropertyAmount = amount });
}
