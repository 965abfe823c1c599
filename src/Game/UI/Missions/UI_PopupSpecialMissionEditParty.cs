using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The parties for missions. Opened on the way to a floor it also shows whom that floor keeps out; they may stay in the
/// party, but don't go along.
/// </summary>
public sealed class UI_PopupSpecialMissionEditParty : UI_PopupBase
{
    const int Party = 0; // the list of members; the other one has all else

    // Bound by name from the layout.
    public UIToggleController? partyTab, partySlotTab;
    public UIWrapContentController? scrollView;
    public BanInfoView? banInfoView;

    List<K75CharacterData> knights = [];

    bool IsParty => partyTab?.Selected == Party;

    protected override void OnStartUI()
    {
        scrollView?.SetOnItemUpdate<SpecialMissionPartyKnightView>((view, index) => view.SetData(knights[index], isAdd: !IsParty));
        if (partyTab != null) Events.Add(partyTab.Changed, _ => SetPartyTab(fromStart: true));
        // The server has to agree first.
        if (partySlotTab != null) Events.Add(partySlotTab.Tapped, OnClickPartySlotTab);
    }

    protected override void OnEnableUI()
    {
        if (uiType == UI_TYPE.UI_SPECIAL_MISSION_SETUP_PARTY_POPUP) Echoes.BanInfo = null;
        banInfoView?.SetData(Echoes.BanInfo);
        var rows = scrollView?.Node.GetAllBelow<SpecialMissionPartyKnightView>(hidden: true) ?? [];
        Events.Busy<rq_knight_party_add>([.. rows.Select(row => row.addButton)]);
        Events.Busy<rq_knight_party_del>([.. rows.Select(row => row.removeButton)]);
        Events.Add(Echoes.onUpdateListEvent, () => SetPartyTab(fromStart: false));
        Events.Add(NetworkEvent.Instance.On<rs_knight_party_activeslot>(), _ => SetPartyTab(fromStart: true));
        partyTab?.Set(Party, report: false);
        SetPartyTab(fromStart: true);
    }

    void SetPartyTab(bool fromStart)
    {
        partySlotTab?.Set(Echoes.ChosenSlot, report: false);
        partyTab?.SetTabLabel(Party, K75Text.Get("140001", Echoes.GetParty().Count, Echoes.MaxPartyMemberCount));
        knights = IsParty ? Echoes.GetParty() : Echoes.GetNotUseCharacterList();
        scrollView?.Reset(knights.Count, fromStart);
        if (!IsParty) scrollView?.NoData.Show(false); // it tells of an empty party
    }

    static void OnClickPartySlotTab(int slot)
    {
        if (slot != Echoes.ChosenSlot) K75CharacterUtil.Net_rq_Knight_party_changeSlot(KnightPartyType.Soul, slot);
    }
}
