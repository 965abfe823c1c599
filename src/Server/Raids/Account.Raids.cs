using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    public Parties RaidDecks { get; set; } = new();
    public RaidTickets RaidTickets { get; set; } = new();

    /// <summary>The battle that the player fights in a raid, or has fought last.</summary>
    public RaidBattle RaidBattle { get; set; } = new();

    /// <summary>Seconds for which the raid stones that the player finds are still two each.</summary>
    internal int StoneFeverLeft(long now) => (int)SecondsLeft(CShop_Manager.Instance.GetInfo(Products.StoneFever)!, now);

    /// <summary>Members can do nothing else with raid stones. For each of them, the rest of the guild gives ten.</summary>
    internal double[] GivenRaidStones =>
        [.. new[] { CurrencyType.PT_RAID_STONE1, CurrencyType.PT_RAID_STONE2, CurrencyType.PT_RAID_STONE3 }.Select(stone => 11 * Spent.GetValueOrDefault(stone))];
}

/// <summary>The tickets for raids.</summary>
public sealed class RaidTickets
{
    const int First = 3, Seconds = 3600;

    public int Raid { get; set; }
    public int Count { get; set; }

    /// <summary>How often the player has fought there.</summary>
    public int Fights { get; set; }

    /// <summary>When the last one came.</summary>
    public Moment CameAt { get; set; }

    /// <summary>How many have come to everybody, so many seconds after a raid was opened.</summary>
    internal static double By(long seconds) => First + seconds / (double)Seconds;

    internal int SecondsToNext(long now) => Count >= K75RaidModel.MAX_RAID_TICKET_COUNT ? 0 : (int)Math.Clamp(CameAt + Seconds - now, 1, Seconds);

    /// <summary>Adds what has come by now. A raid brings new ones to those who were members as it was opened; others have what they bring along.</summary>
    /// <param name="since">From when on it brings them, however late somebody looks.</param>
    internal void Grow(Raid raid, long since, long joinedAt, long now)
    {
        if (Raid == 0 || Raid != raid.Serial && raid.OpenedAt >= joinedAt) (Count, CameAt) = (First, Math.Max(since, joinedAt));
        if (Raid != raid.Serial) (Raid, Fights) = (raid.Serial, 0);
        var grown = (int)((now - CameAt) / Seconds);
        CameAt += grown * Seconds;
        Count = Math.Max(Count, Math.Min(Count + grown, K75RaidModel.MAX_RAID_TICKET_COUNT));
        if (Count >= K75RaidModel.MAX_RAID_TICKET_COUNT) CameAt = now;
    }
}

public sealed class RaidBattle
{
    public int Raid { get; set; }

    /// <summary>Whether the client has said anything of it. Who hasn't even heard that he was let in needs no second ticket.</summary>
    public bool HasBegun { get; set; }
    public bool HasEnded { get; set; }

    /// <summary>Whether the boss has fallen, by whose hand ever.</summary>
    public bool IsWon { get; set; }

    /// <summary>The guild coins that it has paid.</summary>
    public int Coins { get; set; }

    /// <summary>Points for upgrades, with the part of the next one.</summary>
    public double Points { get; set; }
    public int[] Upgrades { get; set; } = new int[3];
}
