using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A page of the library: all sets of equipment, or of artifacts, the finest first. It stands on the layout piece "set-library".</summary>
public abstract class SetLibrary<TMine> : UITabMenuMonoBase where TMine : UpgradableItem, IOwnedItem
{
    // Bound by name from the layout piece.
    public UIWrapContentController? List;
    public UILabel? TotalOwnedLabel;

    List<ItemSet> sets = [];

    protected abstract K75InventoryModel<TMine> Items { get; }
    protected abstract IEnumerable<ItemSet> Sets { get; }

    /// <summary>How many items there are.</summary>
    protected abstract int Count { get; }
    protected abstract void Open(UpgradableItem item);

    protected override void OnStartUI() => List?.SetOnItemUpdate<ItemSetView>((row, index) =>
        row.SetData(sets[index], part => Items.ByType[Items.TypeOf(part)].Exists(mine => mine.TableIndex == part.TableIndex)));

    protected override void OnEnableUI()
    {
        sets = [.. Sets];
        List?.Reset(sets.Count);
        TotalOwnedLabel.SetText(K75Text.Get("174308", Items.ByType.Sum(items => items.Count), Count));
    }

    /// <summary>As the tables know it, also if the player has one.</summary>
    protected void OnPart()
    {
        if (Items.Look(UIButton.Current?.Node.Get<ItemView>()?.dataIndex ?? -1) is { } part) Open(part);
    }
}

/// <summary>A set and its parts, those that the player hasn't in the dark.</summary>
public sealed class ItemSetView : UIViewBase
{
    // Bound by name from the layout piece.
    public UILabel? SetNameLabel, NoteLabel;
    public GradeManager? Grade;
    public ItemView[] Parts = [];

    public void SetData(ItemSet set, Predicate<UpgradableItem> isMine)
    {
        SetNameLabel.SetText(set.Name);
        for (var type = 0; type < Parts.Length; type++)
        {
            var part = set.Parts.ElementAtOrDefault(type);
            Parts[type].Show(part != null);
            if (part == null) continue;
            Parts[type].SetData(part);
            Parts[type].Missing.Show(!isMine(part));
            Parts[type].Rank.Show(part is Equipment && isMine(part)); // the tables don't know the player's rank of artifacts
        }
        var first = set.Parts.ElementAtOrDefault(0);
        SetNameLabel.SetColour(ItemView.NameColour(first));
        Grade?.SetGrade_byGridTable(first?.Grade ?? 0);
        NoteLabel.SetText(first is not Equipment piece ? "" : !piece.IsSale ? K75Text.Get("library.gone") : piece.IsUnique ? K75Text.Get("174313") : "");
    }
}
