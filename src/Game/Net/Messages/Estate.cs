namespace Hourgate.Game;

/// <summary>The server sends rs_money_property without being asked; no part of the client sends this request.</summary>
public sealed class rq_money_property() : XProtocol(0x3228);

public sealed class rs_money_property() : XProtocol(0x3229)
{
    public List<short> type = []; // CurrencyType
    public List<double> property = []; // amount held of each
}

public sealed class rq_currency_data() : XProtocol(0x322A)
{
    public List<sbyte> type = []; // CurrencyType values asked for
}

public sealed class rs_currency_data() : XProtocol(0x322B)
{
    public List<sbyte> type = [];
    public List<double> propertyAmount = []; // amount held
    public List<long> remainTime = []; // time until the next charge
    public List<int> remainBuyCount = []; // purchases left
}

/// <summary>The server sends rs_city_property without being asked; no part of the client sends this request.</summary>
public sealed class rq_city_property() : XProtocol(0x322D);

public sealed class rs_city_property() : XProtocol(0x322E)
{
    public List<long> serialno = []; // city serials
    public List<int> tableindex = []; // city table index
    public List<int> level = []; // city level; 0 for a closed city
}

public sealed class rq_city_levelup() : XProtocol(0x322F)
{
    public long serialno;
    public int tableindex;
    public int currentlevel;
    public int levelupcount; // levels to gain
    public double havegold; // gold held before
    public double decgold; // cost
}

public sealed class rs_city_levelup() : XProtocol(0x3230)
{
    public sbyte result;
    public long serialno;
    public int level; // new level
    public int levelupcount;
    public double havegold;
    public double decgold; // gold to deduct
}

/// <summary>Raised as an event only; nothing applies it.</summary>
public sealed class rs_city_add() : XProtocol(0x3231)
{
    public List<long> serialno = [];
    public List<int> tableindex = [];
    public List<int> level = [];
}

public sealed class rq_city_levelup_list() : XProtocol(0x3232)
{
    public List<long> serialnos = [];
    public List<int> tableindexs = [];
    public List<int> currentlevels = [];
    public List<int> levelupcounts = [];
    public List<double> havegolds = [];
    public List<double> decgolds = []; // one entry per city, as in rq_city_levelup
}

public sealed class rs_city_levelup_list() : XProtocol(0x3233)
{
    public sbyte result;
    public List<long> serialnos = [];
    public List<int> levels = []; // new levels
    public List<int> levelupcounts = [];
    public List<double> havegolds = [];
    public List<double> decgolds = []; // gold to deduct per city
    public List<int> failedtableindexs = []; // not applied
}

public sealed class rq_city_safebox_count() : XProtocol(0x323C)
{
    public int count; // safe boxes the client holds; -1 when it asks without knowing
}

public sealed class rs_city_safebox_count() : XProtocol(0x323D)
{
    public sbyte result;
    public int count; // safe boxes ready
    public int remaintime; // seconds until the next one is charged
}

public sealed class rq_city_safebox_use() : XProtocol(0x323E)
{
    public int count; // safe boxes to open: all that are held
    public double incgoldpersecond; // the city's total gold increment
}

public sealed class rs_city_safebox_use() : XProtocol(0x323F)
{
    public sbyte result;
    public int count; // safe boxes left
    public double amount; // gold received; shown by the safe-box screens
}

/// <summary>No part of the client sends this request.</summary>
public sealed class rq_gold_sync_list() : XProtocol(0x3245)
{
    public List<double> gold = [];
    public int safecount;
    public double incgoldpersecond;
}

public sealed class rq_stage_no() : XProtocol(0x3248)
{
    public int stageno; // stage reached
}

/// <summary>Raised as an event only; nothing applies it.</summary>
public sealed class rs_stage_no() : XProtocol(0x3249)
{
    public sbyte result;
    public int stageno;
}

/// <summary>No part of the client sends this request.</summary>
public sealed class rq_stage_no_list() : XProtocol(0x324A)
{
    public List<int> stageno = [];
    public List<int> stagetime = [];
    public int clienttime;
}

public sealed class rq_gold_sync_v2() : XProtocol(0x324B)
{
    public double gold; // gold held
    public int safecount; // safe boxes held
    public double incgoldpersecond; // the city's total gold increment
    public int clienttime; // always 0
    public List<int> stagetime = []; // time of each stage change not yet reported, in whole seconds since the application started
    public List<int> stageno = []; // the stage reached at each of those changes
}

public sealed class rs_gold_sync_v2() : XProtocol(0x324C)
{
    public sbyte result;
    public int stageno; // not applied
}

public sealed class rq_warrior_rebirth() : XProtocol(0x3264)
{
    public int curlevel; // hero level
    public int stageno; // current stage
    public sbyte doublerebirth; // 1 for a double rebirth, else 0
    public int doublerebirthrequirecurrency; // diamonds the double rebirth costs: 100, else 0
    public sbyte godselect; // god stone chosen
    public float corebuffpercent; // core reward multiplier
    public float medalbuffpercent; // medal reward multiplier
}

public sealed class rs_warrior_rebirth() : XProtocol(0x3265)
{
    public sbyte result;
    public int newlevel; // hero level after the rebirth
    public int stageno;
    public sbyte doublerebirth;
    public int doublerebirthrequirecurrency;
    public List<short> currencytype = []; // CurrencyType
    public List<double> currencyamount = []; // amount held afterwards, in step
    public List<double> rewardamount = []; // rewards of the rebirth, shown by the success popup
    public sbyte godselect;
    public short dailyevent_rebirthcount;
    public double totalrebirthpoint;
    public double weeklyrebirthpoint;
    public int repeat_bonus;
}
