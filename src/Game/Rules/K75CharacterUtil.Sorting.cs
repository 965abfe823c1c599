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

    /// <summary>The knights of another player: by rank, then by growth.</summary>
    public static List<RankingDetail> SortOtherUserKnightDeck(IEnumerable<RankingDetail> deck) =>
    [
        .. from knight in deck
           orderby CCharacter_Manager.Instance.GetInfo(knight.tableIndex)?.Rank ?? 0 descending, knight.promoLevel descending, knight.dragonStonelevel descending
           select knight,
    ];
}
