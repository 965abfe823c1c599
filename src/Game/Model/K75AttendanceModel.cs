namespace Hourgate.Game;

/// <summary>The days on which the player has come, and what they bring.</summary>
public sealed class K75AttendanceModel : K75Model
{
    public bool HasWelcomeBonus { get; private set; }

    public void SetReady_AttendanceData(rs_change_day notice) => NotYet(notice);
    public void Set_Receive_WelcomBonus(bool received) => HasWelcomeBonus = received;
}
