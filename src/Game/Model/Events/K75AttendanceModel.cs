using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The days on which the player has come, and what they bring; and the pack that welcomes a newcomer.</summary>
public sealed class K75AttendanceModel : K75Model
{
    /// <summary>So long after a new day, or after the player has come, its gift is asked for at the latest.</summary>
    const float LongestWait = 5;

    /// <summary>From this stage on newcomers are shown their calendar. Before it they are busy finding out what goes on here.</summary>
    const int FirstStage = 5;

    /// <summary>Seconds for which nothing else must have wanted the player. A tap that was meant for what has just gone would close the calendar unseen.</summary>
    const float Calm = 2;

    float calm;
    float? waited; // seconds, while there is something to ask for
    bool mayOpen;
    bool isDue, hasNews; // the calendar opens as soon as the player has a moment; then the forum may call
    DateTime openedOn;

    /// <summary>Today's gift was taken, or refused.</summary>
    public readonly Handlers Update_AttendanceData_Event = new(), Update_AttendanceData_Fail_Event = new();
    public readonly Handlers Receive_WelcomeBonus_Success_Event = new(), Receive_WelcomeBonus_Fail_Event = new();

    /// <summary>The calendar that the player is in, and its days.</summary>
    public AttendanceEventType kAttendanceType { get; private set; }
    public IReadOnlyList<BS_BASE_ATTENDANCE> kDataList { get; private set; } = [];

    /// <summary>The popup that shows it; none until the server has told.</summary>
    public UI_TYPE Calendar => kAttendanceType switch
    {
        AttendanceEventType.WELCOME => UI_TYPE.UI_POPUP_WELCOME_ATTENDANCE,
        AttendanceEventType.NORMAL => UI_TYPE.UI_ATTENDANCE_POPUP,
        _ => UI_TYPE.None,
    };

    /// <summary>How many of these days the player has had the gift of.</summary>
    public int kAttenDanceDate { get; private set; }

    /// <summary>Whether today's is among them.</summary>
    public bool kIsAttendance { get; private set; }

    public bool kIsReceived_WelcomPack { get; private set; }

    /// <summary>Asks soon whether there is a gift, since a new day has begun.</summary>
    public void SetReady_AttendanceData() => (waited, openedOn) = (0, default);

    /// <summary>A gift may have been given though its answer was lost with the line, or a new day begun without a word.</summary>
    public override void Initialize() => Session.ReConnectDel.Add(Ask);

    public override void ChangeScene(SceneType scene)
    {
        isDue = false;
        if (scene == SceneType.LobbyScene) SetReady_AttendanceData();
    }

    public override void OnApplicationPause(bool paused)
    {
        if (AGSceneManager.Instant.CurrScene == SceneType.LobbyScene) waited = 0;
    }

    public override void UpdateFrame(float elapsed)
    {
        calm = (isDue || hasNews) && HasTime() ? calm + elapsed : 0;
        if (calm >= Calm) Open();
        if (waited is not { } time) return;
        // In the second half of each second, and never over a purchase in the store.
        if (time % 1 >= 0.5f && !Session.GetIsIAPurchasing)
        {
            waited = null;
            Ask();
        }
        else waited = time + elapsed <= LongestWait ? time + elapsed : null;
    }

    public void Receive_AttendanceDate(rs_attendance_count answer)
    {
        kAttendanceType = (AttendanceEventType)answer.attendanceType;
        kDataList = [.. CAttendance_Manager.Instance.GetInfoList().Where(day => day.EventType == kAttendanceType)];
        // A new day has begun at the server, whatever the date is here.
        if (kIsAttendance && answer.newDay != 0) openedOn = default;
        kIsAttendance = answer.newDay == 0;
        kAttenDanceDate = Math.Clamp(kIsAttendance ? answer.attendanceCount : answer.attendanceCount - 1, 0, kDataList.Count);
        // Whoever has closed it today isn't asked again each time he comes back to the window.
        isDue |= mayOpen && !kIsAttendance && openedOn != Host.Current.Clock.Now.Date;
        hasNews |= mayOpen;
        mayOpen = false;
    }

    public void Receive_AttendanceData(rs_collect_attendance answer)
    {
        if (answer.result != 0)
        {
            Update_AttendanceData_Fail_Event.Call(this);
            return;
        }
        if (!kIsAttendance) kAttenDanceDate = Math.Min(kAttenDanceDate + 1, kDataList.Count);
        kIsAttendance = true;
        isDue = false;
        Update_AttendanceData_Event.Call(this);
    }

    public void Set_Receive_WelcomBonus(bool received) => kIsReceived_WelcomPack = received;

    public void Receive_WelcomeBonus_Event(rs_set_event answer)
    {
        Popups.RequestClosePopUpUI(UI_TYPE.UI_POPUP_WELCOME_PACK, closeImmediately: true);
        if (answer.result == 1)
        {
            kIsReceived_WelcomPack = true;
            Popups.AddMsgBoxOk(null, K75Text.Get("216003"), K75Text.Get("216004"), playEndAnimation: false);
            Receive_WelcomeBonus_Success_Event.Call(this);
        }
        else
        {
            Toast("216005");
            Receive_WelcomeBonus_Fail_Event.Call(this);
        }
    }

    /// <summary>Whether nothing else wants the player's attention, and he has seen some of the battle.</summary>
    static bool HasTime() => Journey is { IsOnRoad: true } game && (game.HeroLevel > 1 || game.PlayStage >= FirstStage) && !TutorialManagerEx.IsTutorialActive && Popups.IsCalm;

    void Ask()
    {
        mayOpen = true;
        Session.On_rq_Attendance_Count();
    }

    void Open()
    {
        if (isDue)
        {
            (isDue, openedOn) = (false, Host.Current.Clock.Now.Date);
            Popups.RequestOpenPopUpUI<UI_PopUpAttendance>(Calendar)?.HasComeByItself = true;
            return;
        }
        hasNews = false;
        ServerForum.Instant.TellNews();
    }
}
