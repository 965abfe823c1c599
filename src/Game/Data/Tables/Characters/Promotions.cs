namespace Hourgate.Game;

/// <summary>The promotions of a knight. The row has the key of one of its forms.</summary>
public sealed class BS_BASE_PROMOTION_INFO : BS_BASE_DATA
{
    public TableBuildType BuildType;
    [Row<CCharacter_Manager>] public int CharacterIndex; // the unpromoted form; not used
    public PromotionInfo[] promotionInfo = Groups<PromotionInfo>(5); // the first is promotion 2

    internal override TableBuildType UsedIn => BuildType;

    /// <summary>None for the first level, which no promotion brings.</summary>
    public PromotionInfo? At(int promotion) => promotionInfo.ElementAtOrDefault(promotion - 2);

    /// <summary>Whether a promotion grants an effect: then all chances up to it, and its own value.</summary>
    public bool ContainSysEffect(int sysEffect, int promotion, out float percent, out float value)
    {
        (percent, value) = (0, 0);
        if (At(promotion) is not { } info || info.SysEffect != sysEffect) return false;
        percent = promotionInfo.Take(promotion - 1).Sum(step => step.Percent);
        value = info.Value;
        return true;
    }

    /// <summary>The skill that a promotion grants, with what all promotions up to it add; none where it grants no skill.</summary>
    public PromotionSkill? ExtractSysEffect(int promotion)
    {
        if (At(promotion) is not { } info || CSysEffect_Manager.Instance.GetInfo(info.SysEffect) is not { } effect) return null;
        if (effect.SysType is not (SysEffectType.BOSS_ADD_DAMAGE or SysEffectType.BERSERKER_MODE or SysEffectType.BOWING_ATTACK or SysEffectType.HP_LEECH_AURA)) return null;
        var steps = promotionInfo.Take(promotion - 1).ToArray();
        var (percent, value, lifetime) = effect.PromoSkillMultiplyType switch
        {
            SysEffectPromoSkillMultiply.SUM => (steps.Sum(step => step.Percent), 100 + steps.Sum(step => step.Value), 1 + steps.Sum(step => step.LifeTime)),
            SysEffectPromoSkillMultiply.FINAL_VALUE => (info.Percent, info.Value, info.LifeTime),
            SysEffectPromoSkillMultiply.SUM_AND_FINAL_VALUE => (steps.Sum(step => step.Percent), info.Value, info.LifeTime),
            _ => (0, 100, 1),
        };
        return new(effect, info.BuffApplyType, percent, value, lifetime);
    }
}

public sealed record PromotionSkill(BS_BASE_SYS_EFFECT Effect, CharSkillBuffApplyType BuffApply, float Percent, float Value, float LifeTime);

/// <summary>One promotion: what it takes, and what the promoted knight has.</summary>
public sealed class PromotionInfo
{
    public int PromotionRank; // not used
    [Row<CCharacter_Manager>] public int[] RequireCharacter = new int[10];
    public float[] RequireCharacterAmount = new float[10];
    public int MaxLv; // of the promoted knight, as all that follows
    [Row<CSysEffect_Manager>] public int SysEffect;
    public CharSkillBuffApplyType BuffApplyType;
    public float Percent; // its chance
    public float Value;
    public float LifeTime;
    [Text] public int Nalocalize;
    [Text] public int RewardLocalize; // not used
}

/// <summary>The tickets that promote a knight of a grade without materials.</summary>
public sealed class BS_BASE_PROMOTION_TICKET : BS_BASE_DATA
{
    public int Rank;
    public int[] PromoTicketCount = new int[K75PAM.Instant.PromoMaxLevel_5s - 1]; // from promotion 1 on; grade 4 has one less

    public int GetPromoticketCount(int promotion) =>
        promotion < K75CharacterUtil.GetPromoMaxLevelByRank(Rank) ? PromoTicketCount.ElementAtOrDefault(promotion - 1) : 0;
}
