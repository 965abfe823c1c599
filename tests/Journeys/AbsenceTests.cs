using Hourgate.Game;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Journeys;

/// <summary>A player who leaves the game minimised over night, or lets his computer sleep.</summary>
public sealed class AbsenceTests : JourneyTest
{
    [Fact]
    public void TheNextFreeSummonAndNewKeysAreThereWithoutALogin()
    {
        OpenLobby();
        var (summons, chests) = (client.Models.mGacha, client.Models.mlChestModel);
        var dot = client.Mine(() => Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN))!.summonNotice!;
        client.Mine(() => Session.On_rq_summon_buy(summons.CharGachaData.Free!.Index));
        Account.Money[PT_CHEST_KEY_TIME] = 0;
        client.Mine(() => Session.On_rq_currency_data(PT_CHEST_KEY_TIME));
        game.Run(1);
        client.Mine(() =>
        {
            foreach (var seen in Enum.GetValues<NoticeManager.NoticeType>()) NoticeManager.Instant.SetActive(seen, false);
        });
        Assert.Equal((true, 0, false), (summons.CharGachaData.FreeIn > 0, chests.ChestRemainCount, dot.ActiveSelf));

        client.Host.SetPaused(true);
        game.Step();
        foreach (var clock in new[] { game.Server.Host.Clock, client.Host.Clock }) clock.Skip(24 * 3600);
        client.Host.SetPaused(false);
        game.Run(0.5f);
        Assert.Equal((0, 5, true), (summons.CharGachaData.FreeIn, chests.ChestRemainCount, dot.ActiveSelf));
    }

    [Fact]
    public void ANightAsleepPaysLikeOneMinimised()
    {
        var other = game.Join().Login();
        game.Run(4);
        foreach (var visitor in game.Server.Visitors) visitor.Account!.HeroLevel = 5;
        other.Mine(() => other.Host.SetPaused(true));
        game.Step();
        var (before, earned) = (client.Models.mlMoney.GetGold(), 8 * 1200 * 4);
        foreach (var clock in new[] { game.Server.Host.Clock, client.Host.Clock, other.Host.Clock }) clock.Skip(8 * 3600);
        other.Mine(() => other.Host.SetPaused(false));
        game.Run(5);
        var (slept, minimised) = (client.Models.mlGame, other.Models.mlGame);
        Assert.Equal((minimised.OfflineRewardInfoData.packetResult, minimised.PlayStage), (slept.OfflineRewardInfoData.packetResult, slept.PlayStage));
        Assert.InRange(slept.PlayStage, 10, 1000);
        Assert.InRange(slept.OfflineRewardInfoData.progresstime, 8 * 3600, 8 * 3600 + 10);
        Assert.InRange((client.Models.mlMoney.GetGold() - before).ToDouble(), earned, earned + 40);
        Assert.InRange((client.Models.mlMoney.GetGold() - other.Models.mlMoney.GetGold()).ToDouble(), -8, 8);
    }
}
