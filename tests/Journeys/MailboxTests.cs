using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;
using Xunit;
using static Hourgate.Game.CurrencyType;
using static Hourgate.Game.MailType;

namespace Hourgate.Tests.Journeys;

/// <summary>The mailbox in the hands of a player.</summary>
public sealed class MailboxTests : JourneyTest
{
    [Fact]
    public void TakingAllSumsUpTheMoneyAndLeavesTheRest()
    {
        Open((MSGTYPE_PROPERTY, (int)PT_DIAMOND, 1245), (MSGTYPE_PROPERTY, (int)PT_STONE_CORE, 7), (MSGTYPE_SUMMON_KNIGHT, KnightBox, 1), (MSGTYPE_PROPERTY, (int)PT_DIAMOND, 5));
        Tap("Take all currencies");
        Assert.True(Sees("Diamonds +1,250") && Sees("Cores +7") && Sees("1 in the box"));
        Assert.True(Sees("Take all currencies")); // grey: if it went, the letters would move
        Assert.Equal((Account.Has(PT_DIAMOND), 7), (client.Models.mlMoney.GetValue(PT_DIAMOND), client.Models.mlMoney.GetValue(PT_STONE_CORE)));

        Tap("Take");
        Assert.True(Sees("0 in the box") && (Sees("A new knight!") || Sees("Soul stones")));
        Tap("OK");
        Assert.Equal("Mail", Top);
    }

    [Fact]
    public void OfAnOverfullMailboxTheOldestMailsComeWhenThereIsRoom()
    {
        Account.Mailbox.Add(new() { Id = ++Account.LastMail, Kind = MSGTYPE_PROPERTY, What = (int)PT_STONE_CORE, Amount = 7 });
        for (var i = 0; i < 9998; i++) Account.Mailbox.Add(new() { Id = ++Account.LastMail, Kind = MSGTYPE_SUMMON_KNIGHT, What = KnightBox, Amount = 1, Message = "mail.shop" });
        Open((MSGTYPE_PROPERTY, (int)PT_DIAMOND, 5));
        Assert.True(Sees("2000 in the box"));
        Account.Mailbox.RemoveRange(1, 7999);
        Tap("Take all currencies");
        Assert.True(Sees("Diamonds +5") && Sees("2000 in the box"));
        Tap("Take all currencies");
        Assert.True(Sees("Cores +7") && Sees("1999 in the box"));
    }

    [Fact]
    public void ARefusalIsToldAndTheBoxGoesOn()
    {
        Open((MSGTYPE_PROPERTY, (int)PT_DIAMOND, 20), (MSGTYPE_PROPERTY, (int)PT_DIAMOND, 5));
        game.Type("refuse 1");
        Tap("Take all currencies");
        Assert.True(Sees("2 in the box"));
        Tap("Take all currencies");
        Assert.True(Sees("Diamonds +25") && Sees("0 in the box"));
    }

    /// <summary>What came before it is told as well as its reason.</summary>
    [Fact]
    public void ARefusalHidesNothingThatCame()
    {
        Open([.. Enumerable.Repeat((MSGTYPE_PROPERTY, (int)PT_DIAMOND, 1.0), 9)]);
        client.Mine(() => hand.Tap("Take all currencies"));
        game.Step();
        game.Type("refuse 1");
        game.Run(0.5f);
        Assert.InRange(Account.Mailbox.Count, 1, 8);
        Assert.True(Sees($"Diamonds +{9 - Account.Mailbox.Count}"));
    }

    /// <summary>Also the choice that a ticket leaves him.</summary>
    [Fact]
    public void QuickTapsTakeOneMailAfterAnother()
    {
        var knight = CPickTicket_Manager.Instance.GetInfoList().First(row => row.Rank == 4);
        Open((MSGTYPE_PROPERTY, (int)PT_DIAMOND, 20), (MSGTYPE_PROPERTY, (int)PT_STONE_CORE, 3), (MSGTYPE_PROPERTY, (int)PT_DIAMOND, 5), (MSGTYPE_SELECT_CHARACTER, knight.PickIndex, 1));
        var had = Purse(PT_DIAMOND);
        game.Type("late 1");
        var rows = client.Mine(() => Popups.OpenPopupList[^1].Node.GetAllBelow<MailView>());
        client.Mine(() =>
        {
            for (var i = 0; i < 3; i++) hand.Tap(rows[i].Take!.Node);
            hand.Tap("Choose");
        });
        game.Run(0.5f);
        client.Mine(() => hand.Tap(Popups.OpenPopupList[^1].Node.GetAllBelow<KnightView>()[0].Node));
        Tap("Choose");
        game.Run(6);
        Assert.Empty(Account.Mailbox);
        Assert.Equal((had + 25, 3), (Purse(PT_DIAMOND), Purse(PT_STONE_CORE)));
        Assert.NotNull(client.Models.mlCharacter.FindHoldCharacter(knight.RewardTypeParam));
    }

    /// <summary>
    /// The player closes the box before the answer, and perhaps opens it again. Gold is the client's: what it doesn't add is
    /// lost at its next report, and one that goes out before the answer must not undo it.
    /// </summary>
    [Theory]
    [InlineData(MSGTYPE_PROPERTY, PT_DIAMOND, 500, "")]
    [InlineData(MSGTYPE_PROPERTY, PT_DIAMOND, 500, "open")]
    [InlineData(MSGTYPE_CHEST_POINT, PT_GOLD, 4, "")]
    [InlineData(MSGTYPE_CHEST_POINT, PT_GOLD, 4, "open")]
    [InlineData(MSGTYPE_CHEST_POINT, PT_GOLD, 4, "lose line")]
    public void WhatIsTakenComesHoweverLateItsAnswer(MailType kind, CurrencyType what, double amount, string then)
    {
        game.Run(4); // gold is reported
        Open((kind, (int)what, amount));
        var (had, income) = (Amount(), 4 * 10);
        game.Type("late 4");
        client.Mine(() => hand.Tap("Take"));
        Back();
        if (then == "open") client.Mine(() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_MAIL_BOX_POPUP));
        game.Run(3.2f);
        if (then == "lose line") game.Restart(client);
        game.Run(6);
        Assert.Empty(Account.Mailbox);
        var gain = what == PT_GOLD ? amount * 3600 / 3 * 4 : amount;
        Assert.InRange(Amount() - had, gain, gain + income);

        double Amount() => what == PT_GOLD ? client.Models.mlMoney.GetGold().ToDouble() : Purse(what);
    }

    /// <summary>As in all lists of them. Its frame goes by its grade, of which there are half as many.</summary>
    [Fact]
    public void ARuneHasAStarForEachRank()
    {
        Open((MSGTYPE_RUNE, client.Mine(() => CRuneInfo_Manager.Instance.GetInfoList().First(rune => rune.Rank == 8).Index), 1));
        Tap("Take");
        var popup = Assert.IsType<UI_PopupObtainItem>(client.Mine(() => Popups.OpenPopupList[^1]));
        Assert.Equal((8, true), (popup.Stars!.Grade, popup.Stars.Node.IsActive));
    }

    /// <summary>Nobody comes until the player has chosen, and then that one.</summary>
    [Fact]
    public void ATicketBringsTheKnightWhoWasChosen()
    {
        var offer = CPickTicket_Manager.Instance.GetInfoList().Where(row => row.Rank == 4).ToList();
        // He is the last who is missing in a secret file.
        var file = client.Mine(() => client.Models.mSecretFile.FindAllTargetSecretFiles(1).First(file => file.Table.Target_Index.Contains(offer[2].RewardTypeParam)).Table.Target_Index);
        foreach (var other in file.Where(knight => knight > 0 && knight != offer[2].RewardTypeParam)) game.Server.Visitors.Single().Subject<KnightAnswers>().Give(other);
        game.Server.Visitors.Single().Subject<KnightAnswers>().Give(offer[1].RewardTypeParam);
        Open((MSGTYPE_SELECT_CHARACTER, offer[0].PickIndex, 1));
        Tap("Choose");
        Tap("Choose");
        Assert.Single(Account.Mailbox);
        var popup = client.Mine(() => Screens.GetItem<UI_PopupSelectItem>(UI_TYPE.UI_SELECT_ITEM_POPUP)!);
        var faces = popup.Knights!.Node.GetAllBelow<KnightView>();
        Assert.Equal([false, true, false], faces.Take(3).Select(face => face.Node.Find("Marks/Worn")!.IsActive));
        client.Mine(() => hand.Tap(faces[1].Node));
        Assert.True(Sees($"Already with you: {CCharacter_Manager.Instance.GetInfo(offer[1].RewardTypeParam)!.SoulStone} soul stones"));
        client.Mine(() => hand.Tap(faces[2].Node));
        Assert.False(popup.Known!.Node.IsActive);
        Tap("Choose");
        Assert.Empty(Account.Mailbox);
        Assert.NotNull(client.Models.mlCharacter.FindHoldCharacter(offer[2].RewardTypeParam));
        Assert.True(Sees("A new knight!"));
        Tap("Secret files opened: 1");
        Assert.IsType<UI_PopupSecretFile>(client.Mine(() => Popups.OpenPopupList[^1]));
    }

    /// <summary>It comes only after the answer that the popup shows.</summary>
    [Fact]
    public void WhatANewPieceCompletesIsToldAndWhetherItCanBePromoted()
    {
        var set = client.Mine(() => CSetEquipmentItem_Manager.Instance.GetInfoList()[0].SetEquipmentIndexes);
        Assert.Equal((true, false), Take(set[0], "No set completed"));
        foreach (var piece in set[1..^1]) Take(piece, "");
        Assert.Equal((true, false), Take(set[^1], "Sets completed: 1"));
        for (var copies = 0; copies < 2; copies++) Take(set[0], "");
        const int better = 100_030; // whose promotion takes a copy, and two helmets of the grade below
        Assert.Equal((true, false), Take(better, "No set completed"));
        Assert.Equal((true, true), Take(better, "No set completed"));

        (bool, bool) Take(int piece, string news)
        {
            var popup = client.Mine(() => Popups.RequestOpenPopUpUI<UI_PopupObtainItem>(UI_TYPE.UI_OBTAIN_ITEM_POPUP)!);
            client.Mine(() => popup.SetData(MSGTYPE_HERO_ITEM, piece, 1));
            game.Server.Visitors.Single().Subject<EquipmentAnswers>().Give(piece);
            game.Server.Publish();
            game.Run(0.3f);
            return (Sees(news), popup.PromoGuide!.IsActive);
        }
    }

    [Fact]
    public void AShorterChoiceFollowsALongerOne()
    {
        var tickets = CPickTicket_Manager.Instance.GetInfoList().GroupBy(row => row.PickIndex).OrderByDescending(rows => rows.Count()).Select(rows => rows.Key).ToList();
        Assert.True(tickets.Count > 1);
        foreach (var ticket in new[] { tickets[0], tickets[^1] })
            client.Mine(() => Popups.RequestOpenPopUpUI<UI_PopupSelectItem>(UI_TYPE.UI_SELECT_ITEM_POPUP)!.SetData(1, ticket));
        Assert.Empty(game.complaints);
    }

    [Theory]
    [InlineData(1, true, false)]
    [InlineData(2, false, true)]
    [InlineData(3, true, false)]
    [InlineData(4, false, false)]
    public void TheGiftOfADayHasTheFrameThatItsCalendarNames(int frame, bool isThing, bool isKnight)
    {
        var popup = client.Mine(() => Popups.RequestOpenPopUpUI<UI_PopupObtainItem>(UI_TYPE.UI_OBTAIN_ITEM_POPUP)!);
        client.Mine(() => popup.SetData(new BS_BASE_ATTENDANCE { Image_Path = frame, Icon = "diamond" }));
        Assert.Equal((isThing, isKnight), (popup.Thing!.IsActive, popup.Knight!.IsActive));
    }

    static int KnightBox => CQuestData_Manager.Instance.GetInfoList().First(quest => quest.RewardType == QuestRewardType.SUMMON_KINGHT).RewardIndex;

    string Top => client.Mine(() => Popups.OpenPopupList[^1].Node.FindDeep("titleLabel")!.Get<UILabel>()!.Text);

    void Open(params (MailType Kind, int What, double Amount)[] mails)
    {
        game.Server.Host.Enter();
        foreach (var (kind, what, amount) in mails) game.Server.Visitors.Single().Subject<MailAnswers>().Post(kind, what, amount, "mail.shop");
        client.Mine(() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_MAIL_BOX_POPUP));
        game.Run(0.5f);
    }
}
