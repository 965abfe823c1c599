using Hourgate.Engine;
using static Hourgate.Game.K75CharacterUtil;

namespace Hourgate.Game;

/// <summary>Who a character is and how it fights. It stands on the layout piece "traits", or on a grid of the same names.</summary>
public sealed class TraitsView : UIViewBase
{
    // Bound by name from the layout.
    public UISprite? charAreaSprite, charAttackTypeSprite, charAttackRangeTypeSprite, charPositionTypeSprite;
    public UILabel? charAreaLabel, charAttackTypeLabel, charAttackRangeLabel, charPositionTypeLabel;

    public void SetData(BS_BASE_CHARACTER row)
    {
        charAreaSprite.SetSprite(GetCharacterAreaSpriteName(row.Area, isBasic: false));
        charAreaLabel.SetText(GeneralUtils.CharAreaName(row.Area));
        charAttackTypeSprite.SetSprite(GetCharacterAttackTypeSpriteName(row));
        charAttackTypeLabel.SetText(GetCharacterAttackTypeString(row));
        charAttackRangeTypeSprite.SetSprite(GetCharacterAttackRangeTypeSpriteName(row));
        charAttackRangeLabel.SetText(GetCharacterAttackRangeTypeString(row));
        charPositionTypeSprite.SetSprite(GetCharacterPostionTypeSpriteName(row));
        charPositionTypeLabel.SetText(GetCharacterPostionTypeString(row));
    }
}
