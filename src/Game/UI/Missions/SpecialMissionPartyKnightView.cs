/*
 * Draws one knight in the party editor's list, with either the button to add or the one to remove.
 * A click acts on the knight whom Recruit holds and on the party slot current at that moment. It
 * only sends a request or opens a popup, and leaves the row as it is.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A knight who can join a party for missions, or leave it.</summary>
public sealed class SpecialMissionPartyKnightView : UIViewBase
{
    // Bound by name from the layout.
    public RecruitView? Recruit;
    public UIButton? addButton, removeButton;

    public void SetData(K75CharacterData knight, bool isAdd)
    {
        Recruit?.SetData(knight, Echoes.IsBan(knight));
        addButton.Show(isAdd);
        removeButton.Show(!isAdd);
    }

    void OnClickAdd()
    {
        if (Recruit?.Knight is not { } knight) return;
        GeneralUtils.PlayButtonClickSound_Type3(3);
        var slot = Echoes.CurrentPartySlotIndex;
        // A full party has no room for one more, so the popup is given the newcomer and the slot
        // instead of a request being sent.
        if (Echoes.IsPartyFull) Popups.RequestOpenPopUpUI<UI_PopupSelectChangeKnight>(UI_TYPE.UI_SELECT_CHANGE_KNIGHT)?.SetSoulData(knight.serialId, slot);
        else Session.On_rq_knight_party_add(KnightPartyType.Soul, slot, knight.serialId);
    }

    void OnClickRemove()
    {
        if (Recruit?.Knight is not { } knight) return;
        GeneralUtils.PlayButtonClickSound_Type3(3);
        Session.On_rq_knight_party_del(KnightPartyType.Soul, Echoes.CurrentPartySlotIndex, knight.serialId);
    }
}
