/*
 * Tests a player's mailbox from the client's side, with a real server answering. The constructor
 * logs a client in, posts 250 mails, subscribes to the mail model's events and asks for the list,
 * so each test starts with a full box. The handlers fill the fields reports, lists and isRefused,
 * which the tests compare with the server's account. Do runs a client action and gives the answers
 * time to arrive, and Post puts new mails on the server.
 */
using Hourgate.Game;
using Hourgate.Server;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Server;

public sealed class MailTests : OnlineTest
{
    readonly OnlineClient client;
    /// <summary>
    /// One line for each confirm report, such as "PT_DIAMOND 225". A report without money gives an
    /// empty string.
    /// </summary>
    readonly List<string> reports = [];
    readonly List<bool> lists = [];
    bool isRefused;

    /// <summary>Three pages: in each ten there are a box, then 9 diamonds, one by one.</summary>
    public MailTests()
    {
        client = game.Join().Login();
        // Comes before the handlers are added and the list is asked for, so lists records only
        // what RequestMailList brings.
        Post(250);
        Box.onConfirmMailReport.Add(money => reports.Add(string.Join(' ', money.Select(one => $"{one.Key} {one.Value}"))));
        Box.onUpdateMailList.Add((_, isNew) => lists.Add(isNew));
        Box.onError.Add((_, _) => isRefused = true);
        Do(Box.RequestMailList);
    }

    K75MailModel Box => client.Models.mlMail;

    [Fact]
    public void AllMoneyIsTakenInOneGo()
    {
        Assert.Equal((250, 250), (Box.Mails.Count, Box.Mails.DistinctBy(mail => mail.msgeid).Count()));
        // However many pages the 250 mails need, the model announces the list once.
        Assert.Equal([true], lists);
        Do(() =>
        {
            Box.RequestConfirmAllMail();
            Box.RequestConfirmAllMail(); // too eager
        });
        game.Run(6);
        Assert.Equal(["PT_DIAMOND 225"], reports);
        // Of 250 mails 225 hold one diamond each, and the 25 boxes stay. The purse goes from 100
        // to 325. The second, eager request adds neither a report nor an error.
        Assert.Equal((25, 25, 325, false), (Box.Mails.Count, Account.Mailbox.Count, Account.Has(PT_DIAMOND), isRefused));
    }

    [Fact]
    public void ARefusalEndsItAndNothingElse()
    {
        Do(Box.RequestConfirmAllMail);
        game.Type("refuse 1");
        game.Run(1);
        // How many mails went before the refusal depends on timing, so the count is read from the
        // box. The report must name the same number, since only single diamonds are taken.
        var taken = 250 - Box.Mails.Count;
        Assert.InRange(taken, 1, 100);
        Assert.Equal([$"PT_DIAMOND {taken}"], reports);
        Assert.True(isRefused);
        // Asking again must work after a refusal and take just the rest: both runs together still
        // make 225 diamonds.
        Do(Box.RequestConfirmAllMail);
        game.Run(6);
        Assert.Equal((25, 325), (Box.Mails.Count, Account.Has(PT_DIAMOND)));
    }

    /// <summary>The server has given a mail of which the client hasn't heard.</summary>
    [Fact]
    public void ALostLineEndsItToo()
    {
        Do(Box.RequestConfirmAllMail);
        // With the answers held back, the server can act on the request while the client learns
        // nothing before its connection is restarted.
        game.Server.Mischief.Delay = 100;
        game.Run(0.2f);
        game.Restart(client);
        game.Run(0.2f);
        Assert.Single(reports);
        // Compares the ids in order, so a mail that the server has already given must be gone from
        // the client's list too.
        Assert.Equal(Account.Mailbox.Select(mail => mail.Id), Box.Mails.Select(mail => mail.msgeid));
        Do(Box.RequestConfirmAllMail);
        game.Run(6);
        Assert.Equal((25, 325, false), (Box.Mails.Count, Account.Has(PT_DIAMOND), isRefused));
    }

    [Fact]
    public void WhoAsksTwiceSeesEachMailOnce()
    {
        // Both requests go out in one action, before any time passes for an answer. Lists that
        // were simply appended would give 500.
        Do(() =>
        {
            Box.RequestMailList();
            Box.RequestMailList();
        });
        Assert.Equal(250, Box.Mails.Count);
    }

    /// <summary>Three boxes at once. Materials are of several kinds, and the purse hears of all.</summary>
    [Theory]
    [InlineData(QuestRewardType.SUMMON_SECRET_DUST, PT_SECRET_DUST)]
    [InlineData(QuestRewardType.SUMMON_EQUIP_MATERIAL, PT_DUNGEON_SPEAR)]
    [InlineData(QuestRewardType.SUMMON_EQUIP, CurrencyType.NONE)]
    public void WhatAQuestSendsComesInFull(QuestRewardType kind, CurrencyType money)
    {
        var isMoney = money != CurrencyType.NONE;
        var rows = CGacha_Manager.Instance.GetInfoList();
        var box = rows.First(row => isMoney ? row.RewardType == GachaRewardType.CURRENCY && row.RewardTypeParam == (int)money : row.RewardType == GachaRewardType.EQUIPMENT);
        var before = Owned();
        // Removes the constructor's mails, so that Mails[0] is the one the quest sends.
        Account.Mailbox.Clear();
        game.Server.Host.Enter();
        game.Server.Visitors.Single().Subject<QuestAnswers>().Pay(new() { RewardType = kind, RewardIndex = box.GachaIndex, RewardAmount = 3 });
        Do(Box.RequestMailList);
        Do(() => Box.RequestConfirmMail(Box.Mails[0].msgeid, 0));
        Assert.Equal((3 * box.RewardValueMin, 0), (Owned() - before, Account.Mailbox.Count));

        // Money is summed over every currency in the box table, since one box may give another
        // kind than its row names. Distinct keeps a kind from counting twice, and Max keeps a
        // negative value from lowering the sum.
        double Owned() => isMoney
            ? rows.Where(row => row.RewardType == GachaRewardType.CURRENCY).Select(row => (CurrencyType)row.RewardTypeParam).Distinct().Sum(type => Math.Max(0, client.Models.mlMoney.GetValue(type)))
            : Account.Equipment.Items.Sum(item => item.Count);
    }

    [Fact]
    public void TheMarkShowsWhileThereIsMail()
    {
        var marks = new List<bool>();
        Account.Mailbox.Clear();
        Box.onChangeMailCount.Add(() => marks.Add(Box.IsNew()));
        Do(Box.RequestMailList);
        Post(1);
        Do(Box.RequestMailList);
        MailContent? box = null;
        Box.onConfirmedMail.Add(content => box = content);
        Do(() => Box.RequestConfirmMail(Box.Mails[0].msgeid, 0));
        // Off for the emptied box, on once there is a mail, and off again when it is taken.
        Assert.Equal([false, true, true, false], marks);
        // Post(1) sends a box, as its i is 0. It holds no money, so the last report is empty.
        Assert.Equal((MailType.MSGTYPE_SUMMON_KNIGHT, ""), (box?.Type, reports[^1]));

        // Another one comes while he takes what he sees.
        Post(1);
        Do(Box.RequestMailList);
        Post(1);
        Do(() => Box.RequestConfirmMail(Box.Mails[0].msgeid, 0));
        // The second mail was posted after the list was read: the client sees none, yet the mark
        // must stay on.
        Assert.Equal((0, true), (Box.Mails.Count, Box.IsNew()));
    }

    void Post(int count)
    {
        game.Server.Host.Enter();
        game.Server.Storage.Find(Account.UserId);
        var mails = game.Server.Visitors.Single().Subject<MailAnswers>();
        var box = CQuestData_Manager.Instance.GetInfoList().First(quest => quest.RewardType == QuestRewardType.SUMMON_KINGHT).RewardIndex;
        for (var i = 0; i < count; i++)
            if (i % 10 == 0) mails.Post(MailType.MSGTYPE_SUMMON_KNIGHT, box, 1); else mails.Post(MailType.MSGTYPE_PROPERTY, (int)PT_DIAMOND, 1);
        // The client can hear of the mails only after Publish and some running time.
        game.Server.Publish();
        game.Run(0.1f);
    }

    void Do(Action action)
    {
        client.Mine(action);
        game.Run(0.1f);
    }
}
