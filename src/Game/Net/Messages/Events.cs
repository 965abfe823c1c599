namespace Hourgate.Game;

/// <summary>Asks for the attendance state.</summary>
public sealed class rq_attendance_count() : XProtocol(0x0A21);

public sealed class rs_attendance_count() : XProtocol(0x0A22)
{
    public int attendanceType; // the attendance kind, AttendanceEventType: 1 WELCOME, 2 NORMAL
    public int attendanceCount; // days attended so far
    public sbyte newDay; // non-zero when today's attendance has not been collected yet
}

/// <summary>Collects today's attendance reward.</summary>
public sealed class rq_collect_attendance() : XProtocol(0x0A23);

public sealed class rs_collect_attendance() : XProtocol(0x0A24)
{
    public sbyte result; // 0 collected
}

/// <summary>Asks for the running events.</summary>
public sealed class rq_event_data() : XProtocol(0x0A28);

public sealed class rs_event_data() : XProtocol(0x0A29)
{
    public List<int> types = []; // event kind of each event
    public List<string> titles = []; // title; for kind 4 the name of a picture to download
    public List<int> param1 = [];
    public List<int> param2 = [];
    public List<int> param3 = []; // the event's parameters; for kind 3 param2 is the number of rebirths the event asks for
    public List<long> beginDate = [];
    public List<long> endDate = []; // begin and end, stored as received
    public List<long> remainTime = []; // seconds until the event ends
}

/// <summary>Never sent by this client.</summary>
public sealed class rq_event_status() : XProtocol(0x0A2A);

/// <summary>Not applied.</summary>
public sealed class rs_event_status() : XProtocol(0x0A2B)
{
    public List<int> types = [];
    public List<long> remaintime = [];
}

public sealed class rq_set_event() : XProtocol(0x0A2D)
{
    public int eventId; // the one-time event completed, a TutorialProgressChecker value: 1 BASIC_TUTORIAL_COMPLETE, 2 WELCOME_BONUS_COMPLETE, 3 WELCOME_STORY_COMPLETE
}

public sealed class rs_set_event() : XProtocol(0x0A2E)
{
    public int result; // 1 success, anything else failure
    public int eventMask; // bit n set for each completed one-time event n; the client acts on bits 1 to 3, the EventComplete values 1 EVENT_TUTORIAL_COMPLETE, 2 EVENT_WELCOME_BONUS, 3 COMICS_OPEN_USER
}
