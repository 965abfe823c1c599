namespace Hourgate.Game;

// Whether something may be done now. Where a player would wonder, he is told why not.
static partial class GeneralUtils
{
    /// <summary>Heroes are reborn on the stage only. Elsewhere the player is told so.</summary>
    public static bool IsRebirthPossible()
    {
        if (Journey.MainBattleType == K75BattleType.MainBattle) return true;
        Toast("173325");
        return false;
    }

    /// <summary>Other battles can't begin while the stage's own party comes or goes. Then the player is told so.</summary>
    public static bool IsBattleTransitionPossible()
    {
        if (MBattleScene.Instant is not { BattleTransitionTimer.isActive: true }) return true;
        Toast("121024");
        return false;
    }

    /// <summary>Whether a button was tapped too few seconds ago to count again.</summary>
    public static bool IsCoolTime(float time) => time < K75PAM.Instant.ButtonInputDelay;
}
