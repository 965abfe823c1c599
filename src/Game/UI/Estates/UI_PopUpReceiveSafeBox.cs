using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The safe that fills while the estates work. Whoever opens it gets all that is in it.</summary>
public sealed class UI_PopUpReceiveSafeBox : UI_PopupBase
{
    /// <summary>So long the gold that was paid stays in sight.</summary>
    const float PayoutSeconds = 2;

    static readonly Colour gold = Colour.FromRgb(0xf2b84b), soft = Colour.FromRgb(0xcfc8dc), free = Colour.FromRgb(0x4b4263);

    /// <summary>Of five fillings each: the fuller the safe, the hotter its gauge.</summary>
    static readonly Colour[] heat = [.. new[] { 0xfff8ab, 0xebcd73, 0xf3af45, 0xe98728, 0xdc5a1a, 0xe60012 }.Select(Colour.FromRgb)];

    // Bound by name from the layout.
    public UILabel? recieveBtnRemainCountLabel, remainTimeLabel, recieveGoldAmountLabel, explainLabel, Beyond;
    public UISprite[] Cells = []; // one for each filling that there may ever be room for
    public TweenAlpha? frameTweenAlpha;
    public Node? Gold, Moth, Coin, guideObj;
    public UIScaleEffecter? Amount;
    public UIEffectPlayer? Payout;
    public UIButtonLayoutController? Use, Advert;
    public UI_moneyEffect? GiftGain;

    double payoutEnds;
    Content? shown;

    /// <summary>Seconds until the next gift.</summary>
    static int GetAdRemainTime => (int)K75ShopUtil.SecondsLeft(Products.AdvertGift);

    /// <param name="needGuide">Points at the button that opens the safe.</param>
    public void SetData(bool needGuide) => guideObj.Show(needGuide);

    protected override void OnEnableUI()
    {
        (payoutEnds, shown) = (0, null);
        Events.Busy<rq_city_safebox_use>(Use?.Button);
        Events.Add(Estates.safebox_update_Timer, RefreshSafeBoxTime);
        Events.Add(NetworkEvent.Instance.On<rs_city_safebox_use>(), Net_rs_city_safebox_use);
        Events.Add(NetworkEvent.Instance.On<rs_purchase_item>(), OnGift);
        RefreshSafeBoxTime(Estates.SafeBoxData.remainTime);
    }

    /// <summary>Runs every frame; the texts change once a second at most.</summary>
    void RefreshSafeBoxTime(float time)
    {
        var now = new Content(Estates.SafeBoxData.safeBoxCount, K75CityGoldUtil.GetGetCitySafeBoxMaxCount(), Math.Max(0, (int)time),
            Estates.SafeBoxGold, GetAdRemainTime, Host.Clock.Time < payoutEnds);
        if (now == shown) return;
        shown = now;
        ShowStock(now);
        if (!now.IsPayout) ShowAmount(now);
        ShowGift(now.GiftSeconds);
    }

    void ShowStock(Content now)
    {
        recieveBtnRemainCountLabel.SetText(K75Text.Get("131079", Math.Min(now.Count, now.Capacity), now.Capacity));
        remainTimeLabel.SetText(now.Count >= now.Capacity ? K75Text.Get("safe.full") : K75Text.Get("131008", GeneralUtils.ParseTimeEvent(now.Seconds)));
        foreach (var (i, cell) in Cells.Index())
        {
            cell.Show(i < now.Capacity);
            cell.SetColour(i < now.Count ? heat[Math.Min(i / 5, heat.Length - 1)] : free);
        }
        Beyond.SetText(now.Count > now.Capacity ? $"+{Math.Min(now.Count - now.Capacity, 999)}" : "");
        var pam = K75PAM.Instant;
        explainLabel.SetText(K75Text.Get("131006", pam.CityGoldSafeBoxRefreshTime, pam.CityGoldSafeBoxBonusRatio, now.Capacity, pam.CitySafeBoxMaxCount, Short(now.Filling)));
        frameTweenAlpha.Show(now.Count > 0);
        var glow = Math.Min(1, 0.5f + 0.1f * (now.Count / 6));
        if (frameTweenAlpha != null) (frameTweenAlpha.From, frameTweenAlpha.To) = (glow, 0.4f * glow);
        Gold.Show(now.Count > 0);
        Moth.Show(now.Count == 0 && !now.IsPayout);
        Use?.SetBtnEnable(now.Count > 0);
    }

    /// <summary>What opening it pays now, or when that is worth while again.</summary>
    void ShowAmount(Content now)
    {
        if (now.Count > 0)
        {
            ShowGold(now.Filling * now.Count);
            return;
        }
        Coin.Show(false);
        recieveGoldAmountLabel.SetColour(soft);
        recieveGoldAmountLabel.SetText(K75Text.Get("safe.empty", GeneralUtils.ParseTimeEvent(now.Seconds)));
    }

    void ShowGold(BigDecimal amount)
    {
        Coin.Show();
        recieveGoldAmountLabel.SetColour(gold);
        recieveGoldAmountLabel.SetText("+" + Short(amount));
    }

    void ShowGift(int seconds)
    {
        Advert?.SetBtnEnable(seconds < 1);
        Advert?.Icon.SetSprite(seconds < 1 ? "diamond" : "clock");
        Advert?.Label.SetText(seconds < 1 ? K75Text.Get("safe.gift", CShop_Manager.Instance.GetInfo(Products.AdvertGift)?.GoodsAmount[0]) : GeneralUtils.ParseTimeEvent(seconds));
    }

    void HandleOnClickReceiveSafeBoxBtn()
    {
        if (Estates.SafeBoxData.safeBoxCount < 1)
        {
            GeneralUtils.PlayEmptySafeBoxBtnSound();
            QueueToast("132000");
            return;
        }
        if (Session.On_rq_city_safebox_use(Estates.SafeBoxData.safeBoxCount, Estates.totalincGold.ToDoubleNoScale())) SetData(needGuide: false);
    }

    /// <summary>Celebrates. The purse has the gold already.</summary>
    void Net_rs_city_safebox_use(rs_city_safebox_use answer)
    {
        if (!PacketResults.Succeeds(answer.result)) return;
        payoutEnds = Host.Clock.Time + PayoutSeconds;
        ShowGold(BigDecimal.FromDoubleNoScale(answer.amount));
        Amount?.Play();
        Payout?.PlayEffect();
        GeneralUtils.PlayGetSafeBoxSound();
    }

    /// <summary>The gift is for those who have watched a film to its end.</summary>
    void HandleOnClickViewAdBtn()
    {
        if (GetAdRemainTime is > 0 and var seconds) Toast("safe.gift.next", GeneralUtils.ParseTimeEvent(seconds));
        else Shop.OrderForFilm(Products.AdvertGift);
    }

    void OnGift(rs_purchase_item answer)
    {
        if (answer is not { result: 0, shopIndex: Products.AdvertGift, purchaseItemAmount: [var amount, ..] }) return;
        GiftGain?.Excute(amount);
        GeneralUtils.PlayRewardSound();
    }

    static string Short(BigDecimal amount) => K75CommonUtil.GetUIDisplay1000Mark(amount, DamagePointType.Point2, needOnlyNaturalNum: true);

    /// <summary>What there is to see.</summary>
    readonly record struct Content(int Count, int Capacity, int Seconds, BigDecimal Filling, int GiftSeconds, bool IsPayout);
}
