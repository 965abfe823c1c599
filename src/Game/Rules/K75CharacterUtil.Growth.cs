namespace Hourgate.Game;

// How far a knight can grow, and what promotions and awakenings take.
public static partial class K75CharacterUtil
{
    public static int GetPromoMaxLevelByRank(int rank) => rank == 4 ? K75PAM.Instant.PromoMaxLevel_4s : K75PAM.Instant.PromoMaxLevel_5s;

    /// <summary>The highest gold level that a knight's own promotions and awakenings allow.</summary>
    public static int GetCurrentPromotionMaxLevel(K75CharacterData knight)
    {
        if (knight.awakeningLv >= 1) return knight.tableAwakening?.awakeningInfo.ElementAtOrDefault(knight.awakeningLv - 1)?.MaxLv ?? 0;
        if (knight.promotionLv > 1) return knight.tablePromotion?.promotionInfo.ElementAtOrDefault(knight.promotionLv - 2)?.MaxLv ?? 0;
        return GetOriginRank(knight) > K75PAM.Instant.PromoMinGrade ? K75PAM.Instant.PromoFirstLevelMax5s : K75PAM.Instant.PromoFirstLevelMaxBelow4s;
    }

    /// <summary>The gold levels that the promotions and awakenings of all knights together add to the cap of each.</summary>
    public static int GetPromotionLevelBonus(IEnumerable<K75CharacterData> knights)
    {
        if (CHeroLvUpData_Manager.Instance.GetInfo(1) is not { } hero) return 0;
        return Math.Min(hero.KnightPromoLvmax, knights.Sum(knight => knight.onlySoulStone ? 0 : (knight.awakeningLv, knight.promotionLv) switch
        {
            (1, _) => hero.Aw1Lvup,
            (2, _) => hero.Aw2Lvup,
            (3, _) => hero.Aw3Lvup,
            (4, _) => hero.Aw4Lvup,
            (5, _) => hero.Aw5Lvup,
            (0, 2) => hero.AdvancedLvUp,
            (0, 3) => hero.RareLvUp,
            (0, 4) => hero.EpicLvUp,
            (0, 5) => hero.LegendLvUp,
            (0, 6) => hero.MythLvUp,
            _ => 0,
        }));
    }

    /// <summary>What the other knights and the artifacts add to that.</summary>
    public static int GetKnightGoldLevelMaxBonus() =>
        Characters.knightGoldLevelMaxBonusByPromoAndAwakeLevel + K75ModelManager.Instant.mlArtifactInventory.ArtifactTotalKnightBonusGoldLevelAmount;

    /// <summary>What the next promotion takes and brings; none after the last.</summary>
    public static PromotionInfo? GetNextPromotion(K75CharacterData knight) =>
        knight.promotionLv >= 1 && knight.promotionLv < GetPromoMaxLevelByRank(GetOriginRank(knight))
            ? knight.tablePromotion?.promotionInfo.ElementAtOrDefault(knight.promotionLv - 1) : null;

    /// <summary>What a promotion that the knight has been through has brought; none for the first level.</summary>
    public static PromotionInfo? GetPromoInfoByPromoLevel(K75CharacterData knight, int promotionLv) => knight.Promotions?.promotionInfo.ElementAtOrDefault(promotionLv - 2);

    public static AwakeningInfo? GetNextAwakening(K75CharacterData knight) =>
        knight.IsAwakeAble && knight.awakeningLv < K75PAM.Instant.KnightMaxAwakeLevel
            ? knight.tableAwakening?.awakeningInfo.ElementAtOrDefault(knight.awakeningLv) : null;

    /// <summary>The tickets that the next promotion takes in place of soul stones.</summary>
    public static int GetNeedSpecialPromoTicketCount(K75CharacterData knight) =>
        CPromotionTicket_Manager.Instance.GetInfoList().FirstOrDefault(row => row.Rank == RankBefore(knight, knight.promotionLv))?.GetPromoticketCount(knight.promotionLv) ?? 0;

    public static int GetNeedSpecialAwakeningTicketCount(K75CharacterData knight) => AwakeningTickets(knight)?.GetAwakeningCount(knight.awakeningLv) ?? 0;

    /// <summary>The awakening stones that it takes besides the tickets.</summary>
    public static int GetNeedSpecialAwakeningStoneCount(K75CharacterData knight) => AwakeningTickets(knight)?.GetAwakeningStoneCount(knight.awakeningLv) ?? 0;

    static BS_BASE_AWAKENING_TICKET? AwakeningTickets(K75CharacterData knight) =>
        CAwakeningTicket_Manager.Instance.GetInfoList().FirstOrDefault(row => row.Rank == RankBefore(knight, knight.awakeningLv));

    // The tables of tickets go by the rank that a knight had before its first step.
    static int RankBefore(K75CharacterData knight, int step) => (knight.table?.Rank ?? 0) - (step >= 2 ? 1 : 0);
}
