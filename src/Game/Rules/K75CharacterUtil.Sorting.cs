namespace Hourgate.Game;

// The order in which screens show knights.
public static partial class K75CharacterUtil
{
    /// <summary>
    /// Owned knights first, then those whom the option prefers, then by rank and growth. Leaves out who is listed twice or
    /// isn't known.
    /// </summary>
    public static void SortPartyListByMuiltyOption(K75CharacterModel.SortType option, List<long> serials)
    {
        var byArea = option is not (K75CharacterModel.SortType.Human or K75CharacterModel.SortType.Velish or K75CharacterModel.SortType.WereWolf);
        List<long> sorted =
        [
            .. from serial in serials.Distinct()
               let knight = GetCharacterData(serial)
               where knight?.table != null
               let row = knight.table
               orderby knight.onlySoulStone, Preference(row), row.Rank descending, row.EvolutionGrade, knight.promotionLv descending,
                   knight.upgradeLv descending, byArea ? (int)row.Area : 0, knight.tableIndex descending
               select serial,
        ];
        serials.Clear();
        serials.AddRange(sorted);

        int Preference(BS_BASE_CHARACTER row) => Compared(option, row) is var (value, preferred) && value != preferred ? value : -1;
    }

    /// <summary>Whether a knight is of the kind that comes first in this order.</summary>
    public static bool IsPreferred(BS_BASE_CHARACTER row, K75CharacterModel.SortType option) =>
        option != K75CharacterModel.SortType.All && Compared(option, row) is var (value, preferred) && value == preferred;

    /// <summary>What an order goes by, and which value of it comes first.</summary>
    static (int Value, int Preferred) Compared(K75CharacterModel.SortType option, BS_BASE_CHARACTER row) => option switch
    {
        K75CharacterModel.SortType.Human => ((int)row.Area, (int)CharacterArea.HUMAN),
        K75CharacterModel.SortType.Velish => ((int)row.Area, (int)CharacterArea.VELISHRY),
        K75CharacterModel.SortType.WereWolf => ((int)row.Area, (int)CharacterArea.WOLF),
        K75CharacterModel.SortType.Physical => ((int)row.AttackType, (int)CharacterAttackType.PHYSICAL),
        K75CharacterModel.SortType.Magical => ((int)row.AttackType, (int)CharacterAttackType.MAGICAL),
        K75CharacterModel.SortType.Near => ((int)row.AttackRangeType, (int)CharacterAttackRangeType.NEAR),
        K75CharacterModel.SortType.Far => ((int)row.AttackRangeType, (int)CharacterAttackRangeType.FAR),
        _ => default,
    };

    /// <summary>
    /// The highest rank first: from rank 5 on by promotion, below by upgrades. Of whom there are only soul stones comes last; who isn't
    /// known is left out.
    /// </summary>
    public static void SortPartyList(List<long> serials)
    {
        var known = serials.ConvertAll(GetCharacterData).OfType<K75CharacterData>().Where(knight => knight.table != null).ToLookup(knight => knight.onlySoulStone);
        List<long> sorted = [];
        for (var rank = 7; rank >= 1; rank--)
        {
            List<long> group = [.. known[false].Where(knight => knight.table!.Rank == rank).Select(knight => knight.serialId)];
            if (rank >= 5) sortPartyByPromoLevel(group);
            else sortPartyListByUpgradeLevel(group);
            sorted.AddRange(group);
        }
        List<long> soulStones = [.. known[true].Select(knight => knight.serialId)];
        sortPartyListBySalary(soulStones);
        serials.Clear();
        serials.AddRange([.. sorted, .. soulStones]);
    }

    // Each goes on with the next one's order where two are alike.
    public static void sortPartyByPromoLevel(List<long> serials) => Sort(serials, (knight, row) => (knight.promotionLv, knight.upgradeLv, row.Salary, row.Index));
    public static void sortPartyListByUpgradeLevel(List<long> serials) => Sort(serials, (knight, row) => (knight.upgradeLv, row.Salary, row.Index));
    public static void sortPartyListBySalary(List<long> serials) => Sort(serials, (_, row) => (row.Salary, row.Index));
    public static void sortPartyByTableIndex(List<long> serials) => Sort(serials, (_, row) => row.Index);

    /// <summary>Puts the highest first, and last who isn't known.</summary>
    static void Sort<T>(List<long> serials, Func<K75CharacterData, BS_BASE_CHARACTER, T> key) where T : struct
    {
        List<long> sorted = [.. serials.OrderByDescending(serial => GetCharacterData(serial) is { table: { } row } knight ? key(knight, row) : default(T?))];
        serials.Clear();
        serials.AddRange(sorted);
    }

    /// <summary>The knights of another player: by rank, then by growth.</summary>
    public static List<RankingDetail> SortOtherUserKnightDeck(IEnumerable<RankingDetail> deck) =>
    [
        .. from knight in deck
           orderby CCharacter_Manager.Instance.GetInfo(knight.tableIndex)?.Rank ?? 0 descending, knight.promoLevel descending, knight.dragonStonelevel descending
           select knight,
    ];
    public static List<RankingDetail> SortOtherUserKnightDeckByTableIndex(IEnumerable<RankingDetail> deck) => [.. deck.OrderByDescending(knight => knight.tableIndex)];

    /// <summary>Leaves out who is there already, as himself or in the form before his promotion.</summary>
    public static List<RankingDetail> RemoveDuplicateOtherUserKnightDeck(IReadOnlyList<RankingDetail> deck) =>
    [
        .. deck.Where((later, place) => !deck.Take(place).Any(earlier =>
            earlier.tableIndex == later.tableIndex || CCharacter_Manager.Instance.GetInfo(earlier.tableIndex)?.Transformer == later.tableIndex)),
    ];
}
