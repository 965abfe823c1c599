using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A knight who can join a party or leave it. It stands on the layout piece "recruit".</summary>
public sealed class RecruitView : UIViewBase
{
    // Bound by name from the layout piece.
    public KnightView? Portrait;
    public UISprite? Promotion, AreaIcon, AttackTypeIcon, AttackRangeIcon;
    public Node? Ban;

    public K75CharacterData? Knight => Portrait?.Knight;

    /// <param name="isBanned">He must stay at home, though he may be in the party.</param>
    public void SetData(K75CharacterData knight, bool isBanned)
    {
        if (knight.table is not { } row) return;
        Portrait?.SetData(knight);
        Promotion.Show(knight.promotionLv > 1);
        Promotion.SetSprite(GeneralUtils.GetCharRarityTextSprite(knight.promotionLv));
        AreaIcon.SetSprite(K75CharacterUtil.GetCharacterAreaSpriteName(row.Area, isBasic: true));
        AttackTypeIcon.SetSprite(K75CharacterUtil.GetCharacterAttackTypeSpriteName(row));
        AttackRangeIcon.SetSprite(K75CharacterUtil.GetCharacterAttackRangeTypeSpriteName(row));
        Ban.Show(isBanned);
    }
}
