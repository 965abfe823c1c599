/*
 * Checks equipment, artifacts, runes, summons and secret files by handing their models the
 * server's replies and reading back what they hold. The models are shared ones reached through
 * Models, Characters and Summons, and the base class supplies the built tables. Own and State
 * serve the equipment tests: one fills the inventory, the other writes it out as text to compare
 * before and after. Effects, summons and notices change only after a further update call, which
 * the tests make themselves.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>What the player owns, as the server tells it.</summary>
public sealed class ItemModelTests : BuiltTables
{
    // Helmets of the first three grades, and the other one of grade 1.
    const int Plain = 100_010, Other = 100_020, Better = 100_030, Fine = 100_050;

    static K75EquipmentModel Equipment => Models.mlEquipmentInventory;

    /// <summary>
    /// The serial is the table index less 100,000, so Plain is 10, Other 20, Better 30 and Fine 50.
    /// The replies below name pieces by these serials.
    /// </summary>
    static void Own(params (int Index, int Count)[] items) => Equipment.SetMyInventoryData(new()
    {
        serialnos = [.. items.Select(item => (long)item.Index - 100_000)],
        tableindexs = [.. items.Select(item => item.Index)],
        levels = [.. items.Select(_ => (short)1)],
        raretypes = [.. items.Select(_ => (sbyte)1)],
        counts = [.. items.Select(item => item.Count)],
    });

    /// <summary>
    /// Puts each piece with its level, rarity and count, the current slot and what is worn into one
    /// line, so that a single comparison finds a change in any of them.
    /// </summary>
    static string State() => string.Join(' ', Equipment.dicSerialMyEquipment.Select(item => $"{item.Key}:{item.Value.TableIndex} L{item.Value.Level} R{item.Value.Rarity} +{item.Value.EffectiveCount}"))
        + $" in {Equipment.MyCurrentEquipmentSlotIndex}, wears {string.Join(',', Equipment.MyEquippedEquipmentBySlots.SelectMany(row => row).Select(item => item?.TableIndex ?? 0).Where(index => index != 0))}";

    [Fact]
    public void AnAnswerThatMakesNoSenseChangesNothing()
    {
        Own((Plain, 3), (Better, 1));
        // Something must be worn, or a reply that wrongly takes it off would go unnoticed.
        Equipment.SetMyEquipmentData(new() { slot = 1, serialnos = [10] });
        var before = State();

        Equipment.SetMyInventoryData(new() { activeslot = 2, serialnos = [77], tableindexs = [Fine], levels = [1], raretypes = [1] }); // lists of unequal length
        Equipment.SetMyInventoryData(new() { activeslot = -1, serialnos = [77], tableindexs = [Plain], levels = [9], raretypes = [2], counts = [9] }); // a second number for what is held
        // Piece 30 is held, so the slot alone is wrong here: -1 lies below the range and 5 above
        // it.
        Equipment.SetMyEquipmentData(new() { slot = -1, serialnos = [30] });
        Equipment.SetMyEquipmentData(new() { slot = 5, serialnos = [30] });
        Equipment.SetNewEquipment(new() { serialno = 77, tableindex = Plain, level = 9, raretype = 1, count = 9 });
        Equipment.SetNewEquipment(new() { serialno = 78, tableindex = 5, level = 9, raretype = 1, count = 9 });
        Equipment.SetEquipmentLevelUp(new() { serialno = 77, curlevel = 5 });
        // Piece 10 is held, but a currency is named without an amount. The whole reply is dropped,
        // so the level stays at 1 as well.
        Equipment.SetEquipmentLevelUp(new() { serialno = 10, curlevel = 5, propertytypes = [(sbyte)CurrencyType.PT_DUNGEON_FLAG] });
        // The piece to promote isn't held, so its material mustn't be used up either: Plain keeps
        // its count of 3.
        Equipment.SetEquipmentPromote(new() { serialno = 77, raretype = 2, stuffserialnos = [10], remaincounts = [1] });
        Assert.Equal(before, State());
    }

    [Fact]
    public void PuttingOneOnTakesTheOtherOff()
    {
        Own((Plain, 1), (Better, 1));
        Equipment.SetMyEquipmentData(new() { slot = 1, serialnos = [10] });
        // The same slot and the same kind of piece, so 30 takes the place of 10. The flag of the
        // old piece has to be cleared with it.
        Equipment.SetMyEquipmentData(new() { slot = 1, serialnos = [30] });
        Assert.Equal((false, true), (Equipment.dicIndexMyEquipment[Plain].IsEquipped[1], Equipment.dicIndexMyEquipment[Better].IsEquipped[1]));
    }

    /// <summary>
    /// One copy of each kind stays with the player, so 3 means two to spare and 2 means one. In the
    /// second case Better has no spare copy; in the third Plain and Other have one each, which
    /// doesn't add up to two of a kind.
    /// </summary>
    [Theory]
    [InlineData(2, 3, 1, true)] // the piece itself, and two copies of one of the grade below
    [InlineData(1, 3, 1, false)]
    [InlineData(2, 2, 2, false)] // two, but of different kinds
    [InlineData(2, 1, 3, true)]
    public void APromotionTakesSpareCopies(int itself, int plain, int other, bool isPossible)
    {
        Own((Better, itself), (Plain, plain), (Other, other));
        Assert.Equal(isPossible, Equipment.CheckPromotionPossible(Equipment.dicIndexMyEquipment[Better], isMine: true));
        // The check leaves its choice behind in selectedMaterial: the piece itself first, then the
        // kind with enough copies.
        if (isPossible) Assert.Equal([Better, plain > other ? Plain : Other], Equipment.selectedMaterial);
    }

    [Fact]
    public void ArtifactsLiftTheKnightsUpToABound()
    {
        var artifacts = Models.mlArtifactInventory;
        K75PAM.Instant.MaxArtifactKnightBonusGoldLevel = 12;
        // Tells of the same serial twice, the second time with two copies; the total read
        // afterwards is 5.
        for (var copies = 1; copies <= 2; copies++) artifacts.SetNewArtifact(new() { serialno = 1, tableindex = 200_010, level = 1, raretype = 1, count = copies });
        Assert.Equal(5, artifacts.ArtifactTotalKnightBonusGoldLevelAmount);
        artifacts.SetNewArtifact(new() { serialno = 2, tableindex = 200_020, level = 1, raretype = 1, count = 1 });
        // The second artifact brings the total to the bound of 12 set above, and it goes no
        // further.
        Assert.Equal(12, artifacts.ArtifactTotalKnightBonusGoldLevelAmount);
    }

    [Fact]
    public void AnArtifactHelpsWhoeverOwnsIt()
    {
        var row = CArtifactItem_Manager.Instance.GetInfo(200_010)!;
        var effect = CSysEffect_Manager.Instance.GetInfo(row.OwnSysEffectIndex)!;
        Models.mlArtifactInventory.SetNewArtifact(new() { serialno = 1, tableindex = row.Index, level = 1, raretype = 1, count = 1 });
        // The model collects the sources here, so the value is read only afterwards. Nothing has
        // been put on: owning the artifact is enough.
        K75SysEffectManager.Instant.LateUpdateData();
        Assert.Equal(row.OwnSysEffectPercent, K75SysEffectManager.Instant.Sources[K75SysEffectGroup.Artifact].GetValue(effect.SysType, effect.Target));
    }

    [Fact]
    public void RunesAddToTheAccountWhoeverWearsThem()
    {
        Characters.Net_rs_knight_add(new() { serialno = 1, tableindex = 1001, promolevel = 1 });
        Characters.Net_rs_rune_mount(new() { char_serialno = 1, rune_mountedtables = [5050, 5050] });
        // One 5050 lies in the bag beside the two that the knight wears, which makes three. The
        // sums are 3 x 1 + 2.5 = 5.5 and 3 x 0.5 + 1.2 = 2.7, cut to 5 and 2.
        Models.mlKnightRuneModel.Net_rs_rune_list(new() { serialnos = [1, 2], tableindexs = [5050, 5061], counts = [1, 1], combinesteps = [5, 6] });
        // Three runes of rank 5 at 1 and 0.5 percent, one of rank 6 at 2.5 and 1.2; parts of a percent don't count.
        Assert.Equal((5, 2), (Models.mlKnightRuneModel.MedalObtainRatio, Models.mlKnightRuneModel.GoldObtainRatio));
    }

    [Fact]
    public void OnlyWhatThePlayerDoesntHaveIsNew()
    {
        Own((Plain, 1));
        // Hides the property of the same name within this test.
        const short Equipment = (short)MailType.MSGTYPE_GACHA_HERO_ITEM;
        Summons.SummonPurchase(new() { tableindex = 110, rewardType = [Equipment, Equipment], rewardTypeParam = [Plain, Other], rewardValue = [1, 1] });
        // True marks a piece as new, whatever the name suggests: Plain was held before the summon
        // and gets false.
        Assert.Equal((false, true), (Summons.IsOwnedDict[Plain], Summons.IsOwnedDict[Other]));
    }

    [Fact]
    public void AFreeSummonTellsOnceThatItIsThere()
    {
        var told = 0;
        Summons.CallBack_FreeTicket.Add(_ => told++);
        Assert.Equal(CurrencyType.NONE, Summons.CharGachaData.Premium!.PropertyType);
        // The premium summon is free again in one second. Of the other two, the one with 0 is
        // ready at once and the one with -1 isn't announced.
        Summons.SummonInit(new() { tableIndices = [Summons.CharGachaData.Premium.Index, 5, 6], remainTimes = [1, -1, 0] });
        // An empty reply must leave the waiting time alone, so the summon still costs a ticket.
        Summons.SummonInit(new()); // a refusal
        Assert.Equal(CurrencyType.PT_SUMMON_P_TICKET_KNIGHT, Summons.CharGachaData.Premium.PropertyType);
        Summons.UpdateFrame(0);
        Assert.Equal(1, told); // of the one that is there already
        for (var i = 0; i < 3; i++)
        {
            // Time comes from the host's clock, as the frames are given 0. The second is over at
            // the second step, at 1.2; the third, at 1.8, mustn't tell again.
            Host.Current.Clock.Skip(0.6f);
            Summons.UpdateFrame(0);
        }
        Assert.Equal((2, CurrencyType.NONE), (told, Summons.CharGachaData.Premium.PropertyType));
    }

    [Fact]
    public void ATicketForPointsIsTheFirstOne()
    {
        // The reply names no currency, so the product's number alone has to lead to the right
        // ticket.
        Summons.ReceiveProcess_Mileage2Ticket(new() { shopIndex = Products.EquipmentTicket, purchaseItemAmount = [1] });
        Assert.Equal(1, Money.GetValue(CurrencyType.PT_SUMMON_P_TICKET_EQUIP));
    }

    [Fact]
    public void ASecretFileThatOpensIsNewsOnce()
    {
        // It is about two knights.
        const int File = 2_009_950;
        var files = Models.mSecretFile;
        var list = new rs_secretfile_list { order = 0x80, tableindexs = [File, File, 5], levels = [1, 9, 1] };
        files.CreateRecords(list);
        // Of two entries with the same number the first counts, and the unknown number 5 is left
        // out.
        Assert.Equal(1, Assert.Single(files.GetSecretFileList()).Level);

        foreach (var knight in new[] { 1001, 1002 })
        {
            // Checked before each knight is added: on the second round 1001 is there already, and
            // one of the two isn't enough.
            Assert.False(files.IsHaveNotice());
            Characters.dicTableChar[knight] = new() { tableIndex = knight, promotionLv = 3 };
            files.UpdateRecords();
            files.CheckNoticeOpen();
        }
        Assert.True(files.IsHaveNotice());
        // Two knights at promotion level 3 make 4, not 6, so it isn't the plain sum of their
        // levels.
        Assert.Equal(4, files.FindSecretFileByIndex(File)!.SumRankValue);
        files.FindSecretFileByIndex(File)!.ClearOpenNotice();
        // The same list comes again, as at a new login. A notice that has been cleared must not
        // return with it.
        files.CreateRecords(list);
        files.CheckNoticeOpen();
        Assert.False(files.IsHaveNotice());
    }
}
