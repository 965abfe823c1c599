namespace Hourgate.Game;

/// <summary>How a reward is shown. Random boxes and tickets have ranks: "3~5".</summary>
/// <param name="Grade">That of a single thing, from 1, for its frame; 0 for all else.</param>
public readonly record struct RewardText(string Rank = "", string Name = "", string Icon = "", int Grade = 0)
{
    /// <summary>Runes have as many as their rank, all else as its grade.</summary>
    public int Stars { get => field > 0 ? field : Grade; init; }

    /// <summary>Which it is, if it is one.</summary>
    public CurrencyType Currency { get; init; }

    /// <summary>Whether it is a soul stone: the icon is the face of the knight whose it is.</summary>
    public bool IsSoulStone { get; init; }

    public string NameWithRank => Rank == "" ? Name : K75Text.Get("185024", Rank, Name);
}

// How rewards are called, which of them are new, and who earns those of a ranking.
static partial class GeneralUtils
{
    /// <summary>What mail calls a good that is no single item.</summary>
    public static string MailItemName(MailType type, CurrencyType currency = CurrencyType.NONE) => type switch
    {
        MailType.MSGTYPE_PROPERTY => K75CommonUtil.GetCurrencyName(currency),
        MailType.MSGTYPE_GACHA_HERO_ITEM => K75Text.Get("185009"),
        MailType.MSGTYPE_GACHA_ARTIFACT => K75Text.Get("185010"),
        MailType.MSGTYPE_GACHA_CHARACTER => K75Text.Get("185011"),
        MailType.MSGTYPE_SELECT_HERO_ITEM => K75Text.Get("185025"),
        MailType.MSGTYPE_SELECT_ARTIFACT => K75Text.Get("185023"),
        MailType.MSGTYPE_SELECT_CHARACTER => K75Text.Get("185022"),
        MailType.MSGTYPE_GACHA_RUNE => K75Text.Get("185034"),
        _ => "",
    };

    /// <summary>The lowest and the highest rank of what a random box holds; 0 for a box that no table knows.</summary>
    public static (int Min, int Max) GetRankFromGatchIndex(int box) =>
        Range(Box(box).Select(row => (int)row.Rank));

    /// <summary>The lowest and the highest rank that a ticket lets choose.</summary>
    public static (int Min, int Max) GetRankFromPickTicketIndex(int ticket) =>
        Range(Ticket(ticket).Select(row => row.Rank));

    /// <summary>The kind of what comes out of a box, a ticket or a summon.</summary>
    public static MailType Unpacked(MailType kind) => kind switch
    {
        MailType.MSGTYPE_GACHA_HERO_ITEM or MailType.MSGTYPE_SELECT_HERO_ITEM or MailType.MSGTYPE_SUMMON_EQUIPMENT => MailType.MSGTYPE_HERO_ITEM,
        MailType.MSGTYPE_GACHA_ARTIFACT or MailType.MSGTYPE_SELECT_ARTIFACT or MailType.MSGTYPE_SUMMON_ARTIFACT => MailType.MSGTYPE_ARTIFACT,
        MailType.MSGTYPE_GACHA_CHARACTER or MailType.MSGTYPE_SELECT_CHARACTER or MailType.MSGTYPE_SUMMON_KNIGHT => MailType.MSGTYPE_CHARACTER,
        MailType.MSGTYPE_GACHA_RUNE => MailType.MSGTYPE_RUNE,
        _ => kind,
    };

    /// <summary>How a reward is shown: a currency, a box, a ticket or a thing, by the number given. Empty for what the tables don't know.</summary>
    public static RewardText RewardString(MailType type, int parameter)
    {
        switch (type)
        {
            case MailType.MSGTYPE_PROPERTY:
                var currency = (CurrencyType)parameter;
                return new("", MailItemName(type, currency), K75CommonUtil.GetCurrencyIconName(currency, isLarge: false)) { Currency = currency };
            case MailType.MSGTYPE_GACHA_HERO_ITEM or MailType.MSGTYPE_GACHA_ARTIFACT or MailType.MSGTYPE_GACHA_CHARACTER:
                return new(Write(GetRankFromGatchIndex(parameter)), Mark(MailItemName(type)), Box(parameter).FirstOrDefault()?.Icon ?? "");
            case MailType.MSGTYPE_GACHA_RUNE when Box(parameter).FirstOrDefault() is { } row:
                return new("", Mark(K75Text.Get("rune.random", Write(GetRankFromGatchIndex(parameter)))), row.Icon ?? "");
            case MailType.MSGTYPE_SELECT_HERO_ITEM or MailType.MSGTYPE_SELECT_ARTIFACT or MailType.MSGTYPE_SELECT_CHARACTER:
                return new(Write(GetRankFromPickTicketIndex(parameter)), MailItemName(type), Ticket(parameter).FirstOrDefault()?.UIListIconName ?? "");
            case MailType.MSGTYPE_HERO_ITEM when CEquipmentItem_Manager.Instance.GetInfo(parameter) is { } row:
                return new("", K75Text.Get(row.EquipmentLocalIndex), row.IconName ?? "", row.Rank);
            case MailType.MSGTYPE_ARTIFACT when CArtifactItem_Manager.Instance.GetInfo(parameter) is { } row:
                return new("", K75Text.Get(row.ArtifactLocalIndex), row.IconName ?? "", row.Rank);
            case MailType.MSGTYPE_CHARACTER when CCharacter_Manager.Instance.GetInfo(parameter) is { } row:
                return new("", K75Text.Get(row.LocalNameIndex), row.UIListIconName ?? "", row.Rank);
            case MailType.MSGTYPE_CHARACTER_SOUL when CCharacter_Manager.Instance.GetInfo(parameter) is { } row:
                return new("", K75Text.Get("410008", K75Text.Get(row.LocalNameIndex)), row.UIListIconName ?? "", row.Rank) { IsSoulStone = true };
            case MailType.MSGTYPE_RUNE when CRuneInfo_Manager.Instance.GetInfo(parameter) is { } row:
                return new("", K75Text.Get("rune.ranked", K75Text.Get(row.RuneLocalIndex), row.Rank), row.UIListIconName ?? "", row.Grade) { Stars = row.Rank };
            case MailType.MSGTYPE_BUFF when CSupporterPackage_Manager.Instance.GetInfo(parameter) is { } row:
                return new("", K75Text.Get("3000123", K75Text.Get(row.LevelLocalIndex)), row.IconName ?? "");
            case >= MailType.MSGTYPE_SUMMON_EQUIPMENT and <= MailType.MSGTYPE_SUMMON_CURRENCY when CSummonData_Manager.Instance.GetInfo(parameter) is { } row:
                return new("", K75Text.Get(row.LocalIndex), row.IconName ?? "");
            case MailType.MSGTYPE_SAFEBOX:
                return new("", K75Text.Get("185035"), "ui_item_tp_charge");
            case MailType.MSGTYPE_CHEST_POINT:
                return new("", K75Text.Get("mail.hours"), "ui_item_tp_multiply");
            default:
                return new("", "", "");
        }

        // Some boxes are said to be special.
        string Mark(string name) => Box(parameter).FirstOrDefault() is { Param2: 1 } ? K75Text.Get("228", name) : name;

        static string Write((int Min, int Max) ranks) => ranks.Min == ranks.Max ? $"{ranks.Min}" : $"{ranks.Min}~{ranks.Max}";
    }

    /// <summary>A bound of a ranking's band as a rate: -5 is 0.05. Bounds from 1 are places, and have none.</summary>
    public static float RankingValue2Percent(int bound) => bound >= 0 ? 0 : bound / -100f;

    public static bool CheckRank(int place, float rate, int rankStart, int rankEnd) => CheckRank(place, rate, rankStart, rankEnd, out _);

    /// <summary>Whether a band of a ranking, given in places or in percent, covers a player.</summary>
    /// <param name="place">0 for a player who is ranked by rate only.</param>
    /// <param name="isPercent">Whether it does so by the rate.</param>
    public static bool CheckRank(int place, float rate, int rankStart, int rankEnd, out bool isPercent)
    {
        isPercent = false;
        // Without this a band written "0 to -5" would take those without a place for its first.
        if (place >= 1 && (place == rankStart || place > rankStart && place <= rankEnd)) return true;
        return isPercent = RankingValue2Percent(rankStart) < rate && rate <= RankingValue2Percent(rankEnd);
    }

    public static bool IsObtainNewCharacter(int character) => !Characters.IsCharacterOwned(character);

    // What may come of them, a row each.
    static IEnumerable<BS_BASE_GACHA> Box(int box) => CGacha_Manager.Instance.GetInfoList().Where(row => row.GachaIndex == box);
    static IEnumerable<BS_BASE_PICK_TICKET> Ticket(int ticket) => CPickTicket_Manager.Instance.GetInfoList().Where(row => row.PickIndex == ticket);

    static (int Min, int Max) Range(IEnumerable<int> ranks) => (Lowest(ranks), Highest(ranks));
}
