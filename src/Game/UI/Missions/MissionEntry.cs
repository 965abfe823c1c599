using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The way onto a floor of a mission: asks first, since it may keep some of the party out.</summary>
static class MissionEntry
{
    public static void Ask(BS_BASE_DUNGEON_FLOOR_DATA floor)
    {
        Echoes.BanInfo = K75SpecialMissionModel.FindBan(floor);
        var name = K75Text.Get(CDungeonInfo_Manager.Instance.GetInfo(floor.DungeonInfoIndex)?.TitleLocalIndex ?? 0);
        if (Popups.RequestOpenPopUpUI<UI_PopupNotice>(UI_TYPE.UI_NOTICE_POPUP, isMuteOpenSound: true) is not { } question) return;
        question.SetTitle(K75Text.Get("알림"))
            .SetMessage(K75Text.Get("{0}에 입장하시겠습니까?", K75Text.Get("dungeon.floor", name, floor.FloorCount)));
        ShowParty(question, floor);
        GeneralUtils.PlayButtonClickSound_Type1(7);
    }

    /// <summary>Tells who goes. As long as nobody can, the golden button leads to the party.</summary>
    static void ShowParty(UI_PopupNotice question, BS_BASE_DUNGEON_FLOOR_DATA floor)
    {
        var (welcome, party) = (Echoes.GetActivePartyList().Count, Echoes.GetParty().Count);
        question.SetSubMessage(party == 0 ? K75Text.Get("mission.party.choose") : K75Text.Get("[ffffff]입장 가능 동료 [ffcc00]{0}/{1}[ffffff]명", welcome, party));
        if (welcome > 0) question.SetLeftButton(K75Text.Get("파티편집"), EditParty).SetRightButton(K75Text.Get("입장"), () => Enter(floor));
        else
        {
            question.leftButton.Show(false);
            question.SetRightButton(K75Text.Get("파티편집"), EditParty);
        }

        void EditParty()
        {
            Popups.RequestOpenPopUpUI(UI_TYPE.UI_SPECIAL_MISSION_EDIT_PARTY_POPUP);
            Popups.Add_CloseCallbackDict(UI_TYPE.UI_SPECIAL_MISSION_EDIT_PARTY_POPUP, () => ShowParty(question, floor));
        }
    }

    static void Enter(BS_BASE_DUNGEON_FLOOR_DATA floor)
    {
        if (K75SpecialMissionModel.FindBan(floor) != Echoes.BanInfo)
        {
            Ask(floor); // since midnight another echo waits there, who lets others in
            return;
        }
        GeneralUtils.PlayButtonClickSound_Type2(0);
        // Refused for a moment, the question stays: the next tap would take what lies below it, another echo.
        if (!GeneralUtils.IsBattleTransitionPossible() || !Session.MayPay()) return;
        Popups.RequestClosePopUpUI(UI_TYPE.UI_NOTICE_POPUP, isMuteCloseSound: true);
        if (Echoes.GetActivePartyList().Count == 0) Toast("99100");
        else Dungeons.RequestStart(floor.DungeonInfoIndex, floor.FloorCount, isSweep: false);
    }
}
