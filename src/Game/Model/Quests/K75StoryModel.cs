using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The story: its episodes, each of which opens with a film on the stage where it happens, and the way to them.</summary>
public sealed class K75StoryModel : K75Model
{
    const string FirstNoticeKey = "Story_FirstNotice";

    /// <summary>Newcomers aren't shown the way to the story before this stage or a rebirth.</summary>
    const int WelcomeStage = 20;

    readonly List<ComicsInfo_Info> due = []; // their films play as soon as the player has time
    int openUpTo; // the stage
    bool hasWelcomeGuide = true; // whether he has been shown the way to the story

    /// <summary>The player has seen the list of the episodes for the first time.</summary>
    public readonly Handlers Active_Story_First_Show_Event = new();

    /// <summary>Whether the server has noted that the player knows the way to the story.</summary>
    public readonly Handlers Receive_StoryWelcome_Success_Event = new(), Receive_StoryWelcome_Fail_Event = new();

    static MyInfoData Records => Account.MyInfo;

    /// <summary>Whether the player needn't be shown the way to the story now.</summary>
    public bool kIsWelcomeStory => hasWelcomeGuide || Records.topStageNo < WelcomeStage && Journey.HeroLevel <= 1;

    /// <summary>Whether nobody has looked at the list of the episodes yet.</summary>
    public bool kFirstNotice => Host.Current.Preferences.Get(FirstNoticeKey, true);

    public static IReadOnlyList<ComicsInfo_Info> Episodes => CComicsInfo_Manager.Instance.GetInfoList();

    /// <summary>Whether the player has come as far as an episode, and may watch it again.</summary>
    public bool IsOpen(ComicsInfo_Info episode) => episode.OpenStage <= openUpTo;

    /// <summary>Opens the episodes up to where the player has been.</summary>
    public void Update_DefaultData() => openUpTo = Records.topStageNo;

    /// <summary>A stage on which the player is for the first time may have a film, which plays when nothing else wants him.</summary>
    public void Check_StoryEvent(int stage)
    {
        // The stage is told anew when he goes elsewhere. A lesson takes precedence; then the episode waits in the list.
        if (!Journey.IsOnRoad || TutorialManagerEx.IsTutorialActive) return;
        foreach (var episode in Episodes)
        {
            if (episode.OpenType != StoryOpenType.STAGE || episode.OpenStage != stage || IsOpen(episode)) continue;
            openUpTo = stage; // he may come by again
            due.Add(episode);
            return;
        }
    }

    public override void UpdateFrame(float elapsed)
    {
        if (due is not [var episode, ..] || !Journey.IsOnRoad || TutorialManagerEx.IsTutorialActive || !Popups.IsCalm) return;
        due.RemoveAt(0);
        Play(episode, isModeFull: false);
    }

    public override void ChangeScene(SceneType scene) => due.Clear();

    /// <summary>Plays the film of an episode that the player has chosen.</summary>
    public void Watch(ComicsInfo_Info episode)
    {
        if (!IsOpen(episode)) return;
        due.Remove(episode);
        Play(episode, isModeFull: episode.OpenType != StoryOpenType.STAGE);
    }

    public void Set_FirstNotice(bool isDue)
    {
        Host.Current.Preferences.Set(FirstNoticeKey, isDue);
        if (!isDue) Active_Story_First_Show_Event.Call(this);
    }

    /// <summary>Plays the film with which it all begins, on this device's first start; then, or else at once, goes on.</summary>
    public static void ShowOpeningVideo(Action done) => ShowOnce(StoryOpenType.OPENING, done);

    /// <summary>Plays the film before the first lesson, on this device's first start; then, or else at once, goes on.</summary>
    public static void ShowTutorial(Action done) => ShowOnce(StoryOpenType.TUTORIAL, done);

    public void Set_Receive_WelcomeStoryGuide(bool received) => hasWelcomeGuide = received;

    public void Receive_WelcomeStoryGuide(rs_set_event answer)
    {
        if (answer.result == 1)
        {
            hasWelcomeGuide = true;
            Receive_StoryWelcome_Success_Event.Call(this);
        }
        else
        {
            Host.Current.Log.Warning("rs_set_event :: BS_DATA.TutorialProgressChecker.WELCOME_STORY_COMPLETE is Fail");
            Receive_StoryWelcome_Fail_Event.Call(this);
        }
    }

    static void ShowOnce(StoryOpenType type, Action done)
    {
        var (key, preferences) = ($"StoryOpenType_{type}", Host.Current.Preferences);
        var isShown = preferences.Get(key, true) && Episodes.FirstOrDefault(row => row.OpenType == type) is { } film && Play(film, isModeFull: true, () =>
        {
            preferences.Set(key, false);
            done();
        });
        if (!isShown) done();
    }

    /// <summary>Plays a film while the battle stands still; false if it can't be shown now.</summary>
    static bool Play(ComicsInfo_Info episode, bool isModeFull, Action? done = null)
    {
        if (Popups.RequestOpenPopUpUI<UI_PopupVideo>(UI_TYPE.UI_POPUP_PLAY_VIDEO, isModeFull ? 1 : PopupManager.BgAlpha, isMuteOpenSound: isModeFull) is not { } popup)
            return false;
        Journey.PauseGame();
        popup.ShowVideo(episode.ContentsName!, GoOn, isModeFull, isInternalPath: episode.OpenType == StoryOpenType.OPENING);
        return true;

        void GoOn()
        {
            // Whoever has chosen it in the list may want another one. The battle waits until that is closed.
            if (Popups.OpenPopupList.Any(popup => popup is UI_PopupStory)) Popups.Add_CloseCallbackDict(UI_TYPE.UI_POPUP_STORY, Journey.ResumeGame);
            else Journey.ResumeGame();
            done?.Invoke();
        }
    }
}
