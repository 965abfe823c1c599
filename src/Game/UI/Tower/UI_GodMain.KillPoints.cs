using Hourgate.Engine;

namespace Hourgate.Game;

// What the monsters are worth, and how a victory is celebrated: points for the time left fly to the others.
public sealed partial class UI_GodMain
{
    const float BeforeSeconds = 1, BannerSeconds = 1.5f, FlightSeconds = 0.27f, CountSeconds = 0.08f, AfterSeconds = 0.5f;
    const int CountSteps = 5;

    // Bound by name from the layout.
    public Node? KillPointObj;
    public UILabel? killPointLabel, SuccessFXTimeBonusLabel;

    double addKillPoint, finalKillPoint;

    /// <summary>Shows what there was before the last ones, which are still on their way.</summary>
    void SetKillPoint(double total, double added)
    {
        (finalKillPoint, addKillPoint) = (total, added);
        ShowKillPoint(total - added);
    }

    void ShowKillPoint(double points)
    {
        KillPointObj.Show(points > 0);
        killPointLabel.SetText(Short(points));
        KillPointObj?.Get<UIPositionEffecter>()?.Play();
    }

    static string Short(double points) => K75CommonUtil.GetUIDisplay1000Mark(points, DamagePointType.Point2, needOnlyNaturalNum: true);

    IEnumerator<Wait> Celebrate()
    {
        isPlayingWinEffect = true;
        yield return Wait.Seconds(BeforeSeconds);
        SuccessFX.Show();
        var isBonus = addKillPoint >= 1; // in the last moment there is none left to pay
        SuccessFXTimeBonusLabel.SetText($"+{Short(addKillPoint)}");
        SuccessFXTimeBonusLabel.Show(isBonus);
        yield return Wait.Seconds(BannerSeconds);
        if (isBonus && SuccessFXTimeBonusLabel != null && killPointLabel != null)
        {
            var home = SuccessFXTimeBonusLabel.Node.Position;
            Flight.Start(SuccessFXTimeBonusLabel.Node, killPointLabel.Node, FlightSeconds);
            yield return Wait.Seconds(FlightSeconds);
            SuccessFXTimeBonusLabel.Show(false);
            SuccessFXTimeBonusLabel.Node.Position = home;
        }
        for (var left = CountSteps - 1; isBonus && left >= 0; left--)
        {
            yield return Wait.Seconds(CountSeconds);
            killPointLabel.SetText(Short(finalKillPoint - addKillPoint * left / CountSteps));
            killPointLabel?.Node.Get<UIScaleEffecter>()?.Play();
        }
        yield return Wait.Seconds(AfterSeconds);
        isPlayingWinEffect = false;
        WaitForResult();
    }
}
