using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Somebody or something that gets better for gold.</summary>
public sealed class Trade(string name, string icon, double price, double growth)
{
    public string Name => name;
    public string Icon => icon;
    public int Level { get; internal set; }
    public double Price => price * Math.Pow(growth, Level);
}

/// <summary>What the player of the showroom has: gold, and many helpers for hire.</summary>
public sealed class ShowroomModel : ScriptSingleton<ShowroomModel>
{
    static readonly string[] First = ["Rowan", "Mirel", "Elwin", "Tilda", "Bram", "Isolde", "Corvin", "Wren", "Odo", "Sable"];
    static readonly string[] Last = ["of the river", "the Quiet", "Lanternhand", "of Nine Hills", "the Late", "Gatewright", "Thistlecoat"];

    public IReadOnlyList<Trade> Helpers { get; } =
        [.. Enumerable.Range(0, 10_000).Select(n => new Trade($"{First[n % First.Length]} {Last[n % Last.Length]}", "helmet", 500 * (1 + n % 50), 1.2))];

    public double Gold { get; private set; } = 1_240_000;

    /// <summary>There is more or less gold than before, or a trade has another level.</summary>
    public readonly Handlers Changed = new();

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
