using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>An item whose spare copies a promotion takes, or the place for one. It stands on the layout piece "gear-material".</summary>
public sealed class ItemMaterialView : UIViewBase
{
    // Bound by name from the layout piece.
    public ItemView? Frame;
    public Node? Plus;

    /// <summary>Shows how many spare copies there are of an item, and how many it takes.</summary>
    public void SetData(UpgradableItem item, int spare, int needed)
    {
        Frame?.SetData(item);
        Frame?.Count.SetText(K75CharacterUtil.GetUIDisplayStock(spare, needed));
        Plus.Show(false);
    }

    /// <summary>Nothing yet: anything of the type and this grade will do.</summary>
    /// <param name="icon">Stands for the type.</param>
    public void SetEmpty(string icon, int grade, int needed)
    {
        Frame?.SetEmpty(icon, grade);
        Frame?.Count.SetText(K75CharacterUtil.GetUIDisplayStock(0, needed));
        Plus.Show();
    }
}
