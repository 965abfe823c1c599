/*
 * Checks that a refused request does no harm: the client keeps what it knew, asks again later, and
 * receives the refusal in the answer that belongs to its request. The first two tests let the
 * server refuse a given number of requests with the "refuse" command, while the last walks through
 * the message kinds without any client.
 */
using Hourgate.Game;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

public sealed class RefusalTests : OnlineTest
{
    /// <summary>Answers without a place for a reason would be believed, whatever is in them.</summary>
    [Fact]
    public void ARefusalChangesNothingThatTheClientKnows()
    {
        var client = game.Join().Login();
        (Account.HeroLevel, Account.TowerFloor) = (31, 7);
        // A tuple of plain numbers, so the later comparison is by value and covers all four
        // answers at once.
        var known = AfterAsking();
        Assert.Equal((31, 7), (known.Hero, known.Floor));
        game.Type("refuse 9");
        Assert.Equal(known, AfterAsking());

        (int Hero, int Floor, int Events, int Keys) AfterAsking()
        {
            client.Session.On_rq_lobby_info();
            client.Session.On_rq_dgod_info();
            client.Mine(client.Models.mlEvent.RequestEventData);
            client.Session.On_rq_currency_data(CurrencyType.PT_CHEST_KEY_TIME);
            game.Run(0.1f);
            var models = client.Models;
            return (models.mlGame.HeroLevel, models.mlDGodModel.CurrFloor!.floorNum, Enum.GetValues<EventType>().Sum(type => models.mlEvent.GetEventDataList(type).Count()), models.mlChestModel.ChestRemainCount);
        }
    }

    /// <summary>A question that is refused is asked again after a while.</summary>
    [Fact]
    public void WhatWasRefusedOnceIsAskedForAgain()
    {
        var client = game.Join().Login();
        // Empties the chest in the client's model alone; it can fill up again only by a new
        // answer.
        client.Mine(() => client.Models.mlChestModel.Net_rs_currency_data(new() { type = [(sbyte)CurrencyType.PT_CHEST_KEY_TIME], propertyAmount = [0], remainTime = [0], remainBuyCount = [0] }));
        game.Type("refuse 1");
        client.EnterLobby();
        // Long enough for the refused question to be repeated.
        game.Run(12);
        Assert.Equal(K75ChestModel.TotalCount, client.Models.mlChestModel.ChestRemainCount);
    }

    /// <summary>A refusal that another message carries, or none, leaves its client waiting.</summary>
    [Fact]
    public void EachRequestIsRefusedByItsOwnAnswer()
    {
        // Only answers with a result field can carry a refusal. A request RQ_X is checked if RS_X
        // is among them.
        var names = MessageKind.All.Where(static kind => kind.Type.GetField("result") != null).Select(static kind => kind.Name).ToHashSet();
        foreach (var request in MessageKind.All.Where(kind => kind.Name.StartsWith("RQ_", StringComparison.Ordinal) && names.Contains("RS_" + kind.Name[3..])))
        {
            var answer = Refusal.Of(request.Make(), PACKET_RESULT.eServerError).GetType().Name;
            // Compared by prefix and without regard to case, so an answer whose name goes on after
            // the request's still passes.
            Assert.True(answer.StartsWith("rs_" + request.Type.Name[3..], StringComparison.OrdinalIgnoreCase),
                $"{request.Type.Name} is refused by {answer}: rs_{request.Type.Name[3..]} needs the number {request.Opcode + 1:X4}");
        }
    }
}
