namespace Hourgate.Game;

public sealed class rq_attendance_count() : XProtocol(0x0A21);

public sealed class rs_attendance_count() : XProtocol(0x0A22)
{
    public int attendanceType; // 1 for a newcomer's days, 2 for all later ones
    public int attendanceCount;
    public sbyte newDay; // not 0: today's gift still waits
}

/// <summary>Takes today's gift.</summary>
public sealed class rq_collect_attendance() : XProtocol(0x0A23);

public sealed class rs_collect_attendance() : XProtocol(0x0A24)
{
    public sbyte result;
}

public sealed class rq_event_data() : XProtocol(0x0A28);

/// <summary>The events that run.</summary>
public sealed class rs_event_data() : XProtocol(0x0A29)
{
    public List<int> types = []; // EventType
    public List<string> titles = []; // of better odds the name of a picture
    // What they say depends on the type.
    public List<int> param1 = [];
    public List<int> param2 = [];
    public List<int> param3 = [];
    public List<long> beginDate = [];
    public List<long> endDate = [];
    public List<long> remainTime = []; // seconds
}

public sealed class rq_event_status() : XProtocol(0x0A2A);

public sealed class rs_event_status() : XProtocol(0x0A2B)
{
    public List<int> types = [];
    public List<long> remaintime = [];
}

/// <summary>Something that happens once in an account is done.</summary>
public sealed class rq_set_event() : XProtocol(0x0A2D)
{
    public int eventId; // TutorialProgressChecker
}

public sealed class rs_set_event() : XProtocol(0x0A2E)
{
    public int result; // 1 for success, unlike everywhere else
    public int eventMask; // a bit for each that is done, by its number
}
