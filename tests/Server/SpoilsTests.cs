using Hourgate.Engine;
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

    /// <summary>It stays closed for as long as nobody can pay out what is in it, and a film for it is watched once.</summary>
    [Theory]
    [InlineData("0 100 0", 2, 0)]
    [InlineData("100 0 0", 6, 1)]
    public void AChestWaitsForTheLine(string weights, int diamonds, int shown)
    {
        var client = Fight(weights);
        var films = new Films(client.Host);
        client.Host.Services.Adverts = films;
        var (chest, before) = (client.Mine(() => client.Host.SceneRoot.GetBelow<MBattleRewardBox>()!), Account.Has(CurrencyType.PT_DIAMOND));
        game.Run(2);
        game.Stop();
        game.Run(0.1f);
        Open();
        Assert.Equal(0, films.Shown);
        game.Run(25); // longer than it stays otherwise
        game.Restart(client);
        // While the film runs, or while the lid flies open.
        films.Meanwhile = game.Stop;
        Open();
        game.Stop();
        game.Run(1);
        game.Restart(client);
        Assert.Equal(before, Account.Has(CurrencyType.PT_DIAMOND));
        Open();
        game.Run(1);
        Assert.Equal((before + diamonds, shown), (client.Models.mlMoney.GetValue(CurrencyType.PT_DIAMOND), films.Shown));

        void Open()
        {
            client.Mine(() => chest.Tap!.Click());
            if (client.Boxes.Contains(client.Text("174401"))) client.Accept();
            game.Run(0.1f);
        }
    }

    [Fact]
    public void TheNextChestPaysForAFilmThatHasBroughtNothing()
    {
        var client = Fight("100 0 0");
        var films = new Films(client.Host);
        client.Host.Services.Adverts = films;
        var (chest, before) = (client.Mine(() => client.Host.SceneRoot.GetBelow<MBattleRewardBox>()!), Account.Has(CurrencyType.PT_DIAMOND));
        game.Run(2);
        client.Mine(() => chest.Tap!.Click());
        game.Type("refuse 1");
        client.Accept();
        game.Run(5);
        Assert.Equal(before, Account.Has(CurrencyType.PT_DIAMOND));
        client.Mine(() => chest.Tap!.Click());
        game.Run(1);
        Assert.Equal((before + 6, 1), (Account.Has(CurrencyType.PT_DIAMOND), films.Shown));
        game.Run(5);
        client.Mine(() => chest.Tap!.Click());
        Assert.Equal([client.Text("174401")], client.Boxes); // another film, another chest
    }

    /// <summary>The answer names the product, which says how many diamonds there were.</summary>
    [Fact]
    public void AnAnswerWithoutAnAmountPaysForTheFilmToo()
    {
        var client = Fight("100 0 0");
        client.Host.Services.Adverts = new Films(client.Host);
        var chest = client.Mine(() => client.Host.SceneRoot.GetBelow<MBattleRewardBox>()!);
        game.Run(2);
        client.Mine(() => chest.Tap!.Click());
        game.Type("refuse 1");
        client.Accept();
        game.Run(5);
        client.Hear(new rs_purchase_item { shopIndex = Products.BoxManyDiamonds });
        Assert.Equal((true, "+6"), (chest.Gain!.IsActive, chest.GainAmount!.Text));
        client.Mine(() => chest.Tap!.Click());
        Assert.Equal([client.Text("174401")], client.Boxes); // another film
    }

    /// <summary>The client reports its gold all the time. What the chest has brought must not be undone by that, however late the answer is.</summary>
    [Fact]
    public void TheGoldOfAChestOutlivesALostAnswer()
    {
        var client = Fight("0 0 100");
        game.Run(4); // the server has to hear what the estates earn
        var (chest, purse) = (client.Mine(() => client.Host.SceneRoot.GetBelow<MBattleRewardBox>()!), client.Models.mlMoney);
        game.Type("late 9");
        client.Mine(() => chest.Tap!.Click());
        game.Run(1);
        var (known, given) = (purse.GetGold(), BigDecimal.FromDoubleNoScale(Account.Has(CurrencyType.PT_GOLD)) - purse.GetGold());
        Assert.True(given > new BigDecimal(50)); // much more than the estates bring meanwhile
        game.Run(6);
        game.Type("drop all");
        game.Type("late 0");
        game.Until(() => !client.Session.GetLoginComplete);
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(0.5f);
        Assert.True(purse.GetGold() >= known + given);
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
