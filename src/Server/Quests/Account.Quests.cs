using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    /// <summary>How often the player has done what quests count, in all his lives.</summary>
    public Dictionary<QuestContentsType, int> Deeds { get; set; } = [];

    /// <summary>Epic quests and those for levels whose reward the player has had, and missions.</summary>
    public HashSet<int> PaidQuests { get; set; } = [];
    public HashSet<int> PaidMissions { get; set; } = [];

    /// <summary>How often each knight has answered a call, by row. Collecting events ask for it.</summary>
    public Dictionary<int, int> KnightCalls { get; set; } = [];

    /// <summary>The quests of the last day on which the player did anything for one.</summary>
    public DayOfQuests DailyQuests { get; set; } = new();

    internal DayOfQuests QuestsOf(long day) => DailyQuests.Day == day ? DailyQuests : DailyQuests = new() { Day = day };
}

/// <summary>How far the quests of one day are.</summary>
public sealed class DayOfQuests
{
    public long Day { get; set; }

    // By their rows.
    public Dictionary<int, int> Counts { get; set; } = [];
    public HashSet<int> Paid { get; set; } = [];
}
