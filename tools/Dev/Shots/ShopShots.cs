/*
 * Shows the shop's shelves, and the popups that lead from it, as if a server had answered. Open
 * brings up the lobby, gives the shop its lists and prices, and goes to a shelf if one is named.
 * Buy and Support then act as finished purchases, so they come after Open. The shots of details,
 * terms and supporter packs put their popup on top of the shop.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class ShopShots
{
    [Shot("shop", After = 1)]
    static void Menu(Host host) => Open(host);

    [Shot("shop-lessons", After = 1)]
    static void Premium(Host host) => Open(host, ShopShelf.Premium);

    [Shot("shop-goods", After = 1)]
    static void Items(Host host) => Open(host, ShopShelf.Items);

    [Shot("shop-horseshoes", After = 1)]
    static void Mileage(Host host) => Open(host, ShopShelf.Mileage);

    /// <summary>Triple speed, a gift that was taken, and one of three left.</summary>
    [Shot("shop-speed", After = 2)]
    static void Speed(Host host)
    {
        // The last number is the category within the shelf; Doors and Growth choose others.
        Open(host, ShopShelf.Items, 3);
        Buy(Products.TripleSpeed, 1);
    }

    /// <summary>Where those come who stand before a door without a ticket.</summary>
    [Shot("shop-doors", After = 1)]
    static void Doors(Host host) => Open(host, ShopShelf.Items, 2);

    [Shot("shop-growth", After = 1)]
    static void Growth(Host host)
    {
        Open(host, ShopShelf.Items, 4);
        Buy(2031, 1);
        Buy(2032, 2);
    }

    /// <summary>What newcomers and weekends have.</summary>
    [Shot("shop-packages", After = 1)]
    static void Packages(Host host)
    {
        Open(host, ShopShelf.Packages);
        // The four events run parallel to the values below: the third, for instance, is a PACKAGE
        // that offers RebirthBonus and is marked SPECIAL.
        var events = SampleParty.Events(EventType.PACKAGE, EventType.PACKAGE, EventType.PACKAGE, EventType.WEEKEND3X);
        events.param1 = [Products.DailyDiamonds, Products.MovingIn, Products.RebirthBonus, Products.WildWeekend];
        events.param3 = [0, 0, (int)ShopEventType.SPECIAL, 0];
        Models.mlEvent.OnResponseEventData(events);
        // Goes to the shop alone, while Buy would also call those who listen for purchases. The
        // time is 30 days, or 2,592,000 seconds.
        Shop.Net_rs_purchase_item(new() { shopIndex = Products.DailyDiamonds, param1 = 1, param2 = 30 * 24 * 3600 });
    }

    [Shot("shop-diamonds", After = 1)]
    static void Diamonds(Host host)
    {
        Open(host, ShopShelf.Diamonds);
        Buy(4002, 1);
    }

    /// <summary>Silver runs and bronze waits.</summary>
    [Shot("shop-supporters", After = 2)]
    static void Supporters(Host host)
    {
        Open(host, ShopShelf.Supporters);
        // Supporter packs are added before the purchase, so the shop knows of them when the
        // product's answer comes.
        Support();
        Buy(6002, 1);
    }

    /// <summary>With a pack that adds to each level, and one product at its top.</summary>
    [Shot("shop-lessons-rich", After = 2)]
    static void Rich(Host host)
    {
        Open(host, ShopShelf.Premium);
        Support();
        // The count is what the answer reports for this product, and the packs from Support are
        // already in force.
        Buy(Products.Medals, 20);
        Buy(Products.AwayProgress, 12);
    }

    [Shot("shop-ask", After = 1)]
    static void Ask(Host host)
    {
        Open(host);
        // Three texts make one message, each on its own line, and the price of 120 diamonds is
        // handed over separately.
        Popups.AddMsgBoxOkCancel(null, null, $"{K75Text.Get("shop.level", K75Text.Get("7971001"), 2)}\n{K75Text.Get("7970012", 5, 10)}\n{K75Text.Get("172011")}",
            currencyType: CurrencyType.PT_DIAMOND, currencyAmount: 120, isShop: true);
    }

    [Shot("shop-detail", After = 1)]
    static void Detail(Host host) => Detail(host, Products.RebirthBonus);

    [Shot("shop-detail-supporter", After = 1)]
    static void SupporterDetail(Host host) => Detail(host, 6003);

    [Shot("shop-terms", After = 1)]
    static void Terms(Host host)
    {
        // The detail popup is opened first, so that the terms come up over it.
        Detail(host);
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_SHOP_INFO);
    }

    /// <summary>Nothing leads there at present.</summary>
    [Shot("shop-premium", After = 1)]
    static void PremiumGoods(Host host)
    {
        Open(host);
        // It is the same popup as in Terms, switched to its other mode after opening.
        Popups.RequestOpenPopUpUI<UI_PopupShopInfo>(UI_TYPE.UI_POPUP_SHOP_INFO)!.SwitchMode(isShopPremiumInfo: true);
    }

    [Shot("supporter", After = 1)]
    static void Benefit(Host host)
    {
        Open(host);
        Support();
        // The news of the packs gets two seconds before the benefits open.
        host.Run(2);
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_SHOP_SUPPORTER_BENEFIT);
    }

    [Shot("supporter-pack", After = 1)]
    static void Pack(Host host)
    {
        Open(host);
        Popups.RequestOpenPopUpUI<UI_PopupShopSupporterBenefitInfo>(UI_TYPE.UI_POPUP_SHOP_SUPPORTER_BENEFIT_INFO)!
            .SetData(CSupporterPackage_Manager.Instance.GetInfo(3)!);
    }

    [Shot("supporter-packs", After = 1)]
    static void Packs(Host host)
    {
        Open(host);
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_SHOP_SUPPORTER_INFO);
    }

    [Shot("weekend-package", After = 1)]
    static void Weekend(Host host)
    {
        Open(host);
        // One second short of two days, 172,799 in all, so only one whole day is left.
        Buy(Products.WildWeekend, 1, 2 * 86400 - 1);
    }

    static void Detail(Host host, int product)
    {
        Open(host);
        // The popup wants something to call back, and here that does nothing. The product has to
        // be in the shop's table.
        Popups.RequestOpenPopUpUI<UI_PopupShopDetail>(UI_TYPE.UI_POPUP_SHOP_DETAIL)!.SetData(CShop_Manager.Instance.GetInfo(product)!, _ => { });
    }

    /// <summary>
    /// Without a shelf the shop stays at its menu, and the category has no effect.
    /// </summary>
    static void Open(Host host, ShopShelf? shelf = null, int category = 0)
    {
        LobbyShots.Lobby(host);
        // Empty answers end both requests for lists, and the flag for events is cleared by hand,
        // as no answer does it here.
        Shop.GetShopDataListEnd(new());
        Shop.GetShopSupporterPackListEnd(new());
        Shop.requestingEventData = false;
        // Products for cash take their price from this table, which gets an entry for each of them
        // before the shop's tab opens.
        foreach (var product in CShop_Manager.Instance.GetInfoList().Where(product => product.PaymentType == ShopPaymentType.CASH))
            K75TableUtil.Instant.dicInAppItemCodeInfoData[product.Index] = new() { itemPrice = "0.00" };
        // The lobby runs for a second before its shop tab is chosen.
        host.Run(1);
        var lobby = Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)!;
        lobby.SetTabMenu(UI_LobbyMain.MainLobbyMenuType.SHOP);
        if (shelf is { } open) ((UITabMenu_Shop)lobby.GetTabMenu(UI_LobbyMain.MainLobbyMenuType.SHOP)!).GoToSubMenu((int)open, category);
    }

    /// <summary>As if the server had sold it.</summary>
    static void Buy(int product, int count, long seconds = 0)
    {
        // One answer serves twice: the shop takes it in first, so those called afterwards find the
        // purchase already made.
        var answer = new rs_purchase_item { shopIndex = product, param1 = count, param2 = seconds };
        Shop.Net_rs_purchase_item(answer);
        NetworkEvent.Instance.Call(answer);
    }

    static void Support()
    {
        // Pack 2 has five days left and pack 1 seven. They are only added to the shop; no
        // listeners are called from here.
        Shop.GetSupporterPackAdd(new() { tableindex = 2, remainexpiretime = 5 * 86400 });
        Shop.GetSupporterPackAdd(new() { tableindex = 1, remainexpiretime = 7 * 86400 });
    }
}
