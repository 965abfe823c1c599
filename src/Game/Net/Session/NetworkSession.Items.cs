/*
 * Sends what the player does with his equipment, artifacts, runes and secret files. Mounting and
 * switching slots go through Tell, together with an action that sets the same choice in the model.
 * Levelling, promoting and resetting go through Buy and read level, rarity and currencies from the
 * item as it stands, so they have to be called before the model is changed. The helpers at the end
 * build the lists and the place that these requests share.
 */
namespace Hourgate.Game;

// Equipment, artifacts, runes and secret files. What is worn the client decides: a screen changes the model, then tells. Where an answer differs from that, it asks what is worn.
public sealed partial class NetworkSession
{
    static K75EquipmentModel Equipment => Models.mlEquipmentInventory;
    static K75ArtifactModel Artifacts => Models.mlArtifactInventory;

    public void On_rq_equipment_list() => Ask(new rq_equipment_list());

    /// <summary>
    /// The list holds just the one serial that is put on, not all that is worn in the slot. The
    /// action repeats the same slot and serial for the model.
    /// </summary>
    public void On_rq_equipment_changemount(int slot, long serialNo) => Tell(
        new rq_equipment_changemount { slot = (sbyte)slot, serialnos = [serialNo] },
        () => Equipment.PutOn(slot, serialNo));

    public void On_rq_equipment_mounted(int slot) => Ask(new rq_equipment_mounted { slot = (sbyte)slot });

    public void On_rq_equipment_activeslot()
    {
        // Read once, so that the message and the action name the same slot even if the model has
        // moved to another before the action runs.
        var slot = Equipment.MyCurrentEquipmentSlotIndex;
        Tell(new rq_equipment_activeslot { slot = (sbyte)slot }, () => Equipment.SetCurrentEquipmentSlotIndex(slot));
    }

    /// <summary>
    /// The two lists run in parallel, an amount for each currency. The amount depends on grade and
    /// level alone, so an item with two currencies sends the same number twice.
    /// </summary>
    public bool On_rq_equipment_levelup(MyEquipment levelUpEquipment) => Buy(new rq_equipment_levelup
    {
        serialno = levelUpEquipment.SerialID,
        curlevel = (short)levelUpEquipment.Level,
        propertytypes = LevelUpCurrencies(levelUpEquipment),
        propertys = [.. levelUpEquipment.LevelUpCurrencyType.Select(_ => GeneralUtils.GetLevelUpCurrencyAmount(levelUpEquipment.Grade, levelUpEquipment.Level, isEquipment: true))],
    });

    /// <param name="materialTableIndexs">What the player has picked for each place; 0 for nothing.</param>
    public bool On_rq_equipment_promote(MyEquipment myEquipment, int[] materialTableIndexs) => Buy(new rq_equipment_promote
    {
        serialno = myEquipment.SerialID,
        curlevel = (short)myEquipment.Level,
        raretype = (sbyte)myEquipment.Rarity,
        stuffserialnos = Serials(Equipment.dicIndexMyEquipment, materialTableIndexs),
    });

    /// <summary>
    /// The refund is sent as two equal amounts, however many currencies the item has, while
    /// propertys has one entry from Money for each currency, in the order of propertytypes.
    /// </summary>
    public bool On_rq_equipment_reset(MyEquipment myCurrentEquipment, double refundAmount) => Buy(new rq_equipment_reset
    {
        serialno = myCurrentEquipment.SerialID,
        curlevel = (short)myCurrentEquipment.Level,
        propertytypes = LevelUpCurrencies(myCurrentEquipment),
        refundpropertys = [refundAmount, refundAmount],
        propertys = [.. myCurrentEquipment.LevelUpCurrencyType.Select(Money.GetValue)],
    }, Refund(nameof(rq_equipment_reset), myCurrentEquipment));

    public void On_rq_artifact_list() => Ask(new rq_artifact_list());

    public void On_rq_artifact_changemount(int slot, long serialNo) => Tell(
        new rq_artifact_changemount { slot = (sbyte)slot, serialnos = [serialNo] },
        () => Artifacts.PutOn(slot, serialNo));

    public void On_rq_artifact_mounted(int slot) => Ask(new rq_artifact_mounted { slot = (sbyte)slot });

    public void On_rq_artifact_activeslot()
    {
        // Held in a local for the same reason as the equipment slot: message and action must
        // agree.
        var slot = Artifacts.MyCurrentArtifactSlotIndex;
        Tell(new rq_artifact_activeslot { slot = (sbyte)slot }, () => Artifacts.SetCurrentArtifactSlotIndex(slot));
    }

    /// <summary>
    /// Only the first currency is sent, with one amount to match, so the item must have at least
    /// one.
    /// </summary>
    public bool On_rq_artifact_levelup(MyArtifact levelUpArtifact) => Buy(new rq_artifact_levelup
    {
        serialno = levelUpArtifact.SerialID,
        curlevel = (short)levelUpArtifact.Level,
        propertytypes = [(sbyte)levelUpArtifact.LevelUpCurrencyType[0]],
        propertys = [GeneralUtils.GetLevelUpCurrencyAmount(levelUpArtifact.Grade, levelUpArtifact.Level, isEquipment: false)],
    });

    /// <inheritdoc cref="On_rq_equipment_promote"/>
    public bool On_rq_artifact_promote(MyArtifact myArtifact, int[] materialTableIndexs) => Buy(new rq_artifact_promote
    {
        serialno = myArtifact.SerialID,
        curlevel = (short)myArtifact.Level,
        raretype = (sbyte)myArtifact.Rarity,
        stuffserialnos = Serials(Artifacts.dicIndexMyArtifact, materialTableIndexs),
    });

    public bool On_rq_artifact_reset(MyArtifact myCurrentArtifact, double refundAmount) => Buy(new rq_artifact_reset
    {
        serialno = myCurrentArtifact.SerialID,
        curlevel = (short)myCurrentArtifact.Level,
        propertytypes = LevelUpCurrencies(myCurrentArtifact),
        refundpropertys = [refundAmount, refundAmount],
    }, Refund(nameof(rq_artifact_reset), myCurrentArtifact));

    public void On_rq_rune_list() => AskNow(new rq_rune_list());
    public bool On_rq_rune_combine(long serialno) => Buy(new rq_rune_combine { serialno = serialno });
    public bool On_rq_rune_mount(long char_serialno, long rune_serialno) => Buy(new rq_rune_mount { char_serialno = char_serialno, rune_serialno = rune_serialno });

    public void On_rq_secretfile_list() => Ask(new rq_secretfile_list());

    public bool On_rq_secretfile_levelup(int tableIndex, int curlevel, double propertyAmount) =>
        Buy(new rq_secretfile_levelup { tableindex = tableIndex, curlevel = (short)curlevel, propertyAmount = propertyAmount });

    /// <summary>
    /// An item that is levelled with gold gives gold back, so its place is marked as Given. That
    /// makes IsGoldMoving true until the answer has come, and gold isn't reported over the refund.
    /// Given, unlike Paid, doesn't make Buy report the gold first.
    /// </summary>
    static Place Refund(string request, UpgradableItem item) => new(request) { Gold = item.LevelUpCurrencyType.Contains(CurrencyType.PT_GOLD) ? GoldFlow.Given : GoldFlow.None };

    /// <summary>
    /// Keeps the order of the item's currencies, since the amounts sent beside them are matched by
    /// position.
    /// </summary>
    static List<sbyte> LevelUpCurrencies(UpgradableItem item) => [.. item.LevelUpCurrencyType.Select(type => (sbyte)type)];

    /// <summary>
    /// Table indexes that the player doesn't own are left out, and so is the 0 of an empty place as
    /// long as no item has that key. The result can be shorter than the input: 5, 0, 9 with 5 and 9
    /// owned gives two serials. An index picked twice gives its serial twice.
    /// </summary>
    static List<long> Serials<T>(IReadOnlyDictionary<int, T> mine, int[] tableIndexes) where T : IOwnedItem =>
        [.. tableIndexes.Where(mine.ContainsKey).Select(index => mine[index].SerialID)];
}
