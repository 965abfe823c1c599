/*
 * Plays a before-and-after scene for a knight who has gone up a step. SetData keeps the knight and
 * his former totals, writes the figures and starts Transform, a routine that shows the old form,
 * waits, and brings in the new one. ShowWorth sets the kept totals against the present stats, and
 * runs again on each buff event while the popup is enabled. A subclass changes the texts through
 * ShowStep and the earlier form through FormBefore.
 */
using Hourgate.Engine;
using static Hourgate.Game.K75CharacterUtil;

namespace Hourgate.Game;

/// <summary>Celebrates a promotion: the knight steps out as what he has become, and shows what he is worth now.</summary>
public class UI_PopupSuccessPromotion : UI_PopupBase
{
    const float Farewell = 0.7f; // to the one he was

    // Bound by name from the layout.
    public UISpineCharacterController? OldSelf, NewSelf;
    public Node? Light, upGradeLabelObj;
    public UIEffectPlayer? promoBackEffectPlayer, promoFrontEffectPlayer;
    public GradeManager? gradeManager;
    public UILabel? nameLabel, promoNoticeLabel, promoSkillLabel;
    public UISprite? Badge;
    public ChangeView? Attack, Health, MaxLevel;

    K75CharacterData? charData;
    (BigDecimal Damage, BigDecimal Hp) before;
    Routine? course;

    /// <summary>
    /// The knight must already carry the new step, since ShowStep and FormBefore count back from
    /// it. His old totals come from the caller because mainStat holds the present ones.
    /// </summary>
    public void SetData(K75CharacterData knight, BigDecimal prevTotalDamage, BigDecimal prevTotalHP)
    {
        (charData, before) = (knight, (prevTotalDamage, prevTotalHP));
        nameLabel.SetText(K75Text.Get(knight.table?.LocalNameIndex ?? 0));
        ShowWorth();
        ShowStep(knight);
        // Two routines at once would switch the same nodes against each other.
        course?.Stop();
        course = Run(Transform(knight));
    }

    protected override void OnEnableUI() =>
        // What his gift does for himself is reckoned after the answer.
        Events.Add(Characters.ml_update_Buff, (_, _) => ShowWorth());

    protected override void OnDisableUI()
    {
        course?.Stop();
        charData = null;
    }

    /// <summary>What the step is called, and what it has brought besides.</summary>
    protected virtual void ShowStep(K75CharacterData knight)
    {
        var rank = knight.promotionLv;
        Badge.SetSprite(GeneralUtils.GetCharRarityTextSprite(rank));
        promoNoticeLabel.SetText(RankView.WordOf(rank));
        promoSkillLabel.SetText(GetPromoInfoByPromoLevel(knight, rank) is { } step ? DescribePromotion(step) : "");
        MaxLevel?.SetData($"{GetCurrentPromotionMaxLevelByPromoLevel(knight, rank - 1):n0}", $"{GetCurrentPromotionMaxLevelByPromoLevel(knight, rank):n0}");
    }

    /// <summary>The form in which he was before, of which some steps make no other.</summary>
    protected virtual BS_BASE_CHARACTER FormBefore(K75CharacterData knight) => GetForm(GetOriginKnightTable(knight.table!), knight.promotionLv - 1, 0);

    void ShowWorth()
    {
        // The buff event may come before SetData has named a knight; there is nothing to compare
        // then.
        if (charData is not { mainStat: var now }) return;
        Attack?.SetData(Write(before.Damage), Write(now.totalDamage));
        Health?.SetData(Write(before.Hp), Write(now.totalHp));

        static string Write(BigDecimal amount) => K75CommonUtil.GetUIDisplay1000Mark(amount, DamagePointType.Point2, needOnlyNaturalNum: true);
    }

    IEnumerator<Wait> Transform(K75CharacterData knight)
    {
        var old = FormBefore(knight);
        // Where the step leads to no other form, both are the same row, and upGradeLabelObj stays
        // hidden after the swap.
        var isNewLook = old != knight.table;
        OldSelf?.SetSpineCharacter(K75TableUtil.Instant.dicAllCharacters[old.Index]);
        NewSelf?.SetSpineCharacter(knight);
        gradeManager?.SetGrade_byGridTable(old.Rank);
        OldSelf.Show();
        NewSelf.Show(false);
        Badge.Show(false);
        upGradeLabelObj.Show(false);
        // Off and on again, so that a light left on by an earlier run starts anew.
        Light.Show(false);
        Light.Show();
        yield return Wait.Seconds(Farewell);

        OldSelf.Show(false);
        NewSelf.Show();
        NewSelf?.Play("victory");
        gradeManager?.SetGrade_byGridTable(knight.grade);
        Badge.Show();
        upGradeLabelObj.Show(isNewLook);
        promoBackEffectPlayer?.PlayEffect();
        promoFrontEffectPlayer?.PlayEffect();
        GeneralUtils.PlayUpgradePromotionSound(1);
        foreach (var change in new[] { Attack, Health, MaxLevel }) change?.To?.Node.GetOrAdd<UIScaleEffecter>().Play();
    }
}
