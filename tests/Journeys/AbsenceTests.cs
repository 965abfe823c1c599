using System.Text.Json.Nodes;
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Journeys;

/// <summary>A player who leaves the game minimised over night, or lets his computer sleep.</summary>
public sealed class AbsenceTests : JourneyTest
{
    /// <param name="isVirtual">Whether the computer is a virtual machine, and sleeps.</param>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(true, true)]
    public void WhatADayBringsIsThereWithoutALogin(bool isMinimised, bool isVirtual)
    {
        OpenLobby();
        var (summons, chests) = (client.Models.mGacha, client.Models.mlChestModel);
        var dot = client.Mine(() => Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN))!.summonNotice!;
        client.Mine(() => Session.On_rq_summon_buy(summons.CharGachaData.Free!.Index));
        client.Mine(() => Session.On_rq_purchase_item(Products.PocketMoney));
        Account.Money[PT_CHEST_KEY_TIME] = 0;
        client.Mine(() => Session.On_rq_currency_data(PT_CHEST_KEY_TIME));
        game.Run(1);
        client.Mine(() =>
        {
            foreach (var seen in Enum.GetValues<NoticeManager.NoticeType>()) NoticeManager.Instant.SetActive(seen, false);
        });
        Assert.Equal((true, 0, 1, false), (summons.CharGachaData.FreeIn > 0, chests.ChestRemainCount, Gifts(), dot.ActiveSelf));

        if (isMinimised) client.Host.SetPaused(true);
        game.Step();
        if (isVirtual) LeapDate(24 * 3600, client);
        else game.Skip(24 * 3600);
        client.Host.SetPaused(false);
        game.Run(0.5f);
        Assert.Equal((0, 5, 0, true), (summons.CharGachaData.FreeIn, chests.ChestRemainCount, Gifts(), dot.ActiveSelf));

        int Gifts() => client.Mine(() => K75ShopUtil.TimesBought(Products.PocketMoney));
    }

    /// <summary>With the pack that promises a third more gold, for as long as it runs.</summary>
    [Theory]
    [InlineData(24 * 3600, 1.35)]
    [InlineData(1500, 1.175)]
    public void FiftyMinutesAwayEarnAsMuchASecondAsPlayingDoes(int seconds, double times)
    {
        Account.Estates[K75PAM.Instant.CityGoldStartTableIndex] = 100;
        var plain = GoldASecond(isAway: false);
        Account.SupporterTerms[3] = new(game.Server.Now, seconds);
        Assert.Equal(1.35, GoldASecond(isAway: false) / plain, 0.001);
        Account.SupporterTerms[3] = new(game.Server.Now, seconds);
        Assert.Equal(times, GoldASecond(isAway: true) / plain, 0.02);
    }

    [Fact]
    public void ShorterRoundsOfTheEstatesCountAwayToo()
    {
        const int everhour = 200_070;
        foreach (var piece in new[] { everhour, everhour + 1 }) Account.Artifacts.Add(piece).WornIn = 1;
        var playing = GoldASecond(isAway: false);
        Assert.Equal(3 / 1.1, client.Mine(K75CityGoldUtil.GetCityGoldRefreshTime), 0.001);
        Assert.Equal(1, GoldASecond(isAway: true) / playing, 0.02);
    }

    /// <summary>He was told that his knights fight on while the server is off. The game ends before it is back, and is looked at once in between.</summary>
    [Theory]
    [InlineData(false, 1, 22)]
    [InlineData(true, 1, 22)]
    [InlineData(false, 2, 11)] // an update has made the road steeper
    public void StagesThatWereWonWithoutAServerOutliveTheGame(bool isKilled, int steeper, int stage)
    {
        var player = WinAlone();
        if (isKilled)
        {
            player.Host.Preferences.Save(); // as they are after two seconds
            game.Kill(player);
        }
        else Close(player);
        Close(game.Join(Home));
        game.Restart();
        player = game.Join(Home);
        player.Mine(() =>
        {
            foreach (var group in CStageInfo_Manager.Instance.GetInfoList().SelectMany(row => row.stageMonsterInfo)) group.MonsterLvl *= steeper;
        });
        player.Login().EnterLobby();
        game.Run(4);
        Assert.Equal((stage, stage), (player.Models.mlGame.PlayStage, game.Server.Storage.Peek(player.Models.mlAccount.userid)!.Stage));
    }

    [Fact]
    public void StagesOfAnEarlierLifeDont()
    {
        Close(WinAlone());
        game.Restart();
        var account = game.Server.Storage.Find(game.Server.Storage.Accounts.Max(one => one.UserId))!;
        account.BeReborn(heroLevel: 2, stage: 10, points: 1, game.Server); // on another computer
        Assert.Equal(account.FirstStage, game.Join(Home).Login().Models.mlGame.PlayStage);
    }

    /// <summary>As docs/server.md says how to. The line was lost once, and he had won stages until it was back.</summary>
    [Fact]
    public void WhomHisHostSetsBackStaysThere()
    {
        var player = WinAlone();
        game.Restart(player);
        game.Run(4);
        var account = game.Server.Storage.Find(player.Models.mlAccount.userid)!;
        Assert.Equal(22, account.Stage);
        Close(player);
        game.Run(1);
        account.Stage = 10;
        Assert.Equal(10, game.Join(Home).Login().Models.mlGame.PlayStage);
    }

    /// <summary>The server was off for that, and he has won more meanwhile.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhomHisHostSetsBackDoesntGoOnFromWhatHeWonAlone(bool staysOpen)
    {
        var player = WinAlone();
        var number = player.Models.mlAccount.userid;
        if (!staysOpen) Close(player);
        var file = Path.Combine(game.folder, $"player-{number}.json");
        var account = JsonNode.Parse(File.ReadAllBytes(file))!;
        account["Stage"] = 1; // which is also where his life began
        File.WriteAllText(file, account.ToJsonString());
        game.Restart();
        if (!staysOpen) player = game.Join(Home).Login();
        game.Until(() => player.Session.GetLoginComplete);
        game.Run(4);
        Assert.Equal((1, 1), (player.Models.mlGame.PlayStage, game.Server.Storage.Peek(number)!.Stage));
    }

    /// <summary>Whose host has begun anew does so, too, though he may get the same number.</summary>
    [Fact]
    public void NobodyBeginsWhereAPlayerOfALostServerStood()
    {
        var player = WinAlone();
        var number = player.Models.mlAccount.userid;
        foreach (var file in Directory.GetFiles(game.folder)) File.Delete(file);
        game.Restart();
        game.Until(() => player.Boxes.Contains(player.Text("186022")));
        player.Confirm();
        game.Until(() => player.Host.HasQuit);
        game.Leave(player);
        game.Server.Storage.Create(); // his friend was there first this time, too
        player = game.Join(Home).Login();
        Assert.Equal((number, 1), (player.Models.mlAccount.userid, player.Models.mlGame.PlayStage));
    }

    /// <summary>Another player who wins a stage, then loses his server, and wins twenty more.</summary>
    OnlineClient WinAlone()
    {
        var player = game.Join(Home).Login().EnterLobby();
        Win(1);
        game.Run(4);
        game.Stop();
        game.Run(1);
        Win(20);
        return player;

        void Win(int stages) => player.Mine(() =>
        {
            for (; stages > 0; stages--) player.Models.mlGame.IncPlayStage(1);
        });
    }

    void Close(OnlineClient player)
    {
        player.Mine(player.Host.Quit);
        game.Leave(player);
    }

    /// <param name="isVirtual">Whether the computer is a virtual machine.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ANightAsleepPaysLikeOneMinimised(bool isVirtual)
    {
        var other = game.Join().Login();
        foreach (var visitor in game.Server.Visitors) (visitor.Account!.HeroLevel, visitor.Account.TopStage) = (5, 1000);
        game.Run(4);
        other.Mine(() => other.Host.SetPaused(true));
        game.Step();
        var (before, earned) = (client.Models.mlMoney.GetGold(), 8 * 1200 * 4);
        if (isVirtual) LeapDate(8 * 3600, client, other);
        else game.Skip(8 * 3600);
        other.Mine(() => other.Host.SetPaused(false));
        game.Run(5);
        var (slept, minimised) = (client.Models.mlGame, other.Models.mlGame);
        Assert.Equal((minimised.OfflineRewardInfoData.packetResult, minimised.PlayStage), (slept.OfflineRewardInfoData.packetResult, slept.PlayStage));
        Assert.InRange(slept.PlayStage, 10, 1000);
        Assert.InRange(slept.OfflineRewardInfoData.progresstime, 8 * 3600, 8 * 3600 + 10);
        Assert.InRange((client.Models.mlMoney.GetGold() - before).ToDouble(), earned, earned + 40);
        Assert.InRange((client.Models.mlMoney.GetGold() - other.Models.mlMoney.GetGold()).ToDouble(), -8, 8);
    }

    /// <summary>All that a virtual machine sees of a night in which the computer beneath it has slept. The server runs there, too.</summary>
    void LeapDate(double seconds, params OnlineClient[] clients)
    {
        game.Server.Host.Clock.ShiftDate(seconds);
        foreach (var player in clients) player.Host.Clock.ShiftDate(seconds);
    }

    /// <summary>On average, over many payouts.</summary>
    double GoldASecond(bool isAway)
    {
        var seconds = isAway ? 3000 : 60;
        Return();
        game.Run(4);
        var before = client.Models.mlMoney.GetGold();
        if (!isAway) game.Run(seconds);
        else
        {
            Minimise(seconds);
            game.Run(0.1f);
        }
        return (client.Models.mlMoney.GetGold() - before).ToDouble() / seconds;
    }
}
