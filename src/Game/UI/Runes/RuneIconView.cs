using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A rune, or the place for one. It stands on the layout piece "rune".</summary>
public sealed class RuneIconView : UIViewBase
{
    // Bound by name from the layout piece.
    public UISprite? Icon, Empty;
    public GradeManager? Stars;
    public UILabel? Count; // on the plate, where the layout gives it one
    public Node? Lock, Worn, New;

    public BS_BASE_RUNE_INFO? Rune { get; private set; }

    public void SetData(BS_BASE_RUNE_INFO rune)
    {
        Rune = rune;
        Icon.SetSprite(rune.UIListIconName);
        Node.Get<UICharIconBGController>()?.SetImage(rune.Grade);
        Show(rune.Rank);
    }

    public void SetEmpty(RuneEquipmentType kind)
    {
        Rune = null;
        // Runes have the places of equipment.
        Empty.SetSprite(GeneralUtils.EquipmentTabOffIconSprite((int)kind));
        Node.Get<UISprite>().SetSprite("ui_namecard_line_default");
        Show(rank: 0);
    }

    void Show(int rank)
    {
        Icon.Show(rank > 0);
        Empty.Show(rank == 0);
        Stars?.SetGrade_byGridTable(rank);
    }
}
