using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>An estate in the list, with a button that raises it by a level.</summary>
public sealed class EstateRow : UIViewBase
{
    const int LevelsPerGrade = 25, HighestGrade = 6;

    // Bound by name from the layout.
    public UICharIconBGController? Frame;
    public UISprite? Icon;
    public UILabel? Title, Level;
    public UIProgressBar? Growth;
    public UIButtonLayoutController? Buy;
    public UIEffectPlayer? Gain;

    K75CityGoldData? estate;

    public void SetData(K75CityGoldData estate)
    {
        if (estate != this.estate) Gain?.DisableEffect(); // the burst belongs to what was raised
        this.estate = estate;
        Frame?.SetImage(Math.Min(1 + estate.upgradeLv / LevelsPerGrade, HighestGrade));
        Icon.SetSprite(estate.table.UIListIconName ?? "");
        Title.SetText(K75Text.Get(estate.table.LocalCityNameIndex));
        Level.SetText(K75Text.Get("showroom.level", estate.upgradeLv));
        Growth.SetValue(estate.upgradeLv % LevelsPerGrade, LevelsPerGrade);
        Buy?.SetPrice(K75CommonUtil.GetUIDisplay1000Mark(K75CityGoldUtil.GetGoldByLevelUpCount(estate, 1), DamagePointType.Point1, true),
            !K75CityGoldUtil.isLock(estate) && K75CityGoldUtil.isPossibleLevelUp(estate, 1));
    }

    void OnBuy()
    {
        if (estate == null || K75CityGoldUtil.isLock(estate)) return;
        var isPaid = K75CityGoldUtil.isPossibleLevelUp(estate, 1);
        K75CityGoldUtil.Net_Rq_City_Level_Up(estate, 1);
        if (isPaid) Gain?.PlayEffect();
    }
}
