/*
 * Plays a guild's raids from end to end: a client taps through the screens while the test sets and
 * reads the server's side directly. The constructor founds the guild and hands out diamonds and
 * stones, so each test starts from a guild without a raid. Ask sends one request and waits for its
 * answer, Choose leads to the confirm button, and OpenRaid does both to get a Rare raid going.
 * Account and Guild are what the server holds; client.Models and Raids are what the client
 * believes. A value written on one side is unknown to the other until a request or a message
 * carries it across.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>The master of a small guild in the rooms of its raids.</summary>
public sealed class RaidJourneyTests : JourneyTest
{
    /// <summary>
    /// The order matters. The level is written on both sides because no message carries it here,
    /// and the guild must exist on the server before its serial can be asked for. The ten stones
    /// stay with the player; a test that wants a raid has to donate them first.
    /// </summary>
    public RaidJourneyTests()
    {
        Account.HeroLevel = client.Models.mlGame.HeroLevel = 3;
        Account.Gain(CurrencyType.PT_DIAMOND, 10_000);
        Ask(session => session.On_rq_create_guild("Owls", "We hoot.", 1, 0, K75GuildModel.GuildJoinType.Free));
        Ask(session => session.On_rq_guild_info(Guild.Serial));
        Account.Gain(CurrencyType.PT_RAID_STONE1, 10); // each counts eleven times
        client.Mine(() => Screens.RequestOpenUI(UI_TYPE.UI_TabMenu_WordMap));
    }

    /// <summary>
    /// Looked up in the server's storage at each use, so it shows the present state. Before the
    /// guild is founded there is nothing to find, and using the result would throw.
    /// </summary>
    Guild Guild => game.Server.Storage.FindGuildOf(Account.UserId)!;
    K75RaidModel Raids => client.Models.mlRaid;

    /// <summary>
    /// The tenth of a second lets the answer arrive before the next line reads the client's models.
    /// It is too short once a test has typed "late".
    /// </summary>
    void Ask(Action<NetworkSession> ask)
    {
        client.Mine(() => ask(client.Session));
        game.Run(0.1f);
    }

    /// <summary>Asks for a raid, up to the button that opens it.</summary>
    UIButton Choose(RaidRarityType raid)
    {
        // The enum's number is the index, so the frames must stand in the order of RaidRarityType.
        // The raid page has to be open already, or raidUI is null.
        client.Mine(() => Screens.GetItem<UITabMenu_WorldMap>(UI_TYPE.UI_TabMenu_WordMap)!.raidUI!.RaidEntranceFrames[(int)raid].RaidOpenBtn!.Button.Click());
        // Handed back without a click, so that a caller can look at the button, or arrange a
        // mishap, before the request goes out.
        return client.Mine(() => Screens.GetItem<UI_PopupRaidOpenRaid>(UI_TYPE.UI_RAID_OPEN_RAID_POPUP)!.ConfirmBtn!.Button);
    }

    /// <summary>
    /// Donates all ten stones, worth 110, and opens a Rare raid for 60 of them. Afterwards the
    /// client stands on the page with "Fight".
    /// </summary>
    void OpenRaid()
    {
        Ask(session => session.On_rq_donate_guild_raid_stone(RaidRarityType.Rare, 10));
        Tap("Guild raid");
        Choose(RaidRarityType.Rare).Click();
        game.Run(0.5f);
    }

    [Fact]
    public void StonesOpenARaidForTheGuild()
    {
        OpenRaid();
        // 10 stones × 11 = 110 given, less the 60 that a Rare raid costs, leaves 50. The raid is
        // read from the server and the stones from the client, so both must agree that it was
        // opened.
        Assert.Equal((RaidRarityType.Rare, 50), (Guild.OpenRaid!.Level.RaidType, client.Models.mlGuild.MyGuild!.RaidStoneAmounts[0]));
        Assert.True(Sees("Fight") && Sees("3/10"));
        // The way back leads past the three bosses.
        client.Mine(() => BackButtonManager.Instant.ActiveTab!.GoBack());
        game.Run(0.2f);
        Assert.True(Sees("Take part"));
        client.Mine(() => BackButtonManager.Instant.ActiveTab!.GoBack());
        Assert.False(Sees("Take part"));
    }

    [Fact]
    public void WhoeverMayNotFightYetIsToldSoAtOnceAndNotCalled()
    {
        OpenRaid();
        client.Mine(() => Screens.RequestOpenUI(UI_TYPE.UI_TabMenu_Guild));
        game.Run(0.2f);
        var hall = client.Mine(() => client.Seen<GuildInfoFrame>().Single());
        Assert.True(hall.Raid!.Node.Find("Notice")!.ActiveSelf);
        // Only the client's level sinks; the server's account stays at 3. The refusal further down
        // is therefore the client's own, made without the server.
        client.Models.mlGame.HeroLevel = 2;
        Ask(session => session.On_rq_guildraid_stat());
        Assert.False(hall.Raid.Node.Find("Notice")!.ActiveSelf);
        // The guild's page lies above the raid page, whose "Fight" is tapped next.
        client.Mine(() => Screens.Request_UIClose(UI_TYPE.UI_TabMenu_Guild));
        Tap("Fight");
        Assert.True(Sees("Rare raids want a hero of level 3.") && !Sees("Who comes along?"));
    }

    /// <summary>For good they would tell nothing.</summary>
    [Fact]
    public void TheRedMarksGoWithTheLastTicketAndComeWithTheNext()
    {
        OpenRaid();
        var mark = client.Mine(() => Screens.GetItem<UITabMenu_WorldMap>(UI_TYPE.UI_TabMenu_WordMap)!.raidActiveObj!);
        Assert.True(mark.ActiveSelf);
        // Written on the server behind the client's back, so the ticket timer is asked for before
        // the client can know that one ticket is left.
        Account.RaidTickets.Count = 1;
        Ask(session => session.On_rq_guildraid_tickettimer());
        // Spends the last ticket, 1 - 1 = 0, by a bare request instead of through the screens. The
        // raid page stays where it is and its mark can still be read.
        Ask(session => session.On_rq_guildraid_startbattle(client.Models.mlRaid.CurrentRaid.LevelTable!.Index));
        Assert.False(mark.ActiveSelf);
        client.Mine(() => Screens.RequestOpenUI(UI_TYPE.UI_TabMenu_Guild));
        game.Run(0.2f);
        var hall = client.Mine(() => client.Seen<GuildInfoFrame>().Single()).Raid!.Node.Find("Notice")!;
        Assert.False(hall.ActiveSelf);
        // An hour brings the next ticket. Both marks were fetched before and no page is opened
        // again, so they must light up on pages that already stand.
        game.Skip(3600);
        game.Run(1);
        Assert.True(mark.ActiveSelf && hall.ActiveSelf);
    }

    /// <summary>The way to a rebirth is always open, also above these rooms.</summary>
    [Fact]
    public void WhoeverHasRisenThereIsCalledAtOnce()
    {
        OpenRaid();
        client.Models.mlGame.HeroLevel = 2;
        // Opened above the raid page, so that both are seen at once. Calls needs exactly one of
        // each, since Single throws otherwise.
        client.Mine(() => Screens.RequestOpenUI(UI_TYPE.UI_TabMenu_Guild));
        Ask(session => session.On_rq_guildraid_stat());
        Assert.Equal((false, true), Calls());
        // Fed to the client as if the server had sent it. No raid request follows, so the mark and
        // the button must change on the new level alone.
        client.Hear(new rs_warrior_rebirth { newlevel = 3, stageno = 1 });
        Assert.Equal((true, false), Calls());

        (bool IsMarked, bool IsFaint) Calls() => client.Mine(() =>
        {
            // Faint is a matter of the sprite, not of IsEnabled: a faint button can still be
            // tapped, and then says why it won't do.
            var fight = client.Seen<RaidOpenFrame>().Single().RaidEnterBtn!.Button;
            var hall = client.Seen<GuildInfoFrame>().Single();
            return (hall.Raid!.Node.Find("Notice")!.ActiveSelf, fight.NormalSprite == fight.DisabledSprite);
        });
    }

    [Fact]
    public void WhenTheTimeIsOverTheWayLeadsBack()
    {
        OpenRaid();
        // Moves the server's clock past the raid's end without telling the client, which finds out
        // when it next asks after the boss.
        game.Server.Host.Clock.Skip(Raid.Length);
        game.Run(11); // until the boss's health is looked up
        Assert.True(Sees("The Rare raid is over. The boss got away."));
        client.Mine(() => Popups.AddToastMsg(null, "news")); // in its place
        game.Run(3);
        Assert.True(Sees("Drawn as it opens") && !Sees("Fight"));
    }

    [Fact]
    public void WhoeverHasNoTicketCanBuyOneAndGoes()
    {
        OpenRaid();
        Account.RaidTickets.Count = 0;
        Ask(session => session.On_rq_guildraid_tickettimer());
        var diamonds = Account.Has(CurrencyType.PT_DIAMOND);
        var limit = K75PAM.Instant.RaidTicketDailyPurchaseCount;
        // The first "Fight" is the page's, the second the one in the question who comes along.
        // Only the second needs a ticket.
        Tap("Fight", "Fight");
        Assert.True(Sees($"You have no ticket. Buy one?\nLeft today: {limit} of {limit}."));
        game.Type("late 2");
        // The purchase is still on its way when "Fight" is tapped again. That tap must not bring
        // up the offer a second time, or he could pay twice.
        Tap("OK", "Fight"); // nothing has happened yet
        Assert.Empty(client.Boxes);
        // Long enough for two late answers in a row, the bought ticket and then the entry that it
        // pays for.
        game.Run(4);
        // Price 0 is that of the day's first purchase. The count is 0 again because the bought
        // ticket is spent at once: 0 + 1 - 1.
        Assert.Equal((diamonds - K75PAM.Instant.RaidTicketDailyPurchasePrice(0), 0), (Account.Has(CurrencyType.PT_DIAMOND), Account.RaidTickets.Count));
        Assert.Equal(Guild.OpenRaid!.Serial, Account.RaidBattle.Raid);
    }

    /// <summary>He has left the page before the server let him in.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)] // and the line has broken besides
    public void WhoeverHasPaidGoesTheNextTime(bool isAnswerLost)
    {
        OpenRaid();
        Ask(session => session.On_rq_collect_attendance()); // or the calendar opens when the line is back
        Account.RaidTickets.Count = 1;
        Ask(session => session.On_rq_guildraid_tickettimer());
        game.Type("late 2");
        Tap("Fight");
        // Goes through the hand directly, so no time passes after the tap and he is gone before
        // the late answer comes.
        client.Mine(() => hand.Tap("Fight"));
        Back();
        Back();
        Back();
        Assert.False(Sees("Take part"));
        if (isAnswerLost) game.Restart(client);
        game.Type("late 0");
        game.Run(3);
        // The server has taken the ticket, 1 - 1 = 0, but the late answer must not pull him out of
        // the main battle.
        Assert.Equal((K75BattleType.MainBattle, 0), (client.Models.mlGame.BattleType, Account.RaidTickets.Count));
        Tap("Guild raid", "Take part");
        // The server's count is 0, yet the page shows 1: the entry he has paid for is still his.
        // The fight below uses it up without another purchase.
        Assert.True(Sees("1/10"));
        Tap("Fight", "Fight");
        Assert.Equal((K75BattleType.RaidBattle, 0), (client.Models.mlGame.BattleType, Raids.RaidTicketCount));
    }

    [Fact]
    public void RaidsAreOpenedAgainAfterRepairs()
    {
        Tap("Guild raid");
        // Set before the line breaks, so the client comes back with it. The way to the opening of
        // a raid must work all the same.
        client.Models.mlGame.isMaintenanceMessage = true; // as the news say
        game.Restart(client);
        Choose(RaidRarityType.Rare);
        Assert.True(Sees("Open a raid?"));
    }

    /// <summary>Whoever is refused can try again. Stones for a boss whom nobody may fight would be lost.</summary>
    [Theory]
    [InlineData(3, "No hero in the guild has the level for it.")]
    [InlineData(8, "Epic raids cost more stones than the guild has.")]
    public void AGuildWithoutHeroesOrStonesIsToldSo(int level, string reason)
    {
        // At level 3 the guild lacks both a hero for Epic and the stones, and hears of the hero,
        // so the level is checked first. At level 8 only the stones are missing.
        Account.HeroLevel = client.Models.mlGame.HeroLevel = level;
        Tap("Guild raid");
        var confirm = Choose(RaidRarityType.Epic);
        Assert.Equal(level < 4, Sees("Epic raids want a hero of level 4."));
        // The popup's warning doesn't block the button. The click goes through and the reason
        // comes with the refusal.
        client.Mine(confirm.Click);
        game.Run(0.3f);
        Assert.True(Sees($"No raid was opened. {reason}"));
        Assert.True(confirm.IsEnabled && !Raids.IsRaidOpen);
    }

    [Fact]
    public void AMemberLearnsWhoOpensRaidsAndTheQuestionGoesWhenOneIsOpen()
    {
        Tap("Guild raid");
        Assert.True(IsFaint()); // the guild has no stones
        Ask(session => session.On_rq_donate_guild_raid_stone(RaidRarityType.Rare, 10));
        Assert.False(IsFaint());
        // Replaces only the client's picture of the guild, with somebody else as leader. On the
        // server the player is still master.
        client.Mine(() => client.Models.mlGuild.SetGuildInfo(new() { guildSerial = Guild.Serial, guildName = Guild.Name, leaderSerial = 1 }));
        Assert.True(IsFaint());
        Assert.True(Sees("Open a raid?") && Sees("Only the guild's master and his deputies open raids."));
        // Opened on the server directly, as if by another member. The client hears of it through
        // the request below, and the question must then close by itself.
        Guild.Open(1, Guild.RaidLevel(RaidRarityType.Epic), CharacterArea.NONE, game.Server.Now);
        Ask(session => session.On_rq_guildraid_stat());
        game.Run(0.5f);
        Assert.False(Sees("Open a raid?"));

        // Goes through Choose each time, so the popup is asked for again and judged by the present
        // stones and rank.
        bool IsFaint() => Choose(RaidRarityType.Rare) is var open && open.NormalSprite == open.DisabledSprite;
    }

    /// <summary>Whoever is refused, or loses the line, can try again. The stones go once.</summary>
    [Theory]
    [InlineData("refuse 1")]
    [InlineData("drop all")]
    public void AnOpeningThatFailsCanBeRepeated(string mishap)
    {
        Ask(session => session.On_rq_donate_guild_raid_stone(RaidRarityType.Rare, 10));
        Tap("Guild raid");
        var confirm = Choose(RaidRarityType.Rare);
        game.Type(mishap);
        client.Mine(confirm.Click);
        game.Run(1);
        // Returns at once after a mere refusal, as the client is still logged in. After a broken
        // line it waits for the new login.
        game.Until(() => client.Session.GetLoginComplete, 60);
        game.Run(1);
        // The line may have broken after the server opened the raid. Only if it has none is the
        // button pressed again.
        if (Guild.OpenRaid == null) client.Mine(confirm.Click);
        game.Run(1);
        Assert.Equal((1, 60, true), (Guild.Raids.Count, Guild.SpentStones[0], Raids.IsRaidOpen));
    }

    [Fact]
    public void TheDamageOfEachMemberIsRanked()
    {
        OpenRaid();
        // 123,456 is shown as 123.45a: "a" stands for thousands, and the rest is cut off, since
        // rounding would give 123.46.
        Guild.OpenRaid!.Damages[Account.UserId] = 123_456;
        Tap("Damage");
        var ranking = client.Mine(() => Screens.GetItem<UI_PopupRaidRankingList>(UI_TYPE.UI_RAID_RANKING_POPUP)!);
        Assert.True(Sees("Now: Rare") && Sees("123.45a") && ranking.raidRankingCurrentRaidInfo!.Node.IsActive);
        client.Mine(() => ranking.Node.GetBelow<RaidRankingView>()!.Node.GetBelow<UIButton>()!.Click());
        game.Run(0.3f);
        Assert.Equal(5, client.Mine(() => Screens.GetItem(UI_TYPE.UI_RANKING_DETAIL_INFO_POPUP)!.Node.GetAllBelow<KnightView>().Count));
    }

    [Fact]
    public void AWonRaidIsTheLast()
    {
        OpenRaid();
        // More than the boss's health, so the raid counts as won without a battle. The ranking
        // then lists it under "Last" instead of "Now".
        Guild.OpenRaid!.Damages[Account.UserId] = 1e300;
        Tap("Damage");
        Assert.True(Sees("Last: Rare") && Sees("Won"));
    }

    [Fact]
    public void SomebodyAlwaysGoes()
    {
        Tap("Guild raid", "Your party");
        // More taps than the party has knights to spare. The last one stays, which is why the
        // server counts 1 below.
        for (var i = 0; i < 6; i++) Move();
        Assert.True(Sees("Somebody has to go."));
        Tap("3");
        // Button "3" is slot 2, as slots count from zero.
        Assert.Equal((1, 2), (Account.RaidDecks.Slots[0].Count, Account.RaidDecks.Active));
    }

    [Fact]
    public void WhoeverComesBackFindsThePartyThatHeHasChosenElsewhere()
    {
        Tap("Guild raid");
        client.Host.SetPaused(true);
        // Changed on the server while the client is paused, as another device would do it. The
        // client must ask again when it wakes.
        Account.RaidDecks.Active = 2;
        game.Run(1);
        client.Host.SetPaused(false);
        Tap("Your party");
        Assert.Equal(2, Raids.CurrentActiveRaidCharacterListSlot);
    }

    /// <summary>A tap shows at once; if the server refuses, what it has shows again.</summary>
    [Fact]
    public void WhoeverMustntGoOrStayIsBackWhereHeWas()
    {
        Tap("Guild raid", "Your party");
        // A copy, because the moves below change the deck.
        var party = Raids.Deck.ToArray();
        game.Type("refuse 1");
        Move();
        Assert.True(Sees("The server says no."));
        Assert.Equal(party, Raids.Deck);
        game.Type("refuse 1");
        Tap("3");
        // Both must be 0: the slot the client shows and the one the server holds.
        Assert.Equal((0, Account.RaidDecks.Active), (Raids.CurrentActiveRaidCharacterListSlot, 0));
        // This one isn't refused. Both sides lose exactly one knight, which shows that taking back
        // the two refused taps left them in step.
        Move();
        Assert.Equal((party.Length - 1, party.Length - 1), (Raids.Deck.Count, Account.RaidDecks.Slots[0].Count));
    }

    [Fact]
    public void AFullPartyMakesRoomForAnotherKnight()
    {
        GiveKnights();
        Tap("Guild raid", "Your party");
        // Switches the list to the knights at home, so that Move now brings them in instead of
        // sending them away.
        client.Mine(() => Party.RaidCharacterTypeToggles!.Tap(1));
        // Fills the party to its 20 places. The next move has to ask who leaves.
        for (var i = 0; i < 15; i++) Move();
        // Noted before the tap: Move takes the first of those at home, and the popup's first frame
        // is the first of the party.
        var (newcomer, leaves) = client.Mine(() => (Raids.Reserve[0], Raids.Deck[0]));
        Move();
        Assert.True(Sees("The party is full. Who makes room?"));
        client.Mine(() => Screens.GetItem(UI_TYPE.UI_RAID_CHANGE_CHARACTER_POPUP)!.Node.GetBelow<RaidCharacterFrame>()!.Node.Get<UIButton>()!.Click());
        game.Run(0.3f);
        var party = Account.RaidDecks.Slots[0];
        Assert.Equal((20, true, false), (party.Count, party.Contains(newcomer.serialId), party.Contains(leaves.serialId)));
    }

    /// <summary>Whoever has seen it may want to go with fewer. He hears of it again when somebody of his party must stay at home.</summary>
    [Fact]
    public void TheDoorToThePartyTellsOnceThatOthersCouldComeAlong()
    {
        // Thirty knights will stay at home further down, fewer than these 99, and the mark must
        // show nevertheless.
        client.Mine(() => client.Host.Preferences.Set("raidAtHome", 99)); // in a game that was played here before
        Tap("Guild raid");
        Assert.False(IsMarked()); // all whom he has go
        client.Mine(() => BackButtonManager.Instant.ActiveTab!.GoBack());
        GiveKnights();
        OpenRaid();
        Assert.True(IsMarked());
        Tap("Your party");
        Back();
        Assert.False(IsMarked());
        // What he has seen is remembered for each server, so under another address there is room
        // to tell of again.
        client.Mine(() => (PlayerSetting.Instant.Server.IsOwn, PlayerSetting.Instant.Server.Address) = (false, "elsewhere"));
        Assert.True(client.Mine(() => Raids.HasRoom)); // whom he leaves at home there is another matter
        client.Mine(() => PlayerSetting.Instant.Server.IsOwn = true);
        // Bars the area of the party's first knight. He must stay at home, so the mark that was
        // put out has to return.
        Guild.OpenRaid!.Banned = client.Mine(() => Raids.Deck[0].table!.Area);
        Ask(session => session.On_rq_guildraid_stat());
        Assert.True(IsMarked());

        bool IsMarked() => client.Mine(() => Screens.GetItem<UITabMenu_WorldMap>(UI_TYPE.UI_TabMenu_WordMap)!.raidUI!.PartyNotice!.IsActive);
    }

    [Fact]
    public void StonesAreGivenInSteps()
    {
        // With the ten from the constructor this makes 250, a number that steps of 100 don't meet
        // exactly.
        Account.Gain(CurrencyType.PT_RAID_STONE1, 240);
        Ask(session => session.On_rq_currency_data(CurrencyType.PT_RAID_STONE1));
        client.Mine(() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_GUILD_DONATION_POPUP));
        var stones = client.Mine(() => Screens.GetItem<UI_PopupGuildDonation>(UI_TYPE.UI_GUILD_DONATION_POPUP)!.stones[0]);
        client.Mine(() => stones.Node.GetAbove<UI_PopupGuildDonation>()!.stones[1].Node.FindDeep("MaxBtn")!.Get<UIButton>()!.Click());
        game.Run(0.1f);
        Assert.Equal("You don't have more.", Toast); // nor any
        // Each tap on the step button moves it on, from 1 to 10 and from 10 to 100.
        Tap("1 at a time", "10 at a time");
        var amounts = new List<int>();
        foreach (var button in new[] { "Plus", "Plus", "Plus", "Plus", "Minus" })
        {
            client.Mine(() => stones.Node.FindDeep(button)!.Get<UIButton>()!.Click());
            amounts.Add(stones.Chosen);
        }
        // The third step would reach 300 and stops at the 250 he has, and so does the fourth.
        // Minus counts from there: 250 - 100 = 150.
        Assert.Equal([100, 200, 250, 250, 150], amounts);
        Tap("Give");
        Assert.Equal((100, 150 * 11), (Account.Has(CurrencyType.PT_RAID_STONE1), client.Models.mlGuild.MyGuild!.RaidStoneAmounts[0]));
    }

    /// <summary>
    /// Null, and then a throw at its first use, unless "Your party" has been opened before.
    /// </summary>
    UI_PopupRaidCharacterList Party => client.Mine(() => Screens.GetItem<UI_PopupRaidCharacterList>(UI_TYPE.UI_RAID_CHARACTER_POPUP)!);

    /// <summary>Taps the first knight of the list that shows.</summary>
    void Move()
    {
        // Whether this sends a knight away or brings one in depends on the list that is chosen; at
        // first it is the party.
        client.Mine(() => Party.Node.GetBelow<RaidCharacterFrame>()!.Node.Get<UIButton>()!.Click());
        game.Run(0.1f);
    }

    /// <summary>Thirty more. The client hears of them when it logs in again.</summary>
    void GiveKnights()
    {
        game.Server.Host.Enter();
        var others = CCharacter_Manager.Instance.GetInfoList().Where(row => row.Type == CharacterType.UNIT && !Account.Characters.Exists(one => one.Row == row.Index)).Take(30).ToArray();
        // The highest serial is looked up anew for each knight, so no two share one. Max throws on
        // an empty list, so the account must own a knight already.
        foreach (var row in others) Account.Characters.Add(new() { Serial = Account.Characters.Max(one => one.Serial) + 1, Row = row.Index, Promotion = 1, GoldLevel = 1 });
        game.Type("drop all");
        // Gives the client time to notice the break. Otherwise the wait below could end at once on
        // the old login.
        game.Run(1);
        game.Until(() => client.Session.GetLoginComplete, 60);
        game.Run(1);
    }
}
