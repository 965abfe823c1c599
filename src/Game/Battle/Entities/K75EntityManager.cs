using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The kinds of entities, in the order in which a battle moves them on.</summary>
public enum K75EntityType { Character, Projectile, TimeStone, Effect, SysBuff, WorldTarget }

/// <summary>
/// Everything that takes part in the battle: makes it, moves it on frame by frame and takes it away when it is done. The
/// same seed gives the same battle, blow for blow, whoever watches.
/// </summary>
public sealed class K75EntityManager : ScriptSingleton<K75EntityManager>
{
    static readonly K75EntityType[] kinds = Enum.GetValues<K75EntityType>();

    readonly List<K75Entity>[] entities = [.. kinds.Select(_ => new List<K75Entity>())];

    // PERF: a battle makes several of these a second, for days. What is gone serves again as something new.
    readonly Stack<K75Effect> freeEffects = [];
    readonly Stack<K75Projectile> freeProjectiles = [];
    readonly Stack<K75SysBuff> freeBuffs = [];

    int seqUniqueId, seqAttackId;

    /// <summary>Chance in battles, apart from that of the rest of the game: what a screen draws changes no battle.</summary>
    public Random Chance { get; set; } = new(Host.Current.Random.Next());

    // PERF: nearly every rule asks for these.
    internal K75GameModel Game { get; } = Journey;
    internal K75PAM Pam { get; private set; } = K75PAM.Instant;

    // PERF: lists of whoever a blow strikes, and whoever a good effect reaches, used for one after the other.
    internal readonly List<K75Entity> Struck = [];
    internal readonly List<K75Character> Helped = [];

    /// <summary>Who hears of it. A battle that is only played on a screen has others, or it would be counted and shown with the real one.</summary>
    public K75UIActionManager Events { get; init; } = K75UIActionManager.Instant;

    /// <summary>Where the battle is fought; none between two battles.</summary>
    public IBattlefield? Field { get; set; }

    public int Count(K75EntityType kind) => entities[(int)kind].Count;

    /// <summary>Still part of the battle. References to what has left it mean nobody.</summary>
    public static bool isValidEntity(K75Entity? entity) => entity is { IsRegistered: true };

    /// <summary>One frame of the battle.</summary>
    /// <param name="elapsed">Seconds of battle time; 0 while it pauses, which reaches everyone too.</param>
    /// <param name="speedStep">What the player has chosen, which arrows follow besides.</param>
    /// <param name="speed">How much faster than the clock the battle runs.</param>
    public void UpdateFrame(float elapsed, GameSpeedType speedStep, float speed)
    {
        Pam = K75PAM.Instant; // a patch may have brought another
        foreach (var list in entities)
            // Newcomers of the same kind stand behind and wait for the next frame; those of later kinds still have their turn.
            for (var i = list.Count - 1; i >= 0; i--)
            {
                list[i].UpdateFrame(elapsed, speedStep, speed);
                if (elapsed > 0 && list[i].IsFinished) Remove(list, i);
            }
    }

    public int AcquireUniqueId() => ++seqUniqueId;

    /// <summary>A number for all that one attack causes. 0 stands for what is only seen.</summary>
    public int AcquireAttackUniqueId() => ++seqAttackId;

    public K75Character CreateCharacter(K75CharacterFSM fsm, K75CharacterData data, Vec3 position, bool leftToRight, Node parent, float scale = 1)
    {
        var character = new K75Character(this);
        character.Enter(fsm, data, position, leftToRight, parent, scale);
        return Register(character);
    }

    public K75TimeStone CreateTimeStone(Vec3 position, Node view, bool myChar)
    {
        var stone = new K75TimeStone(this, view, myChar);
        stone.Enter(position);
        return Register(stone);
    }

    /// <summary>What carries a blow to its target through the air.</summary>
    public K75Projectile CreateProjectile(K75Character source, K75Entity target, Vec3 targetCentre, in K75Attack attack)
    {
        var projectile = Take(freeProjectiles) ?? new(this);
        projectile.Enter(source, target, targetCentre, attack);
        return Register(projectile);
    }

    /// <summary>An effect between two entities. One with an attack strikes when it has arrived.</summary>
    public K75Effect CreateEffect(K75Entity source, K75Entity? target, Vec3 targetCentre, in K75Attack attack, string? path, string? name)
    {
        var effect = Take(freeEffects) ?? new(this);
        effect.Enter(source, target, targetCentre, attack, path, name);
        return Register(effect);
    }

    /// <summary>An effect that only shows, at a place of its own.</summary>
    public K75Effect CreateEffect(Vec3 position, string? path, string? name)
    {
        var effect = Take(freeEffects) ?? new(this);
        effect.Enter(position, path, name);
        return Register(effect);
    }

    public K75SysBuff CreateSysBuff(K75Character bearer, in K75Buff buff)
    {
        var made = Take(freeBuffs) ?? new(this);
        made.Enter(bearer, buff);
        return Register(made);
    }

    public void ReleaseEntity(K75Entity? entity)
    {
        if (entity != null && entities[(int)entity.EntityType].IndexOf(entity) is >= 0 and var index) Remove(entities[(int)entity.EntityType], index);
    }

    /// <summary>Takes away everything but the fighters themselves, as one battle gives way to the next.</summary>
    public void ReleaseAllBattleChange()
    {
        ReleaseAll(K75EntityType.SysBuff);
        ReleaseAll(K75EntityType.TimeStone);
        ReleaseAll(K75EntityType.Projectile);
        ReleaseAll(K75EntityType.Effect);
    }

    public void ReleaseAll()
    {
        foreach (var kind in kinds) ReleaseAll(kind);
    }

    void ReleaseAll(K75EntityType kind)
    {
        var list = entities[(int)kind];
        while (list.Count > 0) Remove(list, list.Count - 1);
    }

    T Register<T>(T entity) where T : K75Entity
    {
        entity.IsRegistered = true;
        entities[(int)entity.EntityType].Add(entity);
        return entity;
    }

    void Remove(List<K75Entity> list, int index)
    {
        var entity = list[index];
        list.RemoveAt(index);
        entity.IsRegistered = false;
        entity.Exit();
        switch (entity)
        {
            case K75Effect effect: freeEffects.Push(effect); break;
            case K75Projectile projectile: freeProjectiles.Push(projectile); break;
            case K75SysBuff buff: freeBuffs.Push(buff); break;
        }
    }

    T? Take<T>(Stack<T> free) where T : K75Entity
    {
        if (!free.TryPop(out var entity)) return null;
        entity.Renew(AcquireUniqueId());
        return entity;
    }
}

/// <summary>What the rules of battles ask of the place where one is fought.</summary>
public interface IBattlefield
{
    /// <summary>Everything that isn't a fighter hangs here: missiles, effects.</summary>
    Node WeaponLayer { get; }

    /// <summary>Where something of that place in the drawing order of battles lies, on a field within a screen.</summary>
    int OrderOf(int sortingOrder) => sortingOrder;

    /// <summary>What the player sees the middle of.</summary>
    Vec3 GetBattleCenterPos();

    /// <summary>Whether something shows; what doesn't is silent too.</summary>
    bool isPtInCameraArea(K75Entity entity);

    /// <summary>A fighter's own side, with the fallen who still lie there.</summary>
    List<K75Character> GetMyTeam(K75Character of);

    /// <summary>Those of the other side whom he could reach.</summary>
    List<K75Character> GetEnemies(K75Character of);

    // Somebody uses a skill, which may be worth a cut-in: his own, one of the god's, an extra one.
    void OnSkill(K75Character by) { }
    void OnGodSkill(int index, bool isAsked) { }
    void OnExSkill(BS_BASE_SPECIAL_SKILL skill) { }

    /// <summary>The skills of the god that he could use now.</summary>
    IReadOnlyList<int> GetValidGodSpecialSkill() => [];

    /// <summary>Lasts on a whole side, also on those who come later.</summary>
    void AddGodSkillBuff(in K75Buff buff, bool myTeam) { }

    /// <summary>Calls the pets of a raid's boss.</summary>
    void CreateSummonPet(double value, float lifeTime) { }
}
