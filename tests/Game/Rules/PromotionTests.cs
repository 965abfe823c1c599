/*
 * Checks when a promotion is announced and which rune and level limits follow from a knight's
 * grade, promotion and awakening. The constructor puts in the knights and the promotion's demands,
 * which the first test meets or misses with different soul stones. The other two tests build a
 * K75CharacterData by hand, add the table that their limit is read from, and ask K75CharacterUtil.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>A knight whose promotion takes ten soul stones of its own and of each of two others of grade 1, of whom there are three.</summary>
public sealed class PromotionTests : IDisposable
{
    const int Knight = 1001;

    readonly TestTables tables = new();

    public PromotionTests()
    {
        // Knight has rank 4, 1002 to 1004 have rank 1 and 1005 has rank 2. The SoulStone of 20
        // times the required amount of 0.5 makes the ten stones that each giver needs.
        tables.Put(Enumerable.Range(Knight, 5).Select(row => new BS_BASE_CHARACTER { Index = row, Type = CharacterType.UNIT, Rank = row switch { Knight => 4, 1005 => 2, _ => 1 }, SoulStone = 20 }));
        tables.Put(new BS_BASE_PROMOTION_INFO
        {
            Index = Knight,
            CharacterIndex = Knight,
            promotionInfo = [new() { RequireCharacter = [Knight, 1002, 1003], RequireCharacterAmount = [0.5f, 0.5f, 0.5f], MaxLv = 1100 }],
        });
    }

    public void Dispose() => tables.Dispose();

    [Theory]
    [InlineData(true, 10, 10, 10)]
    [InlineData(true, 10, 0, 10, 10)] // any of the grade will do
    [InlineData(false, 9, 10, 10)]
    [InlineData(false, 10, 10, 9)]
    [InlineData(false, 10, 20)] // nobody gives for two
    [InlineData(false, 10, 10, 0, 0, 10)] // the last is of another grade
    [InlineData(false, 30)]
    public void APromotionTakesThreeKnightsWithEnoughSoulStones(bool isPossible, params int[] soulStones)
    {
        // The place in the list chooses the row: the first count goes to Knight, the next to 1002
        // and so on. With 10, 0, 10, 10 knight 1002 has nothing to give, but 1003 and 1004 fill
        // both places.
        foreach (var (i, stones) in soulStones.Index())
            Characters.Net_rs_knight_add(new() { serialno = i + 1, tableindex = Knight + i, goldlevel = 1, promolevel = 1, soulstonecount = stones });
        var knight = Characters.FindCharacterFromSerialId(1)!;
        // With 0 the flag must stay down even where the stones suffice, so a raised flag can only
        // come from the call with 1.
        Models.CheckPromoGuide(0); // he is in reserve
        Assert.False(knight.needPromoGuide);
        Models.CheckPromoGuide(1);
        Assert.Equal(isPossible, knight.needPromoGuide);
    }

    /// <summary>Of a knight of grade 5, whose promoted form has grade 6 and whose awakened one grade 7.</summary>
    [Theory]
    [InlineData(5, 1, 0, 0, 51)]
    [InlineData(6, 4, 0, 0, 54)]
    [InlineData(6, 6, 0, 1, 610)] // what the first awakening would bring
    [InlineData(7, 6, 1, 1, 610)]
    [InlineData(7, 6, 1, 2, 720)]
    public void BetterRunesComeWithPromotionsAndAwakenings(int grade, int promotion, int awakening, int asked, int best)
    {
        // Index runs against Rank, so a lookup by the wrong one finds another row. Each value
        // tells its origin: 54 is the fourth promotion entry of rank 5, and 720 the second
        // awakening entry of rank 7. A knight now of grade 6 with promotion 4 still reads the row
        // of rank 5, from which he rose.
        tables.Put(Enumerable.Range(5, 3).Select(rank => new BS_BASE_AWAKENING_RUNE_MAX
        {
            Index = 10 - rank, Rank = rank, promoRuneMaxInfo = [.. Enumerable.Range(rank * 10 + 1, 6)], awakenRuenMaxInfo = [rank * 100 + 10, rank * 100 + 20],
        }));
        var knight = new K75CharacterData { table = new() { Rank = grade }, promotionLv = promotion, awakeningLv = awakening };
        Assert.Equal(best, K75CharacterUtil.GetCurrentRuneMax(knight, asked));
    }

    [Theory]
    [InlineData(4, 1, 0, 10)]
    [InlineData(5, 1, 0, 20)]
    [InlineData(5, 2, 0, 32)]
    [InlineData(5, 3, 0, 33)]
    [InlineData(5, 6, 1, 41)]
    [InlineData(5, 6, 2, 42)]
    public void EachStepRaisesTheCapThatItSays(int grade, int promotion, int awakening, int cap)
    {
        (K75PAM.Instant.PromoFirstLevelMaxBelow4s, K75PAM.Instant.PromoFirstLevelMax5s) = (10, 20);
        tables.Put(new BS_BASE_AWAKENING_INFO { Index = Knight, awakeningInfo = [new() { MaxLv = 41 }, new() { MaxLv = 42 }] });
        // Promotion 1 takes its cap from K75PAM by grade. From promotion 2 on, the entry is
        // promotion − 2, so 3 gives 33. An awakening goes before that: promotion 6 alone would
        // give 36, but awakening 1 gives 41, from the awakening row found by tableIndex.
        var knight = new K75CharacterData
        {
            table = new() { Rank = grade }, tableIndex = Knight, promotionLv = promotion, awakeningLv = awakening,
            tablePromotion = new() { promotionInfo = [.. Enumerable.Range(32, 5).Select(level => new PromotionInfo { MaxLv = level })] },
        };
        Assert.Equal(cap, K75CharacterUtil.GetCurrentPromotionMaxLevel(knight));
    }
}
