/*
 * Goes through the settings, options and related popups, and checks what the server, the device
 * and the next start of the client make of each choice. The client lives in a temporary folder,
 * which a test can hand to a second client after the first has left, so that accounts and options
 * are found again. Open and Tap drive the popups, Write fills the text field, and the outcome is
 * read from boxes, toasts, the server's Account and the system that records opened pages. A test
 * that replaces the client must let the old one leave first.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Tests.Engine;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>What a player does behind the gear, with the server that hears of it.</summary>
public sealed class SettingsTests : JourneyTest
{
    /// <summary>
    /// Outlives each client of a test. Joining again with its path is what makes the next client
    /// the same computer.
    /// </summary>
    readonly TemporaryFolder home;

    public SettingsTests() : this(new()) { }

    /// <summary>
    /// The base constructor needs the path before this class can set its own field, so the public
    /// constructor makes the folder and passes it through here.
    /// </summary>
    SettingsTests(TemporaryFolder home) : base(home.Path)
    {
        this.home = home;
        client.Mine(() => Popups.DestroyAllChildren()); // the greeting
    }

    K75AccountModel Options => client.Models.mlAccount;

    public override void Dispose()
    {
        // The game ends before its folder is removed, as the client uses the folder until then.
        base.Dispose();
        home.Dispose();
    }

    [Fact]
    public void AGuestLinksHisGameLogsOutAndHasItBack()
    {
        var who = Account.UserId;
        Open(UI_TYPE.UI_SETTING_POPUP);
        Tap("Player account");
        Assert.Equal([client.Text("181017")], client.Boxes);
        Tap("OK");
        Tap("Forum account"); // one is enough
        // The second link is ignored: no box says that it worked or failed.
        Assert.Empty(client.Boxes);
        Tap("Log out");
        Assert.Equal([client.Text("181011")], client.Boxes);
        Tap("OK");
        Assert.True(client.Host.HasQuit);

        game.Leave(client);
        client = game.Join(home.Path);
        // Logging out has to survive the restart, so the same folder no longer logs in by itself.
        Assert.False(client.Mine(() => K75NetData.Instant.IsLogined));
        // Names the account as linking did, by a name made from the device's id. The login that
        // follows must lead to the same user id as before.
        client.Mine(() => K75NetData.Instant.RegisterSessionID(PlayerSetting.Instant.NameHere($"account-{client.Host.Preferences.DeviceId}")));
        client.Login();
        Assert.Equal(who, client.Models.mlAccount.userid);
    }

    /// <summary>The next line has another cipher: the account would get a name that nobody knows.</summary>
    [Fact]
    public void WhoseLineBreaksAsHeLinksKeepsHisGame()
    {
        var before = Account.SessionId;
        Open(UI_TYPE.UI_SETTING_POPUP);
        // The tap and the cut happen in one turn, so no answer can come between them.
        client.Mine(() =>
        {
            hand.Tap("Player account");
            client.Session.Disconnect();
        });
        // The loss has to be seen first. Without this wait, the next one could be satisfied by the
        // old login and end at once.
        game.Until(() => !client.Session.GetLoginComplete);
        Assert.Contains(client.Text("181018"), client.Boxes);
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(0.5f);
        // The session's name is unchanged and the login type is still 0, so the player remains the
        // guest he was.
        Assert.Equal((before, 0), (Account.SessionId, client.Mine(() => K75NetData.Instant.GetLoginType())));

        // 64 arbitrary bytes in place of a readable name: for i = 4, 148 wraps round to -108. The
        // server must not take them for the account's new name.
        client.Mine(() => client.Session.On_rq_set_sns_account(1, [.. Enumerable.Range(0, 64).Select(i => (sbyte)(i * 37))])); // as earlier clients did
        game.Run(0.1f);
        Assert.Equal(before, Account.SessionId);
    }

    [Fact]
    public void AnAccountThatOpensAnotherGameIsRefused()
    {
        // A second account already bears the name that linking this device would give, so the link
        // is bound to collide with it.
        game.Server.Storage.Create().SessionId = client.Mine(() => PlayerSetting.Instant.NameHere($"account-{client.Host.Preferences.DeviceId}"));
        var before = Account.SessionId;
        Open(UI_TYPE.UI_SETTING_POPUP);
        Tap("Player account");
        Assert.Equal([client.Text("181019")], client.Boxes);
        Assert.Equal((before, 0), (Account.SessionId, client.Mine(() => K75NetData.Instant.GetLoginType())));
        // He wanted to secure his game: nothing but the button that says so leaves it.
        Back();
        Tap("Player account");
        client.Mine(() => BackButtonManager.Instant.GlobalPopups[^1].exitButton!.Click());
        game.Run(0.5f);
        Tap("Player account");
        // The third way out of the box, after Back and the exit button. None of them may start the
        // game again, which would take the player to the other account.
        client.Accept();
        game.Run(0.5f);
        Assert.Equal((false, 0), (client.Host.StartsAgain, client.Boxes.Count()));
        // That name is still free, so after the collision the guest can link his game in this way.
        Tap("Forum account");
        Assert.Equal([client.Text("181017")], client.Boxes);
    }

    [Fact]
    public void WhoLetsSomebodyElsePlayFindsTheWayBack()
    {
        var who = client.Models.mlAccount.userid;
        Open(UI_TYPE.UI_SETTING_POPUP);
        // A guest whose device knows no other account isn't offered this. Further down, the new
        // guest on the same device does find it, and is warned before he leaves.
        Assert.False(Sees("Log out"));
        Tap("Player account", "OK", "Log out", "OK");

        game.Leave(client);
        // Knock stops short of the login, so that the player can choose to begin anew. Login would
        // carry on without the choice.
        client = game.Join(home.Path).Knock();
        // The old hand taps on the host of the client that has left.
        hand = new(client.Host);
        game.Run(0.5f);
        Tap("Begin anew");
        game.Until(() => client.Mine(() => K75NetData.Instant.loginReady));
        Assert.NotEqual(who, client.Models.mlAccount.userid);
        Open(UI_TYPE.UI_SETTING_POPUP);
        Tap("Log out");
        Assert.Equal([client.Text("settings.logout.guest")], client.Boxes);
        Back();
        // Set by the second account and expected to hold for the first one, which shows that the
        // option belongs to the computer and not to the player. Despite the method's name, false
        // turns the music off.
        client.Mine(() => client.Models.mlAccount.Set_Mute_BGM(false));
        Tap("Player account", "Go there");
        // The client only asks to be started again, and the test does so by leaving and joining
        // with the same folder.
        Assert.True(client.Host.StartsAgain);

        game.Leave(client);
        client = game.Join(home.Path).Login();
        Assert.Equal((who, false), (client.Models.mlAccount.userid, client.Mine(() => client.Models.mlAccount.kBGM)));
    }

    [Fact]
    public void TheFolderThatIsNamedOpensTheGameOnAnotherComputer()
    {
        var who = client.Models.mlAccount.userid;
        Open(UI_TYPE.UI_SETTING_POPUP);
        Tap("To another computer");
        Assert.Contains($"\n{home.Path}\n", Assert.Single(client.Boxes));
        Back();
        Assert.Null(((SilentSystem)client.Host.System).OpenedFolder);
        Tap("To another computer", "Show it");
        // The folder above is opened, where the named one can be taken as a whole.
        Assert.Equal(Path.GetDirectoryName(home.Path), ((SilentSystem)client.Host.System).OpenedFolder);

        game.Leave(client);
        Directory.CreateDirectory(Home);
        // Copies the files at the top of the folder only. They must be enough for a client
        // elsewhere to log in as the same user.
        foreach (var file in Directory.GetFiles(home.Path)) File.Copy(file, Path.Combine(Home, Path.GetFileName(file)));
        client = game.Join(Home).Login();
        Assert.Equal(who, client.Models.mlAccount.userid);
    }

    [Fact]
    public void GivingTheAccountUpTakesTheExactWord()
    {
        Open(UI_TYPE.UI_SETTING_POPUP);
        Tap("Give up account");
        Tap("Give it up");
        // Nothing at all, a trailing space and a capital letter: each has to be turned down, so
        // the word is compared without trimming or folding.
        foreach (var word in new[] { "", "farewell ", "Farewell" })
        {
            Write(word);
            Tap("Give it up");
            Assert.Equal((client.Text("181029"), 0), (Toast, client.Boxes.Count()));
            game.Run(2);
        }
        // For the right word the check says nothing, for a wrong one it shows the warning. In
        // neither case may Enter open the box.
        foreach (var (word, news) in new[] { (client.Text("181032"), ""), ("fare well", client.Text("181029")) })
        {
            client.Mine(() => client.Host.Input.Focus(Field));
            Write(word);
            client.Mine(() => hand.Key(Key.Enter)); // which does no more than check it
            Assert.Equal((news, 0), (Toast, client.Boxes.Count()));
        }
        Write(client.Text("181032"));
        // The right word in the field has no effect yet; it takes the button.
        Assert.Equal(0, Account.UnregisteredAt);
        Tap("Give it up");
        Assert.Equal([client.Text("181024")], client.Boxes);
        // The server already counts the account as given up while the last box is open. A line
        // that breaks and returns at this moment logs in again, and that login must leave
        // UnregisteredAt alone.
        client.Session.Disconnect();
        game.Run(0.1f);
        client.Session.ReConnect(); // which must not take it back while he reads that
        game.Run(1);
        Assert.NotEqual(0, Assert.Single(game.Server.Storage.Accounts).UnregisteredAt);
        Tap("OK");
        Assert.True(client.Host.HasQuit);
    }

    [Fact]
    public void AWordBringsItsGiftOnce()
    {
        // Case and spaces don't matter, not even a no-break space, so the second and third word
        // are the same one. The number is the whole mailbox, which is why it stays at 1 when the
        // word is used again.
        foreach (var (word, news, gifts) in new[] { ("nonsense", "217005", 0), (" second\u00a0Breakfast", "217004", 1), ("SECONDBREAKFAST", "217006", 1) })
        {
            // The popup closes after a success only, so it is opened again just where it is gone.
            if (!Sees("Redeem")) Open(UI_TYPE.UI_POPUP_COUPON);
            Write(word);
            Tap("Redeem");
            Assert.Equal((client.Text(news), gifts), (Toast, Account.Mailbox.Count));
            Assert.Equal(news != "217004", Sees("Redeem"));
        }
    }

    [Fact]
    public void WithoutNoticesThereAreNoneAtNight()
    {
        Open(UI_TYPE.UI_OPTION_POPUP);
        // The client's log grows all the time, so only lines after this count belong to the tap.
        // The order matters as well: first the token is withdrawn, then the night is blocked.
        var before = client.Said().Count();
        Tap("Notices outside the game");
        Assert.Equal(["-> UNREGISTER_PUSH", "-> PUSH_NIGHTBLOCK"], client.Said().Skip(before).Where(line => line.Contains("-> ") && line.Contains("PUSH")).Take(2));
        Assert.Equal(("", true), (Account.PushToken, Account.SleepsAtNight));

        // With all notices off, the night switch is refused on the spot: the count of requests
        // stays the same, a toast explains it and the switch falls back.
        before = client.Said().Count(line => line.Contains("-> PUSH"));
        Tap("At night, too");
        Assert.Equal((client.Text("전체 푸시 오프상태에서는 심야 푸시를 킬 수 없습니다."), before), (Toast, client.Said().Count(line => line.Contains("-> PUSH"))));
        Assert.False(client.Mine(() => Screens.GetItem<UI_PopupOption>(UI_TYPE.UI_OPTION_POPUP)!.Push_Night!.Value));

        Tap("Notices outside the game");
        // Turning notices on brings those at night back as well, so the next tap turns just these
        // off.
        Assert.False(Account.SleepsAtNight);
        Tap("At night, too");
        Assert.Equal((true, true, false), (Account.SleepsAtNight, Options.kPushAlarm, Options.kPushAlarm_Night));
    }

    [Fact]
    public void MusicStopsAndComesBackAtOnceAndTheChoiceIsKept()
    {
        var sounds = client.Host.Sounds;
        client.Mine(() =>
        {
            JukeBox.Instant.Load();
            JukeBox.Instant.PlayBgm("BGM_02");
        });
        Open(UI_TYPE.UI_OPTION_POPUP);
        Tap("Music");
        // With music off the player has no track at all, yet it must know which one to resume on
        // the next tap.
        Assert.Equal((null, false), (sounds.Music, Options.kBGM));
        Tap("Music");
        Assert.Equal(("BGM_02", true), (sounds.Music, Options.kBGM));
        Tap("Music");
        Tap("Effects");
        // Both are off when the client leaves, and the next one has to read that from the folder.
        game.Leave(client);
        client = game.Join(home.Path).Login();
        Assert.Equal((false, false), (client.Host.Sounds.MusicOn, client.Host.Sounds.EffectsOn));
    }

    [Fact]
    public void TheSaverStepsThroughItsModesAndBothPopupsAgree()
    {
        Open(UI_TYPE.UI_SETTING_POPUP);
        // Each tap moves one mode on, and the third returns to none, from where the options popup
        // starts below.
        foreach (var (mode, news) in new[] { (eSaveMode.Normal, "121050"), (eSaveMode.Deep, "121051"), (eSaveMode.None, "121052") })
        {
            Tap("Saver");
            Assert.Equal((mode, client.Text(news)), (client.Mine(() => Options.kSavingMode), Toast));
        }
        Tap("Options");
        Tap("Saves power");
        // The switch in the options knows only on and off, and on means the deep mode, with no
        // stop at the normal one.
        Assert.Equal(eSaveMode.Deep, client.Mine(() => Options.kSavingMode));
        client.Mine(() => hand.Key(Key.Escape));
        game.Run(0.5f);
        // The settings popup was open underneath while the mode changed elsewhere, so its icon has
        // to be brought up to date.
        var icon = client.Mine(() => Screens.GetItem<UI_PopupSetting>(UI_TYPE.UI_SETTING_POPUP)!.mSavingMode_Icon!.SpriteName);
        Assert.Equal("gui_setting_save_on_deep", icon);
    }

    [Fact]
    public void HelpIsToldWhoAsksWhateverHeIsCalled()
    {
        client.Mine(() => PlayerSetting.Instant.Server.Web = "http://here/");
        // A name may hold characters that mean something in an address: the ampersand would end
        // the value and the plus could be read as a space. The braces show that the name isn't
        // taken for part of a format either.
        client.Mine(() => UI_PopupSetting.Open_QnA_MailForm("12", "A & B+{0}"));
        var page = ((SilentSystem)client.Host.System).OpenedPage!.AbsoluteUri;
        Assert.Contains("&user_app_id=12&user_nickname=A%20%26%20B%2B%7B0%7D&device_info=none&", page);
    }

    [Theory]
    [InlineData("Help", "support")]
    [InlineData("Forum", "forum")]
    public void PagesOpenWhereTheServerHasAny(string tile, string page)
    {
        Open(UI_TYPE.UI_SETTING_POPUP);
        Tap(tile);
        // Without an address for the server's pages there is a toast and no page. The same tile
        // has to work once the address is set, with the popup still open.
        Assert.Equal((client.Text("pages.none"), null), (Toast, ((SilentSystem)client.Host.System).OpenedPage));
        client.Mine(() => PlayerSetting.Instant.Server.Web = "http://here/");
        Tap(tile);
        // Compared without the query, which the address carries behind the path.
        Assert.Equal($"http://here/pages/{page}.html", ((SilentSystem)client.Host.System).OpenedPage!.GetLeftPart(UriPartial.Path));
    }

    [Fact]
    public void WhereNoBrowserOpensTheAddressCanBeCopied()
    {
        var system = (SilentSystem)client.Host.System;
        system.Opens = false;
        client.Mine(() => PlayerSetting.Instant.Server.Web = "http://here/");
        Open(UI_TYPE.UI_SETTING_POPUP);
        Tap("Help");
        // The box shows the short address to read, while the clipboard gets the full one with its
        // query.
        Assert.EndsWith("\nhttp://here/pages/support.html", Assert.Single(client.Boxes));
        Tap("Copy");
        Assert.StartsWith("http://here/pages/support.html?n=", system.Clipboard);
        Tap("Close");
        Assert.Empty(client.Boxes);
    }

    [Theory]
    [InlineData("Achievements", "30 / 44")]
    [InlineData("Boards", "Rankings")]
    public void AchievementsAndBoardsHaveOurScreensWhereTheServiceHasNone(string tile, string seen)
    {
        client.Mine(() => client.Models.mlGame.SetHeroLevel(34));
        Open(UI_TYPE.UI_SETTING_POPUP);
        Tap(tile);
        Assert.True(Sees(seen));
    }

    [Fact]
    public void TheProfileShowsANewNameAtOnceAndLiterally()
    {
        Open(UI_TYPE.UI_MYINFO_POPUP);
        Assert.True(Sees(client.Text("profile.nameless")));
        // The brackets look like markup for bold text. The name must appear with them, as it was
        // typed.
        client.Session.On_rq_change_nickname("[b]Rye");
        game.Run(0.1f);
        Assert.True(Sees("[b]Rye"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AReviewIsAskedForOnceAndLeadsToItsPageIfTheServerAgrees(bool isRefused)
    {
        client.Mine(() => PlayerSetting.Instant.Server.Web = "http://here/");
        Open(UI_TYPE.UI_POPUP_PLAY_STORE_REVIEW);
        if (isRefused) game.Type("refuse 1");
        Tap("Show me how");
        // A refusal only withholds the page. In both cases the player counts as having been asked
        // and the popup closes.
        Assert.Equal(isRefused, ((SilentSystem)client.Host.System).OpenedPage == null);
        Assert.True(Options.isReviewedUser);
        Assert.Empty(client.Mine(() => Popups.OpenPopupList));
    }

    [Theory]
    [InlineData(PlayerSetting.ServerTypes.Test, true)]
    [InlineData(PlayerSetting.ServerTypes.Live, false)]
    public void OnlyDevelopersJumpToStages(PlayerSetting.ServerTypes server, bool mayJump)
    {
        // Set before the popup opens, as the popup is expected to show or hide the jump by this
        // type.
        client.Mine(() => PlayerSetting.Instant.ServerType = server);
        Open(UI_TYPE.UI_SETTING_POPUP);
        Assert.Equal(mayJump, Sees(client.Text("settings.jump")));
    }

    void Open(UI_TYPE popup)
    {
        client.Mine(() => Popups.RequestOpenPopUpUI(popup));
        game.Run(0.5f);
    }

    /// <summary>
    /// The last text field now on screen, found anew on each use. With none in view, Last throws.
    /// </summary>
    UITextField Field => client.Seen<UITextField>().Last();

    /// <summary>Without a click, since the page asks for nothing else.</summary>
    void Write(string word) => client.Mine(() =>
    {
        // Empties the field first, as typing adds to what is there. The keys go to whatever has
        // the focus, and the single step lets the field take them in before the caller goes on.
        Field.Text = "";
        client.Host.Input.Type(word);
        client.Host.Step();
    });
}
