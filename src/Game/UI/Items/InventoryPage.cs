using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// A page of the hero's popup: what he wears of equipment, or of artifacts, in each of his loadouts, and below it all
/// that he has of one type.
/// </summary>
public abstract class InventoryPage<TMine> : UITabMenuMonoBase where TMine : UpgradableItem, IOwnedItem
{
    // Bound by name from the layout.
    public UIToggleController? Loadouts, Types;
    public ItemView[] Places = []; // by type
    public UIWrapContentController? List;

    bool isListOld, isOld;

    /// <summary>The type in the list. It stays when the page is left.</summary>
    int Type => Types?.Selected ?? 0;

    protected abstract K75InventoryModel<TMine> Items { get; }
    protected abstract NoticeManager.NoticeType News { get; }

    /// <summary>The picture of a place where nothing is worn.</summary>
    protected abstract string EmptyPlace(int type);

    /// <summary>Says that the player has nothing of a type.</summary>
    protected abstract string NothingOf(int type);

    /// <summary>Says that nothing is worn in a place that was tapped.</summary>
    protected abstract string NothingWorn { get; }

    /// <summary>Says which type is in the list, where that has a name.</summary>
    protected virtual void ShowKind(int type) { }

    protected abstract void Open(TMine item);
    protected abstract void TellLoadout();
    protected abstract void TellWorn(TMine item);

    protected override void OnStartUI()
    {
        List?.SetOnItemUpdate<ItemCard>((card, index) => card.SetData(Items.ByType[Type][index], Items));
        if (Types != null) Events.Add(Types.Changed, _ => isListOld = true);
        if (Loadouts != null) Events.Add(Loadouts.Changed, UseLoadout);
        foreach (var (type, place) in Places.Index()) place.Node.Get<UIButton>().OnClick(() => OnPlace(type));
    }

    protected override void OnEnableUI() => isListOld = true;

    /// <summary>What has been looked at isn't new the next time.</summary>
    protected override void OnDisableUI()
    {
        foreach (var (type, items) in Items.ByType.Index())
            if (!Items.NewByType[type])
                foreach (var item in items) item.IsNew = false;
    }

    /// <summary>Something has another level, rank or place.</summary>
    protected void Refresh() => isOld = true;

    /// <summary>All items may be others.</summary>
    protected void RefreshList() => isListOld = true;

    // Not as soon as it is enabled: tabs show all their pages for a moment when they start.
    protected override void OnLateFrame()
    {
        if (isListOld) ShowList();
        else if (isOld) List?.Reset(Items.ByType[Type].Count, isResetPosition: false);
        if (isListOld || isOld) ShowWorn();
        isListOld = isOld = false;
    }

    protected virtual void ShowWorn()
    {
        Loadouts?.Set(Items.Loadout, report: false);
        for (var type = 0; type < Places.Length; type++)
            if (Items.Worn[Items.Loadout][type] is { } item) Places[type].SetData(item);
            else Places[type].SetEmpty(EmptyPlace(type));
    }

    void ShowList()
    {
        Items.NewByType[Type] = false;
        for (var type = 0; type < Items.NewByType.Length; type++) Types?.SetTabNotice(type, Items.NewByType[type]);
        NoticeManager.Instant.SetActive(News, Items.IsNew());
        Items.SortMyInventoryData();
        ShowKind(Type);
        List?.NoData?.Get<UILabel>().SetText(K75Text.Get(NothingOf(Type)));
        List?.Reset(Items.ByType[Type].Count);
    }

    void UseLoadout(int loadout)
    {
        Items.UseLoadout(loadout);
        TellLoadout();
        Refresh();
    }

    void OnPlace(int type)
    {
        if (Items.Worn[Items.Loadout][type] is { } item)
        {
            Open(item);
            return;
        }
        Popups.AddToastMsg(null, K75Text.Get(NothingWorn), toastLength: 1);
        Types?.Set(type);
    }

    // The buttons of the rows.
    protected void OnItem()
    {
        if (Tapped() is not { } item) return;
        item.IsNew = false;
        Refresh();
        Open(item);
    }

    protected void OnEquip()
    {
        if (Tapped() is not { } item) return;
        Items.PutOn(Items.Loadout, item);
        TellWorn(item);
        Refresh();
    }

    TMine? Tapped() => Items.ByType[Type].ElementAtOrDefault(UIButton.Current?.Node.GetAbove<ItemCard>()?.dataIndex ?? -1);
}
