namespace Hourgate.Game;

public sealed class rq_purchase_item() : XProtocol(0x0C01)
{
    public int index; // the row of the shop
}

public sealed class rs_purchase_item() : XProtocol(0x0C02)
{
    public sbyte result; // 1 not for sale, 2 sold out, 4 too dear
    public int shopIndex;
    // What the player gets. Gold is in its stored form.
    public List<int> purchaseItemType = []; // ShopGoodsType
    public List<int> purchaseItemIndex = [];
    public List<double> purchaseItemAmount = [];
    public int param1; // how often he has bought it now
    public long param2; // seconds until that starts anew
}

public sealed class rq_shop_data_list() : XProtocol(0x0C03);

/// <summary>A page of what the player has bought.</summary>
public sealed class rs_shop_data_list() : XProtocol(0x0C04)
{
    public int pageIndex; // one that isn't higher than the last begins a new list
    public List<int> tableindexs = []; // rows of the shop
    public List<int> buycounts = [];
    public List<long> remainexpiretimes = []; // seconds until the count starts anew, or until the product ends
}

public sealed class rs_shop_data_list_end() : XProtocol(0x0C05);

/// <summary>A page of the supporter packs that the player has.</summary>
public sealed class rs_shop_supporter_pack_list() : XProtocol(0x0C07)
{
    public int pageIndex; // as in the list of purchases
    public List<int> tableindexs = [];
    public List<long> remainexpiretimes = []; // seconds
}

public sealed class rs_shop_supporter_pack_list_end() : XProtocol(0x0C08);

public sealed class rq_shop_data_update() : XProtocol(0x0C09)
{
    public sbyte type; // ShopPurchaseType; NONE for all
}

public sealed class rs_shop_data_update() : XProtocol(0x0C0A)
{
    public List<int> tableindexs = [];
    public List<int> buycounts = [];
    public List<long> remainexpiretimes = [];
}

/// <summary>The player has a further supporter pack, or one for longer.</summary>
public sealed class rs_supporter_pack_add() : XProtocol(0x0C0B)
{
    public sbyte result;
    public int tableindex;
    public long remainexpiretime; // seconds
}
