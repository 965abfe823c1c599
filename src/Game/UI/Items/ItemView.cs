using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Equipment or an artifact in the frame of its grade, or the place where one could be. It stands on the layout piece "gear".</summary>
public sealed class ItemView : UIViewBase
{
    static readonly Colour ink = Colour.FromRgb(0x241b2f);

    // Bound by name from the layout piece.
    public UISprite? Icon, Rank, Empty;
    public GradeManager? Stars;
    public UILabel? Count; // on the plate, where the layout gives it one
    public Node? Worn, New, Chosen, Missing;

    /// <summary>For the name of an item on parchment. That of a unique piece stands out.</summary>
    internal static Colour NameColour(UpgradableItem? item) => item is Equipment { IsUnique: true } unique ? GeneralUtils.NameColor(unique, isSetName: false) : ink;

    public void SetData(UpgradableItem item)
    {
        dataIndex = item.TableIndex;
        Icon.SetSprite(item.Icon);
        Rank.SetSprite(GeneralUtils.GetCharRarityTextSprite(item.Rarity));
        Show(isThere: true, item.Grade);
    }

    /// <param name="icon">What belongs here.</param>
    /// <param name="grade">Of which grade; 0 for any.</param>
    public void SetEmpty(string icon, int grade = 0)
    {
        dataIndex = -1;
        Empty.SetSprite(icon);
        Show(isThere: false, grade);
    }

    void Show(bool isThere, int grade)
    {
        Icon.Show(isThere);
        Rank.Show(isThere);
        Empty.Show(!isThere);
        Stars?.SetGrade_byGridTable(grade);
        if (grade > 0) Node.Get<UICharIconBGController>()?.SetImage(grade);
        else Node.Get<UISprite>().SetSprite("ui_namecard_line_default");
    }
}
