using Hourgate.Engine;

namespace Hourgate.Game;

// The player's name and records, his mail, and what happens on certain days.
public sealed partial class K75NetData
{
    Routine? shopRefresh;

    void HearAccount()
    {
        Hear<rs_change_nickname>(answer => Account.Net_rs_change_nickname(answer));
        Hear<rs_use_coupon>(answer => Account.Net_rs_use_coupon(answer));
        Hear<rs_review_result>(_ => Account.SetReviewState(true)); // whatever the result, he isn't asked again
        Hear<rs_accumulation_info>(answer =>
        {
            Account.Net_rs_accumulation_info(answer);
            Models.mlHeroDance.UpdateUnlockInfo(HeroDanceUnlockType.MAX_DGOD_FLOOR, answer.topdestroyfloorno);
            Models.mlStory.Update_DefaultData();
        });
        Hear<rs_push_nightblock>(answer =>
        {
            // All servers share the setting, so each may only confirm it.
            if (answer.result == 0 && answer.block == Session.WantedNightBlock) Account.Set_Mute_Push_Night(answer.block == 0);
        });

        Hear<rs_mail_list_v2>(answer => Models.mlMail.UpdateMailListV2(answer));
        Hear<rs_mail_confirm_v2>(answer => Models.mlMail.UpdateConfirmMailV2(answer));
        Hear<rs_refresh_mailbox>(_ => Models.mlMail.RefreshMailList());

        Hear<rs_attendance_count>(answer => Models.mlAttendance.Receive_AttendanceDate(answer));
        Hear<rs_collect_attendance>(answer => Models.mlAttendance.Receive_AttendanceData(answer));
        Hear<rs_event_data>(Net_rs_event_data);
        Hear<rs_set_event>(Net_rs_set_event);
    }

    void Net_rs_event_data(rs_event_data answer)
    {
        // With these the shop's products change. All players hear of them together, so each asks at a time of his own.
        if (shopRefresh is not { IsDone: false } && answer.types.Exists(type => (EventType)type is EventType.DIAMOND or EventType.PACKAGE or EventType.WEEKEND3X))
            shopRefresh = After(5 + 55 * Host.Random.NextSingle(), () => Session.On_rq_shop_data_update(ShopPurchaseType.NONE));
        Models.mlEvent.OnResponseEventData(answer);
    }

    void Net_rs_set_event(rs_set_event answer)
    {
        // The mask has all that was ever done, so the last is the one that is meant.
        if (Has(TutorialProgressChecker.WELCOME_STORY_COMPLETE)) Models.mlStory.Receive_WelcomeStoryGuide(answer);
        else if (Has(TutorialProgressChecker.WELCOME_BONUS_COMPLETE)) Models.mlAttendance.Receive_WelcomeBonus_Event(answer);
        else if (Has(TutorialProgressChecker.BASIC_TUTORIAL_COMPLETE) && answer.result == 1)
            Toast("우편으로 튜토리얼 보상이 지급 되었습니다");

        bool Has(TutorialProgressChecker done) => (answer.eventMask >> (int)done & 1) != 0;
    }
}
