namespace Hourgate.Game;

/// <summary>How the server fares that has the player's own accounts: the game runs it on the side.</summary>
public sealed class OwnServer
{
    /// <summary>That failure which passes only when the player starts another game.</summary>
    public const string KeptByNewer = "server.newer";

    /// <summary>The folder of these accounts.</summary>
    public string Accounts { get; set; } = "";

    /// <summary>False while it is still opening.</summary>
    public bool IsOpen { get; set; } = true;

    /// <summary>The text that says why it couldn't open, and may name that folder. It goes on trying.</summary>
    public string? Failure { get; set; }

    /// <summary>Whether it still runs where the client connects to. Any other on its port would be told what opens the accounts.</summary>
    public Func<bool> IsThere { get; set; } = static () => true;
}
