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
        foreach (var player in players) player.Mine(() => PopupManager.Instant.RequestOpenPopUpUI(UI_TYPE.UI_SHOWROOM_TALK));
        game.Run(1);
        var hand = new Player(players[0].Host);
        players[0].Mine(() =>
        {
            Popup().Input!.Text = "Is this seat [taken]?";
            hand.Tap("Send");
        });
        game.Run(0.5f);
        foreach (var player in players)
            Assert.Contains("Is this seat [taken]?", player.Mine(() => Popup().Node.GetAllBelow<GuildTalkRow>().Select(row => row.What!.Text).ToArray()));

        static UI_PopupGuildTalk Popup() => LobbyUIManager.Instant.GetItem<UI_PopupGuildTalk>(UI_TYPE.UI_SHOWROOM_TALK)!;
    }
}
