/*
 * Fills the popup in OnStartUI: packs sorted by priority give the headings, and each distinct
 * benefit among them gets one row that is handed all the packs.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The supporter packs side by side.</summary>
public sealed class UI_PopupShopSupporterInfo : UI_PopupBase
{
    // Bound by name from the layout.
    public UISprite[] Icons = [];
    public UILabel[] Levels = [];
    public UIWrapContentController? List;

    protected override void OnStartUI()
    {
        SupporterPackage_Info[] packs = [.. CSupporterPackage_Manager.Instance.GetInfoList().OrderBy(pack => pack.priority)];
        SupporterBenefit[] benefits = [.. packs.SelectMany(SupporterBenefit.Of).Distinct()];
        // With 3 icons and 4 packs the fourth gets no heading, though its benefits still have
        // rows.
        for (var i = 0; i < Math.Min(Icons.Length, packs.Length); i++)
        {
            Icons[i].SetSprite(packs[i].LevelIconName);
            Levels[i].SetText(K75Text.Get(packs[i].LevelLocalIndex));
        }
        List?.SetOnItemUpdate<SupporterBenefitView>((view, index) => view.SetData(benefits[index], packs));
        List?.Reset(benefits.Length);
    }
}
