using static Hourgate.Game.SysEffectType;

namespace Hourgate.Game;

// How fast fighters walk and strike, and how far.
public static partial class K75BattleLogic
{
    const float Slowest = 0.1f;

    /// <summary>Pixels of battle time. Whoever is slowed never stands still.</summary>
    public static float GetPixelPerMoveSpeed(K75Character fighter)
    {
        var change = fighter.SumOf(INCREASE_MOVE_SPEED) - fighter.SumOf(DECREASE_MOVE_SPEED);
        var speed = K75EntityDamageStuff.Raise(fighter.CharAttr.charData.mainStat.totalMoveSpeed, change);
        return Math.Max((float)speed, Slowest) * fighter.Manager.Pam.MBPixelPerMoveSpeed;
    }

    /// <summary>The pace of the confused, and of a hero who backs away: the same for all.</summary>
    public static float GetConfusionPixelPerMoveSpeed(K75Character fighter) =>
        fighter.Manager.Pam.MBCharConfusionMoveSpeed * fighter.Manager.Pam.MBPixelPerMoveSpeed;

    /// <summary>Attacks a second.</summary>
    public static float GetAttackSpeed(K75Character fighter)
    {
        var change = fighter.SumOf(INCREASE_ATTACK_SPEED) - fighter.SumOf(DECREASE_ATTACK_SPEED);
        return Math.Max((float)(fighter.CharAttr.charData.mainStat.totalAttackSpeed * (1 + change / 100)), Slowest);
    }

    /// <summary>Whether a fighter can strike somebody from where he stands.</summary>
    /// <param name="isAttackWaitState">Whether he has struck already, and only asks if he still can.</param>
    /// <param name="nearer">How much nearer than he must he wants to be.</param>
    public static bool isAttackDistancePossible(K75Character fighter, K75Entity target, K75SkillType skill, bool isAttackWaitState = false, float nearer = 0)
    {
        if (isDie(target) || target is K75Character enemy && (enemy.IsHideTarget || !Reaches(fighter, enemy, skill))) return false;
        var (battle, pam) = (fighter.Manager.Game.BattleType, fighter.Manager.Pam);
        var (distance, gap) = (fighter.AttackDistance - nearer, fighter.GetDistanceBodyExclude(target, battle));
        if (battle == K75BattleType.MainBattle && gap <= pam.MBCharPassCheckDistance)
        {
            // Whoever has run past his enemy must still get at him.
            var way = fighter.GetPosition().X - target.GetPosition().X;
            if (fighter.CharAttr.myChar ? way >= 0 : way <= 0) return true;
        }
        // Each walks up a little nearer or farther than the others, so that they don't stand in line.
        // PERF: chance decides only where it matters; nearly all are well within reach, or well out of it.
        if (isAttackWaitState) return gap <= distance * 1.16f;
        return gap <= distance * 1.15f || gap <= distance * 1.3f && gap <= distance * (1.15f + 0.15f * fighter.Manager.Chance.NextSingle());
    }

    public static bool isSkillValidTarget(K75Character fighter, K75Entity target, K75SkillType skill, K75BattleType battle)
    {
        if (isDie(target)) return false;
        if (target is not K75Character enemy) return true;
        var (row, distance) = (fighter.GetSkill(skill), fighter.GetDistanceBodyExclude(target, battle));
        // However far he sees, the ground before him isn't longer than that.
        if (row.RangeType == CharSkillRangeType.FRONT_TARGET_AREA && distance > row.EffectArea.ElementAtOrDefault(0)) return false;
        return distance <= fighter.AttackDistance * row.SkillRange && Reaches(fighter, enemy, skill);
    }

    /// <summary>Whether a fighter may use his skill now. It is a matter of chance each time.</summary>
    public static bool isSkillUsePossible(K75Character fighter)
    {
        var data = fighter.CharAttr.charData;
        if (data.table?.Type is CharacterType.HERO or CharacterType.GOD || data.tableSkill is not { ASysEffectIndex: not 0 } || IsSilenced(fighter)) return false;
        return fighter.Manager.Chance.NextSingle() * 100 <= Math.Min(data.mainStat.totalCharacterSkillPercent, fighter.Manager.Pam.MBCharacterMaxSkillPercent);
    }

    public static bool IsSilenced(K75Character fighter) => fighter.GetSysEffect(SILENCE_ATTACK) != null;

    /// <summary>Battle seconds until a fallen fighter comes back.</summary>
    public static float GetRespawnWaitTime(K75EntityManager battle, bool isMyCharacter)
    {
        const float atOnce = 0.1f;
        var pam = battle.Pam;
        if (!isMyCharacter) return pam.MBEnemyCharRespawnTime;
        if (K75ShopUtil.GetShopLevelAmountSupporterPackAdd(Products.Revival) is >= 1 and var percent && battle.Chance.Next(100) < percent
            && CShop_Manager.Instance.GetInfo(Products.Revival) is { } product)
        {
            K75UIActionManager.Instant.premium_skill_character_revival.Call(battle, product);
            return atOnce;
        }
        var wait = battle.Game.IsRaidBattle ? pam.RaidMyCharRespawnTime : pam.MBMyCharRespawnTime;
        wait -= (float)K75SysEffectManager.Instant.AccountTotal.GetFinalIncreaseOnlyValue(DECREASE_KNIGHT_REVIVAL_TIME);
        return wait < 0 ? atOnce : wait;
    }

    /// <summary>Not everyone gets at those who fly.</summary>
    internal static bool Reaches(K75Character fighter, K75Character enemy, K75SkillType skill) => !enemy.isAirEntity() || fighter.GetSkill(skill).IsFlightAttackPossible;
}
