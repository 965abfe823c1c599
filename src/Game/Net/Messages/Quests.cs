namespace Hourgate.Game;

public sealed class rq_quest_list() : XProtocol(0x141E)
{
    public sbyte questtype; // -1 for all
}

public sealed class rs_quest_list() : XProtocol(0x141F)
{
    public sbyte questtype; // as asked
    public List<int> tableindexs = [];
    public List<int> completedcounts = [];
    public List<sbyte> queststatuss = []; // 0: not begun, 1: under way, 2: to be rewarded, 3: done
    public int remaintime;
}

/// <summary>Quests that have got on, unasked.</summary>
public sealed class rs_quest_update() : XProtocol(0x1421)
{
    public sbyte result;
    public List<int> tableindexs = [];
    public List<int> completedcounts = [];
    public int remaintime;
}

public sealed class rq_quest_reward() : XProtocol(0x1422)
{
    public int tableindex;
}

public sealed class rs_quest_reward() : XProtocol(0x1423)
{
    public sbyte result;
    public int tableindex;
    public int newindex; // the quest that follows; 0 or less for none
}

public sealed class rq_mission_list() : XProtocol(0x1428);

public sealed class rs_mission_list() : XProtocol(0x1429)
{
    public List<int> missions = [];
    public List<int> process1 = []; // how far its first condition is met, and so on
    public List<int> process2 = [];
    public List<int> process3 = [];
    public List<sbyte> completed = []; // 1: rewarded
}

/// <summary>A mission that has got on, unasked.</summary>
public sealed class rs_mission_update() : XProtocol(0x142B)
{
    public int missionIndex;
    public int process1;
    public int process2;
    public int process3;
}

public sealed class rq_collect_mission_reward() : XProtocol(0x142C)
{
    public int tableindex;
}

public sealed class rs_collect_mission_reward() : XProtocol(0x142D)
{
    public sbyte result;
    public int missionIndex;
    public List<int> charindex = []; // knights whose soul stones it brought
    public List<int> soulstonecount = []; // that the player now has of each
}
