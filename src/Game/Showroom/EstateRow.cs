/*
 * Shows one estate with its level and the price of the next, and asks for one more level when
 * OnBuy runs; SetData must come first, since without an estate OnBuy does nothing.
 */
namespace Hourgate.Game;

/// <summary>An estate in the list.</summary>
public sealed class EstateRow : LevelRow
{
    K75CityGoldData? estate;

    public void SetData(K75CityGoldData next)
    {
        estate = next;
        Show(next, next.table.UIListIconName ?? "", K75Text.Get(next.table.LocalCityNameIndex), next.upgradeLv,
            K75CityGoldUtil.GetGoldByLevelUpCount(next, 1), !K75CityGoldUtil.isLock(next) && K75CityGoldUtil.isPossibleLevelUp(next, 1));
    }

    void OnBuy()
    {
        if (estate == null || K75CityGoldUtil.isLock(estate)) return;
        // Asked before the request goes out, so the effect depends on what was possible at the
        // press.
        var isPaid = K75CityGoldUtil.isPossibleLevelUp(estate, 1);
        K75CityGoldUtil.Net_Rq_City_Level_Up(estate, 1);
        if (isPaid) Gain?.PlayEffect();
    }
}
