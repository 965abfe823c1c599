/*
 * Lets the player arrange his raid party with two popups that work on the same Raids.Deck and
 * Raids.Reserve. The first lists one of the two and moves the tapped knight to the other; when the
 * deck is full, it hands him to the second popup, which swaps him for a knight chosen there. The
 * second then raises RaidCharacterList, on which the first redraws. Both learn who was tapped from
 * the static RaidCharacterFrame.Tapped.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Whom the player sends into raids: four parties, of which one is in use. A tap moves a knight at once.</summary>
public sealed class UI_PopupRaidCharacterList : UI_PopupBase
{
    const int Party = 0, Reserve = 1; // the two lists

    // Bound by name from the layout.
    public UIToggleController? RaidCharacterTypeToggles, RaidCharacterSlotToggles;
    public UIWrapContentController? RaidCharacterList;
    public UILabel[] areaCountLabels = []; // by people

    bool IsReserve => RaidCharacterTypeToggles?.Selected == Reserve;
    /// <summary>
    /// Looked up at each use, so the rows, their count and the button's check follow the chosen
    /// tab. After a change the list needs a Reset with the new count, since rows index straight
    /// into it.
    /// </summary>
    List<K75CharacterData> Shown => IsReserve ? Raids.Reserve : Raids.Deck;

    protected override void OnStartUI()
    {
        RaidCharacterList?.SetOnItemUpdate<RaidCharacterFrame>((frame, index) => frame.SetCharacterData(Shown[index], IsReserve));
        if (RaidCharacterTypeToggles != null) Events.Add(RaidCharacterTypeToggles.Changed, _ => Show());
        if (RaidCharacterSlotToggles != null) Events.Add(RaidCharacterSlotToggles.Changed, slot =>
        {
            Raids.ChangeDeckSlot(slot);
            Show();
        });
    }

    protected override void OnEnableUI()
    {
        // A swap made in the other popup keeps the scroll position, while a newly arrived deck
        // starts from the top.
        Events.Add(ReferenceManager.Instant.RaidCharacterList, () => Show(isResetPosition: false));
        Events.Add(ReferenceManager.Instant.RaidMyDeckInfo, () => Show());
        Events.Add(ReferenceManager.Instant.ReturnFromBackground, Session.On_rq_guildraid_mydeckinfo);
        RaidCharacterTypeToggles?.Set(Party, report: false);
        Raids.UpdateInactivePartyList();
        if (Raids.ReceivedMyDeckInfo)
        {
            Show();
            return;
        }
        RaidCharacterList?.ShowLoading();
        Session.On_rq_guildraid_mydeckinfo();
    }

    void Show(bool isResetPosition = true)
    {
        // Set without a report, since the handler of Changed would change the slot and call Show
        // again.
        RaidCharacterSlotToggles?.Set(Raids.CurrentActiveRaidCharacterListSlot, report: false);
        RaidCharacterTypeToggles?.SetTabLabel(Party, K75Text.Get("260503", Raids.Deck.Count, K75RaidModel.MAX_RAID_CHAR_COUNT));
        RaidCharacterTypeToggles?.SetTabLabel(Reserve, K75Text.Get("260504", Raids.Reserve.Count));
        // Areas count from 1, so label 0 shows the knights of area 1.
        foreach (var (i, label) in areaCountLabels.Index()) label.SetNumber(Raids.Deck.Count(knight => knight.table?.Area == (CharacterArea)(i + 1)));
        RaidCharacterList?.NoData?.Get<UILabel>().SetText(K75Text.Get(IsReserve ? "260507" : "raid.party.none"));
        RaidCharacterList?.Reset(Shown.Count, isResetPosition);
    }

    void OnClickPartyBtn()
    {
        // Tapped is shared by all lists and may still be a knight from another one, so he must be
        // in the list shown now.
        if (RaidCharacterFrame.Tapped is not { } knight || !Shown.Contains(knight)) return;
        if (IsReserve && Raids.Deck.Count >= K75RaidModel.MAX_RAID_CHAR_COUNT)
        {
            Popups.RequestOpenPopUpUI<UI_PopupRaidChangeCharacterList>(UI_TYPE.UI_RAID_CHANGE_CHARACTER_POPUP)?.SetData(knight);
            return;
        }
        // The last knight can't leave: with two in the party one may go, with one the toast comes
        // instead.
        if (!IsReserve && Raids.Deck.Count < 2)
        {
            Toast("160442");
            return;
        }
        Raids.ChangeDeck(joins: IsReserve ? knight : null, leaves: IsReserve ? null : knight);
        Toast(IsReserve ? "160444" : "160443", K75Text.Get(knight.table!.LocalNameIndex));
        Show(isResetPosition: false);
    }
}

/// <summary>Who of a full party makes room for another knight.</summary>
public sealed class UI_PopupRaidChangeCharacterList : UI_PopupBase
{
    public UIWrapContentController? RaidChangeCharacterList; // bound by name from the layout

    /// <summary>
    /// The knight who wants to join; null before SetData and again after the swap.
    /// </summary>
    K75CharacterData? waiting;

    public void SetData(K75CharacterData knight)
    {
        waiting = knight;
        RaidChangeCharacterList?.Reset(Raids.Deck.Count);
    }

    protected override void OnStartUI() =>
        RaidChangeCharacterList?.SetOnItemUpdate<RaidCharacterFrame>((frame, index) => frame.SetCharacterData(Raids.Deck[index], joins: false));

    void OnClickPartyBtn()
    {
        if (waiting == null || RaidCharacterFrame.Tapped is not { } leaving) return;
        Raids.ChangeDeck(waiting, leaving);
        Toast("260508", K75Text.Get(waiting.table!.LocalNameIndex));
        // Cleared so that another tap on the button stops at the check above and can't swap twice.
        waiting = null;
        ReferenceManager.Instant.RaidCharacterList.Call(this);
        Close();
    }
}
