using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What a battle knows of a fighter besides his data.</summary>
public sealed class K75CharacterAttr
{
    public K75CharacterData charData = null!;
    public bool myChar; // on the player's side
    public StageMonsterGrade monsterGrade;
    public BigDecimal totalHp, currHp;
}

/// <summary>
/// A knight, a monster, a god: whoever fights. His <see cref="FSM"/> decides what he does; his figure tells when a blow
/// lands.
/// </summary>
public sealed partial class K75Character(K75EntityManager manager) : K75Entity(manager, K75EntityType.Character)
{
    /// <summary>How far those who fly are above the ground.</summary>
    public const float FlightHeight = 155;

    const float DeathFade = 0.1f, GrowthSeconds = 0.5f;

    float alpha = 1, fadeTo = 1, fadeSeconds;
    float growFrom, growTo, growTime = GrowthSeconds;
    bool leftToRight;
    Node? layer;

    public K75CharacterAttr CharAttr { get; } = new();
    public K75CharacterFSM FSM { get; private set; } = null!;
    public K75MonoSpine? Spine => Resource?.monoSpine;

    /// <summary>How far the whole body is above the ground.</summary>
    public float Lift => (Spine?.Lift ?? 0) * GetScale().Y;

    /// <summary>Pixels between the bodies.</summary>
    public float AttackDistance => CharAttr.charData.table?.AttackDistance ?? 0;

    /// <summary>How much nearer than he must he walks up to his enemy, so that nobody hides him.</summary>
    public float Stance { get; set; }

    public bool IsHideTarget => FSM.assassinMode == K75CharacterFSM.AssassinMode.HideAss;

    /// <summary>The hero on the stage, whom no blow fells.</summary>
    internal bool IsStageHero => CharAttr.charData.characterType == CharacterType.HERO && Manager.Game.BattleType == K75BattleType.MainBattle;

    public K75Skill GetSkill(K75SkillType skill) => K75CharacterUtil.GetSkill(CharAttr.charData, skill);

    internal void Enter(K75CharacterFSM fsm, K75CharacterData data, Vec3 position, bool leftToRight, Node parent, float scale)
    {
        (FSM, CharAttr.charData, layer) = (fsm, data, parent);
        SetPosition(position);
        SetScale(scale);
        TakeFigure();
        SetLeftToRight(leftToRight);
        fsm.Enter(this);
    }

    /// <summary>Takes another figure if the knight has changed his form.</summary>
    public void ReSetResource()
    {
        if (!CharAttr.charData.needResetResource) return;
        CharAttr.charData.needResetResource = false;
        GiveBack();
        TakeFigure();
        SetLeftToRight(leftToRight);
    }

    /// <summary>Begins, or begins anew, with full health.</summary>
    public void Spawn(BigDecimal health)
    {
        CharAttr.totalHp = CharAttr.currHp = health;
        pending.Clear();
        if (growTime < GrowthSeconds) UpdateGrowth(GrowthSeconds);
        FSM.InitAssassinMode();
        FSM.ChangeState(K75EntityState.Spawn);
    }

    /// <summary>Hides between two battles, and can come back as he is.</summary>
    public void MBattleIn()
    {
        MBattleOut();
        RemoveChildAll();
        Render(false);
    }

    /// <summary>The battle is decided: stands where he is.</summary>
    public void MBattleOut()
    {
        pending.Clear();
        FSM.ChangeState(K75EntityState.None);
    }

    internal void ProcDie()
    {
        pending.Clear();
        RemoveChildAll();
        // Whoever was hidden is seen as he falls.
        Fade(alpha, 1, DeathFade);
    }

    public void AddFadeIn(float seconds) => Fade(0, 1, seconds);
    public void AddFadeOut(float seconds) => Fade(alpha, 0, seconds);

    /// <summary>Stays as transparent as this, until he fades again.</summary>
    public void SetAlpha(float to) => Fade(to, to, 0);

    void Fade(float from, float to, float seconds)
    {
        (alpha, fadeTo, fadeSeconds) = (from, to, seconds);
        Spine?.SetAlpha(from);
    }

    /// <summary>Turns his figure in the picture, as one who is thrown through the air; in degrees.</summary>
    internal void Tumble(float angle)
    {
        if (View is { } view) view.Angle = angle;
    }

    /// <summary>Becomes larger or smaller, though not from one frame to the next.</summary>
    public void Grow(float to) => (growFrom, growTo, growTime) = (GetScale().X, to, 0);

    /// <summary>How large he is, or will be when he has grown.</summary>
    public float FullScale => growTime < GrowthSeconds ? growTo : GetScale().X;

    public override void UpdateFrame(float elapsed, GameSpeedType speedStep, float speed)
    {
        if (elapsed > 0)
        {
            ReleasePending(elapsed);
            FSM.UpdateFrame(elapsed, speed);
            UpdateFade(elapsed);
            UpdateGrowth(elapsed);
            Spine?.Settle(elapsed);
        }
        base.UpdateFrame(elapsed, speedStep, speed);
    }

    public override bool isDie() => FSM.State is K75EntityState.Die or K75EntityState.Delete or K75EntityState.RespawnWait;
    public override bool isAirEntity() => K75CharacterUtil.isAirCharacter(CharAttr.charData);
    public override bool isLeftToRight() => leftToRight;

    /// <summary>Figures are drawn facing left.</summary>
    public void SetLeftToRight(bool value)
    {
        leftToRight = value;
        if (View is { } view) view.Turn = value ? 180 : 0;
    }

    public override Vec2 GetBodySize() => Spine is { Body: var body } ? new(body.Width * GetScale().X, body.Height * GetScale().Y) : Vec2.Zero;
    public override Vec3 GetCenterPosition() => Spine is { Body.Centre: var centre } ? GetPosition() + Seen(centre) + Vec3.Up * Lift : GetPosition();

    /// <summary>The place on the ground where he stands, or over which he flies.</summary>
    public Vec3 Ground => GetPosition() - Vec3.Up * FSM.Altitude;

    // What shows at the feet of those who fly breaks out of the ground, too.
    protected override Vec3 GetBodyPosition(float height) => height == 0 ? Ground : GetPosition() + Vec3.Up * (GetBodySize().Y * height);

    public override Vec3 GetTopPosition() =>
        Spine is { Body: var body } ? GetPosition() + Seen(new(body.Centre.X, body.Top)) + Vec3.Up * Lift : GetPosition();

    public override Vec3 GetBonePosition(string bone) => GetPosition() + Seen(Spine?.GetBonePosition(bone) ?? Vec2.Zero);

    /// <summary>Points bow and staff somewhere.</summary>
    public void SetAimBoneDir(Vec3 direction) => Spine?.SetAimBoneDir(leftToRight ? new(-direction.X, direction.Y) : direction);

    internal void AddChildNotify(K75SysBuff buff)
    {
        // Whoever is stopped doesn't shoot on.
        if (buff.SysType is SysEffectType.STUN_ATTACK or SysEffectType.CONFUSION_ATTACK or SysEffectType.BOWING_ATTACK) StopVolley();
        FSM.AddChildNotify(buff);
    }

    internal void StopVolley() => pending.Clear();

    internal void RemoveChildNotify(K75SysBuff buff) => FSM.RemoveChildNotify(buff);

    // Health.

    public override void ActionDamage(K75Entity? source, K75EntityDamageStuff? attack, BigDecimal damage)
    {
        if (!Lose(damage)) return;
        Spine?.Flinch(isFromBehind: source != null && source.GetPosition().X > GetPosition().X != leftToRight);
        FSM.ActionDamageNotify(attack);
        ShowHealth();
    }

    /// <summary>Poison, or his own blow come back.</summary>
    public void ActionDamageOfTime(BigDecimal damage)
    {
        if (!Lose(damage)) return;
        FSM.CheckHealth();
        ShowHealth();
    }

    public void ActionReflectDamage(BigDecimal damage) => ActionDamageOfTime(damage);

    public void ActionHeal(BigDecimal health)
    {
        var (full, healed) = (K75BattleLogic.GetTotalHP(this), CharAttr.currHp + health);
        if (!K75BattleLogic.isDie(this) && CharAttr.currHp < full) CharAttr.currHp = healed > full ? full : healed;
        ShowHealth();
    }

    /// <summary>Health beyond the full.</summary>
    public void ActionAddHP(BigDecimal health)
    {
        if (!K75BattleLogic.isDie(this)) CharAttr.currHp += health;
        ShowHealth();
    }

    void ShowHealth()
    {
        if (!K75BattleLogic.isDie(this)) Manager.Events.show_hp.Call(this, new(this, K75BattleLogic.GetTotalHP(this), CharAttr.currHp));
    }

    bool Lose(BigDecimal damage)
    {
        if (K75BattleLogic.isDie(this)) return false;
        // The hero only ever loses a little. He backs away instead.
        CharAttr.currHp -= IsStageHero ? BigDecimal.ONE : damage;
        return true;
    }

    /// <summary>A point of the figure, as he stands there.</summary>
    Vec3 Seen(Vec2 point) => new((leftToRight ? -point.X : point.X) * GetScale().X, point.Y * GetScale().Y);

    void UpdateFade(float elapsed)
    {
        if (alpha == fadeTo) return;
        alpha = fadeTo > alpha ? Math.Min(fadeTo, alpha + elapsed / fadeSeconds) : Math.Max(fadeTo, alpha - elapsed / fadeSeconds);
        Spine?.SetAlpha(alpha);
    }

    void UpdateGrowth(float elapsed)
    {
        if (growTime >= GrowthSeconds) return;
        growTime += elapsed;
        SetScale(float.Lerp(growFrom, growTo, Math.Min(1, growTime / GrowthSeconds)));
    }

    void TakeFigure()
    {
        Show(K75ResourcePool.Instant.AcquireCharacter(CharAttr.charData.imagePath, CharAttr.charData.prefabName), layer!);
        if (Spine is not { } spine) return;
        spine.anim_complete_event.Add(OnAnimComplete);
        spine.anim_handle_event.Add(OnAnimHandleEvent);
        if (spine.GetSkeletonAnimation() is { } figure) figure.HasShadow = false;
        Resource!.SetSortingOrder(SortingOrder);
    }

    protected override void GiveBack()
    {
        Spine?.anim_complete_event.Remove(OnAnimComplete);
        Spine?.anim_handle_event.Remove(OnAnimHandleEvent);
        Tumble(0); // the next one stands upright again
        base.GiveBack();
    }
}
