using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    public List<Mail> Mailbox { get; set; } = [];

    /// <summary>The number of the last mail that came.</summary>
    public long LastMail { get; set; }
}

/// <summary>Something that the player can take out of his mailbox.</summary>
public sealed class Mail
{
    public long Id { get; set; }
    public MailType Kind { get; set; }

    /// <summary>The currency, or the row in the table of that kind.</summary>
    public int What { get; set; }
    public double Amount { get; set; }

    /// <summary>The key of what it is called.</summary>
    public string Title { get; set; } = "";

    /// <summary>The key of who sends it and what for, perhaps with something to put in: "mail.day//3".</summary>
    public string Message { get; set; } = "";
    public Moment SentAt { get; set; }
}
