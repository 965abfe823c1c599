/*
 * Checks how the shared NoticeManager lights nodes for kinds of news, and when a change in tickets
 * counts as news. The constructor ties two bare nodes to two kinds, and the tests then switch the
 * kinds directly or change the money.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.NoticeManager;

namespace Hourgate.Tests.Game;

public sealed class NoticeTests : GameTest
{
    readonly Node dot, other;

    public NoticeTests()
    {
        (dot, other) = (new("Dot", host.SceneRoot), new("Other", host.SceneRoot));
        // One node can stand for several kinds and one kind can light several nodes, so the dot
        // has both and shares the second.
        NoticeManager.Instant.AddNoticeObject(dot, NoticeType.TicketMission);
        NoticeManager.Instant.AddNoticeObject(dot, NoticeType.TicketSpecialMission);
        NoticeManager.Instant.AddNoticeObject(other, NoticeType.TicketSpecialMission);
    }

    [Fact]
    public void ADotIsLitWhileAnyOfItsNewsIs()
    {
        Assert.False(dot.IsActive);
        NoticeManager.Instant.SetActive(NoticeType.TicketMission, true);
        NoticeManager.Instant.SetActive(NoticeType.TicketSpecialMission, true);
        NoticeManager.Instant.SetActive(NoticeType.TicketMission, false);
        Assert.Equal((true, true), (dot.IsActive, other.IsActive));
        NoticeManager.Instant.SetActive(NoticeType.TicketSpecialMission, false);
        Assert.Equal((false, false), (dot.IsActive, other.IsActive));
    }

    [Fact]
    public void OnlyANewTicketIsNews()
    {
        NoticeManager.Instant.RefreshNotice();
        Set(0);
        Assert.False(dot.IsActive);
        Set(2);
        Assert.True(dot.IsActive);
        NoticeManager.Instant.SetActive(NoticeType.TicketMission, false); // the player has been there
        // Falling from 2 to 1, or staying at 1, is no gain and leaves the dot dark. Rising to 2
        // again lights it.
        Set(1);
        Set(1);
        Assert.False(dot.IsActive);
        Set(2);
        Assert.True(dot.IsActive);

        // Half a ticket is not a whole one, so the refresh puts the dot out.
        Set(0.5);
        NoticeManager.Instant.RefreshNotice();
        Assert.False(dot.IsActive);

        static void Set(double tickets) => Money.SetValue(CurrencyType.PT_DUNGEON_TICKET, tickets, permitSetGold: false);
    }
}
