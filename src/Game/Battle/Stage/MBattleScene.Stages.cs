namespace Hourgate.Game;

// What a won stage brings: the next one, or one beyond it.
public sealed partial class MBattleScene
{
    void WinStage()
    {
        var stage = Journey.PlayStage;
        // Nobody leaps beyond the end of the road, or skips a boss.
        if (stage >= K75PAM.Instant.MBMaxStageCount) Journey.IncPlayStage(1);
        else if (!Journey.IsBossFloor() && stage / K75GameModel.StretchLength == (stage + 2) / K75GameModel.StretchLength && ProcJumpStage(2)) Journey.IncPlayStage(3);
        else Journey.IncPlayStage((stage + 1) % K75GameModel.StretchLength != 0 && ProcJumpStage(1) ? 2 : 1);

        var speed = Characters.KnightSysSpeed5xEffectInfo;
        if (!speed.IsContainSysSpeedEffectKnight || !Comes(speed.ProbabilityValue)) return;
        if (speed.IsAwakening) Journey.ProcGameSpeed6X(); else Journey.ProcGameSpeed5X();
        K75UIActionManager.Instant.skill_gamespeed5x.Call(this);
        ReferenceManager.Instant.GameSpeed5X.Call(this);
    }

    /// <summary>Whether a knight of the party leads past so many stages.</summary>
    bool ProcJumpStage(int stages)
    {
        foreach (var knight in Characters.Known(Characters.ActiveParty))
        {
            if (knight.StageJump is not { Percent: > 0 } jump || jump.Stages != stages || !Comes(jump.Percent)) continue;
            K75UIActionManager.Instant.character_skill_mainstage_skip.Call(this, knight, stages);
            ReferenceManager.Instant.SkipStage.Call(this, knight);
            return true;
        }
        return false;
    }

    static bool Comes(float percent) => Entities.Chance.NextSingle() * 100 < percent;
}
