using System.Globalization;
using Hourgate.Engine;
using static Hourgate.Game.ShopPurchaseType;

namespace Hourgate.Game;

/// <summary>How a product is offered at this moment.</summary>
/// <param name="Caption">What stands on its button: the price, or why it can't be had.</param>
/// <param name="Verb">What stands above a price on the button of a card; empty where nothing is paid.</param>
/// <param name="CanPay">Whether the player has what it costs here.</param>
/// <param name="Icon">The currency beside a price; empty where nothing of the player's is spent.</param>
/// <param name="Count">How often yet.</param>
/// <param name="Sign">The icon of <paramref name="Extra"/>: something that it brings besides, or how long it lasts.</param>
/// <param name="Badge">What is special about it.</param>
public readonly record struct ShopOffer(string Caption, string Verb, bool IsOpen, bool CanPay, string Icon, string Count, string Sign, string Extra, ShopEventType Badge)
{
    static readonly CultureInfo plain = CultureInfo.InvariantCulture;

    /// <summary>Of a price that the player can't pay, on a grey button.</summary>
    static readonly Colour tooMuch = Colour.FromRgb(0x8e1b32);

    public static ShopOffer Of(BS_BASE_SHOP product)
    {
        var (sign, extra) = Besides(product);
        var open = new ShopOffer(Price(product), VerbOf(product), IsOpen: true, CanAfford(product), Currency(product), HowOften(product), sign, extra, BadgeOf(product));
        return Refusal(product) is { } refusal ? open with { Caption = refusal, Verb = "", IsOpen = false, Icon = "" } : open;
    }

    /// <summary>Writes it on the button that buys the product.</summary>
    public void ShowOn(UIButtonLayoutController? button)
    {
        if (button == null) return;
        button.Label.SetText(Caption);
        button.SetBtnEnable(CanPay || !IsOpen);
        if (!CanPay && IsOpen) button.Label.SetColour(tooMuch);
        button.Icon.Show(Icon != "");
        if (Icon != "") button.Icon.SetSprite(Icon);
        button.Button.SetEnabled(IsOpen);
    }

    static bool SoldOut(BS_BASE_SHOP product) => product.IsLimited && K75ShopUtil.TimesBought(product.Index) >= product.PurchaseCount;

    public static bool IsAtTop(BS_BASE_SHOP product) => product.ShopType == ShopKindType.PREMIUM && K75ShopUtil.TimesBought(product.Index) >= product.MaxLevel;

    /// <summary>Why a product can't be had now; none if it can.</summary>
    public static string? Refusal(BS_BASE_SHOP product) => product switch
    {
        _ when IsAtTop(product) => K75Text.Get("estate.max"),
        _ when SoldOut(product) => K75Text.Get(product.ShopType == ShopKindType.SUPPORTER ? "3000200" : "172009"),
        { GoodsEffectiveDate: > 0 } when K75ShopUtil.SecondsLeft(product.Index) > 0 => K75Text.Get("172003", GeneralUtils.ParseRemainingDays(K75ShopUtil.SecondsLeft(product.Index))),
        { CoolTime: > 0 } when K75ShopUtil.SecondsLeft(product.Index) > 0 => GeneralUtils.ParseTimeMarket(K75ShopUtil.SecondsLeft(product.Index)),
        { Index: Products.DoubleSpeed } => SpeedRefusal(),
        { Index: Products.TripleSpeed } when Journey.HasWithoutTime(GameSpeedType.X3) => K75Text.Get("172036"),
        _ => null,
    };

    /// <summary>What the store takes for it, or its price in the game.</summary>
    static string Price(BS_BASE_SHOP product)
    {
        if (product.PaymentType == ShopPaymentType.VIEW_AD) return K75Text.Get("shop.free");
        if (product.PaymentType == ShopPaymentType.PROPERTY) return product.PaymentCost.ToString("n0", plain);
        if (InStore(product) is not { itemPrice: not "" } known) return K75Text.Get("1300405", product.PaymentCost);
        return IsFree(known) ? K75Text.Get("shop.free") : $"{known.itemPrice} {known.itemPriceCode}";
    }

    static string VerbOf(BS_BASE_SHOP product) => product switch
    {
        { ShopType: ShopKindType.PREMIUM } => "", // there the table's words tell what a level adds
        { PaymentType: ShopPaymentType.PROPERTY } => K75Text.Get(product.ButtonLocalIndex),
        { PaymentType: ShopPaymentType.CASH } when !IsFree(InStore(product)) => K75Text.Get("172008"),
        _ => "",
    };

    static K75InAppItemCodeInfoData? InStore(BS_BASE_SHOP product) => K75TableUtil.Instant.dicInAppItemCodeInfoData.GetValueOrDefault(product.Index);

    static bool IsFree(K75InAppItemCodeInfoData? known) => decimal.TryParse(known?.itemPrice, NumberStyles.Number, plain, out var price) && price == 0;

    static bool CanAfford(BS_BASE_SHOP product) =>
        product.PaymentType != ShopPaymentType.PROPERTY || Money.CanAfford(product.PaymentTypeParam, product.PaymentCost);

    static string Currency(BS_BASE_SHOP product) =>
        product.PaymentType == ShopPaymentType.PROPERTY ? K75CommonUtil.GetCurrencyIconName(product.PaymentTypeParam, isLarge: false) : "";

    /// <summary>The event that a package or an offer of diamonds belongs to.</summary>
    public static EventData? EventOf(BS_BASE_SHOP product)
    {
        var type = product switch
        {
            { ShopType: ShopKindType.DIAMOND } => EventType.DIAMOND,
            { PurchaseType: WEEKEND3X } => EventType.WEEKEND3X,
            _ => EventType.PACKAGE,
        };
        return Models.mlEvent.GetEventDataList(type).FirstOrDefault(found => found.param1 == product.Index && found is { isStart: true, remainTime: > 0 });
    }

    static string HowOften(BS_BASE_SHOP product)
    {
        var left = Math.Max(0, product.PurchaseCount - K75ShopUtil.TimesBought(product.Index));
        return product switch
        {
            { ShopType: ShopKindType.PREMIUM } => Level(K75ShopUtil.TimesBought(product.Index)),
            { IsLimited: true } => K75Text.Get(left == 0 ? "172069" : "172017", left, product.PurchaseCount, Period(product)).TrimEnd(),
            { Index: Products.DoubleSpeed } => K75Text.Get("3000201"),
            { PaymentType: ShopPaymentType.VIEW_AD } => K75Text.Get("3000202", product.CoolTime / 3600),
            { PurchaseType: ALWAYS, GoodsEffectiveDate: 0 } => K75Text.Get("3000203"),
            _ => "",
        };
    }

    /// <summary>For how long its number holds; empty for what can be had only once and for all.</summary>
    static string Period(BS_BASE_SHOP product) => product.PurchaseType switch
    {
        DAILYLIMIT => K75Text.Get("shop.today"),
        WEEKLY => K75Text.Get("shop.week"),
        MONTHLY or MONTHLYEVENT => K75Text.Get("shop.month"),
        _ => "",
    };

    static ShopEventType BadgeOf(BS_BASE_SHOP product) => product switch
    {
        { ShopType: ShopKindType.DIAMOND } => EventOf(product) is { param3: (int)ShopEventType.PlUSONE } found && K75ShopUtil.TimesBought(product.Index) < found.param2
            ? ShopEventType.PlUSONE : default,
        { ShopType: not ShopKindType.PACKAGE } => default,
        { PurchaseType: LIMIT } => Products.IsForNewcomers(product.Index) ? ShopEventType.LIMIT : default,
        { IsLimited: true } => SoldOut(product) ? default : (ShopEventType)(EventOf(product)?.param3 ?? 0),
        _ => default,
    };

    /// <summary>"Lv.3", and what a supporter pack adds.</summary>
    static string Level(int bought)
    {
        var more = K75ShopUtil.GetShopLevelAmountSupporterPackLevel();
        return K75Text.Get("172058", bought) + (more > 0 ? $" [45814a]+{more}[-]" : "");
    }

    static (string Sign, string Text) Besides(BS_BASE_SHOP product)
    {
        switch (product)
        {
            case { ShopType: ShopKindType.PREMIUM } when !IsAtTop(product):
                return ("rise", K75Text.Get($"{product.ButtonLocalIndex}", K75ShopUtil.TimesBought(product.Index) < 1 ? product.LevelFirstAmount : product.LevelAmount));
            case { ShopType: ShopKindType.SUPPORTER } when K75ShopUtil.GetShopPurchaseSupporterPackData(product.Index) is { remainexpiretime: > 0 } pack:
                // Only the best pack's time runs.
                var running = K75ShopUtil.mSupporterPackageCurrentValue;
                return pack.tableSupporterPackage?.priority == running.Priority
                    ? ("clock", $"D-{GeneralUtils.ParseDays(running.RemainingSeconds)}") : ("pause", $"D-{GeneralUtils.ParseDays(pack.remainexpiretime)}");
            case { Index: Products.TripleSpeed } when Journey.GetServerSyncGameSpeedRemainTime(GameSpeedType.X3) is >= 1 and var seconds:
                return (Journey.GameSpeed == GameSpeedType.X3 && Journey.GameSpeedOn && !Journey.HasWithoutTime(GameSpeedType.X3) ? "clock" : "pause", GeneralUtils.ParseTimeMarket(seconds));
            case { PurchaseType: MONTHLYEVENT or SPECIALEVENT } when EventOf(product) is { } found:
                return ("clock", GeneralUtils.ParseRemainingTime(found.remainTime));
            case { ShopType: ShopKindType.PACKAGE or ShopKindType.DIAMOND } when product.AmountOf(CurrencyType.PT_MILEAGE) is > 0 and var mileage:
                return (K75CommonUtil.GetCurrencyIconName(CurrencyType.PT_MILEAGE, isLarge: false), $"+{mileage}");
            default:
                return ("", "");
        }
    }

    /// <summary>Double speed is for those who are slower.</summary>
    static string? SpeedRefusal() =>
        Journey.GameSpeed >= GameSpeedType.X2 && !Journey.GameSpeedOn ? K75Text.Get("shop.speed.off")
        : Journey.GameSpeed > GameSpeedType.X2 ? K75Text.Get("shop.speed.waits")
        : Journey.isOverHeroSpeedBonusLevel ? K75Text.Get("speed.always")
        : Journey.HasWithoutTime(GameSpeedType.X2) ? K75Text.Get("172036")
        : Journey.GameSpeed == GameSpeedType.X2 ? GeneralUtils.ParseTimeMarket(Journey.RemainGameSpeedTime) : null;
}
