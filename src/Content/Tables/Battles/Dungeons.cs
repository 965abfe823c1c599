using System.Runtime.CompilerServices;
using Hourgate.Game;
using static Hourgate.Game.CharacterArea;
using static Hourgate.Game.DropPropertyType;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Content;

/// <summary>
/// A dungeon with its keeper at the door, who comes down on every fifth floor. Monsters are names of figures: two kinds
/// that walk, one that shoots or flies, each in several colours that take turns.
/// </summary>
sealed record Dungeon(int Number, DungeonType Type, int Order, string Keeper, string[][] Monsters, string[] Bosses, Spoils[] Pays, [CallerLineNumber] int Line = 0)
{
    /// <summary>Whom the keeper doesn't let in. The reason stands in the text for a party of them.</summary>
    public CharacterArea Unwelcome { get; init; }

    public IEnumerable<Floor> Floors => Type == DungeonType.AWAKENING ? Floor.All(260, 60, 0) : Floor.All(1, 12, 2);

    static readonly string[] Golems = ["golem", "golem-sand", "golem-frost", "golem-ember", "golem-night"];

    public static readonly Dungeon[] All =
    [
        new(1, DungeonType.NORMAL, 1, "keeper-spear",
            [["clockwork", "clockwork-rose", "clockwork-night"], ["boar", "boar-rust", "boar-ash"], ["thistle", "thistle-rust"]], Golems, Spoils.ForGear(SPEAR)),
        new(2, DungeonType.NORMAL, 2, "keeper-badge",
            [["scarecrow-night", "scarecrow"], ["candle", "candle-honey", "candle-rose"], ["bat", "wisp", "bat-ash", "wisp-plum"]], Golems, Spoils.ForGear(BADGE))
                { Unwelcome = WOLF },
        new(3, DungeonType.NORMAL, 3, "keeper-flag",
            [["boar", "boar-night"], ["clockwork-moss", "clockwork"], ["moth-rose", "moth", "bat-rust"]], Golems, Spoils.ForGear(FLAG)) { Unwelcome = VELISHRY },
        new(4, DungeonType.NORMAL, 4, "keeper-statue",
            [["slime-honey", "slime-moss", "slime"], ["mushroom", "mushroom-moss", "mushroom-honey"], ["thistle-frost", "candle-lagoon"]], Golems, Spoils.ForGear(STONESTATUE))
                { Unwelcome = HUMAN },
        new(5, DungeonType.NORMAL, 5, "keeper-cogwheel",
            [["clockwork-rose", "clockwork-moss", "clockwork-night"], ["slime-ember", "slime-plum"], ["wisp", "wisp-ember"]], Golems, Spoils.ForGear(SEMICONDUCTOR)),
        new(6, DungeonType.NORMAL, 6, "keeper-awakening",
            [["scarecrow-night", "scarecrow-moss"], ["slime-frost", "mushroom-plum"], ["moth-plum", "wisp-moss", "bat-lagoon"]],
                Golems, [new(RUNE_PIECE, 10, 0) { Growth = 1.2 }, new(AWAKENING_STONE, 1, 0.25)]),
        new(7, DungeonType.AWAKENING, 1, "keeper-awakening",
            [["scarecrow-night", "clockwork-night"], ["boar-night", "mushroom-plum"], ["wisp-plum", "thistle-night", "moth-plum"]],
                ["elder-autumn", "scorpion-night", "boss-frost", "elder-bloom"],
            [new(AWAKENING_STONE, 3, 0.5), new(PROMOTION_TICKET, 1, 0.1) { From = 6 }]),
    ];

    /// <summary>Each floor resists something else, so that no party is the best everywhere. The first ones let everybody learn.</summary>
    public static (int Effect, int Percent) Resistance(int dungeon, int floor)
    {
        SysEffectType[] kinds =
            [PHYSICAL_DAMAGE_RESIST, MAGICAL_DAMAGE_RESIST, MELEE_DAMAGE_RESIST, RANGE_DAMAGE_RESIST, HUMAN_DAMAGE_RESIST, VELISH_DAMAGE_RESIST, WEREWOLF_DAMAGE_RESIST];
        return floor < 4 ? (0, 0) : (Keys.Effect(kinds[(dungeon + floor) % kinds.Length], SysEffectTargetType.ALL), Math.Min(20 + floor, 40));
    }
}

/// <summary>
/// A floor of a dungeon or a mission. Each step up takes more levels than the one before; where that would be too many at once,
/// there are floors between. So for a year nobody wins one in passing, or has to wait weeks for the next.
/// </summary>
/// <param name="Level">From medals, that a usual party needs; other levels don't count here.</param>
/// <param name="Height">In steps from the first floor, by which it pays.</param>
readonly record struct Floor(int Number, int Level, double Height)
{
    const int MostLevels = 20, LastLevel = 1930;

    /// <summary>The level of its monsters. Later parties have promotions, gods and items too, which are worth as many levels more.</summary>
    public int Strength => Level + (int)Math.Min(0.4 * Level, 30 + 0.28 * Level);

    /// <summary>All floors. Their levels rise with the height by one factor, and with its square by the other.</summary>
    public static IEnumerable<Floor> All(double first, double step, double more)
    {
        var (number, height) = (1, 0.0);
        for (; Level(height) <= LastLevel; height += Math.Min(1, MostLevels / (Level(height + 1) - Level(height)))) yield return new(number++, (int)Level(height), height);

        double Level(double height) => first + step * height + more * height * height;
    }
}

/// <summary>What a floor pays of something: so much on the first, and so much more with each step up.</summary>
sealed record Spoils(DropPropertyType Kind, double First, double More)
{
    /// <summary>
    /// What levels of equipment take. Prices double with each grade, and what floors pay does so every three steps or so. Whoever
    /// has come far has all levels that promotions allow, and lacks copies for the next.
    /// </summary>
    public static Spoils[] ForGear(DropPropertyType material) => [new(material, 60, 0) { Growth = 1.3 }, new(EQUIPMENT_TICKET, 1, 0) { From = 13 }];

    public double Growth { get; init; } = 1;

    /// <summary>How high the first floor lies that pays it.</summary>
    public int From { get; init; }

    public double On(double height) => height < From ? 0 : Amounts.Neat(Math.Floor(First * Math.Pow(Growth, height) + More * height));
}

sealed class DungeonInfoTable : Table<BS_BASE_DUNGEON_INFO>
{
    protected override void Fill()
    {
        foreach (var dungeon in Dungeon.All)
            Add(new()
            {
                Index = dungeon.Number,
                type = dungeon.Type,
                Order = dungeon.Order,
                TitleLocalIndex = Keys.DungeonName(dungeon.Number),
                BanContinent = [dungeon.Unwelcome],
                doorIndex = Monsters.Of(dungeon.Keeper, dungeon.Line).Key,
                DropProperty2 = [.. dungeon.Pays.Select(spoils => spoils.Kind)],
            });
        foreach (var mission in Mission.All)
            Add(new()
            {
                Index = mission.Number,
                type = DungeonType.SPECIAL,
                Order = (int)mission.People,
                TitleLocalIndex = Keys.DungeonName(mission.Number),
                doorIndex = mission.Echoes.First().Key,
            });
    }
}

sealed class DungeonFloorTable : Table<BS_BASE_DUNGEON_FLOOR_DATA>
{
    protected override void Fill()
    {
        foreach (var dungeon in Dungeon.All)
            foreach (var floor in dungeon.Floors)
                Add(Row(dungeon, floor));
        foreach (var mission in Mission.All)
            foreach (var floor in Mission.Floors)
                Add(Row(mission, floor));
    }

    static BS_BASE_DUNGEON_FLOOR_DATA Row(Dungeon dungeon, Floor floor)
    {
        var number = floor.Number;
        var boss = Monsters.Of(number % 5 == 0 ? dungeon.Keeper : dungeon.Bosses[(number + dungeon.Number) % dungeon.Bosses.Length], dungeon.Line);
        // The keeper brings fewer friends.
        int[] counts = number % 5 == 0 ? [2, 1, 2] : [3, 3, 2];
        var row = Row(dungeon.Number, floor, [.. dungeon.Monsters.Select((colours, i) => (Monsters.Of(colours[number % colours.Length], dungeon.Line), counts[i]))],
            boss.Key, boss.Hardiness, boss.Fierceness);
        row.BossInfo[0].BossScale = boss.Grade == StageMonsterGrade.MID_BOSS ? 1.3f : 1.5f;
        row.DropPropertyValue2 = [.. dungeon.Pays.Select(spoils => spoils.On(floor.Height))];
        return row;
    }

    static BS_BASE_DUNGEON_FLOOR_DATA Row(Mission mission, Floor floor)
    {
        // Whoever the echo is, great knights make great echoes. These figures are for a rare one.
        var row = Row(mission.Number, floor, [(Monsters.Of(mission.Servant, mission.Line, mission.File), 3), (Monsters.Of("wisp"), 2), (Monsters.Of("moth"), 1)],
            mission.Echoes.First().Key, 4 * 2.25, 2.25);
        (row.BossInfo[0].BossScale, row.BossInfo[0].BossHPBuff) = (1.5f, row.BossInfo[0].BossHPBuff * 4);
        row.DropPropertyValue2 = [Math.Ceiling((floor.Height + 1) / 2)];
        return row;
    }

    /// <summary>
    /// However hardy or fierce its monsters are, a floor is worth as much as any other on its level: it takes a party
    /// of that level about half the minute that it has.
    /// </summary>
    static BS_BASE_DUNGEON_FLOOR_DATA Row(int dungeon, Floor floor, (Monster Monster, int Count)[] monsters, int boss, double bossHealth, double bossDamage)
    {
        // Later it bears more and strikes less: a win by a hair takes its time.
        var longer = 1 + floor.Height / 20;
        var health = (int)(100 * 15 * longer / (bossHealth + monsters.Sum(group => group.Count * group.Monster.Hardiness)));
        var damage = (int)(100 * 5 / longer / (bossDamage + monsters.Sum(group => group.Count * group.Monster.Fierceness)));
        var (resists, percent) = Dungeon.Resistance(dungeon, floor.Number);
        return new()
        {
            Index = Keys.DungeonFloor(dungeon, floor.Number),
            DungeonInfoIndex = dungeon,
            FloorCount = floor.Number,
            Recommend_Level = floor.Level,
            BossInfo = [new() { BossIndex = boss, BossImmune = resists, BossImmuneThousandths = percent * 1000, BossDamageBuff = damage, BossHPBuff = health, BossLvl = floor.Strength }, new()],
            MonsterInfo = [.. monsters.Select(group =>
                new DungeonMonsterInfo { MonsterIndex = group.Monster.Key, MonsterCount = group.Count, MonsterDamageBuff = damage, MonsterHPBuff = health, MonsterLvl = floor.Strength })],
            ClearExp = (int)(12 + 2 * floor.Height),
            GoldDrop = 16_000,
            GoldAmountDropMin = 3,
            GoldAmountDropMax = 5,
        };
    }
}

/// <summary>With ten visits a day the first levels take a day, the last one a month.</summary>
sealed class DungeonLevelTable : Table<BS_BASE_DUNGEON_LV_EXP_DATA>
{
    protected override void Fill()
    {
        var total = 0;
        for (var level = 1; level <= K75PAM.Instant.DungeonMaxLevel; level++)
        {
            var needed = level == 1 ? 0 : (int)Amounts.Neat(100 * Math.Pow(1.25, level - 2));
            Add(new() { Index = level, Level = level, NeedExp = needed, TotalExp = total += needed });
        }
    }
}
