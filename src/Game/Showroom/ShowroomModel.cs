using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Somebody or something that gets better for gold.</summary>
public sealed class Trade(string name, string icon, double price, double growth, int level = 0)
{
    public string Name => name;
    public string Icon => icon;
    public int Level { get; internal set; } = level;
    public double Price => price * Math.Pow(growth, Level);
}

/// <summary>What the player of the showroom has: gold, workshops, and many helpers for hire.</summary>
public sealed class ShowroomModel : ScriptSingleton<ShowroomModel>
{
    static readonly string[] First = ["Rowan", "Mirel", "Elwin", "Tilda", "Bram", "Isolde", "Corvin", "Wren", "Odo", "Sable"];
    static readonly string[] Last = ["of the river", "the Quiet", "Lanternhand", "of Nine Hills", "the Late", "Gatewright", "Thistlecoat"];

    public IReadOnlyList<Trade> Works { get; } =
    [
        new("Riverside pottery", "vase", 900, 1.03, 148), new("Old smithy", "hammer", 1800, 1.03, 121), new("Potion cellar", "potion", 2700, 1.03, 96),
        new("Story library", "book", 3600, 1.03, 40), new("Jeweller's loft", "ring", 4500, 1.03, 12), new("Fletcher's yard", "bow", 5400, 1.03, 3),
        new("Tower of lamps", "staff", 6300, 1.03, 1), new("Cobbler's corner", "boots", 7200, 1.03),
    ];

    public IReadOnlyList<Trade> Helpers { get; } =
        [.. Enumerable.Range(0, 10_000).Select(n => new Trade($"{First[n % First.Length]} {Last[n % Last.Length]}", "helmet", 500 * (1 + n % 50), 1.2))];

    public double Gold { get; private set; } = 1_240_000;

    /// <summary>There is more or less gold than before, or a trade has another level.</summary>
    public readonly Handlers Changed = new();

    public void Earn(double amount)
    {
        Gold += amount;
        Changed.Call(this);
    }

    /// <summary>Raises a trade by a level; answers whether there was gold enough.</summary>
    public bool Raise(Trade trade)
    {
        if (Gold < trade.Price) return false;
        Gold -= trade.Price;
        trade.Level++;
        Changed.Call(this);
        return true;
    }
}
