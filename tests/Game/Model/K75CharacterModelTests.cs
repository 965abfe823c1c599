/*
 * Feeds server answers to the roster behind Characters and reads back who is owned, in which form,
 * in which party and in which order. The constructor runs before each case and lists three
 * knights: serial 1 Rowan with promotion 1, serial 2 Ilara with promotion 3, and serial 3 Wren
 * with promotion 0, who therefore doesn't count as owned. List and Party build the answers, and
 * the tests pass them on as if they had just arrived. What the model objects to gathers in
 * complaints, so a test that provokes it checks the entry and then clears the list.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class K75CharacterModelTests : GameTest
{
    // Grades 1, 4 and 5; the last has all three forms.
    const int Rowan = 1001, Wren = 1046, Ilara = 1025;

    public K75CharacterModelTests() => Characters.Net_rs_char_list(List((1, Rowan, 1, 0), (2, Ilara, 3, 0), (3, Wren, 0, 0)));

    [Theory]
    [InlineData(1, 0, Ilara)]
    [InlineData(2, 0, Ilara + 1000)]
    [InlineData(6, 1, Ilara + 2000)]
    public void AKnightStandsInItsFormInEveryList(int promotion, int awakening, int form)
    {
        // Taken before the second list, so that Assert.Same can show that a known serial keeps its
        // object and only has its data changed.
        var known = Characters.FindCharacterFromSerialId(2);
        // Serial 4 is new here, while 1 and 3 are left out. All four are expected afterwards, so a
        // list adds and updates but doesn't remove.
        Characters.Net_rs_char_list(List((2, Ilara, promotion, awakening), (4, Ilara, promotion, awakening)));
        Assert.Same(known, Characters.FindCharacterFromSerialId(2));
        Assert.Equal((form, form), (known!.tableIndex, Characters.FindCharacterFromSerialId(4)!.tableIndex));
        Assert.Equal([1, 2, 3, 4], Characters.allSerials);
        // Ownership may be asked by the row of any form, though the knights here stand in just one
        // of them.
        Assert.All([Ilara, Ilara + 1000, Ilara + 2000], any => Assert.True(Characters.IsCharacterOwned(any)));
    }

    [Fact]
    public void AnAnswerThatDoesntFitChangesNothing()
    {
        Party(0, 1, 2);
        // Would turn serial 1 from Rowan into Ilara. With goldlevels emptied the columns differ in
        // length, so the whole answer must be dropped and serial 1 stays Rowan.
        var list = List((1, Ilara, 2, 0));
        list.goldlevels.Clear();
        Characters.Net_rs_char_list(list);
        Assert.Single(complaints);
        complaints.Clear();
        // Slots 4 and -1 are refused, and so are a party of type 2, an addition to slot 5, the
        // removal of serial 99 and a change to slot 4. The party from the start has to survive
        // them all.
        Party(4, 1);
        Party(-1, 1);
        Characters.Net_rs_knight_party(new() { partytype = 2, serialno = [1] });
        Characters.Net_rs_knight_party_add(new() { partytype = 1, partyslot = 5, serialno = 1, serialnos = [1] });
        Characters.Net_rs_knight_party_del(new() { partytype = 1, serialno = 99, serialnos = [1] });
        Characters.Net_rs_knight_party_slotChange(new() { partytype = 1, partyslot = 4 });
        Assert.Equal((Rowan, 0), (Characters.FindCharacterFromSerialId(1)!.tableIndex, Characters.activeSlot));
        // Sent as 1, 2 and read as 2, 1: the party doesn't keep the order of the answer.
        Assert.Equal([2, 1], Characters.ActiveParty);
    }

    [Fact]
    public void KnightsHeroAndGodsAreFoundByTheirNumbers()
    {
        Assert.Null(K75CharacterUtil.GetCharacterData(0)); // the hero isn't listed yet
        int hero = Row(CharacterType.HERO), god = Row(CharacterType.GOD);
        Characters.Net_rs_char_list(List((5, hero, 1, 0), (6, god, 1, 0)));
        // Serial 7 was never listed, so its place in the result is null.
        Assert.Equal([Rowan, hero, god, null], new long[] { 1, 5, 6, 7 }.Select(serial => K75CharacterUtil.GetCharacterData(serial)?.tableIndex));

        static int Row(CharacterType type) => CCharacter_Manager.Instance.GetInfoList().First(row => row.Type == type && row.Area == Characters.activeGod).Index;
    }

    [Fact]
    public void OnlyWhomThePlayerHasCanFight()
    {
        Party(0, 1, 3, 99); // of 3 there are soul stones only
        Assert.Equal([1], Characters.ActiveParty);
        Assert.Equal([2], Characters.InactivePartyList);

        // With promotion 0 she stays unowned, but 7 soul stones bring her into the reserve, where
        // she was missing with none.
        Characters.Net_rs_knight_add(new() { serialno = 3, tableindex = Wren, promolevel = 0, soulstonecount = 7 });
        Assert.Equal([2, 3], Characters.InactivePartyList); // owned knights first
        Characters.Net_rs_knight_add(new() { serialno = 3, tableindex = Wren, promolevel = 1, soulstonecount = 7 });
        Assert.True(Characters.IsCharacterOwned(Wren));
    }

    /// <summary>An altar gives many copies, which come as soul stones.</summary>
    [Fact]
    public void OnlyWhomThePlayerDidntHaveIsNew()
    {
        var told = 0;
        Characters.knightWon.Add(() => told++);
        // None of these three is news: Rowan is owned already, and promotion 0 brings Wren and
        // Ilara as soul stones only.
        Add(1, Rowan, 1, 20);
        Add(3, Wren, 0, 7);
        Add(4, Ilara, 0, 80);
        Assert.Equal(0, told);
        // The first promotion above 0 makes her owned and is told; the same serial again on the
        // next line is not. Serials 5 and 4 follow, which makes three calls in the order 3, 5, 4.
        Add(3, Wren, 1, 7);
        Add(3, Wren, 1, 57); // twice in a summon of ten
        Add(5, Rowan, 1, 0);
        Characters.Net_rs_knight_soulstone2knight(new() { serialno = 4 });
        Assert.Equal([3, 5, 4], Characters.newCharacterList);
        Assert.Equal(3, told);

        static void Add(long serial, int row, sbyte promotion, int stones) =>
            Characters.Net_rs_knight_add(new() { serialno = serial, tableindex = row, promolevel = promotion, soulstonecount = stones });
    }

    /// <summary>
    /// Two members take two places. With 2 places a -1 follows for the one on sale; with 4 the two
    /// that are left show as -2 and nothing is offered.
    /// </summary>
    [Theory]
    [InlineData(2, new long[] { 2, 1, -1 })] // another place is for sale
    [InlineData(4, new long[] { 2, 1, -2, -2 })]
    public void ThePartyScreenShowsItsPlaces(sbyte places, long[] shown)
    {
        Characters.Net_rs_knight_party(new() { partytype = 1, partymembercount = places, serialno = [1, 2] });
        Assert.Equal(shown, Characters.activeListForUI);
    }

    [Fact]
    public void PromotionsRaiseTheCapOfAllKnights()
    {
        var (before, rowan) = (Characters.knightGoldLevelMaxBonusByPromoAndAwakeLevel, Characters.FindCharacterFromSerialId(1)!);
        // Rowan had no stones and has 5 afterwards, so soulstonecounts holds what is left and not
        // what was spent.
        Characters.Net_rs_knight_Promo_Upgrade(new() { serialno = 2, promolevel = 4, stuff_serialnos = [1], soulstonecounts = [5] });
        Assert.True(Characters.knightGoldLevelMaxBonusByPromoAndAwakeLevel > before);
        Assert.Equal(5, rowan.soulStone);
        // Lists that don't belong together take nobody's stones.
        Characters.Net_rs_knight_Promo_Upgrade(new() { serialno = 2, promolevel = 5, stuff_serialnos = [1, 2], soulstonecounts = [1] });
        // Two serials against one count leave Rowan's 5 stones alone, but the promotion in the
        // same answer still takes effect: knight 2 stands at 5.
        Assert.Equal((5, 5), (rowan.soulStone, Characters.FindCharacterFromSerialId(2)!.promotionLv));
        Assert.Single(complaints);
        complaints.Clear();
    }

    [Theory]
    [InlineData(K75CharacterModel.SortType.All, new long[] { 2, 3, 1 })]
    [InlineData(K75CharacterModel.SortType.Near, new long[] { 1, 2, 3 })]
    public void TheReserveIsSortedAsThePlayerLikes(K75CharacterModel.SortType option, long[] order)
    {
        // Promotion 1 makes Wren owned. No party has been set, so all three knights are in the
        // reserve.
        Characters.Net_rs_char_list(List((3, Wren, 1, 0)));
        Characters.sortingInactiveParytType = option;
        // Sorts by the option set just before. All gives grades 5, 4, 1, while Near puts Rowan
        // first in spite of the lowest grade.
        Characters.SortPartyList();
        Assert.Equal(order, Characters.InactivePartyList);
    }

    static void Party(int slot, params List<long> members) => Characters.Net_rs_knight_party(new() { partytype = 1, partyslot = (sbyte)slot, partymembercount = 5, serialno = members });

    static rs_char_list List(params (long Serial, int Row, int Promotion, int Awakening)[] knights)
    {
        // The columns filled with none share one list, so a change to one would show in the
        // others. goldlevels gets a copy of its own, which a test can clear alone.
        List<int> ones = [.. knights.Select(_ => 1)], none = [.. knights.Select(_ => 0)];
        return new()
        {
            serialnos = [.. knights.Select(one => one.Serial)],
            tableindexs = [.. knights.Select(one => one.Row)],
            dragonstonelevels = none,
            goldlevels = [.. ones],
            promolevels = [.. knights.Select(one => (sbyte)one.Promotion)],
            soulstonecounts = none,
            transcendencelevel = none,
            awakeninglevels = [.. knights.Select(one => (sbyte)one.Awakening)],
            mountedrunes = [none, none, none, none, none, none],
        };
    }
}
