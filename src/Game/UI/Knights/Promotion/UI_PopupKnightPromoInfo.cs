using Hourgate.Engine;
using static Hourgate.Game.K75CharacterUtil;

namespace Hourgate.Game;

/// <summary>
/// What each promotion and each awakening of a knight brings, and who he is. For those who are never promoted there is
/// another layout with less in it.
/// </summary>
public sealed class UI_PopupKnightPromoInfo : UI_PopupBase
{
    // Bound by name from the layout.
    public UIToggleController? tabCon;
    public Node? promoInfoObj;
    public AwakeningsView? awakeInfoObj;
    public PromoLevelItemView[] promoStepExplan = [];
    public TraitsView? Traits;

    K75CharacterData? charData;

    /// <summary>Opens it for a knight, in the layout that is right for him.</summary>
    /// <param name="tabIndex">0 for promotions, 1 for awakenings.</param>
    public static void Open(K75CharacterData knight, int tabIndex = 0) =>
        Popups.RequestOpenPopUpUI<UI_PopupKnightPromoInfo>(CanBePromoted(knight) ? UI_TYPE.UI_POPUP_KNIGHT_PROMO_INFO : UI_TYPE.UI_POPUP_KNIGHT_NONE_PROMO_INFO)?.SetData(knight, tabIndex);

    /// <inheritdoc cref="Open"/>
    public void SetData(K75CharacterData knight, int tabIndex)
    {
        charData = knight;
        if (knight.table is { } row) Traits?.SetData(row);
        foreach (var (place, view) in promoStepExplan.Index())
        {
            view.Show(place < GetPromoMaxLevel(knight));
            view.SetData(knight, place + 1);
        }
        awakeInfoObj?.SetData(knight);
        tabCon.Show(knight.CanEverAwaken);
        tabCon?.Set(tabIndex, report: false);
        ShowTab(tabIndex);
    }

    protected override void OnStartUI()
    {
        if (tabCon == null) return;
        tabCon.Allows = index =>
        {
            if (index == 0 || charData?.CanEverAwaken == true) return true;
            Toast("630045");
            return false;
        };
        Events.Add(tabCon.Changed, ShowTab);
    }

    void ShowTab(int index)
    {
        promoInfoObj.Show(index == 0);
        awakeInfoObj.Show(index == 1);
    }
}
