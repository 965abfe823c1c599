/*
 * Puts small SVG drawings and lists into a temporary content folder, runs ArtStep over it and
 * checks the sprites that a Host then finds. Draw writes the sources, BuildAndLoad builds them and
 * returns the mistakes of the build, and Load points the host at the result; what goes wrong
 * later, while atlases are read, arrives in the log instead. Pixels are read only on request, so
 * tests of them call Want and then WaitForPages before they look at IsReady. Xunit makes a new
 * instance for each test case, so folder, host and log are not shared between cases.
 */
using Hourgate.Content;
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Content;

/// <summary>From drawings to the sprites that the game finds.</summary>
public class ArtTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly Host host = new();
    /// <summary>
    /// Only what the host writes. Mistakes of the build are returned by BuildAndLoad and are not
    /// looked for here.
    /// </summary>
    readonly List<string> log = [];

    public ArtTests() => host.Log.Written += (_, text) => log.Add(text);

    public void Dispose()
    {
        // The host goes first, since its assets are read from the folder that is deleted next.
        host.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void ADrawingBecomesASpriteInItsOwnUnits()
    {
        // The four numbers differ, and so do width and height, so that a mixed-up order would
        // show.
        Draw("button", "data-slice=\"4 3 2 1\" viewBox=\"0 0 40 20\"", "<rect width=\"40\" height=\"20\" fill=\"#f00\"/>");
        Assert.Empty(BuildAndLoad());
        var button = host.Sprites.Find("button")!;
        Assert.Equal((40, 20), (button.Width, button.Height));
        Assert.Equal(Box.Around(40, 20), button.Area);
        Assert.Equal(new Borders(4, 3, 2, 1), button.Borders);
    }

    /// <summary>
    /// Groups keep their place relative to the middle of the whole drawing, with y upwards. The
    /// left dot covers x 10 to 20 and y 20 to 30 of 100; from the middle at 50 that is -40 to -30
    /// and 20 to 30, and the margin makes it -41, 19, -29, 31.
    /// </summary>
    [Fact]
    public void GroupsBecomeSpritesThatRememberTheirPlaceAndShareEqualPixels()
    {
        // The right group is hidden by display="none" and must become a sprite all the same. Both
        // show the same dot, so their pixels are equal and only their places differ.
        Draw("dots", "data-groups=\"apart\" viewBox=\"0 0 100 100\"", """
            <defs><rect id="dot" width="10" height="10" fill="#00f"/></defs>
            <g id="left"><use href="#dot" x="10" y="20"/></g>
            <g id="right" display="none"><use href="#dot" x="70" y="20"/></g>
            """);
        Assert.Empty(BuildAndLoad());
        var (left, right) = (host.Sprites.Find("dots-left")!, host.Sprites.Find("dots-right")!);
        // One unit of clear margin stays around each.
        Assert.Equal(new Box(-41, 19, -29, 31), left.Area);
        Assert.Equal(new Box(19, 19, 31, 31), right.Area);
        // Equal texture and corner mean that the pixels were packed once, though the areas differ.
        Assert.Equal((left.Texture, left.U0, left.V0), (right.Texture, right.U0, right.V0));
    }

    [Fact]
    public void FurtherNamesShowTheSameDrawingAndTakeNoRoom()
    {
        Draw("gem", "data-groups=\"apart\" viewBox=\"0 0 8 8\"", "<g id=\"1\"><rect width=\"8\" height=\"8\"/></g><g id=\"45\"><rect width=\"4\" height=\"8\"/></g>");
        Draw("star", "data-slice=\"1 1 1 1\" viewBox=\"0 0 8 8\"", "<rect width=\"6\" height=\"8\"/>");
        folder.Write("content/art/names.txt", """
            # what = is drawn as
            ui_star_c ui_star_b = star
            gem_*_icon gem_*_icon_large = gem-*
            ui_moon = sta
            ui_star_b = gem-1
            ui_* = star
            ui_sun
            """);
        Assert.Collection(BuildAndLoad(),
            e => Assert.Equal("content/art/names.txt:4: there is no drawing \"sta\"; did you mean \"star\"?", e),
            e => Assert.StartsWith("content/art/names.txt:5: expected a name of its own", e),
            e => Assert.Equal("content/art/names.txt:6: expected a star on both sides, or none", e),
            e => Assert.StartsWith("content/art/names.txt:7: expected \"name = drawing\"", e));
        foreach (var (name, drawing) in new[] { ("ui_star_c", "star"), ("ui_star_b", "star"), ("gem_1_icon", "gem-1"), ("gem_45_icon_large", "gem-45") })
        {
            Sprite first = host.Sprites.Find(drawing)!, second = host.Sprites.Find(name)!;
            Assert.Equal((first.Texture, first.U0, first.V0, first.Area, first.Borders), (second.Texture, second.U0, second.V0, second.Area, second.Borders));
        }
    }

    [Fact]
    public void MistakesNameFileAndLineAndCostOnlyTheirOwnDrawing()
    {
        // Folders are no part of a sprite's name, so these two both want to be "star". The later
        // path is the one reported.
        Draw("a/star", "viewBox=\"0 0 8 8\"", "<rect width=\"8\" height=\"8\"/>");
        Draw("b/star", "viewBox=\"0 0 8 8\"", "<rect width=\"4\" height=\"8\"/>");
        Draw("broken", "viewBox=\"0 0 8 8\"", "\n<rect width=\"8\"\n</g>");
        Draw("framed", "viewBox=\"0 0 8 8\"", "\n\n<image href=\"nowhere.svg\" width=\"8\" height=\"8\"/>");
        folder.Write("content/art/nameless.svg", "<svg viewBox=\"0 0 8 8\"/>");
        Draw("fine", "data-pixels=\"1,5\" viewBox=\"0 0 8 8\"", "<rect width=\"8\" height=\"8\"/>");
        Draw("sliced", "data-slice=\"1 2 3\" viewBox=\"0 0 8 8\"", "<rect width=\"8\" height=\"8\"/>");
        var errors = BuildAndLoad();
        // The mistakes come in the order of the paths, not in that of writing: nameless.svg was
        // written before fine.svg but follows it here.
        Assert.Collection(errors,
            e => Assert.StartsWith("content/art/b/star.svg:1: expected a name of its own", e),
            e => Assert.StartsWith("content/art/broken.svg:3: expected an SVG drawing", e),
            e => Assert.Equal("content/art/fine.svg:1: expected data-pixels with 1 number, not \"1,5\"", e),
            e => Assert.StartsWith("content/art/framed.svg:3: expected an SVG drawing: there is no drawing nowhere.svg", e),
            e => Assert.StartsWith("content/art/nameless.svg:1: expected an SVG drawing: expected <svg xmlns", e),
            e => Assert.Equal("content/art/sliced.svg:1: expected data-slice with 4 numbers, not \"1 2 3\"", e));
        // The star of folder a survives both its namesake and the five broken drawings.
        Assert.NotNull(host.Sprites.Find("star"));
    }

    [Fact]
    public void AVariantHasItsOwnColoursAndShowsAnotherDrawing()
    {
        // Five stripes, 5 units wide each: three in classes that colours can replace, one in a
        // class of no such name, and the subject. Pixels later reads one colour from the middle of
        // each stripe.
        Draw("variants/badge", "viewBox=\"0 0 25 5\"", """
            <style>.main{fill:#000001}.main-shade{fill:#000002}.trim-line-light{fill:none;stroke:#000003}.other{fill:#123456}</style>
            <rect class="main" width="5" height="10"/><rect class="main-shade" x="5" width="5" height="10"/>
            <path class="trim-line-light" stroke-width="10" d="M10 5 H15"/><rect class="other" x="15" width="5" height="10"/>
            <image id="subject" href="../dot.svg" x="20" width="5" height="5"/>
            """);
        Draw("dot", "viewBox=\"0 0 10 10\"", "<rect width=\"10\" height=\"10\" fill=\"#ffffff\"/>");
        Draw("deep/drop", "viewBox=\"0 0 10 10\"", "<rect width=\"10\" height=\"10\" fill=\"#00ff00\"/>");
        // These lines use colours and a palette that stand in the other list, and there the
        // palette even comes before the colours it names.
        folder.Write("content/art/variants/b.txt", "badge-red badge dusk shows drop\nbadge-blue badge blue\neffect-wet badge dusk shows drop");
        folder.Write("content/art/variants/a.txt", "palette dusk red blue red\ncolour red ff0000 aa0000 ffaaaa\ncolour blue 0000ff 0000aa aaaaff");
        Assert.Empty(BuildAndLoad());
        // In dusk, red gives main its face ff0000 and its shade aa0000, and blue gives trim its
        // light aaaaff. The class "other" keeps 123456, and the subject is the drop, 00ff00.
        Assert.Equal(["ff0000", "aa0000", "aaaaff", "123456", "00ff00"], Pixels("badge-red", 5));
        // A single colour changes only main, so the trim keeps the drawing's own 000003; without
        // "shows" the subject stays the white dot.
        Assert.Equal(["0000ff", "0000aa", "000003", "123456", "ffffff"], Pixels("badge-blue", 5));
        // The shown drawing can also be had without the badge, under the name with "-plain", and
        // takes no pixels of its own.
        Sprite drop = host.Sprites.Find("drop")!, plain = host.Sprites.Find("effect-wet-plain")!;
        Assert.Equal((drop.Texture, drop.U0, drop.V0, drop.Area), (plain.Texture, plain.U0, plain.V0, plain.Area));
        // A drawing under variants is only a pattern for the lists and is no sprite itself.
        Assert.Null(host.Sprites.Find("badge"));
    }

    [Theory]
    [InlineData("star-red", "expected a drawing at the end of the line")]
    [InlineData("star-red stra red", "there is no drawing \"stra\"; did you mean \"star\"?")]
    [InlineData("star-red star rde", "expected a colour or a palette, not \"rde\"; did you mean \"red\"?")]
    [InlineData("star-red star red", "star.svg has no such colours")]
    [InlineData("star-red star shows star", "star.svg has none")]
    [InlineData("star star", "sprite \"star\" comes from content/art/star.svg already")]
    [InlineData("colour red ff0000 aa0000", "expected three tones: face, shade, light at the end of the line")]
    public void AMistakeInAListNamesItsLine(string line, string expected)
    {
        // It has neither classes to colour nor a subject to replace, which two of the cases need
        // for their errors.
        Draw("star", "viewBox=\"0 0 8 8\"", "<rect width=\"8\" height=\"8\"/>");
        // A valid colour and an empty line come first, so the line under test is the third. The
        // colour also lets "rde" be answered with a suggestion.
        folder.Write("content/art/variants/list.txt", $"colour red ff0000 aa0000 ffaaaa\n\n{line}");
        var error = Assert.Single(BuildAndLoad());
        Assert.StartsWith("content/art/variants/list.txt:3: ", error);
        Assert.EndsWith(expected, error);
    }

    [Fact]
    public void AShapeDoesNotHideBehindAnIcon()
    {
        // The pattern would make no sprite of its own, yet its name must differ from that of an
        // icon.
        Draw("star", "viewBox=\"0 0 8 8\"", "<rect width=\"8\" height=\"8\"/>");
        Draw("variants/star", "viewBox=\"0 0 8 8\"", "<rect width=\"4\" height=\"8\"/>");
        Assert.Equal("content/art/variants/star.svg:1: expected a name of its own; content/art/star.svg has it already", Assert.Single(BuildAndLoad()));
    }

    [Fact]
    public void OnlyTheAtlasOfAChangedDrawingIsMadeAnew()
    {
        string[] atlases = ["art", "effects", "scenery"];
        Draw("button", "viewBox=\"0 0 8 8\"", "<rect width=\"8\" height=\"8\"/>");
        Draw("effects/spark", "viewBox=\"0 0 8 8\"", "<rect width=\"8\" height=\"8\"/>");
        Draw("scenery/tree", "viewBox=\"0 0 8 8\"", "<rect width=\"8\" height=\"8\"/>");
        // The one mistake of this test. It lies in the scenery atlas, whereas the drawing that
        // changes later belongs to art.
        Draw("scenery/nothing", "data-pixels=\"0\" viewBox=\"0 0 8 8\"", "");
        var mistake = Assert.Single(BuildAndLoad());
        // The old date serves as a mark: an atlas that is written again loses it, one that is left
        // alone keeps it.
        foreach (var atlas in atlases) File.SetLastWriteTimeUtc(folder.File($"built/Atlas/{atlas}.atlas"), DateTime.UnixEpoch);

        Draw("button", "viewBox=\"0 0 16 8\"", "<rect width=\"8\" height=\"8\"/>");
        Assert.Equal(mistake, Assert.Single(BuildAndLoad())); // not forgotten with an atlas that stays
        Assert.Equal(16, host.Sprites.Find("button")!.Width);
        // Art is made anew for its changed button, and scenery because of its mistake, which would
        // otherwise go unreported in the second build. Only effects had no reason.
        Assert.Equal(["effects"], atlases.Where(atlas => File.GetLastWriteTimeUtc(folder.File($"built/Atlas/{atlas}.atlas")) == DateTime.UnixEpoch));
    }

    [Fact]
    public void ADamagedAtlasCostsOneLineAndTheGameGoesOn()
    {
        Draw("star", "viewBox=\"0 0 8 8\"", "<rect width=\"8\" height=\"8\"/>");
        Assert.Empty(BuildAndLoad());
        var file = folder.File("built/Atlas/art.atlas");
        var whole = File.ReadAllBytes(file);
        // Wherever the file is cut, reading must end in InvalidDataException and no other kind.
        // Steps of 7 bytes try many places without trying them all.
        for (var length = 0; length < whole.Length; length += 7) Assert.Throws<InvalidDataException>(() => AtlasFile.Read(() => new MemoryStream(whole[..length])));

        // Load is called alone from here on, so that no build comes between the damage and the
        // reading.
        File.WriteAllBytes(file, whole[..^20]);
        Load();
        Assert.StartsWith("Atlas/art.atlas: expected", Assert.Single(log));

        // Whole, but with wrong pixels: noticed only once they are needed.
        whole[^12] ^= 0x55;
        File.WriteAllBytes(file, whole);
        // The line about the cut file must go, or the next Assert.Single would count it too.
        log.Clear();
        Load();
        var star = host.Sprites.Find("star")!;
        star.Texture.Want();
        host.Sprites.WaitForPages();
        host.Step();
        Assert.StartsWith("Atlas/art.atlas page 1: damaged pixels", Assert.Single(log));
        Assert.False(star.Texture.IsReady);
    }

    [Fact]
    public void APictureWhoseFileIsHeldForAMomentComesLater()
    {
        Draw("star", "viewBox=\"0 0 8 8\"", "<rect width=\"8\" height=\"8\"/>");
        Assert.Empty(BuildAndLoad());
        var star = host.Sprites.Find("star")!.Texture;
        // FileShare.None makes the read fail while the stream is open. The answer of IsThere is
        // dropped here; the log and IsReady tell the outcome below.
        using (new FileStream(folder.File("built/Atlas/art.atlas"), FileMode.Open, FileAccess.ReadWrite, FileShare.None)) IsThere();
        host.Step();
        Assert.StartsWith("Atlas/art.atlas page 1: ", Assert.Single(log));
        Assert.False(star.IsReady);
        // IsThere calls Want again on each try, so the picture is asked for anew once the file is
        // free. A failed read must not be final.
        Assert.True(SpinWait.SpinUntil(IsThere, RealTime.Patience));

        bool IsThere()
        {
            star.Want();
            host.Sprites.WaitForPages();
            return star.IsReady;
        }
    }

    [Fact]
    public void PicturesThatAPatchReplacesAreNotReadAgainBesideTheirSuccessors()
    {
        Draw("star", "viewBox=\"0 0 8 8\"", "<rect width=\"8\" height=\"8\"/>");
        Draw("moon", "viewBox=\"0 0 8 8\"", "<rect width=\"4\" height=\"8\"/>");
        Assert.Empty(BuildAndLoad());
        var old = host.Sprites.Find("star")!.Texture;
        // Only the moon changes, but the star lies in the same atlas and so gets a new texture as
        // well.
        Draw("moon", "viewBox=\"0 0 8 8\"", "<rect width=\"8\" height=\"4\"/>");
        Assert.Empty(BuildAndLoad());
        var star = host.Sprites.Find("star")!.Texture;
        star.Want();
        host.Sprites.WaitForPages();
        // Only the new texture was wanted, and that must not bring the pixels of the old one
        // along.
        Assert.Equal((true, false), (star.IsReady, old.IsReady));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(0.5f, 2)]
    public void LargerPixelsComeWhenTheWindowGrowsOrAFigureComesCloser(float window, float closeness)
    {
        Draw("star", "viewBox=\"0 0 8 8\"", "<rect width=\"8\" height=\"8\"/>");
        Assert.Empty(BuildAndLoad());
        // What counts is pixels per unit times scale: 0.5, 0.6, 1 and 4 in both cases. The first
        // needs a read, 0.6 is served by what is there, 1 needs larger pixels, and for 4 there are
        // none larger to fetch. The steps depend on each other, so their order matters.
        Assert.Equal([true, false, true, false], Array.ConvertAll([(0.5f, 1), (0.6f, 1), (window, closeness), (2, 2)], seen =>
        {
            var star = host.Sprites.Find("star")!.Texture;
            (host.Screen.PixelsPerUnit, star.Scale) = seen;
            star.Want();
            return host.Sprites.WaitForPages();
        }));
    }

    [Fact]
    public void SmallerSizesAreMeansOfTheLargerAndTheSameWithoutTheLargest()
    {
        // The last column and row have no partner.
        var page = AtlasPage.Pack(5, 3, false, [.. new byte[] { 0, 8, 40, 80, 255, 4, 16, 60, 100, 255, 255, 255, 255, 255, 255 }.SelectMany(b => new[] { b, b, b, (byte)255 })]);
        using var all = AtlasLevels.Read(page, left: 0);
        using var small = AtlasLevels.Read(page, left: 1);
        // Sizes are halved and rounded down, but not below 1: 5 by 3, 2 by 1, 1 by 1.
        Assert.Equal([(5, 3), (2, 1), (1, 1)], Enumerable.Range(0, all.Count).Select(all.Size));
        // Each value is the mean of a block of four: 0, 8, 4 and 16 give 7, and 40, 80, 60 and 100
        // give 70. The 255s of the fifth column and third row don't enter.
        Assert.Equal([7, 7, 7, 255, 70, 70, 70, 255], all.Rows(1, 0, 1).ToArray());
        // The mean of 7 and 70 is 38.5, which is rounded up.
        Assert.Equal([39, 39, 39, 255], all.Rows(2, 0, 1).ToArray());
        Assert.Equal([(2, 1), (1, 1)], Enumerable.Range(0, small.Count).Select(small.Size));
        // Without the largest size, level 0 here is level 1 there. Both remaining sizes are one
        // row high, so one row compares them whole.
        for (var level = 0; level < small.Count; level++) Assert.Equal(all.Rows(level + 1, 0, 1), small.Rows(level, 0, 1));
    }

    /// <summary>
    /// Loads even after mistakes, so that a test can check what the other drawings became. A second
    /// call in a test builds over the first result and loads it into the same host.
    /// </summary>
    IReadOnlyList<string> BuildAndLoad()
    {
        var errors = folder.Build(new ArtStep());
        Load();
        return errors;
    }

    /// <summary>The colours in the middle of so many parts of a sprite, from left to right.</summary>
    string[] Pixels(string name, int parts)
    {
        // Reads the file itself, not through the host, so no texture has to be wanted first.
        // Sprites made from variants lie in this atlas.
        var atlas = AtlasFile.Read(() => File.OpenRead(folder.File("built/Atlas/things.atlas")));
        var sprite = atlas.Sprites.Single(s => s.Name == name);
        var page = atlas.Pages[sprite.Page];
        var pixels = new byte[page.Width * page.Height * 4];
        using (var rows = page.Unpack()) rows.ReadExactly(pixels);
        return [.. Enumerable.Range(0, parts).Select(i =>
        {
            // The middle of part i lies at (2i + 1) / (2 * parts) of the width, in the middle row.
            // With 5 parts and 25 pixels that is column 2 for the first and 22 for the last.
            // Multiplying before dividing keeps the whole numbers exact enough, and the 4 is for
            // the bytes of a pixel.
            var at = ((sprite.Y + sprite.PixelHeight / 2) * page.Width + sprite.X + sprite.PixelWidth * (2 * i + 1) / (2 * parts)) * 4;
            // Three of the four bytes: the colour without its alpha.
            return Convert.ToHexStringLower(pixels, at, 3);
        })];
    }

    void Load()
    {
        host.Assets.Root = folder.File("built");
        host.Sprites.Load();
    }

    void Draw(string name, string attributes, string shapes) =>
        folder.Write($"content/art/{name}.svg", $"<svg xmlns=\"http://www.w3.org/2000/svg\" {attributes}>{shapes}</svg>");
}
