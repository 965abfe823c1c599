using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A knight in the library, in the dark until the player has him.</summary>
public sealed class CharacterFrame : UIViewBase
{
    // Bound by name from the layout.
    public KnightView? Portrait;
    public UISprite? areaIcon;
    public UILabel? Name, soulStoneCountLabel, Wages;
    public Node? Lock, Gone, isAwake;

    K75CharacterData? thisCharacter;

    public void SetCharacterData(K75CharacterData knight)
    {
        if (knight.table is not { } row) return;
        thisCharacter = knight;
        Portrait?.SetData(row);
        Name.SetText(K75Text.Get(row.LocalNameIndex));
        areaIcon.SetSprite(K75CharacterUtil.GetCharacterAreaSpriteName(row.Area, isBasic: true));
        Lock.Show(!Characters.IsCharacterOwned(row.Index));
        soulStoneCountLabel.SetText($"{Characters.GetCharacterSoulStoneAmount(row.Index):n0}");
        Wages.SetText(K75CharacterUtil.GetWagesText(row));
        Gone.Show(!row.IsSaleKnight);
        isAwake.Show(knight.CanEverAwaken);
    }

    /// <summary>As the tables know him, also if the player has him.</summary>
    void OnClickCharacterFrame() => UI_PopUpCharacterDetail.Open(thisCharacter);
}
