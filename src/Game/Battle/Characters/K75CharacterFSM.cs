using Hourgate.Engine;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Game;

public enum K75EntityState
{
    None, Spawn, Idle, Move, March, BackAway, Attack, AttackWait, Skill, Knockback, Stun, Freezing, Confusion, Paralysis, Bowing, Die, Delete, RespawnWait,
    BattleFinish, OneTargetMove // not used
}

/// <summary>
/// What a fighter does, from one animation to the next. This is what all of them share; each kind of battle says when to
/// walk, to strike and whom.
/// </summary>
public abstract partial class K75CharacterFSM
{
    /// <summary>Some knights hide and go for the gate alone, until their first blow.</summary>
    public enum AssassinMode { Non, NonHideAss, HideAss }

    const float StandingPace = 1; // pixels a second
    const float KnockbackWay = 150, KnockbackSeconds = 0.3f, HiddenAlpha = 0.2f, DeletionSeconds = 0.3f, FallSeconds = 0.35f;

    protected readonly ElapsedTimer stateTimer = new();

    K75WorldTarget? worldTarget;
    K75SkillType nextUseSkillType;
    string currAnimKey = "";
    float attackWaitTime, speed = 1;
    float fallTime;
    float knockbackFrom, knockbackWay, knockbackTime;

    public K75Character Entity { get; private set; } = null!;
    public K75EntityState State { get; private set; }
    public K75SkillType UseSkillType { get; protected set; }
    public AssassinMode assassinMode { get; private set; }

    /// <summary>Whether he goes past everyone, for the gate.</summary>
    public bool IsOneTargetMode { get; private set; }

    /// <summary>Whom a blow or a skill is for.</summary>
    public K75Entity? Enemy
    {
        get;
        protected set
        {
            field = value;
            if (value != null) EnemyCenterPos = value.GetCenterPosition();
        }
    }

    /// <summary>Where that one is, or was when he fell.</summary>
    public Vec3 EnemyCenterPos { get; private set; }

    protected K75EntityManager Manager => Entity.Manager;

    /// <summary>How high in the picture he stands, which says who is drawn over whom.</summary>
    internal virtual float Row => Entity.GetPosition().Y;

    /// <summary>Whether the last of him has faded.</summary>
    public bool IsGone => State == K75EntityState.Delete && stateTimer.isFinish;

    /// <summary>Whether he fights with a god's skills, which nothing interrupts.</summary>
    bool IsInGodSkill => State == K75EntityState.Skill && UseSkillType is K75SkillType.Special1 or K75SkillType.Special2 or K75SkillType.Special3
        && K75CharacterUtil.isGodCharacter(Entity.CharAttr.charData, Manager.Game.BattleType);

    internal void Enter(K75Character character) => Entity = character;

    /// <summary>One frame of battle time. Kinds of battles add what their fighters do in each state.</summary>
    public virtual void UpdateFrame(float elapsed, float speed)
    {
        this.speed = speed;
        stateTimer.UpdateFrame(elapsed);
        if (Enemy is { } enemy && !K75BattleLogic.isDie(enemy)) EnemyCenterPos = enemy.GetCenterPosition();
        if (State == K75EntityState.Knockback) UpdateKnockback(elapsed);
        else if (State == K75EntityState.Confusion) UpdateConfusion(elapsed);
        else if (State == K75EntityState.Die && fallTime < FallSeconds && Entity.isAirEntity()) Fall(elapsed);
    }

    public virtual void ChangeState(K75EntityState next)
    {
        // Blows that were still under way can fell him after the battle, but not set him going again.
        if (State == K75EntityState.None && next is not (K75EntityState.None or K75EntityState.Spawn or K75EntityState.Die or K75EntityState.Delete)) return;
        Begin(next);
        State = next;
    }

    /// <summary>Shows and prepares a state that begins.</summary>
    protected virtual void Begin(K75EntityState next)
    {
        switch (next)
        {
            case K75EntityState.Spawn:
                Entity.AddFadeIn(0.5f);
                ChangeAnim("idle", true);
                break;
            case K75EntityState.None:
                ChangeAnim("idle", true);
                break;
            case K75EntityState.Idle:
                stateTimer.StartTimer(1);
                ChangeAnim("idle", true);
                break;
            case K75EntityState.Move or K75EntityState.March or K75EntityState.OneTargetMove or K75EntityState.Confusion:
                AimAt(Vec3.Zero); // whoever walks looks ahead
                ChangeAnim("move", true);
                break;
            case K75EntityState.Attack:
                BeginAttack();
                break;
            case K75EntityState.AttackWait:
                stateTimer.StartTimer(attackWaitTime);
                ChangeAnim("idle", true);
                break;
            case K75EntityState.Skill:
                BeginSkill();
                break;
            case K75EntityState.Knockback or K75EntityState.Stun or K75EntityState.Freezing or K75EntityState.Paralysis:
                ChangeAnim("hit", false);
                break;
            case K75EntityState.Bowing:
                ChangeAnim("bowing", false);
                break;
            case K75EntityState.Die:
                fallTime = 0;
                Entity.ProcDie();
                stateTimer.StartTimer(1);
                ChangeAnim("death", false);
                Manager.Events.die_action.Call(Entity, Entity);
                FallDown();
                break;
            case K75EntityState.Delete:
                Entity.AddFadeOut(DeletionSeconds);
                stateTimer.StartTimer(DeletionSeconds);
                Manager.Events.char_delete_action.Call(Entity, Entity);
                break;
        }
    }

    /// <summary>How far the ground is below his place.</summary>
    internal virtual float Altitude => !Entity.isAirEntity() ? 0 : K75Character.FlightHeight * (Entity.isDie() ? 1 - fallTime * fallTime / (FallSeconds * FallSeconds) : 1);

    /// <summary>Who flew comes down, ever faster.</summary>
    void Fall(float elapsed)
    {
        var ground = Entity.Ground;
        fallTime = Math.Min(FallSeconds, fallTime + elapsed);
        Entity.SetPosition(ground + Vec3.Up * Altitude);
    }

    /// <summary>Raises dust where he will lie. It waits until he does.</summary>
    protected virtual void FallDown()
    {
        var dust = Entity.Manager.CreateEffect(Entity.Ground, K75CharacterUtil.CommonEffectFolder, K75CharacterUtil.FallEffect);
        dust.SetScale(Entity.GetScale());
        dust.SortingOrder = Entity.SortingOrder + 1;
    }

    protected void ChangeAnim(string name, bool loop, float timeScale = 1)
    {
        currAnimKey = name;
        var pace = speed * timeScale;
        if (name is "attack" or "skill" or "skill1" or "skill2" or "skill3" or "move") pace *= SlowRatio;
        Entity.Spine?.ChangeAnim(name, loop, pace);
    }

    internal void AnimComplete(string animation)
    {
        switch (State)
        {
            case K75EntityState.Idle or K75EntityState.AttackWait or K75EntityState.Knockback when animation is "hit" or "bowing":
                ChangeAnim("idle", true);
                break;
            // He reels until it is over. The frozen and the paralysed don't stir.
            case K75EntityState.Stun when animation == "hit":
                ChangeAnim("stun", true);
                break;
            case K75EntityState.Attack or K75EntityState.Skill when animation == currAnimKey:
                var wasAttack = State == K75EntityState.Attack;
                UseSkillType = nextUseSkillType;
                ChangeState(K75EntityState.AttackWait);
                if (wasAttack) LeaveHiding(); else ShowHiding(assassinMode == AssassinMode.HideAss);
                break;
            case K75EntityState.Die when animation == "death":
                ChangeState(K75EntityState.Delete);
                break;
        }
    }

    protected List<K75Character> GetAttackValidEnemyList() => Manager.Field!.GetEnemies(Entity);

    // What befalls him.

    internal virtual void ActionDamageNotify(K75EntityDamageStuff? attack) => CheckHealth();

    internal void CheckHealth()
    {
        if (Entity.CharAttr.currHp > 0 || Entity.isDie()) return;
        // The hero doesn't fall, he is gone.
        ChangeState(Entity.IsStageHero ? K75EntityState.Delete : K75EntityState.Die);
    }

    internal void AddChildNotify(K75SysBuff buff)
    {
        if (StateOf(buff.SysType) is { } state && state != State && !Entity.isDie() && !IsInGodSkill) ChangeState(state);
    }

    internal void RemoveChildNotify(K75SysBuff buff)
    {
        if (StateOf(buff.SysType) == State && !Entity.isDie()) ComeRound();
    }

    /// <summary>Goes on, unless something else holds him still.</summary>
    void ComeRound()
    {
        foreach (var effect in (ReadOnlySpan<SysEffectType>)[BOWING_ATTACK, STUN_ATTACK, PARALYSIS_ATTACK, CONFUSION_ATTACK, FREEZING_ATTACK])
        {
            if (!Entity.HasAny(effect)) continue;
            if (StateOf(effect) is { } state && state != State) ChangeState(state);
            return;
        }
        GoOn();
    }

    /// <summary>Thrown back. It can happen again before he stands.</summary>
    internal void ActionKnockbackNotify(bool leftToRight, float lifeTime)
    {
        if (IsInGodSkill) return;
        Entity.StopVolley();
        stateTimer.StartTimer(lifeTime);
        (knockbackFrom, knockbackWay, knockbackTime) = (Entity.GetPosition().X, leftToRight ? KnockbackWay : -KnockbackWay, 0);
        if (State == K75EntityState.Knockback) return;
        ChangeState(K75EntityState.Knockback);
        stateTimer.StartTimer(1);
    }

    void UpdateKnockback(float elapsed)
    {
        if (knockbackTime < KnockbackSeconds)
        {
            knockbackTime += elapsed;
            // Fast at first, as whoever is hit.
            var left = 1 - Math.Min(1, knockbackTime / KnockbackSeconds);
            Entity.SetPosition(Entity.GetPosition().WithX(knockbackFrom + knockbackWay * (1 - left * left)));
        }
        if (stateTimer.isFinish) ComeRound();
    }

    /// <summary>The confused walk away from the enemy.</summary>
    void UpdateConfusion(float elapsed)
    {
        var away = !Entity.CharAttr.myChar;
        if (Entity.isLeftToRight() != away) Entity.SetLeftToRight(away);
        Walk(away ? 1 : -1, K75BattleLogic.GetConfusionPixelPerMoveSpeed(Entity) * elapsed * SlowRatio, elapsed);
    }

    protected void Walk(float direction, float way, float elapsed) => Walk(new Vec3(direction, 0), way, elapsed);

    protected void Walk(Vec3 direction, float way, float elapsed)
    {
        Entity.SetPosition(Entity.GetPosition() + direction * way);
        if (Entity.Spine is not { } spine || elapsed <= 0) return;
        // Whose way is barred stands, in place of freezing in mid-step.
        var stands = way < StandingPace * elapsed;
        if (currAnimKey == (stands ? "move" : "idle")) ChangeAnim(stands ? "idle" : "move", true);
        if (stands) return;
        // His feet keep step with the ground, however fast he is.
        var steps = spine.WalkingSpeed * Entity.GetScale().X;
        spine.SetAnimTimeScale(speed * (steps > 0 ? way / elapsed / steps : SlowRatio));
    }

    void GoOn()
    {
        attackWaitTime = 0;
        ChangeState(K75EntityState.AttackWait);
    }

    static K75EntityState? StateOf(SysEffectType effect) => effect switch
    {
        STUN_ATTACK => K75EntityState.Stun,
        FREEZING_ATTACK => K75EntityState.Freezing,
        CONFUSION_ATTACK => K75EntityState.Confusion,
        PARALYSIS_ATTACK => K75EntityState.Paralysis,
        BOWING_ATTACK => K75EntityState.Bowing,
        _ => null,
    };

    /// <summary>What slowness leaves of his pace.</summary>
    protected float SlowRatio => Entity.GetSysEffect(SLOW_ATTACK) is { } slow ? Math.Clamp((float)(1 - slow.Value / 100), 0.1f, 1) : 1;

    // Hiding.

    protected virtual K75Character? SearchBoss() => null;

    /// <summary>Hides, but for fights in which there is no gate to sneak to, or a boss before it.</summary>
    internal void Hide()
    {
        var game = Manager.Game;
        assassinMode = game.MainBattleType != K75BattleType.MainBattle || game.IsBossFloor() && SearchBoss() != null ? AssassinMode.NonHideAss : AssassinMode.HideAss;
        IsOneTargetMode = assassinMode == AssassinMode.HideAss;
        ShowHiding(IsOneTargetMode);
    }

    internal void InitAssassinMode() => (IsOneTargetMode, assassinMode) = (false, AssassinMode.Non);

    /// <summary>A blow gives him away. He still goes for the gate.</summary>
    void LeaveHiding()
    {
        if (assassinMode == AssassinMode.Non) return;
        if (assassinMode == AssassinMode.HideAss) ShowHiding(false);
        K75BattleLogicDamage.ReleaseBenefitBuff(Entity, HIDE);
        assassinMode = AssassinMode.Non;
    }

    void ShowHiding(bool hidden)
    {
        var alpha = hidden ? HiddenAlpha : 1;
        Entity.SetAlpha(alpha);
        foreach (var buff in Entity.ChildEntities) buff.Resource?.monoEffect?.SetAlpha(alpha);
    }
}
