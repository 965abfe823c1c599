namespace Hourgate.Game;

/// <summary>Asks the server to send rs_lobby_info again (sent on a change of day).</summary>
public sealed class rq_lobby_info() : XProtocol(0x1401);

public sealed class rs_lobby_info() : XProtocol(0x1402)
{
    public int warriorlevel; // hero level
    public int stageno; // stage the server holds for the player
    public sbyte speedtype; // not applied
    public sbyte safeboxcount; // safe boxes ready to open
    public int safeboxremaintime; // seconds until the next safe box is charged
    public int servertime; // server clock; not applied
    public sbyte godselect; // selected god, counted from 0
    public short dailyevent_rebirthcount; // rebirths counted toward the daily rebirth event
    public int dungeonlevel; // dungeon level
    public int dgodlevel; // destruction-god tower level
    public List<int> tutorialindex = []; // indexes of the tutorial-table steps the player has reached
    public double totalrebirthpoint; // all-time rebirth points
    public double weeklyrebirthpoint; // rebirth points of this week
    public List<float> speedremaintime = []; // empty, or the remaining seconds of the 2x, 3x and 5x game speed, in that order
    public int repeat_bonus; // repeat bonus of the event model
    public int reserved2;
    public int reserved3;
    public int reserved4; // reserved; read and ignored
}

/// <summary>Asks for the reward of the time spent away.</summary>
public sealed class rq_offline_reward() : XProtocol(0x1403);

public sealed class rs_offline_reward() : XProtocol(0x1404)
{
    public int progresstime; // length of the offline period in seconds; the offline-reward popup shows it as "{0:00}:{1:00}:{2:00}" with hours, minutes and seconds
    public int startstageno; // stage when the player left
    public int endstageno; // stage reached while away
    public short safeboxchargecount; // safe boxes charged while away
    public int progressspeed; // offline progress speed, in hundredths of the unit the client keeps
    public double goldoutput; // gold produced while away, shown by the popup
    public double totalgold; // the player's gold after the reward
    public sbyte result; // PACKET_RESULT; 17 eAlreadyExists means the reward was taken already
    public List<sbyte> currencyType = []; // CurrencyType of each further reward
    public List<int> currencyAmount = []; // amount of each, in step with currencyType
}

public sealed class rq_offline_status_info() : XProtocol(0x1405)
{
    public int tableindex; // always sent as 0
}

public sealed class rs_offline_status_info() : XProtocol(0x1406)
{
    public float offlineprogress; // current offline progress speed
}

public sealed class rq_speed_remaintime() : XProtocol(0x1424)
{
    public List<float> remaintime = []; // three remaining game-speed times in seconds, as the sender builds them in Part 5.130
}

public sealed class rs_speed_remaintime() : XProtocol(0x1425)
{
    public sbyte result; // not applied
}

/// <summary>The server's day has changed. Sent by the server on its own.</summary>
public sealed class rs_change_day() : XProtocol(0x1433);

/// <summary>Asks for the player's own weekly rebirth score when the player has no guild.</summary>
public sealed class rq_noneguild_weeklyscore() : XProtocol(0x1434);

public sealed class rs_noneguild_weeklyscore() : XProtocol(0x1435)
{
    public double weeklyscore; // weekly rebirth points
}

public sealed class rq_dance_status() : XProtocol(0x143C)
{
    public int index; // table index of the hero-dance buff
    public sbyte status; // 0 when the buff starts, 1 when its time has run out
    public int reserved; // always 0
}

/// <summary>Raised as an event only; nothing applies it.</summary>
public sealed class rs_dance_status() : XProtocol(0x143D)
{
    public sbyte result;
    public int index;
    public int reserved;
}

public sealed class rq_dailyevent_rebirthcount() : XProtocol(0x143E);

public sealed class rs_dailyevent_rebirthcount() : XProtocol(0x143F)
{
    public int rebirthcount; // rebirths counted toward the daily rebirth event today
}
