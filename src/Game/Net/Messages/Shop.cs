namespace Hourgate.Game;

public sealed class rq_purchase_item() : XProtocol(0x0C01)
{
    public int index; // index of the product in the shop table
}

public sealed class rs_purchase_item() : XProtocol(0x0C02)
{
    public sbyte result; // 0 success; 1, 2 and 4 have their own failure toasts, every other code a common one
    public int shopIndex; // the product's shop-table index
    public List<int> purchaseItemType = [];
    public List<int> purchaseItemIndex = [];
    public List<double> purchaseItemAmount = []; // the goods granted: type, table index and amount, in step
    public int param1; // the product's buy count after this purchase
    public long param2; // remaining seconds of the product's limit period
}

/// <summary>Never sent by this client; the server sends the shop purchase records on its own.</summary>
public sealed class rq_shop_data_list() : XProtocol(0x0C03);

public sealed class rs_shop_data_list() : XProtocol(0x0C04)
{
    public int pageIndex; // page number of this part of the list; a page number not higher than the previous one starts a new list
    public List<int> tableindexs = []; // shop-table indexes
    public List<int> buycounts = []; // how often each was bought
    public List<long> remainexpiretimes = []; // remaining seconds of each product's limit period
}

/// <summary>The last page of rs_shop_data_list has been sent.</summary>
public sealed class rs_shop_data_list_end() : XProtocol(0x0C05);

public sealed class rs_shop_supporter_pack_list() : XProtocol(0x0C07)
{
    public int pageIndex; // as in rs_shop_data_list
    public List<int> tableindexs = []; // supporter-package table indexes the player owns
    public List<long> remainexpiretimes = []; // remaining seconds of each
}

/// <summary>The last page of rs_shop_supporter_pack_list has been sent.</summary>
public sealed class rs_shop_supporter_pack_list_end() : XProtocol(0x0C08);

public sealed class rq_shop_data_update() : XProtocol(0x0C09)
{
    public sbyte type; // a ShopPurchaseType: 0 NONE asks for all products, 7 WEEKEND3X for the weekend package
}

public sealed class rs_shop_data_update() : XProtocol(0x0C0A)
{
    public List<int> tableindexs = [];
    public List<int> buycounts = [];
    public List<long> remainexpiretimes = []; // new buy count and remaining seconds of each listed product, in step
}

/// <summary>Sent by the server on its own.</summary>
public sealed class rs_supporter_pack_add() : XProtocol(0x0C0B)
{
    public sbyte result;
    public int tableindex; // supporter package gained
    public long remainexpiretime; // its remaining seconds
}
