/*
 * Gives requests about the account, mail, attendance and events a method each that fills in the
 * message and hands it on. Those whose caller must know whether they went out go through Buy,
 * where false means that nothing was sent; the rest go through Ask.
 */
namespace Hourgate.Game;

// The player's name and records, his mail, and what happens on certain days.
public sealed partial class NetworkSession
{
    public bool On_rq_change_nickname(string name) => Buy(new rq_change_nickname { nickname = name });
    public bool On_rq_review_result() => Buy(new rq_review_result());
    public void On_rq_accumulation_info() => Ask(new rq_accumulation_info());
    public void On_rq_tutorial_number(int index, int set) => Ask(new rq_tutorial_number { index = index, set = (sbyte)set });
    public bool On_rq_use_coupon(string code) => Buy(new rq_use_coupon { couponcode = code });

    public void On_rq_mail_list(long lastId = 0) => Ask(new rq_mail_list_v2 { lastmsgid = lastId });
    /// <summary>
    /// Confirmations of different mails share Place.Mails instead of having a place for each id, so
    /// a second one is dropped while the first holds it.
    /// </summary>
    public bool On_rq_mail_confirm(long id, int param) => Buy(new rq_mail_confirm_v2 { msgid = id, param = param }, Place.Mails);

    public void On_rq_Attendance_Count() => Ask(new rq_attendance_count());
    public bool On_rq_collect_attendance() => Buy(new rq_collect_attendance());
    public void On_rq_event_data() => Ask(new rq_event_data());
    public void On_rq_event_status() => Ask(new rq_event_status());
    public bool On_rq_set_event(TutorialProgressChecker done) => Buy(new rq_set_event { eventId = (int)done });
}
