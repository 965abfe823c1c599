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
    public int ReactionType; // see Reaction
    public int ReactionParam1; // the event that it advertises, or the dungeon or the article
    public int ReactionParam2; // for a dungeon the event
    public int ReactionParam3; // for packages the shop's filter
    public string? URL; // of the picture: a web address, or a path on the patch server

    internal override TableBuildType UsedIn => BuildType;

    public BannerReaction Reaction => (BannerReaction)ReactionType;
}

/// <summary>Where a tap on a banner leads. The table has the numbers.</summary>
public enum BannerReaction { Support = 1, Calendar, Hero, Summons, Dungeon, Article, Packages }

public enum StoryOpenType { NONE, OPENING, TUTORIAL, STAGE }
