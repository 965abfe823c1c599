namespace Hourgate.Game;

// The requests by which estates grow. One that can't succeed isn't sent: the player is told why.
public static partial class K75CityGoldUtil
{
    public static void Net_Rq_City_Level_Up(K75CityGoldData data, int levelUpCount)
    {
        if (!MayLevelUp(data, levelUpCount)) return;
        Session.On_rq_city_levelup(
            data.serialId, data.tableIndex, data.upgradeLv, levelUpCount, Money.UnspentGold, GetGoldByLevelUpCount(data, levelUpCount).ToDoubleNoScale());
    }

    /// <summary>Opens an estate, and before it all that are still closed. The server says how far the gold goes.</summary>
    public static void Net_Rq_City_Level_Up_List(K75CityGoldData data)
    {
        var last = Estates.LastOpenCityIndex;
        if (data.tableIndex == last + 1)
        {
            Net_Rq_City_Level_Up(data, 1);
            return;
        }
        if (data.upgradeLv > 0 || !MayLevelUp(data, 1)) return;
        var request = new rq_city_levelup_list();
        var gold = Money.UnspentGold;
        foreach (var city in Estates.Cities)
        {
            if (city.tableIndex <= last || city.tableIndex > data.tableIndex) continue;
            var price = GetGoldByLevelUpCount(city, 1).ToDoubleNoScale();
            request.serialnos.Add(city.serialId);
            request.tableindexs.Add(city.tableIndex);
            request.currentlevels.Add(city.upgradeLv);
            request.levelupcounts.Add(1);
            request.havegolds.Add(gold);
            request.decgolds.Add(price);
            gold -= price;
        }
        Session.On_rq_city_levelup_list(request);
    }

    static bool MayLevelUp(K75CityGoldData data, int levelUpCount)
    {
        if (isPossibleLevelUp(data, levelUpCount)) return levelUpCount > 0 && data.upgradeLv + levelUpCount <= K75PAM.Instant.CityMaxLevel;
        Toast("100");
        return false;
    }
}
