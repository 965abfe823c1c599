namespace Hourgate.Game;

/// <summary>An episode of the story.</summary>
public sealed class ComicsInfo_Info : BS_BASE_DATA
{
    public StoryOpenType OpenType;
    public int OpenStage; // for STAGE
    [Film] public string? ContentsName;
    [Sprite] public string? ThumbName;
    [Text] public int TitleLocalIndex;
    [Text] public int PrevLocalIndex;
}

/// <summary>A banner of the event popup, listed by Order and then by key.</summary>
public sealed class EventBanner_Info : BS_BASE_DATA
{
    public TableBuildType BuildType;
    public int Order;
    public string? StartDate; // such as 2026.12.30_09:00:00
    public string? EndDate;
    // 1 mail to support, 2 welcome attendance, 3 hero, 4 summon, 5 dungeon, 6 forum article, 7 shop packages.
    public int ReactionType;
    public int ReactionParam1; // the event that it advertises; for 5 the dungeon, for 6 the article
    public int ReactionParam2; // for 5 the event
    public int ReactionParam3; // for 7 the shop's filter
    public string? URL; // of the picture: a web address, or a path on the patch server

    internal override TableBuildType UsedIn => BuildType;
}

public enum StoryOpenType { NONE, OPENING, TUTORIAL, STAGE }
