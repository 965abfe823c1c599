using System.Runtime.CompilerServices;
using Hourgate.Game;
using static Hourgate.Content.Move;
using static Hourgate.Game.SysEffectTargetType;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Content;

/// <summary>
/// The four gods, and the hero beside each of them. In stages the hero casts the god's skills; in the tower and in
/// raids the god itself fights.
/// </summary>
sealed record God(CharacterArea People, string Figure, string Hero, string Element)
{
    public static readonly God
        Dawn = new(CharacterArea.HUMAN, "god-dawn", "hero", "light"),
        Tide = new(CharacterArea.VELISHRY, "god-tide", "hero-2", "water"),
        Grove = new(CharacterArea.WOLF, "god-grove", "hero-3", "earth"),
        Ember = new(CharacterArea.NOT_USE_AFRICA, "god-ember", "hero", "fire");

    public static readonly God[] All = [Dawn, Tide, Grove, Ember];

    /// <summary>About as much as four of the best knights.</summary>
    public static readonly Role Role = new(1.5, 0.9f, 1.8f, 260, 25, 25, 5, 15, CharacterAttackType.MAGICAL);
    public const double Power = 20, HeroPower = 2.5;

    public int Key => Keys.God(People);

    /// <summary>The wolves' god sits in the treetops, where fewer get at him.</summary>
    public Role Body => People == CharacterArea.WOLF ? Role.Winged : Role;
}

sealed partial class CharacterTable
{
    void AddHeroesAndGods()
    {
        foreach (var god in God.All)
        {
            var hero = Role.Fighter.Row(BS_BASE_CHARACTER.Hero(god.People), god.Hero, God.HeroPower);
            (hero.Type, hero.Area, hero.Rank) = (CharacterType.HERO, god.People, 3);
            // One hero, whoever stands behind him.
            hero.LocalNameIndex = Keys.Name(BS_BASE_CHARACTER.Hero(God.Dawn.People));
            hero.SpecialSkills = [.. Enumerable.Range(0, 3).Select(slot => Keys.SpecialSkill(god.Key, slot))];
            Add(hero);

            var row = god.Body.Row(god.Key, god.Figure, God.Power);
            (row.Type, row.Area, row.Rank) = (CharacterType.GOD, god.People, 6);
            row.SpecialSkills = hero.SpecialSkills;
            (row.ExSpecialSkillIndex, row.ExSpecialSkillActiveType) = (Keys.SpecialSkill(god.Key, 3), ExSkillCharacterGroupType.SAME_GROUP);
            (row.NoticeDirectionSkillIndex, row.NoticeDirectionSpawnIndex) = (god.Key, god.Key);
            Add(row);
        }
    }
}

sealed partial class CharacterSkillTable
{
    void AddHeroesAndGods()
    {
        foreach (var god in God.All)
        {
            Add(BS_BASE_CHARACTER.Hero(god.People), Role.Fighter, Strike("blade", 100), texts: BS_BASE_CHARACTER.Hero(God.Dawn.People));
            Add(god.Key, god.Body, Blast(god.Element, 100, 120));
        }
    }
}

sealed partial class SpecialSkillTable
{
    /// <summary>The levels of a god at which its skills grow, and percent of their first strength from there on.</summary>
    static readonly int[] Steps = [100, 115, 130, 150, 170, 190, 215, 240, 270, 300];

    static readonly int[][] Levels =
    [
        [1, 4, 8, 12, 16, 21, 26, 32, 39, 46],
        [2, 5, 9, 13, 17, 22, 27, 33, 40, 48],
        [3, 6, 10, 14, 18, 23, 29, 35, 42, 50],
    ];

    // The second skill is always one for the own side: gods cast it on themselves.
    void AddGods()
    {
        Add(God.Dawn, 0, Tempest("light", 450) with { Spectacle = "dawn" }, 20, "skill-light");
        Add(God.Dawn, 1, Boost("light", INCREASE_ATTACK_ABLITY, ALL, 30, 10).ForLater(), 35, "skill-horn");
        Add(God.Dawn, 2, Rain("light", 1050, 800).And(BLIND_ATTACK, 100, 3) with { Parts = (5, 0.2f), Spectacle = "judgement" }, 60, "battle");
        Add(God.Dawn, 3, Heal(30).And(DEBUFF_OFF, 100, 1, ALL), 10, "skill-revive");

        Add(God.Tide, 0, Surge("water", 500, 600).And(SLOW_ATTACK, 25, 4) with { Spectacle = "tide" }, 20, "skill-wave");
        Add(God.Tide, 1, Heal(12).And(INCREASE_ALL_DEFENSE, 12, 8, ALL), 35, "skill-heal");
        Add(God.Tide, 2, Tempest("ice", 1000).And(FREEZING_ATTACK, 100, 3) with { Spectacle = "deep" }, 60, "skill-ice");
        Add(God.Tide, 3, Boost("water", INCREASE_ATTACK_SPEED, ALL, 50, 12), 12, "skill-wind");

        Add(God.Grove, 0, Charge("earth", 420, 560).And(STUN_ATTACK, 100, 1) with { Spectacle = "stampede" }, 20, "skill-quake");
        Add(God.Grove, 1, Boost("guard", INCREASE_ALL_DEFENSE, ALL, 20, 12), 35, "skill-guard");
        Add(God.Grove, 2, Tempest("wind", 950).And(DECREASE_ATTACK_ABLITY, 15, 6) with { Parts = (3, 0.35f), Spectacle = "grove" }, 60, "skill-whirl");
        Add(God.Grove, 3, Boost("earth", INCREASE_ATTACK_ABLITY, ALL, 60, 12), 12, "skill-rage");

        Add(God.Ember, 0, Barrage("fire", 4, 200, 260) with { Spectacle = "firework" }, 20, "skill-fireball");
        Add(God.Ember, 1, Boost("fire", INCREASE_ATTACK_SPEED, ALL, 20, 10), 35, "skill-rage");
        Add(God.Ember, 2, Surge("fire", 1100, 600) with { Spectacle = "star" }, 60, "skill-meteor");
        Add(God.Ember, 3, Boost("fire", INCREASE_CRITICAL_DAMAGE, ALL, 100, 12), 12, "skill-focus");
    }

    void Add(God god, int slot, Move move, float coolTime, string icon, [CallerLineNumber] int line = 0)
    {
        var grows = slot < Levels.Length;
        // The hero, who strikes from near by, casts across the whole field: whoever asks for a skill wants it now.
        Add(god.Key, slot, move with { Reach = 12 }, coolTime, icon, grows ? god.People : CharacterArea.NONE,
            grows ? Levels[slot] : null, god.Key, $"face-{god.Figure}", line: line);
    }
}
