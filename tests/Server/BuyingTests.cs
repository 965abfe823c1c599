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
    [InlineData(1)]
    [InlineData(2)]
    public void LevelsWhoseAnswerIsLostCostWhatTheyCost(int purchases)
    {
        client.Mine(() => Money.EarnGold(new(1e9), characterUpdateCheck: true));
        game.Run(4);
        var (estate, before) = (Estates.Cities[0], Money.GetGold());
        var price = client.Mine(() => K75CityGoldUtil.GetGoldByLevelUpCount(estate, 20));
        game.Server.Mischief.Delay = 9;
        client.Mine(() => K75CityGoldUtil.Net_Rq_City_Level_Up(estate, 20));
        game.Run(2.5f);
        // Another one names the gold that is left.
        if (purchases > 1) client.Mine(() => K75CityGoldUtil.Net_Rq_City_Level_Up_List(Estates.Cities[2]));
        if (purchases > 1) price += Estates.Cities[1].needLevelUp + Estates.Cities[2].needLevelUp;
        game.Run(5.5f);
        game.Type("drop all");
        game.Type("late 0");
        game.Until(() => !client.Session.GetLoginComplete);
        game.Until(() => client.Session.GetLoginComplete);
        game.Run(0.5f);
        Assert.Equal((21, purchases > 1 ? 1 : 0), (estate.upgradeLv, Estates.Cities[2].upgradeLv));
        var income = client.Mine(() => Estates.totalincGold).ToDouble() * 10;
        Assert.InRange((before - Money.GetGold()).ToDouble(), price.ToDouble() - income, price.ToDouble());
    }

    /// <summary>A purchase tells the server of all the gold there is, but for what the client hasn't heard of.</summary>
    [Fact]
    public void LevelsWaitForTheGoldOutOfAMail()
    {
        client.Mine(() => Money.EarnGold(new(1e6), characterUpdateCheck: true));
        game.Run(4);
        game.Server.Mischief.Delay = 3;
        client.Mine(() => client.Session.On_rq_mail_confirm(1, 0));
        client.Mine(() => K75CityGoldUtil.Net_Rq_City_Level_Up(Estates.Cities[0], 1));
        game.Run(1);
        Assert.Equal(1, Account.EstateLevel(1));
        game.Run(3);
        client.Mine(() => K75CityGoldUtil.Net_Rq_City_Level_Up(Estates.Cities[0], 1));
        game.Run(4);
        Assert.Equal(2, Account.EstateLevel(1));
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
