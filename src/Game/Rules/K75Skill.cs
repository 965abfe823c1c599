using static Hourgate.Game.CharSkillAAttackPos;
using static Hourgate.Game.CharSkillRangeType;
using static Hourgate.Game.K75CharacterUtil;

namespace Hourgate.Game;

/// <summary>
/// What a character does with one of its skills, read alike from whichever row of the tables says so: its normal attack,
/// its active skill or a special one. Without a row it does nothing.
/// </summary>
// PERF: a value, not an object: every blow of a battle asks for several.
public readonly struct K75Skill(BS_BASE_CHARACTER_SKILL? normal, BS_BASE_CHARACTER_SKILL? active, BS_BASE_SPECIAL_SKILL? special)
{
    public BS_BASE_SYS_EFFECT? SysEffect => CSysEffect_Manager.Instance.GetInfo(normal?.NSysEffectIndex ?? active?.ASysEffectIndex ?? special?.ASysEffectIndex ?? 0);
    public BuffSysInfo[] BuffSysInfo => normal?.NBuffSysInfo ?? active?.ABuffSysInfo ?? special?.ABuffSysInfo ?? [];

    // Whom it strikes.
    public CharSkillTargetSearchType TargetSearchType => normal?.NTargetSearchType ?? active?.ATargetSearchType ?? special?.ATargetSearchType ?? default;
    public CharSkillRangeType RangeType => normal?.NRangeType ?? active?.ARangeType ?? special?.ARangeType ?? default;

    /// <summary>Whether its missile strikes all whom it meets on its way.</summary>
    public bool Sweeps => RangeType is FRONT_PIERCING or SINGLE_TARGET_PIERCING or RANDOM_FRONT_LINE or RANDOM_FRONT_PIERCING;

    public int[] EffectArea => normal?.NEffectArea ?? active?.AEffectArea ?? special?.AEffectArea ?? [];
    public int AttackCount => normal?.NAttackCount ?? active?.AAttackCount ?? special?.AAttackCount ?? 0;
    public int ChainCount => normal?.NChainCount ?? active?.AChainCount ?? special?.AChainCount ?? 0;

    /// <summary>Times the reach of the character.</summary>
    public float SkillRange => (normal?.NSkillRange ?? active?.ASkillRange ?? special?.ASkillRange ?? 0) is not 0 and var range ? range : 1;

    /// <summary>Whether it reaches those who fly.</summary>
    public bool IsFlightAttackPossible => (normal?.NAttackPos ?? active?.AAttackPos ?? special?.AAttackPos) is [FLIGHT, ..] or [_, FLIGHT, ..];

    // How hard.
    public int EffectValuePercent => normal?.NEffectValuePercent ?? active?.AEffectValuePercent ?? special?.AEffectValuePercent ?? 0;
    public float EffectTime => normal?.NEffectTime ?? active?.AEffectTime ?? special?.AEffectTime ?? 0;
    public int EffectReduce => normal?.NEffectReduce ?? active?.AEffectReduce ?? special?.AEffectReduce ?? 0;
    public int DamageSplitCount => normal?.NDamageSplitCount ?? active?.ADamageSplitCount ?? special?.ADamageSplitCount ?? 0;
    public float DamageSplitTime => normal?.NDamageSplitTime ?? active?.ADamageSplitTime ?? special?.ADamageSplitTime ?? 0;

    /// <summary>How far it throws whom it strikes; special skills throw nobody.</summary>
    public K75EntityFlyOverType FlyOver =>
        (normal?.NDirectionValue ?? active?.ADirectionValue ?? 0) % 10 is >= 1 and <= 3 and var strength ? (K75EntityFlyOverType)strength : K75EntityFlyOverType.None;

    /// <summary>How strongly its blows shake the picture; 0 for not at all.</summary>
    public float CameraShake => active?.ATargetCameraShake ?? special?.ATargetCameraShake ?? 0;

    // What flies. Without a missile an effect does its work. The tables call the kinds otherwise, but number them alike.
    public K75ProjectileType ProjectileType =>
        (K75ProjectileType)Math.Max(0, (int)(normal?.NProjectileType ?? active?.AProjectileType ?? special?.AProjectileType ?? default));
    public float ProjectileSpeed => normal?.NProjectileSpeed ?? active?.AProjectileSpeed ?? special?.AProjectileSpeed ?? 1000;

    // What is seen of it, by whether the character faces right, and heard. Empty for nothing.
    public string ProjectileName(bool leftToRight) => GetSkillPrefabNameSplit(leftToRight, normal?.NProjectileName ?? active?.AProjectileName ?? special?.AProjectileName);
    public string StartPrefab(bool leftToRight) => GetSkillPrefabNameSplit(leftToRight, normal?.NStartPrefab ?? active?.AStartPrefab ?? special?.AStartPrefab);
    public string ActionPrefab(bool leftToRight) => GetSkillPrefabNameSplit(leftToRight, normal?.NActionPrefab ?? active?.AActionPrefab);
    public string TargetPrefab(bool leftToRight) => GetSkillPrefabNameSplit(leftToRight, normal?.NTargetPrefab ?? active?.ATargetPrefab ?? special?.ATargetPrefab);
    public string SoundName => normal?.NSoundName ?? active?.ASoundName ?? special?.ASoundName ?? "";
    public string CastSoundName => active?.ACastSoundName ?? special?.ACastSoundName ?? "";
}
