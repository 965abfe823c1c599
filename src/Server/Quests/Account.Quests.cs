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

    /// <summary>How often a knight has come. Those of a beginner were there without a call.</summary>
    internal int TimesCome(int knight) => KnightCalls.GetValueOrDefault(knight) + (beginners.Contains(knight) ? 1 : 0);
}
