using Hourgate.Engine;

namespace Hourgate.Game;

// What costs money elsewhere, and is given away here. What the player has taken comes anew with a day, a week or a month.
public sealed partial class K75ShopModel
{
    /// <summary>The day on which the player last looked at the shelves. Each server has gifts of its own.</summary>
    static string VisitKey => K75NetData.At("shopOpen");

    /// <summary>By the server's clock: its midnight brings them.</summary>
    static long Today => Host.Current.Clock.Now.AddSeconds(Models.mlEvent.ServerAhead).Date.Ticks;

    /// <summary>Whether some wait, and the player hasn't been there today. Whoever takes none is told no more often, and nobody in a lesson.</summary>
    public bool HasNewGifts => purchaseShopDataListEnd && !TutorialManagerEx.IsTutorialActive && Host.Current.Preferences.Get(VisitKey, 0L) != Today
        && (HasGifts(ShopKindType.SUPPORTER) || HasGifts(ShopKindType.PACKAGE) || HasGifts(ShopKindType.DIAMOND));

    public bool HasGifts(ShopKindType kind)
    {
        // PERF: asked every second; no lambda.
        foreach (var product in GoodsOf(kind))
            if (product.PaymentType == ShopPaymentType.CASH && K75ShopUtil.TimesBought(product.Index) == 0) return true;
        return false;
    }

    public static void NoteVisit() => Host.Current.Preferences.Set(VisitKey, Today);
}
