/*
 * Answers the client's requests for the list of missions and for a mission's reward, and sends
 * updates when something that missions count has changed. Progress is worked out afresh each time
 * from the deeds and knights of the account; only the payment of a mission is kept here, in its
 * PaidMissions. So whoever changes a deed must store it before telling of it, or the old number
 * goes out.
 */
using Hourgate.Game;
using static Hourgate.Game.PACKET_RESULT;

namespace Hourgate.Server;

/// <summary>The missions that lead a newcomer from one room of the game to the next, and those that ask for certain knights.</summary>
sealed class MissionAnswers : Answers
{
    static IReadOnlyList<Mission_Info> Listed => CMission_Manager.Instance.GetInfoList();

    public rs_mission_list Answer(rq_mission_list _)
    {
        // One entry of three numbers for each mission, in the order of the table. The client's
        // lists run in parallel, so all must keep that order.
        var progress = Listed.Select(Progress).ToList();
        return new()
        {
            missions = [.. Listed.Select(mission => mission.Index)],
            process1 = progress.ConvertAll(done => done[0]),
            process2 = progress.ConvertAll(done => done[1]),
            process3 = progress.ConvertAll(done => done[2]),
            completed = [.. Listed.Select(mission => (sbyte)(IsPaid(mission) ? 1 : 0))],
        };
    }

    public rs_collect_mission_reward Answer(rq_collect_mission_reward request)
    {
        var mission = Listed.FirstOrDefault(mission => mission.Index == request.tableindex);
        // Paid is asked before reached and met, since a paid mission may still meet its goal. A
        // collecting step whose own numbers suffice is still refused while one of lower order is
        // unpaid.
        var result = mission == null ? eNotFound1 : IsPaid(mission) ? eAlreadyRequested : IsReached(mission) && mission.IsMet(Progress(mission)) ? eSUCCESS : eNotEnough1;
        if (result == eSUCCESS)
        {
            var currency = (CurrencyType)mission!.Reward_Param1;
            Account.PaidMissions.Add(mission.Index);
            Account.Gain(currency, mission.Reward_Param2);
            // Follows the gain, because it sends what the account holds at that moment.
            Visitor.Subject<MoneyAnswers>().Tell(currency);
        }
        return new() { result = (sbyte)result, missionIndex = request.tableindex };
    }

    internal void Tell(QuestContentsType changed) =>
        Tell(mission => changed == mission.Mission_Type_1 || changed == mission.Mission_Type_2 || changed == mission.Mission_Type_3);

    /// <summary>A knight has answered a call.</summary>
    internal void TellCall(int knight) =>
        Tell(mission => mission.Mission_Type_1 == QuestContentsType.KNIGHT && (knight == mission.Mission_Param1_1 || knight == mission.Mission_Param1_2 || knight == mission.Mission_Param1_3));

    void Tell(Predicate<Mission_Info> hasChanged)
    {
        foreach (var mission in Listed)
        {
            if (IsPaid(mission) || !hasChanged(mission)) continue;
            var progress = Progress(mission);
            Visitor.Send(new rs_mission_update { missionIndex = mission.Index, process1 = progress[0], process2 = progress[1], process3 = progress[2] });
        }
    }

    /// <summary>Who collects knights goes from step to step.</summary>
    bool IsReached(Mission_Info mission) => mission.Mission_Group != TutorialMissionType.COLLECT
        || Listed.All(other => other.Mission_Group != mission.Mission_Group || other.Mission_Order >= mission.Mission_Order || IsPaid(other));

    int[] Progress(Mission_Info mission) =>
        [Of(mission.Mission_Type_1, mission.Mission_Param1_1), Of(mission.Mission_Type_2, mission.Mission_Param1_2), Of(mission.Mission_Type_3, mission.Mission_Param1_3)];

    /// <summary>
    /// The second number matters for knights alone. One who is held but never came counts 1; one
    /// who came three times counts 3, not 4.
    /// </summary>
    int Of(QuestContentsType contents, int what)
    {
        if (contents != QuestContentsType.KNIGHT) return Visitor.Subject<Deeds>().Of(contents);
        // Soul stones may have made him.
        return Math.Max(Account.TimesCome(what), Visitor.Subject<KnightAnswers>().Has(what) ? 1 : 0);
    }

    bool IsPaid(Mission_Info mission) => Account.PaidMissions.Contains(mission.Index);
}
