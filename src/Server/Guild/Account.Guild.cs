namespace Hourgate.Server;

public sealed partial class Account
{
    /// <summary>When the player last left a guild by his own will.</summary>
    public long LeftGuildAt { get; set; }

    /// <summary>When the player last took coins from a guild. They are his, whichever it was.</summary>
    public long GuildCoinsAt { get; set; }

    /// <summary>The last week of the guild ranking that has paid him.</summary>
    public long GuildWeekPaid { get; set; }
}
