/*
 * Each test puts rows into TestTables and then reads the joined entries through
 * K75TableUtil.Instant. The Lookups property asks for the instance at each use, because loading
 * tables again can replace it. Rows that can't be joined add a line to tables.Errors, which
 * several tests count. xUnit makes a new object of the class for each test, so the tables start
 * afresh and Dispose gives them up at the end.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>Knights, items and sets, joined from the tables.</summary>
public sealed class CatalogueTests : IDisposable
{
    readonly TestTables tables = new();

    static K75TableUtil Lookups => K75TableUtil.Instant;

    public void Dispose() => tables.Dispose();

    [Fact]
    public void AKnightJoinsItsRowsAndForms()
    {
        // Row 1 names row 2 as its promoted form, and row 2 names row 3 as the awakened one. Row 1
        // names no awakened form itself, so its awakeCharTable has to come by way of row 2. The
        // HERO in row 9 stays out of dicAllCharacters, and the forms with an evolution grade stay
        // out of the library.
        tables.Put(
            new BS_BASE_CHARACTER { Index = 1, Type = CharacterType.UNIT, Rank = 5, _Transformer = 2, Damage = 30, AvoidPercentage = 100, AttackSpeed = 9 },
            new BS_BASE_CHARACTER { Index = 2, Type = CharacterType.UNIT, EvolutionGrade = 2, AwTransformer = 3 },
            new BS_BASE_CHARACTER { Index = 3, Type = CharacterType.UNIT, EvolutionGrade = 3 },
            new BS_BASE_CHARACTER { Index = 9, Type = CharacterType.HERO });
        tables.Put(new BS_BASE_CHARACTER_SKILL { Index = 1, AChance = 7 });

        Assert.Equal([1, 2, 3], Lookups.dicAllCharacters.Keys);
        Assert.Equal([1], Lookups.dicAllLibraryCharacters.Keys);
        var knight = Lookups.dicAllCharacters[1];
        Assert.Equal((5, 1, 1, 7), (knight.grade, knight.goldLv, knight.promotionLv, knight.tableSkill!.AChance));
        Assert.Equal((2, 3), (knight.promoCharTable!.Index, knight.awakeCharTable!.Index));
        Assert.True(knight.mainStat.totalDamage == 30);
        // Avoidance of 100 comes down to 99, and attack speed of 9 to 5.
        Assert.Equal((99, 5), (knight.mainStat.totalAvoidRatio, knight.mainStat.totalAttackSpeed)); // capped
    }

    [Fact]
    public void ABossHasItsSpecialSkills()
    {
        tables.Put(new BS_BASE_SPECIAL_SKILL { Index = 5 });
        // Skill 5 has a row, 6 has none and 0 names none. The last two leave null in their places,
        // so the positions of the skills don't shift.
        var boss = K75TableUtil.CreateCharacterDataBase(new() { Type = CharacterType.RAID_BOSS, SpecialSkills = [5, 6, 0] })!;
        Assert.Equal([5, null, null], boss.tableSpecialSkill.Select(skill => skill?.Index));
    }

    [Fact]
    public void TheLibraryShowsTheBestFirst()
    {
        BS_BASE_CHARACTER Knight(int index, int grade, CharacterArea area, int salary) =>
            new() { Index = index, Type = CharacterType.UNIT, Rank = grade, Area = area, Salary = salary };
        // The order is by grade, then area (NOT_USE_EARTH, HUMAN, WOLF), then higher salary, then
        // higher index. Knights 5 and 3 differ in index alone, and knight 1 comes last for its
        // grade of 4 in spite of its area.
        tables.Put(
            Knight(1, 4, CharacterArea.NOT_USE_EARTH, 1), Knight(2, 5, CharacterArea.WOLF, 1), Knight(3, 5, CharacterArea.HUMAN, 1),
            Knight(4, 5, CharacterArea.HUMAN, 2), Knight(5, 5, CharacterArea.HUMAN, 1), Knight(6, 5, CharacterArea.NOT_USE_EARTH, 1));
        Assert.Equal([6, 4, 5, 3, 2, 1], Lookups.LibrarySortedAllCharacters.Select(knight => knight.tableIndex));
    }

    [Fact]
    public void ItemsStandByTypeAndGrade()
    {
        BS_BASE_EQUIPMENT_ITEM Item(int index, EquipmentType type, sbyte grade) => new() { Index = index, EquipmentType = type, Rank = grade };
        // Grade 9 and type 6 have no place in the lookup by type and grade. Those two items cost
        // an error each but still stand in dicAllEquipment, which is why it holds 4.
        tables.Put(Item(4, EquipmentType.Weapon, 5), Item(3, EquipmentType.Weapon, 5), Item(2, EquipmentType.Weapon, 9), Item(1, (EquipmentType)6, 1));
        Assert.Equal([4, 3], Lookups.dicTypeEquipmentByGrade[(int)EquipmentType.Weapon][5].Select(item => item.TableIndex));
        // The 48 counts the lists over all types and grades, empty ones included, so a caller can
        // look up a grade that has no items. Only 2 items are filed in them.
        Assert.Equal((48, 2),
            (Lookups.dicTypeEquipmentByGrade.Sum(type => type.Value.Count), Lookups.dicTypeEquipmentByGrade.Sum(type => type.Value.Sum(grade => grade.Value.Count))));
        Assert.Equal(4, Lookups.dicAllEquipment.Count);
        Assert.Equal(2, tables.Errors.Count);
    }

    [Fact]
    public void ASetSaysWhatItDoes()
    {
        var said = new List<string>();
        // Set before the rows go in, so that a message is caught at whatever point the sets are
        // joined.
        LogFile.Print = said.Add;
        tables.Host.Texts.Set("173513", " worn:");
        tables.Host.Texts.Set("20009", "for {0}");
        tables.Host.Texts.Set("50", "wolves");
        tables.Host.Texts.Set("60", "+{0}% {1}");
        tables.Put(new BS_BASE_SYS_EFFECT { Index = 1, ItemLocalIndex = 60, GroupLocalIndex = 50, ShowTargetDescription = true },
            new BS_BASE_SYS_EFFECT { Index = 2, ItemLocalIndex = 60 });
        tables.Put(
            new BS_BASE_SET_ARTIFACT_ITEM { Index = 1, SetSysEffectIndex = [1, 99, 2], SetSysEffectPercent = [10, 20, 1.255f] },
            new BS_BASE_SET_ARTIFACT_ITEM { Index = 2, SetSysEffectIndex = [1, 1, 1, 1] });
        // Text 60 takes the percentage as {0} and the target as {1}, which is text 20009 filled
        // with text 50. Effect 2 shows no target, so its {1} is empty and the blank before it
        // remains. Effect 99 has no row and leaves null, while the third effect still belongs to 5
        // parts. The float 1.255 is stored just below that number and shows as 1.25.
        Assert.Equal(["2 worn: +10.00% for wolves", null, "5 worn: +1.25% "], Lookups.dicAllArtifactSet[1].SetEffectString.AsEnumerable());
        Assert.Contains("Not Exist SysIndex => 99", said);

        // Nobody can wear enough parts for a fourth effect.
        Assert.Equal((4, null), (Lookups.dicAllArtifactSet[2].SetEffectCount, Lookups.dicAllArtifactSet[2].SetEffectString[3]));
        Assert.Contains(tables.Errors, error => error.Contains("ArtifactSet 2 has 4 effects"));
    }

    [Fact]
    public void ASetKnowsItsPartsAndWhetherTheyAreForSale()
    {
        tables.Put(
            new BS_BASE_EQUIPMENT_ITEM { Index = 1, Rank = 3, EquipmentType = EquipmentType.Helmet },
            new BS_BASE_EQUIPMENT_ITEM { Index = 2, Rank = 3, EquipmentType = EquipmentType.Armor, NotForSaleCell = 1 },
            new BS_BASE_EQUIPMENT_ITEM { Index = 3, Rank = 8, EquipmentType = EquipmentType.Ring },
            new BS_BASE_EQUIPMENT_ITEM { Index = 4, Rank = 2, EquipmentType = EquipmentType.Helmet });
        tables.Put(
            new BS_BASE_SET_EQUIPMENT_ITEM { Index = 1, HelmetIndex = 99, ArmorIndex = 2 }, new BS_BASE_SET_EQUIPMENT_ITEM { Index = 2, HelmetIndex = 1 },
            new BS_BASE_SET_EQUIPMENT_ITEM { Index = 3, HelmetIndex = 1 }, new BS_BASE_SET_EQUIPMENT_ITEM { Index = 4, HelmetIndex = 4 });
        // Helmet 99 has no row, so its place stays null and costs the one error counted below. The
        // armour keeps its own place.
        Assert.Equal([null, 2, null, null, null, null], Lookups.dicAllEquipmentSet[1].EquipmentByType.Select(part => part?.TableIndex));
        // Item 1 is for sale because a set names it. Item 2 is in a set too, but its
        // NotForSaleCell keeps it back.
        Assert.Equal([true, false, false], new[] { 1, 2, 3 }.Select(index => Lookups.dicAllEquipment[index].IsSale)); // the third is in no set
        // Sets 3 and 2 share a helmet of grade 3, and the higher index leads. Set 4 has a helmet
        // of grade 2. Set 1 comes last, as its helmet wasn't found, although its armour has grade
        // 3.
        Assert.Equal([3, 2, 4, 1], Lookups.LibrarySortedAllEquipmentSets.Select(set => set.TableIndex));
        Assert.Single(tables.Errors);
    }

    [Fact]
    public void APieceToOwnTakesAllButLevelAndSale()
    {
        tables.Put(new BS_BASE_EQUIPMENT_ITEM { Index = 1, Rank = 4, EquipmentType = EquipmentType.Helmet, SysEffectPercent = 2.5f, IconName = "helmet" });
        // Both are set by hand on the catalogue's entry to show which of them the copy takes:
        // Rarity goes along, IsSale doesn't.
        Lookups.dicAllEquipment[1].Rarity = 3;
        Lookups.dicAllEquipment[1].IsSale = true;
        var mine = Lookups.AllEquipmentToMyEquipment(1)!;
        Assert.Equal((4, 2.5f, "helmet", 3), (mine.Grade, mine.EquipEffectBaseAmount, mine.Icon, mine.Rarity));
        Assert.Equal("", mine.UniqueDescription); // the row names no text
        Assert.Equal((0, false, 5), (mine.Level, mine.IsSale, mine.IsEquipped.Length));
        Assert.Empty(tables.Errors);

        // An unknown index gives null and one error, for equipment as for artifacts.
        Assert.Null(Lookups.AllEquipmentToMyEquipment(2));
        Assert.Null(Lookups.AllArtifactToMyArtifact(1));
        Assert.Equal(2, tables.Errors.Count);
    }
}
