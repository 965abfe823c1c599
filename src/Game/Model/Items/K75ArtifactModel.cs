/*
 * Takes the server's answers about artifacts to K75InventoryModel, which holds the records, and
 * calls the screens' handlers when a level, promotion or reset has been taken over. After a
 * reconnect InitDataLists empties everything, and the next list builds it again through OnFirst.
 * Two things need care across that gap: the marks of new artifacts, kept in unseen, and the
 * knights' bonus, which is summed afresh.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The artifacts that the player owns and wears.</summary>
public sealed class K75ArtifactModel() : K75InventoryModel<MyArtifact>(types: 5, K75SysEffectGroup.Artifact)
{
    readonly HashSet<int> unseen = []; // those that were new when the line was lost, until they are listed again
    int knightLevels;

    public IReadOnlyDictionary<int, MyArtifact> dicIndexMyArtifact => byIndex;
    public IReadOnlyDictionary<long, MyArtifact> dicSerialMyArtifact => bySerial;

    /// <summary>What is worn in the loadout in use, by type.</summary>
    public MyArtifact?[] MyCurrentEquippedArtifacts => Worn[Loadout];

    public static int MAX_ARTIFACT_KNIGHT_BONUS_GOLD_LEVEL => K75PAM.Instant.MaxArtifactKnightBonusGoldLevel;

    /// <summary>Gold levels that owned artifacts add to the knights' cap.</summary>
    public int ArtifactTotalKnightBonusGoldLevelAmount
    {
        get => knightLevels;
        // The cap applies on each write: with a cap of 100 and 95 stored, adding 10 leaves 100.
        set => knightLevels = Math.Min(value, MAX_ARTIFACT_KNIGHT_BONUS_GOLD_LEVEL);
    }

    /// <summary>The loadout in use.</summary>
    public int MyCurrentArtifactSlotIndex => Loadout;
    public void SetCurrentArtifactSlotIndex(int index) => UseLoadout(index);

    /// <inheritdoc cref="K75InventoryModel{TMine}.CanPromote"/>
    public bool CheckPromotionPossible(Artifact? item, bool isMine) => CanPromote(item, isMine);

    public override void Initialize() => Session.ReConnectDel.Add(InitDataLists);

    /// <summary>Forgets all artifacts: after a loss of the line the server lists them anew.</summary>
    public void InitDataLists()
    {
        // Must come before the records are cleared. It adds to the set, so marks from an earlier
        // loss survive if the line breaks again before the list arrives.
        unseen.UnionWith(byIndex.Values.Where(item => item.IsNew).Select(item => item.TableIndex));
        byIndex.Clear();
        bySerial.Clear();
        // ByType and Worn keep their arrays for good, so their contents are emptied in place.
        foreach (var items in ByType) items.Clear();
        foreach (var row in Worn) Array.Clear(row);
        // OnFirst adds each artifact's bonus again when it is listed; without this it would count
        // twice.
        knightLevels = 0;
        UpdateEffects();
    }

    public void SetMyInventoryData(rs_artifact_list answer) => AddAll(answer);
    /// <summary>
    /// Artifacts are found by serial, so the list must have come first; an unknown serial is logged
    /// and passed over.
    /// </summary>
    public void SetMyArtifactData(rs_artifact_mounted answer) => PutOn(answer);
    public void SetNewArtifact(rs_artifact_add answer) => AddOne(answer);

    public void SetArtifactLevelUp(rs_artifact_levelup answer)
    {
        // False means that the lists didn't fit or the serial is unknown; then no handler runs.
        if (SetLevel(answer)) ReferenceManager.Instant.ArtifactLevelUp.Call(this);
    }

    public void SetArtifactPromote(rs_artifact_promote answer)
    {
        // SetRarity wants a List of int, so the counts are copied into one.
        if (SetRarity(answer, [.. answer.remaincounts])) ReferenceManager.Instant.ArtifactPromote.Call(this);
    }

    public void SetArtifactReset(rs_artifact_reset answer)
    {
        // The type of the answer picks the overload: this one gives gold back, the one for
        // level-ups charges it.
        if (SetLevel(answer)) ReferenceManager.Instant.ArtifactReset.Call(this);
    }

    /// <summary>
    /// AddFirst uses this as an index into ByType and turns away artifacts whose type isn't 0 to 4.
    /// </summary>
    internal override int TypeOf(UpgradableItem item) => (int)((Artifact)item).ArtifactType;
    private protected override MyArtifact? Make(int tableIndex) => K75TableUtil.Instant.AllArtifactToMyArtifact(tableIndex);

    internal override UpgradableItem? Look(int tableIndex) => K75TableUtil.Instant.GetAllArtifactByIndex(tableIndex);
    /// <summary>
    /// An unknown type or grade gives an empty list, so CanPromote finds no material there and
    /// returns false.
    /// </summary>
    internal override IReadOnlyList<UpgradableItem> AllOf(int type, int grade) => K75TableUtil.Instant.dicTypeArtifactByGrade.GetValueOrDefault(type)?.GetValueOrDefault(grade) ?? [];
    internal override (Handlers<MaterialWanted>, Handlers<MyArtifact>, Handlers) Promotions =>
        (ReferenceManager.Instant.SelectedArtifactMaterialInfo, ReferenceManager.Instant.SelectedArtifactMaterial, ReferenceManager.Instant.ArtifactPromote);

    private protected override void OnFirst(MyArtifact item)
    {
        // Remove returns whether the mark was there and takes it away, so it counts once. For an
        // artifact just gained, AddOne sets IsNew afterwards.
        item.IsNew = unseen.Remove(item.TableIndex);
        // Runs once per artifact, not per copy, since further copies don't pass through OnFirst.
        ArtifactTotalKnightBonusGoldLevelAmount += item.KnightBonusGoldLevelAmount;
        // The record is a new object, so it is matched by table index; the old one would get no
        // more updates.
        if (Open?.TableIndex == item.TableIndex) Open = item; // a popup that outlasts the line
    }

    // Second names for what every inventory has. Nothing here calls them.
    public IReadOnlyList<List<MyArtifact>> MyArtifactByType => ByType;
    public MyArtifact?[][] MyEquippedArtifactBySlots => Worn;
    public bool[] NewArtifactByType => NewByType;
    public MyArtifact? MyCurrentUpgradeArtifact => Open;
    public int[] MySelectedMaterialArtifactIndexs { get => Picked; set => Picked = value; }
    public int[] MySelectedMaterialArtifactRequiredCount { get => requiredCounts; set => requiredCounts = value; }
    public void SetMyCurrentUpgradeArtifact(int tableIndex) => Open = byIndex.GetValueOrDefault(tableIndex);
    public int GetArtifactCount(int tableIndex) => CopiesOf(tableIndex);
}
