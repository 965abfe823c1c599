using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What goes on at present: a button from under which those of the single events slide out, and the way to the story.</summary>
public sealed class EventButtons : Listener
{
    const float ShowSeconds = 5, SlideSeconds = 0.25f, SecondsApart = 0.05f;

    Routine? folding;

    // Bound by name from the layout.
    public UIButton? showEventBtn, storyGuideBtn;
    public UIButton[] eventBtns = []; // level achievement, rebirth, welcome pack, weekend package
    public Node? eventRewardNotice, levelupRewardNotice;

    /// <summary>From one button to the next.</summary>
    public Vec2 Step { get; set; }

    static bool IsLevelEvent => Models.mlEvent.IsEventStart(EventType.LEVEL, 0) && !Models.mlQuest.IsCompleteLevelupQuest();
    static bool IsRebirthEvent => Models.mlEvent.IsEventStart(EventType.REBIRTH, 0);
    static bool IsWelcomePending => !Models.mlAttendance.kIsReceived_WelcomPack;
    static bool HasWeekendPackage => Shop.Get_IsEnable_ContinuingShopItemPackage(ShopPurchaseType.WEEKEND3X);

    protected override void OnStarted()
    {
        Events.Add(ReferenceManager.Instant.EventDataUpdate, OnUpdateEventData);
        Events.Add(Models.mlAttendance.Receive_WelcomeBonus_Success_Event, OnUpdateEventData);
        Events.Add(Models.mlQuest.onQuestAchievement, (_, _) => Refresh());
        Events.Add(Journey.ml_change_play_stage_event, _ => Refresh());
        Events.Add(Models.mlStory.Receive_StoryWelcome_Success_Event, Refresh);
        Refresh();
    }

    // A battle that hides them also stops them on their way.
    protected override void OnEnabled() => FoldAtOnce();

    void OnUpdateEventData()
    {
        Refresh();
        FoldAtOnce(); // what has slid out may be over
    }

    void FoldAtOnce()
    {
        foreach (var button in eventBtns)
        {
            button.Node.Get<TweenPosition>()?.Stop();
            button.Node.Position = Vec3.Zero;
            button.Show(false);
        }
    }

    void Refresh()
    {
        var isLevelNews = Models.mlQuest.IsNewLevelupQuest();
        showEventBtn.Show(IsLevelEvent || IsRebirthEvent || IsWelcomePending);
        eventRewardNotice.Show(isLevelNews || IsWelcomePending);
        levelupRewardNotice.Show(isLevelNews);
        storyGuideBtn.Show(!Models.mlStory.kIsWelcomeStory);
    }

    void HandleOnCilckShowEventBtn()
    {
        if (folding is { IsDone: false })
        {
            HideEventButtons();
            return;
        }
        ReadOnlySpan<bool> isShown = [IsLevelEvent, IsRebirthEvent, IsWelcomePending, HasWeekendPackage];
        for (int i = 0, place = 0; i < eventBtns.Length; i++)
        {
            eventBtns[i].Show(isShown[i]);
            if (!isShown[i]) continue;
            place++;
            TweenPosition.Start(eventBtns[i].Node, SlideSeconds, new Vec3(Step.X, Step.Y) * place, Curve.Back).Delay = (place - 1) * SecondsApart;
        }
        folding = After(ShowSeconds, HideEventButtons);
    }

    void HideEventButtons()
    {
        folding?.Stop();
        foreach (var button in eventBtns)
        {
            if (!button.Node.ActiveSelf) continue;
            TweenPosition.Start(button.Node, SlideSeconds, Vec3.Zero, Curve.EaseIn).Ended.Once(() => button.Show(false));
        }
    }
}
