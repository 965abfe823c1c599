/*
 * Makes a new lesson of six steps on each call, one for each action type it uses, and numbers them
 * at the end by their place in the array, so that steps can be moved without renumbering.
 * IsFinalOrder doesn't follow from the place: it is set by hand on the last step.
 */
using Hourgate.Game;
using static Hourgate.Game.TutorialActionType;

namespace Hourgate.Dev;

/// <summary>A step of each kind that older lessons have, with indexes that no table knows: the server gives nothing for them.</summary>
static class OlderLesson
{
    public static IReadOnlyList<TutorialData> Steps(int set = 0)
    {
        TutorialData[] steps =
        [
            new()
            {
                Type = DIALOGUE, DialoguePosition = TutorialTellerWayType.LEFT, DialogueLeftIcon = "face-knight-19", DialogueRightIcon = "face-knight-17",
                DialogueSpeakerName = "Mother Hesper", DialogueText = "I used to teach it like this. Nobody complained, but few stayed awake.", IsSave = true,
            },
            new()
            {
                Type = CLICK_UI, TargetPath = "Menu", ChildTargetPath = "Menu/Knights", IsArrowActive = true, ArrowPos = new(-180, 0, 0),
                IsTextBoxActive = true, TextBoxPos = new(0, -540, 0), TextBoxText = "The second door. They sleep there.",
            },
            new() { Type = CLICK_NETWORK, TargetPath = "levelUpBtn", IsArrowActive = true },
            new() { Type = OPEN_NEW_USER_REWARD_POPUP },
            new() { Type = OPEN_FIRST_LVLUP_REWARD_POPUP },
            new() { Type = COMPLETE_POPUP, ActionParam = [100, SampleParty.Knight(2).tableIndex], IsFinalOrder = true },
        ];
        // Indexes run from 900001 to 900006 and orders from 1 to 6. The set doesn't change the
        // indexes, so lessons of two sets share them.
        for (var i = 0; i < steps.Length; i++) (steps[i].Index, steps[i].Set, steps[i].Order) = (900_001 + i, set, i + 1);
        return steps;
    }
}
