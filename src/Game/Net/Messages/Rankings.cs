namespace Hourgate.Game;

/// <summary>Asks for the best from the top, or, with a start of -1, for the player's own place.</summary>
public abstract class rq_ranking_page(int opcode) : XProtocol(opcode)
{
    public int start;
    public sbyte count;
}

public abstract class rs_ranking_page(int opcode) : XProtocol(opcode)
{
    public int totalRanker;
    public int start; // as asked
    public List<long> userId = [];
    public List<string> userNick = []; // "name" or, in all rankings, "name/emblem/guild"
    public List<long> rankScore = [];
    public List<int> rank = [];
}

public sealed class rq_ranklist() : rq_ranking_page(0x5001);

/// <summary>Scores are how many knights have which promotion, a byte each.</summary>
public sealed class rs_ranklist() : rs_ranking_page(0x5002)
{
    public List<long> rankScoreAw = []; // the same for awakenings
}

/// <summary>Asks for the party of a ranked player.</summary>
public abstract class rq_player_party(int opcode) : XProtocol(opcode)
{
    public long userid;
}

public sealed class rq_ranking_detail() : rq_player_party(0x5003);

/// <summary>The party of a ranked player, in lists that belong together.</summary>
public class rs_ranking_detail : XProtocol
{
    public List<int> tableindexs = [];
    public List<int> dragonstonelevels = [];
    public List<sbyte> promolevels = [];
    public int warriorlevel;
    public List<sbyte> awakeninglevels = [];
    public long promolevelcount; // as rankScore in rs_ranklist
    public long awakeninglevelcount; // as rankScoreAw

    public rs_ranking_detail() : this(0x5004) { }
    protected rs_ranking_detail(int opcode) : base(opcode) { }
}

public sealed class rq_pvp_ranking_detail() : rq_player_party(0x5007);

public sealed class rs_pvp_ranking_detail() : rs_ranking_detail(0x5008);

public sealed class rq_stageranklist() : rq_ranking_page(0x501E);

public sealed class rs_stageranklist() : rs_ranking_page(0x501F);

public sealed class rq_stageranking_detail() : rq_player_party(0x5020);

public sealed class rs_stageranking_detail() : rs_ranking_detail(0x5021);

public sealed class rq_pvp_ranklist() : rq_ranking_page(0x5101);

/// <summary>Scores are wins above, all ones less duels below: 32 bits each.</summary>
public sealed class rs_pvp_ranklist() : rs_ranking_page(0x5102);

public sealed class rq_pvp_weekresult() : XProtocol(0x5103);

public sealed class rs_pvp_weekresult() : XProtocol(0x5104)
{
    public List<long> userId = [];
    public List<string> userNick = [];
    public List<long> rankScore = [];
    public List<int> rank = [];
    public List<float> rankRate = []; // 0.05 for the best 5 percent
    public List<sbyte> mymoneytypes = []; // what the player gets
    public List<double> mymoneyamounts = [];
    public sbyte prev_rewarded; // 1 if the player has had them
}

public sealed class rq_pvp_confirm_weekresult() : XProtocol(0x5105);

public sealed class rs_pvp_confirm_weekresult() : XProtocol(0x5106)
{
    public sbyte result;
    public List<sbyte> moneytype = []; // not used
    public List<double> moneyamount = []; // not used
}

public sealed class rq_dst_ranklist() : rq_ranking_page(0x5201);

public sealed class rs_dst_ranklist() : XProtocol(0x5202)
{
    public int totalRanker;
    public int start;
    public List<long> userId = [];
    public List<string> usernick = [];
    public List<int> floorIndex = [];
    public List<double> totKillPoint = [];
    public List<int> rank = [];
}

public sealed class rq_dst_weekresult() : XProtocol(0x5203);

public sealed class rs_dst_weekresult() : XProtocol(0x5204)
{
    public List<long> userId = [];
    public List<string> userNick = [];
    public List<int> floorIndex = [];
    public List<double> totKillPoint = [];
    public List<int> rank = [];
    public List<float> rankRate = [];
    public List<sbyte> mymoneytypes = [];
    public List<double> mymoneyamounts = [];
    public List<int> myrewardcharindex = []; // whose soul stones the player gets
    public List<int> myrewardcharsoul = [];
    public sbyte prev_rewarded;
}

public sealed class rq_dst_confirm_weekresult() : XProtocol(0x5205);

public sealed class rs_dst_confirm_weekresult() : XProtocol(0x5206)
{
    public sbyte result;
    public List<sbyte> moneytype = []; // not used
    public List<double> moneyamount = []; // not used
}

public sealed class rq_dst_ranking_detail() : rq_player_party(0x5207);

public sealed class rs_dst_ranking_detail() : rs_ranking_detail(0x5208);
