/*
 * Checks attack distances and skill areas of the game's own tables against real positions. One
 * test asks the battle logic whether a knight's skills accept an enemy at the edge of his normal
 * attack; the other lets fighters perform their skills and looks for lost health. Both build
 * fighters from table rows with SetForm and queue the extra skill themselves, so a changed row can
 * fail here without any change of code.
 */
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
            // Positions are taken at the middle of a body, so half of both widths is added to the
            // gap. With a distance of 100 and widths of 60 and 40 the enemy stands at 129 + 50 =
            // 179.
            enemy.SetPosition(new(knight.AttackDistance * 1.29f + (knight.GetBodySize().X + enemy.GetBodySize().X) / 2, 0));
            Assert.True(K75BattleLogic.isAttackDistancePossible(knight, enemy, K75SkillType.Normal), row.ImageName);
            Assert.True(K75BattleLogic.isSkillValidTarget(knight, enemy, K75SkillType.Active, K75BattleType.MainBattle), row.ImageName);
            if (row.ExSpecialSkillIndex != 0) Assert.True(K75BattleLogic.isSkillValidTarget(knight, enemy, K75SkillType.ExSpecial, K75BattleType.MainBattle), row.ImageName);
        }
    }

    /// <summary>What is drawn far ahead, or sets out from the tip of a long weapon, would miss those who stand nearer.</summary>
    [Fact]
    public void WhatAFighterDoesStrikesWhomItIsFor()
    {
        const float toNearestRow = -60; // from the farthest
        var missed = new List<string>();
        foreach (var row in CCharacter_Manager.Instance.GetInfoList().Where(static row => row is { ImageName: not null, Damage: > 0 }))
            foreach (var skill in (K75SkillType[])[K75SkillType.Normal, K75SkillType.Active, K75SkillType.ExSpecial])
            {
                var isKnight = row.ImageName!.StartsWith("knight-");
                var fighter = Put(true, change: data => data.SetForm(row), fsm: new Actor());
                if (!isKnight) fighter.SetScale(K75PAM.Instant.MBEnemyCharBossScale);
                if (CSpecialSkill_Manager.Instance.GetInfo(row.ExSpecialSkillIndex) is { } extra) fighter.CharAttr.charData.tableExSpecialSkill.Enqueue(extra);
                // Skills without a damaging effect would leave health as it was and look like
                // misses.
                if (fighter.GetSkill(skill).SysEffect is not { SysType: SysEffectType.DIRECT_DAMAGE or SysEffectType.CHAIN_DAMAGE }) continue;
                // Four places: touching him and at his full distance, each in his own row and 60
                // below it.
                foreach (var (gap, height) in (ReadOnlySpan<(float, float)>)[(0, 0), (0, toNearestRow), (fighter.AttackDistance, 0), (fighter.AttackDistance, toNearestRow)])
                {
                    theirs.Clear();
                    var enemy = Put(false, change: data => data.table!.ImageName = isKnight ? "slime" : "knight-32"); // small ones
                    enemy.SetPosition(new(gap + (fighter.GetBodySize().X + enemy.GetBodySize().X) / 2, height));
                    ((Actor)fighter.FSM).Perform(skill, enemy);
                    Tick(3);
                    // Misses are gathered rather than asserted here, so that one run names them
                    // all.
                    if (enemy.CharAttr.currHp == enemy.CharAttr.totalHp) missed.Add($"{row.ImageName}, {skill}, at {gap}, {height}");
                }
                Battle.ReleaseAll();
            }
        Assert.True(missed.Count == 0, string.Join("\n", missed));
    }

    sealed class Actor : K75CharacterFSM
    {
        /// <summary>
        /// Enemy and skill are set first, because the state entered next acts on them. The extra
        /// skill has no state of its own here and is set off directly by its effect event.
        /// </summary>
        public void Perform(K75SkillType skill, K75Entity at)
        {
            (Enemy, UseSkillType) = (at, skill);
            if (skill == K75SkillType.ExSpecial) Entity.UseSkill(skill, K75MonoSpine.EventType.Effect);
            else ChangeState(skill == K75SkillType.Normal ? K75EntityState.Attack : K75EntityState.Skill);
        }
    }
}
