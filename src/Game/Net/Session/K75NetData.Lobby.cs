namespace Hourgate.Game;

// How far the player has come, what went on while he was away, and his rebirths.
public sealed partial class K75NetData
{
    partial void HearLobby()
    {
        Hear<rs_lobby_info>(Net_rs_lobby_info);
        Hear<rs_login_complete>(_ => Session.On_rq_offline_reward());
        Hear<rs_offline_reward>(answer => Models.mlGame.Net_rs_Offline_reward(answer));
        Hear<rs_offline_status_info>(answer => Models.mlGame.Net_rs_offline_status_info(answer));
        Hear<rs_change_day>(Net_rs_change_day);
        Hear<rs_dailyevent_rebirthcount>(answer => Models.mlEvent.SetRebirthEventCompletedCount(answer.rebirthcount));
        Hear<rs_noneguild_weeklyscore>(answer => Models.mlGuild.NonGuildWeeklyRebirthPoint(answer));

        Hear<rs_quest_list>(answer => Models.mlQuest.OnResponseQuestList(answer));
        Hear<rs_quest_update>(answer => Models.mlQuest.OnResponseQuestUpdate(answer));
        Hear<rs_quest_reward>(answer => Models.mlQuest.OnResponseQuestReward(answer));
        Hear<rs_mission_list>(answer => Models.mlTutorialMission.OnResponseTutorialMissionList(answer));
        Hear<rs_mission_update>(answer => Models.mlTutorialMission.OnResponseTutorialMissionUpdate(answer));
        Hear<rs_collect_mission_reward>(answer => Models.mlTutorialMission.OnResponseTutorialMissionReward(answer));
    }

    void Net_rs_lobby_info(rs_lobby_info answer)
    {
        Models.mlGame.Net_rs_lobby_info(answer);
        Models.mlGame.SetHeroLevel(answer.warriorlevel);
        Models.mlGame.SetDungeonLevel(answer.dungeonlevel);
        Models.mlGame.SetDGodLevel(answer.dgodlevel);
        Models.mlEvent.SetRebirthEventCompletedCount(answer.dailyevent_rebirthcount);
        Models.mlTutorial.SetTutorialProgress(answer);
        (Models.mlGuild.MyWeeklyRebirthPoint, Models.mlGuild.MyTotalRebirthPoint) = (answer.weeklyrebirthpoint, answer.totalrebirthpoint);
        Models.mlEvent.SetRepeat_Bonus(answer.repeat_bonus);
    }

    void Net_rs_change_day(rs_change_day notice)
    {
        Session.On_rq_lobby_info();
        Models.mlEvent.SetRebirthEventCompletedCount(0);
        Models.mlAttendance.SetReady_AttendanceData(notice);
        Session.On_rq_dailyevent_rebirthcount();
        Models.mlEvent.RequestEventData(notice);
    }
}
