/*
 * Puts an online client and a game server through purchases and checks that goods, money and time
 * come out right on both sides. A test joins and logs in through `game`, sets the purse in
 * `Account`, sends a request through `client.Session` and lets `game.Run` carry the messages
 * before it looks. `Account` shows what the server holds, `client.Models` what the client
 * believes, and several tests compare the two. Trouble is made on purpose: `Server.Mischief`
 * delays or refuses, `Restart`, `Return` and `Leave` break the visit, and `ClosedStore` stands in
 * for the store. Waiting times are jumped over with `Clock.Skip` on the server or the client.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

public sealed class ShopTests : OnlineTest
{
    /// <summary>
    /// The first two are paid from the purse, while `Diamonds` goes through the store, which knows
    /// it as `hourgate.4001`. `Products.KnightTicket`, used further down, is paid in another
    /// currency than this `KnightTicket`.
    /// </summary>
    const int KnightTicket = 2011, Stones = 2032, Diamonds = 4001;

    [Fact]
    public void AProductCostsItsPriceOnceEvenIfTheAnswerIsLost()
    {
        var client = game.Join().Login();
        Account.Money[CurrencyType.PT_DIAMOND] = 1000;
        // Far longer than the 0.1 seconds that follow, so the line breaks after the server has
        // sold and before the client knows.
        game.Server.Mischief.Delay = 5;
        client.Session.On_rq_purchase_item(KnightTicket);
        game.Run(0.1f);
        game.Restart(client);
        // The same wish again after the break has to be taken for the same purchase: 1000 - 200
        // leaves 800 and one ticket, not 600 and two.
        client.Session.On_rq_purchase_item(KnightTicket);
        game.Run(0.1f);
        Assert.Equal((800, 1), Held(client));

        // By now the answer has been heard, so an equal request is a new purchase and costs
        // another 200.
        client.Session.On_rq_purchase_item(KnightTicket);
        game.Run(0.1f);
        Assert.Equal((600, 2), Held(client));
    }

    /// <summary>A return so soon after a purchase leaves a doubt whether its answer was heard.</summary>
    [Fact]
    public void WhoeverWantsTheSameHoursAfterHisReturnGetsIt()
    {
        var client = game.Join().Login();
        Account.Money[CurrencyType.PT_DIAMOND] = 1000;
        client.Session.On_rq_purchase_item(KnightTicket);
        game.Run(0.1f);
        client = game.Return(client);
        // The counterpart of the test above: there the repetition comes at once and is free, here
        // two hours lie between, so it has to be sold and paid for as a second ticket.
        game.Server.Host.Clock.Skip(2 * 3600);
        client.Session.On_rq_purchase_item(KnightTicket);
        game.Run(0.1f);
        Assert.Equal((600, 2), Held(client));
    }

    /// <summary>
    /// Reads the client's purse and not the account, so a sale counts only once the client has
    /// learned of it. The pair is diamonds first, tickets second.
    /// </summary>
    static (double, double) Held(OnlineClient client) =>
        (client.Models.mlMoney.GetValue(CurrencyType.PT_DIAMOND), client.Models.mlMoney.GetValue(CurrencyType.PT_SUMMON_P_TICKET_KNIGHT));

    /// <summary>The client counts how much of it is used up, but a purchase of which it hasn't heard waits for it.</summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(false, false)]
    public void PaidSpeedIsNeitherLostNorGivenTwice(bool isAnswerHeard, bool isClientKilled)
    {
        var client = Join();
        Account.Money[CurrencyType.PT_DIAMOND] = 120;
        Buy();
        game.Run(10);
        // Only the second purchase can go unheard; the first is answered in all four cases, and
        // its time is already running.
        if (!isAnswerHeard) game.Server.Mischief.Delay = 100;
        Buy();
        if (isClientKilled)
        {
            game.Leave(client);
            // Has to come before the new login, whose answers would otherwise be held back as
            // well.
            game.Server.Mischief.Delay = 0;
            client = Join();
        }
        else game.Restart(client);
        // Depending on the case, the client before this purchase has or hasn't heard of the last
        // one. The sums below are the same for all four cases.
        Buy();
        game.Run(4);
        Assert.Equal(0, client.Models.mlMoney.GetValue(CurrencyType.PT_DIAMOND));
        // Some of it has run; a kill forgets up to three seconds.
        Assert.InRange(client.Models.mlGame.GetServerSyncGameSpeedRemainTime(GameSpeedType.X3), 3600 - 60, 3600 - 11);
        // The server keeps the time in two parts, and only their sum can be compared with the
        // hour. At least 10 + 4 seconds have run; the upper bound here is three seconds looser
        // than the client's 3600 - 11.
        Assert.InRange(Account.SpeedTimes[1] + Account.SoldSpeed, 3600 - 60, 3600 - 8);

        OnlineClient Join() => game.Join(Home).Login().EnterLobby();

        // Uses the variable `client` and not a fixed one, so after a kill it buys for the client
        // that has joined anew.
        void Buy()
        {
            client.Session.On_rq_purchase_item(Products.TripleSpeed);
            game.Run(0.1f);
        }
    }

    [Fact]
    public void TheBoxAboveTheBattleTakesItsTime()
    {
        var client = game.Join().Login();
        var answers = client.Collect<rs_purchase_item>();
        // The skips add up: sold at 0, refused with 2 after a minute, sold again an hour after
        // that.
        foreach (var seconds in new[] { 0, 60, 3600 })
        {
            game.Server.Host.Clock.Skip(seconds);
            client.Session.On_rq_purchase_item(Products.BoxFewDiamonds);
            game.Run(0.1f);
        }
        Assert.Equal([0, 2, 0], answers.Select(answer => (int)answer.result));
    }

    /// <summary>Every ten minutes, but not while an answer is on its way. One that is lost is asked for again.</summary>
    [Fact]
    public void TheShopAsksForItsEventsNowAndThen()
    {
        var client = game.Join().Login().EnterLobby();
        game.Run(0.1f);
        Assert.False(IsTime());
        // One second more than ten minutes, on the client's clock, since it is the client that
        // decides when to ask.
        client.Host.Clock.Skip(601);
        game.Server.Mischief.Delay = 100;
        client.Mine(client.Models.mlEvent.RequestEventData);
        game.Run(0.1f);
        // The ten minutes are over, but the request just sent is still unanswered and holds the
        // next one back.
        Assert.False(IsTime());
        game.Restart(client);
        game.Run(0.1f);
        // Asking changes the state: the first call says yes and counts as the new request, so a
        // second one right after it says no. Calling `IsTime` once more before this line would
        // break the test.
        Assert.Equal([true, false], new[] { IsTime(), IsTime() });

        bool IsTime() => client.Mine(client.Models.mlShop.IsTimeForEventData);
    }

    [Fact]
    public void PointsOfSummonsBuyATicket()
    {
        var client = game.Join().Login();
        var (altar, told) = (client.Models.mGacha, new List<(CurrencyType, double)>());
        altar.TicketBought.Add((type, amount) => told.Add((type, amount)));
        // The currency is taken from the product's own row, so the test doesn't depend on which
        // points the ticket costs.
        Account.Money[CShop_Manager.Instance.GetInfo(Products.KnightTicket)!.PaymentTypeParam] = 150;
        var before = Account.Has(CurrencyType.PT_SUMMON_P_TICKET_KNIGHT);
        client.Mine(() => K75GachaModel.ExchangeTicket_NormalMileage(SummonTab.Character));
        game.Run(0.1f);
        Assert.Equal([(CurrencyType.PT_SUMMON_P_TICKET_KNIGHT, 1)], told);
        // Compares the account's count from before with the client's count from after, so both
        // have to agree on the new ticket.
        Assert.Equal(before + 1, client.Models.mlMoney.GetValue(CurrencyType.PT_SUMMON_P_TICKET_KNIGHT));
    }

    [Fact]
    public void AWeeklyProductIsSoldAgainOnMonday()
    {
        var client = game.Join().Login();
        Account.Money[CurrencyType.PT_DIAMOND] = 10_000;
        var answers = client.Collect<rs_purchase_item>();
        Buy();
        Account.Purchases[Stones].Periods = null; // as in earlier files
        // Of these three, two are sold and the last is refused with 2, although the list of
        // periods was emptied after the first sale.
        for (var i = 0; i < 3; i++) Buy();
        // Exactly seven days pass a Monday whatever weekday the clock starts on.
        game.Server.Host.Clock.Skip(7 * 24 * 3600);
        Buy();
        Assert.Equal([0, 0, 0, 2, 0], answers.Select(answer => (int)answer.result));
        // Four of the five requests were sold, and the refused one must not add stones.
        Assert.Equal(40, Account.Has(CurrencyType.PT_AWAKENING_STONE));

        void Buy()
        {
            client.Session.On_rq_purchase_item(Stones);
            game.Run(0.1f);
        }
    }

    [Fact]
    public void WhatTheStoreSellsComesByMail()
    {
        var client = game.Join().Login();
        var heard = new ListeningAnalytics();
        client.Host.Services.Analytics = heard;
        client.Session.On_rq_purchase_item(Diamonds);
        game.Run(0.2f);
        // Nothing may stay open after a sale: neither the transaction at the server nor the
        // purchase at the store.
        Assert.Empty(Account.Transactions);
        Assert.Empty(Unused(client));
        Assert.True(client.Models.mlMail.m_isNewMail);

        // One a day.
        client.Session.On_rq_purchase_item(Diamonds);
        game.Run(0.2f);
        // Checked after the second attempt, so it shows both that the sale was reported and that
        // the refused one wasn't.
        Assert.Equal([100], heard.Revenues);

        var before = Account.Has(CurrencyType.PT_DIAMOND);
        client.TakeMails(Account);
        // The letter was taken a line above; confirming it again must not pay a second time.
        client.Session.On_rq_mail_confirm(1, 0); // it is gone
        game.Run(0.1f);
        Assert.Equal(before + 20, Account.Has(CurrencyType.PT_DIAMOND)); // twice on Mondays
        Assert.Equal(1, Account.Has(CurrencyType.PT_MILEAGE));
    }

    [Fact]
    public void ALetterComesEveryDayAlsoForThoseWhoMissedSome()
    {
        const int letters = 30;
        var client = game.Join().Login();
        Buy();
        Assert.Single(Account.Mailbox);
        Skip(10);
        client = game.Return(client);
        for (var day = 10; day < letters; day++)
        {
            Buy();
            // On day 10 there have to be 11 letters: the one of the first day and ten for the days
            // since. Buying again while the letters still come adds none.
            Assert.Equal(day + 1, Account.Mailbox.Count);
            Skip(1);
            game.Run(0.1f);
        }
        // The numbers run from 1 to 30 in the order of the mailbox, so a letter left out or sent
        // twice shows up here.
        Assert.Equal(Enumerable.Range(1, letters).Select(number => $"mail.letter//{number}"), Account.Mailbox.Select(mail => mail.Message));
        Assert.All(Account.Mailbox, mail => Assert.Equal(((int)CurrencyType.PT_DIAMOND, 20), (mail.What, mail.Amount)));
        // The thirty days are over, so this purchase counts again and brings a 31st letter.
        Buy();
        Assert.Equal(letters + 1, Account.Mailbox.Count);

        void Buy()
        {
            client.Session.On_rq_purchase_item(Products.DailyDiamonds);
            game.Run(0.2f);
        }

        void Skip(int days) => game.Server.Host.Clock.Skip(days * 24 * 3600);
    }

    /// <summary>Bronze lasts 7 days, silver 5, gold 3.</summary>
    [Fact]
    public void ALesserSupporterPackWaitsForTheBetterOnes()
    {
        const int day = 24 * 3600, bronze = 6001, silver = 6002, gold = 6003;
        var client = game.Join().Login();
        var added = client.Collect<rs_supporter_pack_add>();
        Buy(bronze);
        game.Server.Host.Clock.Skip(2 * day);
        Buy(gold);
        game.Server.Host.Clock.Skip(day);
        Buy(silver);
        // The packs are listed as bought, each with its full time, even silver, which has to wait
        // for gold.
        Assert.Equal([(1, 7), (3, 3), (2, 5)], added.Select(pack => (pack.tableindex, Days(pack.remainexpiretime))));
        game.Server.Host.Clock.Skip(4 * day); // 2 of gold, 2 of silver
        // Bronze ran for 2 days before gold came and has kept 5 of its 7. Gold used 1 day before
        // silver was bought and 2 after, silver then 2 of its 5.
        Assert.Equal([5, 3, 0], new[] { 1, 2, 3 }.Select(pack => Days(Account.SupportLeft(pack, game.Server.Now))));

        void Buy(int product)
        {
            client.Session.On_rq_purchase_item(product);
            game.Run(0.2f);
            // The pack arrives as a letter and starts only when that is taken, so each purchase
            // has to empty the mailbox before the clock moves on.
            client.TakeMails(Account);
            game.Run(0.1f);
        }

        // Rounds, because the short runs between the skips take some seconds off the full days.
        static int Days(long seconds) => (int)Math.Round((double)seconds / day);
    }

    /// <summary>From the store over the mail to the battle, and to the end of its time. The package of the weekend does the same without a mail.</summary>
    [Theory]
    [InlineData(6003, 3 * 24 * 3600)]
    [InlineData(3011, 2 * 24 * 3600)]
    public void ABoughtPackSpeedsTheBattleUpForItsTime(int product, int seconds)
    {
        var client = game.Join().Login().EnterLobby();
        var battle = client.Models.mlGame;
        Assert.Equal(1, Speed());
        // The weekend's package is played as a ready answer to the client, without a purchase at
        // the server. `param2` carries its length in seconds.
        if (product == 3011) client.Hear(new rs_purchase_item { shopIndex = product, param1 = 1, param2 = seconds });
        else client.Session.On_rq_purchase_item(product);
        game.Run(0.2f);
        client.TakeMails(Account);
        game.Run(1.1f);
        Assert.Equal(3, Speed());
        // Leaves somewhat less than ten seconds, so the pack still works in the next moment and is
        // over after the skip of ten.
        client.Host.Clock.Skip(seconds - 10);
        game.Run(1.1f);
        Assert.Equal(3, Speed());
        client.Host.Clock.Skip(10);
        game.Run(2.1f);
        Assert.Equal(1, Speed());

        float Speed() => client.Mine(battle.GetFinalGameSpeedValue);
    }

    [Fact]
    public void AKnightIsChosenFromThoseOfTheTicket()
    {
        const int choice = 4103;
        var client = game.Join().Login();
        Account.Money[CurrencyType.PT_MILEAGE] = 15;
        client.Session.On_rq_purchase_item(choice);
        game.Run(0.1f);
        var mail = Assert.Single(Account.Mailbox);
        // A knight the account already has is left out, since the end of the test counts on his
        // being new.
        var offered = CPickTicket_Manager.Instance.GetInfoList().First(row => row.PickIndex == mail.What && !Account.Characters.Exists(one => one.Row == row.RewardTypeParam));
        var better = CPickTicket_Manager.Instance.GetInfoList().First(row => row.Rank > offered.Rank);
        // The order matters: the better knight is asked for while the letter still exists, so his
        // refusal is due to the choice. The second `offered` finds the letter gone and must bring
        // neither another knight nor a promotion.
        foreach (var knight in new[] { better, offered, offered })
        {
            client.Session.On_rq_mail_confirm(mail.Id, knight.RewardTypeParam);
            game.Run(0.1f);
        }
        game.Run(0.1f);
        Assert.Empty(Account.Mailbox);
        Assert.Single(Account.Characters, one => one.Row == offered.RewardTypeParam && one.Promotion == 1);
        Assert.DoesNotContain(Account.Characters, one => one.Row == better.RewardTypeParam);
    }

    [Fact]
    public void APaidPurchaseOutlivesALostLine()
    {
        var client = game.Join().Login();
        var answers = client.Collect<rs_confirm_inapp_android>();
        client.Session.On_rq_purchase_item(Diamonds);
        // The store has sold, and the server doesn't hear of it.
        game.Until(() => client.Session.GetIsIAPurchasing);
        // Set only once the store is at work; any earlier, the refusal would hit the request that
        // opens the transaction.
        game.Server.Mischief.RefuseNext = 1;
        game.Run(0.2f);
        Assert.Empty(Account.Mailbox);
        Assert.Single(Unused(client));

        // Both times the store still offers it.
        for (var i = 0; i < 2; i++) client.Session.On_rq_inappcode();
        game.Run(0.2f);
        // The first confirmation is the refused one. The other two both succeed, yet the mailbox
        // holds only the two letters of a single purchase.
        Assert.Equal([1, 0, 0], answers.Select(answer => (int)answer.result));
        Assert.Equal(2, Account.Mailbox.Count);
        Assert.Empty(Unused(client));
    }

    /// <summary>The store sells nothing twice: what an earlier visit left behind is credited in its place.</summary>
    [Fact]
    public void AForgottenPurchaseIsCreditedWhenItIsInTheWay()
    {
        var client = game.Join().Login();
        // Buying fails with `Owned`, and the receipt of the old order is what `Unused` offers.
        // Both letters can therefore come only from that receipt.
        client.Host.Services.Store = new ClosedStore(client.Host, StoreError.Owned, unused: new("", """{"orderId":"old","productId":"hourgate.4001"}""", FreeStore.Signature));
        client.Session.On_rq_purchase_item(Diamonds);
        game.Run(0.2f);
        Assert.Equal(2, Account.Mailbox.Count);
        Assert.Empty(Account.Transactions);
    }

    [Theory]
    [InlineData(StoreError.Cancelled)]
    [InlineData(StoreError.Failed)]
    public void AFailureAtTheStoreClosesTheTransaction(StoreError error)
    {
        var client = game.Join().Login();
        client.Host.Services.Store = new ClosedStore(client.Host, error);
        client.Session.On_rq_purchase_item(Diamonds);
        game.Until(() => client.Session.GetIsIAPurchasing);
        // Makes sure that a transaction was open at all; otherwise finding none at the end would
        // prove nothing.
        Assert.Single(Account.Transactions);
        game.Run(0.2f);
        Assert.Empty(Account.Transactions);
        Assert.Empty(Account.Mailbox);
        Assert.False(client.Session.GetIsIAPurchasing);
    }

    [Theory]
    [InlineData("free", "", "hourgate.4001")]            // no order
    [InlineData("free", "order", "hourgate.4002")]       // not what was asked for
    [InlineData("forged", "order", "hourgate.4001")]
    public void NothingIsCreditedWithoutAPurchase(string signature, string order, string product)
    {
        var client = game.Join().Login();
        // With `sold` given, the store hands over this receipt instead of an error, so it is up to
        // the check of the receipt to turn it down. An empty order gives the text `{`, which isn't
        // even valid JSON.
        client.Host.Services.Store = new ClosedStore(client.Host, StoreError.None, new(product, order == "" ? "{" : $$"""{"orderId":"{{order}}","productId":"{{product}}"}""", signature));
        client.Session.On_rq_purchase_item(Diamonds);
        game.Run(0.2f);
        Assert.Empty(Account.Mailbox);
        // A rejected receipt must not count as a purchase either, not just bring no mail.
        Assert.Empty(Account.Purchases);
    }

    /// <summary>
    /// The store answers through a callback, so one step of the game is needed before `unused` is
    /// filled.
    /// </summary>
    IReadOnlyList<StorePurchase> Unused(OnlineClient client)
    {
        IReadOnlyList<StorePurchase>? unused = null;
        client.Host.Services.Store.Unused(found => unused = found);
        game.Step();
        return unused!;
    }

    /// <summary>A store that sells nothing, or something else.</summary>
    sealed class ClosedStore(Host host, StoreError error, StorePurchase? sold = null, StorePurchase? unused = null) : IStore
    {
        public bool IsOpen => true;
        public void Open(string key, Action<bool> done) => host.Post(() => done(true));
        public void Describe(string product, Action<StoreProduct?> done) => host.Post(() => done(null));
        public void Buy(string product, Action<StorePurchase> done) => host.Post(() => done(sold ?? new(product, "", "", error)));
        public void Unused(Action<IReadOnlyList<StorePurchase>> done) => host.Post(() => done(unused == null ? [] : [unused]));
        public void UseUp(string data) { }
    }
}
