using Hourgate.Game;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Server;

/// <summary>A currency that comes by itself, one after another, until the player has so many.</summary>
sealed record Growth(CurrencyType Type, int Most)
{
    const int Day = 24 * 3600;

    /// <summary>A new player begins with as many.</summary>
    public int PerDay { get; init; } = Most;

    /// <summary>In diamonds; 0 for what can't be bought one by one.</summary>
    public int Price { get; init; }
    public int PurchasesPerDay { get; init; }

    /// <summary>How long the next one takes.</summary>
    public int Seconds => Day / Math.Max(1, PerDay);

    public static IEnumerable<Growth> All
    {
        get
        {
            var its = K75PAM.Instant;
            yield return new(PT_DUNGEON_TICKET, its.DungeonTicketMaxRefreshCount) { Price = 20, PurchasesPerDay = its.DungeonTicketDailyPurchaseCount };
            yield return new(PT_DUNGEON_TICKET_AWAKENING, its.DungeonTicketMaxRefreshCount) { PerDay = 1, Price = 50, PurchasesPerDay = its.DungeonTicketDailyPurchaseCount };
            yield return new(PT_DUNGEON_TICKET_SOUL, its.SpecialMissionTicketMaxRefreshCount) { Price = 100, PurchasesPerDay = 5 };
            yield return new(PT_DUNGEON_TICKET_REFRESH_SOUL, its.SpecialMissionSoulStoneTicketMaxRefreshCount)
                { Price = 50, PurchasesPerDay = its.SpecialMissionDailyCharacterRefreshCount };
            yield return new(PT_DST_CHALLENGE, its.DGodTicketMaxRefreshCount) { Price = its.DGodTIcketDailyPurchaseAmountDia, PurchasesPerDay = its.DGodTicketDailyPurchaseCount };
            yield return new(PT_PVP_CHALLENGE, its.MaxPvpRefreshCount) { Price = K75PvPModel.TicketPrice, PurchasesPerDay = 10 };
            yield return new(PT_MARKET_TICKET_HONOR, its.MaxSummonRefreshCount);
            yield return new(PT_MARKET_TICKET_GUILD, its.MaxSummonRefreshCount);
            yield return new(PT_SUMMON_TICKET_RUNE, its.MaxSummonRefreshCount);
            yield return new(PT_CHEST_KEY_TIME, its.ChestTimeBoxMaxCount);
        }
    }

    /// <summary>What the shop calls a further one for today; none if it has none.</summary>
    public static BS_BASE_SHOP? ProductFor(CurrencyType type) => CShop_Manager.Instance.GetInfoList().FirstOrDefault(row =>
        row is { ShopType: ShopKindType.ITEM, PurchaseType: ShopPurchaseType.DAILYLIMIT } && row.GoodsType[0] == ShopGoodsType.PROPERTY && row.GoodsParam[0] == (int)type);

    public static Growth? Find(CurrencyType type) => All.FirstOrDefault(growth => growth.Type == type);
}
