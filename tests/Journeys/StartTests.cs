/*
 * Walks a newcomer from the title to the lobby and breaks the way at chosen points. GoOn proceeds
 * until a condition holds, which lets a test stop at one question or one message; the test then
 * cuts the line, quits or changes the server's manner, and GoOnToTheLobby has to succeed all the
 * same. Start begins the game again, and what the player was known by, his name or number, is
 * compared afterwards. Commands to the server go through game.Type and stay in force until they
 * are changed, as with the delays.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Tests.Engine;
using Hourgate.Tests.Server;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>The way from the first click to the lobby, with taps on what the player sees, and with all that can go wrong on it.</summary>
public sealed class StartTests : NewcomerTest
{
    const string Quit = "종료";

    /// <summary>
    /// The hint is tapped first so that the field has the keyboard. The last OK is left to the
    /// caller, who may want to break the line before it.
    /// </summary>
    void GiveName(string name)
    {
        Tap(NameHint);
        client.Host.Input.Type(name);
        Tap(TakeName);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheFirstStartAsksForWhatTheSecondKnows(bool skipsFilm)
    {
        Tap(Understood);
        game.Run(1);
        if (skipsFilm)
        {
            // A tap on the film brings up the button that skips it.
            player.Tap(0, 0);
            Tap("넘기기");
        }
        Tap(AsGuest);
        // Less than ten seconds can have passed only if the film was skipped, so this also proves
        // that it ran otherwise.
        Assert.Equal(skipsFilm, client.Host.Clock.Time < 10);
        Tap(AgreeToAll);
        GiveName("Rowan");
        Tap(Ok);
        game.Until(() => IsInLobby, 1);

        Start();
        // No tap is made after the second start, so the account and the name have to be
        // remembered.
        game.Until(() => IsInLobby, 5);
        Assert.Equal("Rowan", Name);
    }

    [Fact]
    public void WhoeverIsAskedWhoHeIsReadsThatAnotherGameIsOpen()
    {
        client.Mine(() => PlayerSetting.Instant.IsSecondPlayer = true);
        GoOn(() => player.Sees(client.Text(AsGuest)));
        Assert.True(player.Sees(client.Text("title.login.second")));
    }

    /// <summary>Another program holds his files, or they are somebody else's since a run as administrator.</summary>
    [Theory]
    [InlineData(TryAgain)]
    [InlineData("186015")]
    public void WhoseThingsCantBeReadDecidesWhetherHeBeginsAnew(string answer)
    {
        // The path is that of the key file and not of a folder, so opening it as one is refused.
        client.Host.OpenUserFolder(client.Host.UserFile("key")!);
        game.Until(() => client.Boxes.Contains(client.Text("things.refused")));
        // Nothing may be asked of a newcomer until he has decided what becomes of the old things.
        Assert.False(player.Sees(client.Text(Understood)));
        Tap(answer);
        // Trying again restarts the game, while the other answer leads to the first question of a
        // new player.
        game.Until(() => client.Host.StartsAgain || player.Sees(client.Text(Understood)));
        Assert.Equal(answer == TryAgain, client.Host.StartsAgain);
        // The refusal was provoked here, so its complaints don't count against the test.
        game.complaints.Clear();
    }

    [Theory]
    [InlineData("RS_WELCOME")]
    [InlineData("RQ_CHECK_DEVICE_REGISTERED")]
    [InlineData("RQ_REGISTER_DEVICE")]
    [InlineData("RQ_CHECK_VERSION")]
    [InlineData("RS_CHECK_VERSION")]
    [InlineData("event_ts_portal_login")]
    [InlineData("RQ_OPEN_SESSION")]
    [InlineData("RS_OPEN_SESSION")]
    [InlineData("event_open_service_agreement")]
    [InlineData("event_open_nickname_popup")]
    [InlineData("RQ_CHANGE_NICKNAME")]
    public void TheLineMayBreakAfterAnyWord(string word)
    {
        game.Type("late 0.5"); // so that each word has its moment
        // Stops at the moment when the word is the last part of a line in the talk, so that the
        // break falls right behind it.
        GoOn(() => client.Talk.Exists(line => line.EndsWith(word, StringComparison.Ordinal)));
        game.Type("drop all");
        GoOnToTheLobby();
        Assert.Equal("Rowan", Name);
    }

    [Fact]
    public void ANameCountsThoughItsAnswerWasLost()
    {
        GoOn(() => client.Talk.Exists(line => line.EndsWith("event_open_nickname_popup", StringComparison.Ordinal)));
        game.Type("late 1");
        GiveName("Rowan");
        // The answer is a second late, so after half of that the name is on its way but
        // unconfirmed when the line breaks.
        game.Run(0.5f);
        game.Type("drop all");
        game.Type("late 0");
        Tap(Ok);
        GoOnToTheLobby();
        Assert.Equal("Rowan", Name);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheTitleWaitsForAServer(bool asksAtTheBox)
    {
        game.Stop();
        GoOn(() => client.Boxes.Contains(client.Text("186202")));
        for (var i = 0; i < 3; i++)
        {
            // However often he tries, there is one box and not a pile of them.
            Assert.Equal([client.Text("186202")], client.Boxes);
            game.Run(0.4f); // the next box stands where the last one did, and isn't for a double click
            Tap(TryAgain);
            // The old box has to be gone first, or the next wait would be content with it.
            game.Until(() => !client.Boxes.Any());
            game.Until(() => client.Boxes.Any());
        }
        game.Restart();
        game.Run(0.4f);
        if (asksAtTheBox) Tap(TryAgain);
        else
        {
            // Here the box vanishes unanswered, and a tap on the title itself has to start the
            // next try.
            client.Mine(Popups.DestroyAllChildren);
            player.Tap(0, 0);
        }
        GoOnToTheLobby();
    }

    [Fact]
    public void AServerThatSaysNothingIsGivenUpAndTriedAgain()
    {
        game.Type("late 60");
        GoOn(() => client.Line.IsConnected);
        // The answer would take a minute, but the client has to hang up within 11 s.
        game.Until(() => !client.Line.IsConnected, 11);
        game.Type("late 0");
        GoOnToTheLobby();
    }

    [Theory]
    [InlineData("late 4")]
    [InlineData("refuse 12")]
    public void ASlowOrStubbornServerLetsThePlayerInAtLast(string mischief)
    {
        game.Type(mischief);
        GoOnToTheLobby();
    }

    [Fact]
    public void NobodyGetsPastAForcedUpdate()
    {
        GoOn(() => client.Talk.Exists(line => line.EndsWith("event_ts_portal_login", StringComparison.Ordinal)));
        game.Type("push all rs_version forceupdate=1");
        game.Run(10);
        // After ten seconds there is still just the one box, and the way hasn't gone on behind it.
        Assert.Equal([client.Text("186008")], client.Boxes);
        Tap("186009");
        client.Mine(() => Popups.AddToastMsg(null, "news")); // in its place
        game.Until(() => client.Host.HasQuit, 5); // once he has read that this server has no page for it

        // With the newer game:
        Start();
        GoOnToTheLobby();
    }

    [Fact]
    public void WhoHasToUpdateReadsWhereBeforeTheGameEnds()
    {
        GoOn(() => client.Talk.Exists(line => line.EndsWith("event_ts_portal_login", StringComparison.Ordinal)));
        ((SilentSystem)client.Host.System).Opens = false;
        // Sets the address that the box has to spell out, since the system now refuses to open
        // pages.
        client.Mine(() => PlayerSetting.Instant.Server.Web = "http://here/");
        game.Type("push all rs_version forceupdate=1");
        Tap("186009");
        game.Run(10);
        Assert.EndsWith("\nhttp://here/pages/help.html", Assert.Single(client.Boxes));
        // The game may end only after he has closed the box with the address.
        Assert.False(client.Host.HasQuit);
        Tap("copy.close");
        game.Until(() => client.Host.HasQuit, 1);
    }

    [Theory]
    [InlineData("title.restore.yes")]
    [InlineData("title.restore.no")]
    public void AnAccountThatWasGivenUpCanBeHadBack(string answer)
    {
        GoOnToTheLobby();
        client.Session.On_rq_unregister_game();
        Tap("185106");
        game.Until(() => client.Host.HasQuit, 1);

        Start();
        Tap(Understood);
        Tap(AsGuest);
        game.Run(1);
        var before = Left();
        // The wait is seven days, so a moment after it began 6 days and 23:59 are left.
        Assert.StartsWith("6Day 23:59:", before);
        game.Run(1);
        // The label has to count down by itself while the question is open.
        Assert.NotEqual(before, Left());
        Tap(answer);
        // Whoever declines leaves the game, but the next start still has to lead him back to his
        // old name.
        if (answer == "title.restore.no")
        {
            game.Until(() => client.Host.HasQuit, 1);
            Start();
        }
        GoOnToTheLobby();
        Assert.Equal("Rowan", Name);

        string Left() => client.Mine(() => TitleScene.Instant!.Restore!.leftTime_Label!.Text);
    }

    [Theory]
    [InlineData("title.login.account")]
    [InlineData("title.login.forum")]
    public void AnAccountElsewhereIsKeptInMindToo(string way)
    {
        Tap(Understood);
        Tap(way);
        GoOnToTheLobby();
        // Hides the field of the same name, which does the tapping, for the rest of this method.
        var player = client.Models.mlAccount.userid;
        Start();
        // No way to log in is chosen this time, so the account must come from what was kept.
        game.Until(() => IsInLobby, 5);
        Assert.Equal(player, client.Models.mlAccount.userid);
    }

    /// <summary>With the back key, as everywhere.</summary>
    [Theory]
    [InlineData(Understood)]
    [InlineData(AsGuest)]
    [InlineData(AgreeToAll)]
    [InlineData(TakeName)]
    public void WhoLeavesAtAQuestionFindsItAgain(string question)
    {
        GoOn(() => player.Sees(client.Text(question)));
        player.Key(Key.Escape);
        Tap(Quit);
        game.Until(() => client.Host.HasQuit, 1);
        Start();
        // The answers given before this question may be asked for or not, but this one has to come
        // up again.
        GoOn(() => player.Sees(client.Text(question)));
        GoOnToTheLobby();
    }

    [Fact]
    public void WhoWantsNoNameIsAskedAnewWhoHeIs()
    {
        GoOn(() => player.Sees(client.Text(TakeName)));
        // Noted before he turns back, to prove at the end that he got no second account.
        var number = client.Models.mlAccount.userid;
        Tap("186013");
        Tap("186013"); // really
        game.Until(() => client.Host.HasQuit, 1);
        Start();
        Tap(AsGuest);
        Tap("186015");
        GoOn(() => player.Sees(client.Text(TakeName)));
        game.Type("drop all");
        // Waits for the login to be lost before it waits for the next one, since the old state
        // would satisfy the second wait at once.
        game.Until(() => !client.Session.GetLoginComplete);
        game.Until(() => client.Session.GetLoginComplete); // who he is has been settled
        GoOnToTheLobby();
        Assert.Equal(number, client.Models.mlAccount.userid);
    }

    [Fact]
    public void ARecommendedUpdateCanWait()
    {
        // Fed to the client as if it had been read from the configuration, with a version high
        // enough to be recommended.
        client.Mine(() => K75PAM.ParseConfigText("RECOMMEND_APP_VERSION_ANDROID 9 0 0"));
        Tap(Understood);
        Tap("title.update.later");
        Tap(Ok);
        GoOnToTheLobby();
    }
}
