using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A knight who can join a party for missions, or leave it.</summary>
public sealed class SpecialMissionPartyKnightView : UIViewBase
{
    // Bound by name from the layout.
    public KnightView? Portrait;
    public UISprite? areaSprite, attackSprite, rangeSprite, rankSprite;
    public UIButton? addButton, removeButton;
    public Node? banCoverObject;

    K75CharacterData? knight;

    static K75SpecialMissionModel Missions => K75ModelManager.Instant.mlSpecialMission;

    public void SetData(K75CharacterData shown, bool isAdd)
    {
        if (shown.table is not { } row) return;
        knight = shown;
        Portrait?.SetData(shown);
        areaSprite.SetSprite(K75CharacterUtil.GetCharacterAreaSpriteName(row.Area, isBasic: true));
        attackSprite.SetSprite(K75CharacterUtil.GetCharacterAttackTypeSpriteName(row));
        rangeSprite.SetSprite(K75CharacterUtil.GetCharacterAttackRangeTypeSpriteName(row));
        rankSprite.Show(shown.promotionLv > 1);
        rankSprite.SetSprite(GeneralUtils.GetCharRarityTextSprite(shown.promotionLv));
        banCoverObject.Show(Missions.IsBan(shown));
        addButton.Show(isAdd);
        removeButton.Show(!isAdd);
    }

    void OnClickAdd()
    {
        if (knight == null) return;
        GeneralUtils.PlayButtonClickSound_Type3(3);
        var slot = Missions.CurrentPartySlotIndex;
        if (Missions.IsPartyFull) PopupManager.Instant.RequestOpenPopUpUI<UI_PopupSelectChangeKnight>(UI_TYPE.UI_SELECT_CHANGE_KNIGHT)?.SetSoulData(knight.serialId, slot);
        else NetworkSession.Instant.On_rq_knight_party_add(KnightPartyType.Soul, slot, knight.serialId);
    }

    void OnClickRemove()
    {
        if (knight == null) return;
        GeneralUtils.PlayButtonClickSound_Type3(3);
        NetworkSession.Instant.On_rq_knight_party_del(KnightPartyType.Soul, Missions.CurrentPartySlotIndex, knight.serialId);
    }
}
