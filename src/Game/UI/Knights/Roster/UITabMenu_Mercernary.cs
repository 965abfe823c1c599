using Hourgate.Engine;
using static Hourgate.Game.UI_LobbyMain.MainLobbyMenuType;

namespace Hourgate.Game;

/// <summary>The knights' tab: the party that goes on the road, and the reserve that waits to join it.</summary>
public sealed class UITabMenu_Mercernary : UITabMenuMonoBase
{
    const int Party = 0, Reserve = 1; // the two lists

    // Bound by name from the layout.
    public UIWrapContentController? List;
    public UIToggleController? partyTabSelectController, partySelectController;
    public MercernarySortMenuView? sortingMenuView;
    public Node? noticeObj, partyGuideObj, trainGuideObj;

    CharacterPartyView[] rows = [];
    int list; // the one that shows
    bool isListOld, isWorthOld, isGoldOld, isAnyoneWanted;

    bool IsReserve => list == Reserve;
    List<long> Shown => IsReserve ? Characters.InactivePartyList : Characters.activeListForUI;

    /// <summary>Begins with the party, from its first place on.</summary>
    public override void Init()
    {
        if (!isActive) return;
        list = Party; // not a return from the reserve: nobody has looked at it since
        partyTabSelectController?.Reset(Party);
        ReferenceManager.Instant.KnightNotification.Call(this, false);
    }

    public override bool GoBack() => sortingMenuView?.Close() == true;

    protected override void OnStartUI()
    {
        rows = [.. Node.GetAllBelow<CharacterPartyView>(hidden: true)];
        List?.SetOnItemUpdate<CharacterPartyView>((row, index) =>
        {
            row.SetData(Shown[index], IsReserve);
            isGoldOld = true; // the hand belongs to a knight, not to his row
        });
        if (partyTabSelectController != null) Events.Add(partyTabSelectController.Changed, OnList);
        if (partySelectController != null) Events.Add(partySelectController.Tapped, OnSlot);
        if (sortingMenuView != null) Events.Add(sortingMenuView.onChangeSortingType, OnChangeSortingType);

        // Knights come, go and grow in other screens, too.
        var news = NetworkEvent.Instance;
        Events.Add(news.On<rs_knight_levelup_gold>(), On_rs_Character_Gold_Lv_Up);
        Events.Add(news.On<rs_knight_transcendence>(), On_rs_knight_transcendence);
        Events.Add(news.On<rs_knight_party_add>(), answer => TellOfChange(answer.result, answer.partytype, answer.serialno, hasLeft: false));
        Events.Add(news.On<rs_knight_party_del>(), answer => TellOfChange(answer.result, answer.partytype, answer.serialno, hasLeft: true));
        Events.Add(news.On<rs_knight_party_activeslot>(), _ => OnSlotAnswer());
        Events.Add(news.On<rs_warrior_rebirth>(), OnRebirth);
        Events.Add(Journey.ml_change_Dec_play_stage, Advise);
        Events.Add(Characters.update_KnightScroll, OnVisited);
    }

    protected override void OnEnableUI()
    {
        BackButtonManager.Instant.ActiveTab = this;
        Events.Busy<rq_knight_party_add>([.. rows.Select(row => row.joinPartyEvent)]);
        Events.Busy<rq_knight_party_member_buy>([.. rows.Select(row => row.BuyPlace?.Button)]);
        Events.Add(Characters.partiesChanged, () => isListOld = true);
        Events.Add(Characters.ml_update_Buff, (_, _) => isWorthOld = true);
        Events.Add(Money.money_update_event, (type, _) => isGoldOld |= type == CurrencyType.PT_GOLD);
        isListOld = true;
    }

    protected override void OnDisableUI()
    {
        Characters.newCharacterList.Clear();
        ReferenceManager.Instant.GuideToTab.Call(this, NONE);
    }

    // Coins come by the dozen, and one answer may change all knights: once a frame is enough to look what is new.
    protected override void OnLateFrame()
    {
        if (isListOld) ShowList(fromStart: false);
        if (isWorthOld)
            foreach (var row in rows) row.ShowWorth();
        if (isWorthOld || isGoldOld) ShowOffers();
        isWorthOld = false;
    }

    void ShowList(bool fromStart)
    {
        isListOld = false;
        Models.CheckPromoGuide(list);
        K75CharacterUtil.AdviseStoneLevelUps(onlyAgain: true);
        partySelectController?.Set(Characters.ChosenSlot, report: false);
        List?.Reset(Shown.Count, fromStart);
        partySelectController.Show(!IsReserve);
        sortingMenuView.Show(IsReserve);
        partyTabSelectController?.SetTabLabel(Party, K75Text.Get("140001", Characters.PartyOfTheRoad.Count, Characters.currentActiveSlotMaxCount));
        partyTabSelectController?.SetTabLabel(Reserve, K75Text.Get("140002", Characters.InactivePartyList.Count));
        noticeObj.Show(!IsReserve && Characters.newCharacterList.Exists(Characters.InactivePartyList.Contains));
        isAnyoneWanted = Characters.InactivePartyList.Exists(K75CharacterUtil.IsWantedInParty);
        partyGuideObj.Show(!IsReserve && isAnyoneWanted);
        ShowOffers();
    }

    void ShowOffers()
    {
        isGoldOld = false;
        var advised = K75CharacterUtil.AdviseGoldLevelUp();
        ReferenceManager.Instant.GuideToTab.Call(this, advised == null && K75CityGoldUtil.Advise().Estate != null ? CITY : NONE);
        trainGuideObj.Show(IsReserve && !isAnyoneWanted && advised != null);
        foreach (var row in rows)
        {
            if (!row.Node.IsActive) continue;
            row.ShowOffers();
            row.SetActiveGuide(advised);
        }
    }

    void OnList(int next)
    {
        // Whoever comes back from the reserve has seen who is new.
        if (IsReserve && next == Party) Characters.newCharacterList.Clear();
        list = next;
        ShowList(fromStart: true);
    }

    static void OnSlot(int slot)
    {
        if (slot != Characters.ChosenSlot) K75CharacterUtil.Net_rq_Knight_party_changeSlot(KnightPartyType.General, slot);
    }

    /// <summary>Turns the choice back, too, if it was refused.</summary>
    void OnSlotAnswer()
    {
        isListOld = true;
        GeneralUtils.PlayButtonClickSound_Type1(5);
    }

    void OnChangeSortingType(K75CharacterModel.SortType order)
    {
        Characters.sortingInactiveParytType = order;
        Characters.SortPartyList();
        ShowList(fromStart: true);
    }

    void OnClickEmptyBtn() => partyTabSelectController?.Tap(Reserve);

    void On_rs_Character_Gold_Lv_Up(rs_knight_levelup_gold answer)
    {
        if (answer.result != 0 || Characters.FindCharacterFromSerialId(answer.serialno) is not { } knight) return;
        knight.isTrained = true;
        FindRow(knight)?.Celebrate();
        knight.uiPrevGoldLv = knight.goldLv;
        GeneralUtils.PlayCharacterLevelUpSound();
    }

    void On_rs_knight_transcendence(rs_knight_transcendence answer)
    {
        if (answer.result != 0 || Characters.FindCharacterFromSerialId(answer.serialno) is not { } knight) return;
        FindRow(knight)?.PlayEffect();
        GeneralUtils.PlayKnightTranSound();
    }

    CharacterPartyView? FindRow(K75CharacterData knight) => Array.Find(rows, row => row.Node.IsActive && row.Knight == knight);

    /// <summary>Not of other parties: their window shows who is in, and the news would lie over whom one chooses from.</summary>
    static void TellOfChange(int result, int party, long serial, bool hasLeft)
    {
        if (result != 0 || party != (int)KnightPartyType.General || Characters.FindCharacterFromSerialId(serial)?.table is not { } row) return;
        var name = K75Text.Get(row.LocalNameIndex);
        if (hasLeft)
        {
            Toast("140104", name);
            return;
        }
        QueueToast("140102", name);
        GeneralUtils.PlayButtonClickSound_Type2(1);
    }

    /// <summary>All are at level 1 again, and wait for the first gold.</summary>
    void OnRebirth(rs_warrior_rebirth answer)
    {
        if (answer.result != 0) return;
        Advise();
        Init();
        ReferenceManager.Instant.KnightNotification.Call(this, !isActive);
    }

    /// <summary>A lost stage or a new life: tells a newcomer who needs gold, and who medals.</summary>
    void Advise()
    {
        foreach (var knight in Characters.Knights) knight.isTrained = false;
        K75CharacterUtil.AdviseStoneLevelUps();
        ReferenceManager.Instant.KnightNotification.Call(this, !isActive && K75CharacterUtil.AdviseGoldLevelUp() != null);
        isListOld = true;
    }

    /// <summary>The player has been to the knight's own screen, and seen what there is to do.</summary>
    void OnVisited(long serial)
    {
        if (Characters.FindCharacterFromSerialId(serial) is { } knight) knight.needUpgradeGuide = false;
        isListOld = true;
    }
}
