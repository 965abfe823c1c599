using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    public Inventory Equipment { get; set; } = new();
    public Inventory Artifacts { get; set; } = new();
    public List<HeldRune> Runes { get; set; } = [];

    /// <summary>The levels of secret files, by row. A file that isn't here has the first.</summary>
    public Dictionary<int, int> SecretFiles { get; set; } = [];

    /// <summary>How long summons that are free at times make the player wait, by row. One that isn't here is free.</summary>
    public Dictionary<int, Term> SummonWaits { get; set; } = [];
}

/// <summary>What a player has of equipment, or of artifacts.</summary>
public sealed class Inventory
{
    public List<HeldItem> Items { get; set; } = [];

    /// <summary>The loadout in use.</summary>
    public int Loadout { get; set; }

    internal HeldItem? Find(long serial) => Items.Find(item => item.Serial == serial);

    /// <summary>Adds a copy, or the first one.</summary>
    public HeldItem Add(int row)
    {
        var item = Items.Find(item => item.Row == row);
        // Nothing ever leaves, so the next number is free.
        if (item == null) Items.Add(item = new() { Serial = Items.Count + 1, Row = row, Level = 1, Rarity = 1 });
        item.Count++;
        return item;
    }
}

/// <summary>An item with all its copies.</summary>
public sealed class HeldItem
{
    public long Serial { get; set; }
    public int Row { get; set; }
    public int Level { get; set; }

    /// <summary>1 before the first promotion.</summary>
    public int Rarity { get; set; }

    /// <summary>The item itself too, which promotions never take.</summary>
    public int Count { get; set; }

    /// <summary>Where it is worn, a bit a loadout.</summary>
    public int WornIn { get; set; }

    internal int Spare => Count - 1;
    internal bool IsWornIn(int loadout) => (WornIn >> loadout & 1) != 0;
    internal void PutOn(int loadout) => WornIn |= 1 << loadout;
    internal void TakeOff(int loadout) => WornIn &= ~(1 << loadout);
}

/// <summary>A rune with all copies that no knight wears.</summary>
public sealed class HeldRune
{
    public long Serial { get; set; }
    public int Row { get; set; }
    public int Count { get; set; }

    internal BS_BASE_RUNE_INFO Info => CRuneInfo_Manager.Instance.GetInfo(Row) ?? throw new InvalidOperationException($"no table knows the rune {Row}");
}
