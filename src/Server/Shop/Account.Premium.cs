using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    /// <summary>What a premium product is worth at the level that the player has bought, with those of his supporter pack; 0 without any.</summary>
    public int Premium(int product, long now) =>
        CShop_Manager.Instance.GetInfo(product) is { } row ? row.AmountAtLevel(TimesBought(row, now) + SupporterLevels(now)) : 0;

    int SupporterLevels(long now) =>
        (int)(SupporterTerms.Where(pack => pack.Value.End > now).Select(pack => CSupporterPackage_Manager.Instance.GetInfo(pack.Key)).MaxBy(pack => pack?.priority)
            ?.ValueOf(SysEffectType.INCREASE_PREMIUM_LEVEL) ?? 0);
}
