using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The odds of an altar by grade, or what its summons are about.</summary>
public sealed class UI_PopupSummonPercent : UI_PopupBase
{
    // The first sentence for knights; those of the other altars follow.
    const int Odds = 1300603, OddsStep = 5, OthersOdds = 1300619, Title = 1300622, About = 1300625;

    // Bound by name from the layout.
    public Node? kProbabilityObj, kSummonInfoObj;
    public GradeManager[] stars = [];
    public UILabel[] oddsLabels = [], kSummonTitleLabels = [], kSummonDescLabels = [];
    public UILabel? titleLabel, kProbabilityDescLabel;

    public void SetData(bool isProbabilityView, SummonTab type)
    {
        titleLabel.SetText(K75Text.Get(isProbabilityView ? "summon.odds" : "summon.about"));
        notUseBgTouch = !isProbabilityView; // there is more to read
        kProbabilityObj.Show(isProbabilityView);
        kSummonInfoObj.Show(!isProbabilityView);
        var best = type == SummonTab.Character ? 5 : 6;
        for (var i = 0; i < stars.Length; i++)
        {
            stars[i].SetGrade_byGridTable(best - i);
            oddsLabels[i].Text = K75Text.Get(Odds + OddsStep * (int)type + i);
            // Below grade 3 there are only normal ones, which the last sentence tells.
            stars[i].Node.Parent.Show(best - i >= 3);
        }
        var visits = UITabMenu_Gacha.EventsOf(type).Select(visit => K75Text.Get("summon.event.odds", Summoned.Find(type, visit.param1)?.Name));
        kProbabilityDescLabel.SetText(string.Join(' ', visits.Prepend(K75Text.Get(OthersOdds + (int)type))));
        for (var i = 0; i < kSummonTitleLabels.Length; i++)
        {
            kSummonTitleLabels[i].Text = K75Text.Get(Title + i);
            kSummonDescLabels[i].Text = K75Text.Get(About + 3 * (int)type + i);
        }
    }
}
