namespace Hourgate.Game;

public enum K75SkillType { Normal, Active, Special1, Special2, Special3, ExSpecial }

/// <summary>How far a blow throws a monster of the tower.</summary>
public enum K75EntityFlyOverType { None, Weak, Mid, Strong }

/// <summary>What floats up over a fighter beside numbers.</summary>
public enum K75HitNotifyType
{
    Critical, Miss, PhysicalImmune, MagicalImmune, PiercingImmune, StunImmune, SilenceImmune, KnockbackImmune, SlowImmune, BlindImmune,
    ConfusionImmune, FreezingImmune, MeleeImmune, RangeImmune, HumanImmune, VelishImmune, WerewolfImmune, NonCriImmune, Invincibility,
}

/// <summary>Which blow of which attack something belongs to.</summary>
/// <param name="EventIndex">The moment of the animation, from 0: some strike several times.</param>
/// <param name="Count">How many missiles or effects the skill sends out; not used.</param>
/// <param name="Index">Which of them this is, from 0.</param>
/// <param name="Id">The same for all that one attack causes; 0 for what is only seen.</param>
public readonly record struct K75Attack(K75SkillType Skill, int EventIndex = 0, int Count = 0, int Index = 0, int Id = 0)
{
    public bool Strikes => Id > 0;
}
