/*
 * Loads text files from a temporary folder through the host and checks lookup, reloading and
 * formatting. Broken lines and broken patterns must leave the rest usable.
 */
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class TextsTests : IDisposable
{
    readonly Host host = new();
    readonly TemporaryFolder folder = new();

    public void Dispose()
    {
        host.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void ReadsKeysAndNamesBrokenLines()
    {
        var errors = new List<string>();
        host.Log.Written += (_, text) => errors.Add(text);
        // Only the first " = " divides key and value, and "\n" and "\s" in the file become a line
        // break and a space. The third line has no value, so it is logged with its number. An
        // unknown key returns itself.
        folder.Write(Texts.File, "# texts\n183001 = Change name\nbroken\n183002 = a = b\\nc\\s\n대기중 = Waiting\n");
        host.Assets.Root = folder.Path;
        host.Texts.Load();

        Assert.Equal(["Change name", "a = b\nc ", "Waiting", "일시정지"], new[] { "183001", "183002", "대기중", "일시정지" }.Select(host.Texts.Get));
        Assert.Contains("Text/English.txt:3", Assert.Single(errors));
    }

    [Fact]
    public void TextsThatAnotherVersionLacksStay()
    {
        host.Assets.Root = folder.Path;
        // The second load overwrites "road" but keeps "speed", which only the first file had.
        foreach (var text in (string[])["speed = Speed\nroad = Road", "road = Way"])
        {
            folder.Write(Texts.File, text);
            host.Texts.Load();
        }
        Assert.Equal(("Speed", "Way"), (host.Texts.Get("speed"), host.Texts.Get("road")));
    }

    [Theory]
    [InlineData("{0:n2} of {1}", "1,234.50 of x")]
    [InlineData("{0} {2}", "1234.5 {2}")]        // more places than arguments
    [InlineData("{0} {", "1234.5 {")]
    [InlineData("{0:Q9} } {1}", "{0:Q9} } x")]   // a format that numbers don't know
    public void FormatsWhateverComes(string pattern, string expected) => Assert.Equal(expected, Texts.Format(pattern, 1234.5, "x"));
}
