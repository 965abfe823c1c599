using System.Globalization;
using System.Text.Json;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>
/// Credits what the player has bought for money. It takes purchases of this machine's store alone, which gives everything
/// away: such a receipt is worth no more than the transaction that was opened for it.
/// </summary>
sealed class StoreAnswers : Answers
{
    internal override void Greet()
    {
        var products = CShop_Manager.Instance.GetInfoList().Where(product => product.PaymentType == ShopPaymentType.CASH).ToList();
        Visitor.Send(new rs_shop_pid { itemcodes = products.ConvertAll(product => product.Index), marketpids = products.ConvertAll(StoreId) });
    }

    public rs_inappcode Answer(rq_inappcode _) => new() { inappcode = FreeStore.Signature };

    public rx_base_breath Answer(rq_close_transaction request)
    {
        foreach (var (product, transaction) in Account.Transactions)
            if (transaction == request.tranid) Account.Transactions.Remove(product);
        return new();
    }

    public void Answer(rq_confirm_inapp_android request)
    {
        var result = Credit(request, out var product);
        Visitor.Send(new rs_confirm_inapp_android { result = (sbyte)result, signeddata = request.receipt });
        if (product != null) Visitor.Subject<ShopAnswers>().HandOver(product);
    }

    /// <summary>Sends the player to the store. Whoever asks twice gets the same transaction.</summary>
    internal void OpenTransaction(BS_BASE_SHOP product)
    {
        if (!Account.Transactions.ContainsKey(product.Index)) Account.Transactions.Add(product.Index, ++Account.LastTransaction);
        Visitor.Send(new rs_open_transaction
        {
            tranid = Account.Transactions[product.Index],
            itemcode = product.Index.ToString(CultureInfo.InvariantCulture),
            marketpid = StoreId(product),
            receiverid = Account.UserId,
        });
    }

    /// <param name="product">What the player gets now; none if he has it already.</param>
    PACKET_RESULT Credit(rq_confirm_inapp_android request, out BS_BASE_SHOP? product)
    {
        product = null;
        if (request.signature != FreeStore.Signature || Read(request.receipt) is not { orderId: { } order, productId: { } id }) return PACKET_RESULT.eInvalidParam1;
        // The client asks again if it didn't hear the answer.
        if (Account.Orders.Contains(order)) return PACKET_RESULT.eSUCCESS;
        var found = CShop_Manager.Instance.GetInfoList().FirstOrDefault(row => StoreId(row) == id);
        if (found == null || !Account.Transactions.Remove(found.Index)) return PACKET_RESULT.eNotFound1;
        Account.Orders.Add(order);
        product = found;
        return PACKET_RESULT.eSUCCESS;
    }

    static string StoreId(BS_BASE_SHOP product) => $"{K75PAM.Instant.GamePackageName}.{product.Index}";

    static Receipt? Read(string receipt)
    {
        try
        {
            return JsonSerializer.Deserialize<Receipt>(receipt);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    // Spelt as stores spell it.
    sealed record Receipt(string? orderId, string? productId);
}
