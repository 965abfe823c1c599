using Hourgate.Content;
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Content;

/// <summary>From drawings to the sprites that the game finds.</summary>
public class ArtTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly Host host = new();
    readonly List<string> log = [];

    public ArtTests() => host.Log.Written += (_, text) => log.Add(text);

    public void Dispose()
    {
        host.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void ADrawingBecomesASpriteInItsOwnUnits()
    {
        Draw("button", "data-slice=\"4 3 2 1\" viewBox=\"0 0 40 20\"", "<rect width=\"40\" height=\"20\" fill=\"#f00\"/>");
        Assert.Empty(BuildAndLoad());
        var button = host.Sprites.Find("button")!;
        Assert.Equal((40, 20), (button.Width, button.Height));
        Assert.Equal(Box.Around(40, 20), button.Area);
        Assert.Equal(new Borders(4, 3, 2, 1), button.Borders);
    }

    [Fact]
    public void GroupsBecomeSpritesThatRememberTheirPlaceAndShareEqualPixels()
    {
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
        Draw("a/star", "viewBox=\"0 0 8 8\"", "<rect width=\"8\" height=\"8\"/>");
        Draw("b/star", "viewBox=\"0 0 8 8\"", "<rect width=\"4\" height=\"8\"/>");
        Draw("broken", "viewBox=\"0 0 8 8\"", "\n<rect width=\"8\"\n</g>");
        Draw("framed", "viewBox=\"0 0 8 8\"", "\n\n<image href=\"nowhere.svg\" width=\"8\" height=\"8\"/>");
        Draw("sliced", "data-slice=\"1 2 3\" viewBox=\"0 0 8 8\"", "<rect width=\"8\" height=\"8\"/>");
        var errors = BuildAndLoad();
        Assert.Collection(errors,
            e => Assert.StartsWith("content/art/b/star.svg:1: expected a name of its own", e),
            e => Assert.StartsWith("content/art/broken.svg:3: expected an SVG drawing", e),
            e => Assert.StartsWith("content/art/framed.svg:3: expected an SVG drawing: there is no drawing nowhere.svg", e),
            e => Assert.Equal("content/art/sliced.svg:1: expected data-slice with 4 numbers, not \"1 2 3\"", e));
        Assert.NotNull(host.Sprites.Find("star"));
    }

    [Fact]
    public void ADamagedAtlasCostsOneLineAndTheGameGoesOn()
    {
        Draw("star", "viewBox=\"0 0 8 8\"", "<rect width=\"8\" height=\"8\"/>");
        Assert.Empty(BuildAndLoad());
        var file = folder.File("built/Atlas/art.atlas");
        var whole = File.ReadAllBytes(file);
        for (var length = 0; length < whole.Length; length += 7) Assert.Throws<InvalidDataException>(() => AtlasFile.Read(whole[..length]));

        File.WriteAllBytes(file, whole[..^20]);
        Load();
        Assert.StartsWith("Atlas/art.atlas: expected", Assert.Single(log));

        // Whole, but with wrong pixels: noticed only once they are needed.
        whole[^12] ^= 0x55;
        File.WriteAllBytes(file, whole);
        log.Clear();
        Load();
        var star = host.Sprites.Find("star")!;
        star.Texture.Want();
        host.Sprites.WaitForPages();
        host.Step();
        Assert.StartsWith("Atlas/art.atlas page 1: damaged pixels", Assert.Single(log));
        Assert.False(star.Texture.IsReady);
    }

    IReadOnlyList<string> BuildAndLoad()
    {
        var errors = new ContentBuild(new(folder.File("content"), folder.File("built")), [new ArtStep()]).Run();
        Load();
        return errors;
    }

    void Load()
    {
        host.Assets.Root = folder.File("built");
        host.Sprites.Load();
    }

    void Draw(string name, string attributes, string shapes) =>
        folder.Write($"content/art/{name}.svg", $"<svg xmlns=\"http://www.w3.org/2000/svg\" {attributes}>{shapes}</svg>");
}
