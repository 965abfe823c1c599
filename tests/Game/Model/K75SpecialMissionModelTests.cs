/*
 * Checks the party that Echoes keeps for its dungeon, the bans of a floor and the list of knights
 * on offer. The constructor gives the player four knights, with Ilara twice as serials 2 and 4,
 * and soul stones alone for serial 5. Party answers go straight to Echoes, BanInfo is set by hand,
 * and updates counts how often listeners are told.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class K75SpecialMissionModelTests : GameTest
{
    // Grades 1, 3 and 5.
    const int Rowan = 1001, Alderic = 1010, Ilara = 1025;

    int updates;

    public K75SpecialMissionModelTests()
    {
        foreach (var (serial, row, promotion) in new[] { (1, Rowan, 1), (2, Ilara, 1), (3, Alderic, 1), (4, Ilara, 1), (5, 1007, 0) })
            Characters.Net_rs_knight_add(new() { serialno = serial, tableindex = row, promolevel = (sbyte)promotion, soulstonecount = 1 });
        Echoes.onUpdateListEvent.Add(() => updates++);
    }

    [Fact]
    public void AnswersAboutOtherPartiesChangeNothing()
    {
        // Each answer has one thing that rules it out: party type 1, slot 4, type 1 again, result
        // 1 and slot -1.
        Echoes.Net_rs_knight_party(new() { partytype = 1, partymembercount = 3, serialno = [1] });
        Echoes.Net_rs_knight_party(new() { partytype = 2, partyslot = 4, partymembercount = 3, serialno = [1] });
        Echoes.Net_rs_knight_party_add(new() { partytype = 1, serialnos = [1] });
        Echoes.Net_rs_knight_party_add(new() { partytype = 2, result = 1, serialnos = [1] });
        Echoes.Net_rs_knight_party_slotChange(new() { partytype = 2, partyslot = -1 });
        Assert.Equal((0, 0, 0), (Echoes.GetParty().Count, Echoes.MaxPartyMemberCount, updates));
        // No members in no places must not pass for a full party.
        Assert.False(Echoes.IsPartyFull);
    }

    [Fact]
    public void BannedKnightsStayInThePartyButNotOnTheWay()
    {
        Echoes.Net_rs_knight_party_add(new() { partytype = 2, serialnos = [3, 1, 5, 99] }); // of 5 there are soul stones only
        Echoes.Net_rs_knight_party_member_buy(new() { partymembercount = 2 });
        Assert.Equal((true, 1), (Echoes.IsPartyFull, updates));
        Assert.Equal([3, 1], Echoes.GetActivePartyList());

        // The third bit stands for grade 3, which is Alderic, serial 3.
        Echoes.BanInfo = new() { BanRank = 0b100 };
        Assert.Equal([3, 1], Serials(Echoes.GetParty()));
        Characters.SetDungeonPartyList(new() { type = DungeonType.SPECIAL });
        // ActiveParty follows the kind of battle, so the dungeon must be chosen and its battle
        // begun before it shows this party without the banned knight.
        Journey.MainBattleType = K75BattleType.DungeonBattle;
        Assert.Equal([1], Characters.ActiveParty);
    }

    /// <summary>Two of a kind never fight together. Whoever is banned comes last, however strong.</summary>
    [Fact]
    public void TheBestWhoMayFightAreOfferedFirst()
    {
        // Grades 5, 5, 3 and 1. The ban below moves both Ilaras behind Rowan, who is weaker.
        Assert.Equal([2, 4, 3, 1], Serials(Echoes.GetNotUseCharacterList()));
        Echoes.BanInfo = new() { BanCharacter_03 = Ilara };
        Assert.Equal([3, 1, 2, 4], Serials(Echoes.GetNotUseCharacterList()));
        // With serial 2 in the party, 4 disappears from the offer as well, since both are Ilara.
        Echoes.Net_rs_knight_party(new() { partytype = 2, serialno = [2] });
        Assert.Equal([3, 1], Serials(Echoes.GetNotUseCharacterList()));
    }

    [Fact]
    public void AFloorBansByNameGradePeopleAndArms()
    {
        var knight = new BS_BASE_CHARACTER
        {
            Index = 7, Rank = 3, Area = CharacterArea.VELISHRY, AttackType = CharacterAttackType.MAGICAL, AttackRangeType = CharacterAttackRangeType.FAR,
        };
        // Each ban fits the knight in one respect, and one is enough. Grade 3 is the third bit of
        // BanRank, and VELISHRY is the second bit of BanFaction.
        Assert.All(
        [
            new() { BanCharacter_01 = 7 }, new() { BanCharacter_05 = 7 }, new() { BanRank = 0b100 }, new() { BanFaction = 0b010 },
            new() { BanAtkType = CharacterAttackType.MAGICAL }, new() { BanAtkRange = CharacterAttackRangeType.FAR },
        ], (DungeonFloorBan_Info ban) => Assert.True(ban.IsBanKnight(knight)));
        // Everything is set, but just beside the knight: 0b011 covers grades 1 and 2, and 0b101
        // leaves out the middle bit.
        Assert.False(new DungeonFloorBan_Info
        {
            BanCharacter_01 = 8, BanRank = 0b011, BanFaction = 0b101, BanAtkType = CharacterAttackType.PHYSICAL, BanAtkRange = CharacterAttackRangeType.NEAR,
        }.IsBanKnight(knight));
    }

    static IEnumerable<long> Serials(List<K75CharacterData> knights) => knights.Select(knight => knight.serialId);
}
