using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>How often the player has bought a product of the shop.</summary>
public sealed class K75ShopPurchaseData
{
    public int tableIndex;
    public BS_BASE_SHOP? tableShop;
    public int buycount;
    public long remainexpiretime; // seconds that were left …
    public double gettime; // … at this real second since the start
    public bool isActive_Continuing; // its time runs

    /// <summary>What is left of them now.</summary>
    public long RemainingSeconds => Math.Max(0, (long)Math.Ceiling(remainexpiretime + gettime - Host.Current.Clock.RealSeconds));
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
