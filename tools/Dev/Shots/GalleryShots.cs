/*
 * Builds the layouts under Gallery/ straight on the scene root, without a lobby, and brings their
 * pieces into states worth a look. Apart from Touch, the shots get their node from Show and then
 * set marks, grades, prices, list positions or bars by hand. Touch adds Cells instead, whose
 * coroutine builds one piece in one state, waits CellSeconds and goes on to the next. The shot's
 * timing has to keep step with that coroutine, because nothing else ties a picture to its cell.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>
/// The standard pieces of layouts, a family a picture, with their longest texts and largest amounts: whoever changes
/// one looks here first.
/// </summary>
static class GalleryShots
{
    /// <summary>
    /// Shared by the coroutine in Cells and the timing of Touch. Pictures start half a cell in, at
    /// 0.1, and follow every 0.2, so that each falls in the middle of its cell and not on a change.
    /// </summary>
    const float CellSeconds = 0.2f;

    [Shot("gallery-texts")]
    static void Texts(Host host) => Show(host, "Texts");

    [Shot("gallery-frames")]
    static void Frames(Host host)
    {
        var cards = Show(host, "Frames").Find("Cards")!;
        // A mark's name occurs twice in its path, as in "Lock/Marks/Lock": first the card in the
        // row, then the mark on it. Every row must have all four.
        foreach (var mark in (string[])["Lock", "Worn", "New", "Chosen"])
            foreach (var row in cards.Children) row.Find($"{mark}/Marks/{mark}").Show();
    }

    [Shot("gallery-bars", Height = 480)]
    static void Bars(Host host) => Show(host, "Bars");

    [Shot("gallery-goods")]
    static void Goods(Host host) => Show(host, "Goods");

    [Shot("gallery-choices", After = 0.5f)]
    static void Choices(Host host)
    {
        var main = Show(host, "Choices").Find("Main")!;
        // Grades are dealt out in order, first to the large faces and then to the small ones. Zip
        // stops at the shorter side, so a face beyond the eleventh would keep the look of its
        // layout.
        foreach (var (face, grade) in main.Find("Faces")!.Children.Concat(main.Find("Small")!.Children).Zip([1, 2, 3, 4, 5, 1, 5, 6, 7, 8, 4]))
        {
            face.Get<UICharIconBGController>()!.SetImage(grade);
            face.GetBelow<GradeManager>()!.SetGrade_byGridTable(grade);
        }
        foreach (var levels in main.GetAllBelow<UILevelUpButtonContoller>())
        {
            // The controllers are opened before they get their data. The guide is on just for
            // those with a single button, so that both looks are in the picture.
            levels.SetOpen(true, serialID: 1);
            levels.SetButtonConData(activeGuide: levels.btnCons.Length == 1, new(10, new(14_500)), new(100, new(2_600_000)));
        }
        foreach (var row in (string[])["Prices", "Actions"])
        {
            var prices = main.Find(row)!.GetAllBelow<UIButtonLayoutController>();
            // Counted from the end: the last but one is switched off and the last shows its
            // maximum, so a row needs at least two buttons.
            prices[^2].SetBtnEnable(false);
            prices[^1].SetBtnMax();
        }
    }

    [Shot("gallery-lists", After = 0.5f)]
    static void Lists(Host host)
    {
        var lists = Show(host, "Lists");
        // A long list and an empty one are set up by the same call; "Open" is then scrolled by
        // 5000 to show it far from its start.
        foreach (var (name, count) in ((string, int)[])[("Long", 1000), ("Empty", 0), ("Open", 1000)])
            lists.Find<UIWrapContentController>(name)!.Reset(count);
        lists.Find<UIScrollView>("Open/View")!.JumpTo(5000);
        lists.Find<UIWrapContentController>("Waiting")!.ShowLoading();
        var several = lists.Find<UIWrapContentController>("Several")!;
        // The handler is set before Reset asks for items. Names count from one with two digits:
        // index 0 gives face-knight-01, and index 57, the last of 58, gives face-knight-58.
        several.SetOnItemUpdate<UICharIconBGController>((face, index) => face.Node.Find<UISprite>("Icon").SetSprite($"face-knight-{index + 1:00}"));
        several.Reset(58);
        several.ResetPositionImmediaely(57);
    }

    /// <summary>Buttons at rest and charging, bars on their way, and a knight whom the player turns.</summary>
    [Shot("gallery-motion", After = 0.1f, Frames = 6, Every = 0.4f, Height = 480)]
    static void Motion(Host host)
    {
        var widgets = Show(host, "Motion").Get<UICollection>()!;
        foreach (var button in (string[])["Rests", "Charges"]) widgets.GetUIComponent<UICooltimeButtonController>(button)!.StartCoolTime(2);
        widgets.GetUIComponent<AnimSlideBar>("Fills")!.SetTarget(90);
        widgets.GetUIComponent<AnimSlideBar>("Empties")!.SetTarget(0);
        // The pointer must be in place before the press, since the press takes hold of whatever
        // lies there. Drags then moves it on while it is held.
        host.Input.Move(new(200, 0));
        host.Input.Press();
        widgets.GetUIGameObject("Knight")!.Add<Drags>();
    }

    /// <summary>A finger on its way to the left.</summary>
    sealed class Drags : Component
    {
        /// <summary>
        /// A step of 2 a frame, so the distance covered depends on the number of frames run.
        /// </summary>
        protected override void OnFrame() => Host.Input.Move(Host.Input.Pointer + new Vec2(-2, 0));
    }

    /// <summary>Whatever can be pressed, a line each: at rest, under the pointer, pressed, off, and with the longest text.</summary>
    [Shot("gallery-touch", After = CellSeconds / 2, Every = CellSeconds, Frames = 80, Width = 380, Height = 128)]
    static void Touch(Host host) => new Node("Cells", host.SceneRoot).Add<Cells>();

    static Node Show(Host host, string name) => LayoutShots.Build(host, $"Gallery/{name}", host.SceneRoot);

    /// <summary>There is one pointer, so that each state has its own moment.</summary>
    sealed class Cells : Component
    {
        const string Long = "Improve equipment";

        /// <summary>
        /// Sixteen pieces in five states make the 80 frames that Touch asks for; a new line here
        /// needs five more there. TEXT is replaced in Build, and pieces without it look the same in
        /// states 0 and 4.
        /// </summary>
        static readonly string[] Pieces =
        [
            "button - gold TEXT", "button - green TEXT", "button - violet TEXT", "button - violet icon=medal TEXT", "button - violet 176x72 TEXT",
            "price-button - gold price=999.99aa TEXT", "price-button - green price=60 icon=diamond TEXT", "buy-button - price=999.99aa TEXT",
            "round-button - mail count=3", "close-button -",
            "switch - TEXT", "check-box - 280x72 TEXT", "tab - 196x72 TEXT", "popup-tab - 196x72 TEXT", "main-tab - shop TEXT", "text-box - 340x72 hint=183002",
        ];

        protected override void OnStarted() => Run(Show());

        IEnumerator<Wait> Show()
        {
            // States run within a piece, so frame number piece * 5 + state, counted from zero,
            // shows that pair: the "switch" at place 10 begins at frame 50.
            foreach (var piece in Pieces)
                for (var state = 0; state < 5; state++)
                {
                    Build(piece, state);
                    yield return Wait.Seconds(CellSeconds);
                }
        }

        void Build(string piece, int state)
        {
            // Undoes the cell before: its node goes, a press left from state 2 is let go, and the
            // pointer moves far outside the picture, which is 128 high. Without this a press or a
            // hover would carry over into the next cell.
            Node.DestroyChildren();
            Host.Input.Release();
            Host.Input.Move(new(0, 600));
            // The state is part of the name, so that each of the 80 layouts is registered under a
            // path of its own.
            var path = $"{piece} {state}";
            // For "tab - 196x72 TEXT", state 4 gives the long text in quotes and the other states
            // give "Level up" in quotes.
            var line = piece.Replace("TEXT", state == 4 ? $"\"{Long}\"" : "\"Level up\"");
            Host.Layouts.Register(path, $"sprite Ground panel 720x300\n  {line}");
            // The layout's root is the ground panel; its first child is the piece itself, which
            // the states below act on.
            var node = Host.Layouts.Find(path)!.Build(Node).Children[0];
            // State 2 needs both steps in this order: the pointer goes over the piece first and
            // then presses.
            if (state is 1 or 2) Host.Input.Move(new(0, 0));
            if (state == 2) Host.Input.Press();
            // States 0, 1, 2 and 4 are done here. State 3 switches the button off and, where there
            // is a toggle, turns it on, which shows a piece that is on and disabled at once.
            if (state != 3) return;
            node.Get<UIButton>().SetEnabled(false);
            if (node.Get<UIToggle>() is { } toggle) toggle.Value = true;
        }
    }
}
