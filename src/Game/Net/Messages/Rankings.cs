namespace Hourgate.Game;

public sealed class rq_ranklist() : XProtocol(0x5001)
{
    public int start;
    public sbyte count; // entries asked for
}

public sealed class rs_ranklist() : XProtocol(0x5002)
{
    public int totalRanker; // number of ranked players
    public int start;
    public List<long> userId = [];
    public List<string> userNick = [];
    public List<long> rankScore = []; // score
    public List<int> rank = [];
    public List<long> rankScoreAw = []; // awakening score, parallel
}

public sealed class rq_ranking_detail() : XProtocol(0x5003)
{
    public long userid; // the ranked player
}

public class rs_ranking_detail : XProtocol
{
    public List<int> tableindexs = []; // knight table indices
    public List<int> dragonstonelevels = [];
    public List<sbyte> promolevels = [];
    public int warriorlevel; // hero level
    public List<sbyte> awakeninglevels = [];
    public long promolevelcount; // promotion total
    public long awakeninglevelcount; // awakening total

    public rs_ranking_detail() : this(0x5004) { }
    protected rs_ranking_detail(int opcode) : base(opcode) { }
}

public sealed class rq_pvp_ranking_detail() : XProtocol(0x5007)
{
    public long userid;
}

public sealed class rs_pvp_ranking_detail() : rs_ranking_detail(0x5008);

public sealed class rq_stageranklist() : XProtocol(0x501E)
{
    public int start;
    public sbyte count;
}

public sealed class rs_stageranklist() : XProtocol(0x501F)
{
    public int totalRanker;
    public int start;
    public List<long> userId = [];
    public List<string> userNick = [];
    public List<long> rankScore = [];
    public List<int> rank = [];
}

public sealed class rq_stageranking_detail() : XProtocol(0x5020)
{
    public long userid;
}

public sealed class rs_stageranking_detail() : rs_ranking_detail(0x5021);

public sealed class rq_pvp_ranklist() : XProtocol(0x5101)
{
    public int start;
    public sbyte count;
}

public sealed class rs_pvp_ranklist() : XProtocol(0x5102)
{
    public int totalRanker;
    public int start;
    public List<long> userId = [];
    public List<string> userNick = [];
    public List<long> rankScore = [];
    public List<int> rank = [];
}

public sealed class rq_pvp_weekresult() : XProtocol(0x5103);

public sealed class rs_pvp_weekresult() : XProtocol(0x5104)
{
    public List<long> userId = [];
    public List<string> userNick = [];
    public List<long> rankScore = [];
    public List<int> rank = [];
    public List<float> rankRate = []; // rank rate used by the percent reward bands, parallel
    public List<sbyte> mymoneytypes = []; // the player's reward currencies
    public List<double> mymoneyamounts = []; // their amounts
    public sbyte prev_rewarded; // 1: the reward of that week was already taken
}

public sealed class rq_pvp_confirm_weekresult() : XProtocol(0x5105);

public sealed class rs_pvp_confirm_weekresult() : XProtocol(0x5106)
{
    public sbyte result;
    public List<sbyte> moneytype = []; // not read
    public List<double> moneyamount = []; // not read
}

public sealed class rq_dst_ranklist() : XProtocol(0x5201)
{
    public int start;
    public sbyte count;
}

public sealed class rs_dst_ranklist() : XProtocol(0x5202)
{
    public int totalRanker; // number of ranked players
    public int start;
    public List<long> userId = [];
    public List<string> usernick = [];
    public List<int> floorIndex = []; // highest tower floor
    public List<double> totKillPoint = []; // total kill points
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
    public List<int> myrewardcharindex = []; // knight table index of a soul-stone reward; the first element is shown
    public List<int> myrewardcharsoul = []; // its soul stones
    public sbyte prev_rewarded;
}

public sealed class rq_dst_confirm_weekresult() : XProtocol(0x5205);

public sealed class rs_dst_confirm_weekresult() : XProtocol(0x5206)
{
    public sbyte result;
    public List<sbyte> moneytype = []; // not read
    public List<double> moneyamount = []; // not read
}

public sealed class rq_dst_ranking_detail() : XProtocol(0x5207)
{
    public long userid;
}

public sealed class rs_dst_ranking_detail() : rs_ranking_detail(0x5208);
