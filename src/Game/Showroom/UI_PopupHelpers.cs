/*
 * Lists the helpers that match the tab and the search text. Fill copies them into shown, from
 * which the rows are drawn by index, so list and count must change together.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Who can be hired to help on the estate, and who has been.</summary>
public sealed class UI_PopupHelpers : UI_PopupBase
{
    // Bound by name from the layout.
    public UIToggleController? Tabs;
    public UITextField? Search;
    public UIWrapContentController? Helpers;

    List<Trade> shown = [];

    protected override void OnStartUI() => Helpers!.SetOnItemUpdate<TradeRow>((row, index) => row.SetData(shown[index]));

    protected override void OnEnableUI()
    {
        // A raise only redraws the rows; levels never fall, so nobody has to leave the hired list.
        Events.Add(ShowroomModel.Instant.Changed, Helpers!.Renew);
        Events.Add(Search!.Submitted, Fill);
        Events.Add(Tabs!.Changed, _ => Fill());
        Tabs.Reset(0);
    }

    void Fill()
    {
        var onlyHired = Tabs!.Selected == 1;
        // Tab 1 keeps levels above 0; an empty search text matches every name.
        shown = [.. from helper in ShowroomModel.Instant.Helpers
                    where (helper.Level > 0 || !onlyHired) && helper.Name.Contains(Search!.Text, StringComparison.OrdinalIgnoreCase)
                    select helper];
        Helpers!.Reset(shown.Count);
    }
}
