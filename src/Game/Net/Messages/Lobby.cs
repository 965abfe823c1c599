namespace Hourgate.Game;

public sealed class rq_lobby_info() : XProtocol(0x1401);

/// <summary>How far the player has come. It also comes unasked, first of all after a login.</summary>
public sealed class rs_lobby_info() : XProtocol(0x1402)
{
    public int warriorlevel; // the hero's
    public int stageno;
    public sbyte speedtype;
    public sbyte safeboxcount; // ready to open
    public int safeboxremaintime; // seconds to the next
    public int servertime;
    public sbyte godselect; // from 0
    public short dailyevent_rebirthcount; // that counted for today's event
    public int dungeonlevel;
    public int dgodlevel; // floor of the tower
    public List<int> tutorialindex = []; // steps that the player has reached
    public double totalrebirthpoint;
    public double weeklyrebirthpoint;
    public List<float> speedremaintime = []; // seconds left of double, triple and fivefold speed, or none of them
    public int repeat_bonus; // percent more medals for rebirths in a row
    public int firststageno; // where this life began
    public int reserved3;
    public int reserved4;
}

public sealed class rq_offline_reward() : XProtocol(0x1403);

/// <summary>What went on while the player was away. Result 17, eAlreadyExists: that was paid before.</summary>
public sealed class rs_offline_reward() : XProtocol(0x1404)
{
    public int progresstime; // seconds away
    public int startstageno;
    public int endstageno;
    public short safeboxchargecount;
    public int progressspeed; // in hundredths of a percent
    public double goldoutput; // earned meanwhile
    public double totalgold; // the purse with it
    public sbyte result;
    public List<sbyte> currencyType = []; // what else was earned
    public List<int> currencyAmount = [];
}

public sealed class rq_offline_status_info() : XProtocol(0x1405)
{
    public int tableindex; // 0
}

public sealed class rs_offline_status_info() : XProtocol(0x1406)
{
    public float offlineprogress; // how fast stages pass while the player is away, in percent
}

public sealed class rq_speed_remaintime() : XProtocol(0x1424)
{
    public List<float> remaintime = []; // seconds left of double, triple and fivefold speed
}

public sealed class rs_speed_remaintime() : XProtocol(0x1425)
{
    public sbyte result;
}

/// <summary>A new day has begun for the server.</summary>
public sealed class rs_change_day() : XProtocol(0x1433);

/// <summary>Asks for the rebirth points of the week, which a guild would tell its members.</summary>
public sealed class rq_noneguild_weeklyscore() : XProtocol(0x1434);

public sealed class rs_noneguild_weeklyscore() : XProtocol(0x1435)
{
    public double weeklyscore;
}

public sealed class rq_dance_status() : XProtocol(0x143C)
{
    public int index; // the dance's
    public sbyte status; // 0: begins, 1: has ended
    public int reserved;
}

public sealed class rs_dance_status() : XProtocol(0x143D)
{
    public sbyte result;
    public int index;
    public int reserved;
}

public sealed class rq_dailyevent_rebirthcount() : XProtocol(0x143E);

public sealed class rs_dailyevent_rebirthcount() : XProtocol(0x143F)
{
    public int rebirthcount;
}
