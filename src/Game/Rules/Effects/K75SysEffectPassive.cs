using static Hourgate.Game.SysEffectTargetType;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Game;

/// <summary>What the skills and promotions of a party come to in one kind of battle. Some help only their knight, most help others too.</summary>
public sealed class K75SysEffectPassive(K75SysEffectFinalType kind)
{
    readonly Dictionary<long, K75SysEffect> own = [];

    /// <summary>What helps others than the knight alone.</summary>
    public K75SysEffect Shared { get; } = new();

    /// <summary>Sums it up anew for those who fight now.</summary>
    public void SumUp(IEnumerable<K75CharacterData> party)
    {
        Shared.ResetAll();
        foreach (var knight in party) Add(knight);
        if (kind != K75SysEffectFinalType.Raid) return;
        // Against the bosses of raids everybody is stronger.
        Shared.AddValue(INCREASE_ATTACK_ABLITY, ALL, K75PAM.Instant.RaidBattleAttackAddValue);
        Shared.AddValue(INCREASE_CRITICAL_DAMAGE, ALL, K75PAM.Instant.RaidBattleCriticalAddValue);
        Shared.AddValue(INCREASE_STAMINA, ALL, K75PAM.Instant.RaidBattleStaminaAddValue);
    }

    /// <summary>Adds to a fighter's total what he has of it.</summary>
    public void AddTo(K75SysEffect total, K75CharacterData fighter, BS_BASE_CHARACTER row)
    {
        var mine = fighter.characterType == CharacterType.UNIT ? own.GetValueOrDefault(fighter.serialId) : null;
        foreach (var type in K75SysEffect.AllTypes)
        {
            // One sum: his own and that of others don't compound.
            var value = Shared.GetValueFor(type, row) + (mine?.GetValue(type, MY_SELF) ?? 0);
            if (value != 0) total.MultiplyOrAddToFinalValue(type, value);
        }
    }

    void Add(K75CharacterData knight)
    {
        var mine = own.GetOrAdd(knight.serialId);
        mine.ResetAll();
        if (knight.characterType != CharacterType.UNIT || knight.tablePassive is not { } skills) return;
        foreach (var skill in skills.passiveSkillInfo)
            if (CSysEffect_Manager.Instance.GetInfo(skill.SysEffectIndex) is { } effect) Put(effect, ValueOf(skill, effect, knight));
        for (var promotion = 2; promotion <= knight.promotionLv; promotion++)
            if (K75CharacterUtil.GetPromoInfoByPromoLevel(knight, promotion) is { } info && CSysEffect_Manager.Instance.GetInfo(info.SysEffect) is { } effect) Put(effect, info.Value);

        void Put(BS_BASE_SYS_EFFECT effect, double value) => (effect.Target == MY_SELF ? mine : Shared).AddValue(effect, value);
    }

    /// <summary>On the road skills grow with their knight. Elsewhere they are worth what they begin with, and in duels nothing.</summary>
    double ValueOf(PassiveSkillInfo skill, BS_BASE_SYS_EFFECT effect, K75CharacterData knight)
    {
        switch (kind)
        {
            case K75SysEffectFinalType.Story:
                var value = (double)skill.GetValueByLevel(knight.goldLv, knight.awakeningLv);
                var isUpgraded = skill.GetCurrentLevel(knight.upgradeLv, knight.awakeningLv) >= skill.GetCurrentLevel(knight.goldLv, knight.awakeningLv);
                return isUpgraded ? value + value * K75PAM.Instant.MBCharacterUpgradePassiveRatio / 100 : value;
            case K75SysEffectFinalType.PvP:
                return 0;
            case K75SysEffectFinalType.Raid when effect.SysType == INCREASE_CRITICAL_DAMAGE:
                return skill.GetStandardValue() * K75PAM.Instant.RaidBattleCriticalBuffRatio;
            default:
                return skill.GetStandardValue();
        }
    }
}
