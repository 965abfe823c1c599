using Hourgate.Game;
using Hourgate.Tests.Engine;
using Hourgate.Tests.Server;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>A test of somebody who has just installed the game, and taps what he sees.</summary>
public abstract class NewcomerTest : OnlineTest
{
    protected const string Understood = "title.permission.ask", AsGuest = "title.login.guest", AgreeToAll = "title.terms.all",
        NameHint = "183002", TakeName = "title.nickname.take", Ok = "174501", TryAgain = "186005";

    /// <summary>What a player says who wants to get in: the first of these that is on offer.</summary>
    static readonly string[] consents =
        [Understood, "넘기기", TryAgain, "410506", "185106", "186015", "title.restore.yes", AsGuest, AgreeToAll, TakeName, Ok];

    readonly TemporaryFolder home = new();
    private protected OnlineClient client = null!;
    protected Player player = null!;

    protected NewcomerTest() => Start();

    protected bool IsInLobby => client.Mine(() => LobbyScene.Instant != null && client.Session.GetLoginComplete);
    protected string Name => client.Models.mlAccount.nickName;

    /// <summary>Starts the program, once more if it was there before, on the same machine.</summary>
    protected void Start()
    {
        if (client != null) game.Leave(client);
        client = game.Join(home.Path);
        player = new(client.Host);
        client.Mine(() => AssetFiles.LoadLevel(AGSceneManager.TemplateOf(SceneType.ApplicationStartScene), isAdditive: true));
    }

    /// <summary>Waits until something is on offer, and taps it.</summary>
    protected void Tap(string key) => game.Until(() => player.TryTap(client.Text(key)));

    /// <summary>Agrees to all, until he is where he wants to be.</summary>
    protected void GoOn(Func<bool> isThere)
    {
        var patience = 0;
        game.Until(() =>
        {
            if (isThere()) return true;
            Assert.False(client.Host.HasQuit);
            if (++patience % 15 != 0) return false;
            if (player.TryTap(client.Text(NameHint))) client.Host.Input.Type("Rowan");
            else if (!Array.Exists(consents, key => player.TryTap(client.Text(key)))) player.Tap(0, 0); // the film, or the title's picture
            return false;
        });
    }

    protected void GoOnToTheLobby()
    {
        GoOn(() => IsInLobby);
        game.Run(3);
        Assert.True(IsInLobby);
        Assert.Empty(client.Boxes);
    }

    public override void Dispose()
    {
        base.Dispose();
        home.Dispose();
        Assert.Empty(game.complaints);
    }
}
