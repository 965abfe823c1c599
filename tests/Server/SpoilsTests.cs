using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Server;

/// <summary>What is found beside the battle and on its ground ends up in the account.</summary>
public sealed class SpoilsTests : OnlineTest
{
    /// <summary>A chest of each kind, and what becomes of the offer to get more out of it.</summary>
    [Theory]
    [InlineData("0 0 100", null, 0)]
    [InlineData("0 100 0", null, 2)]
    [InlineData("100 0 0", true, 6)]
    [InlineData("100 0 0", false, 3)]
    public void AChestPaysWhatTheServerSays(string weights, bool? takesOffer, int diamonds)
    {
        var client = Fight(weights);
        var chest = client.Mine(() => client.Host.SceneRoot.GetBelow<MBattleRewardBox>()!);
        game.Run(4); // the server has to hear what the estates earn
        var (purse, answers, gains) = (client.Models.mlMoney, client.Collect<rs_purchase_item>(), new List<double>());
        var (gold, before) = (purse.GetGold(), purse.GetValue(CurrencyType.PT_DIAMOND));
        purse.money_update_event.Add((type, _) =>
        {
            gains.Add((purse.GetGold() - gold).ToDouble());
            gold = purse.GetGold();
        });
        client.Mine(() =>
        {
            chest.Tap!.Click();
            chest.Tap.Click();
        });
        if (takesOffer == true) client.Accept();
        else if (takesOffer == false) client.Mine(() => BackButtonManager.Instant.GlobalPopups[^1]).DeclineButton!.Click();
        game.Run(2);

        var answer = Assert.Single(answers);
        Assert.Equal(0, answer.result);
        Assert.Equal(before + diamonds, purse.GetValue(CurrencyType.PT_DIAMOND));
        Assert.Equal(before + diamonds, Account.Has(CurrencyType.PT_DIAMOND));
        // Much more than a coin or the estates bring in a moment.
        var given = diamonds > 0 ? [] : new[] { BigDecimal.FromDoubleNoScale(answer.purchaseItemAmount[0]).ToDouble() };
        Assert.Equal(given, gains.Where(gain => gain > 50), (a, b) => Math.Abs(a - b) < 1e-6);
    }

    /// <summary>Coins that were still in the air when the player left are in the purse that the server knows.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NobodyLeavesCoinsBehind(bool closes)
    {
        var client = Fight("0 0 0");
        var (purse, kills) = (client.Models.mlMoney, 0);
        client.Mine(() => K75UIActionManager.Instant.die_action.Add(fallen => kills += fallen is K75Character { CharAttr.myChar: false } ? 1 : 0));
        game.Until(() => kills > 0);
        var before = purse.GetGold();
        client.Mine(() =>
        {
            if (closes) client.Host.Quit(); else client.Host.SetPaused(true);
        });
        Assert.True(purse.GetGold() >= before + new BigDecimal(2));
        game.Step();
        Assert.Equal(purse.GetValue(CurrencyType.PT_GOLD), Account.Has(CurrencyType.PT_GOLD));
    }

    OnlineClient Fight(string weights)
    {
        var client = game.Join().Login();
        client.Mine(() =>
        {
            K75PAM.ParseConfigText($"REWARD_BOX_PERCENT {weights}\r\nREWARD_BOX_APPEAR_DISAPPEAR_TIME 1 20");
            client.Host.Layouts.Find("GUI/Scene/MainBattleScene.prefab")!.Build(client.Host.SceneRoot);
        });
        return client;
    }
}
