namespace Hourgate.Game;

/// <summary>The days on which the player has come, and what they bring.</summary>
public sealed class K75AttendanceModel : K75Model
{
    public bool HasWelcomeBonus { get; private set; }

    public void SetReady_AttendanceData(rs_change_day notice) => NotYet(notice);
    public void Set_Receive_WelcomBonus(bool received) => HasWelcomeBonus = received;
    public void Receive_WelcomeBonus_Event(rs_set_event answer) => NotYet(answer);
    public void Receive_AttendanceDate(rs_attendance_count answer) => NotYet(answer);
    public void Receive_AttendanceData(rs_collect_attendance answer) => NotYet(answer);
}
