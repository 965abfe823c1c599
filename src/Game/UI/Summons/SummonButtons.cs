/*
 * Offers one or ten summons at an altar and asks the server for the chosen one. SetData has to
 * come first: until it has set the altar, Show returns at once and a tap buys nothing. From then
 * on Show runs again when the currency of the offer for ten changes or the free countdown moves.
 * Both buttons end in the static Buy, which needs only an offer and a popup.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Summons one or ten at once, and closes its popup. While the free one is on its way, the time until then shows.</summary>
public sealed class SummonButtons : Listener
{
    // Bound by name from the layout.
    public UIButtonLayoutController? SummonOne, SummonTen;
    public Node? Bonus, Timer, Balloon;
    public UILabel? Time;

    GachaData? altar;
    bool isPremium;
    int seconds;

    public void SetData(GachaData altar, bool isPremium)
    {
        (this.altar, this.isPremium) = (altar, isPremium);
        Show();
    }

    /// <summary>Asks for a summon, if the player can pay it; if not, he is told what he lacks.</summary>
    public static void Buy(SummonData_Info? offer, UI_PopupBase? popup)
    {
        if (offer == null || popup == null) return;
        if (!offer.IsFreeAtTimes && !Summons.CheckVaildCurrency(offer.Price, offer.PropertyType, showMsg: true, popup.Close)) return;
        // False leaves the popup open, so that the player can try again; it closes only after the
        // request has been taken.
        if (!Session.On_rq_summon_buy(offer.Index)) return;
        popup.Close();
        if (Account.kSummonEffect) GeneralUtils.PlayButtonClickSound_Type3(6);
    }

    protected override void OnCreated() => Events.Add(Money.money_update_event, (type, _) =>
    {
        // Without an altar or an offer for ten, type is compared with null, which matches no
        // currency, and nothing is redrawn.
        if (Node.IsActive && type == altar?.Offer(isPremium, isTen: true)?.PropertyType) Show();
    });

    protected override void OnFrame()
    {
        // The field holds the value last drawn, so the labels are built anew only when FreeIn
        // differs from it.
        if (altar != null && isPremium && seconds != altar.FreeIn) Show();
    }

    void Show()
    {
        if (altar == null) return;
        seconds = altar.FreeIn;
        ShowPrice(SummonOne, altar.Offer(isPremium, isTen: false));
        ShowPrice(SummonTen, altar.Offer(isPremium, isTen: true));
        Bonus.Show(altar.Offer(isPremium, isTen: true) is { BonusSummonCount: > 0 });
        Balloon.Show(isPremium && altar.Type == SummonTab.Character);
        Timer.Show(isPremium && seconds > 0);
        Time.SetText(K75Text.Get("summon.free.in", GeneralUtils.ParseTimeHMS(seconds)));
    }

    static void ShowPrice(UIButtonLayoutController? button, SummonData_Info? offer)
    {
        button.Show(offer != null);
        if (button == null || offer == null) return;
        if (offer.IsFreeAtTimes)
        {
            button.SetPrice(K75Text.Get("summon.free"), canPay: true);
            button.Icon.Show(false);
            return;
        }
        button.SetPrice($"{offer.Price:n0}", Summons.CheckVaildCurrency(offer.Price, offer.PropertyType, showMsg: false));
        button.Icon.SetSprite(K75CommonUtil.GetCurrencyIconName(offer.PropertyType, isLarge: false));
    }

    void OnOne()
    {
        // Under another kind of popup GetAbove gives null, which isn't true either, and the
        // purchase goes ahead.
        if (Node.GetAbove<UI_PopupSummonDialog>()?.LeaveToTutorial() != true) Buy(altar?.Offer(isPremium, isTen: false), Node.GetAbove<UI_PopupBase>());
    }

    void OnTen() => Buy(altar?.Offer(isPremium, isTen: true), Node.GetAbove<UI_PopupBase>());
}
