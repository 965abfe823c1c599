namespace Hourgate.Game;

public sealed class rq_pvp_info() : XProtocol(0x4801);

public sealed class rs_pvp_info() : XProtocol(0x4802)
{
    public int remainchallengecount; // battles left
    public int remainseasontime; // seconds until the season ends
    public int challengecounttime; // seconds on the battle-count timer
    public int gamecount; // battles played
    public int wincount; // battles won
    public int rank;
    public float rankrate; // standing as a top percentage
    public short straightwin; // current run of wins
    public short buycount; // battles bought
    public List<int> achievementrewardedindex = []; // table indexes of the achievements already rewarded
}

public sealed class rq_pvp_battle_start() : XProtocol(0x4803);

public sealed class rs_pvp_battle_start() : XProtocol(0x4804)
{
    public sbyte result;
    public long opponentid; // the opponent's user id
    public string nickname = ""; // the opponent's name, optionally followed by guild and rank parts separated by "/"; Part 5.141
    public List<int> tableindexs = []; // character table index of each opponent knight
    public List<int> dragonstonelevels = []; // each knight's upgrade level
    public List<sbyte> promolevels = []; // each knight's promotion level
    public int remainchallengecount; // the player's battles left
    public List<int>[] runes = [[], [], [], [], [], []]; // six lists, each parallel to tableindexs: entry k of list i is the table index of the i-th rune mounted on knight k
    public int heroLv; // the opponent's hero level
}

public sealed class rq_pvp_battle_end() : XProtocol(0x4805)
{
    public sbyte iswin; // 1 won, 0 lost or quit
    public long opponentid; // from the battle start
}

public sealed class rs_pvp_battle_end() : XProtocol(0x4806)
{
    public sbyte result; // not used by the receiver
    public sbyte iswin;
    public int rank; // the player's new rank
    public int gamecount; // battles played
}

public sealed class rq_pvp_battle_buy() : XProtocol(0x4807);

public sealed class rs_pvp_battle_buy() : XProtocol(0x4808)
{
    public sbyte result;
    public int remainchallengecount;
    public short buycount;
    public sbyte currencytype; // the currency paid
    public double currencyamount; // its balance afterwards
}

/// <summary>Sent by the server without a request; the client has no message for opcode 0x4809.</summary>
public sealed class rs_pvp_season_reset() : XProtocol(0x480A)
{
    public sbyte result; // not used by the receiver
    public int remaintime; // seconds of the new season
}

public sealed class rq_pvp_achievement_reward() : XProtocol(0x480D)
{
    public int tableindex; // the achievement's table index
}

public sealed class rs_pvp_achievement_reward() : XProtocol(0x480E)
{
    public sbyte result;
    public int tableindex;
    public sbyte currencytype; // the reward currency
    public double haveamount; // its balance afterwards
}
