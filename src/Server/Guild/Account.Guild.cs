namespace Hourgate.Server;

public sealed partial class Account
{
    /// <summary>When the player last left a guild by his own will.</summary>
    public Moment LeftGuildAt { get; set; }

    /// <summary>When the player last took coins from a guild. They are his, whichever it was.</summary>
    public Moment GuildCoinsAt { get; set; }

    /// <summary>The day on which the player last logged in. The first time on each, his guild hears of it.</summary>
    public long GreetedOn { get; set; }
}
