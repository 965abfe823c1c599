using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A place in a party that fights a duel: who has it, and whether he has fallen. It stands on the layout piece "duellist".</summary>
public sealed class PvPCharacterFrame : UIViewBase
{
    // Bound by name from the layout piece.
    public KnightView? Portrait;
    public UISprite? rarityIcon;
    public Node? IsDeadGO;

    public K75CharacterData? Knight { get; private set; }

    /// <param name="knight">None leaves the place empty.</param>
    public void SetData(K75CharacterData? knight)
    {
        Knight = knight;
        Portrait.Show(knight != null);
        IsDeadGO.Show(false);
        if (knight?.table is not { } row) return;
        Portrait?.SetData(row);
        rarityIcon.Show(knight.promotionLv > 1);
        rarityIcon.SetSprite(GeneralUtils.RaritySprite(knight.promotionLv));
    }

    public void SetCharacterDeath() => IsDeadGO.Show();
}
