namespace Hourgate.Game;

/// <summary>One thing that skills, items, dances and guilds can do to a fighter or to the economy.</summary>
public sealed class BS_BASE_SYS_EFFECT : BS_BASE_DATA
{
    public SysEffectType SysType;
    public SysEffectTargetType Target;
    public SysEffectStatusType statusType;
    [Text] public int GroupLocalIndex;
    [Text] public int PassiveLocalIndex;
    [Text] public int NameLocalIndex;
    [Text] public int ItemLocalIndex;
    [Sprite] public string? UIPassiveImageIcon;
    public bool MultiplyType; // several values multiply, unless they are plain numbers
    public bool ShowTargetDescription; // items name whom it reaches
    public bool NonPercentageType; // a plain number, which always adds
    public SysEffectPromoSkillRule PromoSkillApplyRule;
    public SysEffectPromoSkillMultiply PromoSkillMultiplyType; // how the steps of a promotion add up

    /// <summary>The icon without its mark, which would cover it where it is small.</summary>
    public string? PlainIcon { get; private set; }

    internal override void Complete() => PlainIcon = UIPassiveImageIcon + "-plain";
}

public enum SysEffectTargetType
{
    NONE, MY_SELF, ALL, HUMAN, VELISHRY, WOLF, NOT_USE_AFRICA, ALL_PARTY_MEMBER, NEAR_UNIT, FAR_UNIT, PVP_ALL, DGOD_ALL, LOW_HP, HIGH_HP,
    MAX
}

public enum SysEffectStatusType : sbyte { NONE, BENEFIT, HARM, ETC }

public enum SysEffectPromoSkillRule { NONE, TIME_CHECK, ACTIVE_SKILL }

public enum SysEffectPromoSkillMultiply { SUM, MULTIPLY, FINAL_VALUE, SUM_AND_FINAL_VALUE }
