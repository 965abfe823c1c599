using Hourgate.Engine;
using static Hourgate.Game.K75TutorialModel.TutorialSetType;
using Kind = Hourgate.Game.TutorialActionType;

namespace Hourgate.Game;

/// <summary>
/// Plays older lessons, whose steps the caller brings along. It never starts by itself: whom the game teaches,
/// <see cref="TutorialManagerEx"/> does.
/// </summary>
public sealed class TutorialManager : Component, AndroidKeyReceiver
{
    const string Template = "GUI/GlobalUI/TutorialManager.prefab";

    // Bound by name from the layout.
    public Node? Overlay, Messages; // message boxes lie above the lesson
    public TutorialDark? Dark;
    public TutorialDialogBox? dialogBox;
    public TutorialPointer? Arrow;
    public Node? TextBox, CompletePopup;
    public UILabel? TextBoxLabel, CompletePopupLabel;
    public KnightView? CompletePopupChar;
    public UIButton? SkipBtn;

    readonly Subscriptions answers = new();
    TutorialData? currentTutorial;
    Node? target, button; // what is lit, and what of it is to be tapped

    /// <summary>None until the first lesson.</summary>
    public static TutorialManager? Instant => Host.Current.FindSingle<TutorialManager>();

    public static bool IsTutorialActive => Instant is { currentTutorial: not null };

    static K75TutorialModel Progress => Models.mlTutorial;

    /// <summary>Whether a popup has the screen for itself: the step's own, or one that a tap has brought.</summary>
    bool IsAside => currentTutorial?.Type is not (Kind.DIALOGUE or Kind.COMPLETE_POPUP) && TutorialManagerEx.IsCovered(target);

    /// <summary>Begins a lesson, unless another one runs.</summary>
    public static bool Play(IReadOnlyList<TutorialData> steps)
    {
        if (TutorialManagerEx.IsTutorialActive) return false;
        if (Instant == null) Host.Current.Layouts.Find(Template)?.Build(Host.Current.TutorialRoot);
        Instant?.Begin(steps);
        return IsTutorialActive;
    }

    /// <summary>Goes on to the next step, or ends the lesson after the last.</summary>
    public void GoToNextTutorial()
    {
        if (currentTutorial is not { } done) return;
        if (!Progress.IsNextTutorialExist())
        {
            FinishedTutorial(isSkipped: false);
            return;
        }
        var next = Progress.GetNextTutorial()!;
        if (done.IsSave) Session.On_rq_tutorial_number(next.Index, next.Set);
        SetTutorial(next);
    }

    protected override void OnCreated()
    {
        Host.SetSingle(this);
        AndroidKey.Instant.Register(this);
        foreach (var ground in Dark?.Node.GetAllBelow<TapListener>(hidden: true) ?? [])
            ground.Click = _ => { if (currentTutorial?.Type == Kind.DIALOGUE) dialogBox?.OnBackgroundPress(); };
    }

    protected override void OnLateFrame()
    {
        if (currentTutorial == null) return;
        Overlay.Show(!IsAside);
        Dark?.Light(target);
    }

    internal void OnTapped(Node thing)
    {
        if (currentTutorial?.Type == Kind.CLICK_UI && thing == button) GoToNextTutorial();
    }

    void Begin(IReadOnlyList<TutorialData> steps)
    {
        Progress.SetCurrentTutorial(steps);
        Popups.MessageParent = Messages;
        WaitForAnswers(steps[0].Set);
        SetTutorial(Progress.GetCurrentTutorial()!);
    }

    /// <summary>What ends the steps that are done only when the server says so.</summary>
    void WaitForAnswers(int set)
    {
        switch ((K75TutorialModel.TutorialSetType)set)
        {
            case FirstSetOverallTutorial:
                Hear<rs_city_levelup>(answer => answer.result == 0);
                Hear<rs_city_safebox_use>(answer => answer.result == 0);
                Hear<rs_knight_levelup_gold>(answer => answer.result == 0);
                break;
            case SecondSetMailTutorial:
                Hear<rs_mail_confirm_v2>(answer => answer.result == 0);
                break;
            case ThirdSetRebirthTutorial:
                Hear<rs_warrior_rebirth>(answer => answer.result == 0, () =>
                    Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)?.SetTabMenu(UI_LobbyMain.MainLobbyMenuType.MERCERNARY));
                Hear<rs_char_levelup_dragonstone>(_ => true); // whoever can't pay has still seen how it is done
                break;
        }

        void Hear<T>(Func<T, bool> isDone, Action? then = null) where T : XProtocol => answers.Add(NetworkEvent.Instance.On<T>(), answer =>
        {
            if (currentTutorial?.Type != Kind.CLICK_NETWORK || !isDone(answer)) return;
            GoToNextTutorial();
            then?.Invoke();
        });
    }

    void SetTutorial(TutorialData step)
    {
        Reset();
        currentTutorial = step;
        Overlay.Show();
        // In the lesson on mail it stands on the left.
        if (SkipBtn != null) SkipBtn.Node.MoveTo(Math.Abs(SkipBtn.Node.Position.X) * (step.Set == (int)SecondSetMailTutorial ? -1 : 1), SkipBtn.Node.Position.Y);
        switch (step.Type)
        {
            case Kind.DIALOGUE:
                dialogBox?.SetDialog(step.DialoguePosition, step.DialogueSpeakerName, step.DialogueLeftIcon, step.DialogueRightIcon, step.DialogueText, GoToNextTutorial);
                break;
            case Kind.CLICK_UI or Kind.CLICK_NETWORK: SetClickUI(step); break;
            case Kind.COMPLETE_POPUP: SetCompletePopup(step.ActionParam[0], step.ActionParam[1]); break;
            case Kind.OPEN_NEW_USER_REWARD_POPUP: OpenPopup(UI_TYPE.UI_POPUP_WELCOME_PACK); break;
            case Kind.OPEN_FIRST_LVLUP_REWARD_POPUP: OpenPopup(UI_TYPE.UI_FIRST_REBIRTH_SUCCESS_POPUP); break;
        }
    }

    /// <summary>Lights what is to be tapped. It stays where it is, so there is nothing to put back.</summary>
    void SetClickUI(TutorialData step)
    {
        target = Host.Find(step.TargetPath ?? "");
        if (target == null) Host.Log.Error("Cant find tutorial Object : " + step.TargetPath);
        else button = TutorialEar.On(string.IsNullOrEmpty(step.ChildTargetPath) ? target : Host.Find(step.ChildTargetPath) ?? target).Node;
        if (step.IsArrowActive) Arrow?.Point(target, step.ArrowPos.X, step.ArrowPos.Y);
        if (!step.IsTextBoxActive) return;
        TextBox.Show();
        TextBox?.MoveTo(step.TextBoxPos.X, step.TextBoxPos.Y);
        TextBoxLabel.SetText(step.TextBoxText);
    }

    void SetCompletePopup(int diamonds, int knight)
    {
        if (K75TableUtil.Instant.dicAllCharacters.GetValueOrDefault(knight)?.table is not { } row) return;
        CompletePopupLabel.SetText(K75Text.Get("다이아 {0}개 + {1}", diamonds, K75Text.Get(row.LocalNameIndex)));
        CompletePopupChar?.SetData(row);
        CompletePopup.Show();
        if (CompletePopup != null) PopupManager.Swell(CompletePopup);
    }

    void OnClickCompleteTutorialBtn()
    {
        Session.On_rq_set_event(TutorialProgressChecker.BASIC_TUTORIAL_COMPLETE);
        GoToNextTutorial();
    }

    /// <summary>Goes on when the popup has closed.</summary>
    void OpenPopup(UI_TYPE popup)
    {
        var step = currentTutorial;
        Popups.Add_CloseCallbackDict(popup, () => { if (currentTutorial == step) GoToNextTutorial(); });
        Popups.RequestOpenPopUpUI(popup);
    }

    void FinishedTutorial(bool isSkipped)
    {
        if (currentTutorial is not { Set: var set }) return; // it has ended while the player was asked
        Reset();
        answers.RemoveAll();
        Popups.MessageParent = null;
        Session.On_rq_tutorial_number(Progress.GetCurrentSetFinalOrderIndex(), set);
        Progress.IsSetTutorialComplete[set] = true;
        switch ((K75TutorialModel.TutorialSetType)set)
        {
            case FirstSetOverallTutorial:
                if (isSkipped) Session.On_rq_set_event(TutorialProgressChecker.BASIC_TUTORIAL_COMPLETE);
                FirebaseWrap.TutorialComplete();
                break;
            case SecondSetMailTutorial: Models.mlAttendance.SetReady_AttendanceData(); break;
            case ThirdSetRebirthTutorial: Journey.ResumeGame(); break;
        }
    }

    void Reset()
    {
        (currentTutorial, target, button) = (null, null, null);
        Overlay.Show(false);
        dialogBox.Show(false);
        Arrow?.Point(null, 0, 0);
        TextBox.Show(false);
        CompletePopup.Show(false);
    }

    void OnClickSkipBtn() => TutorialManagerEx.AskToSkip(() => FinishedTutorial(isSkipped: true));

    /// <summary>The back key asks whether to skip, and as everywhere closes the question. A popup has it for itself.</summary>
    bool AndroidKeyReceiver.PushedAndroidBackButton()
    {
        if (!IsTutorialActive || IsAside) return false;
        OnClickSkipBtn();
        return true;
    }
}
