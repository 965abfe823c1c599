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
        Row(5, HUMAN, MAGICAL, rank: 4), Row(6, HUMAN, PHYSICAL, rank: 7), Row(7, WOLF, PHYSICAL, rank: 4), Row(8, WOLF, PHYSICAL, rank: 4));

    public void Dispose() => tables.Dispose();

    // Of 6 there are only soul stones, 7 has been promoted, and 3 upgraded most.
    [Theory]
    [InlineData(SortType.All, new long[] { 2, 7, 5, 8, 4, 3, 1, 6 })]
    [InlineData(SortType.Human, new long[] { 5, 1, 2, 7, 8, 4, 3, 6 })]
    [InlineData(SortType.Physical, new long[] { 7, 8, 4, 1, 2, 5, 3, 6 })]
    public void EachKeyDecidesWhereThoseBeforeItDont(SortType option, long[] order)
    {
        for (var i = 1; i <= 8; i++)
            K75ModelManager.Instant.mlCharacter.Net_rs_knight_add(new()
            {
                serialno = i, tableindex = i, promolevel = i switch { 6 => 0, 7 => 2, _ => 1 }, dragonstonelevel = i == 3 ? 9 : 0,
            });
        List<long> serials = [1, 2, 3, 4, 99, 5, 6, 7, 8, 1];
        K75CharacterUtil.SortPartyListByMuiltyOption(option, serials);
        Assert.Equal(order, serials);
    }

    [Fact]
    public void AnothersKnightsStandByRankThenGrowth()
    {
        RankingDetail[] order = [new(2, 0, 1), new(4, 0, 3), new(5, 7, 2), new(4, 6, 2), new(1, 9, 6), new(99, 9, 6)];
        Assert.Equal(order, K75CharacterUtil.SortOtherUserKnightDeck(order.Reverse()));
    }

    static BS_BASE_CHARACTER Row(int key, CharacterArea area, CharacterAttackType attack, int rank, int form = 0) =>
        new() { Index = key, Type = CharacterType.UNIT, Area = area, AttackType = attack, AttackRangeType = NEAR, Rank = rank, EvolutionGrade = form };
}
