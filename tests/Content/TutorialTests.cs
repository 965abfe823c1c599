using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Content;

/// <summary>What would leave a new player stuck in a lesson, or without one.</summary>
public sealed class TutorialTests : BuiltTables
{
    static List<List<Tutorial_Info>> Lessons => [.. CTutorial_Manager.Instance.GetInfoList().GroupBy(step => step.Set).Select(steps => steps.OrderBy(step => step.Order).ToList())];

    [Fact]
    public void EveryLessonCanBeginAndEnd()
    {
        Assert.All(Lessons, steps =>
        {
            Assert.Equal(Enumerable.Range(1, steps.Count), steps.Select(step => step.Order));
            Assert.Same(steps[^1], Assert.Single(steps, step => step.IsFinalStep == 1));
        });

        // The game begins with set 2. All others wait for a tap or a stage, and for one before them.
        var done = new HashSet<int> { 2 };
        while (Lessons.Find(steps => !done.Contains(steps[0].Set) && done.Contains(steps[0].OpenConditionSet)) is { } next)
        {
            Assert.True(next[0].OpenConditionUI != null || next[0].OpenConditionStage > 0);
            done.Add(next[0].Set);
        }
        Assert.Equal(Lessons.Count, done.Count);

        // A tap starts one lesson only.
        var taps = Lessons.Select(steps => steps[0].OpenConditionUI).OfType<string>().ToList();
        Assert.Equal(taps.Distinct(), taps);
    }

    [Fact]
    public void ItBringsTheKnightWhoIsMissingInTheFileThatItOpens()
    {
        const int Rowan = 1001; // whom everybody has from the start
        var given = CTutorial_Manager.Instance.GetInfoList().Where(step => step.RewardType == MailType.MSGTYPE_CHARACTER).Select(step => step.RewardIndex).Append(Rowan);
        var file = CSecretFile_Set_Manager.Instance.GetInfo(2009950)!;
        Assert.Equal(file.Target_Index.Where(knight => knight > 0).Order(), given.Order());
    }

    [Fact]
    public void TheFirstRebirthBringsALevel()
    {
        var start = Assert.Single(CTutorial_Manager.Instance.GetInfoList(), step => step.OpenConditionStage > 0);
        Assert.Equal(start.OpenConditionHeroLevel + 1, CRebirthData_Manager.Instance.GetInfo(start.OpenConditionStage)!.LevelWhenRebirth);
    }
}
