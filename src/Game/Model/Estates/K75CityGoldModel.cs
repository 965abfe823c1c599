using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The estates that earn gold, and the safe boxes that fill meanwhile.</summary>
public sealed partial class K75CityGoldModel : K75Model
{
    readonly List<K75CityGoldData> cities = [];
    float cityTime;
    bool isChanged;
    bool isNeedRefreshSafeBox; // once the time of the next one is over

    /// <summary>Something about the estates has changed. Told once a frame at most.</summary>
    public readonly Handlers citygold_update_all = new();

    // Every frame: seconds since the last payout, and until the next safe box.
    public readonly Handlers<float> citygold_update_Timer = new(), safebox_update_Timer = new();

    // What bonuses multiply the gold with, and what they divide prices and periods by.
    public double goldPerSec3Rate { get; private set; } = 1;
    public float needLevelUpRate { get; private set; } = 1;
    public float goldRefreshTimeRate { get; private set; } = 1;

    /// <summary>What all estates earn in one period.</summary>
    public BigDecimal totalincGold { get; private set; }

    /// <summary>What a payout multiplies that with. A supporter pack counts twice, here and in what is earned.</summary>
    public static double PayoutRate => SupporterRate * Models.mlHeroDance.GetSysRatioDanceBuff(SysEffectType.INCREASE_PRODUCTION_GOLD_AMOUNT);

    static double SupporterRate => K75ShopUtil.GetRateParTenThousandSupporterPackData(SysEffectType.INCREASE_PRODUCTION_GOLD_AMOUNT);

    /// <summary>What each filling of the safe pays. Dances don't help there.</summary>
    public BigDecimal SafeBoxGold => totalincGold * SupporterRate * K75PAM.Instant.CityGoldSafeBoxBonusRatio;

    public K75CitySafeBoxData SafeBoxData { get; } = new();

    /// <summary>From the first to the last.</summary>
    public IReadOnlyList<K75CityGoldData> Cities => cities;

    /// <summary>Whether a list of the estates must be built anew. Whoever has done so clears it.</summary>
    public bool needRefreshScroll { get; set; }

    /// <summary>The last estate that a rebirth gives back; 0 for none.</summary>
    public int preserveGoldLevelIndex { get; set; }

    public int LastOpenCityIndex => cities.FindLast(static city => city.upgradeLv > 0)?.tableIndex ?? 0;

    // PERF: the estates' tab asks every frame, and a captured index would be allocated each time.
    public K75CityGoldData? FindK75CityGoldDataByIndex(int tableIndex)
    {
        foreach (var city in cities)
            if (city.tableIndex == tableIndex) return city;
        return null;
    }

    public K75CityGoldData? FindK75CityGoldDataBySerialId(long serialId) => cities.Find(city => city.serialId == serialId);

    public override void Initialize() => K75SysEffectManager.Instant.sys_effect_hero_update_data.Add(RefreshGoldPerSec3Rate);

    public override void OnApplicationPause(bool paused)
    {
        if (!paused && IsOnline) Session.On_rq_city_safebox_count(-1);
    }

    public override void UpdateFrame(float elapsed)
    {
        cityTime += elapsed;
        if (cityTime >= K75CityGoldUtil.GetCityGoldRefreshTime())
        {
            cityTime = 0;
            // Some bonuses end without a word.
            RefreshGoldPerSec3Rate();
            Money.EarnGold(totalincGold * PayoutRate, characterUpdateCheck: true);
            ReportGold();
        }
        citygold_update_Timer.Call(this, cityTime);

        if (isNeedRefreshSafeBox && SafeBoxData.remainTime <= 0)
        {
            isNeedRefreshSafeBox = false;
            if (IsOnline && SafeBoxData.safeBoxCount < K75CityGoldUtil.GetGetCitySafeBoxMaxCount()) Session.On_rq_city_safebox_count(SafeBoxData.safeBoxCount);
        }
        safebox_update_Timer.Call(this, SafeBoxData.remainTime);
    }

    public override void LateUpdateData()
    {
        if (!isChanged) return;
        isChanged = false;
        citygold_update_all.Call(this);
    }

    /// <summary>Takes the present bonuses over.</summary>
    public void RefreshGoldPerSec3Rate()
    {
        var bonuses = K75SysEffectManager.Instant.AccountTotal;
        var heroLevel = Journey.HeroLevel;
        goldPerSec3Rate = bonuses.GetFinalRatioValue(SysEffectType.INCREASE_PRODUCTION_GOLD_AMOUNT)
            * SupporterRate
            * (1 + K75Formula.GetGoldObtainByHeroLevelRatio(heroLevel) * 0.01) * (1 + Models.mlKnightRuneModel.GoldObtainRatio * 0.01);
        var cheaper = (float)(bonuses.GetFinalRatioValue(SysEffectType.DECREASE_PART_TIMER_HIRE_LEVEL_UP_COST)
            * (1 + GeneralUtils.BonusCityDecreaseAmountByHeroLevel(heroLevel) * 0.01));
        needLevelUpRate = cheaper > 0 ? cheaper : 1;
        goldRefreshTimeRate = (float)bonuses.GetFinalRatioValue(SysEffectType.DECREASE_PART_TIME);
        RefreshCityGoldIncreaseRate();
    }

    /// <summary>Adds up anew what the estates earn.</summary>
    public void RefreshCityGoldIncreaseRate()
    {
        totalincGold = BigDecimal.ZERO;
        foreach (var city in cities) totalincGold += city.goldPerSec3 * city.upgradeLv;
        isChanged = true;
    }

    /// <summary>
    /// Reports gold and stages while the client is the one that knows them. A purchase in gold does so first: it names the
    /// gold, too, but if the line breaks then, only a report tells what the server has heard of.
    /// </summary>
    public void ReportGold()
    {
        if (IsOnline && !Session.IsGoldMoving && Journey is { DuplicateLogin: false, RecieveOfflineReward: true }) SendGoldAndStageSync();
    }

    /// <summary>Reports gold and stages to the server. Without a connection the stages wait.</summary>
    public void SendGoldAndStageSync()
    {
        if (!Session.isConnected) return;
        Session.On_rq_gold_sync_v2(Money.GetGold().ToDoubleNoScale(), SafeBoxData.safeBoxCount, totalincGold.ToDoubleNoScale(),
            Journey.StageProgressInfoList, Journey.StageProgressInfoTimeList);
        Journey.ClearStageProgressInfoList();
        Money.OnGoldReported();
    }

    /// <summary>Finds out which closed estates the gold can open.</summary>
    public void UpdateOpenPossibleInfo()
    {
        var (price, gold, last) = (BigDecimal.ZERO, Money.GetGold(), LastOpenCityIndex);
        foreach (var city in cities)
        {
            if (city.tableIndex > last) price += city.needLevelUp;
            (city.openPrice, city.openPossible) = (price, city.tableIndex > last && gold >= price);
        }
    }

    /// <summary>The last estate that a rebirth now would give back; 0 for none.</summary>
    public int GetRebirthPreserveGoldLevelIndex() => FindK75CityGoldDataByIndex(LastOpenCityIndex - K75PAM.Instant.RebirthPreserverGoldLevel)?.tableIndex ?? 0;

    /// <summary>What it costs to open the estates up to one.</summary>
    public BigDecimal GetRebirthPreserveGold(int lasttableIndex)
    {
        var sum = BigDecimal.ZERO;
        foreach (var city in cities)
            if (city.tableIndex <= lasttableIndex) sum += city.needLevelUp;
        return sum;
    }

    /// <summary>Leaves the first estate, and no gold.</summary>
    public void ResetCityByRebirth()
    {
        foreach (var city in cities) (city.upgradeLv, city.openPossible) = (city == cities[0] ? 1 : 0, false);
        RefreshGoldPerSec3Rate();
        (cityTime, needRefreshScroll) = (0, true);
        Money.SetGold(BigDecimal.ZERO, permitSetGold: true);
        SendGoldAndStageSync();
        Session.On_rq_city_safebox_count(SafeBoxData.safeBoxCount);
    }
}
