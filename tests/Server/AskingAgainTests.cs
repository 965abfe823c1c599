/*
 * Asks for one list after another of those that a login brings, and checks that the repeated
 * answer leaves the client as it was. The constructor first puts things into the server's account
 * and logs in again, so that the lists have something in them. Each case then compares belongings,
 * gold and the mission party from before and after the answer.
 */
using Hourgate.Game;
using Hourgate.Tests.Journeys;
using Xunit;

namespace Hourgate.Tests.Server;

/// <summary>What a login tells can be asked for at any time.</summary>
public sealed class AskingAgainTests : OnlineTest
{
    OnlineClient client;

    public AskingAgainTests()
    {
        client = game.Join().Login();
        Account.Equipment.Add(100_010);
        Account.Artifacts.Add(CArtifactItem_Manager.Instance.GetInfoList()[0].Index);
        Account.Estates[2] = 7;
        Account.MissionParties.Slots[1].AddRange(Account.RoadParties.Slots[0].Take(2));
        // The new login brings the client what was added above, without which the comparison would
        // be of poorer lists.
        client = game.Return(client);
    }

    /// <summary>
    /// The key is the name of the answer as the client's talk records it, not that of the request.
    /// </summary>
    public static TheoryData<string, Action<NetworkSession>> Lists => new()
    {
        { "EQUIPMENT_LIST", session => session.On_rq_equipment_list() },
        { "ARTIFACT_LIST", session => session.On_rq_artifact_list() },
        { "SECRETFILE_LIST", session => session.On_rq_secretfile_list() },
        { "CHAR_LIST", session => session.On_rq_char_list() },
        { "KNIGHT_PARTY", session => session.On_rq_knight_party() },
        { "MONEY_PROPERTY", session => session.On_rq_money_property() },
        { "CITY_PROPERTY", session => session.On_rq_city_property() },
        { "STAGE_NO", session => session.On_rq_stage_array([1]) },
        { "EVENT_STATUS", session => session.On_rq_event_status() },
        { "GUILD_MEMBER_SCORES", session => session.On_rq_guild_member_scores() },
        { "ENTER_FOREGROUND", session => session.On_rq_enter_foreground() },
    };

    [Theory]
    [MemberData(nameof(Lists), DisableDiscoveryEnumeration = true)]
    public void AListThatIsAskedForAgainChangesNothing(string answer, Action<NetworkSession> ask)
    {
        // An answer that put the server's gold in place of the client's would lose these 1234.
        client.Mine(() => client.Models.mlMoney.EarnGold(new(1234), characterUpdateCheck: true)); // of which the server hasn't heard
        var (belongings, gold) = (Belongings.Of(client), client.Models.mlMoney.GetGold());
        var missions = client.Models.mlSpecialMission.GetParty().Count;
        // Otherwise an answer from the login could pass for the one that is awaited here.
        client.Talk.Clear();
        client.Mine(() => ask(client.Session));
        game.Run(0.1f);
        Assert.Contains($"<- {answer}", client.Said());
        Belongings.AssertSame(belongings, Belongings.Of(client), answer);
        Assert.Equal((gold, missions), (client.Models.mlMoney.GetGold(), client.Models.mlSpecialMission.GetParty().Count));
    }
}
