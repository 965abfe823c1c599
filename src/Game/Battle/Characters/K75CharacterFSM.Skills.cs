using Hourgate.Engine;
using static Hourgate.Game.CharSkillRangeType;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Game;

// Blows and skills: how they begin, and whom they are for.
public abstract partial class K75CharacterFSM
{
    enum Order { Nearest, Beside, Weakest, Strongest }

    /// <summary>Whom he fights, and how he stands to him.</summary>
    readonly record struct Stand(K75Entity? Enemy, Vec3 Centre, bool LeftToRight, Vec3 Aim);

    readonly List<K75Character> tempDetectEnemy = [];

    Vec3 aim;

    void BeginAttack()
    {
        FaceEnemy();
        // Blades needn't be aimed, and must come down again after a skill.
        if (K75CharacterUtil.isMeleeAttack(Entity.CharAttr.charData)) AimAt(Vec3.Zero); else Aim();
        var (length, pace) = (Entity.Spine?.GetAnimationTime("attack") ?? 1, K75BattleLogic.GetAttackSpeed(Entity));
        // Slow ones take longer over each blow; fast ones first rest less, then strike faster.
        var timeScale = pace < 1 ? pace : Math.Max(1, length * pace);
        attackWaitTime = Math.Max(0, 1 / pace - length) / SlowRatio;
        ChangeAnim("attack", false, timeScale * Rage);
        ShowStart(K75SkillType.Normal);
        CheckNextSkill();
    }

    void BeginSkill()
    {
        FaceEnemy();
        attackWaitTime = Manager.Pam.MBCharacterSkillWaitTime;
        Aim();
        if (UseSkillType is not (K75SkillType.Normal or K75SkillType.ExSpecial))
            ChangeAnim(UseSkillType switch { K75SkillType.Special1 => "skill1", K75SkillType.Special2 => "skill2", K75SkillType.Special3 => "skill3", _ => "skill" }, false, Rage);
        if (Entity.CharAttr.charData.characterType == CharacterType.GOD) TellGodSkill(UseSkillType, isAsked: true);
        ShowStart(UseSkillType);
        Entity.PlaySkillSound(Entity.GetSkill(UseSkillType).CastSoundName);
        CheckNextSkill();
    }

    /// <summary>How much faster a berserk one strikes.</summary>
    float Rage => (float)(1 + (Entity.GetSysEffect(BERSERKER_MODE)?.Value ?? 0) / 100);

    /// <summary>A skill beside whatever he does: he goes on with that.</summary>
    protected void PlayGroupSpecialSkill(K75SkillType type, K75Entity target, bool isAsked)
    {
        var present = TurnAside(target);
        if (Entity.CharAttr.charData.characterType is CharacterType.GOD or CharacterType.HERO) TellGodSkill(type, isAsked);
        ShowStart(type);
        Entity.PlaySkillSound(Entity.GetSkill(type).CastSoundName);
        Entity.UseSkill(type, K75MonoSpine.EventType.Effect);
        Entity.PlaySkillSound(Entity.GetSkill(type).SoundName);
        TurnBack(present);
    }

    /// <summary>The extra skill that has waited longest, likewise.</summary>
    /// <param name="target">None if there is nobody for it, which doesn't hold it back.</param>
    protected void PlaySpecialSkill(BS_BASE_SPECIAL_SKILL skill, K75Entity? target)
    {
        const K75SkillType type = K75SkillType.ExSpecial;
        var present = TurnAside(target);
        ShowStart(type);
        var cast = Entity.CharAttr.charData.charExSpecialSKill;
        if (skill.ABuffSysInfo.Any(buff => buff.BuffSysEffectIndex != 0 && CSysEffect_Manager.Instance.GetInfo(buff.BuffSysEffectIndex)?.SysType == PRIORITY_SPAWN)) cast.prioritySpawn = true;
        if (cast.prioritySpawn) Entity.UseSkillForSelf(type);
        else Entity.UseSkill(type, K75MonoSpine.EventType.Effect);
        Entity.PlaySkillSound(Entity.GetSkill(type).SoundName);
        TurnBack(present);
        Manager.Field!.OnExSkill(skill);
    }

    Stand TurnAside(K75Entity? target)
    {
        var present = new Stand(Enemy, EnemyCenterPos, Entity.isLeftToRight(), aim);
        Enemy = target;
        FaceEnemy();
        Aim();
        return present;
    }

    /// <summary>Returns to whom he had. A blow under way must still find him.</summary>
    void TurnBack(in Stand present)
    {
        (Enemy, EnemyCenterPos) = (present.Enemy is K75WorldTarget ? PointAt(present.Centre) : present.Enemy, present.Centre);
        if (Entity.isLeftToRight() != present.LeftToRight) Entity.SetLeftToRight(present.LeftToRight);
        AimAt(present.Aim);
    }

    protected void FaceEnemy()
    {
        if (Enemy is not { } enemy || enemy.GetPosition().X == Entity.GetPosition().X) return;
        var right = enemy.GetPosition().X > Entity.GetPosition().X;
        if (Entity.isLeftToRight() != right) Entity.SetLeftToRight(right);
    }

    void Aim() => AimAt(Enemy is { } enemy ? (enemy.GetCenterPosition() - Entity.GetCenterPosition()).Normalized : Vec3.Zero);

    /// <summary>Bow and staff point there; no direction is straight ahead.</summary>
    void AimAt(Vec3 direction) => Entity.SetAimBoneDir(aim = direction);

    void ShowStart(K75SkillType type)
    {
        if (Entity.GetSkill(type).StartPrefab(Entity.isLeftToRight()) is { Length: > 0 } effect && !K75BattleLogic.isDie(Entity))
            Manager.CreateEffect(Entity, Enemy, EnemyCenterPos, new(type), Entity.CharAttr.charData.effectImagePath, effect);
    }

    void TellGodSkill(K75SkillType type, bool isAsked)
    {
        if (type is >= K75SkillType.Special1 and <= K75SkillType.Special3) Manager.Field!.OnGodSkill(type - K75SkillType.Special1, isAsked);
    }

    /// <summary>What follows the present blow is decided as it begins.</summary>
    void CheckNextSkill() => nextUseSkillType = Enemy is K75Character enemy
        && K75BattleLogic.Reaches(Entity, enemy, K75SkillType.Active) && K75BattleLogic.isSkillUsePossible(Entity)
            ? K75SkillType.Active : K75SkillType.Normal;

    /// <summary>Whom a skill is best for; none if there is nobody.</summary>
    /// <param name="buttonClick">The player wants it now, even into the void.</param>
    protected K75Entity? SearchSkillRuleTargetEntity(K75SkillType type, bool buttonClick)
    {
        var battle = Manager.Game.BattleType;
        if (type == K75SkillType.Active && Enemy is { } present && K75BattleLogic.isSkillValidTarget(Entity, present, type, battle)) return present;
        var skill = Entity.GetSkill(type);
        if (skill.RangeType == CAMERA_CENTER_AREA) return PointAt(Manager.Field!.GetBattleCenterPos());

        tempDetectEnemy.Clear();
        foreach (var enemy in GetAttackValidEnemyList())
            if (K75BattleLogic.isSkillValidTarget(Entity, enemy, type, K75BattleType.MainBattle)) tempDetectEnemy.Add(enemy);
        if (skill.RangeType == WORLD_ENEMY_CNETER_AREA)
        {
            // Only those who are near with their whole body, or giants would draw it away from the crowd.
            for (var i = tempDetectEnemy.Count - 1; i >= 0; i--)
                if (tempDetectEnemy[i].isAirEntity() || Math.Abs(tempDetectEnemy[i].GetPosition().X - Entity.GetPosition().X) >= Entity.AttackDistance * skill.SkillRange) tempDetectEnemy.RemoveAt(i);
            if (tempDetectEnemy.Count == 0) return buttonClick ? PointAt(Manager.Field!.GetBattleCenterPos()) : null;
            var sum = Vec3.Zero;
            foreach (var enemy in tempDetectEnemy) sum += enemy.GetPosition();
            return PointAt(sum / tempDetectEnemy.Count);
        }
        return skill.TargetSearchType switch
        {
            CharSkillTargetSearchType.RANGE_TARGET => FindShooter(skill.ProjectileType) ?? First(Order.Nearest),
            CharSkillTargetSearchType.LOW_HP_TARGET => First(Order.Weakest),
            CharSkillTargetSearchType.HIGH_HP_TARGET => First(Order.Strongest),
            _ => First(Order.Nearest),
        };
    }

    /// <summary>The others whom a skill strikes besides its target, or several times the same.</summary>
    internal void DetectMultiTarget(K75SkillType type, List<K75Entity> targets)
    {
        var skill = Entity.GetSkill(type);
        var isChain = skill.RangeType == CHAIN_TARGET;
        if (Enemy == null || !isChain && skill.RangeType is not (MULTI_TARGET or MULTI_TARGET_AREA)) return;
        var (battle, own) = (Manager.Game.BattleType, Entity.AttackDistance * skill.SkillRange);
        var reach = isChain ? skill.EffectArea.ElementAtOrDefault(0) : own;
        tempDetectEnemy.Clear();
        foreach (var enemy in GetAttackValidEnemyList())
            if (!K75BattleLogic.isDie(enemy) && !enemy.IsHideTarget && K75BattleLogic.Reaches(Entity, enemy, type)
                && Entity.GetDistanceBodyExclude(enemy, battle) <= reach) tempDetectEnemy.Add(enemy);
        if (tempDetectEnemy.Count == 0) return;
        if (!isChain)
        {
            targets.Add(tempDetectEnemy[0]);
            for (var i = 1; i < skill.AttackCount; i++) targets.Add(tempDetectEnemy[Manager.Chance.Next(tempDetectEnemy.Count)]);
            return;
        }
        for (var i = 0; i < skill.ChainCount && First(Order.Beside) is { } next; i++)
        {
            targets.Add(next);
            tempDetectEnemy.Remove(next);
        }
    }

    /// <summary>A place to aim at, in place of somebody.</summary>
    internal K75WorldTarget PointAt(Vec3 place)
    {
        worldTarget ??= new(Manager);
        worldTarget.SetPosition(place);
        return worldTarget;
    }

    /// <summary>Of those who can be struck; of equals the one who stands in front.</summary>
    K75Character? First(Order order)
    {
        K75Character? first = null;
        var lowest = double.MaxValue;
        foreach (var enemy in tempDetectEnemy)
        {
            var way = enemy.GetPosition() - Entity.GetPosition();
            var rank = order switch
            {
                Order.Nearest => way.SquaredLength,
                Order.Beside => Math.Abs(way.X),
                Order.Weakest => enemy.CharAttr.charData.mainStat.totalHp.ToDoubleNoScale(),
                _ => -enemy.CharAttr.charData.mainStat.totalHp.ToDoubleNoScale(),
            };
            if (rank < lowest) (first, lowest) = (enemy, rank);
        }
        return first;
    }

    /// <summary>One of those who fight from afar: any, for what simply appears, else the one straight ahead.</summary>
    K75Character? FindShooter(K75ProjectileType missile)
    {
        var count = tempDetectEnemy.Count(static enemy => !K75CharacterUtil.isMeleeAttack(enemy.CharAttr.charData));
        if (count == 0) return null;
        var skipped = missile == K75ProjectileType.Effect ? Manager.Chance.Next(count) : -1;
        K75Character? found = null;
        foreach (var enemy in tempDetectEnemy)
        {
            if (K75CharacterUtil.isMeleeAttack(enemy.CharAttr.charData)) continue;
            if (skipped >= 0 && skipped-- == 0) return enemy;
            if (found == null || Above(enemy) < Above(found)) found = enemy;
        }
        return found;

        float Above(K75Character enemy) => Math.Abs(enemy.GetPosition().Y - Entity.GetPosition().Y);
    }
}
