/*
 * Checks which server news make the client show a toast or send a request. Each test logs a client
 * in and forgets the talk so far, so that only later lines are counted.
 */
using Hourgate.Game;
using Hourgate.Tests.Server;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>What the client does with news of events and first times, before any model keeps them.</summary>
public sealed class AccountAnswersTests : OnlineTest
{
    readonly OnlineClient client;

    public AccountAnswersTests()
    {
        client = game.Join().Login();
        client.Talk.Clear();
    }

    /// <summary>
    /// Only the highest bit of the mask decides: 0b0010 is announced, but 0b0110 isn't, although it
    /// holds the same bit.
    /// </summary>
    [Theory]
    [InlineData(0b0010, 1, true)]
    [InlineData(0b0010, 0, false)] // nothing was sent
    [InlineData(0b0110, 1, false)] // the last one is meant
    [InlineData(0b0001, 1, false)]
    public void TheTutorialsRewardIsAnnounced(int done, int result, bool isTold)
    {
        client.Hear(new rs_set_event { eventMask = done, result = result });
        Assert.Equal(isTold, client.Host.GlobalRoot.GetBelow<GenericToast>()?.GetText() == client.Text("우편으로 튜토리얼 보상이 지급 되었습니다"));
    }

    [Fact]
    public void EventsThatChangeTheShopLetItBeAskedForOnceWithinAMinute()
    {
        // Two pieces of news in a row lead to one request, which isn't sent at once. REBIRTH
        // doesn't concern the shop and adds none. Asked counts from the login on, so its number
        // only grows.
        for (var i = 0; i < 2; i++) client.Hear(SampleParty.Events(EventType.DIAMOND, EventType.WEEKEND3X));
        game.Run(4.9f);
        Assert.Equal(0, Asked());
        game.Run(56);
        Assert.Equal(1, Asked());
        client.Hear(SampleParty.Events(EventType.REBIRTH));
        game.Run(61);
        Assert.Equal(1, Asked());
        client.Hear(SampleParty.Events(EventType.PACKAGE));
        game.Run(61);
        Assert.Equal(2, Asked());

        int Asked() => client.Said().Count(line => line == "-> SHOP_DATA_UPDATE");
    }
}
