namespace Hourgate.Game;

/// <summary>A step of the tutorial.</summary>
public sealed class Tutorial_Info : BS_BASE_DATA
{
    public int Skip; // 1: a set that broke off here jumps to its last step
    public TutorialTellerWayType Way; // the speaker's side
    [Sprite] public string? LeftUIListIconName;
    [Sprite] public string? RightUIListIconName;
    [Text] public int name; // the speaker's
    [Sprite] public string? BGImageName;
    [Text] public int LocaleIndex;
    public int Set;
    public int Order; // its place in the set, from 1
    public int IsFinalStep; // 1: it ends the set
    public TutorialActionType ActionType;
    public TutorialActionTypeParam ActionTypeParam;
    public float StartDelay; // seconds before the action starts
    public float ActionDelay; // seconds the action waits before it ends
    public int DelayDisable; // 1: what was tapped stays out of reach until the step ends
    public int InsertArrow; // 1 shows the pointing finger
    public int InsertArrowPos_1; // where the finger points, beside the target
    public int InsertArrowPos_2;
    public int InsertArrowAngle; // degrees
    public TutorialBox[] InteractionBoxes = Groups<TutorialBox>(3);
    public TutorialMark[] Arrows = Groups<TutorialMark>(3);
    public TutorialMark[] Effects = Groups<TutorialMark>(3);
    [Sprite] public string? InsertImage;
    [Text] public int InsertText;
    public int InsertTextPos; // its height on the screen
    // Objects of the interface that the step works on, each with one below it.
    public string? TargetPath_01;
    public string? ChildTargetPath_01;
    public string? TargetPath_02;
    public string? ChildTargetPath_02;
    public string? TargetPath_03;
    public string? ChildTargetPath_03;
    public string? NoticeRewardCharacter; // not used
    public int NoticeRewardLocal; // not used
    public string? OpenConditionUI; // whose tap starts the set
    public int OpenConditionSet; // a set to complete first
    public int OpenConditionHeroLevel; // exactly this one. 0 is any where a tap starts the set
    public int OpenConditionStage; // from which the set starts by itself
    // What the server gives when the step is first done. A staged summon shows the same knight, equipment or artifact.
    public MailType RewardType;
    public int RewardIndex;
    public int RewardValue;
}

/// <summary>A frame around something that the step points out.</summary>
public sealed class TutorialBox
{
    public int Shown; // 1 shows it
    public string? Target; // path of the interface object inside
    public int AddX; // how much larger than that
    public int AddY;
}

/// <summary>An arrow or an effect beside it.</summary>
public sealed class TutorialMark
{
    public int Kind; // 1 shows it
    public int X;
    public int Y;
}

/// <summary>A step of the prologue. The game never asks for it.</summary>
public sealed class BS_BASE_PROLOGUE : BS_BASE_DATA
{
    public int Set;
    public int Order;
    [Text] public int NameLocalIndex;
    [Text] public int LocalIndex;
    public bool IsFinalStep;
    public TutorialActionType ActionType;
    public float ActionDelay; // seconds the action waits before it ends
}

public enum TutorialActionType : sbyte
{
    NONE = -1, DIALOGUE, CLICK_UI, CLICK_NETWORK, COMPLETE_POPUP, OPEN_NEW_USER_REWARD_POPUP, OPEN_FIRST_LVLUP_REWARD_POPUP, WAIT_EFFECT,
    CLICK_EFFECT, NOTICE_COMPLETE_TUTORIAL_REWARD, NOTICE_TUTORIAL_REWARD_POPUP, SUMMON_CHARACTER, SUMMON_EQUIPMENT, SUMMON_ARTIFACT
}

public enum TutorialActionTypeParam : sbyte
{
    SUMMON_CHARACTER = 10, SUMMON_CHARACTER_DIRECTION, SUMMON_EQUIPMENT = 20, SUMMON_EQUIPMENT_DIRECTION, SUMMON_ARTIFACT = 30,
    SUMMON_ARTIFACT_DIRECTION, CITY_LEVEL_UP = 50
}

public enum TutorialTellerWayType : sbyte { NONE, LEFT, RIGHT, NEUTRAL }

/// <summary>What the server remembers that a new player has behind him.</summary>
public enum TutorialProgressChecker : sbyte { NONE, BASIC_TUTORIAL_COMPLETE, WELCOME_BONUS_COMPLETE, WELCOME_STORY_COMPLETE }
