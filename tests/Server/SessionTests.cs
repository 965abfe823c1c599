/*
 * Covers the life of a connection: first login, broken lines, being sent away, maintenance,
 * versions, wrong keys, and which account a player finds at which server. Tests steer the server
 * by typed commands such as "drop all", "late", "refuse" and "push all", let time pass with
 * game.Run or game.Until, and then read the client's message boxes and the account's number.
 * Clients that join with Home share one folder, so what one leaves there is what the next one
 * finds. The tests about server names go through Visit, which plays one whole stay and returns the
 * number of the account that was opened.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Tests.Engine;
using Xunit;

namespace Hourgate.Tests.Server;

public sealed class SessionTests : OnlineTest
{
    /// <summary>The server has opened the account under its new name already, and the client still knows the old one.</summary>
    [Fact]
    public void WhoLosesTheLineWhileHisAccountGetsANameKeepsIt()
    {
        var client = game.Join().Login();
        var number = client.Models.mlAccount.userid;
        // Answers are late by 1 and Link runs for 0.5, so the line drops after the server has
        // renamed the account and before the client is told.
        game.Type("late 1");
        Link();
        game.Type("drop all");
        game.Type("late 0");
        // Waits for the loss to be noticed first; otherwise the old login would satisfy the next
        // line at once.
        game.Until(() => !client.Session.GetLoginComplete);
        game.Until(() => client.Session.GetLoginComplete);
        Assert.Equal((number, "rowan@elsewhere"), (Account.UserId, Account.SessionId));
        // Asks for the same name once more, which must succeed though the account bears it
        // already, and this time the client learns its login type.
        Link();
        Assert.Equal(1, client.Mine(() => K75NetData.Instant.GetLoginType()));
        game.Restart(client);
        // Once the client has come back under the new name, the former one is no longer kept.
        Assert.Equal((number, ""), (Account.UserId, Account.FormerSessionId));

        void Link()
        {
            client.Mine(() => client.Session.On_rq_set_sns_account(1, K75NetData.Instant.Encipher("rowan@elsewhere")));
            game.Run(0.5f);
        }
    }

    [Fact]
    public void TheFirstLoginIsAConversationInOrder()
    {
        var client = game.Join().Login();
        // Arrows to the right are what the client says. The server speaks first, and the session
        // is opened only after device and version have been settled; later messages are left out.
        Assert.Equal(
            ["<- WELCOME", "-> CHECK_DEVICE_REGISTERED", "<- CHECK_DEVICE_REGISTERED_V2", "-> REGISTER_DEVICE", "<- REGISTER_DEVICE",
                "-> CHECK_VERSION", "<- CHECK_VERSION", "-> OPEN_SESSION", "<- OPEN_SESSION"], client.Said().Take(9));
    }

    [Fact]
    public void WhatWasAskedWithoutAServerReachesTheNextOneOnce()
    {
        var client = game.Join().Login();
        var (player, renewed) = (client.Models.mlAccount.userid, 0);
        client.Session.ReConnectDel.Add(() => renewed++);
        game.Run(1);
        game.Stop();
        game.Run(1);
        // Asked while no server is running, so the question has to wait in the client.
        client.Session.On_rq_quest_list(2);
        // Cleared so that the count below starts with the attempts to reconnect.
        client.Talk.Clear();
        game.Run(4);
        game.Restart();
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(1);
        Assert.Equal(1, client.Said().Count(line => line == "-> QUEST_LIST"));
        Assert.Equal(1, renewed);
        // Single also fails if the client has come back with two connections.
        Assert.Equal(player, game.Server.Visitors.Single().Account!.UserId);
    }

    [Theory]
    [InlineData(1, "173902")]
    [InlineData(8, "1110002")]
    [InlineData(11, "1110001")]
    public void WhoIsSentAwaySaysWhyAndStaysAway(int reason, string text)
    {
        var client = game.Join().Login();
        game.Type($"push all rs_force_disconnect reason={reason}");
        game.Run(0.1f);
        game.Type("drop all");
        // Time in which a client that had merely lost its line would have come back.
        game.Run(20);
        Assert.Equal([client.Text(text)], client.Boxes);
        Assert.Empty(game.Server.Visitors);
        client.Confirm();
        game.Run(0.5f);
        Assert.True(client.Host.HasQuit);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // what he missed meanwhile is told when he restores the window
    public void TheSecondWindowOnAnAccountEndsTheFirst(bool isMinimised)
    {
        var first = game.Join().Login();
        var second = game.Join();
        // Gives the second window the first one's session, deciphered from where the first keeps
        // it, so that both open the same account.
        second.Mine(() => K75NetData.Instant).RegisterSessionID(first.Mine(() => K75NetData.Instant.Decipher(K75NetData.Instant.GetEncryptedSessionID())));
        first.Host.SetPaused(isMinimised);
        second.Login();
        game.Run(1);
        // Changes nothing for the window that wasn't minimised; the other now gets to hear what it
        // missed.
        first.Host.SetPaused(false);
        // Long enough to show that the first window doesn't reconnect and throw out the second in
        // turn.
        game.Run(20);
        Assert.Equal([first.Text("173902")], first.Boxes);
        Assert.True(second.Session.GetLoginComplete);
        Assert.Equal(first.Models.mlAccount.userid, second.Models.mlAccount.userid);
        Assert.True(second.Models.mlGame.sessionDeviceChange);
    }

    [Fact]
    public void AClosedServerIsLeftAloneUntilItOpens()
    {
        var client = game.Join().Login();
        var now = game.Server.Now;
        // Closed for 60 from now. The client is watched after about 50, when it must stay away,
        // and again after 70, when it must be back without a tap.
        game.Type($"push all rs_under_maintenance message=410502 starttime={now} endtime={now + 60}");
        game.Run(0.1f);
        game.Type("drop all");
        game.Run(50);
        Assert.Equal([client.Text("410502"), client.Text("186204")], client.Boxes);
        var reason = client.Mine(() => Popups.FindMaintenancePopup())!;
        // The thing found in the picture must lie within the maintenance popup, which shows that
        // this box is above the other one.
        Assert.StartsWith(reason.Node.Path, client.Mine(() => client.Host.Picture.At(default, _ => true))!.Node.Path);
        Assert.Empty(game.Server.Visitors);
        game.Run(20);
        Assert.Empty(client.Boxes);
        Assert.True(client.Session.GetLoginComplete);
    }

    [Fact]
    public void ARefusedAccountIsForgottenOnlyAtTheButton()
    {
        var client = game.Join();
        // No account has this session, so the server refuses it.
        client.Mine(() => K75NetData.Instant).RegisterSessionID("nobody's");
        client.Knock();
        game.Run(1);
        Assert.Equal([client.Text("186022")], client.Boxes);
        // Until the button is pressed the session is still registered, so a player who quits
        // otherwise hasn't lost it.
        Assert.True(client.Mine(() => K75NetData.Instant.IsLogined));
        client.Confirm();
        game.Run(0.5f);
        Assert.False(client.Mine(() => K75NetData.Instant.IsLogined));
        Assert.True(client.Host.HasQuit);
    }

    [Fact]
    public void AReopenedSessionCountsOnlyIfTheServerTakesIt()
    {
        var client = game.Join().Login();
        var renewed = 0;
        client.Session.ReConnectDel.Add(() => renewed++);
        // With a wrong passcode the server doesn't take the reopened session.
        client.Mine(() => PlayerSetting.Instant.Server).Passcode = "timeworn";
        game.Type("drop all");
        game.Run(0.1f);
        // Asked while the line is down. A refused session must neither send it nor call the
        // reconnect handlers.
        client.Session.On_rq_quest_list(2);
        game.Run(10);
        Assert.Equal([client.Text("186022")], client.Boxes);
        Assert.Equal(0, renewed);
        Assert.DoesNotContain("-> QUEST_LIST", client.Said());
    }

    /// <summary>
    /// The rows fit a client of version 1.1: the same version passes, 1.2 and 2.0 are too new for
    /// it, and 0.9 is older because the major number counts first. A message without numbers asks
    /// for nothing, while forceupdate alone is enough.
    /// </summary>
    [Theory]
    [InlineData("forceupdate=1", true)]
    [InlineData("clientMajorVer=2 clientMinorVer=0", true)]
    [InlineData("clientMajorVer=1 clientMinorVer=2", true)]
    [InlineData("clientMajorVer=1 clientMinorVer=1", false)]
    [InlineData("clientMajorVer=0 clientMinorVer=9", false)]
    [InlineData("", false)]
    public void AClientThatIsTooOldIsToldWhereToGetANewOne(string version, bool isTooOld)
    {
        var client = game.Join().Login();
        game.Type($"push all rs_version {version}");
        game.Run(0.1f);
        Assert.Equal(isTooOld ? [client.Text("186008")] : [], client.Boxes);
    }

    /// <summary>The title asks, and whoever plays finds another server in the place of his own.</summary>
    [Theory]
    [InlineData(-1, true, "186008")]
    [InlineData(-1, false, "186008")]
    [InlineData(1, true, "server.older")]
    [InlineData(1, false, "server.behind")]
    public void WhoseVersionIsNotTheServersIsToldWhatToDo(int ahead, bool isOwn, string text)
    {
        var client = game.Join();
        // Both are set together: whether the address is the player's own server, and what the
        // check for that server answers.
        client.Mine(() => (PlayerSetting.Instant.Server.IsOwn, PlayerSetting.Instant.OwnServer.IsThere) = (isOwn, () => isOwn));
        client.Mine(() => PlayerSetting.Instant.MinorVersion += ahead);
        // The login can't get through, so the wait for it runs out.
        Assert.Throws<TimeoutException>(client.Knock);
        AssertTold();
        game.Leave(client);

        // The second half changes the version after a successful login, so that the difference is
        // met on reconnecting.
        client = game.Join();
        client.Mine(() => (PlayerSetting.Instant.Server.IsOwn, PlayerSetting.Instant.OwnServer.IsThere) = (isOwn, () => isOwn));
        client.Login();
        client.Mine(() => PlayerSetting.Instant.MinorVersion += ahead);
        game.Type("drop all");
        game.Run(60);
        AssertTold();

        void AssertTold()
        {
            var (major, minor) = client.Mine(() => (PlayerSetting.Instant.MajorVersion, PlayerSetting.Instant.MinorVersion));
            // Taking the shift away again gives the server's version: a client moved from 1.1 to
            // 1.2 has ahead 1, and the text names 1.1 and then 1.2.
            Assert.Equal([client.Text(text, $"{major}.{minor - ahead}", $"{major}.{minor}")], client.Boxes);
            // Whoever is still connected must not have got as far as an account.
            Assert.DoesNotContain(game.Server.Visitors, visitor => visitor.Account != null);
        }
    }

    [Fact]
    public void AnErrorOfTheServerCostsNoAccount()
    {
        var client = game.Join(Home).Login();
        var player = client.Models.mlAccount.userid;
        game.Leave(client);
        client = game.Join(Home);
        game.Type("refuse 4"); // the device twice, the version, and whether the account was given up
        client.Knock();
        game.Run(1);
        Assert.Equal([client.Text("eFAIL")], client.Boxes);
        // Typed before the box is confirmed, because confirming sends the next request.
        game.Type("refuse 2"); // the same, then the session
        client.Confirm();
        game.Run(1);
        client.Confirm();
        game.Run(1);
        Assert.Equal([client.Text("eFAIL")], client.Boxes);
        client.Confirm();
        game.Until(() => client.Session.GetLoginComplete);
        // The same number shows that no error was mistaken for a missing account and answered with
        // a new one.
        Assert.Equal(player, client.Models.mlAccount.userid);
    }

    /// <summary>
    /// Each way of closing the box must lead back to the account; none of them may count as a wish
    /// to begin anew.
    /// </summary>
    public static TheoryData<Action<GenericPopup>> WaysToGoOn => new()
    {
        box => box.AcceptButton!.Click(),
        box => box.exitButton!.Click(),
        _ => new Player(Host.Current).Key(Key.Escape),
    };

    /// <summary>
    /// Delegates can't be serialised for test discovery, so the cases are enumerated when the test
    /// runs.
    /// </summary>
    [Theory, MemberData(nameof(WaysToGoOn), DisableDiscoveryEnumeration = true)]
    public void AGuestWhoseGameWasDeletedHasHisAccountBack(Action<GenericPopup> goOn)
    {
        var client = game.Join(Home).Login();
        var player = client.Models.mlAccount.userid;
        game.Leave(client);
        client = game.Join(Home);
        // Forgets the session but leaves the rest of the folder, by which the server can still
        // recognise the guest.
        client.Mine(() => K75NetData.Instant).UnRegisterSessionID();
        client.Knock();
        game.Run(1);
        Assert.Equal([client.Text("186014", 4, 5)], client.Boxes);
        // The last popup in the list is the one just shown.
        client.Mine(() => goOn(BackButtonManager.Instant.GlobalPopups[^1]));
        game.Until(() => client.Session.GetLoginComplete);
        Assert.Equal(player, client.Models.mlAccount.userid);
    }

    /// <summary>
    /// A week is 7 x 86,400 = 604,800 seconds. Six days (518,400) are within it and eight (691,200)
    /// are beyond. In the last row the clock jumps 60 days ahead, which must not use up the time.
    /// </summary>
    [Theory]
    [InlineData(6, 0, true)]
    [InlineData(8, 0, false)]
    [InlineData(0, 60, true)] // the computer's date is wrong for a minute
    public void AnAccountGivenUpCanBeHadBackForAWeek(int days, int ahead, bool isThere)
    {
        var client = game.Join(Home).Login();
        var player = client.Models.mlAccount.userid;
        // High enough to give the player a place in the ranking that the other client asks for.
        Account.TopStage = 9000;
        client.Session.On_rq_change_nickname("Timo");
        client.Session.On_rq_unregister_game();
        game.Run(0.1f);
        client.Confirm();
        Assert.True(client.Host.HasQuit);
        game.Leave(client);
        // Moves the moment of giving up into the past, without letting the server live through the
        // days.
        game.Server.Storage.Find(player)!.UnregisteredAt -= days * 24 * 3600;
        game.Server.Host.Clock.ShiftDate(ahead * 24 * 3600);
        game.Run(0.1f);

        // As long, his name and his place are his.
        var other = game.Join().Login();
        // Collecting has to begin before the question, or the answer would be missed.
        var ranking = other.Collect<rs_stageranklist>();
        other.Session.On_rq_change_nickname("Timo");
        other.Session.On_rq_stage_rank_list(0);
        game.Run(0.1f);
        // While the account can be had back, "Timo" is denied to the other player and the ranking
        // still lists the old one. Afterwards both are reversed.
        Assert.Equal((isThere, isThere), (other.Models.mlAccount.nickName != "Timo", ranking.Single().userId.Contains(player)));

        client = game.Join(Home);
        client.Knock();
        game.Run(1);
        Assert.Equal(!isThere, client.Session.GetLoginComplete); // else he is asked first
        if (isThere)
        {
            client.Mine(() => TitleScene.Instant!.OnClick_AccountContinueUseButton());
            client.Confirm();
        }
        game.Until(() => client.Session.GetLoginComplete);
        // After the week the same device gets an account with another number.
        Assert.Equal(isThere, client.Models.mlAccount.userid == player);
    }

    [Fact]
    public void AServerWithOtherKeyWordsRefusesTheClientAndSaysSo()
    {
        var client = game.Join();
        // Changes one word of the key in the client's own array, so client and server no longer
        // agree on it.
        client.Mine(() => K75NetData.Instant.GetXTeaKey())[2]++;
        client.Knock();
        game.Run(1);
        Assert.Equal([client.Text("186022")], client.Boxes);
    }

    /// <summary>By then his game has forgotten him, and one tap would begin another life.</summary>
    [Fact]
    public void AGuestWhomAWrongKeyHasShutOutIsAskedBeforeHeBeginsAnew()
    {
        var client = game.Join(Home).Login();
        var player = client.Models.mlAccount.userid;
        game.Leave(client);
        client = game.Join(Home);
        client.Mine(() => K75NetData.Instant.GetXTeaKey())[2]++;
        client.Knock();
        game.Run(1);
        // Confirming makes the client drop its session and quit, which is why the next start looks
        // like that of a new guest.
        client.Confirm();
        game.Run(1);
        Assert.True(client.Host.HasQuit);
        game.Leave(client);
        client = game.Join(Home);
        client.Knock();
        game.Run(1);
        Assert.Equal([client.Text("186014")], client.Boxes);
        // Accepting the question leads to the old account, as the number shows.
        client.Mine(() => BackButtonManager.Instant.GlobalPopups[^1].AcceptButton!.Click());
        game.Until(() => client.Session.GetLoginComplete);
        Assert.Equal(player, client.Models.mlAccount.userid);
    }

    [Fact]
    public void NoServerGivesAnAccountUpForItsPlayer()
    {
        var client = game.Join().Login();
        // The client hasn't asked for this answer, so it must neither show a box nor drop its
        // session.
        game.Type("push all rs_unregister_game");
        game.Run(1);
        Assert.Empty(client.Boxes);
        Assert.True(client.Mine(() => K75NetData.Instant.IsLogined));
    }

    /// <summary>It would be told what opens the account.</summary>
    [Fact]
    public void AnotherServerOnThePortOfOnesOwnIsLeftAlone()
    {
        var (client, isOwnOpen) = (game.Join().Login(), false);
        // The check reads the captured variable each time, so setting it to true further down is
        // enough to let the client in.
        client.Mine(() => PlayerSetting.Instant.OwnServer.IsThere = () => isOwnOpen);
        game.Restart();
        game.Run(20);
        Assert.False(client.Session.GetLoginComplete);
        // The client may not even be connected, since a connection would precede the login.
        Assert.Empty(game.Server.Visitors);
        isOwnOpen = true;
        game.Until(() => client.Session.GetLoginComplete);
    }

    [Theory]
    [InlineData("far.example")]
    [InlineData("127.0.0.1")] // of somebody else on this machine, or at the end of a tunnel
    public void AVisitToAnotherServerCostsNoAccount(string address)
    {
        var client = game.Join(Home).Login();
        var player = client.Models.mlAccount.userid;
        client.Mine(() =>
        {
            (PlayerSetting.Instant.Server.Address, PlayerSetting.Instant.Server.IsOwn) = (address, false);
            // Sessions are kept for each server, so after the change of address the player counts
            // as not logged in.
            Assert.False(K75NetData.Instant.IsLogined);
            K75NetData.Instant.RegisterSessionID("a guest there");
            // Logging out here must remove the session of this server alone; the last assertion
            // looks for the one at home.
            K75NetData.Instant.LogOutAndQuit();
            Assert.False(K75NetData.Instant.IsLogined);
        });
        game.Leave(client);
        client = game.Join(Home).Login();
        Assert.Equal(player, client.Models.mlAccount.userid);
    }

    /// <summary>Also whoever ran it at home, and never had to name it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoSaysWhereAServerWasHasHisAccountThere(bool wasOwn)
    {
        var player = Visit("127.0.0.1", wasOwn);
        // The same machine written otherwise: the server is reached, but under a name the game
        // doesn't know, so a second account begins.
        var another = Visit("0x7f.1");
        Assert.NotEqual(player, another);
        // Saying where the server was carries the first account over to the new name.
        Assert.Equal(player, Visit("0x7f.1", former: "127.0.0.1"));
        // Capitals make no difference to a name that is known already.
        Assert.Equal(player, Visit("0X7F.1"));
        Assert.Equal(player, Visit("127.0.0.1", wasOwn));
        // Naming the address as its own former one takes the move back and brings up the second
        // account again.
        Assert.Equal(another, Visit("0x7f.1", former: "0x7f.1")); // it was another server after all
    }

    /// <summary>Earlier versions knew a server by its name as the player had written it.</summary>
    [Theory]
    [InlineData("0X7F.1")]
    [InlineData("0x7f.1")]
    public void AGameThatBeganAtANameInCapitalsIsFoundThere(string address)
    {
        var player = Begin("0X7F.1");
        Assert.Equal(player, Visit("127.0.0.1", former: address));
        // While at this address the account gets a login name and is logged out, which leaves no
        // guest's session to fall back on.
        Assert.Equal(player, Visit(address, after: _ =>
        {
            NetworkSession.Instant.On_rq_set_sns_account(1, K75NetData.Instant.Encipher(PlayerSetting.Instant.NameHere("rowan")));
            game.Run(0.1f);
            K75NetData.Instant.LogOutAndQuit();
        }));
        // Only the login name leads back now, so it must mean the same under either spelling.
        Assert.Equal(player, Visit(address, before: _ => K75NetData.Instant.UseAccount(1, "rowan")));
    }

    [Fact]
    public void WhoHasAGameForEachWayToWriteANameKeepsThemAll()
    {
        var (one, other) = (Begin("0X7F.1"), Begin("0x7f.1"));
        Assert.NotEqual(one, other);
        // Going back to the first after the second shows that neither visit has overwritten the
        // other's record.
        Assert.Equal((one, other, one), (Visit("0X7F.1"), Visit("0x7f.1"), Visit("0X7F.1")));
    }

    /// <summary>Earlier versions took a player for a guest on his own server if that had opened after the game.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnHisOwnServerAPlayerGoesOnWithTheGameThatHeHas(bool hasOwn)
    {
        // Zero stands for no game of his own; it isn't expected in that case, because the guest's
        // number is.
        var own = hasOwn ? Visit("127.0.0.1", isOwn: true) : 0;
        var guest = Visit("127.0.0.1");
        Assert.Equal(hasOwn ? own : guest, Visit("127.0.0.1", isOwn: true));
    }

    /// <summary>Earlier versions took him for a guest there. Who saw that he was to choose a name, and left, hasn't played as one.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void WhoNamesHisOwnServerAsHisFriendsDoIsAtHomeThereUnlessHeHasPlayedAsAGuest(bool wasGuest, bool hasPlayed)
    {
        var own = Visit("127.0.0.1", isOwn: true);
        // Only a named account counts as played, so isNamed decides whether the guest's game takes
        // precedence over his own.
        var guest = wasGuest ? Visit("LOCALHOST", isNamed: hasPlayed) : 0;
        // LOCALHOST isn't marked as the own server by Visit, though the own server is said to be
        // there; the game has to find out that both are the same.
        Assert.Equal((hasPlayed ? guest : own, own), (Visit("LOCALHOST", isOwn: true), Visit("127.0.0.1", isOwn: true)));
    }

    /// <summary>He tells his friends where it was, and types the same himself, though he was never a guest there.</summary>
    [Theory]
    [InlineData("LOCALHOST", true)]
    [InlineData("127.0.0.1", false)]
    public void WhoSaysOfHisOwnServerWhereItWasForOthersIsAtHomeThere(string address, bool breaks)
    {
        var own = Visit("127.0.0.1", isOwn: true);
        // With breaks the line drops once before the session is opened, and the choice of account
        // must survive the second attempt.
        Assert.Equal(own, Visit(address, isOwn: true, former: "far.example", breaks: breaks));
        Assert.Equal(own, Visit("127.0.0.1", isOwn: true));
    }

    /// <summary>Earlier versions believed it, and kept it. Who saw that he was to choose a name, and left, was a newcomer ever after.</summary>
    [Fact]
    public void WhoSaidSoToAnEarlierVersionIsAtHomeAgain()
    {
        var own = Visit("127.0.0.1", isOwn: true);
        // Writes the entry directly, as an earlier version would have left it, before the login
        // reads it.
        Assert.Equal(own, Visit("127.0.0.1", isOwn: true, before: kept => kept.SetLasting("formerly ", $"far.example:{game.Port}")));
    }

    /// <summary>His own server has no name.</summary>
    [Theory]
    [InlineData("", "", "title.login.about")]
    [InlineData("", "localhost", "title.login.about")]
    [InlineData("localhost", "localhost", "title.login.about")]
    [InlineData("localhost", "", "title.login.away")]
    [InlineData("localhost", "0x7f.1", "title.login.moved")]
    [InlineData("localhost", "", "title.login.away", true)] // he always plays beside somebody else
    [InlineData("localhost", "0x7f.1", "title.login.second", true)]
    [InlineData("localhost", "", "title.login.away", false, true)]
    public void WhoeverIsAskedWhoHeIsReadsWhereHisGameMayBe(string last, string here, string text, bool isSecond = false, bool hasUpdated = false)
    {
        if (last != "") Visit(last);
        // Makes the own server the latest one without a name, so the last named server must be
        // remembered apart from it.
        Visit("127.0.0.1", isOwn: true); // to see whether he finds it there
        var client = game.Join(Home);
        client.Mine(() =>
        {
            // An empty address stands for the own server.
            var server = PlayerSetting.Instant.Server;
            (server.Address, server.IsOwn, PlayerSetting.Instant.IsSecondPlayer) = (here, here == "", isSecond);
            if (hasUpdated) client.Host.Preferences.SetLasting("last server", null); // earlier versions had none
            // The address with its port is passed for every row; texts without a place for it
            // ignore it.
            Assert.Equal(client.Text(text, $"{last}:{game.Port}"), K75NetData.Instant.WhereElse);
        });
    }

    /// <summary>He had left his own game open the day before. Who read so there, and closed both, isn't sent back.</summary>
    [Theory]
    [InlineData(true, false, "title.login.other")]
    [InlineData(true, true, "title.login.about")] // somebody plays it now
    [InlineData(false, false, "title.login.about")]
    public void OnlyWhoHasPlayedHereAsTheSecondReadsThatHeCanGoOnSo(bool hasPlayed, bool isOpen, string text)
    {
        var folder = Path.Combine(game.folder, "home-2");
        var second = game.Join(folder);
        // Without a login the folder exists but holds no game, and so isn't worth pointing to.
        if (hasPlayed) second.Login();
        game.Leave(second);
        // Held until the method ends, as by a running game; null takes no lock, and using allows
        // it.
        using var taken = isOpen ? FolderLock.Take(folder) : null;
        var client = game.Join(Home);
        client.Mine(() =>
        {
            PlayerSetting.Instant.SecondPlayer = folder;
            Assert.Equal(client.Text(text), K75NetData.Instant.WhereElse);
        });
    }

    /// <summary>Leaves what earlier versions did.</summary>
    long Begin(string address) =>
        Visit(address, before: kept => kept.Set($"device id {address}:{game.Port}", ""), after: kept => kept.SetLasting($"spelling {address}:{game.Port}", null));

    long Visit(string address, bool isOwn = false, string? former = null, bool isNamed = true, bool breaks = false, Action<Preferences>? before = null, Action<Preferences>? after = null)
    {
        var client = game.Join(Home);
        client.Mine(() =>
        {
            var server = PlayerSetting.Instant.Server;
            (server.Address, server.IsOwn, server.Former) = (address, isOwn && address == "127.0.0.1", former == null ? null : (former, game.Port));
            PlayerSetting.Instant.OwnServer.IsThere = () => isOwn;
            before?.Invoke(client.Host.Preferences);
            // The version arrives before the session is opened. The flag is cleared at the first
            // drop, so the next attempt gets through.
            client.Session.Event.On<rs_version>().Add(_ =>
            {
                if (breaks) game.Type("drop all"); // before the session
                breaks = false;
            });
        });
        var number = client.Login().Models.mlAccount.userid;
        // A nickname marks the account as played; the number serves because it differs for each
        // account.
        if (isNamed) game.Server.Storage.Find(number)!.Nickname = $"{number}";
        // Runs before the client leaves, while its session and preferences are still at hand.
        client.Mine(() => after?.Invoke(client.Host.Preferences));
        game.Leave(client);
        return number;
    }
}
