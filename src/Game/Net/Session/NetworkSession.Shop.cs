using Hourgate.Engine;

namespace Hourgate.Game;

// What the shop sells. For what costs money the server opens a transaction, the store sells, the server credits what the
// store has signed, and only then the store forgets the purchase. Wherever that breaks off, it goes on at the next login.
public sealed partial class NetworkSession
{
    /// <summary>Receipts that the store has offered again.</summary>
    readonly HashSet<string> restored = [];

    int purchaseTranid;

    /// <summary>Whether the player is at the store, or the server hasn't yet credited what he has bought there.</summary>
    public bool GetIsIAPurchasing { get; private set; }

    IStore Store => Host.Services.Store;

    public bool On_rq_purchase_item(int product) => Buy(new rq_purchase_item { index = product }, Place.Order(product), answer =>
        answer is rs_open_transaction // for money: the player goes to the store
        || answer is rs_purchase_item { shopIndex: var sold } && (sold == product || sold == 0)); // a refusal may name none

    public void On_rq_shop_data_update(ShopPurchaseType type) => Ask(new rq_shop_data_update { type = (sbyte)type });

    /// <summary>Opens the store, whose key the server has.</summary>
    public void On_rq_inappcode() => AskNow(new rq_inappcode());

    internal void On_rs_inappcode(rs_inappcode answer)
    {
        if (Store.IsOpen) ConfirmUnused();
        else Store.Open(answer.inappcode, isOpen =>
        {
            if (isOpen) ConfirmUnused(); else Toast("172019");
        });
    }

    internal void On_rs_shop_pid(rs_shop_pid answer)
    {
        var products = K75TableUtil.Instant.dicInAppItemCodeInfoData;
        products.Clear();
        foreach (var (product, id) in answer.itemcodes.Zip(answer.marketpids))
        {
            var info = new K75InAppItemCodeInfoData { pid = id };
            if (products.TryAdd(product, info)) Store.Describe(id, found => (info.itemPrice, info.itemPriceCode) = (found?.Price ?? "", found?.Currency ?? ""));
        }
    }

    internal void On_rs_open_transaction(rs_open_transaction answer)
    {
        if (!PacketResults.Succeeds(answer.result)) return;
        (purchaseTranid, GetIsIAPurchasing) = (answer.tranid, true);
        Store.Buy(answer.marketpid, purchase =>
        {
            GetIsIAPurchasing = purchase.Error == StoreError.None && IsOnline;
            if (purchase.Error == StoreError.None) On_rq_confirm_inapp(purchase); else OnStoreFailed(purchase.Error, answer.tranid);
        });
    }

    internal void On_rs_confirm_inapp_android(rs_confirm_inapp_android answer)
    {
        GetIsIAPurchasing = false;
        if (answer.result == 0) Store.UseUp(answer.signeddata);
        // What isn't credited is paid for all the same: the player has to know, and the store offers it again.
        var text = answer.result != 0 ? "purchaseUnconfirmed" : restored.Remove(answer.signeddata) ? "172013" : "172004";
        Popups.AddMsgBoxOk(null, K75Text.Get(text), K75Text.Get("173108"));
    }

    internal void On_rs_purchase_item(rs_purchase_item answer)
    {
        if (answer.result == 0 && CShop_Manager.Instance.GetInfo(answer.shopIndex) is { PaymentType: ShopPaymentType.CASH } product)
            Host.Services.Analytics.Revenue(K75PAM.Instant.PurchaseEventToken, product.PaymentCost, "KRW", $"{purchaseTranid}");
    }

    void ConfirmUnused() => Store.Unused(purchases =>
    {
        foreach (var purchase in purchases)
        {
            restored.Add(purchase.Data);
            On_rq_confirm_inapp(purchase);
        }
    });

    void On_rq_confirm_inapp(StorePurchase purchase)
    {
        var request = purchase.Data.Contains("orderId", StringComparison.Ordinal) ? new rq_confirm_inapp_android() : new rq_confirm_inapp_google_promotion();
        (request.market, request.receipt, request.signature) = (1, purchase.Data, purchase.Signature);
        if (GetLoginComplete) AskNow(request); // else the next login asks the store for it
    }

    void OnStoreFailed(StoreError error, int transaction)
    {
        if (error == StoreError.Owned)
        {
            // An earlier purchase wasn't credited. It is now, by this transaction.
            Popups.AddMsgBoxOk(null, K75Text.Get("172043"), K75Text.Get("173108"));
            ConfirmUnused();
            return;
        }
        Ask(new rq_close_transaction { tranid = transaction, resultcode = (sbyte)(error == StoreError.Cancelled ? 1 : 2) });
        Toast("172018");
    }
}
