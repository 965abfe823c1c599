using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A knight of a secret file, a mere shadow until the player has him. It stands on the layout piece "secret-knight".</summary>
public sealed class SecretFileCharItem : UIViewBase
{
    static readonly Colour held = Colour.FromRgb(0xfffaf0), missing = Colour.FromRgb(0xcfc8dc), shadow = Colour.FromRgb(0x17121f);

    // Bound by name from the layout piece.
    public UISpineCharacterController? CharacterSpine;
    public UISprite? standSprite, standRank;
    public UILabel? standLabel;

    K75CharacterData? knight;

    public void SetData(int tableIndex)
    {
        var owned = Characters.FindHoldCharacter(tableIndex);
        knight = owned ?? K75TableUtil.Instant.dicAllLibraryCharacters.GetValueOrDefault(tableIndex);
        Node.SetActive(knight != null);
        if (knight == null) return;
        var isHeld = owned is { onlySoulStone: false };
        dataIndex = tableIndex;
        CharacterSpine?.SetSpineCharacter(knight);
        CharacterSpine?.SetColour(isHeld ? Colour.White : shadow);
        standSprite.SetSprite(isHeld ? "ui_character_back02_on" : "ui_character_back02_off");
        standLabel.SetText(K75Text.Get(knight.table?.LocalNameIndex ?? 0));
        standLabel.SetColour(isHeld ? held : missing);
        standRank.SetSprite(GeneralUtils.GetCharRarityTextSprite(knight.promotionLv));
        standRank.Show(isHeld);
    }

    void OnClick() => UI_PopUpCharacterDetail.Open(knight, isToLookAt: true);
}
