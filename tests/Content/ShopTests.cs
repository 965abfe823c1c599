using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Content;

public sealed class ShopTests : BuiltTables
{
    /// <summary>Follows all that players can pay for to what may come out.</summary>
    [Fact]
    public void EverythingThatPlayersCollectCanBeWon()
    {
        var summons = CSummonData_Manager.Instance.GetInfoList().Where(summon => summon.Price > 0).Select(summon => summon.Index)
            .Concat(CChest_Manager.Instance.GetInfoList().Select(chest => chest.SummonIndex))
            .Concat(CMarketData_Manager.Instance.GetInfoList().Select(good => good.SummonDataIndex)).Where(summon => summon != 0);
        var boxes = summons.SelectMany(summon => CSummonData_Manager.Instance.GetInfo(summon)!.GachaIndex).ToHashSet();
        var won = CGacha_Manager.Instance.GetInfoList().Where(row => boxes.Contains(row.GachaIndex) && row.Rate > 0)
            .Select(row => (row.RewardType, row.RewardTypeParam)).ToHashSet();

        Assert.All(CEquipmentItem_Manager.Instance.GetInfoList(), item => Assert.Contains((GachaRewardType.EQUIPMENT, item.Index), won));
        Assert.All(CArtifactItem_Manager.Instance.GetInfoList(), item => Assert.Contains((GachaRewardType.ARTIFACT, item.Index), won));
        // All other runes are made of these.
        var sold = CShop_Manager.Instance.GetInfoList().SelectMany(product => product.GoodsParam.Where((_, i) => product.GoodsType[i] == ShopGoodsType.GACHA_RUNE)).ToHashSet();
        var runes = CGacha_Manager.Instance.GetInfoList().Where(row => sold.Contains(row.GachaIndex) && row.Rate > 0).Select(row => row.RewardTypeParam).ToHashSet();
        Assert.All(CRuneInfo_Manager.Instance.GetInfoList().Where(rune => rune.Rank == 1), rune => Assert.Contains(rune.Index, runes));
        // Raids have knights of their own; later forms come by promotion.
        var knights = CCharacter_Manager.Instance.GetInfoList().Where(row => row.Type == CharacterType.UNIT && row.EvolutionGrade == 0);
        Assert.All(knights, knight => Assert.Equal(knight.Region == CharacterRegionType.STANDARD, won.Contains((GachaRewardType.CHARACTER, knight.Index))));
    }

    /// <summary>Screens take the first summon that fits, and the free one would fit where a ticket is meant.</summary>
    [Theory]
    [InlineData(SummonType.Premium_Char, CurrencyType.PT_SUMMON_P_TICKET_KNIGHT)]
    [InlineData(SummonType.Premium_Equipment, CurrencyType.PT_SUMMON_P_TICKET_EQUIP)]
    [InlineData(SummonType.Premium_Artifact, CurrencyType.PT_SUMMON_P_TICKET_ARTIFACT)]
    public void TicketsComeBeforeTheFreeSummon(SummonType kind, CurrencyType ticket) =>
        Assert.Equal(ticket, CSummonData_Manager.Instance.GetInfoList()
            .First(row => row.SummonType == kind && row.GachaCount == 1 && row.PropertyType != CurrencyType.PT_DIAMOND).PropertyType);

    /// <summary>All odds are parts of a whole, or some things would come more often than players read.</summary>
    [Fact]
    public void TheRatesOfEveryBoxAddUp()
    {
        foreach (var box in CGacha_Manager.Instance.GetInfoList().GroupBy(row => row.GachaIndex))
            Assert.InRange(box.Sum(row => row.Rate), 999_900, 1_000_000);
    }
}
