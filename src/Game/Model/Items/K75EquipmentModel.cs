/*
 * Takes the server's answers about equipment to K75InventoryModel, which holds the records, and
 * calls the screens' handlers once a change has been taken over. A refused promotion or reset
 * becomes a toast with its own text and changes nothing. The overrides near the end tell the base
 * class how to find, make and sort pieces by type, and which handlers its promotions use.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The equipment that the player owns and wears.</summary>
public sealed class K75EquipmentModel() : K75InventoryModel<MyEquipment>(types: 6, K75SysEffectGroup.Equipment)
{
    public IReadOnlyDictionary<int, MyEquipment> dicIndexMyEquipment => byIndex;
    public IReadOnlyDictionary<long, MyEquipment> dicSerialMyEquipment => bySerial;

    /// <summary>The loadout in use.</summary>
    public int MyCurrentEquipmentSlotIndex => Loadout;
    /// <summary>
    /// An index past the end picks the last loadout and a negative one changes nothing; both are
    /// logged as errors.
    /// </summary>
    public void SetCurrentEquipmentSlotIndex(int index) => UseLoadout(index);

    /// <summary>
    /// Open becomes null if the player doesn't own the piece.
    /// </summary>
    public void SetMyCurrentUpgradeEquipment(int tableIndex) => Open = byIndex.GetValueOrDefault(tableIndex);

    /// <inheritdoc cref="K75InventoryModel{TMine}.CanPromote"/>
    public bool CheckPromotionPossible(Equipment? item, bool isMine) => CanPromote(item, isMine);

    /// <summary>
    /// A piece whose serial is known keeps its object and only gets new values, so Open and Worn
    /// still point to the right one.
    /// </summary>
    public void SetMyInventoryData(rs_equipment_list answer) => AddAll(answer);
    /// <summary>
    /// The loadout is cleared first, so the answer must name all that is worn, and the pieces must
    /// be known by then.
    /// </summary>
    public void SetMyEquipmentData(rs_equipment_mounted answer) => PutOn(answer);
    public void SetNewEquipment(rs_equipment_add answer) => AddOne(answer);

    public void SetEquipmentLevelUp(rs_equipment_levelup answer)
    {
        // SetLevel also sets the balances and books the price; the handlers run after that and see
        // the new state.
        if (SetLevel(answer)) ReferenceManager.Instant.EquipmentLevelUp.Call(this);
    }

    public void SetEquipmentPromote(rs_equipment_promote answer)
    {
        // On success the rank is set first, then the counts left of each material used.
        if (answer.result != 0) Popups.AddToastMsg(null, EquipmentPromoteError(answer.result));
        else if (SetRarity(answer, answer.remaincounts)) ReferenceManager.Instant.EquipmentPromote.Call(this);
    }

    public void SetEquipmentReset(rs_equipment_reset answer)
    {
        // The refusal is handled here because SetLevel doesn't look at the result.
        if (answer.result != 0) Popups.AddToastMsg(null, EquipmentResetError(answer.result));
        else if (SetLevel(answer)) ReferenceManager.Instant.EquipmentReset.Call(this);
    }

    /// <summary>Why a promotion failed.</summary>
    public static string EquipmentPromoteError(int result) => K75Text.Get(result switch
    {
        4 => "장비 승급 에러 : 보유하고있지 않은 장비 / 승급에 필요한 재료를 미보유",
        5 => "장비 승급 에러 : 존재하지 않는 장비 / 승급에 필요한 재료 미보유",
        6 => "장비 승급 에러 : 서버의 장비 레벨/랭크값과 비동기화",
        8 => "장비 승급 에러 : 승급 재료 부족",
        10 => "장비 승급 에러 : 해당 장비 등급의 승급치 최대",
        _ => "장비 승급 에러 : {0}",
    }, result);

    /// <summary>Why the levels couldn't be given back.</summary>
    public static string EquipmentResetError(int result) => K75Text.Get(result switch
    {
        4 => "장비 초기화 에러 : 보유하고있지 않은 장비",
        5 => "장비 초기화 에러 : 존재하지 않는 장비",
        6 => "장비 초기화 에러 : 서버의 재화값과 미스매치",
        8 => "장비 초기화 에러 : 이미 초기화됨",
        10 => "장비 초기화 에러 : 랭크 부족",
        _ => "장비 초기화 에러 : {0}",
    }, result);

    /// <summary>
    /// The number is a place in ByType and in each row of Worn, so it must be 0 to 5. The cast
    /// throws for an item that isn't equipment.
    /// </summary>
    internal override int TypeOf(UpgradableItem item) => (int)((Equipment)item).EquipmentType;
    /// <summary>
    /// Gives the player a record of his own, whereas Look returns the shared one. If it is null,
    /// AddFirst leaves the piece out.
    /// </summary>
    private protected override MyEquipment? Make(int tableIndex) => K75TableUtil.Instant.AllEquipmentToMyEquipment(tableIndex);

    internal override UpgradableItem? Look(int tableIndex) => K75TableUtil.Instant.GetAllEquipmentByIndex(tableIndex);
    /// <summary>
    /// Both lookups fall back to an empty list, so a missing type or grade means no candidates and
    /// not an exception.
    /// </summary>
    internal override IReadOnlyList<UpgradableItem> AllOf(int type, int grade) => K75TableUtil.Instant.dicTypeEquipmentByGrade.GetValueOrDefault(type)?.GetValueOrDefault(grade) ?? [];
    /// <summary>
    /// The order counts: material wanted, material picked, promotion done.
    /// </summary>
    internal override (Handlers<MaterialWanted>, Handlers<MyEquipment>, Handlers) Promotions =>
        (ReferenceManager.Instant.SelectedEquipmentMaterialInfo, ReferenceManager.Instant.SelectedEquipmentMaterial, ReferenceManager.Instant.EquipmentPromote);

    /// <summary>Screens that show all equipment there is show the player's rank of it.</summary>
    private protected override void OnRarity(MyEquipment item) => K75TableUtil.Instant.GetAllEquipmentByIndex(item.TableIndex)?.Rarity = item.Rarity;

    // Second names for what every inventory has. Nothing here calls them.
    public IReadOnlyList<List<MyEquipment>> MyEquipmentByType => ByType;
    public MyEquipment?[][] MyEquippedEquipmentBySlots => Worn;
    /// <summary>
    /// Null at each type for which nothing is worn.
    /// </summary>
    public MyEquipment?[] MyCurrentEquippedEquipments => Worn[Loadout];
    public bool[] NewEquipmentByType => NewByType;
    public MyEquipment? MyCurrentUpgradeEquipment => Open;
    public int[] MySelectedMaterialEquipmentIndexs { get => Picked; set => Picked = value; }
    /// <summary>
    /// After CanPromote this is the array of the item's own RequireUpgradeItemAmount, so writing to
    /// an element would change the item.
    /// </summary>
    public int[] MySelectedMaterialEquipmentRequiredCount { get => requiredCounts; set => requiredCounts = value; }
    /// <summary>
    /// Throws if the type isn't 0 to 5.
    /// </summary>
    public bool IsEquipmentTypeListEmpty(int type) => ByType[type].Count == 0;
    /// <summary>
    /// 0 for a piece that the player doesn't own.
    /// </summary>
    public int GetEquipmentCount(int tableIndex) => CopiesOf(tableIndex);
}
