using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>What each level of the hero brings. It comes with a rebirth far enough on, and stays.</summary>
sealed class HeroLevelTable : Table<BS_BASE_HERO_LV_UP_DATA>
{
    protected override void Fill() => Add(new()
    {
        Index = 1,
        LevelUpGoldPercent = 30, // opens two more estates in the same time every three levels
        FirstLvUpKnightStatPercent = 40,
        LevelUpKnightStatPercent = 10,
        LevelUpMedalPercent = 5,
        LevelUpCorePercent = 5,
        CityCostDCPercent = 3,
        LvUpMeleeStatPercent = 2,
        KnightPromoLvmax = 500,
        AdvancedLvUp = 1,
        RareLvUp = 2,
        EpicLvUp = 4,
        LegendLvUp = 6,
        MythLvUp = 10,
        Aw1Lvup = 15,
        Aw2Lvup = 25,
        Aw3Lvup = 35,
        Aw4Lvup = 45,
        Aw5Lvup = 60,
        // Who can't get farther is reborn on the same level, and gets more medals each time.
        RepeatBonus = 10,
    });
}

/// <summary>What each level of a god brings to itself and to the knights of its people.</summary>
sealed class GodGrowthTable : Table<GodLvUpData_Info>
{
    protected override void Fill() => Add(new()
    {
        Index = 1,
        MaxLv = K75PAM.Instant.GodMaxLevel,
        DefaultLvExp = 10,
        FirstLvUpBuffPercent = 10,
        LvUpBuffPercent = 10,
        MaxGodStoneCore = 100,
        SkillCoolTimeReduce = 1, // percent: half the time at level 50
        ArtifactBuffPercent = 2,
        AddDGodCameoTime = 20, // hundredths of a second
    });
}

/// <summary>What a rebirth pays on each stage.</summary>
sealed class RebirthTable : Table<BS_BASE_REBIRTH_DATA>
{
    /// <summary>From here on most estates are at their last level: an hour wins few stages more than twenty minutes do, and each has to pay more.</summary>
    const int LateStage = 2400;

    protected override void Fill()
    {
        for (var stage = 1; stage <= K75PAM.Instant.MBMaxStageCount; stage++)
        {
            // It pays to go on: an hour in which the last stages are hard-won gives as much as lives that end at the first defeat.
            var part = Math.Pow(stage / 50.0, 1.25);
            Add(new()
            {
                Index = stage,
                StageNum = stage,
                LevelWhenRebirth = HeroLevel(stage),
                MedalAmount = Amounts.Neat(1050 * part * Math.Exp(0.0125 * (stage - 50) + 0.005 * Math.Max(0, stage - LateStage)), 3),
                CoreAmount = Amounts.Neat(20 * part * Math.Exp(0.004 * (stage - 50)), 3),
            });
        }
    }

    /// <summary>The game's own rules know these steps: the bonus for repeated rebirths, stages won while away.</summary>
    static int HeroLevel(int stage) => stage switch { < 50 => 1, < 100 => 2, _ => stage / 100 + 2 };
}
