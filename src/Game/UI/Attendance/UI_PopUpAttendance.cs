using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The calendar that the player is in, where he takes the gift of the day. Newcomers have one of their own, of the same class.</summary>
public sealed class UI_PopUpAttendance : UI_PopupBase
{
    const float SecondsApart = 0.05f, FailureSeconds = 2;

    // Bound by name from the layout.
    public AttendanceCard? Shown; // the day that the player looks at, where the others have no room for names
    public UIButton? Take;

    AttendanceCard[] days = [];

    /// <summary>It comes once a day, so a stray press of the back key mustn't cost the gift.</summary>
    public bool HasComeByItself { get; set; }
    public override bool ClosesByKey => !HasComeByItself || Model.kIsAttendance;

    static K75AttendanceModel Model => Models.mlAttendance;

    /// <summary>The place of today's gift in the calendar, or of the last one taken.</summary>
    static int Today => Math.Max(0, Model.kIsAttendance ? Model.kAttenDanceDate - 1 : Model.kAttenDanceDate);

    /// <summary>Opens the calendar that the player is in; nothing until the server has told which.</summary>
    public static void Open()
    {
        if (Model.Calendar is not UI_TYPE.None and var calendar) Popups.RequestOpenPopUpUI<UI_PopUpAttendance>(calendar);
    }

    protected override void OnStartUI()
    {
        days = [.. Node.GetAllBelow<AttendanceCard>(hidden: true).Where(card => card != Shown)];
        for (var i = 0; i < days.Length; i++)
        {
            var place = i;
            days[i].Node.Get<UIButton>().OnClick(() => Look(place));
        }
    }

    protected override void OnEnableUI()
    {
        Events.Add(Model.Update_AttendanceData_Event, Update_Attendance);
        Events.Add(Model.Update_AttendanceData_Fail_Event, Fail_Attendance);
        Events.Add(NetworkEvent.Instance.On<rs_attendance_count>(), _ =>
        {
            if (Model.Calendar == uiType) Show();
            else Close(); // a newcomer's days are over
        });
        Events.Busy<rq_collect_attendance>(Take);
        Show();
    }

    protected override void OnDisableUI() => HasComeByItself = false;

    void Show()
    {
        var stamps = 0;
        for (var i = 0; i < days.Length; i++)
        {
            days[i].Show(i < Model.kDataList.Count);
            if (i >= Model.kDataList.Count) continue;
            days[i].Set_Data(Model.kDataList[i], isToday: i == Today, isNumber: Shown != null);
            if (days[i].Stamp(i < Model.kAttenDanceDate, SecondsApart * stamps)) stamps++;
        }
        Look(Today);
        Take.SetEnabled(true);
        Take?.Node.GetBelow<UILabel>().SetText(K75Text.Get(Model.kIsAttendance ? "확인" : "190002"));
    }

    void Look(int place)
    {
        if (place < Model.kDataList.Count) Shown?.Set_Data(Model.kDataList[place], isToday: false);
    }

    void OnClick_AttendanceBtn()
    {
        if (Model.kIsAttendance) Close();
        else Session.On_rq_collect_attendance();
    }

    void Update_Attendance()
    {
        Show();
        if (Today < Model.kDataList.Count) Popups.RequestOpenPopUpUI<UI_PopupObtainItem>(UI_TYPE.UI_OBTAIN_ITEM_POPUP)?.SetData(Model.kDataList[Today], Close);
    }

    /// <summary>Closes by its own clock: the toast may have to make way for another.</summary>
    void Fail_Attendance()
    {
        Take.SetEnabled(false);
        Popups.AddToastMsg(null, K75Text.Get("190006"), toastLength: 1);
        After(FailureSeconds, Close);
    }
}
