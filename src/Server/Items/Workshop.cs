using Hourgate.Game;
using static Hourgate.Game.PACKET_RESULT;

namespace Hourgate.Server;

/// <summary>How equipment and artifacts are worn and grow. What they are is all that differs between the two.</summary>
abstract class Workshop : Answers
{
    /// <summary>The part of the levels' price that a reset gives back.</summary>
    const double Refund = 0.5;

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
    private protected List<long> Worn(int loadout) => !Loadouts.Contains(loadout) ? [] : [.. Mine.Items.Where(item => item.IsWornIn(loadout)).Select(item => item.Serial)];
    private protected short LevelOf(long serial) => (short)(Mine.Find(serial)?.Level ?? 0);
    private protected List<double> Purse(IEnumerable<sbyte> currencies) => [.. currencies.Select(type => Account.Has((CurrencyType)type))];

    /// <summary>The currencies that an item's levels cost; none for one that the player hasn't.</summary>
    private protected List<sbyte> Currencies(long serial) =>
        Mine.Find(serial) is not { } item ? [] : [.. Known(item).LevelUpCurrencyType.Where(type => type != CurrencyType.NONE).Select(type => (sbyte)type)];

    private protected PACKET_RESULT PutOn(int loadout, List<long> serials)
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
        return eSUCCESS;
    }

    private protected sbyte Use(int loadout)
    {
        if (Loadouts.Contains(loadout)) Mine.Loadout = loadout;
        return (sbyte)Mine.Loadout;
    }

    private protected PACKET_RESULT LevelUp(long serial, int level)
    {
        if (Mine.Find(serial) is not { } item) return eNotFound1;
        if (!IsUpToDate(item, level, item.Rarity)) return eNotMatch1;
        var known = Known(item);
        if (level >= known.PromotionMaxLevel[item.Rarity - 1]) return eCountExceeded1;
        var (currencies, price) = (Currencies(serial), LevelPrice(known.Grade, level));
        if (!currencies.TrueForAll(type => Account.Has((CurrencyType)type) >= price)) return eNotEnough1;
        foreach (var type in currencies) Account.Pay((CurrencyType)type, price);
        item.Level++;
        return eSUCCESS;
    }

    private protected PACKET_RESULT Promote(long serial, int level, int rarity, List<long> materials)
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

    private protected PACKET_RESULT Reset(long serial, int level, out double refund)
    {
        refund = 0;
        if (Mine.Find(serial) is not { } item) return eNotFound1;
        if (!IsUpToDate(item, level, item.Rarity)) return eNotMatch1;
        if (level == 1) return eNotEnough1;
        refund = Refund * Enumerable.Range(1, level - 1).Sum(paid => LevelPrice(Known(item).Grade, paid));
        foreach (var type in Currencies(serial)) Account.Refund((CurrencyType)type, refund);
        item.Level = 1;
        return eSUCCESS;
    }

    UpgradableItem Known(HeldItem item) => Look(item.Row) ?? throw new InvalidDataException($"no table knows the item {item.Row}");

    /// <summary>Whether the client means the item as it is. One that has missed an answer is told how it stands.</summary>
    bool IsUpToDate(HeldItem item, int level, int rarity)
    {
        if ((item.Level, item.Rarity) == (level, rarity)) return true;
        Tell(item);
        return false;
    }
}
