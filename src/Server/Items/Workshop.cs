using Hourgate.Game;
using static Hourgate.Game.PACKET_RESULT;

namespace Hourgate.Server;

/// <summary>How equipment and artifacts are worn and grow. What they are is all that differs between the two.</summary>
abstract class Workshop : Answers
{
    private protected abstract Inventory Mine { get; }

    /// <summary>What the tables say of an item; none for what they don't know.</summary>
    private protected abstract UpgradableItem? Look(int row);
    private protected abstract int TypeOf(UpgradableItem item);
    private protected abstract double LevelPrice(int grade, int level);

    /// <summary>Tells the client how an item stands.</summary>
    private protected abstract void Tell(HeldItem item);

    /// <summary>Gives the player an item, or another copy.</summary>
    internal void Give(int row) => Tell(Mine.Add(row));

    private protected static IEnumerable<int> Loadouts => Enumerable.Range(0, IOwnedItem.Loadouts);
    private protected int CountOf(long serial) => Mine.Find(serial)?.Count ?? 0;

    private protected T ListAll<T>() where T : rs_item_list, new() => new()
    {
        activeslot = (sbyte)Mine.Loadout,
        serialnos = [.. Mine.Items.Select(item => item.Serial)],
        tableindexs = [.. Mine.Items.Select(item => item.Row)],
        levels = [.. Mine.Items.Select(item => (short)item.Level)],
        raretypes = [.. Mine.Items.Select(item => (sbyte)item.Rarity)],
        counts = [.. Mine.Items.Select(item => item.Count)],
    };

    /// <summary>How an item stands.</summary>
    private protected T Describe<T>(HeldItem item) where T : rs_item_add, new() => new()
    {
        activeslot = (sbyte)Mine.Loadout,
        serialno = item.Serial,
        tableindex = item.Row,
        level = (short)item.Level,
        raretype = (sbyte)item.Rarity,
        count = item.Count,
    };

    private protected T Worn<T>(rq_item_mounted request) where T : rs_item_mounted, new() => new()
    {
        slot = request.slot,
        serialnos = !Loadouts.Contains(request.slot) ? [] : [.. Mine.Items.Where(item => item.IsWornIn(request.slot)).Select(item => item.Serial)],
    };

    private protected T PutOn<T>(rq_item_changemount request) where T : rs_item_changemount, new() =>
        new() { result = (sbyte)PutOn(request.slot, request.serialnos), slot = request.slot, serialnos = request.serialnos };

    private protected T Use<T>(rq_item_activeslot request) where T : rs_item_activeslot, new()
    {
        if (Loadouts.Contains(request.slot)) Mine.Loadout = request.slot;
        TellWorn();
        return new() { slot = (sbyte)Mine.Loadout };
    }

    private protected T LevelUp<T>(rq_item_levelup request) where T : rs_item_levelup, new()
    {
        var result = LevelUp(request.serialno, request.curlevel);
        var paid = Currencies(request.serialno);
        return new() { result = (sbyte)result, serialno = request.serialno, curlevel = LevelOf(request.serialno), propertytypes = paid, propertys = Purse(paid) };
    }

    /// <summary>The answer still lacks what is left of the materials.</summary>
    private protected T Promote<T>(rq_item_promote request) where T : rs_item_promote, new()
    {
        var result = Promote(request.serialno, request.curlevel, request.raretype, request.stuffserialnos);
        return new()
        {
            result = (sbyte)result,
            serialno = request.serialno,
            curlevel = LevelOf(request.serialno),
            raretype = (sbyte)(Mine.Find(request.serialno)?.Rarity ?? 0),
            stuffserialnos = request.stuffserialnos,
        };
    }

    private protected T Reset<T>(rq_item_reset request) where T : rs_item_reset, new()
    {
        var result = Reset(request.serialno, request.curlevel, out var refund);
        var paid = Currencies(request.serialno);
        return new()
        {
            result = (sbyte)result,
            serialno = request.serialno,
            curlevel = LevelOf(request.serialno),
            propertytypes = paid,
            refundpropertys = [.. paid.Select(_ => refund)],
            propertys = Purse(paid),
        };
    }

    short LevelOf(long serial) => (short)(Mine.Find(serial)?.Level ?? 0);
    List<double> Purse(IEnumerable<sbyte> currencies) => [.. currencies.Select(type => Account.Has((CurrencyType)type))];

    /// <summary>The currencies that an item's levels cost; none for one that the player hasn't.</summary>
    List<sbyte> Currencies(long serial) =>
        Mine.Find(serial) is not { } item ? [] : [.. Known(item).LevelUpCurrencyType.Where(type => type != CurrencyType.NONE).Select(type => (sbyte)type)];

    PACKET_RESULT PutOn(int loadout, List<long> serials)
    {
        if (!Loadouts.Contains(loadout)) return eInvalidParam1;
        if (serials.Exists(serial => Mine.Find(serial) == null)) return eNotFound1;
        foreach (var item in serials.Select(serial => Mine.Find(serial)!))
        {
            var type = TypeOf(Known(item));
            foreach (var other in Mine.Items)
                if (other.IsWornIn(loadout) && TypeOf(Known(other)) == type) other.TakeOff(loadout);
            item.PutOn(loadout);
        }
        TellWorn();
        return eSUCCESS;
    }

    void TellWorn() => Visitor.Subject<Deeds>().Tell(QuestContentsType.EQUIPMENT_WORN, QuestContentsType.ARTIFACTS_WORN);

    PACKET_RESULT LevelUp(long serial, int level)
    {
        if (Mine.Find(serial) is not { } item) return eNotFound1;
        if (!IsUpToDate(item, level, item.Rarity)) return eNotMatch1;
        var known = Known(item);
        if (level >= known.PromotionMaxLevel[item.Rarity - 1]) return eCountExceeded1;
        var (currencies, price) = (Currencies(serial), LevelPrice(known.Grade, level));
        if (!currencies.TrueForAll(type => Account.Has((CurrencyType)type) >= K75MoneyModel.Stored((CurrencyType)type, price))) return eNotEnough1;
        foreach (var type in currencies) Account.Pay((CurrencyType)type, K75MoneyModel.Stored((CurrencyType)type, price));
        item.Level++;
        return eSUCCESS;
    }

    PACKET_RESULT Promote(long serial, int level, int rarity, List<long> materials)
    {
        if (Mine.Find(serial) is not { } item) return eNotFound1;
        if (!IsUpToDate(item, level, rarity)) return eNotMatch1;
        var known = Known(item);
        if (rarity >= known.MaxRarity) return eCountExceeded1;
        var (wanted, amounts) = (known.RequireUpgradeItem[rarity - 1], known.RequireUpgradeItemAmount[rarity - 1]);
        var used = materials.Distinct().Select(Mine.Find).OfType<HeldItem>().ToList();
        if (used.Count != wanted.Length || used.Count != materials.Count) return eNotFound1;
        for (var i = 0; i < wanted.Length; i++)
        {
            if (i < known.RequireFixedItemCount ? used[i] != item : !IsOfKind(Known(used[i]), wanted[i])) return eNotFound1;
            if (used[i].Spare < amounts[i]) return eNotEnough1;
        }
        foreach (var (material, amount) in used.Zip(amounts)) material.Count -= amount;
        item.Rarity++;
        return eSUCCESS;

        // Any of the type and of the grade that the table names.
        bool IsOfKind(UpgradableItem offered, int row) => TypeOf(offered) == TypeOf(known) && offered.Grade == Look(row)?.Grade;
    }

    PACKET_RESULT Reset(long serial, int level, out double refund)
    {
        refund = 0;
        if (Mine.Find(serial) is not { } item) return eNotFound1;
        if (!IsUpToDate(item, level, item.Rarity)) return eNotMatch1;
        if (level == 1) return eNotEnough1;
        refund = K75Formula.ResetRefund(level, paid => LevelPrice(Known(item).Grade, paid));
        foreach (var type in Currencies(serial)) Account.Refund((CurrencyType)type, K75MoneyModel.Stored((CurrencyType)type, refund));
        item.Level = 1;
        return eSUCCESS;
    }

    UpgradableItem Known(HeldItem item) => Look(item.Row) ?? throw new InvalidOperationException($"no table knows the item {item.Row}");

    /// <summary>Whether the client means the item as it is. One that has missed an answer is told how it stands.</summary>
    bool IsUpToDate(HeldItem item, int level, int rarity)
    {
        if ((item.Level, item.Rarity) == (level, rarity)) return true;
        Tell(item);
        return false;
    }
}
