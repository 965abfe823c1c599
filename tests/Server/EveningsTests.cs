/*
 * Plays fourteen evenings against the server at shifting times and counts what it grants. One
 * client asks each evening for the free summon and for the reward of the duel quest, and on
 * evenings 6 and 13 for the highest duel prize; the answers are collected as they arrive and
 * counted at the end.
 */
using Hourgate.Game;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

public sealed class EveningsTests : OnlineTest
{
    /// <summary>Once a day, but now a little earlier, now a little later.</summary>
    [Fact]
    public void WhoNeverComesAtTheSameMinuteMissesNothing()
    {
        const int evenings = 14, hour = 3600;
        int[] minutes = [0, -20, 20, -10];
        var client = game.Join().Login();
        var monday = Weeks.End(game.Server.Week);
        var (summons, quests, prizes) = (client.Collect<rs_summon_buy>(), client.Collect<rs_quest_reward>(), client.Collect<rs_pvp_achievement_reward>());
        var free = CSummonData_Manager.Instance.GetInfoList().First(row => row.IsFreeAtTimes).Index;
        var duels = CQuestData_Manager.Instance.GetInfoList().First(row => row is { QuestType: QuestKindType.DAILY, QuestContents: QuestContentsType.DUEL }).Index;
        var last = CPvpAchieveData_Manager.Instance.GetInfoList().MaxBy(row => row.AchieveCount)!.Index;
        for (var evening = 0; evening < evenings; evening++)
        {
            // The times are 20:00 plus 0, -20, 20 and -10 minutes in turn, so the second evening
            // comes 23 h 40 min after the first and a wait of 24 full hours would refuse it. Skip
            // takes a distance, hence the subtraction.
            game.Skip(monday + (24 * evening + 20) * hour + 60 * minutes[evening % minutes.Length] - game.Server.Now);
            Ask(session => session.On_rq_summon_buy(free));
            // TrueForAll is true for an empty list, so the first duel starts; the loop ends once a
            // start is refused.
            for (var starts = client.Collect<rs_pvp_battle_start>(); starts.TrueForAll(start => start.result == 0);)
            {
                Ask(session => session.On_rq_pvp_battle_start());
                Ask(session => session.On_rq_pvp_battle_end(isWin: false, starts[^1].opponentid));
            }
            Ask(session => session.On_rq_quest_reward(duels));
            if (evening % 7 == 6) Ask(session => session.On_rq_pvp_achievement_reward(last));
        }
        Assert.Equal((evenings, evenings, evenings / 7), (summons.Count(one => one.result == 0), quests.Count(one => one.result == 0), prizes.Count(one => one.result == 0)));

        void Ask(Action<NetworkSession> request)
        {
            request(client.Session);
            game.Run(0.1f);
        }
    }
}
