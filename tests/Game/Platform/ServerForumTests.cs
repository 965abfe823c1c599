/*
 * Checks which page under the server's web address each call of the forum opens, read back from
 * the silent system's OpenedPage.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class ServerForumTests : GameTest
{
    public static TheoryData<Func<IForum, bool>, string> Places => new()
    {
        { forum => forum.Open(), "forum.html" },
        { forum => forum.Open(3), "forum.html#3" },
        { forum => forum.Write(), "support.html" },
        { forum => forum.OpenMore(), "download.html" },
    };

    /// <summary>
    /// The cases hold lambdas, which a test runner can't serialise, so they are enumerated when the
    /// test runs.
    /// </summary>
    [Theory]
    [MemberData(nameof(Places), DisableDiscoveryEnumeration = true)]
    public void EachPlaceIsAPageOfTheServer(Func<IForum, bool> open, string page)
    {
        // The address ends with a slash, and "pages/" follows it directly.
        PlayerSetting.Instant.Server.Web = "http://here/";
        Assert.True(open(host.Services.Forum));
        Assert.Equal($"http://here/pages/{page}", ((SilentSystem)host.System).OpenedPage?.AbsoluteUri);
    }
}
