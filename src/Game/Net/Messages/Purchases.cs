namespace Hourgate.Game;

public sealed class rq_shop_pid() : XProtocol(0x0B01);

/// <summary>How the store calls what the shop sells for money.</summary>
public sealed class rs_shop_pid() : XProtocol(0x0B02)
{
    public List<int> itemcodes = []; // rows of the shop
    public List<string> marketpids = [];
}

public sealed class rq_inappcode() : XProtocol(0x0B03);

public sealed class rs_inappcode() : XProtocol(0x0B04)
{
    public string inappcode = ""; // the key with which the store is opened
}

public sealed class rq_open_transaction() : XProtocol(0x0B05)
{
    public sbyte market;
    public string itemcode = "";
    public long receiverid;
}

/// <summary>The server is ready for a purchase at the store: the answer to <see cref="rq_purchase_item"/> for what costs money.</summary>
public sealed class rs_open_transaction() : XProtocol(0x0B06)
{
    public byte result;
    public int tranid;
    public string itemcode = ""; // the row of the shop
    public string marketpid = "";
    public long receiverid;
}

/// <summary>The store has sold nothing.</summary>
public sealed class rq_close_transaction() : XProtocol(0x0B07)
{
    public int tranid;
    public sbyte resultcode; // 1 if the player changed his mind, else 2
}

public sealed class rs_confirm_inapp_result() : XProtocol(0x0B0A)
{
    public byte result; // 1 there is no such transaction, 2 no such product
    public string itemcode = "";
    public string marketpid = "";
    public int tranid;
    public int gemcount; // diamonds that came with it
    public string currency = "";
    public float price;
    public long receiverid;
    public string nickname = "";
}

/// <summary>Asks the server to credit what the store has sold.</summary>
public class rq_confirm_inapp_android : XProtocol
{
    public sbyte market; // 1 for a store whose receipt says all
    // Of other stores.
    public string marketpid = "";
    public int tranid;

    public string receipt = "";
    public string signature = ""; // the store's, under the receipt

    public rq_confirm_inapp_android() : this(0x0B0B) { }
    protected rq_confirm_inapp_android(int opcode) : base(opcode) { }
}

public sealed class rq_confirm_inapp_ios() : XProtocol(0x0B0C)
{
    public string marketpid = "";
    public int tranid;
    public string receipt = "";
}

public sealed class rq_verify_iap_receipt() : XProtocol(0x0B0D)
{
    public sbyte market;
    public string marketpid = "";
    public int tranid;
    public string receipt = "";
    public string auxinfo = "";
    public long receiverid;
    public sbyte sandboxmode;
}

public sealed class rs_verify_iap_receipt() : XProtocol(0x0B0E)
{
    public int result;
    public string marketpid = "";
    public int tranid;
    public sbyte market;
    public string receipt = "";
    public string marketorderid = "";
    public long receiverid;
}

public sealed class rs_confirm_inapp_android() : XProtocol(0x0B0F)
{
    public sbyte result;
    public string signeddata = ""; // the receipt, with which the store forgets the purchase
}

/// <summary>Asks the server to credit a gift of the store, which has no order.</summary>
public sealed class rq_confirm_inapp_google_promotion() : rq_confirm_inapp_android(0x0B10);

public sealed class rq_use_coupon() : XProtocol(0x0B14)
{
    public string couponcode = "";
}

public sealed class rs_use_coupon() : XProtocol(0x0B15)
{
    public sbyte result;
    public int couponGroup;
}
