namespace Hourgate.Game;

/// <summary>What a kind of dungeons, the tower or a duel takes at the door: tickets, which come with time.</summary>
public sealed class DungeonTimer(CurrencyType ticket)
{
    Deadline next; // when another one comes
    bool isAwaited;

    public CurrencyType Ticket => ticket;

    /// <summary>How many the player has.</summary>
    public int RemainEntryCount => Math.Max(0, (int)Money.GetValue(ticket));

    /// <summary>So many come by themselves; more can be won or bought.</summary>
    public int MaxCount => ticket switch
    {
        CurrencyType.PT_DUNGEON_TICKET_SOUL => K75PAM.Instant.SpecialMissionTicketMaxRefreshCount,
        CurrencyType.PT_DST_CHALLENGE => K75PAM.Instant.DGodTicketMaxRefreshCount,
        CurrencyType.PT_PVP_CHALLENGE => K75PAM.Instant.MaxPvpRefreshCount,
        _ => K75PAM.Instant.DungeonTicketMaxRefreshCount,
    };

    /// <summary>Seconds until the next one; 0 if none is on its way.</summary>
    public double RemainEntryRefreshTime => next.Left;

    /// <summary>Whether one more must have come, of which the server hasn't told yet.</summary>
    public bool IsDue => isAwaited && next.Left <= 0;

    /// <summary>How many can still be bought today, and for how many diamonds.</summary>
    public int RemainPurchaseCount { get; internal set; }
    public int Challengebuycost { get; internal set; }

    internal void SetTimeValue(CurrencyData known)
    {
        SetTimeValue(known.RemainTime);
        RemainPurchaseCount = known.RemainBuyCount;
    }

    internal void SetTimeValue(long seconds) => (next.Left, isAwaited) = (seconds, seconds > 0);
}
