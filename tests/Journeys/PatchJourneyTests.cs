/*
 * Takes a client from the title scene to the lobby while a local web server, whose answers come
 * from Find, serves it the patch. The constructor starts that web, joins the client, points its
 * web address there and loads the title; a test then steers through the site field (the release on
 * offer), the lie field (a false answer), the server's mischief or a typed command, and taps the
 * messages that follow. The waiting goes through Until, which steps the game until a condition
 * holds, so a step that never comes fails there and not in an assertion.
 */
using System.Net;
using System.Text;
using Hourgate.Content;
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;
using Hourgate.Tests.Engine;
using Hourgate.Tests.Server;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>A returning player on his way through the title, with a patch that waits for him and a web that fails.</summary>
public sealed class PatchJourneyTests : OnlineTest
{
    /// <summary>
    /// The client's files live in home, so a second Join with the same path is the same
    /// installation. Publish builds the patch in release.
    /// </summary>
    readonly TemporaryFolder home = new(), release = new();
    readonly WebServer web;
    readonly OnlineClient client;
    readonly Player player;

    /// <summary>What the web says in place of the truth, and where.</summary>
    volatile Tuple<string, string>? lie;
    /// <summary>
    /// The release that Find serves. It starts as the server's own; Publish replaces it and
    /// PlayUntilAnUpdate puts it back, and to the client each change is an update.
    /// </summary>
    PatchSite site;
    /// <summary>
    /// Requests for the list of updates, counted before the answer is chosen, so those that get a
    /// lie count too.
    /// </summary>
    int checks;

    public PatchJourneyTests()
    {
        // Must be set before the web starts, as Find falls back on it. Port 0 lets the system pick
        // a free port, which is read back from web.Port below.
        site = game.Server.Site;
        web = new(new(IPAddress.Loopback, 0), game.Server.Mischief, game.Server.Host.Log, Find);
        client = game.Join(home.Path);
        player = new(client.Host);
        client.Mine(() =>
        {
            client.Host.Web.Patience = Timeout.InfiniteTimeSpan; // the machine may be busy
            PlayerSetting.Instant.Server.Web = $"http://127.0.0.1:{web.Port}/";
            foreach (var (key, value) in ((string, bool)[])[("Permissions", true), ("StoryOpenType_OPENING", false), (UI_Terms_of_Service.AcceptedKey, true)])
                client.Host.Preferences.Set(key, value);
            // The account is made in the server's storage under the same session id that the
            // client registers below, so the login finds Rowan and not a new player.
            var account = game.Server.Storage.Create();
            (account.SessionId, account.Nickname) = ("returning", "Rowan");
            K75NetData.Instant.RegisterSessionID("returning");
            AssetFiles.LoadLevel(AGSceneManager.TemplateOf(SceneType.ApplicationStartScene), isAdditive: true);
        });
    }

    /// <summary>
    /// The folders go last, since the client keeps its files in one and the web may still serve the
    /// other.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        web.Dispose();
        home.Dispose();
        release.Dispose();
    }

    TitleScene? Title => client.Mine(() => TitleScene.Instant);

    byte[]? Find(string path)
    {
        if (path.EndsWith(PatchAddress.ListEnding)) Interlocked.Increment(ref checks);
        // The pattern reads the field once and doesn't match null, so a test may clear the lie
        // during a request. With ("ConnectInfo", "[]") each path that contains ConnectInfo gets
        // these two bytes and the others get the real file; an empty answer is an empty file, not
        // a missing one.
        return lie is var (address, answer) && path.Contains(address) ? Encoding.UTF8.GetBytes(answer) : site.Find(path);
    }

    void Until(Func<bool> isSo) => RealTime.Until(isSo, game.Step);

    /// <summary>Waits for a message with that sentence, and taps what it offers.</summary>
    void Answer(string sentence, string button)
    {
        // The sentence comes as finished text, but the button as the key of a text, which is
        // looked up here.
        Until(() => client.Boxes.Any(text => text.Contains(sentence)));
        game.Run(0.3f);
        player.Tap(client.Text(button));
    }

    /// <summary>
    /// Returns after the tap and not after the download, so a caller goes on with ReachTheLobby or
    /// with the failure that he expects.
    /// </summary>
    void AcceptPatch() => Answer(client.Text("1300201"), "186011");

    void ReachTheLobby() => Until(() => client.Mine(() => AGSceneManager.Instant.CurrScene) == SceneType.LobbyScene);

    [Fact]
    public void ThePatchBringsNews()
    {
        Until(() => Title != null);
        var news = Title!.News!;
        // Kept before the patch is accepted, because the news is replaced during the download and
        // only the change is checked.
        var old = news.Text;
        AcceptPatch();
        Until(() => news.Text != old);
        ReachTheLobby();
    }

    [Theory]
    [InlineData(4, 3)]
    [InlineData(3, 4)]
    public void ThePatchBringsTheServersTablesAndTheLengthOfTheirRows(int servers, int clients)
    {
        // The release has one number of bonuses in each row of rune sets and the client starts
        // with the other. If he read the rows by his own number, he would lose his place after the
        // first: with 4 against 3 he would take the fourth bonus for the start of the next row. So
        // the indexes must come out as exactly 1 to 11.
        var price = Publish(servers);
        client.Mine(() => K75PAM.ParseConfigText($"KNIGHT_RUNE_MAX_COUNT {clients}"));
        AcceptPatch();
        ReachTheLobby();
        Assert.Equal(Enumerable.Range(1, 11), client.Mine(() => CSetRuneItem_Manager.Instance.GetInfoList()).Select(set => set.Index));
        Assert.Equal(price, client.Mine(() => CShop_Manager.Instance.GetInfoList()[0].PaymentCost));
    }

    /// <summary>Makes a release with so many bonuses in a set of runes, and answers the new price of the shop's first product.</summary>
    int Publish(int bonuses)
    {
        using var host = new Host();
        host.Assets.Root = BuiltGame.Content;
        var (products, sets) = (CShop_Manager.Instance.GetInfoList(), CSetRuneItem_Manager.Instance.GetInfoList());
        // Makes the release differ from the old tables even when the number of bonuses is the
        // same, and gives the test a price to look for.
        products[0].PaymentCost += 7;
        // Has to come before the sets are written, since the length of their rows depends on it.
        K75PAM.Instant.KnightRuneSetMaxCount = bonuses;
        Write(products);
        Write(sets);
        release.Write("built/Text/English.txt", host.Assets.LoadText("Text/English.txt")!);
        Directory.CreateDirectory(release.File("built/films"));
        release.Write("content/bundles.txt", File.ReadAllText(Path.Combine(BuiltGame.Source, "bundles.txt")));
        // With 3 the parameters stay as they are; with 4 the line KNIGHT_RUNE_MAX_COUNT 4 is
        // added, from which the client learns the new length.
        release.Write("content/parameters.txt", File.ReadAllText(Path.Combine(BuiltGame.Source, "parameters.txt")) + (bonuses == 3 ? "" : $"KNIGHT_RUNE_MAX_COUNT {bonuses}"));
        Assert.Empty(release.Build(new ParameterStep(), new BundleStep()));
        // From here on the web serves the new release.
        site = new(release.File("built"));
        return products[0].PaymentCost;

        void Write<T>(IEnumerable<T> rows) where T : BS_BASE_DATA
        {
            // The first Write makes an empty file and answers its path, which is then opened again
            // for the binary rows.
            using var table = new BinaryWriter(File.Create(release.Write("built/" + CDataManagerNavigator.FileOf(typeof(T)), "")));
            foreach (var row in rows) RowFormat.Of(typeof(T)).Write(row, table);
        }
    }

    [Fact]
    public void WhatTheInstallationBroughtNeedsNoDownload()
    {
        // No patch is accepted here: if one were offered, the lobby would never be reached.
        client.Mine(() => ABDownManager.Instant.KeepInstalled());
        ReachTheLobby();
        Assert.True(client.Host.Assets.Bundles.Folder != null);
    }

    /// <summary>Nothing is missing then, but he still has the old prices.</summary>
    [Fact]
    public void WhoeverPlaysHearsOfAnUpdateThatHisInstallationHasAlready()
    {
        PlayUntilAnUpdate();
        Answer(client.Text("186020"), "186021");
        Until(() => client.Host.StartsAgain);
    }

    /// <summary>His friend has brought the server an update, and he was in bed: his knights have fought on behind the question.</summary>
    [Fact]
    public void ANightBeforeTheUpdateIsTakenInCounts()
    {
        PlayUntilAnUpdate();
        // The stages rise while the question is already on the screen.
        client.Mine(() => client.Models.mlGame.IncPlayStage(1));
        client.Mine(() => client.Models.mlGame.IncPlayStage(1));
        Answer(client.Text("186020"), "186021");
        Until(() => client.Host.StartsAgain);
        game.Leave(client);
        // Joins with the same folder after leaving, so stage 3 can't come from the old client's
        // memory.
        Assert.Equal(3, game.Join(home.Path).Login().Models.mlGame.PlayStage);
    }

    /// <summary>
    /// Gets a player to the question about an update: he accepts the published release and reaches
    /// the lobby, then the server's own site takes its place and the lost line makes him look
    /// again.
    /// </summary>
    void PlayUntilAnUpdate()
    {
        Publish(bonuses: 3);
        client.Mine(() => ABDownManager.Instant.KeepInstalled());
        AcceptPatch();
        ReachTheLobby();
        // Has to change before the line drops, since the client compares when he comes back.
        site = game.Server.Site;
        game.Type("drop all");
        Until(() => client.Boxes.Any(text => text == client.Text("186020")));
    }

    [Fact]
    public void AClosedGameLetsNobodyInUntilItOpens()
    {
        game.Type("close until eleven");
        Until(() => client.Boxes.Any());
        // Whatever follows "close" in the command is shown to the player.
        Assert.Equal("until eleven", client.Mine(() => Popups.FindMaintenancePopup())!.maintenanceInfoValueLabel!.Text);
        Answer(client.Text("410502"), "410506");
        Until(() => client.Boxes.Any()); // still closed
        client.Session.ReConnect(); // as when the server has changed under a game: there is no line yet
        game.Type("open");
        Answer(client.Text("410502"), "410506");
        AcceptPatch();
        ReachTheLobby();
    }

    [Fact]
    public void EachFailureOffersAnotherTry()
    {
        var setting = client.Mine(() => PlayerSetting.Instant.Server);
        var address = setting.Web;
        setting.Web += "nowhere/";
        Answer(client.Text("186202"), "186005");
        // The address is still wrong, so another try must end in a message again. Only then is it
        // put right, for the next tap.
        Until(() => client.Boxes.Any()); // the same again
        setting.Web = address;
        lie = new(PatchAddress.ListEnding, "");
        Answer(client.Text("186202"), "186005");
        // Waits for the failure before the lie is lifted; otherwise the request under way could
        // get the true list.
        Until(() => client.Boxes.Any());
        lie = null;
        Answer(client.Text("186003"), "186005");
        Until(() => client.Boxes.Any());
        // Set while the offer is open, so that the cut hits the download that follows the tap. The
        // next try leads back to the offer, which is why the patch is accepted twice.
        game.Server.Mischief.CutNext = 1;
        AcceptPatch();
        Answer(client.Text("186004"), "186005");
        AcceptPatch();
        ReachTheLobby();
    }

    [Theory]
    [InlineData("<html>Log in to this network</html>")]
    [InlineData("[]")]
    [InlineData("null")]
    [InlineData("""{"maintenance":"soon"}""")]
    [InlineData("""{"cdnchange":"true","cdnchange":"false"}""")]
    public void OnlyAPlainWordClosesTheGame(string answer)
    {
        // None of these answers may pass for a closed game or bar the way; the offer of the patch
        // is the proof.
        lie = new("ConnectInfo", answer);
        AcceptPatch();
    }

    [Fact]
    public void ALostLineLeavesThePatchAlone()
    {
        Until(() => client.Boxes.Any());
        game.Type("drop all");
        // Waits for the loss first, as the line may still count as connected just after the
        // command.
        Until(() => !client.Line.IsConnected);
        Until(() => client.Line.IsConnected);
        AcceptPatch();
        ReachTheLobby();
        // One request for the list in all: the returning line hasn't started the check afresh.
        Assert.Equal(1, checks);
    }

    /// <summary>The server is so slow as the line returns that the web is given up.</summary>
    [Fact]
    public void WhoeverPlaysComesBackWithoutATapOnceTheListOfUpdatesCanBeRead()
    {
        AcceptPatch();
        ReachTheLobby();
        lie = new(PatchAddress.ListEnding, "");
        game.Type("drop all");
        Until(() => client.Boxes.Contains(client.Text("186003")));
        var before = checks;
        // Two more requests and not one, as one may have been under way when the number was read.
        // Nobody taps meanwhile, and the messages must not pile up.
        Until(() => checks > before + 1);
        Assert.Single(client.Boxes);
        lie = null;
        Until(() => client.Session.GetLoginComplete);
        Assert.Empty(client.Boxes);
    }
}
