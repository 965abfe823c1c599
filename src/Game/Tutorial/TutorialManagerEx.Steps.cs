using Hourgate.Engine;
using static Hourgate.Game.TutorialActionTypeParam;
using Kind = Hourgate.Game.TutorialActionType;

namespace Hourgate.Game;

// What the steps show, and what ends them. What the player is to tap stays where it is: all around it is dark and out of
// reach. So there is nothing to put back, whatever happens meanwhile.
public sealed partial class TutorialManagerEx
{
    /// <summary>What a step points at may be long in coming, but not for ever. Then the last word is said.</summary>
    const float Patience = 6;

    const float SummonSeconds = 1;

    // Bound by name from the layout.
    public Node? Overlay, Messages; // message boxes lie above the tutorial
    public Node? Pane; // clear: what is only to be seen can't be tapped
    public TutorialDark? Dark;
    public UIButton? skipButton;
    public UISprite? background; // of a dialogue
    public TutorialDialogBox? dialogBox;
    public TutorialTextBox? smallTextBox, largeTextBox;
    public TutorialPointer? finger;
    public TutorialPointer[] interactionBoxes = [], arrowObjects = [], effectObjects = [];

    Tutorial_Info? shown; // none before a step shows, and after it was done
    Node? target; // what is to be tapped or looked at
    float missing; // seconds without it
    bool isAside;
    bool isOver; // and the player looks at what the step has brought
    int summoned;

    IEnumerable<TutorialPointer?> Marks => [finger, largeTextBox?.arrowIcon, .. interactionBoxes, .. arrowObjects, .. effectObjects];

    /// <summary>Follows what the step is about, and stands aside while something else lies over it.</summary>
    protected override void OnLateFrame()
    {
        if (!IsActive) return;
        if (LobbyScene.Instant == null || IsUnheard)
        {
            Stop();
            return;
        }
        var path = shown?.TargetPath_01 is { Length: > 0 } named ? named : null; // a table may have an empty text for none
        isAside = isOver || path != null && IsCovered(target.OrNone() ?? Find(path));
        Overlay.Show(!isAside);
        if (isAside) return;
        if (path != null && target is not { IsActive: true }) LookForTarget(shown!);
        Dark?.Light(target);
    }

    /// <summary>Shows a step, at once or after its delay.</summary>
    void Begin(Tutorial_Info step)
    {
        StopRoutines();
        Reset();
        Overlay.Show();
        if (step.StartDelay == 0) Act(step); else Later(step.StartDelay, () => Act(step));
    }

    void Act(Tutorial_Info step)
    {
        shown = step;
        var isTap = step.ActionType is Kind.CLICK_UI or Kind.NOTICE_COMPLETE_TUTORIAL_REWARD;
        var isSummon = step.ActionTypeParam is SUMMON_CHARACTER_DIRECTION or SUMMON_EQUIPMENT_DIRECTION or SUMMON_ARTIFACT_DIRECTION;
        Pane.Show(!isTap);
        if (Dark != null) Dark.IsClear = isSummon;
        skipButton.Show(step.ActionType != Kind.NOTICE_COMPLETE_TUTORIAL_REWARD);
        if (step.TargetPath_01 is { Length: > 0 }) LookForTarget(step); else PointOut(step);
        switch (step.ActionType)
        {
            case Kind.DIALOGUE:
                background.Show(step.BGImageName is { Length: > 0 });
                background.SetSprite(step.BGImageName);
                dialogBox?.SetDialog(step.Way, K75Text.Get(step.name), step.LeftUIListIconName, step.RightUIListIconName, K75Text.Get(step.LocaleIndex), End);
                break;
            case Kind.CLICK_UI when isSummon: Run(Summon(step.ActionTypeParam)); break;
            case Kind.CLICK_EFFECT: smallTextBox?.SetData(step); break;
            case Kind.NOTICE_COMPLETE_TUTORIAL_REWARD: largeTextBox?.SetData(step); break;
            case Kind.WAIT_EFFECT or Kind.SUMMON_CHARACTER or Kind.SUMMON_EQUIPMENT or Kind.SUMMON_ARTIFACT: End(); break;
        }
    }

    void LookForTarget(Tutorial_Info step)
    {
        target = null;
        if (Find(step.TargetPath_01, step.ChildTargetPath_01) is not { } found)
        {
            if (BackButtonManager.Instant.GlobalPopups.Count == 0 && (missing += Host.Clock.Delta) > Patience) OnClickSkipOkayButton();
            return;
        }
        missing = 0;
        target = TutorialEar.On(found).Node;
        PointOut(step);
        if (step.ActionType == Kind.CLICK_UI && step.InsertArrow == 1) finger?.Point(target, step.InsertArrowPos_1, step.InsertArrowPos_2, step.InsertArrowAngle);
        if (step.ActionType == Kind.NOTICE_COMPLETE_TUTORIAL_REWARD) largeTextBox?.arrowIcon?.Point(target, -43, -66);
        if (step.ActionTypeParam is SUMMON_CHARACTER or SUMMON_EQUIPMENT or SUMMON_ARTIFACT)
        {
            summoned = step.RewardIndex;
            Screens.GetItem<UI_PopupSummonDialog>(UI_TYPE.UI_SUMMON_DIALOG)?.SetTutorial(true);
        }
    }

    /// <summary>Puts frames, arrows and effects where the step wants them, which may be all that it is about.</summary>
    void PointOut(Tutorial_Info step)
    {
        for (var i = 0; i < 3; i++)
        {
            var box = step.InteractionBoxes[i];
            if (box.Shown == 1) interactionBoxes.ElementAtOrDefault(i)?.Frame(Find(box.Target), box.AddX, box.AddY);
        }
        Node?[] things = [target, Find(step.TargetPath_02, step.ChildTargetPath_02), Find(step.TargetPath_03, step.ChildTargetPath_03)];
        var (marks, places) = step.ActionType == Kind.WAIT_EFFECT ? (effectObjects, step.Effects) : (arrowObjects, step.Arrows);
        for (var i = 0; i < 3; i++)
            if (places[i].Kind == 1) marks.ElementAtOrDefault(i)?.Point(things[i], places[i].X, places[i].Y);
    }

    void OnTargetTapped()
    {
        if (shown?.ActionTypeParam is SUMMON_CHARACTER or SUMMON_EQUIPMENT or SUMMON_ARTIFACT) Later(SummonSeconds, End);
        else if (shown?.ActionType is Kind.CLICK_UI or Kind.NOTICE_COMPLETE_TUTORIAL_REWARD) End();
    }

    /// <summary>A tap on the dark, or on what is only to be seen.</summary>
    void OnClickBackground()
    {
        if (shown?.ActionType == Kind.DIALOGUE) dialogBox?.OnBackgroundPress();
        else if (shown?.ActionType is Kind.CLICK_EFFECT or Kind.NOTICE_COMPLETE_TUTORIAL_REWARD) End();
    }

    /// <summary>Plays a summon of which the server knows nothing. It gives whom it shows when it hears of the step.</summary>
    IEnumerator<Wait> Summon(TutorialActionTypeParam what)
    {
        var kind = what switch
        {
            SUMMON_CHARACTER_DIRECTION => MailType.MSGTYPE_GACHA_CHARACTER,
            SUMMON_EQUIPMENT_DIRECTION => MailType.MSGTYPE_GACHA_HERO_ITEM,
            _ => MailType.MSGTYPE_GACHA_ARTIFACT,
        };
        if (kind == MailType.MSGTYPE_GACHA_CHARACTER) Summons.IsOwnedDict.TryAdd(summoned, true);
        Popups.RequestOpenPopUpUI<UI_PopupSummonDirection>(UI_TYPE.UI_SUMMON_DIRECTION_POPUP)
            ?.SetData(new() { rewardType = [(short)kind], rewardTypeParam = [summoned], rewardValue = [1] });
        yield return Wait.Until(() => Screens.GetItem(UI_TYPE.UI_SUMMON_DIRECTION_POPUP) is not { Node.IsActive: true });
        End();
    }

    /// <summary>The step is done. What it was about stays to be seen until the next one, or can be looked at undisturbed.</summary>
    void End()
    {
        if (shown is not { } step) return; // a second tap
        shown = null;
        StopRoutines();
        Pane.Show();
        isOver = step is { ActionDelay: > 0, DelayDisable: 0, ActionType: Kind.CLICK_UI or Kind.NOTICE_COMPLETE_TUTORIAL_REWARD };
        if (step.ActionDelay == 0) OnTutorialStepFinish(); else Run(GoOn(step.ActionDelay));
    }

    /// <summary>Later, and not before the player has closed what the step has brought.</summary>
    IEnumerator<Wait> GoOn(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        yield return Wait.Until(() => !isOver || !IsCovered(target.OrNone()));
        OnTutorialStepFinish();
    }

    void Reset()
    {
        (shown, target, missing, isAside, isOver) = (null, null, 0, false, false);
        Overlay.Show(IsActive);
        if (Dark != null) Dark.IsClear = false;
        Dark?.Light(null);
        Pane.Show();
        skipButton.Show();
        background.Show(false);
        dialogBox.Show(false);
        smallTextBox.Show(false);
        largeTextBox.Show(false);
        foreach (var mark in Marks) mark?.Point(null, 0, 0);
    }

    Node? Find(string? path, string? child = null)
    {
        var thing = path is { Length: > 0 } ? Host.Find(path) : null;
        return child is not { Length: > 0 } ? thing : thing?.Find(child) ?? thing;
    }

    /// <summary>Whether a popup is open that doesn't hold the thing itself.</summary>
    internal static bool IsCovered(Node? thing) => Popups.OpenPopupList.LastOrDefault() is { } popup && !popup.Node.Holds(thing);

    /// <summary>By the clock on the wall, whatever the battle's does.</summary>
    void Later(float seconds, Action action)
    {
        Run(Steps());
        IEnumerator<Wait> Steps()
        {
            yield return Wait.RealSeconds(seconds);
            action();
        }
    }
}
