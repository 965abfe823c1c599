using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>All episodes of the story. Those that the player has reached he may watch again.</summary>
public sealed class UI_PopupStory : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? mCount_Label;
    public UIWrapContentController? Episodes;

    static K75StoryModel Story => Models.mlStory;

    protected override void OnStartUI() => Episodes?.SetOnItemUpdate<StorySelectItem>((row, index) => row.SetData(K75StoryModel.Episodes[index]));

    protected override void OnEnableUI()
    {
        Events.Add(Journey.ml_change_play_stage_event, _ => Show(isResetPosition: false)); // the battle goes on behind the list
        Show(isResetPosition: true);
    }

    // A film is smaller than the list, which would show around it.
    protected override void OnFrame() => Window.Show(!UI_PopupVideo.IsOnTop);

    protected override void OnDisableUI()
    {
        if (!Host.HasQuit && Story.kFirstNotice) Story.Set_FirstNotice(false);
    }

    void Show(bool isResetPosition)
    {
        Story.Update_DefaultData(); // he may have leapt over the stages of some
        var episodes = K75StoryModel.Episodes;
        mCount_Label.SetText(K75Text.Get("story.count", episodes.Count(Story.IsOpen), episodes.Count));
        Episodes?.Reset(episodes.Count, isResetPosition);
    }
}

/// <summary>One of them: what it is about, and from where on it can be watched.</summary>
public sealed class StorySelectItem : UIViewBase
{
    // Bound by name from the layout.
    public UISprite? mThumb_Texture;
    public UILabel? mTitle_Label, mPrev_Label, mUnlock_Label;
    public UIButton? mActive_Button;
    public Node? mPlay_Sprite, mLock_Obj;

    ComicsInfo_Info? episode;

    public void SetData(ComicsInfo_Info episode)
    {
        this.episode = episode;
        var isOpen = Models.mlStory.IsOpen(episode);
        mThumb_Texture.SetSprite(episode.ThumbName);
        mTitle_Label.SetText(K75Text.Get(episode.TitleLocalIndex));
        mPrev_Label.SetText(K75Text.Get(episode.PrevLocalIndex));
        mUnlock_Label.SetText(episode.OpenType switch
        {
            StoryOpenType.STAGE => K75Text.Get("100001", episode.OpenStage),
            StoryOpenType.TUTORIAL => K75Text.Get("story.tutorial"),
            StoryOpenType.OPENING => K75Text.Get("story.opening"),
            _ => "",
        });
        mActive_Button.SetEnabled(isOpen);
        mPlay_Sprite.Show(isOpen);
        mLock_Obj.Show(!isOpen);
    }

    void OnClick_Active_Button()
    {
        if (episode != null) Models.mlStory.Watch(episode);
    }
}
