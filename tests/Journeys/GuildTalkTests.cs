/*
 * Logs two players in to one server, opens the guild tab for both and has each tap his way into a
 * guild, then sends one line from the first and looks for it in the chat rows of both.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Tests.Engine;
using Hourgate.Tests.Server;
using Xunit;

namespace Hourgate.Tests.Journeys;

public sealed class GuildTalkTests : OnlineTest
{
    [Fact]
    public void TwoStrangersMeetInAGuildAndTalk()
    {
        OnlineClient[] players = [game.Join().Login(), game.Join().Login()];
        foreach (var player in players) player.Mine(() => LobbyUIManager.Instant.RequestOpenUI(UI_TYPE.UI_TabMenu_Guild));
        game.Run(0.1f);
        var hand = new Player(players[0].Host);
        foreach (var player in players) player.Mine(() => new Player(player.Host).Tap("Join a guild"));
        game.Run(1);
        players[0].Mine(() =>
        {
            // The square brackets have to arrive as typed, for the check below compares the whole
            // row text.
            Tab().Input!.Text = "Is this seat [taken]?";
            hand.Tap("Send");
        });
        game.Run(0.5f);
        foreach (var player in players)
            Assert.Contains("Is this seat [taken]?", player.Mine(() => Tab().Node.GetAllBelow<GuildTalkRow>().Select(row => row.What!.Text).ToArray()));

        static UITabMenu_Guild Tab() => LobbyUIManager.Instant.GetItem<UITabMenu_Guild>(UI_TYPE.UI_TabMenu_Guild)!;
    }
}
