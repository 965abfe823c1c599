namespace Hourgate.Game;

/// <summary>How often the player has bought a product of the shop.</summary>
public sealed class K75ShopPurchaseData
{
    Deadline end;

    public int tableIndex;
    public BS_BASE_SHOP? tableShop;
    public int buycount;
    public bool isActive_Continuing; // its time runs

    /// <summary>For how many seconds it still counted when the server told of it; 0 for ever.</summary>
    public long remainexpiretime
    {
        get;
        set => end.Left = field = value;
    }

    /// <summary>What is left of them now. One that has begun to run out still counts; sums of fractions are a little off.</summary>
    public long RemainingSeconds => (long)Math.Ceiling(Math.Round(end.Left, 3));
}

/// <summary>A supporter pack that the player owns.</summary>
public sealed class K75ShopPurchaseSupporterPackData
{
    public int tableIndex;
    public SupporterPackage_Info? tableSupporterPackage;
    public long remainexpiretime; // seconds
}

/// <summary>How the store that takes the money calls and prices a product.</summary>
public sealed class K75InAppItemCodeInfoData
{
    public string pid = "";
    public string itemPrice = "";
    public string itemPriceCode = "";
}
