using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>An estate in the list: one that earns gold, one that can be opened, or one that waits for those before it.</summary>
public sealed class CityGoldView : UIViewBase
{
    /// <summary>With these levels an estate gets the frame of the next grade.</summary>
    static readonly int[] grades = [10, 25, 50, 100, 200];

    // Bound by name from the layout.
    public UICharIconBGController? Frame;
    public UISprite? iconSprite;
    public UILabel[] nameLabels = [], increaseRateLabels = []; // one for either face
    public UILabel? levelLabel, levelUpBtnIncreaseRateLabel, increaseRateTitleLabel, noticeLabel;
    public UIProgressBar? Growth;
    public UIButtonLayoutController? levelUpBtn, recruitBtn;
    public UILevelUpButtonContoller? levelUpBtnCon;
    public UIEffectPlayer? effectPlayer;
    public Node? Open, Closed, Plate, Lock, MaxNoticeObj, guideObj;

    K75CityGoldData? city;

    public void SetData(K75CityGoldData next)
    {
        if (next != city)
        {
            // Both belong to what was raised, not to the row that scrolls on.
            effectPlayer?.DisableEffect();
            levelUpBtnCon?.SetOpen(false, next.serialId, isInstantly: true);
        }
        city = next;
        dataIndex = next.tableIndex;
        iconSprite.SetSprite(next.table.UIListIconName);
        foreach (var label in nameLabels) label.SetText(K75Text.Get(next.table.LocalCityNameIndex));
        increaseRateTitleLabel.SetText(K75Text.Get(next.table.LocalCityDescIndex));
        if (Estates.FindK75CityGoldDataByIndex(next.tableIndex - 1) is { } before)
            noticeLabel.SetText(K75Text.Get("131004", K75Text.Get(before.table.LocalCityNameIndex)));
        ShowWorth();
        ShowOffers();
    }

    /// <summary>What it earns and costs, which levels and bonuses change.</summary>
    public void ShowWorth()
    {
        if (city == null) return;
        var (level, top, rate) = (city.upgradeLv, K75PAM.Instant.CityMaxLevel, K75CityGoldModel.PayoutRate);
        Open.Show(level > 0);
        Closed.Show(level == 0);
        Plate.Show(level > 0);
        levelUpBtn.Show(level > 0 && level < top);
        MaxNoticeObj.Show(level >= top);

        Span<char> text = stackalloc char[64];
        text.TryWrite(CultureInfo.InvariantCulture, $"Lv.{level:n0}", out var length);
        levelLabel.SetText(text[..length]);
        text.TryWrite(CultureInfo.InvariantCulture, $"{Short(K75CityGoldUtil.GetGoldPer3SecondValue(city) * rate)}/{Period}s", out length);
        foreach (var label in increaseRateLabels) label.SetText(text[..length]);
        text.TryWrite(CultureInfo.InvariantCulture, $"+{Short(city.goldPerSec3 * rate)}", out length);
        levelUpBtnIncreaseRateLabel.SetText(level < top ? text[..length] : default);
        levelUpBtn?.Price.SetNumber(Short(K75CityGoldUtil.GetGoldByLevelUpCount(city, 1)));

        var grade = 0;
        while (grade < grades.Length && level >= grades[grade]) grade++;
        var from = grade == 0 ? 0 : grades[grade - 1];
        Growth.SetValue(level - from, (grade < grades.Length ? grades[grade] : top) - from);
        Frame?.SetImage(grade + 1);
    }

    /// <summary>What the gold can buy here. Once a frame at most.</summary>
    public void ShowOffers()
    {
        if (city == null) return;
        levelUpBtn?.SetBtnEnable(K75CityGoldUtil.isPossibleLevelUp(city, 1));
        var isLocked = K75CityGoldUtil.isLock(city) && !(K75PAM.Instant.UseCityGoldLevelUpList && city.openPossible);
        Lock.Show(city.upgradeLv == 0 && isLocked);
        noticeLabel.Show(city.upgradeLv == 0 && isLocked);
        recruitBtn.Show(city.upgradeLv == 0 && !isLocked);
        recruitBtn?.Price.SetNumber(Short(city.openPrice));
        recruitBtn?.SetBtnEnable(K75CityGoldUtil.isPossibleLevelUp(city, 1));
        if (levelUpBtnCon is not { IsOpen: true } many) return;
        var price = K75CityGoldUtil.GetMaxCityGoldLevelUpStep(city, K75CityGoldUtil.GetCanLevelUpCount(city), out var count);
        many.SetButtonConData(activeGuide: false, new LevelUpOffer(count, price));
    }

    public void SetActiveGuide(K75CityGoldData? advised) => guideObj.Show(advised != null && advised == city);

    /// <summary>It has gained levels. More are offered at once, but not right after it was opened.</summary>
    public void Celebrate()
    {
        if (city == null) return;
        levelUpBtnCon?.SetOpen(city.upgradeLv > 1, city.serialId);
        ShowWorth();
        ShowOffers();
        effectPlayer?.PlayEffect();
    }

    /// <summary>The seconds between two payouts, in short.</summary>
    internal static ShortAmount Period => K75CommonUtil.Shorten(new(K75CityGoldUtil.GetCityGoldRefreshTime()), DamagePointType.Point1);

    internal static ShortAmount Short(BigDecimal gold) => K75CommonUtil.Shorten(gold, DamagePointType.Point2, needOnlyNaturalNum: true);

    void HandleOnClickLevelUpBtn()
    {
        if (city is { upgradeLv: 0 }) K75CityGoldUtil.Net_Rq_City_Level_Up_List(city);
        else if (city != null) K75CityGoldUtil.Net_Rq_City_Level_Up(city, 1);
    }

    void OnLevelUpMany(long serial, int count)
    {
        if (Estates.FindK75CityGoldDataBySerialId(serial) is { } wanted) K75CityGoldUtil.Net_Rq_City_Level_Up(wanted, count);
    }
}
