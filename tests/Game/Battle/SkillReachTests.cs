using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>What the knights of the tables can do from where they fight.</summary>
public sealed class SkillReachTests : BattleTest
{
    static IEnumerable<BS_BASE_CHARACTER> Knights => CCharacter_Manager.Instance.GetInfoList().Where(row => row.ImageName?.StartsWith("knight-") == true);

    /// <summary>Or their skills would seldom come, whatever their texts say of the chance.</summary>
    [Fact]
    public void WhomAKnightStrikesHisSkillReachesToo()
    {
        foreach (var row in Knights)
        {
            var knight = Put(true, change: data => data.SetForm(row));
            if (CSpecialSkill_Manager.Instance.GetInfo(row.ExSpecialSkillIndex) is { } extra) knight.CharAttr.charData.tableExSpecialSkill.Enqueue(extra);
            var enemy = Put(false);
            enemy.SetPosition(new(knight.AttackDistance * 1.29f + (knight.GetBodySize().X + enemy.GetBodySize().X) / 2, 0));
            Assert.True(K75BattleLogic.isAttackDistancePossible(knight, enemy, K75SkillType.Normal), row.ImageName);
            Assert.True(K75BattleLogic.isSkillValidTarget(knight, enemy, K75SkillType.Active, K75BattleType.MainBattle), row.ImageName);
            if (row.ExSpecialSkillIndex != 0) Assert.True(K75BattleLogic.isSkillValidTarget(knight, enemy, K75SkillType.ExSpecial, K75BattleType.MainBattle), row.ImageName);
        }
    }
}
