/*
 * Lets the player see, compare and mount runes on one knight. Open stores the knight and resets
 * the tabs; a change of tab leads to Show, which redraws the places, notices, labels and list for
 * the selected kind. Taps on a row find their rune through the row's index, and mounting only
 * sends a request: the page changes when the server's answer calls Renew.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The knight's page of runes: what he wears in each place, and below it all runes that there are for one.</summary>
public sealed class KnightRunes : UI_MonoBase
{
    static readonly Choice<string> kinds = new(0, "631011", "631012", "631013", "631014", "631015", "631016") { Fallback = "" };

    // Bound by name from the layout.
    public RuneIconView[] runeSlotViews = []; // by kind
    public UIToggleController? tabMenuCon; // the kinds
    public UIWrapContentController? List;
    public UILabel? lblGradeHelp, LvCostLabel, runeExplainLabel;

    /// <summary>Those that the player has looked at since the page opened.</summary>
    readonly HashSet<RuneEquipmentType> seen = [];

    K75CharacterData? knight;
    bool isToLookAt;

    static K75KnightRuneModel Model => Models.mlKnightRuneModel;

    /// <summary>
    /// The tab's index is the kind itself, and so is the index in runeSlotViews. Tabs, places and
    /// the enum's numbers must keep the same order.
    /// </summary>
    RuneEquipmentType Kind => (RuneEquipmentType)(tabMenuCon?.Selected ?? 0);

    /// <summary>Whether he could ever wear one here. Tells the player why not.</summary>
    public static bool MayWear(K75CharacterData knight)
    {
        if (!K75CharacterUtil.IsAbleEnterAwakeDungeon(isUseToast: true))
        {
            if (K75PAM.Instant.IsAwakenContentsOpen) Toast("99402", K75PAM.Instant.EnterAwakeDungeonLv);
            return false;
        }
        if (knight.table?.rune_rank > 0) return true;
        Toast("630055");
        return false;
    }

    /// <param name="isToLookAt">Nothing can be put on him here.</param>
    public void Open(K75CharacterData knight, bool isToLookAt)
    {
        UI_Open();
        (this.knight, this.isToLookAt) = (knight, isToLookAt);
        // Comes after the knight is set, because Show returns at once without one.
        tabMenuCon?.Reset(0);
    }

    protected override void OnStartUI()
    {
        // Reads the knight when a row is filled, so the same callback serves whichever knight is
        // opened next. Show resets the list only once there is one.
        List?.SetOnItemUpdate<RuneScrollItemView>((row, index) => row.SetData(RunesOf(Kind)[index], knight!, isToLookAt));
        if (tabMenuCon != null) Events.Add(tabMenuCon.Changed, _ => Show(isResetPosition: true));
        foreach (var (kind, place) in runeSlotViews.Index()) place.Node.Get<UIButton>().OnClick(() => OnSlot(kind));
    }

    protected override void OnEnableUI()
    {
        Events.Add(NetworkEvent.Instance.On<rs_rune_mount>(), _ => Renew());
        Events.Add(NetworkEvent.Instance.On<rs_rune_combine>(), OnCombined);
        Events.Add(NetworkEvent.Instance.On<rs_rune_list>(), _ => Renew()); // comes last at a login
    }

    /// <summary>Whoever has been here has seen what is new.</summary>
    protected override void OnDisableUI()
    {
        Model.ClearNewRuneList();
        seen.Clear();
    }

    static IReadOnlyList<BS_BASE_RUNE_INFO> RunesOf(RuneEquipmentType kind) => K75KnightRuneModel.GetRuneTableListByRuneKind(kind);

    void Renew() => Show(isResetPosition: false);

    /// <summary>Goes to the rune that has come of it.</summary>
    void OnCombined(rs_rune_combine answer)
    {
        Renew();
        // A failed answer gives null here, and the list stays where it is.
        var made = answer.result != 0 ? null : Model.FindRuneBySerialId(answer.serialno.LastOrDefault())?.rundInfoTable;
        // Counts the runes ahead of the new one, which is its index: the third in the list gives
        // 2. A rune of another kind doesn't move the list.
        if (made?.RuneType == Kind) List?.GlideTo(RunesOf(Kind).TakeWhile(rune => rune != made).Count());
    }

    void Show(bool isResetPosition)
    {
        if (knight == null) return;
        // Before the loop, so that the tab being shown loses its notice in this same pass.
        seen.Add(Kind);
        for (var kind = 0; kind < runeSlotViews.Length; kind++)
        {
            if (Worn((RuneEquipmentType)kind) is { } rune) runeSlotViews[kind].SetData(rune);
            else runeSlotViews[kind].SetEmpty((RuneEquipmentType)kind);
            tabMenuCon?.SetTabNotice(kind, !seen.Contains((RuneEquipmentType)kind) && Model.IsContainNewRune((RuneEquipmentType)kind));
        }
        runeExplainLabel.SetText(K75Text.Get("630013", K75Text.Get(kinds[(int)Kind])));
        var (best, later) = (K75CharacterUtil.GetCurrentRuneMax(knight, knight.awakeningLv), knight.table?.rune_rank ?? 0);
        // With a rank of 5 in the table and 3 allowed by his awakenings so far, both are told;
        // once they are equal, only the current one.
        lblGradeHelp.SetText(later > best ? K75Text.Get("630063", later, best) : K75Text.Get("631008", best));
        LvCostLabel.SetText(K75Text.Get("630061", Model.MedalObtainRatio, Model.GoldObtainRatio));
        List?.Reset(RunesOf(Kind).Count, isResetPosition);
    }

    /// <summary>
    /// Null when the place is empty. Worn runes that have no table entry are passed over.
    /// </summary>
    BS_BASE_RUNE_INFO? Worn(RuneEquipmentType kind) =>
        knight?.kinghtEquipedRune.equipedRuneList.Select(CRuneInfo_Manager.Instance.GetInfo).FirstOrDefault(rune => rune?.RuneType == kind);

    /// <summary>Tells what awakenings do for the rank of his runes.</summary>
    void HandleOnClickRuneInfoBtn()
    {
        if (knight != null) UI_PopupKnightPromoInfo.Open(knight, tabIndex: knight.CanEverAwaken ? 1 : 0);
    }

    void OnSlot(int kind)
    {
        if (Worn((RuneEquipmentType)kind) is { } rune) Tell(rune);
        else Toast("631009");
        // An empty place, too, brings up the list of its kind.
        tabMenuCon?.Set(kind);
    }

    // The buttons of the rows.
    void OnRune()
    {
        if (Tapped() is not { } rune) return;
        Model.RemoveNewRune(Model.FindRuneByTableIndex(rune.Index));
        List?.Renew();
        Tell(rune);
    }

    void OnWear()
    {
        if (Session.IsDue<rq_rune_mount>() || knight == null || Tapped() is not { } rune) return;
        var best = K75CharacterUtil.GetCurrentRuneMax(knight, knight.awakeningLv);
        // The order decides which refusal is heard: not owned, then too high a rank, and only then
        // what is worn. With a best of 3, a rune of rank 4 is refused even if the place is empty.
        if (Model.FindRuneByTableIndex(rune.Index) is not { haveCount: > 0 } held) Toast("631010");
        else if (rune.Rank > best) Toast("630056", best);
        else if (Worn(rune.RuneType) is { } worn) Replace(worn, rune, held);
        else Mount(held);
    }

    /// <summary>A better one takes the place for free.</summary>
    void Replace(BS_BASE_RUNE_INFO worn, BS_BASE_RUNE_INFO rune, K75KnightRuneData held)
    {
        // Equal ranks end here without a word, which covers tapping the very rune he wears.
        if (worn.Rank == rune.Rank) return;
        // The price is that of the worn rune, not of the new one: going from rank 4 to 3 costs the
        // PaymentCost of the rank 4 rune, going from 3 to 4 costs nothing.
        var cost = worn.Rank < rune.Rank ? 0 : worn.PaymentCost;
        Popups.AddMsgBoxOkCancel(() =>
        {
            // Checked on the yes, so that diamonds spent or gained while the question stood open
            // count.
            if (cost > Money.GetValue(CurrencyType.PT_DIAMOND)) Toast("101");
            else Mount(held);
        }, null, K75Text.Get("rune.replace", K75Text.Get(rune.RuneLocalIndex), rune.Rank, K75Text.Get(worn.RuneLocalIndex), worn.Rank),
            currencyType: cost > 0 ? CurrencyType.PT_DIAMOND : CurrencyType.NONE, currencyAmount: cost);
    }

    void Mount(K75KnightRuneData held)
    {
        if (knight != null) Session.On_rq_rune_mount(knight.serialId, held.serialID);
    }

    void Tell(BS_BASE_RUNE_INFO rune) => Popups.RequestOpenPopUpUI<UI_PopupRuneInfo>(UI_TYPE.UI_POPUP_RUNE_INFO)?.SetData(rune, knight);

    /// <summary>
    /// Without a pressed button inside a row the index is -1, which gives null. The list must be
    /// the one that filled the rows, or the index would hit another rune.
    /// </summary>
    BS_BASE_RUNE_INFO? Tapped() => RunesOf(Kind).ElementAtOrDefault(UIButton.Current?.Node.GetAbove<RuneScrollItemView>()?.dataIndex ?? -1);
}
