using Hourgate.Game;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Content;

/// <summary>Every kind of effect, once for each target that it can have. Its sentences are numbered after the kind.</summary>
sealed class SysEffectTable : Table<BS_BASE_SYS_EFFECT>
{
    /// <summary>Values that count seconds, stages or levels.</summary>
    static readonly SysEffectType[] Plain =
        [STAGE_JUMP, DECREASE_KNIGHT_REVIVAL_TIME, INCREASE_DGOD_TIME, INCREASE_GOD_TRANS_KEEP_TIME, INCREASE_KNIGHT_GOLDLEVEL_UP, SUMMON_PET, INCREASE_PREMIUM_LEVEL];

    /// <summary>The icon of FREEZING_ATTACK is effect-freezing-attack.</summary>
    public static string Icon(SysEffectType kind) => "effect-" + kind.ToString().ToLowerInvariant().Replace('_', '-');

    protected override void Fill()
    {
        foreach (var kind in Enum.GetValues<SysEffectType>())
            if (kind != SysEffectType.NONE)
                for (var target = SysEffectTargetType.MY_SELF; target < SysEffectTargetType.MAX; target++)
                    Add(Effect(kind, target));
    }

    static BS_BASE_SYS_EFFECT Effect(SysEffectType kind, SysEffectTargetType target) => new()
    {
        Index = Keys.Effect(kind, target),
        SysType = kind,
        Target = target,
        statusType = Status(kind),
        GroupLocalIndex = Keys.TargetName(target),
        NameLocalIndex = Keys.EffectName(kind),
        PassiveLocalIndex = Keys.EffectText(kind),
        ItemLocalIndex = Keys.ItemEffectText(kind),
        UIPassiveImageIcon = Icon(kind),
        // Two items that each add to the attack multiply; chances and savings would pass every bound that way.
        MultiplyType = (int)kind is > 1000 and < 3000 and not ((int)INCREASE_CRITICAL_RATIO or (int)INCREASE_AVOID_RATIO),
        // There is one purse and one clock, whomever an effect on them names.
        ShowTargetDescription = target is not (SysEffectTargetType.MY_SELF or SysEffectTargetType.ALL) && (int)kind is < 6000 or > 6904,
        NonPercentageType = Plain.Contains(kind),
        // Nothing in battle goes by the other rules.
        PromoSkillApplyRule = SysEffectPromoSkillRule.ACTIVE_SKILL,
        PromoSkillMultiplyType = kind == BOSS_ADD_DAMAGE ? SysEffectPromoSkillMultiply.SUM : SysEffectPromoSkillMultiply.SUM_AND_FINAL_VALUE,
    };

    /// <summary>The kinds are numbered by what they do.</summary>
    public static SysEffectStatusType Status(SysEffectType kind) => (int)kind switch
    {
        (int)HEALING => SysEffectStatusType.BENEFIT,
        < 300 or (> 3000 and < 4100) or (int)BUFF_OFF => SysEffectStatusType.HARM,
        > 6000 and < 6900 or (int)INCREASE_PREMIUM_LEVEL or (int)INCREASE_TOWER_MONEY_AMOUNT => SysEffectStatusType.ETC,
        _ => SysEffectStatusType.BENEFIT,
    };
}
