/*
 * Compares the goals of quests with what the other tables make possible. Epic quests must form
 * unbroken rows of rising goals, dances must lie within the farthest of these goals, and goals
 * that count possessions or levels must not exceed what the tables and parameters hold.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Content;

/// <summary>What the game and its server rely on in the tables of quests.</summary>
public sealed class QuestTests : BuiltTables
{
    [Fact]
    public void EpicQuestsFollowOneAnotherToHigherGoals()
    {
        foreach (var quests in CQuestData_Manager.Instance.GetInfoList().Where(quest => quest.QuestType == QuestKindType.EPIC).GroupBy(quest => quest.QuestContents))
        {
            var steps = quests.OrderBy(quest => quest.AchievementRank).ToList();
            // Ranks must be 1, 2, 3 and so on: both a gap and a rank given twice fail.
            Assert.Equal(Enumerable.Range(1, steps.Count), steps.Select(quest => quest.AchievementRank));
            Assert.Equal(steps.Select(quest => quest.GoalAmount).Distinct().Order(), steps.Select(quest => quest.GoalAmount));
        }
    }

    /// <summary>The game takes the progress of these dances from epic quests alone.</summary>
    [Theory]
    [InlineData(HeroDanceUnlockType.DUNGEON_WIN_COUNT, 10)]
    [InlineData(HeroDanceUnlockType.PVP_COUNT, 5)]
    public void DancesForDeedsCanBeReached(HeroDanceUnlockType goal, int contents)
    {
        var dances = CHeroDanceData_Manager.Instance.GetInfoList().Where(dance => dance.UnlockType == goal).ToList();
        // Progress is known only as far as the greatest goal: if that is 500, a dance that asks
        // for 600 stays locked. Max throws if no such quest exists, so that fails too.
        var farthest = CQuestData_Manager.Instance.GetInfoList()
            .Where(quest => quest.QuestType == QuestKindType.EPIC && (int)quest.QuestContents == contents).Max(quest => quest.GoalAmount);
        Assert.NotEmpty(dances);
        Assert.All(dances, dance => Assert.InRange(dance.UnlockValue, 1, farthest));
    }

    /// <summary>Nobody owns more than there is.</summary>
    [Fact]
    public void WhatQuestsCountExists()
    {
        var knights = CCharacter_Manager.Instance.GetInfoList().Where(row => row is { Type: CharacterType.UNIT, EvolutionGrade: 0 }).ToList();
        // OfType drops the nulls of knights that have no promotions.
        var promoted = knights.Select(knight => CPromotionInfo_Manager.Instance.GetInfo(knight.Transformer)).OfType<BS_BASE_PROMOTION_INFO>().ToList();
        // Each limit is the most that one player can reach. Levels begin at 1, so a highest level
        // of 100 leaves 99 steps for each of three gods, 297 in all.
        var limits = new Dictionary<QuestContentsType, int>
        {
            [QuestContentsType.TOP_STAGE] = K75PAM.Instant.MBMaxStageCount,
            [QuestContentsType.KNIGHTS] = knights.Count,
            [QuestContentsType.PROMOTIONS] = promoted.Sum(row => row.promotionInfo.Count(step => step.MaxLv > 0)),
            [QuestContentsType.AWAKENINGS] = promoted.Count(row => CAwakeningInfo_Manager.Instance.GetInfo(row.Index) != null) * K75PAM.Instant.KnightMaxAwakeLevel,
            [QuestContentsType.SECRET_FILES] = CSecretFile_Set_Manager.Instance.GetInfoList().Count,
            [QuestContentsType.GOD_LEVELUP] = 3 * (K75PAM.Instant.GodMaxLevel - 1),
        };
        // Checking the greatest goal covers all smaller ones.
        foreach (var (contents, limit) in limits)
            Assert.InRange(CQuestData_Manager.Instance.GetInfoList().Where(quest => quest.QuestContents == contents).Max(quest => quest.GoalAmount), 1, limit);
    }
}
