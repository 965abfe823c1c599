namespace Hourgate.Game;

public sealed class rq_pvp_info() : XProtocol(0x4801);

public sealed class rs_pvp_info() : XProtocol(0x4802)
{
    public int remainchallengecount;
    public int remainseasontime; // seconds
    public int challengecounttime; // until there is one more
    public int gamecount;
    public int wincount;
    public int rank;
    public float rankrate; // 0.05 for the best 5 percent
    public short straightwin;
    public short buycount;
    public List<int> achievementrewardedindex = [];
}

public sealed class rq_pvp_battle_start() : XProtocol(0x4803);

public sealed class rs_pvp_battle_start() : XProtocol(0x4804)
{
    public sbyte result;
    public long opponentid;
    public string nickname = ""; // "name", "name/rank" or "name/emblem/guild/rank"
    public List<int> tableindexs = []; // his knights; the next two lists belong to it
    public List<int> dragonstonelevels = [];
    public List<sbyte> promolevels = [];
    public int remainchallengecount;
    public List<int>[] runes = [[], [], [], [], [], []]; // by slot, then by knight
    public int heroLv;
}

public sealed class rq_pvp_battle_end() : XProtocol(0x4805)
{
    public sbyte iswin;
    public long opponentid;
}

public sealed class rs_pvp_battle_end() : XProtocol(0x4806)
{
    public sbyte result;
    public sbyte iswin;
    public int rank;
    public int gamecount;
}

public sealed class rq_pvp_battle_buy() : XProtocol(0x4807);

public sealed class rs_pvp_battle_buy() : XProtocol(0x4808)
{
    public sbyte result;
    public int remainchallengecount;
    public short buycount;
    public sbyte currencytype; // what it was paid with
    public double currencyamount; // what is left of that
}

/// <summary>Comes unasked.</summary>
public sealed class rs_pvp_season_reset() : XProtocol(0x480A)
{
    public sbyte result; // not used
    public int remaintime;
}

public sealed class rq_pvp_achievement_reward() : XProtocol(0x480D)
{
    public int tableindex;
}

public sealed class rs_pvp_achievement_reward() : XProtocol(0x480E)
{
    public sbyte result;
    public int tableindex;
    public sbyte currencytype;
    public double haveamount; // with the reward
}
