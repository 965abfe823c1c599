using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>What can go wrong with a server, on request: for tests, and for whoever types it at the console.</summary>
public sealed class Mischief
{
    int cutNext;

    /// <summary>Seconds by which all answers come late.</summary>
    public double Delay { get; set; }

    /// <summary>How many of the next requests are refused, whatever they ask.</summary>
    public int RefuseNext { get; set; }

    /// <summary>How many of the next files from the web end half way.</summary>
    public int CutNext { get => cutNext; set => cutNext = value; }

    /// <summary>Whether this file ends half way. What tells of a patch (.php) is no file of it.</summary>
    internal bool Cuts(string path) => !path.EndsWith(".php", StringComparison.Ordinal) && cutNext > 0 && Interlocked.Decrement(ref cutNext) >= 0;

    internal bool Refuses(XProtocol request)
    {
        if (RefuseNext == 0 || request is rx_base_breath) return false;
        RefuseNext--;
        return true;
    }
}
