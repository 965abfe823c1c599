namespace Hourgate.Game;

// How long gods stay, and how long their skills rest.
public static partial class K75Formula
{
    /// <summary>However many bonuses there are, this share of the rest remains.</summary>
    const double LeastRest = 0.1;

    /// <summary>Seconds that a god stays.</summary>
    public static float GetMaxGodTransformationTime() => K75PAM.Instant.MBGodTransTime + (float)AccountTotal.GetFinalIncreaseOnlyValue(SysEffectType.INCREASE_GOD_TRANS_KEEP_TIME);

    /// <summary>Seconds until a god's special skill is ready again; its level, purchases and items shorten them.</summary>
    public static float GetMaxGodSkillCoolTime_Calc(K75CharacterData god, BS_BASE_SPECIAL_SKILL skill)
    {
        var level = (god.godSkillCooltimeReduce + 100) * 0.01;
        var bought = K75ShopUtil.GetShopLevelAmountSupporterPackAddPercent(Products.SkillRest, decrease: true);
        var items = Math.Max(LeastRest, 1 - 0.01 * AccountTotal.GetFinalIncreaseOnlyValue(SysEffectType.REDUCE_INFLUENCE_SKILL_COOLTIME));
        return (float)(skill.ASysCoolTime * level * bought * items);
    }
}
