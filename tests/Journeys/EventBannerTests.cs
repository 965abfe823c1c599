/*
 * Checks what an event's banner shows and where a click on it leads. The constructor runs before
 * each test: it starts a web server for the pictures, fills and opens the lobby, and clicks
 * through the world map to the list that the tests share. The tests then feed event data to the
 * models or to the first banner, let the host's time run until pictures and popups are there, and
 * look at what the player sees.
 */
using System.Net;
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;
using Hourgate.Tests.Game;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>The list of events, from the world map to where its banners lead.</summary>
public sealed class EventBannerTests : GameTest
{
    readonly UI_PopupEventBanner list;

    public EventBannerTests()
    {
        // Port 0 lets the system choose a free one, so the game's web address can be written only
        // after this, from web.Port.
        var web = new WebServer(new(IPAddress.Loopback, 0), new(), host.Log, new PatchSite(BuiltGame.Content).Find);
        host.SetSingle(web); // so it ends with the host
        host.Web.Patience = Timeout.InfiniteTimeSpan; // the machine may be busy
        PlayerSetting.Instant.Server.Web = $"http://127.0.0.1:{web.Port}/";
        SampleParty.Fill(stage: 12, level: 12);
        SampleParty.OpenLobby(host);
        Shop.GetShopDataListEnd(new());
        Shop.GetShopSupporterPackListEnd(new());
        player.Tap("World");
        host.SceneRoot.GetBelow<UITabMenu_WorldMap>()!.Node.FindDeep("EventBtn")!.Get<UIButton>()!.Click();
        list = Popups.OpenPopupList.OfType<UI_PopupEventBanner>().Single();
        host.Run(0.5f);
    }

    /// <summary>
    /// Looked up anew at each use, so it is the banner that the list holds at that moment.
    /// </summary>
    BannerItem First => list.Node.GetBelow<BannerItem>()!;

    [Fact]
    public void PicturesComeFromTheWeb()
    {
        Assert.True(player.Sees("Going on: 1"));
        // The picture comes over HTTP and not within a fixed time, so its node is waited for
        // before its size is read.
        host.RunUntil(() => First.image!.Node.ActiveSelf);
        Assert.Equal((852, 252), (First.image!.Texture?.Width, First.image.Texture?.Height));
    }

    [Fact]
    public void AnAltarShowsThePictureOfItsEventAndSaysWhoComesMoreOften()
    {
        const int ilara = 1025;
        var visit = SampleParty.Events(EventType.PROBABILITY);
        (visit.titles, visit.param1, visit.param3) = (["banners/royal-altar.png"], [ilara], [1]);
        Models.mlEvent.OnResponseEventData(visit);
        // The constructor has left the list open; it goes before the altar is visited.
        Popups.CloseAll();
        host.Run(0.5f);
        player.Tap("Summon");
        var altar = host.SceneRoot.GetBelow<UITabMenu_Gacha>()!;
        host.RunUntil(() => altar.eventPicture!.Node.ActiveSelf);
        Assert.Equal((1149, 324), (altar.eventPicture!.Texture?.Width, altar.eventPicture.Texture?.Height));
        Assert.True(player.Sees("Queen Ilara comes twice as often"));
        Popups.CloseAll(); // the large one, if it had come by then
        host.Run(0.5f);
        player.Tap("Equipment");
        host.Run(0.1f);
        // The picture belongs to the event's altar, so it must be gone once another tab is chosen.
        Assert.False(altar.eventPicture.Node.ActiveSelf);
        Assert.True(player.Sees("Pieces of grades 3 to 6"));
    }

    [Fact]
    public async Task ALetterOpensAPageThatReadsAllThatItIsTold()
    {
        First.SetData(new() { ReactionType = (int)BannerReaction.Support }, 1);
        First.Node.Get<UIButton>()!.Click();
        var address = ((SilentSystem)host.System).OpenedPage!;
        using var browser = new HttpClient();
        var page = await browser.GetStringAsync(address);
        // From "?a=1&b=2" this takes the names a and b; n is left out. The page must contain each
        // of them in single quotes.
        var told = address.Query.TrimStart('?').Split('&').Select(pair => pair.Split('=')[0]).Where(name => name != "n").ToArray();
        // Assert.All passes on an empty array, so the count has to be checked first.
        Assert.Equal(6, told.Length);
        Assert.All(told, name => Assert.Contains($"'{name}'", page));
    }

    [Fact]
    public void ItsLargePictureOpensByItselfOnceADay()
    {
        // The event has 3 * 24 * 3600 = 259200 seconds left, so it is still going on after the day
        // that is skipped below.
        var visit = SampleParty.Events(EventType.PROBABILITY);
        (visit.titles, visit.param1, visit.param3, visit.remainTime) = (["banners/royal-altar.png"], [1025], [1], [3 * 24 * 3600]);
        Models.mlEvent.OnResponseEventData(visit);
        var data = Models.mlEvent.GetEventData(EventType.PROBABILITY, 0)!;
        // The large picture has to be loaded before the first visit, or there would be nothing to
        // open.
        host.RunUntil(() => K75EventModel.PictureOf(data, isLarge: true) != null);
        // The two calls run from left to right: the first visit of the day opens the picture, the
        // second doesn't.
        Assert.Equal([true, false], [Shows(), Shows()]);
        host.Clock.Skip(24 * 3600);
        Assert.Equal([true, false], [Shows(), Shows()]);

        // Goes to the world and back, so that the altar is entered anew. It looks at the popup
        // from the constructor, which the game opens again for the large picture.
        bool Shows()
        {
            Popups.CloseAll();
            host.Run(0.5f);
            player.Tap("World");
            player.Tap("Summon");
            host.Run(0.5f);
            return list is { IsRunning: true, kFullBannerTexture.Node.IsActive: true };
        }
    }

    /// <summary>
    /// Dungeon 99 is expected to lead to the same place as dungeon 1, while 8 has a place of its
    /// own.
    /// </summary>
    [Theory]
    [InlineData(BannerReaction.Hero, 0, "The hero's level")]
    [InlineData(BannerReaction.Summons, 0, "Knights")]
    [InlineData(BannerReaction.Dungeon, 8, "Echoes of the Banner")]
    [InlineData(BannerReaction.Dungeon, 1, "Badger's Armoury")]
    [InlineData(BannerReaction.Dungeon, 99, "Badger's Armoury")]
    [InlineData(BannerReaction.Packages, 0, "Moving in")]
    public void EachLeadsToWhatItTellsOf(BannerReaction reaction, int what, string seen)
    {
        var events = SampleParty.Events(EventType.PACKAGE);
        events.param1 = [Products.MovingIn];
        Models.mlEvent.OnResponseEventData(events);
        First.SetData(new() { ReactionType = (int)reaction, ReactionParam1 = what, ReactionParam3 = 1 }, 1);
        Assert.True(player.Sees("No picture. Have a look anyway."));
        JukeBox.Instant.Load();
        host.Run(3); // one a frame gets ready
        First.Node.Get<UIButton>()!.Click();
        // Short enough that the sounds of the click are still playing when their names are
        // compared.
        host.Run(0.1f);
        // Two ids at once for one sound would make it twice as loud.
        Assert.Distinct(host.Sounds.Effects.Select(host.Sounds.Effect).Where(voice => voice!.IsPlaying).Select(voice => voice!.Clip!.Name));
        host.Run(1);
        Assert.DoesNotContain(list, Popups.OpenPopupList);
        Assert.True(player.Sees(seen));
    }
}
