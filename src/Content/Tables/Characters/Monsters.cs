using System.Runtime.CompilerServices;
using Hourgate.Engine;
using Hourgate.Game;
using static Hourgate.Content.Move;
using static Hourgate.Game.StageMonsterGrade;
using static Hourgate.Game.SysEffectTargetType;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Content;

/// <summary>
/// A monster as people write it: time that went wild when the gate between the hours cracked. The last digit of the
/// number is its colour, and the colour tells players what it does. Its name stands in content/texts/monsters.txt.
/// </summary>
sealed record Monster(int Number, string Figure, Role Role, string Element, Move Skill, [CallerFilePath] string File = "", [CallerLineNumber] int Line = 0)
{
    public StageMonsterGrade Grade { get; init; }
    public bool Flies { get; init; }

    /// <summary>The blows of its usual attack, as many as its figure tells, which share the damage.</summary>
    public int Blows { get; init; } = 1;

    public bool IsOfTower { get; init; }

    public int Key => IsOfTower ? Keys.Tower(Number) : Keys.Monster(Number);

    /// <summary>A small one is the match of a common knight, a mid-boss of three, a boss of five.</summary>
    public double Power => Grade switch { UNIT => 1, MID_BOSS => 3, _ => 5 };

    /// <summary>What it bears and how hard it strikes, in common knights. Waves and floors are evened out by the sums of these.</summary>
    public double Hardiness => Power * Role.Toughness;
    public double Fierceness => Power / Role.Toughness;

    /// <summary>Percent of its attacks that become its skill.</summary>
    public double SkillChance => Skill.Chance(Grade == UNIT ? 0.55 : 1);

    public BS_BASE_CHARACTER Row()
    {
        var row = Role.Row(Key, Figure, Power);
        if (Flies) row.PositionType = CharacterPositionType.AIR;
        return row;
    }

    public Move Attack => Strike(Element, 100 / Blows);
}

/// <summary>Everyone who fights in stages and dungeons.</summary>
static class Monsters
{
    // They stand long and strike seldom, so that it is a duel and not an accident.
    public static readonly Role
        Golem = new(3, 0.5f, 1.2f, 70, 35, 15, 0, 5),
        Colossus = new(4, 0.5f, 1.1f, 90, 25, 25, 0, 10);

    public static IReadOnlyList<Monster> All { get; } =
    [
        // Slimes are minutes that somebody spilt.
        new(11, "slime", Role.Guard, "water", Strike("water", 300)),
        new(12, "slime-plum", Role.Guard, "poison", Strike("poison", 150).And(POISON_DAMAGE, 30, 4)),
        new(13, "slime-honey", Role.Guard, "water", Blast("water", 120).And(SLOW_ATTACK, 40, 4)),
        new(14, "slime-ember", Role.Guard, "fire", Blast("fire", 140).And(DOT_DAMAGE, 20, 4)),
        new(15, "slime-moss", Role.Guard, "water", Heal(15, MY_SELF)),
        new(16, "slime-frost", Role.Guard, "ice", Strike("ice", 150).And(FREEZING_ATTACK, 100, 1.5f)),

        // Boars are always in a hurry.
        new(21, "boar", Role.Lancer, "earth", Strike("earth", 280).And(KNOCKBACK_ATTACK, 100, 0.5f)),
        new(22, "boar-ash", Role.Lancer, "earth", Strike("wind", 200).And(DECREASE_ATTACK_ABLITY, 30, 4)),
        new(23, "boar-rust", Role.Lancer, "earth", Flurry("earth", 3, 130)),
        new(24, "boar-night", Role.Lancer, "earth", Boost("blade", INCREASE_ATTACK_SPEED, MY_SELF, 60, 6)),

        new(31, "bat", Role.Fighter, "shadow", Strike("shadow", 240).And(HEALING, 8, 1)) { Flies = true },
        new(32, "bat-rust", Role.Fighter, "wind", Strike("wind", 150).And(SILENCE_ATTACK, 100, 3)) { Flies = true },
        new(33, "bat-lagoon", Role.Fighter, "wind", Boost("wind", INCREASE_AVOID_RATIO, MY_SELF, 200, 6)) { Flies = true },
        new(34, "bat-ash", Role.Fighter, "shadow", Strike("shadow", 130).And(BLIND_ATTACK, 100, 2)) { Flies = true },

        // Mushrooms box.
        new(41, "mushroom", Role.Fighter, "earth", Strike("earth", 180).And(STUN_ATTACK, 100, 1)),
        new(42, "mushroom-plum", Role.Fighter, "earth", Blast("poison", 100).And(POISON_DAMAGE, 20, 4)),
        new(43, "mushroom-moss", Role.Fighter, "earth", Boost("guard", INCREASE_ALL_DEFENSE, MY_SELF, 80, 8)),
        new(44, "mushroom-honey", Role.Fighter, "earth", Strike("earth", 380)),
        new(45, "mushroom-frost", Role.Fighter, "earth", Blast("ice", 120).And(SLOW_ATTACK, 40, 3)),

        // Clockwork soldiers are punctual.
        new(51, "clockwork", Role.Lancer, "blade", Flurry("blade", 4, 90)),
        new(52, "clockwork-rose", Role.Lancer, "blade", Blast("storm", 110).And(SILENCE_ATTACK, 100, 3)),
        new(53, "clockwork-moss", Role.Lancer, "blade", Boost("blade", INCREASE_ATTACK_SPEED, MY_SELF, 80, 5)),
        new(54, "clockwork-night", Role.Lancer, "blade", Pierce("shadow", 180, 350)),

        new(61, "thistle", Role.Archer, "arrow", Volley("arrow", 3, 120)),
        new(62, "thistle-rust", Role.Archer, "arrow", Strike("fire", 180).And(DOT_DAMAGE, 25, 4)),
        new(63, "thistle-frost", Role.Archer, "arrow", Strike("ice", 160).And(FREEZING_ATTACK, 100, 1.5f)),
        new(64, "thistle-night", Role.Archer, "arrow", Strike("shadow", 150).And(CONFUSION_ATTACK, 100, 2)),

        // Candles are wizards who burn their hours.
        new(71, "candle", Role.Mage, "fire", Blast("fire", 200)),
        new(72, "candle-honey", Role.Mage, "fire", Strike("fire", 120).And(DOT_DAMAGE, 40, 6)),
        new(73, "candle-rose", Role.Mage, "fire", Strike("fire", 420)),
        new(74, "candle-lagoon", Role.Mage, "water", Chain("water", 150, 3, 20)),

        new(81, "wisp", Role.Mage, "storm", Chain("storm", 140, 4, 25)) { Flies = true },
        new(82, "wisp-ember", Role.Mage, "fire", Blast("fire", 130).And(BLIND_ATTACK, 100, 2)) { Flies = true },
        new(83, "wisp-moss", Role.Mage, "light", Strike("light", 120).And(CONFUSION_ATTACK, 100, 2)) { Flies = true },
        new(84, "wisp-plum", Role.Mage, "shadow", Strike("shadow", 160).And(CURSE_ATTACK, 100, 4)) { Flies = true },

        new(101, "scarecrow", Role.Fighter, "blade", Blast("blade", 170, 180)),
        new(102, "scarecrow-rust", Role.Fighter, "blade", Strike("wind", 180).And(BUFF_OFF, 100, 1)),
        new(103, "scarecrow-moss", Role.Fighter, "blade", Strike("earth", 180).And(DECREASE_ATTACK_ABLITY, 40, 5)),
        new(104, "scarecrow-night", Role.Fighter, "blade", Strike("shadow", 150).And(PARALYSIS_ATTACK, 100, 1.5f)),

        // Moths look after the others.
        new(111, "moth", Role.Healer, "light", Heal(8)) { Flies = true },
        new(112, "moth-plum", Role.Healer, "wind", Boost("wind", INCREASE_ATTACK_SPEED, ALL, 25, 6)) { Flies = true },
        new(113, "moth-moss", Role.Healer, "poison", Blast("poison", 100).And(POISON_DAMAGE, 25, 4)) { Flies = true },
        new(114, "moth-rose", Role.Healer, "light", Heal(6).And(INCREASE_ATTACK_ABLITY, 15, 6, ALL)) { Flies = true },

        // Golems are ruins that got up.
        new(91, "golem", Golem, "earth", Blast("earth", 200, 260).And(STUN_ATTACK, 100, 1)) { Grade = MID_BOSS },
        new(92, "golem-sand", Golem, "earth", Blast("earth", 150).And(BLIND_ATTACK, 100, 4, chance: 33)) { Grade = MID_BOSS },
        new(93, "golem-frost", Golem, "ice", Blast("ice", 150).And(FREEZING_ATTACK, 100, 1.5f)) { Grade = MID_BOSS },
        new(94, "golem-ember", Golem, "fire", Tempest("fire", 110).And(DOT_DAMAGE, 15, 4)) { Grade = MID_BOSS },
        new(95, "golem-night", Golem, "shadow", Boost("guard", REFLECT_DAMAGE, MY_SELF, 60, 6)) { Grade = MID_BOSS },

        // Elders are trees that grew round a grandfather clock.
        new(121, "elder", Colossus, "earth", Tempest("wind", 130).And(SILENCE_ATTACK, 100, 3)) { Grade = BOSS, Blows = 2 },
        new(122, "elder-autumn", Colossus, "earth", Blast("wind", 220, 300).And(SLOW_ATTACK, 40, 4)) { Grade = BOSS, Blows = 2 },
        new(123, "elder-frost", Colossus, "ice", Tempest("ice", 110).And(FREEZING_ATTACK, 100, 1)) { Grade = BOSS, Blows = 2 },
        new(124, "elder-bloom", Colossus, "earth", Tempest("poison", 110).And(POISON_DAMAGE, 15, 5)) { Grade = BOSS, Blows = 2 },

        // The sting of a scorpion is an hour hand.
        new(141, "scorpion", Colossus, "fire", Lunge("fire", 280, 240).And(DOT_DAMAGE, 20, 4) with { Spectacle = "sting" }) { Grade = BOSS, Blows = 2 },
        new(142, "scorpion-sand", Colossus, "earth", Blast("earth", 180, 300).And(BLIND_ATTACK, 100, 2)) { Grade = BOSS, Blows = 2 },
        new(143, "scorpion-night", Colossus, "shadow", Strike("poison", 300).And(POISON_DAMAGE, 50, 5)) { Grade = BOSS, Blows = 2 },
        new(144, "scorpion-frost", Colossus, "ice", Pierce("ice", 250, 500).And(SLOW_ATTACK, 40, 4) with { Height = 330 }) { Grade = BOSS, Blows = 2 },

        // The keepers of the dungeons' doors are not wild at all, only strict.
        new(201, "keeper-spear", Colossus, "blade", Pierce("blade", 260)) { Grade = BOSS },
        new(202, "keeper-badge", Colossus, "wind", Tempest("wind", 130).And(SILENCE_ATTACK, 100, 3)) { Grade = BOSS },
        new(203, "keeper-flag", Colossus, "light", Boost("light", INCREASE_ATTACK_ABLITY, ALL, 30, 6)) { Grade = BOSS },
        new(204, "keeper-statue", Colossus, "earth", Boost("guard", REFLECT_DAMAGE, MY_SELF, 80, 8)) { Grade = BOSS },
        new(205, "keeper-cogwheel", Colossus, "storm", Volley("storm", 5, 120)) { Grade = BOSS },
        new(206, "keeper-awakening", Colossus, "shadow", Flurry("shadow", 9, 60)) { Grade = BOSS },

        // The four kings each claim a day that nobody can visit.
        new(131, "boss", Colossus, "earth", Blast("earth", 260, 300).And(STUN_ATTACK, 100, 2, chance: 33).AndAll(DECREASE_ATTACK_ABLITY, 20, 8)) { Grade = BOSS, Blows = 2 },
        new(132, "boss-ember", Colossus, "fire", Tempest("fire", 180) with { Parts = (3, 0.4f) }) { Grade = BOSS, Blows = 2 },
        new(133, "boss-frost", Colossus, "ice", Blast("ice", 180, 260).And(FREEZING_ATTACK, 100, 1.5f)) { Grade = BOSS, Blows = 2 },
        new(134, "boss-moss", Colossus, "earth", Boost("guard", CRITICAL_DAMAGE_ONLY, MY_SELF, 100, 2.5f).And(HEALING, 4, 1)) { Grade = BOSS, Blows = 2 },
    ];

    /// <summary>The one that looks like a figure: "slime-frost".</summary>
    /// <param name="line">Where the name is written, in the same file.</param>
    public static Monster Of(string figure, [CallerLineNumber] int line = 0, [CallerFilePath] string file = "")
    {
        var all = All.Concat(TowerMonsters.All);
        return all.FirstOrDefault(monster => monster.Figure == figure) ?? throw new TableException(file, line, $"no monster \"{figure}\"{Guess.Near(figure, all.Select(static monster => monster.Figure))}");
    }
}

sealed partial class CharacterTable
{
    void AddMonsters()
    {
        foreach (var monster in Monsters.All) Add(monster.Row(), monster.File, monster.Line);
    }
}

sealed partial class CharacterSkillTable
{
    void AddMonsters()
    {
        foreach (var monster in Monsters.All) Add(monster);
    }

    void Add(Monster monster) => Add(Row(monster.Key, monster.Role, monster.Attack, monster.Skill, monster.SkillChance), monster.File, monster.Line);
}
