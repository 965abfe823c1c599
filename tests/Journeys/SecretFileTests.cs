/*
 * Follows secret files from sealed to read, as knights arrive and dust is spent. The constructor
 * gives server and client the same 15 dust and opens the list of files. Bring adds knights on the
 * server and publishes them, which opens files on the client, and Tap then works through the
 * popup. Because Bring closes the popups, a test has to call Open again before it can tap a file.
 */
using Hourgate.Game;
using Hourgate.Server;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Journeys;

/// <summary>A player with his first two knights, of whom a secret file tells.</summary>
public sealed class SecretFileTests : JourneyTest
{
    /// <summary>
    /// The file that the taps on "Two at the Gate" open, and whose state Record reads.
    /// </summary>
    const int File = 2_009_950;

    public SecretFileTests()
    {
        // Gain takes a difference, so whatever the account holds, it ends with 15: one that has 4
        // gains 11. The client's purse is set separately, and the two must agree, as the tests
        // compare both.
        Account.Gain(PT_SECRET_DUST, 15 - Account.Has(PT_SECRET_DUST));
        client.Mine(() => client.Models.mlMoney.SetValue(PT_SECRET_DUST, 15, permitSetGold: false));
        Open();
    }

    /// <summary>
    /// Looked up anew on each use, so it shows the state after the latest answer or change of
    /// server.
    /// </summary>
    SecretFileRecord Record => client.Models.mSecretFile.FindSecretFileByIndex(File)!;

    [Fact]
    public void AFileOpensWithItsLastKnightAndIsReadOnForDust()
    {
        Tap("1"); // star
        Tap("Two at the Gate");
        Tap("Somebody is missing");
        Assert.True(Sees(client.Text("1300552")));

        BringLirien();
        Assert.True(Record.IsOpenNoticeOn);
        Open();
        // The sounds are loaded before the file is tapped, because its opening is also checked by
        // the effect that plays.
        client.Mine(JukeBox.Instant.Load);
        game.Run(3);
        Assert.False(Sees("Level 1")); // it is sealed until the player has heard of it
        Tap("Two at the Gate");
        Assert.True(Sees("A file opens!"));
        Assert.True(client.Mine(() => client.Host.Sounds.Effect("cvsnd_UI_Collection_UP")!.IsPlaying));
        Tap("OK");
        Assert.True(Sees("Level 1"));

        // The refusal must leave the level as it was and the button in working order, as the next
        // tap succeeds.
        game.Type("refuse 1");
        Tap("Read on");
        Assert.True(Sees("Level 1"));
        Tap("Read on");
        Assert.True(Sees("Level 2"));
        // A page costs 10 of the 15 dust. The 5 that remain don't pay for another, so the next tap
        // brings a message and no level.
        Assert.Equal((2, 5, 5), (Record.Level, Account.Has(PT_SECRET_DUST), client.Models.mlMoney.GetValue(PT_SECRET_DUST)));
        Tap("Read on");
        Assert.True(Sees(client.Text("1300551")));
        Assert.Equal(2, Record.Level);
    }

    [Fact]
    public void APageThatWasPaidForWhenTheLineBrokeIsReadAfterIt()
    {
        BringLirien();
        Open();
        Tap("Two at the Gate");
        Tap("OK");
        // The answer is held back for a second and the line is cut meanwhile. The client logs in
        // again by itself and must then show the level that the server has already granted.
        game.Server.Mischief.Delay = 1;
        Tap("Read on");
        game.Server.Mischief.Delay = 0;
        game.Type("drop all");
        game.Run(0.1f);
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(0.5f);
        Assert.True(Sees("Level 2"));
        Tap("Read on"); // the button is back
        Assert.True(Sees(client.Text("1300551")));
    }

    /// <summary>Also if he quits before he has looked, as the next login tells of it before there is a lobby.</summary>
    [Fact]
    public void TheWorldMapKnowsOfAFileThatNobodyHasLookedAt()
    {
        BringLirien();
        OpenLobby();
        // The map isn't the tab in view, hence the search among hidden nodes too.
        var map = client.Mine(() => client.Host.SceneRoot.GetAllBelow<UITabMenu_WorldMap>(hidden: true).Single());
        Assert.True(map.noticeCollectEventObj!.ActiveSelf);
    }

    [Fact]
    public void EachServerHasNewsOfItsOwn()
    {
        BringLirien();
        // The notice was raised under the first server. Under another address the same record must
        // not show it.
        client.Mine(() => (PlayerSetting.Instant.Server.IsOwn, PlayerSetting.Instant.Server.Address) = (false, "elsewhere"));
        Assert.False(client.Mine(() => Record.IsOpenNoticeOn));
    }

    [Fact]
    public void ThreeTapsOnOneSpotRaiseOneFile()
    {
        Bring(1036, 1015, 1045, 1002, 1056, 1041, 1013, 1029, 1060);
        Have(PT_SECRET_DUST, 10_000);
        var files = client.Models.mSecretFile.FindAllTargetSecretFiles(1).FindAll(file => file is { IsOpen: true, Table.StarNumber: 2 });
        Assert.Equal(3, files.Count);
        // With the notices cleared, a tap shows the file at once and not the announcement of its
        // opening.
        client.Mine(() => files.ForEach(file => file.ClearOpenNotice()));
        Open();
        Tap("2", client.Text($"{files[^1].Table.NameLocalize}")); // of those with two stars
        // The spot is taken once and not looked up between taps. Should the list move when a level
        // rises, a later tap would hit another file and the levels would not be 1, 1 and 4.
        var button = client.Host.GlobalRoot.GetAllBelow<SecretFileBody>()[0].levelUpBtnObj!.Node.WorldPosition;
        for (var tap = 0; tap < 3; tap++)
        {
            client.Mine(() => hand.Tap(button.X, button.Y));
            game.Run(0.5f);
        }
        Assert.Equal([1, 1, 4], files.Select(file => file.Level));
        Tap(client.Text($"{files[^1].Table.NameLocalize}")); // closed, it lets the list return to its place
        game.Run(1);
        Assert.Equal(default, client.Mine(() => client.Host.GlobalRoot.GetBelow<UI_PopupSecretFile>()!.View!.Room.Most));
    }

    /// <summary>The files below it come up at once, and those above have to follow.</summary>
    [Fact]
    public void AFileClosedNearTheEndLeavesNoEmptyList()
    {
        var view = client.Mine(() => client.Host.GlobalRoot.GetBelow<UI_PopupSecretFile>()!.View!);
        // Farther than the list is long, which brings it to its end.
        client.Mine(() => view.JumpTo(float.MaxValue));
        Tap("Trio for Three Bows");
        game.Run(2); // until the list stands still
        Tap("Trio for Three Bows");
        game.Run(1);
        // The list must come to rest within half a unit of its end position, since it slides there
        // and need not stop at exactly zero.
        Assert.InRange(client.Mine(() => view.Room.Most.Y), -0.5f, 0.5f);
    }

    void BringLirien() => Bring(1002);

    void Bring(params int[] knights)
    {
        // Open popups are closed first, so the caller opens the list again to see what the knights
        // have changed.
        client.Mine(() => Popups.CloseAll());
        game.Server.Host.Enter();
        game.Server.Storage.Find(Account.UserId);
        // Single expects this player to be the only one connected. The knights reach the client
        // with Publish and the short run after it.
        foreach (var knight in knights) game.Server.Visitors.Single().Subject<KnightAnswers>().Give(knight);
        game.Server.Publish();
        game.Run(0.1f);
    }

    void Open()
    {
        client.Mine(() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_EVENT_COLLECT_CHARACTER_POPUP));
        game.Run(0.5f);
    }
}
