using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Cuts into the battle of the stage when something great happens: a skill, an entrance, a boss.</summary>
public sealed class SkillEventManager : Component
{
    public enum EventType { Skill, Spawn, SpecialSkill, ExSpecialSkill, Boss }

    /// <param name="index">Of the row that knows the cut-in: a character, a special skill, or for bosses the cut-in itself.</param>
    public void OnEvent(EventType eventType, int index) { }
}
