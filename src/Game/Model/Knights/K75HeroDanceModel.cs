using Hourgate.Engine;
using static Hourgate.Game.HeroDanceUnlockType;

namespace Hourgate.Game;

/// <summary>The dances that the hero has learnt. Each lets gold train the knights further.</summary>
public sealed class K75HeroDanceModel : K75Model
{
    readonly HashSet<int> unlocked = []; // by row

    /// <summary>All dances, in the order in which players get them.</summary>
    public static IEnumerable<BS_BASE_HERO_DANCE_DATA> DanceInfoList =>
        CHeroDanceData_Manager.Instance.GetInfoList().Where(dance => CSysEffect_Manager.Instance.GetInfo(dance.SysEffectIndex) != null);

    /// <summary>Gold levels that the hero's dances add to the cap of every knight.</summary>
    public int KnightGoldLevelMax { get; private set; }

    /// <summary>The dances in progress.</summary>
    public List<K75HeroDanceBuffInfo> ExecutedBuffList { get; } = [];

    /// <summary>What they do together: two with the same effect add up, and so do their times.</summary>
    public IReadOnlyList<K75HeroDanceBuffInfo> AppliedBuffs { get; private set; } = [];

    public bool IsUnlocked(BS_BASE_HERO_DANCE_DATA dance) => unlocked.Contains(dance.Index);

    /// <summary>What dances in progress multiply an effect with.</summary>
    public double GetSysRatioDanceBuff(SysEffectType type)
    {
        var percent = 0f;
        foreach (var buff in ExecutedBuffList)
            if (buff.sysType == type) percent += buff.sysEffectValue;
        return percent * 0.01 + 1;
    }

    /// <summary>What the dances that the hero has learnt add to an effect for good, in percent.</summary>
    public float GetSysValueDanceBuffPassive(SysEffectType type) => DanceInfoList.Where(dance =>
        IsUnlocked(dance) && dance.sysEffActiveType == HeroDanceSysEffectType.PASSIVE && CSysEffect_Manager.Instance.GetInfo(dance.SysEffectIndex)?.SysType == type)
        .Sum(dance => dance.SysEffectValue);

    /// <summary>What learnt dances multiply an effect with for good.</summary>
    public double GetSysRatioDanceBuffPassive(SysEffectType type) => GetSysValueDanceBuffPassive(type) * 0.01 + 1;

    /// <summary>The player has come so far towards goals of a kind. Falling back, as by leaving a guild, costs him dances.</summary>
    public void UpdateUnlockInfo(HeroDanceUnlockType goal, int reached) => Update(dance => dance.UnlockType == goal ? reached : null);

    public void UpdateUnlockInfoForGuild(bool isInGuild, int guildLevel)
    {
        UpdateUnlockInfo(JOIN_GUILD, isInGuild ? 1 : -1);
        UpdateUnlockInfo(GUILD_LEVEL, isInGuild ? guildLevel : -1);
    }

    /// <summary>Epic quests count duels and won dungeons.</summary>
    public void UpdateUnlockInfoForQuest(QuestContentsType contents, int value)
    {
        if (contents == QuestContentsType.DUEL) UpdateUnlockInfo(PVP_COUNT, value);
        else if (contents == QuestContentsType.DUNGEON_WIN) UpdateUnlockInfo(DUNGEON_WIN_COUNT, value);
    }

    /// <summary>Knights teach some: certain ones by being there, the others by their promotions and awakenings.</summary>
    public void UpdateUnlockInfoForKnightPromoLevel(IReadOnlyCollection<K75CharacterData> owned) => Update(dance => K75CharacterUtil.CountForDance(dance, owned));

    /// <summary>Asks how far the player is with duels and dungeons, until each has taught a dance.</summary>
    public void RequestQuestInfo()
    {
        if (!Has(PVP_COUNT) || !Has(DUNGEON_WIN_COUNT)) Session.On_rq_quest_list(-1);

        bool Has(HeroDanceUnlockType goal) => DanceInfoList.Any(dance => dance.UnlockType == goal && IsUnlocked(dance));
    }

    /// <summary>
    /// Finds the dances that are in progress. Nothing begins or ends one, nor does its time pass: so they stay in the
    /// preferences as they are.
    /// </summary>
    public override void ResourceLoadComplete()
    {
        var kept = Host.Current.Preferences;
        foreach (var dance in CHeroDanceData_Manager.Instance.GetInfoList())
        {
            if (kept.Get($"executeBuffRemainTime:{dance.Index}", 0f) is var seconds && seconds <= 0) continue;
            var type = (SysEffectType)kept.Get($"executeBuffSysType:{dance.Index}", 0);
            ExecutedBuffList.Add(new(dance.Index, type, kept.Get($"executeBuffValue:{dance.Index}", 0f), kept.Get($"executeBuffTime:{dance.Index}", 0f), seconds));
        }
        AppliedBuffs =
        [
            .. from buff in ExecutedBuffList
               group buff by buff.sysType into same
               select same.First() with
               {
                   sysEffectValue = same.Sum(buff => buff.sysEffectValue), sysEffectTime = same.Sum(buff => buff.sysEffectTime), remainTime = same.Sum(buff => buff.remainTime),
               },
        ];
    }

    /// <param name="reached">How far the player has come towards a dance; none if that hasn't changed.</param>
    void Update(Func<BS_BASE_HERO_DANCE_DATA, int?> reached)
    {
        foreach (var dance in DanceInfoList)
        {
            if (reached(dance) is not { } value) continue;
            if (value >= dance.UnlockValue) unlocked.Add(dance.Index);
            else unlocked.Remove(dance.Index);
        }
        KnightGoldLevelMax = DanceInfoList.Where(IsUnlocked).Sum(dance => dance.BaseBonusLevelUp);
    }
}

/// <summary>A dance in progress: what it adds to an effect, in percent, for how many seconds, and how many are left.</summary>
public readonly record struct K75HeroDanceBuffInfo(int tableIndex, SysEffectType sysType, float sysEffectValue, float sysEffectTime, float remainTime);
