using Hourgate.Engine;
using static Hourgate.Game.HeroDanceUnlockType;

namespace Hourgate.Game;

/// <summary>The dances that the hero has learnt. Each lets gold train the knights further.</summary>
public sealed class K75HeroDanceModel : K75Model
{
    readonly HashSet<int> unlocked = []; // by row

    /// <summary>What dances in progress add to an effect, in percent.</summary>
    readonly Dictionary<SysEffectType, float> buffs = [];

    /// <summary>All dances, in the order in which players get them.</summary>
    public static IEnumerable<BS_BASE_HERO_DANCE_DATA> DanceInfoList =>
        CHeroDanceData_Manager.Instance.GetInfoList().Where(dance => CSysEffect_Manager.Instance.GetInfo(dance.SysEffectIndex) != null);

    /// <summary>Gold levels that the hero's dances add to the cap of every knight.</summary>
    public int KnightGoldLevelMax { get; private set; }

    public bool IsUnlocked(BS_BASE_HERO_DANCE_DATA dance) => unlocked.Contains(dance.Index);

    /// <summary>What dances in progress multiply an effect with.</summary>
    public double GetSysRatioDanceBuff(SysEffectType type) => buffs.GetValueOrDefault(type) * 0.01 + 1;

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
        if (!Has(PVP_COUNT) || !Has(DUNGEON_WIN_COUNT)) NetworkSession.Instant.On_rq_quest_list(-1);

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
            if (kept.Get($"executeBuffRemainTime:{dance.Index}", 0f) <= 0) continue;
            var type = (SysEffectType)kept.Get($"executeBuffSysType:{dance.Index}", 0);
            buffs[type] = buffs.GetValueOrDefault(type) + kept.Get($"executeBuffValue:{dance.Index}", 0f);
        }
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
