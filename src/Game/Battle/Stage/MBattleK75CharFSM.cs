/*
 * Drives one fighter of either side through its states, frame by frame. UpdateFrame lets the
 * player's side try its skills first, then acts on the state that holds: walking leads through
 * FindTarget to Strike, which begins an attack or a skill, and when the wait after it ends
 * StrikeAgain picks the next target or sends him walking. Begin prepares a state as it is entered,
 * and ActionDamageNotify can break in with the hero's retreat. The searches take the first enemy
 * that fits, so they rely on the group keeping ActiveCharacters sorted with the front first.
 */
namespace Hourgate.Game;

/// <summary>
/// A fighter of the stage: walks to the other side and strikes whoever is in reach, else the gate. The hero backs away from
/// blows, and casts what the player asks of his god.
/// </summary>
public sealed class MBattleK75CharFSM(MBattleK75CharGroup group) : K75CharacterFSM
{
    const int HitsUntilBackAway = 5;
    const float BackAwaySeconds = 0.7f;
    const int OwnSideSkill = 1, CrowdForSkill = 4;

    static readonly string[] dodges = ["avoid_guard", "avoid_slide", "move_back"];

    /// <summary>
    /// Whom the normal attack is meant for. Enemy can differ from it, since an active skill may
    /// choose another target; StrikeAgain comes back to this one.
    /// </summary>
    K75Entity? normalAttackEnemy;
    int backAwayHitCount;

    K75CharacterData Data => Entity.CharAttr.charData;
    bool IsOnRoad => Manager.Game.MainBattleType == K75BattleType.MainBattle;

    /// <summary>The gate of the others, while it stands.</summary>
    K75TimeStone? Gate => group.Against(Entity).TimeStone is { } gate && !gate.isDie() ? gate : null;

    public override void UpdateFrame(float elapsed, float speed)
    {
        base.UpdateFrame(elapsed, speed);
        if (Entity.CharAttr.myChar && State is not (K75EntityState.None or K75EntityState.Die or K75EntityState.Delete or K75EntityState.RespawnWait))
        {
            // Must run before the switch: that ends Spawn in the same frame, and only during Spawn
            // may a skill with prioritySpawn ignore its cooldown.
            CheckExSpecialSkill();
            if (State != K75EntityState.Spawn && IsOnRoad && !CheckGodSpecialSkill()) CastUnasked();
        }
        switch (State)
        {
            case K75EntityState.Spawn:
                ChangeState(K75EntityState.Move);
                break;
            case K75EntityState.Move:
                UpdateMove(elapsed);
                break;
            case K75EntityState.BackAway:
                // BackAway doesn't turn him round, so he walks against the way he faces, until the
                // timer set in Begin runs out.
                Walk(Entity.isLeftToRight() ? -1 : 1, K75BattleLogic.GetConfusionPixelPerMoveSpeed(Entity) * elapsed, elapsed);
                if (stateTimer.isFinish) ChangeState(K75EntityState.Move);
                break;
            case K75EntityState.AttackWait when stateTimer.isFinish:
                StrikeAgain();
                break;
            case K75EntityState.Die when stateTimer.isFinish:
                ChangeState(K75EntityState.Delete);
                break;
        }
    }

    protected override void Begin(K75EntityState next)
    {
        // Whoever walks forgets his targets, so that the next one is sought from where he then
        // stands.
        if (next is K75EntityState.Move or K75EntityState.BackAway) normalAttackEnemy = Enemy = null;
        if (next == K75EntityState.Move && Entity.isLeftToRight() != Entity.CharAttr.myChar) Entity.SetLeftToRight(Entity.CharAttr.myChar);
        base.Begin(next);
        if (next != K75EntityState.BackAway) return;
        // Set after base.Begin, so that this animation and this time are the last word.
        ChangeAnim(dodges[Manager.Chance.Next(dodges.Length)], true);
        stateTimer.StartTimer(BackAwaySeconds);
    }

    internal override void ActionDamageNotify(K75EntityDamageStuff? attack)
    {
        // What was meant for somebody beside him doesn't drive the hero off.
        if (Data.characterType != CharacterType.HERO || attack?.Target != Entity)
        {
            base.ActionDamageNotify(attack);
            return;
        }
        // Four blows are only counted, the fifth drives him off. Neither time nor a change of
        // state clears the count, so blows far apart add up too.
        if (++backAwayHitCount < HitsUntilBackAway) return;
        backAwayHitCount = 0;
        ChangeState(K75EntityState.BackAway);
    }

    protected override K75Character? SearchBoss()
    {
        foreach (var enemy in group.Against(Entity).ActiveCharacters)
            if (!enemy.isDie() && K75CharacterUtil.IsBoss(enemy.CharAttr.charData, enemy.CharAttr.myChar, enemy.CharAttr.monsterGrade)) return enemy;
        return null;
    }

    void UpdateMove(float elapsed)
    {
        // While walking he wants the target nearer by his stance than his reach demands.
        // StrikeAgain asks without it, so an enemy who shifts a little is still struck from the
        // same place.
        if (FindTarget(Entity.Stance) is { } target)
        {
            Strike(target);
            return;
        }
        var way = K75BattleLogic.GetPixelPerMoveSpeed(Entity) * elapsed * SlowRatio;
        var direction = Entity.CharAttr.myChar ? 1 : -1;
        Walk(direction, Shorten(way, direction), elapsed);
    }

    /// <summary>What he can walk of a way until he stands at the first enemy, or at the gate.</summary>
    float Shorten(float way, int direction)
    {
        // With an attack distance of 100, a stance of 20 and a body 40 wide, reach is 100. An
        // enemy 200 ahead with a body 60 wide then leaves 200 - 100 - 30 = 70 to walk.
        var (x, reach) = (Entity.GetPosition().X, Entity.AttackDistance - Entity.Stance + Entity.GetBodySize().X / 2);
        if (Entity.CharAttr.myChar && Manager.Pam.MeleeCharMoveEnemyCheck && K75CharacterUtil.isMeleeAttack(Data))
            foreach (var enemy in group.Against(Entity).ActiveCharacters)
            {
                if (enemy.isAirEntity() || enemy.isDie()) continue;
                var room = RoomBefore(enemy);
                // Below zero the enemy is behind him or already nearer than the halting place. He
                // mustn't turn the way backwards, so the next in line decides.
                if (room < 0) continue;
                way = Math.Min(way, room);
                break;
            }
        return Gate is { } gate ? Math.Min(way, RoomBefore(gate)) : way;

        float RoomBefore(K75Entity other) => (other.GetPosition().X - x) * direction - reach - other.GetBodySize().X / 2;
    }

    /// <summary>
    /// If neither the old target nor a new one is in reach he walks on, and Begin then clears both
    /// targets.
    /// </summary>
    void StrikeAgain()
    {
        // He stays with whom he has struck, but not with a gate while others come.
        var stays = !(IsOneTargetMode && IsOnRoad) && normalAttackEnemy is K75Character present
            && K75BattleLogic.isAttackDistancePossible(Entity, present, K75SkillType.Normal, isAttackWaitState: true);
        if ((stays ? normalAttackEnemy : FindTarget()) is { } target) Strike(target);
        else ChangeState(K75EntityState.Move);
    }

    /// <summary>The first enemy in reach; without any, the gate. Who sneaks sees nothing but the gate.</summary>
    K75Entity? FindTarget(float nearer = 0)
    {
        if (!IsOneTargetMode || !IsOnRoad)
            foreach (var enemy in group.Against(Entity).ActiveCharacters)
                if (K75BattleLogic.isAttackDistancePossible(Entity, enemy, K75SkillType.Normal, nearer: nearer)) return enemy;
        return Gate is { } gate && K75BattleLogic.isAttackDistancePossible(Entity, gate, K75SkillType.Normal, nearer: nearer) ? gate : null;
    }

    void Strike(K75Entity target)
    {
        normalAttackEnemy = target;
        UseSkillType = K75SkillType.Normal;
        // Active skills are tried only when the target is a fighter, not a gate. If the skill
        // finds no target of its own, the normal blow follows.
        if (target is K75Character && K75BattleLogic.isSkillUsePossible(Entity) && SearchSkillRuleTargetEntity(K75SkillType.Active, false) is { } best)
        {
            (Enemy, UseSkillType) = (best, K75SkillType.Active);
            ChangeState(K75EntityState.Skill);
            return;
        }
        Enemy = target;
        ChangeState(K75EntityState.Attack);
    }

    /// <summary>If the player leaves that to him, the hero casts one of his god's skills as soon as it is worth it, whatever he does.</summary>
    void CastUnasked()
    {
        if (!Manager.Game.IsAutoGodTrans || Data.characterType != CharacterType.HERO) return;
        var enemies = 0;
        foreach (var enemy in group.Against(Entity).ActiveCharacters)
            if (!enemy.isAirEntity() && !enemy.isDie()) enemies++;
        // Three walking enemies are enough only for index 1; from four on any index will do. Lower
        // ones go first, and the first successful cast ends the loop, so a frame brings one at
        // most.
        for (var index = 0; index < BS_BASE_CHARACTER.SpecialSkillCount; index++)
            if (enemies >= (index == OwnSideSkill ? 1 : CrowdForSkill) && IsReady(index) && Cast(index, isAsked: false)) break;
    }

    void CheckExSpecialSkill()
    {
        var cast = Data.charExSpecialSKill;
        // Two ways lead past this: the cooldown is over, or he is just entering with
        // prioritySpawn. In the second case a running cooldown goes on unchanged, and the skill is
        // played without a target.
        if (!IsOnRoad || !Data.tableExSpecialSkill.TryPeek(out var skill) || cast.aSysCoolTimeFlag && !(State == K75EntityState.Spawn && cast.prioritySpawn)) return;
        K75Entity? target = null;
        if (!cast.aSysCoolTimeFlag)
        {
            // The cooldown starts even if the search finds nobody.
            target = SearchSkillRuleTargetEntity(K75SkillType.ExSpecial, false);
            (cast.aSysCoolTime, cast.aSysCoolTimeFlag) = (skill.ASysCoolTime, true);
        }
        PlaySpecialSkill(skill, target);
    }
}
