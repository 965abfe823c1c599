/*
 * Builds the rows of artifacts and of their sets from one list. ArtifactSets.All holds each set's
 * five worn bonuses and its set bonuses; ArtifactTable makes a row for each piece, and
 * ArtifactSetTable one for each set that points at those pieces. Both walk the grades from 1 and
 * name pieces through Keys.Artifact, so they depend on one numbering: grade, set number and place
 * in the list plus one are the same.
 */
using Hourgate.Game;
using static Hourgate.Content.Bonus;
using static Hourgate.Game.CurrencyType;
using static Hourgate.Game.SysEffectTargetType;

namespace Hourgate.Content;

/// <summary>
/// A new set belongs at the end: one put in between would move the grade, and with it the keys and
/// values, of the sets after it. ArtifactTable.KnightLevels needs an entry for it too, or Piece
/// fails on its index.
/// </summary>
static class ArtifactSets
{
    /// <summary>One a grade, from 1. Pieces: two that support, the main one, and two more that support.</summary>
    public static readonly ItemSet[] All =
    [
        // Supper at home.
        new("hearthside", [Critical, Ward, Health, Estates, Spells], [Health, Estates, Medals]),
        // Light and luck for those who travel far.
        new("tidewake", [Evasion, Attack.For(FAR_UNIT), Spells, Estates, Toughness], [Spells, Evasion, DungeonSpoils]),
        // A dance round the fire, in front of the enemy.
        new("wildwood", [AttackSpeed, Evasion, Attack.For(NEAR_UNIT), Health.For(NEAR_UNIT), Armour], [Health.For(NEAR_UNIT), AttackSpeed, SecondWind]),
        // What humans dug up.
        new("sandveil", [Estates, Spells, Attack.For(HUMAN), Toughness, Critical.For(HUMAN)], [Health.For(HUMAN), Critical, GodTime]),
        // What fae lost.
        new("moonrise", [Evasion, Critical.For(VELISHRY), Attack.For(VELISHRY), Spells, CriticalDamage], [Health.For(VELISHRY), CriticalDamage, Cores]),
        // What wolves took home.
        new("dragonhoard", [Toughness, Health, Attack.For(WOLF), Critical.For(WOLF), Estates], [Health.For(WOLF), Toughness, TowerSpoils]),
        new("everhour", [Critical, Spells, Attack, Toughness, CriticalDamage], [Harvests, Attack, TowerTime]),
    ];

    public static int Grades => All.Length;
}

sealed class ArtifactTable : Table<BS_BASE_ARTIFACT_ITEM>
{
    /// <summary>By kind: the pictures' word, and what owning a piece gives.</summary>
    static readonly (string Word, Bonus Owned)[] Kinds = [("support1", Health), ("support2", Estates), ("main", Attack), ("support3", Toughness), ("support4", CriticalDamage)];

    /// <summary>Levels that a piece adds to the knights' cap, by grade. All together they are the 500 that the parameters allow.</summary>
    static readonly int[] KnightLevels = [5, 8, 10, 13, 16, 21, 27];

    protected override void Fill()
    {
        // Seven grades of five kinds make 35 rows. Each takes File and Line from its set, which
        // ties it to the entry in the list and not to this loop.
        for (var grade = 1; grade <= ArtifactSets.Grades; grade++)
            for (var kind = ArtifactType.Support1; kind <= ArtifactType.Support4; kind++)
                Add(Piece(grade, kind), ArtifactSets.All[grade - 1].File, ArtifactSets.All[grade - 1].Line);
    }

    static BS_BASE_ARTIFACT_ITEM Piece(int grade, ArtifactType kind)
    {
        // Kinds and Pieces are both read by the number of the kind, so their order has to follow
        // ArtifactType, with the main piece third.
        var (word, owned) = Kinds[(int)kind];
        var worn = ArtifactSets.All[grade - 1].Pieces[(int)kind];
        // The main piece of the first set gives 12 * 1.5 = 18 percent health. Main pieces all give
        // attack or health, for which PerLevel is 1.015 whatever the share, so the half on top
        // only raises the starting value.
        var share = kind == ArtifactType.Main ? 1.5 : 1;
        var row = new BS_BASE_ARTIFACT_ITEM
        {
            Index = Keys.Artifact(grade, kind),
            ArtifactLocalIndex = Keys.ArtifactName(grade, (int)kind),
            ArtifactSetIndex = grade,
            Rank = (sbyte)grade,
            ArtifactType = kind,
            SysEffectIndex = worn.Effect,
            SysEffectPercent = worn.Value(grade, share),
            StatPerLvlUp = worn.PerLevel(grade, share),
            OwnSysEffectIndex = owned.Effect,
            OwnSysEffectPercent = owned.Value(grade, 0.1),
            MoneyCurrencyType = PT_DIAMOND,
            MoneyBuyAmount = ItemGrowth.Price(grade),
            LevelUpCurrencyType = [PT_ARTIFACT_DOJAGI],
            PromoMaxLevel = ItemGrowth.Caps,
            PromoSysEffectPercent = ItemGrowth.OwnedPerPromotion,
            IconName = $"relic-{ArtifactSets.All[grade - 1].Name}-{word}",
            KnightBonusGoldLevelAmount = KnightLevels[grade - 1],
        };
        // Materials are pieces of the same kind from lower grades. Each call returns a pair, which
        // an object initializer can't split, so the row gets them afterwards.
        int Lower(int grades) => Keys.Artifact(grade - grades, kind);
        (row.RequireRareItem, row.RequireRareItemAmount) = ItemGrowth.Materials(1, grade, Lower);
        (row.RequireEpicItem, row.RequireEpicItemAmount) = ItemGrowth.Materials(2, grade, Lower);
        (row.RequireLegendItem, row.RequireLegendItemAmount) = ItemGrowth.Materials(3, grade, Lower);
        return row;
    }
}

sealed class ArtifactSetTable : Table<BS_BASE_SET_ARTIFACT_ITEM>
{
    protected override void Fill()
    {
        for (var grade = 1; grade <= ArtifactSets.Grades; grade++)
        {
            var set = ArtifactSets.All[grade - 1];
            // The keys are built as in Piece, so each names a row of ArtifactTable; they come in
            // ascending order of the kind's number.
            Add(new()
            {
                Index = grade,
                SetLocalIndex = Keys.ArtifactName(grade),
                SetArtifactIndexes = [.. Enum.GetValues<ArtifactType>().Select(kind => Keys.Artifact(grade, kind))],
                SetSysEffectIndex = set.Effects,
                SetSysEffectPercent = set.Values(grade),
                TragetArea = ALL,
            }, set.File, set.Line);
        }
    }
}
