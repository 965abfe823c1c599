/*
 * Checks what the event model makes of the events a server tells: which banners are shown, when a
 * rebirth event ends and how banner dates are read. Event builds an answer with a single event,
 * and the tests pass it on before they ask for banners. Answers add up, as an event told earlier
 * still counts after the next one.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class EventModelTests : GameTest
{
    static K75EventModel Events => Models.mlEvent;

    /// <summary>Banners follow their order, whatever events are told first.</summary>
    [Fact]
    public void BannersShowWhatGoesOn()
    {
        var royal = CEventBanner_Manager.Instance.GetInfoList().First(banner => banner.Reaction == BannerReaction.Summons);
        Assert.DoesNotContain(royal, Events.GetEventBannerList());
        // The event's first parameter must equal the banner's second one. One more is another
        // event, and the banner stays hidden.
        Events.OnResponseEventData(Event(EventType.PROBABILITY, royal.ReactionParam2 + 1));
        Assert.DoesNotContain(royal, Events.GetEventBannerList());
        Events.OnResponseEventData(Event(EventType.PROBABILITY, royal.ReactionParam2));
        Events.OnResponseEventData(Event(EventType.REBIRTH, 0, 3));
        Assert.Equal([BannerReaction.Hero, BannerReaction.Summons, BannerReaction.Support], Events.GetEventBannerList().Select(banner => banner.Reaction));
    }

    [Fact]
    public void NobodyIsOfferedAPackageForNewcomersTwice()
    {
        Events.OnResponseEventData(Event(EventType.PACKAGE, Products.MovingIn));
        Assert.Contains(Events.GetEventBannerList(), IsOffer);
        // The package's event still runs; it is the purchase noted here that takes the banner
        // away.
        K75TableUtil.Instant.dicShopPurchaseData[Products.MovingIn] = new() { tableIndex = Products.MovingIn, buycount = 1 };
        Assert.DoesNotContain(Events.GetEventBannerList(), IsOffer);

        static bool IsOffer(EventBanner_Info banner) => banner.Reaction == BannerReaction.Packages;
    }

    [Fact]
    public void TheLastRebirthThatCountsEndsTheirEvent()
    {
        Events.OnResponseEventData(Event(EventType.REBIRTH, 0, 3));
        // The event counts 3 rebirths, so it goes on after 2 and ends with 3. The 0 at the end
        // shows that a lower count doesn't bring it back.
        foreach (var (rebirths, goesOn) in new[] { (2, true), (3, false), (0, false) })
        {
            Events.SetRebirthEventCompletedCount(rebirths);
            Assert.Equal(goesOn, Events.IsEventStart(EventType.REBIRTH, 0));
        }
    }

    /// <summary>
    /// Months and days may have a leading zero or none, but the underscore before the time is
    /// required. Any other text, or null, gives the earliest date instead of an exception.
    /// </summary>
    [Theory]
    [InlineData("2020.3.15_10:30:45", "2020-03-15 10:30:45")]
    [InlineData("2020.03.05_09:05:00", "2020-03-05 09:05:00")]
    [InlineData("2020.3.15 10:30:45", "0001-01-01")]
    [InlineData(null, "0001-01-01")]
    public void BannersHaveDatesOfTheirOwnKind(string? text, string date) => Assert.Equal(DateTime.Parse(date), K75EventModel.GetEventDate(text));

    /// <summary>
    /// The lists of the answer belong together by position, so each gets exactly one entry.
    /// </summary>
    static rs_event_data Event(EventType type, int param1, int param2 = 0) => new()
    {
        types = [(int)type], titles = [""], param1 = [param1], param2 = [param2], param3 = [0], beginDate = [0], endDate = [0], remainTime = [60],
    };
}
