using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Tests.Engine;
using Hourgate.Tests.Game;
using Hourgate.Tests.Server;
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
        host.Run(300);
        var (nodes, stage, gold) = (Count(host.SceneRoot), Journey.PlayStage, Money.GetGold());
        Assert.NotEqual(12, stage);
        host.Run(1200);
        Assert.True(Money.GetGold() > gold);
        Assert.InRange(Count(host.SceneRoot), 0, nodes * 1.2);

        static int Count(Node node) => 1 + node.Children.Sum(Count);
    }

    /// <summary>Buttons lie over the lower edge of the battle.</summary>
    [Fact]
    public void TheChestOfTheRoadIsTappedWhereItIsSeen()
    {
        var (chest, taps) = (host.SceneRoot.GetBelow<MBattleRewardBox>()!, 0);
        chest.Tap!.Clicked.Add(() => taps++);
        K75PAM.ParseConfigText("REWARD_BOX_PERCENT 0 0 100\r\nREWARD_BOX_APPEAR_DISAPPEAR_TIME 1 20");
        while (!chest.Tap.Node.IsActive) host.Step();
        host.Run(1);
        var (foot, body) = (chest.Chest!.Node.WorldPosition, chest.Chest.Body);
        player.Tap(foot.X, foot.Y + body.Height * chest.Chest.Node.Scale.Y / 2);
        Assert.Equal(1, taps);
    }

    [Fact]
    public void ADungeonIsNamedWithItsFloorAndHidesWhatBelongsToTheRoad()
    {
        var screen = Screens.GetItem<UI_Game>(UI_TYPE.UI_GAME)!;
        var mail = screen.mailNotice!.Parent!;
        Assert.True(mail.IsActive);
        Journey.PlayDungeonStage = CDungeonFloorData_Manager.Instance.GetInfoList().First(row => row is { DungeonInfoIndex: 1, FloorCount: 3 }).Index;
        MBattleScene.Instant!.ChangeBattleType(K75BattleType.DungeonBattle);
        host.Run(3);
        Assert.Equal(("Badger's Armoury 3", false), (screen.stageLabel!.Text, mail.IsActive));
    }

    [Fact]
    public void ThoseWhoBroughtThePlayerHearEachTimeThatHeReachesTheFifthStage()
    {
        var heard = new ListeningAnalytics();
        host.Services.Analytics = heard;
        Journey.DecPlayStage(8);
        Journey.IncPlayStage(1);
        Journey.UpdatePlayStageEvent(); // he comes back from elsewhere
        Journey.IncPlayStage(1);
        Assert.Single(heard.Tokens, token => token == "reach5");
    }

    /// <summary>Before that it would sell him again what he has.</summary>
    [Fact]
    public void TheShopOpensOnceItKnowsWhatThePlayerHas()
    {
        player.Tap("Guild");
        Shop.GetShopDataListEnd(new());
        player.Tap("Shop");
        Assert.Equal(UI_LobbyMain.MainLobbyMenuType.GUILD, GeneralUtils.GetLobbyUICurrentOpenTapType());
        Assert.True(player.Sees("Still signing in. Try again in a moment."));
        Shop.GetShopSupporterPackListEnd(new());
        player.Tap("Shop");
        Assert.Equal(UI_LobbyMain.MainLobbyMenuType.SHOP, GeneralUtils.GetLobbyUICurrentOpenTapType());
    }

    [Fact]
    public void AnAbsenceIsToldOnceAndOnlyIfTheServerHasPaidForIt()
    {
        Assert.Null(Told());
        Answer(PACKET_RESULT.eAlreadyExists);
        Assert.Null(Told());
        Answer(PACKET_RESULT.eSUCCESS);
        host.Run(0.5f);
        player.Tap(0, 700); // beside it, as whoever had meant a tab
        host.Run(0.5f);
        Assert.Equal("01:02:05", Told()?.timeValueLabel?.Text);
        Assert.Contains("From hero level 3 on", Told()!.subExplainLabel!.Text);
        Journey.SetHeroLevel(5);
        Assert.Contains("up to 450,", LimitForWhoHasComeTo(1000));
        Assert.EndsWith("up to stage 200.", LimitForWhoHasComeTo(200));
        Assert.Contains("up to stage 200. Be reborn", LimitForWhoHasComeTo(200, from: 198)); // for so few they don't set out
        host.Run(0.5f);
        player.Tap(0, 700);
        host.Run(0.5f);
        Assert.Null(Told());

        static UI_PopupOfflineWork? Told() => Popups.OpenPopupList.OfType<UI_PopupOfflineWork>().SingleOrDefault();

        static void Answer(PACKET_RESULT result)
        {
            var answer = new rs_offline_reward { result = (sbyte)result, progresstime = 3725 };
            Journey.Net_rs_Offline_reward(answer);
            NetworkEvent.Instance.Call(answer);
        }

        static string LimitForWhoHasComeTo(int stage, int from = 1)
        {
            Models.mlAccount.MyInfo.topStageNo = stage;
            Told()!.SetData(new() { startstageno = from });
            return Told()!.subExplainLabel!.Text;
        }
    }

    /// <summary>Not only when the battle is over that had begun before the server told of it.</summary>
    [Fact]
    public void TheSignNamesTheStageToWhichAnAbsenceHasLed()
    {
        Journey.Net_rs_Offline_reward(new() { startstageno = 12, endstageno = 40 });
        Assert.True(player.Sees("Stage 40"));
    }

    [Fact]
    public void WhoeverTalksInTheGuildLightsItsTabUntilItIsOpened()
    {
        var dot = Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)!.guildNotice!;
        Talk();
        Assert.True(dot.IsActive);
        player.Tap("Guild");
        Assert.False(dot.IsActive);
        Talk();
        Assert.False(dot.IsActive);

        void Talk() => ReferenceManager.Instant.NewGuildChat.Call(this);
    }
}

/// <summary>A newcomer and his estates, with the server that sells them.</summary>
public sealed class EstateJourneyTests : OnlineTest
{
    [Fact]
    public void ANewcomerRaisesHisFirstEstateAndOpensTheNext()
    {
        var client = game.Join().Login();
        var (hand, estates, purse) = (new Player(client.Host), client.Models.mlCityGold, client.Models.mlMoney);
        client.Mine(() => Screens.RequestOpenUI(UI_TYPE.UI_TabMenu_City));
        game.Run(0.1f);
        Assert.True(client.Mine(() => hand.Sees("Lv.1")));

        client.Mine(() => purse.SetGold(new(1500), permitSetGold: true));
        Tap("Level up", 1500 - 12);
        Tap("+10", 1500 - 12 - 6 * (3 + 4 + 5 + 6 + 7 + 8 + 9 + 10 + 11 + 12));
        Assert.True(client.Mine(() => hand.Sees("Lv.12") && hand.Sees("+48/3s")));
        Tap("Open", 1500 - 12 - 450 - 180);
        Assert.Equal([12, 1, 0], estates.Cities.Take(3).Select(city => city.upgradeLv));
        Assert.Equal([12, 1, 0], new[] { 1, 2, 3 }.Select(Account.EstateLevel));

        // What the estates earn meanwhile is a few coins.
        void Tap(string button, double gold)
        {
            client.Mine(() => hand.Tap(button));
            game.Run(0.4f);
            Assert.InRange(purse.GetGold().ToDouble(), gold - 0.01, gold + 130);
        }
    }
}

/// <summary>A newcomer and his knights, with the server that raises them.</summary>
public sealed class RosterJourneyTests : JourneyTest
{
    public RosterJourneyTests()
    {
        client.Mine(() => Screens.RequestOpenUI(UI_TYPE.UI_TabMenu_Mercernary));
        game.Run(0.2f);
    }

    [Fact]
    public void GoldRaisesAKnightByOneLevelAndThenByTen()
    {
        var purse = client.Models.mlMoney;
        client.Mine(() => purse.SetGold(new(5000), permitSetGold: true));
        Tap("Level up");
        Assert.Contains(2, Account.Characters.Select(knight => knight.GoldLevel));
        Tap("+10");
        Assert.Contains(12, Account.Characters.Select(knight => knight.GoldLevel));
        Assert.True(Sees("Lv.12"));
        Assert.InRange(purse.GetGold().ToDouble(), 0, 5000);
    }

    [Fact]
    public void AKnightOfTheReserveTakesTheFreePlaceOrThatOfAnother()
    {
        var party = Account.RoadParties.Slots[0];
        client.Mine(() => K75CharacterUtil.Net_rq_Knight_party_Del(KnightPartyType.General, K75CharacterUtil.GetCharacterData(party[0])!));
        game.Run(0.2f);
        Assert.Equal(4, party.Count);
        Tap("Reserve 1");
        Tap("Join");
        Assert.Equal(5, party.Count);
    }

    [Fact]
    public void WhoAsksForAPlaceAgainBecauseNothingHappensPaysOnce()
    {
        Account.Money[CurrencyType.PT_DIAMOND] = 500;
        var sale = client.Host.GlobalRoot.GetAllBelow<CharacterPartyView>().Single(row => row.buyObj!.IsActive);
        game.Type("late 2");
        for (var taps = 0; taps < 2; taps++)
        {
            client.Mine(sale.buyObj!.GetBelow<UIButton>()!.Click);
            if (client.Boxes.Any()) client.Accept();
            game.Run(0.5f);
        }
        game.Run(5);
        Assert.Equal((6, 400), (Account.PartySize, Account.Has(CurrencyType.PT_DIAMOND)));
    }
}
