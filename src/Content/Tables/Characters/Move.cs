using Hourgate.Game;
using static Hourgate.Game.CharSkillRangeType;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Content;

/// <summary>
/// What an attack or a skill does, whoever has it. The element names its effects, sounds and missile: "fire" has
/// cast-fire, hit-fire, burst-fire, shot-fire. Percentages are of the fighter's damage, sizes are pixels.
/// </summary>
sealed record Move(string Element, CharSkillRangeType Shape, int Percent)
{
    public SysEffectType Kind { get; init; } = DIRECT_DAMAGE;

    /// <summary>Whom a move reaches that does no damage.</summary>
    public SysEffectTargetType For { get; init; } = SysEffectTargetType.MY_SELF;

    public float Seconds { get; init; } = 1;
    public int Width { get; init; }
    public int Height { get; init; } = 140;

    /// <summary>Blows on one enemy, or enemies that are hit.</summary>
    public int Hits { get; init; } = 1;

    /// <summary>Percent that each leap of a chain loses.</summary>
    public int Fade { get; init; }

    /// <summary>Whom it looks for, where its fighter has the choice.</summary>
    public CharSkillTargetSearchType Search { get; init; } = CharSkillTargetSearchType.NEAR_TARGET;

    /// <summary>In how many blows its damage comes, and the seconds between them.</summary>
    public (int Count, float Seconds) Parts { get; init; }

    /// <summary>A look of its own in place of the element's: "dawn" has the effect special-dawn and the sound special_dawn.</summary>
    public string? Spectacle { get; init; }

    /// <summary>Whether a missile carries it even from a fighter at arm's length.</summary>
    public bool Flies { get; init; }

    /// <summary>What flies overhead is out of its reach.</summary>
    public bool Low { get; init; }

    /// <summary>How far it throws monsters, up to 3.</summary>
    public int Throw { get; init; }

    /// <summary>How far it goes, in reaches of the fighter's usual blow.</summary>
    public float Reach { get; init; } = 1;

    public IReadOnlyList<Boon> Boons { get; init; } = [];

    public static Move Strike(string element, int percent) => new(element, SINGLE_TARGET, percent);

    /// <summary>Several blows on one enemy.</summary>
    public static Move Flurry(string element, int hits, int percent) => new(element, SINGLE_TARGET, percent) { Hits = hits };

    /// <summary>Everyone around the target.</summary>
    public static Move Blast(string element, int percent, int width = 220) => new(element, SINGLE_TARGET_AREA, percent) { Width = width, Throw = 1 };

    /// <summary>Everyone in a line.</summary>
    public static Move Pierce(string element, int percent, int reach = 450) => new(element, FRONT_PIERCING, percent) { Width = reach, Flies = true };

    /// <summary>Leaps from enemy to enemy.</summary>
    public static Move Chain(string element, int percent, int enemies, int fade) =>
        new(element, CHAIN_TARGET, percent) { Kind = CHAIN_DAMAGE, Hits = enemies, Fade = fade, Width = 500, Flies = true };

    /// <summary>Missiles at enemies taken at random.</summary>
    public static Move Volley(string element, int shots, int percent) => new(element, MULTI_TARGET, percent) { Hits = shots, Flies = true };

    /// <summary>Missiles that burst among enemies taken at random.</summary>
    public static Move Barrage(string element, int shots, int percent, int width = 160) =>
        new(element, MULTI_TARGET_AREA, percent) { Hits = shots, Width = width, Flies = true, Throw = 1 };

    /// <summary>Missiles straight ahead, each stopped by the first whom it meets.</summary>
    public static Move Bolts(string element, int shots, int percent, int reach = 450) =>
        new(element, RANDOM_FRONT_LINE, percent) { Hits = shots, Width = reach, Flies = true };

    /// <summary>Missiles straight ahead, each through everyone in a line.</summary>
    public static Move Salvo(string element, int shots, int percent, int reach = 450) =>
        new(element, RANDOM_FRONT_PIERCING, percent) { Hits = shots, Width = reach, Flies = true };

    /// <summary>A ray, of storm or light, through everyone in a line.</summary>
    public static Move Ray(string element, int percent, int reach = 450) => new(element, SINGLE_TARGET_PIERCING, percent) { Width = reach, Flies = true };

    /// <summary>The target, and whoever stands behind it.</summary>
    public static Move Lunge(string element, int percent, int depth = 200) => new(element, CHAIN_TARGET_AREA, percent) { Width = depth };

    /// <summary>The ground before the fighter.</summary>
    public static Move Charge(string element, int percent, int reach = 400) => new(element, FRONT_TARGET_AREA, percent) { Width = reach, Height = 300, Throw = 1 };

    /// <summary>Where the crowd is thickest.</summary>
    public static Move Surge(string element, int percent, int width = 400) => new(element, WORLD_ENEMY_CNETER_AREA, percent) { Width = width, Height = 300, Throw = 1 };

    /// <summary>The middle of what the player sees.</summary>
    public static Move Rain(string element, int percent, int width = 600) => new(element, CAMERA_CENTER_AREA, percent) { Width = width, Height = 300, Throw = 1 };

    public static Move Tempest(string element, int percent) => new(element, TARGET_ALL, percent) { Throw = 1 };

    /// <summary>Gives back a part of their health.</summary>
    public static Move Heal(int percent, SysEffectTargetType whom = SysEffectTargetType.ALL) => new("heal", SINGLE_TARGET, percent) { Kind = HEALING, For = whom };

    /// <summary>Makes oneself or others better for a while.</summary>
    public static Move Boost(string element, SysEffectType kind, SysEffectTargetType whom, int percent, float seconds) =>
        new(element, SINGLE_TARGET, percent) { Kind = kind, For = whom, Seconds = seconds };

    /// <summary>Adds something that lasts: on those who were hit if it is harmful, else on the fighter's own side.</summary>
    public Move And(SysEffectType kind, int value, float seconds, SysEffectTargetType whom = SysEffectTargetType.MY_SELF, int chance = 100) =>
        this with { Boons = [.. Boons, new(kind, value, seconds, whom) { Chance = chance }] };

    /// <summary>Adds something that lasts on a whole side, also on whoever comes later: on the enemy's if it is harmful.</summary>
    public Move AndAll(SysEffectType kind, int value, float seconds, SysEffectTargetType whom = SysEffectTargetType.ALL) =>
        this with { Boons = [.. Boons, new(kind, value, seconds, whom) { IsForLater = true }] };

    /// <summary>What it does lasts also on whoever comes later.</summary>
    public Move ForLater() => AndAll(Kind, Percent, Seconds, For);

    public bool Hurts => Kind is DIRECT_DAMAGE or CHAIN_DAMAGE;

    /// <summary>How many enemies it hits in a usual crowd, counting each blow.</summary>
    double Targets => Shape switch
    {
        TARGET_ALL => 5,
        CHAIN_TARGET => Enumerable.Range(0, Hits).Sum(leap => Math.Pow(1 - Fade / 100.0, leap)),
        SINGLE_TARGET_AREA or MULTI_TARGET_AREA => Hits * Crowd(150, 3),
        FRONT_PIERCING or SINGLE_TARGET_PIERCING or RANDOM_FRONT_PIERCING => Hits * Crowd(300, 3),
        CHAIN_TARGET_AREA => Crowd(100, 4),
        FRONT_TARGET_AREA or WORLD_ENEMY_CNETER_AREA => Crowd(150, 4.5),
        CAMERA_CENTER_AREA => Width / 250.0, // where there is often nobody yet
        _ => Hits,
    };

    /// <summary>Somebody, and one more for so many pixels of its width.</summary>
    double Crowd(double each, double most) => Math.Min(1 + Width / each, most);

    /// <summary>What it is worth, in usual attacks. It decides how often fighters may do it.</summary>
    public double Worth
    {
        get
        {
            var hit = Hurts ? Percent / 100.0 * Targets : 0;
            var struck = Shape is SINGLE_TARGET ? 1 : Targets;
            // What lasts also on whoever comes later is said twice.
            return hit + (Hurts ? 0 : new Boon(Kind, Percent, Seconds, For).Worth(0, 1)) + Boons.Where(boon => boon.Kind != Kind).Sum(boon => boon.Worth(hit, struck));
        }
    }

    /// <summary>Percent of the attacks to put it in place of, so that it adds so much of an attack to each.</summary>
    public double Chance(double worth) => Math.Clamp(Math.Round(worth / Worth * 200) / 2, 5, 20);

    // Three kinds of rows hold the same cells under different names.

    public void WriteAttack(BS_BASE_CHARACTER_SKILL row, bool ranged)
    {
        row.NSysEffectIndex = Keys.Effect(Kind, For);
        row.NAttackPos = Positions;
        row.NRangeType = Shape;
        row.NTargetSearchType = Search;
        row.NEffectArea = [Width, Height];
        row.NEffectValuePercent = Percent;
        row.NEffectTime = Seconds;
        row.NEffectReduce = Fade;
        (row.NDamageSplitCount, row.NDamageSplitTime) = Parts;
        (row.NProjectileType, row.NProjectileName, row.NProjectileSpeed) = Missile(ranged);
        row.NAttackCount = Hits;
        row.NChainCount = Chains;
        row.NSkillRange = Range(ranged);
        row.NTargetPrefab = Mark;
        row.NBuffSysInfo = Lasting;
        row.NDirectionValue = Throw;
        row.NSoundName = ranged && Element == "arrow" ? "shot_arrow" : $"hit_{Element}";
    }

    public void WriteSkill(BS_BASE_CHARACTER_SKILL row, bool ranged)
    {
        row.ASysEffectIndex = Keys.Effect(Kind, For);
        row.AAttackPos = Positions;
        row.ARangeType = Shape;
        row.ATargetSearchType = Search;
        row.AEffectArea = [Width, Height];
        row.AEffectValuePercent = Percent;
        row.AEffectTime = Seconds;
        row.AEffectReduce = Fade;
        (row.ADamageSplitCount, row.ADamageSplitTime) = Parts;
        (row.AProjectileType, row.AProjectileName, row.AProjectileSpeed) = Missile(ranged);
        row.AAttackCount = Hits;
        row.AChainCount = Chains;
        row.ASkillRange = Range(ranged);
        row.AStartPrefab = $"cast-{Element}";
        row.ATargetPrefab = Mark;
        row.ATargetCameraShake = Shake;
        row.ABuffSysInfo = Lasting;
        row.ADirectionValue = Throw;
        row.ASoundName = Sound;
        row.ACastSoundName = $"cast_{Element}";
    }

    /// <summary>A special skill, which is cast from afar and may grow in steps: percent of the usual strength, for each.</summary>
    public void WriteSpecial(BS_BASE_SPECIAL_SKILL row, int[] steps)
    {
        row.ASysEffectIndex = Keys.Effect(Kind, For);
        row.AAttackPos = Positions;
        row.ARangeType = Shape;
        row.ATargetSearchType = Search;
        row.AEffectArea = [Width, Height];
        row.AEffectValuePercent_Raw = [.. steps.Select(step => Percent * step / 100)];
        row.AEffectTime = Seconds;
        row.AEffectReduce = Fade;
        (row.ADamageSplitCount, row.ADamageSplitTime) = Parts;
        (row.AProjectileType, row.AProjectileName, row.AProjectileSpeed) = Missile(ranged: true);
        row.AAttackCount = Hits;
        row.AChainCount = Chains;
        row.ASkillRange = Range(ranged: true);
        row.AStartPrefab = $"cast-{Element}";
        row.ATargetPrefab = Mark;
        row.ATargetCameraShake = Shake;
        row.ABuffSysInfo = [.. Boons.Select(boon => boon.Row(steps))];
        row.ASoundName = Sound;
        row.ACastSoundName = $"cast_{Element}";
    }

    // What goes through a line flies level, and passes below whoever flies.
    CharSkillAAttackPos[] Positions => Low || Sweeps ? [CharSkillAAttackPos.GROUND] : [CharSkillAAttackPos.GROUND, CharSkillAAttackPos.FLIGHT];
    int Chains => Shape == CHAIN_TARGET ? Hits : 0;
    BuffSysInfo[] Lasting => [.. Boons.Select(boon => boon.Row(100))];
    bool Sweeps => Shape is FRONT_PIERCING or SINGLE_TARGET_PIERCING or RANDOM_FRONT_LINE or RANDOM_FRONT_PIERCING;
    bool IsSweepingRay => Shape == FRONT_PIERCING && Element == "light";

    // What flies through a crowd marks one after the other.
    string? Mark => !Hurts || Spectacle != null || Shape == TARGET_ALL ? null : IsNarrow ? $"hit-{Element}" : $"burst-{Element}";
    bool IsNarrow => Sweeps || Shape is SINGLE_TARGET or MULTI_TARGET or CHAIN_TARGET;

    string Sound => Spectacle == null ? $"hit_{Element}" : $"special_{Spectacle}";

    // From a tremble to 1, beyond which the edges of the field would show.
    float Shake => Hurts && Worth > 4 ? Math.Min((float)Amounts.Round(Worth / 12, 1), 1) : 0;

    // Who fights at arm's length must still see the enemies that its missiles are for.
    float Range(bool ranged) => Flies && !ranged ? 5 : Reach;

    (CharSkillProjectileType Type, string? Name, float Speed) Missile(bool ranged)
    {
        // These break out where they strike.
        if (Spectacle != null) return (CharSkillProjectileType.EFFECT, $"special-{Spectacle}", 0);
        if (Shape == TARGET_ALL) return (CharSkillProjectileType.EFFECT, $"field-{Element}", 0);
        if (!Flies && !(ranged && Hurts)) return (CharSkillProjectileType.EFFECT, null, 0);
        var shot = "shot-" + Element switch { "blade" => "spear", "earth" => "stone", "heal" or "guard" => "light", _ => Element };
        // The speed of what flies in a bow is the seconds that it takes; rays need none.
        var (type, name, speed) = (Shape, Element) switch
        {
            _ when IsSweepingRay => (K75ProjectileType.Laser2, "sweep-light", 0),
            // The only one that strikes what it passes.
            (FRONT_PIERCING or RANDOM_FRONT_PIERCING or RANDOM_FRONT_LINE, _) => (K75ProjectileType.Bullet, shot, 9),
            (_, "arrow") => (K75ProjectileType.Arrow, shot, 0.3f),
            (_, "blade" or "earth") => (K75ProjectileType.Arrow, shot, 0.5f),
            (_, "storm") => (K75ProjectileType.LaserOrLightning, "ray-storm", 0),
            (_, "light") => (K75ProjectileType.LaserOrLightning, "ray-light", 0),
            (_, "wind" or "shadow" or "poison") => (K75ProjectileType.ArcArrow, shot, 6),
            _ => (K75ProjectileType.Normal, shot, 7f),
        };
        // The column numbers the kinds as battles do, but names only the first of them.
        return ((CharSkillProjectileType)type, name, speed);
    }
}

/// <summary>Something that lasts, harmful or not, and comes with a move.</summary>
sealed record Boon(SysEffectType Kind, int Value, float Seconds, SysEffectTargetType For)
{
    /// <summary>Percent.</summary>
    public int Chance { get; init; } = 100;

    /// <summary>Whether a whole side has it, also whoever comes later.</summary>
    public bool IsForLater { get; init; }

    public bool IsHarmful => SysEffectTable.Status(Kind) == SysEffectStatusType.HARM;

    public BuffSysInfo Row(params int[] steps) => new()
    {
        BuffSysEffectIndex = Keys.Effect(Kind, For),
        buffApplyType = (IsHarmful, IsForLater) switch
        {
            (false, false) => CharSkillBuffApplyType.OUR,
            (false, true) => CharSkillBuffApplyType.OUR_STAGE,
            (true, false) => CharSkillBuffApplyType.ENEMY,
            (true, true) => CharSkillBuffApplyType.ENEMY_STAGE,
        },
        BuffSysEffectPercent = Chance,
        BuffSysValuePercent_Raw = [.. steps.Select(step => Value * step / 100)],
        BuffSysEffectTime = Seconds,
    };

    /// <summary>In usual attacks, after a hit worth as much on as many enemies.</summary>
    public double Worth(double hit, double struck)
    {
        var friends = For switch { SysEffectTargetType.MY_SELF => 1, SysEffectTargetType.ALL => 5, _ => 2.5 };
        if (IsForLater) struck = 5;
        return Chance / 100.0 * Kind switch
        {
            HEALING => Value * 0.08 * (For == SysEffectTargetType.LOW_HP ? Math.Min(Value, 5) : friends), // as many as percent
            DOT_DAMAGE or POISON_DAMAGE => hit * Value / 100 * Seconds,
            SLOW_ATTACK => Seconds * struck * Value / 200,
            SILENCE_ATTACK => Seconds * struck * 0.15,
            >= STUN_ATTACK and <= BOWING_ATTACK => Seconds * struck * 0.6,
            >= DECREASE_ATTACK_ABLITY and <= DECREASE_AVOID_RATIO => Seconds * struck * Value / 200,
            >= STUN_IMMUNE and <= BOWING_IMMUNE or DEBUFF_OFF or BUFF_OFF => 0.5,
            INCREASE_ATTACK_ABLITY or INCREASE_ATTACK_SPEED or BERSERKER_MODE => Seconds * friends * Value / 100,
            INVINCIBILITY => Seconds * friends * 0.7,
            PHYSICAL_IMMUNE or MAGICAL_IMMUNE or CRITICAL_DAMAGE_ONLY => Seconds * friends * 0.4,
            DEFENCE_PIERCING_DAMAGE or HIDE => Seconds * friends * 0.2,
            SUMMON_PET => 2,
            REFLECT_DAMAGE => Seconds * friends * Value / 150,
            INCREASE_ALL_DEFENSE => Seconds * friends * Value / 250, // of defences, which are a part of little
            _ => Seconds * friends * Value / 400, // of chances, too
        };
    }
}
