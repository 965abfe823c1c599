using Hourgate.Engine;
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Game;

/// <summary>A guild as far as the client knows it. Lists, searches and rankings share one record of each.</summary>
public sealed class GuildData
{
    public int Serial;
    public string Name = "", Description = "", Notice = "";
    public int EmblemNumber, Level;
    public string MasterNickname = "";
    public long MasterSerial;
    public List<long> SubLeaderSerials = [];
    public int CurrentMemberCount, MaxMemberCount;

    // By GuildListType. The first score is also that of guilds met elsewhere.
    public readonly int[] Rank = new int[4];
    public readonly float[] RankPercent = new float[4];
    public readonly double[] RebirthPoint = new double[4];

    public double BuffRebirthPoint; // left for buffs
    public int JoinLevelLimit; // the least hero level; 0 takes everybody
    public GuildJoinType GuildJoinType;
    public bool HasRequestedToJoin;
    public double[] RaidStoneAmounts = new double[3];
}

/// <summary>A member of a guild, or somebody who asks to become one.</summary>
public sealed class GuildMemberData
{
    public long Serial;
    public string Name = "";
    public int Level;
    public double WeeklyRebirthPoint, TotalRebirthPoint;
    public long LastLoginTime; // seconds since; 0 while he plays
    public GuildMemberType MemberType;
    public readonly double[] RaidStoneDonationAmounts = new double[3];

    // Twice as many raid stones for a time. It runs only while it is active.
    public long RaidStoneBuffGetTime; // when the client heard of the next
    public long RaidStoneBuffRemainTime;
    public bool isRaidStoneBuffActive;

    public long Get_RaidStoneBuffRemainTime() =>
        isRaidStoneBuffActive ? Math.Max(0, RaidStoneBuffGetTime + RaidStoneBuffRemainTime - Now) : RaidStoneBuffRemainTime;

    public void SetRaidStoneBuff(long remainTime, bool isActive) =>
        (RaidStoneBuffGetTime, RaidStoneBuffRemainTime, isRaidStoneBuffActive) = (Now, remainTime, isActive);

    static long Now => (long)Host.Current.Clock.RealSeconds;
}

/// <summary>Something that a guild learns together, level by level.</summary>
public sealed class GuildBuffData
{
    public int BuffGroup;
    public string Name = "", Desc = "", IconName = "";
    public int CurrentLevel = 1, MaxLevel;
    public BS_BASE_SYS_EFFECT? SysEffect;
    public readonly Dictionary<int, double> DicLevelUpRebirthPointCost = []; // from each level to the next
    public readonly Dictionary<int, float> DicBuffValuePercent = []; // at each level
}

/// <summary>A line of the guild's chat.</summary>
public sealed class GuildChatData
{
    public long UserSerial; // 0 for lines that no player wrote
    public long Serial;
    public long ElapsedTime; // when it was written, by GeneralUtils.CurrentTime
    public string Nickname = "";

    /// <summary>What is shown: letter by letter what a player wrote, with colours what the server tells.</summary>
    public string Message = "";
    public bool isChatMessage; // a player's
    public string systemMessage = ""; // which of the server's sentences it is

    /// <summary>As it came, for the next start.</summary>
    internal string Received = "";
}

/// <summary>What a week pays to a band of the guild ranking.</summary>
public sealed class GuildRankingRewardData
{
    public int RankStart, RankEnd;
    public CurrencyType Reward1, Reward2;
    public int Reward1Amount, Reward2Amount;
}
