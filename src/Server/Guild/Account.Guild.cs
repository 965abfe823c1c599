namespace Hourgate.Server;

public sealed partial class Account
{
    /// <summary>When the player last left a guild by his own will.</summary>
    public Moment LeftGuildAt { get; set; }

    /// <summary>When the player last took coins from a guild. They are his, whichever it was.</summary>
    public Moment GuildCoinsAt { get; set; }
}
