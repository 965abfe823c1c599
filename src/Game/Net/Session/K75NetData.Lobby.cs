using Hourgate.Engine;

namespace Hourgate.Game;

// How far the player has come, what went on while he was away, and his rebirths.
public sealed partial class K75NetData
{
    void HearLobby()
    {
        Hear<rs_lobby_info>(Net_rs_lobby_info);
        Hear<rs_offline_reward>(answer => Journey.Net_rs_Offline_reward(answer));
        Hear<rs_offline_status_info>(answer => Journey.Net_rs_offline_status_info(answer));
        Hear<rs_warrior_rebirth>(Net_rs_warrior_rebirth);
        Hear<rs_change_day>(Net_rs_change_day);
        Hear<rs_dailyevent_rebirthcount>(answer => Models.mlEvent.SetRebirthEventCompletedCount(answer.rebirthcount));
        Hear<rs_noneguild_weeklyscore>(answer => Guild.NonGuildWeeklyRebirthPoint(answer));

        Hear<rs_quest_list>(answer => Models.mlQuest.OnResponseQuestList(answer));
        Hear<rs_quest_update>(answer => Models.mlQuest.OnResponseQuestUpdate(answer));
        Hear<rs_quest_reward>(answer => Models.mlQuest.OnResponseQuestReward(answer));
        Hear<rs_mission_list>(answer => Models.mlTutorialMission.OnResponseTutorialMissionList(answer));
        Hear<rs_mission_update>(answer => Models.mlTutorialMission.OnResponseTutorialMissionUpdate(answer));
        Hear<rs_collect_mission_reward>(answer => Models.mlTutorialMission.OnResponseTutorialMissionReward(answer));
    }

    void Net_rs_lobby_info(rs_lobby_info answer)
    {
        Journey.Net_rs_lobby_info(answer);
        Journey.SetHeroLevel(answer.warriorlevel);
        Journey.SetDungeonLevel(answer.dungeonlevel);
        Journey.SetDGodLevel(answer.dgodlevel);
        Characters.SetSelectGod(answer.godselect);
        Models.mlEvent.SetRebirthEventCompletedCount(answer.dailyevent_rebirthcount);
        Models.mlTutorial.SetTutorialProgress(answer.tutorialindex);
        (Guild.MyWeeklyRebirthPoint, Guild.MyTotalRebirthPoint) = (answer.weeklyrebirthpoint, answer.totalrebirthpoint);
        Models.mlEvent.SetRepeat_Bonus(answer.repeat_bonus);
    }

    /// <summary>All that gold has bought in the last life goes. What it has earned besides stays.</summary>
    void Net_rs_warrior_rebirth(rs_warrior_rebirth answer)
    {
        if (!PacketResults.Succeeds(answer.result)) return;
        // Found out before the estates close.
        Estates.preserveGoldLevelIndex = K75PAM.Instant.RebirthPreserverGoldLevel > 0 ? Estates.GetRebirthPreserveGoldLevelIndex() : 0;
        Journey.Net_rs_warrior_rebirth(answer);
        foreach (var (type, amount) in answer.currencytype.Zip(answer.currencyamount)) Money.SetValue((CurrencyType)type, amount, permitSetGold: false);
        ReferenceManager.Instant.ResetDropValue.Call(this);
        Characters.ResetKinghtByRebirth();
        Characters.SetSelectGod(answer.godselect);
        Estates.ResetCityByRebirth();
        Models.mlEvent.SetRebirthEventCompletedCount(answer.dailyevent_rebirthcount);
        Models.mlStory.Update_DefaultData();
        Models.mlEvent.SetRepeat_Bonus(answer.repeat_bonus);
        // The battle on the road ends with the old life. Others have nothing to do with it.
        if (Journey.IsOnRoad && MBattleScene.Instant.OrNone() is { } road) road.ProcRebirth();
        else Journey.RebirthPlayStage();
        ReferenceManager.Instant.HeroRebirth.Call(this, answer);
        if (Estates.FindK75CityGoldDataByIndex(Estates.preserveGoldLevelIndex) is { } last) OpenAgain(last);
        AskAboutGuild();
    }

    /// <summary>What its members win in rebirths raises the guild, and then the hero learns a dance.</summary>
    static void AskAboutGuild()
    {
        if (Guild.IsMyUserInGuild) Session.On_rq_guild_info(Guild.MyGuildSerial);
    }

    /// <summary>Gives what the estates up to one cost, and opens them.</summary>
    void OpenAgain(K75CityGoldData last)
    {
        // A little more: gold must exceed a price.
        Money.SetGold(Estates.GetRebirthPreserveGold(last.tableIndex) * 1.001, permitSetGold: true);
        if (K75PAM.Instant.RebirthPreserverGoldLevelOpen) K75CityGoldUtil.Net_Rq_City_Level_Up_List(last);
    }

    void Net_rs_change_day(rs_change_day _)
    {
        Session.On_rq_lobby_info();
        Models.mlEvent.SetRebirthEventCompletedCount(0);
        Models.mlAttendance.SetReady_AttendanceData();
        Session.On_rq_dailyevent_rebirthcount();
        Models.mlEvent.RequestEventData();
        Dungeons.RequestEchoes();
        AskAboutGuild();
    }
}
