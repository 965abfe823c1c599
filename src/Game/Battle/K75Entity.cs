namespace Hourgate.Game;

/// <summary>Whatever takes part in a battle.</summary>
public abstract class K75Entity;

public enum K75SkillType { Normal, Active, Special1, Special2, Special3, ExSpecial }

/// <summary>What carries a skill to its target.</summary>
public enum K75ProjectileType { Effect, Normal, Arrow, Bullet, ArcArrow, LaserOrLightning, Laser2 }

/// <summary>How far a blow throws a monster of the tower.</summary>
public enum K75EntityFlyOverType { None, Weak, Mid, Strong }

/// <summary>What floats up over a fighter beside numbers.</summary>
public enum K75HitNotifyType
{
    Critical, Miss, PhysicalImmune, MagicalImmune, PiercingImmune, StunImmune, SilenceImmune, KnockbackImmune, SlowImmune, BlindImmune,
    ConfusionImmune, FreezingImmune, MeleeImmune, RangeImmune, HumanImmune, VelishImmune, WerewolfImmune, NonCriImmune, Invincibility,
}
