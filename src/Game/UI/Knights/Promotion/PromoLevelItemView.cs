using Hourgate.Engine;
using static Hourgate.Game.K75CharacterUtil;

namespace Hourgate.Game;

/// <summary>What one promotion of a knight brings; the first entry is the knight before all of them.</summary>
public sealed class PromoLevelItemView : UIViewBase
{
    // Bound by name from the layout.
    public RankView? Rank;
    public UILabel? maxLevelLabel, promoEffectLabel, promoSkillLabel;
    public Node? Done, Current;

    public void SetData(K75CharacterData knight, int promotionLv)
    {
        Done.Show(knight.promotionLv >= promotionLv);
        Current.Show(knight.promotionLv == promotionLv);
        Rank?.SetData(promotionLv);
        maxLevelLabel.SetText(K75Text.Get("1300011", GetCurrentPromotionMaxLevelByPromoLevel(knight, promotionLv)));
        promoEffectLabel.SetText(K75Text.Get("143026", GetSkillPercent(knight, promotionLv)));
        var gift = GetPromoInfoByPromoLevel(knight, promotionLv) is { } step ? DescribePromotion(step) : K75Text.Get("promotion.first");
        if (promotionLv == 2) gift = $"{gift}\n{K75Text.Get("promotion.look")}";
        // The last one of the greatest knights.
        if (promotionLv == K75PAM.Instant.PromoMaxLevel_5s) gift = $"{gift}, {K75Text.Get("31107", K75PAM.Instant.PromoMythGradeRebirthMedalPercent)}";
        promoSkillLabel.SetText(gift);
    }
}
