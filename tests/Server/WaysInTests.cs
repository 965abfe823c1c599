/*
 * Checks that a player comes back to the account he had, for three kinds of player and nine kinds
 * of trouble, on two home folders that stand for two people on one machine.
 * WhoHasAGameGoesOnWithIt makes an account, then six times spoils something, taps a button through
 * Play and compares the user id. Play calls Start for a new client on the same home folder and
 * then drives the title scene until the login is complete. The helpers share the fields client,
 * trouble, questions, knowsOwnServer and address, so trouble must be set before the first Start.
 */
using Hourgate.Dev;
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Server;

/// <summary>Nobody who has a game on a server begins anew there without being asked, whatever has happened and whichever button he taps.</summary>
public sealed class WaysInTests : OnlineTest
{
    public enum Who { Guest, Linked, GuestAfterLinked }

    /// <summary>
    /// The order counts: Start compares with &lt; and &lt;=. A value put before OwnServerJustStarts
    /// is run with the server marked as own, and one put after it with a server that isn't there
    /// until knowsOwnServer is set.
    /// </summary>
    public enum Trouble { None, LineBreaks, ServerErrs, OlderFolder, NewerFolder, ServerMoves, OwnServerJustStarts, OwnServerWasUnknown, OwnServerHasAnotherName }

    static readonly Action<TitleScene>[] buttons = [title => title.OnClick_GuestLogin(), title => title.OnClick_GoogleLogin(), title => title.OnClick_NaverLogin()];

    readonly TemporaryFolder home = new(), secondHome = new(), folders = new();
    OnlineClient client = null!;
    Trouble trouble;
    int questions;
    bool knowsOwnServer; // as earlier versions didn't, by some names or if it opened late
    string address = "127.0.0.1";

    public static IEnumerable<object[]> Cases => from who in Enum.GetValues<Who>() from trouble in Enum.GetValues<Trouble>() select new object[] { who, trouble };

    public override void Dispose()
    {
        // The base holds the game, so it goes before the folders that its clients were joined to
        // are deleted.
        base.Dispose();
        home.Dispose();
        secondHome.Dispose();
        folders.Dispose();
    }

    [Theory, MemberData(nameof(Cases))]
    public void WhoHasAGameGoesOnWithIt(Who who, Trouble trouble)
    {
        this.trouble = trouble;
        Keep("empty");
        var second = VisitSecond();
        if (who == Who.GuestAfterLinked)
        {
            Play(buttons[0]);
            Link();
            LogOut();
        }
        // Declining matters for GuestAfterLinked, who is asked whether to go back to the linked
        // game: he declines and so gets an account of his own, and that one is expected from here
        // on.
        var player = Play(buttons[0], answer: box => box.DeclineButton!);
        client.Session.On_rq_change_nickname("Rowan");
        game.Run(0.1f);
        // Kept after both players exist but before the loop links anything, so for Linked the
        // older folder knows the account and not its link.
        Keep("older");
        knowsOwnServer = true;
        foreach (var isForgotten in new[] { false, true })
        foreach (var button in buttons)
        {
            // Linking needs the client that is still logged in from the last Play, so it comes
            // before BeRefused, which replaces that client. It is repeated each turn because
            // PutBack("older") takes the link away.
            if (who == Who.Linked) Link();
            if (isForgotten) BeRefused();
            switch (trouble)
            {
                case Trouble.OlderFolder:
                    PutBack("older");
                    break;
                // The client plays for a while against a server that knows nobody, and then the
                // true folder returns. What the client has learnt from the empty server must not
                // lead it away from its account.
                case Trouble.NewerFolder:
                    Keep("newer");
                    PutBack("empty");
                    Play(who == Who.GuestAfterLinked ? buttons[0] : button); // the account has a game of its own to go back to
                    PutBack("newer");
                    break;
                case Trouble.ServerMoves:
                    // Both are spellings of the loopback address, so the same server is reached
                    // under another name each turn, and Start passes the other spelling as Former.
                    address = address == "0x7f.1" ? "127.0.0.1" : "0x7f.1";
                    break;
            }
            questions = 0;
            Assert.Equal(player, Play(button));
            // A question is due only when the client has forgotten him and the button doesn't lead
            // to his account by itself: forgotten and Linked, the second button asks nothing and
            // the first asks once.
            if (trouble == Trouble.None) Assert.Equal(isForgotten && (who != Who.Linked || button != buttons[1]) ? 1 : 0, questions);
        }
        Assert.Equal(second, VisitSecond());
    }

    /// <summary>To open a game that an account has never had would begin another one.</summary>
    [Fact]
    public void OnlyAnAccountThatHasOpenedAGameIsOfferedItsOwn()
    {
        var player = Play(buttons[0]);
        Link();
        LogOut();
        // The third button's account has no game yet, so declining begins one and the id differs.
        // The second button's account has one, so there the same button bears another text and
        // leads back to it.
        Assert.NotEqual(player, Play(buttons[2], Leave("186016")));
        LogOut();
        Assert.Equal(player, Play(buttons[1], Leave("title.login.own")));

        Func<GenericPopup, UIButton> Leave(string text) => box =>
        {
            Assert.Equal(client.Text(text), box.DeclineButton!.Node.GetBelow<UILabel>()!.Text);
            return box.DeclineButton;
        };
    }

    /// <summary>Somebody else on the same machine.</summary>
    long VisitSecond()
    {
        var visitor = game.Join(secondHome.Path).Login();
        var player = visitor.Models.mlAccount.userid;
        game.Leave(visitor);
        return player;
    }

    /// <summary>Starts the game, taps a button where the title has any, and answers who plays at last.</summary>
    /// <param name="answer">What he says when he is asked: by default he goes on.</param>
    long Play(Action<TitleScene> button, Func<GenericPopup, UIButton>? answer = null)
    {
        var title = Start();
        var breaks = trouble == Trouble.LineBreaks;
        if (trouble == Trouble.ServerErrs) game.Type("refuse 1");
        // Runs again and again until the session reports a complete login. A client may quit on
        // the way, and then a new one takes its place and the same button is tapped again.
        game.Until(() =>
        {
            if (client.Host.HasQuit) title = Start();
            client.Mine(() =>
            {
                // The last popup in the list is answered first, and nothing on the title is tapped
                // while one is open.
                if (BackButtonManager.Instant.GlobalPopups is [.., var box])
                {
                    questions++;
                    (box.ConfirmButton is { Node.ActiveSelf: true } only ? only : (answer ?? (box => box.AcceptButton!))(box)).Click();
                }
                else if (title.Login!.IsActive)
                {
                    button(title);
                    if (title.Login.IsActive) button(title); // a second tap in the same frame
                }
                else return;
                // Reached only after a click, since the branch without one returns. The line is
                // thus dropped once, just after the first click.
                if (breaks) game.Type("drop all");
                breaks = false;
            });
            return client.Session.GetLoginComplete;
        });
        return client.Models.mlAccount.userid;
    }

    TitleScene Start()
    {
        if (client != null) game.Leave(client);
        client = game.Join(home.Path);
        return client.Mine(() =>
        {
            var (server, isElsewhere) = (PlayerSetting.Instant.Server, trouble == Trouble.ServerMoves);
            server.IsOwn = !isElsewhere && trouble < Trouble.OwnServerJustStarts;
            // Evaluated when it is asked, so it follows knowsOwnServer: with OwnServerWasUnknown
            // it says no while the account is made and yes in the loop.
            PlayerSetting.Instant.OwnServer.IsThere = () => !isElsewhere && (trouble <= Trouble.OwnServerJustStarts || knowsOwnServer);
            if (trouble == Trouble.OwnServerHasAnotherName) server.Address = "LOCALHOST";
            if (isElsewhere) (server.Address, server.Former) = (address, (address == "0x7f.1" ? "127.0.0.1" : "0x7f.1", game.Port));
            AGSceneManager.Instant.CurrScene = SceneType.TitleScene;
            var title = client.Host.SceneRoot.Add<TitleScene>();
            title.Login = new("Login", title.Node);
            title.Login.SetActive(false);
            title.ConnectStart();
            return title;
        });
    }

    /// <summary>For a wrong key, after which the game has forgotten him.</summary>
    void BeRefused()
    {
        Start();
        // One changed element of the key is enough for the refusal, whose text is checked before
        // it is confirmed.
        client.Mine(() => K75NetData.Instant.GetXTeaKey()[2]++);
        game.Until(() => client.Boxes.Any());
        Assert.Equal([client.Text("186022")], client.Boxes);
        client.Confirm();
        game.Until(() => client.Host.HasQuit);
    }

    void Link()
    {
        // The name is made from the device id, so linking again from the same home folder names
        // the same account.
        client.Mine(() => client.Session.On_rq_set_sns_account(2, K75NetData.Instant.Encipher(PlayerSetting.Instant.NameHere($"account-{client.Host.Preferences.DeviceId}"))));
        game.Run(0.1f);
        Assert.Equal(2, client.Mine(() => K75NetData.Instant.GetLoginType()));
    }

    void LogOut() => client.Mine(() => K75NetData.Instant.LogOutAndQuit());

    void Keep(string name) => Copy(game.folder, folders.File(name));

    void PutBack(string name)
    {
        // The server must have stopped before its folder is replaced, and starts again to read the
        // new one. Clearing client keeps Start from leaving it a second time.
        game.Leave(client);
        client = null!;
        game.Stop();
        Copy(folders.File(name), game.folder);
        game.Restart();
    }

    static void Copy(string from, string to)
    {
        // The target is emptied first, so files written since the copy was made don't survive
        // among the older ones.
        if (Directory.Exists(to)) Directory.Delete(to, recursive: true);
        Directory.CreateDirectory(to);
        foreach (var file in Directory.GetFiles(from))
            if (Path.GetFileName(file) != "lock") File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
    }
}
