/*
 * Checks that the server's calendar of events and what the client makes of it agree: what runs on
 * which day, what is sold and paid, and which hours are shown. The constructor brings one client
 * into the lobby. A test then moves the server's clock, runs the game a moment so that messages
 * pass both ways, and compares the client's models with the account on the server. The helpers at
 * the end read the client's view, except for the one that performs a real rebirth.
 */
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Server;

/// <summary>What goes on in a week. Tests begin on a Monday.</summary>
public sealed class EventTests : OnlineTest
{
    readonly OnlineClient client;

    public EventTests()
    {
        client = game.Join().Login().EnterLobby();
        game.Run(0.1f);
    }

    /// <summary>Whoever plays over midnight hears that the weekend has begun, and is paid what he is shown.</summary>
    [Fact]
    public void OnSaturdaysTheFirstRebirthsBringMedalsTwice()
    {
        // The parts of the tuple are evaluated from left to right, so the client's multiplier is
        // read before the rebirth that could use it up. On a Monday it is 0, which still pays the
        // plain amount.
        Assert.Equal((true, 0, 1), (Runs(EventType.LEVEL), MedalTimes(), MedalsOfARebirth()));
        game.Server.Host.Clock.Skip(5 * 24 * 3600);
        game.Run(0.1f);
        Assert.Equal((true, 2, 2), (Runs(EventType.LEVEL), MedalTimes(), MedalsOfARebirth()));

        // With two rebirths noted for today the next one is the last to pay double. After it the
        // client must show 0 again, and the one after that pays once.
        Account.DaysPlayed.Open(game.Server.Today).Rebirths = 2;
        Assert.Equal(2, MedalsOfARebirth());
        Assert.Equal((0, 1), (MedalTimes(), MedalsOfARebirth()));
    }

    /// <summary>
    /// The days are counted from Monday: 0 is Monday, 4 Friday and 5 Saturday.
    /// </summary>
    [Theory]
    [InlineData(0, Products.WildWeekend, false)]
    [InlineData(5, Products.WildWeekend, true)]
    [InlineData(0, Products.MovingIn, true)]
    [InlineData(1, Products.StoneFever, true)]
    [InlineData(5, Products.StoneFever, false)]
    [InlineData(4, Products.RebirthBonus, true)]
    public void PackagesAreSoldWhileAnEventHasThem(int days, int package, bool isSold)
    {
        game.Server.Host.Clock.Skip(days * 24 * 3600);
        game.Run(0.1f);
        // Enough to pay with, so a balance that stays at 5000 means the package was refused and
        // not that money was short.
        Account.Money[PT_DIAMOND] = 5000;
        client.Session.On_rq_purchase_item(package);
        game.Run(0.1f);
        Assert.Equal(isSold, Account.Has(PT_DIAMOND) < 5000);
        // The client has to list the package on just those days on which the server sells it.
        Assert.Equal(isSold, client.Models.mlEvent.events.Values.Any(list => list.Exists(found => found.param1 == package)));
    }

    /// <summary>Also for whoever has what is offered all week.</summary>
    [Fact]
    public void EachDayThereIsAPackageToBuy()
    {
        var shop = client.Models.mlShop;
        // Only the client hears of these two purchases. Their 30 days outlast the seven of the
        // loop, so neither can be what is open for him again.
        foreach (var product in new[] { Products.MovingIn, Products.DailyDiamonds }) client.Hear(new rs_purchase_item { shopIndex = product, param1 = 1, param2 = 30 * 24 * 3600 });
        for (var day = 0; day < 7; day++)
        {
            // The order matters: the answer about the events must have arrived before the packages
            // are refreshed, or the shop would be filled from the day before.
            client.Mine(client.Models.mlEvent.RequestEventData);
            game.Run(0.1f);
            client.Mine(shop.RefreshPackages);
            Assert.Contains(shop.GoodsOf(ShopKindType.PACKAGE), product => client.Mine(() => ShopOffer.Of(product).IsOpen));
            game.Server.Host.Clock.Skip(24 * 3600);
        }
    }

    [Fact]
    public void OnWednesdaysAQueenComesToTheAltarWithAPictureInTwoSizes()
    {
        Assert.False(Runs(EventType.PROBABILITY));
        game.Server.Host.Clock.Skip(2 * 24 * 3600);
        game.Run(0.1f);
        var visit = client.Models.mlEvent.GetEventData(EventType.PROBABILITY, 0)!;
        Assert.Equal("Queen Ilara", client.Mine(() => Summoned.Find(SummonTab.Character, visit.param1)!.Name));
        // The large picture is found by its name alone: "a.png" needs an "a_Large.png" beside it
        // on the server's site.
        Assert.All([visit.title, visit.title.Replace(".png", "_Large.png")], picture => Assert.NotNull(game.Server.Site.Find(picture)));
    }

    [Fact]
    public void OnTuesdaysAMissionPaysWhatItsDoorPromises()
    {
        const int mission = 8;
        game.Server.Host.Clock.Skip(24 * 3600);
        game.Run(0.1f);
        Assert.Equal(2, client.Mine(() => K75DungeonModel.GetBonusMultiplyValue(mission)));
        var stones = client.Collect<rs_dungeon_end>();
        client.Session.On_rq_dungeon_start(mission, 1);
        game.Run(0.1f);
        game.Server.Host.Clock.Skip(15 * 3600); // it is won after midnight
        client.Session.On_rq_dungeon_end_Ref(DungeonType.SPECIAL, mission, 1, isWin: true);
        game.Run(0.1f);
        // The mission ends on Wednesday, yet twice the floor's amount is due, because it was begun
        // while the bonus ran.
        Assert.Equal(2 * client.Mine(() => K75DungeonModel.FindFloor(mission, 1)!.DropPropertyValue2[0]), stones.Single().soulstoneAmount);
    }

    /// <summary>A friend's server may stand in another zone.</summary>
    [Theory]
    [InlineData(0, "12:00", "2026-01-10 00:00")]
    [InlineData(5, "07:00", "2026-01-09 19:00")]
    [InlineData(-9.5, "21:30", "2026-01-10 09:30")]
    public void HoursAreThoseOfThePlayersOwnClock(double serverAhead, string noon, string saturday)
    {
        // With a server 5 hours ahead its noon is 07:00 for the player, and its Saturday begins
        // for him on Friday at 19:00.
        game.Server.Host.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("there", TimeSpan.FromHours(serverAhead), null, null);
        game.Skip(5.5 * 24 * 3600);
        client.Mine(client.Models.mlEvent.RequestEventData);
        game.Run(0.1f);
        var events = client.Models.mlEvent;
        // The date of the event is in the server's time; taking ServerAhead off turns it into the
        // player's.
        Assert.Equal((noon, saturday), (events.HourHere(12), client.Mine(() => GeneralUtils.GetDateToString(events.GetEventData(EventType.REBIRTH, 0)!.beginDate - events.ServerAhead))));
    }

    /// <summary>Where the player lives the clocks are put forward on Sunday, before the end of most events of this week.</summary>
    [Theory]
    [InlineData(true, 0)]
    [InlineData(true, 5)]
    [InlineData(false, 0)] // his friend's server has no summer time
    public void HoursStayTheSameInTheWeekBeforeSummerTime(bool isHome, int days)
    {
        // The clocks change on January 11 at 02:00, the Sunday of the week in which the tests
        // begin, and back on October 1.
        var (sunday, autumn) = (Change(1, 11), Change(10, 1));
        var summer = TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(DateTime.MinValue.Date, DateTime.MaxValue.Date, TimeSpan.FromHours(1), sunday, autumn);
        client.Host.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("here", TimeSpan.Zero, null, null, null, [summer]);
        if (isHome) game.Server.Host.Clock.Zone = client.Host.Clock.Zone;
        // Both clocks move together, so the two sides differ in nothing but their zones.
        foreach (var host in new[] { game.Server.Host, client.Host }) host.Clock.Skip(days * 24 * 3600);
        client.Mine(client.Models.mlEvent.RequestEventData);
        game.Run(0.1f);
        Assert.Equal("12:00", client.Models.mlEvent.HourHere(12));

        // The time of day has to be given on the first day of year 1; .NET refuses another date
        // here.
        static TimeZoneInfo.TransitionTime Change(int month, int day) => TimeZoneInfo.TransitionTime.CreateFixedDateRule(new DateTime(1, 1, 1, 2, 0, 0), month, day);
    }

    [Fact]
    public void AnAnswerWithUnequalListsChangesNothingButEndsTheWaiting()
    {
        // One type but two values: the whole answer is dropped with one complaint, and the events
        // known before stay.
        client.Hear(new rs_event_data { types = [(int)EventType.LEVEL], param1 = [1, 2] });
        Assert.True(Runs(EventType.LEVEL));
        Assert.Single(game.complaints);

        client.Mine(client.Models.mlEvent.RequestEventData);
        // The game hasn't run since the request, so no answer can have ended the waiting yet.
        Assert.True(client.Models.mlShop.requestingEventData && Runs(EventType.LEVEL));
        client.Hear(new rs_event_data { param1 = [1] });
        Assert.False(client.Models.mlShop.requestingEventData);
    }

    bool Runs(EventType type) => client.Models.mlEvent.IsEventStart(type, 0);
    int MedalTimes() => client.Mine(GeneralUtils.Get_RebirthMedal_Multiply_Value);

    /// <summary>Times what the table says.</summary>
    int MedalsOfARebirth()
    {
        // Performs a real rebirth on the server, which also counts towards those of the day. The
        // account is set back first, so that calls can be compared. The gain is divided by the
        // table's amount: 1 is plain pay, 2 is double.
        const int stage = 120;
        var pay = client.Mine(() => CRebirthData_Manager.Instance.GetInfo(stage)!.MedalAmount);
        (Account.HeroLevel, Account.FirstStage, Account.BestStage, Account.RepeatBonus) = (1, 1, stage, 0);
        var before = Account.Has(PT_STONE_MEDAL);
        client.Session.On_rq_warrior_rebirth(1, stage, false, 0, 0, 1, 1);
        game.Run(0.1f);
        return (int)Math.Round((Account.Has(PT_STONE_MEDAL) - before) / pay);
    }
}
