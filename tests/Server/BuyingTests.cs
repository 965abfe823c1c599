using System.Reflection;
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Server;

/// <summary>Requests that spend: each goes out now or never, and once.</summary>
public sealed class BuyingTests : OnlineTest
{
    readonly OnlineClient client;

    public BuyingTests()
    {
        client = game.Join().Login();
        game.Run(0.5f);
    }

    K75MoneyModel Money => client.Models.mlMoney;
    K75CityGoldModel Estates => client.Models.mlCityGold;

    /// <summary>They are the senders that say whether a request has gone out.</summary>
    static IEnumerable<MethodInfo> Senders => typeof(NetworkSession).GetMethods()
        .Where(method => method.Name.StartsWith("On_rq", StringComparison.OrdinalIgnoreCase) && method.ReturnType == typeof(bool));

    /// <summary>What is asked for without a line must not be bought later: by then the player may have bought it again.</summary>
    [Fact]
    public void NothingIsBoughtWhenTheLineIsBack()
    {
        foreach (var type in Enum.GetValues<CurrencyType>()) Account.Money[type] = 1e6;
        var usual = WhatALoginAsksFor();
        var before = Account.Money.Where(money => money.Key != PT_GOLD).ToDictionary();
        Assert.Empty(WhatALoginAsksFor(() =>
        {
            foreach (var sender in Senders) Assert.False(Send(sender), sender.Name);
        }).Except(usual));
        Assert.Equal(before, Account.Money.Where(money => money.Key != PT_GOLD).ToDictionary());
    }

    /// <summary>One at a time, but nobody has to wait long for a slow answer: each names the level from which it counts.</summary>
    [Fact]
    public void LevelsGiveWayAfterTwoSeconds()
    {
        game.Server.Mischief.Delay = 1;
        Assert.Equal((true, false), (Ask(), Ask()));
        game.Run(1.5f); // the answer is there
        game.Server.Mischief.Delay = 5;
        Assert.True(Ask());
        game.Run(1.5f);
        Assert.False(Ask());
        game.Run(1);
        Assert.True(Ask());

        bool Ask() => client.Mine(() => client.Session.On_rq_god_levelup_core(0, 1, 1));
    }

    /// <summary>The client reports its gold all the time. What is spent must not be in it, however late the answer is.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void LevelsWhoseAnswerIsLostCostWhatTheyCost(bool isImpatient)
    {
        client.Mine(() => Money.EarnGold(new(1e9), characterUpdateCheck: true));
        game.Run(4);
        var (estate, knight, before) = (Estates.Cities[0], client.Models.mlCharacter.Knights.First(), Money.GetGold());
        var price = client.Mine(() => K75CityGoldUtil.GetGoldByLevelUpCount(estate, 20));
        game.Server.Mischief.Delay = 9;
        client.Mine(() => K75CityGoldUtil.Net_Rq_City_Level_Up(estate, 20));
        game.Run(2.5f);
        if (isImpatient)
        {
            // Another tap buys nothing more, and what comes after it names the gold that is left.
            client.Mine(() => K75CityGoldUtil.Net_Rq_City_Level_Up(estate, 20));
            game.Run(2.5f);
            client.Mine(() => price += K75CharacterUtil.GetGoldByLevelUpCount(knight, 5));
            client.Mine(() => K75CharacterUtil.Net_Rq_CharacterGold_Level_Up(knight, 5));
        }
        game.Run(3);
        game.Type("drop all");
        game.Type("late 0");
        game.Until(() => !client.Session.GetLoginComplete);
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(0.5f);
        Assert.Equal((21, isImpatient ? 6 : 1), (estate.upgradeLv, knight.goldLv));
        var income = client.Mine(() => Estates.totalincGold).ToDouble() * 5;
        Assert.InRange((before - Money.GetGold()).ToDouble(), price.ToDouble() - income, price.ToDouble());
    }

    /// <summary>A purchase tells the server how much gold there is, but for what the client hasn't heard of: that would be gone with the line.</summary>
    [Theory]
    [InlineData("a mail")]
    [InlineData("the safe")]
    [InlineData("an absence")]
    public void NoPurchaseUndoesAGiftOfGold(string giver)
    {
        client.Mine(() => Money.EarnGold(new(1e6), characterUpdateCheck: true));
        game.Run(4);
        var before = Account.Has(PT_GOLD);
        Account.SafeBoxes = 1;
        if (giver == "an absence")
        {
            client.Host.SetPaused(true);
            game.Run(0.1f);
            game.Server.Host.Clock.Skip(600);
        }
        game.Server.Mischief.Delay = 9;
        client.Mine(() =>
        {
            if (giver == "an absence") client.Host.SetPaused(false);
            else if (giver == "the safe") client.Session.On_rq_city_safebox_use(1, Estates.totalincGold.ToDoubleNoScale());
            else client.Session.On_rq_mail_confirm(GoldMail(), 0);
        });
        game.Run(2.5f);
        var after = Account.Has(PT_GOLD);
        Assert.True(after > before);
        client.Mine(() => K75CityGoldUtil.Net_Rq_City_Level_Up(Estates.Cities[0], 1));
        game.Run(1);
        game.Type("drop all");
        game.Type("late 0");
        game.Until(() => !client.Session.GetLoginComplete);
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(0.5f);
        Assert.True(Money.GetValue(PT_GOLD) >= after);
    }

    /// <summary>After that the shop shows the first level, and asks about the second.</summary>
    [Fact]
    public void WhoeverMissedHowALessonWentMayBuyTheNext()
    {
        Account.Money[PT_DIAMOND] = 10_000;
        game.Server.Mischief.Delay = 9;
        client.Mine(() => client.Session.On_rq_purchase_item(Products.Medals));
        game.Run(0.5f);
        game.Type("drop all");
        game.Type("late 0");
        game.Until(() => !client.Session.GetLoginComplete);
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(0.5f);
        Assert.Equal(1, client.Mine(() => K75ShopUtil.TimesBought(Products.Medals)));
        client.Mine(() => client.Session.On_rq_purchase_item(Products.Medals));
        game.Run(0.5f);
        Assert.Equal(2, client.Mine(() => K75ShopUtil.TimesBought(Products.Medals)));
    }

    /// <summary>The new one earns next to nothing yet, and would make no more of it.</summary>
    [Fact]
    public void GoldForTheOldLifeIsntTakenIntoTheNewOne()
    {
        game.Run(4);
        client.Mine(() => client.Models.mlGame.PlayStage = 120);
        game.Server.Mischief.Delay = 1;
        client.Mine(() => client.Session.On_rq_warrior_rebirth(1, 120, doubleRebirth: false, 0, 0, 1, 1));
        Assert.False(client.Mine(() => client.Session.On_rq_mail_confirm(GoldMail(), 0)));
        game.Run(1.5f);
        Assert.Equal(1, Account.Rebirths);
        Assert.True(client.Mine(() => client.Session.On_rq_mail_confirm(GoldMail(), 0)));
    }

    [Fact]
    public void ASecondTapOpensNoEstateTwice()
    {
        client.Mine(() => Money.EarnGold(new(1e9), characterUpdateCheck: true));
        game.Server.Mischief.Delay = 1;
        client.Mine(() => K75CityGoldUtil.Net_Rq_City_Level_Up_List(Estates.Cities[4]));
        client.Mine(() => K75CityGoldUtil.Net_Rq_City_Level_Up_List(Estates.Cities[4]));
        game.Run(1.5f);
        Assert.Equal(1, Estates.Cities[4].upgradeLv);
        Assert.Single(client.Said(), "-> CITY_LEVELUP_LIST");
    }

    /// <summary>Of orders and in each market there is one at a time. Gifts and other markets have nothing to do with that.</summary>
    [Fact]
    public void OnlyTheirLikesWaitForEachOther()
    {
        const int knightTicket = 2011, honor = (int)MarketType.Honor, guild = (int)MarketType.Guild;
        game.Server.Mischief.Delay = 1;
        var session = client.Session;
        Assert.Equal([true, false, true, true], client.Mine(() => new[] { knightTicket, Products.TripleSpeed, Products.AdvertGift, Products.BoxGold }.Select(session.On_rq_purchase_item).ToArray()));
        Assert.Equal([true, false, false, false, true], client.Mine(() => new[]
        {
            session.On_rq_market_refresh(honor), session.On_rq_market_refresh_buy(honor), session.On_rq_market_buy(honor, 0, 0), session.On_rq_market_buy_list(honor),
            session.On_rq_market_refresh(guild),
        }));
        game.Run(1.5f);
        Assert.True(client.Mine(() => session.On_rq_purchase_item(knightTicket) && session.On_rq_market_buy(honor, 0, 0)));
    }

    /// <summary>Ends the server, and starts it again.</summary>
    SortedSet<string> WhatALoginAsksFor(Action? meanwhile = null)
    {
        game.Stop();
        game.Run(0.1f);
        meanwhile?.Invoke();
        client.Talk.Clear();
        game.Restart();
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(1);
        return [.. client.Said().Where(line => line.StartsWith("->", StringComparison.Ordinal))];
    }

    /// <summary>Whatever the server says frees the place: a request that waits for another answer could never be repeated.</summary>
    [Fact]
    public void EveryAnswerLetsTheNextOneGo()
    {
        game.Server.Mischief.RefuseNext = int.MaxValue;
        foreach (var sender in Senders)
        {
            Assert.True(Send(sender), $"{sender.Name} doesn't go out");
            Assert.False(Send(sender), $"{sender.Name} goes out twice");
            game.Run(0.1f);
            Assert.True(Send(sender), $"{sender.Name} waits for an answer that doesn't come");
            game.Run(0.1f);
        }
    }

    long GoldMail()
    {
        Account.Mailbox.Add(new() { Id = ++Account.LastMail, Kind = MailType.MSGTYPE_CHEST_POINT, What = (int)PT_GOLD, Amount = 1 });
        return Account.LastMail;
    }

    bool Send(MethodInfo sender) => client.Mine(() => (bool)sender.Invoke(client.Session, [.. sender.GetParameters().Select(Anything)])!);

    object? Anything(ParameterInfo parameter) => parameter.ParameterType switch
    {
        var type when type == typeof(string) => "Rowan",
        var type when type.IsArray => Array.CreateInstance(type.GetElementType()!, 0),
        var type when type.IsValueType => Activator.CreateInstance(type),
        var type when type == typeof(MyArtifact) => new MyArtifact { LevelUpCurrencyType = [PT_ARTIFACT_DOJAGI] },
        var type => Activator.CreateInstance(type),
    };
}
