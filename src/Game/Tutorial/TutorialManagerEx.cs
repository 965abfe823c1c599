using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Leads a new player by the hand, lesson by lesson, as the tutorial table says. The first lesson begins with the first
/// lobby, the others when he taps what they are about, or at a stage. He can skip each, and none holds him up: what its
/// steps do stands in the other file of this class.
/// </summary>
public sealed partial class TutorialManagerEx : Component, AndroidKeyReceiver
{
    /// <summary>The lesson with which the game begins.</summary>
    public const int FirstLesson = 2;

    const string Template = "GUI/GlobalUI/Tutorial.prefab";

    /// <summary>Seconds after his last touch in which the player may be held up. Later he may have left his game to itself.</summary>
    const float Attention = 60;

    /// <summary>What begins a lesson when it is tapped.</summary>
    readonly Dictionary<Node, Tutorial_Info> starters = [];

    /// <summary>Lets lessons begin anew though the player broke off where nothing can be done again.</summary>
    public bool isTestMode;

    ILookup<int, Tutorial_Info> lessons = null!;
    Tutorial_Info? stageStarter;
    Routine? beginning; // of the lesson that a stage brings
    int lesson, order;
    double since; // the lesson began

    /// <summary>None where nobody is to be taught.</summary>
    public static TutorialManagerEx? Instance => Host.Current.FindSingle<TutorialManagerEx>();

    public static bool IsTutorialActive => Instance is { IsActive: true } || TutorialManager.IsTutorialActive;

    public bool IsActive { get; private set; }

    bool IsFree => !IsActive && !TutorialManager.IsTutorialActive;

    static K75TutorialModel Progress => Models.mlTutorial;

    Tutorial_Info? Current => lessons[lesson].FirstOrDefault(step => step.Order == order);

    /// <summary>Puts the tutorial above everything else, once there are tables.</summary>
    public static void Init()
    {
        if (Instance == null) Host.Current.Layouts.Find(Template)?.Build(Host.Current.TutorialRoot);
    }

    /// <summary>A lobby has opened: begins with the first lesson, if that is still due, and looks for what begins the others.</summary>
    public void StartTutorial()
    {
        stageStarter = null;
        starters.Clear();
        foreach (var row in lessons.SelectMany(steps => steps))
        {
            if (row.OpenConditionUI is { Length: > 0 } path && Host.Find(path) is { } starter) starters.TryAdd(TutorialEar.On(starter).Node, row);
            if (row.OpenConditionStage > 0) stageStarter = row;
        }
        if (IsFree && !Progress.IsComplete(FirstLesson)) K75StoryModel.ShowTutorial(() =>
        {
            if (LobbyScene.Instant == null || !IsFree) return; // the player has left during the film
            BackButtonManager.Instant.CloseAllUIPopups(closeGlobalPopup: false);
            Start(FirstLesson);
        });
        OnStage(Journey.PlayStage);
    }

    /// <summary>Begins a lesson, or goes on to its last word if the player broke off where nothing can be done again.</summary>
    public void Start(int number)
    {
        (lesson, order, since) = (number, 1, Host.Clock.Time);
        Popups.MessageParent = Messages;
        IsActive = true;
        if (!RunStep()) Stop();
        if (!isTestMode && lessons[lesson].Any(step => step.Skip == 1 && step.Index == Progress.SavedStep(lesson))) OnClickSkipOkayButton();
    }

    protected override void OnCreated()
    {
        Host.SetSingle(this);
        lessons = CTutorial_Manager.Instance.GetInfoList().ToLookup(step => step.Set);
        AndroidKey.Instant.Register(this);
        Journey.ml_change_play_stage_event.Add(OnStage);
        foreach (var ground in Overlay?.GetAllBelow<TapListener>(hidden: true) ?? []) ground.Click = _ => OnClickBackground();
        Reset();
    }

    /// <summary>
    /// The stage that the player has reached may be that of a lesson, which begins when he has time. If he is away, the
    /// next one asks again.
    /// </summary>
    void OnStage(int _)
    {
        if (!IsStageLessonDue || IsAway()) return;
        beginning?.Stop();
        beginning = Run(Begin());

        IEnumerator<Wait> Begin()
        {
            yield return Wait.Until(() => !IsStageLessonDue || MBattleScene.Instant is { HaveBothSidesEntered: true } && Popups.IsCalm);
            if (!IsStageLessonDue) yield break;
            Journey.PauseGame();
            Start(stageStarter!.Set);
        }
    }

    bool IsAway(double since = 0) => Host.Clock.Time - Math.Max(since, Host.Input.LastUse) > Attention;

    /// <summary>Whether he had left when a stage's lesson began. The road would wait until he comes back.</summary>
    bool IsUnheard => order == 1 && lesson == stageStarter?.Set && IsAway(since);

    bool IsStageLessonDue => IsFree && Journey.IsOnRoad && stageStarter is { } row && !Progress.IsComplete(row.Set) && Journey.HeroLevel == row.OpenConditionHeroLevel && MayBegin(row);

    internal void OnTapped(Node thing)
    {
        if (IsActive && thing == target) OnTargetTapped();
        else if (IsFree && starters.GetValueOrDefault(thing) is { } row && !Progress.IsComplete(row.Set) && (row.OpenConditionHeroLevel == 0 || Journey.HeroLevel == row.OpenConditionHeroLevel) && MayBegin(row)) Start(row.Set);
    }

    static bool MayBegin(Tutorial_Info row) => Journey.PlayStage >= row.OpenConditionStage && (row.OpenConditionSet == 0 || Progress.IsComplete(row.OpenConditionSet));

    bool RunStep()
    {
        if (Current is not { } step) return false;
        if (step.IsFinalStep == 1) BackButtonManager.Instant.CloseAllUIPopups(closeGlobalPopup: false);
        Begin(step);
        return true;
    }

    void OnTutorialStepFinish()
    {
        var step = Current;
        if (step != null) Progress.Finish(step);
        order++;
        if (step is { IsFinalStep: 0 } && RunStep()) return;
        Stop();
    }

    void Stop()
    {
        IsActive = false;
        Journey.ResumeGame();
        Popups.MessageParent = null;
        StopRoutines();
        Reset();
    }

    /// <summary>Asks whether to skip the lesson; its last word needs no question.</summary>
    void OnClickSkipButton()
    {
        if (Current is { IsFinalStep: 0 }) AskToSkip(OnClickSkipOkayButton); else OnTutorialStepFinish();
    }

    internal static void AskToSkip(Action skip) =>
        Popups.AddMsgBoxOkCancel(skip, null, K75Text.Get("tutorial.skip"), K75Text.Get("tutorial.skip.yes"), K75Text.Get("tutorial.skip.no"));

    /// <summary>Goes on to the last word. The server hears of every step, since it gives what belongs to them.</summary>
    void OnClickSkipOkayButton()
    {
        if (!IsActive || Current is not { IsFinalStep: 0 }) return; // it has ended by itself meanwhile
        var last = lessons[lesson].First(step => step.IsFinalStep == 1).Order;
        foreach (var step in lessons[lesson].Where(step => step.Order >= order && step.Order < last)) Progress.Finish(step);
        order = last - 1;
        BackButtonManager.Instant.CloseAllUIPopups(closeGlobalPopup: false);
        OnTutorialStepFinish();
    }

    /// <summary>The back key offers to skip. It is the game's while the tutorial stands aside.</summary>
    bool AndroidKeyReceiver.PushedAndroidBackButton()
    {
        if (!IsActive || isAside) return false;
        OnClickSkipButton();
        return true;
    }
}

/// <summary>Tells the lessons of the clicks on something, when they have done whatever they do there.</summary>
sealed class TutorialEar : Component, ITouchable
{
    /// <param name="thing">A button, a tab, or what holds one.</param>
    public static TutorialEar On(Node thing) => ((thing.GetBelow<ITouchable>() as Component)?.Node ?? thing).GetOrAdd<TutorialEar>();

    void ITouchable.OnClick() => Host.Post(() =>
    {
        TutorialManagerEx.Instance?.OnTapped(Node); // first: the tap that ends an older lesson begins none
        TutorialManager.Instant?.OnTapped(Node);
    });
}
