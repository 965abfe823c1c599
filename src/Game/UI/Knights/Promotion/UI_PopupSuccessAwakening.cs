/*
 * Swaps the promotion celebration's texts and earlier form for those of an awakening; the base
 * class runs everything else.
 */
using Hourgate.Engine;
using static Hourgate.Game.K75CharacterUtil;

namespace Hourgate.Game;

/// <summary>Celebrates an awakening.</summary>
public sealed class UI_PopupSuccessAwakening : UI_PopupSuccessPromotion
{
    protected override void ShowStep(K75CharacterData knight)
    {
        var step = knight.awakeningLv;
        promoNoticeLabel.SetText($"+{step - 1} > +{step}");
        promoSkillLabel.SetText(K75Text.Get("631008", GetCurrentRuneMax(knight, step)));
        // The first awakening has none before it, so its old cap comes from the promotion; at step
        // 3 it is that of awakening 2.
        var highest = step == 1 ? GetCurrentPromotionMaxLevelByPromoLevel(knight, knight.promotionLv) : GetCurrentAwakeningMaxLevel(knight, step - 1);
        MaxLevel?.SetData($"{highest:n0}", $"{GetCurrentAwakeningMaxLevel(knight, step):n0}");
    }

    protected override BS_BASE_CHARACTER FormBefore(K75CharacterData knight) => GetForm(GetOriginKnightTable(knight.table!), knight.promotionLv, knight.awakeningLv - 1);
}
