/*
 * Fills its labels anew whenever it is enabled: the totals beside their limits, then a row for
 * each rank in the bonus table, lowest first, with rows left over hidden.
 */
using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What owning runes is worth, worn or not: altogether, and for one of each rank that counts.</summary>
public sealed class UI_PopUpRuneHaveBonus : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? haveBonusLabel, haveBonusLabel2;
    /// <summary>
    /// Parallel by row: medals and gold need an entry for each rank shown.
    /// </summary>
    public UILabel[] ranks = [], medals = [], gold = [];

    protected override void OnEnableUI()
    {
        var (runes, pam) = (Models.mlKnightRuneModel, K75PAM.Instant);
        haveBonusLabel.SetText(K75Text.Get("630015", runes.MedalObtainRatio, pam.KnightRuneBonusMedalMax));
        haveBonusLabel2.SetText(K75Text.Get("630060", runes.GoldObtainRatio, pam.KnightLevelUpCostMaxRatio));
        // Several table rows may share a rank: 5, 4, 5, 6 becomes 4, 5, 6 and fills three rows.
        var worthy = CRuneBonus_Manager.Instance.GetInfoList().Select(row => row.RuneRare).Distinct().Order().ToList();
        for (var i = 0; i < ranks.Length; i++)
        {
            ranks[i].Node.Parent?.Parent.Show(i < worthy.Count);
            if (i >= worthy.Count) continue;
            ranks[i].SetText(K75Text.Get("630039", worthy[i]));
            medals[i].SetText(Percent(RuneBonusType.MEDAL, worthy[i]));
            gold[i].SetText(Percent(RuneBonusType.CITY_GOLD, worthy[i]));
        }
    }

    /// <summary>
    /// 1.25 gives "+1.25%" and 2 gives "+2%", with a decimal point whatever the device's language.
    /// </summary>
    static string Percent(RuneBonusType type, int rank) => string.Create(CultureInfo.InvariantCulture, $"+{K75KnightRuneModel.GetRuneBonus(type, rank):0.##}%");
}
