using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>What a player has done and had on one day, as far as the day pays for it or limits it.</summary>
public sealed class PlayedDay : DiaryPage
{
    /// <summary>Whether he has taken the calendar's gift.</summary>
    public bool HasAttended { get; set; }

    public int Rebirths { get; set; }

    /// <summary>The tickets that he has bought one by one.</summary>
    public Dictionary<CurrencyType, int> Bought { get; set; } = [];
    public int RaidTicketsBought { get; set; }

    /// <summary>The knights whose echoes haunt the missions.</summary>
    public Dictionary<int, int> Echoes { get; set; } = [];

    // Quests, by their rows.
    public Dictionary<int, int> QuestCounts { get; set; } = [];
    public HashSet<int> PaidQuests { get; set; } = [];
}

public sealed partial class Account
{
    /// <summary>The last few days on which the player did something that counts by the day.</summary>
    public Diary<PlayedDay> DaysPlayed { get; set; } = new();
}
