/*
 * Checks how K75CharacterUtil.GetSkill turns the table rows of a character into one view for every
 * kind of skill, and how characters count as bosses or gods. The fighter has rows for the normal,
 * active and second special skill, each with its own attack count, so that a mixed-up row shows at
 * once. Tests reach them through Skill and may change the fighter first.
 */
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.CharSkillAAttackPos;
using static Hourgate.Game.K75SkillType;

namespace Hourgate.Tests.Game;

/// <summary>A character whose skills all strike differently often.</summary>
public sealed class SkillTests : IDisposable
{
    readonly TestTables tables = new();
    /// <summary>
    /// The columns with N feed the normal skill and those with A the active one. What is left out
    /// matters too: there is no active range and no active effect index, and the tests expect the
    /// defaults for them.
    /// </summary>
    readonly K75CharacterData fighter = new()
    {
        tableSkill = new()
        {
            NAttackCount = 1, NSysEffectIndex = 5, NSkillRange = 0.5f, NAttackPos = [GROUND, GROUND, FLIGHT], NProjectileType = CharSkillProjectileType.NONE,
            NStartPrefab = "left to right,right to left,neither", NTargetPrefab = "hit", NSoundName = "swing",
            AAttackCount = 2, AAttackPos = [GROUND, FLIGHT], AProjectileType = CharSkillProjectileType.LIGHTING, ACastSoundName = "cast",
        },
    };

    public SkillTests()
    {
        tables.Put(new BS_BASE_SYS_EFFECT { Index = 5 });
        // Entry 1 is the second special skill. Entry 0 stays empty, which makes Special1 the skill
        // that the tables lack.
        fighter.tableSpecialSkill[1] = new() { AAttackCount = 4, AEffectValuePercent_Raw = [300, 400], ACastSoundName = "roar" };
    }

    public void Dispose() => tables.Dispose();

    K75Skill Skill(K75SkillType kind) => K75CharacterUtil.GetSkill(fighter, kind);

    [Fact]
    public void EachKindHasItsRow()
    {
        fighter.tableExSpecialSkill.Enqueue(new() { AAttackCount = 6 });
        fighter.tableExSpecialSkill.Enqueue(new() { AAttackCount = 7 }); // waits behind it
        // The counts follow the order of the enum. The extra special skill reads the head of its
        // queue, 6, and doesn't take it out or reach the 7 behind it.
        Assert.Equal([1, 2, 0, 4, 0, 6], Enum.GetValues<K75SkillType>().Select(kind => Skill(kind).AttackCount));
        // Index 5 leads to the row put in by the constructor, the active skill has no effect, and
        // of the percentages 300 and 400 the first counts.
        Assert.Equal((5, null, 300), (Skill(Normal).SysEffect?.Index, Skill(Active).SysEffect, Skill(Special2).EffectValuePercent));
        Assert.Equal(["", "cast", "roar"], new[] { Normal, Active, Special2 }.Select(kind => Skill(kind).CastSoundName));
    }

    [Theory]
    [InlineData(ExSpecial)] // none waits
    [InlineData(Special1)] // the tables have none
    public void WhoLacksASkillDoesNothingWithIt(K75SkillType kind)
    {
        var skill = Skill(kind);
        // A missing skill still gives an answer that callers can use without a null check. Its
        // range is 1, not 0.
        Assert.Equal((null, 0, 0, 1, false), (skill.SysEffect, skill.AttackCount, skill.EffectValuePercent, skill.SkillRange, skill.IsFlightAttackPossible));
        Assert.Equal((K75ProjectileType.Effect, "", ""), (skill.ProjectileType, skill.StartPrefab(true), skill.SoundName));
        Assert.Empty(skill.EffectArea);
        Assert.Empty(skill.BuffSysInfo);
    }

    [Fact]
    public void OddCellsReadAsTheyAreMeant()
    {
        // An unset range reads as 1.
        Assert.Equal((0.5f, 1f), (Skill(Normal).SkillRange, Skill(Active).SkillRange));
        // FLIGHT as the third position doesn't let the normal skill hit flyers, while as the
        // second it does so for the active one.
        Assert.Equal((false, true), (Skill(Normal).IsFlightAttackPossible, Skill(Active).IsFlightAttackPossible));
        Assert.Equal((K75ProjectileType.Effect, K75ProjectileType.ArcArrow), (Skill(Normal).ProjectileType, Skill(Active).ProjectileType));
        // A cell can hold names parted by commas, the first for true and the second for false; a
        // third is ignored. A single name serves both directions.
        Assert.Equal(("left to right", "right to left"), (Skill(Normal).StartPrefab(true), Skill(Normal).StartPrefab(false)));
        Assert.Equal(("hit", "hit"), (Skill(Normal).TargetPrefab(true), Skill(Normal).TargetPrefab(false)));
    }

    /// <summary>
    /// A list, string or object made anew in any of these calls would show up as allocated memory.
    /// The loop covers each kind, also those without a row.
    /// </summary>
    [Fact]
    public void BattlesMayAskInEveryFrame() => Assert.Equal(0, Allocated.By(() =>
    {
        for (var kind = Normal; kind <= ExSpecial; kind++) _ = (Skill(kind).SysEffect, Skill(kind).EffectValuePercent, Skill(kind).BuffSysInfo, Skill(kind).TargetPrefab(true));
    }));

    [Theory]
    [InlineData(13, K75EntityFlyOverType.Strong)]
    [InlineData(14, K75EntityFlyOverType.None)]
    [InlineData(21, K75EntityFlyOverType.Weak)]
    [InlineData(10, K75EntityFlyOverType.None)]
    [InlineData(-2, K75EntityFlyOverType.None)]
    public void TheLastDigitOfTheDirectionThrows(int direction, K75EntityFlyOverType strength)
    {
        // 13 ends in 3 and throws strongly, 21 ends in 1 and throws weakly; 14 shares its first
        // digit with 13 and doesn't throw. The value belongs to the normal skill alone, so
        // Special2 stays at None.
        fighter.tableSkill!.NDirectionValue = direction;
        Assert.Equal((strength, K75EntityFlyOverType.None), (Skill(Normal).FlyOver, Skill(Special2).FlyOver));
    }

    /// <summary>
    /// On the player's side the type GOD decides. On the other side it doesn't count, and either
    /// the type RAID_BOSS or a grade such as MID_BOSS makes the boss.
    /// </summary>
    [Theory]
    [InlineData(CharacterType.GOD, true, StageMonsterGrade.UNIT, true)]
    [InlineData(CharacterType.HERO, true, StageMonsterGrade.UNIT, false)]
    [InlineData(CharacterType.UNIT, false, StageMonsterGrade.MID_BOSS, true)]
    [InlineData(CharacterType.RAID_BOSS, false, StageMonsterGrade.UNIT, true)]
    [InlineData(CharacterType.GOD, false, StageMonsterGrade.UNIT, false)] // an opponent's
    public void BossesAreGodsOnOneSideAndGreatMonstersOnTheOther(CharacterType type, bool myChar, StageMonsterGrade grade, bool isBoss) =>
        Assert.Equal(isBoss, K75CharacterUtil.IsBoss(new() { table = new() { Type = type } }, myChar, grade));

    /// <summary>
    /// The answer depends on the battle: in MainBattle the hero counts as the god and a GOD
    /// doesn't, while in DGodBattle a GOD does.
    /// </summary>
    [Theory]
    [InlineData(CharacterType.HERO, K75BattleType.MainBattle, true)]
    [InlineData(CharacterType.HERO, K75BattleType.RaidBattle, false)]
    [InlineData(CharacterType.GOD, K75BattleType.MainBattle, false)]
    [InlineData(CharacterType.GOD, K75BattleType.DGodBattle, true)]
    public void TheHeroStandsForTheGodOnStages(CharacterType type, K75BattleType battle, bool isGod) =>
        Assert.Equal(isGod, K75CharacterUtil.isGodCharacter(new() { table = new() { Type = type } }, battle));
}
