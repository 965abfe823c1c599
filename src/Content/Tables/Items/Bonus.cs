using Hourgate.Game;
using static Hourgate.Game.SysEffectTargetType;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Content;

/// <summary>
/// Something that an item does: its first value is that of a piece of grade 1, and all pieces of a grade are worth the
/// same. What has a bound grows more slowly with the grade.
/// </summary>
sealed record Bonus(SysEffectType Kind, double First, double PerGrade = Bonus.Grade, SysEffectTargetType Whom = ALL)
{
    const double Grade = 1.6;

    // Without an end.
    public static readonly Bonus
        Attack = new(INCREASE_ATTACK_ABLITY, 10),
        Weapons = new(INCREASE_PHYSICAL_ATTACK_ABLITY, 14),
        Spells = new(INCREASE_MAGICAL_ATTACK_ABLITY, 18),
        Health = new(INCREASE_STAMINA, 12),
        Toughness = new(INCREASE_DAMAGE_DECLINE, 10),
        CriticalDamage = new(INCREASE_CRITICAL_DAMAGE, 20),
        Estates = new(INCREASE_PRODUCTION_GOLD_AMOUNT, 20);

    // In parts of what a fighter has, which ends at 99 percent or five blows a second. Armour and ward would fall behind,
    // or make guards invulnerable, so only the lower grades have them. Chances are small, and battles draw whole numbers: the first
    // pieces give much more of them than of anything else, or it would come to nothing.
    public static readonly Bonus
        AttackSpeed = new(INCREASE_ATTACK_SPEED, 4, 1.35),
        Critical = new(INCREASE_CRITICAL_RATIO, 20, 1.13),
        Evasion = new(INCREASE_AVOID_RATIO, 50, 1.1),
        Armour = new(INCREASE_PHYSICAL_DEFENSE, 6, 1.2),
        Ward = new(INCREASE_MAGICAL_DEFENSE, 7, 1.2);

    // For whole sets and for books, and the same in every grade: a reason to keep an old set.
    public static readonly Bonus
        Medals = new(INCREASE_REBIRTH_MEDAL_AMOUNT, 15, 1),
        Cores = new(INCREASE_REBIRTH_CORE_AMOUNT, 15, 1),
        DungeonSpoils = new(INCREASE_DUNGEON_MONEY_AMOUNT, 20, 1),
        TowerSpoils = new(INCREASE_TOWER_MONEY_AMOUNT, 20, 1),
        TowerTime = new(INCREASE_DGOD_TIME, 10, 1), // seconds, as the next two
        GodTime = new(INCREASE_GOD_TRANS_KEEP_TIME, 5, 1),
        SecondWind = new(DECREASE_KNIGHT_REVIVAL_TIME, 2, 1),
        GodRest = new(REDUCE_INFLUENCE_SKILL_COOLTIME, 10, 1),
        // Prices and times are divided by these: 25 take a fifth off.
        Training = new(DECREASE_KNIGHT_LEVELUP_COST, 25, 1),
        Building = new(DECREASE_PART_TIMER_HIRE_LEVEL_UP_COST, 25, 1),
        Harvests = new(DECREASE_PART_TIME, 10, 1);

    public int Effect => Keys.Effect(Kind, Whom);

    public bool IsTheSameInEveryGrade => PerGrade == 1;

    /// <summary>For some only, who get more of it.</summary>
    public Bonus For(SysEffectTargetType whom) => this with { Whom = whom, First = First * (whom is NEAR_UNIT or FAR_UNIT ? 1.4 : 1.6) };

    public float Value(int grade, double share = 1) => (float)Amounts.Round(First * share * Math.Pow(PerGrade, grade - 1), 2);

    /// <summary>
    /// What a level adds. The game multiplies attack and health with it, and adds it to everything else: either way
    /// 100 levels make about four of one, and two of what has a bound.
    /// </summary>
    public float PerLevel(int grade, double share = 1) =>
        Kind is INCREASE_ATTACK_ABLITY or INCREASE_PHYSICAL_ATTACK_ABLITY or INCREASE_MAGICAL_ATTACK_ABLITY or INCREASE_STAMINA ? 1.015f
        : Value(grade, share) * (PerGrade == Grade ? 0.034f : 0.01f);
}
