/*
 * Fills one entry in a list of awakenings with the level and rune limits that go with the given
 * awakening, and marks it as done once the knight has come that far. An entry beyond the highest
 * awakening hides itself.
 */
using Hourgate.Engine;
using static Hourgate.Game.K75CharacterUtil;

namespace Hourgate.Game;

/// <summary>What one awakening of a knight brings. It stands on the layout piece "awakening".</summary>
public sealed class AwakeKnightEffectView : UIViewBase
{
    // Bound by name from the layout piece.
    public UILabel? Title, AwakenGradeLabel, AwakeEffectLabel, RuneLabel, MedalBonusLabel, AdditionalBonusLabel;
    public Node? Done;

    public void SetData(K75CharacterData knight, int awakening)
    {
        this.Show(awakening <= K75PAM.Instant.KnightMaxAwakeLevel);
        Done.Show(knight.awakeningLv >= awakening);
        Title.SetText(K75Text.Get("630051", awakening));
        AwakenGradeLabel.SetText(K75Text.Get("1300011", GetCurrentAwakeningMaxLevel(knight, awakening)));
        AwakeEffectLabel.SetText(K75Text.Get("630026"));
        RuneLabel.SetText(K75Text.Get("631008", GetCurrentRuneMax(knight, awakening)));
        MedalBonusLabel.SetText(K75Text.Get("31107", K75PAM.Instant.AwakeIncreaseMedalRate));
        AdditionalBonusLabel.SetText(K75Text.Get("31109"));
        // Only the first awakening can show this, and only if promotion 2 carries the fivefold
        // game speed. If no effect is found, the comparison is false.
        AdditionalBonusLabel.Show(awakening == 1 && CSysEffect_Manager.Instance.GetInfo(knight.Promotions?.At(2)?.SysEffect ?? 0)?.SysType == SysEffectType.INCREASE_GAME_SPEED_5X);
    }
}
