using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The gate behind each side. It counts attacks, not damage: a few bring it down, however weak they are.</summary>
public sealed class K75TimeStone(K75EntityManager manager, Node view, bool myChar) : K75Entity(manager, K75EntityType.TimeStone)
{
    static readonly Vec2 bodySize = new(100, 116);

    readonly List<int> damageSeqAttackIds = [];
    readonly K75MonoSpine? monoSpine = view.Get<K75MonoSpine>() ?? view.GetBelow<K75MonoSpine>();

    /// <summary>One that shows while it stands, and one for afterwards; layouts may leave them out.</summary>
    readonly List<K75MonoEffect> effects = view.GetAllBelow<K75MonoEffect>(hidden: true);

    int lifeCount;

    /// <summary>Whether it is the player's.</summary>
    public bool myChar { get; } = myChar;

    public override bool isDie() => lifeCount < 1;
    public override Vec2 GetBodySize() => bodySize;

    public void Enter(Vec3 position)
    {
        SetPosition(position);
        monoSpine?.SetSortingOrder(GameRenderLayer.K75TimeStoneLOrder);
        foreach (var effect in effects) effect.SetSortingOrder(GameRenderLayer.K75CharLOrder + 1);
        monoSpine?.anim_complete_event.Add(OnAnimComplete);
        Rise();
    }

    /// <summary>The next battle finds it whole, as soon as its field can be seen.</summary>
    public override void Exit()
    {
        monoSpine?.anim_complete_event.Remove(OnAnimComplete);
        base.Exit();
        if (!view.IsDestroyed) Rise();
    }

    public override void UpdateFrame(float elapsed, GameSpeedType speedStep, float speed)
    {
        if (elapsed == 0) monoSpine?.Hold(); else monoSpine?.LetGo();
    }

    public override void ActionDamage(K75Entity? source, K75EntityDamageStuff? attack, BigDecimal damage)
    {
        // Missile and effect of one attack may both hit it.
        if (attack != null && damageSeqAttackIds.Contains(attack.Attack.Id)) return;
        if (attack != null) damageSeqAttackIds.Add(attack.Attack.Id);
        if (--lifeCount == 0) Show("death", false);
        else if (lifeCount > 0) monoSpine?.ChangeAnim("hit", false, 1);
    }

    void Rise()
    {
        lifeCount = K75PAM.Instant.MBTimeStoneLoseCount;
        Show("idle", true);
    }

    void OnAnimComplete(string animation)
    {
        if (animation == "hit") monoSpine!.ChangeAnim("idle", true, 1);
    }

    void Show(string animation, bool loop)
    {
        for (var i = 0; i < effects.Count; i++) effects[i].Node.SetActive(i == (isDie() && effects.Count > 1 ? 1 : 0));
        monoSpine?.ChangeAnim(animation, loop, 1);
    }
}

/// <summary>A mere point, for whoever aims at no one. It takes no part in the battle.</summary>
public sealed class K75WorldTarget(K75EntityManager manager) : K75Entity(manager, K75EntityType.WorldTarget)
{
    static readonly Vec2 bodySize = new(10, 10);

    public override Vec2 GetBodySize() => bodySize;
}
