using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>How far the player is in lessons of which the server keeps the last step.</summary>
public sealed class TutorialSetTests : IDisposable
{
    readonly TestTables tables = new();
    readonly K75TutorialModel model = new();

    public TutorialSetTests()
    {
        // The last one comes second once more.
        tables.Put(new[] { (2001, 1), (2002, 2), (2003, 3), (2004, 2) }.Select(row => new Tutorial_Info { Index = row.Item1, Set = 2, Order = row.Item2, IsFinalStep = row.Item2 == 3 ? 1 : 0 }));
    }

    public void Dispose() => tables.Dispose();

    [Theory]
    [InlineData(999, 1, false)]
    [InlineData(2002, 2, false)]
    [InlineData(2003, 3, false)] // the last step has been reached, but not done
    [InlineData(3000, 3, true)]
    public void WhatWasSavedTellsHowFarTheSetIs(int saved, int order, bool isComplete)
    {
        List<int> steps = [5000, 0, saved];
        model.SetCurrentTutorialFromServer(steps);
        Assert.Equal([5000, 0, saved == 999 ? 0 : saved, 0, 0, 0, 0, 0, 0], steps);
        Assert.Equal((order, isComplete), (model.TutorialProgressOrder[2], model.IsSetTutorialComplete[2]));
        Assert.Equal((1, false), (model.TutorialProgressOrder[0], model.IsSetTutorialComplete[0])); // no table has it
    }

    [Fact]
    public void ASetGoesOnWhereItWasLeft()
    {
        model.SetCurrentTutorialFromServer([0, 0, 2002]);
        model.SetCurrentTutorialSetAndOrder(K75TutorialModel.TutorialSetType.ThirdSetRebirthTutorial);
        Assert.Equal((2002, true), (model.GetCurrentTutorial()!.Index, model.IsNextTutorialExist()));
        Assert.Equal((2003, false, 3000), (model.GetNextTutorial()!.Index, model.IsNextTutorialExist(), model.GetCurrentSetFinalOrderIndex()));
        Assert.StartsWith("Table/Tutorial.bytes: row 2004: ", Assert.Single(tables.Errors));
    }
}
