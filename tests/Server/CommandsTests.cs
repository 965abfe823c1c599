/*
 * Types commands at the server's console and checks both the line it replies with and what the
 * connected clients then hear. Where players matter they join first, since a command names them by
 * number or as "all"; the senseless commands are typed with nobody there.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Server;

public sealed class CommandsTests : OnlineTest
{
    [Fact]
    public void AnyMessageCanBeWrittenByHand()
    {
        var (first, second) = (game.Join().Login(), game.Join().Login());
        var (heard, said) = (first.Collect<rs_money_property>(), second.Collect<rs_messagebox>());

        Assert.Equal("Done: Guest 1001.", game.Type("push 1001 rs_money_property type=1,2 property=0.5,1e300"));
        Assert.Equal("Done: Guest 1001, Guest 1002.", game.Type("push all rs_messagebox message=\"well met\" type=1"));
        game.Run(0.1f);
        Assert.Equal([0.5, 1e300], Assert.Single(heard).property);
        Assert.Equal([(1, "well met")], said.Select(message => (message.type, message.message)));
    }

    [Theory]
    [InlineData("dance", "There is no \"dance\"")]
    [InlineData("push all rs_mony_property", "did you mean \"rs_money_property\"?")]
    [InlineData("push all rs_money_property gold=1", "has no \"gold\", but type, property")]
    [InlineData("push all rs_welcome key=1", "Expected 2 values")]
    [InlineData("push all rs_force_disconnect reason=old", "'old'")]
    [InlineData("drop 7", "There is no player \"7\"")]
    [InlineData("players", "nobody")]
    public void WhatMakesNoSenseIsSaid(string line, string answer) => Assert.Contains(answer, game.Type(line));

    [Fact]
    public void LateAnswersComeInOrder()
    {
        var client = game.Join().Login();
        game.Type("late 0.5");
        client.Session.On_rq_currency_data(CurrencyType.PT_GOLD);
        game.Run(0.3f);
        // The first answer is still due at 0.5 seconds. The next request could now be answered at
        // once, but must not overtake it: at 0.4 seconds neither has come, at 0.6 both have, in
        // the order asked.
        game.Type("late 0");
        client.Talk.Clear();
        client.Session.On_rq_quest_list(2);
        game.Run(0.1f);
        Assert.Equal(["-> QUEST_LIST"], client.Said());
        game.Run(0.2f);
        Assert.Equal(["-> QUEST_LIST", "<- CURRENCY_DATA", "<- QUEST_LIST"], client.Said());
    }
}
