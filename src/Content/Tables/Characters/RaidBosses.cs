using Hourgate.Game;
using static Hourgate.Content.Move;
using static Hourgate.Game.CharSkillTargetSearchType;
using static Hourgate.Game.RaidRarityType;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Content;

/// <summary>
/// What guilds fight, with the pets that it calls and the things that it puts in the way. Its third special skill
/// comes when it is angry enough, and the second looks for the same knight as the first.
/// </summary>
sealed record RaidBoss(RaidRarityType Rarity, string Figure, Role Role, double Health, double Damage, string Element, Move Skill, Move[] Specials, string[] Icons)
{
    // Raids count neither levels nor gold, but everybody has about 30 times the damage and 50 times the health of the
    // tables there. The five knights of a beginner need five visits for the first boss. A dozen need eight for the second,
    // and a hundred for the last.
    public static readonly RaidBoss[] All =
    [
        new(Rare, "raid-dragon", Beast(30, 10, CharacterAttackType.PHYSICAL), 12e6, 1200, "fire",
            Blast("fire", 130).And(DOT_DAMAGE, 15, 5), [Calls(Rare, Strike("fire", 150)) with { Search = HIGH_HP_TARGET }, Hides(Rare, Blast("earth", 100)), Tempest("fire", 350) with { Spectacle = "hoard" }],
            ["fireball", "horn", "guard", "meteor"]),
        new(Epic, "raid-leviathan", Beast(10, 35, CharacterAttackType.MAGICAL), 4e7, 5000, "water",
            Blast("water", 140, 300).And(SLOW_ATTACK, 40, 4),
                [Calls(Epic, Strike("water", 120)) with { Search = RANGE_TARGET }, Hides(Epic, Blast("ice", 90).And(FREEZING_ATTACK, 100, 1)), Tempest("water", 350).And(SILENCE_ATTACK, 100, 4) with { Spectacle = "maelstrom" }],
            ["wave", "horn", "ice", "whirl"]),
        new(Legend, "raid-titan", Beast(35, 25, CharacterAttackType.PHYSICAL), 4e8, 18_000, "earth",
            Blast("earth", 160, 260).And(STUN_ATTACK, 100, 1.5f),
                [Calls(Legend, Strike("storm", 220)) with { Search = LOW_HP_TARGET }, Hides(Legend, Blast("storm", 140).And(PARALYSIS_ATTACK, 100, 1.5f)), Tempest("storm", 400).And(BUFF_OFF, 100, 1) with { Spectacle = "midnight" }],
            ["quake", "horn", "stun", "lightning"]),
    ];

    public int Key => Keys.RaidBoss(Rarity);

    /// <summary>It never moves from its place, so it must reach far.</summary>
    static Role Beast(float armour, float ward, CharacterAttackType attack) => new(1, 0.5f, 1, 700, armour, ward, 0, 10, attack);

    // The effect takes whom to call for its value.
    static Move Calls(RaidRarityType rarity, Move blow) => blow.And(SUMMON_PET, Keys.RaidPet(rarity), 1);
    static Move Hides(RaidRarityType rarity, Move blow) => blow.And(SUMMON_PET, Keys.RaidObstacle(rarity), 1);
}

sealed partial class CharacterTable
{
    void AddRaidBosses()
    {
        foreach (var boss in RaidBoss.All)
        {
            var row = boss.Role.Row(boss.Key, boss.Figure, 1);
            (row.Type, row.HP, row.Damage) = (CharacterType.RAID_BOSS, boss.Health, boss.Damage);
            row.SpecialSkills = [.. boss.Specials.Select((_, slot) => Keys.SpecialSkill(boss.Key, slot))];
            Add(row);

            // A party needs about two seconds for a pet, and four for what stands in its way.
            var pet = Role.Fighter.Row(Keys.RaidPet(boss.Rarity), $"{boss.Figure}-pet", 1);
            (pet.Type, pet.HP, pet.Damage) = (CharacterType.RAID_SUMMON_PET, boss.Health / 100, boss.Damage / 5);
            Add(pet);

            var obstacle = Role.Guard.Row(Keys.RaidObstacle(boss.Rarity), $"{boss.Figure}-totem", 1);
            (obstacle.Type, obstacle.HP, obstacle.Damage) = (CharacterType.RAID_SUMMON_OBSTACLE, boss.Health / 50, 0);
            Add(obstacle);
        }
    }
}

sealed partial class CharacterSkillTable
{
    void AddRaidBosses()
    {
        foreach (var boss in RaidBoss.All)
        {
            // They strike with one thing after the other.
            Add(boss.Key, boss.Role, Strike(boss.Element, 50), boss.Skill, 10, $"skill-{boss.Icons[0]}");
            Add(Row(Keys.RaidPet(boss.Rarity), Role.Fighter, Strike(boss.Element, 100)));
            Add(Row(Keys.RaidObstacle(boss.Rarity), Role.Guard, Strike(boss.Element, 100)));
        }
    }
}

sealed partial class SpecialSkillTable
{
    static readonly float[] RaidCoolTimes = [12, 20, 0];

    void AddRaidBosses()
    {
        foreach (var boss in RaidBoss.All)
            for (var slot = 0; slot < boss.Specials.Length; slot++)
                Add(boss.Key, slot, boss.Specials[slot], RaidCoolTimes[slot], $"skill-{boss.Icons[slot + 1]}", picture: $"face-{boss.Figure}");
    }
}
