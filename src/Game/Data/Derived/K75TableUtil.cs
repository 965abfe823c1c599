using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The tables read in other ways than by key: grouped, joined, put in order. Everything here is made together when
/// somebody first asks for it, and anew after the tables were. The objects are shared.
/// </summary>
public sealed partial class K75TableUtil
{
    /// <summary>The lookups of the present tables. Ask anew rather than keep them.</summary>
    public static K75TableUtil Instant => Host.Current.FindSingle<K75TableUtil>() ?? Build();

    // Of several rows of one type the first decides.
    public readonly Dictionary<SysEffectType, bool> dicSysEffectMultiplyType = [];
    public readonly Dictionary<SysEffectType, bool> dicSysEffectNonPercentageType = [];

    /// <summary>The stage from which a rebirth reaches a hero level.</summary>
    public readonly Dictionary<int, int> dicNextLevelStage = [];

    public readonly Dictionary<MarketType, List<BS_BASE_MARKET_DATA>> dicMarketDataByMarketType = [];

    /// <summary>The lessons by set, then by order; and the first and the last step of each.</summary>
    public readonly Dictionary<int, Dictionary<int, TutorialData>> dicTutorialData = [];
    public readonly Dictionary<int, TutorialData> dicSetFirstOrderTutorialData = [];
    public readonly Dictionary<int, TutorialData> dicSetFinalOrderTutorialData = [];

    public readonly Dictionary<int, double> dicGuildRequiredRebirthPointByLevel = [];
    public readonly Dictionary<int, double> dicGuildTotalRebirthPointByLevel = [];
    public readonly HashSet<string> hashBlockWord = [];

    /// <summary>By raid, then by level.</summary>
    public readonly Dictionary<RaidRarityType, Dictionary<int, BS_BASE_RAID_LEVEL_INFO>> dicRaidLevelData = [];
    public readonly Dictionary<RaidRarityType, BS_BASE_RAID_POINTUP> dicRaidUpgradePointData = [];

    /// <summary>The upgrades of a raid, from 0 in the order of the file.</summary>
    public readonly Dictionary<RaidRarityType, List<BS_BASE_RAID_CORE_LEVELUP>> dicRaidUpgradePointLevelData = [];

    ILookup<int, SecretFile_LvUp_Info>? secretFileLevels;

    /// <summary>The steps of each group of secret files, from the first. Made when a list first asks for them, which it does several times a row.</summary>
    public ILookup<int, SecretFile_LvUp_Info> SecretFileLevels =>
        secretFileLevels ??= CSecretFile_LvUp_Manager.Instance.GetInfoList().OrderBy(row => row.Level).ToLookup(row => row.Target_Group);

    // The shop fills these as the server tells it, by row of the shop or pack. They outlast the tables.
    public readonly Dictionary<int, K75ShopPurchaseData> dicShopPurchaseData = [];
    public readonly Dictionary<int, K75ShopPurchaseSupporterPackData> dicShopPurchaseSupporterPackData = [];
    public readonly Dictionary<int, K75InAppItemCodeInfoData> dicInAppItemCodeInfoData = [];

    readonly int madeOf = CDataManagerNavigator.Loads;

    K75TableUtil(K75TableUtil? last)
    {
        if (last != null)
        {
            dicShopPurchaseData = last.dicShopPurchaseData;
            dicShopPurchaseSupporterPackData = last.dicShopPurchaseSupporterPackData;
            dicInAppItemCodeInfoData = last.dicInAppItemCodeInfoData;
        }
        AddSystemEffects();
        AddCharacters();
        AddEquipment();
        AddArtifacts();
        AddRebirths();
        AddMarkets();
        AddTutorials();
        AddGuilds();
        AddRaids();
    }

    /// <summary>Makes the lookups, unless those of the present tables exist already.</summary>
    public static void ApplyTable()
    {
        if (Host.Current.FindSingle<K75TableUtil>()?.madeOf != CDataManagerNavigator.Loads) Build();
    }

    /// <summary>The reward row of the tower's ranking that covers a place or a rate; 0 if none does.</summary>
    public static int GetDesroyRankinIndex(int myRank, float rankValue) =>
        CDestroyRankingData_Manager.Instance.GetInfoList().FirstOrDefault(row => GeneralUtils.CheckRank(myRank, rankValue, row.RankStart, row.RankEnd))?.Index ?? 0;

    static K75TableUtil Build()
    {
        // Nobody sees them half-made, or without the old ones if this fails.
        var made = new K75TableUtil(Host.Current.FindSingle<K75TableUtil>());
        Host.Current.SetSingle(made);
        return made;
    }

    void AddSystemEffects()
    {
        foreach (var row in CSysEffect_Manager.Instance.GetInfoList())
        {
            dicSysEffectMultiplyType.TryAdd(row.SysType, row.MultiplyType);
            dicSysEffectNonPercentageType.TryAdd(row.SysType, row.NonPercentageType);
        }
    }

    void AddRebirths()
    {
        var highest = 0;
        foreach (var row in CRebirthData_Manager.Instance.GetInfoList())
        {
            if (row.LevelWhenRebirth <= highest) continue;
            highest = row.LevelWhenRebirth;
            dicNextLevelStage.Add(highest, row.StageNum);
        }
    }

    void AddMarkets()
    {
        foreach (var row in CMarketData_Manager.Instance.GetInfoList()) dicMarketDataByMarketType.GetOrAdd(row.MarketType).Add(row);
    }

    void AddTutorials()
    {
        foreach (var row in CTutorial_Manager.Instance.GetInfoList())
        {
            var step = new TutorialData { Index = row.Index, Set = row.Set, Order = row.Order, IsFinalOrder = row.IsFinalStep == 1 };
            if (!AddFirst(dicTutorialData.GetOrAdd(row.Set), row.Order, step, row, $"in lesson {row.Set} step")) continue;
            if (step.Order == 1) dicSetFirstOrderTutorialData.Add(step.Set, step);
            if (step.IsFinalOrder) dicSetFinalOrderTutorialData[step.Set] = step;
        }
    }

    void AddGuilds()
    {
        foreach (var row in CGuildLvData_Manager.Instance.GetInfoList())
        {
            if (AddFirst(dicGuildRequiredRebirthPointByLevel, row.GuildLv, row.RequireRebirthPoint, row, "guild level"))
                dicGuildTotalRebirthPointByLevel.Add(row.GuildLv, row.TotalRebirthPoint);
        }
        foreach (var row in CBlockWordData_Manager.Instance.GetInfoList())
        {
            // Every text contains the empty word.
            if (!string.IsNullOrEmpty(row.BlockWord)) hashBlockWord.Add(row.BlockWord);
        }
    }

    void AddRaids()
    {
        foreach (var row in CRaidLevelInfo_Manager.Instance.GetInfoList())
            AddFirst(dicRaidLevelData.GetOrAdd(row.RaidType), row.RaidLevel, row, row, $"level of the {row.RaidType} raid");
        foreach (var row in CRaidPointup_Manager.Instance.GetInfoList()) dicRaidUpgradePointData.TryAdd(row.RaidType, row);
        foreach (var row in CRaidCoreLevelup_Manager.Instance.GetInfoList()) dicRaidUpgradePointLevelData.GetOrAdd(row.RaidType).Add(row);
    }

    /// <summary>Keeps what a key holds already, and tells of the row that would replace it.</summary>
    static bool AddFirst<T>(Dictionary<int, T> map, int key, T value, BS_BASE_DATA row, string what)
    {
        if (map.TryAdd(key, value)) return true;
        Host.Current.Log.Error($"{CDataManagerNavigator.FileOf(row.GetType())}: row {row.Index}: expected {what} {key} once, found it again; the first one counts");
        return false;
    }
}
