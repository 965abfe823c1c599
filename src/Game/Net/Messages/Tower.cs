namespace Hourgate.Game;

public sealed class rq_dgod_info() : XProtocol(0x4701);

public sealed class rs_dgod_info() : XProtocol(0x4702)
{
    public int floorindex; // the player's floor
    public short godlevel; // the level of the player's destruction god
    public int challengecount; // challenges left
    public double totalkillpoint; // kill points of the season
    public int accexp; // accumulated experience
    public int remainseason; // seconds until the season ends
    public int challengecounttime; // seconds on the challenge-count timer
    public short buycount; // challenges bought
    public int buycost; // diamonds that the next purchase costs
    public int rank; // not used by the receiver
    public float rankrate; // the player's standing as a top percentage
}

public sealed class rq_dgod_challenge_start() : XProtocol(0x4703)
{
    public int floorindex; // the floor to be fought
}

public sealed class rs_dgod_challenge_start() : XProtocol(0x4704)
{
    public sbyte result;
    public int challengecount; // challenges left after this one
    public int challengecounttime;
}

public sealed class rq_dgod_challenge_end() : XProtocol(0x4705)
{
    public int floorindex; // the floor fought
    public sbyte iswin; // 1 when every room of the floor was won, else 0
    public double killpoint; // kill points earned in the run
    public float buffpercent; // the tower model's relic buff ratio
}

public sealed class rs_dgod_challenge_end() : XProtocol(0x4706)
{
    public sbyte result;
    public sbyte iswin;
    public int challengecount;
    public int floorindex; // the player's floor after the run
    public short godlevel;
    public double totalkillpoint;
    public double rewardartifact; // the reward shown on the result screen
    public int accexp;
}

public sealed class rq_dgod_challenge_buy() : XProtocol(0x4707);

public sealed class rs_dgod_challenge_buy() : XProtocol(0x4708)
{
    public sbyte result;
    public int challengecount;
    public short buycount;
    public int buycost; // cost of the next purchase
    public sbyte currencytype; // not used by the receiver
    public double currencyamount; // the player's diamond balance afterwards
}

/// <summary>Sent by the server without a request.</summary>
public sealed class rs_dgod_season_reset() : XProtocol(0x470A)
{
    public int remaintime;
    public double totalkillpoint;
}
