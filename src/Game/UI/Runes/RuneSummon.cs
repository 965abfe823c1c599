/*
 * Draws the rune market into frames and stages the change when other runes come. A Changed event
 * of this market leads to Show, which compares the new runes with those in shown, refills the
 * frames by Fill, and on a change runs PlaySummonEffect or lets the frames glitter. In the
 * spectacle the bodies are hidden, the missiles set out, and each arrival uncovers its frame
 * through OnFinishMissile, until the last one resets everything. Frames, missiles and market items
 * belong together by index.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The altar of runes: four of them for shards. Tickets make it bring others, which is a spectacle for whoever likes that.
/// </summary>
public sealed class RuneSummon : UITabMenuMonoBase
{
    /// <summary>Until the first rune sets out, and from one to the next.</summary>
    const float GearSeconds = 2.4f, MissileStep = 0.1f;

    /// <summary>The best rank that the altar ever has.</summary>
    const int FinestRank = 6;

    // Bound by name from the layout.
    public RuneSummonFrame[] mItemSummonFrame = [];
    /// <summary>
    /// Missile[i] flies to mItemSummonFrame[i]; with fewer missiles than frames OnStartUI throws.
    /// </summary>
    public MissileGenerator[] Missile = [];
    public UILabel? RefreshCountLabel, RefreshTimeLabel;
    public Node? GearEffect, BlockTouch;
    public UIToggle? AnimationOnOffBtn;

    List<MarketItem>? shown;
    /// <summary>
    /// finishCount is how many missiles have arrived in this spectacle. shownTime starts at -1, so
    /// that even 0 seconds gets written at first.
    /// </summary>
    int finishCount, shownTime = -1;

    static Market Market => Models.mlMarket.Get(MarketType.Rune);

    protected override void OnStartUI()
    {
        foreach (var (place, frame) in mItemSummonFrame.Index())
        {
            (Missile[place].Destination, Missile[place].TargetEffect, Missile[place].Index) = (frame.Node, frame.Arrival, place);
            Events.Add(Missile[place].MissileFinished, OnFinishMissile);
        }
    }

    protected override void OnEnableUI()
    {
        Events.Add(Models.mlMarket.Changed, market => { if (market == Market) Show(); });
        Events.Add(Models.mlMarket.Bought, (market, answer) =>
        {
            if (market == Market) Popups.RequestOpenPopUpUI<UI_PopupObtainItem>(UI_TYPE.UI_OBTAIN_ITEM_POPUP)?.SetData(MailType.MSGTYPE_RUNE, answer.tableIndex, 1);
        });
        // Shards decide whether a price can be paid, so the frames are refilled; the runes stay,
        // so nothing needs comparing.
        Events.Add(Money.money_update_event, (type, _) => { if (type == CurrencyType.PT_RUNE_PIECE) Fill(); });
        Events.Add(NetworkEvent.Instance.On<rs_login_complete>(), _ => Models.mlMarket.Load(MarketType.Rune));
        Events.Add(ReferenceManager.Instant.ReturnFromBackground, () => Models.mlMarket.Load(MarketType.Rune));
        AnimationOnOffBtn?.SetSilently(Account.kSummonEffect);
        // With shown null, the Show below counts as no change. The reset before it ends a
        // spectacle that was cut short, which would otherwise leave frames hidden and touches
        // blocked.
        shown = null;
        ResetSummonEffect();
        Show();
        Models.mlMarket.Load(MarketType.Rune);
    }

    protected override void OnLateFrame()
    {
        // Rounded up, so 0.2 seconds left still reads as 1, and the text goes only at 0.
        var seconds = (int)Math.Ceiling(Market.RemainTime);
        if (seconds == shownTime) return;
        shownTime = seconds;
        RefreshTimeLabel.SetText(seconds > 0 ? K75Text.Get("market.next", GeneralUtils.ParseTimeMarket(seconds)) : "");
    }

    void Show()
    {
        RefreshCountLabel.SetText(Market.Items.Count == 0 ? "" // nobody knows yet
            : K75Text.Get("market.tickets", K75CommonUtil.GetCurrencyName(CurrencyType.PT_SUMMON_TICKET_RUNE), Market.RemainUpdateCount, Market.MostTickets));
        // Other runes than a moment ago, and not only heard of anew.
        var isOther = shown is { Count: > 0 } && !shown.Select(item => item.TableIndex).SequenceEqual(Market.Items.Select(item => item.TableIndex));
        // Only after the comparison, which needs the old list. That looks at table indices alone:
        // if 11, 12, 13, 14 stay and 12 is now sold, only Fill runs.
        shown = Market.Items;
        Fill();
        if (!isOther) return;
        if (Account.kSummonEffect) Run(PlaySummonEffect());
        else
            foreach (var frame in mItemSummonFrame) frame.Glitter();
    }

    void Fill()
    {
        for (var i = 0; i < mItemSummonFrame.Length; i++)
        {
            mItemSummonFrame[i].Show(i < Market.Items.Count);
            if (i < Market.Items.Count) mItemSummonFrame[i].SetData(Market.Items[i]);
        }
    }

    /// <summary>
    /// Fill has already put the new runes into the frames, so hiding the bodies is enough to keep
    /// the secret. Four missiles leave 2.5, 2.6, 2.7 and 2.8 seconds after the start, since a step
    /// is waited before the first too.
    /// </summary>
    IEnumerator<Wait> PlaySummonEffect()
    {
        ResetSummonEffect();
        GeneralUtils.PlaySummonFXMechanicalSound();
        BlockTouch.Show();
        GearEffect.Show();
        foreach (var frame in mItemSummonFrame) frame.Await();
        yield return Wait.Seconds(GearSeconds);
        // A copy is shuffled, so Missile stays in step with the frames. Each missile carries its
        // own Index, so in whatever order they fly, the right frame is uncovered.
        var order = Missile.ToArray();
        Host.Random.Shuffle(order);
        foreach (var missile in order)
        {
            yield return Wait.Seconds(MissileStep);
            missile.Show();
        }
        GeneralUtils.PlaySummonFXLightningBallSound();
    }

    void OnFinishMissile(int index)
    {
        mItemSummonFrame[index].Appear();
        // The count runs against the frames; the last arrival hides the gear and lets touches
        // through again.
        if (++finishCount == mItemSummonFrame.Length) ResetSummonEffect();
    }

    void ResetSummonEffect()
    {
        finishCount = 0;
        GearEffect.Show(false);
        BlockTouch.Show(false);
        foreach (var missile in Missile) missile.Show(false);
        foreach (var frame in mItemSummonFrame) frame.Appear();
    }

    // The buttons.
    void OnClickAnimationOnOffBtn() => Account.SetSummonEffect(AnimationOnOffBtn!.Value);

    void OnClick_RefreshListBtn()
    {
        // Without a ticket he can only buy one, which takes nothing away.
        if (!Market.IsChanging && Market.RemainUpdateCount > 0 && Market.Items.Exists(item => !item.IsSold && CRuneInfo_Manager.Instance.GetInfo(item.TableIndex)?.Rank >= FinestRank))
            Popups.AddMsgBoxKeep(() => UI_PopupItemMarketPurchase.Refresh(Market), K75Text.Get("150019"), K75Text.Get("rune.keep"), K75Text.Get("rune.letgo"));
        else UI_PopupItemMarketPurchase.Refresh(Market);
    }

    void OnClick_PurchaseButton()
    {
        if (Tapped is not { IsSold: false } item) return;
        if (Money.GetValue(item.Currency) < item.CoinValue) Toast("124");
        else UI_PopupItemMarketPurchase.Buy(Market, item);
    }

    void OnClick_InfoButton()
    {
        if (Tapped is { } item && CRuneInfo_Manager.Instance.GetInfo(item.TableIndex) is { } rune) UI_PopupRuneInfo.Tell(rune);
    }

    /// <summary>
    /// The frame above the tapped button gives the index into Market.Items. Null if there is no
    /// such frame or the index lies past the list, and the handlers then do nothing.
    /// </summary>
    MarketItem? Tapped => UIButton.Current?.Node.GetAbove<RuneSummonFrame>() is { } frame ? Market.Items.ElementAtOrDefault(Array.IndexOf(mItemSummonFrame, frame)) : null;
}

/// <summary>A rune that the altar offers.</summary>
public sealed class RuneSummonFrame : UIViewBase
{
    // Bound by name from the layout.
    public RuneIconView? Rune;
    public UILabel? NameLabel, ItemTypeLabel;
    public Node? Body, PurchasedGO, Arrival;
    public UIButtonLayoutController? PurchaseBtn;

    public void SetData(MarketItem item)
    {
        // A rune missing from the table leaves the frame with what it showed before.
        if (CRuneInfo_Manager.Instance.GetInfo(item.TableIndex) is not { } rune) return;
        dataIndex = rune.Index;
        Rune?.SetData(rune);
        Rune?.New.Show(!item.IsSold && Models.mlKnightRuneModel.FindRuneByTableIndex(rune.Index) == null);
        NameLabel.SetText(K75Text.Get(rune.RuneLocalIndex));
        ItemTypeLabel.SetText(GeneralUtils.RuneEffectString(rune.SysEffectIndex, rune.SysEffectPercent));
        PurchaseBtn.Show(!item.IsSold);
        PurchasedGO.Show(item.IsSold);
        PurchaseBtn?.SetPrice($"{item.CoinValue:n0}", Money.GetValue(item.Currency) >= item.CoinValue);
    }

    /// <summary>Another rune has come, without the spectacle.</summary>
    public void Glitter()
    {
        Arrival.Show(false);
        Arrival.Show();
    }

    /// <summary>Nobody knows yet what comes.</summary>
    public void Await() => Body.Show(false);

    public void Appear()
    {
        // Only a hidden body grows into view; otherwise the reset after the last arrival would
        // start the tween of each frame again.
        if (Body is not { ActiveSelf: false }) return;
        Body.SetActive(true);
        TweenScale.Start(Body, 0.25f, new Vec3(0.6f, 0.6f, 1), Vec3.One, Curve.Back);
    }
}
