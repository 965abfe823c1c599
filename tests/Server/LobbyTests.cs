/*
 * Checks that stages, gold, time away and other progress reach the server and count once, also
 * when the line breaks, the client is minimised or an answer gets lost. A test logs a client in,
 * often lets the first reports pass, changes something on either side and compares the client's
 * models with the server's Account. Stop and Restart break the line, Mischief.Delay holds answers
 * back and Clock.Skip lets hours pass at once. Where gold is compared within bounds, the margin is
 * for what the first estate earns meanwhile, four every three seconds.
 */
using Hourgate.Game;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

/// <summary>
/// Keys are checked along with the stages: ten stages won bring one, so a new player has one at
/// stage 12 and three at 31.
/// </summary>
public sealed class LobbyTests : OnlineTest
{
    /// <summary>
    /// Five steps of two lead from stage 1 to 11 and are known to the server within a tenth of a
    /// second. The next stage waits for the report with the gold, which has come three seconds
    /// later.
    /// </summary>
    [Fact]
    public void StagesAreReportedOneByOneAndThenWithTheGold()
    {
        var client = game.Join().Login();
        var keys = new List<double>();
        client.Models.mlMoney.update_ChestKey.Add(keys.Add);
        client.Mine(() => K75PAM.Instant.UseGoldSyncV2 = true);
        for (var i = 0; i < 5; i++) client.Models.mlGame.IncPlayStage(2);
        game.Run(0.1f);
        Assert.Equal(11, Account.Stage);
        client.Models.mlGame.IncPlayStage(1);
        game.Run(0.1f);
        Assert.Equal(11, Account.Stage);
        game.Run(3);
        Assert.Equal(12, Account.Stage);
        Assert.Equal(1, client.Models.mlMoney.GetValue(CurrencyType.PT_CHEST_KEY_STAGE));
        // The listener heard of one change, to 1, so the later report did not pay the key again.
        Assert.Equal([1], keys);
    }

    /// <summary>
    /// Both joins name the same Home, which makes them the same player. The game doesn't run
    /// between the last stage and his leaving, so stage 9, the first and eight more, has to be kept
    /// by the time he is gone.
    /// </summary>
    [Fact]
    public void AStageThatIsWonOutlivesTheClient()
    {
        var client = game.Join(Home).Login();
        for (var i = 0; i < 8; i++) client.Mine(() => client.Models.mlGame.IncPlayStage(1));
        game.Leave(client);
        Assert.Equal(9, game.Join(Home).Login().Models.mlGame.PlayStage);
    }

    /// <summary>
    /// The login has to lapse before the stage changes, or the client would report it at once.
    /// After the restart the client is ahead of the server, which must follow to 31 and still pay
    /// the keys for the three tens on the way.
    /// </summary>
    [Fact]
    public void StagesThatWereWonWithoutALineAreReportedLater()
    {
        var client = game.Join().Login();
        game.Run(4);
        game.Stop();
        game.Until(() => !client.Session.GetLoginComplete);
        client.Mine(() => client.Models.mlGame.PlayStage = 31);
        game.Restart();
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(4);
        Assert.Equal((31, 31), (client.Models.mlGame.PlayStage, Account.Stage));
        Assert.Equal(3, client.Models.mlMoney.GetValue(CurrencyType.PT_CHEST_KEY_STAGE));
    }

    /// <summary>As lives begin later there, they would bring few otherwise.</summary>
    [Fact]
    public void StagesFarAlongTheRoadHaveMoreKeys()
    {
        var client = game.Join().Login();
        game.Run(0.1f);
        (Account.Stage, Account.BestStage, Account.TopStage) = (900, 900, 900);
        // On the way from 900 to 911 he wins stages 900 and 910, which end two tens, and so far
        // along each of them brings four keys.
        client.Mine(() => client.Models.mlGame.PlayStage = 911);
        game.Run(0.1f);
        Assert.Equal(2 * 4, client.Models.mlMoney.GetValue(CurrencyType.PT_CHEST_KEY_STAGE));
    }

    [Fact]
    public void GoldThatWasWonWithoutALineIsKept()
    {
        var client = game.Join().Login();
        game.Run(4);
        var before = client.Models.mlMoney.GetGold();
        // The server has not heard of this million when it stops, and the second is earned with
        // the line down. Both have to be added to the purse that the next login brings.
        client.Mine(() => client.Models.mlMoney.EarnGold(new(1e6), characterUpdateCheck: true)); // not reported any more
        game.Stop();
        game.Until(() => !client.Session.GetLoginComplete);
        client.Mine(() => client.Models.mlMoney.EarnGold(new(1e6), characterUpdateCheck: true));
        game.Restart();
        // Paid as an absence, ten minutes would bring 800 from the first estate, far more than the
        // 100 allowed below. The client was open the whole time, so they must not be.
        game.Server.Host.Clock.Skip(600);
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(0.1f);
        Assert.InRange((client.Models.mlMoney.GetGold() - before).ToDouble(), 2e6, 2e6 + 100);
        // Another break right after the login must neither drop the two millions nor add them
        // again.
        game.Restart(client); // before the next report
        game.Run(0.1f);
        Assert.InRange((client.Models.mlMoney.GetGold() - before).ToDouble(), 2e6, 2e6 + 100);
    }

    /// <summary>After the purse has come, before the login is through.</summary>
    [Fact]
    public void GoldIsKeptThoughTheLineBreaksAgainDuringTheLogin()
    {
        var client = game.Join().Login();
        game.Run(4);
        var money = client.Models.mlMoney;
        var (before, purses) = (money.GetGold(), 0);
        // After the first purse the server holds back its further answers, so the login hangs
        // halfway. The second purse changes nothing, and that login can finish.
        money.money_initialize_event.Add(() =>
        {
            if (++purses == 1) game.Server.Mischief.Delay = 1000;
        });
        game.Stop();
        game.Until(() => !client.Session.GetLoginComplete);
        client.Mine(() => money.EarnGold(new(1e6), characterUpdateCheck: true));
        game.Restart();
        game.Until(() => purses == 1);
        game.Stop();
        client.Mine(() => money.EarnGold(new(1e6), characterUpdateCheck: true));
        game.Restart();
        // The delay ended with the server that had it. The test also waits for the answer about
        // the absence, as that may change the gold too.
        game.Until(() => purses == 2 && client.Models.mlGame.RecieveOfflineReward);
        Assert.InRange((money.GetGold() - before).ToDouble(), 2e6, 2e6 + 100);
    }

    [Fact]
    public void GoldThatComesInWhileTheServerAnswersIsKept()
    {
        var client = game.Join().Login();
        game.Run(4);
        game.Server.Mischief.Delay = 0.2f;
        var before = client.Models.mlMoney.GetGold();
        Minimise(client, seconds: 5);
        // The client has asked on its return, but the answer takes 0.2 seconds, so the million is
        // earned in between. The purse on its way doesn't contain it and must not replace it.
        game.Run(0.1f);
        client.Mine(() => client.Models.mlMoney.EarnGold(new(1e6), characterUpdateCheck: true));
        game.Run(5);
        Assert.InRange((client.Models.mlMoney.GetGold() - before).ToDouble(), 1e6, 1e6 + 100);
    }

    /// <summary>He looks into another window right after the login, so that the client asks twice what his absence has brought.</summary>
    [Fact]
    public void GoldThatWasWonWithoutALineOutlivesTwoAnswers()
    {
        var client = game.Join().Login();
        game.Run(4);
        var before = client.Models.mlMoney.GetGold();
        game.Stop();
        game.Until(() => !client.Session.GetLoginComplete);
        client.Mine(() => client.Models.mlMoney.EarnGold(new(1e6), characterUpdateCheck: true));
        game.Restart();
        game.Server.Mischief.Delay = 0.2f;
        game.Until(() => client.Session.GetLoginComplete);
        // Coming back makes the client ask again while the answers to the login are still on their
        // way. The second one must not wipe out the million that was kept over the first, nor may
        // it be added twice.
        Minimise(client, seconds: 0.1f);
        game.Run(5);
        Assert.InRange((client.Models.mlMoney.GetGold() - before).ToDouble(), 1e6, 1e6 + 100);
    }

    /// <summary>The line took with it the answer to the first report, and all of the second.</summary>
    [Fact]
    public void APurseTellsWhichReportsHaveArrived()
    {
        var client = game.Join().Login();
        game.Run(4);
        var (money, million) = (client.Models.mlMoney, new BigDecimal(1e6));
        // Everything happens in one call, so no answer of the real server can come between. Two
        // millions are reported, the session is opened anew, and the purse shows one million more
        // than before: the first report has arrived, and the second million is still unconfirmed.
        client.Mine(() =>
        {
            var before = money.GetGold();
            for (var i = 0; i < 2; i++)
            {
                money.EarnGold(million, characterUpdateCheck: true);
                money.OnGoldReported();
            }
            client.Models.mlGame.OpenSessionDeviceChanged(false);
            // The purse carries a plain double without scale. FromDoubleNoScale has to turn the
            // result back in the same way, or the amounts could not be compared.
            money.Net_rs_money_property(new() { type = [(short)CurrencyType.PT_GOLD], property = [(before + million).ToDoubleNoScale()] });
        });
        Assert.Equal(1e6, BigDecimal.FromDoubleNoScale(money.UnconfirmedGold).ToDouble(), 1);
    }

    /// <summary>The request names the gold, too: whether it has arrived decides what the server knows of.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void GoldCountsOnceIfTheLineBreaksDuringAPurchase(bool arrives)
    {
        var client = game.Join().Login();
        game.Run(10);
        var (money, estate) = (client.Models.mlMoney, client.Models.mlCityGold.Cities[0]);
        var before = money.GetGold();
        client.Mine(() => money.EarnGold(new(1e6), characterUpdateCheck: true));
        game.Server.Mischief.Delay = 1000;
        client.Mine(() => K75CityGoldUtil.Net_Rq_City_Level_Up(estate, 1));
        // One step lets the server read the request, though its answer would take 1000 seconds.
        // Without the step the restart comes first, the purchase is lost and the estate stays at
        // level 1.
        if (arrives) game.Step();
        game.Restart(client);
        game.Run(0.1f);
        Assert.Equal(arrives ? 2 : 1, estate.upgradeLv);
        // The upper bound shows that the million is not counted both from the request and from a
        // later report. The 12 below it leave room for the price of the level.
        Assert.InRange((money.GetGold() - before).ToDouble(), 1e6 - 12, 1e6 + 100);
    }

    [Fact]
    public void TheTutorialGoesOnWhereItWasLeft()
    {
        var client = game.Join().Login();
        // The three steps have to come from one set, as the server is expected to name just the
        // last one reached in it.
        var steps = client.Mine(() => CTutorial_Manager.Instance.GetInfoList().GroupBy(row => row.Set).First().Take(3).ToList());
        foreach (var step in steps) client.Session.On_rq_tutorial_number(step.Index, step.Set);
        // Starts empty, so the test also fails if no answer comes.
        List<int> left = [];
        client.Mine(() => NetworkEvent.Instance.On<rs_lobby_info>().Add(info => left = info.tutorialindex));
        client.Session.On_rq_lobby_info();
        game.Run(0.1f);
        Assert.Equal([steps[^1].Index], left);
    }

    [Fact]
    public void TheServerKnowsWhatIsLeftOfEachSpeed()
    {
        var client = game.Join().Login();
        client.Mine(() => K75PAM.Instant.GameSpeedTotalSec = 300);
        client.Mine(client.Models.mlGame.ProcGameSpeed2X);
        client.Mine(client.Models.mlGame.ProcGameSpeed3X);
        game.Run(0.1f);
        // Neither the NaN nor the zeros beside it may get through: the first two speeds keep the
        // 300 seconds they were given.
        client.Session.On_rq_speed_remaintime([0, float.NaN, 0]);
        game.Run(0.1f);
        Assert.Equal([300, 300, 0], Account.SpeedTimes);

        // A device without his files goes on with it.
        var next = game.Return(client).Models.mlGame;
        // The server's times come back with the login, so the new device runs at the third speed
        // and still has the second in store.
        Assert.Equal((GameSpeedType.X3, 300, 300), (next.GameSpeed, next.RemainGameSpeedTime, next.GetServerSyncGameSpeedRemainTime(GameSpeedType.X2)));
    }

    /// <summary>The first time as many soul stones as make him come by mail, in each later life one, and what lies unopened is one letter.</summary>
    [Fact]
    public void KnightsWaitOnTheRoad()
    {
        var client = game.Join().Login();
        game.Run(0.1f);
        var stage = client.Mine(() => CStageInfo_Manager.Instance.GetInfoList().First(row => row.RewardCharIndex > 0 && !client.Models.mlCharacter.IsCharacterOwned(row.RewardCharIndex)));
        for (var life = 1; life <= 3; life++)
        {
            client.Mine(() => client.Models.mlGame.PlayStage = stage.Index);
            // Setting the same stage again must not bring a second gift.
            client.Mine(() => client.Models.mlGame.PlayStage = stage.Index);
            game.Run(0.1f);
            Assert.Equal(life > 2, client.Models.mlCharacter.IsCharacterOwned(stage.RewardCharIndex));
            // The first letter stays unopened, so the second life adds to it and a single letter
            // is found. Opened then, it brings the knight and leaves one stone over, life - 1. In
            // the third life he is there beforehand, and a new letter raises the stones to 2.
            if (life > 1)
            {
                client.Session.On_rq_mail_confirm(Assert.Single(Account.Mailbox, mail => mail.What == stage.RewardCharIndex).Id, 0);
                game.Run(0.1f);
                Assert.Equal((true, life - 1), (client.Models.mlCharacter.IsCharacterOwned(stage.RewardCharIndex), client.Models.mlCharacter.GetCharacterSoulStoneAmount(stage.RewardCharIndex)));
            }
            // Ends this life on the server, so that the same stage can reward him again in the
            // next round.
            Account.BeReborn(1, stage.Index, points: 1, game.Server);
        }
    }

    [Fact]
    public void HoursAwayPayOnce()
    {
        var client = game.Join().Login();
        game.Run(0.1f);
        client.Host.SetPaused(true);
        // Lets the server take in what the client sent before the pause, so that it can't disturb
        // the values set next.
        game.Step();
        (Account.HeroLevel, Account.Stage, Account.BestStage, Account.TopStage) = (5, 101, 101, 116);
        (Account.Production, Account.PlayedAt) = (2e-290, game.Server.Now);
        Account.Money[CurrencyType.PT_GOLD] = 0;
        // Five levels add ten each to 100, which makes the speed of 150 below. The two that come
        // later raise it to 170.
        Account.Purchases[Products.AwayProgress] = new() { Count = 5, At = game.Server.Now };
        game.Server.Host.Clock.Skip(9000);
        client.Host.SetPaused(false);
        game.Run(0.1f);
        var info = client.Models.mlGame.OfflineRewardInfoData;
        Assert.Equal((0, 9000, 101, 116, 150), (info.packetResult, info.progresstime, info.startstageno, info.endstageno, info.progressspeed));
        // From 101 to 116 he completes one ten, hence a single key.
        Assert.Equal((1, 15), (info.ChestKey, info.safeboxchargecount));
        // As estates pay every three seconds, 9000 seconds are 3000 payments of 2e-290. The
        // tolerance has to be this small, as a usual one would let a purse of zero pass.
        Assert.Equal(6000e-290, client.Models.mlMoney.GetValue(CurrencyType.PT_GOLD), 1e-300);
        Assert.Equal(116, client.Models.mlGame.PlayStage);
        var popup = client.Mine(() => Popups.RequestOpenPopUpUI<UI_PopupOfflineWork>(UI_TYPE.UI_POPUP_OFFLINE_REWARD))!;
        game.Run(0.1f);
        Assert.Equal("+116", popup.Node.GetBelow<HistoryFrame>()!.stageCountText!.Text);

        client.Session.On_rq_offline_reward();
        game.Run(0.1f);
        // The answer is written into the object fetched before, so info shows it without a new
        // look. The second request is refused and leaves the gold as it was.
        Assert.Equal((sbyte)PACKET_RESULT.eAlreadyExists, info.packetResult);
        Assert.Equal(6000e-290, client.Models.mlMoney.GetValue(CurrencyType.PT_GOLD), 1e-300);

        // Two levels more.
        Account.SupporterTerms[2] = new(game.Server.Now, 60);
        client.Session.On_rq_offline_status_info();
        game.Run(0.1f);
        Assert.Equal(170, info.progressspeed);
    }

    /// <summary>The computer fell asleep just as the client reported its gold. Whoever reports again has played.</summary>
    [Theory]
    [InlineData(1, 9000)]
    [InlineData(2, 0)]
    public void AReportThatWasOnItsWayCostsNoNight(int reports, int paid)
    {
        var client = game.Join().Login();
        game.Run(0.1f);
        Account.PlayedAt = game.Server.Now;
        game.Server.Host.Clock.Skip(9000);
        // The reports and the question leave in one call after the clock has leapt, so the server
        // meets them in this order. A single report may have been on its way when the night began,
        // and 9000 seconds are paid; a second one shows that he has played, and nothing is.
        client.Mine(() =>
        {
            for (var i = 0; i < reports; i++) client.Models.mlCityGold.SendGoldAndStageSync();
            client.Session.On_rq_offline_reward();
        });
        game.Run(0.1f);
        Assert.Equal(paid, client.Models.mlGame.OfflineRewardInfoData.progresstime);
    }

    /// <summary>The popup for an absence names the stage up to which there is any progress.</summary>
    [Fact]
    public void HowFarHeHasBeenIsKnownBeforeAnAbsenceIsPaid()
    {
        var (client, known) = (game.Join(), 0);
        // Has to listen before the login, as the answer comes during it. It notes what the client
        // knows at that moment; a 0 would mean that the answer came too early or not at all.
        client.Mine(() => NetworkEvent.Instance.On<rs_offline_reward>().Add(_ => known = K75ModelManager.Instant.mlAccount.MyInfo.topStageNo));
        client.Login();
        Assert.Equal(1, known);
    }

    /// <summary>Half a minute is no absence to speak of, but the estates have earned, and what was won just before counts too.</summary>
    [Fact]
    public void AShortLookElsewhereCostsNothing()
    {
        var client = game.Join().Login();
        game.Run(4);
        client.Mine(() => client.Models.mlMoney.AddGold(new(1000)));
        var before = client.Models.mlMoney.GetGold();
        client.Host.SetPaused(true);
        game.Step();
        game.Server.Host.Clock.Skip(30);
        client.Host.SetPaused(false);
        game.Run(0.1f);
        Assert.NotEqual(0, client.Models.mlGame.OfflineRewardInfoData.packetResult); // nothing pops up
        // Thirty seconds hold ten payments of four. The 1000 are already part of the earlier sum,
        // so a difference of 40 also shows that they were not lost, though they came right before
        // the pause.
        Assert.Equal(40, (client.Models.mlMoney.GetGold() - before).ToDouble(), 0.001);
    }

    [Fact]
    public void AnAbsenceIsPaidOnceThoughTheAnswerIsLost()
    {
        var client = game.Join().Login();
        game.Run(4);
        var before = client.Models.mlMoney.GetGold();
        game.Server.Mischief.Delay = 100;
        client.Host.SetPaused(true);
        game.Step();
        game.Server.Host.Clock.Skip(600);
        client.Host.SetPaused(false);
        game.Run(0.1f);
        // Answers take 100 seconds here, so the client knows of no pay yet. The restart then loses
        // the answer, and the login has to make up for it.
        Assert.Equal(before, client.Models.mlMoney.GetGold());

        game.Restart(client);
        game.Run(0.1f);
        // The first estate earns 4 every three seconds.
        Assert.InRange((client.Models.mlMoney.GetGold() - before).ToDouble(), 800, 820);
    }

    /// <summary>He has gone again before he heard what the first absence brought.</summary>
    [Fact]
    public void NoAbsenceIsForgottenOverAnother()
    {
        var client = game.Join().Login();
        game.Run(4);
        game.Server.Mischief.Delay = 1;
        // The second pause begins a tenth of a second after the first return, while an answer
        // takes a whole second.
        for (var times = 0; times < 2; times++)
        {
            client.Host.SetPaused(true);
            game.Run(0.1f);
            game.Server.Host.Clock.Skip(600);
            client.Host.SetPaused(false);
            game.Run(0.1f);
        }
        game.Run(2);
        // The time up to which he is paid has to lie at the second return, about two seconds ago.
        // If that absence were forgotten, it would be some ten minutes back.
        Assert.InRange(game.Server.Now - Account.AwayPaidAt, 0, 5);
    }

    /// <summary>Tests begin at nine in the morning.</summary>
    [Fact]
    public void ANewDayBeginsForAllWhoAreThere()
    {
        var client = game.Join().Login();
        Account.DaysPlayed.Open(game.Server.Today).Rebirths = 2;
        client.Session.On_rq_dailyevent_rebirthcount();
        game.Run(0.1f);
        Assert.Equal(2, client.Models.mlEvent.RebirthEventCompletedCount);

        // Fifteen hours after nine it is midnight. This leap ends about a minute before, when
        // nothing may be announced yet, and the next one crosses it.
        game.Server.Host.Clock.Skip(15 * 3600 - 60);
        game.Run(1);
        Assert.DoesNotContain("<- CHANGE_DAY", client.Said());
        game.Server.Host.Clock.Skip(60);
        game.Run(1);
        // The client hears of the new day once, and its count of rebirths starts again from zero.
        Assert.Single(client.Said(), line => line == "<- CHANGE_DAY");
        Assert.Equal(0, client.Models.mlEvent.RebirthEventCompletedCount);
    }

    /// <summary>
    /// The game runs on during the pause, so the server lives through these seconds step by step,
    /// which a leap of the clock would not give it.
    /// </summary>
    void Minimise(OnlineClient client, float seconds)
    {
        client.Host.SetPaused(true);
        game.Run(seconds);
        client.Host.SetPaused(false);
    }
}
