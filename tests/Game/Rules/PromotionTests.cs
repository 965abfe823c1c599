using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>A knight whose promotion takes ten soul stones of its own and of each of two others of grade 1, of whom there are three.</summary>
public sealed class PromotionTests : IDisposable
{
    const int Knight = 1001;

    readonly TestTables tables = new();

    static K75ModelManager Models => K75ModelManager.Instant;

    public PromotionTests()
    {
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
        List<int> ones = [.. soulStones.Select(_ => 1)], none = [.. soulStones.Select(_ => 0)];
        Models.mlCharacter.Net_rs_char_list(new()
        {
            serialnos = [.. soulStones.Select((_, i) => i + 1L)], tableindexs = [.. soulStones.Select((_, i) => Knight + i)], soulstonecounts = [.. soulStones],
            dragonstonelevels = none, goldlevels = ones, promolevels = [.. soulStones.Select(_ => (sbyte)1)], transcendencelevel = none,
            awakeninglevels = [.. soulStones.Select(_ => (sbyte)0)], mountedrunes = [],
        });
        var knight = Models.mlCharacter.FindCharacterFromSerialId(1)!;
        Models.CheckPromoGuide(0); // he is in reserve
        Assert.False(knight.needPromoGuide);
        Models.CheckPromoGuide(1);
        Assert.Equal(isPossible, knight.needPromoGuide);
    }
}
