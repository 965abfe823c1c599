using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    /// <summary>
    /// The tickets of battles that have begun and not ended, and whether each is good once more: the line may have broken
    /// before the player heard that he was let in.
    /// </summary>
    public Dictionary<CurrencyType, bool> Visits { get; set; } = [];

    /// <summary>
    /// What the player is told that he has. A ticket that is good once more is among it, but not in his purse: there it could
    /// keep the next one from coming.
    /// </summary>
    public double CanUse(CurrencyType type) => Has(type) + (Visits.GetValueOrDefault(type) ? 1 : 0);

    /// <summary>Lets the player in for a ticket, or for the one that he has paid already; false if he has neither.</summary>
    internal bool Enter(CurrencyType ticket)
    {
        if (!Visits.ContainsKey(ticket) && !Pay(ticket, 1)) return false;
        Visits[ticket] = false;
        return true;
    }

    /// <summary>The battle has ended, and its ticket is used up.</summary>
    internal void Leave(CurrencyType ticket) => Visits.Remove(ticket);

    /// <summary>The player comes back. If a battle goes on for him all the same, its end uses the ticket up.</summary>
    internal void RenewVisits()
    {
        foreach (var ticket in Visits.Keys.ToArray()) RenewVisit(ticket);
    }

    internal void RenewVisit(CurrencyType ticket)
    {
        if (Visits.ContainsKey(ticket)) Visits[ticket] = true;
    }
}
