using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What the promotions of all knights together add to the highest level of each.</summary>
public sealed class UI_PopupKnigthMaxLevelBonusInfoByPromo : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? BonusLevelLabel, TotalBonusLevelLabel;
    public UILabel? AdvancedLabel, RareLabel, EpicLabel, LegendLabel, MythLabel; // what a knight of that rank adds

    protected override void OnEnableUI()
    {
        var hero = GeneralUtils.HeroLvlTable;
        BonusLevelLabel.SetText($"{Characters.knightCountByPromoAndAwakeLevel:n0}");
        TotalBonusLevelLabel.SetText($"+{Characters.knightGoldLevelMaxBonusByPromoAndAwakeLevel:n0}/{hero?.KnightPromoLvmax ?? 0:n0}");
        AdvancedLabel.SetText($"+{hero?.AdvancedLvUp}");
        RareLabel.SetText($"+{hero?.RareLvUp}");
        EpicLabel.SetText($"+{hero?.EpicLvUp}");
        LegendLabel.SetText($"+{hero?.LegendLvUp}");
        MythLabel.SetText($"+{hero?.MythLvUp}");
    }
}
