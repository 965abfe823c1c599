using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What gives its spare copies for a promotion: any item of a type and a grade. It stands on the layout piece "item-materials".</summary>
public abstract class ItemMaterialPopup<TMine> : UI_PopupBase where TMine : UpgradableItem, IOwnedItem
{
    // Bound by name from the layout piece.
    public UIWrapContentController? List;
    public UILabel? SelectLabel;

    List<UpgradableItem> items = [];
    int needed;

    protected abstract K75InventoryModel<TMine> Items { get; }

    protected override void OnStartUI()
    {
        Events.Add(Items.Promotions.Wanted, Show);
        List?.SetOnItemUpdate<ItemMaterialView>((view, index) =>
        {
            var item = items[index];
            var place = Array.IndexOf(Items.Picked, item.TableIndex);
            // One that is picked already is needed there, not here.
            view.SetData(item, Items.CopiesOf(item.TableIndex), place >= 0 && Items.Open is { } open ? open.RequireUpgradeItemAmount[open.Rarity - 1][place] : needed);
            view.Frame?.Chosen.Show(place >= 0);
        });
    }

    void Show(MaterialWanted wanted)
    {
        needed = wanted.RequiredCount;
        items = [.. Items.AllOf(wanted.Type, wanted.Grade).OrderByDescending(item => (Items.CopiesOf(item.TableIndex), item.TableIndex))];
        SelectLabel.SetText(K75Text.Get("1300101", wanted.Grade, needed));
        List?.Reset(items.Count);
    }

    protected void OnMaterial()
    {
        if (items.ElementAtOrDefault(UIButton.Current?.Node.GetAbove<ItemMaterialView>()?.dataIndex ?? -1) is not { } item || Items.Picked.Contains(item.TableIndex)) return;
        if (Items.CopiesOf(item.TableIndex) < needed) Toast("173802");
        else if (Items.ByType[Items.TypeOf(item)].Find(mine => mine.TableIndex == item.TableIndex) is { } mine)
        {
            Items.Promotions.Picked.Call(this, mine);
            Close();
        }
    }
}
