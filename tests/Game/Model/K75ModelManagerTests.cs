/*
 * Pauses and resumes the host and counts the calls of ReturnFromBackground: the pause must leave
 * the count at 0, and the return brings it to 1.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class K75ModelManagerTests : IDisposable
{
    readonly Host host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void OnlyAReturnToTheGameAsksForNews()
    {
        var asked = 0;
        Models.Initialize();
        ReferenceManager.Instant.ReturnFromBackground.Add(() => asked++);
        host.SetPaused(true);
        Assert.Equal(0, asked);
        host.SetPaused(false);
        Assert.Equal(1, asked);
    }
}
