namespace Hourgate.Game;

/// <summary>A dance of the hero: a collectible that gives a buff.</summary>
public sealed class BS_BASE_HERO_DANCE_DATA : BS_BASE_DATA
{
    [Text] public int LocalNameIndex;
    [Text] public int LocalEffectIndex;
    [Text] public int LocalChannelIndex;
    public int BaseBonusLevelUp; // gold levels that it adds to the knights' cap
    public int HeroCustomIndex; // not used
    public int HeroCharIndex; // not used
    public HeroDanceGroupType GroupType; // not used
    [Row<CSysEffect_Manager>] public int SysEffectIndex; // without one the dance takes no part
    public HeroDanceSysEffectType sysEffActiveType; // a buff now and then, or a lasting value
    public float SysEffectPercent; // the chance of an active dance at each check
    public float SysEffectValue;
    public float SysEffectTime; // seconds
    public HeroDanceUnlockType UnlockType;
    public int UnlockValue; // the count or level to reach, or the knight to own
    [Animation("hero")] public string? AniName;
    public int[] BallonStartLocal = new int[10]; // not used
    public string? IconName; // not used
}

public enum HeroDanceGroupType : sbyte { NONE, BASIC_GROUP, EXTRA_GROUP }

public enum HeroDanceSysEffectType : sbyte { NONE, ACTIVE, PASSIVE }

public enum HeroDanceUnlockType : sbyte
{
    NONE, HERO_LEVEL, JOIN_GUILD, GUILD_LEVEL, PVP_COUNT, MAX_DGOD_FLOOR, DUNGEON_WIN_COUNT, SIX_STAR_HIGH, SIX_STAR_RARE, SIX_STAR_EPIC,
    SIX_STAR_LEGEND, SIX_STAR_MYTH, SPECIFIC_KNIHGT_HAVE, SEVEN_STAR_AWAKE
}
