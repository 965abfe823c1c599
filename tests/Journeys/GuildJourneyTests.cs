/*
 * Plays two clients against one server and checks a guild from both sides: what each player's
 * screen shows, and what the server's guild and accounts hold. The constructor leaves both on the
 * guild tab, and in many tests Found then makes the first the master of "Owls". Steps go through
 * the screen with Tap, Write, Type and Press, or straight through the session's On_rq_ methods;
 * either way time has to run before an answer can be seen. game.Type is no keyboard: it gives
 * orders such as "refuse 1" or "late 2", which disturb the server's answers.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;
using Hourgate.Tests.Engine;
using Hourgate.Tests.Server;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>Two players and the guild between them.</summary>
public sealed class GuildJourneyTests : OnlineTest
{
    readonly OnlineClient one, two;

    /// <summary>
    /// xUnit builds a new instance for each test case, so each starts with two fresh logins and no
    /// guild called "Owls" from a test before.
    /// </summary>
    public GuildJourneyTests()
    {
        (one, two) = (Enter(), Enter());

        OnlineClient Enter()
        {
            var client = game.Join().Login();
            client.Mine(() => Screens.RequestOpenUI(UI_TYPE.UI_TabMenu_Guild));
            game.Run(0.2f);
            return client;
        }
    }

    [Fact]
    public void TwoStrangersMeetInAGuildAndTalk()
    {
        foreach (var client in new[] { one, two })
        {
            // Both take the guild that the list offers, and have to end up in the same one to read
            // each other's line.
            Tap(client, "Find a guild", "Join");
            client.Accept();
            game.Run(0.5f);
            Tap(client, "Chat");
        }
        Write(one, "Say something", "Is this seat [taken]?");
        Tap(one, "Send");
        foreach (var client in new[] { one, two }) Assert.True(Sees(client, "Is this seat [taken]?"));

        // Nobody shouts.
        Write(one, "Say something", "Well?");
        Tap(one, "Send");
        // The second line follows half a second after the first and must not get through. Tests
        // that send several lines wait 6 seconds between them for this reason.
        Assert.False(Sees(two, "Well?"));
    }

    /// <summary>A click only where there is a button, or a field among other things.</summary>
    [Fact]
    public void WhoeverWritesGoesOnWriting()
    {
        Tap(one, "Start a guild");
        // No field is tapped first: the form has to open with the keyboard in the name, or these
        // letters go nowhere.
        Type(one, "Night Shift");
        Tap(one, "Start it"); // there is one
        // One Backspace for each letter of the refused name. It works only if the refusal has left
        // both the text and the keyboard in the field.
        foreach (var _ in "Night Shift") Press(one, Key.Backspace);
        Type(one, "Owls");
        // Tab has to carry the keyboard from the name to the description.
        Press(one, Key.Tab);
        Type(one, "For all.");
        Tap(one, "Start it", "Let's see");
        Assert.Equal("For all.", Owls.Description);

        // The popup opens with the present notice and the keyboard behind it. The first round
        // gives "1", a break from Enter and "!"; the second adds " 2", a break and "!". Enter must
        // not send the notice, and the stored text has a space for each break: "1 ! 2 !".
        for (var i = 1; i <= 2; i++)
        {
            one.Mine(() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_GUILD_NOTICE_CHANGE_POPUP));
            Type(one, $" {i}");
            Press(one, Key.Enter);
            Type(one, "!");
            Tap(one, "Put it up");
        }
        Assert.Equal("1 ! 2 !", Owls.Notice.Trim());
        one.Mine(() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_GUILD_NOTICE_CHANGE_POPUP));
        Type(one, "moderator");
        Tap(one, "Put it up"); // no guild can use that
        foreach (var _ in "moderator") Press(one, Key.Backspace);
        // The word has been deleted, so this refusal hits an acceptable notice. The popup must
        // stay open with its text, so that the "?" typed next lands behind "2 !".
        game.Type("refuse 1");
        Tap(one, "Put it up");
        Type(one, "?");
        Tap(one, "Put it up");
        Assert.EndsWith("2 !?", Owls.Notice);
        one.Mine(() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_GUILD_NOTICE_CHANGE_POPUP));
        Press(one, Key.Escape); // nothing was changed
        Assert.False(Sees(one, "Put it up"));

        Tap(one, "Chat");
        // The field is tapped once, here. Everything typed into the chat from now on relies on it
        // keeping the keyboard after sending.
        one.Mine(() => new Player(one.Host).Tap(one.Seen<GuildChatFrame>().Single().Input!.Node));
        foreach (var line in new[] { "Two", "lines" })
        {
            Type(one, line);
            // The second Enter finds an empty field or a line still on its way, and must not bring
            // a complaint.
            for (var i = 0; i < 2; i++) Press(one, Key.Enter); // some do all twice
            Assert.False(Sees(one, "One thing at a time. Catch your breath."));
            game.Run(6); // nobody shouts
            Assert.True(Sees(one, line));
        }
        // A refused line has to stay in the field. The message box then takes Escape for itself,
        // and the "!" must reach the chat again: "Three" becomes "Three!".
        game.Type("refuse 1");
        Type(one, "Three");
        Press(one, Key.Enter);
        one.Mine(() => Popups.AddMsgBoxOk(null, "By the way"));
        Press(one, Key.Escape);
        Type(one, "!");
        Assert.Equal((false, "Three!"), (Sees(one, "By the way"), one.Seen<GuildChatFrame>().Single().Input!.Text));
    }

    /// <summary>News leave him where he reads.</summary>
    [Fact]
    public void WhoeverAnswersAnOldLineSeesHisOwn()
    {
        Found(one, "Owls", "Open to all");
        // The lines go straight into the server's guild, past the pause that the chat demands
        // between two lines. The client has to ask for the list afterwards to know them.
        for (var i = 1; i <= 20; i++) Owls.Say(two.Models.mlAccount.userid, $"Line {i}", game.Server.Now);
        one.Session.On_rq_guild_chat_list(0);
        Tap(one, "Let's see", "Chat");
        one.Mine(() => one.Seen<GuildChatFrame>().Single().Lines!.ResetPosition());
        two.Session.On_rq_join_guild(Owls.Serial);
        game.Run(0.5f);
        Assert.True(Sees(one, "Line 1") && !Sees(one, "Line 20"));
        Write(one, "Say something", "Quite so");
        Tap(one, "Send");
        Assert.True(Sees(one, "Line 20") && Sees(one, "Quite so"));
    }

    [Fact]
    public void AGuildIsFoundedLetsSomebodyInAndChangesHands()
    {
        Found(one, "Owls", "On request");
        Assert.True(Sees(one, "It stands!") && Sees(one, "Owls"));
        Tap(one, "Let's see");

        Tap(two, "Find a guild");
        Write(two, "Name of a guild", "Nobody");
        Tap(two, "Search");
        // Typed without deleting "Nobody": after a search the next letters replace the old text.
        // Part of the name in small letters is enough to find "Owls".
        Type(two, "owl"); // instead
        Tap(two, "Search", "Ask");
        two.Accept();
        game.Run(0.5f);
        Assert.True(Sees(two, "Asked"));

        Tap(one, "Chat", "Hall", "Requests", "Let in");
        Assert.True(Sees(one, "2/30 members"));
        Assert.True(Sees(two, "Hall")); // wherever he was
        Close(one);

        Tap(one, "Members");
        // These buttons are picked by position. In the list of members child 0 leads to the
        // handing over and child 1 to the removal; in the list of requests child 0 denies and
        // child 1 lets in.
        one.Mine(() => one.Seen<GuildMemberView>().First(row => row.Manage!.IsActive).Manage!.Children[0].Get<UIButton>()!.Click());
        game.Run(0.5f);
        Tap(one, "Hand over the guild");
        // The space at the end makes the phrase wrong, so the master stays. Backspace removes just
        // that space, and the same button then works.
        Type(one, "hand it over ");
        Tap(one, "Hand over");
        Assert.Equal(one.Models.mlAccount.userid, Owls.Master);
        Press(one, Key.Backspace);
        Tap(one, "Hand over");
        Assert.Equal(two.Models.mlAccount.userid, Owls.Master);
        Close(one);

        Tap(one, "Leave");
        one.Accept();
        game.Run(0.5f);
        Assert.True(Sees(one, "Find a guild"));
        // The founder could leave once the guild was handed over, and the other player remains in
        // it.
        Assert.Single(Owls.Members);
    }

    /// <summary>Whoever is refused, or loses the line, can try again and has paid nothing.</summary>
    [Theory]
    [InlineData("refuse 1")]
    [InlineData("drop all")]
    public void AFoundingThatFailsCanBeRepeated(string mishap)
    {
        // Read from the server's account before the mishap, so that the end can show a price of
        // 100 paid once, however many attempts it took.
        var diamonds = AccountOfOne.Has(CurrencyType.PT_DIAMOND);
        Tap(one, "Start a guild");
        Write(one, "Name of the guild", "Owls");
        game.Type(mishap);
        Tap(one, "Start it");
        // After a lost line this waits for the new login. After a mere refusal the client is still
        // logged in and the wait is over at once.
        game.Until(() => one.Session.GetLoginComplete, 60);
        game.Run(1);
        // A second tap is needed only if the player still has no guild by now.
        if (!one.Models.mlGuild.IsMyUserInGuild) Tap(one, "Start it");
        Assert.Equal("Owls", Owls.Name);
        Assert.Equal(diamonds - 100, AccountOfOne.Has(CurrencyType.PT_DIAMOND));
    }

    /// <summary>Any news of currencies writes its price anew.</summary>
    [Fact]
    public void ANewPriceDoesntInviteToFoundItAgain()
    {
        Tap(one, "Start a guild");
        Write(one, "Name of the guild", "Owls");
        game.Type("late 3");
        Tap(one, "Start it");
        // Comes half a second after the tap, while the answer is held back for 3 seconds. The
        // change of currency rewrites the price, but the button must stay closed as long as the
        // founding is under way.
        one.Mine(() => one.Models.mlMoney.AddValue(CurrencyType.PT_HONOR_COIN, 1, characterUpdateCheck: false));
        game.Run(1);
        Assert.False(one.Seen<GuildFounding>().Single().Found!.Button.IsReady);
        // Long enough for the delayed answer to arrive.
        game.Run(5);
        Assert.True(Sees(one, "It stands!"));
    }

    [Fact]
    public void WhoeverFoundedAGuildWithoutHearingOfItComesHomeToIt()
    {
        Tap(one, "Start a guild");
        one.Session.Disconnect();
        game.Run(0.1f);
        // Founds the guild on the server while the client is cut off, as if the request had got
        // through and its answer had not. The form is still open when the line returns, and must
        // give way to the hall.
        game.Server.Storage.Found(Person.Find(game.Server, one.Models.mlAccount.userid)!, game.Server.Now).Name = "Owls";
        one.Session.ReConnect();
        game.Until(() => one.Session.GetLoginComplete, 60);
        game.Run(1);
        Assert.True(Sees(one, "Hall"));
    }

    [Fact]
    public void TheMasterLearnsThatSomebodyIsGone()
    {
        Found(one, "Owls", "Open to all");
        two.Session.On_rq_join_guild(Owls.Serial);
        game.Run(0.5f);
        Tap(one, "Let's see", "Members");
        one.Mine(() => one.Seen<GuildMemberView>().First(row => row.Manage!.IsActive).Manage!.Children[1].Get<UIButton>()!.Click());
        one.Accept();
        game.Run(1);
        // The name comes from the server, so the message is checked against the person who was
        // really removed.
        var gone = Person.Find(game.Server, two.Models.mlAccount.userid)!.Name;
        Assert.True(Sees(one, $"{gone} was shown the door.") && Sees(one, "1/30 members"));
        Assert.True(Sees(two, "Find a guild"));
    }

    /// <summary>It would keep him out for a day.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void WhoeverAsksMeanwhileOrStandsBehindIsntSentAwayWithAnother(int late)
    {
        Found(one, "Owls", "On request");
        // A week's jump brings requests from strangers, so there is already a first row before the
        // other player asks.
        game.Server.Host.Clock.Skip(Weeks.Length);
        Tap(one, "Let's see", "Chat", "Hall", "Requests");
        var first = one.Mine(() => one.Seen<GuildMemberView>().First(view => view.Manage!.IsActive));
        var stranger = first.Member.Serial;
        two.Session.On_rq_join_guild(Owls.Serial);
        game.Run(1);
        // A new request arriving meanwhile must not put somebody else under the master's finger.
        Assert.Equal(stranger, first.Member.Serial);
        game.Type($"late {late}");
        // Clicks every 0.2 seconds for up to 2.4 seconds, which outlasts the longer delay of 2. It
        // stops once the row shows another person.
        for (var clicks = 0; clicks < 12; clicks++)
        {
            one.Mine(() => first.Manage!.Children[0].Get<UIButton>()!.Click());
            game.Run(0.2f);
            if (first.Member.Serial != stranger) break;
        }
        // One click too many, on whoever has moved up into the row. It must not count as an answer
        // to him, so only the stranger is found among the refused.
        one.Mine(() => first.Manage!.Children[0].Get<UIButton>()!.Click());
        game.Run(late + 0.5f);
        Assert.Equal([stranger], Owls.Refused.Keys);
    }

    [Fact]
    public void WhoeverAnswersSeveralAtOnceReadsWhatHasBecomeOfEach()
    {
        Found(one, "Owls", "On request");
        game.Server.Host.Clock.Skip(Weeks.Length);
        Tap(one, "Let's see", "Chat", "Hall", "Requests");
        // ToList keeps the names in their first order, since the model's list may change with the
        // answers.
        var asking = one.Models.mlGuild.MyGuildRequestJoinMemberList.Select(guest => guest.Name).ToList();
        game.Type("late 2");
        const int No = 0, LetIn = 1;
        // The clicks are half a second apart and the answers 2 seconds late, so the rows haven't
        // moved yet. The second click repeats the first and must be dropped; the third denies the
        // guest below.
        foreach (var (row, answer) in new[] { (0, LetIn), (0, LetIn), (1, No) })
        {
            one.Mine(() => one.Seen<GuildMemberView>().Where(view => view.Manage!.IsActive).ElementAt(row).Manage!.Children[answer].Get<UIButton>()!.Click());
            game.Run(0.5f);
        }
        var read = new List<string>();
        game.Until(() =>
        {
            var toast = one.Mine(() => one.Seen<GenericToast>().Select(toast => toast.GetText()).FirstOrDefault());
            // A toast stays for many looks, so its text counts only when it differs from the last
            // one read.
            if (toast != null && toast != read.LastOrDefault()) read.Add(toast);
            // Also waits for the second toast to go. A third right behind it would raise the count
            // to 3 and keep this from coming true.
            return read.Count == 2 && toast == null;
        });
        Assert.Equal([one.Text("160714", asking[0]), one.Text("160713", asking[1])], read);
    }

    /// <summary>Nobody taps, and yet both halls show what the other has done.</summary>
    [Fact]
    public void TheHallTellsWhatOthersDo()
    {
        Found(one, "Owls", "On request");
        Tap(one, "Let's see");
        var other = two.Models.mlAccount.userid;
        // The request is written into the server's guild directly; the approval then has something
        // to answer without the other player's doing anything.
        Owls.Asking.Add(other);
        one.Session.On_rq_confirm_join_guild(other, K75GuildModel.JoinMemberConfirmType.Approve);
        game.Run(1);
        Assert.StartsWith("2 of 30 ", Hall(one).GuildMasterNameLabel!.Text);

        one.Session.On_rq_delegate_master(other);
        game.Run(1);
        // The settings belong to the master, so the button has to vanish in one hall and appear in
        // the other.
        Assert.Equal((false, true), (Hall(one).GuildSettingBtn!.Node.IsActive, Hall(two).GuildSettingBtn!.Node.IsActive));

        var three = game.Join().Login();
        // Asking raises the number on the new master's request button to 1, and taking it back
        // must hide the button, not leave a 0.
        three.Session.On_rq_join_guild(Owls.Serial);
        game.Run(1);
        Assert.Equal("1", Hall(two).Requests!.Find<UILabel>("Value")!.Text);
        three.Session.On_rq_cancel_guild_join_request(Owls.Serial);
        game.Run(1);
        Assert.False(Hall(two).Requests!.IsActive);
    }

    /// <summary>He neither taps nor logs in again.</summary>
    [Fact]
    public void WhatTheMasterDecidesReachesWhoeverHasTheHallOpen()
    {
        Found(one, "Owls", "Open to all");
        two.Session.On_rq_join_guild(Owls.Serial);
        game.Run(1);
        // The founder's points pay for the guild's studies: 300 less the 100 of the first study
        // leaves the 200 that the other member sees.
        AccountOfOne.RebirthPoints += 300;
        // A knight of the active party, looked at in the client of the member who does nothing
        // himself.
        var knight = two.Models.mlCharacter.Knights.First(knight => two.Models.mlCharacter.ActiveParty.Contains(knight.serialId));
        var before = knight.mainStat.totalDamage;
        one.Session.On_rq_set_guild_notice("Hoot at nine");
        one.Session.On_rq_guild_change_info("We hoot.", 1, 0, K75GuildModel.GuildJoinType.Approval);
        one.Session.On_rq_guild_buff_levelup(1);
        game.Run(1);
        Assert.True(Sees(two, "Hoot at nine") && Sees(two, "On request"));
        // The study is worth 4 percent, so 100 damage would become 104. The reset below has to
        // bring back exactly the old damage and all 300 points.
        Assert.Equal(1.04, (knight.mainStat.totalDamage / before).ToDouble(), 6);
        Assert.Equal(200, two.Models.mlGuild.MyGuild!.BuffRebirthPoint);

        one.Session.On_rq_guild_buff_reset();
        game.Run(1);
        Assert.Equal((before, 300), (knight.mainStat.totalDamage, two.Models.mlGuild.MyGuild.BuffRebirthPoint));
    }

    [Fact]
    public void WhoIsRefusedAtTheDoorMayAskAgainADayLater()
    {
        Found(one, "Owls", "On request");
        Tap(two, "Find a guild");
        two.Session.On_rq_guild_search_name("Owls");
        game.Run(0.5f);
        Ask();
        Assert.True(Sees(two, "Asked"));
        one.Session.On_rq_confirm_join_guild(two.Models.mlAccount.userid, K75GuildModel.JoinMemberConfirmType.Deny);
        game.Run(0.5f);
        Assert.True(Sees(two, "Ask") && !Sees(two, "Asked"));

        Ask();
        // The denial still holds, so asking again brings the explanation and leaves the button as
        // it was.
        Assert.True(Sees(two, "You haven't joined. They have sent you away. Try again tomorrow.") && !Sees(two, "Asked"));
        // A full day on the server's clock, after which the same steps succeed.
        game.Server.Host.Clock.Skip(24 * 3600);
        Ask();
        Assert.True(Sees(two, "Asked"));

        // Asks as a player would, with the question confirmed, and gives the answer time to
        // arrive.
        void Ask()
        {
            Tap(two, "Ask");
            two.Accept();
            game.Run(0.5f);
        }
    }

    [Fact]
    public void ANewcomerFindsTheRaidAndTheStonesOfHisGuild()
    {
        Tap(one, "Find a guild", "Join");
        one.Accept();
        game.Run(0.5f);
        Assert.True(Sees(one, "It has begun!"));
        Tap(one, "Donate");
        Assert.False(Sees(one, one.Text("160431", 0)));
    }

    [Fact]
    public void WhoeverIsLetInBeforeHeHasSeenTheHallFindsAllOfItThere()
    {
        var guest = game.Join().Login();
        // Joins before this client has opened the guild tab, unlike the two from the constructor.
        // The hall must be complete when it opens for the first time.
        guest.Session.On_rq_join_guild(1);
        game.Run(0.5f);
        guest.Mine(() => Screens.RequestOpenUI(UI_TYPE.UI_TabMenu_Guild));
        game.Run(0.5f);
        Assert.True(Sees(guest, "It has begun!"));
        one.Session.On_rq_join_guild(1);
        game.Run(0.5f);
        // The expected number is read from the server, as the guild has members besides these
        // players.
        Assert.StartsWith($"{game.Server.Storage.FindGuild(1)!.Members.Count} of 30 ", Hall(guest).GuildMasterNameLabel!.Text);
    }

    [Fact]
    public void NewCoinsAreThereWhenTheGameWasMinimisedMeanwhile()
    {
        Found(one, "Owls", "Open to all");
        Tap(one, "Let's see", "Guild coins");
        one.Host.SetPaused(true);
        // 21 hours pass while the client is paused, so it has to notice on waking that there are
        // coins again. Two collections of 30 make the 60 below.
        game.Skip(21 * 3600);
        one.Host.SetPaused(false);
        game.Run(1);
        Tap(one, "Guild coins");
        Assert.Equal(60, one.Models.mlMoney.GetValue(CurrencyType.PT_GUILD_COIN));
    }

    [Fact]
    public void TheHallLeadsToTheMarketOfTheGuild()
    {
        Found(one, "Owls", "Open to all");
        Tap(one, "Let's see", "Guild market");
        Assert.True(one.Seen<GuildMarket>().Single().Node.IsActive);
    }

    /// <summary>A deputy has opened the raid while the master was still asked whether he is sure.</summary>
    [Fact]
    public void NobodyIsRemovedDuringARaid()
    {
        Found(one, "Owls", "Open to all");
        two.Session.On_rq_join_guild(Owls.Serial);
        game.Run(0.5f);
        Tap(one, "Let's see", "Members");
        // Only brings up the question. The raid starts on the server before it is answered, so the
        // refusal has to come from there and both members stay.
        one.Mine(() => one.Seen<GuildMemberView>().First(row => row.Manage!.IsActive).Manage!.Children[1].Get<UIButton>()!.Click());
        Owls.Open(1, Owls.RaidLevel(RaidRarityType.Rare), CharacterArea.NONE, game.Server.Now);
        one.Accept();
        game.Run(0.5f);
        Assert.True(Sees(one, "Nobody was removed. Nobody goes while a raid is on."));
        Assert.Equal(2, Owls.Members.Count);
    }

    /// <summary>The line takes the answer, and the next login tells only that he has no guild.</summary>
    [Fact]
    public void WhoHasLeftIsntToldThatHeWasRemoved()
    {
        Found(one, "Owls", "Open to all");
        Tap(one, "Let's see", "Leave");
        // Set between the question and the yes. The restart comes half a second after the yes,
        // long before the answer, so the client learns of its leaving only at the next login.
        game.Type("late 5");
        Tap(one, "Leave"); // it is the last one's, so the other button stands out
        game.Restart(one);
        Assert.True(Sees(one, one.Text("160504")));
    }

    /// <summary>The answer about a deputy is late, and the master has gone on to somebody else.</summary>
    [Fact]
    public void TheGuildGoesToWhomItsMasterHasChosen()
    {
        Found(one, "Owls", "On request");
        game.Server.Host.Clock.Skip(Weeks.Length);
        // Lets two strangers in one after the other, since the test needs a deputy and an heir who
        // are different people.
        Tap(one, "Let's see", "Chat", "Hall", "Requests", "Let in", "Let in");
        Close(one);
        Tap(one, "Members");
        var (deputy, heir) = (Owls.Members[1].UserId, Owls.Members[2].UserId);
        one.Mine(() =>
        {
            // Chooses the heir and opens the confirmation. The answer about the deputy arrives
            // while it is open and must not replace the choice.
            one.Models.mlGuild.AppointedUserSerial = heir;
            Popups.RequestOpenPopUpUI(UI_TYPE.UI_GUILD_CONFIRM_MASTER_POPUP);
        });
        one.Session.On_rq_guild_subleader_management(K75GuildModel.GuildSubLeaderAppointType.Appoint, deputy);
        game.Run(0.5f);
        Write(one, "Write it here", "hand it over");
        Tap(one, "Hand over");
        Assert.Equal(heir, Owls.Master);
    }

    [Fact]
    public void TheHallShowsNewRulesAlsoToWhoeverDidntWaitForThem()
    {
        Found(one, "Owls", "Open to all");
        Tap(one, "Let's see");
        game.Type("late 1");
        one.Session.On_rq_guild_change_info("Night shifts only", 1, 0, K75GuildModel.GuildJoinType.Approval);
        // Covers the delay of 1 second and leaves time for the hall to show the new rules.
        game.Run(2.5f);
        Assert.True(Sees(one, "Night shifts only") && Sees(one, "On request"));
    }

    [Fact]
    public void ADotTellsOfTalkThatThePlayerHasMissed()
    {
        Found(one, "Owls", "Open to all");
        Tap(one, "Let's see", "Chat");
        var tab = one.Mine(() => Screens.GetItem<UITabMenu_Guild>(UI_TYPE.UI_TabMenu_Guild)!);
        // With the tab closed, the other player's joining leaves news in the chat that nobody here
        // has read.
        one.Mine(tab.UI_Close);
        two.Session.On_rq_join_guild(Owls.Serial);
        game.Run(0.5f);
        one.Mine(tab.UI_Open);
        // Toggle 1 is the chat, toggle 2 the studies. Opening the chat has to clear its dot.
        var dot = tab.Hall!.Menu!.Toggles[1]!.Node.Find("Notice")!;
        Assert.True(dot.IsActive);
        Tap(one, "Chat");
        Assert.False(dot.IsActive);
    }

    [Fact]
    public void CoinsAreCollectedOnce()
    {
        Found(one, "Owls", "Open to all");
        // The second tap must bring nothing: the purse holds 30, not 60.
        Tap(one, "Let's see", "Guild coins", "Guild coins");
        Assert.Equal(30, one.Models.mlMoney.GetValue(CurrencyType.PT_GUILD_COIN));
        Assert.True(Sees(one, "30 to spend"));
    }

    /// <summary>They are in the purse. To offer them again would only tell him to wait.</summary>
    [Fact]
    public void CoinsWhoseAnswerIsLostArentOfferedAgain()
    {
        Found(one, "Owls", "Open to all");
        Tap(one, "Let's see");
        game.Type("late 5");
        Tap(one, "Guild coins");
        // Restarted before the answer can come. The server has paid all the same, so the new login
        // has to show the 30 and no offer.
        game.Restart(one);
        game.Run(1);
        Assert.Equal(30, one.Models.mlMoney.GetValue(CurrencyType.PT_GUILD_COIN));
        Assert.False(Sees(one, "Yours to collect"));
    }

    /// <summary>Whoever has looked may save for a dear study, and is told again when there are twice as many points.</summary>
    [Fact]
    public void WhoeverMayChooseAStudyIsToldThatThereArePointsForIt()
    {
        Found(one, "Owls", "Open to all");
        Tap(one, "Let's see");
        var told = new List<bool>();
        foreach (var more in new[] { 60, 60, 100, 220 }) // a first study costs 100
        {
            // The sums are 60, 120, 220 and 440. 60 is too little for a study, 120 is enough, 220
            // is less than twice the 120 he has already looked at, and 440 is twice 220.
            AccountOfOne.RebirthPoints += more;
            Tap(one, "Chat", "Hall");
            told.Add(IsMarked());
            game.Type("late 2"); // however short he looks
            Tap(one, "Studies", "Hall");
            Assert.False(IsMarked());
            // Ends the delay and lets late answers come in, so that none reaches into the next
            // round.
            game.Type("late 0");
            game.Run(2);
        }
        Assert.Equal([false, true, false, true], told);

        bool IsMarked() => one.Mine(() => Screens.GetItem<UITabMenu_Guild>(UI_TYPE.UI_TabMenu_Guild)!.Hall!.Menu!.Toggles[2]!.Node.Find("Notice")!.IsActive);
    }

    /// <summary>Whoever says yes again because nothing happens has asked once.</summary>
    [Fact]
    public void AStudyIsLearntOnceHoweverLongItTakes()
    {
        Found(one, "Owls", "Open to all");
        AccountOfOne.RebirthPoints += 100_000;
        Tap(one, "Let's see", "Studies");
        game.Type("late 2");
        // Both confirmations fall within the 2 seconds before the first answer. One purchase gives
        // level 2; a second one would show as 3.
        for (var i = 0; i < 2; i++)
        {
            one.Mine(() => one.Seen<GuildBuffView>().First().LevelUpBtn!.Button.Click());
            one.Accept();
            game.Run(1);
        }
        Tap(one, "Hall"); // where he hears of it, too
        game.Run(2);
        Assert.Equal((1, 2), (Owls.Buffs.Count, Owls.Buffs.Values.Single()));
        Assert.True(Sees(one, one.Text("160809", one.Models.mlGuild.DicGuildBuffData[(short)Owls.Buffs.Keys.Single()].Name)));

        // Nor does a yes that comes after the answer pay for one level more.
        Tap(one, "Studies");
        // The first round says yes at once. In the second the question stays open for 2.5 seconds,
        // until that answer is in, and the yes given then must buy nothing: 2 becomes 3, not 4.
        for (var i = 0; i < 2; i++)
        {
            one.Mine(() => one.Seen<GuildBuffView>().First().LevelUpBtn!.Button.Click());
            game.Run(i * 2.5f);
            one.Accept();
        }
        game.Run(2.5f);
        Assert.Equal(3, Owls.Buffs.Values.Single());
    }

    [Fact]
    public void TheMarketTellsHowManyCoinsTheWeekWillPay()
    {
        Found(one, "Owls", "Open to all");
        // Set on the server before the market opens, so that the popup finds the week's points
        // when it asks for them.
        AccountOfOne.RebirthSeason.Current(game.Server.Now).Points = 1e6;
        one.Mine(() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_ITEM_MARKET_POPUP));
        game.Run(0.5f);
        Tap(one, "Guild");
        Assert.True(Sees(one, "This week: No. 1") && Sees(one, "+3,000"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the line takes the answer
    public void AWeekIsPaidToWhoeverHasSeenHowItWent(bool isAnswerLost)
    {
        Found(one, "Owls", "Open to all");
        Tap(one, "Let's see");
        AccountOfOne.RebirthSeason.Current(game.Server.Now).Points = 1e6;
        game.Server.Host.Clock.Skip(Weeks.Length);
        Tap(one, "Chat", "Hall");
        Assert.True(Sees(one, "Your guild's week") && Sees(one, "No. 1"));
        // Delays the answer to Collect, and the restart below comes before it. The server has paid
        // by then, so both cases must end with 3,000 coins and no report that returns.
        if (isAnswerLost) game.Type("late 5");
        Tap(one, "Collect");
        if (isAnswerLost) game.Restart(one);
        game.Run(1);
        Assert.True(Sees(one, "3,000 to spend") && !Sees(one, "Your guild's week"));
        Tap(one, "Chat", "Hall");
        Assert.False(Sees(one, "Your guild's week"));
    }

    /// <summary>
    /// The account as the server keeps it, not the client's copy. Changes made here reach the
    /// player only when the server next tells him.
    /// </summary>
    Account AccountOfOne => game.Server.Storage.Find(one.Models.mlAccount.userid)!;
    /// <summary>
    /// Single fails if there is no such guild or if there are two, so each use also checks that a
    /// founding wasn't doubled.
    /// </summary>
    Guild Owls => game.Server.Storage.Guilds.Single(guild => guild.Name == "Owls");

    static GuildInfoFrame Hall(OnlineClient client) => client.Mine(() => client.Seen<GuildInfoFrame>().Single());

    /// <summary>
    /// Chooses the way of joining by its caption, fills in the name and founds. The half second at
    /// the end of Tap lets the guild come into being, so callers can use Owls directly afterwards.
    /// </summary>
    void Found(OnlineClient client, string name, string joining)
    {
        Tap(client, "Start a guild", joining);
        Write(client, "Name of the guild", name);
        Tap(client, "Start it");
    }

    /// <summary>
    /// Puts the text into the field itself and replaces what was there. It needs no keyboard and
    /// lets no time pass; use Type where it matters which field has the keyboard.
    /// </summary>
    static void Write(OnlineClient client, string field, string text) =>
        client.Mine(() => client.Seen<UITextField>().First(input => input.Placeholder == field).Text = text);

    /// <summary>Into whatever has the keyboard.</summary>
    void Type(OnlineClient client, string text)
    {
        client.Host.Input.Type(text);
        game.Run(0.1f);
    }

    /// <summary>
    /// Time runs only after the key is up again, so this is one short press and never a held key.
    /// </summary>
    void Press(OnlineClient client, Key key)
    {
        client.Host.Input.KeyDown(key);
        client.Host.Input.KeyUp(key);
        game.Run(0.5f);
    }

    /// <summary>
    /// Taps in the given order with half a second after each, because a later caption may appear
    /// only through the tap before it.
    /// </summary>
    void Tap(OnlineClient client, params string[] texts)
    {
        foreach (var text in texts)
        {
            client.Mine(() => new Player(client.Host).Tap(text));
            game.Run(0.5f);
        }
    }

    /// <summary>
    /// Looks at the screen as it is now and lets no time pass, so whatever is expected must have
    /// had its time before.
    /// </summary>
    static bool Sees(OnlineClient client, string text) => client.Mine(() => new Player(client.Host).Sees(text));

    /// <summary>
    /// Clears away the popups, so that the next taps reach the hall beneath them.
    /// </summary>
    void Close(OnlineClient client)
    {
        client.Mine(() => Popups.CloseAll());
        game.Run(0.5f);
    }
}
