/*
 * Feeds keys, typed text, input-method composition and taps to a host, then reads what a text
 * field made of them. The constructor puts one field at the scene root and writes its submissions
 * into a list, to which some tests add focus changes and clicks so that their order can be
 * checked. xunit builds a new instance for each case, so no text, focus or clipboard step is
 * shared through these fields. Keys and Type end with a frame; tests that call host.Input directly
 * choose themselves when a frame runs.
 */
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class TextFieldTests : IDisposable
{
    readonly Host host = new();
    readonly Player player;
    readonly UITextField field;
    readonly List<string> told = [];

    public TextFieldTests()
    {
        player = new(host);
        field = new Node("field", host.SceneRoot).Add<UITextField>();
        (field.Width, field.Height, field.Label.Width) = (300, 60, 270);
        field.Submitted.Add(() => told.Add("submitted " + field.Text));
        host.Step();
    }

    public void Dispose() => host.Dispose();

    /// <summary>Presses keys one after another; "Control+A" holds the first one.</summary>
    void Keys(string keys)
    {
        // The whole sequence goes in before the single step below, so a press has to count even
        // though its key is up again when the frame runs. In "Shift+Tab End", Shift goes down
        // before Tab, and both are up before End.
        foreach (var chord in keys.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = chord.Split('+').Select(Enum.Parse<Key>).ToList();
            parts.ForEach(host.Input.KeyDown);
            parts.ForEach(host.Input.KeyUp);
        }
        host.Step();
    }

    void Type(string text)
    {
        host.Input.Type(text);
        host.Step();
    }

    /// <summary>
    /// After End the caret stands behind "e". "Left Left" moves it between "c" and "d", so X gives
    /// "abcXde". With a marked range, Left goes to the start of the range, X replaces it, and
    /// pasting nothing leaves it marked and unchanged.
    /// </summary>
    [Theory]
    [InlineData("Left Left", "abcXde")]
    [InlineData("Home Delete", "Xbcde")]
    [InlineData("Left Backspace", "abcXe")]
    [InlineData("Home Shift+Right Shift+Right", "Xcde")]
    [InlineData("Shift+Home", "X")]
    [InlineData("Control+A Left", "Xabcde")]
    [InlineData("Control+V Control+A Control+V Left", "Xabcde")] // nothing was copied
    [InlineData("Control+A Control+X Control+V Control+V", "abcdeabcdeX")]
    public void EditsAsKeysTell(string keys, string expected)
    {
        field.Text = "abcde";
        field.Focus();
        Keys("End " + keys);
        Type("X");
        Assert.Equal(expected, field.Text);
    }

    /// <summary>
    /// Control with A marks all, so the letter that comes with it is dropped and the later X
    /// replaces everything. With Alt held as well it is no command: nothing is marked and "ą" is
    /// written at the end.
    /// </summary>
    [Theory]
    [InlineData("Control A", "ф", "X")]         // a Russian keyboard writes all the same
    [InlineData("Control Alt A", "ą", "abcdeąX")] // on Windows that is AltGr, which Polish letters need
    public void ACommandWritesNothing(string held, string letter, string expected)
    {
        field.Text = "abcde";
        field.Focus();
        var keys = held.Split(' ').Select(Enum.Parse<Key>).ToList();
        keys.ForEach(host.Input.KeyDown);
        // The letter has to arrive while the keys are still held, because only that decides
        // whether it belongs to a command.
        Type(letter);
        keys.ForEach(host.Input.KeyUp);
        Type("X");
        Assert.Equal(expected, field.Text);
    }

    /// <summary>
    /// Text that ends a composition is written even with Control down, unlike a plain letter. In
    /// the second half Control and A are pressed during a composition: had that marked all, the
    /// late "한" would have replaced "é".
    /// </summary>
    [Fact]
    public void AnInputMethodWritesWhileControlIsHeld()
    {
        field.Focus();
        host.Input.KeyDown(Key.Control); // with Shift and U it begins the number of a letter
        host.Input.Compose("ue9", 3);
        // An empty composition followed by typed text is how a finished syllable is delivered
        // throughout these tests.
        host.Input.Compose("");
        Type("é");
        host.Input.KeyUp(Key.Control);
        host.Input.Compose("한", 1);
        host.Input.KeyDown(Key.Control);
        host.Input.KeyDown(Key.A);
        host.Input.Compose("");
        Type("한");
        Assert.Equal("é한", field.Text);
    }

    /// <summary>
    /// The line break becomes a space, so the first text fills all eight places and "hi" finds
    /// none. After Backspace seven are taken; the emoji would make nine and is dropped whole, as
    /// half a surrogate pair is no letter.
    /// </summary>
    [Fact]
    public void TakesNoMoreThanTheLimit()
    {
        field.CharacterLimit = 8;
        field.Focus();
        Type("abc\ndefg");
        Type("hi");
        Assert.Equal("abc defg", field.Text);
        Keys("Backspace");
        Type("😀");      // two units, one of which would fit
        Assert.Equal("abc def", field.Text);
    }

    /// <summary>
    /// Both Return and the loss of focus could submit here, yet only one submission may come, and
    /// it comes after the focus handlers have heard "done".
    /// </summary>
    [Fact]
    public void ReturnSubmitsOnceAndLeavesTheField()
    {
        field.SubmitsOnLeave = true;
        field.FocusChanged.Add(has => told.Add(has ? "writing" : "done"));
        field.Focus();
        Type("65");
        Keys("Enter");
        Assert.Equal(["writing", "done", "submitted 65"], told);
        Assert.False(field.IsFocused);
    }

    [Fact]
    public void TabLeadsToTheNextFieldAndBackAndReturnToTheNextLine()
    {
        // Tab marks the whole sample, so the next typing replaces it. Only field.Next is set, yet
        // Shift+Tab finds the way back. Return in this wrapping field, which is given no Next,
        // keeps the focus and leaves a space in the text.
        var next = new Node("next", host.SceneRoot).Add<UITextField>();
        (next.Text, next.Label.Wrap, field.Next) = ("a sample", true, next);
        field.Focus();
        host.Input.Compose("밤", 1);
        Keys("Tab");
        // The focus is already in the other field, but the syllable was begun in the first one and
        // must stay there once, neither lost nor doubled.
        Type("밤"); // delivered late
        Type("Raid at eight.");
        Keys("Enter");
        Type("Bring a rune.");
        Keys("Shift+Tab End");
        Type("!");
        Assert.Equal(("밤!", "Raid at eight. Bring a rune."), (field.Text, next.Text));
    }

    /// <summary>
    /// Repeated presses without a release count as one Return, even if the focus changes between
    /// them. Otherwise the refocused field would submit three times, and in the second half the
    /// repeats would run on from sample to last or overwrite the marked sample.
    /// </summary>
    [Fact]
    public void AReturnThatIsHeldALittleLongMeansOneLine()
    {
        field.Submitted.Add(field.Focus); // as a chat does
        field.Focus();
        Hold();
        Assert.Equal(["submitted "], told);

        var (sample, last) = (new Node("sample", host.SceneRoot).Add<UITextField>(), new Node("last", host.SceneRoot).Add<UITextField>());
        (field.Next, sample.Next, sample.Text, sample.Label.Wrap) = (sample, last, "a sample", true);
        Hold();
        Assert.True(sample.IsFocused);
        Keys("Enter"); // it says what he would have said
        Assert.Equal((true, "a sample"), (last.IsFocused, sample.Text));

        // Three presses with a frame after each and one release at the end, as a keyboard repeats
        // a held key.
        void Hold()
        {
            for (var i = 0; i < 3; i++)
            {
                host.Input.KeyDown(Key.Enter);
                host.Step();
            }
            host.Input.KeyUp(Key.Enter);
        }
    }

    /// <summary>Some players double-click all buttons. The second click means nothing, so it takes no keyboard away either.</summary>
    [Fact]
    public void AFieldThatADoubleClickHasOpenedIsWrittenInto()
    {
        var button = player.Box("button", 0, 200, 100, 50).Add<UIButton>();
        // The window is centred on the button and larger than it, so the second tap hits the
        // window instead of the button. It is hidden until the first click, and Find has to reach
        // it while it is hidden.
        player.Box("window", 0, 200, 400, 400, field.Node.Parent).Add<TapListener>().Node.SetActive(false);
        button.Clicked.Add(() =>
        {
            host.SceneRoot.Find("window")!.Show();
            field.Focus();
        });
        player.Tap(0, 200);
        player.Tap(0, 200);
        Type("Owls");
        Assert.Equal("Owls", field.Text);
    }

    /// <summary>
    /// The tap on the button takes the focus away, and the click handler may already need the
    /// submitted text. The unfinished syllable counts as written, so the submission holds all
    /// three.
    /// </summary>
    [Fact]
    public void LeavingSubmitsBeforeTheClickThatCausedIt()
    {
        field.SubmitsOnLeave = true;
        var button = new Node("button", host.SceneRoot) { Position = new(0, 200) }.Add<UIButton>();
        (button.Node.Add<UISprite>().Width, button.Node.Get<UISprite>()!.Height) = (100, 50);
        button.Clicked.Add(() => told.Add("clicked"));
        player.Tap(0, 0);
        Type("김철");
        host.Input.Compose("수", 1);      // the last syllable isn't finished yet
        player.Tap(0, 200);
        Assert.Equal(["submitted 김철수", "clicked"], told);
    }

    /// <summary>
    /// "~" composes what follows it, a lone "~" clears the composition, "_" is a space, and
    /// anything else is delivered as text. In "~각 가 ~가" the composed syllable gives up its last
    /// letter: "가" is delivered and a new "가" is composed, which makes "가가".
    /// </summary>
    [Theory]
    [InlineData("~한 한 ~글", "한글")]             // each syllable is delivered when the next begins
    [InlineData("~각 가 ~가", "가가")]             // its last letter may move on to the next one
    [InlineData("~한 _ ~ 한 ~글", "한 글")]        // Linux: the space comes first
    [InlineData("~한 한 _ ~글", "한 글")]          // elsewhere: the syllable does
    public void PutsSyllablesTogether(string events, string expected)
    {
        field.Focus();
        foreach (var what in events.Split(' '))
            if (what[0] == '~') host.Input.Compose(what[1..], what.Length - 1);
            else host.Input.Type(what.Replace('_', ' '));
        host.Step();
        // The label shows the text together with the unfinished syllable, and Return then submits
        // that syllable too.
        Assert.Equal(expected, field.Label.Text);
        Keys("Enter");
        Assert.Equal(["submitted " + expected], told);
    }

    /// <summary>The input method delivers it later, when the caret is elsewhere or another field has the keyboard.</summary>
    [Fact]
    public void AnUnfinishedSyllableStaysWhereItWasWritten()
    {
        // "나" is delivered after the tap has moved the caret to the start, yet goes behind "가".
        // "다" is composed at the start and delivered when the other field has the focus, yet lands
        // in the first, which gives "다가나".
        var next = new Node("next", host.SceneRoot) { Position = new(0, 200) }.Add<UITextField>();
        (next.Width, next.Height) = (300, 60);
        player.Tap(0, 0);
        Type("가");
        host.Input.Compose("나", 1);
        host.Run(1); // or it would be a double click, which marks a word
        player.Tap(-130, 0);
        host.Input.Compose("");
        Type("나");
        host.Input.Compose("다", 1);
        player.Tap(0, 200);
        host.Input.Compose("");
        Type("다");
        Assert.Equal(("다가나", ""), (field.Text, next.Text));
    }

    /// <summary>
    /// The placeholder is seen only in the label, never in Text, and focus alone doesn't remove it.
    /// Typed brackets are shown as eight letters and not taken for a colour mark, and Escape keeps
    /// what was written.
    /// </summary>
    [Fact]
    public void ShowsThePlaceholderUntilSomethingIsWritten()
    {
        field.Placeholder = "Your name";
        Assert.Equal("Your name", field.Label.Text);
        Assert.Equal("", field.Text);
        field.Focus();
        Assert.Equal("Your name", field.Label.Text);
        Type("[ff0000]");
        Keys("Escape");
        Assert.Equal("[ff0000]", field.Label.Text);
        Assert.Equal(8, field.Label.LetterCount);
    }

    /// <summary>
    /// A word keeps its apostrophe but not the comma behind it, and an emoji with its skin tone is
    /// marked as one letter. A double click behind trailing spaces marks nothing, so X is added at
    /// the end.
    /// </summary>
    [Theory]
    [InlineData("We raid tonight", -130, 2, "X raid tonight")]
    [InlineData("We don't, alas.", -80, 2, "We X, alas.")]
    [InlineData("Who stays? 👍🏽", 130, 2, "Who stays? X")]
    [InlineData("Who stays   ", 130, 2, "Who stays   X")]
    [InlineData("", 0, 2, "X")]
    [InlineData("The quick brown fox jumps over the lazy dog", 0, 2, "The quick X fox jumps over the lazy dog")] // the line stays in its place
    [InlineData("We raid tonight", -130, 3, "X")]
    public void ADoubleClickMarksAWordAndAThirdAll(string text, float x, int clicks, string expected)
    {
        field.Text = text;
        for (var i = 0; i < clicks; i++) player.Tap(x, 0);
        Type("X");
        Assert.Equal(expected, field.Text);
    }

    /// <summary>
    /// While writing, the label holds only the part of the line around the caret that fits into its
    /// 270, so a tap has to be translated from the visible part to a place in the whole text.
    /// </summary>
    [Fact]
    public void ALongLineFollowsTheCaret()
    {
        field.Focus();
        Type("The quick brown fox jumps over the lazy dog");
        Assert.EndsWith("dog", field.Label.Text);
        Assert.True(field.Label.TextSize.X <= 270 && !field.Label.IsCut);
        Keys("Home");
        Assert.StartsWith("The", field.Label.Text);
        player.Tap(-130, 0);
        Type("X");
        Assert.StartsWith("XThe", field.Text);
        Keys("End Escape");
        host.Run(1);       // or it would be a double click, which marks a word
        player.Tap(-130, 0); // now the start of the line is in view again
        Type("Y");
        Assert.StartsWith("YXThe", field.Text);
    }
}
