using Hourgate.Dev;
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Tests.Game;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>All of the lobby and the battle at once, as a player meets it, but without a server.</summary>
public sealed class LobbyTests : GameTest
{
    public LobbyTests()
    {
        SampleParty.Fill(stage: 12, level: 12);
        SampleParty.OpenLobby(host);
    }

    [Fact]
    public void TheBattleGoesOnForHoursWithoutComplaint()
    {
        var models = K75ModelManager.Instant;
        host.Run(300);
        var (nodes, stage, gold) = (Count(host.SceneRoot), models.mlGame.PlayStage, models.mlMoney.GetGold());
        Assert.NotEqual(12, stage);
        host.Run(1200);
        Assert.True(models.mlMoney.GetGold() > gold);
        Assert.InRange(Count(host.SceneRoot), 0, nodes * 1.2);

        static int Count(Node node) => 1 + node.Children.Sum(Count);
    }

    [Fact]
    public void TabsThatLeadNowhereYetSaySo()
    {
        player.Tap("Guild");
        player.Tap("Shop");
        Assert.Equal(UI_LobbyMain.MainLobbyMenuType.GUILD, GeneralUtils.GetLobbyUICurrentOpenTapType());
        Assert.Contains("Still being built", host.GlobalRoot.GetBelow<GenericToast>()!.Node.GetBelow<UILabel>()!.Text);
    }

    [Fact]
    public void AnAbsenceIsToldOnceAndOnlyIfTheServerHasPaidForIt()
    {
        Assert.Null(Told());
        Answer(PACKET_RESULT.eAlreadyExists);
        Assert.Null(Told());
        Answer(PACKET_RESULT.eSUCCESS);
        Assert.Equal("01:02:05", Told()?.timeValueLabel?.Text);
        player.Key(Key.Escape);
        host.Run(0.5f);
        Assert.Null(Told());

        static UI_PopupOfflineWork? Told() => PopupManager.Instant.OpenPopupList.OfType<UI_PopupOfflineWork>().SingleOrDefault();

        static void Answer(PACKET_RESULT result)
        {
            var answer = new rs_offline_reward { result = (sbyte)result, progresstime = 3725 };
            K75ModelManager.Instant.mlGame.Net_rs_Offline_reward(answer);
            NetworkEvent.Instance.Call(answer);
        }
    }

    [Fact]
    public void WhoeverTalksInTheGuildLightsItsTabUntilItIsOpened()
    {
        var dot = LobbyUIManager.Instant.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)!.guildNotice!;
        Talk();
        Assert.True(dot.IsActive);
        player.Tap("Guild");
        Assert.False(dot.IsActive);
        Talk();
        Assert.False(dot.IsActive);

        void Talk() => ReferenceManager.Instant.NewGuildChat.Call(this);
    }
}
