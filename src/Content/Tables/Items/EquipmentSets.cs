/*
 * Builds the rows of equipment and of its sets from one list. EquipmentSets.All holds the six worn
 * bonuses and the set bonuses of each set; EquipmentTable turns them into a row for each piece,
 * and EquipmentSetTable into one row a set that refers to its pieces by the same Keys.Equipment.
 * Sets come in pairs, so a set's number is not its grade: keys, names and places in the list go by
 * the number, while values, prices and materials go by what EquipmentSets.Grade makes of it.
 */
using Hourgate.Game;
using static Hourgate.Content.Bonus;
using static Hourgate.Game.CurrencyType;
using static Hourgate.Game.SysEffectTargetType;

namespace Hourgate.Content;

/// <summary>
/// The place in the list decides both number and grade. New sets go at the end and in twos; a
/// single one put in between would shift the keys of those after it, and would move every second
/// one of them up a grade.
/// </summary>
static class EquipmentSets
{
    /// <summary>Two a grade, numbered from 1. Pieces: helmet, armour, boots, weapon, amulet, ring.</summary>
    public static readonly ItemSet[] All =
    [
        // Grade 1: a squirrel's armour, and a traveller's.
        new("oakguard", [Armour, Health.For(NEAR_UNIT), Evasion, Attack.For(NEAR_UNIT), Ward, Toughness], [Health.For(NEAR_UNIT), Armour, DungeonSpoils]),
        new("wayfarer", [Critical, Health, Evasion, Attack, Estates, Estates], [Estates, Training, Medals]),
        // 2: what won't fall, and what gets up again.
        new("ironbark", [Armour, Toughness, Armour, Weapons, Ward, Toughness], [Toughness, Armour, TowerTime]),
        new("riverborn", [Ward, Health, Evasion, Spells, Health, Health], [Health, Evasion, SecondWind]),
        // 3: for humans at home, and for archers on the wall.
        new("hearthsteel", [Armour, Health.For(HUMAN), Toughness, Attack.For(HUMAN), Ward, Estates], [Building, Estates, Attack.For(HUMAN)]),
        new("briarwatch", [Critical.For(FAR_UNIT), Health.For(FAR_UNIT), Evasion, Attack.For(FAR_UNIT), CriticalDamage, AttackSpeed.For(FAR_UNIT)],
            [Attack.For(FAR_UNIT), Critical.For(FAR_UNIT), AttackSpeed.For(FAR_UNIT)]),
        // 4: for spells, and for blades.
        new("frostmantle", [Ward, Health, Toughness, Spells, Spells, CriticalDamage], [Spells, Ward, GodRest]),
        new("emberforged", [Critical, Health, AttackSpeed, Weapons, CriticalDamage, Weapons], [Weapons, Critical, CriticalDamage]),
        // 5: for humans by day, for fae in the evening.
        new("sunwarden", [Toughness, Health.For(HUMAN), AttackSpeed.For(HUMAN), Attack.For(HUMAN), Health, Critical.For(HUMAN)], [Attack.For(HUMAN), Toughness, GodTime]),
        new("duskveil", [Critical.For(VELISHRY), Health.For(VELISHRY), Evasion.For(VELISHRY), Attack.For(VELISHRY), CriticalDamage, Evasion],
            [Attack.For(VELISHRY), Evasion.For(VELISHRY), Cores]),
        // 6: the quick, and the wolves.
        new("stormcrown", [Critical, Health, AttackSpeed, Attack, Spells, AttackSpeed], [AttackSpeed, Critical, AttackSpeed]),
        new("bloodmoon", [Critical.For(WOLF), Health.For(WOLF), AttackSpeed.For(WOLF), Attack.For(WOLF), CriticalDamage, CriticalDamage.For(WOLF)],
            [Attack.For(WOLF), Critical.For(WOLF), CriticalDamage.For(WOLF)]),
        // 7: riches and thick scales, and the long reach of the moon.
        new("dragonscale", [Toughness, Health, Toughness, Attack.For(NEAR_UNIT), Estates, Estates], [Health.For(NEAR_UNIT), Estates, Attack.For(NEAR_UNIT)]),
        new("moonsilver", [Critical, Health.For(FAR_UNIT), Evasion, Attack.For(FAR_UNIT), Spells, CriticalDamage], [Attack.For(FAR_UNIT), Spells, TowerSpoils]),
        // 8: hit once and hard, or often and for ever.
        new("starforged", [Critical, Health, Toughness, Attack, CriticalDamage, CriticalDamage], [CriticalDamage, Attack, Attack]),
        new("hourbound", [Critical, Health, AttackSpeed, Attack, CriticalDamage, Toughness], [AttackSpeed, Toughness, Attack]),
    ];

    /// <summary>
    /// The last set has the highest grade: 16 sets make (16 + 1) / 2 = 8 in whole numbers.
    /// </summary>
    public static int Grades => Grade(All.Length);

    /// <summary>
    /// Takes the number from 1, not the index from 0. The division drops the half: sets 3 and 4
    /// give 4 / 2 and 5 / 2, both grade 2.
    /// </summary>
    public static int Grade(int set) => (set + 1) / 2;
}

/// <summary>
/// What a piece gives when worn comes from its set, but what it gives when owned comes from its
/// kind alone: boots of any set add to the estates for their owner, whatever they do on the feet.
/// </summary>
sealed class EquipmentTable : Table<BS_BASE_EQUIPMENT_ITEM>
{
    /// <summary>By kind: the pictures' word, what owning a piece gives, and the two currencies that levels cost.</summary>
    static readonly (string Word, Bonus Owned, CurrencyType[] Paid)[] Kinds =
    [
        ("helmet", Toughness, [PT_DUNGEON_BADGE, PT_DUNGEON_FLAG]),
        ("armour", Health, [PT_DUNGEON_STONESTATUE, PT_DUNGEON_BADGE]),
        ("boots", Estates, [PT_DUNGEON_FLAG, PT_DUNGEON_SEMICONDUCTOR]),
        ("weapon", Attack, [PT_DUNGEON_SPEAR, PT_DUNGEON_SEMICONDUCTOR]),
        ("amulet", CriticalDamage, [PT_DUNGEON_STONESTATUE, PT_DUNGEON_FLAG]),
        ("ring", Estates, [PT_DUNGEON_SPEAR, PT_DUNGEON_BADGE]),
    ];

    protected override void Fill()
    {
        // Sixteen sets of six kinds make 96 rows, set by set. As with artifacts, File and Line are
        // those of the set's entry.
        for (var set = 1; set <= EquipmentSets.All.Length; set++)
            for (var kind = EquipmentType.Helmet; kind <= EquipmentType.Ring; kind++)
                Add(Piece(set, kind), EquipmentSets.All[set - 1].File, EquipmentSets.All[set - 1].Line);
    }

    static BS_BASE_EQUIPMENT_ITEM Piece(int set, EquipmentType kind)
    {
        // The number of the kind picks the entry here and the bonus in Pieces below, so both lists
        // have to keep the order of EquipmentType, from helmet to ring.
        var (word, owned, paid) = Kinds[(int)kind];
        var (grade, worn) = (EquipmentSets.Grade(set), EquipmentSets.All[set - 1].Pieces[(int)kind]);
        // The boots of set 3, of grade 2, show how the values come about. Worn, they give Armour:
        // 6 * 1.2 = 7.2, and a hundredth of that, 0.072, for each level. Owned, they give a tenth
        // of Estates: 20 * 0.1 * 1.6 = 3.2. Unlike main artifacts, no kind has a larger share
        // here.
        var row = new BS_BASE_EQUIPMENT_ITEM
        {
            Index = Keys.Equipment(set, kind),
            EquipmentLocalIndex = Keys.EquipmentName(set, (int)kind),
            EquipmentSetIndex = set,
            Rank = (sbyte)grade,
            EquipmentType = kind,
            SysEffectIndex = worn.Effect,
            SysEffectPercent = worn.Value(grade),
            StatPerLvlUp = worn.PerLevel(grade),
            OwnSysEffectIndex = owned.Effect,
            OwnSysEffectPercent = owned.Value(grade, 0.1),
            MoneyCurrencyType = PT_DIAMOND,
            MoneyBuyAmount = ItemGrowth.Price(grade),
            LevelUpCurrencyType = paid,
            PromoMaxLevel = ItemGrowth.Caps,
            PromoSysEffectPercent = ItemGrowth.OwnedPerPromotion,
            IconName = $"equip-{EquipmentSets.All[set - 1].Name}-{word}",
            FixedMaterialCell = 1,
        };
        // A grade is two sets wide, so stepping back by twos stays on the same side of the pair:
        // one grade below set 5 is set 3, and two below is set 1. Steps of one would mix the two
        // lines, and often stay in the same grade.
        int Lower(int grades) => Keys.Equipment(set - 2 * grades, kind);
        (row.RequireRareItem, row.RequireRareItemAmount) = ItemGrowth.Materials(1, grade, Lower);
        (row.RequireEpicItem, row.RequireEpicItemAmount) = ItemGrowth.Materials(2, grade, Lower);
        (row.RequireLegendItem, row.RequireLegendItemAmount) = ItemGrowth.Materials(3, grade, Lower);
        return row;
    }
}

sealed class EquipmentSetTable : Table<BS_BASE_SET_EQUIPMENT_ITEM>
{
    protected override void Fill()
    {
        for (var number = 1; number <= EquipmentSets.All.Length; number++)
        {
            var set = EquipmentSets.All[number - 1];
            // Each kind has a property of its own instead of a place in a list, and two go by
            // other names: the amulet stands in BraceletIndex and the ring in EarringIndex. Values
            // need the grade; with the number, set 16 would be reckoned as grade 16 instead of 8.
            Add(new()
            {
                Index = number,
                SetLocalIndex = Keys.EquipmentName(number),
                HelmetIndex = Keys.Equipment(number, EquipmentType.Helmet),
                ArmorIndex = Keys.Equipment(number, EquipmentType.Armor),
                BootsIndex = Keys.Equipment(number, EquipmentType.Boot),
                WeaponIndex = Keys.Equipment(number, EquipmentType.Weapon),
                BraceletIndex = Keys.Equipment(number, EquipmentType.Amulet),
                EarringIndex = Keys.Equipment(number, EquipmentType.Ring),
                SetSysEffectIndex = set.Effects,
                SetSysEffectPercent = set.Values(EquipmentSets.Grade(number)),
                Target = ALL,
            }, set.File, set.Line);
        }
    }
}
