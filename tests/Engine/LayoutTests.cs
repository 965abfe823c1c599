/*
 * Checks how layout texts become trees of nodes: where boxes land, how pieces are filled in, how
 * fields and methods of a component are bound, and what is reported when a text is wrong. Build
 * registers a text under one fixed path and builds it below the scene root, so that tests can look
 * nodes up by path and fault messages can name file and line. Faults don't throw; they gather in
 * host.Layouts.Faults, which a test must read for itself. LayoutTestScreen is the component whose
 * members the texts refer to by name.
 */
using System.Text.RegularExpressions;
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

/// <summary>A screen as the game would write it, filled by its layout.</summary>
public class LayoutTestScreen : Component
{
    public class Tab
    {
        public UIWidget? face;
        public Node? badge;
    }

    public UILabel? titleLabel;
    /// <summary>
    /// No layout here names it, so the layout check has to report it.
    /// </summary>
    public UISprite? missing;
    /// <summary>
    /// Starts empty, so binding to tabs[1].face has to lengthen the array and make the Tab as well.
    /// </summary>
    public Tab[] tabs = [];
    UISprite? mIcon;
    public UISprite? Icon => mIcon;
    public Key Key { get; set; }
    public bool NotUseBgTouch { get; set; }
    /// <summary>
    /// Refuses every value, so that a setter which throws turns up as a fault of the layout.
    /// </summary>
    public int Mood { get => 0; set => throw new ArgumentException("only good moods"); }
    public int Presses;
    public float Delay;
    public UILabel? caption;
    public UISprite?[] stars = [];
    public bool WasBoundWhenCreated;

    /// <summary>
    /// Found by its name through clicked=OnPress, though it is private.
    /// </summary>
    void OnPress() => Presses++;
    protected override void OnCreated() => WasBoundWhenCreated = titleLabel != null;
}

public class LayoutTests : IDisposable
{
    readonly Host host = new();

    public LayoutTests()
    {
        // Makes the components of this assembly known by name; without it +LayoutTestScreen would
        // be a fault.
        host.Layouts.AddComponents(typeof(LayoutTests).Assembly);
        host.AddSprite("coin", 64, 48);
    }

    public void Dispose() => host.Dispose();

    Node Build(string text)
    {
        // The root takes its name from this path when the text gives it none, hence "Test".
        host.Layouts.Register("GUI/Test.prefab", text);
        return host.Layouts.Find("GUI/Test.prefab")!.Build(host.SceneRoot);
    }

    [Fact]
    public void PlacesBoxesAsTheirAuthorMeasuresThem()
    {
        var root = Build("""
            node - 720x1440
              node a 100x50 20,10
              node b 100x50 r20,b10
              node c 100x50 c+5,c-5
              node d *-40x* 20,0
                node e *x40 0,0
              sprite f coin m100,m200
              row g 360x50 gap=20 pad=10,0
                node one *x50
                node two *x50
                node three *x50 hidden
            """);
        Assert.Equal("Test", root.Name);
        // Positions are those of the centre, counted from the middle of the parent with y upwards,
        // whereas the text counts from the top left: x = -360 + 20 + 50, y = 720 - 10 - 25.
        Assert.Equal(new Vec3(-290, 685), root.Find("a")!.Position);
        // r and b count from the right and bottom edges: 360 - 20 - 50 and -(720 - 10 - 25).
        Assert.Equal(new Vec3(290, -685), root.Find("b")!.Position);
        Assert.Equal(new Vec3(5, 5), root.Find("c")!.Position);
        // A * is the size of the parent, so *-40 gives 720 - 40.
        Assert.Equal(680, root.Find<UIWidget>("d/e")!.Width);
        Assert.Equal(new Vec3(0, 700), root.Find("d/e")!.Position);
        // m places the middle rather than the edge: -360 + 100 and 720 - 200.
        Assert.Equal(new Vec3(-260, 520), root.Find("f")!.Position);
        // The hidden node takes no share: 360 less 2 * 10 of padding and one gap of 20 leaves 320
        // for two.
        Assert.Equal([160, 160], root.Find("g")!.Children.Take(2).Select(c => c.Get<UIWidget>()!.Width));
        Assert.Equal((64, 48), (root.Find<UISprite>("f")!.Width, root.Find<UISprite>("f")!.Height));
        Assert.Empty(host.Layouts.Faults);
    }

    [Fact]
    public void PiecesTakeSettingsTextAndContent()
    {
        // A piece has values that its caller may replace, such as style=gold; slot is where the
        // caller's own children go, and a let holds for what follows beside it, the content of the
        // slot included.
        host.Layouts.AddPieces("test.piece", """
            let ink=#ffffff
            piece words
              label - {text} colour={ink}
            piece button 300x80 style=gold icon=
              node - {size}
                sprite Face {style} *x*
                sprite Icon {icon} if={icon}
                words Label {text} fontSize=30
            piece paper 200x100
              node - {size}
                let ink=#000000
                node Inside *-20x*-20
                  slot
            """);
        host.AddSprite("gold");
        host.Texts.Set("ok", "All right");
        using var content = new TemporaryFolder();
        content.Write("GUI/Row.prefab", "node - 50x20\n  words Label \"row\"");
        host.Assets.Root = content.Path;
        var root = Build("""
            node -
              button plain "Go"
              paper sheet 400x100
                button rich 100x40 gold icon=coin @ok
                  node extra
                node row repeat=3
              GUI/Row -
            """);
        Assert.Empty(host.Layouts.Faults);
        Assert.Equal("Go", root.Find<UILabel>("plain/Label")!.Text);
        Assert.Equal(Colour.White, root.Find<UILabel>("plain/Label")!.Colour);
        // icon is empty by default, and if= leaves out the sprite then.
        Assert.Null(root.Find("plain/Icon"));
        var rich = root.Find("sheet/Inside/rich")!;
        Assert.Equal("All right", rich.Find<UILabel>("Label")!.Text);
        Assert.Equal(Colour.Black, rich.Find<UILabel>("Label")!.Colour); // dark ink on paper, though the caller wrote nothing about it
        Assert.Equal(100, rich.Find<UISprite>("Face")!.Width);
        Assert.NotNull(rich.Find("Icon"));
        Assert.NotNull(rich.Find("extra"));
        Assert.Equal(380, root.Find<UIWidget>("sheet/Inside")!.Width);
        Assert.NotNull(root.Find("sheet/Inside/row02"));
        Assert.Equal("row", root.Find<UILabel>("Row/Label")!.Text);     // a whole layout within another
    }

    [Fact]
    public void FillsTheFieldsOfItsClassBeforeAnyHookRuns()
    {
        // The first titleLabel stands deeper, under "before", and must lose to the one directly
        // below the screen though it comes earlier.
        var root = Build("""
            node - +LayoutTestScreen notUseBgTouch=yes delay=0.5 caption=ok
              node before
                label titleLabel "of something else"
              label titleLabel "Hello"
              sprite Star coin repeat=5 :stars
              sprite - coin :mIcon
              node one 10x10 :tabs[0].face
              node two 10x10 :tabs[1].face
                node dot :tabs[1].badge
              node ok 100x100
                label - "OK"
                + UIButton clicked=OnPress
                + TweenScale seconds=0.5
                + TweenAlpha seconds=2
            """);
        var screen = root.Get<LayoutTestScreen>()!;
        Assert.Empty(host.Layouts.Faults);
        Assert.True(screen.WasBoundWhenCreated);
        Assert.True(screen.NotUseBgTouch);
        Assert.Equal("Hello", screen.titleLabel!.Text);
        Assert.Equal("coin", screen.Icon!.SpriteName);
        Assert.Equal("dot", screen.tabs[1].badge!.Name);
        // caption=ok names a node, but the field wants a label, so the one inside that node is
        // taken.
        Assert.Equal((0.5f, "OK", 5), (screen.Delay, screen.caption!.Text, screen.stars.Length));
        root.Find<UIButton>("ok")!.Click();
        Assert.Equal(1, screen.Presses);
        Assert.Equal((0.5f, 2), (root.Find<TweenScale>("ok")!.Seconds, root.Find<TweenAlpha>("ok")!.Seconds));
    }

    [Fact]
    public void TextIsAsHighAsItsLinesAndGrowsAwayFromItsPlace()
    {
        var label = Build("""
            node - 400x400
              label long "Stands in front and guards the knight behind him." 200x- 10,20 wrap=yes
              label narrow "A sample that is far too long" 60x-
              label free "Sir Rowan" 280,m20
              label later "" 200x- 10,20 wrap=yes
            """).Find<UILabel>("long")!;
        Assert.Equal(24, label.ShownFontSize);
        // n lines are 28.8 n - 4.8 high, so this range allows three or four of them.
        Assert.InRange(label.Height, 60, 120);
        var top = label.Node.Position.Y + label.Area.Top;
        label.Text = "Short";
        // The top is 200 - 20 = 180 and stays there when the text shrinks to one line, so the
        // label grows downwards only.
        Assert.Equal((180, 180, 24), (top, label.Node.Position.Y + label.Area.Top, label.Height));
        // Built without text, yet placed alike: the position doesn't depend on what the label
        // first says.
        Assert.Equal(label.Node.Position.Y, label.Node.Parent!.Find<UILabel>("later")!.Node.Position.Y);

        var (narrow, free) = (label.Node.Parent!.Find<UILabel>("narrow")!, label.Node.Parent.Find<UILabel>("free")!);
        Assert.Equal(24, free.ShownFontSize);
        narrow.Text = "Hi";
        free.Text = "Sir Rowan of the nine hills";       // longer than its author thought
        Assert.Equal(24, narrow.ShownFontSize);
        // It starts 280 into a box of 400, so 120 are left and the longer name is fitted into
        // them.
        Assert.InRange(free.Width, 100, 120);
    }

    [Fact]
    public void FiguresStandInTheirBoxAndEffectsTakeNoRoom()
    {
        var root = Build("""
            column - 300x300
              figure Knight 100x200
              particles Sparks
              node Below 100x50
            """);
        Assert.Equal(-50, root.Find("Knight")!.Position.Y);   // the feet, 200 below the top
        // Below follows the figure at once: 150 - 200 - 25, with nothing taken by the particles.
        Assert.Equal(-75, root.Find("Below")!.Position.Y);
    }

    [Fact]
    public void ACopyIsMadeAnewFromTheTemplate()
    {
        var row = Build("""
            node - +LayoutTestScreen
              node row 300x80 hidden :tabs[0].badge
                label name "?"
            """).Find("row")!;
        row.Find<UILabel>("name")!.Text = "changed";
        var copy = row.Copy();
        // The copy has the text of the template, not the changed one, and is hidden as the
        // template says.
        Assert.Equal(("row", "?", false), (copy.Name, copy.Find<UILabel>("name")!.Text, copy.ActiveSelf));
        Assert.Same(row.Parent, copy.Parent);
        // The copy must not take over the field that its model was bound to.
        Assert.Same(row, row.Parent!.Get<LayoutTestScreen>()!.tabs[0].badge);
    }

    class Lamp : Component
    {
        public int Lit;
        protected override void OnEnabled() => Lit++;
    }

    [Fact]
    public void WhatCodeMakesHiddenIsNeverShown()
    {
        host.Layouts.Register("GUI/Lamp.prefab", parent => new Node("lamp", parent).Add<Lamp>().Node);
        // Hiding the node only after it was made would leave Lit at 1, so shown: false has to act
        // before Add runs its hooks.
        var lamp = host.Layouts.Find("GUI/Lamp.prefab")!.Build(host.SceneRoot, shown: false);
        Assert.Equal((0, false, 1), (lamp.Get<Lamp>()!.Lit, lamp.ActiveSelf, host.SceneRoot.Children.Count));
        Assert.Equal(1, lamp.Copy().Get<Lamp>()!.Lit);
    }

    /// <summary>
    /// Each line stands second in the layout; a fault within a piece is told at the line that uses
    /// the piece. .NET reads "nan" as a float, so the layout has to refuse it by itself.
    /// </summary>
    [Theory]
    [InlineData("sprite - coim", "GUI/Test.prefab:2: no sprite \"coim\"; did you mean \"coin\"?")]
    [InlineData("spirte - coin", "GUI/Test.prefab:2: nothing is called \"spirte\"; did you mean \"sprite\"?")]
    [InlineData("label - fontsise=20", "GUI/Test.prefab:2: UILabel can't set \"fontsise\"; did you mean \"fontSize\"?")]
    [InlineData("node a +UIButton cliked=Greet", "GUI/Test.prefab:2: UIButton, UIWidget can't set \"cliked\"; did you mean \"clicked\"?")]
    [InlineData("label - fontSize=big", "GUI/Test.prefab:2: fontSize takes a number, not \"big\"")]
    [InlineData("node a +LayoutTestScreen key=Escap", "GUI/Test.prefab:2: key takes a name of Key, not \"Escap\"; did you mean \"Escape\"?")]
    [InlineData("label - \"half", "GUI/Test.prefab:2: a quotation mark without its partner")]
    [InlineData("node a :nowhere", "GUI/Test.prefab:2: no class above has a field \"nowhere\" that takes UIWidget or Node")]
    [InlineData("node a +LayoutTestScreen +UIButton clicked=OnPres", "GUI/Test.prefab:2: no class above has a method OnPres() for clicked; did you mean \"OnPress\"?")]
    [InlineData("node a +UIButtom", "GUI/Test.prefab:2: no component \"UIButtom\"; did you mean \"UIButton\"?")]
    [InlineData("label - {colour}", "GUI/Test.prefab:2: nothing gives {colour} a value")]
    [InlineData("label - @hallo", "GUI/Test.prefab:2: no text \"hallo\"; did you mean \"hello\"?")]
    [InlineData("label - fontSize=nan", "GUI/Test.prefab:2: fontSize takes a number, not \"nan\"")]
    [InlineData("node a repeat=-1", "GUI/Test.prefab:2: repeat takes a whole number up to 1000, not \"-1\"")]
    [InlineData("sprite coin", "GUI/Test.prefab:2: \"coin\" is the name here; to show the sprite write \"- coin\"")]
    [InlineData("face - coim", "GUI/Test.prefab:2: no sprite \"coim\"; did you mean \"coin\"?")]      // given to a piece
    [InlineData("face - coin blue", "GUI/Test.prefab:2: \"blue\" says nothing about \"face\"")]
    [InlineData("face - pictur=coin", "GUI/Test.prefab:2: UISprite can't set \"pictur\"; did you mean \"picture\"?")]
    [InlineData("node a +LayoutTestScreen mood=3", "GUI/Test.prefab:2: LayoutTestScreen failed to take mood: only good moods")]
    [InlineData("slot", "GUI/Test.prefab:2: only a piece can have a slot")]
    [InlineData("let ink", "GUI/Test.prefab:2: let takes names with values, as in ink=#fffaf0")]
    [InlineData("  node a", "GUI/Test.prefab:3: stands 2 from the left, but line 2 beside it 4")]
    public void AFaultHasItsPlaceAndTheRestIsBuilt(string line, string fault)
    {
        host.Texts.Set("hello", "Hello");
        host.Layouts.AddPieces("test.piece", "piece face picture=\n  sprite - {picture}");
        var root = Build($"node -\n  {line}\n  node rest");
        Assert.Equal(fault, host.Layouts.Faults.First());
        Assert.NotNull(root.Find("rest"));
    }

    [Fact]
    public void APieceThatHoldsItselfEnds()
    {
        // It holds itself twice, so the nodes would double at each level; a generous limit on
        // depth alone wouldn't do, as 30 levels would already make a billion.
        host.Layouts.AddPieces("test.piece", "piece a\n  node -\n    a -\n    a -");
        Build("a -");
        Assert.Contains(host.Layouts.Faults, fault => fault.Contains("without end"));
    }

    [Fact]
    public void TheCheckSeesWhatAPlayerWouldStumbleOver()
    {
        host.Texts.Set("long", "far too much for so small a box");
        // Only registered, not built: LayoutCheck.Run goes through the registered layouts by
        // itself.
        host.Layouts.Register("GUI/Check.prefab", """
            node - 300x100 +LayoutTestScreen
              node titleLabel 100x40
                label - 60x- @long
              node small 300x40
                + UIButton
              node box 100x80
                label - "sticks out of its box" 220x- 0,0
              row crowd 100x80 gap=10
                node a 60x80 repeat=2
              scroll-view - 100x250 400,0
                node rows
                  + UIWrap rowSize=100
                  node row repeat=3
              node window 300x300 0,300
                + TapListener
                node cross 80x80
                  + UIButton
                  node picture 90x90
                node glitter 80x80
            """);
        // The lines are in the order of their text, so 13 comes before 1, as digits come before
        // the colon. The crowd is 2 * 60 + 10 = 130 wide. A window of 250 over rows of 100 can
        // show parts of four. The measured sizes at the ends of lines are cut off before
        // comparing.
        Assert.Equal(
        [
            "GUI/Check.prefab:13: the list repeats 3 rows, but needs 4 to fill its window",
            "GUI/Check.prefab:16: \"window\" takes the touches in the middle of \"cross\"",
            "GUI/Check.prefab:1: nothing fills LayoutTestScreen.caption",
            "GUI/Check.prefab:1: nothing fills LayoutTestScreen.missing",
            "GUI/Check.prefab:1: nothing fills LayoutTestScreen.stars",
            "GUI/Check.prefab:3: \"far too much for so small a box\" only fits",
            "GUI/Check.prefab:4: \"small\" is 40 high; what is pressed needs 72",
            "GUI/Check.prefab:7: \"sticks out of its box\" sticks out of \"box\"",
            "GUI/Check.prefab:8: what \"crowd\" holds is 130 wide, but there is room for 100",
        ], LayoutCheck.Run(host).Select(line => Regex.Replace(line, " (at size|by) [0-9.]+$", "")));
    }
}
