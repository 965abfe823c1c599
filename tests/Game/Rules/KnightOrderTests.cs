/*
 * Checks how K75CharacterUtil sorts and thins out lists of knights. The constructor puts in twelve
 * rows that agree in some keys and differ in others, so that each order shows which key decides
 * next. Tests of the player's own knights first add them through Net_rs_knight_add, with serials
 * equal to their rows, and then sort a list of serials in place. Tests of another player's knights
 * pass RankingDetail entries and need only the rows.
 */
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.CharacterArea;
using static Hourgate.Game.CharacterAttackRangeType;
using static Hourgate.Game.CharacterAttackType;
using static Hourgate.Game.K75CharacterModel;

namespace Hourgate.Tests.Game;

public sealed class KnightOrderTests : IDisposable
{
    readonly TestTables tables = new();

    public KnightOrderTests() => tables.Put(
        Row(1, HUMAN, PHYSICAL, rank: 3), Row(2, WOLF, MAGICAL, rank: 5), Row(3, WOLF, MAGICAL, rank: 4, form: 1), Row(4, WOLF, PHYSICAL, rank: 4),
        Row(5, HUMAN, MAGICAL, rank: 4), Row(6, HUMAN, PHYSICAL, rank: 7), Row(7, WOLF, PHYSICAL, rank: 4), Row(8, WOLF, PHYSICAL, rank: 4),
        Row(9, HUMAN, MAGICAL, rank: 0), Row(10, HUMAN, MAGICAL, rank: 8), Row(11, HUMAN, MAGICAL, rank: 5), Row(12, WOLF, MAGICAL, rank: 5, promoted: 13));

    public void Dispose() => tables.Dispose();

    // Of 6 there are only soul stones, 7 has been promoted, and 3 upgraded most.
    [Theory]
    [InlineData(SortType.All, new long[] { 2, 7, 5, 8, 4, 3, 1, 6 })]
    [InlineData(SortType.Human, new long[] { 5, 1, 2, 7, 8, 4, 3, 6 })]
    [InlineData(SortType.Physical, new long[] { 7, 8, 4, 1, 2, 5, 3, 6 })]
    public void EachKeyDecidesWhereThoseBeforeItDont(SortType option, long[] order)
    {
        // With Physical, 7, 8, 4 and 1 come before 2, although 2 has the highest rank among the
        // promoted ones. Rows 4 and 8 are alike but for their number, and there the higher goes
        // first.
        for (var i = 1; i <= 8; i++)
            Characters.Net_rs_knight_add(new()
            {
                serialno = i, tableindex = i, promolevel = i switch { 6 => 0, 7 => 2, _ => 1 }, dragonstonelevel = i == 3 ? 9 : 0,
            });
        // Serial 99 belongs to no knight and 1 stands here twice: sorting must drop the stranger
        // and the repetition.
        List<long> serials = [1, 2, 3, 4, 99, 5, 6, 7, 8, 1];
        K75CharacterUtil.SortPartyListByMuiltyOption(option, serials);
        Assert.Equal(order, serials);
    }

    [Fact]
    public void AnothersKnightsStandByRankThenGrowth()
    {
        // Ranks run 5, 4, 4, 4, 3, and row 99, which no table has, goes last. Within rank 4 the
        // last number decides first, 3 before 2, and then the middle one, 7 before 6. The list is
        // passed in reverse, so leaving it untouched would fail.
        RankingDetail[] order = [new(2, 0, 1), new(4, 0, 3), new(5, 7, 2), new(4, 6, 2), new(1, 9, 6), new(99, 9, 6)];
        Assert.Equal(order, K75CharacterUtil.SortOtherUserKnightDeck(order.Reverse()));
    }

    // Promoted most is 4, upgraded most 3; 6 is only soul stones, and nobody has a place for ranks 0 and 8.
    [Theory]
    [InlineData(new long[] { 9, 10, 4, 3, 5, 2, 11, 6, 99 }, new long[] { 2, 11, 3, 5, 4, 6 })]
    [InlineData(new long[] { 4 }, new long[] { 4 })]
    public void HighRanksGoByPromotionAndLowOnesByUpgrades(long[] serials, long[] order)
    {
        // In rank 5 promotion wins: 2 comes before 11 despite the nine upgrades of 11. In rank 4
        // upgrades win: 3 leads, and the three promotions of 4 don't lift it above 5.
        foreach (var serial in serials.Except([99]))
            Characters.Net_rs_knight_add(new()
            {
                serialno = serial, tableindex = (int)serial, promolevel = serial switch { 6 => 0, 4 => 3, 2 => 2, _ => 1 }, dragonstonelevel = serial switch { 3 or 11 => 9, _ => 0 },
            });
        List<long> sorted = [.. serials];
        K75CharacterUtil.SortPartyList(sorted);
        Assert.Equal(order, sorted);
    }

    // 12 becomes 13 when he is promoted.
    [Theory]
    [InlineData(new[] { 4, 5, 4, 4 }, new[] { 4, 5 })]
    [InlineData(new[] { 12, 13 }, new[] { 12 })]
    [InlineData(new[] { 13, 12 }, new[] { 13, 12 })]
    public void NobodyStandsTwiceInAnothersParty(int[] deck, int[] left) =>
        Assert.Equal(left, K75CharacterUtil.RemoveDuplicateOtherUserKnightDeck([.. deck.Select(row => new RankingDetail(row, 0, 1))]).Select(knight => knight.tableIndex));

    /// <summary>
    /// Row 13 is never put in; it is known only as the promoted form that row 12 names. A party
    /// with 12 first therefore loses 13, while one with 13 first keeps both.
    /// </summary>
    static BS_BASE_CHARACTER Row(int key, CharacterArea area, CharacterAttackType attack, int rank, int form = 0, int promoted = 0) =>
        new() { Index = key, Type = CharacterType.UNIT, Area = area, AttackType = attack, AttackRangeType = NEAR, Rank = rank, EvolutionGrade = form, _Transformer = promoted };
}
