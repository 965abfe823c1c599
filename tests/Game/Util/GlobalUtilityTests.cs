/*
 * Checks helpers for effects, buttons, digit grouping, names, countries and texture memory. Those
 * that touch the scene work on layouts and nodes made in the test's own host, the others just turn
 * text into text. Country names also depend on whether the game's content has been loaded.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class GlobalUtilityTests : IDisposable
{
    readonly Host host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void EffectsLieAboveThePanelAroundThem()
    {
        // The effect's own prefab is hidden, and "cover" lies above the target at depth 9. The
        // effect must therefore be both shown and lifted above the whole panel to come out on top.
        host.Layouts.Register("Effects/Spark.prefab", "node - 50x50 hidden\n  node light");
        host.Layouts.Register("GUI/Test.prefab", "node - 50x50 +UIPanel\n  node target\n  node cover depth=9");
        var screen = host.Layouts.Find("GUI/Test.prefab")!.Build(host.SceneRoot);
        // An unknown prefab gives null instead of an exception.
        Assert.Null(GlobalUtility.CreateFXEffect(screen.Find("target")!, "Effects/None.prefab"));
        var spark = GlobalUtility.CreateFXEffect(screen.Find("target")!, "Effects/Spark.prefab", new(5, 0))!;
        Assert.Equal(new Vec3(5, 0), spark.Position);
        var top = "";
        // The visitor ends the walk at the first drawable whose node has a name, and top keeps
        // that name.
        host.Picture.At(new(0, 0), drawable => (top = drawable.Node.Name) != "");
        Assert.Equal("light", top);
    }

    [Fact]
    public void TheFirstShownButtonOfANameIsSwitched()
    {
        var buttons = new[] { "Buy", "Buy", "Sell", "Buy" }.Select(name => AssetObject.CreateComponent<UIButton>(name)).ToArray();
        // The first "Buy" is inactive and gets skipped, so the second is switched off. The fourth
        // stays enabled, since only one button is changed, and a name nobody has changes nothing.
        buttons[0].Node.SetActive(false);
        GlobalUtility.EnableButton("Buy", false);
        GlobalUtility.EnableButton("Lend", false);
        Assert.Equal([true, false, true, true], buttons.Select(button => button.IsEnabled));
    }

    /// <summary>
    /// The minus sign is no digit to be grouped, so -123 gets no comma, and the digits after the
    /// point stay as they are.
    /// </summary>
    [Theory]
    [InlineData("100", "100")]
    [InlineData("1000", "1,000")]
    [InlineData("-123", "-123")]
    [InlineData("-1234567.8901", "-1,234,567.8901")]
    public void ThousandsAreSetApart(string plain, string set) => Assert.Equal(set, GlobalUtility.Add2Comma(plain));

    /// <summary>
    /// A double of this size would by default be written as 1E+20, with no digits to group.
    /// </summary>
    [Fact]
    public void LargeNumbersHaveNoExponent() => Assert.Equal("100,000,000,000,000,000,000", GlobalUtility.Add2Comma(1e20));

    /// <summary>
    /// Letters of other scripts count as letters too; spaces, underscores and other signs do not.
    /// </summary>
    [Theory]
    [InlineData("Knight7", false)]
    [InlineData("기사", false)]
    [InlineData("Sir Knight", true)]
    [InlineData("sir_knight", true)]
    [InlineData("knight~", true)]
    public void NamesHaveLettersAndDigitsOnly(string name, bool wrong) => Assert.Equal(wrong, GlobalUtility.ContainsWrongChar(name));

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // a few are known without the file
    public void CountriesHaveCodesAndNames(bool shipped)
    {
        if (shipped) host.LoadContent(BuiltGame.Content);
        Assert.Equal("South-Korea", GlobalUtility.getCountryName("kr"));
        Assert.Equal("us", GlobalUtility.getISOCountryCode("United-States"));
        // Codes are matched in lower case only, and an unknown one gives an empty name.
        Assert.Equal("", GlobalUtility.getCountryName("KR"));
        Assert.Equal(shipped ? "Iceland" : "", GlobalUtility.getCountryName("is"));
    }

    [Fact]
    public void TheLargestTextureComesFirst()
    {
        var log = "";
        LogFile.Print = text => log += text;
        // 64 × 32 pixels of 4 bytes are 8192 bytes, the 8KB expected below.
        var wide = new Texture("wide", 64, 32);
        wide.SetPixels(new byte[64 * 32 * 4]);
        host.Sprites.Add(new() { Name = "wide", Texture = wide, U0 = 0, V0 = 0, U1 = 1, V1 = 1, Width = 1, Height = 1, Area = default });
        GlobalUtility.DumpTextureMemoryUsages();
        // The host's own white texture is so small that the running total still reads 8KB after
        // it.
        Assert.Matches("^Texture Size#1 : wide / .* / Mem : 8KB / Total : 8KB \nTexture Size#2 : white / .*KB / Total : 8KB \n$", log);
    }
}
