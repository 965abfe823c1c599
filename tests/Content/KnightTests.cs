/*
 * Follows each knight from its base form through promotion to awakening and checks that the tables
 * agree at every link. Knights picks the base forms, the first test goes on from there to the
 * promoted form and its steps, and AssertPayable checks the price of a step for both kinds. The
 * second test looks at passive skills alone.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Content;

/// <summary>What the tables of knights must keep among themselves, or players get stuck with one.</summary>
public sealed class KnightTests : BuiltTables
{
    static IEnumerable<BS_BASE_CHARACTER> Knights => CCharacter_Manager.Instance.GetInfoList().Where(row => row is { Type: CharacterType.UNIT, EvolutionGrade: 0 });

    [Fact]
    public void EveryPromotionAndAwakeningHasItsFormAndThreeKnightsToPayIt()
    {
        Assert.Equal(60, Knights.Count());
        Assert.All(Knights.Where(knight => knight.Rank >= K75PAM.Instant.PromoMinGrade), knight =>
        {
            var promoted = CCharacter_Manager.Instance.GetInfo(knight.Transformer)!;
            // The link must lead both ways: the promoted form names the base form in the same
            // field, and stands one rank higher.
            Assert.Equal((knight.Index, knight.Rank + 1), (promoted.Transformer, promoted.Rank));
            var promotions = CPromotionInfo_Manager.Instance.GetInfo(promoted.Index)!.promotionInfo.Where(step => step.MaxLv > 0).ToList();
            // Level 1 is where a knight starts and costs nothing, so a limit of 6 means 5 steps.
            Assert.Equal(K75CharacterUtil.GetPromoMaxLevelByRank(knight.Rank) - 1, promotions.Count);
            Assert.All(promotions, step => AssertPayable(knight, step.RequireCharacter, step.RequireCharacterAmount));

            // Only the last promotion of the highest grade leads to an awakening.
            var canAwaken = promotions.Count + 1 > 5;
            Assert.Equal(canAwaken, promoted.AwTransformer != 0);
            // Leaves the check of this knight only; Assert.All goes on with the next.
            if (!canAwaken) return;
            var awakenings = CAwakeningInfo_Manager.Instance.GetInfo(promoted.Index)!.awakeningInfo.Take(K75PAM.Instant.KnightMaxAwakeLevel).ToList();
            Assert.All(awakenings, step => AssertPayable(knight, step.RequireCharacter, step.RequireCharacterAmount.Select(amount => (float)amount)));
            int[] caps = [.. promotions.Select(step => step.MaxLv), .. awakenings.Select(step => step.MaxLv)];
            // The caps of awakenings continue those of promotions, and a repeated cap fails too,
            // as such a step would bring no further level.
            Assert.Equal(caps.Distinct().Order(), caps);
        });
    }

    /// <summary>The screens tell the passive skills of a knight apart by their effects.</summary>
    [Fact]
    public void NoKnightHasAPassiveSkillTwiceOrOneBeyondItsLevels() => Assert.All(Knights, knight =>
    {
        var skills = CCharacterPassiveSkill_Manager.Instance.GetInfo(knight.Index)!.passiveSkillInfo;
        Assert.Equal(4, skills.Select(skill => skill.SysEffectIndex).Distinct().Count());
        Assert.All(skills, skill => Assert.Equal(K75PAM.Instant.KnightStandardPassiveMaxLevel, skill.GetCurrentLevel(K75PAM.Instant.PromoFirstLevelMaxBelow4s, 0)));
    });

    static void AssertPayable(BS_BASE_CHARACTER knight, int[] materials, IEnumerable<float> amounts)
    {
        // Zeros are empty places. The first material left must be the knight itself, and two
        // others must differ from it and from each other.
        materials = [.. materials.Where(material => material != 0)];
        Assert.Equal((knight.Index, 3), (materials[0], materials.Distinct().Count()));
        Assert.Equal(3, amounts.Count(amount => amount > 0));
    }
}
