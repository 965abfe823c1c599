/*
 * Plays the tutorial's lessons and single steps. Open prepares the tutorial, a party and the
 * lobby; Begin starts a lesson on top of that and, if wanted, adds a Pupil, who taps wherever the
 * hand points and so carries the lesson forward. Shots without a Pupil stay on the step they show.
 * Some shots rewrite rows of the tutorial's table in place, which has to happen before the lesson
 * starts.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class TutorialShots
{
    /// <summary>
    /// Time between the Pupil's taps, which the shots share so that they keep step with him. Pace -
    /// 0.2 is 2.3 seconds, just before his first tap at 2.5, when a step has had the longest time
    /// to settle.
    /// </summary>
    const float Pace = 2.5f;

    /// <summary>All steps of a lesson, as whoever follows the hand sees them. What he buys on the way a server has to sell.</summary>
    [Shot("tutorial-first", After = Pace - 0.2f, Frames = 14, Every = Pace)]
    static void First(Host host)
    {
        LineShots.LogIn(host);
        Prepare();
        SampleParty.OpenLobby(host);
        // No lesson is started by hand here: the lobby of a fresh player brings it up, and the
        // Pupil follows.
        host.TutorialRoot.Add<Pupil>();
    }

    [Shot("tutorial-files", After = 1, Frames = 7, Every = Pace / 2)]
    static void Files(Host host)
    {
        Begin(host, 7);
        var files = CSecretFile_Set_Manager.Instance.GetInfoList();
        // Gives the player all files at level 1, as an answer that replaces what was there. Both
        // lists are made from the same table, so they match in length.
        Models.mSecretFile.CreateRecords(new() { order = K75SecretFileModel.Replaces, tableindexs = [.. files.Select(file => file.Index)], levels = [.. files.Select(_ => (short)1)] });
        host.SceneRoot.GetBelow<UI_LobbyMain>()!.SetTabMenu(UI_LobbyMain.MainLobbyMenuType.MAIN);
    }

    [Shot("tutorial-rebirth", After = 2 * Pace - 0.2f, Frames = 4, Every = Pace)]
    static void Rebirth(Host host)
    {
        // The first lesson counts as learned, so that it doesn't come up in place of the one this
        // shot is after.
        Open(host, stage: 50, TutorialManagerEx.FirstLesson);
        host.TutorialRoot.Add<Pupil>();
    }

    [Shot("tutorial-words", After = 6)]
    static void Words(Host host) => Begin(host, TutorialManagerEx.FirstLesson, follows: false);

    /// <summary>What our lessons don't use so far: something is only pointed out, with a few words.</summary>
    [Shot("tutorial-arrow", After = 1)]
    static void Arrow(Host host) => PointOut(host, TutorialActionType.CLICK_EFFECT);

    [Shot("tutorial-notice", After = 1)]
    static void Notice(Host host) => PointOut(host, TutorialActionType.NOTICE_COMPLETE_TUTORIAL_REWARD);

    [Shot("tutorial-glow", After = 1)]
    static void Glow(Host host) => PointOut(host, TutorialActionType.WAIT_EFFECT);

    [Shot("tutorial-background", After = 4)]
    static void Background(Host host)
    {
        // Changes the first step of the lesson in the table itself, so it must come before Begin.
        var step = CTutorial_Manager.Instance.GetInfoList().First(step => step.Set == TutorialManagerEx.FirstLesson);
        (step.BGImageName, step.TargetPath_02, step.Arrows[1].Kind, step.Arrows[1].Y) = ("story-3-oath", "questBtn", 1, -80);
        Begin(host, TutorialManagerEx.FirstLesson, follows: false);
    }

    // Each kind of step of the lessons that never start by themselves.

    [Shot("older-lesson-words", After = 4)]
    static void OlderWords(Host host) => PlayOlder(host, TutorialActionType.DIALOGUE);

    [Shot("older-lesson-tap", After = 0.5f)]
    static void OlderTap(Host host) => PlayOlder(host, TutorialActionType.CLICK_UI);

    [Shot("older-lesson-answer", After = 0.5f)]
    static void OlderAnswer(Host host) => PlayOlder(host, TutorialActionType.CLICK_NETWORK);

    [Shot("older-lesson-welcome", After = 0.5f)]
    static void OlderWelcome(Host host) => PlayOlder(host, TutorialActionType.OPEN_NEW_USER_REWARD_POPUP);

    [Shot("older-lesson-rebirth", After = 0.5f)]
    static void OlderRebirth(Host host) => PlayOlder(host, TutorialActionType.OPEN_FIRST_LVLUP_REWARD_POPUP);

    [Shot("older-lesson-end", After = 0.5f)]
    static void OlderEnd(Host host) => PlayOlder(host, TutorialActionType.COMPLETE_POPUP);

    /// <summary>
    /// Plays one step of an older lesson by itself. The first lesson is marked as learned so that
    /// it stays out of the way. Single demands exactly one step of this kind and throws otherwise,
    /// and the step's order becomes 1 because it is now the first and last.
    /// </summary>
    static void PlayOlder(Host host, TutorialActionType kind)
    {
        Open(host, stage: 27, TutorialManagerEx.FirstLesson);
        var step = OlderLesson.Steps().Single(step => step.Type == kind);
        step.Order = 1;
        TutorialManager.Play([step]);
    }

    /// <summary>
    /// Turns the first step of the first lesson into one that only points at two buttons, with an
    /// arrow 80 above the first and 80 below the second. Picture and words are borrowed from the
    /// step's own fields. Nobody follows, so the step stays in view.
    /// </summary>
    static void PointOut(Host host, TutorialActionType how)
    {
        var step = CTutorial_Manager.Instance.GetInfoList().First(step => step.Set == TutorialManagerEx.FirstLesson);
        (step.ActionType, step.ActionDelay, step.TargetPath_01, step.TargetPath_02) = (how, 9, "heroBtn", "questBtn");
        (step.InsertImage, step.InsertText, step.InsertTextPos) = (step.LeftUIListIconName, step.LocaleIndex, -120);
        (step.Arrows[0].Kind, step.Arrows[0].Y, step.Arrows[1].Kind, step.Arrows[1].Y) = (1, 80, 1, -80);
        step.Effects[0].Kind = step.Effects[1].Kind = 1;
        Begin(host, TutorialManagerEx.FirstLesson, follows: false);
    }

    static void Begin(Host host, int lesson, bool follows = true)
    {
        Open(host, stage: 27);
        TutorialManagerEx.Instance!.Start(lesson);
        if (follows) host.TutorialRoot.Add<Pupil>();
    }

    /// <summary>
    /// Leaves the lobby open with the given lessons learned. Progress is kept as the index of a
    /// lesson's final step, so lesson numbers are turned into those; with none given the list is
    /// empty. It is set before the lobby opens, and one frame is run so that the lobby stands when
    /// a lesson starts.
    /// </summary>
    static void Open(Host host, int stage, params int[] learned)
    {
        Prepare();
        SampleParty.Fill(stage, level: stage, 1, 2, 22, 4, 25);
        Models.mlTutorial.SetTutorialProgress([.. CTutorial_Manager.Instance.GetInfoList().Where(step => step.IsFinalStep == 1 && learned.Contains(step.Set)).Select(step => step.Index)]);
        SampleParty.OpenLobby(host);
        host.Step();
    }

    static void Prepare()
    {
        Host.Current.Preferences.Set("StoryOpenType_TUTORIAL", false); // its film is known
        TutorialManagerEx.Init();
    }

    /// <summary>Does what the hand says, now and then.</summary>
    sealed class Pupil : Component
    {
        protected override void OnEnabled() => Run(Learn());

        IEnumerator<Wait> Learn()
        {
            while (true)
            {
                yield return Wait.Seconds(Pace);
                // Without a visible hand he taps at (0, 300), which moves on steps that wait for a
                // tap anywhere, such as spoken words.
                var place = TutorialManagerEx.Instance!.finger!.Node is { IsActive: true } finger ? finger.WorldPosition : new(0, 300, 0);
                // The pointer has to be moved first, since press and release act where it is.
                Host.Input.Move(new(place.X, place.Y));
                Host.Input.Press();
                Host.Input.Release();
            }
        }
    }
}
