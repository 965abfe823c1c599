using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A knight who may go into raids. It stands on the layout piece "raid-knight".</summary>
public sealed class RaidCharacterFrame : UIViewBase
{
    // Bound by name from the layout piece.
    public KnightView? Portrait;
    public UISprite? AreaIcon, AttackRangeIcon, AttackTypeIcon, Promotion, PartyBtn;
    public Node? BanObj;

    /// <summary>Whom the player has just tapped.</summary>
    public static K75CharacterData? Tapped => UIButton.Current?.Node.GetAbove<RaidCharacterFrame>()?.Portrait?.Knight;

    /// <param name="joins">What a tap does: he joins the party, or leaves it.</param>
    public void SetCharacterData(K75CharacterData knight, bool joins)
    {
        if (knight.table is not { } row) return;
        Portrait?.SetData(knight);
        // It counts there, unlike levels.
        Promotion.Show(knight.promotionLv > 1);
        Promotion.SetSprite(GeneralUtils.GetCharRarityTextSprite(knight.promotionLv));
        AreaIcon.SetSprite(K75CharacterUtil.GetCharacterAreaSpriteName(row.Area, isBasic: true));
        AttackRangeIcon.SetSprite(K75CharacterUtil.GetCharacterAttackRangeTypeSpriteName(row));
        AttackTypeIcon.SetSprite(K75CharacterUtil.GetCharacterAttackTypeSpriteName(row));
        PartyBtn.SetSprite(joins ? "plus" : "minus");
        BanObj.Show(K75ModelManager.Instant.mlRaid.IsBanned(knight));
    }
}
