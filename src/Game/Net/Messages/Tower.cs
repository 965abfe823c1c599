namespace Hourgate.Game;

public sealed class rq_dgod_info() : XProtocol(0x4701);

public sealed class rs_dgod_info() : XProtocol(0x4702)
{
    public int floorindex; // the one to climb next
    public short godlevel;
    public int challengecount; // left
    public double totalkillpoint; // of the season
    public int accexp;
    public int remainseason; // seconds, like all times here
    public int challengecounttime; // until there is one more
    public short buycount;
    public int buycost; // of the next challenge, in diamonds
    public int rank; // not used
    public float rankrate; // 0.05 for the best 5 percent
}

public sealed class rq_dgod_challenge_start() : XProtocol(0x4703)
{
    public int floorindex;
}

public sealed class rs_dgod_challenge_start() : XProtocol(0x4704)
{
    public sbyte result;
    public int challengecount;
    public int challengecounttime;
}

public sealed class rq_dgod_challenge_end() : XProtocol(0x4705)
{
    public int floorindex;
    public sbyte iswin;
    public double killpoint;
    public float buffpercent; // what relics add to the reward
}

public sealed class rs_dgod_challenge_end() : XProtocol(0x4706)
{
    public sbyte result;
    public sbyte iswin;
    public int challengecount;
    public int floorindex; // the next one after a win
    public short godlevel;
    public double totalkillpoint;
    public double rewardartifact; // pieces of artifacts
    public int accexp;
}

public sealed class rq_dgod_challenge_buy() : XProtocol(0x4707);

public sealed class rs_dgod_challenge_buy() : XProtocol(0x4708)
{
    public sbyte result;
    public int challengecount;
    public short buycount;
    public int buycost;
    public sbyte currencytype; // always diamonds
    public double currencyamount; // what is left of them
}

/// <summary>Comes unasked.</summary>
public sealed class rs_dgod_season_reset() : XProtocol(0x470A)
{
    public int remaintime;
    public double totalkillpoint;
}
