/*
 * Checks how a text label measures, colours, wraps, shrinks and draws its text, by setting
 * properties of one label and reading back its sizes. xUnit makes a new instance for each test
 * case, so each has its own host and label, and Dispose ends that host. Where colours or glyphs
 * matter, the test must call host.Picture.Draw first, which fills the shared draw list. The
 * expected heights rest on a font size of 24 and a step of 1.2 times that from line to line.
 */
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class LabelTests : IDisposable
{
    readonly Host host = new();
    readonly DrawList list = new();
    readonly UILabel label;

    public LabelTests() => label = new Node("label", host.SceneRoot).Add<UILabel>();

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData("gold 120", "[ffd24a]gold[-] [00ff0080]120", true)]
    [InlineData("한글 이름", "[ffd24a]한글[-] 이름", true)]
    [InlineData("[no] [12345] [gggggg]", "[no] [12345] [gggggg]", true)]     // other brackets are text
    [InlineData("[-]", "[-]", false)]                                        // a player may write this
    public void MeasuresWhatIsSeen(string seen, string written, bool markup)
    {
        // Measures the bare words as plain text first; the written text must then take exactly the
        // same room, so marks add neither width nor letters.
        label.Markup = false;
        var expected = label.Measure(seen);
        label.Markup = markup;
        label.Text = written;
        Assert.True(expected.X > 0);
        Assert.Equal(expected, label.TextSize);
        Assert.Equal(24, label.TextSize.Y);
        Assert.Equal(seen.Length, label.LetterCount);
    }

    [Fact]
    public void MarksColourLettersAndEndInTheOneBefore()
    {
        // Marks nest: [-] goes back to the colour before, so d is red again and e white, and the
        // one before f has nothing left to end.
        label.Text = "a[ff0000]b[00ff00]c[-]d[-]e[-]f";
        Assert.Equal(["ffffff", "ff0000", "00ff00", "ff0000", "ffffff", "ffffff"], Colours());
        label.Colour = Colour.FromRgb(0x0000ff);   // tints what isn't marked, without a new layout
        Assert.Equal(["0000ff", "ff0000", "00ff00", "ff0000", "0000ff", "0000ff"], Colours());
        label.Text = Markup.Literal("[ff0000]b");
        Assert.All(Colours(), colour => Assert.Equal("0000ff", colour));
    }

    /// <summary>In bold, where they would pass for more of the number most easily.</summary>
    [Theory]
    [InlineData("1.61h", true)]
    [InlineData("+3aa/12", true)]
    [InlineData("24.6a%", true)]
    [InlineData("12th", true)]
    [InlineData("3abc", false)]
    [InlineData("b2b2", false)]
    [InlineData("a l", false)]
    public void TheUnitOfANumberIsSetApart(string text, bool hasUnit)
    {
        (label.Bold, label.Text) = (true, text);
        // Markup sets the unit in narrower letters, so the same text gets wider once markup is
        // off; the 0.01 keeps rounding from passing as a difference.
        var width = label.TextSize.X;
        label.Markup = false; // of players' words nothing is
        Assert.Equal(hasUnit, width < label.TextSize.X - 0.01f);
    }

    /// <summary>Else it is a one.</summary>
    [Fact]
    public void AnLOfANumberHasItsOwnShape()
    {
        // An l straight after a digit must be as wide as ℓ, while the l after the blank stays a
        // plain letter, which the last comparison proves.
        label.Text = "1ℓ l";
        var width = label.TextSize.X;
        label.Text = "1l l";
        Assert.Equal(width, label.TextSize.X);
        label.Text = "1ℓ ℓ";
        Assert.NotEqual(width, label.TextSize.X);
    }

    [Theory]
    [InlineData("Call the knights of the second party back before their time?", 600, 2)]
    [InlineData("Leave for now?\nYour knights carry on without you, and will bring home all that they find.", 600, 3)]
    [InlineData("Incomprehensibilities", 120, 3)] // split words stay as they were
    public void CentredLinesAreAboutEquallyLong(string text, float width, int lines)
    {
        (label.Wrap, label.Overflow, label.Width, label.Text) = (true, TextOverflow.Grow, width, text);
        label.Align = TextAlign.Left;
        var before = label.TextSize;
        label.Align = TextAlign.Centre;
        // Emptied first so that the text is laid out anew while centred.
        label.Text = "";
        label.Text = text;
        // The first line is 24 high and each further one adds 28.8: a height of 52.8 gives (2.2 -
        // 1) / 1.2 + 1 = 2 lines.
        Assert.Equal((before.Y, lines), (label.TextSize.Y, (int)MathF.Round((before.Y / 24 - 1) / 1.2f) + 1));
        Assert.InRange(label.TextSize.X, 1, text.Contains(' ') ? before.X * 0.8f : before.X);
    }

    [Fact]
    public void FitsTheBoxInTheWayAsked()
    {
        const string Sentence = "The quick brown fox jumps over the lazy dog";
        (label.Text, label.Width, label.Height) = (Sentence, 200, 60);
        Assert.InRange(label.TextSize.X, 150, 200);
        Assert.True(label.ShownFontSize < 12);

        label.Wrap = true;
        Assert.True(label.TextSize.X <= 200 && label.TextSize.Y <= 60);
        Assert.InRange(label.ShownFontSize, 16, 23);

        label.Overflow = TextOverflow.Clamp;
        Assert.True(label.IsCut && label.TextSize.X <= 200 && label.TextSize.Y <= 60);
        Assert.Equal(24, label.ShownFontSize);

        label.Overflow = TextOverflow.Grow;
        Assert.False(label.IsCut);
        Assert.Equal(200, label.Width);
        Assert.True(label.Height > 60);

        // Two lines are 52.8 high, so the box ends below 60 and the rest of the sentence is cut.
        label.MaxLines = 2;
        Assert.True(label.IsCut && label.Height < 60);
        label.Text = "The quick brown fox";
        Assert.True(!label.IsCut && label.Height > 24);
        label.MaxLines = 0;

        label.Wrap = false;
        Assert.Equal(label.TextSize.X, label.Width);
        Assert.Equal(24, label.Height);

        // No size fits such a text; looking for one must end.
        (label.Wrap, label.Overflow, label.FontSize) = (true, TextOverflow.Shrink, float.NaN);
        Assert.InRange(label.ShownFontSize, 1, 24);
    }

    [Theory]
    [InlineData("one\n\ntwo\n", 4)]
    [InlineData("Donaudampfschifffahrtsgesellschaft", 3)]    // longer than the line: split
    [InlineData("", 0)]
    public void BreaksLines(string text, int lines)
    {
        (label.Text, label.Width, label.Wrap, label.Overflow) = (text, 190, true, TextOverflow.Grow);
        // n lines are 28.8 n - 4.8 high, as no gap follows the last: 110.4 gives 4, and a height
        // of 0 gives 0.17, which rounds to 0.
        Assert.Equal(lines, (int)MathF.Round((label.TextSize.Y + 24 * 0.2f) / (24 * 1.2f)));
    }

    [Fact]
    public void CountersAllocateNothing()
    {
        (label.Width, label.Outline) = (100, 2);
        // The first round lets glyphs and buffers settle for the same 2000 values, so the second
        // one measures only what a frame costs again and again.
        for (var i = 0; i < 2000; i++) Frame(i);
        Assert.Equal(0, Allocated.By(() =>
        {
            for (var i = 0; i < 2000; i++) Frame(i);
        }));

        void Frame(int value)
        {
            label.SetNumber(value, "n0");
            host.Picture.Draw(list);
        }
    }

    [Fact]
    public void KeepsItsLettersWhenTheGlyphPagesAreRenewed()
    {
        label.Text = "steady";
        var other = new Node("other", host.SceneRoot).Add<UILabel>();
        // Each size needs glyphs of its own, until the pages are full and must be renewed while
        // "steady" keeps its text.
        for (var size = 100; size < 190; size++)
        {
            (other.FontSize, other.Text) = (size, "filling pages: 0123456789 ABCDEFGH");
            host.Step();
            host.Picture.Draw(list);
        }
        Assert.True(host.Fonts.Glyphs.Version > 1);
        // Both labels draw from pages that are still alive, hence at most as many as the cache keeps.
        Assert.True(list.Quads > 30);
        Assert.InRange(list.Batches.Select(batch => batch.Texture).Distinct().Count(), 1, 3);
    }

    /// <summary>The font of Hangul has blanks in their place: a name with one would look like another's.</summary>
    [Fact]
    public void SyllablesThatNoFontDrawsAreSeenAsABox()
    {
        // U+FFFF is no character, so the font search must fall back to the box.
        var box = host.Fonts.Find('\uFFFF', false);
        Assert.Equal(box, host.Fonts.Find('갂', false));
        Assert.NotEqual(box, host.Fonts.Find('각', false));
    }

    [Fact]
    public void GrowingTextGetsNewGlyphsOnlyOnceItStandsStill()
    {
        label.Text = "Level up";
        host.Picture.Draw(list);
        var before = host.Fonts.Glyphs.Count;
        for (var i = 0; i < 20; i++) Show(0); // waits for its turn to grow
        for (var i = 0; i < 20; i++) Show(1 + i * 0.05f);
        Assert.Equal(before, host.Fonts.Glyphs.Count);
        for (var i = 0; i < 20; i++) Show(2);
        // At most one larger glyph joins each old one; more would mean that sizes in between were
        // kept as well.
        Assert.InRange(host.Fonts.Glyphs.Count, before + 1, 2 * before);

        void Show(float scale)
        {
            label.Node.Scale = new(scale, scale, 1);
            host.Step();
            // A fast screen shows the same frame more than once.
            host.Picture.Draw(list);
            host.Picture.Draw(list);
        }
    }

    List<string> Colours()
    {
        // Each letter is a quad of four vertices, so every fourth one gives its colour; alpha is
        // left out.
        host.Picture.Draw(list);
        return [.. Enumerable.Range(0, list.Quads).Select(i => list.Vertices[i * 4].Color).Select(c => $"{c.R:x2}{c.G:x2}{c.B:x2}")];
    }
}
