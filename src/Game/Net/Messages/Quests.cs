namespace Hourgate.Game;

public sealed class rq_quest_list() : XProtocol(0x141E)
{
    public sbyte questtype; // quest type to list; -1 asks for all types, 2 for the epic quests
}

public sealed class rs_quest_list() : XProtocol(0x141F)
{
    public sbyte questtype; // echo of the request
    public List<int> tableindexs = []; // quest table indexes
    public List<int> completedcounts = []; // progress count of each
    public List<sbyte> queststatuss = []; // status of each: 0 Ready, 1 Progress, 2 Reward, 3 Completed
    public int remaintime; // a remaining time; not applied
}

/// <summary>Sent by the server on its own.</summary>
public sealed class rs_quest_update() : XProtocol(0x1421)
{
    public sbyte result;
    public List<int> tableindexs = []; // quests whose progress changed
    public List<int> completedcounts = []; // new progress count of each
    public int remaintime; // not applied
}

public sealed class rq_quest_reward() : XProtocol(0x1422)
{
    public int tableindex; // quest whose reward is collected
}

public sealed class rs_quest_reward() : XProtocol(0x1423)
{
    public sbyte result;
    public int tableindex; // quest collected
    public int newindex; // the quest that follows it in its chain, 0 or less when none
}

/// <summary>Asks for the tutorial missions.</summary>
public sealed class rq_mission_list() : XProtocol(0x1428);

public sealed class rs_mission_list() : XProtocol(0x1429)
{
    public List<int> missions = []; // mission table indexes
    public List<int> process1 = [];
    public List<int> process2 = [];
    public List<int> process3 = []; // progress of the mission's first, second and third condition
    public List<sbyte> completed = []; // 1 when the reward was collected
}

/// <summary>Sent by the server on its own.</summary>
public sealed class rs_mission_update() : XProtocol(0x142B)
{
    public int missionIndex;
    public int process1;
    public int process2;
    public int process3; // new progress of one mission
}

public sealed class rq_collect_mission_reward() : XProtocol(0x142C)
{
    public int tableindex; // mission whose reward is collected
}

public sealed class rs_collect_mission_reward() : XProtocol(0x142D)
{
    public sbyte result;
    public int missionIndex;
    public List<int> charindex = []; // character table indexes whose soul stones changed
    public List<int> soulstonecount = []; // new soul-stone count of each, in step with charindex; not applied
}
