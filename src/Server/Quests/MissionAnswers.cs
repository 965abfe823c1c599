using Hourgate.Game;
using static Hourgate.Game.PACKET_RESULT;

namespace Hourgate.Server;

/// <summary>The missions that lead a newcomer from one room of the game to the next.</summary>
sealed class MissionAnswers : Answers
{
    /// <summary>Those of collecting events wait for an event.</summary>
    static IEnumerable<Mission_Info> Listed =>
        CMission_Manager.Instance.GetInfoList().Where(mission => mission.Mission_Group is TutorialMissionType.BASIC or TutorialMissionType.ADVANCED);

    public rs_mission_list Answer(rq_mission_list _) => new()
    {
        missions = [.. Listed.Select(mission => mission.Index)],
        process1 = [.. Listed.Select(mission => Of(mission.Mission_Type_1))],
        process2 = [.. Listed.Select(mission => Of(mission.Mission_Type_2))],
        process3 = [.. Listed.Select(mission => Of(mission.Mission_Type_3))],
        completed = [.. Listed.Select(mission => (sbyte)(IsPaid(mission) ? 1 : 0))],
    };

    public rs_collect_mission_reward Answer(rq_collect_mission_reward request)
    {
        var mission = Listed.FirstOrDefault(mission => mission.Index == request.tableindex);
        var result = mission == null ? eNotFound1 : IsPaid(mission) ? eAlreadyRequested : mission.IsMet(Progress(mission)) ? eSUCCESS : eNotEnough1;
        if (result == eSUCCESS)
        {
            var currency = (CurrencyType)mission!.Reward_Param1;
            Account.PaidMissions.Add(mission.Index);
            Account.Gain(currency, mission.Reward_Param2);
            Visitor.Subject<MoneyAnswers>().Tell(currency);
        }
        return new() { result = (sbyte)result, missionIndex = request.tableindex };
    }

    internal void Tell(QuestContentsType changed)
    {
        foreach (var mission in Listed)
        {
            if (IsPaid(mission) || changed != mission.Mission_Type_1 && changed != mission.Mission_Type_2 && changed != mission.Mission_Type_3) continue;
            var progress = Progress(mission);
            Visitor.Send(new rs_mission_update { missionIndex = mission.Index, process1 = progress[0], process2 = progress[1], process3 = progress[2] });
        }
    }

    int[] Progress(Mission_Info mission) => [Of(mission.Mission_Type_1), Of(mission.Mission_Type_2), Of(mission.Mission_Type_3)];
    int Of(QuestContentsType contents) => Visitor.Subject<Deeds>().Of(contents);
    bool IsPaid(Mission_Info mission) => Account.PaidMissions.Contains(mission.Index);
}
