using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    /// <summary>
    /// Seconds after which it is sure that somebody who still speaks has heard that he was let in. A client tells of its gold every
    /// few seconds, in battles too.
    /// </summary>
    const int Doubt = 10;

    /// <summary>
    /// The tickets of battles that the player may not have heard of, since the line may have broken at the door, and whether each is
    /// good once more.
    /// </summary>
    public Dictionary<CurrencyType, bool> Visits { get; set; } = [];

    /// <summary>When the player was last let in. What pays twice on some days goes by that.</summary>
    public Moment EnteredAt { get; set; }

    /// <summary>
    /// What the player is told that he has. A ticket that is good once more is among it, but not in his purse: there it could
    /// keep the next one from coming.
    /// </summary>
    public double CanUse(CurrencyType type) => Has(type) + (Visits.GetValueOrDefault(type) ? 1 : 0);

    /// <summary>Lets the player in for a ticket, or for the one that he has paid already; false if he has neither.</summary>
    internal bool Enter(CurrencyType ticket)
    {
        if (!Visits.ContainsKey(ticket) && !Pay(ticket, 1)) return false;
        (Visits[ticket], EnteredAt) = (false, now);
        return true;
    }

    /// <summary>The player says something. If that is long after the door he fights, and whatever ends his battle, its ticket is used up.</summary>
    internal void Hear()
    {
        if (now < EnteredAt + Doubt) return;
        foreach (var (ticket, isGood) in Visits)
            if (!isGood) Visits.Remove(ticket);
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
