using Hourgate.Engine;

namespace Hourgate.Game;

// How far the player is in the older lessons, nine numbered sets of steps that TutorialManager plays.
public sealed partial class K75TutorialModel
{
    /// <summary>What the end of a set is saved as lies so far above the index of its first step, and above all its others.</summary>
    const int EndOfSet = 999;

    const int LowestIndex = 1000, Sets = 9;

    public enum TutorialSetType : sbyte
    {
        FirstSetOverallTutorial, SecondSetMailTutorial, ThirdSetRebirthTutorial, MarketTutorial, DungeonTutorial, DGodTutorial, PvPTutorial,
        SummonArtifactTutorial, EquipmentUpgradeTutorial
    }

    // By set.
    public readonly int[] TutorialProgressOrder = new int[Sets];
    public readonly bool[] IsSetTutorialComplete = new bool[Sets];

    Dictionary<int, TutorialData> currentSteps = []; // by order
    int currentTutorialOrder;

    public bool IsReceivedDataFromNetwork { get; private set; }

    /// <param name="steps">The index of the step that was saved for each set; 0 takes the place of what is missing or can't be one.</param>
    public void SetCurrentTutorialFromServer(List<int> steps)
    {
        var table = K75TableUtil.Instant;
        for (var set = 0; set < Sets; set++)
        {
            if (steps.Count == set) steps.Add(0);
            if (steps[set] < LowestIndex) steps[set] = 0;
            var last = table.dicSetFinalOrderTutorialData.GetValueOrDefault(set);
            IsSetTutorialComplete[set] = last != null && last.Index < steps[set];
            var reached = IsSetTutorialComplete[set] ? last
                : steps[set] == 0 ? table.dicSetFirstOrderTutorialData.GetValueOrDefault(set)
                : table.dicTutorialData.GetValueOrDefault(set)?.Values.FirstOrDefault(step => step.Index == steps[set]);
            TutorialProgressOrder[set] = reached?.Order ?? 1;
        }
        IsReceivedDataFromNetwork = true;
    }

    /// <summary>Goes on in a set of the table where the player has stopped.</summary>
    public void SetCurrentTutorialSetAndOrder(TutorialSetType set) =>
        (currentSteps, currentTutorialOrder) = (K75TableUtil.Instant.dicTutorialData.GetValueOrDefault((int)set) ?? [], TutorialProgressOrder[(int)set]);

    /// <summary>Begins with steps that no table has.</summary>
    public void SetCurrentTutorial(IEnumerable<TutorialData> steps) => (currentSteps, currentTutorialOrder) = (steps.ToDictionary(step => step.Order), 1);

    public TutorialData? GetCurrentTutorial() => currentSteps.GetValueOrDefault(currentTutorialOrder);

    public bool IsNextTutorialExist() => currentSteps.ContainsKey(currentTutorialOrder + 1);

    public TutorialData? GetNextTutorial()
    {
        currentTutorialOrder++;
        return GetCurrentTutorial();
    }

    /// <summary>What the end of the current set is saved as.</summary>
    public int GetCurrentSetFinalOrderIndex() => currentSteps[1].Index + EndOfSet;
}

/// <summary>A step of an older lesson. Of those in the table only the place is known.</summary>
public sealed class TutorialData
{
    public int Index, Set, Order; // in the set, from 1
    public TutorialActionType Type;
    public int[] ActionParam = []; // of the last popup: diamonds, then a knight
    public bool IsFinalOrder;
    public bool IsSave; // the server hears when it is done

    public TutorialTellerWayType DialoguePosition; // the speaker's side
    public string? DialogueLeftIcon, DialogueRightIcon, DialogueSpeakerName, DialogueText;

    public bool IsArrowActive;
    public Vec3 ArrowPos; // beside the target
    public bool IsTextBoxActive;
    public Vec3 TextBoxPos;
    public string? TextBoxText;

    public string? TargetPath; // what is lit
    public string? ChildTargetPath; // what is to be tapped, unless it is the same
}
