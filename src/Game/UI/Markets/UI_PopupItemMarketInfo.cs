using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>From which level on a market has things of each grade.</summary>
public sealed class UI_PopupItemMarketInfo : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? titleLabel;
    public Node[] Lines = [];

    public void Set(string title, int[] levels)
    {
        titleLabel.SetText(title);
        for (var i = 0; i < Lines.Length; i++)
        {
            Lines[i].Show(i < levels.Length);
            if (i >= levels.Length) continue;
            Lines[i].GetBelow<GradeManager>()?.SetGrade_byGridTable(i + 1);
            Lines[i].GetBelow<UILabel>().SetText($"Lv.{levels[i]}");
        }
    }
}
