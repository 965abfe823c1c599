using Hourgate.Game;
using static Hourgate.Game.ShopGoodsType;

namespace Hourgate.Server;

/// <summary>Sells what the shop's table lists. What costs money is in <see cref="StoreAnswers"/>.</summary>
sealed class ShopAnswers : Answers
{
    // Why something isn't sold, as the client knows it.
    const sbyte NotForSale = 1, SoldOut = 2, TooDear = 4;

    const int Day = 24 * 3600;

    /// <summary>So long after a purchase its answer may have been lost with the line, and so long after his return the player asks for it again.</summary>
    const int DoubtSeconds = 60;

    /// <summary>The purchase of which the player may not know.</summary>
    int unheard;

    /// <summary>In real seconds of the server's clock.</summary>
    double greetedAt;

    internal override void Greet()
    {
        var (products, packs) = (Account.Purchases.Keys.ToList(), Account.SupporterTerms.Keys.Where(pack => Account.SupportLeft(pack, Server.Now) > 0).ToList());
        Visitor.Send(new rs_shop_data_list { tableindexs = products, buycounts = products.ConvertAll(Count), remainexpiretimes = products.ConvertAll(Remaining) });
        Visitor.Send(new rs_shop_data_list_end());
        Visitor.Send(new rs_shop_supporter_pack_list
        {
            tableindexs = packs,
            remainexpiretimes = packs.ConvertAll(pack => Account.SupportLeft(pack, Server.Now)),
        });
        Visitor.Send(new rs_shop_supporter_pack_list_end());
        Deliver();
        unheard = Account.Purchases.GetValueOrDefault(Account.LastBought)?.At > Server.Now - DoubtSeconds ? Account.LastBought : 0;
        greetedAt = Server.Host.Clock.RealSeconds;
    }

    public rs_shop_data_update Answer(rq_shop_data_update request)
    {
        var type = (ShopPurchaseType)request.type;
        var products = Account.Purchases.Keys.Where(key => type == ShopPurchaseType.NONE || CShop_Manager.Instance.GetInfo(key)?.PurchaseType == type).ToList();
        return new() { tableindexs = products, buycounts = products.ConvertAll(Count), remainexpiretimes = products.ConvertAll(Remaining) };
    }

    public void Answer(rq_purchase_item request)
    {
        var isRepeated = request.index == unheard && Server.Host.Clock.RealSeconds - greetedAt < DoubtSeconds;
        unheard = 0;
        if (CShop_Manager.Instance.GetInfo(request.index) is not { } product) Refuse(NotForSale);
        // The client can't say whether it asks again. Whoever has just paid, lost the line and comes back for the same thing does.
        else if (isRepeated) Tell(product, [.. GoodsOf(product)]);
        else if (Judge(product) is not 0 and var reason) Refuse(reason);
        else if (product.PaymentType == ShopPaymentType.CASH) Visitor.Subject<StoreAnswers>().OpenTransaction(product);
        else
        {
            if (product.PaymentCost > 0)
            {
                Account.Pay(product.PaymentTypeParam, PriceOf(product));
                // Speed and levels are seen after the next login if the answer is lost: who asks again wants more.
                Account.LastBought = product.Index == Products.TripleSpeed || product.ShopType == ShopKindType.PREMIUM ? 0 : product.Index;
            }
            HandOver(product);
        }

        void Refuse(sbyte reason) => Visitor.Send(new rs_purchase_item { result = reason, shopIndex = request.index });
    }

    /// <summary>Gives a product that is paid for.</summary>
    internal void HandOver(BS_BASE_SHOP product)
    {
        Deliver(); // what the last purchase still owes
        var diamondTimes = Festivities.DiamondTimes(product.Index, Account.TimesBought(product, Server.Now), Server.Now);
        Account.CountPurchase(product, Server.Now);
        if (product.Index == Products.TripleSpeed) Account.SoldSpeed += K75PAM.Instant.GameSpeedTotalSec;
        Tell(product, [.. GoodsOf(product).Select(More).Select(good => good with { Amount = Give(product, good) })]);

        Good More(Good good) => good is { Kind: PROPERTY, What: (int)CurrencyType.PT_DIAMOND } ? good with { Amount = good.Amount * diamondTimes } : good;
    }

    /// <summary>Brings what has become due since the last time of goods that come every day.</summary>
    internal void Deliver()
    {
        foreach (var (index, purchase) in Account.Purchases)
        {
            if (CShop_Manager.Instance.GetInfo(index) is not { GoodsEffectiveDate: > 0 } product) continue;
            for (var due = Math.Min(product.GoodsEffectiveDate, Server.Today - Days.Of(purchase.At) + 1); purchase.Deliveries < due;)
            {
                purchase.Deliveries++;
                foreach (var good in GoodsOf(product)) Give(product, good);
            }
        }
    }

    /// <summary>Lets a supporter pack last for so many further days.</summary>
    internal void Support(int pack, int days)
    {
        Account.Support(pack, days * Day, Server.Now);
        Visitor.Send(new rs_supporter_pack_add { tableindex = pack, remainexpiretime = Account.SupportLeft(pack, Server.Now) });
    }

    sbyte Judge(BS_BASE_SHOP product)
    {
        if (product.Index == Products.MarketPlace) return NotForSale; // markets have no places that could be opened
        if (product.ShopType == ShopKindType.PACKAGE && !Festivities.Sells(product.Index, Server.Now)) return NotForSale;
        if (Account.TimesBought(product, Server.Now) >= ShopRules.MostTimes(product)) return SoldOut;
        if (Products.IsBox(product.Index) && Account.Purchases.Any(last => Products.IsBox(last.Key) && last.Value.At + ShopRules.BoxPause > Server.Now)) return SoldOut;
        return product.PaymentType == ShopPaymentType.PROPERTY && Account.Has(product.PaymentTypeParam) < PriceOf(product) ? TooDear : (sbyte)0;
    }

    /// <summary>Gives one of the goods, or sends it by mail. Answers how much of it there is.</summary>
    double Give(BS_BASE_SHOP product, Good good)
    {
        var isGold = good is { Kind: PROPERTY, What: (int)CurrencyType.PT_GOLD };
        if (product.SendType == ShopSendType.MAIL)
        {
            var message = product.GoodsEffectiveDate > 0 ? $"mail.letter//{Account.Purchases[product.Index].Deliveries}" : "mail.shop";
            // What hours earn is known when the mail is opened.
            if (isGold) Visitor.Subject<MailAnswers>().Post(MailType.MSGTYPE_CHEST_POINT, good.What, good.Amount / 3600, message, product.TitleLocalIndex);
            else Visitor.Subject<MailAnswers>().Post((MailType)good.Kind, good.What, good.Amount, message, product.TitleLocalIndex);
        }
        else if (isGold) return Visitor.Subject<EstateAnswers>().GiveEarnings(good.Amount);
        else if (good.Kind == SAFEBOX) Visitor.Subject<EstateAnswers>().GiveSafeBoxes((int)good.Amount);
        else Account.Gain((CurrencyType)good.What, good.Amount);
        return good.Amount;
    }

    void Tell(BS_BASE_SHOP product, List<Good> goods)
    {
        Visitor.Send(new rs_purchase_item
        {
            shopIndex = product.Index,
            purchaseItemType = goods.ConvertAll(good => (int)good.Kind),
            purchaseItemIndex = goods.ConvertAll(good => good.What),
            purchaseItemAmount = goods.ConvertAll(good => good.Amount),
            param1 = Count(product.Index),
            param2 = Remaining(product.Index),
        });
        // After the answer, by which the client counts for itself. Its gold it knows better.
        var changed = goods.Where(good => good.Kind == PROPERTY && product.SendType == ShopSendType.DIRECT).Select(good => (CurrencyType)good.What)
            .Append(product.PaymentTypeParam).Where(currency => currency is not (CurrencyType.NONE or CurrencyType.PT_GOLD)).Distinct().ToList();
        if (changed.Count > 0) Visitor.Subject<MoneyAnswers>().Tell(changed);
    }

    int Count(int product) => CShop_Manager.Instance.GetInfo(product) is { } row ? Account.TimesBought(row, Server.Now) : 0;

    /// <summary>Seconds for which a purchase still counts; 0 for those that count for ever.</summary>
    long Remaining(int product) => CShop_Manager.Instance.GetInfo(product) is { } row ? Account.SecondsLeft(row, Server.Now) : 0;

    static double PriceOf(BS_BASE_SHOP product) => K75MoneyModel.Stored(product.PaymentTypeParam, product.PaymentCost);

    static IEnumerable<Good> GoodsOf(BS_BASE_SHOP product) =>
        product.GoodsType.Select((kind, i) => new Good(kind, product.GoodsParam[i], product.GoodsAmount[i])).Where(good => good.Kind != NONE);

    readonly record struct Good(ShopGoodsType Kind, int What, double Amount);
}
