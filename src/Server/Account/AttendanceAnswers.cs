using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    /// <summary>On how many days the player has taken the day's gift.</summary>
    public int DaysAttended { get; set; }
}

/// <summary>A gift for each day on which the player comes: the newcomers' calendar first, then the other one, over and over.</summary>
sealed class AttendanceAnswers : Answers
{
    bool IsNewDay => !Account.DaysPlayed.Peek(Server.Today).HasAttended;

    public rs_attendance_count Answer(rq_attendance_count _)
    {
        var (calendar, day) = Day(Account.DaysAttended + (IsNewDay ? 1 : 0));
        return new() { attendanceType = (int)calendar, attendanceCount = day, newDay = (sbyte)(IsNewDay ? 1 : 0) };
    }

    public rs_collect_attendance Answer(rq_collect_attendance _)
    {
        if (!IsNewDay) return new() { result = (sbyte)PACKET_RESULT.eAlreadyRequested };
        Account.DaysPlayed.Open(Server.Today).HasAttended = true;
        Account.DaysAttended++;
        var (calendar, day) = Day(Account.DaysAttended);
        var gift = CAttendance_Manager.Instance.GetInfoList().First(row => row.EventType == calendar && row.AttendanceData == day);
        var (mail, message) = (Visitor.Subject<MailAnswers>(), $"mail.day//{day}");
        if (gift.Rewardtype == AttendanceRewardType.MONEY) mail.Post(MailType.MSGTYPE_PROPERTY, (int)gift.MoneyCurrencyType, gift.Amount, message);
        else mail.Post(gift.Rewardtype - AttendanceRewardType.GACHA_HERO + MailType.MSGTYPE_SUMMON_EQUIPMENT, gift.ExtraTableIndex, gift.Amount, message);
        return new();
    }

    /// <summary>Where a day on which the player comes stands in the calendars.</summary>
    static (AttendanceEventType Calendar, int Day) Day(int number)
    {
        var welcome = Length(AttendanceEventType.WELCOME);
        return number <= welcome ? (AttendanceEventType.WELCOME, number) : (AttendanceEventType.NORMAL, (number - welcome - 1) % Length(AttendanceEventType.NORMAL) + 1);

        static int Length(AttendanceEventType calendar) => CAttendance_Manager.Instance.GetInfoList().Count(row => row.EventType == calendar);
    }
}
