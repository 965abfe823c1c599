namespace Hourgate.Game;

public sealed class rq_money_property() : XProtocol(0x3228);

/// <summary>The whole purse, or the part of it that has changed.</summary>
public sealed class rs_money_property() : XProtocol(0x3229)
{
    public List<short> type = []; // CurrencyType
    public List<double> property = [];
}

public sealed class rq_currency_data() : XProtocol(0x322A)
{
    public List<sbyte> type = []; // CurrencyType
}

public sealed class rs_currency_data() : XProtocol(0x322B)
{
    public List<sbyte> type = [];
    public List<double> propertyAmount = [];
    public List<long> remainTime = []; // seconds until the server adds one
    public List<int> remainBuyCount = []; // how many more can be bought
}

public sealed class rq_city_property() : XProtocol(0x322D);

public sealed class rs_city_property() : XProtocol(0x322E)
{
    public List<long> serialno = [];
    public List<int> tableindex = [];
    public List<int> level = []; // 0 while it is closed
}

public sealed class rq_city_levelup() : XProtocol(0x322F)
{
    public long serialno;
    public int tableindex;
    public int currentlevel;
    public int levelupcount;
    public double havegold; // before the purchase
    public double decgold; // the price
}

public sealed class rs_city_levelup() : XProtocol(0x3230)
{
    public sbyte result; // 8 and 9: too little gold
    public long serialno;
    public int level; // the new one
    public int levelupcount;
    public double havegold;
    public double decgold;
}

/// <summary>Estates that a later version has built.</summary>
public sealed class rs_city_add() : XProtocol(0x3231)
{
    public List<long> serialno = [];
    public List<int> tableindex = [];
    public List<int> level = [];
}

/// <summary>Several purchases in a row.</summary>
public sealed class rq_city_levelup_list() : XProtocol(0x3232)
{
    public List<long> serialnos = [];
    public List<int> tableindexs = [];
    public List<int> currentlevels = [];
    public List<int> levelupcounts = [];
    public List<double> havegolds = []; // before each
    public List<double> decgolds = [];
}

public sealed class rs_city_levelup_list() : XProtocol(0x3233)
{
    public sbyte result;
    public List<long> serialnos = [];
    public List<int> levels = [];
    public List<int> levelupcounts = [];
    public List<double> havegolds = [];
    public List<double> decgolds = [];
    public List<int> failedtableindexs = []; // of those that the lists above leave out
}

public sealed class rq_city_safebox_count() : XProtocol(0x323C)
{
    public int count; // as far as the client knows; -1 if it doesn't
}

public sealed class rs_city_safebox_count() : XProtocol(0x323D)
{
    public sbyte result;
    public int count;
    public int remaintime; // seconds until the next is full; 0 if no more fill
}

public sealed class rq_city_safebox_use() : XProtocol(0x323E)
{
    public int count; // how many to open
    public double incgoldpersecond; // what the estates earn in one period, not in a second
}

public sealed class rs_city_safebox_use() : XProtocol(0x323F)
{
    public sbyte result;
    public int count; // how many are left
    public double amount; // the gold that was in them
}

public sealed class rq_gold_sync_list() : XProtocol(0x3245)
{
    public List<double> gold = [];
    public int safecount;
    public double incgoldpersecond;
}

public sealed class rq_stage_no() : XProtocol(0x3248)
{
    public int stageno;
}

public sealed class rs_stage_no() : XProtocol(0x3249)
{
    public sbyte result;
    public int stageno;
}

public sealed class rq_stage_no_list() : XProtocol(0x324A)
{
    public List<int> stageno = [];
    public List<int> stagetime = [];
    public int clienttime;
}

/// <summary>The gold that the player has, since the client earns it, and the stages that he has reached since the last report.</summary>
public sealed class rq_gold_sync_v2() : XProtocol(0x324B)
{
    public double gold;
    public int safecount;
    public double incgoldpersecond; // what the estates earn in one period, not in a second
    public int clienttime; // always 0
    public List<int> stagetime = []; // when each was reached, in seconds since the client's start
    public List<int> stageno = [];
}

public sealed class rs_gold_sync_v2() : XProtocol(0x324C)
{
    public sbyte result;
    public int stageno;
}

public sealed class rq_warrior_rebirth() : XProtocol(0x3264)
{
    public int curlevel; // the hero's
    public int stageno;
    public sbyte doublerebirth; // 1 for twice the reward
    public int doublerebirthrequirecurrency; // its price in diamonds
    public sbyte godselect;
    public float corebuffpercent; // both as factors
    public float medalbuffpercent;
}

public sealed class rs_warrior_rebirth() : XProtocol(0x3265)
{
    public sbyte result;
    public int newlevel;
    public int stageno;
    public sbyte doublerebirth;
    public int doublerebirthrequirecurrency;
    public List<short> currencytype = []; // CurrencyType
    public List<double> currencyamount = []; // what the player has now
    public List<double> rewardamount = []; // what the rebirth has brought
    public sbyte godselect;
    public short dailyevent_rebirthcount;
    public double totalrebirthpoint;
    public double weeklyrebirthpoint;
    public int repeat_bonus;
}
