using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The next promotion of equipment or of an artifact: what it changes, and whose spare copies it takes. It stands on the
/// layout piece "item-promotion".
/// </summary>
public abstract class ItemPromotionPopup<TMine> : UI_PopupBase where TMine : UpgradableItem, IOwnedItem
{
    // Bound by name from the layout piece.
    public ItemView? Frame;
    public UILabel? NameLabel, SetLabel, OwnEffect, InfoLabel;
    public RankView? Now, Next;
    public ChangeView? MaxLevel, Owned;
    public Node[] Places = [];
    public ItemMaterialView[] Materials = []; // in them
    public UIButtonLayoutController? Promote;

    int rank; // from which it rises
    int place; // whose item the player picks now
    int[] wanted = [], amounts = []; // of each place: an item of the grade that it takes, and how many copies

    protected abstract K75InventoryModel<TMine> Items { get; }
    protected abstract (UI_TYPE Picker, UI_TYPE Success) Windows { get; }
    protected abstract int SetName(TMine item);

    /// <summary>The picture of a place for an item of that type.</summary>
    protected abstract string EmptyPlace(int type);
    protected abstract void Ask(TMine item, int[] materials);

    protected override void OnEnableUI()
    {
        Events.Add(Items.Promotions.Picked, OnPicked);
        Events.Add(Items.Promotions.Done, OnPromoted);
        Show();
    }

    protected override void OnDisableUI() => Items.Picked = new int[4];

    /// <summary>The server has listed all items anew, as after a loss of the line: the item may have risen before it.</summary>
    protected void OnList()
    {
        if (Items.Open?.Rarity == rank) ShowMaterials(Items.Open);
        else Close();
    }

    void Show()
    {
        if (Items.Open is not { } item || item.Rarity >= item.MaxRarity)
        {
            Close();
            return;
        }
        rank = item.Rarity;
        (wanted, amounts) = (item.RequireUpgradeItem[rank - 1], item.RequireUpgradeItemAmount[rank - 1]);
        if (item.RequireFixedItemCount > 0) Items.Picked[0] = item.TableIndex;
        Frame?.SetData(item);
        NameLabel.SetText(item.Name);
        NameLabel.SetColour(ItemView.NameColour(item));
        SetLabel.SetText(K75Text.Get(SetName(item)));
        OwnEffect.SetText(GeneralUtils.OwnEffectString(item));
        Now?.SetData(rank);
        Next?.SetData(rank + 1);
        MaxLevel?.SetData($"{item.PromotionMaxLevel[rank - 1]}", $"{item.PromotionMaxLevel[rank]}");
        if (item.OwnEffectData == null) Owned?.SetData(K75Text.Get("1300008"), K75Text.Get("1300008"));
        else Owned?.SetData($"+{K75Formula.OwnEffectValue(item):#,0.##}%", $"+{K75Formula.OwnEffectValue(item, nextRarityValue: true):#,0.##}%");
        ShowMaterials(item);
    }

    void ShowMaterials(TMine item)
    {
        for (var i = 0; i < Materials.Length; i++)
        {
            var isFixed = i < item.RequireFixedItemCount;
            Places[i].Show(i < wanted.Length);
            if (i >= wanted.Length) continue;
            Places[i].Find<UILabel>("Kind").SetText(K75Text.Get(isFixed ? "173205" : "173206"));
            Materials[i].Frame?.Node.Get<UIButton>()?.IsEnabled = !isFixed;
            if (Items.Look(Items.Picked[i]) is { } picked) Materials[i].SetData(picked, Items.CopiesOf(picked.TableIndex), amounts[i]);
            else Materials[i].SetEmpty(EmptyPlace(Items.TypeOf(item)), Items.Look(wanted[i])?.Grade ?? 1, amounts[i]);
        }
        InfoLabel.SetText(K75Text.Get(item.RequireFixedItemCount > 0 && item.EffectiveCount > 0 ? "1300010" : "1300009"));
        Promote?.SetBtnEnable(WhatLacks() == null);
    }

    /// <summary>Celebrates, unless it was another item, whose answer was late. Its materials may be missing here now.</summary>
    void OnPromoted()
    {
        if (Items.Open is not { } item) return;
        if (item.Rarity == rank) ShowMaterials(item);
        else Popups.RequestOpenPopUpUI(Windows.Success);
    }

    void OnPicked(TMine material)
    {
        Items.Picked[place] = material.TableIndex;
        if (Items.Open is { } item) ShowMaterials(item);
    }

    // The buttons.
    protected void OnMaterial()
    {
        place = Array.IndexOf(Materials, UIButton.Current?.Node.GetAbove<ItemMaterialView>());
        if (place < 0 || Items.Open is not { } item || Popups.RequestOpenPopUpUI<UI_PopupBase>(Windows.Picker) == null) return;
        Items.Promotions.Wanted.Call(this, new(Items.TypeOf(item), Items.Look(wanted[place])?.Grade ?? 1, amounts[place]));
    }

    protected void OnPromote()
    {
        if (Items.Open is not { } item || item.Rarity != rank) return;
        if (WhatLacks() is { } lack) Toast(lack);
        else Ask(item, Items.Picked);
    }

    /// <summary>The text that tells what is missing for the promotion; none if nothing is.</summary>
    string? WhatLacks()
    {
        for (var i = 0; i < wanted.Length; i++)
            if (Items.Picked[i] == 0) return "173204";
            else if (Items.CopiesOf(Items.Picked[i]) < amounts[i]) return "115";
        return null;
    }
}
