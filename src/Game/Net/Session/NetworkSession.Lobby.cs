namespace Hourgate.Game;

// How the player gets on: stages, speed, quests, and what goes on while he is away.
public sealed partial class NetworkSession
{
    public void On_rq_lobby_info() => Ask(new rq_lobby_info());

    /// <summary>Asks what the last absence has brought. Nothing keeps that back: who has gone again meanwhile has two to ask for.</summary>
    public void On_rq_offline_reward()
    {
        var request = new rq_offline_reward();
        Note(request, Place.Absence);
        AskNow(request);
    }

    public void On_rq_offline_status_info() => AskNow(new rq_offline_status_info());

    /// <summary>Tells how many seconds double, triple and fivefold speed will last.</summary>
    public void On_rq_speed_remaintime(List<float> remaintime) => Ask(new rq_speed_remaintime { remaintime = remaintime });

    public void On_rq_stage_no(int stageNum) => AskNow(new rq_stage_no { stageno = stageNum });
    public void On_rq_stage_array(List<int> stageNums) => AskNow(new rq_stage_no_list { stageno = stageNums });

    public bool On_rq_warrior_rebirth(
        int currentHeroLevel, int currentStageNo, bool doubleRebirth, int doubleRebirthRequireCurrency, int godSelect, double medalBuffPercent, double coreBuffPercent) =>
        Buy(
            new rq_warrior_rebirth
            {
                curlevel = currentHeroLevel, stageno = currentStageNo, doublerebirth = Flag(doubleRebirth),
                doublerebirthrequirecurrency = doubleRebirthRequireCurrency, godselect = (sbyte)godSelect,
                corebuffpercent = (float)coreBuffPercent, medalbuffpercent = (float)medalBuffPercent,
            },
            Place.Rebirth);

    /// <summary>Asks for quests of one type, or for all with -1.</summary>
    public void On_rq_quest_list(int questtype) => Ask(new rq_quest_list { questtype = (sbyte)questtype });
    public bool On_rq_quest_reward(int tableindex) => Buy(new rq_quest_reward { tableindex = tableindex });
    public void On_rq_mission_list() => Ask(new rq_mission_list());
    public bool On_rq_collect_mission_reward(int tableindex) => Buy(new rq_collect_mission_reward { tableindex = tableindex });
    public void On_rq_noneguild_weeklyscore() => Ask(new rq_noneguild_weeklyscore());
    public void On_rq_dance_status(int index, bool hasEnded) => AskNow(new rq_dance_status { index = index, status = Flag(hasEnded) });
    public void On_rq_dailyevent_rebirthcount() => AskNow(new rq_dailyevent_rebirthcount());
}
