using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The runes that the player owns.</summary>
public sealed class K75KnightRuneModel : K75Model
{
    readonly Dictionary<long, K75KnightRuneData> dicSerialData = [];
    readonly Dictionary<int, K75KnightRuneData> dicIndexData = [];
    readonly Dictionary<RuneEquipmentType, List<K75KnightRuneData>> dicRuneListByType =
        Enum.GetValues<RuneEquipmentType>().ToDictionary(kind => kind, _ => new List<K75KnightRuneData>());
    readonly List<K75KnightRuneData> newRuneList = [];

    /// <summary>Percent that runes add to the medals of a rebirth, whether worn or not.</summary>
    public double MedalObtainRatio { get; private set; }

    /// <summary>Percent that they add to the gold of the estates.</summary>
    public double GoldObtainRatio { get; private set; }

    /// <summary>How many different runes the player has.</summary>
    public int HaveRuneCount => dicSerialData.Count;

    public IReadOnlyList<K75KnightRuneData> GetRuneListByRuneKind(RuneEquipmentType kind) => dicRuneListByType.GetValueOrDefault(kind) ?? [];

    /// <summary>All runes of a kind that there are, the lowest rank first.</summary>
    public static IReadOnlyList<BS_BASE_RUNE_INFO> GetRuneTableListByRuneKind(RuneEquipmentType kind) =>
        [.. CRuneInfo_Manager.Instance.GetInfoList().Where(row => row.RuneType == kind).OrderBy(row => row.Rank)];

    public K75KnightRuneData? FindRuneBySerialId(long serial) => dicSerialData.GetValueOrDefault(serial);
    public K75KnightRuneData? FindRuneByTableIndex(int tableIndex) => dicIndexData.GetValueOrDefault(tableIndex);

    /// <summary>Percent for each copy of a rune of that rank.</summary>
    public static float GetRuneBonus(RuneBonusType type, int rank) =>
        CRuneBonus_Manager.Instance.GetInfoList().FirstOrDefault(row => row.BonusType == type && row.RuneRare == rank)?.Bouns ?? 0;

    // Runes that the player hasn't looked at yet.
    public bool IsContainNewRune(RuneEquipmentType kind) => newRuneList.Exists(rune => rune.runeType == kind);
    public bool IsContainNewRune(int tableIndex) => newRuneList.Exists(rune => rune.tableIndex == tableIndex);
    public bool IsContainNewRune(K75KnightRuneData rune) => newRuneList.Contains(rune);
    public void RemoveNewRune(K75KnightRuneData? rune) => newRuneList.RemoveAll(known => known == rune);
    public void ClearNewRuneList() => newRuneList.Clear();

    /// <summary>What runes of these ranks add to the medals of a rebirth, in whole percent.</summary>
    public static double GetMedalBonus(IEnumerable<(int Rank, int Count)> runes) =>
        Math.Min(SumUp(RuneBonusType.MEDAL, runes), K75PAM.Instant.KnightRuneBonusMedalMax);

    /// <summary>Counts anew what runes are worth to the account, after the knights have changed theirs too.</summary>
    public void RefreshRuneBonus()
    {
        var runes = dicSerialData.Values.Select(rune => (rune.grade, rune.haveCount + Characters.GetMountedRuneCount(rune.tableIndex))).ToList();
        MedalObtainRatio = GetMedalBonus(runes);
        GoldObtainRatio = Math.Min(SumUp(RuneBonusType.CITY_GOLD, runes), K75PAM.Instant.KnightLevelUpCostMaxRatio);
        Estates.RefreshGoldPerSec3Rate();
    }

    static double SumUp(RuneBonusType type, IEnumerable<(int Rank, int Count)> runes) =>
        Math.Truncate(runes.Sum(rune => (double)(GetRuneBonus(type, rune.Rank) * rune.Count)));

    public void Net_rs_rune_list(rs_rune_list answer)
    {
        if (!Fits(answer, answer.serialnos, answer.tableindexs, answer.counts, answer.combinesteps)) return;
        // Also those that it knows: the line may have broken before the client heard what has become of them.
        for (var i = 0; i < answer.serialnos.Count; i++) Take(answer, answer.serialnos[i], answer.tableindexs[i], answer.counts[i], answer.combinesteps[i]);
        RefreshRuneBonus();
    }

    public void Net_rs_rune_add(rs_rune_add answer)
    {
        if (!PacketResults.Succeeds(answer.result) || Take(answer, answer.serialno, answer.tableindex, answer.count, answer.combinestep) is not { } rune) return;
        RefreshRuneBonus();
        if (!IsContainNewRune(rune)) newRuneList.Add(rune);
    }

    /// <summary>The knights' model takes its part of the answer afterwards, and has the bonus counted anew.</summary>
    public void Net_rs_rune_mount(rs_rune_mount answer)
    {
        if (!PacketResults.Succeeds(answer.result)) return;
        foreach (var (serial, count) in answer.rune_serialno.Zip(answer.rune_count)) FindRuneBySerialId(serial)?.haveCount = count;
    }

    public void Net_rs_rune_combine(rs_rune_combine answer)
    {
        if (!PacketResults.Succeeds(answer.result)) return;
        for (var i = 0; i < answer.serialno.Length; i++)
            if (FindRuneBySerialId(answer.serialno[i]) is { } rune) (rune.haveCount, rune.grade) = (answer.count[i], answer.step[i]);
        RefreshRuneBonus();
    }

    /// <summary>Makes the record of a rune, or brings the one that is there up to date.</summary>
    K75KnightRuneData? Take(XProtocol answer, long serial, int tableIndex, int count, int rank)
    {
        if ((FindRuneBySerialId(serial) ?? AddFirst(answer, serial, tableIndex)) is not { } rune) return null;
        (rune.haveCount, rune.grade) = (count, rank);
        return rune;
    }

    K75KnightRuneData? AddFirst(XProtocol answer, long serial, int tableIndex)
    {
        if (CRuneInfo_Manager.Instance.GetInfo(tableIndex) is not { } row || dicIndexData.ContainsKey(tableIndex))
        {
            Host.Current.Log.Warning($"{answer.Name}: rune {tableIndex} as number {serial}, but there is no such rune or it has another number");
            return null;
        }
        var rune = new K75KnightRuneData
        {
            serialID = serial,
            tableIndex = tableIndex,
            runeType = row.RuneType,
            rundInfoTable = row,
            setRuneTabel = CSetRuneItem_Manager.Instance.GetInfo(row.RuneSetIndex),
        };
        dicSerialData.Add(serial, rune);
        dicIndexData.Add(tableIndex, rune);
        // The highest number first.
        var sameKind = dicRuneListByType[row.RuneType];
        var place = sameKind.FindIndex(other => other.tableIndex < tableIndex);
        sameKind.Insert(place < 0 ? sameKind.Count : place, rune);
        return rune;
    }
}
