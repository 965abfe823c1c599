namespace Hourgate.Game;

/// <summary>Never sent by this client (its sender does nothing); the server sends rs_shop_pid on its own.</summary>
public sealed class rq_shop_pid() : XProtocol(0x0B01);

public sealed class rs_shop_pid() : XProtocol(0x0B02)
{
    public List<int> itemcodes = []; // in-app item codes, keys of the in-app product table
    public List<string> marketpids = []; // the store's product id of each item code, in step
}

/// <summary>Asks for the store billing key; sent on Android each time a login completes.</summary>
public sealed class rq_inappcode() : XProtocol(0x0B03);

public sealed class rs_inappcode() : XProtocol(0x0B04)
{
    public string inappcode = ""; // the store's public billing key with which the store bridge starts its billing service
}

/// <summary>Never sent by this client; the server opens a transaction itself when a cash product is bought through rq_purchase_item.</summary>
public sealed class rq_open_transaction() : XProtocol(0x0B05)
{
    public sbyte market;
    public string itemcode = "";
    public long receiverid;
}

public sealed class rs_open_transaction() : XProtocol(0x0B06)
{
    public byte result; // not examined
    public int tranid; // the server's transaction id
    public string itemcode = ""; // in-app item code
    public string marketpid = ""; // store product id to buy
    public long receiverid; // not applied
}

public sealed class rq_close_transaction() : XProtocol(0x0B07)
{
    public int tranid; // transaction that the store failed or the user abandoned
    public sbyte resultcode; // 1 when the store reported that the user cancelled, 2 for every other store failure
}

/// <summary>Only result, tranid, gemcount and marketpid are read, for the log.</summary>
public sealed class rs_confirm_inapp_result() : XProtocol(0x0B0A)
{
    public byte result; // 0 the purchase was credited, 1 invalid transaction, 2 invalid item
    public string itemcode = "";
    public string marketpid = "";
    public int tranid;
    public int gemcount; // diamonds credited
    public string currency = ""; // currency code of the price
    public float price;
    public long receiverid;
    public string nickname = "";
}

/// <summary>Asks the server to verify a store purchase and to credit it.</summary>
public class rq_confirm_inapp_android : XProtocol
{
    public sbyte market; // the store: 1 the platform store, 3 the alternative regional store
    public string marketpid = ""; // store product id; empty from the platform store
    public int tranid; // transaction id; 0 from the platform store
    public string receipt = ""; // the store's purchase data
    public string signature = ""; // the store's signature of the purchase data

    public rq_confirm_inapp_android() : this(0x0B0B) { }
    protected rq_confirm_inapp_android(int opcode) : base(opcode) { }
}

/// <summary>Never sent by this client.</summary>
public sealed class rq_confirm_inapp_ios() : XProtocol(0x0B0C)
{
    public string marketpid = "";
    public int tranid;
    public string receipt = "";
}

/// <summary>Never sent by this client.</summary>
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

/// <summary>No relay is registered for it.</summary>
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
    public sbyte result; // 0 the server verified the purchase
    public string signeddata = ""; // the purchase data that the store bridge hands back to the store to consume the purchase
}

/// <summary>The fields of rq_confirm_inapp_android in the same order, with market 1, an empty marketpid and tranid 0. Sent instead of it for a platform-store purchase whose data carries no order id (a redeemed promotion).</summary>
public sealed class rq_confirm_inapp_google_promotion() : rq_confirm_inapp_android(0x0B10);

public sealed class rq_use_coupon() : XProtocol(0x0B14)
{
    public string couponcode = ""; // the code as the player typed it
}

public sealed class rs_use_coupon() : XProtocol(0x0B15)
{
    public sbyte result;
    public int couponGroup; // the coupon's group
}
