/*
 * Checks message boxes, toasts and the loading sign as a player meets them. A test asks Popups for
 * one, lets time pass with host.Run and then looks at nodes, positions and callbacks; some answer
 * a box with player.Tap. Boxes and toasts fade or glide, so several tests look both during a
 * movement and after it. The Area helpers turn a node into its box in the world, where a greater Y
 * is higher up.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class PopupManagerTests : GameTest
{
    [Theory]
    [InlineData(true, false, 0)] // waits for the end
    [InlineData(true, true, 1)]
    [InlineData(false, false, 1)]
    public void AMessageIsAnsweredAndGoes(bool playsEnd, bool instant, int calledAtClick)
    {
        var calls = 0;
        var box = Popups.AddMsgBoxOk(() => calls++, "The gate is shut.", "So be it", playsEnd, instant)!;
        Assert.Equal(("The gate is shut.", "So be it"), (box.PopupText!.Text, box.ConfirmButton!.Node.GetBelow<UILabel>()!.Text));
        host.Run(0.5f);
        player.Tap(box.ConfirmButton!.Node);
        Assert.Equal(calledAtClick, calls);
        player.Tap(box.ConfirmButton!.Node); // a second tap changes nothing
        host.Run(0.5f);
        // By now the delayed call has come and an early one has not been repeated, so the three
        // cases end alike, with one call and no box.
        Assert.Equal((1, false), (calls, box.Exists()));
    }

    [Fact]
    public void AMessageBoxIsAsHighAsWhatItSays()
    {
        var note = Popups.AddMsgBoxOk(null, "The gate is shut.")!;
        var question = Popups.AddMsgBoxOkCancel(null, null, string.Join('\n', Enumerable.Repeat("Open the gate?", 16)), currencyType: CurrencyType.PT_DIAMOND, currencyAmount: 5)!;
        host.Run(0.5f);
        Assert.InRange(Area(note.Window!).Height, 240, 300);
        var (window, text, price, button) = (Area(question.Window!), Area(question.PopupText!.Node), Area(question.currencyObj!), Area(question.AcceptButton!.Node));
        // Y grows upwards, so this reads from top to bottom: window edge, text, price, button,
        // window edge. Sixteen lines of text have to make the window grow rather than run over the
        // price.
        Assert.True(window.Top > text.Top && text.Bottom > price.Top && price.Bottom > button.Top && button.Bottom > window.Bottom, $"{window} {text} {price} {button}");

        static Box Area(Node node) => node.WorldPlacement.Bounds(node.Get<UIWidget>()!.Area);
    }

    [Fact]
    public void AToastGivesWayToTheNext()
    {
        var faded = new List<string>();
        var first = Popups.AddToastMsg(() => faded.Add("first"), "One")!;
        Assert.Null(Popups.AddToastMsg(() => faded.Add("again"), "One"));
        var second = Popups.AddToastMsg(() => faded.Add("second"), "Two", PopupManager.ToastMsgLocationType.BOTTOM, 1)!;
        Assert.Equal((false, "Two", -300), (first.Exists(), second.GetText(), second.Node.Position.Y));
        Popups.BlockCreatePopup = true;
        Assert.Null(Popups.AddToastMsg(null, "Three"));
        host.Run(1.4f);
        Assert.Equal((true, 1), (second.Exists(), second.Node.Get<UIPanel>()!.Alpha));
        host.Run(1);
        Assert.False(second.Exists());
        // The first toast was replaced and the second "One" was refused with null, and neither
        // calls back. The toast that faded by itself does.
        Assert.Equal(["second"], faded);
    }

    [Fact]
    public void NewsOfWhichThereAreSeveralGlideUpButNotOffALyingScreen()
    {
        host.Screen.IsLandscape = true;
        var oldest = Add();
        var before = oldest.Node.WorldPosition.Y;
        Add();
        // Add lets 0.1 seconds pass, so the oldest toast is caught on its way; 0.2 seconds later
        // it has gone the full 104. Two more toasts would bring it to 312 if the top of the lying
        // screen didn't hold it back.
        Assert.InRange(oldest.Node.WorldPosition.Y - before, 30, 100);
        host.Run(0.2f);
        Assert.Equal(104, oldest.Node.WorldPosition.Y - before, 0.1f);
        Add();
        Add();
        host.Run(0.2f);
        Assert.InRange(oldest.Node.WorldPosition.Y, 0, host.Screen.Area.Top - 48);

        GenericToast Add()
        {
            var toast = Popups.AddToastMsgType2(null, "News")!;
            host.Run(0.1f);
            return toast;
        }
    }

    [Theory]
    [InlineData(false, false), InlineData(false, true), InlineData(true, false), InlineData(true, true)]
    public void AQuestionIsReadableInSpiteOfTheLastNews(bool isLying, bool isAskedFirst)
    {
        host.Screen.IsLandscape = isLying;
        if (isAskedFirst) Ask(); // the server has answered late
        Popups.AddToastMsg(null, "Bought");
        Popups.AddToastMsgType2(null, "Bought too");
        if (!isAskedFirst) Ask();
        host.Run(0.5f);
        var window = Area(BackButtonManager.Instant.GlobalPopups[0].Window!);
        // Sorted from the lower toast to the upper, so the check below reads upwards: window,
        // first toast, second toast, screen edge. Whether the question or the news came first must
        // make no difference.
        var news = host.GlobalRoot.GetAllBelow<GenericToast>().Select(toast => Area(toast.Node)).OrderBy(area => area.Top).ToList();
        Assert.True(window.Top < news[0].Bottom && news[0].Top <= news[1].Bottom && news[1].Top <= host.Screen.Area.Top, $"{window} {news[0]} {news[1]}");
        Assert.Null(Popups.AddToastMsg(null, "Bought too")); // it would fade in again with each tap

        player.Tap("Yes");
        host.Run(0.2f);
        // A refused toast would give null here, which differs from 0 and fails the test.
        Assert.Equal(0, Popups.AddToastMsg(null, "Bought too")?.Node.Position.Y); // once more

        Ask();
        Assert.Equal(-300, Popups.AddToastMsg(null, "Copied", PopupManager.ToastMsgLocationType.BOTTOM)?.Node.Position.Y); // below the question

        static void Ask() => Popups.AddMsgBoxOkCancel(null, null, "One more?", "Yes", "No");
        static Box Area(Node node) => node.WorldPlacement.Bounds(node.Get<UIWidget>()!.Area);
    }

    [Fact]
    public void TheGameGrowsDarkBehindAMessage()
    {
        var ground = Popups.AddMsgBoxOk(null, "The gate is shut.")!.BGsprite!;
        host.Step();
        Assert.InRange(ground.Alpha, 0, 0.2f);
        host.Run(0.26f);
        Assert.Equal(0.85f, ground.Alpha, 0.001f);
    }

    [Fact]
    public void AQuickAnswerNeverShowsThatTheGameWaits()
    {
        // For two seconds touches are blocked though no sign shows; then the sign comes up and,
        // with isBlockTouch false, the block is lifted. SetLoading(true) turns both on at once,
        // with no time run in between.
        Popups.SetLoadingWithDelay(2, isBlockTouch: false);
        var sign = Screens.GetItem<UI_PopupLoading>(UI_TYPE.UI_POPUP_LOADING)!;
        host.Run(1.9f);
        Assert.Equal((false, true), (sign.LoadingGO!.IsActive, sign.BlockTouchGO!.IsActive));
        host.Run(0.2f);
        Assert.Equal((true, false), (sign.LoadingGO.IsActive, sign.BlockTouchGO.IsActive));
        Popups.SetLoading(false);
        Popups.SetLoading(true);
        Assert.Equal((true, true), (sign.LoadingGO.IsActive, sign.BlockTouchGO.IsActive));
    }

    [Fact]
    public void ToastsLieAboveLaterMessageBoxes()
    {
        var toast = Popups.AddToastMsg(null, "News")!;
        Popups.AddMsgBoxOk(null, "A question");
        host.Run(0.5f);
        var place = toast.Node.WorldPosition;
        // What is drawn on top may be a node inside the toast, so its path has to begin with the
        // toast's rather than equal it.
        Assert.StartsWith(toast.Node.Path, host.Picture.At(new(place.X, place.Y), _ => true)!.Node.Path);
    }
}
