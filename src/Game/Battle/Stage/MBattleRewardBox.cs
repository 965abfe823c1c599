using Hourgate.Engine;
using static Hourgate.Game.Products;

namespace Hourgate.Game;

/// <summary>
/// A chest that drops in before the battle now and then, and leaves again unless somebody opens it. There is gold in it,
/// or diamonds; the most diamonds are for those who watch a film.
/// </summary>
public sealed class MBattleRewardBox : Listener
{
    enum State { Away, Here, Leaving, Opening, Open }

    /// <summary>Where its films are from.</summary>
    const string FilmPlace = "rewardedVideo";

    static readonly Colour goldInk = Colour.FromRgb(0xfff008), diamondInk = Colour.FromRgb(0x5bf0d5);

    // Bound by name from the layout.
    public Figure? Chest;
    public UIButton? Tap;
    public Node? Glow, Burst, Gain;
    public UISprite? GainIcon;
    public UILabel? GainAmount;

    State state;
    int product; // what is in it
    float time; // in its state, in seconds
    GenericPopup? offer;
    bool isFilmRunning;
    bool isOwed; // a film was watched to its end, and nothing has come of it yet: this chest or the next pays

    protected override void OnCreated()
    {
        Events.Add(NetworkEvent.Instance.On<rs_purchase_item>(), ShowCurrencyAmount);
        Chest!.Completed.Add(OnSpineComplete);
        Chest.KeyEvent.Add(_ => Open());
        Leave();
    }

    protected override void OnDisabled() => Leave();

    protected override void OnFrame()
    {
        // It doesn't run away from a player who thinks about the offer, watches, or has no line.
        var isWaiting = isFilmRunning || offer.Exists() || (state == State.Here && !Session.GetLoginComplete);
        time = isWaiting ? 0 : time + Host.Clock.Delta;
        if (state == State.Away && time > K75PAM.Instant.RewardBoxAppearDisappearTime(0)) Come();
        else if (state == State.Here && time > K75PAM.Instant.RewardBoxAppearDisappearTime(1)) Play(State.Leaving, "out");
    }

    void Come()
    {
        time = 0;
        if (!Journey.IsOnRoad || Draw() is not { } found) return;
        product = found;
        Chest.Show();
        Tap.Show();
        Play(State.Here, "in");
    }

    /// <summary>Chooses what is in it; none if the parameters know of no chests.</summary>
    int? Draw()
    {
        if (isOwed) return BoxManyDiamonds;
        var pam = K75PAM.Instant;
        var (many, few, gold) = (pam.RewardBoxPercent(0), pam.RewardBoxPercent(1), pam.RewardBoxPercent(2));
        if (Math.Min(many, Math.Min(few, gold)) < 0 || many + few + gold < 2 || pam.RewardBoxAppearDisappearTime(1) <= 0) return null;
        var draw = Host.Random.Next(1, many + few + gold);
        return draw <= gold ? BoxGold : draw <= gold + few || !Host.Services.Adverts.IsReady(FilmPlace) ? BoxFewDiamonds : BoxManyDiamonds;
    }

    void OnClickRewardBox()
    {
        if (state != State.Here || isFilmRunning || offer.Exists()) return;
        if (isOwed || product != BoxManyDiamonds) Drop(product);
        else if (!Journey.IsOnRoad) Drop(BoxFewDiamonds);
        else offer = Popups.AddMsgBoxOkCancel(
            ShowAd, () => Drop(BoxDiamonds), K75Text.Get("174401"), instantCallback: true, bgAlpha: 0.85f, isAddCurrecy: true,
            currencyType: CurrencyType.PT_DIAMOND, currencyAmount: CShop_Manager.Instance.GetInfo(BoxManyDiamonds)?.GoodsAmount[0] ?? 0);
    }

    void ShowAd()
    {
        if (!Session.MayPay()) return; // or he would watch it for nothing
        isFilmRunning = true;
        Host.Services.Adverts.Show(FilmPlace, result =>
        {
            (isFilmRunning, isOwed) = (false, result == AdvertResult.Finished);
            Drop(isOwed ? BoxManyDiamonds : BoxDiamonds);
        });
    }

    void Drop(int found)
    {
        // A film may end when the battle is gone.
        if (state != State.Here) return;
        product = found;
        if (Session.MayPay()) Play(State.Opening, product == BoxGold ? "success2" : "success1");
    }

    /// <summary>The lid flies open: only now is it bought. If that can't be, it falls shut.</summary>
    void Open()
    {
        if (state != State.Opening) return;
        if (!Session.On_rq_purchase_item(product))
        {
            Play(State.Here, "in");
            return;
        }
        state = State.Open;
        Glow.Show(false);
        Burst.Show(false);
        Burst.Show();
    }

    void OnSpineComplete(string animation)
    {
        if (animation == "in" && state == State.Here)
        {
            Chest!.Play("idle", true);
            Glow.Show();
        }
        else if (animation is "out" or "success1" or "success2") Leave();
    }

    void Leave()
    {
        (state, time) = (State.Away, 0);
        Chest.Show(false);
        Tap.Show(false);
        Glow.Show(false);
    }

    void Play(State next, string animation)
    {
        (state, time) = (next, 0);
        Chest!.Play(animation, false);
    }

    /// <summary>Shows what the server has given. The purse has it already.</summary>
    void ShowCurrencyAmount(rs_purchase_item answer)
    {
        if (answer.result != 0 || !IsBox(answer.shopIndex)) return;
        isOwed &= answer.shopIndex != BoxManyDiamonds;
        // Only the server knows how much gold there was. Of diamonds each product has its number, and the answer may leave it out.
        var isGold = answer.shopIndex == BoxGold;
        var amount = isGold ? answer.purchaseItemAmount.FirstOrDefault() : CShop_Manager.Instance.GetInfo(answer.shopIndex)?.GoodsAmount[0] ?? 0;
        if (amount <= 0) return;
        GainIcon.SetSprite(K75CommonUtil.GetCurrencyIconName(isGold ? CurrencyType.PT_GOLD : CurrencyType.PT_DIAMOND, isLarge: false));
        GainAmount.SetColour(isGold ? goldInk : diamondInk);
        GainAmount.SetText("+" + K75CommonUtil.GetUIDisplay1000Mark(isGold ? BigDecimal.FromDoubleNoScale(amount) : new(amount), DamagePointType.Point2, false));
        Gain.Show(false);
        Gain.Show();
        Node.Parent?.GetBelow<K75CharacterDeathDropEffect>()?.PlayTrainingPointEffect(Gain?.Position ?? default, Node, diamonds: !isGold);
        GeneralUtils.PlayButtonClickSound_Type3(4);
    }

    void HideGain() => Gain.Show(false);
}
