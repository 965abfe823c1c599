using Hourgate.Game;
using Hourgate.Tests.Server;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Journeys;

/// <summary>Who dies, again and again, while a player plays.</summary>
public enum Victim { Nobody, Client, Server, Both }

// How the player plays, and what becomes of him when something dies.
public sealed partial class FirstWeekTests
{
    readonly string home;
    OnlineClient client;
    Victim victim;
    int requests, deaths;
    double wonAlone; // gold

    public FirstWeekTests()
    {
        home = Path.Combine(game.folder, "home");
        client = Begin();
    }

    K75GameModel Hero => client.Models.mlGame;
    K75MoneyModel Purse => client.Models.mlMoney;
    K75CityGoldModel Estates => client.Models.mlCityGold;
    K75CharacterModel Knights => client.Models.mlCharacter;
    K75EquipmentModel Equipment => client.Models.mlEquipmentInventory;
    NetworkSession Session => client.Session;

    double Gold => Purse.GetGold().ToDouble();
    double Income => Estates.totalincGold.ToDouble();

    /// <summary>Seconds that are left of it.</summary>
    float TripleSpeed => Hero.GetServerSyncGameSpeedRemainTime(GameSpeedType.X3);

    K75CharacterData Knight(long number) => Knights.FindCharacterFromSerialId(number)!;
    K75CharacterData? GreatKnight => Knights.Knights.FirstOrDefault(knight => !knight.onlySoulStone && K75CharacterUtil.GetNextPromotion(knight) != null);

    MyEquipment PlainestPiece => Equipment.dicIndexMyEquipment.Values.OrderBy(piece => piece.Grade).ThenBy(piece => piece.TableIndex).First();

    OnlineClient Begin() => game.Join(home).Login().EnterLobby();

    void Play(Action[] chapters)
    {
        foreach (var (number, chapter) in chapters.Index())
        {
            (requests, deaths) = (number, 0);
            chapter();
            Wait(4); // gold and stages are reported by then
            Assert.Equal((Hero.PlayStage, Purse.GetValue(PT_GOLD)), (Account.Stage, Account.Has(PT_GOLD)));
            Belongings.AssertSame(Belongings.Of(game.Server, Account), Belongings.Of(client), chapter.Method.Name);
            if (victim != Victim.Nobody && (deaths == 0 || chapter == chapters[^1])) Die(isAnswerLost: false);
        }
        Assert.DoesNotContain(game.complaints, text => !text.Contains(".prefab")); // not all screens are there yet
    }

    /// <summary>Kills all monsters of the stage, each for as many coins as it can drop.</summary>
    void WinAStage()
    {
        var stage = CStageInfo_Manager.Instance.GetInfo(Hero.PlayStage)!;
        var coin = client.Mine(() => K75CharacterDeathDropEffect.GoldOfCoin(stage)).ToDouble();
        Purse.EarnGold(new(stage.stageMonsterInfo.Sum(group => group.MonsterCount) * stage.GoldAmountDropMax * Math.Max(1, coin)), characterUpdateCheck: true);
        Hero.IncPlayStage(1);
        Wait(3);
    }

    /// <summary>It comes by mail.</summary>
    void TakeTheDaysGift()
    {
        Ask(() => Session.On_rq_collect_attendance());
        OpenMail("mail.day");
    }

    /// <summary>Opens the letter that begins so.</summary>
    void OpenMail(string message)
    {
        var mailbox = client.Collect<rs_mail_list_v2>();
        Session.On_rq_mail_list();
        Wait(0.1f);
        var place = mailbox[0].messages.FindIndex(line => line.StartsWith(message));
        Ask(() => Session.On_rq_mail_confirm(mailbox[0].msgeids[place], 0));
        if (mailbox[0].rewardtypes[place] == (int)MailType.MSGTYPE_PROPERTY) Session.On_rq_currency_data((CurrencyType)mailbox[0].propertytypes[place]);
        Wait(0.1f);
    }

    /// <summary>Saves up for something that costs gold, and pays once.</summary>
    void Buy(BigDecimal price, Action request)
    {
        game.Until(() => Purse.GetGold() > price, 600);
        GoldChangesBy(-price.ToDouble(), () => Ask(request));
    }

    /// <summary>Nothing is lost, also of what is won while there is no server. Meanwhile the estates earn on, but nothing twice.</summary>
    /// <param name="meanwhile">Payouts that there may be; if not said, as many as there is time for, and the one that greets the player.</param>
    /// <param name="unreported">Whether one from before is counted, too: what a killed client hadn't reported yet the server pays again.</param>
    void GoldChangesBy(double change, Action act, double? meanwhile = null, bool unreported = false)
    {
        var (gold, income, time) = (Gold - wonAlone, Income, game.Server.Host.Clock.RealSeconds);
        act();
        meanwhile ??= (unreported ? 2 : 1) + (game.Server.Host.Clock.RealSeconds - time) / client.Mine(K75CityGoldUtil.GetCityGoldRefreshTime);
        Assert.InRange(Gold - wonAlone - gold - change, -1e-6, meanwhile.Value * Math.Max(income, Income) + 1e-6);
    }

    /// <summary>
    /// Asks the server. Of the first three requests of a chapter one is answered, one is done without the player hearing of
    /// it, and one is lost, so that he asks again: for each victim others.
    /// </summary>
    void Ask(Action request)
    {
        var fate = victim == Victim.Nobody || deaths == 2 ? 0 : (++requests + (int)victim) % 3;
        if (fate == 1) game.Server.Mischief.Delay = 100;
        if (fate == 2)
        {
            if (victim != Victim.Client) client.Mine(request); // the server dies before it reads that
            Return(wins: true);
        }
        client.Mine(request);
        Wait(0.1f);
        if (fate == 1) Die(isAnswerLost: true);
    }

    /// <summary>
    /// Kills the victim, and lets the player go on. What the server has done stays, whether he has heard of it or not. Gold,
    /// stages and the time of bought speed are the client's: with it dies what has changed since its last report, a few
    /// seconds ago.
    /// </summary>
    void Die(bool isAnswerLost)
    {
        if (isAnswerLost || victim != Victim.Server) Account.RenewVisits(); // a battle that is gone, or never began, can be fought anew
        var (belongings, time) = (Belongings.Of(game.Server, Account), game.Server.Host.Clock.RealSeconds);
        var (gold, stage) = victim == Victim.Server && !isAnswerLost ? (Gold, Hero.PlayStage) : (BigDecimal.FromDoubleNoScale(Account.Has(PT_GOLD)).ToDouble(), Account.Stage);
        double[] speed = [TripleSpeed, Account.SpeedTimes.ElementAtOrDefault(1) + Account.SoldSpeed];
        GoldChangesBy(gold - Gold, () => Return(wins: !isAnswerLost), unreported: victim != Victim.Server || isAnswerLost);
        Assert.Equal(stage, Hero.PlayStage);
        Assert.InRange(TripleSpeed, speed.Min() - (game.Server.Host.Clock.RealSeconds - time) - K75PAM.Instant.CityGoldRefreshTime, speed.Max());
        Belongings.AssertSame(belongings, Belongings.Of(client), $"{victim} died");
    }

    /// <param name="wins">Whether the player's battle goes on without a server and brings gold. That of a life that is over would be lost, rightly.</param>
    void Return(bool wins)
    {
        deaths++;
        if (victim == Victim.Server)
        {
            game.Stop();
            Wait(0.1f);
            var won = wins ? 1000 : 0;
            Purse.EarnGold(new(won), characterUpdateCheck: true);
            wonAlone += won;
            game.Restart(client);
            Wait(4); // gold is reported by then
        }
        else
        {
            game.Kill(client);
            if (victim == Victim.Both) game.Restart();
            game.Server.Mischief.Delay = 0;
            client = Begin();
        }
        Wait(0.1f);
    }

    /// <summary>Lets time pass for both, then goes on as the client.</summary>
    void Wait(float seconds)
    {
        game.Run(seconds);
        client.Host.Enter();
        // A change reaches the disk two seconds later, but by the clock of the wall.
        if (seconds > 2) client.Host.Preferences.Save();
    }
}
