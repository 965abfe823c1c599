/*
 * Writes a parameter file as people would, runs ParameterStep over it and looks at what comes out.
 * One test reads the result back through the game's own parameters, the other compares the
 * messages and the built file. Each test has a temporary folder of its own.
 */
using Hourgate.Content;
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Content;

public sealed class ParameterStepTests : IDisposable
{
    readonly TemporaryFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void TheGameReadsWhatPeopleWrote()
    {
        Assert.Empty(Build("# tickets\n\nGUIDE_MAX_LEVEL 7 # lucky\n\tPROMO_POINT  0 1\t2\nWELCOME_PACK_URL http://localhost/welcome#top\n"));
        using var host = new Host();
        host.Assets.Root = folder.File("built");
        var parameters = K75PAM.Instant;
        // A "#" after a space starts a comment, while the one inside the address belongs to the
        // value. Advanced gets 2, the third value of its line.
        Assert.Equal((7, 2, "http://localhost/welcome#top"), (parameters.GuideMaxLevel, parameters.PromoPoint(knightgradeType.Advanced), parameters.WelcomePackUrl));
    }

    [Theory]
    [InlineData("GIUDE_MAX_LEVEL 7", "expected a parameter, not \"GIUDE_MAX_LEVEL\"; did you mean \"GUIDE_MAX_LEVEL\"?")]
    [InlineData("GUIDE_MAX_LEVEL 7.5", "expected a whole number, not \"7.5\"")]
    [InlineData("GUIDE_MAX_LEVEL", "expected a value after GUIDE_MAX_LEVEL")]
    [InlineData("GUIDE_MAX_LEVEL 7 8", "expected nothing after \"7\", not \"8\"")]
    [InlineData("MB_HERO_AI_POSITION 1 2 3", "expected 4 values, not 3")]
    [InlineData("OFFLINE_STAGE_PERCENT 0,5", "expected values without \",\" and \"=\", not \"0,5\"")]
    [InlineData("GC_CHECK_TIME 5", "expected a new key; \"GC_CHECK_TIME\" stands in line 1 already")]
    public void AMistakeCostsItsOwnLineOnly(string line, string expected)
    {
        // The mistake stands between two good lines, hence the 2 in each message. The first line
        // also serves the repeated key: its 4 must stay and the 5 be refused.
        Assert.Equal([$"content/parameters.txt:2: {expected}"], Build($"GC_CHECK_TIME 4\n{line}\nEX_SKILL_POINT_MAX 3\n"));
        Assert.EndsWith("\r\nGC_CHECK_TIME 4\r\nEX_SKILL_POINT_MAX 3\r\n", File.ReadAllText(folder.File("built/BPConfig.txt")));
    }

    IReadOnlyList<string> Build(string text)
    {
        folder.Write("content/parameters.txt", text);
        return folder.Build(new ParameterStep());
    }
}
