using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>How often raid stones are found in dungeons.</summary>
public sealed class UI_PopupDungeonRaidStoneInfo : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? rareRaidStoneDropRatioLabel, epicRaidStoneDropRatioLabel, legendaryRaidStoneDropRatioLabel;

    protected override void OnEnableUI()
    {
        var its = K75PAM.Instant;
        rareRaidStoneDropRatioLabel.SetText(Percent(its.RaidStoneRareDropRatio));
        epicRaidStoneDropRatioLabel.SetText(Percent(its.RaidStoneEpicDropRatio));
        legendaryRaidStoneDropRatioLabel.SetText(Percent(its.RaidStoneLegendaryDropRatio));
    }

    /// <summary>Chances are parts of 10,000.</summary>
    static string Percent(float chance) => string.Create(CultureInfo.InvariantCulture, $"{chance / 100:0.##}%");
}
