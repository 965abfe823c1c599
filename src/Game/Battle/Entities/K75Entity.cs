using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Whatever takes part in a battle.</summary>
public abstract class K75Entity(K75EntityManager manager, K75EntityType type)
{
    /// <summary>What counts as no distance at all.</summary>
    const float Touching = 1;

    Vec3 position, scale = Vec3.One;
    int sortingOrder;

    internal K75EntityManager Manager => manager;

    public K75EntityType EntityType => type;
    public int UniqueId { get; private set; } = manager.AcquireUniqueId();

    /// <summary>Whether it is part of the battle. <see cref="K75BattleLogic.isDie"/> asks it first.</summary>
    public bool IsRegistered { get; internal set; }

    /// <summary>It is done, and leaves the battle on its next turn.</summary>
    public bool IsFinished { get; protected set; }

    /// <summary>What shows it; none for a mere point, and where the art is missing.</summary>
    public K75EntityResource? Resource { get; protected set; }

    /// <summary>Those that last on it, oldest first.</summary>
    public List<K75SysBuff> ChildEntities { get; } = [];

    public bool EnableRendering { get; private set; } = true;

    /// <summary>How near to the viewer it stands, counted from the farthest.</summary>
    public int HeightOrder { get; set; }

    public int SortingOrder
    {
        get => sortingOrder;
        set
        {
            if (sortingOrder == value) return;
            sortingOrder = value;
            Resource?.SetSortingOrder(manager.Field?.OrderOf(value) ?? value);
        }
    }

    protected Node? View => Resource?.obj.OrNone();

    public virtual Vec3 GetPosition() => position;

    public virtual void SetPosition(Vec3 to)
    {
        // A division by nothing on the way must not lose a fighter for good.
        if (float.IsNaN(to.X) || float.IsNaN(to.Y)) return;
        position = to;
        if (View is { } view) view.Position = to;
    }

    public Vec3 GetScale() => scale;
    public void SetScale(float to) => SetScale(new Vec3(to, to, to));

    public void SetScale(Vec3 to)
    {
        scale = to;
        if (View is { } view) view.Scale = to;
    }

    /// <summary>Turns what it shows to where it flies, but never upside down.</summary>
    public void SetDir(Vec3 direction)
    {
        if (View is not { } view || direction == Vec3.Zero) return;
        view.Angle = ((Vec2)direction).Angle;
        view.Scale = new(scale.X, direction.X < 0 ? -scale.Y : scale.Y, scale.Z);
    }

    public virtual bool isLeftToRight() => true;
    public virtual Vec3 GetCenterPosition() => position;
    public virtual Vec3 GetTopPosition() => position;

    /// <summary>Width and height, as large as it stands there.</summary>
    public virtual Vec2 GetBodySize() => Vec2.Zero;

    public virtual bool isDie() => false;
    public virtual bool isAirEntity() => false;

    /// <summary>Where an effect shows on it.</summary>
    /// <param name="bone">In place of the one that the effect names.</param>
    public Vec3 GetMonoEffectPosition(K75MonoEffect effect, string? bone = null)
    {
        if (bone == null && effect.IsOnBone) bone = effect.showBone;
        var at = bone != null ? GetBonePosition(bone) : GetBodyPosition(effect.ShowHeight);
        var offset = effect.ShowOffset;
        return at + new Vec3(isLeftToRight() ? offset.X : -offset.X, offset.Y);
    }

    /// <summary>Between the middles of its lower edge, 0, and its upper one, 1. The place of what has no feet is its middle.</summary>
    protected virtual Vec3 GetBodyPosition(float height) => GetPosition() + Vec3.Up * (GetBodySize().Y * (height - 0.5f));

    public virtual Vec3 GetBonePosition(string bone) => GetCenterPosition();

    /// <summary>From body to body, never less than a touch. Only on the open ground of the tower the way up and down counts too.</summary>
    public float GetDistanceBodyExclude(K75Entity target, K75BattleType battle)
    {
        var way = battle == K75BattleType.DGodBattle && !isAirEntity() && !target.isAirEntity()
            ? (target.GetPosition() - GetPosition()).Length : Math.Abs(target.GetPosition().X - GetPosition().X);
        var distance = way - HalfWidths(target);
        return distance > 0 ? distance : Touching;
    }

    public float GetDistanceBodyExcludeXY(K75Entity target) => (target.GetPosition() - GetPosition()).Length - HalfWidths(target);

    public bool isCollision(in Box area) => Box.Around((Vec2)GetCenterPosition(), GetBodySize()).Touches(area);

    // Whatever lasts on it counts from its own next turn on.

    /// <summary>How strong all effects of a type are together; 0 without any.</summary>
    public double SumOf(SysEffectType effect)
    {
        var sum = 0.0;
        foreach (var buff in ChildEntities)
            if (buff.Counts && buff.SysType == effect) sum += buff.Value;
        return sum;
    }

    /// <summary>The oldest effect of a type.</summary>
    public K75SysBuff? GetSysEffect(SysEffectType effect)
    {
        foreach (var buff in ChildEntities)
            if (buff.Counts && buff.SysType == effect) return buff;
        return null;
    }

    /// <summary>Whether an effect of a type lasts on it, also one that has come a moment ago.</summary>
    public bool HasAny(SysEffectType effect)
    {
        foreach (var buff in ChildEntities)
            if (buff.SysType == effect && !buff.IsFinished) return true;
        return false;
    }

    /// <summary>Whether an attack has brought an effect already, also a moment ago.</summary>
    public bool isExistSysEffect(SysEffectType effect, int attackId)
    {
        foreach (var buff in ChildEntities)
            if (buff.SysType == effect && buff.SeqAttackUniqueId == attackId) return true;
        return false;
    }

    public void ReleaseSysEffect(SysEffectType effect)
    {
        foreach (var buff in ChildEntities)
            if (buff.SysType == effect) buff.Finish();
    }

    public void Finish() => IsFinished = true;

    /// <summary>Lets go of all that lasts on it.</summary>
    public void RemoveChildAll()
    {
        foreach (var buff in ChildEntities) buff.Orphan();
        ChildEntities.Clear();
    }

    public virtual void Render(bool enable)
    {
        EnableRendering = enable;
        View?.SetActive(enable);
    }

    public virtual void UpdateFrame(float elapsed, GameSpeedType speedStep, float speed)
    {
        Resource?.SetSpeed(elapsed == 0 ? 0 : speed);
        if (elapsed == 0) return;
        foreach (var buff in ChildEntities) buff.Counts = true;
    }

    /// <summary>Leaves the battle, and gives back what showed it.</summary>
    public virtual void Exit()
    {
        RemoveChildAll();
        GiveBack();
    }

    /// <summary>Hit by an attack. Only fighters lose health.</summary>
    public virtual void ActionDamage(K75Entity? source, K75EntityDamageStuff? attack, BigDecimal damage) { }

    /// <summary>Begins anew as another entity of the same kind.</summary>
    internal void Renew(int uniqueId)
    {
        (UniqueId, IsFinished, EnableRendering, HeightOrder) = (uniqueId, false, true, 0);
        (position, scale, sortingOrder) = (Vec3.Zero, Vec3.One, 0);
    }

    /// <summary>Shows it through an object from the pool, below a node, at its own place.</summary>
    protected void Show(K75EntityResource? resource, Node parent)
    {
        Resource = resource;
        if (View is not { } view) return;
        view.SetParent(parent, keepWorld: false);
        (view.Position, view.Scale) = (position, scale);
        resource!.monoEffect?.Clear();
        view.SetActive(true);
    }

    /// <summary>Returns to the pool what shows it.</summary>
    protected virtual void GiveBack()
    {
        // At the end of the game the pool may be gone first.
        if (K75ResourcePool.Verify()) K75ResourcePool.Instant.ReleaseResource(Resource);
        Resource = null;
    }

    float HalfWidths(K75Entity target) => (GetBodySize().X + target.GetBodySize().X) / 2;
}
