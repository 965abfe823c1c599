using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Who of a full party makes room for another knight.</summary>
public sealed class UI_PopupSelectChangeKnight : UI_PopupBase
{
    // Bound by name from the layout.
    public KnightView? Newcomer;
    public KnightView[] Members = [];
    public UILabel? Question;

    (KnightPartyType Type, int Slot, long Serial) wish;

    /// <summary>Sends a knight along with the party of the road. If that is full, the player is asked first who makes room.</summary>
    public static void Join(K75CharacterData knight)
    {
        if (Characters.IsFullCurrentSlot)
            Popups.RequestOpenPopUpUI<UI_PopupSelectChangeKnight>(UI_TYPE.UI_SELECT_CHANGE_KNIGHT)?.SetData(knight.serialId);
        else K75CharacterUtil.Net_rq_Knight_party_Add(KnightPartyType.General, knight);
    }

    /// <summary>For the party of the road.</summary>
    public void SetData(long serial) => Show(KnightPartyType.General, Characters.activeSlot, serial, [.. Characters.Known(Characters.PartyOfTheRoad)]);

    /// <summary>For a party of the special missions.</summary>
    public void SetSoulData(long serial, int slotIndex) => Show(KnightPartyType.Soul, slotIndex, serial, Echoes.GetParty());

    protected override void OnEnableUI()
    {
        Events.Busy<rq_knight_party_change>([.. Members.Select(member => member.Node.Get<UIButton>())]);
        Events.Add(NetworkEvent.Instance.On<rs_knight_party_change>(), ChangePartyMember);
    }

    void Show(KnightPartyType type, int slot, long serial, List<K75CharacterData> party)
    {
        wish = (type, slot, serial);
        if (K75CharacterUtil.GetCharacterData(serial) is { table: { } row } knight)
        {
            Newcomer?.SetData(knight);
            var isPlaceForSale = type == KnightPartyType.General && Characters.currentActiveSlotMaxCount < K75CharacterModel.LargestParty;
            Question.SetText(K75Text.Get(isPlaceForSale ? "party.swap.more" : "party.swap", K75Text.Get(row.LocalNameIndex)));
        }
        foreach (var (place, view) in Members.Index())
        {
            view.Show(place < party.Count);
            if (place < party.Count) view.SetData(party[place]);
            // They stand in order, the least of them last.
            view.Node.Find("Guide").Show(place == party.Count - 1 && type == KnightPartyType.General && K75CharacterUtil.IsWantedInParty(serial));
        }
    }

    void HandleOnClickKnight()
    {
        if (UIButton.Current?.Node.Get<KnightView>()?.Knight is { } leaving)
            Session.On_rq_knight_party_change(wish.Type, wish.Slot, wish.Serial, leaving.serialId);
    }

    void ChangePartyMember(rs_knight_party_change answer)
    {
        if (!PacketResults.Succeeds(answer.result)) return;
        // Behind this lie, for missions, the knights of whom the player wants more.
        if (wish.Type == KnightPartyType.General && K75CharacterUtil.GetCharacterData(answer.addserialno)?.table is { } row)
            Toast("140102", K75Text.Get(row.LocalNameIndex));
        Popups.RequestClosePopUpUI(uiType, isMuteCloseSound: true);
        GeneralUtils.PlayButtonClickSound_Type2(1);
    }
}
