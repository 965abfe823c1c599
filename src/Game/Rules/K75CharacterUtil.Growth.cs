namespace Hourgate.Game;

// How far a knight can grow, and what promotions and awakenings take.
public static partial class K75CharacterUtil
{
    public static int GetPromoMaxLevelByRank(int rank) => rank == 4 ? K75PAM.Instant.PromoMaxLevel_4s : K75PAM.Instant.PromoMaxLevel_5s;
    public static int GetPromoMaxLevel(K75CharacterData knight) => GetPromoMaxLevelByRank(GetOriginRank(knight));

    /// <summary>Whether knights of his grade are ever promoted.</summary>
    public static bool CanBePromoted(K75CharacterData knight) => GetOriginRank(knight) >= K75PAM.Instant.PromoMinGrade;

    /// <summary>Whether he has been through every promotion there is, also of the highest grade.</summary>
    public static bool IsMyth(K75CharacterData knight) => knight.grade >= 6 && knight.promotionLv > 5;

    /// <summary>The highest gold level that a knight's own promotions and awakenings allow.</summary>
    public static int GetCurrentPromotionMaxLevel(K75CharacterData knight) =>
        knight.awakeningLv >= 1 ? GetCurrentAwakeningMaxLevel(knight, knight.awakeningLv) : GetCurrentPromotionMaxLevelByPromoLevel(knight, knight.promotionLv);

    /// <summary>The highest gold level with a promotion that the knight has been through, or may come to.</summary>
    public static int GetCurrentPromotionMaxLevelByPromoLevel(K75CharacterData knight, int promotionLv)
    {
        if (promotionLv > 1) return GetPromoInfoByPromoLevel(knight, promotionLv)?.MaxLv ?? 0;
        return GetOriginRank(knight) > K75PAM.Instant.PromoMinGrade ? K75PAM.Instant.PromoFirstLevelMax5s : K75PAM.Instant.PromoFirstLevelMaxBelow4s;
    }

    public static int GetCurrentAwakeningMaxLevel(K75CharacterData knight, int awakeningLv) =>
        (knight.tableAwakening ?? CAwakeningInfo_Manager.Instance.GetInfo(knight.awakeCharTable?.Index ?? 0))?.awakeningInfo.ElementAtOrDefault(awakeningLv - 1)?.MaxLv ?? 0;

    /// <summary>The gold levels that the promotions and awakenings of all knights together add to the cap of each.</summary>
    public static int GetPromotionLevelBonus(IEnumerable<K75CharacterData> knights)
    {
        if (GeneralUtils.HeroLvlTable is not { } hero) return 0;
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

    /// <summary>What the knight's runes add to its own.</summary>
    public static int GetRuneLevelBonus(K75CharacterData knight) => (int)knight.kinghtEquipedRune.runeEffect.GetValueOrDefault(SysEffectType.INCREASE_KNIGHT_GOLDLEVEL_UP);

    /// <summary>What runes, artifacts, dances and the growth of all knights add to a knight's cap. The server allows the same.</summary>
    public static int GetKnightGoldLevelMaxBonus(K75CharacterData knight) =>
        GetRuneLevelBonus(knight) + Models.mlArtifactInventory.ArtifactTotalKnightBonusGoldLevelAmount
        + Models.mlHeroDance.KnightGoldLevelMax + Characters.knightGoldLevelMaxBonusByPromoAndAwakeLevel;

    /// <summary>How far gold can raise a knight now.</summary>
    public static int GetMaxGoldLevel(K75CharacterData knight) => GetCurrentPromotionMaxLevel(knight) + GetKnightGoldLevelMaxBonus(knight);

    /// <summary>How far the player's knights have brought him towards a dance; none if it isn't they who teach it.</summary>
    public static int? CountForDance(BS_BASE_HERO_DANCE_DATA dance, IEnumerable<K75CharacterData> owned) => dance.UnlockType switch
    {
        >= HeroDanceUnlockType.SIX_STAR_HIGH and <= HeroDanceUnlockType.SIX_STAR_MYTH and var goal =>
            owned.Count(knight => knight.grade >= 6 && knight.promotionLv >= goal - HeroDanceUnlockType.SIX_STAR_HIGH + 2),
        HeroDanceUnlockType.SEVEN_STAR_AWAKE => owned.Count(knight => knight is { grade: >= 7, awakeningLv: > 0 }),
        // The value is the knight, not how many.
        HeroDanceUnlockType.SPECIFIC_KNIHGT_HAVE => owned.Any(knight => GetOriginKnightTable(knight.table!).Index == dance.UnlockValue) ? dance.UnlockValue : -1,
        _ => null,
    };

    /// <summary>What the next promotion takes and brings; none after the last.</summary>
    public static PromotionInfo? GetNextPromotion(K75CharacterData knight) =>
        knight.promotionLv >= 1 && knight.promotionLv < GetPromoMaxLevel(knight) ? knight.tablePromotion?.At(knight.promotionLv + 1) : null;

    /// <summary>What a promotion that the knight has been through has brought; none for the first level.</summary>
    public static PromotionInfo? GetPromoInfoByPromoLevel(K75CharacterData knight, int promotionLv) => knight.Promotions?.At(promotionLv);

    public static AwakeningInfo? GetNextAwakening(K75CharacterData knight) =>
        knight.IsAwakeAble && knight.awakeningLv < K75PAM.Instant.KnightMaxAwakeLevel
            ? knight.tableAwakening?.awakeningInfo.ElementAtOrDefault(knight.awakeningLv) : null;

    /// <summary>Whether an awakening takes him further, once there are such.</summary>
    public static bool CanAwaken(K75CharacterData knight) => K75PAM.Instant.IsAwakenContentsOpen && GetNextAwakening(knight) != null;

    /// <summary>Soul stones of a knight, or of any other of his grade.</summary>
    public readonly record struct SoulStonePrice(BS_BASE_CHARACTER Knight, int Stones);

    /// <summary>What a promotion takes: soul stones of the knight himself, then of others.</summary>
    public static List<SoulStonePrice> GetPrice(PromotionInfo step) => GetPrice(step.RequireCharacter, step.RequireCharacterAmount);

    /// <inheritdoc cref="GetPrice(PromotionInfo)"/>
    public static List<SoulStonePrice> GetPrice(AwakeningInfo step) => GetPrice(step.RequireCharacter, Array.ConvertAll(step.RequireCharacterAmount, amount => (float)amount));

    static List<SoulStonePrice> GetPrice(int[] knights, float[] amounts) =>
    [
        .. from one in knights.Zip(amounts)
           let row = CCharacter_Manager.Instance.GetInfo(one.First)
           where row != null
           select new SoulStonePrice(row, row.SoulStonesFor(one.Second)),
    ];

    /// <summary>How many percent of a knight's attacks are his skill, after a promotion.</summary>
    public static float GetSkillPercent(K75CharacterData knight, int promotionLv) =>
        K75PAM.Instant.MBCharacterSkillPercent(knight.tableIndex) + K75PAM.Instant.PromoCharacterSkillPercent(promotionLv - 2, knight.tableIndex);

    /// <summary>
    /// Whether the player has the soul stones for the next promotion: those of the knight itself and of two others, any of
    /// the grades that the table wants.
    /// </summary>
    public static bool IsPossiblePromoKnight(K75CharacterData knight)
    {
        if (GetNextPromotion(knight) is not { } step) return false;
        var givers = new List<K75CharacterData>();
        foreach (var (wanted, stones) in GetPrice(step))
        {
            var giver = givers.Count == 0 ? Characters.FindHoldCharacter(wanted.Index)
                : Characters.Knights.FirstOrDefault(other => other.soulStone >= stones && GetOriginRank(other) == wanted.Rank && !givers.Contains(other));
            if (giver == null || giver.soulStone < stones) return false;
            givers.Add(giver);
        }
        return givers.Count >= 3;
    }

    /// <summary>The best rank of runes that the knight can wear, or could after an awakening.</summary>
    /// <param name="awakeningLv">0 for what its promotions allow.</param>
    public static int GetCurrentRuneMax(K75CharacterData knight, int awakeningLv)
    {
        // The table goes by the rank that the knight had before its first promotion, or before this awakening.
        var rank = (knight.table?.Rank ?? 0) - ((awakeningLv < 1 ? knight.promotionLv != 1 : awakeningLv == knight.awakeningLv) ? 1 : 0);
        return CAwakeningRuneMax_Manager.Instance.GetInfoList().FirstOrDefault(row => row.Rank == rank)?.GetRuneMax(knight.promotionLv, awakeningLv) ?? 0;
    }

    /// <summary>One of the knight's passive skills. The place after the last has the last again.</summary>
    public static PassiveSkillInfo? GetCharacterPassiveSkillInfo(K75CharacterData knight, int index) =>
        knight.tablePassive?.passiveSkillInfo is { Length: var count } skills ? skills.ElementAtOrDefault(index == count ? index - 1 : index) : null;

    public static bool IsAbleEnterAwakeDungeon(bool isUseToast)
    {
        if (K75PAM.Instant.IsAwakenContentsOpen) return Journey.HeroLevel >= K75PAM.Instant.EnterAwakeDungeonLv;
        if (isUseToast) Toast("210101");
        return false;
    }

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
