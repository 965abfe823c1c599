namespace Hourgate.Game;

/// <summary>The battle that never stops: the stages of the story.</summary>
public sealed class MBattleScene : MonoSingleton<MBattleScene>
{
    /// <summary>Runs while the party leaves a battle or enters one.</summary>
    public readonly ElapsedTimer BattleTransitionTimer = new();
}
