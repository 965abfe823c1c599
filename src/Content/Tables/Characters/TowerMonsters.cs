/*
 * Describes the monsters of the tower and the four guises of its destruction god, and writes both
 * into the character, skill and special skill tables. Two static arrays are the source, and each
 * table's partial class walks them in a method of its own. The rows find each other by key alone:
 * a god's character row lists the keys of its special skills by slot, and the special skill table
 * adds them under the same character and slot.
 */
using Hourgate.Game;
using static Hourgate.Content.Move;
using static Hourgate.Game.StageMonsterGrade;
using static Hourgate.Game.SysEffectTargetType;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Content;

/// <summary>Who lives in the tower. They don't come from anywhere: they are what the destruction god leaves of an hour.</summary>
static class TowerMonsters
{
    /// <summary>
    /// The tens of the first number go with the role and the ones with the look: 22 is the second
    /// look, gold, of the flying mages.
    /// </summary>
    static readonly Monster[] Rows =
    [
        new(11, "tower-hound", Role.Fighter, "shadow", Flurry("shadow", 3, 110)),
        new(12, "tower-hound-gold", Role.Fighter, "fire", Strike("fire", 180).And(DOT_DAMAGE, 25, 4)),
        new(13, "tower-hound-tide", Role.Fighter, "ice", Strike("ice", 180).And(SLOW_ATTACK, 50, 4)),

        new(21, "tower-eye", Role.Mage, "shadow", Strike("shadow", 160).And(CURSE_ATTACK, 100, 4)) { Flies = true },
        new(22, "tower-eye-gold", Role.Mage, "light", Strike("light", 150).And(BLIND_ATTACK, 100, 2.5f)) { Flies = true },
        new(23, "tower-eye-tide", Role.Mage, "ice", Strike("ice", 150).And(FREEZING_ATTACK, 100, 1.5f)) { Flies = true },

        new(31, "tower-acolyte", Role.Healer, "shadow", Heal(8)),
        new(32, "tower-acolyte-gold", Role.Healer, "fire", Boost("fire", INCREASE_ATTACK_ABLITY, ALL, 25, 6)),
        new(33, "tower-acolyte-tide", Role.Healer, "water", Boost("guard", INCREASE_ALL_DEFENSE, ALL, 50, 6)),

        new(41, "tower-warden", Monsters.Colossus, "shadow", Blast("shadow", 220, 260).And(STUN_ATTACK, 100, 1)) { Grade = BOSS },
        new(42, "tower-warden-gold", Monsters.Colossus, "fire", Tempest("fire", 150)) { Grade = BOSS },
        new(43, "tower-warden-tide", Monsters.Colossus, "water", Boost("guard", REFLECT_DAMAGE, MY_SELF, 60, 8)) { Grade = BOSS },
    ];

    /// <summary>
    /// Static fields are filled in textual order, so this must stay below Rows, which would still
    /// be null otherwise. The copies carry the tower mark, so no row has to set it.
    /// </summary>
    public static IReadOnlyList<Monster> All { get; } = [.. Rows.Select(monster => monster with { IsOfTower = true })];
}

/// <summary>
/// The destruction god never comes down to fight. It stands behind its monsters and sends its three skills as they fall.
/// </summary>
sealed record DestructionGod(int Guise, string Figure, string Element, Move[] Skills, string[] Icons)
{
    /// <summary>
    /// Skills and Icons run in parallel: a god with fewer icons than skills throws when the special
    /// skills are filled. Guise alone makes the key, so it must differ for each.
    /// </summary>
    public static readonly DestructionGod[] All =
    [
        new(0, "tower-god", "shadow",
            [Tempest("shadow", 150).And(DECREASE_ATTACK_ABLITY, 20, 6), Tempest("storm", 200).And(STUN_ATTACK, 100, 1), Tempest("fire", 350) with { Spectacle = "doom" }], ["curse", "lightning", "meteor"]),
        new(1, "tower-god-drought", "fire",
            [Tempest("fire", 120).And(DOT_DAMAGE, 15, 5), Tempest("earth", 180).And(BLIND_ATTACK, 100, 2), Tempest("fire", 250).And(DOT_DAMAGE, 20, 5) with { Spectacle = "drought" }],
                ["fireball", "quake", "meteor"]),
        new(2, "tower-god-frost", "ice",
            [Tempest("ice", 130).And(SLOW_ATTACK, 40, 5), Tempest("wind", 180).And(SILENCE_ATTACK, 100, 4), Tempest("ice", 280).And(FREEZING_ATTACK, 100, 2) with { Spectacle = "frost" }],
                ["wave", "wind", "ice"]),
        new(3, "tower-god-decay", "poison",
            [Tempest("poison", 120).And(POISON_DAMAGE, 20, 5), Tempest("shadow", 180).And(BUFF_OFF, 100, 1), Tempest("poison", 250).And(DECREASE_ATTACK_ABLITY, 30, 6) with { Spectacle = "decay" }],
                ["poison", "drain", "curse"]),
    ];

    /// <summary>
    /// Multiplies both health and damage in Role.Row: a role with health 1 gets 300 HP, or 240 if
    /// it flies.
    /// </summary>
    const double Power = 3;

    public int Key => Keys.DestructionGod(Guise);

    public BS_BASE_CHARACTER Row()
    {
        var row = God.Role.Row(Key, Figure, Power);
        row.Type = CharacterType.DGOD_ILLUST;
        row.SpecialSkills = [.. Skills.Select((_, slot) => Keys.SpecialSkill(Key, slot))];
        // The same key goes out as the cut-in of each special skill below, so the two must change
        // together.
        row.NoticeDirectionSkillIndex = Key;
        return row;
    }
}

sealed partial class CharacterTable
{
    /// <summary>Pixels from which they notice the party: more than any of them can shoot.</summary>
    const float Sight = 500;

    void AddTowerMonsters()
    {
        foreach (var monster in TowerMonsters.All)
        {
            var row = monster.Row();
            (row.Type, row.DMonsterAttr) = (CharacterType.DMONSTER, [Sight]);
            Add(row, monster.File, monster.Line);
        }
        foreach (var god in DestructionGod.All) Add(god.Row());
    }
}

sealed partial class CharacterSkillTable
{
    void AddTowerMonsters()
    {
        foreach (var monster in TowerMonsters.All) Add(monster);
        // Besides its special skills, a god gets an ordinary one here, a plain strike of its
        // element.
        foreach (var god in DestructionGod.All) Add(Row(god.Key, God.Role, Strike(god.Element, 100)));
    }
}

sealed partial class SpecialSkillTable
{
    const float DestructionGodCoolTime = 4;

    /// <summary>
    /// No levels are passed, so Add opens every step at level 1 and writes the single value step
    /// 100. Guise 1 in slot 2 gets the icon skill-meteor and the picture face-tower-god-drought.
    /// </summary>
    void AddDestructionGod()
    {
        foreach (var god in DestructionGod.All)
            for (var slot = 0; slot < god.Skills.Length; slot++)
                Add(god.Key, slot, god.Skills[slot], DestructionGodCoolTime, $"skill-{god.Icons[slot]}",
                    cutIn: god.Key, picture: $"face-{god.Figure}");
    }
}
