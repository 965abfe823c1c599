/*
 * Builds single layout pieces and checks them from outside, by the quads they draw, the taps they
 * take and the events they raise. Stars turns the host's picture into boxes, from which the grade
 * tests read the size, number and place of the stars. The other tests tap cards and a price button
 * and compare what was told.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>Layout pieces with a component of their own, as a player sees and taps them.</summary>
public sealed class PieceTests : GameTest
{
    [Theory]
    [InlineData(0, "")]
    [InlineData(6, "******")]
    [InlineData(7, "O**")]
    [InlineData(10, "OO")]
    [InlineData(14, "OO****")]
    [InlineData(14, "O****", "tenStar=star-ten")]
    [InlineData(19, "OO****", "tenStar=star-ten")]
    public void StarsTellTheGrade(int grade, string stars, string settings = "")
    {
        Build($"stars - 400x32 {settings}").Get<GradeManager>()!.SetGrade_byGridTable(grade);
        // A star higher than 32 is written O and stands for five, or for ten where tenStar is set.
        // Grade 7 is thus O**, 5 + 2; grade 19 with a ten star is OO****, 10 + 5 + 4. Grade 6
        // still shows six small ones.
        Assert.Equal(stars, string.Concat(Stars().Select(star => star.Height > 32 ? 'O' : '*')));
    }

    [Theory]
    [InlineData(AlignX.Left, 6, 100), InlineData(AlignX.Right, 14, 100), InlineData(AlignX.Centre, 99, 40)]
    public void StarsStayInTheirRoom(AlignX align, int grade, float width)
    {
        Build($"stars - {grade} {width}x24 align={align}");
        var stars = Stars();
        // The room is centred on zero, and 0.01 allows for rounding.
        Assert.True(stars[0].Left >= -width / 2 - 0.01f && stars[^1].Right <= width / 2 + 0.01f);
    }

    [Theory]
    [InlineData(0, 1), InlineData(1, 1), InlineData(5, 3), InlineData(7, 4), InlineData(900, 4)]
    public void ALevelCountsTheStepsItReached(int level, int grade)
    {
        var stars = Build("stars -").Get<GradeManager>()!;
        // Level 5 has reached 1, 3 and 5, which makes grade 3. Level 0 still gets 1, and 900 stays
        // at 4, the number of steps.
        stars.SetGrade(level, [1, 3, 5, 7]);
        Assert.Equal(grade, stars.Grade);
    }

    List<Box> Stars()
    {
        var list = new DrawList();
        // Four vertices make a quad, and corners 0 and 2 lie opposite each other. The pattern
        // always matches; it only gives the span a name inside the expression.
        host.Picture.Draw(list);
        return [.. Enumerable.Range(0, list.Quads).Select(quad => list.Vertices.AsSpan(quad * 4, 4) is var corners
            ? new Box(corners[0].Position.X, corners[0].Position.Y, corners[2].Position.X, corners[2].Position.Y) : default)];
    }

    [Fact]
    public void CardsInARowAreChosenOneAtATime()
    {
        var cards = Build("""
            row - +UIToggleController gap=20
              choice Card 100x100 repeat=3
                item - ring
                close-button Remove 40x40 r0,0
            """).Get<UIToggleController>()!;
        var told = new List<int>();
        cards.Changed.Add(told.Add);
        var remove = cards.Node.GetBelow<UIButton>()!;
        remove.OnClick(() => told.Add(-1));
        player.Tap(remove.Node); // chosen already; its frame lies over the button
        player.Tap(cards.Toggles[2]!.Node);
        // A second tap on the chosen card must tell nothing, so 2 is told only once.
        player.Tap(cards.Toggles[2]!.Node);
        player.Tap(cards.Toggles[1]!.Node);
        player.Tap(remove.Node); // under the shade now
        player.Point(cards.Toggles[2]!.Node.WorldPosition.X, 0);
        Assert.Equal([true, false, false], cards.Toggles.Select(card => card!.Node.Find("Off")!.IsActive)); // the pointer lifts the shade
        Assert.Equal([-1, 2, 1, -1], told);
        Assert.Equal([false, true, false], cards.Toggles.Select(card => card!.Node.Find("On")!.IsActive));
    }

    [Fact]
    public void OnlyTheEndOfLevelsTakesAButtonsClicks()
    {
        var button = Build("buy-button").Get<UIButtonLayoutController>()!;
        var (face, clicks) = (button.Button.NormalSprite, 0);
        button.Button.OnClick(() => clicks++);
        button.SetPrice("12", canPay: false);
        // A price that can't be paid still lets the click through; the tap after SetBtnMax
        // doesn't, so the count is 1.
        player.Tap(button.Node);
        button.SetBtnMax();
        player.Tap(button.Node);
        Assert.Equal(1, clicks);
        button.SetBtnEnable(true);
        player.Tap(button.Node);
        Assert.Equal((2, face), (clicks, button.Node.Get<UISprite>()!.SpriteName));
    }
}
