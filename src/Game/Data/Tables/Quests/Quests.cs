namespace Hourgate.Game;

/// <summary>A mission of the tutorial or of a collecting event.</summary>
public sealed class Mission_Info : BS_BASE_DATA
{
    public TableBuildType BuildType;
    public int Mission_Name; // not used
    [Text] public int TitleLocal;
    [Text] public int DescLocal;
    public TutorialMissionType Mission_Group;
    // Up to three conditions: what it counts, whom or what it is about, and how many it takes.
    public QuestContentsType Mission_Type_1;
    public QuestContentsType Mission_Type_2;
    public QuestContentsType Mission_Type_3;
    public int Mission_Param1_1;
    public int Mission_Param1_2;
    public int Mission_Param1_3;
    public int Mission_Param2_1;
    public int Mission_Param2_2;
    public int Mission_Param2_3;
    public long Mission_Attr; // not used
    public int Root_Mission; // not used
    public int Pre_Complete_Mission; // not used
    public int Mission_Order; // its step within the group
    public MailType Reward_Type;
    public int Reward_Param1; // a currency, or what that kind of reward names
    public int Reward_Param2; // how many
    [Sprite] public string? IconPath; // not used

    internal override TableBuildType UsedIn => BuildType;

    /// <summary>Whether all its conditions are met, each by what is done of it.</summary>
    public bool IsMet(params ReadOnlySpan<int> progress) =>
        (Mission_Type_1 <= 0 || progress[0] >= Mission_Param2_1)
        && (Mission_Type_2 <= 0 || progress[1] >= Mission_Param2_2)
        && (Mission_Type_3 <= 0 || progress[2] >= Mission_Param2_3);
}

/// <summary>A daily, epic, level-up or timed quest.</summary>
public sealed class QuestData_Info : BS_BASE_DATA
{
    public QuestKindType QuestType;
    public TableBuildType BuildType;
    public int AchievementRank; // its step, from 1; the next one of its kind and contents follows it
    [Text] public int TitleLocalIndex;
    public QuestContentsType QuestContents;
    [Text] public int DescLocalIndex;
    public int GoalAmount;
    public QuestRewardType RewardType;
    public int RewardIndex; // a currency, or a row of SummonData
    public int RewardAmount;
    [Sprite] public string? RewardIconPath;
    public int StartTime; // hours of the day, for TIME
    public int EndTime;

    internal override TableBuildType UsedIn => BuildType;
}

public enum QuestKindType : sbyte { NONE = -1, DAILY = 1, EPIC, LEVELUP, TIME }

/// <summary>What quests and missions count. Dances open with the numbers of duels and dungeons, which the game knows by heart.</summary>
public enum QuestContentsType
{
    NONE,
    // Deeds, each counted when it is done.
    STAGE_WIN, REBIRTH, KNIGHT_LEVELUP, ESTATE_LEVELUP, DUEL, SUMMON, SAFEBOX, KNIGHT_UPGRADE, GOD_LEVELUP, DUNGEON_WIN, TOWER_BATTLE,
    SECRET_FILE_LEVELUP, DAILY_QUEST,
    // What is reached or owned.
    TOP_STAGE = 101, HERO_LEVEL, TOWER_FLOOR, KNIGHTS, KNIGHT, PARTY, PROMOTIONS, AWAKENINGS, EQUIPMENT_WORN, ARTIFACTS_WORN, SECRET_FILES, GUILD
}

/// <summary>The list that a mission stands in.</summary>
public enum TutorialMissionType { NONE, COLLECT, BASIC, ADVANCED }

public enum QuestRewardType : sbyte
{
    NONE, CURRENCY, SUMMON_EQUIP, SUMMON_ARTIFACT, SUMMON_KINGHT, SUMMON_SECRET_DUST, SUMMON_EQUIP_MATERIAL, SUMMON_ARTIFACT_PIECE
}
