using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Items that the player owns once each, with further copies, and of which he wears one of each type in every loadout.
/// Equipment and artifacts are such; their models say what is different and give the parts of this their names.
/// </summary>
public abstract class K75InventoryModel<TMine> : K75Model where TMine : UpgradableItem, IOwnedItem
{
    private protected readonly Dictionary<int, TMine> byIndex = [];
    private protected readonly Dictionary<long, TMine> bySerial = [];

    /// <summary>All items that the player has.</summary>
    internal readonly List<TMine>[] ByType;

    /// <summary>What is worn, by loadout, then by type.</summary>
    internal readonly TMine?[][] Worn;

    /// <summary>Whether an item of a type came that the player hasn't looked at.</summary>
    internal readonly bool[] NewByType;

    /// <summary>The loadout in use.</summary>
    internal int Loadout { get; private set; }

    /// <summary>The item that is open in the popups of levels, promotions and resets.</summary>
    internal TMine? Open;

    /// <summary>How many copies each place of the promotion takes that was looked at last.</summary>
    private protected int[] requiredCounts = new int[4];

    /// <summary>What the player has picked for each place of a promotion, by table index; 0 for nothing yet.</summary>
    internal int[] Picked = new int[4];

    readonly K75SysEffectGroup effects;

    private protected K75InventoryModel(int types, K75SysEffectGroup effects)
    {
        this.effects = effects;
        ByType = [.. Enumerable.Range(0, types).Select(_ => new List<TMine>())];
        Worn = [.. Enumerable.Range(0, IOwnedItem.Loadouts).Select(_ => new TMine?[types])];
        NewByType = new bool[types];
    }

    /// <summary>What the last look at a promotion has chosen by itself, by table index, in the order of its places.</summary>
    public List<int> selectedMaterial { get; } = [];

    /// <summary>Whether any item came that the player hasn't looked at.</summary>
    public bool IsNew() => NewByType.Contains(true);

    /// <summary>Adds what the items do.</summary>
    internal void AddEffects(K75SysEffect sum) => K75Formula.AddItemEffects(sum, byIndex.Values, [.. Worn[Loadout].OfType<TMine>()]);

    /// <summary>The best items first.</summary>
    public void SortMyInventoryData()
    {
        foreach (var items in ByType)
            items.Sort((a, b) => (b.Grade, b.Level, b.Rarity, b.TableIndex).CompareTo((a.Grade, a.Level, a.Rarity, a.TableIndex)));
    }

    internal abstract int TypeOf(UpgradableItem item);
    private protected abstract TMine? Make(int tableIndex);

    /// <summary>The item as the tables describe it.</summary>
    internal abstract UpgradableItem? Look(int tableIndex);

    /// <summary>All items there are of a type and a grade.</summary>
    internal abstract IReadOnlyList<UpgradableItem> AllOf(int type, int grade);

    /// <summary>What a place of a promotion still needs, what the player has picked for it, and that an item has been promoted.</summary>
    internal abstract (Handlers<MaterialWanted> Wanted, Handlers<TMine> Picked, Handlers Done) Promotions { get; }

    /// <summary>The items that a place of a promotion takes: all of the type and of the grade of the one that the table names.</summary>
    IEnumerable<UpgradableItem> Candidates(int type, int material) => Look(material) is { } named ? AllOf(type, named.Grade) : [];

    /// <summary>Runs when an item is there that wasn't before.</summary>
    private protected virtual void OnFirst(TMine item) { }

    /// <summary>Runs when the server has told an item's promotion rank.</summary>
    private protected virtual void OnRarity(TMine item) { }

    internal int CopiesOf(int tableIndex) => byIndex.GetValueOrDefault(tableIndex)?.EffectiveCount ?? 0;

    /// <summary>What the items do may be worth something else now.</summary>
    private protected void UpdateEffects() => K75SysEffectManager.Instant.SetDirtyFlags(effects);

    internal void UseLoadout(int index)
    {
        UpdateEffects();
        if (index is >= 0 and < IOwnedItem.Loadouts)
        {
            Loadout = index;
            return;
        }
        Host.Current.Log.Error($"{GetType().Name}: there is no loadout {index}");
        if (index > 0) Loadout = IOwnedItem.Loadouts - 1;
    }

    /// <summary>Whether the player's spare copies are enough for the item's next promotion.</summary>
    /// <param name="isMine">Without it the copies of the item itself don't count.</param>
    internal bool CanPromote(UpgradableItem? item, bool isMine)
    {
        selectedMaterial.Clear();
        if (item == null || item.Rarity < 1 || item.Rarity >= item.MaxRarity) return false;
        requiredCounts = item.RequireUpgradeItemAmount[item.Rarity - 1];
        foreach (var (place, material) in item.RequireUpgradeItem[item.Rarity - 1].Index())
        {
            var required = requiredCounts[place];
            if (place < item.RequireFixedItemCount)
            {
                selectedMaterial.Add(item.TableIndex);
                if (isMine && CopiesOf(item.TableIndex) < required) return false;
            }
            else if (Candidates(TypeOf(item), material).FirstOrDefault(IsEnough) is { } choice) selectedMaterial.Add(choice.TableIndex);
            else return false;

            bool IsEnough(UpgradableItem other) =>
                !selectedMaterial.Contains(other.TableIndex) && byIndex.TryGetValue(other.TableIndex, out var mine) && mine.EffectiveCount >= required;
        }
        return true;
    }

    /// <summary>Takes all items as the server lists them: the line may have broken before the client heard what has become of those that it knows.</summary>
    private protected void AddAll(rs_item_list answer)
    {
        var (serials, indexes) = (answer.serialnos, answer.tableindexs);
        if (!Fits(answer, serials, indexes, answer.levels, answer.raretypes, answer.counts)) return;
        UseLoadout(answer.activeslot);
        for (var i = 0; i < serials.Count; i++) Take(answer, serials[i], indexes[i], answer.levels[i], answer.raretypes[i], answer.counts[i]);
    }

    private protected void PutOn(rs_item_mounted answer)
    {
        var index = answer.slot;
        if (index is < 0 or >= IOwnedItem.Loadouts)
        {
            Host.Current.Log.Warning($"{answer.Name}: there is no loadout {index}");
            return;
        }
        // What the server doesn't name isn't worn, whatever the client has shown until now.
        foreach (var item in Worn[index]) item?.IsEquipped[index] = false;
        Array.Clear(Worn[index]);
        UpdateEffects();
        foreach (var serial in answer.serialnos)
            if (Find(answer, serial) is { } item) PutOn(index, item);
    }

    /// <summary>Whether what the server has put on is worn here, too: a list from before may have taken it off.</summary>
    internal bool Shows(rs_item_changemount answer) =>
        answer.serialnos.TrueForAll(serial => Worn.ElementAtOrDefault(answer.slot)?.Any(item => item?.SerialID == serial) == true);

    internal void PutOn(int index, long serial)
    {
        if (bySerial.GetValueOrDefault(serial) is { } item) PutOn(index, item);
    }

    /// <summary>The item takes the place of the one of its type.</summary>
    internal void PutOn(int index, TMine item)
    {
        ref var place = ref Worn[index][TypeOf(item)];
        place?.IsEquipped[index] = false;
        place = item;
        item.EquippedSlotIndex = index;
        item.IsEquipped[index] = true;
        UpdateEffects();
    }

    /// <summary>Another copy, or the first.</summary>
    private protected void AddOne(rs_item_add answer)
    {
        if (Take(answer, answer.serialno, answer.tableindex, answer.level, answer.raretype, answer.count) is not { } item) return;
        item.IsNew = true;
        NewByType[TypeOf(item)] = true;
    }

    /// <summary>A level was paid for.</summary>
    private protected bool SetLevel(rs_item_levelup answer)
    {
        if (!SetLevel(answer, answer.serialno, answer.curlevel, answer.propertytypes, answer.propertys)) return false;
        var price = GeneralUtils.GetLevelUpCurrencyAmount(bySerial[answer.serialno].Grade, answer.curlevel - 1, isEquipment: typeof(TMine) == typeof(MyEquipment));
        foreach (var currency in answer.propertytypes) Money.PayGold((CurrencyType)currency, price);
        return true;
    }

    /// <summary>All levels were given back.</summary>
    private protected bool SetLevel(rs_item_reset answer)
    {
        if (!Fits(answer, answer.propertytypes, answer.refundpropertys) || !SetLevel(answer, answer.serialno, answer.curlevel, answer.propertytypes, answer.propertys)) return false;
        foreach (var (currency, refund) in answer.propertytypes.Zip(answer.refundpropertys)) Money.PayGold((CurrencyType)currency, -refund);
        return true;
    }

    bool SetLevel(XProtocol answer, long serial, int level, List<sbyte> currencies, List<double> amounts)
    {
        if (!Fits(answer, currencies, amounts) || Find(answer, serial) is not { } item) return false;
        item.Level = level;
        UpdateEffects();
        foreach (var (currency, amount) in currencies.Zip(amounts)) Money.SetValue((CurrencyType)currency, amount, permitSetGold: false);
        return true;
    }

    private protected bool SetRarity(rs_item_promote answer, List<int> counts)
    {
        if (!Fits(answer, answer.stuffserialnos, counts) || Find(answer, answer.serialno) is not { } item) return false;
        item.Rarity = answer.raretype;
        UpdateEffects();
        OnRarity(item);
        foreach (var (material, count) in answer.stuffserialnos.Zip(counts)) Find(answer, material)?.SetEffectiveCount(count);
        return true;
    }

    /// <summary>Makes the record of an item, or brings the one that is there up to date.</summary>
    TMine? Take(XProtocol answer, long serial, int tableIndex, int level, int rarity, int count)
    {
        if ((bySerial.GetValueOrDefault(serial) ?? AddFirst(answer, serial, tableIndex)) is not { } item) return null;
        (item.Level, item.Rarity) = (level, rarity);
        UpdateEffects();
        item.SetEffectiveCount(count);
        OnRarity(item);
        return item;
    }

    TMine? AddFirst(XProtocol answer, long serial, int tableIndex)
    {
        if (byIndex.GetValueOrDefault(tableIndex) is { } known)
        {
            Host.Current.Log.Warning($"{answer.Name}: item {tableIndex} as number {serial}, but it is there as number {known.SerialID}");
            return null;
        }
        // A patch may know kinds for which there is no place here.
        if (Make(tableIndex) is not { } item || TypeOf(item) < 0 || TypeOf(item) >= ByType.Length) return null;
        item.SerialID = serial;
        byIndex.Add(tableIndex, item);
        bySerial.Add(serial, item);
        ByType[TypeOf(item)].Add(item);
        OnFirst(item);
        return item;
    }

    TMine? Find(XProtocol answer, long serial)
    {
        if (bySerial.GetValueOrDefault(serial) is { } item) return item;
        Host.Current.Log.Warning($"{answer.Name}: the player has no item of number {serial}");
        return null;
    }
}
