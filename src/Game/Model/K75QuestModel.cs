using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Quests of the day and of a lifetime.</summary>
public sealed class K75QuestModel : K75Model
{
    /// <summary>The quests have changed: whether a reward of the day's or a lifetime's waits, and one for a level of the hero.</summary>
    public readonly Handlers<bool, bool> onQuestAchievement = new();

    public void OnResponseQuestList(rs_quest_list answer) => NotYet(answer);
    public void OnResponseQuestUpdate(rs_quest_update answer) => NotYet(answer);
    public void OnResponseQuestReward(rs_quest_reward answer) => NotYet(answer);
}
