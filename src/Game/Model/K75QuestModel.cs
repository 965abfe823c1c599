namespace Hourgate.Game;

/// <summary>Quests of the day and of a lifetime.</summary>
public sealed class K75QuestModel : K75Model
{
}
