/*
 * Checks the texts in which a character's stats, level and copies are shown, and that the figures
 * of all characters in the table can be put on the stage and taken off again. The texts come from
 * a character filled in by hand; the figures come from the table's rows.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.K75CharacterUtil;

namespace Hourgate.Tests.Game;

public sealed class CharacterDisplayTests : GameTest
{
    [Fact]
    public void StatsAreWrittenEachInItsWay()
    {
        var knight = new K75CharacterData { goldLv = 12345, promotionLv = 1, table = new() { AttackDistance = 280 } };
        var stat = knight.mainStat;
        (stat.totalDamage, stat.totalHp, stat.totalAttackSpeed, stat.totalMoveSpeed) = (new(999.4), new(1234), 1.25, 2);
        (stat.totalCriticalRatio, stat.totalCriticalDamage, stat.totalPhysicalDef, stat.totalMagicalDef, stat.totalAvoidRatio) = (12.7, 160.55, 99.5, 0, 6);
        // This setting supplies the 20,000 after the slash in the level's text.
        K75PAM.Instant.PromoFirstLevelMaxBelow4s = 20000;
        Func<K75CharacterData?, string>[] texts =
        [
            GetUIDisplayDamage, GetUIDisplayHp, GetUIDisplayAttackSpeed, GetUIDisplayMoveSpeed, GetUIDisplayCriticalRatio, GetUIDisplayCriticialDamage,
            GetUIDisplayPhysicalDefense, GetUIDisplayMagicalDefense, GetUIDisplayAvoidRatio, GetUIDisplayAttackDistance, GetUIDisplayCharLevel,
        ];
        // Most fractions are cut, not rounded: 999.4 gives 999, 1.25 gives 1.2, 12.7 gives 12 and
        // 99.5 gives 99. Critical damage keeps its two places.
        Assert.Equal(["999", "1.23a", "1.2/s", "2/s", "12%", "160.55%", "99", "0", "6", "280", "Lv. 12,345/20,000"], texts.Select(text => text(knight)));
        Assert.All(texts, text => Assert.Equal("", text(null)));
        stat.totalCriticalDamage = 12345; // a veteran's, and nobody knows how much "12.34a%" is
        Assert.Equal("12,345%", GetUIDisplayCriticialDamage(knight));
    }

    /// <summary>Only soul stones and tickets have little room.</summary>
    [Fact]
    public void AThousandCopiesAreCounted()
    {
        Assert.Contains("1001", GetUIDisplayStock(1001, 2));
        // Up to 1000 the number stands as it is, and above that it is cut to 999, so 1200 of 1000
        // needed reads as 999 of 1000 below.
        Assert.Equal((1000, 999), (GetUIDisplayStones(1000), GetUIDisplayStones(1001)));
        Assert.Equal(K75Text.Get("173207", 999, 1000), GetUIDisplayStones(1200, 1000)); // enough all the same
    }

    [Fact]
    public void EveryCharacterCanBePutUp()
    {
        // The frame stands off the origin, so the check below also shows that a figure's position
        // counts from its frame.
        var frame = new Node("Frame", host.SceneRoot) { Position = new(50, 0) };
        foreach (var row in CCharacter_Manager.Instance.GetInfoList())
        {
            var character = K75TableUtil.CreateCharacterDataBase(row)!;
            var shown = CreateCharacterResource(new(3, 4), leftToRight: true, character.imagePath, character.prefabName, frame, 0.5f);
            // The null-conditional chain turns a missing figure, skeleton or node into nulls,
            // which fail the comparison instead of throwing. Facing from left to right is a turn
            // of 180 degrees.
            Assert.Equal(("idle", new Vec3(3, 4), 0.5f, 180f),
                (shown?.monoSpine?.GetSkeletonAnimation()?.Animation, shown?.obj?.Position, shown?.obj?.Scale.X, shown?.obj?.Turn));
            ReleaseCharacterResource(shown);
            // Releasing must take the node out of the frame, or figures would pile up from row to
            // row.
            Assert.Empty(frame.Children);
        }
        // Without a prefab name there is nothing to create, and the answer is null.
        Assert.Null(CreateCharacterResource(default, false, "figures/", "", frame));
    }
}
