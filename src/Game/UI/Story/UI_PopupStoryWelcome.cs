using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Shows a newcomer, once, where to find the episodes that he has seen.</summary>
public sealed class UI_PopupStoryWelcome : UI_PopupBase
{
    // Bound by name from the layout.
    public UIButton? mConfirm_Button;

    protected override void OnEnableUI()
    {
        var story = Models.mlStory;
        Events.Add(story.Receive_StoryWelcome_Success_Event, Close);
        Events.Add(story.Receive_StoryWelcome_Fail_Event, Close);
        Events.Busy<rq_set_event>(mConfirm_Button);
    }

    void Onclick_Confirm_Button() => Session.On_rq_set_event(TutorialProgressChecker.WELCOME_STORY_COMPLETE);
}
