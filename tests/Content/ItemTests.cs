/*
 * Walks the growth of collectable things through the built tables, from the first step to the
 * last, and fails where a step asks for something that does not exist. Equipment and artifacts
 * share AssertCanGrow, which gets the lookups that differ between them as functions. Runes are
 * followed from rank 1 by the index of the next one, and secret files are measured against the
 * knights they name.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Content;

/// <summary>What players collect must be within their reach: everything that a piece, a rune or a book asks for exists.</summary>
public sealed class ItemTests : BuiltTables
{
    /// <summary>Promotions that the game allows, by grade.</summary>
    static readonly int[] Promotions = [0, 1, 2, 3, 3, 3, 3, 3];

    [Fact]
    public void EveryPieceOfEquipmentCanBePromotedAndLevelledToItsEnd()
    {
        var pieces = K75TableUtil.Instant.dicAllEquipment;
        // Assert.All passes on an empty table, so the exact count is what notices lost pieces.
        // Whoever adds one must raise it.
        Assert.Equal(96, pieces.Count);
        Assert.All(pieces.Values, piece => AssertCanGrow(piece,
            index => pieces.GetValueOrDefault(index) is { } other && other.EquipmentType == piece.EquipmentType ? other.Grade : 0,
            level => CEquipmentLvUpData_Manager.Instance.GetInfo(level)!.RequireCurrencyAmount));
    }

    [Fact]
    public void EveryArtifactCanBePromotedAndLevelledToItsEnd()
    {
        var pieces = K75TableUtil.Instant.dicAllArtifact;
        Assert.Equal(35, pieces.Count);
        Assert.All(pieces.Values, piece => AssertCanGrow(piece,
            index => pieces.GetValueOrDefault(index) is { } other && other.ArtifactType == piece.ArtifactType ? other.Grade : 0,
            level => CArtifactLvUpData_Manager.Instance.GetInfo(level)!.RequireCurrencyAmount));
        // The parameter repeats a sum over the table: a changed amount in one artifact needs the
        // same change there.
        Assert.Equal(K75PAM.Instant.MaxArtifactKnightBonusGoldLevel, pieces.Values.Sum(piece => piece.KnightBonusGoldLevelAmount));
    }

    /// <summary>The piece itself comes first; every other place needs a grade of its own, since some grades have but one piece of a kind.</summary>
    /// <param name="gradeOf">The grade of another piece of its kind; 0 for anything else.</param>
    /// <param name="costs">What a level costs, by grade.</param>
    static void AssertCanGrow(UpgradableItem piece, Func<int, int> gradeOf, Func<int, double[]> costs)
    {
        // Grades count from 1 and the array from 0: grade 3 finds 2 promotions, grades 4 to 8 find
        // 3.
        var promotions = Promotions[piece.Grade - 1];
        for (var promotion = 0; promotion < promotions; promotion++)
        {
            var materials = piece.RequireUpgradeItem[promotion];
            Assert.Equal(piece.TableIndex, materials[0]);
            Assert.InRange(materials.Length, 2, 4);
            // An unknown index or another kind has grade 0 and drops out of the count. Materials
            // of grades 5, 4 and 3 count three of three; 5, 4 and 4 count only two and fail.
            Assert.Equal(materials.Length, materials.Select(gradeOf).Where(grade => grade > 0).Distinct().Count());
            Assert.All(piece.RequireUpgradeItemAmount[promotion], amount => Assert.True(amount > 0));
        }
        for (var level = 2; level <= piece.PromotionMaxLevel[promotions]; level++) Assert.True(costs(level)[piece.Grade - 1] > costs(level - 1)[piece.Grade - 1]);
    }

    [Fact]
    public void TwoRunesMakeOneOfTheNextRankUpToTheLast() => Assert.All(Enum.GetValues<RuneEquipmentType>(), kind =>
    {
        var rune = CRuneInfo_Manager.Instance.GetInfoList().Single(rune => rune.RuneType == kind && rune.Rank == 1);
        // Index 0 ends the chain. Since each step must raise the rank by one, a chain that leads
        // back to an earlier rune fails instead of running forever.
        while (rune.RequireRuneIndextype != 0)
        {
            var next = CRuneInfo_Manager.Instance.GetInfo(rune.RequireRuneIndextype)!;
            Assert.Equal((rune.Rank + 1, kind), (next.Rank, next.RuneType));
            Assert.True(next.SysEffectPercent > rune.SysEffectPercent);
            Assert.Contains(next.Index, CSetRuneItem_Manager.Instance.GetInfo(next.RuneSetIndex)!.RunIndexList);
            // Owners lose the bonus of what they put in.
            foreach (var bonus in Enum.GetValues<RuneBonusType>()) Assert.True(Bonus(bonus, next.Rank) >= rune.RequireRuneAmount * Bonus(bonus, rune.Rank));
            rune = next;
        }
        Assert.Equal(11, rune.Rank);
    });

    /// <summary>
    /// A missing row counts as 0, which fails as soon as the rank below has a bonus: two runes of 3
    /// each ask for at least 6.
    /// </summary>
    static float Bonus(RuneBonusType type, int rank) => CRuneBonus_Manager.Instance.GetInfoList().FirstOrDefault(row => row.BonusType == type && row.RuneRare == rank)?.Bouns ?? 0;

    [Fact]
    public void TheKnightsOfASecretFileCanOpenEachOfItsLines()
    {
        Assert.NotNull(CSecretFile_Set_Manager.Instance.GetInfo(2009950)); // the tutorial opens it
        Assert.All(CSecretFile_Set_Manager.Instance.GetInfoList(), file =>
        {
            var knights = file.Target_Index.Where(index => index != 0).Select(index => CCharacter_Manager.Instance.GetInfo(index)!).ToList();
            // The knight with the lowest limit decides for the whole file; one without a further
            // form has the limit 1.
            var reach = knights.Min(knight => knight.Transformer == 0 ? 1 : K75CharacterUtil.GetPromoMaxLevelByRank(knight.Rank));
            Assert.InRange(file.Require_PromoLevel.Max(), 1, reach);

            var levels = CSecretFile_LvUp_Manager.Instance.GetInfoList().Where(level => level.Target_Group == file.Index).ToList();
            Assert.Equal(Enumerable.Range(1, levels.Count), levels.Select(level => level.Level));
            // Distinct and Order leave a row of values unchanged only if it rises at each level:
            // 5, 5, 6 would become 5, 6 and fail.
            for (var line = 0; line < file.Buff_Sys_index.Count(index => index != 0); line++)
                Assert.Equal(levels.Select(level => level.Buff_Sys_Value[line]).Distinct().Order(), levels.Select(level => level.Buff_Sys_Value[line]));
        });
    }
}
