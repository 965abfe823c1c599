using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Celebrates a rebirth: what it has paid, and what it has made of the hero.</summary>
public sealed class UI_PopupHeroRebirthSuccess : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? EarnMedalLabel, EarnCoreLabel, HeroLevelLabel, LevelUpTextLabel, CityLabel;
    public Node? CityObj;
    public HeroBonuses? Bonuses;
    public Figure? HeroSprine;
    public UIEffectPlayer? Confetti, LevelUpEffect;
    public UIScaleEffecter? MedalGain, CoreGain;

    /// <summary>So much, and more, stands there at once: as it is counted there is no room for its digits.</summary>
    const int Uncountable = 1_000_000;

    LableCounter? medalCount, coreCount;
    string medals = "", cores = ""; // as they are told in the end

    public void SetData(rs_warrior_rebirth answer)
    {
        var (before, now) = (Journey.BeforeRebirthHeroLevel, answer.newlevel);
        HeroLevelLabel.SetText(K75Text.Get("rebirth.level", now));
        Bonuses?.Show(before, now, GeneralUtils.BonusIncreaseRepeatMedalOldTxt, GeneralUtils.BonusIncreaseRepeatMedalCurrentTxt);
        if (answer.rewardamount is [var wonCores, var wonMedals, ..])
        {
            (medals, cores) = (Describe(wonMedals), Describe(wonCores));
            Count(medalCount, wonMedals);
            Count(coreCount, wonCores);
        }
        var city = Estates.FindK75CityGoldDataByIndex(Estates.preserveGoldLevelIndex);
        CityObj.Show(city != null);
        if (city != null) CityLabel.SetText(K75Text.Get(city.table.LocalCityNameIndex));
        Celebrate(hasGrown: now != before);
        Popups.Add_CloseCallbackDict(uiType, () => GoOn(before, now));

        void Count(LableCounter? counter, double amount)
        {
            if (answer.doublerebirth != 0) amount /= 2;
            if (amount < Uncountable) counter?.SetCount((int)amount);
            else counter?.SetCount(0, time: 0);
        }

        // Of what was paid for, half is what the diamonds have brought.
        string Describe(double amount) => answer.doublerebirth == 0 ? "+" + GeneralUtils.Short(amount) : $"{GeneralUtils.Short(amount / 2)} (+{GeneralUtils.Short(amount / 2)})";
    }

    protected override void OnStartUI()
    {
        medalCount = Counter(EarnMedalLabel, () => medals);
        coreCount = Counter(EarnCoreLabel, () => cores);
    }

    LableCounter? Counter(UILabel? label, Func<string> whole)
    {
        if (label?.Node.GetOrAdd<LableCounter>() is not { } counter) return null;
        Events.Add(counter.EndLableCountEvent, () => label.Text = whole());
        return counter;
    }

    void Celebrate(bool hasGrown)
    {
        LevelUpTextLabel.SetText(K75Text.Get(hasGrown ? "rebirth.stronger" : "rebirth.again"));
        HeroSprine?.Play("victory", true);
        Confetti?.PlayEffect();
        MedalGain?.Play();
        CoreGain?.Play();
        if (hasGrown) LevelUpEffect?.PlayEffect();
        GeneralUtils.PlayRebirthSuccessSound();
    }

    /// <summary>Tells what the first rebirth was for, and sometimes asks how he likes the game.</summary>
    static void GoOn(int before, int now)
    {
        if (before == 1 && now > 1) Popups.RequestOpenPopUpUI(UI_TYPE.UI_FIRST_REBIRTH_SUCCESS_POPUP);
        if (now > before && Account.IsNeedStateReview(now)) Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_PLAY_STORE_REVIEW);
    }
}
